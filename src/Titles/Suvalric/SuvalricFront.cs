/*
 * Builds the controls and displays round the reels and connects them by events. Build starts with
 * BuildControls, because the SuvalricUIController it returns carries the events that Count and
 * Join listen to. Input goes from the buttons to that controller and on to the reels; numbers go
 * from SuvalricGameController through it to the digits, while the history board hears the game
 * controller directly. The animation plans are static and shared, and each object that moves gets
 * a StateMachine of its own. BuildWins stands apart and fills a page with the same history board.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Builds what the player touches and reads: lever, stops, lamps, counters, and the board of the machine's past.</summary>
static class SuvalricFront
{
    public const float Scale = 0.645f,
        ReelY = -26;

    /// <summary>
    /// From the middle of one reel to the next, 107.07. With reels counted from 0, (reel - 1) *
    /// ReelStep gives -107.07, 0 and 107.07.
    /// </summary>
    const float ReelStep = 166 * Scale;

    /// <summary>
    /// The lever goes down 44 in 0.07 seconds, waits until 0.14, and takes 0.28 to come back, which
    /// fills the 0.42 of the clip. Change one of these times and the others must follow.
    /// </summary>
    static readonly Controller Blow = new Controller()
        .State("Rest")
        .State(
            "Spin",
            new Clip(0.42f)
                .Move(Motions.Slide(0, 0, 0, -44, Eases.Out), length: 0.07f)
                .Move(Motions.Slide(0, 0, 0, 44, Eases.Back), 0.14f, 0.28f)
        )
        .On("Spin", to: "Spin")
        .AtEnd(from: "Spin", to: "Rest");

    static readonly Controller Shock = new Controller()
        .State("Rest")
        .State("Spin", new Clip(0.12f).Move(Motions.Shake(2.5f, 2)))
        .On("Spin", to: "Spin")
        .AtEnd(from: "Spin", to: "Rest");

    static readonly Controller Beckoning = new Controller().State(
        "Glow",
        new Clip(0.5f, loops: true).Move(Motions.Slide(0, 0, 0, -10, Eases.Hump))
    );

    /// <summary>The light in a stop: it flashes as it is pushed, and goes out.</summary>
    static readonly Controller Pushing = new Controller()
        .State("Lit", new Clip(1, loops: true).Move(Motions.Fade(1, 1)))
        .State("Spin", new Clip(0.2f).Move(Motions.Pulse(0.25f)).Move(Motions.Fade(1, 0)))
        .On("Spin", from: "Lit", to: "Spin");

    /// <summary>A figure of the order: it comes, when its turn is there it beckons, and it leaves with its reel's stop.</summary>
    static readonly Controller Figure = new Controller()
        .State("In", new Clip(0.2f).Move(Motions.Pop(0.4f)), static () => new EffectStateEnter())
        .State("Wait", new Clip(1, loops: true).Move(Motions.Fade(0.75f, 0.75f)))
        .State("Start", new Clip(0.4f, loops: true).Move(Motions.Pulse(0.18f)))
        .State("Exit", new Clip(0.18f).Move(Motions.Scale(1, 1.5f)).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
        .State("Gone", new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "In", to: "Wait")
        .On("Start", to: "Start")
        .On("Exit", to: "Exit")
        .AtEnd(from: "Exit", to: "Gone");

    static readonly Controller Shining = new Controller().State("Shine", new Clip(0.8f, loops: true).Move(Motions.Fade(1, 0.55f)));

    /// <summary>
    /// One plan serves the pointers of all three colours. Point reads ReelStep, which is a
    /// constant, so the order of the static fields does not matter to it.
    /// </summary>
    static readonly Controller Pointer = Point();

    public static void Build(SlotParts parts, SceneObject cabinet)
    {
        // The cabinet must already have its SuvalricGameController; the exclamation mark only
        // quiets the compiler.
        var (controller, scene) = (cabinet.Get<SuvalricGameController>()!, parts.Scene);
        var front = scene.Child("Front").Fill();
        var ui = BuildControls(parts, front, controller);
        // The shaking sits on the owner of the window, so the reels tremble while the lever has
        // its own movement.
        var shock = parts.Window.Owner.Add(new StateMachine { Controller = Shock });
        ui._OnRocket.To(shock, static (machine, _) => machine.Trigger("Spin"));

        Count(parts, front, controller, ui);
        BuildBoard(parts, front, controller);
        Join(parts, controller, ui);
        Auto(parts, front);
        SuvalricPays.Build(parts, front.Button("slot.pays", Tone.Red, 244, -312, 116, 40));
    }

    static SuvalricUIController BuildControls(SlotParts parts, SceneObject front, SuvalricGameController controller)
    {
        var lever = front.Child("Lever").At(-312, -250, 70, 120);
        lever.Draw(SuvalricCabinet.Lever);
        front.Child("Lever foot").At(-312, -306, 78, 62).Draw(SuvalricCabinet.LeverFoot);
        // The touched area is larger than the lever and a child of the front, not of the lever, so
        // it stays in place while the lever slides.
        var pull = Touch(front, "Pull", -312, -252, 100, 150, Key.Space);
        pull.Sound = parts.Theme.Sounds.Press;
        var bet = Touch(front, "Bet", -216, -278, 84, 84, Key.Up);
        bet.Owner.Draw(SuvalricCabinet.Stop(Palette.Of(0xE8A020)));
        bet.Owner.Child("Word").Fill(10, 10, 10, 10).Write("", Styles.Text.Sized(17).Colored(SuvalricSymbols.Ink)).Speak("suvalric.bet");

        Key[] keys = [Key.Left, Key.Down, Key.Right];
        // The place in the list is the reel's number from 0, which the click below passes on; the
        // object's name counts from 1.
        HardButton[] stops = [.. keys.Select((key, reel) => Touch(front, $"Stop {reel + 1}", (reel - 1) * ReelStep, -281, 80, 80, key))];
        foreach (var stop in stops)
            stop.Owner.Draw(SuvalricCabinet.Stop(Palette.Of(0x4A1418)));
        // From the top lamp to the lowest. The words also form the text keys, such as
        // suvalric.start, and the fourth one gets a colour of its own by its place.
        string[] states = ["start", "insert", "replay", "change"];
        var pool = parts.EffectPool;
        SceneObject[] roots =
        [
            .. Enumerable.Range(0, 3).Select(reel => Above(front.Child($"Order {reel + 1}").At((reel - 1) * ReelStep, ReelY, 100, 130))),
        ];
        var item = front.Child("Bonus").At(0, 60);
        // The lamps and the stops' lights are handed over as their lit layers, not as the whole
        // lamp or button, so switching one off leaves the dark one visible. Bet lamp 1 is the
        // lowest, at y -88, and 3 the highest, at -8. Colour also registers its effects in the
        // pool on the way.
        var ui = front.Add(
            new SuvalricUIController
            {
                Controller = controller,
                _ATDelay = 0.25f,
                _BetBtn = bet,
                _Rocket = lever.Add(new StateMachine { Controller = Blow }),
                _root = Above(item),
                _OnBetHint = Hint(front, -216, -212),
                _OnRocketHint = Hint(front, -312, -168),
                _ATEffectRoots = roots,
                _BetLights =
                [
                    .. Enumerable.Range(0, 3).Select(i => Lamp(front, $"{i + 1}", "", -252, -88 + i * 40, 38, Palette.Of(0xFFB020))),
                ],
                _LightInfos =
                [
                    .. states.Select(
                        (state, i) =>
                            new SuvalricLightInfo(
                                state,
                                Lamp(
                                    front,
                                    state,
                                    $"suvalric.{state}",
                                    263,
                                    38 - i * 40,
                                    94,
                                    i == 3 ? Palette.Of(0xFF5A2A) : Palette.Of(0x5AE06A)
                                )
                            )
                    ),
                ],
                _StopSpinButton = [.. stops.Select(static stop => Light(stop.Owner))],
                _ATEffectNames =
                [
                    Colour(front, pool, SuvalricATType.yellow),
                    Colour(front, pool, SuvalricATType.rainbow),
                    Colour(front, pool, SuvalricATType.blue),
                ],
            }
        );
        // Needs the finished controller, since its reset event is what puts out the edges of all
        // the colours.
        foreach (var colour in ui._ATEffectNames)
            LightOrder(parts.Window.Owner, colour, ui._OnResetLightStop);
        pull.OnClick.To(ui, static u => u.RocketSpin());
        bet.OnClick.To(ui, static u => u.BetSpin());
        // The lambda keeps the reel of its own round of the loop, so it cannot be static like its
        // neighbours.
        foreach (var (reel, stop) in stops.Index())
            stop.OnClick.To(ui, u => u.StopSpinButton(reel));
        // Registered under the name that the controller holds, so it comes after it. The number
        // pops up within 0.3 seconds, then rises by 50, and fades from 0.7 until the end at 1.1.
        Effects.Add(pool, ui._effectName, static gain =>
        {
            gain.Glow("Light", 380, 170, Palette.Of(0xFF9A20));
            var text = gain.Child("Text").At(0, 0, 300, 90).Write("", Styles.Title.Sized(60));
            gain.PlayOnce(
                    new DynamicEffect(),
                    Effects.Once(
                        new Clip(1.1f)
                            .Move("Text", Motions.Pop(0.2f), length: 0.3f)
                            .Move(Motions.Slide(0, 0, 0, 50), 0.3f)
                            .Move(Motions.Fade(1, 0), 0.7f)
                    )
                )
                .OnDouble.To(text, static (label, value) => label.Text = $"+{value:N0}");
        });
        return ui;
    }

    /// <summary>The player's account: what the cabinet keeps ready, what it pays, and how a bonus stands.</summary>
    static void Count(SlotParts parts, SceneObject front, SuvalricGameController controller, SuvalricUIController ui)
    {
        var board = front.Child("Counters").At(-448, -140, 180, 380);
        var credit = Counter(board, "credit", Row(0), 2);
        var pay = Counter(board, "pay", Row(1), 3);
        // The games of a big bonus, with those that were added to them, and of a regular one how many are gone of how many.
        var (games, added) = Pair(board, "games", Row(2), "+");
        var (current, total) = Pair(board, "round", Row(3), "/");
        var bonus = Counter(board, "bonus", Row(4), 4);
        var mai = Counter(board, "mai", Row(5), 6);
        ui._OnCredit.To(credit, static (d, value) => d.Show(value));
        // Two events write to one counter; the later one stands.
        foreach (var count in (DoubleEvent[])[ui._OnBBWinCount, ui._OnBBWinCountValue])
            count.To(bonus, static (d, value) => d.Show(value));
        // These four show 0 from the start, so that no pair is half empty before its first event.
        foreach (var counter in (Digits[])[games, added, current, total])
            counter.Show(0);
        ui._OnBBCount.To(games, static (d, value) => d.Show(value));
        ui._OnCZCount.To(added, static (d, value) => d.Show(value));
        ui._OnCurrentTime.To(current, static (d, value) => d.Show(value));
        ui._OnTotalTime.To(total, static (d, value) => d.Show(value));
        // Without a bonus none of its games is gone.
        ui._OnTotalTime.To(current, static (d, value) =>
        {
            // The game controller does not report the current game when the total is 0, so the old
            // number would stay: after 5 / 8 it would read 5 / 0.
            if (value == 0)
                d.Show(0);
        });
        mai.Owner.Add(new MaiView())._OnMai.To(mai, static (d, value) => d.Show(value));
        // This label is switched off. It goes to SlotHud as the place for the amount, and the
        // value of the DoubleCounter on its owner is what the digits show.
        var paid = pay.Owner.Child("Amount").Fill().Write("");
        paid.Enabled = false;
        SlotHud.Surround(parts, paid, chat: (0, -347, 860));
        paid.Owner.Get<DoubleCounter>()!._OnValue.To(pay, static (d, value) => d.Show(value));

        // The game controller only sets numbers on the ui. The digits listen to the ui, so their
        // connections above are made first.
        controller._OnBBCount.To(ui, static (u, count) => u.BBCount = count);
        controller._OnCZCount.To(ui, static (u, count) => u.CZCount = count);
        controller._OnTotalTime.To(ui, static (u, count) => u.TotalTime = count);
        controller._OnCurrent.To(ui, static (u, count) => u.Current = count);
        controller._OnBBWinCount.To(ui, static (u, won) => u.BBWinCount = won);

        // Six rows from 156 down to -154. The board reaches 190 to either side of its middle, so a
        // seventh row, at -216, would fall out of it.
        static float Row(int place) => 156 - place * 62;
    }

    /// <summary>Two counters with a sign between them.</summary>
    static (Digits First, Digits Second) Pair(SceneObject board, string word, float y, string sign)
    {
        // Its own x replaces the right-hand alignment of Counter. The sign and the second number
        // bypass Counter, so their y - 8 must match the offset it uses for large digits.
        var first = Counter(board, word, y, 2, x: -24);
        board.Child($"{word} sign").At(13, y - 8, 24, 34).Write(sign, Styles.Amount.Sized(24));
        return (first, Digits.Build(board, $"{word} more", 51, y - 8, 2));
    }

    static void BuildBoard(SlotParts parts, SceneObject front, SuvalricGameController controller)
    {
        var history = AddHistory(front.Child("History").At(448, -140, 180, 380), new(0, -84), 1, new(0, 94));
        controller._OnHistory.To(history, static (h, data) => h.SetHistoryData(data));
        // Whoever has never played it has no last game that would tell what stands there.
        parts.Managers.Starter.OnStart.To(history, h =>
        {
            // Asked when the machine starts, not while the board is built. Unless the backend is
            // the Dll, the great wins come with the reply to the entry.
            if (controller.Machine._BackendType != BackendType.Dll)
                controller.Machine.Owner.Get<GameEntryProxy>()!.OnReply.To(h, static (board, reply) => board.SetBigWinList(reply));
        });
        controller._OnFeatureStart.To(history, h =>
        {
            // The server writes its board itself.
            if (controller.Machine._BackendType != BackendType.Dll)
                return;
            // Counting comes before the reset. If the board stands at 41 and a normal game leads
            // to a bonus, it goes to 42 and then to 0. A big bonus game followed by another
            // changes nothing.
            if (controller.CurrentGameType is PachiSlotGameType.NG or PachiSlotGameType.GD)
                h.CurrentRound++;
            // A bonus that follows from another is written down, too.
            if (controller.NextGameType is PachiSlotGameType.BB or PachiSlotGameType.RB && !controller.SameGameType())
                h.CurrentRound = 0;
        });
    }

    /// <summary>The board on the page of a machine's great wins, where there is more room beside it than above.</summary>
    public static Action<Dictionary<string, object?>> BuildWins(SceneObject page)
    {
        page.Child("Ground").At(0, 0, 800, 296).Draw(Look.Well);
        var history = AddHistory(page, new(-150, 10), 1.8f, new(240, 0));
        // The page is built once, and the returned action fills it for each reply.
        return reply =>
        {
            // Nothing of the machine before is left where nobody has played yet.
            history.SetHistoryData(
                new()
                {
                    ["counts"] = 0,
                    ["totalBb"] = 0,
                    ["totalRb"] = 0,
                }
            );
            // Must follow the zeros, which would otherwise wipe out what the reply says.
            history.SetBigWinList(reply);
        };
    }

    static SuvalricHistoryController AddHistory(SceneObject board, Vector2 columns, float size, Vector2 counters)
    {
        var history = board.Child("Columns").At(columns.X, columns.Y, 170, 150).Add(new SuvalricHistoryController());
        // Only the columns are scaled. The counters hang on the board beside them and keep their
        // size.
        history.Owner.LocalScale = new Vector3(size, size, 1);
        history.Build(history.Owner);
        var side = board.Child("Counters").At(counters.X, counters.Y, 180, 168);
        // The name serves as the object's name and, in small letters, as the text key: BB becomes
        // suvalric.bb.
        foreach (
            var (name, y, count) in ((string, float, IntEvent)[])
                [("since", 56, history._OnCount), ("BB", 0, history._OnBBCount), ("RB", -56, history._OnRBCount)]
        )
            count.To(Counter(side, name, y, 4, isSmall: true), static (d, value) => d.Show(value));
        return history;
    }

    static void Join(SlotParts parts, SuvalricGameController controller, SuvalricUIController ui)
    {
        // When the button starts a game, by hand or automatically, the ui is made ready for it by
        // way of InitSuvalric.
        parts.Button._OnState.To(static state =>
        {
            if (state is SpinButton.Spin or SpinButton.AutoSpin)
                SuvalricGameController.InitSuvalric();
        });
        controller._OnAutoSpin.To(ui, static u => u.BeginAutomatic());
        // A stop is asked for here, but the ui follows the order by the answer on the next line,
        // which comes from Listen and not from the button.
        ui._OnStopSpinIndex.To(parts.Listen, static (l, index) => l.StopOnReel(index));
        parts.Listen._StopReelSpin.To(ui, static (u, index) => u.StopSpinATControl(index));
        controller._OnReset.To(ui, static (u, hand, _) =>
        {
            // With 0 the stop was in order and the show goes on. With 1 or 2 the order is broken,
            // and both its figures and its lights end.
            if (hand == 0)
                return;
            u.StopAtEffect();
            u.StopAtLight();
        });
        var wins = parts.Chain.Get<WinPlayer>();
        // A hint ends whether the wins have been shown or passed over.
        foreach (var seen in (SlotModule_SlotsResponseEvent[])[wins._OnStop, wins._OnPass])
            seen.To(ui, static u => u.StopHintEffect());
        parts.Chain.Get<LinePayResultsPlayer>()._OnPlayerPrize.To(ui, static (u, win) => u.SetWin(win));
        ui._OnBetAudio.To(parts.Audio, static a => a.PlayCustomizedAudio("coin"));
        ui._OnATCurStop.To(parts.Audio, static a => a.PlayCustomizedAudio("order"));
    }

    static void Auto(SlotParts parts, SceneObject front) =>
        AutoSpinerPanel.Lead(
            front.Button("slot.auto", Tone.Blue, 244, -260, 116, 44),
            parts.Bridge.Owner.Get<AutoSpiner>()!,
            AutoSpinerPanel.Build(parts.Scene, hasFeatures: false, hasJackpot: false)
        );

    static HardButton Touch(SceneObject root, string name, float x, float y, float width, float height, Key key) =>
        root.Child(name)
            .At(x, y, width, height)
            .Add(
                new HardButton
                {
                    Key = key,
                    Style = new ButtonStyle { OverSize = 1, PressedSize = 0.92f },
                }
            );

    static SceneObject Light(SceneObject stop)
    {
        var light = stop.Child("Light").Fill();
        light.Draw(SuvalricCabinet.Stop(Palette.Of(0xFF3A2A)));
        light.Add(new StateMachine { Controller = Pushing });
        // Starts dark; the ui, which gets this object, switches it on. The same holds for the
        // hints and the lamps.
        light.Active = false;
        return light;
    }

    static SceneObject Hint(SceneObject root, float x, float y)
    {
        var item = root.Emoji("👇", x, y, 40);
        item.Add(new StateMachine { Controller = Beckoning });
        item.Active = false;
        return item;
    }

    static SceneObject Above(SceneObject item)
    {
        // Lies one layer above what the window shows, and lets touches through to what is beneath.
        item.Add(new Group { Layer = SlotWindow.ShowLayer + 1, Touchable = false });
        return item;
    }

    /// <summary>Returns what is there when it is lit.</summary>
    static SceneObject Lamp(SceneObject root, string word, string key, float x, float y, float width, SKColor color)
    {
        var item = root.Child(word).At(x, y, width, 30);
        item.Draw(Look.Well);
        Word(item, Styles.Text.Sized(14).Colored(Palette.Of(0x8A6A5A)));
        var light = item.Child("Light").Fill();
        // The word is not part of the picture, so lamps of the same colour and width can share
        // one; the key must name whatever the picture depends on.
        light.Draw(Look.Get($"Suvalric lit {color} {width}", () => new Sprite(width, 30, canvas =>
                {
                    canvas.Glow(SKRect.Create(width, 30), 8, color, 7);
                    canvas.FillDown(SKRect.Create(1, 1, width - 2, 28), 8, color.Lighter(0.7f), color);
                }) { Margin = 20 }));
        Word(light, Styles.Text.Sized(14).Colored(SuvalricSymbols.Ink));
        light.Active = false;
        return light;

        void Word(SceneObject on, TextStyle style)
        {
            // Without a key the word itself is written, as for the bet lamps 1 to 3. With one, it
            // only names the object and the key brings the text.
            var label = on.Child("Word").Fill(6, 2, 6, 2).Write(key.Length > 0 ? "" : word, style);
            if (key.Length > 0)
                label.Speak(key);
        }
    }

    static Digits Counter(SceneObject board, string word, float y, int places, bool isSmall = false, float? x = null)
    {
        board
            .Child($"{word} name")
            .At(0, y + (isSmall ? 0 : 19), 160, 20)
            .Write("", Styles.Small.Sized(14) with { Across = Align.Start })
            .Speak($"suvalric.{word.ToLowerInvariant()}");
        // The middle moves 9.6 to the left for each place, to 60.8 for two and 22.4 for six, so
        // that the numbers end on one line at the right. An x that is given is taken as it is.
        return Digits.Build(board, word, x ?? 80 - places * 9.6f, y - (isSmall ? 0 : 8), places);
    }

    /// <summary>
    /// Blue has no line of its own: it is what remains for any other value.
    /// </summary>
    static SKColor ColorOf(SuvalricATType type) =>
        type switch
        {
            SuvalricATType.yellow => Palette.Of(0xFFD84A),
            SuvalricATType.rainbow => Palette.Of(0xFF6AE0),
            _ => Palette.Of(0x6AC8FF),
        };

    /// <summary>The edge of the reels glows in the order's colour as long as it is kept.</summary>
    static void LightOrder(SceneObject window, SuvalricATInfo order, SceneEvent over)
    {
        // The window's size is read once, here, so the window must have it by now.
        var (light, size, color) = (window.Child($"Edge {order.type}").Fill(), window.Size, ColorOf(order.type));
        light.Draw(Look.Get($"Suvalric edge {order.type}", () => new Sprite(size.X, size.Y, canvas =>
                {
                    // From wide and faint to narrow and full, so that the bright line lies on top.
                    // Half of the widest stroke, 11, falls outside the edge, within the margin of
                    // 16.
                    foreach (var (width, strength) in (ReadOnlySpan<(float, byte)>)[(22, 70), (13, 130), (5, 255)])
                        canvas.Stroke(FormattableString.Invariant($"M0 0 H{size.X} V{size.Y} H0 Z"), color.WithAlpha(strength), width);
                }) { Margin = 16 }));
        light.Add(new StateMachine { Controller = Shining });
        light.Active = false;
        order.ATStart.To(light, static l => l.Active = true);
        over.To(light, static l => l.Active = false);
    }

    static SuvalricATInfo Colour(SceneObject front, SceneObject pool, SuvalricATType type)
    {
        var color = ColorOf(type);
        // The effects are registered under these names and the names go to the ui in the same
        // order, first stop first.
        string[] names = [.. Enumerable.Range(1, 3).Select(place => $"Suvalric {type} {place}")];
        foreach (var (place, name) in names.Index())
            Effects.Add(pool, name, item =>
            {
                // As large as the Order places over the reels.
                item.Size = new Vector2(100, 130);
                item.Glow("Light", 190, 190, color);
                item.Child("Figure")
                    .Fill()
                    .Draw(
                        Look.Get(name, () =>
                            new Sprite(100, 130, canvas =>
                                canvas.LargeText(
                                    $"{place + 1}",
                                    50,
                                    108,
                                    122,
                                    SuvalricSymbols.Ink,
                                    SKColors.White,
                                    color.Lighter(0.4f),
                                    color
                                )
                            )
                        )
                    );
                item.PlayOnce(new AnimationEffect(), Figure);
            });
        // Stands over the middle reel; the states of Pointer move it sideways from there.
        var pointer = Above(front.Child($"Pointer {type}").At(0, 126, 60, 40));
        pointer.Draw(
            Look.Get($"Suvalric pointer {type}", () =>
                new Sprite(60, 40, canvas => canvas.Shape("M4 2 L56 2 L30 38 Z", SKColors.White, color, color.Darker(0.7f))) { Margin = 6 }
            )
        );
        return new SuvalricATInfo(type, pointer.Add(new StateMachine { Controller = Pointer }), names, new SceneEvent());
    }

    /// <summary>Nowhere, over one of the reels, or dancing over a win.</summary>
    static Controller Point()
    {
        // The first state hides the pointer. The number Hint then leads: 0 hides it, 1 to 3 put it
        // over a reel, and 4 lets it dance.
        var plan = new Controller().State("Off", new Clip(1, loops: true).Move(Motions.Fade(0, 0)));
        for (var reel = 1; reel <= 3; reel++)
        {
            // Reels count from 1 here, so 2 is taken off: reel 1 gives -107.07 and reel 3 gives
            // 107.07.
            var x = (reel - 2) * ReelStep;
            plan.State($"{reel}", new Clip(0.5f, loops: true).Move(Motions.Slide(x, 0, x, 12, Eases.Hump)))
                .When("Hint", Compare.Equal, reel, to: $"{reel}");
        }

        // Runs from the left reel to the right one. The trigger Exit hides the pointer as well,
        // whatever Hint says at that moment.
        return plan.State("Won", new Clip(0.5f, loops: true).Move(Motions.Slide(-ReelStep, 0, ReelStep, 0, Eases.InOut)))
            .When("Hint", Compare.Equal, 4, to: "Won")
            .When("Hint", Compare.Equal, 0, to: "Off")
            .On("Exit", to: "Off");
    }
}

/// <summary>Tells what the player has to play with here.</summary>
sealed class MaiView : Component
{
    public readonly DoubleEvent _OnMai = new();

    protected override void Started()
    {
        PlayerProxy.Instance._OnMai.To(this, static (view, mai) => view._OnMai.Raise(mai));
        // Raised once by hand, since the event above only tells of later changes and the counter
        // needs the amount of now.
        _OnMai.Raise(PlayerProxy.Instance.Mai);
    }
}
