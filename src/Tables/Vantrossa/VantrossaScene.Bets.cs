using BetModule;

namespace BetGameModule;

/// <summary>What is bet on a race: by hand, once more, and by itself.</summary>
static partial class VantrossaScene
{
    /// <summary>The server tells what is added to a place; the older panel wants to know what lies there then.</summary>
    static void JoinBets(TableParts parts, Client client, VantrossaPlayerBetTips tips)
    {
        var (room, bets, board, seats, call) = (client.Room, client.Bets, client.Board, client.Views.PPS, client.Call);
        // The player's own bets lie there when they are answered.
        room._OnBet.To(bet =>
        {
            if (bet.PlayerID != PlayerProxy.Instance.Id)
                Take(bet);
        });
        foreach (var made in (BetInfoEvent[])[call._OnGameBet, call._OnAutoBetSuccessEvent])
            made.To(bet =>
            {
                if (!call.IsOvertaken)
                    Take(bet);
            });
        call.OnOvertaken.To(parts.Info, static i => i.GetTableInfo());
        call.OnLost.To(parts.Info, static i => i.Return());
        room._OnClearBet.To(tips, static (t, uid) => t.ClearTips(uid));
        // Whoever sits down there next has not bet that.
        room._OnRemovePlayer.To(tips, static (t, uid) => t.ClearTips(uid));
        room._OnClearBet.To(board, static (b, uid) => b.WndowsClearBet(uid));
        room._OnClearBet.To(bets, static (b, uid) => b.WindowsClearBet(uid));
        room._OnClearBet.To(_ => TellStakes());
        room._OnClearBet.To(bets, static (b, _) => b.CheckPlayerTotalBet());
        room._OnUpdateBetTipEvent.To(tips, static t => t.UpdatePlayerBetTisp());
        room._OnPlayerData.To(board, static b => b.UpdateSelfValue());
        room._OnPlayerData.To(TellStakes);
        bets._OnTotalBet.To(client.Views.PUIC, static (chips, total) => chips.RoundBetGet(total));
        board._OnClearStatusEvent.To(client.Views.PUIC, (chips, may) => chips.SetClearButton(may && parts.Table.Status == TableStatus.bet));
        parts.On(TableStatus.bet).ExitEvent.To(client.Views.PUIC, static chips => chips.SetClearButton(false));
        // A snapshot still has the stakes of a race that has been paid.
        parts.Info.OnGetTableInfoEndEvent.To(() =>
        {
            if (room.Status is "bet" or "show")
                bets.CheckPlayerBetChip();
        });

        void Take(BetInfo bet)
        {
            if (ConversionTools.GetPlayerData(bet.PlayerID) is not { } player)
                return;
            var added = PlayerBetController.Added(bet).ToLookup(static chips => chips.Place, static chips => chips.Value);
            int[] places = [.. added.Select(static place => place.Key)];
            var sum = new BetInfo
            {
                PlayerID = bet.PlayerID,
                locArray = places,
                betArray = [.. places.Select(place => player.Bet.ElementAtOrDefault(place) + added[place].Sum())],
            };
            bets.WindowsBetChipUpdate(sum);
            board.CheckBetValue(sum);
            tips.CheckBetTisp(sum);
            TellStakes();
        }

        void TellStakes()
        {
            foreach (var player in BetGameProxy.Instance._playerInfo)
                seats.TotalScoreEvent[player.Index].Raise(player.Bet.Sum());
        }
    }

    /// <summary>Taps and long presses on the places. What a press adds up to stands above its place while it lasts.</summary>
    static void JoinHand(TableParts parts, SceneObject rules, Client client)
    {
        var (bets, board, call, tips) = (client.Bets, client.Board, client.Call, client.Tips);
        foreach (var (place, spot) in parts.Spots.Index())
        {
            var (button, effect) = (spot.Owner.Add(new ButtonInvoke()), spot.Owner.Get<BetEffectCtrl>()!);
            spot.Item._PressIndexEvent.To(button, static (b, _) => b.OnBetLongPress());
            spot.Item._ClickIndexEvent.To(button, static (b, _) => b.OnBetClick());
            button._OnBetValue.To(bets, static (b, index) => b.PressBet(index));
            button._OnBetClick.To(bets, static (b, index, count) => b.OnBet(index, count));
            button._OnBetClick.To(board, static (b, index, _) => b.ShowOnBetEffect(index));
            board._OnPressBetValueEvent[place].To(effect, static (e, amount) => e.SetPressBetValue(amount));
            board._OnShowLongPressEffectEvent[place].To(effect, static e => e.OnLongPressEffect());
            board._OnShowOnBetEffectEvent[place].To(effect, static e => e.OnBetEffect());
        }

        parts.Layout.Add(new GameButtonControlle { ButtonRoots = [parts.Layout] });
        client.Views.PUIC.BetSelectValueOutput.To(bets, static (b, value) => b.GetBetValue(value));
        foreach (var told in (BetInfoEvent[])[bets._OnSetPressBetEvent, bets._OnResetPlayerBetEvent])
        {
            told.To(board, static (b, bet) => b.ShowLongPressEffect(bet));
            told.To(board, static (b, bet) => b.UpdateTmpValue(bet));
        }

        parts.Bets._GameBetPosLimitEvent.To(bets, static (b, limits) => b.AreaMaxBet = limits);
        bets._OnBet.To(call, static (c, bet) => c.GameBetBet(bet));
        bets._OnAutoBet.To(call, static (c, bet) => c.UseAutoBet(bet));
        // Until the answer comes he sees them lie there, or he would put down more.
        foreach (var made in (BetInfoEvent[])[bets._OnBet, bets._OnAutoBet])
            made.To(bet =>
            {
                parts.Sounds.PlayCustomizedAudio("chip");
                foreach (var (place, value) in PlayerBetController.Added(bet))
                    parts.Flights.Fly(RaceSeats.PlaceOf(parts, 0), parts.Spots[place].Owner, value, 0.28, stays: () => call.IsOnItsWay);
            });
        // All hear which horses he has picked, each once in a race.
        HashSet<int> picked = [];
        parts.Table.RefreshSpinIdEvent.To(picked.Clear);
        bets._OnBet.To(bet =>
        {
            if (BetGameProxy.Instance.PlayerCount() > 1 && picked.Add(bet.betIndex))
                ZelkPlusBetModuleProxy.Instance.Says.SendBetInfo(bet);
        });
        bets._OnOverPlayerAssetEvent.To(() =>
        {
            if (parts.Bets.IsBroke)
                NoChipsLeft.Tell();
            // Whoever lets his bets be made may not be looking.
            else if (AutoSpiner.Instance.CurrentCount > 0 || client.Again.ContinuousAutoBet)
                WindowManager.Instance.PromptAlsoLater(Wording.Of("BET0021"));
            else
                tips.SetAssetsTipsData();
        });
        bets._OnOverTotalMaxBet.To(tips, static t => t.SetBetTipsData());
        call._OnResetBetEvent.To(bets, static b => b.ResetPressCounter());
        parts.Table.TablePauseEvent.To(bets, static b => b.ResetPressCounter());
        board._onTime.To(parts.Sounds, static s => s.PlayCustomizedAudio("tick"));
        var clear = rules.Add(new BetGameClearBet { RpcRequester = parts.Managers.Requester });
        clear.OnClearBet.To(bets, static b => b.WindowsClearBet());
        clear.OnClearBet.To(board, static b => b.WndowsClearAllBet());
        clear.OnClearBet.To(bets, static b => b.CheckPlayerTotalBet());
        clear.OnClearBet.To(client.Views.PUIC, static chips => chips.SetClearButton(false));
        RaceBar.AddSame(client.Views.PUIC, client.Again, client.Room);
        RaceBar.AddClear(client.Views.PUIC, client.Again, call, clear);
    }

    static void JoinAutoBets(TableParts parts, SceneObject rules, Client client, SceneEvent onPaid)
    {
        var (machine, levels, board, bets, call, ranked, choice) = (
            client.Machine,
            client.Levels,
            client.Board,
            client.Bets,
            client.Call,
            client.Again,
            client.Views.PUIC
        );
        var (run, auto) = (rules.Add(new AutoSpiner { ParticularSaveAutoInfo = true }), rules.Add(new VantrossaAutoSpin()));
        levels._OnMaxBet.To(auto, static (a, most) => a.TotalMaxBet = most);
        levels.BetLevelValueOutput.To(auto, static (a, chips) => a.AreaValue = a.TotalMinBet = chips.FirstOrDefault());
        board._SendOddValue.To(ranked, static (r, odds) => r.CheckPosAndValue(odds));
        var open = machine[BetModule.TableStatus.bet]!;
        open.OnStatus.To(choice, static c => c.BetUIInitialize());
        machine._OnInitialization.To(choice, static c => c.UISwitch(false));
        open.OnStatus.To(auto, static a => a.CheckAutoBet("bet"));
        open.OnStatusAni.To(auto, static a => a.SetAutoBetStateChange());
        open.OnStatus.To(Again);
        // Who has looked away for a while bets in this race, too, if he has not done so yet.
        open.OnEnter.To(() =>
        {
            if (call.IsOnItsWay || BetGameProxy.Instance.SelfPlayerInfo()?.Bet.Sum() != 0)
                return;
            auto.CheckAutoBet("bet");
            Again();
        });
        onPaid.To(() => EndRun(parts, run));
        auto._OnAutoBetBet.To(ranked, static (r, highest, lowest) => r.AutoBetValue(highest, lowest));
        auto._AutoBetStateChange.To(choice, static (c, isOn) => c.UISwitch(isOn));
        // Bets make themselves in one way at a time.
        auto._AutoBetStateChange.To(ranked, static (r, isOn) =>
        {
            if (isOn && r.ContinuousAutoBet)
                r.SetContinueAutoBet(false);
        });
        ranked._OnAutoBetEvent.To(bets, static (b, bet) => b.OnAutoBet(bet));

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
        ranked._OnStart.To(ranked, static r => r.CheckContinueBetLayout());
        ranked._OnBetEvent.To(bets, static (b, bet) => b.OnBet(bet));
        call._OnGameBet.To(ranked, static (r, _) => r.WaitAutoBetSend = true);
        foreach (var refused in (SceneEvent[])[bets._OnOverPlayerAssetEvent, bets._OnOverTotalMaxBet, call._OnResetBetEvent])
            refused.To(ranked, static r =>
            {
                // What he bets by hand besides may be refused. The last bets come again all the same.
                if (r is { ContinuousAutoBet: true, WaitAutoBetSend: false })
                    r.SetContinueAutoBet(false);
                r.WaitAutoBetSend = true;
            });

        var ready = RaceBar.AddReady(
            parts,
            client.Room,
            call,
            rules.Add(new BetGameDebugProxy { RpcRequester = parts.Managers.Requester })
        );
        call._OnAutoBetReady.To(ready, static (r, _) => r.SendBetReady());
        // Who sits alone need not wait with bets that are made by themselves.
        call._OnAutoBetSuccessEvent.To(ready, static (r, _) =>
        {
            if (BetGameProxy.Instance.PlayerCount() == 1)
                r.SendBetReady();
        });
        auto._OnCancelReady.To(ready, static r =>
        {
            if (BetGameProxy.Instance.SelfPlayerInfo() is { Ready: true })
                r.SendBetCancelReady();
        });
        var panel = RaceAutoPanel.Build(parts.Scene, auto, run);
        panel.OnOpen.To(auto, static a => a.OpenPanel());
        var button = parts.Bar.Button("slot.auto", Tone.Green, 444, 20, 112, 40, 17);
        AutoSpinerPanel.Lead(button, run, panel);
        run.OnStopAutoSpin.To(auto, static a => a.AutoBetStop());

        void Again()
        {
            // Whoever is asked whether he wants to go makes none meanwhile.
            if (!MachineGameReserved.IsAsking)
                ranked.Play();
        }
    }

    /// <summary>A race has been seen and paid: it may be the last one that the player wanted.</summary>
    static void EndRun(TableParts parts, AutoSpiner run)
    {
        if (parts.Own.PlayerTotalBet is > 0 and var bet)
            run.CheckAutoBetStop(parts.Own.PlayerTotalWin / bet, hasJackpot: parts.Seats._JackpotWinData.Id == PlayerProxy.Instance.Id);
        run.ShowStopPanel();
    }
}
