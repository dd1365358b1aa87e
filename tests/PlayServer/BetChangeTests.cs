using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class BetChangeTests
{
    /// <summary>All at which the player chooses his bet, but one: its next spin may begin on a higher floor, which shows another window and pays no more.</summary>
    public static readonly TheoryData<string> Titles =
    [
        .. from sheet in SlotSheets.All
        where sheet.Bets.Length > 1 && !sheet.IsPaidInMai && sheet != GoldenVorrishSheet.Sheet
        select sheet.Name,
    ];

    /// <summary>Jackpots that belong to all of a player's bets have grown by so much of the small ones.</summary>
    const double Fed = 0.02;

    /// <summary>Whenever a player raises his bet, the title plays as for somebody who comes with that bet and has the same luck.</summary>
    [Theory, MemberData(nameof(Titles))]
    public void Nothing_that_small_bets_have_gathered_is_there_for_a_large_one(string name)
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == name)!;
        var (rules, bets, known) = (SlotRules.Of(sheet), sheet.BetsIn(Rooms.All[0]), new HashSet<string>());
        var (chance, roll) = (new Random(7), new SlotRoll());
        for (var spin = 0; spin < 4000; spin++)
        {
            (roll, _) = Play(roll, bets[0], chance);
            var next = roll.Spin(bets[^1], chance);
            if (next.Game == SlotGame.Main && !rules.IsOwing(next) && known.Count < 400 && known.Add(roll.Memory))
                Assert.InRange(WinAfter(roll.Memory) - WinAfter(""), 0, bets[0] * (spin + 1) * Fed);
        }

        long WinAfter(string memory)
        {
            var (luck, raised, all) = (new Random(known.Count), new SlotRoll { Memory = memory }, 0L);
            for (var spin = 0; spin < 12; spin++)
            {
                (raised, var win) = Play(raised, bets[^1], luck);
                all += win;
            }

            return all;
        }

        (SlotRoll Roll, long Win) Play(SlotRoll last, long bet, Random luck)
        {
            var next = last.Spin(bet, luck, last.Choices.Length > 0 ? luck.Next(last.Choices.Length) : -1);
            next = next with { Bet = rules.BetOf(next) };
            var result = rules.Play(next);
            return (last.After(next, result), result.Win);
        }
    }
}
