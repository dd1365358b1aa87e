using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The rounds of a bonus game with a light on a ring, and small reels within.</summary>
sealed record Ring(SlotSheet Sheet, WheelSheet Wheel)
{
    /// <summary>For what is not there: no cell, no win.</summary>
    const int None = 255;

    int Wild => Array.FindIndex(Sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Wild) + 1;

    public int Lucky => Array.FindIndex(Sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Lucky) + 1;

    int Exit => Array.FindIndex(Sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Exit) + 1;

    /// <summary>One round.</summary>
    /// <param name="left">How often the light may still stop on an exit.</param>
    /// <param name="won">By the rounds before.</param>
    /// <param name="outer">Where the light has to stop, if not where chance has it.</param>
    /// <param name="isTreasure">The reels show the treasure.</param>
    /// <param name="own">What only the title tells of its rounds, and what that pays.</param>
    public SlotResult Play(
        SlotSpin spin,
        int left,
        long won,
        int outer = 0,
        bool isTreasure = false,
        (Dictionary<string, object> Told, long Win) own = default
    )
    {
        var inner = Fall(spin.Chance, isTreasure);
        if (outer == 0)
            outer = Sheet.NumberOf(Wheel.Ring[spin.Chance.Next(Wheel.Ring.Length)]);
        while (outer == Lucky && RowOf(inner).Length > 0)
            inner = Fall(spin.Chance, isTreasure: false);
        var row = RowOf(inner);
        // Nobody leaves with nothing: until something is won, an exit only comes beside a win.
        while (outer == Exit && won == 0 && row.Length == 0)
            outer = Sheet.NumberOf(Wheel.Ring[spin.Chance.Next(Wheel.Ring.Length)]);
        var types = Enumerable.Repeat(isTreasure ? 1 : 0, inner.Length).ToArray();
        var lights = outer == Wild ? Enumerable.Range(0, Wheel.WildLights).Select(_ => Pick(spin.Chance)).ToArray() : [];
        if (outer == Exit)
            left--;
        var round = new Round(inner, types, row, outer, lights);
        var (innerWin, outerWin, lightWins) = Price(round, spin.Bet);
        var win = innerWin + outerWin + lightWins.Sum() + own.Win;
        var isOver = left == 0;
        return new()
        {
            Round = new
            {
                inner_obj = inner,
                inner_obj_type = types,
                inner_pos = Cells(row),
                inner_win = innerWin,
                outer_obj = outer,
                outer_inner_same_pos = Cells(Same(inner, outer)),
                outer_inner_same_win = outerWin,
                outer_win = outerWin,
                outer_wild_obj = lights,
                outer_wild_inner_same_pos = lights.Select(light => Cells(Same(inner, light))),
                outer_wild_win = lightWins,
                sp = own.Told,
                times = left,
                win,
                total_win = won + win,
                next = isOver ? 0 : 1,
                exit = isOver ? 1 : 0,
            },
            RoundWin = win,
            RoundsLeft = left,
        };
    }

    /// <summary>What a round pays, reckoned from what it tells.</summary>
    public long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Round is null)
            return 0;
        var told = JsonSerializer.SerializeToElement(result.Round);
        int[] Read(string key) => told.GetProperty(key).Deserialize<int[]>()!;
        var inner = Read("inner_obj");
        long bets = 0;
        foreach (var symbol in Read("outer_wild_obj").Append(told.GetProperty("outer_obj").GetInt32()))
            bets += symbol == Lucky ? Wheel.LuckyPayOf(Sheet[inner[0]].Letter) : inner.Count(other => other == symbol) * BetsOf(symbol);
        var row = Read("inner_pos").Where(static cell => cell != None).ToArray();
        if (row.Length > 0)
            bets += Read("inner_obj_type").All(static type => type == 1)
                ? Wheel.Treasure
                : BetsOf(inner[row[0]]) * Wheel.RowTimes[row.Length - 3];
        return bets * spin.Bet;
    }

    sealed record Round(int[] Inner, int[] Types, int[] Row, int Outer, int[] Lights);

    (long Inner, long Outer, long[] Lights) Price(Round round, long bet) =>
        (
            round.Row.Length == 0 ? 0
            : round.Types[0] == 1 ? Wheel.Treasure * bet
            : BetsOf(round.Inner[round.Row[0]]) * Wheel.RowTimes[round.Row.Length - 3] * bet,
            (
                round.Outer == Lucky
                    ? Wheel.LuckyPayOf(Sheet[round.Inner[0]].Letter)
                    : Same(round.Inner, round.Outer).Length * BetsOf(round.Outer)
            ) * bet,
            [.. round.Lights.Select(light => Same(round.Inner, light).Length * BetsOf(light) * bet)]
        );

    int[] Fall(Random chance, bool isTreasure)
    {
        var inner = Enumerable.Range(0, Wheel.Reels).Select(_ => Pick(chance)).ToArray();
        if (isTreasure)
            return [.. inner.Select(_ => Sheet.NumberOf(Wheel.Pays[0].Letter))];
        if (chance.Next(Wheel.RowOnceIn) > 0)
            return inner;
        var (symbol, first, length) = (Pick(chance), chance.Next(2), chance.Next(8) == 0 ? Wheel.Reels : Wheel.Reels - 1);
        for (var i = 0; i < length; i++)
            inner[length == Wheel.Reels ? i : first + i] = symbol;
        return inner;
    }

    /// <summary>A symbol that pays, as often as it stands on the ring.</summary>
    int Pick(Random chance) =>
        Sheet.NumberOf(Wheel.Pays[chance.Weighted([.. Wheel.Pays.Select(pay => Wheel.Ring.Count(letter => letter == pay.Letter))])].Letter);

    /// <summary>Equal ones from the left or from the right, all but one of the reels at least.</summary>
    int[] RowOf(int[] inner)
    {
        var least = inner.Length - 1;
        var left = inner.TakeWhile(symbol => symbol == inner[0]).Count();
        var right = inner.Reverse().TakeWhile(symbol => symbol == inner[^1]).Count();
        return left >= least ? [.. Enumerable.Range(0, left)]
            : right >= least ? [.. Enumerable.Range(inner.Length - right, right)]
            : [];
    }

    static int[] Same(int[] inner, int symbol) => [.. Enumerable.Range(0, inner.Length).Where(cell => inner[cell] == symbol)];

    int[] Cells(int[] cells) => [.. cells, .. Enumerable.Repeat(None, Wheel.Reels - cells.Length)];

    long BetsOf(int symbol) => Wheel.PayOf(Sheet[symbol].Letter);
}
