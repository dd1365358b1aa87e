/*
 * Plays a machine of three-by-three cups whose spins depend on a glass kept for each room, bet and
 * kind of game. Play finds the glass in the stored Parlour and takes one of three ways: Treat when
 * the glass is full, Fill now and then, Turn otherwise. It then empties the glass or adds a scoop,
 * and hands the same Parlour back as memory, so the next spin sees the change. The moments and the
 * price check don't repeat the spin: they read marks, own wins and told values that these ways
 * leave in the windows.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Three crowns let the other cups turn again until more have come. A window full of one symbol calls further ones. And every win
/// puts a scoop into the player's glass: when it is full, his next game is sure to win.
/// </summary>
sealed class NepolarRules : SlotRules<NepolarRules.Parlour>
{
    /// <summary>How often the other cups turn, and how seldom one of them then brings a crown.</summary>
    const int CrownTurns = 3,
        CrownOnceIn = 6;

    /// <summary>
    /// Applies to free games alone, and there to winning windows that bring no crown turns.
    /// </summary>
    const int MultipliesOnceIn = 3;

    /// <summary>The scoops in the player's glasses by room and bet: in the main game, and in free games.</summary>
    public sealed record Parlour
    {
        /// <summary>
        /// The key is the room's number, then come the bet's place and the kind of game:
        /// Glasses[room][2][1] is the glass of the third bet in free games.
        /// </summary>
        public Dictionary<int, int[][]> Glasses { get; init; } = [];
    }

    public override SlotSheet Sheet => NepolarSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(NepolarSheet.Sheet))
        {
            ["full glass"] = static result => IsSure(result),
            ["three windows"] = static result => result.Scripts.Count(static script => script.WholeWindow is not null) >= 3,
            ["crowns"] = static result => CrownsOf(result) is >= 5 and < 7,
            ["many crowns"] = static result => CrownsOf(result) is >= 7 and < 9,
            ["all crowns"] = static result => CrownsOf(result) == 9,
        };

    /// <summary>
    /// The crown award is read back from what the client is told. The pattern matches a boxed long
    /// alone, so an int stored under this key would count as 0, as does a window without the key.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Scripts.Sum(static script => script.Sp.GetValueOrDefault("game_jp_win") is long win ? win : 0);

    /// <summary>
    /// A room without glasses yet is shown empty ones, which are not stored here; Play stores them
    /// with the first spin.
    /// </summary>
    public override Dictionary<string, object> RecordOf(string memory, Room room) =>
        new() { ["reel.next_combo_times"] = Read<Parlour>(memory).Glasses.GetValueOrDefault(room.Number) ?? Empty() };

    /// <summary>A full glass is sure to win, and brings nothing else.</summary>
    public override bool IsOwing(SlotSpin spin) =>
        Read<Parlour>(spin.Memory).Glasses.GetValueOrDefault(spin.Room.Number) is { } glasses
        && glasses[PlaceOf(spin)][0] >= NepolarSheet.Scoops;

    /// <summary>
    /// Fills the main game's glass for each bet in all rooms, so that the wished moment comes with
    /// the next main spin whatever the player bets. The glasses of the free games stay at 0.
    /// </summary>
    protected override object? MemoryBefore(string wish) =>
        wish != "full glass"
            ? null
            : new Parlour { Glasses = Rooms.All.ToDictionary(static room => room.Number, static _ => Empty(NepolarSheet.Scoops)) };

    protected override SlotResult Play(SlotSpin spin, Parlour parlour)
    {
        // The new glasses go into the dictionary at once, because the reference taken below must
        // point into what is saved as memory.
        if (!parlour.Glasses.TryGetValue(spin.Room.Number, out var glasses))
            parlour.Glasses[spin.Room.Number] = glasses = Empty();
        var (isFree, bet) = (spin.Game == SlotGame.Free, PlaceOf(spin));
        // A reference, not a copy: writing to scoops changes the array inside parlour, and with it
        // the memory and the counts told with the reels.
        ref var scoops = ref glasses[bet][isFree ? 1 : 0];
        // Judged before this spin is played. The win that brings the last scoop is still an
        // ordinary one, and the spin after it in the same glass is the treat.
        var isFull = scoops >= NepolarSheet.Scoops;
        var windows =
            isFull ? [Treat(spin, isFree)]
            : spin.Chance.Next(Sheet.WholeWindowOnceIn) == 0 ? Fill(spin, isFree)
            : Turn(spin, isFree);
        // The treat wins too, but must not put a scoop into the glass that it has just emptied.
        // Several winning windows in one spin still add a single scoop.
        var adds = !isFull && windows.Any(static window => window.Win > 0);
        scoops = isFull ? 0 : scoops + (adds ? 1 : 0);
        // Writes into the first window's own values, so each way of playing that can add a scoop
        // has to give that window a dictionary that is its own.
        if (adds)
            windows[0].Sp["add_combo_count"] = 1;
        return new(windows)
        {
            Memory = parlour,
            ToldWithReels = new()
            {
                ["bet_cash_index"] = bet,
                ["current_combo_times"] = glasses,
                ["next_combo_times"] = glasses,
            },
        };
    }

    /// <summary>
    /// A bet that the room doesn't offer counts as the first one, since IndexOf then gives -1.
    /// </summary>
    int PlaceOf(SlotSpin spin) => Math.Max(0, Array.IndexOf(Sheet.BetsIn(spin.Room), spin.Bet));

    /// <summary>
    /// One pair for each bet of the sheet; the given scoops go into the main game's glass only.
    /// </summary>
    static int[][] Empty(int scoops = 0) => [.. NepolarSheet.Sheet.Bets.Select(_ => new[] { scoops, 0 })];

    /// <summary>A line of one symbol, or two, and the other cups as they come.</summary>
    SlotOutcome Treat(SlotSpin spin, bool isFree)
    {
        var (chance, fallen) = (spin.Chance, SlotMaths.Fall(Sheet, spin.Chance, isFree));
        // Falls again until at most two crowns lie there, as three would promise turns that a
        // treat doesn't play.
        while (CrownsIn(fallen) > 2)
            fallen = SlotMaths.Fall(Sheet, chance, isFree);
        var lines = chance.GetItems(Sheet.Lines, 1 + chance.Next(2));
        // A line has one digit for each reel, its row: "012" becomes the cells 0, 4 and 8. Two
        // lines may cross, so shared cells are taken once.
        int[] cells = [.. lines.SelectMany(static line => line.Select(static (row, reel) => (row - '0') * 3 + reel)).Distinct()];
        // The weights add up to 30: B comes once in 30 treats, A and K 8 times each.
        var symbol = Sheet.NumberOf("BRMCAK"[chance.Weighted(1, 2, 4, 7, 8, 8)]);
        var paid = SlotMaths.Pay(Sheet, SlotMaths.Put(fallen, cells, symbol), spin.Bet, 1);
        // The Becomes mark is also how IsSure recognises a treat afterwards.
        return SlotMaths.Mark(paid, cells, SlotReply.Becomes) with { Sp = [] };
    }

    /// <summary>One symbol in all cups, and then another one.</summary>
    SlotOutcome[] Fill(SlotSpin spin, bool isFree)
    {
        // The number of further windows: 1, 2 or 3 in 5, 3 and 2 of 10 cases. With 2, three
        // windows are played, and the first one tells the client that two follow.
        var count = 1 + spin.Chance.Weighted(5, 3, 2);
        return
        [
            .. Enumerable
                .Range(0, count + 1)
                .Select(place =>
                {
                    // Drawn anew for each window, so the same symbol may come twice.
                    var symbol = spin.Chance.Next(Sheet.WholeWindowPrizes.Length);
                    var window = SlotMaths.Fill(Sheet, spin.Chance, SlotMaths.Fall(Sheet, spin.Chance, isFree), spin.Bet, symbol);
                    return place == 0
                        ? window with
                        {
                            Sp = new() { ["all_plate_count"] = count },
                        }
                        : SlotMaths.Mark(window, [.. Enumerable.Range(0, Sheet.Cells)], SlotReply.Expands);
                }),
        ];
    }

    SlotOutcome[] Turn(SlotSpin spin, bool isFree)
    {
        var (chance, crown) = (spin.Chance, Sheet.NumberOf('S'));
        // The empty Sp gives the window a dictionary of its own, which is written to below and in
        // Play.
        var first = SlotMaths.Pay(Sheet, SlotMaths.Fall(Sheet, chance, isFree), spin.Bet, 1) with { Sp = [] };
        if (first.Features.Length == 0)
            return
            [
                isFree && first.Win > 0 && chance.Next(MultipliesOnceIn) == 0
                    ? SlotMaths.Pay(Sheet, first, spin.Bet, NepolarSheet.Times[chance.Weighted(6, 3, 1)])
                    : first,
            ];

        // Set before the window is copied into the list: the copy shares this dictionary, so the
        // number of turns goes out with the first window.
        first.Sp["game_jp_times"] = CrownTurns;
        var windows = new List<SlotOutcome> { first with { Scheme = [.. first.Window.Select(static _ => SlotReply.Rolls)] } };
        for (var turn = 0; turn < CrownTurns; turn++)
        {
            var (last, fallen) = (windows[^1].Window, SlotMaths.Fall(Sheet, chance, isFree));
            // A crown stays where it lies, so their number can't shrink from turn to turn. Any
            // other cell becomes a crown once in six, or else takes the fallen symbol, which may
            // be a crown as well.
            int[] window =
            [
                .. last.Select((symbol, cell) => symbol == crown || chance.Next(CrownOnceIn) == 0 ? crown : fallen.Window[cell]),
            ];
            // Lines are counted anew, since those of the fall belong to a window without the held
            // crowns. Cells that held a crown before this turn get 0 and stand still; the others
            // roll.
            windows.Add(
                fallen with
                {
                    Window = window,
                    Lines = [.. SlotMaths.Wins(Sheet, window, spin.Bet)],
                    Sp = [],
                    Scheme = [.. last.Select(symbol => symbol == crown ? 0 : SlotReply.Rolls)],
                }
            );
        }

        // The first award that is reached counts, so the sheet must list those for more crowns
        // first. With too few crowns for any, the index is -1 and only the lines pay.
        var award = Array.FindIndex(NepolarSheet.Awards, award => CrownsIn(windows[^1]) >= award.Crowns);
        if (award < 0)
            return [.. windows];
        var win = NepolarSheet.Awards[award].Bets * spin.Bet;
        // The award belongs to the last window, where CrownsOf looks for it. The type told to the
        // client counts from 1.
        windows[^1] = windows[^1] with
        {
            OwnWin = win,
            Sp = new() { ["game_jp_type"] = award + 1, ["game_jp_win"] = win },
        };
        return [.. windows];
    }

    static int CrownsIn(SlotOutcome window) => SlotMaths.CellsOf(window.Window, NepolarSheet.Sheet.NumberOf('S')).Length;

    /// <summary>Of a crown party; 0 where there was none.</summary>
    static int CrownsOf(SlotResult result) => result.Scripts[^1].OwnWin > 0 ? CrownsIn(result.Scripts[^1]) : 0;

    /// <summary>
    /// Looks at the first window only, because a treat has no other.
    /// </summary>
    static bool IsSure(SlotResult result) => Array.Exists(result.Scripts[0].Scheme, static word => (word & SlotReply.Becomes) != 0);
}
