/// <summary>The way out of a game: the player may keep his seat, and then goes where he wanted to.</summary>
public static class SeatExit
{
    /// <summary>What is returned is what a button to leave calls.</summary>
    public static MachineGameReserved Build(SceneObject scene, Managers managers)
    {
        // The components of the way out sit on this one object, while the dialogs are built on its
        // parent.
        var item = scene.Child("Exit").Fill();
        var exit = item.Add(new MachineExit { _RpcRequester = managers.Requester, _LoadingWaitPanel = WaitPanel.Build(item) });
        var reserved = item.Add(new MachineGameReserved { _MachineExit = exit });
        exit.OnStay.To(reserved, static r => r.ClosePanel());
        // Two events lead to the lobby: this one goes through the request of GameExitRpc, while
        // _ExitToLobby, joined in Lead, has the caller open the lobby directly.
        exit._ExitToLobbyEvent.To(item.Add(new GameExitRpc { _RpcRequester = managers.Requester }), static g => g.GameExitRequest());
        Lead(exit, SeatEntries.Build(item, managers), managers);

        HouseSounds.Follow(reserved._ClickAudio, item, HouseSounds.Click);
        HouseSounds.Follow(reserved._CancelAudio, item, HouseSounds.Cancel);

        var offer = item.Add(new MachineHoldUI_01_1());
        var hold = AskToHold(item, reserved, managers.Requester);
        // The same two labels serve different words in each question. Here the head names the seat
        // and the text tells how long it can be kept; a slot seat and a fish seat raise different
        // events but write to the same head.
        var offered = Choice(item, "seat.leaving", reserved, out var seat, out var minutes);
        offer._OpenPanel.To(offered, static d => d.Open());
        foreach (var name in (StringEvent[])[offer._description, offer._fishDescription])
            name.To(seat, static (label, text) => label.Text = text);
        offer._ClosePanel.To(offered, static d => d.Close());
        offer._OpenInputPassWordPanel.To(offer, static o => o.ClosePanel());
        offer._OpenInputPassWordPanel.To(hold, static h => h.Initialize());
        offer._holdTime.To(minutes, static (label, time) => label.Text = Wording.Format("seat.keepFor", time));
        var keep = offered.Panel.Button("seat.keep", Tone.Green, 130, -112, 230, 64);
        // The button is silent itself because reserved.ClickAudio raises the click that
        // HouseSounds follows. With a sound of its own it would be heard twice.
        keep.Sound = HouseSounds.None;
        keep.OnClick.To(reserved, static r => r.ClickAudio());
        keep.OnClick.To(offer, static o => o.ClickReserved());

        var fixedSeat = item.Add(new MachineHoldCanNotHold());
        var never = Choice(item, "seat.leaving", reserved, out _, out var reason);
        Stay(never, reserved, "⏳");
        // One event both opens and closes: true shows the question, false takes it away.
        fixedSeat._OnOpenEvent.To(never, static (d, isOpen) =>
        {
            if (isOpen)
                d.Open();
            else
                d.Close();
        });
        fixedSeat._OnMessageEvent.To(reason, static (label, text) => label.Text = text);

        var poor = item.Add(new MachineHoldUI_01_0());
        OfferVip(item, reserved, poor, managers.Caller);

        // The handlers below are joined by position, so 0, 1 and 2 have to stay in step with these
        // names. The list must also be set before anything is joined to it: a new list put in
        // later would come without those handlers.
        reserved.StateEvent =
        [
            new() { State = "MachineHoldUICanNotHold" },
            new() { State = "MachineHoldUI_01_0" },
            new() { State = "MachineHoldUI_01_1" },
        ];
        reserved.StateEvent[0].Event.To(fixedSeat, static f => f.OpenPanel());
        reserved.StateEvent[1].Event.To(poor, static p => p.OpenPanel());
        // Has to come after the password dialog, which it hands over to, and before the third
        // state can be raised, since it puts the timer into reserved and joins the handlers that
        // write IsTimeEnd.
        var reminder = RemindOfHeld(item, reserved, hold, managers.Notices);
        reserved
            .StateEvent[2]
            .Event.To(() =>
            {
                // The timers are started before IsTimeEnd is read, because their handlers in
                // RemindOfHeld write it. With 90 seconds reported for a kept seat it is false, and
                // the reminder asks about an exchange; once the end is reported it is true, and
                // this seat is offered instead.
                reserved.StartMachineCountDownTimer();
                if (reserved.IsTimeEnd)
                    offer.OpenPanel();
                else
                    reminder.OpenPanel();
            });
        return reserved;
    }

    /// <summary>Escape leads out of a game as out of a hall. Its door is marked where the seat can't be held.</summary>
    public static void Mark(Button door)
    {
        door.Key = Key.Escape;
        var mark = door.Owner.Child("Never").At(14, -12);
        mark.Draw(HallLook.NotHeld);
        // Hidden until MachineHoldCtrl says that the seat can't be held; the same event hides it
        // again with false.
        mark.Active = false;
        door.Owner.Add(new MachineHoldCtrl())._OnShowNotHoldEvent.To(mark, static (m, isSo) => m.Active = isSo);
    }

    /// <summary>Joins every destination to its scene.</summary>
    static void Lead(MachineExit exit, SeatEntries entries, Managers managers)
    {
        var caller = managers.Caller;
        exit._ExitToLobby.To(caller, static c => c.OnOpenLobby());
        exit._ExitToLuckyWheel.To(caller, static c => c.OpenLuckyWheel());
        exit._ExitToMachineHall.To(caller, static (c, gameId) => c.GoToMachineBundleName(gameId));
        // Nobody goes there but who signs out: a restart finds the seat again.
        exit._ExitToBoot.To(static () => LogoutProxy.Instance.LogoutToBoot());
        exit._ExitKickToBoot.To(static () => RpcRequester.ShowErrorAndGoToExitRoom("idle.out", true));
        // The text is handed on as it is, so "1011" and "1011_2" both work. RandomEntry picks the
        // entry by the game's type and falls back to the slot machines where it finds none.
        exit._ExitToOtherGame.To(entries.RandomEntry);
        exit._ExitToOtherNumber.To(entries.ChangeSeat);
        exit._ExitToPath.To(caller, static (c, path) => c.Analysis(path));
        // Without a seat nobody stays in a game, nor where he could write a password.
        foreach (var entry in entries.All)
        {
            entry._enteringError.To(static _ => Refusals.Prompt("a0291"));
            if (entry is FishMachineEntry fish)
            {
                // Fish entries are the exception here: a refusal doesn't send the player to a
                // hall. They get MustEntrySuccess instead, and a wrong password closes the forced
                // entry as well as showing the prompt.
                fish.MustEntrySuccess = true;
                fish._enteringError.To(fish, static (f, _) => f.ForceEntryClose());
            }
            else
                entry.OnRefused.To(caller, static c =>
                {
                    WindowManager.Instance.TakeAlong();
                    // Seat.GameId is written in TakeSeat only once the granted game is found, so a
                    // seat refused there or earlier in Ask leaves it alone. The player therefore
                    // lands in the hall of the game he was in, not of the one he asked for.
                    c.GoToMachineBundleName(PlayerProxy.Instance._PlayerMachineInfo.GameId);
                });
        }
    }

    /// <summary>
    /// Tells the player that keeping a seat needs VIP. Staying and going to the store are two
    /// buttons at the same spot, and OnStore swaps them: true shows the store, false shows the
    /// button to stay.
    /// </summary>
    static void OfferVip(SceneObject item, MachineGameReserved reserved, MachineHoldUI_01_0 poor, CallerProxy caller)
    {
        var dialog = Choice(item, "seat.leaving", reserved, out _, out var text);
        text.Speak("seat.needsVip");
        var stay = Stay(dialog, reserved, "👑");
        var store = dialog.Panel.Button("seat.toStore", Tone.Violet, 130, -112, 210, 58);
        store.OnClick.To(poor, static p => p.GoToMainStoreUI());
        poor._OpenPanel.To(dialog, static d => d.Open());
        poor.OnStore.To(store.Owner, static (s, isOpen) => s.Active = isOpen);
        poor.OnStore.To(stay.Owner, static (s, isOpen) => s.Active = !isOpen);
        poor._GoToMainStoreUI.To(dialog, static d => d.Close());
        poor._GoToMainStoreUI.To(caller, static c => c.OpenBuyChip());
    }

    /// <summary>
    /// Builds the password dialog and the component that asks the server to keep the seat. Its
    /// answer can end in three ways: success goes on to ShowHeld, a seat kept elsewhere to
    /// OfferExchange, and an error closes the questions and leaves the player in his game.
    /// </summary>
    static MachineHoldUI_01_2 AskToHold(SceneObject item, MachineGameReserved reserved, RpcRequester requester)
    {
        var dialog = Dialog.Build(item.Parent!, "seat.password", 600, 400);
        reserved.Questions.Add(dialog);
        dialog.AddClose();
        var field = dialog.Panel.Field("login.password", 0, 66, 380);
        dialog.Panel.Child("Hint").At(0, 18, 480, 30).Write("", Styles.Small.Sized(16)).Speak("seat.noPassword");
        // The switch with its text and the VIP tip below share one place. Each has its own event,
        // so whoever changes when one is shown must look at the other too.
        var reminder = dialog.Panel.Child("Reminder").At(0, -38, 480, 50);
        var toggle = reminder.Switch(-180, 0);
        reminder.Child("Text").At(36, 0, 320, 40).Write("", Styles.Left).Speak("seat.remind");
        var tip = dialog.Panel.Child("Tip").At(0, -38, 480, 40).Write("", Styles.Text.Sized(17)).Speak("seat.remindVip");

        var hold = item.Add(
            new MachineHoldUI_01_2
            {
                _RpcRequester = requester,
                DeadLineHint = toggle,
                Waiting = reserved._MachineExit._LoadingWaitPanel,
            }
        );
        dialog.Panel.Button("seat.keep", Tone.Green, 0, -128, 240, 64).OnClick.To(hold, static h => h.ClickReserved());
        // The component knows the password only from this event, so it must be joined for the
        // button and the enter key alike: both call the same ClickReserved, which takes no text.
        field.OnChange.To(hold, static (h, text) => h.PassWord = text);
        field.OnSubmit.To(hold, static h => h.ClickReserved());
        hold._OnUIShowEvent.To(field, static (f, _) => f.Text = "");
        hold._OnUIShowEvent.To(dialog, static (d, _) => d.Open());
        dialog.OnOpen.To(dialog.Panel, static p => p.BeginToWrite());
        hold._OnHookShowEvent.To(reminder, static (r, mayChoose) => r.Active = mayChoose);
        hold._OnTipShowEvent.To(tip.Owner, static (t, isTold) => t.Active = isTold);
        // He may have gone to the door once more before the answer came.
        hold._ReservedSuccessful.To(reserved, static r => r.ClosePanel());
        hold._OpenChangeMachinePanel.To(dialog, static d => d.Close());
        // A table that can't be kept has the player back.
        hold._OnErrorEvent.To(reserved, static r => r.ClosePanel());
        reserved._ClosePanel.To(dialog, static d => d.Close());
        ShowHeld(item, reserved, hold);
        OfferExchange(item, reserved, hold);
        return hold;
    }

    /// <summary>
    /// Tells the player that his seat is kept, and then leads him out. Unlike the other questions,
    /// this dialog isn't joined to reserved._ClosePanel: the same success that opens it also closes
    /// reserved, and would take it away at once.
    /// </summary>
    static void ShowHeld(SceneObject item, MachineGameReserved reserved, MachineHoldUI_01_2 hold)
    {
        var held = item.Add(new MachineHoldUI_01_3());
        var dialog = Dialog.Build(item.Parent!, "exit.title", 600, 360);
        reserved.Questions.Add(dialog);
        dialog.Panel.Emoji("🎉", -210, 16, 84);
        var seat = dialog.Panel.Child("Seat").At(50, 48, 360, 50).Write("", Styles.Golden.Sized(34));
        var minutes = dialog.Panel.Child("Minutes").At(50, -16, 360, 64).Write("", Styles.Reading);
        dialog.Panel.Button("b001", Tone.Green, 0, -112, 220, 62).AsOnlyAnswer().OnClick.To(held, static h => h.ClosePanel());
        hold._ReservedSuccessful.To(held, static (h, reply) =>
        {
            // The kind of game decides how the reply is read. A table game goes the socket way
            // only if its connect type is socket; any other table game is handled like a slot
            // machine, by the default.
            switch ((GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType)
            {
                case GameTypeSwitch.GameType.FishGame:
                    h.OpenFishMachinePanel(reply);
                    break;
                case GameTypeSwitch.GameType.TableGame when PlayerProxy.Instance.GetGameConnectType == GameConnectType.socket:
                    h.OpenSocketBetMachinePanel(reply);
                    break;
                default:
                    h.OpenPanel(reply);
                    break;
            }
        });
        held._OpenPanel.To(dialog, static d => d.Open());
        held._ClosePanel.To(dialog, static d => d.Close());
        // The only button closes the panel, and closing it is what leaves the game.
        held._ClosePanel.To(reserved._MachineExit, static e => e.Exit());
        held._description.To(seat, static (label, text) => label.Text = text);
        held._holdTime.To(minutes, static (label, time) => label.Text = Wording.Format("seat.kept", time));
    }

    /// <summary>
    /// Asks about an exchange after the password was sent, when the answer shows that another seat
    /// is kept. RemindOfHeld asks the same before the password, where the kept seat is known
    /// already.
    /// </summary>
    static void OfferExchange(SceneObject item, MachineGameReserved reserved, MachineHoldUI_01_2 hold)
    {
        var other = item.Add(new MachineHoldUI_04());
        var (dialog, game, place, clock, change) = AskToExchange(item, reserved, other.ClickCancel);
        other._ClickCancel.To(reserved._MachineExit, static e => e.Exit());
        change.OnClick.To(other, static o => o.ClickChange());
        other._ClickChange.To(hold, static h =>
        {
            // The flag must be set before the request is repeated, as it marks this one as an
            // exchange. The password dialog isn't opened again.
            h.flag = "ChangeMachine";
            h.ClickReserved();
        });
        hold._OpenChangeMachinePanel.To(other, static (o, reply) => o.OpenPanel(reply));
        other._OpenPanel.To(dialog, static d => d.Open());
        other._gameName.To(game, static (label, text) => label.Text = text);
        other._description.To(place, static (label, text) => label.Text = text);
        // The room alone isn't enough for the text, so the game and number are read from the
        // component when the event comes. It writes to the same label as the description, and the
        // later of the two stays.
        other._HallType.To(place, (label, room) => label.Text = SeatTexts.OfHall(other.GameId, room, other.Number));
        other._remainTime.To(clock, Count);
    }

    /// <summary>Who keeps another seat already is asked at once whether he wants to change, and not only after a password.</summary>
    static MachineHoldUI_01_5 RemindOfHeld(
        SceneObject item,
        MachineGameReserved reserved,
        MachineHoldUI_01_2 hold,
        ActionAllDataBaseProxy notices
    )
    {
        var reminder = item.Add(new MachineHoldUI_01_5());
        var (dialog, game, place, clock, change) = AskToExchange(item, reserved, reminder.ClickCancel);
        change.OnClick.To(reminder, static r => r.ClickReserved());
        reminder._Exit.To(reserved._MachineExit, static e => e.Exit());
        reminder._machineNumber.To(place, static (label, number) => label.Text = SeatTexts.OfHeld(number));
        reminder._OpenPanel.To(() =>
        {
            // Read at each opening, since the kept seat may have changed after the scene was
            // built.
            game.Text = MultilanguageManager.GetGameName(PlayerProxy.Instance.GetHoldMachineInfoByCurrentType().GameId);
            dialog.Open();
            reserved.StartMachineCountDownTimer();
        });
        var kept = item.Add(new MachineCountDownTimer());
        // The timer looks at the kind of game that is current when the player goes to the door.
        reserved._OpenPanel.To(kept, static k => k._gameType = (GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType);
        kept._HoldMachineTimeNotEnd.To(seconds =>
        {
            reserved.IsTimeEnd = false;
            Count(clock, seconds);
        });
        kept._HoldMachineTimeEnd.To(reserved, static r => r.IsTimeEnd = true);
        reserved._MachineCountDownTimers = [kept];
        reminder._OpenInputPassWordPanel.To(dialog, static d => d.Close());
        reminder._OpenInputPassWordPanel.To(hold, static h => h.Initialize("ChangeMachine"));
        // What he is asked to exchange is his no longer.
        notices.CloseMachineReserved.To(dialog, static d =>
        {
            // The notice concerns slot machines, so that kept seat is forgotten in whatever game
            // the player is. The question closes only in a slot game; elsewhere it is about a seat
            // of another kind, which he still keeps.
            const int kind = (int)GameTypeSwitch.GameType.SlotGame;
            PlayerProxy.Instance.ClearHoldMachine(kind);
            if (PlayerProxy.Instance.GetGameType == kind)
                d.Close();
        });
        return reminder;
    }

    /// <summary>Shows the seat that the player keeps, and lets him choose between the two.</summary>
    static (Dialog Dialog, Label Game, Label Place, CountDownTimerManager Clock, Button Change) AskToExchange(
        SceneObject item,
        MachineGameReserved reserved,
        Action leave
    )
    {
        var dialog = Choice(item, "seat.leaving", reserved, out var game, out var question, leave);
        question.Speak("seat.exchange");
        // Makes room for the line with the place: the head moves from 56 to 70. Being 46 high, it
        // then ends at 47, just where the place, 30 high around 32, begins.
        game.Owner.AnchoredPosition += new Vector2(0, 14);
        var place = dialog.Panel.Child("Place").At(-30, 32, 420, 30).Write("", Styles.Text.Colored(Palette.PaleGold));
        var left = dialog.Panel.Child("Left").At(210, 32, 80, 30);
        var clock = left.CountDown(left.Write("", Styles.Golden.Sized(20)));
        clock._OnTimeEnd.To(reserved, static r => r.CloseTimesUpPanel());
        // The button to change is returned without a handler, because the two callers go on
        // differently from it.
        return (dialog, game, place, clock, dialog.Panel.Button("seat.change", Tone.Green, 130, -112, 230, 64));
    }

    static void Count(CountDownTimerManager clock, int seconds)
    {
        clock.TimeReset(seconds);
        clock.Play();
    }

    /// <summary>A question before the player goes. He can always just leave.</summary>
    static Dialog Choice(SceneObject item, string title, MachineGameReserved reserved, out Label head, out Label text, Action? leave = null)
    {
        var dialog = Dialog.Build(item.Parent!, title, 620, 370);
        reserved.Questions.Add(dialog);
        dialog.AddClose();
        head = dialog.Panel.Child("Head").At(0, 56, 520, 46).Write("", Styles.Golden.Sized(30));
        text = dialog.Panel.Child("Text").At(0, -14, 500, 70).Write("", Styles.Reading);
        var note = dialog.Panel.Child("Note").At(0, -63, 570, 28).Write("", Styles.Golden.Sized(18));
        // The note is worked out afresh at opening and again whenever OnNote is raised, so a
        // question that is already open shows the new one.
        foreach (var told in (SceneEvent[])[dialog.OnOpen, reserved.OnNote])
            told.To(note, label => label.Text = reserved.Note());
        // The exit is bound here, so reserved must have its _MachineExit by now. The exchange
        // questions pass their own way to leave, which lets their component hear of it first.
        dialog.Panel.Button("seat.leave", Tone.Indigo, -130, -112, 210, 58).OnClick.To(leave ?? reserved._MachineExit.Exit);
        reserved._ClosePanel.To(dialog, static d => d.Close());
        return dialog;
    }

    /// <summary>
    /// Adds the button that closes the question and keeps the player in his game. The emoji covers
    /// the place of the head, so callers leave that label empty.
    /// </summary>
    static Button Stay(Dialog dialog, MachineGameReserved reserved, string emoji)
    {
        dialog.Panel.Emoji(emoji, 0, 52, 68);
        var stay = dialog.Panel.Button("seat.stay", Tone.Green, 130, -112, 210, 58);
        stay.Sound = HouseSounds.None;
        stay.OnClick.To(reserved, static r => r.CancelAudio());
        stay.OnClick.To(dialog, static d => d.Close());
        return stay;
    }
}
