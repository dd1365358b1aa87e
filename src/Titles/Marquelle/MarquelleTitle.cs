/*
 * Assembles a slot title: its theme, its cover picture, and in Build the players, effects and
 * sounds of its features. Build puts effects into a pool under names, creates players that refer
 * to them by those names, and joins everything through events and places in the play chain. Gold
 * edges follow the reels, a block three reels wide turns and is unwrapped into a symbol, and a
 * gold feature opens one of two registers whose digits roll a prize. The static methods below
 * Build make the scene objects and sprites it needs. Effect names, child names and clip names have
 * to agree, since they are matched as strings.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the store has: reels that are wrapped in gold, a parcel over three of them, and a register that rolls a
/// prize.
/// </summary>
public sealed class MarquelleTitle : SlotTitle
{
    /// <summary>
    /// Names in the effect pool. Unwrapping is never used bare: a bool is appended, giving names
    /// that end in False or True.
    /// </summary>
    const string Paper = "MarquellePaper",
        Unwrapping = "MarquelleUnwrapping",
        Turning = "MarquelleTurning",
        Frame = "MarquelleFrame"; // with the number of reels behind it

    const int Bulbs = 12,
        Figures = 10;

    /// <summary>
    /// Sizes of one digit cell, the first for the small register and the second for the one that
    /// fills the machine.
    /// </summary>
    static readonly Vector2 Digit = new(57, 92),
        GreatDigit = new(78, 300);

    /// <summary>
    /// Moves the child called "Flash", which AddBulbs gives each bulb. At rest it is invisible; on
    /// "Light" the bulb pulses while the flash fades out from 0.25 s, then the state falls back to
    /// "Normal". A second trigger leads to "Light" again.
    /// </summary>
    static readonly Controller Flashing = new Controller()
        .State("Normal", new Clip(0).Move("Flash", Motions.Fade(0, 0)))
        .State("Light", new Clip(0.5f).Move(Motions.Pulse(0.9f)).Move("Flash", Motions.Fade(1, 0), 0.25f))
        .On("Light", to: "Light")
        .AtEnd("Light", "Normal");

    /// <summary>
    /// State names come from MarquelleGoldReelController, which drives the edges: a looping shimmer
    /// while turning, and a single small pulse at full strength on standing.
    /// </summary>
    static readonly Controller Shimmering = new Controller()
        .State(MarquelleGoldReelController.Turn, new Clip(0.9f, loops: true).Move(Motions.Fade(1, 0.45f)))
        .State(MarquelleGoldReelController.Stand, new Clip(0.35f).Move(Motions.Fade(1, 1)).Move(Motions.Pulse(0.05f)));

    /// <summary>
    /// Here t is the share of the clip that has passed, so the two sets of bulbs swap every 0.2 s.
    /// An effect using it needs children named "Even" and "Odd", as AddLights makes them.
    /// </summary>
    static readonly Controller Running = new Controller().State(
        "Run",
        new Clip(0.4f, loops: true)
            .Move("Even", static (pose, t) => pose.Fade(t < 0.5f ? 1 : 0.3f))
            .Move("Odd", static (pose, t) => pose.Fade(t < 0.5f ? 0.3f : 1))
    );

    public override SlotSheet Sheet => MarquelleSheet.Sheet;

    public override float Crown => 28;

    protected override SlotTheme MakeTheme() => new MarquelleTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(true), width, height, 0.04f, below: 126);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-92, -84, 184, 184), 92, Palette.Of(0xFFD66E).WithAlpha(220), 28);
        canvas.Thing(0, 14, 1.3f, 0, MarquelleSymbols.Ink, MarquelleSymbols.Parcel);
        // Nine bulbs in an arch from x = -92 to 92. The sine is 0 at both ends and 1 at the fifth
        // bulb, so y goes from -82 up to -92 and back.
        for (var i = 0; i < 9; i++)
        {
            var (x, y) = (-92 + i * 23, -82 - 10 * MathF.Sin(i * MathF.PI / 8));
            canvas.Glow(SKRect.Create(x - 13, y - 13, 26, 26), 13, Palette.Of(0xFFE07A), 7);
            canvas.Ball(x, y, 7, Palette.Of(0xFFF6C0));
        }
    }

    /// <summary>
    /// Runs once over the parts to wire the title. Order matters where a player is placed relative
    /// to another in the chain, and where a local made earlier is captured; effects are only named
    /// here and may be added to the pool after the player that names them.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var (item, own, above) = (parts.Scene.Child("Store"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The paper slides over the reel for 0.4 s, sparks burst as it arrives, and Cover falls at
        // 0.5 s, while the paper is still opaque; it fades from 0.75 s. Keep Cover between the end
        // of the slide and the start of the fade, so that what changes under it is not seen.
        ReelEffect.Add(
            parts.EffectPool,
            Paper,
            Wrapping,
            BurstStyles.Sparks with
            {
                Area = new Vector2(140, 400),
            },
            new Clip(1.15f)
                .Move(ReelEffect.Picture, Motions.Slide(0, 470), length: 0.4f)
                .Move(ReelEffect.Picture, Motions.Fade(1, 0), 0.75f, 0.3f)
                .Move(ReelEffect.Light, Motions.Fade(0, 1), length: 0.4f)
                .Move(ReelEffect.Light, Motions.Fade(1, 0), 0.7f)
                .Move(ReelEffect.Edge, Motions.Fade(1, 0), 0.8f)
                .At(0.4f, ReelEffect.Burst)
                .At<AnimationEffect>(0.5f, ReelEffect.Cover)
        );
        // One edge per reel, in the machine's reel order, because the spin and feature events
        // below address them by that number.
        var edges = item.Add(
            new MarquelleGoldReelController { spinPlayer = parts.Spin, _goldAnis = [.. parts.Machine.SlotModule_Reels.Select(Edge)] }
        );
        parts.Spin._OutReelStartSpin.To(edges, static (e, reel) => e.StartSpin(reel));
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(edges, static (e, place) => e.StopSpin(place));

        // The block spans three reels and gets one rolling sound for each. It is shared by the row
        // player, which turns it, and the parcel player further down, which frames it.
        var block = BigBlock.Build<MarquelleBigReelSlotMachine>(parts, reels: 3);
        (block._audios, block.audioSource, block.reelInfoCount) = ([own["roll 1"], own["roll 2"], own["roll 3"]], source, 12);
        block._OnIK.To(source, s => s.PlayOnce(own["parcel"]));
        // Three reels at 166 each, less the gap of 4, make 494. AddLights has to run too, as
        // Running moves the children it creates.
        Effects.Add(parts.EffectPool, Turning, static effect =>
        {
            effect.Size = new Vector2(3 * 166 - 4, 450);
            AddLights(effect, 3);
            effect.Add(new StateMachine { Controller = Running });
            effect.Add(new AnimationEffect());
        });
        var row = item.Add(
            new MarquelleRowPlayer
            {
                Block = block,
                _spinPlayer = parts.Spin,
                _bigFrameEffectName = Turning,
                _effectRoot = above,
                _rollSecond = 1.1f,
                isStopAllReeltoBigReel = true,
                _stopBigReelDelaySecond = 0.4f,
            }
        );
        parts.WhileTurning(row);
        // These three lines belong together: the spin player is told to wait before its stop, the
        // row player stops the big reel at that moment, and its OnBigStop lets the spin go on.
        // Without the last, nothing here would end the wait.
        parts.Spin.WaitOnStopBefore = true;
        parts.Spin._OnStopBefore.To(row.StopBigReel);
        row.OnBigStop.To(parts.Spin, static (s, _) => s.StopStopBeforeStop());
        // Tags come in gold paper, and goods in that of the shop.
        foreach (var isFine in (bool[])[false, true])
            ReelEffect.Add(
                parts.EffectPool,
                Unwrapping + isFine,
                Sheets(isFine),
                BurstStyles.Confetti with
                {
                    Colors = isFine ? Pinks : MarquelleSymbols.Gold,
                    Area = new Vector2(420, 380),
                },
                new Clip(1.2f)
                    .Move(ReelEffect.Picture, Motions.Scale(0.2f, 1, Eases.Back), length: 0.35f)
                    .Move(ReelEffect.Picture, Motions.Shake(8), 0.35f, 0.3f)
                    .Move(ReelEffect.Picture, Motions.Fade(1, 0), 0.7f, 0.3f)
                    .Move(ReelEffect.Light, Motions.Fade(1, 0), 0.7f)
                    .Move(ReelEffect.Edge, Motions.Fade(0, 0))
                    .At(0.65f, ReelEffect.Burst)
                    .At<AnimationEffect>(0.6f, ReelEffect.Cover)
            );
        // HasOtherEffect makes this player depend on OtherEffectStop, which is called below once
        // the unwrapping has ended or was passed over.
        var change = item.Add(
            new GiveSymbolChangePlayer
            {
                _EffectName = WinEffects.Hit,
                _EffectRoot = above,
                ReelPause = 0.25f,
                delayTime = 0.06f,
                HasOtherEffect = true,
            }
        );
        // Puts the player into the chain, where it also becomes the anchor for gold.AfterPay
        // further down, so this call must stay ahead of that one.
        parts.Chain.Before<WindowChangePlayer>(change);
        var ranks = RandEngineProxy.ServerSymbolRank(Sheet);
        // Lists each pair of a landed symbol and a better one it can turn into. The ranks run from
        // best to worst, so Take(place) yields those ahead of it: ranks a, b, c give b to a, c to
        // a and c to b, and the best symbol gets no entry.
        var better = item.Add(
            new MarquelleBigSymbolChangePlayer
            {
                _rowPlayer = row,
                changePlayer = change,
                changeData =
                [
                    .. ranks.SelectMany(
                        (landed, place) =>
                            ranks
                                .Take(place) // the better ones
                                .Select(better => new MarquelleBigSymbolChangePlayer.MarquelleSymbolChangeData(
                                    landed,
                                    better,
                                    Unwrapping + "DHLP".Contains(Sheet.Symbols[place].Letter)
                                ))
                    ),
                ],
                _effectRoot = above,
            }
        );
        better._OnStart.To(source, (s, _) => s.PlayOnce(own["paper"]));
        change._OnStart.To(better.Play);
        // Both outcomes have to report back. With OnStop alone, a round in which the unwrapping is
        // passed over would leave the change player without its signal.
        foreach (var unwrapped in (SlotModule_SlotsResponseEvent[])[better.OnStop, better.OnPass])
            unwrapped.To(change, static (c, _) => c.OtherEffectStop());
        // It is as large as three reels, and gets the bulbs of three.
        var parcel = item.Add(
            new MarquelleBigSymbolPayResultPlayer
            {
                Block = block,
                _BigFrameEffectName = $"{Frame}3",
                _effectRoot = above,
            }
        );
        // The frame is shown when line pays begin and taken away when the machine next spins.
        parts.Chain.Get<LinePayResultsPlayer>()._OnStart.To(parcel, static (p, _) => p.Play());
        parts.Machine.SlotModuleOnSpin.To(parcel, static (p, _) => p.Stop());

        // The order of the loop counts: index 0 is the register for everything and index 1 the
        // ordinary one, and the gold player below picks them by index.
        var registers = new List<MarquelleSpecialGamePlayer>();
        foreach (var isForAll in (bool[])[true, false])
        {
            var register = AddRegister(parts, item, isForAll);
            registers.Add(register);
            register.OnEffectStart.To(source, s => s.PlayOnce(own["digit"]));
            register.OnOtherEffectScore.To(source, s => s.PlayOnce(own["paid"]));
            // Both registers are built with isOtherEffect, and this is where that other effect
            // ends: coins burst over the register, and StopOtherEffect is called when they have
            // stopped. The root needs a parent, which carries the burst.
            register.OnOtherEffectScoreAfter.To(register, static r =>
            {
                var coins = EffectPool.Instance.GetEffect(Effects.CoinBurst, r.root, r.root.Parent!);
                coins.OnStop.Add(r.StopOtherEffect);
                coins.Play();
            });
        }

        // The frame for three reels serves the parcel and the gold player, the one for four the
        // gold player alone.
        foreach (var reels in (int[])[3, 4])
            Effects.Add(parts.EffectPool, $"{Frame}{reels}", effect => Surround(effect, reels));
        // _loopTime is the constant that also sets the length of the clip in Surround, so the
        // player's timing and the frame's animation change together.
        var gold = item.Add(
            new MarquelleSpecialPlayer
            {
                _effectName = Paper,
                _effectRoot = above,
                _frameeffectRoot = above,
                _frameeX3ffectName = $"{Frame}3",
                _frameeX4ffectName = $"{Frame}4",
                _delayTime = 0.25f,
                _loopTime = MarquelleSpecialPlayer.FrameTime,
                _X5DelayTime = 0.8f,
                _audios = [own["roll 3"], own["parcel"]],
                _source = source,
                _SpObj = registers[0],
                _NormalObj = registers[1],
                HasOwnSound = true,
            }
        );
        // The gold feature enters the chain at four points: it takes the response and prepares
        // before the spin, plays after the scatter pays, and finishes before the symbol change.
        // The last line needs GiveSymbolChangePlayer in the chain already.
        parts.Chain.After<ScatterPayResultsPlayer>(gold);
        parts.Chain.Before<SpinPlayer>(item.Add(new ResponseStep(gold.ResponseData)));
        parts.Chain.Before<SpinPlayer>(item.Add(gold.BeforePlay));
        parts.Chain.Before<GiveSymbolChangePlayer>(item.Add(gold.AfterPay));
        gold.OnDataStop.To(edges.Play);
        gold.OnWindowSymbolChange.To(WindowSymbolResult.ChangeWindowsSymbol);
        gold.OnReelIndex.To(source, (s, _) => s.PlayOnce(own["paper"]));
        foreach (var opened in (SlotModule_SlotsResponseEvent[])[gold.OnNormalStart, gold.OnSpStart])
            opened.To(source, (s, _) => s.PlayOnce(own["register"]));
        // A reel wrapped in gold lights the bulb of the same number, and a score in either
        // register lights the whole row.
        var bulbs = AddBulbs(parts, item);
        gold.OnReelIndex.To(bulbs.LightEffect);
        foreach (var register in registers)
            register._OnScore.To(bulbs, static (b, _) =>
            {
                for (var bulb = 0; bulb < b.lights.Length; bulb++)
                    b.LightEffect(bulb);
            });
        // What follows is only for developers. Wiring that players need has to stand above this
        // return.
        if (!DeveloperTools.AreOn)
            return;
        (string Name, Action Show)[] tests = [("Register", gold.Test3), ("All gold", gold.Test5)];
        parts
            .Scene.Child("Tests")
            .Add(
                new ToolPage
                {
                    Title = "tools.tests",
                    Fill = page =>
                    {
                        // Centres two buttons, at x = -150 and 150. A third test would land at 450
                        // and pull the row off centre.
                        foreach (var (place, test) in tests.Index())
                            page.Button(test.Name, Tone.Indigo, place * 300 - 150, 80, 260, 52, 18).OnClick.To(test.Show);
                    },
                }
            );
    }

    /// <summary>
    /// Makes the gold edge of one reel. It starts inactive, and nothing in this class shows it:
    /// that is left to the MarquelleGoldReelController that receives it.
    /// </summary>
    static SceneObject Edge(SlotModule_Reel reel)
    {
        var edge = reel.Owner.Child("Gold").Fill();
        edge.SiblingIndex = reel.Column.SiblingIndex; // behind the symbols, which keep their colours
        edge.Draw(GoldEdge);
        edge.Add(new Group());
        edge.Add(new StateMachine { Controller = Shimmering });
        edge.Active = false;
        return edge;
    }

    /// <summary>Two rows of bulbs around the reels, which shine in turn.</summary>
    static void Surround(SceneObject effect, int reels)
    {
        effect.Size = new Vector2(reels * 166 - 4, 450);
        effect.Glow("Light", effect.Size.X * 1.25f, 560, Palette.Of(0xFFB83A).WithAlpha(120));
        AddLights(effect, reels);
        effect.Child("Sparks").Add(new Burst(BurstStyles.Sparks with { Area = effect.Size }));
        // Pops in for 0.3 s, throws sparks at 1.3 s, is covered at 1.5 s and fades from 1.7 s.
        // FrameTime has to stay above 1.7, or the fade would have no room.
        var clip = new Clip(MarquelleSpecialPlayer.FrameTime)
            .Move(Motions.Pop(0.8f), length: 0.3f)
            .Move(Motions.Fade(1, 0), 1.7f)
            .At(1.3f, static item => item.Find<Burst>()?.Emit(40))
            .At<AnimationEffect>(1.5f, ReelEffect.Cover);
        effect.PlayOnce(new AnimationEffect(), Effects.Once(clip.Move("Even", Blink(0)).Move("Odd", Blink(1))));

        // Splits the clip into ten steps and lights one set on even steps, the other on odd ones.
        // At t = 0.34 the step is 3, so "Odd" is at full strength and "Even" at 0.3.
        static Motion Blink(int odd) => (pose, t) => pose.Fade((int)(t * 10) % 2 == odd ? 1 : 0.3f);
    }

    /// <summary>
    /// The negative insets make each layer 8 larger on every side. For three reels that is 494 + 16
    /// = 510 by 466, just the size of the sprite from Lights, so the bulbs are not stretched.
    /// </summary>
    static void AddLights(SceneObject effect, int reels)
    {
        effect.Child("Even").Fill(-8, -8, -8, -8).Draw(Lights(reels, 0));
        effect.Child("Odd").Fill(-8, -8, -8, -8).Draw(Lights(reels, 1));
    }

    /// <summary>
    /// Paints every other bulb of the ring, so that two layers can blink against each other. Both
    /// arguments are in the name because the picture depends on both.
    /// </summary>
    static Sprite Lights(int reels, int odd) =>
        Look.Get($"Marquelle lights {reels} {odd}", () => new Sprite(reels * 166 + 12, 466, canvas =>
            {
                using var path = new SKPathBuilder();
                path.AddRoundRect(new SKRoundRect(SKRect.Create(12, 12, reels * 166 - 12, 442), 14));
                using var line = path.Detach();
                // Only the even layer has the dark rail. It lies underneath; a rail in the odd
                // layer would paint over the even bulbs.
                if (odd == 0)
                    canvas.StrokePath(line, Palette.Of(0x7A2A4A), 20);
                foreach (var (place, bulb) in line.Along(27).Index())
                {
                    if (place % 2 != odd)
                        continue;
                    canvas.Glow(SKRect.Create(bulb.X - 9, bulb.Y - 9, 18, 18), 9, Palette.Of(0xFFD05A), 5);
                    canvas.Ball(bulb.X, bulb.Y, 7.5f, Palette.Of(0xFFF4B8));
                }
            }) { Margin = 14 });

    /// <summary>
    /// Builds a register, hidden, with its ten digits, and returns the player that runs it. The one
    /// for everything branches off early and resizes the same scene object.
    /// </summary>
    static MarquelleSpecialGamePlayer AddRegister(SlotParts parts, SceneObject item, bool isForAll)
    {
        var register = parts.Scene.Child("Register").At(0, -6, 720, 330);
        register.Add(new Group { Layer = SlotWindow.ShowLayer });
        if (isForAll)
            return AddGreatRegister(register, item);
        register.Draw(Counter);
        register.Child("Title").At(0, 106, 600, 50).Write("", Styles.Golden.Sized(34)).Speak("marquelle.register");
        // The words 0 to 9 stand in order, so a word's index is its digit. One face is made and
        // shared by all ten reels.
        var figures = SmallReel.Words(
            Digit,
            80,
            [.. Enumerable.Range(0, 10).Select(static digit => $"{digit}")],
            Palette.Of(0x0A3A1C),
            Palette.Of(0xE0FFD0),
            Palette.Of(0x5AF07A)
        );
        // The receipt comes out below, and is printed as the digits stand.
        var receipt = register.Child("Receipt").At(0, -184, 430, 54);
        receipt.Draw(Receipt);
        // Places count from the right: place 0 lies at 4.5 × 61 = 274.5 and place 9 at -274.5.
        // Each reel is handed the receipt digit of the same place as its text, so the two rows
        // must use the same formula.
        var digits = Enumerable
            .Range(0, Figures)
            .Select(place =>
            {
                var printed = receipt
                    .Child($"Digit {place}")
                    .At(((Figures - 1) / 2f - place) * 34, -2, 34, 40)
                    .Write("", Styles.Text.Sized(28).Colored(Palette.Of(0x4A2038)));
                return register
                    .Child($"Digit {place}")
                    .At(((Figures - 1) / 2f - place) * (Digit.X + 4), -6, Digit.X, Digit.Y)
                    .Add(
                        new MarquelleTextSlotMachine
                        {
                            Face = figures,
                            Pace = 20,
                            _text = [printed],
                        }
                    );
            })
            .ToArray();
        register.Active = false;
        return item.Add(
            new MarquelleSpecialGamePlayer
            {
                root = register,
                Digits = digits,
                isOtherEffect = true,
                _endDelayTime = 0.9f,
                _rollTime = 0.5f,
                MarkStyle = Styles.Title.Sized(70) with
                {
                    Color = Palette.Of(0xE0FFD0),
                    LowerColor = Palette.Of(0x5AF07A),
                    OutlineColor = Palette.Of(0x0E3A20),
                },
            }
        );
    }

    /// <summary>As large as the machine: every digit is a reel of it.</summary>
    static MarquelleSpecialGamePlayer AddGreatRegister(SceneObject register, SceneObject item)
    {
        // Replaces the position and size that AddRegister gave the object, 720 by 330, with the
        // larger front.
        register.At(0, -6, 876, 500).Draw(Front);
        register.Child("Title").At(0, 176, 780, 70).Write("", Styles.Title.Sized(50)).Speak("marquelle.everything");
        var figures = SmallReel.Words(
            GreatDigit,
            114,
            [.. Enumerable.Range(0, 10).Select(static digit => $"{digit}")],
            Palette.Of(0x5A1A10),
            Palette.Of(0xFFF6C8),
            Palette.Of(0xF0A01E)
        );
        var digits = Enumerable
            .Range(0, Figures)
            .Select(place =>
            {
                var digit = register.Child($"Digit {place}").At(0, -40, GreatDigit.X, GreatDigit.Y);
                digit.Draw(Column);
                return digit.Add(new MarquelleTextSlotMachine { Face = figures, Pace = 14 });
            })
            .ToArray();
        register.Active = false;
        return item.Add(
            new MarquelleSpecialGamePlayer
            {
                root = register,
                Digits = digits,
                isOtherEffect = true,
                _endDelayTime = 0.9f,
                MarkStyle = Styles.Golden.Sized(110),
                IsForAll = true,
                _rollTime = 0.7f,
            }
        );
    }

    /// <summary>
    /// Hangs twelve bulbs in the window's crown, 44 apart from x = -242 to 242, and returns the
    /// controller that lights them.
    /// </summary>
    static MarquelleBetController AddBulbs(SlotParts parts, SceneObject item)
    {
        var lights = item.Add(
            new MarquelleBetController
            {
                Lit = Bulb(true),
                Dark = Bulb(false),
                lights =
                [
                    .. Enumerable
                        .Range(0, Bulbs)
                        .Select(place => parts.Window.Crown.Child("Bulb").At((place - (Bulbs - 1) / 2f) * 44, 0, 26, 26).Draw(Bulb(false))),
                ],
            }
        );
        // The lit picture lies over each bulb as "Flash", the name that Flashing moves, and that
        // controller's resting state keeps it invisible.
        foreach (var light in lights.lights)
        {
            light.Owner.Child("Flash").Fill().Draw(Bulb(true));
            light.Owner.Add(new StateMachine { Controller = Flashing });
        }

        // The row is set at the start and again after each change of bet. The bet part is
        // optional: without it, the row is set just at the start.
        parts.Managers.Starter.OnStart.To(lights, static l => l.Initialized());
        if (parts.Machine.Owner.Get<BetLevelAPI>() is { } bets)
            bets.OnBet.To(lights, static (l, _) => l.Initialized());
        // Flashes the bulb at the edge of the lit ones, counted from the right: with 12 shining it
        // is bulb 0, with 3 it is bulb 9. Math.Max covers a count of zero, which would otherwise
        // give index 12, one past the end.
        lights.OnChange.To(lights, static l => l.LightEffect(l.lights.Length - Math.Max(1, l.Shining)));
        return lights;
    }

    static Sprite Bulb(bool isLit) => Look.Get($"Marquelle bulb {isLit}", () => new Sprite(26, 26, canvas =>
            {
                if (isLit)
                    canvas.Glow(SKRect.Create(5, 5, 16, 16), 8, Palette.Of(0xFFD05A), 2.5f);
                canvas.Ball(13, 13, 6.5f, isLit ? Palette.Of(0xFFF4B8) : Palette.Of(0x8A5A48));
            }));

    /// <summary>
    /// Covers a reel of three cells. The fill is mostly transparent, with alpha between 30 and 100
    /// of 255, so the reel's own colours still show through.
    /// </summary>
    static Sprite GoldEdge => Look.Get("Marquelle edge", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, static canvas =>
            {
                var area = SKRect.Create(4, 4, SlotTheme.Cell.X - 8, SlotTheme.Cell.Y * 3 - 8);
                canvas.FillDown(
                    area,
                    8,
                    Palette.Of(0xFFD84A).WithAlpha(90),
                    Palette.Of(0xFFF0A0).WithAlpha(30),
                    Palette.Of(0xFFC02A).WithAlpha(100)
                );
                canvas.GoldEdge(area, 8, 7);
            }));

    static Sprite Wrapping =>
        Look.Get("Marquelle wrapping", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3, static canvas =>
            {
                var area = SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y * 3);
                // Gold followed by its reverse runs light, dark, light. Reverse yields a new
                // sequence here and leaves the shared array as it is.
                canvas.FillDown(area, 8, [.. MarquelleSymbols.Gold, .. MarquelleSymbols.Gold.Reverse()]);
                // The products and remainders scatter the glints without a random source, so the
                // paper looks the same each time it is painted. For i = 5 the glint starts at 25,
                // 305 with alpha 46.
                for (var i = 0; i < 22; i++)
                    canvas.Shape($"M{i * 37 % 160} {i * 61 % 440} l46 -22 l-14 52 Z", SKColors.White.WithAlpha((byte)(30 + i % 4 * 16)));
                canvas.FillDown(SKRect.Create(area.MidX - 13, 0, 26, area.Height), 0, Palette.Of(0xFF8AC0), Palette.Of(0xB8245E));
                canvas.FillDown(SKRect.Create(0, area.MidY - 13, area.Width, 26), 0, Palette.Of(0xFF8AC0), Palette.Of(0xB8245E));
                // The bow's knot sits at y = -40 in its own drawing, which the scale of 1.1 makes
                // -44; the added 44 brings it back to where the ribbons cross.
                canvas.Thing(area.MidX, area.MidY + 44, 1.1f, 0, MarquelleSymbols.Ink, static c =>
                {
                    c.Shape(
                        "M0 -38 C-4 -70 -48 -78 -50 -56 C-50 -40 -20 -34 0 -38 Z M0 -38 C4 -70 48 -78 50 -56 C50 -40 20 -34 0 -38 Z",
                        Palette.Of(0xFFB8DC),
                        Palette.Of(0xC82A70)
                    );
                    c.Ball(0, -40, 11, Palette.Of(0xF04A90));
                });
            }));

    /// <summary>What is torn off a parcel over three reels.</summary>
    static Sprite Sheets(bool isFine) => Look.Get($"Marquelle sheets {isFine}", () => new Sprite(494, 450, canvas =>
            {
                // Paper and ribbon swap colours, so the ribbon stands out on either kind.
                var (paper, ribbon) = isFine ? (Pinks, MarquelleSymbols.Gold) : (MarquelleSymbols.Gold, Pinks);
                canvas.FillDown(SKRect.Create(494, 450), 8, [.. paper, .. paper.Reverse()]);
                for (var i = 0; i < 46; i++)
                    canvas.Shape($"M{i * 97 % 480} {i * 61 % 440} l58 -26 l-18 62 Z", SKColors.White.WithAlpha((byte)(30 + i % 4 * 16)));
                // Both ribbons are 44 wide and centred: 225 + 22 is half of 494, and 203 + 22 half
                // of 450.
                canvas.FillDown(SKRect.Create(225, 0, 44, 450), 0, ribbon);
                canvas.FillDown(SKRect.Create(0, 203, 494, 44), 0, ribbon);
            }));

    /// <summary>
    /// Each read builds a new array, unlike MarquelleSymbols.Gold, which is one shared array.
    /// </summary>
    static SKColor[] Pinks => [Palette.Of(0xFF8AC0), Palette.Of(0xB8245E)];

    static Sprite Column => Look.Get("Marquelle column", static () => new Sprite(90, 300, static canvas =>
            {
                canvas.FillDown(SKRect.Create(90, 300), 12, Palette.Of(0x5A1A3A), Palette.Of(0xA83A68), Palette.Of(0x5A1A3A));
                canvas.GoldEdge(SKRect.Create(2, 2, 86, 296), 11, 4);
            }));

    /// <summary>The shop's whole front, with its bulbs.</summary>
    static Sprite Front => Look.Get("Marquelle front", static () => new Sprite(876, 500, static canvas =>
            {
                canvas.Glow(SKRect.Create(10, 14, 856, 480), 30, SKColors.Black.WithAlpha(190), 16);
                canvas.FillDown(SKRect.Create(876, 500), 30, MarquelleSymbols.Gold);
                canvas.FillDown(SKRect.Create(26, 26, 824, 448), 18, Palette.Of(0xC84A80), Palette.Of(0x4A1434));
                // The rays reach 520 from their centre, past the panel, so they are clipped to it.
                // The clip has to be lifted before the bulbs, which sit outside the panel.
                canvas.Save();
                canvas.ClipRect(SKRect.Create(26, 26, 824, 448));
                canvas.Rays(438, 270, 30, 520, 0.05f, Palette.Of(0xFFE08A).WithAlpha(60));
                canvas.Restore();
                // The line runs 13 inside the edge, the middle of the gold rim, which is 26 wide.
                using var path = new SKPathBuilder();
                path.AddRoundRect(new SKRoundRect(SKRect.Create(13, 13, 850, 474), 22));
                using var line = path.Detach();
                foreach (var bulb in line.Along(30))
                    canvas.Ball(bulb.X, bulb.Y, 8, Palette.Of(0xFFF6D0));
            }) { Margin = 16 });

    static Sprite Receipt => Look.Get("Marquelle receipt", static () => new Sprite(430, 54, static canvas =>
            {
                // The paper ends at y = 46 and the rest of the 54 is its torn edge: 43 teeth, each
                // 10 wide, in the colour the fill ends with, so that no seam shows.
                canvas.FillDown(SKRect.Create(430, 46), 0, Palette.Of(0xC8B8A8), Palette.Of(0xFFFAF0), Palette.Of(0xFFF6E8));
                for (var x = 0; x < 430; x += 10)
                    canvas.Shape($"M{x} 45 l5 8 l5 -8 Z", Palette.Of(0xFFF6E8));
            }));

    /// <summary>The register's display.</summary>
    static Sprite Counter => Look.Get("Marquelle counter", static () => new Sprite(720, 330, static canvas =>
            {
                canvas.Glow(SKRect.Create(20, 24, 680, 290), 30, SKColors.Black.WithAlpha(170), 14);
                canvas.Shape("M40 300 L680 300 L700 324 L20 324 Z", Palette.Of(0xB8845A), Palette.Of(0x5A3420));
                canvas.FillDown(SKRect.Create(24, 14, 672, 290), 34, MarquelleSymbols.Gold);
                canvas.FillDown(SKRect.Create(40, 30, 640, 258), 24, Palette.Of(0x9A2A5E), Palette.Of(0x36182C));
                // The dark display that the digits stand on. Ten digits with their gaps take 606
                // of its 616, so a wider Digit or more Figures would need a wider display.
                canvas.FillDown(SKRect.Create(52, 112, 616, 118), 12, Palette.Of(0x06140C), Palette.Of(0x0E3A20));
                canvas.Line(SKRect.Create(52, 112, 616, 118), 12, Palette.Of(0xFFD66E), 4);
                // Twenty-one bulbs from x = 70 to 650, of which every third, starting with the
                // first, is pink.
                for (var i = 0; i < 21; i++)
                    canvas.Ball(70 + i * 29, 258, 8, Palette.Of(i % 3 == 0 ? 0xFF5A8Au : 0xFFF6E0u));
            }));
}
