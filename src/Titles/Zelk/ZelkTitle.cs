/*
 * Builds a title's own show on top of RingTitle: a searchlight over the reels, a beam and glow for
 * the changing of faces, and lantern lamps. Build hangs a ChangeFaceDataPlayer into the chain and
 * wires its events to the beam, the glow and one sound source, then hands over to the base.
 * ShowWins fits the chain with players that pay all ways. The controllers find their targets by
 * child name, and the pool finds the search effect by the text in Search, so these names have to
 * agree.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the harbour has: lanterns round a bay, and three small reels on a raft in its middle.</summary>
sealed class ZelkTitle : RingTitle
{
    const string Search = "Zelk search";

    /// <summary>The beam goes over the whole window and back.</summary>
    static readonly Controller Searching = Effects.Once(
        new Clip(1.8f)
            .Move("Night", Motions.Fade(0, 0.8f), length: 0.3f)
            .Move("Night", Motions.Fade(1, 0), 1.5f)
            .Move("Beam", Motions.Slide(-420, 0, 420, 0, Eases.InOut), length: 0.9f)
            .Move("Beam", Motions.Slide(0, 0, -840, 0, Eases.InOut), 0.9f)
    );

    /// <summary>While the strips turn, the sky glows once and wide, or twice and quicker.</summary>
    static readonly Controller Glowing = new Controller()
        .State("Dark", new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
        .State("Wide", new Clip(1.4f, loops: true).Move(Motions.Fade(0, 0.8f), length: 0.7f).Move(Motions.Fade(0.8f, 0), 0.7f))
        .State("Quick", new Clip(0.7f, loops: true).Move(Motions.Fade(0, 0.6f), length: 0.35f).Move(Motions.Fade(0.6f, 0), 0.35f))
        .When("Act", Compare.Equal, 1, "Wide", "Dark")
        .When("Act", Compare.Equal, 2, "Quick", "Dark")
        .When("Act", Compare.Equal, 0, "Dark", "Wide")
        .When("Act", Compare.Equal, 0, "Dark", "Quick");

    public override SlotSheet Sheet => ZelkSheet.Sheet;

    protected override LampRing Ring => ZelkSheet.Ring;

    protected override SlotTheme MakeTheme() => new ZelkTheme();

    protected override Vector2 TitlePlace => new(0, 328);

    protected override Vector2 TotalPlace => new(0, -334);

    protected override Vector2 LeftPlace => new(520, 328);

    public override void PaintPicture(SKCanvas canvas, float width, float height) => ZelkHarbour.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        // The beam starts inactive; _OnRowIndex switches it on and _OnStop switches it off. The
        // object fills the scene, hence a group that takes no touches.
        var item = parts.Scene.Child("Beam").Fill();
        item.Add(new Group { Layer = SlotWindow.ShowLayer, Touchable = false });
        var (beam, horn) = (
            item.Child("Light").At(0, -6, 360, 560).Draw(Look.Light),
            item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true })
        );
        (beam.IsLight, beam.Color, beam.Owner.Active) = (true, Palette.Of(0xFFE08A), false);
        var glow = parts.Scene.Child("Glow").At(0, -6, 2100, 1100).Draw(Look.Light);
        (glow.IsLight, glow.Color, glow.Owner.SiblingIndex) = (true, Palette.Of(0xFFD08A), 1);
        // The ranks are looked up by a symbol's index in the whole sheet. That is why Index()
        // comes before Where below: filtered first, a plain symbol behind another kind would get a
        // wrong index and so another symbol's rank.
        var ranks = RandEngineProxy.ServerSymbolRank(Sheet);
        var faces = item.Add(
            new ChangeFaceDataPlayer
            {
                _EffectRoot = parts.Window.Show.EffectRoot,
                AllViewEffect = Search,
                ReelPause = 0.15f,
                _SingleRollImage =
                [
                    .. Sheet
                        .Symbols.Index()
                        .Where(static symbol => symbol.Item.Kind == SymbolKind.Plain)
                        .Select(symbol => new ChangeFaceImage(ranks[symbol.Index], Theme.Symbol(symbol.Item.Letter))),
                ],
            }
        );
        glow.Owner.Add(new StateMachine { Controller = Glowing });
        // The player sends a name and a number, which are passed on to the AnimatorControl beside
        // the state machine on the glow.
        faces._MusicAnimator.To(glow.Owner.Add(new AnimatorControl()), static (c, name, way) => c.SetInterget(name, way));
        parts.Chain.Before<WindowChangePlayer>(faces);
        Effects.Add(parts.EffectPool, Search, SearchWindow);
        faces._onPlayViewEffect.To(horn, h => h.PlayOnce(parts.Theme.Sounds.Own["search"]));
        faces._onPlayFire.To(horn, h => h.PlayOnce(parts.Theme.Sounds.Own["horn"]));
        faces._onRollStop.To(horn, h => h.PlayOnce(parts.Theme.Sounds.Win));
        // One slot for the fade: the next reel's fade takes the place of the one before, so two
        // never work on the beam's opacity together.
        var shining = new RoutineSlot(faces);
        // Reels stand 166 apart with reel 2 in the middle: reel 0 gives -332, reel 4 gives 332.
        faces._OnRowIndex.To(reel =>
        {
            (beam.Owner.Active, beam.Owner.AnchoredPosition) = (true, new((reel - 2) * 166, -6));
            // It goes out before the strips turn, so that the last reel is not lost in its light.
            shining.Replace(Motions.Fade(1, 0).Over(beam.Owner, 0.5));
        });
        faces._OnStop.To(_ => beam.Owner.Active = false);

        base.Build(parts);
    }

    protected override void ShowWins(SlotParts parts)
    {
        var (game, show) = (parts.Machine.Owner, parts.Window.Show);
        // Takes the place of the line player in the chain, so it runs at the same point of the
        // sequence.
        parts.Chain.Replace<LinePayResultsPlayer>(game.Add(new AllWaysPayResultsPlayer { Show = show, Lines = parts.Window.Lines }));
        parts.Chain.After<ScatterPayResultsPlayer>(
            game.Add(
                new AllWaysWinPlayer
                {
                    _EffectRoot = show.EffectRoot,
                    _WinPlayType = WinPlayType.WinCount,
                    _theSmallestWinBet = ClassicWins.Danced,
                    _SymbolAudios =
                    [
                        new(0, parts.Theme.Sounds.Win, HitCount: 3),
                        new(0, parts.Theme.Sounds.Win, HitCount: 4),
                        new(0, parts.Theme.Sounds.Own["horn"], HitCount: 5),
                    ],
                }
            )
        );
    }

    /// <summary>
    /// Recipe for the pooled effect. The children must be called Night and Beam, since Searching
    /// moves them by these names.
    /// </summary>
    static void SearchWindow(SceneObject effect)
    {
        effect.Child("Night").At(0, 0, 826, 450).Draw(Look.Shade);
        effect.Glow("Beam", 330, 640, Palette.Of(0xFFE08A));
        effect.PlayOnce(new AnimationEffect(), Searching);
    }

    /// <summary>
    /// The key holds both the letter and isLit because the picture depends on both; without one of
    /// them two different lamps would share a picture. A lamp without pays is drawn with the
    /// default value.
    /// </summary>
    protected override Sprite Lamp(char letter, bool isLit) => Look.Get($"Zelk lamp {letter} {isLit}", () => new Sprite(84, 92, canvas =>
            {
                canvas.Translate(42, 48);
                ZelkSymbols.Lantern(canvas, letter, Ring.Lamps[Ring.PlaceOf(letter)].Pays.FirstOrDefault(), isLit);
            }) { Margin = 14 });

    /// <summary>
    /// Turn 0 is the top and grows clockwise. The half step puts the top between the last lamp and
    /// lamp 0.
    /// </summary>
    protected override Vector2 PlaceOf(int lamp)
    {
        // Evenly along the quay: where it is straight they would stand closer otherwise.
        var turn = (lamp + 0.5f) / Ring.Cells.Length * MathF.Tau;
        // On the bare ellipse a small turn covers 494 per radian at the top but 240 at the sides.
        // This term scales them by 0.66 and 1.34, which gives about 326 and 322.
        turn -= MathF.Sin(2 * turn) * 0.17f;
        return new(MathF.Sin(turn) * 494, MathF.Cos(turn) * 240);
    }

    protected override DoorController? Surround(BonusParts parts, SceneObject back, SceneObject front)
    {
        back.Child("Bay").At(0, 0, 1120, 600).Draw(ZelkHarbour.Bay);
        (parts.Window!.Owner.LocalScale, parts.Window.Owner.AnchoredPosition) = (new Vector3(0.96f), Vector2.Zero);
        // The bonus has a sound source of its own on its front object, blown when the rounds
        // begin.
        var horn = front.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        parts.Rounds._OnInit.To(horn, h => h.PlayOnce(parts.Theme.Sounds.Own["horn"]));
        return null;
    }
}
