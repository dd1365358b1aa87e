using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Somebody at a table: a player, one who keeps his seat while he is away, or one of the cast.</summary>
sealed record Sitter(string Uid, int Chair, long Gold, long Chip, bool IsAway = false)
{
    public static List<Sitter> Around(Turn turn, TablePlace place) =>
        [
            .. from seat in Seats.Around(turn, place.GameId, place.Room, place.Number)
            let uid = seat.Uid ?? seat.Holder
            where uid is not null
            let wallet = turn.WalletOf(uid)
            select new Sitter(uid, seat.Chair, wallet[Currency.Gold], wallet[Currency.Chip], seat.Uid is null),
            .. turn.House.Of<TableGuests>().At(turn, place),
        ];
}

/// <summary>Made-up players who sit down at the tables, bet, win and leave. They live in memory only.</summary>
sealed class TableGuests : ICompany
{
    /// <summary>So many chairs stay free for players.</summary>
    const int FreeChairs = 2;

    const int ShortestStay = 60,
        LongestStay = 900;

    /// <summary>One second in so many somebody says something while the wins are paid.</summary>
    const int Quiet = 8;

    static readonly string[] Glad = ["basic_😀", "basic_😍", "basic_😎", "basic_🍀"],
        Sorry = ["basic_😱", "basic_😭", "basic_👍"];

    readonly Dictionary<TablePlace, Dictionary<int, Guest>> _tables = [];

    sealed record Guest(string Uid, long Until)
    {
        public long Chip { get; set; }
    }

    public IEnumerable<Sitter> At(Turn turn, TablePlace place) =>
        In(turn, place).Select(static pair => new Sitter(pair.Value.Uid, pair.Key, 0, pair.Value.Chip));

    public void Give(TablePlace place, string uid, long amount)
    {
        if (_tables.GetValueOrDefault(place)?.Values.FirstOrDefault(guest => guest.Uid == uid) is { } guest)
            guest.Chip = Math.Max(0, guest.Chip + amount);
    }

    /// <summary>Whoever wants to sit down finds a chair: a guest gets up for him where there is none.</summary>
    public void MakeRoom(Turn turn, TablePlace place)
    {
        if (In(turn, place).Count > 0)
            Leave(turn, place, In(turn, place).Keys.First());
    }

    /// <summary>A table has its guests before anybody looks at it.</summary>
    Dictionary<int, Guest> In(Turn turn, TablePlace place)
    {
        if (_tables.TryGetValue(place, out var here))
            return here;
        _tables[place] = here = [];
        if (turn.House.Options.Guests == 0)
            return here;
        // The house was closed in the middle of a round: who has a bet on the table still sits there.
        foreach (var uid in TableRounds.Of(turn, place).Stakes.Keys.Where(Cast.Has))
            Come(turn, place, isTold: false, uid);
        for (var count = turn.Chance("table guests").Next(-1, place.Sheet.Seats - FreeChairs) + 1 - here.Count; count > 0; count--)
            Come(turn, place, isTold: false);
        return here;
    }

    [Every(1)]
    static void Live(Turn turn)
    {
        if (turn.House.Options.Guests == 0)
            return;
        var guests = turn.House.Of<TableGuests>();
        foreach (var place in TableRounds.Awake(turn))
            turn.Try($"guests at {place}", () => guests.Play(turn, place));
        var chance = turn.Chance("table guests");
        foreach (var sheet in TableSheets.All)
        foreach (var room in Rooms.All)
            if (chance.Next(4) == 0 && turn.House.Sockets.IsHeard(TopicNames.OfTables(sheet.Id, room.Number)))
                guests.Change(turn, new(sheet.Id, room.Number, chance.Next(sheet.Machines) + 1));
    }

    /// <summary>At a table with players the guests bet, and are soon ready.</summary>
    void Play(Turn turn, TablePlace place)
    {
        var (chance, table) = (turn.Chance("table guests"), TableRounds.Of(turn, place));
        // Where nobody bets, the round never goes on to the steps in which people come.
        if (table.Status == Table.Bet && In(turn, place).Count == 0 && chance.Next(4) == 0)
            Change(turn, place);
        if (table.Status != Table.Bet)
        {
            foreach (var uid in table.Stakes.Keys.Where(Cast.Has))
            {
                place.Rules.Lay(turn, place, table, uid);
                if (!place.Rules.MayShow(table, uid))
                    continue;
                foreach (var gesture in place.Rules.Gestures(chance))
                    TableCalls.Show(turn, place, uid, gesture);
            }

            if (table.Status == place.Sheet.PaysIn && chance.Next(Quiet) == 0)
                Cheer(turn, place, table);
            if (chance.Next(6) == 0)
                Change(turn, place);
            return;
        }

        if (turn.Now - table.Since < place.Rules.Covered)
            return;
        foreach (var (_, guest) in In(turn, place))
        {
            if (table.Until - turn.Now < 2 || chance.Next(4) > 0)
                continue;
            var (sheet, spot) = (place.Sheet, place.Rules.Favourite(chance));
            var amount = (long)sheet.Chips[chance.Next(Math.Min(3, sheet.Chips.Length))] * place.Ratio * chance.Next(1, 4);
            if (amount > guest.Chip || TableBets.Refused(place, table, guest.Uid, spot, amount))
                continue;
            if (table.Stakes.GetValueOrDefault(guest.Uid) is { } stakes && place.Rules.IsOtherSide(spot, stakes))
                continue;
            guest.Chip -= amount;
            // As games say it for their players.
            if (sheet.Line != GameLine.Socket && (table.Stakes.GetValueOrDefault(guest.Uid)?[spot] ?? 0) == 0)
                TableCalls.Say(turn, place, guest.Uid, $"Ticket_{spot}", 0);
            table = TableBets.Put(turn, place, table, guest.Uid, [(spot, amount)], isAuto: false);
            TableBets.Tell(turn, place, guest.Uid, [(spot, amount)], isAuto: false, 0, guest.Chip);
        }

        if (table.Ready.Count == 0)
            return;
        foreach (var (_, guest) in In(turn, place))
            if (chance.Next(2) == 0 && !table.Ready.Contains(guest.Uid))
                table = TableCalls.Ready(turn, place, table, guest.Uid, isReady: true);
    }

    /// <summary>Somebody is glad of what he has won, or sorry.</summary>
    static void Cheer(Turn turn, TablePlace place, Table table)
    {
        var chance = turn.Chance("table guests");
        var (uid, last) = table.Paid.Where(static paid => Cast.Has(paid.Key)).OrderBy(_ => chance.Next()).FirstOrDefault();
        if (uid is null)
            return;
        var faces = last.TotalWin > last.TotalBet ? Glad : Sorry;
        TableCalls.Say(turn, place, uid, faces[chance.Next(faces.Length)], 0);
    }

    /// <summary>Somebody greets whoever has greeted his table, and nods to much else.</summary>
    public void Answer(Turn turn, TablePlace place, string message, int type)
    {
        var (chance, here) = (turn.Chance("table talk"), In(turn, place).Values.Select(static guest => guest.Uid).ToArray());
        var isGreeting = message == "say.hello";
        // A ticket only tells where the player has bet.
        if (here.Length == 0 || message.StartsWith("Ticket_", StringComparison.Ordinal) || (!isGreeting && chance.Next(2) == 0))
            return;
        var uid = here[chance.Next(here.Length)];
        var (answer, kind) = isGreeting ? (message, type) : (Guests.Nods[chance.Next(Guests.Nods.Length)], 0);
        SaidLater.Add(turn, turn.Now + chance.Next(2, 5), later =>
        {
            if (In(later, place).Values.Any(guest => guest.Uid == uid))
                TableCalls.Say(later, place, uid, answer, kind);
        });
    }

    /// <summary>Where one of them sits, as the lobby tells it.</summary>
    public string? PlaceOf(string uid) =>
        (
            from table in _tables
            where table.Value.Values.Any(guest => guest.Uid == uid)
            select $"{table.Key.GameId}_{table.Key.Room}_{table.Key.Number}"
        ).FirstOrDefault();

    /// <summary>Null for whoever sits at none.</summary>
    public long? ChipsOf(string uid) =>
        _tables.Values.SelectMany(static here => here.Values).FirstOrDefault(guest => guest.Uid == uid)?.Chip;

    /// <summary>Somebody comes or goes. Who has a bet on the table stays.</summary>
    void Change(Turn turn, TablePlace place)
    {
        var (here, table) = (In(turn, place), TableRounds.Of(turn, place));
        var old = here.FirstOrDefault(pair => pair.Value.Until <= turn.Now && table.StakeOf(pair.Value.Uid) == 0);
        if (old.Value is not null)
            Leave(turn, place, old.Key);
        else if (here.Count + Seats.Around(turn, place.GameId, place.Room, place.Number).Count <= place.Sheet.Seats - FreeChairs)
            Come(turn, place, isTold: true);
    }

    /// <param name="known">Who comes; anybody who has time if it is null.</param>
    void Come(Turn turn, TablePlace place, bool isTold, string? known = null)
    {
        var (chance, sheet, here) = (turn.Chance("table guests"), place.Sheet, _tables[place]);
        var taken = Seats.Around(turn, place.GameId, place.Room, place.Number).ConvertAll(static seat => seat.Chair);
        int[] chairs = [.. Enumerable.Range(1, sheet.Seats).Except(taken).Except(here.Keys)];
        var inHall = _tables
            .Where(pair => pair.Key.GameId == place.GameId && pair.Key.Room == place.Room)
            .SelectMany(static pair => pair.Value.Values)
            .Select(static guest => guest.Uid)
            .ToHashSet();
        string[] idle = known is null ? [.. Cast.In(sheet, Rooms.All[place.Room]).Where(uid => !inHall.Contains(uid))] : [known];
        if (chairs.Length == 0 || idle.Length == 0)
            return;
        var (chair, member) = (chairs[chance.Next(chairs.Length)], Cast.Find(idle[chance.Next(idle.Length)])!);
        here[chair] = new Guest(member.Uid, turn.Now + chance.Next(ShortestStay, LongestStay))
        {
            // What his own page says, as long as it is enough for this hall.
            Chip = Math.Max(LeaderBoards.WealthOf(turn, member), 20_000L * place.Ratio) / 100 * 100,
        };
        if (isTold)
            TableHall.Tell(turn, "in", place, chair, here[chair].Uid);
    }

    void Leave(Turn turn, TablePlace place, int chair)
    {
        var uid = _tables[place][chair].Uid;
        _tables[place].Remove(chair);
        TableHall.Tell(turn, "out", place, chair, uid);
    }
}
