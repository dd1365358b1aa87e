using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Some reels are wrapped in gold before they turn, and then turn through better symbols. From three on the register rolls a prize.
/// Others are wrapped when everything has been paid, and pay once more. Now and then one symbol covers three reels.
/// </summary>
sealed class MarquelleRules : SlotRules
{
    const int GoldStrips = 1,
        Late = 2,
        Gold = 3,
        LargeReels = 3;

    /// <summary>Once in so many times something better is in the large parcel; the best thing's number.</summary>
    const int BetterOnceIn = 3,
        Best = 3;

    /// <summary>How many reels are gold.</summary>
    static readonly int[] Golds = [1900, 90, 60, 16, 4, 1],
        FreeGolds = [120, 32, 24, 8, 2, 1];

    /// <summary>What the register may roll for three, four and five of them, in bets.</summary>
    static readonly int[][] Prizes =
    [
        [3, 4, 4, 5, 6, 8, 10],
        [12, 15, 20, 25, 30],
        [60, 80, 100, 150],
    ];

    /// <summary>What is large, by number.</summary>
    static readonly int[] Large = [0, 0, 0, 1, 2, 3, 5, 8, 8, 12, 12];

    public override SlotSheet Sheet => MarquelleSheet.Sheet;

    /// <summary>What is played at the machine comes before what leads away from it.</summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(
            new Dictionary<string, Func<SlotResult, bool>>
            {
                ["gold reels"] = static result => Marks(result).Count(static mark => mark == Gold) == 2,
                ["the register"] = static result => Marks(result).Count(static mark => mark == Gold) is 3 or 4,
                ["all gold"] = static result => Marks(result).Count(static mark => mark == Gold) == 5,
                ["late parcel"] = static result => Marks(result).Contains(Late) && result.Scripts[1].Win > 0,
                ["better parcel"] = static result => result.Scripts is [_, { Win: > 0 }] && !Marks(result).Contains(Late),
                ["large parcel"] = static result =>
                    result.Scripts is [{ Win: > 0 }]
                    && Array.Exists(result.Scripts[0].Scheme, static word => (word & SlotReply.Expands) != 0),
            }.Concat(base.Moments)
        );

    public override SlotResult Play(SlotSpin spin)
    {
        var (chance, isFree, reels) = (spin.Chance, spin.Game == SlotGame.Free, Sheet.Reels);
        var (times, count, marks) = (isFree ? Sheet.FreeMultiplier : 1, chance.Weighted(isFree ? FreeGolds : Golds), new int[reels]);
        marks.AsSpan(chance.Next(reels - count + 1), count).Fill(Gold);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree, [.. marks.Select(static mark => mark == Gold ? GoldStrips : 0)]);
        int[] large = [];
        var better = 0;
        if (count == 0 && chance.Next(isFree ? 18 : 100) == 0)
        {
            var (first, symbol) = (chance.Next(reels - LargeReels + 1), chance.Weighted(Large));
            large = [.. Enumerable.Range(first, LargeReels).SelectMany(reel => SlotMaths.Column(Sheet, reel))];
            fallen = SlotMaths.Put(fallen, large, symbol);
            if (symbol > Best && chance.Next(BetterOnceIn) == 0)
                better = chance.Next(Best, symbol);
        }

        if (better > 0)
        {
            var changed = SlotMaths.Pay(Sheet, SlotMaths.Put(fallen, large, better), spin.Bet, times);
            // The first one may have won with what lies beside it, and the better one not.
            return changed.Win < SlotMaths.Pay(Sheet, fallen, spin.Bet, times).Win
                ? Play(spin)
                : new(Tell(SlotMaths.Mark(fallen, large, SlotReply.Expands | SlotReply.Becomes), marks, 0), changed);
        }

        var prize = count < 3 ? 0 : chance.GetItems(Prizes[count - 3], 1)[0] * spin.Bet;
        var paid = SlotMaths.Mark(SlotMaths.Pay(Sheet, fallen, spin.Bet, times), large, SlotReply.Expands) with { OwnWin = prize };
        if (count > 0 || large.Length > 0 || chance.Next(isFree ? 12 : 40) > 0 || SlotMaths.CellsOf(fallen.Window, 2).Length > 0)
            return new(Tell(paid, marks, prize));

        // A late customer: the shop wraps one or two reels once more.
        var wrapped = SlotMaths.Fall(Sheet, chance, isFree, [.. Enumerable.Repeat(GoldStrips, reels)]);
        marks.AsSpan(chance.Next(2), 2).Fill(Late);
        int[] window = [.. fallen.Window.Select((now, cell) => marks[cell % reels] == Late ? wrapped.Window[cell] : now)];
        return new(Tell(paid, marks, 0), SlotMaths.Pay(Sheet, fallen with { Window = window }, spin.Bet, times));
    }

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        Marks(result).Count(static mark => mark == Gold) >= 3 ? (long)result.Scripts[0].Sp["win"] : 0;

    static SlotOutcome Tell(SlotOutcome outcome, int[] marks, long prize) =>
        outcome with
        {
            Sp = new()
            {
                ["pos"] = marks,
                ["win"] = prize,
                ["show_index"] = marks.Select(static mark => mark == Gold ? 1 : 0).ToArray(),
            },
        };

    static int[] Marks(SlotResult result) => (int[])result.Scripts[0].Sp["pos"];
}
