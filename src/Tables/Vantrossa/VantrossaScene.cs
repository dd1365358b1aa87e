/*
 * Builds the race table and joins its parts by events. Build makes the proxies, controllers and
 * views, gathers the much used ones in a Client record and hands them to the Join methods, which
 * run once and leave handlers behind. JoinRoom feeds the server's state into the room and the
 * GameMachine, and the states of that machine drive the betting and the race. JoinBoard brings
 * odds, names and past winners to the board, and Move slides it away and back. The event for a
 * paid race goes from JoinRound to JoinAutoBets.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Joins the races to their table: the room tells, the board takes bets, the race is run, and the chips are paid.</summary>
static partial class VantrossaScene
{
    /// <summary>So many seconds late one still sees the race to its end.</summary>
    const int InTime = 2;

    /// <summary>What is said in passing, by number.</summary>
    const int Open = 1,
        TooLate = 2,
        ChipsStay = 3;

    /// <summary>The parts of the older client that most joins need.</summary>
    sealed record Client(
        RoomProxy Room,
        GameMachine Machine,
        BetLevelManager Levels,
        VantrossaBetController Board,
        PlayerBetController Bets,
        GameBetBetProxy Call,
        AutoBetController Again,
        PlatformManager Views,
        TipsController Tips
    );

    /// <summary>
    /// Sets the table up in an order that the pieces need: what is built early is handed on to the
    /// later builders. The layout must already hold an object named Stakes.
    /// </summary>
    public static void Build(TableParts parts)
    {
        var (scene, rules, requester) = (parts.Scene, parts.Scene.Child("Vantrossa").Fill(), parts.Managers.Requester);
        // Handlers in the whole class reach this one through BetGameProxy.Instance, so it is added
        // before anything that may ask for it.
        rules.Add(new BetGameProxy());
        // Made before the views, because the seats are built with it.
        var room = rules.Add(new RoomProxy());
        var stakes = parts.Layout.FindObject("Stakes")!;
        var views = rules.Add(new PlatformManager { PUIC = RaceBar.Build(parts), PPS = RaceSeats.Build(parts, rules, room) });
        // Given to the board here and to JoinResult below, where the reply with the top bets fills
        // it.
        var friends = rules.Add(new HoursePlayerAvatarController());
        var clock = TableClock.Face(scene, parts.Table);
        // The show comes before the board, since the view of the friends is built on its panel.
        var show = RaceStage.Build(scene);
        var (field, board, awards) = VantrossaBoard.Build(parts, rules, RaceFriends.Build(show.Panel, friends));
        // The levels begin with what Halls works out: chips and limits of the sheet times the
        // ratio of each room, so a chip of 10 is 50 where the ratio is 5. The bet proxy gets one
        // requester entry for each spot, so their number follows the sheet.
        var client = new Client(
            room,
            rules.Add(new GameMachine()),
            rules.Add(new BetLevelManager { BetLevelParameter = Halls(parts.Sheet) }),
            board,
            rules.Add(RaceChips.Panel(parts, RaceChips.Build(parts, stakes))),
            rules.Add(new GameBetBetProxy { RpcRequester = requester, _RpcRequesterPool = [.. parts.Spots.Select(_ => requester)] }),
            rules.Add(new AutoBetController()),
            views,
            PassingTips.Build(parts, RaceStage.Over + 1, "table.bet", "race.wait", "table.leaving", "race.atMost")
        );
        RaceBar.AddClock(parts, clock, room, board);

        JoinRoom(parts, rules, client);
        JoinBoard(parts, rules, room, field, board, show);
        Move(parts, board, show);
        JoinBets(parts, client, RaceFriends.Tips(parts, rules));
        JoinHand(parts, rules, client);
        // The reply and its decoding are kept apart. The engine is chosen by the id of the sheet,
        // and the developers' page uses the same decoder without a reply from the server.
        var (result, decoder) = (
            rules.Add(new GameBetGetResultProxy { RpcRequester = requester }),
            rules.Add(new VantrossaRandEngineProxy { Engine = LocalResults.EngineOf(parts.Sheet.Id) })
        );
        JoinResult(decoder, result, show, awards, friends);
        // JoinRound is an argument, so it runs before JoinAutoBets does. Its handlers for the
        // opening of the bets are therefore joined ahead of those that bet automatically.
        JoinAutoBets(parts, rules, client, JoinRound(parts, rules, client, result, show, awards, stakes));
        // Everything a player needs has to be joined above this return. What follows is there for
        // developers alone.
        if (!DeveloperTools.AreOn)
            return;
        scene.Add(new ToolPage { Title = "tools.forms", Fill = page => TableServerTools.Fill(page, requester) });
        scene.Add(new ToolPage { Title = "tools.races", Fill = page => Fill(page, decoder, show) });
    }

    /// <summary>Developers see odds and races that nobody has drawn.</summary>
    static void Fill(SceneObject page, VantrossaRandEngineProxy decoder, RaceShow show)
    {
        page.Button("tools.newOdds", Tone.Indigo, 0, 60, 340, 60).OnClick.To(decoder, static d => d.Call_GetPrizeWeightTable());
        page.Button("tools.newRace", Tone.Green, 0, -20, 340, 60)
            .OnClick.To(() =>
            {
                HackerToolProxy.Instance.Close();
                // Emptied before the draw, as Expect does it, so that Begin does not find the
                // finish of the race before.
                show.Race.HorseEndRankings = [];
                decoder.Call_GetMainGameResult();
                show.Begin();
            });
    }

    /// <summary>What may be bet in each hall, until the server has said it.</summary>
    static BetLevelParameter Halls(TableSheet sheet) =>
        new()
        {
            Bets =
            [
                .. Rooms.All.Select(room => new global::BetArray(
                    [.. sheet.Chips.Select(chip => chip * room.Ratio)],
                    [.. sheet.Spots.Select(spot => (int)spot.Limit * room.Ratio)]
                )),
            ],
        };

    /// <summary>What the newer table asks and hears is told to the older room, too.</summary>
    static void JoinRoom(TableParts parts, SceneObject rules, Client client)
    {
        var (room, machine, levels, bets) = (client.Room, client.Machine, client.Levels, client.Bets);
        var requester = parts.Managers.Requester;
        var start = rules.Add(new StartInitialization());
        start._OnStart.To(levels, static l =>
        {
            // The room has to be chosen before its values are set. These are the values known
            // beforehand, and the entry reply below sets the levels again with what the server
            // says.
            l.GetTableValue($"{BetGameProxy.Instance.GameRoomID}");
            l.SetTableBetValue();
        });
        start._OnStart.To(RaceBar.AddSign(parts), static sign => sign.CheckTitleSprie());
        start._OnStart.To(client.Views.PUIC, static chips => chips.BetUIInitialize());
        var entry = rules.Add(new GameBetEntryProxy { Command = parts.Scene.Find<BetGameEntry>(hiddenToo: true)! });
        entry._OnGameEntry.To(levels, static (l, reply) => l.SetTableBetValue(reply));
        entry._OnGameBetMini.To(client.Board, static (b, least) =>
        {
            // The new minimum must be in place before the total is checked against it.
            b.MiniBetInt = least;
            b.CheckTotalBet();
        });
        entry._OnGameBetMini.To(bets, static (b, least) => b.MiniBetInt = least);
        levels.BetLevelValueOutput.To(client.Views.PUIC, (chips, values) => RaceBar.Offer(chips, parts.Own, values));
        levels.BetLevelValueOutput.To(bets, static (b, values) => b.GetBetLevelValue(RaceChips.Levels(values)));
        levels._OnMaxBet.To(bets, static (b, most) => b.TotalMaxBet = most);
        // The most that may be bet is kept in several places: here, in the bets, and in the
        // automatic bets that JoinAutoBets joins. They agree because all three hear the same
        // event.
        levels._OnMaxBet.To(static most => BetGameProxy.Instance.TotalMaxBet = most);
        var info = rules.Add(new GameBetGetTableInfoProxy { Command = parts.Info });
        info._OnGetTableInfo.To(room, static (r, reply) => r.SetTableData(reply));
        parts.Scene.Find<BetGameDataBaseProxy>(hiddenToo: true)!._OnTableChange.To(room, static (r, push) => r.UpdateRoomData(push));
        var jackpot = parts.Scene.Find<JackPotPlayer>(hiddenToo: true)!;
        room._OnJPWin.To(jackpot, static (j, won) => j.JackPotWin = won);
        jackpot.OnShare.To(rules.Add(new GameBetJpShareProxy { RpcRequester = requester }), static s => s.GameBetJpShare());
        // Nobody waits for this answer. FreeKept gets both the call and the event that tells it is
        // done.
        var free = rules.Add(new GameBetCancelReserveProxy { RpcRequester = requester, WaitWebRequestIsDoen = false });
        TableScene.FreeKept(parts.Info, free.GameBetCancelReserve, free._OnCancelReserve);
        room._OnStatus.To(machine, static (m, status) => m.GameStatus = status);
        room._OnCheckTableAni.To(machine, static (m, status) => m.CheckTableStatusAni(status));
        // Who has been away comes into the middle of a round. A race that has only just begun is not missed.
        room._OnStatus.To(status =>
        {
            // This handler and the next share the work by one flag. While it is set, a status
            // moves the machine at once; while it is not, the end of the table info decides.
            if (parts.Table.IsFirstGetTableInfo)
                machine.CheckTableStatus(status);
        });
        parts.Info.OnGetTableInfoEndEvent.To(() =>
        {
            if (parts.Table.IsFirstGetTableInfo)
                return;
            // InTime itself still counts as in time: at 2 seconds the race is begun as usual, at 3
            // the machine waits for the next status. Other states than show wait as well.
            if (parts.Table is { Status: TableStatus.show, ThroughTime: <= InTime })
                machine.CheckTableStatus(room.Status);
            else
                machine.GameinitializationWaitStatus();
        });
        // Whoever was away while a race was run takes part in the next.
        var join = rules.Add(new GameBetJoinProxy { RpcRequester = requester });
        // Set on coming into the middle of a show, a jackpot or a celebrate, and used up at the
        // next opening. So one stay away sends one join, and who arrives while bets are open sends
        // none.
        var isLate = false;
        foreach (
            var status in (BetModule.TableStatus[])[BetModule.TableStatus.show, BetModule.TableStatus.jp, BetModule.TableStatus.celebrate]
        )
            machine[status]!.OnEnter.To(() => isLate = true);
        machine[BetModule.TableStatus.bet]!.OnStatus.To(() =>
        {
            if (isLate)
                join.GameBetJoin();
            isLate = false;
        });
    }

    /// <summary>The board makes room for the race, and slides in again when it has been seen.</summary>
    static void Move(TableParts parts, VantrossaBetController board, RaceShow show)
    {
        const float Below = -460;
        // The slot holds one slide at a time, and isOut remembers where the board is or is going.
        var (way, isOut) = (new RoutineSlot(board), false);
        board._onMoveOut.To(() => Slide(isAway: true));
        board._onMoveIn.To(() => Slide(isAway: false));
        show.OnClose.To(board, static b => b.MoveIn());
        // Whoever was away when the race began has seen none, and wants to bet.
        parts.Info.OnGetTableInfoEndEvent.To(() =>
        {
            // During a race the board stays where it is, or it would cover the horses.
            if (parts.Table.Status != TableStatus.show)
                board.MoveIn();
        });
        board._OnMiniBet.To(parts.Own.PlayerMinBetEvent.Raise);
        foreach (var spot in parts.Spots)
        {
            // Each spot has its own event, added in the order of the spots, so that the position
            // in the list is the number of the place.
            var press = new SceneEvent();
            press.To(spot.Owner.Get<BetEffectCtrl>()!, static e => e.CloseBetEffect());
            board._OnCloseBetEffect.Add(press);
        }

        void Slide(bool isAway)
        {
            // MoveIn is asked for from several sides: the end of the show, the opening of the bets
            // and the table info. The first one slides the board and the others end here, as it
            // would otherwise jump down and come in again.
            if (isOut == isAway)
                return;
            isOut = isAway;
            way.Replace(
                (isAway ? Motions.Slide(0, 0, 0, Below, Eases.In) : Motions.Slide(0, Below, 0, 0, Eases.Out)).Over(parts.Layout, 0.4)
            );
        }
    }

    static void JoinBoard(
        TableParts parts,
        SceneObject rules,
        RoomProxy room,
        HorseDiskInfoMain field,
        VantrossaBetController board,
        RaceShow show
    )
    {
        // One event of the room brings the extra data, and the odds, the field and the history
        // each take their own part from it.
        var odds = rules.Add(new VantrossaDiskOdd());
        room._OnExtraDataEvent.To(odds, static (o, extra) => o.UpdateDiskOdd(extra));
        room._OnExtraDataEvent.To(field, static (f, extra) => f.UpdateHorseDiskInfo(extra));
        odds._OnOdd.To(board, static (b, values) => b.CheckOddValue(values));
        for (var horse = 1; horse <= VantrossaSheet.Horses; horse++)
        {
            // A for loop has one variable for all its rounds. Without this copy the handlers would
            // see its last value, Horses + 1, and give each name to a horse that does not exist.
            var number = horse;
            field._OnHorseDiskDatasEvent[horse - 1].To(show.Words, (words, data) => words.Name(number, data.name));
        }

        // The plate is reckoned for six races at 82 each with 16 to spare, 508 in all. If
        // _showMaxHistory changes, this width and the 2.5 below must change with it.
        var last = parts.Stage.Child("Last winners").At(0, 166, 6 * 82 + 16, 34);
        last.Draw(TableLook.Plate);
        var history = rules.Add(new VantrossaHistoryList());
        room._OnExtraDataEvent.To(history, static (h, extra) => h.UpdateHistory(extra));
        for (var line = 0; line < history._showMaxHistory; line++)
        {
            var mark = last.Child($"Race {line}").At((line - 2.5f) * 82, 0, 78, 30);
            var picture = mark.Child("Winner").At(-24, 0, line == 0 ? 30 : 25, line == 0 ? 30 : 25).Add(new Image());
            var pair = mark.Child("Pair").At(16, 0, 46, 24).Write("", line == 0 ? Styles.Golden.Sized(17) : Styles.Text.Sized(15));
            var item = mark.Add(new VantrossaHistoryListItem());
            // A line without a race is hidden whole, with its picture and its pair.
            item._OnLayoutEvent.To(mark, static (m, isThere) => m.Active = isThere);
            // The horse comes as text and must be a whole number, since int.Parse throws on
            // anything else.
            item._OnFistEvent.To(picture, static (image, horse) => image.Sprite = RaceLook.Number(int.Parse(horse)));
            item._OnTicketEvent.To(pair, static (label, horses) => label.Text = horses);
            // Both lists of events are read by line here, so the history must have an entry in
            // each for every line up to _showMaxHistory.
            history._OnVantrossaHistoryRankArrayDataEvent[line].To(item, static (i, race) => i.UpdateHistory(race));
            history._OnCloseEvent[line].To(item, static i => i.Close());
        }
    }
}
