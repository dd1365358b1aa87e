using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The dragon breathes on the window, and cells become ware of one kind, sometimes with a gilded lid. The ware fills
/// its jar; a full jar brings its treasure. In the free games the jars keep what they have, at the machine they are
/// emptied after each breath.
/// </summary>
sealed class Selquin2Rules : SlotRules<Selquin2Rules.Shelf>
{
    const int BreathesOnceIn = 40,
        InFreeGamesOnceIn = 4;

    /// <summary>What the lids bring to each breath, on average and in whole bets.</summary>
    const double LidsWorth = 2;

    /// <summary>How much ware there is in each jar.</summary>
    public sealed record Shelf(int[] Counts)
    {
        public Shelf()
            : this([0, 0, 0, 0]) { }
    }

    public override SlotSheet Sheet => Selquin2Sheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(Selquin2Sheet.Sheet))
        {
            ["breath"] = static result => result is { Scripts.Length: > 1 } && result.Scripts[1].OwnWin == 0,
            ["lid"] = static result => Told(result, "crown_win") > 0,
            ["full jar"] = static result => Told(result, "jp_win") > 0,
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        if (result.Scripts.Length < 2)
            return 0;
        var told = result.Scripts[1].Sp;
        var (lid, jar) = ((int)told["crown_type"], (int)told["jp_type"]);
        return (lid > 0 ? Selquin2Sheet.Lids[lid - 1] * spin.Bet : 0) + (jar > 0 ? ((long[])told["jp_cur_score"])[jar - 1] : 0);
    }

    protected override SlotResult Play(SlotSpin spin, Shelf shelf)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        if (!isFree)
            shelf = new();
        var open = Selquin2Sheet.OpenLids(spin.Room.Number, Array.IndexOf(Sheet.BetsIn(spin.Room), spin.Bet));
        if (chance.Next(isFree ? InFreeGamesOnceIn : BreathesOnceIn) == 0)
            return SlotMaths.WithoutLoss(Sheet, spin.Bet, () => Breathe(spin, shelf, open));
        var script = SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        return new(isFree ? script with { Sp = new() { ["jp_obj_count"] = shelf.Counts } } : script) { Memory = shelf };
    }

    SlotResult Breathe(SlotSpin spin, Shelf shelf, int open)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        // In the free games the dragon likes to go on with what it has begun.
        var leading = Array.IndexOf(shelf.Counts, shelf.Counts.Max());
        var kind = isFree && shelf.Counts[leading] > 0 && chance.Next(3) > 0 ? leading : chance.Weighted(1, 2, 3, 4);
        int[] cells = [.. Enumerable.Range(0, Sheet.Cells).Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain)];
        chance.Shuffle(cells);
        // What has won is breathed on last.
        var won = SlotMaths.Wins(Sheet, fallen.Window, spin.Bet).SelectMany(static win => win.Cells).ToHashSet();
        cells = [.. cells.OrderBy(won.Contains)];
        // Whom no lid can bring anything fills a jar more often.
        var count =
            isFree ? 3 + chance.Next(5)
            : chance.Next(open > 0 ? 22 : 13) == 0 ? Selquin2Sheet.JarHolds + chance.Next(3)
            : 6 + chance.Next(5) + chance.Next(4);
        var (lid, lidCell) = DrawLid(chance, cells, open);
        if (lid > 0)
            cells = [lidCell, .. cells.Where(cell => cell != lidCell)];
        cells = cells[..Math.Min(cells.Length, count)];

        int[] counts = [.. shelf.Counts];
        counts[kind] += cells.Length;
        var isFull = counts[kind] >= Selquin2Sheet.JarHolds;
        if (isFull)
            counts[kind] -= Selquin2Sheet.JarHolds;
        long[] jars = [.. Selquin2Sheet.Jars.Select(jar => chance.Next(jar.From, jar.To) * spin.Bet)];
        var (lidWin, jarWin) = (lid > 0 ? Selquin2Sheet.Lids[lid - 1] * spin.Bet : 0, isFull ? jars[kind] : 0);
        var told = new Dictionary<string, object>
        {
            ["change_flag"] = 1,
            ["change_count"] = cells.Length,
            ["change_obj"] = kind + 1,
            ["crown_count"] = lid > 0 ? 1 : 0,
            ["crown_type"] = lid,
            ["crown_win"] = lidWin,
            ["change_pos"] = Enumerable
                .Range(0, Sheet.Cells)
                .Select(cell =>
                    !cells.Contains(cell) ? 0
                    : lid > 0 && cell == lidCell ? 2
                    : 1
                ),
            ["jp_cur_score"] = jars,
            ["jp_obj_count"] = counts,
            ["jp_type"] = isFull ? kind + 1 : 0,
            ["jp_win"] = jarWin,
        };
        var result = SlotMaths.Change(
            fallen,
            cells.ToDictionary(static cell => cell, _ => Sheet.NumberOf(Selquin2Sheet.Ware[kind])),
            SlotReply.Becomes,
            script =>
                SlotMaths.Pay(Sheet, script, spin.Bet, 1) with
                {
                    Sp = told,
                    OwnWin = lidWin + jarWin,
                    Scheme = [.. Enumerable.Repeat(SlotReply.Pays, Sheet.Cells)], // the jars are filled even if nothing else is won
                }
        );
        result.Scripts[0] = result.Scripts[0] with { Sp = told };
        return result with { Memory = isFree ? new Shelf(counts) : new() };
    }

    /// <summary>The fewer and the smaller the open lids, the more often one of them comes.</summary>
    static (int Lid, int Cell) DrawLid(Random chance, int[] cells, int open)
    {
        int[] places = [.. Selquin2Sheet.LidCells[..open].Where(cells.Contains)];
        if (places.Length == 0)
            return (0, 0);
        var lids = Selquin2Sheet.Lids[^open..];
        return chance.NextDouble() * lids.Average() >= LidsWorth
            ? (0, 0)
            : (Selquin2Sheet.Lids.Length - open + chance.Next(open) + 1, places[chance.Next(places.Length)]);
    }

    static long Told(SlotResult result, string key) => result.Scripts.Length > 1 ? (long)result.Scripts[1].Sp[key] : 0;
}
