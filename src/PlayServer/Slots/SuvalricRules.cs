using Zelk.Sheets;
using static Zelk.Sheets.SuvalricSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Chance draws what a game is worth, and then a window that shows just that. A bonus is won some games before it is told: until
/// then the lamps promise it, and sometimes they lie. In a big bonus the player's hand has a part, so each of its games is told
/// in advance with all that it can come to.
/// </summary>
sealed class SuvalricRules : SlotRules<SuvalricRules.Cabinet>
{
    /// <summary>What the machine shows while it is played: nothing, one of five promises, the golden dragon, a bonus.</summary>
    const int Quiet = 0,
        HighestPromise = 5,
        Gold = 6,
        Big = 8,
        Regular = 9,
        GoldRegular = 10;

    const int OncePerBonus = 152,
        OncePerLie = 60;

    /// <summary>The ways to stop a big bonus game: in order, the first reel wrong, a later one wrong.</summary>
    const int InOrder = 0,
        FirstWrong = 1,
        LaterWrong = 2;

    const char Nothing = '-';

    static readonly (char Role, double Share)[] NormalRoles =
    [
        (Spiral, 1 / 7.3),
        (Gourd, 1 / 7.2),
        (Coin, 1 / 40.0),
        (Jade, 1 / 64.0),
        (Peach, 1 / 32.0),
        (GreenDragon, 1 / 240.0),
    ];

    /// <summary>The stops that show one kind of line, and only that.</summary>
    static readonly Dictionary<char, int[][]> Stops = Sort();

    public sealed record Column(int Counts, string Open);

    /// <summary>What is written on the machine: the games since its last bonus, and how many it took to the ones before.</summary>
    public sealed record Board
    {
        public int Counts { get; init; }

        public int TotalBb { get; init; }

        public int TotalRb { get; init; }

        public Column[] PreLog { get; init; } = [];
    }

    /// <summary>A game of a big bonus, with the stops for each way to play it.</summary>
    /// <param name="Hint">The colour in which the order is shown: it tells what there is to win.</param>
    public sealed record Draw(char Role, int[][] Stops, int[] Order, int Hint, int Added);

    /// <summary>What is kept of a player. All of it is about his next game.</summary>
    public sealed record Cabinet
    {
        public int Screen { get; init; }

        /// <summary>So many games the lamps still promise something.</summary>
        public int Promise { get; init; }

        /// <summary>What was won and is not told yet; 0 where they lie.</summary>
        public int Hidden { get; init; }

        public bool IsReplay { get; init; }

        public int BigLeft { get; init; }

        /// <summary>The games of a regular bonus that are gone.</summary>
        public int Round { get; init; }

        /// <summary>What the running bonus has paid, less what its games took: the cabinet counts both.</summary>
        public long BonusWin { get; init; }

        public Draw? Next { get; init; }
    }

    public override SlotSheet Sheet => SuvalricSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new()
        {
            ["nothing"] = static result => result.Win == 0,
            ["gourds"] = static result => Shows(result, Gourd),
            ["replay"] = static result => Shows(result, Spiral),
            ["promise"] = static result => Next(result) is > Quiet and < Gold,
            ["golden dragon"] = static result => Next(result) == Gold,
            ["regular bonus"] = static result => Next(result) == Regular,
            ["golden regular bonus"] = static result => Next(result) == GoldRegular,
            ["big bonus"] = static result => Next(result) == Big,
            ["more games"] = static result => result.Announced is [{ Sp: var told }, ..] && (int)told["bb_add_times"] > 0,
        };

    public override long PriceOf(SlotSpin spin)
    {
        var cabinet = Read<Cabinet>(spin.Memory);
        return cabinet.IsReplay ? 0 : PriceAt(cabinet.Screen);
    }

    public override bool IsOwing(SlotSpin spin) => Read<Cabinet>(spin.Memory) is { Screen: >= Big } or { Hidden: > 0, Promise: 0 };

    protected override object? MemoryBefore(string wish) =>
        wish switch
        {
            "promise" => new Cabinet { Screen = 1, Promise = 2 },
            "golden dragon" => new Cabinet
            {
                Screen = HighestPromise,
                Promise = 1,
                Hidden = Big,
            },
            "big bonus" or "more games" => new Cabinet { Screen = Gold, Hidden = Big },
            "regular bonus" => new Cabinet { Screen = 3, Hidden = Regular },
            "golden regular bonus" => new Cabinet { Screen = 3, Hidden = GoldRegular },
            _ => null,
        };

    protected override SlotResult Play(SlotSpin spin, Cabinet now) =>
        now.Screen switch
        {
            Big => PlayBig(spin, now),
            Regular or GoldRegular => PlayRegular(spin, now),
            _ => PlayNormal(spin, now),
        };

    SlotResult PlayNormal(SlotSpin spin, Cabinet now)
    {
        var (chance, next) = (spin.Chance, now with { IsReplay = false });
        if (now is { Hidden: > 0, Promise: 0 })
        {
            var role = now.Hidden switch
            {
                Big => Seven,
                Regular => Bar,
                _ => RedDragon,
            };
            next = next with { Hidden = 0, Screen = now.Hidden, BigLeft = now.Hidden == Big ? BigGames : 0, Round = 0 };
            return End(spin, now, next, Window(chance, role), role, Pays[role].Normal);
        }

        var drawn = Pick(chance, NormalRoles);
        next = now.Promise > 0 ? Go(next, chance) : Begin(next, chance);
        return End(
            spin,
            now,
            next with
            {
                IsReplay = drawn == Spiral,
            },
            Window(chance, drawn),
            drawn,
            drawn == Nothing ? 0 : Pays[drawn].Normal
        );
    }

    /// <summary>A bonus is won, or the lamps lie, or nothing happens.</summary>
    static Cabinet Begin(Cabinet next, Random chance)
    {
        var hidden =
            chance.Next(OncePerBonus) > 0
                ? 0
                : chance.Next(8) switch
                {
                    < 4 => Big,
                    < 7 => Regular,
                    _ => GoldRegular,
                };
        if (hidden == 0 && chance.Next(OncePerLie) > 0)
            return next with { Screen = Quiet };
        return next with { Hidden = hidden, Promise = chance.Next(2, 5), Screen = chance.Next(hidden > 0 ? 2 : 5) == 0 ? 3 : 1 };
    }

    /// <summary>
    /// One game nearer to the truth. What is true burns higher, and only a true promise brings the golden dragon.
    /// </summary>
    static Cabinet Go(Cabinet next, Random chance)
    {
        var left = next.Promise - 1;
        if (left > 0)
            return next with
            {
                Promise = left,
                Screen = Math.Min(HighestPromise, next.Screen + (chance.Next(next.Hidden > 0 ? 2 : 4) == 0 ? 1 : 0)),
            };
        return next with
        {
            Promise = 0,
            Screen =
                next.Hidden == 0 ? Quiet
                : chance.Next(2) == 0 ? Gold
                : HighestPromise,
        };
    }

    SlotResult PlayRegular(SlotSpin spin, Cabinet now)
    {
        var (chance, round) = (spin.Chance, now.Round + 1);
        var role = chance.Next(10) == 0 ? Jade : Gourd;
        var next = now with { Round = round };
        if (round == RegularGames)
        {
            var goesOn = now.Screen == GoldRegular && chance.Next(2) == 0;
            next = next with { Round = 0, Screen = goesOn ? Big : Quiet, BigLeft = goesOn ? BigGames : 0 };
        }

        return End(spin, now with { Round = round }, next, Window(chance, role), role, Pays[role].Regular);
    }

    /// <summary>This game was told before; the player's hand has chosen among its windows.</summary>
    SlotResult PlayBig(SlotSpin spin, Cabinet now)
    {
        var (draw, hand) = (now.Next!, Math.Clamp(spin.SelectType, InOrder, LaterWrong));
        var (role, added) = Outcome(draw, hand);
        return End(spin, now, After(now, added), draw.Stops[hand], role, role == Nothing ? 0 : Pays[role].Big, draw, added);
    }

    SlotResult End(SlotSpin spin, Cabinet now, Cabinet next, int[] stops, char role, long pays, Draw? draw = null, int added = 0)
    {
        var board = Write(Read<Board>(spin.Board), now, next);
        next = next with
        {
            BonusWin = now.Screen >= Big ? now.BonusWin + pays - PriceAt(now.Screen) : 0,
            Next = next.Screen == Big ? Announce(spin.Chance) : null,
        };
        return new SlotResult(Show(stops, role, pays) with { Sp = Tell(now, next, draw, added, board.Counts) })
        {
            Memory = next,
            Board = board,
            Announced = next.Next is { } coming ? [.. Enumerable.Range(InOrder, 3).Select(hand => Foresee(next, coming, hand))] : [],
        };
    }

    /// <summary>A bonus that begins closes the machine's last column. One that follows from another is written down, too.</summary>
    static Board Write(Board board, Cabinet now, Cabinet next)
    {
        if (now.Screen < Big)
            board = board with { Counts = board.Counts + 1 };
        if (next.Screen < Big || next.Screen == now.Screen)
            return board;
        var isBig = next.Screen == Big;
        return board with
        {
            Counts = 0,
            TotalBb = board.TotalBb + (isBig ? 1 : 0),
            TotalRb = board.TotalRb + (isBig ? 0 : 1),
            PreLog = [new Column(board.Counts, isBig ? "bb" : "rb"), .. board.PreLog.Take(8)],
        };
    }

    static SlotOutcome Foresee(Cabinet now, Draw draw, int hand)
    {
        var (role, added) = Outcome(draw, hand);
        var pays = role == Nothing ? 0 : Pays[role].Big;
        return Show(draw.Stops[hand], role, pays) with
        {
            Sp = Tell(now, After(now, added) with { BonusWin = now.BonusWin + pays - PriceAt(now.Screen) }, draw, added, 0),
        };
    }

    static Cabinet After(Cabinet big, int added)
    {
        var left = big.BigLeft - 1 + added;
        return big with { BigLeft = left, Screen = left > 0 ? Big : Quiet };
    }

    static (char Role, int Added) Outcome(Draw draw, int hand) =>
        hand == InOrder ? (draw.Role, draw.Added) : (hand == LaterWrong && LinesOf(draw.Stops[hand]).Contains(Peach) ? Peach : Nothing, 0);

    static Dictionary<string, object> Tell(Cabinet now, Cabinet next, Draw? draw, int added, int interval) =>
        new()
        {
            ["respin_times"] = next.IsReplay ? 1 : 0,
            ["bb_add_times"] = added,
            ["bonus_interval"] = interval,
            ["bonus_total_win"] = next.BonusWin,
            ["cur_screen"] = now.Screen,
            ["cur_state"] = now.Promise,
            ["cur_bet"] = now.IsReplay ? 0 : PriceAt(now.Screen),
            ["next_screen"] = next.Screen,
            ["next_state"] = 0,
            ["next_bet"] = next.IsReplay ? 0 : PriceAt(next.Screen),
            ["total_big_bonus_times"] = next.BigLeft,
            ["big_bonus_times"] = next.Screen == Big ? 1 : 0,
            ["total_reg_bonus_rounds"] = next.Screen >= Regular || now.Screen >= Regular ? RegularGames : 0,
            ["total_reg_bonus_times"] = now.Screen >= Regular ? now.Round : 0,
            ["button_hint_type"] = draw?.Hint ?? 0,
            ["button_hint_order"] = draw?.Order ?? [],
            ["keep_flag"] = draw?.Added == BigGames ? 1 : 0,
        };

    /// <summary>Who misses only a later stop has stopped the first reel already, so it must be the same in both windows.</summary>
    static Draw Announce(Random chance)
    {
        const int yellow = 1,
            rainbow = 2,
            blue = 3;
        var (role, hint, added) = chance.Next(200) switch
        {
            0 => (Jade, rainbow, BigGames),
            < 8 => (Jade, rainbow, AddedGames),
            < 40 => (Jade, blue, 0),
            _ => (Gourd, yellow, 0),
        };
        int[] order = [1, 2, 3];
        chance.Shuffle(order);
        var (followed, first) = (Window(chance, role), Array.IndexOf(order, 1));
        var late = Array.FindAll(Stops[Peach], stops => stops[first] == followed[first]);
        if (late.Length == 0)
            late = Array.FindAll(Stops[Nothing], stops => stops[first] == followed[first]);
        return new Draw(role, [followed, Window(chance, Nothing), late[chance.Next(late.Length)]], order, hint, added);
    }

    static SlotOutcome Show(int[] stops, char role, long pays)
    {
        var sheet = SuvalricSheet.Sheet;
        int At(int reel, int row) => sheet.NumberOf(LetterAt(reel, stops[reel] + row));
        int[] Row(int row) => [.. Enumerable.Range(0, sheet.Reels).Select(reel => At(reel, row))];
        int[] window = [.. Enumerable.Range(0, sheet.Rows).SelectMany(Row)];
        var line = Array.IndexOf(LinesOf(stops), role);
        if (role == Nothing || line < 0)
            return new SlotOutcome(stops, window, Row(-1), Row(sheet.Rows));
        int[] cells = [.. sheet.Lines[line].Select((row, reel) => (row - '0') * sheet.Reels + reel)];
        return new SlotOutcome(stops, window, Row(-1), Row(sheet.Rows))
        {
            Lines = [new SlotWin(line, window[cells[0]], cells, [.. cells.Select(cell => window[cell])], pays)],
        };
    }

    static int PriceAt(int screen) => screen >= Regular ? One : Full;

    static char Pick(Random chance, (char Role, double Share)[] roles)
    {
        var drawn = chance.NextDouble();
        foreach (var (role, share) in roles)
            if ((drawn -= share) < 0)
                return role;
        return Nothing;
    }

    static int[] Window(Random chance, char role) => Stops[role][chance.Next(Stops[role].Length)];

    static char LetterAt(int reel, int place) =>
        SuvalricSheet.Sheet.Strips[reel] is var strip ? strip[(place + strip.Length) % strip.Length] : Nothing;

    /// <summary>What stands along each of the lines.</summary>
    static char[] LinesOf(int[] stops) =>
        [
            .. SuvalricSheet.Sheet.Lines.Select(line =>
            {
                char[] letters = [.. line.Select((row, reel) => LetterAt(reel, stops[reel] + row - '0'))];
                return Array.TrueForAll(letters, letter => letter == letters[0]) ? letters[0] : Nothing;
            }),
        ];

    static Dictionary<char, int[][]> Sort()
    {
        int[] places = [.. Enumerable.Range(0, SuvalricSheet.Sheet.Strips[0].Length)];
        var all = from a in places from b in places from c in places select (int[])[a, b, c];
        return all.Select(static stops => (stops, won: LinesOf(stops).Where(static role => role != Nothing).ToArray()))
            .Where(static window => window.won.Length <= 1)
            .GroupBy(static window => window.won.FirstOrDefault(Nothing), static window => window.stops)
            .ToDictionary(static group => group.Key, static group => group.ToArray());
    }

    static bool Shows(SlotResult result, char role) =>
        result.Scripts[0].Lines is [var line] && line.Symbol == SuvalricSheet.Sheet.NumberOf(role);

    static int Next(SlotResult result) => ((Cabinet)result.Memory!).Screen;
}
