/*
 * Builds the window that shows one cannon, whoever plays there and the records kept for it, and
 * joins its controls to a FishMachineInfoUI. InHall and AtMachine both go through Build, but only
 * the hall brings a machine list and a seat to enter by. Clicks call methods of the info
 * component, its events open one of two record pages, and each row's events write into its labels.
 * The two pages share the rows, the wait sign and the note for an empty answer, so opening one has
 * to stop the other.
 */
using SkiaSharp;

/// <summary>Builds the window about a cannon, for the hall and for the machine itself.</summary>
static class FishInfoWindow
{
    const float Wide = 860,
        High = 580;

    public static FishMachineInfoUI InHall(SceneObject scene, SeatHall hall, FishMachineList list)
    {
        var info = Build(scene, hall.Managers, list, hall.Doors.Seat);
        // The list is handed CheckMachineState, which looks the shown seat up again, and
        // ClosePanel.
        list.Follow(info, info.CheckMachineState, info.ClosePanel);
        return info;
    }

    /// <summary>
    /// Without a list both arrows stay unusable, and without a seat EnterMachine does nothing.
    /// </summary>
    public static FishMachineInfoUI AtMachine(SceneObject scene, Managers managers) => Build(scene, managers, null, null);

    static FishMachineInfoUI Build(SceneObject scene, Managers managers, FishMachineList? list, MachineHoldUI_05_1? seat)
    {
        var dialog = Dialog.Build(scene, "machine.title", Wide, High);
        dialog.AddClose();
        var panel = dialog.Panel;
        var frame = SeatFrame.Build(dialog, leadsOn: list is not null);
        var tabs = panel.Tabs(-Wide / 2 + 54, High / 2 - 164, "machine.wins", "machine.greetings");
        // Seats count from 1 in this window, while the field itself starts at 0. The conversion
        // between a seat and its place in the row of all seats depends on it.
        var info = panel.Add(
            new FishMachineInfoUI
            {
                _MachineList = list,
                _MachineHoldUI_05_1 = seat,
                _leftButton = frame.Left,
                _rightButton = frame.Right,
                _enterButton = frame.WayIn.Owner,
                _PlayerInfoButton = frame.Who.Owner,
                _playerPic = frame.Face,
                _winningButton = tabs[0],
                _listButton = tabs[1],
                _HoldMachineImage = frame.Held,
                _HoldMachineSprite = SeatFrame.HeldSprites,
                _seatNumberStartIndex = 1,
            }
        );
        // The event brings only the table's number and the seat is read from _nowMachine, so that
        // must be set before the event is raised.
        info._tableIdEvent.To(frame.Name, (label, number) => label.Text = SeatTexts.OfFish($"{number}", info._nowMachine.seatNumber));
        frame.Left.OnClick.To(info, static i => i.MachineIndexChange(-1));
        frame.Right.OnClick.To(info, static i => i.MachineIndexChange(1));
        frame.WayIn.OnClick.To(info, static i => i.EnterMachine());
        frame.Who.OnClick.To(info, static i => i.OpenPlayerInfo());
        tabs[0].OnClick.To(info, static i => i.OpenWinning());
        tabs[1].OnClick.To(info, static i => i.OpenList());
        // The event also comes with each change of page, when the window is already open; then it
        // must not be opened again.
        info._OpenPanel.To(dialog, static d =>
        {
            if (!d.Owner.Active)
                d.Open();
        });
        info._ClosePanel.To(dialog, static d => d.Close());

        var ground = panel.Child("Records").At(0, -50, Wide - 90, 300);
        ground.Draw(Look.Well);
        var (wait, none) = (
            ground.Emoji("⏳", 0, 0, 44),
            ground.Child("None").At(0, 0, 600, 80).Write("", Styles.Reading.Sized(20)).Speak("fish.noCatches").Owner
        );
        wait.Active = none.Active = false;
        // One pool of fish serves all the rows.
        var models = FishModels.Build(ground, new Vector2(92, 48));
        // The rows stand at 118, 59, 0, -59 and -118; with a height of 54 that leaves gaps of 5.
        // Records beyond the fifth are not shown.
        FishMachineBigWinListItem[] rows =
        [
            .. Enumerable.Range(0, 5).Select(i => Row(ground.Child($"Row {i}").At(0, 118 - i * 59, Wide - 114, 54), info, models)),
        ];
        var wins = ground.Add(
            new FishMachineBigWinList
            {
                _rpcRequester = managers.Requester,
                LoadingWaitPanel = wait,
                NothingPanel = none,
                FishMachineBigWinListDatas = rows,
            }
        );
        var greetings = ground.Add(
            new FishMachineGreetings
            {
                _rpcRequester = managers.Requester,
                LoadingWaitPanel = wait,
                NothingPanel = none,
                FishMachineBigWinListDatas = rows,
            }
        );
        // Both fill the same rows: only the open page may.
        info._OnOpenBigWinListEvent.To(greetings, static (g, _, _) => g.StopGetAPI());
        info._OnOpenBigWinListEvent.To(wins, static (w, t, s) => w.OpenPanel(t, s));
        // A late answer from the page that was left would otherwise overwrite the rows, since Show
        // doesn't ask which page is open.
        info._OnOpenGreetingsEvent.To(wins, static (w, _, _) => w.StopGetAPI());
        info._OnOpenGreetingsEvent.To(greetings, static (g, t, s) => g.OpenPanel(t, s));
        // Both are closed, whichever page was open, so no answer is awaited behind a closed
        // window.
        foreach (var records in (FishSeatRecords[])[wins, greetings])
            dialog.OnClose.To(records, static r => r.ClosePanel());
        return info;
    }

    /// <summary>
    /// Lays out a row and subscribes its labels; the texts stay empty until SetData raises the
    /// events.
    /// </summary>
    static FishMachineBigWinListItem Row(SceneObject item, FishMachineInfoUI info, PrefabObjectPool models)
    {
        item.Draw(Look.Tab(chosen: false));
        var row = item.Add(new FishMachineBigWinListItem { _FishMachineInfoUI = info });
        row._avatarEvent.To(item.Child("Face").At(-336, 0, 44, 44).PlayerPhoto(38), static (p, url) => p.PhotoStickerUrl = url);
        row._nicknameEvent.To(item.Child("Name").At(-220, 0, 170, 40).Write("", Styles.Name), static (label, text) => label.Text = text);
        // The fish swims above its shadow.
        var shadow = item.Child("Shadow")
            .At(-76, -6, 92, 48)
            .Add(
                new Image
                {
                    KeepsShape = true,
                    Color = SKColors.Black,
                    Alpha = 0.3f,
                }
            );
        // The shadow takes the same sprite as the fish type, tinted black, and lies 6 to the right
        // of the swimming model and 6 lower.
        shadow.Follow(row._fishTypeEvent);
        (row._PrefabObjectPool, row._PrefabRoot) = (models, item.Child("Fish").At(-82, 0, 92, 48));
        row._fishNameEvent.To(item.Child("Kind").At(58, 0, 170, 40).Write("", Styles.Left.Sized(17)), static (label, text) =>
            label.Text = text
        );
        // N0 writes whole numbers in groups, so 1500 becomes ×1,500 where the culture groups with
        // commas.
        row._fishMultiplyEvent.To(
            item.Child("Times").At(176, 0, 70, 40).Write("", Styles.Text.Sized(18).Colored(Palette.PaleGold)),
            static (label, value) => label.Text = $"×{value:N0}"
        );
        row._totalWinEvent.To(item.Child("Win").At(284, 0, 150, 40).Write("", Styles.Golden.Sized(24)), static (label, value) =>
            label.Text = value.ToString("N0")
        );
        // Hidden until an answer has a record for it.
        item.Active = false;
        return row;
    }
}
