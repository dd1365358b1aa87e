/*
 * Builds the roulette table's scene and joins its components by events. Build sets up the rules,
 * pay table, chip colours, payout and strip; Wheel, which it calls, makes the disc, the ball and
 * the result plate, and Covered the player's numbers. A round then flows through the events: a
 * server result becomes a response held by the show, entering the show status plays it, the ball's
 * end sets IsSphereStop, and _OnStop hands the response to the payout. Entering the bet status
 * stops the payout and resets its tips. Some components are looked up in the scene, so the order
 * of the building steps counts.
 */
namespace BetGameModule;

/// <summary>The wheel over the cloth, the last numbers, and what they add up to.</summary>
static class RouletteScene
{
    /// <summary>
    /// Strip uses this both for the items it builds and for the numbers it remembers, so each
    /// remembered number has an item to stand on.
    /// </summary>
    const int StripLength = 12;

    /// <summary>The wheel comes near from the depth of the room, and goes back there.</summary>
    static readonly Controller Moving = new Controller()
        .State("Away")
        .State("Coming", new Clip(0.4f).Move(Motions.Scale(0.3f, 1, Eases.Back)))
        .State("Near")
        .State("Going", new Clip(0.4f).Move(Motions.Scale(1, 0.3f, Eases.In)))
        .State("Gone", new Clip(1).At<SceneMove>(0, static m => m.OnEnd.Raise()))
        .On("Move", to: "Coming")
        .On("Return", to: "Going")
        .AtEnd("Coming", "Near")
        .AtEnd("Going", "Gone");

    /// <summary>
    /// These names are the triggers the result plate obeys; Wheel sends "Hide" through
    /// WinTipSetTrigger, so a name changed here must change there too.
    /// </summary>
    static readonly Controller Telling = SignController.Build("Move", "Return", "Hide");

    public static void Prepare() => Sprite.Prepare([RouletteLook.Wheel, RouletteLook.Rim, RouletteLook.Ball]);

    public static void Build(TableParts parts)
    {
        var rules = parts.Scene.Child("Roulette").Fill();
        // The game controller has to be in the scene before Wheel is called, because Covered looks
        // it up there.
        var (result, game) = (rules.Add(new Roulette_GameProbability()), rules.Add(new Roulette_GameController()));
        var lights = rules.Add(new Roulette_BetButtonController { Spots = parts.Spots });
        // The spots hand over their place, which the lights look up as a key in HighLightInfo. Its
        // keys begin at Numbers, so a place for a single number finds no entry and lights nothing
        // here.
        foreach (var spot in parts.Spots)
        {
            spot.Item._PointEnterIndexEvent.To(lights, static (l, place) => l.PointerEnterHighLight(place));
            spot.Item._PointExitIndexEvent.To(lights, static (l, place) => l.PointerExitNormalLight(place));
        }

        RoulettePayTable.Build(parts, game);
        game.Follow(parts);
        // The bar must already hold the coin group, shown or hidden, since it is used at once for
        // the colours and the events below.
        var chips = parts.Bar.Find<BetGameBetCoinGroup>(hiddenToo: true)!;
        var colors = rules.Add(new Roulette_ChipColorControl { _SelfCoinGroup = chips.Owner, _SelfTipsCoins = parts.Bets.SelfTipsLayout });
        chips._OnPlayerNumberEvent.To(colors, static (c, seat) => c.SetCoinColor(seat));
        parts.Info.OnGetTableInfoEndEvent.To(chips, static c => c.PlayerNumberCoinGroupImageControl());
        var (show, wheel) = Wheel(parts, rules);
        var pay = rules.Add(
            new Roulette_WinPlayer
            {
                Parts = parts,
                _ShowTipsDelayTime = 0.5,
                _WinDelayTime = 0.9,
                _NoWinDelayTime = 0.4,
            }
        );
        pay._OnClearTips.To(parts.Tips, static t => t.ClearAllPlayerAllTips());
        pay._OnClearTips.To(parts.Bets, static b => b.SelfTipsLayout.Clear());
        var strip = Strip(parts.Stage);

        // The response is read in all three statuses, not only in show, because the check for a
        // round already under way, further down, needs it in jp and celebrate as well.
        foreach (var status in (TableStatus[])[TableStatus.show, TableStatus.jp, TableStatus.celebrate])
            parts.ResultIn(status).To(result, static (r, told) => r.SetGameResponse(told));
        result._OnGameResponseEvent.To(show, static (s, response) => s.GameResponse = response);
        parts.Info.OnGetTableInfoEndEvent.To(game, static g => g.CanPlayShow = BetGameTableProxy.Instance.Status == TableStatus.show);
        var (bet, shown) = (parts.On(TableStatus.bet), parts.On(TableStatus.show));
        shown.EnterEvent.To(Roulette_GameController.ShowTips);
        shown.EnterEvent.To(show, static s => s.Play());
        shown.ExitEvent.To(show, static s => s.End());
        // This reports every number as not covered, which empties the row of numbers beside the
        // wheel.
        shown.ExitEvent.To(game, static g => g.StopAllTipsObject());
        foreach (var missed in (SceneEvent[])[show._OnResume, show._OnPass])
            missed.To(parts.TellMissed);
        bet.EnterEvent.To(static () => TipsManager.Instance.StartTipsStatusEvent("bet"));
        // The payout is stopped before its tips are reset, so that a payout still under way does
        // not go on over the cleared table.
        bet.EnterEvent.To(pay, static p => p.StopCoro());
        bet.EnterEvent.To(pay, static p => p.ResetAllTips());
        // Table information that comes again in the middle of a round finds no status being
        // entered, so the payout is told directly. This happens only if it is not the first
        // information, neither the show nor the payout is running, and a response is known;
        // otherwise the usual events do the work.
        parts.Info.OnGetTableInfoEndEvent.To(() =>
        {
            if (
                parts.Table is { IsFirstGetTableInfo: false, Status: TableStatus.show or TableStatus.jp or TableStatus.celebrate }
                && !show.IsRunning
                && !pay.IsRunning
                && show.GameResponse is { } told
            )
                pay.Tell(told);
        });
        // Wheel hangs SettleEnd on the same event; this handler only lets the show know that the
        // ball lies still.
        wheel._Sphere._OnSphereMoveEnd.To(show, static s => s.IsSphereStop = true);
        var caller = rules.Add(new Roulette_AudioPlayer());
        caller._OnAudio.To(rules.Child("Caller").Add(new AudioSource { Group = HouseSounds.SoundGroup }), static (voice, call) =>
        {
            if (call is not null)
                voice.PlayOnce(call);
        });
        show._OnResult.To(caller, static (c, number) => c.Play(number));
        show._OnResult.To(strip, static (s, number) => s.GameSpinHistory(number));
        show._OnHistoryWinStop.To(wheel, static w => w.IsWinEffectStop = true);
        show._OnStop.To(pay, static (p, response) => p.Play(response));
        // The server's list replaces the whole strip, whereas a result of the show is only put in
        // front of what stands there.
        parts.History.OnGetTableHistory.To(strip, static (s, history) => s.ReceiveHistoryData(history));
        RouletteTools.Build(parts, show);
    }

    /// <summary>
    /// The drawn things hang under the panel, which is switched on and off, while the wheel's
    /// controller, the result view, the show and the ball's sound hang under the rules and are not
    /// touched by that.
    /// </summary>
    static (Roulette_ShowPlayer Show, RouletteController Wheel) Wheel(TableParts parts, SceneObject rules)
    {
        var panel = parts.Scene.Child("Wheel").Fill();
        panel.Add(new Group { Layer = 9, Touchable = false });
        panel.Draw(Look.Shade);
        var near = panel.Child("Near").Fill();
        near.Child("Rim").At(-150, 4, 432, 432).Draw(RouletteLook.Rim);
        var disc = near.Child("Disc").At(-150, 4, 360, 360);
        disc.Draw(RouletteLook.Wheel);
        var ball = near.Child("Ball").At(-150, 4, 22, 22);
        ball.Draw(RouletteLook.Ball);
        var source = rules.Child("Ball").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // This second ball is a child of the disc and so turns with it, while the running ball is
        // a child of Near and moves independently of the disc.
        var lying = disc.Child("Ball in its pocket").At(0, 0, 22, 22);
        lying.Draw(RouletteLook.Ball);
        // It turns on until it is at rest, also when nobody sees it any more.
        var wheel = rules.Add(
            new RouletteController
            {
                Wheel = disc,
                _Sphere = ball.Add(new Roulette_SphereController { Source = source }),
                _SphereOnRoulette = lying,
            }
        );
        wheel._OnReady.To(wheel, static w => w.StartSphereRotateAroundAnimation());
        wheel._OnReady.To(wheel, static w => w.StartSettle());
        // The four points call the same method and do not tell it which of them was passed.
        foreach (var point in (SceneEvent[])[wheel._Sphere._OnNorth, wheel._Sphere._OnEast, wheel._Sphere._OnSouth, wheel._Sphere._OnWest])
            point.To(wheel, static w => w.StartSphereAnimation());
        wheel._OnDecrementSpeed.To(wheel, static w => w.DecrementSpeed());
        wheel._Sphere._OnSphereMoveEnd.To(wheel, static w => w.SettleEnd());
        wheel._OnRouletteReset.To(wheel, static w => w.Rest());
        // Here the panel vanishes at once, without the "Going" move and so without the steps that
        // follow OnEnd.
        wheel._OnReconnectReset.To(panel, static p => p.Active = false);

        var plate = near.Child("Result").At(250, 4, 176, 176);
        var view = rules.Add(new Roulette_UIController { _WinTipsAnimator = plate.Add(new StateMachine { Controller = Telling }) });
        plate.Add(new Image()).Follow(view._OnWinTipsBG);
        view._OnWinTipsNumber.To(plate.Child("Number").Fill().Write("", Styles.Text.Sized(84)), static (label, number) =>
            label.Text = $"{number}"
        );
        Covered(parts, near);
        panel.Active = false;
        var (moved, show) = (
            near.Add(new SceneMove()),
            rules.Add(
                new Roulette_ShowPlayer
                {
                    _RouletteController = wheel,
                    _SceneAnimator = near.Add(new StateMachine { Controller = Moving }),
                    _SphereStopDelayTime = 1.7,
                }
            )
        );
        show._OnSceneMove.To(panel, static p => p.Active = true);
        show._OnSceneMove.To(view, static v => v.WinTipSetTrigger("Hide"));
        // The panel is hidden first, then the show learns that the move is over, and only then is
        // the wheel reset, so the reset is not seen.
        moved.OnEnd.To(() =>
        {
            panel.Active = false;
            show.IsSceneMoveStop = true;
            wheel.RouletteReset();
        });
        return (show, wheel);
    }

    /// <summary>The player's own numbers beside the wheel.</summary>
    static void Covered(TableParts parts, SceneObject near)
    {
        var numbers = near.Child("Covered").At(250, -146, 330, 60);
        Roulette_HistoryNumberItem[] items =
        [
            .. Enumerable
                .Range(0, Zelk.Sheets.RouletteSheet.Numbers)
                .Select(i => Roulette_HistoryNumberItem.Build(numbers.Child($"Number {i}").At(0, 0, 25, 25))),
        ];
        for (var i = 0; i < items.Length; i++)
        {
            // SetView fills in sprite and number but also shows the item, so OnInit has to come
            // after it to hide it again. Later only Active changes, as each item keeps its number
            // for good.
            items[i].SetView(i);
            items[i].OnInit();
        }

        parts
            .On(TableStatus.show)
            .EnterEvent.To(() => Roulette_GameController.Instance.ConversionRouletteBetChip(parts.Bets.SelfBetChipArray));
        parts
            .Scene.Find<Roulette_GameController>(hiddenToo: true)!
            .OnCovered.To(
                (number, isCovered) =>
                {
                    items[number].Owner.Active = isCovered;
                    // The event comes once for each number, and each time the visible items are
                    // laid out anew, so the places are right after the last one.
                    var shown = items.Where(static item => item.Owner.Active).ToArray();
                    // Rows hold up to 12 and are centred by the first row. Three items stand at x
                    // -27, 0 and 27; with 14 items the first and the thirteenth both stand at
                    // -148.5, at y 20 and -7.
                    for (var i = 0; i < shown.Length; i++)
                        shown[i].Owner.AnchoredPosition = new Vector2(
                            (i % 12 - (Math.Min(12, shown.Length) - 1) / 2f) * 27,
                            20 - i / 12 * 27
                        );
                }
            );
    }

    /// <summary>Tells that the wheel is away again.</summary>
    sealed class SceneMove : Component
    {
        /// <summary>
        /// Raised by the clip of the "Gone" state, which is why Wheel adds this component to the
        /// same object as the state machine.
        /// </summary>
        public readonly SceneEvent OnEnd = new();
    }

    static Roulette_GameHistoryController Strip(SceneObject stage)
    {
        var strip = stage.Child("Last numbers").At(0, 122, StripLength * 42 + 20, 48);
        strip.Draw(TableLook.Plate);
        // Item 0 takes the newest number and is larger, 42 against 34. With 12 items the centres
        // run from -231 to 231 in steps of 42.
        for (var i = 0; i < StripLength; i++)
            Roulette_HistoryNumberItem.Build(
                strip.Child($"Number {i}").At((i - (StripLength - 1) / 2f) * 42, 0, i == 0 ? 42 : 34, i == 0 ? 42 : 34)
            );
        // The items must be built before this, because the controller's Created collects those it
        // finds under the strip.
        return strip.Add(new Roulette_GameHistoryController { _HistoryCount = StripLength });
    }
}
