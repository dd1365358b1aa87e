/*
 * Checks the machine whose stones are washed away and fall again: its water gauge, prizes, win
 * history, sounds and jackpot count. The tests steer the server with a wish, spin, and listen to
 * the events of the players in the scene or read the shared Azulbeck data. Several repeat the spin
 * until the rare case they need has occurred, and assert that it did before they judge it. Two
 * tests put a new evening in the place of the old one after a power cut, so they dispose of it by
 * hand, because a using variable can't be assigned again.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class AzulbeckEveningTests
{
    /// <summary>The gauge falls with the next spin only, and whoever has been away sees it as he left it.</summary>
    [Fact]
    public void The_water_stands_as_high_as_before_a_power_cut()
    {
        var evening = new Evening().Sit("Azulbeck");
        evening.Server.Wish = "falls";
        evening.Spin();
        // The machine is ready before the spin as well. Without waiting for its beginning, the
        // next wait could be over at once.
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady);
        var (height, times) = (Azulbeck_MonoSingletonData.Instance.Row_Index, Azulbeck_MonoSingletonData.Instance.CurrentMulti);
        // At the starting values the comparison below would hold even if nothing had been
        // restored.
        Assert.True(height > 0 && times > 1);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.IsIn("Azulbeck_MainGame") && evening.IsReady);
        Assert.Equal((height, times), (Azulbeck_MonoSingletonData.Instance.Row_Index, Azulbeck_MonoSingletonData.Instance.CurrentMulti));
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>It belongs to the stones that were washed away, also for whoever is in a hurry.</summary>
    [Fact]
    public void No_prize_stands_on_stones_that_fall_in()
    {
        using var evening = new Evening().Sit("Azulbeck");
        var (show, before, after) = (evening.Stage.World.Scenes.FindAll<WinShow>()[0], 0, 0);
        // Counts the prizes that can be seen at the moment of the call. An effect that exists but
        // is switched off, itself or through a parent, does not count.
        int Prizes() => show.EffectRoot.FindAll<DynamicEffect>().Count(static prize => prize.Owner.ActiveInTree);
        var fall = evening.Stage.World.Scenes.FindAll<Azulbeck_FallingRankPlayer>()[0];
        // The same count is taken at two moments: when the fall starts, where prizes may stand,
        // and when the stones come down, where none may be left.
        fall._OnStart.Add(_ => before += Prizes());
        fall._OnFallDown.Add(_ => after += Prizes());
        // Only a line that wins alone has its prize written on it.
        for (var spin = 0; spin < 8 && before == 0; spin++)
        {
            evening.Server.Wish = "falls";
            evening.Spin();
            evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor("the end", () =>
            {
                // Called at every check, so the show is hurried through all its stages and not
                // only once.
                evening.Stage.World.Scenes.FindAll<SpinButton>()[0].Hurry();
                return evening.IsReady;
            });
        }

        // Without a prize seen beforehand, the zero below would prove nothing.
        Assert.True(before > 0);
        Assert.Equal(0, after);
    }

    /// <summary>Otherwise they would stand there before they were won, and once more afterwards.</summary>
    [Fact]
    public void A_spin_that_is_shown_once_more_begins_without_its_wins()
    {
        var evening = new Evening().Sit("Azulbeck");
        evening.Server.Wish = "falls";
        evening.Spin();
        // Long enough for the spin to be under way and short enough for its show to be unfinished,
        // so the machine has to play it again after the cut.
        evening.Stage.Run(0.9);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Azulbeck_MainGame");
        Assert.True(ReconnectProxy.Instance.PlaysAgain);
        var wins = evening.Stage.World.Scenes.FindAll<Azulbeck_HistoryPlayer>()[0];
        // Read as soon as the scene is there. The wins are known from the earlier spin, but the
        // history may fill only as they are shown, which the wait below confirms.
        Assert.Equal(0, wins.LinePayHistoryCount);
        evening.WaitFor("a win", () => wins.LinePayHistoryCount > 0, 30);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    [Fact]
    public void The_otter_is_heard_when_the_water_is_silent()
    {
        using var evening = new Evening().Sit("Azulbeck");
        var otter = evening.Stage.World.Scenes.FindAll<Azulbeck_Teaser>()[0];
        otter._OnStart.Raise();
        evening.Stage.Run(3);
        // Taken three seconds after the first call, so it holds what is playing by then.
        var music = evening.Stage.World.Mixer.Playing;
        otter._OnStart.Raise();
        // The stage does not move between the call and this check, so the otter's sound has to
        // start within the event itself, as exactly one more.
        Assert.Equal(music + 1, evening.Stage.World.Mixer.Playing);
    }

    /// <summary>The flight to the sign is cut short, and what it brings is not.</summary>
    [Fact]
    public void Wins_that_count_more_often_are_written_down_so_for_whoever_hurries()
    {
        using var evening = new Evening().Sit("Azulbeck");
        evening.Server.Wish = "faster";
        // The value told to the sign and the values written to the history items are recorded
        // separately, so they can be compared although they come at different times.
        var (told, written) = (0, new List<int>());
        evening.Stage.World.Scenes.FindAll<Azulbeck_SpecialMultiPlayer>()[0]._SetMulti.To(times => told = times);
        foreach (var win in evening.Stage.World.Scenes.FindAll<Azulbeck_HistoryItem>())
            win._SetMulti.To(written.Add);
        evening.Spin();
        evening.WaitFor("the flight", () => told > 0);
        // Hurried right after the value was told, before any win is written down. The first entry
        // must carry the new value all the same.
        evening.Stage.World.Scenes.FindAll<SpinButton>()[0].Hurry();
        evening.WaitFor("a win", () => written.Count > 0);
        Assert.Equal(told, written[0]);
    }

    /// <summary>It is won with the first stones. What pays after them comes to it, and it isn't added once more.</summary>
    [Fact]
    public void A_jackpot_is_counted_once_though_more_stones_fall()
    {
        using var evening = new Evening().Sit("Azulbeck");
        var win = evening.Stage.World.Scenes.FindAll<ZelkPlusModuleProxy>()[0].ChipPoolFrame.Get<DoubleCounter>()!;
        var (most, falls) = (0.0, 0);
        // The stones fall by chance, so up to 20 spins are played until one brings at least two
        // falls. The falls are one fewer than the stages of the response: three stages make two
        // falls.
        for (var spin = 0; spin < 20 && falls < 2; spin++)
        {
            evening.Server.Wish = "jackpot";
            evening.Spin();
            evening.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
            (most, falls) = (0, GameProxy.Instance.SlotModule_Response!.SCRIPT_DATA_ST.Length - 1);
            evening.WaitFor("the end", () =>
            {
                evening.Stage.World.Scenes.FindAll<SpinButton>()[0].Hurry();
                // The highest amount on the way is kept, because a jackpot added twice could be
                // corrected by the time the spin ends.
                most = Math.Max(most, win.Value);
                return evening.IsReady;
            });
        }

        Assert.True(falls >= 2);
        Assert.Equal(GameProxy.Instance.SlotModule_Response!.TotalScore, most);
    }
}
