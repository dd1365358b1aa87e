/*
 * Checks a lantern game: the light that runs to its target, the sounds for a changed choice, and
 * the prize lists kept by bet and by device. Handlers hooked to the events write into a local list
 * or string, and the test compares that record with an expected sequence, so both the order and
 * the number of events count. The prize tests never run their stage, since the events come from
 * the calls themselves.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class HulmazeTests
{
    /// <summary>It runs back and forth, and lights no lantern that was hit, nor one twice in a row.</summary>
    [Fact]
    public void The_light_finds_its_lantern_among_those_that_still_hang()
    {
        using var stage = new Stage();
        Hulmaze_LanternRun run = null!;
        stage.Show(scene =>
            run = scene.Add(
                new Hulmaze_LanternRun
                {
                    _glowWait = 0,
                    _lanternGlows = [.. Enumerable.Range(0, 5).Select(place => scene.Child($"{place}"))],
                    _loopCount = 3,
                }
            )
        );
        // Five lanterns hang at 0 to 4. The first run turns back at 4 and ends on 2, which then
        // counts as hit, so the next run steps from 1 straight to 3. The runs share this state,
        // and their order matters.
        Assert.Equal("1 2 3 4 3 2", Lit(2));
        Assert.Equal("1 3 4", Lit(4));
        Assert.Equal("1 3", Lit(3));
        // With 2, 3 and 4 hit, only 0 and 1 still hang. A run for 3 must still come to an end, and
        // does so on 1.
        Assert.EndsWith("1", Lit(3), StringComparison.Ordinal); // it is gone
        run.ClearShinedLists();
        // Clearing hangs up all five again. The target 9 lies beyond the last place, and the run
        // ends on 4.
        Assert.EndsWith(" 4", Lit(9), StringComparison.Ordinal); // there is none
        Assert.EndsWith(" 2", Lit(2), StringComparison.Ordinal);

        string Lit(int target)
        {
            var (lit, isOver) = (new List<int>(), false);
            run.OnLantern.Add(lit.Add);
            // The handler stays on after the call, but each call captures an isOver of its own, so
            // an older handler cannot end the wait of a later run.
            run._OnStop.Add(() => isOver = true);
            run.TargetIndex = target;
            run.Play();
            // At most 400 steps of 0.02 make 8 seconds of stage time, so a run that does not stop
            // fails at the assertion below instead of hanging the test.
            for (var step = 0; step < 400 && !isOver; step++)
                stage.Run(0.02);
            Assert.True(isOver);
            run.OnLantern.Remove(lit.Add);
            return string.Join(' ', lit);
        }
    }

    [Fact]
    public void Only_another_choice_is_heard()
    {
        var (heard, voice) = ("", new Hulmaze_CustomizedRandEngine { _indexAndSounds = Hulmaze_CustomizedRandEngine.StepsDown(3) });
        voice._OnDefaultChange.Add(() => heard += "more ");
        foreach (var less in voice._indexAndSounds)
            less.OnChange.Add(() => heard += $"{less.CurrentIndex}-{less.NextIndex} ");
        foreach (var choice in (int[])[2, 2, 0, 1, 0])
            voice.SoundCheck(choice);
        // The first 2 and its repeat are silent. 2 to 0 and 1 to 0 each find their step down,
        // while 0 to 1 goes up, finds none and falls to the default event.
        Assert.Equal("2-0 more 1-0 ", heard);
    }

    /// <summary>Each bet has lanterns of its own, and a spin changes only those of its bet.</summary>
    [Fact]
    public void Another_bet_brings_its_own_lanterns()
    {
        using var win = new WinStage("DAK DAK DAK DAK DAS");
        var player = win.Show.Add(new PlayerProxy());
        var prizes = win.Show.Add(new Hulmaze_GetPrizeList { _fg = false });
        List<double> shown = [];
        prizes._OnMgPrizeListEvent.Add(lists => shown.Add(lists[0].Prizes[0].Data));
        // No list has been loaded yet, so this call raises no event; the four values expected
        // below belong to the four calls after it.
        prizes.ChangePrizeList();
        // The outermost list goes by bet level: 10 belongs to level 0 and 20 to level 1.
        prizes.InitServerPrizeList(
            JsonText.ReadMap("""{"symbolRecord": {"mg": {"spPrizeList": [[[{"data": 10, "type": 1}]], [[{"data": 20}]]]}}}""")!
        );
        // The spin comes at level 0, so 11 takes the place of 10 there, and level 1 still shows
        // its 20 afterwards.
        prizes.SetAllPrizeList(new() { SCRIPT_DATA_ST = [new() { sp = Lists("prize_list", 11) }] });
        player.ChildBetLevel = 1;
        prizes.ChangePrizeList();
        player.ChildBetLevel = 0;
        prizes.SetMgAllPrizeList();
        Assert.Equal([10, 11, 20, 11], shown);
    }

    /// <summary>What the device remembers for these lines and this bet goes before what the engine begins with.</summary>
    [Fact]
    public void An_engine_on_this_machine_finds_its_lanterns_again()
    {
        using var win = new WinStage("DAK DAK DAK DAK DAS");
        win.Show.Add(new PlayerProxy());
        PayTable.Instance.SetData([
            [100, 200],
        ]);
        var prizes = win.Show.Add(new Hulmaze_GetPrizeList { _fg = false, _needSave = true });
        List<double> shown = [];
        prizes._OnMgPrizeListEvent.Add(lists => shown.Add(lists[0].Prizes[0].Data));
        Dictionary<string, object?>? told = null;
        prizes._OnMgDictionaryData.Add(data => told = data);
        prizes.GetInitPrizeListData(Lists("mg_prize_list", 10));
        prizes.SetNewPrizeList(new() { SCRIPT_DATA_ST = [new() { sp = Lists("prize_list", 12) }] });
        // The same starting list of 10 is handed in again, but the 12 saved by the spin wins.
        // After ClearSave the same call shows 10.
        prizes.GetInitPrizeListData(Lists("mg_prize_list", 10));
        Assert.Equal(12, Hulmaze_GetPrizeList.GetPrizeList(told.Map("sp")!, "prize_list")[0].Prizes[0].Data);
        Hulmaze_GetPrizeList.ClearSave();
        prizes.GetInitPrizeListData(Lists("mg_prize_list", 10));
        Assert.Equal([10, 12, 12, 10], shown);
    }

    /// <summary>
    /// Nests a single prize the way one bet is nested in the JSON above. The key is a parameter
    /// because starting data uses "mg_prize_list" and a spin "prize_list".
    /// </summary>
    static Dictionary<string, object?> Lists(string key, double prize) =>
        new()
        {
            [key] = new List<object?>
            {
                new List<object?>
                {
                    new Dictionary<string, object?> { ["data"] = prize, ["type"] = 1L },
                },
            },
        };
}
