/*
 * Lays out the garden and joins its pieces by events, so most of the flow can be read in Build.
 * Before a call the rounds start the player component, whose time events run the clock and open
 * the gates; a click on a gate or the end of the clock settles the path. The player then asks for
 * a round, gets the answer, and after a short wait asks for the next one. Clips, counters and
 * effects reach the player through its static Instance, so it has to exist before they run.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// Builds the second bonus game: three garden paths, coins that fly up, and a golden egg at the end of each.
/// </summary>
static class GoldenVorrishPaths
{
    /// <summary>
    /// The names under which AddEffects registers the two effects. The player is given the first
    /// and the boy's collider the second, so a name must be the same in both places.
    /// </summary>
    const string Coin = "GoldenVorrishCoin",
        Value = "GoldenVorrishValue";

    /// <summary>No egg has a greater number on it.</summary>
    const int MostTimes = 99;

    /// <summary>
    /// Heights and distances in the garden's own coordinates. What hangs below a road is placed
    /// relative to it, so Middle is taken off there: the end of a road is at 108 + 62 = 170 and its
    /// coins start at -262 + 62 = -200.
    /// </summary>
    const float Foot = -262,
        Top = 108,
        Between = 350,
        Middle = -62;

    /// <summary>
    /// At the end of each resting turn, at 1.95 of 2 seconds, the player component is asked whether
    /// the boy should do something. Rand is accepted only from Rest, so a hop under way is not
    /// started again, while Return may break in at any time. Both fall back to Rest, which keeps
    /// the asking alive.
    /// </summary>
    static readonly Controller Waiting = new Controller()
        .State(
            "Rest",
            new Clip(2, loops: true)
                .Move(Motions.Slide(0, 0, 0, 6, Eases.Hump))
                .At(1.95f, static _ => GoldenVR_BonusGameDPlayer.Instance.RandomJackAction())
        )
        .State("Rand", new Clip(0.9f).Move(Motions.Slide(0, 0, 0, 26, Eases.Hump), length: 0.4f).Move(Motions.Swing(14)))
        .State("Return", new Clip(0.6f).Move(Motions.Slide(0, 0, 0, 40, Eases.Hump)))
        .On("Return", to: "Return")
        .On("Rand", from: "Rest", to: "Rand")
        .AtEnd("Rand", "Rest")
        .AtEnd("Return", "Rest");

    public static void Build(BonusParts parts)
    {
        var (scene, own, rounds) = (parts.Scene, parts.Theme.Sounds.Own, parts.Rounds);
        var source = scene.Child("Voice").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var title = scene.Child("Title").At(0, 320, 1100, 60).Write("", Styles.Title.Sized(42)).Speak("goldenVorrish.path");
        var garden = scene.Child("Garden").Fill();
        SceneObject[] roads = [.. Enumerable.Range(0, 3).Select(path => Road(garden, path))];
        var wins = garden.Child("Wins").At(0, 0);
        // The player is handed only wins, so this second row of counters is reached through it. It
        // is the first child of wins, with the three large counters after it; keep that order and
        // the name.
        var others = wins.Child("Others").At(0, 0);
        var won = Plate(scene);
        // Each path has two counters in the same spot, a large one and a smaller one under Others.
        // Both labels start disabled, so neither shows until it is switched on. Only the large
        // ones also write to the plate.
        for (var path = 0; path < roads.Length; path++)
            Counter(wins, path, Styles.Title.Sized(46), won);
        for (var path = 0; path < roads.Length; path++)
            Counter(others, path, Styles.Golden.Sized(34));
        var eggs = garden.Child("Eggs").At(0, 0);
        // Declared before it is built because the eggs' callback captures the variable and the
        // player in turn needs the eggs' root. The callback runs late in an egg's Score clip, when
        // the variable has long been set.
        GoldenVR_BonusGameDPlayer player = null!;
        for (var path = 0; path < roads.Length; path++)
            Egg(eggs, path, () => player.IsGoldMulti = true);

        var jack = garden.Child("Jack").At(0, Top, 120, 110);
        jack.Draw(
            Look.Get("GoldenVorrish jack", static () =>
                new Sprite(120, 110, static canvas => canvas.Thing(60, 56, 0.54f, 0, GoldenVorrishSymbols.Earth, GoldenVorrishJack.Whole))
            )
        );
        jack.Add(new GoldenVR_ColliderPlayer { _effectName = Value });
        // Stays hidden until the player raises _OnStart.
        jack.Active = false;
        // Needs the roads and the boy ready, as they are the areas a coin can run into.
        // Children[0] is a road's End and Children[1], used below, its Coins, in the order in
        // which Road adds them.
        AddEffects(scene.FindObject("Effects")!, [.. roads.Select(static road => road.Children[0]), jack]);

        var moves = jack.Add(new StateMachine { Controller = Waiting });
        // The boy has a single state machine, which serves both as his mover and as his animator.
        player = garden.Add(
            new GoldenVR_BonusGameDPlayer
            {
                _EffectName = Coin,
                _EfffectRoots = [.. roads.Select(static road => road.Children[1])],
                _JackMoveController = moves,
                _JackAnimator = moves,
                _GoldEggRoot = eggs,
                _PlayerWinRoot = wins,
                _StartDelaySecond = 0.5f,
                _StopDelaySecond = 0.5f,
                _StopSecondDelayTime = 0.5f,
                _ToDownDelaySecond = 1,
                _GoldFlyDelaySecond = 0.08f,
                _RandRange = 3,
            }
        );
        player._OnStart.To(jack, static j => j.Active = true);
        player._OnFlyStartBefore.To(source, s => s.PlayOnce(own["up"]));
        player._OnSecondFlyBefore.To(source, s => s.PlayOnce(own["up"]));
        player._OnPlayEggEffect.To(source, s => s.PlayOnce(own["ripe"]));
        jack.Get<GoldenVR_ColliderPlayer>()!._OnFloat.To(source, (s, _) => s.PlayOnce(own["coin"]));
        player._OnWinPrize.To(source, (s, _) => s.PlayOnce(own["egg"]));

        var clock = PickClock.Build(scene);
        player._OnTimeStart.To(clock, static c => c.Begin());
        player._OnTimeStop.To(clock, static c => c.Stop());
        clock.OnOver.To(player, static p => p.RandomClick());
        // After the first stop the title asks for another path, so the same scene serves the
        // second pick without being built again.
        player._OnFirstStop.To(title.Owner.Get<MultiLanguageFetcher>()!, static t => t.Fetch("goldenVorrish.pathAgain"));
        // Has to come after the player, which the gates write to. It also adds a button to each
        // road, which must not come before End and Coins, since those are taken by place.
        var gates = roads.Select((road, path) => Gate(road, player, path)).ToArray();
        // The gates work only while the clock runs. This keeps a click from changing the path
        // before the pick is open or after it has been made.
        player._OnTimeStart.To(() => Array.ForEach(gates, static gate => gate.Usable = true));
        player._OnTimeStop.To(() => Array.ForEach(gates, static gate => gate.Usable = false));

        rounds._OnWaitBeforeCallAPI.To(player.OnInit);
        player._OnCallAPI.To(rounds, static (r, _) => r.Play());
        rounds._OnPlay.To(player.SlotModule_BonusGameResponse);
        rounds._OnPlay.To(player, static (p, _) => p.IsApiDone = true);
        // Holds the next round back for 1.2 seconds, as long as the Duration of the counters, so
        // that the last amount can be read.
        player._OnStop.To(response => player.Run(Wait.Seconds(1.2).Then(() => rounds.NextRoundResult(response))));
        rounds._OnFinish.To(_ =>
        {
            // The plate has followed the counters until now. At the end it takes the total held by
            // rounds, so the last figure does not depend on which counter spoke last.
            won.Text = rounds.Won.ToString("N0");
            parts.Finish();
        });
    }

    /// <summary>
    /// Puts the middle path at 0: the paths 0, 1 and 2 give -350, 0 and 350.
    /// </summary>
    static float PlaceOf(int path) => (path - 1) * Between;

    /// <summary>A path through the beds, with the place at its end that coins fly to.</summary>
    static SceneObject Road(SceneObject garden, int path)
    {
        var road = garden.Child("Road").At(PlaceOf(path), Middle, 250, 500);
        road.Draw(Look.Get("GoldenVorrish road", static () => new Sprite(250, 560, static canvas =>
                {
                    canvas.Glow(SKRect.Create(10, 14, 230, 540), 40, SKColors.Black.WithAlpha(80), 10);
                    canvas.FillDown(SKRect.Create(8, 8, 234, 544), 40, Palette.Of(0x9AE06A), Palette.Of(0x3E8A34));
                    canvas.FillDown(SKRect.Create(56, 8, 138, 544), 30, Palette.Of(0xFFF4D0), Palette.Of(0xE0B468));
                    // A fixed seed gives the same garden on each drawing. Stones and tulips draw
                    // from one sequence, so adding a stone or another call to Next shifts all the
                    // flowers after it.
                    var chance = new Random(6);
                    // Stones go right and left in turn, like footprints. The division is on whole
                    // numbers: y = 42 gives 1, which is odd, so the stone is 27 to the right of
                    // 125; y = 82 gives 2 and goes 27 to the left. Chance moves each by up to 4
                    // more.
                    for (var y = 42; y < 540; y += 40)
                        Slab(canvas, 125 + (y / 40 % 2 * 2 - 1) * 27 + chance.Next(-4, 5), y, chance.Next(-14, 15));
                    // The rows run downwards, so a nearer tulip covers the one behind it. The two
                    // columns at 33 and 217 stay in the green beds, outside the path that reaches
                    // from 56 to 194.
                    for (var y = 62; y < 552; y += 30)
                        foreach (var x in (float[])[33, 217])
                            GoldenVorrishGarden.Tulip(
                                canvas,
                                x + chance.Next(-9, 10),
                                y,
                                chance.Next(3) switch
                                {
                                    0 => Palette.Of(0xFF5A7A),
                                    1 => Palette.Of(0xFFD23A),
                                    _ => Palette.Of(0xFFF0F4),
                                }
                            );
                })));
        // This child and the next are taken by their place in Children, so End must stay first and
        // Coins second.
        road.Child("End").At(0, Top - Middle, 200, 60);
        road.Child("Coins").At(0, Foot - Middle);
        return road;
    }

    /// <summary>A flat stone to step on, worn at its edges.</summary>
    static void Slab(SKCanvas canvas, float x, float y, float turn)
    {
        const string edge = "M-30 2 C-32 -8 -20 -13 -8 -12 L12 -13 C24 -13 31 -7 30 1 C30 10 18 13 6 12 L-14 13 C-24 13 -29 9 -30 2 Z";
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        // The inner Save and Restore undo only the shift of 4. The dark copy drawn with it shows
        // below the stone as its thickness; the outer pair undoes the place and the turn.
        canvas.Save();
        canvas.Translate(0, 4);
        canvas.Shape(edge, Palette.Of(0x9A6E38));
        canvas.Restore();
        canvas.Shape(edge, Palette.Of(0xF4EAD8), Palette.Of(0xCDB898));
        canvas.Stroke("M-18 -3 L-8 1 L-4 7 M10 -8 L14 -2", Palette.Of(0xA08A6A).WithAlpha(150), 1.6f);
        canvas.Restore();
    }

    /// <summary>What the player's own path has brought.</summary>
    static Label Plate(SceneObject scene)
    {
        var plate = scene.Child("Plate").At(-530, 290, 180, 100);
        plate.Draw(Look.Get("GoldenVorrish plate", static () => new Sprite(180, 100, static canvas =>
                {
                    canvas.Glow(SKRect.Create(0, 6, 180, 98), 18, SKColors.Black.WithAlpha(130), 7);
                    canvas.FillDown(SKRect.Create(180, 100), 16, Palette.Of(0xC88A4A), Palette.Of(0x7A4A20));
                    canvas.FillDown(SKRect.Create(8, 8, 164, 84), 10, Palette.Of(0x4A2C14), Palette.Of(0x2C180A));
                }) { Margin = 16 }));
        plate.Child("Name").At(0, 25, 160, 26).Write("", Styles.Small.Sized(17)).Speak("slot.win");
        // Hands back the label for the amount, so that the counters and the finish can write to
        // it.
        return plate.Child("Value").At(0, -13, 160, 46).Write("0", Styles.Golden.Sized(34));
    }

    /// <param name="won">Says the same while the path is the player's.</param>
    static void Counter(SceneObject root, int path, TextStyle style, Label? won = null)
    {
        var item = root.Child("Counter").At(PlaceOf(path), 224, 300, 60);
        var label = item.Write("", style);
        label.Enabled = false;
        item.Add(new DoubleCounter { Duration = 1.2f })
            ._OnValue.To(label, (l, value) =>
            {
                // N0 would round, so the amount is cut to whole chips first and never shows more
                // than has been reached. With a value of 1.5 and a CoinWorth of 51 the product is
                // 76.5, and the label says 76.
                l.Text = Math.Truncate(value * GoldenVR_BonusGameDPlayer.Instance.CoinWorth).ToString("N0");
                // The three large counters share one plate. The test lets only a visible counter
                // write to it, and counters without a plate skip the line through the null check.
                if (l.Enabled)
                    won?.Text = l.Text;
            });
        item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Still")
                    .State("Score", new Clip(0.6f).Move(Motions.Pulse(0.4f)))
                    .On("Score", to: "Score")
                    .AtEnd("Score", "Still"),
            }
        );
    }

    static void Egg(SceneObject eggs, int path, Action seen)
    {
        var item = eggs.Child("Egg").At(PlaceOf(path), 30, 170, 190);
        item.Glow("Light", 330, 330, Palette.Of(0xFFD060));
        item.Child("Shell")
            .Fill()
            .Draw(
                Look.Get("GoldenVorrish egg", static () =>
                    new Sprite(170, 190, static canvas =>
                        canvas.Thing(85, 96, 1.7f, 0, GoldenVorrishSymbols.Earth, static c =>
                            GoldenVorrishSymbols.Egg(c, 0, 0, 1, Palette.Of(0xFFCC3A))
                        )
                    )
                )
            );
        // A first picture to fill the place; it is replaced when the egg reports another sprite
        // through _OnSprite.
        var times = item.Child("Times").Fill().Draw(Times(1));
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
        var look = item.Add(
            new GoldenVR_BonusGameDEggItem
            {
                RoadIndex = path,
                _itemInfos = [.. Enumerable.Range(1, MostTimes).Select(static egg => new GoldenVorrishBGDItemInfo(egg, Times(egg)))],
            }
        );
        times.Follow(look._OnSprite);
        item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Away", new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
                    .State("Select", new Clip(0.8f).Move(Motions.Bounce(420)).Move("Times", Motions.Fade(0, 0)))
                    .State(
                        "NoSelect",
                        new Clip(0.8f).Move(Motions.Bounce(420)).Move("Times", Motions.Fade(0, 0)).Move("Light", Motions.Fade(0, 0))
                    )
                    .State(
                        "Score",
                        new Clip(1.5f)
                            .Move("Shell", Motions.Shake(9, 12), length: 0.6f)
                            .Move("Shell", Motions.Fade(1, 0), 0.6f, 0.2f)
                            .Move("Times", Motions.Fade(0, 1), 0.6f, 0.1f)
                            .Move("Times", Motions.Pop(0.3f), 0.6f, 0.4f)
                            .At(0.6f, static egg => egg.Find<Burst>()!.Emit(30))
                            .At(1.4f, _ => seen())
                    )
                    .On("Select", to: "Select")
                    .On("NoSelect", to: "NoSelect")
                    .On("Score", to: "Score"),
            }
        );
    }

    static Sprite Times(int times) =>
        Look.Get($"GoldenVorrish times {times}", () =>
            new Sprite(170, 190, canvas =>
                canvas.LargeText(
                    $"×{times}",
                    85,
                    times < 10 ? 126 : 116,
                    times < 10 ? 96 : 64,
                    GoldenVorrishSymbols.Earth,
                    SKColors.White,
                    Palette.Of(0xFFF6B0),
                    Palette.Of(0xFFA81E)
                )
            )
        );

    /// <summary>
    /// Starts unusable, since the round may not be open yet; _OnTimeStart in Build switches it on.
    /// A click only stores the path in ClickIndex, and the player component goes on from there.
    /// </summary>
    static Button Gate(SceneObject road, GoldenVR_BonusGameDPlayer player, int path)
    {
        var gate = road.Button("goldenVorrish.go", Tone.Green, 0, -208, 170, 62, 30);
        gate.Usable = false;
        gate.OnClick.To(player, p => p.ClickIndex = path);
        return gate;
    }

    static void AddEffects(SceneObject pool, SceneObject[] areas)
    {
        Effects.Add(pool, Coin, item =>
        {
            item.Size = new Vector2(46, 46);
            item.Child("Coin").Fill().Draw(Look.Coin);
            // A coin is caught when it meets the end of a road or the boy. Caught counts only in
            // Fly, so touching a second area while the coin is already fading changes nothing.
            item.Add(new GoldenVR_ColliderPlayer { Areas = areas, _GoldFlySpeed = 8 })
                ._OnCollider.To(item, static (coin, _) => coin.Get<StateMachine>()!.Trigger("Caught"));
            item.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Fly", new Clip(4).Move("Coin", Motions.Flip(6)), static () => new EffectStateEnter())
                        .State("Gone", new Clip(0.2f).Move(Motions.Scale(1, 1.7f)).Move(Motions.Fade(1, 0)), static () =>
                            new EffectStateExit()
                        )
                        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
                        .On("Caught", from: "Fly", to: "Gone")
                        .AtEnd("Fly", "Gone")
                        .AtEnd("Gone", "Over"),
                }
            );
            item.Add(new AnimationEffect()).OnStopEffect.To(static effect => effect.Despawn());
        });
        Effects.Add(pool, Value, static item =>
        {
            var text = item.Child("Text").At(86, 6, 160, 50).Write("", Styles.Golden.Sized(32));
            // Told in bets, shown in chips as everywhere else.
            item.Add(new TextFormator())
                ._OnFormat.To(text, static (label, _) => label.Text = $"+{GoldenVR_BonusGameDPlayer.Instance.CoinWorth:N0}");
            // The text rises for the whole half second and begins to fade at 0.25, so it can be
            // read during the first half.
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(0.5f).Move("Text", Motions.Slide(0, 0, 0, 100)).Move("Text", Motions.Fade(1, 0), 0.25f))
            );
        });
    }
}
