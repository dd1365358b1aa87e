/// <summary>The hall of a slot game: its numbered machines, and who plays at them.</summary>
public static class SlotHall
{
    public static void Build(SceneObject scene)
    {
        var palette = Palette.Night;
        var place = scene.Child("Place").Fill().Draw(HallPlaces.Of(0));
        HouseSounds.PlayMusic(scene);
        var header = PlayerHeader.Build(scene, palette);
        var managers = Managers.Build(scene, opensAtStart: false);
        managers.OpenAfter("/api/slotMac/list");
        var list = Machines(scene, managers.Requester);
        scene.Add(new SlotMachineDataBaseProxy()).OnSlotMachineDataEvent.To(list, static (l, machine) => l.RealTimeSlotMachineValueChanged(machine));
        Effects.Build(scene, HallLook.Machine);
        var halls = HallChooser.Build(scene, managers, 40, 249);
        halls.Manager._OnChangeSuccess.To(list, static l => l.GetMachineList());
        halls.Manager._OnChangeSuccess.To(place, static (p, room) => p.Sprite = HallPlaces.Of(room));
        managers.Starter.OnStart.To(place, static p => p.Sprite = HallPlaces.Of(PlayerProxy.Instance.BetLevel));
        Head(scene, managers, list);

        var doors = SeatDoors.Build(scene, managers);
        list._PlayNow.To(doors.Entry, static (e, gameId) => e.RandomEntry(gameId));
        list._selectingMachine.To(doors.Seat, (seat, number) => seat.EnterMachine(number, list.GetMachine(number)!.Status));
        doors.Entry._occupiedEvent.To(list, static l => l.GetMachineList());

        new ScenePlaces { Scene = scene, Managers = managers, Header = header, Top = PlayerHeader.Top(header), Kind = MeLightProxy.eMenuType.eMachineHall }.Open();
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
        var list = scene.Child("Machines").At(0, -31, 1280, 492).Add(new MachineList());
        HallPages.Build(scene, requester, list, root => MachineTiles.Page(root, list));
        return list;
    }
}
