using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.OndravelSheet;

namespace Zelk.PlayServer;

/// <summary>What a player has saved at the hot spring.</summary>
sealed record OndravelSavings
{
    /// <summary>The coins that lie in his bank.</summary>
    public int Coins { get; init; }

    /// <summary>Wild ones since the pig has last spilled his pile.</summary>
    public int Wilds { get; init; }

    /// <summary>Spins since each jackpot without a pool was won.</summary>
    public int[] Grown { get; init; } = new int[Prizes.Length - OndravelSheet.Sheet.Pools.Length];
}

/// <summary>
/// Coins swell the bank until it breaks, and wild ones the pig's pile until he spills it. Both pay at once; the player
/// only finds out where it lies.
/// </summary>
sealed class OndravelRules : GatheringRules<OndravelSavings>
{
    const int Bank = 1;

    public override SlotSheet Sheet => OndravelSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new([
            new("bank coin", static result => result.Scripts[0].Attached.Contains(Bank)),
            new("bank", static result => Told(result, "extraOutPut", "moneybox", "win") > 0),
            new("jackpot coins", static result => Told(result, "rmqvWin") > 0),
            .. base.Moments,
        ]);

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        Told(result, "extraOutPut", "moneybox", "win") + Told(result, "rmqvWin");

    protected override object? MemoryBefore(string wish) => wish == "bank" ? new OndravelSavings { Coins = BankSizes[^1] } : null;

    protected override SlotResult Play(SlotSpin spin, OndravelSavings savings)
    {
        var isFree = spin.Game == SlotGame.Free;
        var outcome = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree);
        // The bank stands beside the machine; the pig comes along into the free games.
        var (bank, coins) = (FillBank(spin), isFree ? [] : FallCoins(spin.Chance));
        var landed = coins.Count(static coin => coin > 0);
        var breaks = SizeOf(savings.Coins) == Largest && Enumerable.Range(0, landed).Any(_ => spin.Chance.Next(BreaksOnceIn) == 0);
        savings = new()
        {
            Coins = breaks ? 0 : savings.Coins + landed,
            Grown = [.. savings.Grown.Select(static spins => spins + 1)],
            Wilds = savings.Wilds + outcome.Window.Count(symbol => Sheet[symbol].Kind == SymbolKind.Wild),
        };
        var pile = PileOf(savings.Wilds);
        var jackpot = spin.Chance.Next(SpillsOnceIn) <= pile ? Draw(spin) : 0;
        var (won, own) = (0L, jackpot - 1 - Sheet.Pools.Length);
        if (jackpot > 0)
        {
            won = own < 0 ? spin.PoolOf(Sheet, jackpot - 1) : WorthOf(jackpot - 1, spin.Bet, savings.Grown[own]);
            savings = savings with { Wilds = 0, Grown = [.. savings.Grown.Select((spins, place) => place == own ? 0 : spins)] };
        }

        var paid = outcome with { Attached = landed > 0 ? coins : [], OwnWin = won + (breaks ? bank.Win : 0) };
        return new(paid)
        {
            Told = new()
            {
                ["extraOutPut"] = new
                {
                    moneybox = new
                    {
                        status = SizeOf(savings.Coins),
                        win = breaks ? bank.Win : 0,
                        winArr = breaks ? bank.All : [],
                    },
                },
                ["gameSpecial"] = jackpot > 0 ? 0 : pile,
                ["rmqvPrizeType"] = jackpot,
                ["rmqvWin"] = won,
                ["rmqvJpSignIndex"] = jackpot > 0 ? Order(spin, jackpot) : [],
            },
            Memory = savings,
            HasOwnJackpot = jackpot > 0,
            PoolsWon = jackpot > 0 && jackpot <= Sheet.Pools.Length ? [jackpot - 1] : [],
        };
    }

    static (long Win, long[] All) FillBank(SlotSpin spin)
    {
        long[] all = [.. BankPrizes.Select(bets => bets * spin.Bet).OrderBy(_ => spin.Chance.Next())];
        return (all[0], [.. all.OrderBy(_ => spin.Chance.Next())]);
    }

    /// <summary>At most one on each reel.</summary>
    int[] FallCoins(Random chance)
    {
        var cells = new int[Sheet.Cells];
        for (var reel = 0; reel < Sheet.Reels; reel++)
            if (chance.Next(CoinOnceIn) == 0)
                cells[chance.Next(Sheet.Rows) * Sheet.Reels + reel] = Bank;
        return cells;
    }

    /// <summary>One of the jackpots that belong to the bet.</summary>
    int Draw(SlotSpin spin)
    {
        var first = FirstOf(spin);
        var drawn = spin.Chance.Next(Prizes.Skip(first).Sum(static worth => worth.Share));
        var place = Array.FindIndex(Prizes, first, worth => (drawn -= worth.Share) < 0);
        return place < Sheet.Pools.Length && !spin.MayWinPool(Sheet) ? Prizes.Length : place + 1;
    }

    /// <summary>The place of the greatest jackpot that belongs to the bet.</summary>
    int FirstOf(SlotSpin spin) =>
        AllGoldRooms.Contains(spin.Room.Number)
            ? 0
            : Prizes.Length - JackpotsOf(Math.Max(0, Array.IndexOf(Sheet.BetsIn(spin.Room), spin.Bet)));

    /// <summary>In which order the coins are turned over: the third of one kind is the last. None is of a jackpot that the bet can't win.</summary>
    int[] Order(SlotSpin spin, int jackpot)
    {
        var (chance, first) = (spin.Chance, FirstOf(spin));
        int[] others =
        [
            .. Enumerable
                .Range(first + 1, Prizes.Length - first)
                .Where(kind => kind != jackpot)
                .SelectMany(static kind => new[] { kind, kind })
                .OrderBy(_ => chance.Next())
                .Take(chance.Next(1, 7)),
        ];
        return [.. others.Append(jackpot).Append(jackpot).OrderBy(_ => chance.Next()), jackpot];
    }

    static long Told(SlotResult result, params string[] path)
    {
        if (!result.Told.TryGetValue(path[0], out var told))
            return 0;
        return path.Skip(1)
            .Aggregate(JsonSerializer.SerializeToElement(told, Json.Options), static (value, key) => value.GetProperty(key))
            .GetInt64();
    }
}
