/*
 * Assembles this title from shared players and its own: the sheet, the theme, the title picture,
 * and the event wiring of the reels and of the bonus. Build adds Fomarel_AllHandle, whose two
 * events make Fomarel_FakeAllKindAudio play a voice, and joins the line and finish players to the
 * parts it is given. BuildBonus sets up BonusMari with the look made by Rim, then hangs the prize
 * sounds and FomarelTap on its events. Both find symbols through RankOf and make their audio
 * sources through Source.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the bathtub has: toys that are heard when they fill the window, and a light round the rim of the tub, with
/// a tap that pours out multipliers.
/// </summary>
sealed class FomarelTitle : SlotTitle
{
    public override SlotSheet Sheet => FomarelSheet.Sheet;

    protected override SlotTheme MakeTheme() => new FomarelTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(FomarelBath.Picture(false), width, height, 0.9f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -84, 180, 170), 86, SKColors.White.WithAlpha(190), 22);
        canvas.Thing(0, 10, 1.4f, -4, FomarelSymbols.Ink, FomarelSymbols.Duck);
        // Suds works in the larger measure of the background, so the canvas is shrunk for it: its
        // level of 300 lands at 300 × 0.625 - 112 = 75.5, across the foot of the duck, and its x
        // of 640 lands at 0. Restore brings back the figure's own measure, in which the bubbles
        // below are placed.
        canvas.Save();
        canvas.Translate(-400, -112);
        canvas.Scale(0.625f);
        FomarelBath.Suds(canvas, 5, static x => 300 + 7 * MathF.Sin(x / 50), 30);
        canvas.Restore();
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-78, 66, 20), (-48, 78, 25), (-8, 82, 24), (34, 80, 26), (74, 68, 19), (-92, -44, 11), (88, -30, 14)]
        )
            FomarelSymbols.Bubble(canvas, x, y, size);
    }

    public override void Build(SlotParts parts)
    {
        var (item, sounds) = (parts.Scene.Child("Fleet"), parts.Theme.Sounds);
        var all = item.Add(new Fomarel_AllHandle { KindOfKindPayResultPlayer = parts.Chain.Get<KindOfKindPayResultPlayer>() });
        FullScreen.Join(parts, all, sounds.LargeWin, sounds.BigWins[0]);
        // Takes the first four scatter sounds for the lines; the range fails if the theme has
        // fewer.
        FullScreen.JoinLines(
            parts,
            item.Add(new RandomLineAudios { AudioSource = Source(item, "Lines"), LineAudioClip = sounds.Scatters[..4] })
        );
        // Only the symbols D, H and L are given a voice here. The player hands its clip to
        // _OnAudio, and the source subscribed below makes it heard.
        var voices = item.Add(
            new Fomarel_FakeAllKindAudio
            {
                _SymbolAudios =
                [
                    new(RankOf('D'), sounds.Own["frogs"]),
                    new(RankOf('H'), sounds.Own["sailors"]),
                    new(RankOf('L'), sounds.Own["water"]),
                ],
            }
        );
        voices._OnAudio.To(Source(item, "Voices"), static (s, clip) => s.PlayOnce(clip));
        all._OnAllCharacter.To(voices, static v => v.Play());
        // The Ｗ in this event's name is a full-width letter, so the name typed with a plain W does
        // not compile.
        all._OnAllＷeapon.To(voices, static v => v.Play());
        // The finish of the score belongs to the free games alone; in the main game no such player
        // is added.
        if (parts.IsFreeGame)
            FullScreen.JoinFinish(parts, item.Add(new ScoreGameFinish { HighScoreEffect = parts.HighScore }));
    }

    public override void BuildBonus(BonusParts parts, int number)
    {
        var (item, sounds) = (parts.Scene.Child("Tub").Fill(), parts.Theme.Sounds);
        var mari = item.Add(new BonusMari { Look = Rim(sounds) });
        // Comes before Join and before the subscriptions to mari.Rotary and mari.Pays, and also
        // before FomarelTap, which subscribes to the rotary as soon as it is created.
        mari.Build(parts);
        mari.Join(parts, item.Add(new Fomarel_BonusGameController { Backend = parts.Backend }), item.Add(new Fomarel_BonusNextPlayer()));

        var prizes = item.Add(
            new Fomarel_BonusAudioPlayer { _TargetRank = RankOf('A'), audioClips = [sounds.Own["small prize"], sounds.Own["great prize"]] }
        );
        prizes._Audio.To(Source(item, "Prizes"), static (s, clip) => s.PlayOnce(clip));
        // The prize player starts afresh at each play of the rotary, so what it gathered in one
        // play does not reach into the next.
        mari.Rotary._OnPlay.To(prizes, static (p, _) => p.ResetData());
        mari.Pays._gettingOuterPrize.To(prizes, static (p, _) => p.Play());

        // WholeTimes begins with a 0 so that the first of Sheet.Symbols sits at index 1, in step
        // with symbol numbers that count from 1. A symbol without a pay on the rim keeps a 0 in
        // its place; left out, it would move all later ones down by one.
        item.Add(
            new FomarelTap
            {
                Mari = mari,
                Sounds = sounds,
                WholeTimes =
                [
                    0,
                    .. Sheet.Symbols.Select(static symbol =>
                        FomarelSheet.Rim.PayOf(symbol.Letter) > 0 ? FomarelSheet.Rim.LuckyPayOf(symbol.Letter) : 0
                    ),
                ],
            }
        );
    }

    /// <summary>
    /// Asked for at the first use and then kept, so later calls of RankOf read the same array.
    /// </summary>
    SlotModule_SymbolRank[] Ranks => field ??= RandEngineProxy.ServerSymbolRank(Sheet);

    /// <summary>
    /// NumberOf counts from 1 and the array from 0: the symbol with number 1 has its rank in
    /// Ranks[0].
    /// </summary>
    SlotModule_SymbolRank RankOf(char letter) => Ranks[Sheet.NumberOf(letter) - 1];

    /// <summary>
    /// Makes a new child with a source of its own at each call, so lines, voices and prizes do not
    /// share one.
    /// </summary>
    static AudioSource Source(SceneObject item, string name) => item.Child(name).Add(new AudioSource { Group = HouseSounds.SoundGroup });

    static WheelLook Rim(SlotSounds sounds) =>
        new()
        {
            Wheel = FomarelSheet.Rim,
            Table = FomarelBath.Rim,
            PlaceOf = SlotModule_MaryParameter.Oval(FomarelSheet.Rim.Ring.Length, 826, 578),
            Plate = Soap(false),
            LitPlate = Soap(true),
            Cell = Raft,
            PaysPanel = Panel(176, 590),
            WinPanel = Panel(176, 280),
            PanelX = 548,
            Words = Styles.Text.Sized(16),
            Tick = sounds.Own["tick"],
            Exit = sounds.Own["exit"],
            Match = sounds.Own["match"],
        };

    /// <summary>A place on the rim: a cake of soap, golden where the light is.</summary>
    static Sprite Soap(bool isLit) => Look.Get($"Fomarel soap {isLit}", () => new Sprite(84, 84, canvas =>
            {
                // The cake fills 3 to 81 of the 84. Lit, its glow spreads 5 beyond it on all
                // sides; unlit, a dark one sits 2 to the right and 6 down, as a shadow.
                var area = SKRect.Create(3, 3, 78, 78);
                if (isLit)
                    canvas.Glow(SKRect.Inflate(area, 5, 5), 30, Palette.Of(0xFFB400), 9);
                else
                    canvas.Glow(SKRect.Create(5, 9, 78, 78), 28, FomarelSymbols.Ink.WithAlpha(150), 5);
                if (isLit)
                    canvas.FillDown(area, 27, SKColors.White, FomarelSymbols.Sun, Palette.Of(0xFF9A1E));
                else
                    canvas.FillDown(area, 27, Palette.Of(0xF4EEFF), Palette.Of(0xC4B2F0), Palette.Of(0x9A86D4));
                canvas.Line(SKRect.Inflate(area, -6, -6), 21, SKColors.White.WithAlpha(190), 2.5f);
            }) { Margin = 18 });

    /// <summary>What a reel within turns over.</summary>
    static Sprite Raft => Look.Get("Fomarel raft", static () => new Sprite(130, 142, static canvas =>
            {
                var area = SKRect.Create(130, 142);
                canvas.Glow(SKRect.Create(0, 8, 130, 142), 22, Palette.Of(0x1E3A80).WithAlpha(190), 8);
                canvas.FillDown(area, 20, SKColors.White, Palette.Of(0xA89AD8));
                canvas.FillDown(
                    SKRect.Inflate(area, -8, -8),
                    14,
                    Palette.Of(0xC8BCEC),
                    SKColors.White,
                    SKColors.White,
                    Palette.Of(0xBCB0E4)
                );
            }) { Margin = 20 });

    /// <summary>
    /// The name carries only the height, which is enough to tell 590 from 280 while both callers
    /// pass a width of 176. Another width at one of these heights needs the width in the name too.
    /// </summary>
    static Sprite Panel(float width, float height) => Look.Get($"Fomarel panel {height}", () => new Sprite(width, height, canvas =>
            {
                var area = SKRect.Create(width, height);
                canvas.Glow(SKRect.Create(2, 8, width, height), 22, FomarelSymbols.Ink.WithAlpha(170), 8);
                canvas.FillDown(area, 22, SKColors.White, Palette.Of(0xB8ACE0));
                canvas.FillDown(SKRect.Inflate(area, -8, -8), 15, Palette.Of(0x5A4AA8), Palette.Of(0x2E2270));
            }) { Margin = 24 });
}
