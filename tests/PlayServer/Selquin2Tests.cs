/*
 * Checks the jars of one slot title in two ways. A long seeded run at the lowest bet measures its
 * return and sees that no lid is reported. Then 400 separate free games start from the same
 * memory, with one jar nearly full, and the scripts and the new memory must agree on what came in
 * and what was paid.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class Selquin2Tests
{
    /// <summary>The lowest bet has no lid but in the highest room, and fills jars more often instead.</summary>
    [Fact]
    public void The_lowest_bet_returns_as_much_without_lids()
    {
        // The arguments are room and place of the bet: the lowest bet opens no lid in room 0 but
        // one in room 3.
        Assert.Equal([0, 1, 4], new[] { 0, 1, 6 }.Select(static bet => Selquin2Sheet.OpenLids(0, bet)));
        Assert.Equal([1, 2, 4], new[] { 0, 1, 6 }.Select(static bet => Selquin2Sheet.OpenLids(3, bet)));
        var (rules, chance, roll) = (SlotRules.Of(Selquin2Sheet.Sheet), new Random(5), new SlotRoll());
        var (spins, won) = (0, 0L);
        // Goes on past the million until a main game is next, so that free games already won are
        // played out and counted.
        while (spins < 1_000_000 || roll.Next != SlotGame.Main)
        {
            var next = roll.Spin(100, chance, -1);
            spins += next.Game == SlotGame.Main ? 1 : 0;
            var result = rules.Play(next);
            Assert.DoesNotContain(result.Scripts, static script => script.Sp.TryGetValue("crown_type", out var lid) && (int)lid > 0);
            roll = roll.After(next, result);
            won += result.Win;
        }

        // Main spins alone are paid for, at 100 each, while wins of all games count.
        Assert.InRange(won / (spins * 100.0), 0.92, 0.98);
    }

    /// <summary>
    /// In the free games jars keep what they have; a full one pays and begins with what was too much for it.
    /// </summary>
    [Fact]
    public void A_jar_that_is_nearly_full_pays_as_soon_as_enough_ware_comes()
    {
        var (rules, chance, full) = (SlotRules.Of(Selquin2Sheet.Sheet), new Random(4), 0);
        for (var i = 0; i < 400; i++)
        {
            var result = rules.Play(new(SlotGame.Free, 100, chance) { Memory = """{"counts":[0,16,0,0]}""" });
            var counts = ((Selquin2Rules.Shelf)result.Memory!).Counts;
            // A lone script means that nothing reached a jar, so the memory must come back
            // unchanged.
            if (result.Scripts.Length == 1)
                Assert.Equal([0, 16, 0, 0], counts);
            else if ((int)result.Scripts[1].Sp["change_obj"] != 2)
                Assert.Equal((16, 0), (counts[1], (int)result.Scripts[1].Sp["jp_type"]));
            else
            {
                full++;
                // Cells marked Becomes in the first script are the ware that came. If 16 and the
                // ware make two more than JarHolds, the jar pays and begins again with 2.
                var ware = result.Scripts[0].Scheme.Count(static word => (word & SlotReply.Becomes) != 0);
                Assert.Equal(16 + ware - Selquin2Sheet.JarHolds, counts[1]);
                Assert.Equal(((long[])result.Scripts[1].Sp["jp_cur_score"])[1], (long)result.Scripts[1].Sp["jp_win"]);
            }
        }

        // The jar must fill now and then, neither hardly ever nor nearly every time.
        Assert.InRange(full, 20, 120);
    }
}
