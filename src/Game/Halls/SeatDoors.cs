/// <summary>The ways to a seat, for every scene from which machines can be entered.</summary>
public sealed class SeatDoors
{
    public static readonly Vector2 CardSize = new(220, 70);

    const int ListWidth = 440;

    public required SeatEntries Entries { get; init; }

    /// <summary>Takes the player to the machine that he chose.</summary>
    public required MachineHoldUI_05_1 Seat { get; init; }

    /// <summary>Whether a seat is held for the player.</summary>
    public readonly BoolEvent OnHeld = new();

    /// <summary>Puts the card of a held seat at the foot of a hall, between the pages and the button at the right.</summary>
    public static void LieAtFoot(SceneObject card) => card.Corner(0.5f, 0).AnchoredPosition = new Vector2(249, 4);

    /// <param name="lay">Finds a place for the card of the seat that is held for the player; without it there is none.</param>
    public static SeatDoors Build(SceneObject scene, Managers managers, Action<SceneObject>? lay = null)
    {
        var item = scene.Child("Seats").Fill();
        var entries = SeatEntries.Build(item, managers);
        var doors = new SeatDoors { Entries = entries, Seat = AskPassword(item, entries) };
        managers.Caller.OnEnterGame.To(entries.RandomEntry);
        if (lay is not null)
            ShowHeld(item, doors, managers, lay);
        return doors;
    }

    /// <summary>
    /// Leads from a machine to one that another player keeps. Whoever doesn't know its password still has his own, and nothing is
    /// played there while he is asked.
    /// </summary>
    public static MachineHoldUI_05_1 ToKept(SceneObject scene, Managers managers)
    {
        // AskPassword hangs its dialogs on the parent of the item it is given. With a root of its
        // own between scene and item, they can be found below without catching the dialogs of the
        // rest of the scene.
        var root = scene.Child("Kept").Fill();
        var item = root.Child("Seats").Fill();
        var entries = SeatEntries.Build(item, managers);
        var seat = AskPassword(item, entries);
        var reserved = MachineGameReserved.Instance;
        // Has to come after AskPassword, which builds the dialogs for the password and for a wrong
        // one. Both are closed at this time, hence the search among hidden objects, too.
        reserved.Questions.AddRange(root.FindAll<Dialog>(hiddenToo: true));
        // Only the number is told here, so the status is given as reserved. EnterMachine then asks
        // for the password instead of entering at once.
        reserved._MachineExit.OnKeptNumber.To(seat, static (s, number) => s.EnterMachine(number, MachineHoldUI_05_1.Reserved));
        entries.Machines._enteringFromGame.To(reserved._MachineExit, static (e, _) => e._ExitToLobbyEvent.Raise());
        return seat;
    }

    /// <summary>
    /// Builds the password dialog and the notice of a wrong password, and ties both to the seat and
    /// to each of the entries. The seat asks through its two panel events, Enter hands the password
    /// to the entry of the current game type, and the entry answers through _enteringError,
    /// OnOccupied or OnRefused.
    /// </summary>
    static MachineHoldUI_05_1 AskPassword(SceneObject item, SeatEntries entries)
    {
        var seat = item.Add(new MachineHoldUI_05_1 { Entries = entries });
        var dialog = Dialog.Build(item.Parent!, "seat.reserved", 560, 330);
        var close = dialog.AddClose();
        dialog.Panel.Emoji("🔒", -190, 34, 72);
        dialog.Panel.Child("Text").At(46, 54, 360, 60).Write("", Styles.Reading.Sized(19)).Speak("a035");
        var field = dialog.Panel.Field("login.password", 46, -6, 320);
        field.IsPassword = true;
        // Keeps the seat's password in step with the field, so that Enter finds it there, whether
        // it comes from the button or from submitting the field.
        field.OnChange.To(seat, static (s, text) => s.PassWord = text);
        field.OnSubmit.To(seat, static s => s.Enter());
        var enter = dialog.Panel.Button("hall.enter", Tone.Green, 0, -102, 230, 62);
        enter.OnClick.To(seat, static s => s.Enter());
        // Who has no seat any more can only go back to the hall.
        var back = dialog.Panel.Button("seat.toHall", Tone.Indigo, -124, -102, 220, 62);
        // One dialog serves both questions. When forced, it has no close button but a way back to
        // the hall, and the enter button moves to the right to make room; otherwise that button
        // stands in the middle. Everything is set anew at each opening, since the last one may
        // have been of the other sort.
        foreach (var (asked, isForced) in ((SceneEvent, bool)[])[(seat._OpenPanel, false), (seat._OpenForcePassWordPanel, true)])
            asked.To(() =>
            {
                // EnterMachine has emptied the seat's PassWord for the newly chosen seat, and the
                // field must not go on showing the old one.
                field.Text = "";
                (close.Owner.Active, back.Owner.Active) = (!isForced, isForced);
                enter.Owner.AnchoredPosition = new Vector2(isForced ? 124 : 0, -102);
                dialog.Open();
            });
        // The fish entry is what tells the seat that the player has given up his old place, and
        // what the way back is tied to. Without such an entry neither is connected.
        if (entries.Of((int)GameTypeSwitch.GameType.FishGame) is FishMachineEntry fish)
        {
            fish._MustEntrySuccessEvent.To(seat, static (s, must) => s.MustEntrySuccess = must);
            back.OnClick.To(fish, static f => f.ForceEntryClose());
        }

        dialog.OnOpen.To(dialog.Panel, static p => p.BeginToWrite());
        // Holds for every closing, also when the seat turned out to be occupied or no tries are
        // left, not just for the close button.
        dialog.OnClose.To(seat, static s => s.OnStay.Raise());

        var wrong = item.Add(new MachineHoldUI_05_2());
        var notice = Dialog.Build(item.Parent!, "seat.wrong", 560, 320);
        var text = notice.Panel.Child("Text").At(0, 10, 460, 100).Write("", Styles.Reading.Sized(22));
        notice.Panel.Button("b001", Tone.Green, 0, -100, 210, 60).AsOnlyAnswer().OnClick.To(wrong, static w => w.ClosePanel());
        foreach (var entry in entries.All)
        {
            entry.OnOccupied.To(dialog, static d => d.Close());
            entry._enteringError.To(wrong, static (w, error) => w.OpenPanel(error));
            // The next try starts from an empty field instead of the refused password.
            entry._enteringError.To(field, static f => f.Text = "");
            // Whoever may still try another password has not given up.
            entry.OnRefused.To(seat, s =>
            {
                // While the dialog is open, OnStay is left to its closing. Without this check
                // whoever is refused and then closes the dialog would be reported twice.
                if (!dialog.Owner.Active)
                    s.OnStay.Raise();
            });
        }

        wrong._OpenPanel.To(notice, static n => n.Open());
        // This and the next handler write to the same label. OpenPanel raises just one of the two
        // after opening the notice, depending on whether tries are left.
        wrong._TryAgain.To(text, static (label, words) => label.Text = words);
        wrong._ErrorTooMuch.To(text, static label => label.Text = Wording.Of("seat.tooMany"));
        wrong._ClosePanel.To(notice, static n => n.Close());
        // The password dialog is still open beneath the notice, so the player can go on writing at
        // once.
        notice.OnClose.To(dialog.Panel, static p => p.BeginToWrite());
        // Raised after _ClosePanel, and only when no tries are left: the password dialog goes as
        // well, and its closing raises OnStay.
        wrong._CloseInputPanel.To(dialog, static d => d.Close());
        return seat;
    }

    /// <summary>One seat is shown as a card. Where there are several, the card opens a list of them.</summary>
    static void ShowHeld(SceneObject item, SeatDoors doors, Managers managers, Action<SceneObject> lay)
    {
        var card = item.Child("Held");
        card.Size = CardSize;
        lay(card);
        card.Draw(Look.Pill);
        card.Active = false;
        var chair = card.IconButton("🪑", -90, 15, 30);
        var count = chair.Owner.Child("Count").At(8, -8, 20, 18);
        count.Draw(Look.Badge);
        var number = count.Child("Text").Fill().Write("", Styles.Text.Sized(13));
        var place = card.Child("Place").At(18, 16, 170, 36).Write("", Styles.Left.Sized(13) with { Wrap = true });
        var clock = card.Child("Clock").At(-72, -17, 60, 28).Write("", Styles.Golden.Sized(18));

        // Its GameType is -1 until a card has been opened. No held kind matches that, so when
        // several seats are told first, the card begins with the first of them.
        var held = item.Add(new MachineHoldUI_03 { Entries = doors.Entries });
        held._OpenPanel.To(card, static c => c.Active = true);
        held._StringParse.To(place, static (label, text) => label.Text = text);
        card.Button("seat.back", Tone.Green, 32, -17, 140, 30, 14).OnClick.To(held, static h => h.GoToBundleName());

        // The list's lower left corner lies on the upper left one of the card, and the height
        // comes from the rows, so it grows upwards from the card.
        var list = card.Child("All held").Corner(0, 1);
        (list.Pivot, list.Size) = (Vector2.Zero, new Vector2(ListWidth, 0));
        list.Add(new Group { Layer = 20 });
        list.Add(
            new RowLayout
            {
                Upright = true,
                FitsHeight = true,
                Spacing = new Vector2(0, 4),
                Bottom = 6,
            }
        );

        held._ClickCancel.To(card, static c => c.Active = false);
        var only = item.Add(new MachineHoldListLayout());
        // With a single seat there is nothing to choose, so the layout clicks itself, and _OnClick
        // opens the card with its kind.
        only._OnPanel.To(only, static (o, _) => o.Click());
        only._OnClick.To(held, static (h, kind) => h.OpenPanel(kind));
        var seats = item.Add(new MachineHoldListProxy { _OnOnceLayout = only });
        managers.Starter.OnStart.To(seats, static s => s.StartMachineHold());
        foreach (var told in (SceneEvent[])[seats._OnInit, seats._OnNotHold])
            told.To(card, static c => c.Active = false);
        // The badge is more than a look: the chair opens the list only while it is active. Hiding
        // it for a single seat also turns that press off.
        seats._OnOnceHold.To(count, static (c, _) => c.Active = false);
        // The seat that the player has chosen stays on the card when another one's time is up.
        seats._OnMultiHold.To(held, h =>
            h.OpenPanel(seats.currentHoldGameType.Contains(h.GameType) ? h.GameType : seats.currentHoldGameType[0])
        );
        seats._OnMultiHold.To(count, static c => c.Active = true);
        seats._OnMultiHold.To(number, label => label.Text = $"{seats.currentHoldGameType.Count}");
        // Passes on the value that the event itself carries. The two below carry none, so theirs
        // is fixed.
        seats._OnOnceHold.To(doors.OnHeld.Raise);
        seats._OnMultiHold.To(() => doors.OnHeld.Raise(true));
        seats._OnNotHold.To(() => doors.OnHeld.Raise(false));
        chair.OnClick.To(seats, s =>
        {
            if (count.Active)
                s.MultiPanel();
        });
        // The card shows the time of its own seat, whichever that is next.
        var times = new Dictionary<int, string>();
        // OpenPanel sets GameType before it raises _StringParse, so this finds the time of the new
        // seat. The clock stays empty until that kind has counted for the first time.
        held._StringParse.To(clock, (label, _) => label.Text = times.GetValueOrDefault(held.GameType, ""));
        foreach (
            var kind in (GameTypeSwitch.GameType[])
                [GameTypeSwitch.GameType.SlotGame, GameTypeSwitch.GameType.TableGame, GameTypeSwitch.GameType.FishGame]
        )
        {
            var (timer, countDown) = Row(list, item, seats, held, kind);
            countDown.TimerStringFormat.To(clock, (label, text) =>
            {
                // Kept for every kind, also for those that aren't on the card, so that changing
                // the card shows the right time without waiting for the next tick.
                times[(int)kind] = text;
                if (held.GameType == (int)kind)
                    label.Text = text;
            });
            doors.Entries.Of((int)kind)?.Release(timer);
            // The notice concerns slot machines alone; the timers of tables and fish machines go
            // on.
            if (kind == GameTypeSwitch.GameType.SlotGame)
                managers.Notices.CloseMachineReserved.To(timer, static t => t.Clear());
        }
    }

    /// <summary>The held seat of one kind in the list, and how long it stays held.</summary>
    static (MachineCountDownTimer Timer, CountDownTimerManager CountDown) Row(
        SceneObject list,
        SceneObject item,
        MachineHoldListProxy seats,
        MachineHoldUI_03 held,
        GameTypeSwitch.GameType kind
    )
    {
        var row = list.Child($"{kind}").At(0, 0, ListWidth, 44);
        row.Draw(Look.Button(Tone.Indigo, 44));
        row.Active = false;
        var icon = row.Child("Kind").At(-190, 0, 30, 30).Add(new Image());
        var name = row.Child("Name").At(-20, 0, 280, 36).Write("", Styles.Left.Sized(18));
        // Made on the item, with only its label in the row: the card needs the time as well, even
        // while the row is hidden.
        var countDown = item.CountDown(row.Child("Clock").At(166, 0, 80, 36).Write("", Styles.Golden.Sized(20)));

        var seat = row.Add(new MachineHoldListLayout { GameType = kind, _isEnableInit = true });
        seat._OnGameId.To(name, static (label, text) => label.Text = text);
        // Whatever is neither "Bet" nor "Fish" gets the slot machine.
        seat._OnType.To(icon, static (image, type) => image.Sprite = Look.Emoji(
                type switch
                {
                    "Bet" => "🃏",
                    "Fish" => "🐟",
                    _ => "🎰",
                },
                30
            ));
        seat._OnClick.To(held, static (h, type) => h.OpenPanel(type));
        // The card has taken the chosen seat by now; this is the same call that the chair makes
        // for the list.
        seat._OnClick.To(seats, static s => s.MultiPanel());
        row.Add(new Button()).OnClick.To(seat, static s => s.Click());
        // One whose time is up is still known, and kept no longer.
        seats._OnMultiLayout.To(row, (r, isOpen) => r.Active = isOpen && seats.currentHoldGameType.Contains((int)kind));

        // The timer and the countdown work in turns. StartCountTime either tells the seconds that
        // are left, which start the countdown, or that the time is up. When the countdown ends, it
        // calls StartCountTime again, so it is the timer that decides whether the seat is lost,
        // not the clock on the screen.
        var timer = item.Add(new MachineCountDownTimer { _gameType = kind });
        seats._OnInitCountDownTimer.To(timer, static t => t.StartCountTime());
        timer._HoldMachineTimeNotEnd.To(countDown, static (c, seconds) => c.TimerStart(seconds));
        // Closes the card only if it shows this kind. The next handler takes the kind from the
        // held ones, so that a seat that is still held can have the card.
        timer._HoldMachineTimeEnd.To(held, h => h.CloseCurrentGameTypePanel((int)kind));
        timer._HoldMachineTimeEnd.To(seats, s => s.TimeOutHoldGameType((int)kind));
        timer._ClearHoldMachineEvent.To(() => PlayerProxy.Instance.ClearHoldMachine((int)kind));
        countDown._OnTimeEnd.To(timer, static t => t.StartCountTime());
        return (timer, countDown);
    }
}
