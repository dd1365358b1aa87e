/*
 * Builds the developers' page for forcing dice and wires the events that carry a round drawn on
 * this side from its reveal to its result. Build runs first: it registers the page, whose controls
 * Fill creates, and subscribes the handlers. The controls mostly pass numbers or values to the
 * manager, which holds the chosen state. A draw, by button or key, goes through WQProbability; its
 * OnDrawnHere event clears the table and settles the round, and the events of ShowDice and
 * ShowResult then lead on to awards, wins and the screen.
 */
using BetGameModule;

/// <summary>
/// The developers' dice are forced, here or at the server. A round that is drawn here is revealed without a timeline.
/// </summary>
static class PersimolTools
{
    const Key Q = (Key)'q',
        KeypadPlus = (Key)0x40000057;

    /// <summary>
    /// Needs a scene that already holds a PersimolBetFly, since it is looked up once, here, hidden
    /// or not. Each call adds its components and handlers anew, so a second call for the same table
    /// would double them.
    /// </summary>
    public static void Build(TableParts parts, PersimolManager manager, PersimolDiceRandom dice)
    {
        parts.Scene.Add(new ToolPage { Title = "dice.tools", Fill = page => Fill(page.Child("Dice").At(0, -22), manager) });
        var order = manager.Owner.Add(new BetGameDebugProxy { RpcRequester = parts.Managers.Requester });
        manager._OnInputData.To(order, static (o, values) => o.GameDebugGame(values));

        var (show, result) = (manager.ShowDice, manager.ShowResult);
        var relay = manager.Owner.Add(new UniversalSupport { PersimolManager = manager });
        // The order matters: the page and the countdown are out of the way first, and the bets are
        // saved before Settle works on the round. The relay is told last, when the table is ready
        // for it.
        manager.WQProbability.OnDrawnHere.To(() =>
        {
            HackerToolProxy.Instance.Close();
            manager.StopCD();
            manager.ScreenControl.ScreenIdle(0);
            manager.ScreenControl.ScreenAnimator.Owner.Children[0].Active = true;
            manager.BetManager.LastTimeRecordSave();
            PersimolScene.Settle(manager);
            relay.CaseSet(2);
        });
        // ShowDice hands over to ShowResult here, and the awards and the win hang on events of
        // their own. ShowResult also listens to itself: _OnSingle leads straight to its PlayFinal.
        show._OnNext.To(result, static r => r.Play());
        show._OpenAward.To(manager.PersimolAward, static (a, states) => a.UIAwardPlay(states));
        show._OpenFaFaFaAward.To(manager.PersimolAward, static (a, states) => a.UIAwardPlay(states));
        show.__FaFaFaAwardStop.To(manager.PersimolAward, static a => a.UIAwardStop());
        show._OpenWin.To(parts.Own, static (o, won) => o.AddPlayerTotalWin(won));
        result.RecyclingLose.To(parts.Scene.Find<PersimolBetFly>(hiddenToo: true)!, static p => p.CloseLoseBet());
        result._OnSingle.To(result, static r => r.PlayFinal());
        // The table's own round goes before.
        foreach (var next in (TableStatus[])[TableStatus.bet, TableStatus.show])
        foreach (var step in (ShowStep[])[show, result])
            parts.On(next).EnterEvent.To(step, static s => s.StopRoutines());
        result._OnNext.To(manager.ScreenControl, static s => s.ScreenMovePlayer(1));
        parts.History.OnGetTableHistory.To(show, static (s, history) => s.GetPersimolTenHistory(history));
        // While the server takes no bets, chips are laid for the rounds that are drawn here.
        foreach (var spot in parts.Spots)
            spot.Item._ClickIndexEvent.To(place =>
            {
                // The status is read at each click, not when the handler is added, so the same
                // spots serve both kinds of round.
                if (parts.Table.Status == TableStatus.bet)
                    return;
                // The stake is chosen before the place, and by its position in the list, not its
                // amount: with stakes 10, 50, 100 and a bet of 50, the index is 1. A bet that is
                // not in the list gives -1.
                manager.BetManager.BetScoreSelect(Array.IndexOf(parts.Own.GameBetList, parts.Own.PlayerBet));
                manager.BetManager.BetPointSelect(place);
            });
        // Hangs on the manager's owner and not on the page, so the keys do not depend on the page
        // being open.
        manager.Owner.Add(
            new ToolKeys
            {
                Pressed = key =>
                {
                    if (key == KeypadPlus)
                        manager.WQProbability.Call_GetMainGameResult();
                    // The first die stands for the whole set: while it is null there is nothing to
                    // turn. Each die gets its own random number.
                    if (key == Q && dice.Dice3D[0] is not null)
                        dice.DiceTransformRandomSet(dice.Dice3D, [.. dice.Dice3D.Select(static _ => Component.World.Chance.Range(0, 6))]);
                },
            }
        );
    }

    /// <summary>
    /// The numbers given to BackDoorCase share one range: seats from 0, multipliers 6 to 8, then 9
    /// to 11, 12 with a count of throws, and 13. More than six seats would run into the
    /// multipliers.
    /// </summary>
    static void Fill(SceneObject panel, PersimolManager manager)
    {
        // Three fields to a row, filled from left to right: field 7 is in the middle column of the
        // third row, at 0, 86.
        var group = panel.Child("InputGroup").At(-250, -10, 300, 400);
        for (var i = 0; i < PersimolData.Throws * PersimolData.Dice; i++)
            group.Field("0", (i % 3 - 1) * 84, 172 - i / 3 * 43, 78, 38);
        manager.InputGroup = group;

        // All buttons are made before any is wired, because each handler goes through the whole
        // array to dim the others.
        Button[] counts =
        [
            .. Enumerable.Range(0, PersimolData.Throws).Select(i => panel.Button($"{i + 1}", Tone.Indigo, -40 + i * 48, 160, 44, 40)),
        ];
        foreach (var (i, button) in counts.Index())
            button.OnClick.To(() =>
            {
                manager.BackDoorCase(12, i + 1);
                // The chosen one is seen whole, the others shine through.
                foreach (var other in counts)
                    other.Owner.Get<Image>()!.Alpha = other == button ? 1 : 0.35f;
            });

        for (var i = 0; i < 3; i++)
            Case(6 + i, $"×{i + 1}", -28 + i * 74, 106, Tone.Red);
        Case(9, "⏸", 208, 106, Tone.Grey);
        Case(10, "▶", 282, 106, Tone.Grey);
        Case(11, "0", 350, 106, Tone.Grey);
        Word("dice.toolsStakes", 62);
        for (var seat = 0; seat < PersimolData.Seats; seat++)
            Case(seat, $"{seat + 1}", -28 + seat * 58, 26, Tone.Blue, 52);
        Case(13, "★", 330, 26, Tone.Gold);
        Word("dice.toolsForce", -28);
        // Kept in a variable because the start of a game has to turn it off again, below.
        var force = panel.Switch(300, -28);
        force.OnChange.To(manager, static (m, isOn) => m.BackDoorTriggerEnable(isOn));
        // They are forced in one round only.
        manager.ShakeDice._OnInitializationGame.To(force, static f => f.IsOn = false);
        // Unlike the switch above, nothing here turns these two off after a round.
        Word("dice.toolsEnd", -76);
        panel.Switch(240, -76).OnChange.To(manager, static (m, isOn) => m.BackDoorJPGameCheck = isOn);
        panel.Switch(330, -76).OnChange.To(manager, static (m, isOn) => m.BackDoorBigWinCheck = isOn);
        panel.Button("↺", Tone.Indigo, 386, 26, 40, 40).OnClick.To(manager.BetManager, static b => b.LastTimeRecord());
        // Players made for tests bet at another server.
        var (server, table) = (panel.Field("dice.toolsAddress", 30, -130, 190, 36), panel.Field("dice.toolsTable", 172, -130, 84, 36));
        // Slashes at the end are cut off, however many; the table's id is passed on as typed.
        server.OnChange.To(manager, static (m, address) => m.TestServer = address.TrimEnd('/'));
        table.OnChange.To(manager, static (m, id) => m.TestTable = id);
        for (var seat = 2; seat <= PersimolData.Seats; seat++)
        {
            // A for loop has one variable for all its turns. Without this copy every button would
            // bet for Seats + 1, the value the loop ends on.
            var player = seat;
            panel.Button($"{seat}", Tone.Violet, 156 + seat * 38, -130, 35, 36).OnClick.To(manager, m => m.GameBet(player));
        }

        panel
            .Button("dice.toolsHere", Tone.Green, 40, -190, 190, 54)
            .OnClick.To(manager, static m => m.WQProbability.Call_GetMainGameResult());
        panel.Button("dice.toolsServer", Tone.Gold, 260, -190, 230, 54).OnClick.To(manager, static m => m.ServerBackDoor());

        // The number is a parameter, so each button keeps its own, even when the call comes from a
        // loop.
        void Case(int button, string word, float x, float y, Tone tone, float width = 64) =>
            panel.Button(word, tone, x, y, width, 40).OnClick.To(() => manager.BackDoorCase(button));

        void Word(string key, float y) => panel.Child(key).At(80, y, 290, 30).Write("", Styles.Left.Sized(17)).Speak(key);
    }

    /// <summary>Hears keys that no button has.</summary>
    sealed class ToolKeys : Component, IFrame
    {
        public required Action<Key> Pressed { get; init; }

        /// <summary>
        /// Keys count only while no field has the focus, so typing a q into an address does not
        /// turn the dice.
        /// </summary>
        public void EachFrame()
        {
            foreach (var input in World.Input.Events)
                if (input.Kind == InputKind.KeyDown && World.Keys.Focus is null)
                    Pressed(input.Key);
        }
    }
}
