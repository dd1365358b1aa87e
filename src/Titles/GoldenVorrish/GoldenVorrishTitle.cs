/*
 * Wires the title's features into the slot machine, mostly by connecting events of one object to
 * methods of another. Build sets up the character, then Raise makes the climbing view and the
 * object that holds up the chain of results while it moves, Stop replaces the counting of scatter
 * hints, and ShowFloors draws the floor marks. The ordinary game also gets the gold beans, which
 * are settled before the line pays. Choice and bonus scenes are passed on to classes of their own.
 * The small component at the end follows the view's floor and repaints the marks.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What only the vine has: reels that are climbed, and beans that turn to gold.</summary>
public sealed class GoldenVorrishTitle : SlotTitle
{
    /// <summary>
    /// AddBean registers the effect under this name and the bean player asks for it by the same
    /// one, so both must go through this constant.
    /// </summary>
    const string Bean = "GoldenVorrishBean";

    public override SlotSheet Sheet => GoldenVorrishSheet.Sheet;

    public override float Crown => 58;

    protected override SlotTheme MakeTheme() => new GoldenVorrishTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // Backdrop, glow, pod and hen go from back to front. Only these first steps use width and
        // height; after ToFigure the positions are fixed numbers.
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-100, -90, 200, 170), 90, SKColors.White.WithAlpha(210), 28);
        canvas.Thing(0, 2, 1.22f, 0, GoldenVorrishSymbols.Earth, GoldenVorrishSymbols.Pod);
        canvas.Thing(46, 76, 0.6f, 8, GoldenVorrishSymbols.Earth, GoldenVorrishSymbols.Hen);
    }

    /// <summary>
    /// Order matters here: Raise needs the character and the audio source, and Stop and ShowFloors
    /// need the view that Raise returns.
    /// </summary>
    public override void Build(SlotParts parts)
    {
        var (scene, own) = (parts.Scene, parts.Theme.Sounds.Own);
        var jack = GoldenVorrishJack.Build(scene.Child("Jack").At(-520, -120));
        jack.Idles = [GoldenVorrishJack.Action];
        var source = jack.Owner.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var (view, climb) = Raise(parts, jack, source);
        Stop(parts, view);
        ShowFloors(parts.Window.Crown, view);
        // Free games have the climb but no gold beans, so all that follows is for the ordinary
        // game only.
        if (parts.IsFreeGame)
            return;

        AddBean(parts.EffectPool);
        // Closed and open beans get a root each, both under the window's effect root.
        var above = parts.Window.Show.EffectRoot;
        var beans = scene
            .Child("Beans")
            .Add(
                new GoldenVorrish_SpecialGamePlayer
                {
                    _Rank = SlotModule_SymbolRank.Five,
                    _EffectName = Bean,
                    _EffectRoot = above.Child("Beans").Fill(),
                    _GoldEffectRoot = above.Child("Open beans").Fill(),
                    _beansCount = GoldenVorrishSheet.GoldenBeans,
                    _EffectTimes = 2,
                    _StartDelayTime = 0.3f,
                    _EffectDelayTime = 0.09f,
                    _StopDelayTime = 0.9f,
                }
            );
        // Puts the beans ahead of the line wins in the chain of results.
        parts.Chain.Before<LinePayResultsPlayer>(beans);
        // Follows the bean player through its events: begun with the bean game, started when
        // clicking becomes possible and stopped when that ends. PickClock.Build supplies what
        // shows the seconds.
        var patience = beans.Owner.Add(new GoldenVorrishPatience { Player = beans, Seconds = PickClock.Build(scene) });
        var words = scene.Child("Open").At(0, 0, 620, 66);
        SlotHud.LayOverName(words);
        words.Add(new Group { Layer = SlotWindow.ShowLayer });
        words.AsPanel(parts.Theme.Palette);
        words.Child("Words").Fill(16, 8, 16, 8).Write("", Styles.Golden.Sized(32)).Speak("goldenVorrish.open");
        // Hidden until the beans can be clicked, and hidden again when the bean game stops.
        words.Active = false;
        beans._OnGameClickStart.To(words, static w => w.Active = true);
        beans._OnGameStop.To(words, static w => w.Active = false);
        beans._OnGameStart.To(patience, static p => p.Begin());
        beans._OnGameClickStart.To(patience, static p => p.Start());
        beans._OnGameClickStop.To(patience, static p => p.Stop());
        // Not a static lambda like those above, because it captures the table of clips.
        beans._OnEffectStart.To(source, s => s.PlayOnce(own["ripe"]));
        beans._OnPayResult.To(source, (s, _) => s.PlayOnce(own["bean"]));
        beans.HasOwnSound = true;
        beans._OnGameStart.To(jack, static j => j.Act(GoldenVorrishJack.Action));
    }

    public override void BuildChoice(ChoiceParts parts, SlotType games) => GoldenVorrishNests.BuildChoice(parts);

    /// <summary>
    /// Number 0 is the nests; any other number leads to the paths.
    /// </summary>
    public override void BuildBonus(BonusParts parts, int number)
    {
        if (number == 0)
            GoldenVorrishNests.Build(parts);
        else
            GoldenVorrishPaths.Build(parts);
    }

    /// <summary>The tall reels, and whatever moves them.</summary>
    static (GoldenVorrish_SceneController View, GoldenVorrishClimb Climb) Raise(SlotParts parts, Character jack, AudioSource source)
    {
        // Both objects have to exist by these names before this runs, since the results are used
        // at once without a check for null.
        var (own, reels, backdrop) = (parts.Theme.Sounds.Own, parts.Window.Owner.FindObject("Reels")!, parts.Scene.FindObject("Backdrop")!);
        var sky = backdrop.Child("Sky").At(0, 0, GoldenVorrishGarden.Width, GoldenVorrishGarden.Height);
        sky.Draw(GoldenVorrishGarden.Whole(parts.IsFreeGame));
        // Declared early because the lambda given to Turn captures the variable, not its value. It
        // is null for now and has to be assigned before the clouds have passed, which both
        // branches below see to.
        GoldenVorrishClimb climb = null!;
        var item = parts.Scene.Child("View");
        // Holds state rather than moving anything: a single state without a clip, and parameters.
        // GoldenVorrishView gets it as its Animator, next to the tower and the sky.
        var animator = item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Still")
                    .Parameter("Floor")
                    .Parameter("Direct")
                    .Parameter("Boost", 1)
                    .Parameter("Reconnect"),
            }
        );
        // One scene entry for each floor from 0 up to and including TopFloor, hence the + 1: a top
        // floor of 3 would give four entries. All of them share the "up" clip. The passing clouds
        // exist only in free games, so _freeAnimator is null otherwise.
        var view = item.Add(
            new GoldenVorrish_SceneController
            {
                _SymbolRoot = Edges(parts, reels),
                _jackAnimator = jack.Machine,
                _freeAnimator = parts.IsFreeGame ? Turn(backdrop, () => climb.EndWait()) : null,
                _SceneInfos =
                [
                    .. Enumerable.Range(0, GoldenVorrishSheet.TopFloor + 1).Select(floor => new GoldenVR_SceneInfo(floor, own["up"])),
                ],
            }
        );
        item.Add(
                new GoldenVorrishView
                {
                    Animator = animator,
                    Tower = parts.Window.Tower,
                    Sky = sky,
                }
            )
            .OnArrived.To(view, static v =>
            {
                // On arrival the animators are reset first, and only then is the view told that it
                // has stopped.
                v.ResetAllAnimator();
                v.OnStop();
            });
        // The covers of the outer reels are active only from the start of a move until the
        // arrival, handled on the next line.
        view._OnStart.To(view._SymbolRoot, static root => root.Active = true);
        item.Get<GoldenVorrishView>()!.OnArrived.To(view._SymbolRoot, static root => root.Active = false);
        // The clip comes with the event, out of the scene entries above, whereas the way back down
        // has one fixed sound.
        view._OnMoveAudio.To(source, static (s, clip) => s.PlayOnce(clip));
        view._OnResetAudio.To(source, s => s.PlayOnce(own["down"]));
        view._OnStart.To(jack, static j => j.Act(GoldenVorrishJack.Climb));
        parts.Spin._OnStop.To(view, static (v, _) => v.RandomJackAnimator());
        view.OnReconnectTotalWin.To(parts.Bridge.DoubleCounterPlay);
        parts.Reconnect.LastRollEvent.To(view.ReconnectPlay);
        // Whatever was missed on the way: a game is seen on the floor that it was played on.
        parts.Spin._OnStart.To(view, static (v, response) => v.StandOn(response.sp.Int("floor")));

        // The two kinds of game differ in what begins the climb: free games run the view directly,
        // the ordinary game goes through a controller that plays the extra games.
        if (parts.IsFreeGame)
            climb = item.Add(new GoldenVorrishClimb { View = view, Begin = view.FreePlay });
        else
        {
            var games = item.Add(new GoldenVorrish_MiniFGController { _SceneController = view, _isSpecialOtherEffect = true });
            climb = item.Add(new GoldenVorrishClimb { View = view, Begin = games.Play });
            // The view is told both when an extra game spins and when it stops. The stop has a
            // second listener, which clears IsFreeSpinning and is registered ahead of view.Play.
            games._OnSpin.To(view.Play);
            games._OnStop.To(games, static (g, _) => g.IsFreeSpinning = false);
            games._OnStop.To(view.Play);
            Cheer(parts.Scene, games);
        }

        // The wait ends when the view passes or stops; in free games the clouds can end it as
        // well, through the lambda given to Turn.
        view._OnPass.To(climb, static (c, _) => c.EndWait());
        view._OnStop.To(climb, static c => c.EndWait());
        // Sprouts that have brought further games are seen until these are announced.
        if (parts.IsFreeGame)
            parts.End.After<FeatureGamePlayer>(climb);
        else
            parts.Chain.After<ScatterPayResultsPlayer>(climb);
        return (view, climb);
    }

    /// <summary>Only what is seen is waited and cheered for.</summary>
    static void Stop(SlotParts parts, GoldenVorrish_SceneController view)
    {
        // Listens for both scatter ranks, combined as flags.
        var player = parts.ListenBy(
            new GoldenVorrish_ReelPlayer
            {
                _SceneController = view,
                _SymbolRank = SlotModule_SymbolRank.ScatterA | SlotModule_SymbolRank.ScatterB,
            }
        );
        // Each kind counts for itself, as long as enough reels are left for it to bring something.
        var kinds = parts.Hints._scatterData;
        // The kinds were taken out on the line before and are counted in the handler below
        // instead. With an empty list the shared hints have none left to count.
        parts.Hints._scatterData = [];
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(player, static (p, place) => p.ReelStop(place));
        // Counts belong to one spin; without this reset the scatters of the last one would be
        // added to the next.
        parts.Spin._OnStart.To(_ => Array.ForEach(kinds, static kind => kind.scatterCount = 0));
        player._OnHint.To(
            (place, rank) =>
            {
                // Hinted is the reel on which the symbol was found. The rank must belong to one of
                // the kinds, as the result of Find is used without a check.
                var (reel, kind) = (player.Hinted!, Array.Find(kinds, kind => kind.Counts(rank))!);
                // The count goes up even if no hint follows, and before keeps the number without
                // this symbol.
                var before = kind.scatterCount++;
                // Counts the scatters so far plus the reels left, this one included. With five
                // reels and three needed, a first scatter on reel index 2 gives 0 + 5 - 2 = 3 and
                // is hinted; on index 3 it gives 2 and is passed over, but a second one there
                // gives 1 + 2 = 3 and counts.
                if (before + parts.Sheet.Reels - reel.OrderIndex < kind.listenScatterCount)
                    return;
                // Looks the symbol up among those seen from the current floor, so place is a row
                // of that view and not of the whole tall reel.
                GoldenVorrish_SceneController
                    .View(parts.Machine.SlotModule_GetWindowSymbols(), reel.Place, view.CurrentFloor)[place]
                    .PlayHintEffect();
                parts.Hints._OnHint.Raise(before, rank);
            }
        );
    }

    /// <summary>Covers the outer reels while the view moves; they go along.</summary>
    static SceneObject Edges(SlotParts parts, SceneObject reels)
    {
        var edges = reels.Child("Edges").Fill();
        edges.SiblingIndex = 1;
        // The first and the last reel; each gets a column at its own x, one cell wide and as high
        // as the rows that are seen.
        foreach (var reel in (ReadOnlySpan<SlotModule_Reel>)[parts.Machine.SlotModule_Reels[0], parts.Machine.SlotModule_Reels[^1]])
        {
            var column = edges
                .Child("Edge")
                .At(reel.Owner.AnchoredPosition.X, 0, SlotTheme.Cell.X, SlotTheme.Cell.Y * GoldenVorrish_SceneController.Seen);
            column.Draw(parts.Theme.Reel(parts.IsFreeGame));
            for (var row = 0; row < GoldenVorrish_SceneController.Seen; row++)
            {
                // Row 0 is one cell above the middle, row 1 on it and row 2 one below. The 1
                // centres three rows, so it has to change if Seen does.
                var symbol = column.Child("Symbol").At(0, (1 - row) * SlotTheme.Cell.Y, SlotTheme.Cell.X, SlotTheme.Cell.Y);
                symbol.Add(
                    new SlotModule_Symbol
                    {
                        Identities = parts.Machine.SlotModule_SymbolIdentities,
                        Image = symbol.Child("Picture").Fill().Add(new Image()),
                    }
                );
            }
        }

        return edges;
    }

    /// <summary>Where the vine begins anew, a bank of clouds passes by.</summary>
    static StateMachine Turn(SceneObject backdrop, Action end)
    {
        var clouds = backdrop.Child("Clouds").At(0, 0, GoldenVorrishGarden.Width, GoldenVorrishGarden.Screen);
        clouds.Draw(GoldenVorrishGarden.Bank);
        // The bank goes from 900 to -900 at an even pace. The end is reported at 1.36 s, just
        // before the clip is over at 1.4 s and the state falls back to "Away".
        var passing = new Clip(1.4f).Move(Motions.Slide(0, 900, 0, -900, Eases.Linear)).At(1.36f, _ => end());
        // "Away" keeps the clouds invisible. Both "Up" and "Move" send them past once, after which
        // they wait again.
        return clouds.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Away", new Clip(1, loops: true).Move(Motions.Fade(0, 0)))
                    .State("Pass", passing, "Boost")
                    .On("Up", to: "Pass")
                    .On("Move", to: "Pass")
                    .AtEnd("Pass", "Away"),
            }
        );
    }

    /// <summary>Tells that the player may play once more, and what the climb has brought.</summary>
    static void Cheer(SceneObject scene, GoldenVorrish_MiniFGController games)
    {
        var banner = scene.Child("Climb").At(0, 30, 800, 170);
        // One layer above the words that invite to open the beans, and not touchable, as it is
        // only there to be read.
        banner.Add(new Group { Layer = SlotWindow.ShowLayer + 1, Touchable = false });
        banner.Child("Words").At(0, 34, 800, 90).Write("", Styles.Title.Sized(64)).Speak("goldenVorrish.climb");
        var sum = banner.Child("Sum").At(0, -38, 500, 60).Write("", Styles.Golden.Sized(40));
        // EffectStop is called at 0.75 s, so the games are released shortly before the banner
        // starts to fade at 0.8 s. It switches itself off at 1.09 s, within the clip's 1.1 s.
        banner.Add(
            new StateMachine
            {
                Controller = new Controller().State(
                    "Show",
                    new Clip(1.1f)
                        .Move(Motions.Pop(), length: 0.3f)
                        .Move(Motions.Fade(1, 0), 0.8f)
                        .At(0.75f, _ => games.EffectStop())
                        .At(1.09f, static item => item.Active = false)
                ),
            }
        );
        banner.Active = false;
        games._OnEffectStart.To(response =>
        {
            // All games of this climb, with the one that has just won.
            var climb = new SlotModule_SlotsResponse();
            // The new response only carries the sum, so the one that came with the event stays as
            // it is. The current score is added on the next line: 300 from earlier games and 50
            // now show as 350.
            games.SetTotalScore(climb);
            sum.Text = (climb.TotalScore + response.CurrentScore).ToString("N0");
            banner.Active = true;
        });
    }

    /// <summary>A shoot of the vine with a leaf for each floor.</summary>
    static void ShowFloors(SceneObject crown, GoldenVorrish_SceneController view)
    {
        var floors = GoldenVorrishSheet.TopFloor + 1;
        // As wide as the row of leaves at 66 each, with 30 more at either end.
        crown.Child("Shoot").At(0, -2, floors * 66 + 60, 52).Draw(GoldenVorrishGarden.Shoot);
        crown.Add(
            new GoldenVorrishFloors
            {
                View = view,
                Leaves =
                [
                    .. Enumerable
                        .Range(0, floors)
                        .Select(floor =>
                        {
                            // Centres the row: four floors stand at -99, -33, 33 and 99. The
                            // leaves are collected in floor order, which GoldenVorrishFloors
                            // relies on, and the number shown is one higher, so floor 0 reads 1.
                            var leaf = crown.Child("Floor").At((floor - (floors - 1) / 2f) * 66, 0, 58, 48);
                            var picture = leaf.Draw(GoldenVorrishGarden.Floor(isHere: false));
                            leaf.Child("Number").Fill(0, 0, 0, 4).Write($"{floor + 1}", Styles.Text.Sized(20));
                            return picture;
                        }),
                ],
            }
        );
    }

    /// <summary>
    /// Defines how a gold bean lives. It ripens in 0.35 s and then swings until "Click" opens it;
    /// after 0.6 s it rests as paid until "End" makes it leave. The amount is kept invisible until
    /// it opens.
    /// </summary>
    static void AddBean(SceneObject pool) => Effects.Add(pool, Bean, static item =>
        {
            item.Size = SlotTheme.Cell;
            // The clips below find these children by name, "Light", "Bed", "Bean" and "Value", so
            // a new name has to be given in both places.
            item.Glow("Light", 230, 220, Palette.Of(0xFFC040));
            item.Child("Bed").Fill().Draw(GoldenVorrishGarden.Bed);
            item.Child("Bean").Fill().Draw(GoldenVorrishGarden.GoldenBean);
            var value = item.Child("Value").At(0, -3, 140, 60).Write("", Styles.Golden.Sized(40));
            // Gives off nothing by itself here: the "Open" clip finds this burst by its type and
            // emits 14 coins at 0.02 s.
            item.Child("Coins").At(0, 0).Add(new Burst(BurstStyles.Coins));
            item.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State(
                            "Ripen",
                            new Clip(0.35f)
                                .Move("Bed", Motions.Fade(0, 1), length: 0.1f)
                                .Move("Bean", Motions.Pop())
                                .Move("Light", Motions.Fade(0, 1))
                                .Move("Value", Motions.Fade(0, 0)),
                            static () => new EffectStateEnter()
                        )
                        .State(
                            "Wait",
                            new Clip(1.6f, loops: true)
                                .Move("Bean", Motions.Swing(5))
                                .Move("Light", Motions.Pulse(0.2f))
                                .Move("Value", Motions.Fade(0, 0))
                        )
                        .State(
                            "Open",
                            new Clip(0.6f)
                                .Move("Bean", Motions.Scale(1.5f, 1), length: 0.3f)
                                .Move("Bean", Motions.Frames(GoldenVorrishGarden.OpenBean))
                                .Move("Value", Motions.Pop(), length: 0.35f)
                                .At(0.02f, static e => e.Find<Burst>()!.Emit(14))
                        )
                        .State("Paid", new Clip(1, loops: true).Move("Bean", Motions.Frames(GoldenVorrishGarden.OpenBean)))
                        .State(
                            "Leave",
                            new Clip(0.35f)
                                .Move(Motions.Fade(1, 0))
                                .Move("Value", Motions.Slide(0, 0, 0, 50))
                                .Move("Bean", Motions.Fade(0, 0)),
                            static () => new EffectStateExit()
                        )
                        .State("Gone", new Clip(0).Move(Motions.Fade(0, 0)))
                        .On("Click", to: "Open")
                        .On("End", to: "Leave")
                        .AtEnd("Ripen", "Wait")
                        .AtEnd("Open", "Paid")
                        .AtEnd("Leave", "Gone"),
                }
            );
            // When the effect reports that it has stopped, the item is despawned.
            item.Add(new AnimationEffect()).OnStopEffect.To(static effect => effect.Despawn());
            // The amount arrives by event and is written in short form, whether or not the label
            // can be seen yet.
            item.Add(new GoldenVorrish_SpecialBeansItem())
                ._OnValue.To(value, static (label, amount) => label.Text = ShortAmount.Of(amount));
        });
}

/// <summary>Lights the leaf of the floor on which the player is.</summary>
sealed class GoldenVorrishFloors : Component, IFrame
{
    /// <summary>
    /// No floor has this number, so the first frame always lights a leaf.
    /// </summary>
    int _shown = -1;

    public required GoldenVorrish_SceneController View { get; init; }

    /// <summary>
    /// Indexed by floor: the leaf at place 0 stands for floor 0.
    /// </summary>
    public required Image[] Leaves { get; init; }

    /// <summary>
    /// Compares on every frame but repaints only when the floor has changed. All leaves are then
    /// set anew, which puts out the old one without having to remember it; a floor outside the
    /// array would light none.
    /// </summary>
    public void EachFrame()
    {
        if (_shown == View.CurrentFloor)
            return;
        _shown = View.CurrentFloor;
        for (var floor = 0; floor < Leaves.Length; floor++)
            Leaves[floor].Sprite = GoldenVorrishGarden.Floor(isHere: floor == _shown);
    }
}
