using BetModule;
using SlotModule;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Joins the races to their table: the room tells, the board takes bets, the race is run, and the cloth is paid.</summary>
static class VantrossaScene
{
    /// <summary>So many seconds late one still sees the race to its end.</summary>
    const int InTime = 2;

    public static void Build(TableParts parts)
    {
        var rules = parts.Scene.Child("Vantrossa").Fill();
        rules.Add(new BetGameProxy());
        var (room, machine, levels) = (rules.Add(new RoomProxy()), rules.Add(new GameMachine()), rules.Add(new BetLevelManager()));
        var result = rules.Add(new GameBetGetResultProxy { RpcRequester = parts.Managers.Requester });
        var decoder = rules.Add(new VantrossaRandEngineProxy());
        var friends = rules.Add(new HoursePlayerAvatarController());
        var show = RaceStage.Build(parts.Scene);
        // Whoever comes back in the middle of a race may have chips on it.
        parts.Own.PlayerTotalBetEvent.To(show.TooLate.FindObject("Words")!.Get<MultiLanguageFetcher>()!, static (words, bet) =>
        {
            words.SetKey(bet > 0 ? "table.leaving" : "race.wait");
            words.ReFetch();
        });
        var (field, board, awards) = VantrossaBoard.Build(parts, rules, RaceFriends.Build(show.Panel, friends));
        var tips = RaceFriends.Tips(parts, rules);
        var bets = rules.Add(new PlayerBetController());

        JoinRoom(parts, rules, room, machine, levels, board, bets);
        JoinBoard(parts, rules, room, field, board, show);
        JoinBets(room, bets, board, tips);
        var call = rules.Add(new GameBetBetProxy { Command = parts.Scene.Find<BetGameBet>(hiddenToo: true)! });
        JoinHand(parts, bets, board, call);
        JoinResult(decoder, result, show, awards, friends);
        JoinRound(parts, rules, machine, result, show, board, awards);
        JoinAutoBets(parts, rules, machine, levels, board, bets, call);
    }

    /// <summary>What the newer table asks and hears is told to the older room, too.</summary>
    static void JoinRoom(
        TableParts parts,
        SceneObject rules,
        RoomProxy room,
        GameMachine machine,
        BetLevelManager levels,
        VantrossaBetController board,
        PlayerBetController bets
    )
    {
        var entry = rules.Add(new GameBetEntryProxy { Command = parts.Scene.Find<BetGameEntry>(hiddenToo: true)! });
        entry._OnGameEntry.To(levels, static (l, reply) => l.SetTableBetValue(reply));
        entry._OnGameBetMini.To(board, static (b, least) => b.MiniBetInt = least);
        levels._OnMaxBet.To(bets, static (b, most) => b.TotalMaxBet = most);
        var info = rules.Add(new GameBetGetTableInfoProxy { Command = parts.Info });
        info._OnGetTableInfo.To(room, static (r, reply) => r.SetTableData(reply));
        parts.Scene.Find<BetGameDataBaseProxy>(hiddenToo: true)!._OnTableChange.To(room, static (r, push) => r.UpdateRoomData(push));
        var jackpot = rules.Add(new JackPotPlayer { Show = parts.Scene.Find<BetJackpotPlayer>(hiddenToo: true)! });
        room._OnJPWin.To(jackpot, static (j, won) => j.JackPotWin = won);
        room._OnStatus.To(machine, static (m, status) => m.GameStatus = status);
        // Who has been away comes into the middle of a round. A race that has only just begun is not missed.
        room._OnStatus.To(status =>
        {
            if (parts.Table.IsFirstGetTableInfo)
                machine.CheckTableStatus(status);
        });
        parts.Info.OnGetTableInfoEndEvent.To(() =>
        {
            if (parts.Table.IsFirstGetTableInfo)
                return;
            if (parts.Table is { Status: TableStatus.show, ThroughTime: <= InTime })
                machine.CheckTableStatus(room.Status);
            else
                machine.GameinitializationWaitStatus();
        });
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
        var odds = rules.Add(new VantrossaDiskOdd());
        room._OnExtraDataEvent.To(odds, static (o, extra) => o.UpdateDiskOdd(extra));
        room._OnExtraDataEvent.To(field, static (f, extra) => f.UpdateHorseDiskInfo(extra));
        odds._OnOdd.To(board, static (b, values) => b.CheckOddValue(values));
        for (var horse = 1; horse <= VantrossaSheet.Horses; horse++)
        {
            var number = horse;
            field._OnHorseDiskDatasEvent[horse - 1].To(show.Words, (words, data) => words.Name(number, data.name));
        }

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
            item._OnLayoutEvent.To(mark, static (m, isThere) => m.Active = isThere);
            item._OnFistEvent.To(picture, static (image, horse) => image.Sprite = RaceLook.Number(int.Parse(horse)));
            item._OnTicketEvent.To(pair, static (label, horses) => label.Text = horses);
            history._OnVantrossaHistoryRankArrayDataEvent[line].To(item, static (i, race) => i.UpdateHistory(race));
            history._OnCloseEvent[line].To(item, static i => i.Close());
        }
    }

    /// <summary>The server tells what is added to a place; the older board wants to know what lies there then.</summary>
    static void JoinBets(RoomProxy room, PlayerBetController bets, VantrossaBetController board, VantrossaPlayerBetTips tips)
    {
        room._OnBet.To(bet =>
        {
            if (ConversionTools.GetPlayerData(bet.PlayerID) is not { } player)
                return;
            // Quick taps on one place come as one bet with several chips there.
            int[] places = [.. (bet.locArray ?? [bet.loc]).Distinct()];
            var added = (bet.locArray ?? [bet.loc])
                .Zip(bet.betArray ?? [bet.bet])
                .ToLookup(static pair => pair.First, static pair => pair.Second);
            var sum = new BetInfo
            {
                PlayerID = bet.PlayerID,
                locArray = places,
                betArray = [.. places.Select(place => player.Bet.ElementAtOrDefault(place) + added[place].Sum())],
            };
            bets.WindowsBetChipUpdate(sum);
            board.CheckBetValue(sum);
            tips.CheckBetTisp(sum);
        });
        room._OnClearBet.To(tips, static (t, uid) => t.ClearTips(uid));
        room._OnClearBet.To(board, static (b, uid) => b.WndowsClearBet(uid));
        room._OnClearBet.To(bets, static (b, uid) => b.WindowsClearBet(uid));
        room._OnUpdateBetTipEvent.To(tips, static t => t.UpdatePlayerBetTisp());
        room._OnPlayerData.To(board, static b => b.UpdateSelfValue());
    }

    /// <summary>Taps and long presses on the places. What a press adds up to stands above its place while it lasts.</summary>
    static void JoinHand(TableParts parts, PlayerBetController bets, VantrossaBetController board, GameBetBetProxy call)
    {
        foreach (var (place, spot) in parts.Spots.Index())
        {
            var effect = spot.Owner.Get<BetEffectCtrl>()!;
            spot.Item._PressIndexEvent.To(index =>
            {
                bets.GetBetValue((int)parts.Own.PlayerBet);
                bets.PressBet(index);
            });
            spot.Item._ClickIndexEvent.To(index =>
            {
                bets.GetBetValue((int)parts.Own.PlayerBet);
                bets.OnBet(index, 1);
                board.ShowOnBetEffect(index);
            });
            board._OnPressBetValueEvent[place].To(effect, static (e, amount) => e.SetPressBetValue(amount));
            board._OnShowLongPressEffectEvent[place].To(effect, static e => e.OnLongPressEffect());
            board._OnShowOnBetEffectEvent[place].To(effect, static e => e.OnBetEffect());
        }

        foreach (var told in (BetInfoEvent[])[bets._OnSetPressBetEvent, bets._OnResetPlayerBetEvent])
        {
            told.To(board, static (b, bet) => b.ShowLongPressEffect(bet));
            told.To(board, static (b, bet) => b.UpdateTmpValue(bet));
        }

        parts.Bets._GameBetPosLimitEvent.To(bets, static (b, limits) => b.AreaMaxBet = limits);
        bets._OnBet.To(call, static (c, bet) => c.GameBetBet(bet));
        bets._OnOverPlayerAssetEvent.To(() =>
        {
            if (parts.Bets.IsBroke)
                NoChipsLeft.Tell();
            else
                WindowManager.Instance.PromptAlsoLater(Refusals.Text("BET0021"));
        });
        bets._OnOverTotalMaxBet.To(static () => Refusals.Prompt("race.most"));
        call._OnResetBetEvent.To(bets, static b => b.ResetPressCounter());
        parts.Table.TablePauseEvent.To(bets, static b => b.ResetPressCounter());

        var clock = parts.Scene.Find<TableClock>(hiddenToo: true)!;
        clock.IsQuiet = true;
        clock.OnTime.To(board, static (b, seconds) => b.playTimeAudio(seconds));
        board._onTime.To(parts.Sounds, static s => s.PlayCustomizedAudio("tick"));
    }

    static void JoinResult(
        VantrossaRandEngineProxy decoder,
        GameBetGetResultProxy result,
        RaceShow show,
        VantrossaAward awards,
        HoursePlayerAvatarController friends
    )
    {
        var (race, settlement) = (show.Race, show.Settlement);
        decoder._OnOdd.To(settlement, static (s, odds) => s.OddNumbers = odds);
        decoder._OnPlayerTotalBet.To(static bets => BetGameProxy.Instance.PlayerTotalBet = bets);
        decoder._OnEndRnaks.To(race, static (r, finish) => r.HorseEndRankings = finish);
        decoder._OnEndRnaks.To(show.Sounds, static (s, finish) => s.HorseEndRankings = finish);
        decoder._OnEndRnaks.To(settlement, static (s, finish) => s.EndRanks = finish);
        decoder._OnEndRnaks.To(awards, static (a, finish) => a.EndRanks = finish);
        decoder._OnShowRanks.To(race, static (r, places) => r.SetHoresRanking(places));
        decoder._OnShowRanks.To(show.Sounds, static (s, places) => s.setRandomRank(places));
        decoder._OnRandResultPrize.To(static prizes => BetGameProxy.Instance.RandResultprize = prizes);
        decoder._OnMutli.To(race, static (r, times) => r.HasBonus = times);
        decoder._OnMutli.To(settlement, static (s, times) => s.Mutli = times);
        result._OnResult.To(decoder, static (d, reply) => d.SetMainGameResult(reply));
        result._OnPlayerTopBetEvent.To(friends, static (f, reply) => f.Initialize(reply));
        result._OnPlayerTopBetEvent.To(show, static (s, _) => s.Begin());
        result._OnCelebrateSResult.To(decoder, static (d, reply) => d.SetGameRecord(reply));
    }

    static void JoinRound(
        TableParts parts,
        SceneObject rules,
        GameMachine machine,
        GameBetGetResultProxy result,
        RaceShow show,
        VantrossaBetController board,
        VantrossaAward awards
    )
    {
        var (pay, settlement) = (
            rules.Add(new VantrossaWinPlayer { Parts = parts }),
            rules.Add(new SettlementPlayer { WaitEffectStop = true })
        );
        var (open, running, end) = (
            machine[BetModule.TableStatus.bet]!,
            machine[BetModule.TableStatus.show]!,
            machine[BetModule.TableStatus.celebrate]!
        );
        // Who is late has the rest of a race told by the table: nothing is counted twice.
        foreach (var next in (SceneEvent[])[machine[BetModule.TableStatus.jp]!.OnStatus, end.OnStatus, open.OnStatus, open.OnEnter])
        {
            next.To(show, static s => s.Close());
            next.To(pay, static p => p.End());
        }

        open.OnStatus.To(awards, static a => a.HideAward());
        open.OnStatus.To(static () => TipsManager.Instance.StartTipsStatusEvent("bet"));
        open.OnStatus.To(board, static b => b.MoveIn());
        running.OnStatus.To(board, static b => b.MoveOut());
        running.OnStatus.To(show.Race, static r => r.HorseEndRankings = []);
        running.OnStatus.To(() => show.View.Backed = Backed());
        running.OnStatus.To(result, static r => r.GameBetGetResult());
        running.OnStatus.To(() =>
        {
            awards.BetsInfo = BetGameProxy.Instance.SelfPlayerInfo()?.Bet ?? [];
            awards.ShowAward();
        });
        running.OnEnter.To(show, static s => s.Watch());
        show.OnClose.To(awards, static a => a.PlayAwardAnimation());
        // It is paid when the race has been seen.
        running.OnStatus.To(settlement, static s => s.Play());
        show.OnEnd.To(settlement, static s => s.EffectStop());
        settlement._OnGetResult.To(pay, static p => p.Play());
        show.OnClose.To(parts.Sounds, static s => s.UnPauseCustomizedAudio("music"));
        foreach (var begins in (SceneEvent[])[running.OnStatus, running.OnEnter])
            begins.To(parts.Sounds, static s =>
            {
                // Whoever hears no horses keeps the band.
                if (World.Current.Mixer.IsOn(HouseSounds.SoundGroup))
                    s.PauseCustomizedAudio("music");
            });
        end.OnStatus.To(result, static r => r.GameCelebrateResult());
    }

    /// <summary>The horses that the player has an interest in, alone or in a pair.</summary>
    static HashSet<int> Backed()
    {
        var bets = BetGameProxy.Instance.SelfPlayerInfo()?.Bet ?? [];
        return
        [
            .. Enumerable
                .Range(1, VantrossaSheet.Horses)
                .Where(horse =>
                    bets.ElementAtOrDefault(horse - 1) > 0
                    || VantrossaSheet
                        .Pairs.Index()
                        .Any(pair =>
                            (pair.Item.One == horse || pair.Item.Other == horse)
                            && bets.ElementAtOrDefault(VantrossaSheet.Horses + pair.Index) > 0
                        )
                ),
        ];
    }

    static void JoinAutoBets(
        TableParts parts,
        SceneObject rules,
        GameMachine machine,
        BetLevelManager levels,
        VantrossaBetController board,
        PlayerBetController bets,
        GameBetBetProxy call
    )
    {
        var (run, auto, ranked) = (
            rules.Add(new AutoSpiner { ParticularSaveAutoInfo = true }),
            rules.Add(new VantrossaAutoSpin()),
            rules.Add(new AutoBetController())
        );
        levels._OnMaxBet.To(auto, static (a, most) => a.TotalMaxBet = most);
        levels.BetLevelValueOutput.To(auto, static (a, chips) => a.AreaValue = a.TotalMinBet = chips.FirstOrDefault());
        board._SendOddValue.To(ranked, static (r, odds) => r.CheckPosAndValue(odds));
        var open = machine[BetModule.TableStatus.bet]!;
        open.OnStatus.To(auto, static a => a.CheckAutoBet("bet"));
        // Who has looked away for a while bets in this race, too, if he has not done so yet.
        open.OnEnter.To(() =>
        {
            if (BetGameProxy.Instance.SelfPlayerInfo()?.Bet.Sum() == 0)
                auto.CheckAutoBet("bet");
        });
        parts.Celebration._OnReady.To(() => EndRun(parts, run));
        auto._OnAutoBetBet.To(ranked, static (r, highest, lowest) => r.AutoBetValue(highest, lowest));
        ranked._OnAutoBetEvent.To(bets, static (b, bet) => b.OnAutoBet(bet));
        bets._OnAutoBet.To(call, static (c, bet) => c.UseAutoBet(bet));
        // The same as in the last race, also for who comes back after its bets were closed.
        var running = machine[BetModule.TableStatus.show]!;
        foreach (
            var closes in (SceneEvent[])
                [
                    running.OnStatus,
                    running.OnEnter,
                    machine[BetModule.TableStatus.jp]!.OnEnter,
                    machine[BetModule.TableStatus.celebrate]!.OnEnter,
                ]
        )
            closes.To(bets, static b => b.SaveAutoBetData());
        parts.Bets.OnSameBet.To(ranked, static r => r.AutoBet());
        ranked._OnBetEvent.To(bet =>
        {
            if (bets.isCanBet(bet, false))
                call.UseSameBet(bet);
        });
        var ready = parts.Scene.Find<BetGameReady>(hiddenToo: true)!;
        auto._OnCancelReady.To(() =>
        {
            if (parts.Seats.GetSelfBetGamePlayerItem() is { IsReady: true })
                ready.GameBetReady("cancelReady");
        });
        var panel = RaceAutoPanel.Build(parts.Scene, auto);
        panel.OnOpen.To(auto, static a => a.OpenPanel());
        var button = parts.Bar.Button("slot.auto", Tone.Green, 444, 20, 112, 40, 17);
        AutoSpinerPanel.Lead(button, run, panel);
        run.OnStopAutoSpin.To(auto, static a => a.AutoBetStop());
    }

    /// <summary>A race has been seen and paid: it may be the last one that the player wanted.</summary>
    static void EndRun(TableParts parts, AutoSpiner run)
    {
        if (parts.Own.PlayerTotalBet is > 0 and var bet)
            run.StopAfter(
                PlayerProxy.Instance.PlayerScoreCredit,
                parts.Own.PlayerTotalWin / bet,
                hasJackpot: parts.Seats._JackpotWinData.Id == PlayerProxy.Instance.Id,
                hasFeature: false
            );
        run.ShowStopPanel();
    }
}

/// <summary>Pays on the cloth what the race has brought.</summary>
public sealed class VantrossaWinPlayer : PayShow
{
    public void End() => Pause();

    public void Play()
    {
        if (
            Parts.Scene.Find<HorseRaceController>(hiddenToo: true)!.HorseEndRankings is [var first, var second, ..]
            && BetGameProxy.Instance.RandResultprize is { } prizes
        )
            Show.Start(Pay([first - 1, VantrossaSheet.RankConvertBet(first, second)], prizes));
    }

    IEnumerator<Wait> Pay(int[] won, Rand_Result_prize[] prizes)
    {
        var places = Parts.Spots.Length;
        Light(won);
        yield return Wait.For(Settle([.. Enumerable.Range(0, places).Except(won)], won, [.. prizes.Select(PrizeOf)]));
        Unlight();

        // The two wins are told without the race's multiple.
        TablePrize PrizeOf(Rand_Result_prize prize)
        {
            var (hits, wins, sum) = (new int[places], new double[places], prize.win_condition!.Sum());
            foreach (var (place, win) in won.Zip(prize.win_condition!))
                (hits[place], wins[place]) = (1, sum == 0 ? 0 : (double)win * prize.total_win / sum);
            return new(hits, wins, prize.total_win);
        }
    }
}
