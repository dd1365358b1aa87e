/*
 * Builds the scene of the lake title and wires its parts together by events. Build swaps in the
 * line win player, then adds leaping fish in the free game or the casts otherwise. For the casts,
 * OberluxTrip stands in the reels' chain and has a chain of its own, in which the check asks for
 * presses by event; two OberluxPress objects collect them and call EndWait on the check when done.
 * The controllers move children of the water, fight and landing scenes by name, so a child renamed
 * in a helper method must be renamed in its clip too.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the lake has: casts that the player makes himself, with a press to lure and a press to strike.
/// </summary>
public sealed class OberluxTitle : SlotTitle
{
    const string Ripple = "Oberlux ripple",
        Leap = "Oberlux leap";

    /// <summary>
    /// Presses asked for in a fight. Each one also calls CheckBigPrizeShow on the check, so this
    /// number sets how often that runs, too.
    /// </summary>
    const int Pulls = 5;

    /// <summary>
    /// A Move with a name drives that child, one without a name the object that has the
    /// StateMachine. Landing is timed to its end: the fish slides in until 0.6, swings until 0.6 +
    /// 1.5 = 2.1, the whole fades from 2.4 to 2.7, and at 2.68 the object switches itself off,
    /// since nothing else in this class hides it.
    /// </summary>
    static readonly Controller Bobbing = new Controller().State(
            "Bob",
            new Clip(1.5f, loops: true).Move(Motions.Swing(9)).Move(Motions.Slide(0, -16, 0, 0, Eases.Hump))
        ),
        Fighting = new Controller().State(
            "Fight",
            new Clip(0.9f, loops: true).Move("Pike", Motions.Shake(26, 2)).Move("Pike", Motions.Swing(7)).Move("Light", Motions.Pulse(0.2f))
        ),
        Landing = new Controller().State(
            "Land",
            new Clip(2.7f)
                .Move("Rays", Motions.Spin(70))
                .Move("Rays", Motions.Scale(0.2f, 1.1f), length: 0.5f)
                .Move("Fish", Motions.Slide(0, -420, 0, 0, Eases.Back), length: 0.6f)
                .Move("Fish", Motions.Swing(8), 0.6f, 1.5f)
                .Move("Times", Motions.Pop(), 0.6f, 0.4f)
                .Move(Motions.Fade(1, 0), 2.4f, 0.3f)
                .At(0.5f, static item => item.Find<Burst>()?.Emit(90))
                .At(2.68f, static item => item.Active = false)
        );

    /// <summary>
    /// One looping path for each fish in the water. The fades cover the first and last 0.8 seconds,
    /// so the jump from the end back to the start is not seen: on the 7 second path the fish fades
    /// out from 6.2 on. A path shorter than 1.6 seconds would make the two fades overlap.
    /// </summary>
    static readonly Controller[] Swimming =
    [
        .. new (float From, float To, float Time)[] { (470, -470, 7), (300, -470, 5.5f), (470, -380, 9) }.Select(static way =>
            new Controller().State(
                "Swim",
                new Clip(way.Time, loops: true)
                    .Move(Motions.Slide(way.From, 0, way.To, 30, Eases.Linear))
                    .Move(Motions.Fade(0, 1), 0, 0.8f)
                    .Move(Motions.Fade(1, 0), way.Time - 0.8f, 0.8f)
            )
        ),
    ];

    public override SlotSheet Sheet => OberluxSheet.Sheet;

    protected override SlotTheme MakeTheme() => new OberluxTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => OberluxLake.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        var item = parts.Scene.Child("Lake").Fill();
        // This instance shows the wins of the reels. AddCasts makes a second one for the casts,
        // and listeners added to one do not hear the other.
        parts.Chain.Replace<LinePayResultsPlayer>(
            item.Add(new Oberlux_PayResultPlayer { Show = parts.Window.Show, Lines = parts.Window.Lines })
        );
        if (parts.IsFreeGame)
            AddLeapingFish(parts, item);
        else
            AddCasts(parts, item);
    }

    /// <summary>
    /// Creates the pieces first, because the listeners further down capture them, and then ties the
    /// events of check, presses, net and trip to them.
    /// </summary>
    static void AddCasts(SlotParts parts, SceneObject item)
    {
        var (show, above, own) = (parts.Window.Show, parts.Window.Show.EffectRoot, parts.Theme.Sounds.Own);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        Effects.Add(parts.EffectPool, Ripple, static effect =>
        {
            effect.Size = SlotTheme.Cell;
            effect.Child("Ring").At(0, 0, 130, 60).Draw(Ring);
            effect.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(0.8f).Move("Ring", Motions.Scale(0.15f, 1.1f)).Move("Ring", Motions.Fade(1, 0), 0.25f))
            );
        });

        // Started before Fight and Landed draw with these pictures. Nothing awaits the task, so
        // building goes on while they are prepared.
        Task.Run(static () => Sprite.Prepare([OberluxPike.Depth, OberluxPike.Hooked, OberluxPike.Landed]));
        var fight = Fight(parts.Scene, out var pulled, out var pull);
        var landed = Landed(parts.Scene, out var worth);
        var check = item.Add(new Oberlux_BonusGameTypeCheck { _fishingAnimation = fight, _gettingAnimation = landed });
        // The images form one flat list, reel after reel and row after row within a reel: with
        // three rows, row 2 of reel 1 stands at 1 * 3 + 2 = 5, counted from 0.
        var net = item.Add(
            new Oberlux_GetPlayer
            {
                _noFishEffectName = Ripple,
                _effectRoot = above,
                _symbolImages = [.. parts.Machine.SlotModule_Reels.SelectMany(Marks)],
            }
        );
        var pay = item.Add(
            new Oberlux_PayResultPlayer
            {
                Show = show,
                Lines = [],
                CountsOn = true,
            }
        );
        var (trip, next) = (Join(parts, item, check, net, pay), Head(parts.Scene));

        // Both presses below, the one on the water and the one in the fight, share this clock.
        var clock = PickClock.Build(parts.Scene);
        var water = item.Add(new OberluxPress { Place = Water(above, out var presses), Waiting = clock });
        water.OnLeft.To(presses, static (label, left) => label.Text = $"× {left}");
        // The check says how many presses it wants; OnLeft keeps the label up to date, and OnDone
        // hands control back through EndWait.
        check._OnClickCount.To(water, static (w, count) => w.Ask(count));
        check._OnPlay.To(show, static (s, _) => s.ClearPrizes());
        // Index 0 is the luring press; from 1 on the player is told to strike.
        check._OnPlay.To(response => next.Words.Text = Wording.Of(response.DllIndex < 1 ? "oberlux.lure" : "oberlux.strike"));
        water.OnPress.To(source, s => s.PlayOnce(own["drop"]));
        water.OnPress.To(above, static a => EffectPool.Instance.GetEffect(Ripple, a, a).Play());
        water.OnDone.To(check, static c => c.EndWait());

        // Its button lies inside the fight scene, which starts inactive, so it can only be pressed
        // while that scene is shown.
        var line = item.Add(new OberluxPress { Place = pull, Waiting = clock });
        // The worth is written now, before the landing scene that shows it appears. Then the pulls
        // are asked for, and their OnDone below ends the check's wait.
        check._OnScoreTimes.To(times =>
        {
            worth.Text = $"× {times:0}";
            next.Words.Text = Wording.Of("oberlux.heavy");
            source.PlayOnce(own["heavy"]);
            line.Ask(Pulls);
        });
        // The percentage becomes a share of the bar: 40 fills 0.4 of it.
        check._OnBigPrizePercent.To(pulled, static (bar, percent) => bar.FillAmount = percent / 100f);
        line.OnPress.To(check, static c => c.CheckBigPrizeShow());
        line.OnPress.To(source, s => s.PlayOnce(own["pull"]));
        line.OnDone.To(() =>
        {
            source.PlayOnce(own["landed"]);
            check.EndWait();
        });
        check._OnTopSymbolEvnet.To(above, static a => EffectPool.Instance.GetEffect(Effects.Sparkle, a, a).Play());
        check._OnPlayTimes.To(trip, static (t, casts) => t.Add(casts));
        check._OnPlayTimes.To(casts =>
        {
            next.Words.Text = Wording.Format("oberlux.more", casts);
            source.PlayOnce(own["more"]);
            trip.Run(Motions.Pulse(0.3f).Over(next.Board, 0.6));
        });
        net._OnPlay.To(source, (s, _) => s.PlayOnce(own["splash"]));
        trip._OnBegin.To(next.Board, static (board, _) => board.Active = true);
        // Each new count of casts also puts the words back to luring, replacing what the last cast
        // left on the board.
        trip._OnLeft.To(left => (next.Left.Text, next.Words.Text) = ($"{left}", Wording.Of("oberlux.lure")));
        trip._OnEnd.To(next.Board, static (board, _) => board.Active = false);
    }

    /// <summary>The way out to the casts, what is played of each, and the way back.</summary>
    static OberluxTrip Join(
        SlotParts parts,
        SceneObject item,
        Oberlux_BonusGameTypeCheck check,
        Oberlux_GetPlayer net,
        Oberlux_PayResultPlayer pay
    )
    {
        var (show, bridge) = (parts.Window.Show, parts.Bridge);
        // The steps of one cast in their order: the pay table, the check with its presses, the net
        // that shows the catch, and the pay.
        var cast = new SpinChain().Add(item.Add(new PayTableProducer())).Add(check).Add(net).Add(pay);
        var trip = item.Add(new OberluxTrip { Cast = cast });
        var windows = item.Add(new CheckPrizeDataPlayer());
        pay._OnStop.To(check, static (c, _) => c.ShowPlayTimes()); // before the trip may be over
        cast.Join(windows.Check);
        // The data player starts the cast's chain with this event and tells the trip through
        // _OnResponse that the cast is over.
        windows._PayTableProducer.To(cast.Play);
        windows._OnResponse.To(trip, static (t, _) => t.CastOver());
        // Places the trip in the reels' own chain, so the casts come after the scatter wins have
        // been shown.
        parts.Chain.After<ScatterPayResultsPlayer>(trip);

        trip._OnWon.To(response =>
        {
            // Expects a bonus game entry in the response: its position is lit and its number of
            // casts is announced.
            var won = Array.Find(response.FeatureGameResult, static result => result.FeatureID == SlotModule_FeatureGameResult.BonusGame);
            show.Light(won.Position);
            parts.HighScore.Play(won.PlayTimes, new BigWinEvent("oberlux.won", 0, 0.8f, Rank: 0));
        });
        trip._OnWon.To(parts.Audio, static (a, _) => a.Play(GameAudioList.FeatureGame));
        // Closes the loop of the announcement: _OnWon starts the high score display, and its end
        // tells the trip to go on.
        parts.HighScore.OnEnd.To(trip, static t => t.Announced());
        trip._OnBegin.To(show, static (s, _) => s.Clear());
        // Clears the catch of the cast before. The last cast has no such successor, so _OnEnd does
        // the same for it.
        trip._OnLeft.To(net, static (n, _) => n.ResetState());
        trip._OnLeft.To(bridge, static (b, _) => b.SpinPlayerSkip = b.SlotsMachineSkip = false); // who was in a hurry is so for one cast
        trip._OnEnd.To(net, static (n, _) => n.ResetState());
        bridge.OnPayResultSpeed.To(pay, static (p, speed) => p.Speed = speed);
        pay._OnLineWinPrize.To(bridge.DynamicEffectPlayerPlay);
        pay._OnLineWinPrize.To(bridge.DoubleCounterPlayAdd);
        SlotAudio.Greet(parts, pay);

        var reconnect = parts.Reconnect;
        reconnect._OnBonusGameReconnect.To(parts.Managers.Curtain, static (c, _) => c.Open());
        reconnect._OnBonusGameReconnect.To(parts.Button, static (b, _) => b.State = SpinButton.Stop);
        reconnect._OnBonusGameReconnect.To(trip, static (t, lastRoll) => t.GoOn(lastRoll));
        // An error while the trip is out enters the scene again; at other times this listener does
        // nothing.
        parts.Machine.Backend.ApiError.To(trip, static t =>
        {
            if (t.IsOut)
                SlotScene.EnterAgain(ShortCuter.Instance);
        });
        return trip;
    }

    /// <summary>Behind each cell of a reel, for what has been caught there.</summary>
    static IEnumerable<Image> Marks(SlotModule_Reel reel)
    {
        // An iterator that creates a child for each row as it is enumerated, so run it just once
        // for a reel; a second pass would add the marks again.
        for (var row = 0; row < reel.ReelSymbolCount; row++)
        {
            // Centres the rows on the reel: three rows give the factors 1, 0 and -1, four give 1.5
            // down to -1.5. The 2f keeps the halves that integer division would drop.
            var mark = reel
                .Owner.Child("Caught")
                .At(0, ((reel.ReelSymbolCount - 1) / 2f - row) * SlotTheme.Cell.Y, SlotTheme.Cell.X - 8, SlotTheme.Cell.Y - 8);
            mark.SiblingIndex = 1 + row;
            var image = mark.Draw(Caught);
            image.Enabled = false;
            yield return image;
        }
    }

    static Button Water(SceneObject above, out Label presses)
    {
        var water = above.Child("Water").Fill(14, 14, 14, 14);
        water.Draw(
            Look.Get("Oberlux water", static () =>
                new Sprite(60, 60, static canvas => canvas.Fill(SKRect.Create(60, 60), 8, Palette.Of(0x0A2A30).WithAlpha(60)))
            )
        );
        water.Glow("Light", 620, 420, OberluxSymbols.Flame.WithAlpha(120));
        var shoal = water.Child("Shoal").Fill();
        // Clips the fish to the water, since their paths begin and end far out to the side.
        shoal.Add(new Group { Clips = true, Rounding = 8 });
        // Each path gets its own height, 115 apart: 120, 5 and -110. A fourth path would put a
        // fish at -225.
        foreach (var (place, swim) in Swimming.Index())
        {
            var fish = shoal.Child("Fish").At(0, 120 - place * 115, 180, 72);
            fish.Draw(OberluxPike.Passing).Alpha = 0.4f;
            fish.Add(new StateMachine { Controller = swim });
        }

        presses = water.Child("Presses").At(0, -112, 200, 60).Write("", Styles.Golden.Sized(40));
        var cork = water.Child("Cork").At(0, 6, 150, 150);
        cork.Draw(Painting.Small(150, static canvas => canvas.Thing(0, 0, 0.9f, 0, OberluxSymbols.Ink, OberluxSymbols.Float)));
        cork.Add(new StateMachine { Controller = Bobbing });
        return water.Add(new Button());
    }

    /// <summary>A plank above the window: what to do, and how many casts are left.</summary>
    static (SceneObject Board, Label Words, Label Left) Head(SceneObject scene)
    {
        // The texts share an inner field from -353 to 353: Words takes -340 to 200, Name 188 to
        // 304 and Left 302 to 350, so there is hardly room for a wider count. The board stays
        // hidden until the trip begins.
        var board = scene.Child("Casts").At(0, 0, 720, 62);
        SlotHud.LayOverName(board);
        board.Add(new Group { Layer = SlotWindow.ShowLayer });
        board.Draw(Look.Get("Oberlux board", static () => new Sprite(720, 62, static canvas =>
                {
                    canvas.Glow(SKRect.Create(0, 4, 720, 60), 18, SKColors.Black.WithAlpha(160), 6);
                    canvas.FillDown(SKRect.Create(720, 62), 16, Palette.Of(0xA8744A), Palette.Of(0x5A3418));
                    canvas.Fill(SKRect.Create(7, 7, 706, 48), 11, Palette.Of(0x0C2C30));
                    canvas.Line(SKRect.Create(7, 7, 706, 48), 11, OberluxSymbols.Flame, 2.5f);
                }) { Margin = 14 }));
        var words = board.Child("Words").At(-70, 0, 540, 50).Write("", Styles.Golden.Sized(27));
        board.Child("Name").At(246, 0, 116, 40).Write("", Styles.Small.Sized(20)).Speak("oberlux.left");
        var left = board.Child("Left").At(326, 0, 48, 50).Write("", Styles.Golden.Sized(36));
        board.Active = false;
        return (board, words, left);
    }

    /// <summary>
    /// Hands out the bar that the check's percentage fills and the button that takes the pulls. It
    /// lies one layer above the board and starts inactive; the check gets it as _fishingAnimation.
    /// </summary>
    static SceneObject Fight(SceneObject scene, out Image pulled, out Button pull)
    {
        var fight = scene.Child("Fight").At(0, -6, 880, 460);
        fight.Add(
            new Group
            {
                Layer = SlotWindow.ShowLayer + 1,
                Clips = true,
                Rounding = 18,
            }
        );
        fight.Draw(OberluxPike.Depth);
        fight.Glow("Light", 820, 420, OberluxSymbols.Flame.WithAlpha(130));
        fight.Child("Pike").At(20, 20, OberluxPike.Hooked.Size.X, OberluxPike.Hooked.Size.Y).Draw(OberluxPike.Hooked);
        pulled = fight.Bar(Tone.Gold, 0, -176, 620, 34);
        pull = fight.Child("Pull").Fill().Add(new Button());
        fight.Add(new StateMachine { Controller = Fighting });
        fight.Active = false;
        return fight;
    }

    /// <summary>
    /// Hands out the label for the multiplier, which is filled in during the fight. The Landing
    /// clip finds the Burst by its type and the other moving parts by name.
    /// </summary>
    static SceneObject Landed(SceneObject scene, out Label worth)
    {
        var landed = scene.Child("Landed").At(0, -6, 900, 480);
        landed.Add(new Group { Layer = SlotWindow.ShowLayer + 1 });
        landed.Child("Rays").At(0, 20, 800, 800).Draw(Look.Sunburst).IsLight = true;
        landed.Child("Drops").At(0, -60).Add(new Burst(BurstStyles.Coins));
        landed.Child("Fish").At(0, 40, OberluxPike.Landed.Size.X, OberluxPike.Landed.Size.Y).Draw(OberluxPike.Landed);
        worth = landed.Child("Times").At(0, -150, 500, 110).Write("", Styles.Title.Sized(84));
        landed.Add(new StateMachine { Controller = Landing });
        landed.Active = false;
        return landed;
    }

    /// <summary>Lets fish jump out of the gold at both sides of the machine.</summary>
    static void AddLeapingFish(SlotParts parts, SceneObject item)
    {
        Effects.Add(parts.EffectPool, Leap, static fish =>
        {
            fish.Child("Fish")
                .At(0, 0, 90, 90)
                .Draw(
                    Look.Get("Oberlux leaping", static () =>
                        Painting.Small(90, static canvas => canvas.Thing(0, 0, 0.9f, 0, OberluxSymbols.Ink, OberluxSymbols.Pike))
                    )
                );
            // Two slides make the arc: one carries the fish evenly from 70 to -70, the other gives
            // the height. It fades in the last 0.15 of the 1.2 seconds.
            fish.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.2f)
                        .Move("Fish", Motions.Slide(70, 0, -70, 0, Eases.Linear))
                        .Move("Fish", Motions.Slide(0, 0, 0, 170, Eases.Hump))
                        .Move("Fish", Motions.Spin(-70))
                        .Move("Fish", Motions.Fade(1, 0), 1.05f)
                )
            );
        });
        var water = parts.Scene.Child("Gold").At(0, -300);
        water.SiblingIndex = 1;
        item.Add(
            new SimpleDelayedPooling
            {
                Prefab = Leap,
                Sky = water,
                Every = 0.7f,
            }
        );
    }

    /// <summary>
    /// Each ellipse is drawn as two half arcs, because an SVG arc that ends where it starts draws
    /// nothing. The radius is half the span: (126 - 4) / 2 = 61 and (102 - 28) / 2 = 37.
    /// </summary>
    static Sprite Ring => Look.Get("Oberlux ring", static () => new Sprite(130, 60, static canvas =>
            {
                canvas.Stroke("M4 30 A61 26 0 1 1 126 30 A61 26 0 1 1 4 30 Z", SKColors.White.WithAlpha(220), 4);
                canvas.Stroke("M28 30 A37 15 0 1 1 102 30 A37 15 0 1 1 28 30 Z", Palette.Of(0x9AF0E8).WithAlpha(200), 3);
            }));

    /// <summary>
    /// Has the same size as the marks on the reels, so change both together. The area is 6 smaller
    /// and starts at 3, which leaves 3 on each side for the outline.
    /// </summary>
    static Sprite Caught => Look.Get("Oberlux caught", static () => new Sprite(SlotTheme.Cell.X - 8, SlotTheme.Cell.Y - 8, static canvas =>
            {
                var area = SKRect.Create(3, 3, SlotTheme.Cell.X - 14, SlotTheme.Cell.Y - 14);
                canvas.FillDown(area, 16, OberluxSymbols.Flame.WithAlpha(150), Palette.Of(0xB8641E).WithAlpha(120));
                canvas.Line(area, 16, Palette.Of(0xFFE8A8), 3);
            }));
}
