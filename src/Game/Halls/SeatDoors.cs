/// <summary>The ways to a seat, for every scene from which machines can be entered.</summary>
public sealed class SeatDoors
{
    static readonly Vector2 Card = new(440, 58);

    public required MachineEntry Entry { get; init; }

    /// <summary>Takes the player to the machine that he chose.</summary>
    public required MachineHoldUI_05_1 Seat { get; init; }

    /// <summary>Also puts a card of the seat that is held for the player into the lower left corner.</summary>
    public static SeatDoors Build(SceneObject scene, Managers managers)
    {
        var item = scene.Child("Seats").Fill();
        var entry = AddEntry(item, managers);
        var seat = item.Add(new MachineHoldUI_05_1 { _MachineEntry = entry });
        AskPassword(item, entry, seat);
        ShowHeld(item, entry, managers);
        return new SeatDoors { Entry = entry, Seat = seat };
    }

    /// <summary>A seat once granted, the way leads to its game, wherever it began.</summary>
    public static MachineEntry AddEntry(SceneObject item, Managers managers)
    {
        var entry = item.Add(new MachineEntry { _rpcRequester = managers.Requester, _LoadingWaitPanel = WaitPanel.Build(item) });
        foreach (var entering in (StringEvent[])[entry._enteringFromMachineHall, entry._enteringFromLobby, entry._enteringFromLuckyWheel, entry._enteringFromBoot, entry._enteringFromGame])
            entering.To(managers.ShortCuter, static (s, game) => s.GoTo(game));
        return entry;
    }

    static void AskPassword(SceneObject item, MachineEntry entry, MachineHoldUI_05_1 seat)
    {
        var dialog = Dialog.Build(item, "seat.reserved", 560, 330);
        dialog.AddClose();
        dialog.Panel.Emoji("🔒", -190, 34, 72);
        dialog.Panel.Child("Text").At(46, 54, 360, 60).Write("", Styles.Reading.Sized(19)).Speak("a035");
        var field = dialog.Panel.Field("login.password", 46, -6, 320);
        field.IsPassword = true;
        field.OnSubmit.To(field, (f, _) => seat.Enter(f.Text));
        dialog.Panel.Button("hall.enter", Tone.Green, 0, -102, 230, 62).OnClick.To(field, f => seat.Enter(f.Text));
        seat._OpenPanel.To(field, static f => f.Text = "");
        seat._OpenPanel.To(dialog, static d => d.Open());
        entry._occupiedEvent.To(dialog, static d => d.Close());

        var wrong = item.Add(new MachineHoldUI_05_2());
        var notice = Dialog.Build(item, "seat.wrong", 560, 320);
        var text = notice.Panel.Child("Text").At(0, 10, 460, 100).Write("", Styles.Reading.Sized(22));
        notice.Panel.Button("b001", Tone.Green, 0, -100, 210, 60).OnClick.To(wrong, static w => w.ClosePanel());
        entry._enteringError.To(wrong, static (w, error) => w.OpenPanel(error));
        entry._enteringError.To(field, static f => f.Text = "");
        wrong._OpenPanel.To(notice, static n => n.Open());
        wrong._TryAgain.To(text, static (label, words) => label.Text = words);
        wrong._ErrorTooMuch.To(text, static label => label.Text = Refusals.Text("seat.tooMany"));
        wrong._ClosePanel.To(notice, static n => n.Close());
        wrong._CloseInputPanel.To(dialog, static d => d.Close());
    }

    static void ShowHeld(SceneObject item, MachineEntry entry, Managers managers)
    {
        var card = item.Child("Held").Corner(0, 0);
        (card.AnchoredPosition, card.Size) = (new Vector2(40, 12), Card);
        card.Draw(Look.Pill);
        card.Active = false;
        card.Emoji("🪑", -190, 0, 36);
        var place = card.Child("Place").At(-80, 0, 172, 50).Write("", Styles.Left.Sized(15) with { Wrap = true });
        var clock = card.Child("Clock").At(42, 0, 70, 40).Write("", Styles.Golden.Sized(22));

        var held = item.Add(new MachineHoldUI_03 { _MachineEntry = entry });
        held._OpenPanel.To(card, static c => c.Active = true);
        held._StringParse.To(place, static (label, text) => label.Text = text);
        card.Button("seat.back", Tone.Green, 146, 0, 134, 44, 16).OnClick.To(held, static h => h.GoToBundleName());

        var seats = item.Add(new MachineHoldListProxy());
        var timer = item.Add(new MachineCountDownTimer { _gameType = GameTypeSwitch.GameType.SlotGame });
        var countDown = item.CountDown(clock);
        managers.Starter.OnStart.To(seats, static s => s.StartMachineHold());
        seats._OnInitCountDownTimer.To(timer, static t => t.StartCountTime());
        seats._OnInit.To(card, static c => c.Active = false);
        seats._OnOnceHold.To(held, static (h, type) => h.OpenPanel(type));
        timer._HoldMachineTimeNotEnd.To(countDown, static (c, seconds) => c.TimerStart(seconds));
        timer._HoldMachineTimeEnd.To(seats, static s => s.TimeOutHoldGameType((int)GameTypeSwitch.GameType.SlotGame));
        timer._ClearHoldMachineEvent.To(static () => PlayerProxy.Instance.ClearHoldMachine((int)GameTypeSwitch.GameType.SlotGame));
        countDown._OnTimeEnd.To(timer, static t => t.StartCountTime());
        entry._occupiedEvent.To(timer, static (t, game, room, number) => t.ClearSlotHoldMachine(game, room, number));
    }
}
