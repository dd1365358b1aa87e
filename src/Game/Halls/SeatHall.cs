/// <summary>What every hall has around its places: where it is, who the player is, other halls, and the ways to a seat.</summary>
public sealed class SeatHall
{
    public required Managers Managers { get; init; }

    public required SeatDoors Doors { get; init; }

    /// <summary>Tells of every seat that changes.</summary>
    public required SlotMachineDataBaseProxy Seats { get; init; }

    /// <summary>Asks for the places when the hall begins.</summary>
    public required GameTypeSwitch Begin { get; init; }

    /// <param name="answer">The call that fetches the places; the hall is seen once it is answered.</param>
    /// <param name="page">Makes the tiles of one page.</param>
    /// <param name="scenery">What is seen behind the seats in each room, where it isn't that of the slot machines.</param>
    /// <param name="air">What is heard there.</param>
    public static SeatHall Build<T>(
        SceneObject scene,
        SeatList<T> list,
        string answer,
        Func<SceneObject, SeatPage<T>> page,
        Func<int, Sprite>? scenery = null,
        AudioClip? air = null
    )
        where T : class
    {
        scenery ??= HallPlaces.Of;
        var place = scene.Child("Place").Fill().Add(new Image());
        HouseSounds.PlayMusic(scene);
        var around = scene.Child("Air").Add(new AudioSource { Group = HouseSounds.SoundGroup, Loops = true });
        var header = PlayerHeader.Build(scene, Palette.Night);
        var managers = Managers.Build(scene, opensAtStart: false);
        managers.OpenAfter(answer);
        scene.Child("Machines").At(0, -31, 1280, 492).Add(list);
        var lowest = HallPages.Build(scene, managers.Requester, list, page);
        var halls = HallChooser.Build(scene, managers, 40, 249);
        if (Zelk.Sheets.Games.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is { Kind: not Zelk.Sheets.GameKind.Table } game)
            halls.Panel._HallTypeBetParameter = GameTables.Halls.Of(game);
        halls.Manager._OnChangeSuccess.To(list, static l => l.GetMachineList());
        halls.Manager._OnChangeSuccess.To(place, (p, room) => p.ShowPainted(scenery(room)));
        halls.Manager._OnChangeSuccess.To(Hear);
        managers.Starter.OnStart.To(place, p =>
        {
            p.Sprite = scenery(PlayerProxy.Instance.BetLevel);
            // While the server lists the seats.
            World.Current.Scenes.PreparePictures();
            Hear(PlayerProxy.Instance.BetLevel);
        });
        // Mai are worth the same in every hall.
        managers.Starter.OnStart.To(halls.Button, static button =>
            button.Owner.FindObject("Bet")!.Active =
                Zelk.Sheets.SlotSheets.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is not { IsPaidInMai: true }
        );
        Head(scene, managers, list, halls, lowest);

        var doors = SeatDoors.Build(scene, managers, SeatDoors.LieAtFoot);
        list.OnPlayNow.To(doors.Entries.RandomEntry);
        foreach (var entry in doors.Entries.All)
            entry.OnOccupied.To(list, static l => l.GetMachineList());

        // What the player came for is asked first.
        var begin = scene.Add(new GameTypeSwitch { MachineListObject = list._scrollRect.Owner });
        list._OnGameNotOpenPanel.To(begin, static (b, isClosed) => b.MachineObjectSetActive(!isClosed));
        begin._OnGetMachineList.To(list, static l => l.GetMachineList());
        managers.Starter.OnStart.To(begin, b =>
        {
            // A link may lead on to another hall at once: its places are asked for when that is open.
            if (halls.Manager.IsChanging)
                b.SetNoneGameJpType();
            else
                b.GetMachineList();
        });
        halls.Manager._OnChangeFail.To(begin, static b => b.GetMachineList());
        new ScenePlaces
        {
            Scene = scene,
            Managers = managers,
            Header = header,
            Top = PlayerHeader.Top(header),
            Kind = MeLightProxy.eMenuType.eMachineHall,
        }.Open();
        managers.Curtain.OnOpen.To(static () =>
            World.Current.Scenes.Prepare(GameTables.Games.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId)?.BundleName ?? "")
        );
        var seats = scene.Add(new SlotMachineDataBaseProxy());
        scene.Find<FirebaseDatabaseProxy>(hiddenToo: true)?.OnDatabaseInitEvent.To(seats, static (s, reference) => s.Initialize(reference));
        return new SeatHall
        {
            Managers = managers,
            Doors = doors,
            Seats = seats,
            Begin = begin,
        };

        void Hear(int room)
        {
            var clip = air ?? HallSounds.Of(room);
            if (around.Clip == clip)
                return;
            around.Clip = clip;
            around.Play();
        }
    }

    /// <summary>The way back, the game, and which of its places to see.</summary>
    static void Head<T>(SceneObject scene, Managers managers, SeatList<T> list, HallChooser halls, Label lowest)
        where T : class
    {
        var item = scene.Child("Head").At(0, 249, 1280, 80);
        var back = item.Arrow(toLeft: true, -571, 0);
        back.Key = Key.Escape;
        back.OnClick.To(managers.Caller, static c => c.OnOpenLobby());
        // It has the hall's own colour.
        var light = item.Child("Light").At(-491, 0, 116, 116).Draw(Look.Light);
        var emblem = item.Child("Emblem").At(-491, 0, 72, 72).Add(new Image());
        var game = item.Child("Game").At(-311, 0, 260, 60).Write("", Styles.Title.Sized(40) with { Across = Align.Start });

        var tabs = item.Tabs(599, 0, "hall.all", "hall.onlyFree");
        var row = tabs[0].Owner.Parent!;
        row.Pivot = new Vector2(1, 0.5f);
        // Some halls have walls as pale as the words.
        row.Draw(Look.Pill);
        tabs[0].OnChange.To(list, static (l, on) => l.IsAllMachine = on);
        (list._AllMachineButton, list._FreeMachineButton) = (tabs[0], tabs[1]);

        var head = item.Add(new MachineHallUI());
        emblem.Follow(head._SetGameSprite);
        head._HallTypeBetParameter = halls.Panel._HallTypeBetParameter;
        head._betLevelEvent.To(light, static (image, room) => image.Color = TableHallLook.Trim(room));
        head._AtLeastBetEvent.To(lowest, static (label, bet) =>
            label.Text = Zelk.Sheets.SlotSheets.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is { IsPaidInMai: true }
                ? ""
                : Wording.Format("hall.from", bet)
        );
        list._settingGameId.To(game, static (label, _) =>
            label.Text = MultilanguageManager.GetGameName(PlayerProxy.Instance._PlayerMachineInfo.GameId)
        );
        managers.Starter.OnStart.To(list, static l => l.SetGameId());
        managers.Starter.OnStart.To(head, static h => h.SetBetLevel(PlayerProxy.Instance.BetLevel));
        halls.Manager._OnChangeSuccess.To(head, static (h, room) => h.SetBetLevel(room));
    }
}
