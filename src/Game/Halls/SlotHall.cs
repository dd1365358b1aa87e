/// <summary>The hall of a slot game: its numbered machines, and who plays at them.</summary>
public static class SlotHall
{
    const int Groups = 3;

    public static void Build(SceneObject scene)
    {
        var palette = Palette.Night;
        scene.Backdrop(palette);
        HouseSounds.PlayMusic(scene);
        var header = PlayerHeader.Build(scene, palette);
        var managers = Managers.Build(scene, opensAtStart: false);
        managers.OpenAfter("/api/slotMac/list");
        var list = Machines(scene, managers.Requester);
        scene.Add(new SlotMachineDataBaseProxy()).OnSlotMachineDataEvent.To(list, static (l, machine) => l.RealTimeSlotMachineValueChanged(machine));
        Effects.Build(scene, HallLook.Machine);
        var halls = HallChooser.Build(scene, managers, 40, 249);
        halls.Manager._OnChangeSuccess.To(list, static l => l.GetMachineList());
        Head(scene, managers, list);
        Foot(scene, list);

        var doors = SeatDoors.Build(scene, managers);
        list._PlayNow.To(doors.Entry, static (e, gameId) => e.RandomEntry(gameId));
        list._selectingMachine.To(doors.Seat, (seat, number) => seat.EnterMachine(number, list.GetMachine(number)!.Status));
        doors.Entry._occupiedEvent.To(list, static l => l.GetMachineList());

        new ScenePlaces { Scene = scene, Managers = managers, Header = header, Top = PlayerHeader.Top(header), Kind = MeLightProxy.eMenuType.eMachineHall }.Open(SoundSwitch.Build, MainMenu.Build);
        var begin = scene.Add(new GameTypeSwitch());
        begin._OnGetMachineList.To(list, static l => l.GetMachineList());
        managers.Starter.OnStart.To(begin, static b => b.GetMachineList());
        managers.Starter.OnStart.To(static () => World.Current.Scenes.Prepare(GameTables.Games.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId)?.BundleName ?? ""));
    }

    /// <summary>The way back, the game, and which of its machines to see.</summary>
    static void Head(SceneObject scene, Managers managers, MachineList list)
    {
        var item = scene.Child("Head").At(0, 249, 1280, 80);
        var back = item.Arrow(toLeft: true, -571, 0);
        back.Key = Key.Escape;
        back.OnClick.To(managers.Caller, static c => c.OnOpenLobby());
        var emblem = item.Child("Emblem").At(-491, 0, 72, 72).Add(new Image());
        var game = item.Child("Game").At(-311, 0, 260, 60).Write("", Styles.Title.Sized(40) with { Across = Align.Start });

        var tabs = item.Tabs(599, 0, "hall.all", "hall.onlyFree");
        tabs[0].Owner.Parent!.Pivot = new Vector2(1, 0.5f);
        tabs[0].OnChange.To(list, static (l, on) => l.IsAllMachine = on);

        var head = item.Add(new MachineHallUI());
        head._SetGameSprite.To(emblem, static (image, sprite) => image.Sprite = sprite);
        head.OnGameName.To(game, static (label, name) => label.Text = name);
        managers.Starter.OnStart.To(head, static h => h.ShowGame());
    }

    static MachineList Machines(SceneObject scene, RpcRequester requester)
    {
        var item = scene.Child("Machines").At(0, -31, 1280, 492);
        var pages = item.Child("Pages").Fill();
        var root = item.Child("Groups");
        MachineGroup[] groups = [.. Enumerable.Range(0, Groups).Select(_ => MachineTiles.Page(root))];
        var list = item.Add(new MachineList
        {
            _rpcRequester = requester, _machineGroups = groups, _machineGroupRoot = root,
            _scrollRect = pages.Add(new PageView { Content = pages.Child("Content").Fill() }),
            _machineTemplate = item.Child("Places").Add(new Pool { Template = "Page", Build = static _ => { } }),
        });
        list._scrollRect.OnPage.To(list, static (l, page) => l.SetPageText(page));
        foreach (var tile in groups.SelectMany(static group => group.Machines)) tile._selecting.To(list, static (l, number) => l.SelectMachine(number));

        var closed = item.Child("Closed").Fill();
        closed.Child("Text").At(0, 50, 800, 60).Write("", Styles.Text.Sized(24).Colored(Palette.PaleGold)).Speak("hall.closed");
        closed.Button("b011", Tone.Green, 0, -30, 240, 62).OnClick.To(list, static l => l.GetMachineList());
        closed.Active = false;
        list._OnGameNotOpenPanel.To(closed, static (c, isClosed) => c.Active = isClosed);
        return list;
    }

    static void Foot(SceneObject scene, MachineList list)
    {
        var item = scene.Child("Foot").At(0, -319, 1280, 80);
        var page = item.Child("Page").At(0, 0, 130, 50).Write("", Styles.Golden.Sized(28));
        list.OnPage.To(page, static (label, now, all) => label.Text = $"{now:00} / {all:00}");
        var (left, right) = (item.Arrow(toLeft: true, -106, 0, 50), item.Arrow(toLeft: false, 106, 0, 50));
        left.OnClick.To(list._scrollRect, static p => p.GoTo(p.Current - 1));
        right.OnClick.To(list._scrollRect, static p => p.GoTo(p.Current + 1));
        list.OnPage.To(left, static (b, now, _) => b.Usable = now > 1);
        list.OnPage.To(right, static (b, now, all) => b.Usable = now < all);
        var play = item.Button("hall.playNow", Tone.Red, 460, 0, 280, 70, 32);
        play.OnClick.To(list, static l => l.EnterNow());
        play.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
    }
}
