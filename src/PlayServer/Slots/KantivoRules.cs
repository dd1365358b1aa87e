/*
 * Runs a mine game in which a player pays a bet, opens cells for a growing win and either takes it
 * or loses it to a mine. Play is the way in for requests: one with a bet goes to New, any other
 * picks a cell through Pick or takes the win, and Keep saves the map, pays it if it has ended and
 * describes it. Engine runs the same rules on a map in memory, without wallet or store. A Map's
 * State decides what is allowed: cells only while it is Open, a new bet only when it is not.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.KantivoSheet;

namespace Zelk.PlayServer;

/// <summary>Hidden mines: each cell without one raises the win, until the player takes it or finds one.</summary>
sealed class KantivoRules : MachineRules
{
    /// <summary>
    /// In Seen, 1 to 9 are numbered bags, so Bag is also the highest number a bag can show. Found
    /// relies on both kinds of mine lying above BonusCell.
    /// </summary>
    const int Bag = 9,
        BonusCell = 10,
        Mine = 11,
        HiddenMine = 12;

    /// <summary>
    /// A map that was never begun has state 0, which is none of these, so it counts as not open and
    /// a bet may start one.
    /// </summary>
    const int Open = 1,
        Taken = 3,
        Lost = 4;

    /// <summary>What the next cell can be told to hide.</summary>
    static readonly Dictionary<string, int> Hides = new()
    {
        ["bag"] = Bag,
        ["bonus"] = BonusCell,
        ["mine"] = HiddenMine,
    };

    public override MachineSheet Sheet => KantivoSheet.Sheet;

    public override IEnumerable<string> Wishes => Hides.Keys;

    /// <summary>A player's map. It waits for him in its room, however long he is away.</summary>
    sealed record Map : IKept
    {
        public static string KeptAs => "KantivoRules.Map";

        /// <summary>Which one it hides.</summary>
        public int Present { get; init; }

        /// <summary>
        /// Serves as the index into Maps, so each sheet must stand at the place that its own Type
        /// names.
        /// </summary>
        public int Type { get; init; }

        /// <summary>
        /// The whole bet that was paid, with the room's ratio already in it.
        /// </summary>
        public long Bet { get; init; }

        public int State { get; init; }

        /// <summary>Where mines and bonuses lie.</summary>
        public int[] Hidden { get; init; } = [];

        /// <summary>What the player sees: 0 for a closed cell.</summary>
        public int[] Seen { get; init; } = [];

        public MineMap Sheet => Maps[Type];

        /// <summary>
        /// Bonuses count as found cells, closed cells and mines do not: 1, 2, 10, 0 and 12 make 3.
        /// </summary>
        public int Found => Seen.Count(static cell => cell is > 0 and <= BonusCell);

        public long Win => WinAfter(Found);

        /// <summary>What so many cells bring. Cut off, a whole million would be paid as one chip less.</summary>
        public long WinAfter(int found) => (long)Math.Round(PaysAfter(Sheet, found) * Bet);

        /// <summary>
        /// Only opened bonuses count, each worth Bonus times the bet; a fraction is cut off here,
        /// where WinAfter rounds.
        /// </summary>
        public long BonusWin => (long)(Seen.Count(static cell => cell == BonusCell) * Bonus * Bet);
    }

    public override Dictionary<string, Func<string, string>> Engine()
    {
        // Both functions share this one map, so a choice applies to the map that was started last
        // through the same dictionary.
        var map = new Map();
        return new()
        {
            ["Rand_InitRandOutMap"] = question => Tell(question, static (input, _) => Started(input)),
            ["Rand_GetMainGameResult"] = question => Tell(question, Chosen),
        };

        // Where nothing can be opened, nothing is told.
        string Tell(string question, Func<Fields, Map, Map?> play)
        {
            // A refused step leaves the map as it was.
            if (play(new Fields(JsonSerializer.Deserialize<JsonElement>(question)), map) is not { } next)
                return "";
            // Only a map that has just been started, with nothing seen and still open, is told as
            // not new.
            var isNew = next.Seen.Any(static cell => cell > 0) || next.State != Open;
            map = next;
            return JsonSerializer.Serialize(new { transmit = Describe(map, isNew) }, Json.Options);
        }

        // The game says how large the map is, and by that which.
        static Map? Started(Fields input) =>
            Array.Find(Maps, one => one.Size == input.Map("reserved").Int("row_size")) is { } sheet
                ? New(Random.Shared, Random.Shared, sheet, input.Long("player_bet"))
                : null;

        static Map? Chosen(Fields input, Map map)
        {
            var (x, y) = (input.Int("column"), input.Int("row"));
            if (map.State != Open)
                return null;
            // Cells are counted from 1, which leaves 0, 0 free to mean that the player takes the
            // win.
            if ((x, y) == (0, 0))
                return map with { State = Taken, Seen = Shown(map) };
            // Rows lie one after another: on a map of size 5, column 2 of row 3 is (3 - 1) * 5 + 2
            // - 1 = 11.
            var cell = (y - 1) * map.Sheet.Size + x - 1;
            // The bounds are tested first, so Seen is never read at a place outside the map.
            return x < 1 || y < 1 || x > map.Sheet.Size || y > map.Sheet.Size || map.Seen[cell] > 0 ? null : Pick(map, cell);
        }
    }

    public override object Enter(Call call, Seat seat)
    {
        // Each room has its own map, and only one that is still open is sent for the player to go
        // on with.
        var (map, ratio) = (call.Store.Load<Map>(KeyOf(call, seat)), Rooms.All[seat.Room].Ratio);
        return new
        {
            betList = Maps.Select(one => new { bet = (long)one.Bet * ratio, size = one.Type }),
            gameResult = map.State == Open ? new { transmit = Describe(map, isNew: false) } : null,
            record = new { currentBet = map.Bet },
            lastRoll = LastOf(call).Describe(call, null),
        };
    }

    [Post("/api/game/slot/KantivaPlay")]
    static object Play(Call call)
    {
        if (Seats.Of(call, call.Uid) is not { } seat || seat.GameId != KantivoSheet.Sheet.Id)
            return call.Refuse("202.004", "a155");
        Seats.Touch(call, call.Uid);
        var map = call.Store.Load<Map>(KeyOf(call, seat));
        call.IsOnce = true;
        if (call.Body.Has("bet"))
        {
            // A new map would overwrite the open one, whose bet is already paid.
            if (map.State == Open)
                return call.Refuse("202.003", "NetworkReboot");
            // The bet alone chooses the map: it must equal a sheet's bet times the room's ratio.
            if (Array.Find(Maps, one => (long)one.Bet * Rooms.All[seat.Room].Ratio == call.Body.Long("bet")) is not { } sheet)
                return call.Refuse("202.003", "NetworkReboot");
            // Paying comes after the other checks, so a bet they refuse costs nothing.
            if (!call.Wallet.Pay(call.Body.Long("bet"), "bet mines"))
                return call.Refuse("202.006", "05020a");
            return Keep(call, seat, New(call.Chance("mines"), call.Chance("presents"), sheet, call.Body.Long("bet")), isNew: false);
        }

        if (map.State != Open)
            return call.Refuse("202.003", "NetworkReboot");
        // The pattern takes a list of exactly two numbers, column before row.
        if (call.Body.List<int>("choseIndex") is not [var x, var y])
            return call.Refuse("202.003", "NetworkReboot");
        if ((x, y) == (0, 0))
            return Keep(call, seat, map with { State = Taken, Seen = Shown(map) }, isNew: true);
        if (x < 1 || y < 1 || x > map.Sheet.Size || y > map.Sheet.Size || map.Seen[(y - 1) * map.Sheet.Size + x - 1] > 0)
            return call.Refuse("202.003", "NetworkReboot");
        var cell = (y - 1) * map.Sheet.Size + x - 1;
        // A wish is carried out before the cell is opened, and changes the hidden cells of the
        // loaded map, which Keep then saves.
        if (Hides.TryGetValue(call.House.Wish ?? "", out var wished))
            Hide(map, cell, wished);
        return Keep(call, seat, Pick(map, cell), isNew: true);
    }

    static Map New(Random mines, Random presents, MineMap sheet, long bet)
    {
        // The three parts add up to exactly the number of cells. Mines and bonuses together must
        // not exceed it, or Repeat throws on a negative count.
        var cells = Enumerable
            .Repeat(HiddenMine, sheet.Mines)
            .Concat(Enumerable.Repeat(BonusCell, sheet.Bonuses))
            .Concat(Enumerable.Repeat(Bag, sheet.Cells - sheet.Mines - sheet.Bonuses))
            .ToArray();
        mines.Shuffle(cells);
        return new Map
        {
            Type = sheet.Type,
            Bet = bet,
            State = Open,
            Present = presents.Next(KantivoSheet.Presents),
            Hidden = cells,
            Seen = new int[sheet.Cells],
        };
    }

    /// <summary>It comes from another cell that is still closed, if one has it.</summary>
    static void Hide(Map map, int cell, int wished)
    {
        for (var other = 0; other < map.Hidden.Length; other++)
        {
            // Opened cells are passed over, since the player has already seen what they held.
            if (map.Hidden[other] != wished || map.Seen[other] > 0)
                continue;
            (map.Hidden[cell], map.Hidden[other]) = (map.Hidden[other], map.Hidden[cell]);
            return;
        }
    }

    /// <summary>
    /// Bags are numbered as they are found, which tells nothing of what lies beside them. The last one ends the map.
    /// </summary>
    static Map Pick(Map map, int cell)
    {
        // Works on a copy, so the map that was passed in keeps what it showed.
        int[] seen = [.. map.Seen];
        if (map.Hidden[cell] == HiddenMine)
        {
            // The hidden mines are shown first; then the one that was hit gets its own number over
            // theirs.
            seen = Shown(map);
            seen[cell] = Mine;
            return map with { State = Lost, Seen = seen };
        }

        // Found is still the count before this cell: after a bag and a bonus the next bag gets 3,
        // and after twelve cells it gets 9, as higher numbers mean other things.
        seen[cell] = map.Hidden[cell] == BonusCell ? BonusCell : Math.Min(Bag, map.Found + 1);
        map = map with { Seen = seen };
        // With 25 cells and 5 mines, the twentieth find ends the map as if the player had taken
        // it.
        return map.Found == map.Sheet.Cells - map.Sheet.Mines ? map with { State = Taken, Seen = Shown(map) } : map;
    }

    /// <summary>In the end everybody may see where the mines were.</summary>
    static int[] Shown(Map map) => [.. map.Seen.Select((cell, i) => cell == 0 && map.Hidden[i] == HiddenMine ? HiddenMine : cell)];

    /// <summary>Whatever ends a map pays it in the same step.</summary>
    static object Keep(Call call, Seat seat, Map map, bool isNew)
    {
        // The ended state is saved with the map, so a later pick finds it closed and cannot have
        // it paid again.
        call.Store.Save(KeyOf(call, seat), map);
        if (map.State != Open)
        {
            // A lost map still goes through the steps below with a win of 0, so it counts as a
            // play and brings experience for its bet.
            var win = map.State == Taken ? map.Win + map.BonusWin : 0;
            call.Wallet.Win(win, "win mines");
            Plays.Tell(call, new Play(KantivoSheet.Sheet.Id, seat.Room, map.Bet, win, IsFree: false));
            Levels.GainAndTell(call, Rooms.All[seat.Room], map.Bet);
            var id = SlotRoll.NewId(call, call.Chance("spin ids"));
            call.Store.Save(
                OwnerOf(call),
                new BetRoll
                {
                    SpinId = id,
                    Bet = map.Bet,
                    Win = win,
                    Device = call.Session.Device,
                }
            );
        }

        // SpinId is read after the save above, so an ended map gives its new id and an open one
        // that of the map that ended before it.
        return new
        {
            LastOf(call).SpinId,
            gameResult = new { transmit = Describe(map, isNew) },
            assetInfo = new { gold = call.Wallet[Currency.Gold], chip = call.Wallet[Currency.Chip] },
        };
    }

    static string KeyOf(Call call, Seat seat) => $"{call.Uid}_{seat.Room}";

    /// <summary>The map that has ended last, in whatever room.</summary>
    static BetRoll LastOf(Call call) => call.Store.Load<BetRoll>(OwnerOf(call));

    /// <summary>
    /// Has no room in it, unlike KeyOf, so the next map to end in any room replaces this roll.
    /// </summary>
    static string OwnerOf(Call call) => $"{call.Uid}/{KantivoSheet.Sheet.Id}";

    static object Describe(Map map, bool isNew)
    {
        // A lost map keeps its found cells, so Win would still give an amount; the wins must be
        // set to 0 here.
        var (isLost, sheet) = (map.State == Lost, map.Sheet);
        return new
        {
            check_state = isNew ? 1 : 0,
            current_roll = map.Seen.Chunk(sheet.Size),
            state = map.State,
            bonus_obj = map.Present,
            win = isLost ? 0 : map.Win,
            bonus_win = isLost ? 0 : map.BonusWin,
            total_win = isLost ? 0 : map.Win + map.BonusWin,
            pass_win = map.State == Open ? map.WinAfter(map.Found + 1) : 0,
            pass_bonus_win = (long)(Bonus * map.Bet),
        };
    }
}
