/*
 * Plays one sheet with small bets until NepolarSheet.Scoops wins have come outside a party, then
 * checks who may have the party. A double bet and the same bet scaled to hall 1 get none; the
 * small bet gets it once.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class NepolarRulesTests
{
    /// <summary>
    /// Whoever fills his glass with small bets must not empty it with a large one, nor in a dearer hall.
    /// </summary>
    [Fact]
    public void A_full_glass_is_a_party_for_its_own_bet_in_its_own_hall()
    {
        var (rules, chance, roll) = (SlotRules.Of(NepolarSheet.Sheet), new Random(3), new SlotRoll());
        // IsParty runs Play first, and Play replaces roll, so roll.Win already speaks of the spin
        // just made. Swapping the two conditions would count the spin before it.
        for (var wins = 0; wins < NepolarSheet.Scoops; )
            if (!IsParty(Play(100, 0)) && roll.Win > 0)
                wins++;

        Assert.False(IsParty(Play(200, 0)));
        Assert.False(IsParty(Play(100L * Rooms.All[1].Ratio, 1)));
        var party = Play(100, 0);
        Assert.True(IsParty(party) && party.Win > 0);
        Assert.False(IsParty(Play(100, 0)));

        SlotResult Play(long bet, int room)
        {
            var spin = roll.Spin(bet, chance) with { Game = SlotGame.Main, Room = Rooms.All[room] };
            var result = rules.Play(spin);
            roll = roll.After(spin, result);
            return result;
        }
    }

    static bool IsParty(SlotResult result) => Array.Exists(result.Scripts[0].Scheme, static word => (word & SlotReply.Becomes) != 0);
}
