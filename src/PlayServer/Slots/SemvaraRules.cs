using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The first window shows closed doors, and tells where gingerbread men sit down; the second one shows what has become
/// of it, and pays.
/// </summary>
sealed class SemvaraRules : SlotRules
{
    /// <summary>What may happen while the reels turn, as the machine knows it; door reels are told by their doors alone.</summary>
    const int Nothing = 0,
        Men = 1,
        Centre = 2,
        LargeDoor = 3,
        LargestDoor = 4,
        Bells = 5,
        DoorReels = 5;

    /// <summary>From so many bets on the doors take their time.</summary>
    const int Slow = 5;

    static readonly int[] Shows = [1000, 20, 7, 9, 3, 14],
        FreeShows = [100, 10, 5, 4, 1, 8];

    /// <summary>
    /// How many of the nine cells in the middle turn wild, from four on, and how many reels are full of doors, from two
    /// on.
    /// </summary>
    static readonly int[] Centres = [40, 25, 15, 10, 6, 4],
        Reels = [6, 5, 2, 1];

    /// <summary>What is behind a small door, and behind a large one; by number.</summary>
    static readonly int[] Behind = [0, 3, 0, 0, 3, 4, 5, 6],
        BehindLarge = [0, 0, 0, 0, 1, 2, 3, 5, 8, 8, 12, 12];

    public override SlotSheet Sheet => SemvaraSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["doors"] = static result => Show(result) == Nothing && result.Scripts.Length > 1 && result.Win > 0,
            ["door reels"] = static result => Show(result) == Nothing && ((int[])result.Scripts[0].Sp["reel_door_pos"]).Sum() >= 4,
            ["gingerbread men"] = static result => Show(result) == Men,
            ["wild centre"] = static result => Show(result) == Centre,
            ["nine gingerbread men"] = static result =>
                Show(result) == Centre && ((int[])result.Scripts[0].Sp["rand_wild_pos"]).Count(static wave => wave > 0) == 9,
            ["large door"] = static result => Show(result) == LargeDoor && result.Win > 0,
            ["largest door"] = static result => Show(result) == LargestDoor && result.Win > 0,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (chance, isFree, reels) = (spin.Chance, spin.Game == SlotGame.Free, Sheet.Reels);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var show = chance.Weighted(isFree ? FreeShows : Shows);
        int[] closed = [.. fallen.Window],
            open = [.. fallen.Window],
            marks = new int[Sheet.Cells],
            wilds = new int[Sheet.Cells],
            doors = new int[reels];
        switch (show)
        {
            case Men:
                Seat(SlotMaths.Column(Sheet, 0).Concat(Enumerable.Range(0, Sheet.Cells)).Distinct(), 3);
                break;
            case Centre:
                Seat(Enumerable.Range(1, 3).SelectMany(reel => SlotMaths.Column(Sheet, reel)), 4 + chance.Weighted(Centres));
                break;
            case LargeDoor or LargestDoor:
                Cover(show);
                break;
            case DoorReels:
                int[] order = [.. Enumerable.Range(0, reels)];
                chance.Shuffle(order);
                foreach (var cell in order.Take(2 + chance.Weighted(Reels)).SelectMany(reel => SlotMaths.Column(Sheet, reel)))
                    closed[cell] = SemvaraSheet.Door;
                break;
        }

        for (var cell = 0; cell < closed.Length; cell++)
            if (closed[cell] == SemvaraSheet.Door && marks[cell] == 0)
                (open[cell], marks[cell]) = (chance.Weighted(Behind), SlotReply.Becomes);
        for (var reel = 0; reel < reels; reel++)
            if (doors[reel] == 0 && SlotMaths.Column(Sheet, reel).All(cell => closed[cell] == SemvaraSheet.Door))
                doors[reel] = 1;

        var paid = SlotMaths.Pay(Sheet, fallen with { Window = open }, spin.Bet, isFree ? Sheet.FreeMultiplier : 1);
        if (show == DoorReels)
            show = Nothing;
        if (show == Nothing && paid.FreeGames > 0)
            show = Bells;
        var told = new Dictionary<string, object>
        {
            ["show_type"] = show,
            ["reel_door_pos"] = doors,
            ["rand_wild_pos"] = wilds,
            ["door_show_flag"] = paid.Win >= spin.Bet * Slow ? 1 : 0,
        };
        return Array.TrueForAll(marks, static mark => mark == 0)
            ? new(paid with { Sp = told })
            : new(fallen with { Window = closed, Scheme = [.. marks.Select(static mark => SlotReply.Rolls | mark)], Sp = told }, paid);

        // In two waves, where nothing lies that counts by itself.
        void Seat(IEnumerable<int> among, int count)
        {
            int[] free = [.. among.Where(cell => Sheet[closed[cell]].Kind != SymbolKind.Scatter || show == Centre)];
            chance.Shuffle(free);
            foreach (var (place, cell) in free.Take(count).Index())
                (closed[cell], open[cell], marks[cell], wilds[cell]) = (
                    SemvaraSheet.Wild,
                    SemvaraSheet.Wild,
                    SlotReply.WildCell,
                    show == Centre && place >= count / 2 ? 2 : 1
                );
        }

        void Cover(int width)
        {
            var (first, symbol) = (chance.Next(reels - width + 1), chance.Weighted(BehindLarge));
            for (var reel = first; reel < first + width; reel++)
            {
                doors[reel] = 2;
                foreach (var cell in SlotMaths.Column(Sheet, reel))
                    (closed[cell], open[cell], marks[cell]) = (SemvaraSheet.Door, symbol, SlotReply.Expands);
            }
        }
    }

    static int Show(SlotResult result) => (int)result.Scripts[0].Sp["show_type"];
}
