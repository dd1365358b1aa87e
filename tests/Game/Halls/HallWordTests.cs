/*
 * Puts single views of the hall on a stage of their own, hands them data by direct calls, and
 * checks what they write to their records, tell their listeners or leave as it was. The tests
 * mostly go the same way: create the view, add it to a scene inside Show, subscribe lists to its
 * events, call it, and compare the lists with what is expected, order included. Several of them
 * also set PlayerProxy.Instance, which the views share, and do so before the call that is checked.
 * Where a view lacks something it needs, the expected outcome is a line in the stage's Errors.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What servers may say of a place, and what its tile or its list makes of it.</summary>
public sealed class HallWordTests
{
    [Fact]
    public void A_tile_leaves_its_marks_at_a_word_that_it_does_not_know_and_shows_a_win_once()
    {
        using var stage = new Stage();
        var (tile, marks, wins) = (new MachineUI { _bigWinEffect = Effects.CoinBurst }, new List<bool>(), 0);
        stage.Show(
            scene =>
            {
                Effects.Build(scene, new(100));
                // The effect's root is the tile's own object, which exists only once the scene is
                // being built, so it cannot be set where the tile is created.
                tile._bigWinEffectRoot = scene.Child("Tile").At(0, 0, 100, 100).Add(tile).Owner;
            },
            "Boot"
        );
        tile._OnUseEvent.Add(marks.Add);
        tile._winning.Add(() =>
        {
            // The tile only tells of the win; this listener counts it and starts the coins, so
            // that the effect is played while the stage runs.
            wins++;
            tile.PlayBigWinCoinEffect();
        });
        var machine = new SlotMachines
        {
            Number = 7,
            Status = "playing",
            Action = "win",
        };
        tile.SetMachineInfo(machine);
        // Two marks are expected after three calls, one for each SetMachineInfo, so a word that
        // the tile does not know must add none.
        tile.CheckMachineStatus("cleaning");
        stage.Run(5);
        // The very same record is shown again. Its Action has to be empty by now, as otherwise the
        // win would be told a second time and wins would be 2.
        tile.SetMachineInfo(machine);
        Assert.Equal([true, true], marks);
        Assert.Equal((1, ""), (wins, machine.Action));
    }

    [Fact]
    public void What_is_written_to_a_tile_stands_in_the_record_that_it_shows()
    {
        using var stage = new Stage();
        var (island, hut, tank, cannon) = (
            new IslandMachineData(),
            new IslandMachineSeatData(),
            new FishTableListData { tableId = "104" },
            new FishSeatListData()
        );
        var islandTile = new IslandMachineGroupUI { _platformParameter = new(), _islandMachineGroupSetItems = [] };
        var (hutTile, tankTile, cannonTile) = (
            new IslandMachineGroupSeatUI { _GameParameter = new() },
            new FishMachineGroupUI { fishMachineSeatUIs = [] },
            new FishMachineSeatUI()
        );
        var numbers = new List<int>();
        // Showing the table with the id "104" tells the number 104. Writing "105" to TableId later
        // must not tell another, since the list is expected to hold just one.
        tankTile._tableIdEvent.Add(numbers.Add);
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                foreach (var tile in (Component[])[islandTile, hutTile, tankTile, cannonTile])
                    scene.Child("Tile").Add(tile);
            },
            "Boot"
        );
        // Each tile gets its record first; the setters below then write through to that record,
        // which is where the values are read back.
        islandTile.SetMachineInfo(island);
        hutTile.SetMachineInfo(hut, 9);
        tankTile.SetMachineInfo(tank);
        cannonTile.SetMachineInfo(cannon);

        (islandTile.IslandId, islandTile.Series, islandTile.Number, islandTile.Bundle, islandTile.SeatList) = ("gulls", 2, 9, "red", [hut]);
        Assert.Equal(("gulls", 2, 9, "red", hut), (island.islandId, island.series, island.number, island.bundle, island.seatMacList[0]));
        (hutTile.GameId, hutTile.CurrentNumber, hutTile.GroupMachineNumber, hutTile.Uid, hutTile.Avatar) = ("8003", 17, 3, "7", "face");
        Assert.Equal(("8003", 17, "7", "face"), (hut.gameId, hut.number, hut.playerInfo.uid, hut.playerInfo.avatar));
        // The id joins the 9 that was passed to SetMachineInfo with the GroupMachineNumber 3 set
        // above. The CurrentNumber 17 has no part in it.
        Assert.Equal("9-3", hutTile.MachineId);
        (tankTile.TableId, tankTile.CanBeHold, tankTile.SeatList) = ("105", "Y", [cannon]);
        Assert.Equal(("105", "Y", cannon), (tank.tableId, tank.canBeHold, tank.seatList[0]));
        (cannonTile.SeatNumber, cannonTile.Status, cannonTile.Uid, cannonTile.Avatar) = (2, "playing", "8", "hat");
        Assert.Equal((2, "playing", "8", "hat"), (cannon.seatNumber, cannon.status, cannon.playerInfo.uid, cannon.playerInfo.avatar));
        Assert.Equal([104], numbers);
    }

    [Fact]
    public void A_tile_keeps_the_look_that_it_has_where_there_is_none_for_what_it_hears()
    {
        using var stage = new Stage();
        TableRoomUI tile = null!;
        stage.Show(
            scene =>
            {
                var table = scene.Child("Table").Add(new Image());
                tile = scene.Add(
                    new TableRoomUI
                    {
                        BackGround = table,
                        LimitTipsImage = table,
                        LimitTipsSprite = [],
                    }
                );
            },
            "Boot"
        );
        Assert.Equal(SeatTile.eCanBeHold.eNotBeHold, tile.Status);
        // The tile has no mark for a held seat yet, so the new value is dropped and the old one
        // stays. After MarkWith the same assignment is taken.
        tile.Status = SeatTile.eCanBeHold.eBeHold;
        Assert.Equal(SeatTile.eCanBeHold.eNotBeHold, tile.Status);
        tile.MarkWith(tile.Owner.Child("Never"));
        tile.Status = SeatTile.eCanBeHold.eBeHold;
        Assert.Equal(SeatTile.eCanBeHold.eBeHold, tile.Status);
        // No SpriteParameter was given to the tile, so it has nowhere to look for a picture. It
        // must report this and not throw.
        tile.SetImage("9002");
        Assert.Contains("[TableRoomUI] SpriteParameter == null!!!!", stage.Errors);
    }

    [Fact]
    public void A_view_of_a_machine_can_do_without_buttons()
    {
        using var stage = new Stage();
        var (view, told) = (new MachineInfoUI(), new List<int>());
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                view._playerPic = scene.Child("Face").Child("Photo").Add(new PhotoSticker());
                scene.Child("View").Add(view);
            },
            "Boot"
        );
        // Both events write to one list, so the two zeros tell how many reports came and with what
        // value, but not which event sent which. Neither the 7 nor the 1 passed below may come
        // through.
        view._gettingMachineIndex.Add(told.Add);
        view._OnBigWinListEvent.Add(told.Add);
        view.SetMachineIndex(7);
        view.MachineIndexChange(1);
        Assert.Equal([0, 0], told);
    }

    [Fact]
    public void Each_kind_of_large_win_has_its_own_words()
    {
        using var stage = new Stage();
        var item = new MachineBigWinItem();
        stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Child("Row").Add(item);
        });
        // Three listeners share this list, so it shows which of them were told for a row and in
        // what order.
        var told = new List<string>();
        item._settingAllPlateType.Add(told.Add);
        item._settingSpinCount.Add(count => told.Add($"{count}"));
        item._settingWinTime.Add(time => told.Add($"at {time}"));
        PlayerProxy.Instance._PlayerMachineInfo.islandSeries = 2;
        foreach (var type in (string[])["jp2", "islandJp_1", "a thing"])
            item.SetData(
                new()
                {
                    WinType = type,
                    SpinCount = 12,
                    WinTime = 34,
                }
            );
        // Each row tells two things. "jp2" gives its name in capitals and the 12 spins, the
        // island's win gives its full name and the time 34 in place of the spins, and an unknown
        // type is shown as it came, with the spins.
        Assert.Equal(["JP2", "12", "Gull Rock major", "at 34", "a thing", "12"], told);
        // Without the parameter there is nothing to look the name up in: the key comes back
        // unchanged and an error is noted.
        item._IslandMachinePlatformParameter = null;
        Assert.Equal("islandJp_1", item.ReBuildMultiLanguageKey("islandJp_1"));
        Assert.Contains("[MachineBigWinItem] IslandMachinePlatformParameter == null!!!!", stage.Errors);
    }

    [Fact]
    public void What_a_machine_has_paid_is_drawn_closer_the_further_up_it_lies_and_named_only_there()
    {
        using var stage = new Stage();
        var (line, named, rate) = (new Polyline(), new List<string>(), (MachineWinRate)null!);
        stage.Show(
            scene =>
            {
                var graph = scene.Child("Graph").At(0, 0, 200, 100);
                graph.Add(line);
                // Labels come from the pool, and each tells its text to the list as it is
                // formatted. The plain format adds no separators, so the comma in "1,400" has to
                // come from the view.
                rate = scene.Add(
                    new MachineWinRate
                    {
                        _rpcRequester = Managers.Build(scene, isOnline: false).Requester,
                        _uiLineRenderer = line,
                        _redPoint = graph.Child("Last"),
                        _rateTextSample = scene
                            .Child("Numbers")
                            .Add(
                                new Pool
                                {
                                    Template = "Rate",
                                    Build = item => item.Add(new TextFormator { _Format = "{0}" })._OnFormat.Add(named.Add),
                                }
                            ),
                    }
                );
            },
            "Boot"
        );
        rate.TestDraw();
        // Rounded to three places, so that the small errors of float arithmetic do not break the
        // exact comparison.
        float[] rates = [.. line.Points.Select(static point => MathF.Round(point.Y, 3))];
        // A sample of the points, the last at index 17, so the line has at least 18, while just
        // four of them get a number.
        Assert.Equal([0.2f, 1.35f, 1.56f, 1.615f, 1.1f], [rates[0], rates[8], rates[9], rates[10], rates[17]]);
        Assert.Equal(["260", "450", "980", "1,400"], named);
    }

    [Fact]
    public void The_panel_of_halls_marks_the_players_own_and_closes_when_he_stays_there()
    {
        using var stage = new Stage();
        var (panel, told) = (new LobbyHallPanel(), new List<string>());
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                panel._TextFormator = [.. Enumerable.Range(0, 3).Select(_ => scene.Add(new TextFormator { _Format = "{0:N0}" }))];
                panel._OnRatioEvent = [new(), new(), new()];
                panel.NowHallType = [.. Enumerable.Range(0, 3).Select(hall => scene.Child($"Mark {hall}"))];
                scene.Add(panel);
            },
            "Boot"
        );
        // Only the last of the three texts and the middle one of the three events are heard, so
        // each adds a single entry to the list. "hall 1" shows that an event is told its own
        // index.
        panel._TextFormator[2]._OnFormat.Add(told.Add);
        panel._OnRatioEvent[1].Add(hall => told.Add($"hall {hall}"));
        panel._OpenLobbyHallPanel.Add(() => told.Add("open"));
        panel._CloseLobbyHallPanel.Add(() => told.Add("closed"));
        // Must be set before the panel opens: the level 2 decides which mark is lit, and choosing
        // hall 2 then means staying, which closes the panel.
        PlayerProxy.Instance.BetLevel = 2;
        panel.OpenLobbyHallPanel();
        panel.ChangeHallType(2);
        // The stake is read from the game tables here too, so the test holds when that number is
        // changed there.
        Assert.Equal([$"{GameTables.Halls.GetHallTypeBet(2).AtLeastBet:N0}", "hall 1", "open", "closed"], told);
        Assert.Equal([false, false, true], panel.NowHallType.Select(static mark => mark.Active));
    }
}
