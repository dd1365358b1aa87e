/*
 * Plays the gale of the Ylvane machine, a row of spins whose wins are added up, and checks the sum
 * that the game shows. The first test counts the spins down, cuts the power in three of them, and
 * compares sum and remaining spins after each one. The second lets the fastest automatic spins run
 * through a gale and reads the sign at the moment the next spin is asked for. Both also leave
 * fields out of replies, which must not start a gale or spoil its end.
 */
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class YlvaneEveningTests
{
    /// <summary>
    /// It is looked up anew at each use, because after a power cut the controller belongs to
    /// another world and an old reference would be dead.
    /// </summary>
    static Ylvane_MiniFGController Gale => SlotsMachine.Instance.Owner.Root.Find<Ylvane_MiniFGController>()!;

    /// <summary>A spin of a gale that was cut off comes once more, and counts once: the first one, the next one, and the last.</summary>
    [Fact]
    public void A_gale_is_counted_as_the_server_counts_it_after_power_cuts()
    {
        var evening = new Evening().Sit("Ylvane");
        evening.Server.Wish = "gale";
        double won = 0;
        var seen = 0;
        for (var left = Zelk.Sheets.YlvaneSheet.GaleSpins; left > 0; left--)
        {
            // These are the first spin, the second and the last, counted by what is left before
            // them. The others run without a cut.
            if (left is 8 or 7 or 1)
            {
                evening.Spin();
                evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
                evening.Stage.Run(0.6);
                // The spin is already on its way, so the gale stays granted, and the repeated
                // evening wishes for nothing more.
                evening.Server.Wish = "nothing";
                evening = evening.ComeBackAfterPowerCut();
                evening.WaitFor("the machine", () => evening.IsIn("Ylvane_MainGame"));
            }
            else
                evening.Spin();

            // Each round has its own variable, so a handler from an earlier round cannot end this
            // wait.
            var last = -1.0;
            Gale._OnChip.Add(total => last = total);
            Gale._OnFinish.Add(_ => seen++);
            evening.WaitFor("the end", () => last >= 0 && !GameProxy.IsInSloting && evening.IsReady, 60);
            won += GameProxy.Instance.SlotModule_Response!.TotalScore;
            // After the first spin, with left at 8, the sum must be that spin's win and 7 must
            // remain.
            Assert.Equal((won, left - 1), (last, Gale._MainSceneManager.Current));
        }

        // The last spin follows a power cut, so just one handler listens there, and a count of 1
        // means that the end was told once.
        Assert.True(won > 0 && seen == 1, $"{won} won, {seen} ends");

        // Calm air of which the server says nothing is no other gale.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply => reply["spinData"]!["reel"]!["script"]![0]!.AsObject().Remove("sp"))
        );
        var others = 0;
        Gale._MainSceneManager.OnStart.Add(_ => others++);
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => !GameProxy.IsInSloting && evening.IsReady, 60);
        Assert.Equal(0, others);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Some servers leave out a 0, also after the last spin.</summary>
    [Fact]
    public void The_quickest_automatic_spins_leave_time_to_read_what_a_gale_has_brought()
    {
        using var evening = new Evening().Sit("Ylvane");
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
            {
                // A missing "times" reads as null and is not equal to 0, so only a real 0 is taken
                // out.
                if (reply["spinData"]!["reel"]!["script"]![0]!["sp"] is JsonObject sp && (int?)sp["times"] == 0)
                    sp.Remove("times");
            }),
            times: 100
        );
        evening.Server.Wish = "gale";
        var sign = evening.Stage.World.Scenes.FindAll<DoubleCounter>().Find(static counter => counter.Owner.Parent!.Name == "Sign")!;
        var (brought, read) = (0.0, -1.0);
        Gale._OnChip.Add(total => brought = total);
        // The sign is read when the next spin is asked for, the last moment at which the player
        // can still see the sum. Until then read stays at -1, which no sum can be.
        Gale._MainSceneManager.OnMiniEffectStart.Add(_ => SlotsMachine.Instance._OnAsked.Add(() => read = sign.GetCurrentValue()));
        // The automatic spins stop one after the gale's own, because the test needs that next spin
        // to be asked for.
        var auto = AutoSpiner.Instance;
        (auto.isStopAtCount, auto.StopAtCount, auto.SkipType) = (true, Zelk.Sheets.YlvaneSheet.GaleSpins + 1, AutoSpiner.Fastest);
        auto.StartAutoSpin();
        evening.WaitFor("the spin after it", () => read >= 0);
        Assert.Equal(brought, read);
    }
}
