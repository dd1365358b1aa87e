/*
 * Plays the Ondravel machine on a real Stage and checks its jackpots, its pig and its bonus games.
 * The first tests go the player's way: they set a wish on the server, spin and wait, then compare
 * the jackpot proxy's amounts through Grand and Worth. The long last test calls the components
 * directly, and its steps build on one another: the bank's size, the backend type and the texts
 * gathered by listeners are carried from one step to the next. Moving a step there changes what
 * the later ones expect.
 */
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class OndravelEveningTests
{
    [Fact]
    public void The_pigs_own_jackpots_grow_with_each_spin_until_they_are_won()
    {
        using var evening = new Evening().Sit("Ondravel");
        // Worth gives the third and the fourth jackpot, so 2200 and 800 are what these two start
        // from.
        Assert.Equal([2200, 800], Worth());
        Play(evening, "win");
        Assert.Equal([2201, 801], Worth());
        Play(evening, "jackpot coins");
        var told = SlotsMachine.Instance.Backend.APIResult.Map("spinData");
        var won = told.Int("rmqvPrizeType", 0);
        // No larger one belongs to this bet, and no coin promises one.
        Assert.All(told.List<int>("rmqvJpSignIndex").Append(won), static kind => Assert.InRange(kind, 3, 4));
        // The winning spin adds one to both as well, so 2201 and 801 become 2202 and 802 before
        // the won one falls back to its start. Kind 3 leaves 2200 and 802, kind 4 leaves 2202 and
        // 800.
        Assert.Equal(won == 3 ? [2200, 802] : [2202, 800], Worth());
        evening.AssertSameAsServer();
    }

    [Fact]
    public void The_grand_jackpot_goes_on_in_the_free_games_from_where_it_was_seen()
    {
        using var evening = new Evening().Sit("Ondravel");
        evening.WaitFor("the jackpot", static () => Grand > 0);
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        var seen = Grand;
        evening.WaitFor("the free games", () =>
        {
            // The amount is noted only while the main game is on and the proxy has one. Grand is 0
            // when there is no proxy, and taking that over during the change of scenes would make
            // the lower bound below worthless.
            if (evening.IsIn("Ondravel_MainGame") && Grand is > 0 and var now)
                seen = now;
            return evening.IsIn("Ondravel_FreeGame");
        });
        evening.WaitFor("the jackpot there", static () => Grand > 0);
        // The jackpot may climb on between the two looks, but by no more than 0.2 percent: seen at
        // 1,000,000 it may be at 1,002,000 at most. Starting anew from a lower amount fails on the
        // lower bound.
        Assert.InRange(Grand, seen, seen * 1.002);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Lists come quicker than they are climbed to.</summary>
    [Fact]
    public void A_newer_list_of_jackpots_waits_until_the_last_one_has_been_reached()
    {
        using var evening = new Evening().Sit("Ondravel");
        evening.WaitFor("the jackpot", static () => Grand > 0);
        var jackpots = Ondravel_JackpotProxy.Instance;
        // Lists are told apart by reference here, so a newer list counts as new even if its
        // amounts are the same.
        var first = jackpots.Ondravel_NextJackpots;
        evening.WaitFor("a newer list", () => jackpots.Ondravel_ServerJackpots != first);
        // The newer list has come from the server by now, yet the one being climbed to must still
        // be the same object. It is replaced only later, which the next wait sees.
        Assert.Same(first, jackpots.Ondravel_NextJackpots);
        evening.WaitFor("the climb to it", () => jackpots.Ondravel_NextJackpots != first);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Another server may keep all four. Those of which it says nothing are the player's own.</summary>
    [Fact]
    public void A_jackpot_is_worth_what_the_list_tells()
    {
        using var evening = new Evening().Sit("Ondravel");
        evening.WaitFor("the jackpots", static () => Grand > 0);
        var jackpots = Ondravel_JackpotProxy.Instance;
        // The entry names this very game and gives four amounts, from the largest to the smallest.
        // Worth looks at the last two, hence 7000 and 600 instead of the 2200 and 800 that are the
        // player's own.
        jackpots.ServerJpList([
            new Dictionary<string, object?>
            {
                ["gameId"] = jackpots.GameID,
                ["room"] = 0L,
                ["rmqvJp"] = new List<object?> { 900_000L, 80_000L, 7000L, 600L },
            },
        ]);
        jackpots.Response(jackpots.Ondravel_ServerJackpots);
        evening.Stage.Run(0.1);
        Assert.Equal([7000, 600], Worth());
    }

    [Fact]
    public void The_pig_and_his_games_do_what_they_are_told()
    {
        using var evening = new Evening().Sit("Ondravel");
        var (stage, pig) = (evening.Stage, Find<Ondravel_PigPlayer>());
        pig.BathProportion = 100;
        pig.SetIdle("look");
        stage.Run(0.1);
        // A bath proportion of 100 leaves 0 for looking, so the outcome of SetIdle is not left to
        // chance.
        Assert.Equal((0, Ondravel_Status.Bath), (pig.LookProportion, pig.Ondra_Status));
        pig.PlayMoney();
        stage.Run(0.1);
        Assert.Equal(Ondravel_Status.Play, pig.Ondra_Status);
        var told = Find<Ondravel_EventInstruction>();
        // An empty pile must leave the money invisible, alpha 0, and a pile of one must show it,
        // alpha 1. CheckStatus has to run after Keep, since the alpha is read right behind it.
        foreach (var (pile, isSeen) in (ReadOnlySpan<(int, float)>)[(0, 0), (1, 1)])
        {
            pig.Keep(pile);
            told.CheckStatus();
            Assert.Equal(isSeen, pig.Money.Alpha);
        }

        var (bank, broken) = (Find<Ondravel_PigBankAniPlayer>(), 0);
        bank.OnWin.Add(() => broken++);
        // Kept at 3, the bank gets one more coin and is then won: it breaks once and starts over
        // at size 1. The steps below count on that size.
        bank.Keep(3);
        bank.TestGet();
        stage.Run(2);
        bank.TestWin();
        stage.Run(3);
        Assert.Equal((1, 1), (broken, bank.Status));

        // An engine on this machine says nothing of sizes: each coin is counted.
        SlotsMachine.Instance._BackendType = BackendType.Dll;
        (bank.Interval, pig.Interval) = (1, 1);
        pig.Keep(0);
        for (var size = 2; size < 4; size++)
        {
            bank.TestGet();
            pig.GetCoin();
            pig.ActerUp();
            stage.Run(2);
            Assert.Equal((size, size), (bank.Status, pig.Status));
        }

        // Its jackpots rise by themselves, and it pays what is shown.
        var (jackpots, sounds) = (Ondravel_JackpotProxy.Instance, 0);
        var engine = SlotsMachine.Instance.Owner.Add(new DllSlotMachineBackend());
        jackpots.SetJpBase();
        var start = Grand;
        stage.Run(2.5);
        // In 2.5 seconds the jackpot takes two whole steps of one. The engine's first pool must
        // hold the same amount, or it would pay something else than what is shown.
        Assert.Equal((start + 2, start + 2), (Grand, engine.Pools[0]));

        SlotsMachine.Instance._BackendType = BackendType.Server;
        bank.TestWin();
        stage.Run(3);
        Assert.Equal((1, 3), (broken, bank.Status)); // it is not full

        // He spills even what he has not got, as soon as he is at leisure.
        var spilled = 0;
        // The listener is there before the spray is asked for, and the status is put to 0, so the
        // one spill and the status of 1 afterwards come from this call alone.
        pig.OnSprayed.Add(() => spilled++);
        (pig.BathProportion, pig.Status) = (0, 0);
        pig.CharacterSpray();
        stage.Run(0.7);
        // After 0.7 seconds nothing has been spilled yet, which shows that he finishes what he is
        // at before he sprays.
        Assert.Equal((0, 0), (pig.Status, spilled));
        evening.WaitFor("his coins", () => spilled == 1);
        Assert.Equal(1, pig.Status);

        // The climb under the other backend has moved the amounts, and this puts the player's own
        // two back to 2200 and 800.
        jackpots.SetJpInfoDefult();
        Assert.Equal([2200, 800], Worth());
        told.OnAudio.Add(() => sounds++);
        told.PlayAudio();
        Assert.Equal(1, sounds);

        var (banks, chosen, isOver) = (Find<Ondravel_PigBankGamePlayer>(), -1, false);
        (banks.Win, banks.WinArray) = (50, [10, 50, 20, 50, 30, 40]);
        // The index is copied when the choice is told, because the player resets ClickPigIndex to
        // 99 by the end. If no choice were told, chosen would stay at -1 and the lookup below
        // would throw.
        banks.OnSelect.Add(() => chosen = banks.ClickPigIndex);
        banks.OnStop.Add(() => isOver = true);
        banks.Initial();
        stage.Run(2);
        banks.CanvasOrder(true);
        banks.RandGetPigBank();
        // A second click on a neighbour must change nothing. The remainder keeps the index within
        // the six banks, so after bank 5 comes bank 0.
        banks.ClickPigIndex = (chosen + 1) % 6; // one is enough
        evening.WaitFor("the banks' end", () => isOver);
        // Sorted, since which bank gets which amount is not fixed. What matters is that the six
        // amounts are there and none is lost or doubled by the swap.
        Assert.Equal([10, 20, 30, 40, 50, 50], banks.ondravel_PigBankSymbols.Select(static symbol => symbol.Score).Order());
        Assert.Equal((50, 99, 0), (banks.ondravel_PigBankSymbols[chosen].Score, banks.ClickPigIndex, banks.WinArray.Length));

        var (coins, kinds) = (Find<Ondravel_BonusGamePlayer>(), "");
        coins.SpinData = new()
        {
            ["spinData"] = new Dictionary<string, object?>
            {
                ["rmqvJpSignIndex"] = new List<object?> { 4, 3, 4, 255, 4 },
                ["rmqvPrizeType"] = 4,
                ["rmqvWin"] = 800,
            },
        };
        // The 255 in the reply is left out and the rest keeps its order, so five entries become
        // four coins.
        Assert.Equal([4, 3, 4, 4], coins.JpWinArr);
        coins.OnListen.Add(kind => kinds += $"two of {kind}, ");
        coins.OnScore.Add(kind => kinds += $"won {kind}");
        coins.OnStop.Add(() => kinds += ", over");
        coins.TestPlay();
        // Each time the timer asks, a coin is chosen one frame later rather than within the event
        // itself. The game thus plays to its end without a click.
        coins.OnTimer.Add(() => coins.Run(Choose(coins)));
        evening.WaitFor("the coins' end", () => kinds.Contains("over"));
        // Three coins are of kind 4 and one of kind 3. The second 4 is announced once, the third
        // wins, and the lone 3 never makes a pair, so the text names 4 alone.
        Assert.Equal("two of 4, won 4, over", kinds);
        Assert.Equal((0, 99, 0), (coins.ScoreJpKind, coins.ClickIndex, coins.JpWinArr.Length));

        // Coins fall onto the table no sooner than they have left him.
        coins.CheckAniSpray();
        stage.Run(0.5);
        Assert.False(coins.Table.Active);
        coins.SprayFinish();
        stage.Run(0.1);
        Assert.True(coins.Table.Active);
        stage.Run(1);
        coins.Dispose();

        // Of the reels that have coins for the bank each gives one, one after the other.
        var (hints, left) = (Find<Ondravel_HintEffectPlayer>(), "");
        hints._PigBankHint.Add(cell => left += $"{cell} ");
        // Three cells are marked but two hints come: cell 1 at once and cell 7 within the next 0.2
        // seconds. Cell 2 gives none.
        foreach (var cell in (int[])[1, 2, 7])
            SlotsMachine.Instance.SymbolAt(cell).Attachement!.Rank = hints._PigBankSymbolRank;
        hints.PlayPigBankHintEffect();
        Assert.Equal("1 ", left);
        stage.Run(0.2);
        Assert.Equal("1 7 ", left);

        // Developers open what depends on the bet, and put their lists back without anybody hearing of it.
        var (looks, heard) = (Ondravel_RankChangeTexture.Instance, "");
        looks.ChangeBetAndSprite(1);
        // At bet 1 the first three jackpots are closed and the smallest is open, which fits the
        // kinds that the spin test above allows to be won only in part.
        Assert.Equal([false, false, false, true], looks.ondravel_JpInfomations.Select(static jackpot => jackpot._IsAvailable));
        looks.Initial();
        looks._HackerOpen.Add(_ => heard += "open ");
        looks._HackerClose.Add(_ => heard += "close ");
        looks.HackerOpen(true);
        looks.HackerOpen(false);
        looks.Owner.Add(new Ondravel_RandEngineCustomize { ondravel_Customize = [new(0, 30)] }).SetMaxLineNum();
        Assert.Equal(30, RandEngineProxy.Instance.RandomEngine.max_line_num);
        var panel = looks.Owner.Child("Panel").Add(new Ondravel_SpecialJPPanel());
        var list = panel.Owner.DropDown(0, 0, 100);
        list.SetDropDownData(["none", "all"], 1);
        var wire = list.OnSendIndex.To(place => heard += $"{place} ");
        // The wire is muted for the 1 and open again for the 2, so the text gets only the 2.
        // InitToggle then puts the list back to 0 and must not raise the event, or a further
        // number would be heard.
        panel.Mute(wire);
        list.OnSendIndex.Raise(1);
        panel.Unmute(wire);
        list.OnSendIndex.Raise(2);
        panel.InitToggle();
        Assert.Equal(("open close 2 ", 0), (heard, list.index));
        Assert.Empty(stage.Errors);

        static IEnumerator<Wait> Choose(Ondravel_BonusGamePlayer coins)
        {
            yield return Wait.Frame;
            coins.RandomCoin();
        }

        // Takes the first component of the type and throws if the scenes have none.
        T Find<T>()
            where T : Component => evening.Stage.World.Scenes.FindAll<T>()[0];
    }

    /// <summary>
    /// The first jackpot's amount, or 0 as long as there is no proxy. Waiting for more than 0
    /// therefore covers both a scene that is still loading and an amount that has not come yet.
    /// </summary>
    static double Grand => Ondravel_JackpotProxy.IsExist() ? Ondravel_JackpotProxy.Instance.ondravel_JpInfomations[0].JPScore : 0;

    static double[] Worth() => [.. Ondravel_JackpotProxy.Instance.ondravel_JpInfomations[2..].Select(static jackpot => jackpot.JPScore)];

    static void Play(Evening evening, string wish)
    {
        evening.Server.Wish = wish;
        evening.Spin();
        // The reels must be seen running before their end is waited for. Without this the next
        // wait could be over before the spin had begun, as the machine is still ready then.
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 200);
    }
}
