/*
 * Rates a poker hand of five cards with at most one joker, and marks which cards matter. RankOf
 * comes first, since AwardOf and Winning expect its result for the same cards. Keep calls RankOf
 * itself, and turns to its own rules of thumb only when the hand pays nothing. Throughout, card /
 * Ranks is the suit and card % Ranks the value, and the joker has to be set apart before either is
 * used.
 */
using System.Numerics;
using static Zelk.Sheets.DrawPokerSheet;

namespace Zelk.PlayServer;

/// <summary>
/// What five cards are worth. They are numbers: all spades from the ace to the king, hearts, diamonds, clubs, and the joker.
/// </summary>
static class PokerHand
{
    /// <summary>
    /// The ace is value 0, so it is the lowest card of a run, and the highest run needs a pattern
    /// of its own.
    /// </summary>
    const int Ace = 0,
        King = Ranks - 1;

    /// <summary>The place of a hand in the pay table, from 1; 0 for a hand that pays nothing.</summary>
    const int Royal = 1,
        FiveAlike = 2,
        RoyalWithJoker = 3,
        StraightFlush = 4,
        FourAlike = 5,
        FullHouse = 6,
        Flush = 7,
        Straight = 8,
        ThreeAlike = 9,
        TwoPairs = 10,
        HighPair = 11;

    public static int RankOf(ReadOnlySpan<int> cards)
    {
        Span<int> same = stackalloc int[Ranks];
        // Suits and values are sets of bits, one for each suit or value seen. The joker adds to
        // neither, so it can never spoil a flush or a run.
        var (suits, values, joker) = (0, 0, 0);
        foreach (var card in cards)
        {
            if (card == Joker)
            {
                joker = 1;
                continue;
            }

            suits |= 1 << card / Ranks;
            values |= 1 << card % Ranks;
            same[card % Ranks]++;
        }

        var (most, pairs) = (0, 0);
        foreach (var count in same)
        {
            most = Math.Max(most, count);
            if (count == 2)
                pairs++;
        }

        // A single bit means a single suit.
        var (isFlush, isStraight, isRoyal) = (BitOperations.IsPow2(suits), false, false);
        // A run needs all values to differ. It is enough that they fit into five neighbouring
        // places, as the joker fills the gap: 5, 6, 8, 9 and the joker fit at low = 4.
        for (var low = 0; most == 1 && low < 10; low++)
        {
            // The highest run ends with the ace.
            var run = low == 9 ? 0b1111000000001 : 0b11111 << low;
            if ((values & ~run) == 0)
                (isStraight, isRoyal) = (true, isRoyal || low == 9);
        }

        // The order matters, as the first match wins. Two pairs and the joker also give most +
        // joker == 3, so the full house must be tested before three alike. One ace with the joker
        // makes a high pair.
        return isFlush && isRoyal
            ? joker == 0
                ? Royal
                : RoyalWithJoker
            : most + joker == Hand
                ? FiveAlike
                : isFlush && isStraight
                    ? StraightFlush
                    : most + joker == 4
                        ? FourAlike
                        : (most == 3 && pairs == 1) || (pairs == 2 && joker == 1)
                            ? FullHouse
                            : isFlush
                                ? Flush
                                : isStraight
                                    ? Straight
                                    : most + joker == 3
                                        ? ThreeAlike
                                        : pairs == 2
                                            ? TwoPairs
                                            : Math.Max(same[Ace], same[King]) + joker >= 2
                                                ? HighPair
                                                : 0;
    }

    /// <summary>1 for a hand that wins in red, 2 for one in black. The joker has any colour.</summary>
    public static int AwardOf(ReadOnlySpan<int> cards, int rank)
    {
        var (red, black) = (0, 0);
        foreach (var card in cards)
        {
            if (card == Joker)
                continue;
            // Suits 1 and 2 are hearts and diamonds.
            if (card / Ranks is 1 or 2)
                red++;
            else
                black++;
        }

        // A hand of mixed colours gets 0 even if it pays.
        return rank == 0 ? 0
            : black == 0 ? 1
            : red == 0 ? 2
            : 0;
    }

    /// <summary>Marks the cards that make the hand.</summary>
    public static int[] Winning(int[] cards, int rank)
    {
        if (rank == 0)
            return new int[Hand];
        // Ranks 1 to 4 and 6 to 8 need all five cards. Four alike, three alike and the pairs leave
        // some unmarked.
        if (rank is < FourAlike or > FourAlike and < ThreeAlike)
            return [1, 1, 1, 1, 1];
        // The largest group comes first, and among equals the lower value, so the ace goes before
        // the king. With an ace, a king and the joker, the ace and the joker are marked.
        var groups = cards
            .Where(static card => card != Joker)
            .GroupBy(static card => card % Ranks)
            .Where(group => rank != HighPair || group.Key is Ace or King)
            .OrderByDescending(static group => group.Count())
            .ThenBy(static group => group.Key)
            .Select(static group => group.Key)
            .Take(rank == TwoPairs ? 2 : 1)
            .ToArray();
        return Mark(cards, card => card == Joker || groups.Contains(card % Ranks));
    }

    /// <summary>Marks what a careful player keeps.</summary>
    public static int[] Keep(int[] cards)
    {
        var rank = RankOf(cards);
        if (rank > 0)
            return Winning(cards, rank);
        // The joker is left out, as its number would otherwise yield a suit. At least one other
        // card must be there, or there is no group to take.
        var suit = cards.Where(static card => card != Joker).GroupBy(static card => card / Ranks).MaxBy(static group => group.Count())!;
        // Five of one suit would have paid as a flush above, so exactly four are asked for.
        if (suit.Count() + (cards.Contains(Joker) ? 1 : 0) == 4)
            return Mark(cards, card => card == Joker || card / Ranks == suit.Key);
        // The joker's remainder falls on some value as well and could look like a pair, hence the
        // test. Without a pair, the joker, aces and kings stay; if there are none, nothing is
        // marked.
        var pair = cards.GroupBy(static card => card % Ranks).FirstOrDefault(static group => !group.Contains(Joker) && group.Count() == 2);
        return pair is not null ? Mark(cards, pair.Contains) : Mark(cards, static card => card == Joker || card % Ranks is Ace or King);
    }

    static int[] Mark(int[] cards, Func<int, bool> which) => [.. cards.Select(card => which(card) ? 1 : 0)];
}
