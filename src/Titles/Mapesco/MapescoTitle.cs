/*
 * Puts together the Mapesco game: its sheet and theme, its cover picture, the extra parts of the
 * reel scene and the compass bonus. Build and BuildBonus create components, give them sounds and
 * timings and connect them by events, so what is set up here runs later, when those events fire.
 * The static painters at the end make the art of the bonus, filed through Look.Get under text keys
 * that have to tell the variants apart.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the sea chart has: a crew that sings when the whole window is won, and a compass with a treasure in its
/// middle.
/// </summary>
sealed class MapescoTitle : SlotTitle
{
    /// <summary>
    /// Side of a ring place. Seal uses it for the sprite and for the shapes inside, so both grow
    /// together, though the corner radii there are fixed numbers that suit 84.
    /// </summary>
    const float Tile = 84;

    public override SlotSheet Sheet => MapescoSheet.Sheet;

    protected override SlotTheme MakeTheme() => new MapescoTheme();

    /// <summary>
    /// Painted from back to front: the chart, a dark glow as shadow, the compass rose, then the
    /// ship over its middle. The shapes after ToFigure are given in figure coordinates around the
    /// origin, not in width and height.
    /// </summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(MapescoChart.Picture(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -78, 176, 176), 88, SKColors.Black.WithAlpha(130), 8);
        MapescoSymbols.Rose(canvas, 92);
        canvas.Thing(0, 6, 1.02f, 0, MapescoSymbols.Ink, MapescoSymbols.Ship);
    }

    /// <summary>
    /// Adds the crew sounds to either reel scene. Only the test panel and the finish component
    /// depend on whether this is the free game.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        if (parts.IsFreeGame)
            TestPanel.Build<Mapesco_TextBtn>(parts.Scene);
        else
            TestPanel.Build<Mapesco_Backdoor>(parts.Scene);
        var (item, sounds) = (parts.Scene.Child("Crew"), parts.Theme.Sounds);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // Each letter in MapescoSounds.Crew needs a rank from RankOf and a clip stored as "voice "
        // plus that letter, because the pairs are built from both. A new sailor therefore needs
        // its voice clip as well.
        var all = item.Add(
            new Mapesco_AllHandle
            {
                KindOfKindPayResultPlayer = parts.Chain.Get<KindOfKindPayResultPlayer>(),
                _EffectRoot = parts.Window.Show.EffectRoot,
                _DelayTimeAudio = 1.6f,
                _BetAudio = sounds.Own["haul"],
                _SpecialAllNormal = sounds.Own["match"],
                _OnAllNormal = sounds.LargeWin,
                _OnAllCharacter = sounds.BigWins[0],
                _OnAllＷeapon = sounds.BigWins[0],
                Voices = new()
                {
                    _SortDescends = new()
                    {
                        _theSmallestPrizeCount = 3,
                        _SymbolAudios =
                        [
                            .. MapescoSounds.Crew.Select(sailor => new SymbolRankAudioClipPair(
                                parts.RankOf(sailor.Letter),
                                sounds.Own[$"voice {sailor.Letter}"]
                            )),
                        ],
                    },
                },
            }
        );
        // The handle only announces a clip; this source plays it. The source is passed as an
        // argument so that the static lambda captures nothing.
        all._OnAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        // So long the symbols stand still before they move again.
        all.KindOfKindPayResultPlayer._effectDelayTime = 0.1f;
        FullScreen.Join(parts, all);
        // The line sounds get an AudioSource of their own on a child item, apart from the crew's.
        // The slice takes the first four scatter clips, so the sound set must hold at least four.
        FullScreen.JoinLines(
            parts,
            item.Add(
                new Mapesco_RandomLineAudios
                {
                    AudioSource = item.Child("Lines").Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                    LineAudioClip = sounds.Scatters[..4],
                }
            )
        );
        // The finish component reports through the high score effect and exists in the free game
        // scene alone.
        if (parts.IsFreeGame)
            FullScreen.JoinFinish(parts, item.Add(new Mapesco_FeatureGameFinish { HighScoreEffect = parts.HighScore }));
    }

    /// <summary>
    /// Builds the compass and links it to the treasure by events. The inner prize event of Pays
    /// starts treasure.Play, the end of its effect shows the banner and passes the prize to
    /// mari.Win, and its stop event hides the banner and calls StopInnerJpEffect on Pays.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        var (item, sounds) = (parts.Scene.Child("Compass").Fill(), parts.Theme.Sounds);
        var mari = item.Add(new Mapesco_BonusMari { Look = Compass(sounds), IsInnerFirst = true });
        // Build and the ring parts come first, since Light and Pays are reached through mari in
        // the lines below.
        mari.Build(parts);
        mari.Light._stopWaitTime = 0.5f;
        mari.Join(
            parts,
            item.Add(new Mapesco_BonusGameController { Backend = parts.Backend, _addTimesSec = 1 }),
            item.Add(new Mapesco_BonusNextPlayer())
        );

        var treasure = item.Add(
            new Mapesco_JpPayResult
            {
                Reels = mari.Pays,
                _PlayEffectTime = 2,
                _DelayTime = 0.15f,
                _specailEffect = true,
                _SpecialDelayTime = 2,
                _SpecialAudioSource = item.Child("Treasure sound").Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }),
                _SpecialJpAudio = [sounds.LargeWin, sounds.Own["treasure"]],
            }
        );
        // The banner is built once with its rays behind the board and the words on top, then
        // hidden. The amount starts empty because the count writes it when a prize arrives.
        var banner = item.Child("Treasure").At(0, 0, 760, 250);
        banner.Child("Rays").At(0, 0).Draw(Look.Sunburst).IsLight = true;
        banner.Child("Board").Fill().Draw(Scroll(760, 250));
        banner.Child("Word").At(0, 46, 760, 100).Write("", Styles.Title.Sized(84)).Speak("mapesco.treasure");
        var amount = banner.Child("Amount").At(0, -54, 760, 90).Write("", Styles.Golden.Sized(70));
        banner.Active = false;
        mari.Pays._InnerJpEffect.To(treasure, static (t, bonus) => t.Play(bonus));
        // The banner is switched on before its motions start. The figure counts from 0 to the
        // prize in 1.1 while the board pops in over 0.5, and mari.Win is called at once, without
        // waiting for the count.
        treasure._OnEffectStop.To(prize =>
        {
            banner.Active = true;
            treasure.Run(Motions.Pop().Over(banner, 0.5));
            treasure.Run(Motions.Count(0, prize).Over(amount.Owner, 1.1));
            banner.Child("Coins").Add(new Burst(BurstStyles.Coins)).Emit(90);
            mari.Win(prize);
        });
        // Two separate listeners on the same stop event: one clears the picture, the other ends
        // the effect in Pays.
        treasure._OnStop.To(banner, static (b, _) => b.Active = false);
        treasure._OnStop.To(mari.Pays, static (p, _) => p.StopInnerJpEffect());
    }

    /// <summary>
    /// Collects the look of the bonus wheel. The oval takes its number of places from the ring in
    /// the sheet, so a longer or shorter ring is spread out without a change here.
    /// </summary>
    static WheelLook Compass(SlotSounds sounds) =>
        new()
        {
            Wheel = MapescoSheet.Compass,
            Table = MapescoChart.Compass,
            PlaceOf = SlotModule_MaryParameter.Oval(MapescoSheet.Compass.Ring.Length, 800, 560),
            Plate = Seal(false),
            LitPlate = Seal(true),
            Cell = Hold,
            PaysPanel = Scroll(176, 590),
            WinPanel = Scroll(176, 280),
            Words = Styles.Text.Sized(16).Colored(MapescoSymbols.Paper),
            Tick = sounds.Own["tick"],
            Exit = sounds.Own["exit"],
            Match = sounds.Own["match"],
            MakeReel = static (face, faces) => new Mapesco_SlotModule_Reel { Face = face, Faces = faces },
        };

    /// <summary>A place on the ring: a disc of brass, lit by the sea.</summary>
    static Sprite Seal(bool isLit) => Look.Get($"Mapesco seal {isLit}", () => new Sprite(Tile, Tile, canvas =>
            {
                // The box is inset by 2 and the layers shrink inward from it. The gold edge is 72
                // wide with radius 38 and the face 66 wide with radius 34, each radius more than
                // half the width, so the corners close into a disc.
                var area = SKRect.Create(2, 2, Tile - 4, Tile - 4);
                // The glow reaches beyond the 84 tile in both states, which is what the margin of
                // 18 leaves room for.
                if (isLit)
                    canvas.Glow(SKRect.Inflate(area, 4, 4), 44, MapescoSymbols.Sea, 9);
                else
                    canvas.Glow(SKRect.Create(4, 8, Tile - 8, Tile - 6), 40, SKColors.Black.WithAlpha(150), 5);
                canvas.GoldEdge(SKRect.Inflate(area, -4, -4), 38, 6);
                if (isLit)
                    canvas.FillDown(SKRect.Inflate(area, -7, -7), 34, SKColors.White, Palette.Of(0xC8FFF4), MapescoSymbols.Sea);
                else
                    canvas.FillDown(SKRect.Inflate(area, -7, -7), 34, MapescoSymbols.Paper, Palette.Of(0xC09A58));
            }) { Margin = 18 });

    /// <summary>Where a reel turns, as in the hold of a ship.</summary>
    static Sprite Hold => Look.Get("Mapesco hold", static () => new Sprite(130, 142, static canvas =>
            {
                // Shadow first, then the gold edge, then the face inset by 7 so that a rim of gold
                // remains. The outer colours of the face equal the ends of the theme's ordinary
                // reel strip.
                var area = SKRect.Create(130, 142);
                canvas.Glow(SKRect.Create(0, 5, 130, 142), 14, SKColors.Black.WithAlpha(170), 7);
                canvas.GoldEdge(SKRect.Inflate(area, -4, -4), 14, 7);
                canvas.FillDown(
                    SKRect.Inflate(area, -7, -7),
                    10,
                    Palette.Of(0xC8A868),
                    Palette.Of(0xFFF2CC),
                    Palette.Of(0xFFF2CC),
                    Palette.Of(0xBC985A)
                );
            }) { Margin = 20 });

    /// <summary>
    /// The key holds the height but not the width, so each height must go with a single width: 250
    /// with 760, and 590 and 280 with 176.
    /// </summary>
    static Sprite Scroll(float width, float height) => Look.Get($"Mapesco scroll {height}", () => new Sprite(width, height, canvas =>
            {
                var area = SKRect.Create(width, height);
                canvas.Glow(SKRect.Create(2, 8, width, height), 10, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(area, 10, Palette.Of(0x7A4E24), Palette.Of(0x4A2A10));
                canvas.GoldEdge(SKRect.Inflate(area, -4, -4), 8, 4);
                canvas.FillDown(SKRect.Inflate(area, -9, -9), 5, Palette.Of(0x3E2812), Palette.Of(0x241608));
            }) { Margin = 24 });
}
