/*
 * Puts together the scene of the forest title: rain, the frog with his controller and sounds, the
 * swinging sign and the large scatter. Build does this for every game and calls TakeRoot for the
 * free games, which adds the storm, the rooted columns and the player that moves them. AddEffects
 * registers four effects in the pool by name, and the player is given the same names to find them.
 * The code mostly connects events, so that scores, locked reels and win steps reach the frog, the
 * sounds and the symbols. The sprites at the end are painted in code.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the forest has: rain, a frog who calls the thunder, and bamboo that takes root.</summary>
public sealed class KovoTitle : SlotTitle
{
    /// <summary>
    /// Each name is used twice, in AddEffects to register the effect and in TakeRoot to tell the
    /// player which one to show.
    /// </summary>
    const string Thunder = "KovoThunder",
        Rooted = "KovoRooted",
        Vines = "KovoVines",
        Fallen = "KovoFallen";

    /// <summary>
    /// One cell wide and as high as all rows of the sheet, so an effect of this size covers a whole
    /// reel.
    /// </summary>
    static readonly Vector2 Column = new(SlotTheme.Cell.X, SlotTheme.Cell.Y * KovoSheet.Sheet.Rows);

    /// <summary>
    /// Without gravity a drop keeps its speed: 980 for 0.9 seconds carries it about 880 down. Drop
    /// is read once, when this class is initialized.
    /// </summary>
    static readonly BurstStyle Rain = BurstStyles.Sparks with
    {
        Sprite = Drop,
        Colors = [Palette.Of(0xE8FFF0), Palette.Of(0xB8E8E0)],
        Size = 7,
        Life = 0.9f,
        Speed = 980,
        Angle = 262,
        Spread = 2,
        Gravity = 0,
        LiesAlong = true,
        StaysBehind = true,
        Area = new Vector2(1500, 20),
    };

    static readonly BurstStyle Leaves = BurstStyles.Confetti with
    {
        Sprite = Leaf,
        Colors = [Palette.Of(0x8AE04A), Palette.Of(0xD8F06A), Palette.Of(0x3AA83A)],
        Size = 30,
        Life = 1.4f,
        Speed = 520,
        Gravity = -800,
    };

    public override SlotSheet Sheet => KovoSheet.Sheet;

    static Sprite Drop =>
        Look.Get("Kovo drop", static () =>
            new Sprite(6, 44, static canvas =>
                canvas.FillDown(SKRect.Create(1.5f, 0, 3, 44), 1.5f, SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(200))
            )
        );

    /// <summary>
    /// Painted in white, because the greens come from the colors of the burst.
    /// </summary>
    static Sprite Leaf =>
        Look.Get("Kovo leaf", static () => new Sprite(40, 20, static canvas => KovoSymbols.Frond(canvas, 1, 10, 38, 0, SKColors.White)));

    protected override SlotTheme MakeTheme() => new KovoTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        // Must follow the backdrop, which is laid out by width and height. After it the numbers
        // count from the middle of the figure: the glow spans -90 to 90.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -96, 180, 190), 90, KovoSymbols.Sun.WithAlpha(190), 26);
        // Painted before the face, so that the frog sits in front of the leaning bamboo.
        canvas.Thing(-60, 4, 0.9f, -10, KovoSymbols.Night, static c =>
            KovoSymbols.Bamboo(c, SKRect.Create(-30, -150, 60, 300), isGlowing: false)
        );
        canvas.Thing(8, 6, 1.25f, 0, KovoSymbols.Night, static c => KovoSymbols.Face(c, 1));
    }

    public override void Build(SlotParts parts)
    {
        var (backdrop, own) = (parts.Scene.FindObject("Backdrop")!, parts.Theme.Sounds.Own);
        backdrop.Child("Weather").At(0, 20).Corner(0.5f, 1).Add(new Burst(Rain, 260)).Stream(parts.IsFreeGame ? 190 : 110);
        AddEffects(parts.EffectPool);
        var place = parts.Scene.Child("Frog").At(-500, -110);
        var frog = KovoFrog.Build(place);
        var source = place.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The controller has to sit on the owner of the frog's state machine, because it looks for
        // that machine there when it is created. Wins are measured in bets: at a bet of 2, a win
        // of 5 is 2.5 bets and passes without a cheer, 6 is 3 bets and a big win, 20 is 10 bets
        // and a mega win.
        var kovo = frog.Owner.Add(
            new Kovo_KovoController
            {
                _LogoAni = Sign(parts.Scene),
                _MinimalBet = 3,
                _BetweenBet = 10,
            }
        );
        parts.Score._OnGetScore.To(kovo, static (k, score) => k.KovoScorePlay(score));
        kovo.OnCheer.To(source, s => s.PlayOnce(own["cheer"]));
        parts.Hints._OnHint.To(source, s => s.PlayOnce(own["croak"]));

        var large = parts
            .Scene.Child("Large")
            .Add(
                new SlotsMachineOutFrame
                {
                    _SlotsMachineOutFrameInformation = [new(SlotModule_SymbolRank.ScatterA, SlotTheme.Cell * 1.14f, Vector2.Zero)],
                }
            );
        KovoScreen.Build(parts);
        if (parts.IsFreeGame)
            TakeRoot(parts, frog, kovo, large, source);
    }

    /// <summary>The night of the free games.</summary>
    static void TakeRoot(SlotParts parts, StateMachine frog, Kovo_KovoController kovo, SlotsMachineOutFrame large, AudioSource source)
    {
        var (own, reels, machine) = (parts.Theme.Sounds.Own, parts.Window.Owner.FindObject("Reels")!, parts.Machine);
        var flash = Storm(parts.Scene.FindObject("Backdrop")!);
        var rooted = reels.Child("Rooted").Fill();
        // Places the rooted bamboos after as many siblings as there are reels.
        rooted.SiblingIndex = machine.SlotModule_Reels.Length;
        var columns = parts.Window.Show.EffectRoot.Child("Columns").Fill();
        // One column for each reel, in the order of the reels. The index of a child is used as the
        // reel's number further down, so nothing else may be put among them.
        foreach (var reel in machine.SlotModule_Reels)
            columns.Child($"Column {reel.Place}").At(reel.Owner.AnchoredPosition.X, 0, Column.X, Column.Y);

        // The clips below call the player, and the player needs the machine that plays them. They
        // capture the variable, not its value, so it is enough that it is set before a clip runs.
        Kovo_WildReelPlayer player = null!;
        // The shake reports its end at 0.58, just before the clip ends at 0.6 and the state goes
        // back to Still.
        var shaking = new Controller()
            .State("Still")
            .State(
                "Shake",
                new Clip(0.6f).Move(Motions.Shake(7, 12)).At(0, _ => source.PlayOnce(own["shake"])).At(0.58f, _ => player.StopShakeEffect())
            )
            .State("ThunderShake", new Clip(0.5f).Move(Motions.Shake(14, 9)))
            .On("Shake", to: "Shake")
            .On("ThunderShake", to: "ThunderShake")
            .AtEnd("Shake", "Still")
            .AtEnd("ThunderShake", "Still");
        // Starts from Still alone, so a second trigger during the fall does not begin it anew.
        // Both calls come at 0.4, when the column has slid down by one cell.
        var falling = new Controller()
            .State("Still")
            .State(
                "Move",
                // Down to the very moment in which the symbols have changed their places.
                new Clip(0.4f)
                    .Move("Column", Motions.Slide(0, 0, 0, -SlotTheme.Cell.Y, Eases.In))
                    .At(0.4f, _ => player.MoveReelStop())
                    .At(0.4f, _ => player.StopReelMoveEffect())
            )
            .On("Move", from: "Still", to: "Move")
            .AtEnd("Move", "Still");
        // Thunder, falling leaves and vines get the columns in the effect root, while the rooted
        // bamboos get their own object among the reels. The shaking machine sits on the owner of
        // the window, so the whole window moves.
        player = frog.Owner.Add(
            new Kovo_WildReelPlayer
            {
                _Kovo = kovo,
                _Rank = SlotModule_SymbolRank.WildAll,
                _Root = parts.Window.Owner.Add(new StateMachine { Controller = shaking }),
                _thunderRoot = columns,
                _reelRoot = columns,
                _shakeRoot = columns,
                _lockWildRoot = rooted,
                _thunderEffectName = Thunder,
                _lockFrameEffectName = Vines,
                _shakeEffectName = Fallen,
                _lockWildEffectName = Rooted,
            }
        );
        // The controller is shared, but each reel has a machine of its own and can fall by itself.
        foreach (var reel in machine.SlotModule_Reels)
            reel.Owner.Add(new StateMachine { Controller = falling });
        // The player takes its turn in the chain before the window change.
        parts.Chain.Before<WindowChangePlayer>(player);
        parts.Reconnect.LastRollEvent.To(player, static (p, lastRoll) => p.InitialByReconnectProxy(lastRoll));
        parts.Spin._OnStart.To(player, static (p, response) => p.HackerInsert(response));
        player.OnLocked.To(source, (s, _) => s.PlayOnce(own["thunder"]));
        // The storm accepts this only while it is dark, so a lock during a flash does not start
        // another.
        player.OnLocked.To(flash, static (f, _) => f.Trigger("Strike"));
        player._OnStart.To(source, (s, _) => s.PlayOnce(own["croak"]));

        // A column that has taken root is one thing: it gets one frame for all its cells.
        var locked = new HashSet<int>();
        // Reels are added and not taken out here. One that is reported twice changes nothing.
        player.OnLocked.To(reel => locked.Add(reel));
        // Cells are counted down each reel in turn, so the division gives the reel: with 4 rows,
        // cell 9 lies in reel 2, counted from 0. For a reel that is not locked the answer is null.
        parts.Window.Show.CoverOf = cell =>
            locked.Contains(cell / machine.SlotModule_WindowRowCount) ? columns.Children[cell / machine.SlotModule_WindowRowCount] : null;
        var symbols = rooted.Add(new Kovo_GameSymbolController { _LockWildRoot = rooted, SlotsMachineOutFrame = large });
        // This reaches the steps that are in the chain now, so those must be added before. A
        // starting step darkens the bamboos and hides the large symbols, and its stop undoes both.
        // The bamboos are looked up anew at each call, so columns that rooted in the meantime are
        // included.
        foreach (var step in parts.Chain.All<WinStep>())
        {
            step._OnStart.To(symbols, static (s, _) => s.BothLockAndOutFrame(true));
            step._OnStop.To(symbols, static (s, _) => s.BothLockAndOutFrame(false));
        }

        // The drums dance alone when they bring more games.
        parts.Features._OnStart.To(symbols, static (s, _) => s.CheckLockWilfGameObject(true));
        parts.Features._OnStop.To(symbols, static (s, _) => s.CheckLockWilfGameObject(false));
    }

    /// <summary>Each flash shows the forest for a moment, white.</summary>
    static StateMachine Storm(SceneObject backdrop)
    {
        // Left alone, the sky strikes every 6.2 seconds, 5.5 of them dark and 0.7 in the flash.
        // The machine is returned so that a locked reel can cut the dark short.
        var flash = backdrop.Child("Flash").Fill().Draw(KovoForest.Flash);
        return flash.Owner.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Dark", new Clip(5.5f).Move(Motions.Fade(0, 0)))
                    .State("Strike", new Clip(0.7f).Move(Motions.Flash(2)))
                    .AtEnd("Dark", "Strike")
                    .AtEnd("Strike", "Dark")
                    .On("Strike", from: "Dark", to: "Strike"),
            }
        );
    }

    /// <summary>A board on two vines. It swings once and hangs still.</summary>
    static StateMachine Sign(SceneObject scene)
    {
        var sign = scene.Child("Sign").At(505, 130, 210, 190);
        sign.Draw(Look.Get("Kovo sign", static () => new Sprite(210, 190, static canvas =>
                {
                    foreach (var x in (float[])[40, 170])
                    {
                        canvas.Stroke(FormattableString.Invariant($"M{x} 0 C{x - 8} 30 {x + 8} 60 {x} 92"), Palette.Of(0x2A5A1E), 7);
                        canvas.Stroke(FormattableString.Invariant($"M{x} 0 C{x - 8} 30 {x + 8} 60 {x} 92"), Palette.Of(0x8AC04A), 2.5f);
                    }

                    // The board is painted after the vines and covers their lower ends, which
                    // reach down to 92.
                    canvas.Shape(
                        "M14 88 L100 80 L196 86 L202 160 L110 168 L10 162 Z",
                        Palette.Of(0xE8B878),
                        Palette.Of(0xB0763A),
                        Palette.Of(0x6A3E18)
                    );
                    canvas.Stroke("M20 104 C70 96 140 110 194 100 M18 150 C70 142 140 156 196 146", Palette.Of(0x6A3E18).WithAlpha(150), 3);
                    canvas.LargeText("KOVO", 106, 146, 58, KovoSymbols.Night, Palette.Of(0xF8FFC0), KovoSymbols.Sun, Palette.Of(0x8AD03A));
                    foreach (var (x, turn) in (ReadOnlySpan<(float, float)>)[(40, 200), (44, 330), (170, 215), (166, 340)])
                        KovoSymbols.Frond(canvas, x, 88, 40, turn, Palette.Of(0x4AA83A));
                }) { Margin = 14 }));
        // Two swings of 0.9 seconds, the second half as wide, end at 1.8. At 1.95 the machine
        // turns itself off, before its clip is over. The frog's controller turns it on again:
        // every 7 seconds, unless set otherwise, it does so with a chance of one in two.
        return sign.Add(
            new StateMachine
            {
                Controller = new Controller().State(
                    "Swing",
                    new Clip(2)
                        .Move(Motions.Swing(4), length: 0.9f)
                        .Move(Motions.Swing(2), 0.9f, 0.9f)
                        .At<StateMachine>(1.95f, static machine => machine.Enabled = false)
                ),
            }
        );
    }

    /// <summary>
    /// Thunder and fallen leaves play once, while the rooted bamboo and the vines go through Stay
    /// and remain. The names in the clips must match those of the children they move.
    /// </summary>
    static void AddEffects(SceneObject pool)
    {
        Effects.Add(pool, Thunder, static item =>
        {
            item.Child("Bolt").At(0, 190, 240, 940).Draw(Bolt).IsLight = true;
            item.Glow("Light", 420, 760, Palette.Of(0xCFE4FF));
            item.Child("Sparks").At(0, -240).Add(new Burst(BurstStyles.Sparks));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(0.9f)
                        .Move("Bolt", Motions.Flash(2), length: 0.54f)
                        .Move("Light", Motions.Fade(1, 0), length: 0.6f)
                        .At(0, static e => e.Find<Burst>()!.Emit(46))
                )
            );
        });
        // The clip lasts 1.5 seconds because a leaf lives for 1.4 and all 26 are let go at the
        // start. A shorter clip would end while leaves are still in the air.
        Effects.Add(pool, Fallen, static item =>
        {
            item.Child("Leaves").At(0, -270).Add(new Burst(Leaves));
            item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(1.5f).At(0, static e => e.Find<Burst>()!.Emit(26))));
        });
        // The stalk starts a whole column below its place and grows up into it. The group clips
        // it, so that it does not show outside the reel on its way.
        Effects.Add(pool, Rooted, static item => Stay(
                item,
                static inside =>
                {
                    inside.Add(new Group { Clips = true, Rounding = 8 });
                    inside.Child("Stalk").Fill().Draw(Stalk);
                },
                new Clip(0.4f).Move("Stalk", Motions.Slide(0, -Column.Y, ease: Eases.Back)),
                new Clip(1.8f, loops: true).Move("Stalk", Motions.Color(new SKColorF(1, 1, 1), new SKColorF(1, 0.96f, 0.82f)))
            ));
        // The staying clip has no motion. It only holds the vines as they are after fading in.
        Effects.Add(pool, Vines, static item =>
            Stay(item, static inside => inside.Draw(Vine), new Clip(0.5f).Move(Motions.Fade(0, 1)), new Clip(1, loops: true))
        );
    }

    /// <summary>What comes to stay until the free games are over.</summary>
    static void Stay(SceneObject item, Recipe paint, Clip comes, Clip stays)
    {
        // The size comes first, since the painted child fills its parent.
        item.Size = Column;
        paint(item.Child("Inside").Fill());
        // Nothing leads out of Stay, so the effect does not end by itself as those made with
        // Effects.Once do.
        item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Come", comes, static () => new EffectStateEnter())
                    .State("Stay", stays)
                    .AtEnd("Come", "Stay"),
            }
        );
        item.Add(new AnimationEffect());
    }

    static Sprite Stalk => Look.Get("Kovo stalk", static () => new Sprite(Column.X, Column.Y, static canvas =>
            {
                canvas.ClipRect(SKRect.Create(Column.X, Column.Y)); // it fills its reel
                canvas.FillDown(SKRect.Create(Column.X, Column.Y), 8, Palette.Of(0x3E7A2A), Palette.Of(0x1E4A1E), Palette.Of(0x4A3A1A));
                canvas.Glow(SKRect.Create(20, 0, Column.X - 40, Column.Y), 40, KovoSymbols.Sun.WithAlpha(150), 22);
                KovoSymbols.Bamboo(canvas, SKRect.Create(Column.X / 2 - 43, 0, 86, Column.Y), isGlowing: true);
                // Four pairs of fronds, 150 apart: on the right from 8 to 458, on the left from 60
                // to 510. The remainder makes every second one turn differently, 24 or 50 degrees
                // on the right and 150 or 126 on the left. The spacing does not follow the height
                // of the column.
                for (var i = 0; i < 4; i++)
                {
                    KovoSymbols.Frond(canvas, Column.X / 2 + 40, 8 + i * 150, 62, 24 + i % 2 * 26, Palette.Of(0x6AC83A));
                    KovoSymbols.Frond(canvas, Column.X / 2 - 40, 60 + i * 150, 58, 150 - i % 2 * 24, Palette.Of(0x4AB03A));
                }

                // Brown fronds spread flat to both sides at the foot serve as roots.
                foreach (var turn in (float[])[160, 176, 4, 20])
                    KovoSymbols.Frond(canvas, Column.X / 2, Column.Y - 8, 84, turn, Palette.Of(0x8A5A2A));
                canvas.LargeText(
                    "WILD",
                    Column.X / 2,
                    Column.Y / 2 + 18,
                    56,
                    KovoSymbols.Night,
                    SKColors.White,
                    Palette.Of(0xFFFCC0),
                    Palette.Of(0xFFB02E)
                );
            }));

    static Sprite Vine => Look.Get("Kovo vines", static () => new Sprite(Column.X, Column.Y, static canvas =>
            {
                var area = SKRect.Create(3, 3, Column.X - 6, Column.Y - 6);
                canvas.Line(area, 10, Palette.Of(0x1E5A1E), 9);
                canvas.Line(area, 10, Palette.Of(0x9AD84A), 4);
                // A fixed seed gives the same leaves each time the sprite is painted. The upper
                // bound of Next is left out, so a turn of 290 becomes 250 to 329. The fronds reach
                // past the edge, which is why the sprite has a margin.
                var chance = new Random(3);
                for (var y = 20f; y < Column.Y - 10; y += 44)
                    foreach (var (x, turn) in (ReadOnlySpan<(float, float)>)[(3, 290), (Column.X - 3, 250)])
                        KovoSymbols.Frond(canvas, x, y, 26, turn + chance.Next(-40, 40), Palette.Of(0x6AC83A));
            }) { Margin = 26 });

    static Sprite Bolt => Look.Get("Kovo bolt", static () => new Sprite(240, 940, static canvas =>
            {
                var chance = new Random(12);
                using var builder = new SKPathBuilder();
                builder.MoveTo(120, 0);
                // The bolt bends 22 times, at heights from 40 to 922, and each bend lies up to 45
                // to the side of the middle at 120. The first and last points are exactly in the
                // middle, so it starts and strikes there. The fixed seed keeps its shape.
                for (var y = 40; y < 930; y += 42)
                    builder.LineTo(120 + (chance.NextSingle() - 0.5f) * 90, y);
                builder.LineTo(120, 936);
                using var path = builder.Detach();
                canvas.Neon(path, Palette.Of(0xA8CCFF), 7);
            }) { Margin = 20 });
}
