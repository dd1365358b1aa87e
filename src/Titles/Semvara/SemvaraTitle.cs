/*
 * Puts together what this slot has beyond a plain one and connects it by events. Build first
 * registers the effects by name, then makes the large reels, the features, the doors and the sound
 * guards, and hooks them into the chain of players that the machine runs. The players know effects
 * only by the names declared at the top, so AddEffects and Build have to use the same ones. Sounds
 * go through one shared source. The sprites at the end are painted from code and fetched through
 * Look.Get under a key.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the calendar has: doors before cells, reels and half the window, and gingerbread men who sit down on the
/// reels.
/// </summary>
public sealed class SemvaraTitle : SlotTitle
{
    /// <summary>
    /// Names under which AddEffects registers the effects and by which the players in Build ask for
    /// them.
    /// </summary>
    const string Ring = "SemvaraBells",
        Steps = "SemvaraSteps",
        Man = "SemvaraMan",
        Slam = "SemvaraSlam",
        SlowDoor = "SemvaraDoor",
        FastDoor = "SemvaraQuickDoor";

    /// <summary>
    /// Has to stay above Flurry, which copies it: static fields are filled in the order they are
    /// written. The strip of 1300 by 40 lets the flakes start along a wide line, and the long life
    /// with weak gravity makes them drift.
    /// </summary>
    static readonly BurstStyle Snow = BurstStyles.Sparks with
    {
        Sprite = Look.Light,
        Colors = [SKColors.White, Palette.Of(0xE8F4FF)],
        Size = 9,
        Life = 9,
        Speed = 26,
        Spread = 180,
        Gravity = -9,
        Drag = 0,
        Spin = 0,
        StaysBehind = true,
        Area = new Vector2(1300, 40),
    };

    /// <summary>
    /// Takes sprite, colours, size, drag and spin from Snow. It is short, fast and pulled down
    /// hard, for the moment a large door slams.
    /// </summary>
    static readonly BurstStyle Flurry = Snow with
    {
        Life = 0.8f,
        Speed = 320,
        Spread = 80,
        Gravity = -500,
        StaysBehind = false,
        Area = new Vector2(380, 10),
    };

    public override SlotSheet Sheet => SemvaraSheet.Sheet;

    protected override SlotTheme MakeTheme() => new SemvaraTheme();

    /// <summary>
    /// Paints the doorway with the same rectangle three times, as fill, as clip for the rays and as
    /// red outline, so these have to move together. The figure comes after the Restore and is not
    /// clipped. The leaf comes after the outline because it covers its left side.
    /// </summary>
    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(true), width, height, 0.04f, below: 160);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-86, -92, 172, 184), 80, Palette.Of(0xFFD87A).WithAlpha(230), 30);
        canvas.FillDown(SKRect.Create(-56, -88, 128, 168), 8, Palette.Of(0xFFFDE8), Palette.Of(0xFFE08A), Palette.Of(0xF8A83A));
        canvas.Save();
        canvas.ClipRect(SKRect.Create(-56, -88, 128, 168));
        canvas.Rays(8, -10, 16, 90, 0.1f, SKColors.White.WithAlpha(150));
        canvas.Restore();
        canvas.Thing(10, -2, 0.86f, 4, SemvaraSymbols.Ink, SemvaraSymbols.Gingerbread);
        canvas.Stroke("M-56 -88 L72 -88 L72 80 L-56 80 Z", Palette.Of(0xC02634), 9);
        canvas.Shape("M-58 -92 L-100 -72 L-100 98 L-58 84 Z", Palette.Of(0xF05A64), Palette.Of(0xC02634), Palette.Of(0x7A1020));
        canvas.Stroke("M-65 -76 L-92 -62 L-92 84 L-65 75 Z", Palette.Of(0xFFE0A0), 3);
        canvas.Shape(
            "M-64 -92 C-30 -106 -10 -90 20 -98 C40 -104 60 -92 80 -96 L80 -84 C40 -76 20 -86 0 -82 C-30 -76 -50 -84 -64 -80 Z",
            SKColors.White,
            Palette.Of(0xD0E4F4)
        );
    }

    /// <summary>
    /// The order counts: effects are registered before the players that name them are made, and a
    /// player has to exist before its events are connected.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Calendar"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // Relies on the scene already having an object called Backdrop. The snow becomes its
        // child, so it belongs to the background and not to the reels.
        parts.Scene.FindObject("Backdrop")!.Child("Snow").At(0, 320).Add(new Burst(Snow, 160)).Stream(16);
        AddEffects(parts);
        var scatter = SlotTheme.Cell * 1.08f;
        var frame = item.Add(
            new SlotsMachineOutFrame { _SlotsMachineOutFrameInformation = [new(SlotModule_SymbolRank.ScatterA, scatter, Vector2.Zero)] }
        );

        // One set of big symbols serves both large reels and the win effects further down, so they
        // agree on ranks and effect names.
        var large = Semvara_BigRankParameter.Of(parts);
        // Two large reels, for blocks of three by three and three by four. Both get Leaf as the
        // painter of their door halves.
        var (three, four) = (
            Semvara_BigReelPlayer.Build(parts, BigReelType.ThreexThree, large, Leaf),
            Semvara_BigReelPlayer.Build(parts, BigReelType.ThreexFour, large, Leaf)
        );
        // The five features differ only in their data. 1 and 2 let the men walk in and sit down,
        // and 2 has the shorter interval, 0.16 against 0.28, and bells as well. 3 and 4 ring and
        // then slam. 5 passes no wild clip, so its list is empty and not null.
        var special = item.Add(
            new Semvara_SpecialPlayer
            {
                _SpinPlayer = parts.Spin,
                _effectRoot = above,
                _3x3_Reel = three,
                _3x4_Reel = four,
                semvaraSpecialNames =
                [
                    Feature("1", Steps, Man, 0.8f, 0.28f, [own["steps"]], own["sit"]),
                    Feature("2", Steps, Man, 0.8f, 0.16f, [own["steps"], own["bells"]], own["sit"]),
                    Feature("3", Ring, Slam, 0.9f, 0, [own["bells"]], own["slam"]),
                    Feature("4", Ring, Slam, 1.1f, 0, [own["bells"]], own["slam"]),
                    Feature("5", Ring, "", 1.2f, 0, [own["bells"]]),
                ],
            }
        );
        parts.WhileTurning(special);
        // Passes one event on as another, so whoever listens to OnStop also hears the end of the
        // nine wilds.
        special.OnNineWildStop.To(special.OnStop.Raise);
        // Connects both handlers to the same pass of the window change, the random wilds before
        // the nine. They get the player as an argument and so need no captured variables.
        foreach (
            var stop in (Action<Semvara_SpecialPlayer, SlotModule_SlotsResponse>[])
                [static (s, response) => s.StopRandWildEffect(response), static (s, response) => s.StopNineWildEffect(response)]
        )
            parts.Chain.Get<WindowChangePlayer>()._OnPass.To(special, stop);
        // A window that is won as a whole knows of the huge symbol.
        var huge = item.Add(
            new BigSymbolWinPlayer
            {
                _EffectRoot = above,
                _BigSymbolGroups =
                [
                    .. large.BigSymbolIdentities.Select(static symbol => new BigSymbolGroup(
                        symbol.Rank,
                        new(3, symbol.Win3x3EffectName),
                        new(4, symbol.Win3x4EffectName)
                    )),
                ],
            }
        );
        // The feature player decides whether a block counts as one huge symbol and tells the win
        // player, which the pay result below consults as a special.
        special.OnBigWinCheck.To(huge, static (h, block) => h.IsBigSymbolEffect = block);
        parts.Chain.Get<KindOfKindPayResultPlayer>().Specials = [huge];

        var doors = item.Add(
            new Semvara_OpenDoorPlayer
            {
                _effectRoot = above,
                BigDoors = [three, four],
                NormalOpenEffectName = SlowDoor,
                FastOpenEffectName = FastDoor,
                NormalOpenAudio = own["creak"],
                FastOpenAudio = own["open"],
            }
        );
        // The doors have to come before the window change in the chain, since they open in front
        // of the symbols.
        parts.Chain.Before<WindowChangePlayer>(doors);
        doors.OnStart.To(Semvara_OpenDoorPlayer.DllChangeWindowSymbol);
        // The event brings the clip along, so slow and fast doors need only this one connection.
        doors.OnOpenAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        var listen = parts.ListenBy(new Semvara_ListenPlayer());
        // A hint travels in a circle: the doors ask the listener to check, and its OnHintStop
        // comes back to the doors as HintStop.
        doors.OnDoorHint.To(listen, static l => l.CheckHintStop());
        // The listener answers its own stop event with the usual stop. Without this line nothing
        // here would do so.
        listen.OnListenStop.To(listen.StopAsUsual);
        listen.OnHintStop.To(doors, static d => d.HintStop());
        listen.OnHint.To(source, s => s.PlayOnce(own["creak"], 0.6f));
        // Clears the listener's door state when the machine is asked for a new spin, before that
        // spin can use it.
        parts.Machine._OnAsked.To(listen, static l => l.ResetReelDoor());
        // Stands before the pay result in the chain, so that hint effects get their turn before
        // wins are shown.
        parts.Chain.Before<KindOfKindPayResultPlayer>(item.Add(new Semvara_WaitHintEffect()));

        var stops = item.Add(
            new Semvara_SkipStopAudioPlayer { reelListenPlayer = listen, _Scheme = Scheme.Symbol_Change | Scheme.Symbol_Expand }
        );
        // The reset comes first so that it cannot wipe what the check finds in the new response.
        parts.Spin._OnStart.To(stops, static (s, response) =>
        {
            s.ResetBool();
            s.CheckSpecial(response);
        });
        // Relies on Feature having filled in the info of each feature, hence the exclamation mark.
        foreach (var feature in special.semvaraSpecialNames)
            feature.semvaraSpecials!.OnStart.To(stops, static (s, _) => s.SetBool());
        stops._Special.To(source, (s, _) => s.PlayOnce(own["sit"]));
        // Wins and features both show under the same root here, so the guard gets it twice.
        var guard = item.Add(new Semvara_NoFlawPlayer { _WinRoot = above, _FeatureRoot = above });
        parts.Features._OnFeatureEffect.To(guard, static (g, cell) => g.ChangeSymbolIndexToReelIndex(cell));
        parts.Hints._OnHintSpecialEffect.To(guard, static (g, reel) => g.CheckHintSymbol(reel));
        parts.Chain.Get<ScatterPayResultsPlayer>()._OnStart.To(guard, static (g, _) => g.WinPlayerToReelIndex());
        // Each reel reports a feature symbol to two listeners, one for the hint effect and one for
        // the stop sound. A further reel in the machine is connected by this loop as well.
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            reel._OnFeatureEvent.To(listen, static (l, place) => l.PlayHintEffect(place));
            reel._OnFeatureEvent.To(stops, static (s, place) => s.SkipAudio(place));
        }

        // Makes one feature with an info object of its own, whose sounds all go to the shared
        // source and whose reel positions all go to the shared frame.
        SemvaraSpecialName Feature(
            string key,
            string entrance,
            string man,
            float delay,
            float each,
            AudioClip[] effects,
            params AudioClip[] wilds
        )
        {
            var info = new SemvaraSpecialInfo { effectAudioClips = effects, wildAudioClips = wilds };
            info.OnEffectAudio.To(source, static (s, clip) => s.PlayOnce(clip));
            info.OnWildAudio.To(source, static (s, clip) => s.PlayOnce(clip));
            // What lies below a huge symbol stays in its cells.
            info.OnReelPos.To(frame, static (f, reels) =>
            {
                (f.SpinOpenMask, f.ReelPos) = (true, reels);
                // This call takes no arguments, so the mask flag and the reels have to be set
                // before it.
                f.StartSpinCheckOpenMask();
            });
            return new(key, entrance, man, delay, each, info);
        }
    }

    /// <summary>
    /// Registers each effect as a recipe that builds its objects when it is run. Most play one clip
    /// once. Man and the two doors have controllers with several states.
    /// </summary>
    static void AddEffects(SlotParts parts)
    {
        var pool = parts.EffectPool;
        Effects.Add(pool, Ring, static item =>
        {
            item.Glow("Light", 900, 500, Palette.Of(0xFFC04A));
            item.Child("Sparks").At(0, 150).Add(new Burst(BurstStyles.Sparks with { Speed = 560 }));
            // The pivot is the middle of the top edge, so the bells swing as if they hung there.
            item.Child("Bells").At(0, 160, 260, 220).Draw(Bells).Owner.Pivot = new Vector2(0.5f, 1);
            // The bells pop up until 0.25, swing by 16 from 0.2 to 0.7 and by 12 until 1.2, and
            // the whole fades from 1.15 on. The bursts at 0.3 and 0.8 each fall shortly after a
            // swing begins.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.4f)
                        .Move("Bells", Motions.Pop(0.2f), length: 0.25f)
                        .Move("Bells", Motions.Swing(16), 0.2f, 0.5f)
                        .Move("Bells", Motions.Swing(12), 0.7f, 0.5f)
                        .Move(Motions.Fade(1, 0), 1.15f)
                        .At(0.3f, ReelEffect.Burst)
                        .At(0.8f, ReelEffect.Burst)
                )
            );
        });
        Effects.Add(pool, Steps, static item =>
        {
            // The index becomes part of the child's name, and the clip below finds the men by it.
            // Change the number of men in both places.
            foreach (var (place, x) in ((float[])[-260, 0, 260]).Index())
                item.Child($"Man {place}").At(x, -40, 150, 150).Draw(Figure);
            var clip = new Clip(0.9f).Move(Motions.Cross(-980, 0, 980));
            // Three hops of 0.3 fill the clip of 0.9 exactly, while the whole row crosses from
            // -980 to 980.
            for (var place = 0; place < 3; place++)
            for (var hop = 0; hop < 3; hop++)
                clip.Move($"Man {place}", Motions.Slide(0, 0, 0, 50, Eases.Hump), hop * 0.3f, 0.3f);
            item.PlayOnce(new AnimationEffect(), Effects.Once(clip));
        });
        Effects.Add(pool, Man, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", 230, 210, Palette.Of(0xFFD27A));
            item.Child("Tile").Fill(3, 3, 3, 3).Draw(Look.WinTile);
            item.Child("Man").Fill(6, 6, 6, 6).Draw(Figure);
            // Unlike the others, a seated man stays: his last state loops, and only the stop event
            // on the next line takes him away.
            item.Add(new StateMachine { Controller = Sitting });
            item.Add(new AnimationEffect()).OnStopEffect.To(static e => e.Despawn());
        });
        // Snow flies from the sill.
        Effects.Add(pool, Slam, static item =>
        {
            item.Child("Sill").At(0, -200).Add(new Burst(Flurry));
            item.Glow("Light", 620, 480, SKColors.White);
            // The flash is over after 0.3, but the clip lasts 0.9 so that the flakes, which live
            // 0.8, can finish.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(0.9f).Move("Light", Motions.Fade(0.8f, 0), length: 0.3f).At(0, ReelEffect.Burst))
            );
        });
        // Both doors are built alike and differ only by name, so that the player can ask for
        // either.
        foreach (var name in (string[])[SlowDoor, FastDoor])
            Effects.Add(pool, name, item =>
            {
                item.Size = SlotTheme.Cell;
                // Reads the free game flag when the effect is built, not when it is registered, so
                // the ground matches the reels of that moment.
                item.Child("Ground").Fill(2, 2, 2, 2).Draw(parts.Theme.Reel(parts.IsFreeGame));
                item.Glow("Light", 260, 240, Palette.Of(0xFFD87A));
                item.Add(new SymbolPicture { Image = item.Child("Symbol").Fill().Add(new Image { KeepsShape = true }) });
                var leaf = item.Child("Leaf");
                // The pivot is the left edge. Together with the shift by half a cell, this makes
                // the leaf cover the cell while shut and turn on its left side.
                leaf.Pivot = new Vector2(0, 0.5f);
                leaf.At(-SlotTheme.Cell.X / 2, 0, SlotTheme.Cell.X, SlotTheme.Cell.Y).Draw(parts.Theme.Symbol('O'));
                item.PlayOnce(new AnimationEffect(), Opening);
            });
    }

    /// <summary>
    /// The man reports his end at 0.2, before the sitting down is over at 0.35, so whoever waits
    /// for him can go on while he settles. He then rocks in Rest until he is stopped.
    /// </summary>
    static readonly Controller Sitting = new Controller()
        .State(
            "Sit",
            new Clip(0.35f)
                .Move("Man", Motions.Slide(0, 120))
                .Move("Man", Motions.Pop(0.5f))
                .Move("Tile", Motions.Pop(0.4f))
                .At<AnimationEffect>(0.2f, static man => man.AnimationEnd()),
            static () => new EffectStateEnter()
        )
        .State("Rest", new Clip(1.1f, loops: true).Move("Man", Motions.Swing(5)).Move("Light", Motions.Pulse(0.1f)))
        .AtEnd(from: "Sit", to: "Rest");

    /// <summary>
    /// Leaf, light and symbol overlap, and the end is reported at 0.6, just when the symbol has
    /// finished popping up. Exit hides the leaf and fades the light, and Over leaves the whole
    /// effect invisible. The states follow one another without a further call.
    /// </summary>
    static readonly Controller Opening = new Controller()
        .State(
            "Open",
            new Clip(0.7f)
                .Move("Leaf", Motions.Flip(0.25f), length: 0.5f)
                .Move("Light", Motions.Fade(0.2f, 1), length: 0.4f)
                .Move("Symbol", Motions.Pop(0.6f), 0.2f, 0.4f)
                .At<AnimationEffect>(0.6f, static e => e.AnimationEnd()),
            "Boost",
            static () => new EffectStateEnter()
        )
        .State("Exit", new Clip(0.15f).Move("Leaf", Motions.Fade(0, 0)).Move("Light", Motions.Fade(1, 0)), static () =>
            new EffectStateExit()
        )
        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "Open", to: "Exit")
        .AtEnd(from: "Exit", to: "Over");

    static Sprite Figure =>
        Look.Get("Semvara man", static () =>
            new Sprite(150, 150, static canvas => canvas.Thing(75, 75, 0.95f, 0, SemvaraSymbols.Ink, SemvaraSymbols.Gingerbread))
        );

    static Sprite Bells => Look.Get("Semvara bells", static () => new Sprite(260, 220, static canvas =>
            {
                // The bells stand 52 to either side of the middle, 130, and lean by opposite
                // angles. Each clapper is drawn before its bell, so only its lower part shows, and
                // the bow comes last to cover both tops.
                foreach (var (x, turn) in (ReadOnlySpan<(float, float)>)[(78, 16), (182, -16)])
                    canvas.Thing(x, 112, 1.1f, turn, SemvaraSymbols.Ink, static c =>
                    {
                        c.Ball(0, 62, 13, Palette.Of(0xD89A2A));
                        c.Shape(
                            "M0 -66 C34 -62 36 -20 40 14 C42 30 52 40 56 52 L-56 52 C-52 40 -42 30 -40 14 C-36 -20 -34 -62 0 -66 Z",
                            Palette.Of(0xFFF6C0),
                            Palette.Of(0xF8C23A),
                            Palette.Of(0xA8640E)
                        );
                        c.Stroke("M-44 36 L44 36", Palette.Of(0xA8640E), 4);
                        c.Stroke("M-22 -36 C-28 -10 -28 8 -32 24", SKColors.White.WithAlpha(200), 7);
                    });
                SemvaraFir.Bow(canvas, 130, 40, 1.3f);
            }));

    /// <summary>One half of a large door.</summary>
    static Sprite Leaf(Vector2 size, bool isRight) => Look.Get($"Semvara leaf {size} {isRight}", () => new Sprite(size.X, size.Y, canvas =>
            {
                // Only the left half is drawn as such. For the right one, x becomes the width
                // minus x, so the knob moves from 22 before the right edge to 22 after the left.
                // The shift has to come before the scale, or the picture would land outside the
                // canvas.
                if (isRight)
                {
                    canvas.Translate(size.X, 0);
                    canvas.Scale(-1, 1);
                }

                canvas.FillDown(SKRect.Create(size.X, size.Y), 4, Palette.Of(0xE04452), Palette.Of(0xB01E2E), Palette.Of(0x701018));
                // The fixed seed gives both halves the same glitter, mirrored.
                var chance = new Random(6);
                for (var i = 0; i < 300; i++)
                    canvas.Fill(
                        SKRect.Create(chance.NextSingle() * size.X, chance.NextSingle() * size.Y, 2, 2),
                        1,
                        Palette.Of(0xFFE0A0).WithAlpha((byte)chance.Next(40, 150))
                    );
                canvas.Line(SKRect.Create(10, 10, size.X - 20, size.Y - 20), 6, Palette.Of(0xFFD87A), 4);
                for (var row = 0; row < 3; row++)
                {
                    // The three panels share the height less 40, with gaps of 16. At a height of
                    // 440 each is about 117 high, and the margins above and below are both 28.
                    var panel = SKRect.Create(26, 28 + row * (size.Y - 40) / 3, size.X - 52, (size.Y - 40) / 3 - 16);
                    canvas.FillDown(panel, 8, Palette.Of(0x8A1420), Palette.Of(0xC83242));
                    canvas.Line(panel, 8, Palette.Of(0xFFE8B8).WithAlpha(170), 2.5f);
                }

                // The wreath's middle lies on the inner edge, so each half shows one side of it
                // and the closed doors make it whole.
                SemvaraFir.Wreath(canvas, size.X, size.Y * 0.42f, 74, 46);
                canvas.Ball(size.X - 22, size.Y * 0.68f, 14, Palette.Of(0xFFD23A));
                canvas.Shape(
                    $"M0 0 L{size.X} 0 L{size.X} 18 C{size.X * 0.8f} 34 {size.X * 0.6f} 14 {size.X * 0.4f} 26 C{size.X * 0.2f} 36 20 20 0 30 Z",
                    SKColors.White,
                    Palette.Of(0xD0E4F4)
                );
            }));
}
