using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Bells and cherries count down to a fever at the bet that they fell for; its games are paid like all others, and turn through
/// better strips. Kings and cherries on a line are near a jackpot, the nearer the higher the bet.
/// </summary>
sealed class Lumo38Rules : SlotRules<Lumo38Rules.Bar>
{
    const int GamesOfFever = 5;

    /// <summary>What the player's own jackpots gain with each spin, in parts of the bet.</summary>
    static readonly int[] Growth = [100, 200];

    /// <summary>Three in a row win one once in so many times, at the highest bet.</summary>
    const int StreetOnceIn = 25,
        KingOnceIn = 3,
        CherryOnceIn = 20;

    /// <summary>How near a bet is to its fever, and how many games of one are left.</summary>
    public sealed record Meter(int Times, int[] Remain)
    {
        public static readonly Meter New = new(0, Lumo38Sheet.ForFever);

        /// <summary>What the last fever has won so far, with the free games that it has brought.</summary>
        public long Won { get; init; }
    }

    public sealed record Bar
    {
        public Dictionary<long, Meter> Meters { get; init; } = [];

        /// <summary>The player's own, by the room's number.</summary>
        public Dictionary<int, double[]> Jackpots { get; init; } = [];

        /// <summary>Of the free games that are being played.</summary>
        public int Multiplier { get; set; } = 1;

        /// <summary>The last spin was one of a fever, and so are its free games.</summary>
        public bool IsFever { get; set; }

        public Meter Of(long bet) => Meters.GetValueOrDefault(bet) ?? Meter.New;

        public double[] JackpotsIn(Room room) =>
            Jackpots.GetValueOrDefault(room.Number)
            ?? [.. Lumo38Sheet.GameJackpots.Select(bets => (double)bets * Lumo38Sheet.Sheet.BetsIn(room)[^1])];
    }

    public override SlotSheet Sheet => Lumo38Sheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(Lumo38Sheet.Sheet))
        {
            ["fever"] = static result => (int)Of(result, "fever_add_times") > 0,
            ["fever game"] = static result => (int)Of(result, "cur_fever_times") > 0 && result.Win > 0,
            ["no jackpot"] = static result => Array.Exists(result.Scripts[0].Lines, IsOfKings) && result.Scripts[0].OwnWin == 0,
            ["cherry jackpot"] = static result => ((double[])Of(result, "game_jp_score"))[1] > 0,
            ["king jackpot"] = static result => ((double[])Of(result, "game_jp_score"))[0] > 0,
            ["street jackpot"] = static result => result.PoolsWon.Length > 0,
        };

    public override bool IsOwing(SlotSpin spin) => Read<Bar>(spin.Memory).Of(spin.Bet).Times > 0;

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        (long)((double[])Of(result, "game_jp_score")).Sum() + (long)result.Told["lumo38Win"];

    public override Dictionary<string, object> RecordOf(string memory, Room room)
    {
        var bar = Read<Bar>(memory);
        return new() { ["betExternalInfo"] = TellMeters(bar, room), ["gameJp"] = bar.JackpotsIn(room) };
    }

    protected override object? MemoryBefore(string wish) =>
        wish switch
        {
            "fever" => All(new(0, [0, 0, 1, 0, 1])),
            "fever game" or "king jackpot" or "cherry jackpot" or "street jackpot" => All(new(1, Meter.New.Remain)),
            _ => null,
        };

    protected override SlotResult Play(SlotSpin spin, Bar bar)
    {
        var (isFree, chance, meter) = (spin.Game == SlotGame.Free, spin.Chance, bar.Of(spin.Bet));
        var isFever = !isFree && meter.Times > 0;
        int[] modes = isFever ? [.. Enumerable.Repeat(Lumo38Sheet.Fever, Sheet.Reels)] : [];
        var script =
            isFree ? SlotMaths.Pay(Sheet, SlotMaths.Fall(Lumo38Sheet.With(bar.Multiplier), chance, isFree), spin.Bet, bar.Multiplier)
            : isFever ? SlotMaths.Pay(Sheet, SlotMaths.Fall(Sheet, chance, isFree, modes), spin.Bet, 1)
            : SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        var next =
            isFree ? meter
            : isFever ? meter with { Times = meter.Times - 1 }
            : Count(meter, script);
        var before = bar.JackpotsIn(spin.Room);
        var (score, street) = isFree ? (new double[2], 0) : DrawJackpots(spin, script, before);
        script = script with { OwnWin = (long)score.Sum() + street };
        bar.IsFever = isFree ? bar.IsFever : isFever;
        bar.Meters[spin.Bet] = next = next with
        {
            Won =
                bar.IsFever ? meter.Won + script.Win
                : next.Times > meter.Times ? 0
                : meter.Won,
        };
        bar.Jackpots[spin.Room.Number] =
        [
            .. before.Select(
                (amount, place) =>
                    score[place] > 0
                        ? Lumo38Sheet.GameJackpots[place] * (double)Sheet.BetsIn(spin.Room)[^1]
                        : amount + (isFree ? 0 : (double)spin.Bet / Growth[place])
            ),
        ];
        if (!isFree && script.FreeGames > 0)
            bar.Multiplier = Lumo38Sheet.Multipliers[chance.Weighted(5, 3, 1)];
        return new(
            script with
            {
                Sp = new()
                {
                    ["fg_multi"] = isFree || script.FreeGames > 0 ? bar.Multiplier : 1,
                    ["fever_add_times"] = Math.Max(0, next.Times - meter.Times),
                    ["cur_fever_times"] = isFree ? 0 : meter.Times,
                    ["next_fever_times"] = next.Times,
                    ["cur_fever_remain"] = meter.Remain,
                    ["next_fever_remain"] = next.Remain,
                    ["game_jp_cur_screen"] = before,
                    ["game_jp_next_screen"] = bar.JackpotsIn(spin.Room),
                    ["game_jp_score"] = score,
                },
            }
        )
        {
            Memory = bar,
            HasOwnJackpot = score.Sum() > 0,
            OwnPrize =
                street > 0 ? Lumo38Sheet.Street
                : score[0] > 0 ? Lumo38Sheet.King
                : score[1] > 0 ? Lumo38Sheet.Cherry
                : null,
            PoolsWon = street > 0 ? [0] : [],
            Told = new() { ["lumo38Win"] = street, ["symbolRecord"] = new { betExternalInfo = TellMeters(bar, spin.Room) } },
        };
    }

    /// <summary>One that has run out brings its games, and begins anew.</summary>
    Meter Count(Meter meter, SlotOutcome script)
    {
        var (remain, times) = (meter.Remain.ToArray(), 0);
        foreach (var (place, letter) in (ReadOnlySpan<(int, char)>)[(Lumo38Sheet.Bells, 'S'), (Lumo38Sheet.Cherries, 'C')])
        {
            remain[place] -= script.Window.Count(symbol => symbol == Sheet.NumberOf(letter));
            if (remain[place] > 0)
                continue;
            remain[place] = Meter.New.Remain[place];
            times += GamesOfFever;
        }

        return new(times, remain);
    }

    /// <summary>One line can win one jackpot: the street's, the king's or that of the cherries.</summary>
    (double[] Score, long Street) DrawJackpots(SlotSpin spin, SlotOutcome script, double[] own)
    {
        var (kings, cherries) = (
            Array.Exists(script.Lines, IsOfKings),
            Array.Exists(script.Lines, line => line.Symbol == Sheet.NumberOf('C'))
        );
        if (!cherries || !spin.MayWinPool(Sheet))
            return ([0, 0], 0);
        if (kings && spin.Chance.Next(StreetOnceIn) == 0)
            return ([0, 0], spin.PoolOf(Sheet, 0));
        if (kings && spin.Chance.Next(KingOnceIn) == 0)
            return ([Math.Floor(own[0]), 0], 0);
        return spin.Chance.Next(CherryOnceIn) == 0 ? ([0, Math.Floor(own[1])], 0) : ([0, 0], 0);
    }

    static bool IsOfKings(SlotWin line) => Array.TrueForAll(line.Symbols, static symbol => symbol == Lumo38Sheet.Sheet.NumberOf('W'));

    Dictionary<string, object> TellMeters(Bar bar, Room room) =>
        Sheet
            .BetsIn(room)
            .ToDictionary(
                static bet => $"{bet}",
                object (bet) =>
                    new
                    {
                        nextFeverRemain = bar.Of(bet).Remain,
                        nextFeverTimes = bar.Of(bet).Times,
                        feverWin = bar.Of(bet).Won,
                    }
            );

    /// <summary>The same meter for the bets of all halls.</summary>
    Bar All(Meter meter) => new() { Meters = Rooms.All.SelectMany(Sheet.BetsIn).Distinct().ToDictionary(static bet => bet, _ => meter) };

    static object Of(SlotResult result, string key) => result.Scripts[0].Sp[key];
}
