/*
 * Carries a race from the close of the bets to the payment. Its methods run once at set-up and
 * join events, and the handlers they leave behind do the work later. When the machine reaches
 * show, Expect clears the last race, starts the players and asks the server for the result.
 * JoinResult passes that reply through the decoder to those who show it. The end of the show stops
 * the race player and then the settlement, whose result starts the paying of the places. At
 * celebrate the score player takes over, and ShowMoney raises the event that JoinRound returns.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>From the closing of the bets to the last chip that is paid.</summary>
static partial class VantrossaScene
{
    /// <summary>
    /// Joins the way of the values and asks for nothing itself. A reply goes into the decoder,
    /// which raises one event for each kind of value. The finish has four takers, so whatever else
    /// needs it must be joined here as well.
    /// </summary>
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
        // The show is begun from here when the reply comes, and from race._OnStart too. Expect
        // empties the rankings before it plays the race, so a start that comes before the reply
        // does not find the last finish.
        result._OnPlayerTopBetEvent.To(show, static (s, _) => s.Begin());
        result._OnCelebrateSResult.To(decoder, static (d, reply) => d.SetGameRecord(reply));
    }

    /// <returns>Hears that a race has been seen and paid.</returns>
    static SceneEvent JoinRound(
        TableParts parts,
        SceneObject rules,
        Client client,
        GameBetGetResultProxy result,
        RaceShow show,
        VantrossaAward awards,
        SceneObject stakes
    )
    {
        var (machine, board, seats, tips) = (client.Machine, client.Board, client.Views.PPS, client.Tips);
        var (race, settlement, pay, score) = (
            rules.Add(new BetModule.SpinPlayer()),
            rules.Add(new SettlementPlayer { WaitEffectStop = true }),
            rules.Add(new PayResultPlayer { PlayerBetControllerRoot = stakes, delayTime = 0.5f }),
            rules.Add(
                new BetModule.ScorePlayer
                {
                    BigwinEffectName = TableEffects.BigWin,
                    effectTime = 5,
                    _EffectRoot = parts.Scene.Child("Large win").Fill(),
                }
            )
        );
        // For each state OnStatus stands for reaching it while one watches, and OnEnter for coming
        // into the middle of it. Many joins below take just one of the two, so a new handler has
        // to choose.
        var (open, running, end) = (
            machine[BetModule.TableStatus.bet]!,
            machine[BetModule.TableStatus.show]!,
            machine[BetModule.TableStatus.celebrate]!
        );
        var jackpot = machine[BetModule.TableStatus.jp]!;
        // Who is late has the rest of a race told by the table: nothing is counted twice.
        foreach (var next in (SceneEvent[])[jackpot.OnStatus, end.OnStatus, open.OnStatus, open.OnEnter])
        {
            next.To(show, static s => s.Close());
            next.To(pay, static p => p.End());
        }

        // open.OnEnter is not in this list: chips that lie there when someone comes into open
        // betting belong to the race still to be run.
        foreach (var paid in (SceneEvent[])[jackpot.OnStatus, jackpot.OnEnter, end.OnStatus, end.OnEnter, open.OnStatus])
            paid.To(client.Bets, static b => b.TakeChips());

        foreach (var begins in (SceneEvent[])[open.OnStatus, open.OnEnter])
        {
            begins.To(seats, static s => s.PlayerWinStop());
            begins.To(seats, static s => s.PlayerBigWinStop());
            begins.To(awards, static a => a.HideAward());
        }

        open.OnStatus.To(tips, static t => t.PlayTips(Open));
        open.OnStatus.To(board, static b => b.MoveIn());
        running.OnStatus.To(board, static b => b.MoveOut());
        running.OnStatus.To(seats, static s => s.PlayerReadyOffAll());
        running.OnStatus.To(Expect);
        // Whoever sees a race already goes on seeing it.
        running.OnEnter.To(() =>
        {
            // A race that is on the panel goes on. Without this return Expect would empty its
            // rankings and ask for the result a second time.
            if (show.Panel.Active)
                return;
            show.Watch(parts.Table.ThroughTime);
            Expect();
        });
        // Whoever comes back in the middle of a race may have chips on it.
        running.OnEnter.To(tips, t => t.PlayerWaitNewBureau(BetGameProxy.Instance.SelfPlayerInfo()?.Bet.Sum() > 0 ? ChipsStay : TooLate));
        // ClearView remembers the text it finds, so it is joined after the tip that it is meant to
        // take away.
        running.OnEnter.To(() => tips.Run(ClearView()));
        // Whoever has looked away for a moment still sees what he has won.
        var prize = parts.Scene.Find<JackPotPlayer>(hiddenToo: true)!;
        foreach (var over in (SceneEvent[])[jackpot.OnEnter, end.OnEnter])
            over.To(tips, t =>
            {
                // The waiting text would talk over a jackpot or a score that is still being shown,
                // so it comes when neither runs.
                if (!prize.IsRunning && !score.IsRunning)
                    t.PlayLoopTips(PassingTips.Waiting);
            });
        show.OnClose.To(awards, static a => a.PlayAwardAnimation());

        // A great win that the server leaves to the game to tell.
        var praise = new Ask(parts.Managers.Requester, "/api/marquee/send") { Refusing = Refusing.NotAtAll };
        result._OnMarqueeEvent.To(news =>
        {
            if (news.Length > 0)
                praise.Send(new() { ["marqueeList"] = news });
        });

        // The race is run when its result is there, and it is paid when the race has been seen.
        result._OnPlayerTopBetEvent.To(race, static (r, _) => r.GetGameResult = true);
        race._OnStart.To(show, static s => s.Begin());
        // From here one player hands over to the next: the show ends, the race stops, the
        // settlement stops, and the settlement's result starts the paying.
        show.OnEnd.To(race, static r => r.EffectStop());
        race._OnStop.To(settlement, static s => s.EffectStop());
        settlement._OnGetResult.To(() =>
        {
            // Horses count from 1 and places from 0. A finish that begins 3, 5 gives place 2 for
            // the winner and the place that RankConvertBet finds for the pair 3 and 5. With fewer
            // than two horses known the prizes stay as they came.
            if (show.Race.HorseEndRankings is [var first, var second, ..])
                TellPlaces(parts.Spots.Length, [first - 1, VantrossaSheet.RankConvertBet(first, second)]);
        });
        // Joined after TellPlaces, because the paying needs hit flags and wins by place, not the
        // two wins that the reply holds.
        settlement._OnGetResult.To(pay, static p => p.Play());
        pay._OnHitFlag.To(hits => Light(parts, hits));
        pay._OnHitFlag.To(seats, static (s, _) => s.PlayerWinPlay());
        pay._OnStart.To(parts.Sounds, static s => s.PlayCustomizedAudio(OwnWin() > 0 ? "win" : "chips"));
        pay._OnStop.To(() => Light(parts, []));
        pay._OnStop.To(() =>
        {
            // Where this show is late, the end of the round tells all that he has won.
            if (OwnWin() is not (> 0 and var win) || client.Room.Status != $"{BetModule.TableStatus.show}")
                return;
            client.Views.PUIC.WinCountGet();
            RaceSeats.PlaceOf(parts, 0).Rise($"+{win:N0}");
        });

        // It starts as true, so nothing is paid out before a celebrate has been reached through
        // OnStatus. Who comes into the middle of a celebrate leaves it true, and the next opening
        // raises no onPaid for him.
        var (isPaid, onPaid) = (true, new SceneEvent());
        end.OnStatus.To(() => isPaid = false);
        // Taken back before the result is asked for below. The other way round, a quick answer
        // could be wiped out and the score player would go on waiting.
        end.OnStatus.To(score, static s => s.GetResult = false);
        end.OnStatus.To(score, static s => s.Play());
        end.OnStatus.To(result, static r => r.GameCelebrateResult());
        result._OnCelebrateSResult.To(score, static (s, _) => s.GetResult = true);
        score._OnStart.To(seats, static s => s.PlayerBigWinPlay());
        score._OnBigWin.To(parts.Sounds, static (s, _) => s.PlayCustomizedAudio("bigWin"));
        score._OnScoreWash.To(parts.Sounds, static (s, _) => s.PlayCustomizedAudio("chips"));
        score._OnScoreWash.To(client.Views.PUIC, static (chips, _) => chips.WinCountGet());
        score._OnEffect.To(ShowMoney);
        // Nobody waits for his money longer than for the next race.
        open.OnStatus.To(score, static s => s.OnStopScorePlayer());
        // The fallback when the score effect has not come by the next opening. If it has, isPaid
        // is true and this call does nothing.
        open.OnStatus.To(ShowMoney);

        show.OnClose.To(parts.Sounds, static s => s.UnPauseCustomizedAudio("music"));
        foreach (var begins in (SceneEvent[])[running.OnStatus, running.OnEnter])
            begins.To(parts.Sounds, static s =>
            {
                // Whoever hears no horses keeps the band.
                if (World.Current.Mixer.IsOn(HouseSounds.SoundGroup))
                    s.PauseCustomizedAudio("music");
            });

        // JoinAutoBets hears this to count the round and to see whether the automatic run has to
        // stop.
        return onPaid;

        // What he has read must not hide the horses from him.
        IEnumerator<Wait> ClearView()
        {
            // Read when the routine starts. After four seconds the tip goes only if it still says
            // the same and the view has something in it, so a newer message is left alone.
            var words = tips.TipsText.Text;
            yield return Wait.RealSeconds(4);
            if (tips.TipsText.Text == words && !show.View.IsEmpty)
                tips.Tips.Active = false;
        }

        void Expect()
        {
            // The resets come first and the request last, since the reply fills in the rankings
            // and sets GetGameResult again. The bets are read now, while they are still those of
            // this race.
            show.Race.HorseEndRankings = [];
            show.View.Backed = Backed();
            awards.BetsInfo = BetGameProxy.Instance.SelfPlayerInfo()?.Bet ?? [];
            awards.ShowAward();
            race.GetGameResult = false;
            race.Play();
            settlement.Play();
            result.GameBetGetResult();
        }

        void ShowMoney()
        {
            // The score effect and the next opening both lead here, and the first of them wins. So
            // onPaid is raised at most once for each celebrate.
            if (isPaid)
                return;
            isPaid = true;
            seats.UpdatePlayerCelebrateData();
            parts.Seats.StartScoreWash();
            onPaid.Raise();
        }
    }

    /// <summary>
    /// Without a prize for the player this is 0, which callers take as no win.
    /// </summary>
    static int OwnWin() => BetGameProxy.Instance.SelfRandResultPrize()?.total_win ?? 0;

    static void Light(TableParts parts, int[] hits)
    {
        // Changes a spot only when its light differs from the hit. Places beyond the end of hits
        // count as 0, so an empty array puts out the lights.
        foreach (var (place, spot) in parts.Spots.Index())
            if (spot.IsWinner != hits.ElementAtOrDefault(place) > 0)
                spot.IsWinner = !spot.IsWinner;
    }

    /// <summary>A race tells two wins, without its multiple. The chips want to know what each place has brought.</summary>
    static void TellPlaces(int places, int[] won)
    {
        var table = BetGameProxy.Instance;
        // Each place gets a flag: with 5 places and won [1, 3] they are 0, 1, 0, 1, 0.
        table.TotalRandResultprize = new() { hit_flag = [.. Enumerable.Range(0, places).Select(place => won.Contains(place) ? 1 : 0)] };
        foreach (var prize in table.RandResultprize ?? [])
        {
            // Call this once for each result. It replaces the wins in the prizes themselves, and a
            // second pass would take the first two places for the two wins.
            var (wins, sum) = (new int[places], prize.win_condition!.Sum());
            // Shares out total_win, which has the multiple in it, in proportion to the two wins.
            // With 300 and 100 and a total of 800 the places get 600 and 200. Fractions are
            // dropped, the long keeps the product from overflowing, and a sum of 0 gives 0 instead
            // of a division by zero.
            foreach (var (place, win) in won.Zip(prize.win_condition!))
                wins[place] = sum == 0 ? 0 : (int)((long)win * prize.total_win / sum);
            prize.win_condition = wins;
        }
    }

    /// <summary>The horses that the player has an interest in, alone or in a pair.</summary>
    static HashSet<int> Backed()
    {
        // Single horses come first in the bets and the pairs follow. Chips on place 2 back horse
        // 3, and chips on place Horses + 0 back both horses of the first pair. Without a player,
        // or with a short list, nothing is backed.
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
}
