using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The round that every table plays by itself as long as a player sits there, and until his last bet is paid.
/// </summary>
static class TableRounds
{
    /// <summary>A server that was off catches up with no more than so many seconds.</summary>
    const int LongestDelay = 60;

    /// <summary>No step of any round takes so many seconds.</summary>
    const int LongestStep = 600;

    [Tables("TableRounds.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE tableRound (place TEXT PRIMARY KEY, due INTEGER, json TEXT NOT NULL) WITHOUT ROWID",
        "CREATE INDEX tableRoundDue ON tableRound (due)",
    ];

    public static Table Of(Turn turn, TablePlace place) =>
        turn.Store.One<string>($"SELECT json FROM tableRound WHERE place = {place.ToString()}") is { } json
            ? JsonSerializer.Deserialize<Table>(json, Json.Options)!
            : new Table();

    public static void Keep(Turn turn, TablePlace place, Table table) =>
        turn.Store.Run(
            $"INSERT OR REPLACE INTO tableRound VALUES ({place.ToString()}, {(table.Status.Length > 0 ? table.Until : null as object)}, {JsonSerializer.Serialize(table, Json.Options)})"
        );

    /// <summary>The tables at which somebody plays.</summary>
    public static IEnumerable<TablePlace> Awake(Turn turn) =>
        turn.Store.All<string>($"SELECT place FROM tableRound WHERE due IS NOT NULL").ConvertAll(TablePlace.Parse);

    /// <summary>A sleeping table begins a round as soon as its first player is there.</summary>
    public static Table Wake(Turn turn, TablePlace place)
    {
        var table = Of(turn, place);
        return table.Status.Length > 0 ? table : Begin(turn, place, table with { Until = turn.Now, Automatic = [] });
    }

    [Every(0.5)]
    static void Run(Turn turn)
    {
        var due = turn.Store.All<string>($"SELECT place FROM tableRound WHERE due <= {turn.Now} OR due > {turn.Now + LongestStep}");
        foreach (var place in due.ConvertAll(TablePlace.Parse))
            if (!turn.Try($"table {place}", () => Pass(turn, place)) && !turn.Try($"table {place}", () => GiveUp(turn, place)))
                turn.Store.Run($"UPDATE tableRound SET due = {turn.Now + LongestDelay} WHERE place = {place.ToString()}");
    }

    static void Pass(Turn turn, TablePlace place)
    {
        var table = Of(turn, place);
        while (table.Status.Length > 0 && turn.Left(table.Until, LongestStep) == 0)
            table = Next(turn, place, table);
    }

    /// <summary>A round that can't go on gives back what nobody has been paid for, and the table sleeps.</summary>
    static void GiveUp(Turn turn, TablePlace place)
    {
        var table = Of(turn, place);
        if (table.Paid.Count == 0)
            foreach (var uid in table.Stakes.Keys.Where(static uid => !Cast.Has(uid)))
                table = TableBets.TakeBack(turn, place, table, uid);
        Keep(turn, place, new Table());
    }

    /// <summary>Goes on to the next step of the round that has something to do.</summary>
    public static Table Next(Turn turn, TablePlace place, Table table)
    {
        // Whoever has let a round pass makes no bets by themselves any more.
        if (table.Status == Table.Bet)
            table = table with { Automatic = [.. table.Automatic.Where(table.Stakes.ContainsKey)] };
        var (phases, rules) = (place.Sheet.Round, place.Rules);
        var next = Array.FindIndex(phases, phase => phase.Status == table.Status) + 1;
        while (next < phases.Length && rules.Skips(turn, place, table, phases[next].Status))
            next++;
        if (next < phases.Length)
            return Enter(turn, place, table, phases[next]);
        MissedRounds.Keep(turn, place, table);
        var cleared = table with { Status = "", Stakes = [], Cover = [], Gold = [], Ready = [], Opened = [], Result = null, Won = null };
        if (Seats.Around(turn, place.GameId, place.Room, place.Number).Exists(static seat => seat.Uid is not null))
            return Begin(turn, place, cleared);
        Keep(turn, place, cleared);
        return cleared;
    }

    static Table Begin(Turn turn, TablePlace place, Table table)
    {
        var rules = place.Rules;
        return Enter(turn, place, table, Array.Find(place.Sheet.Round, phase => !rules.Skips(turn, place, table, phase.Status))!);
    }

    static Table Enter(Turn turn, TablePlace place, Table table, TablePhase phase)
    {
        table = phase.Status switch
        {
            Table.Bet => table with { SpinId = $"{place}_{turn.Now}", Paid = [] },
            _ when phase.Status == place.Sheet.DrawsIn => Draw(turn, place, table),
            _ when phase.Status == place.Sheet.PaysIn => Pay(turn, place, table),
            _ => table,
        };
        var until = Math.Clamp(table.Until, turn.Now - LongestDelay, turn.Now) + place.Rules.SecondsOf(phase, table);
        table = table with { Status = phase.Status, Since = turn.Now, Until = until };
        Keep(turn, place, table);
        turn.Push(place.Topic, new { action = "tableStatus", value = phase.Status });
        if (phase.Status == Table.Jackpot && !table.Won!.IsSharedByWinner(turn, place))
            table.Won.TellShares(turn, place);
        place.Rules.Entered(turn, place, table);
        turn.Say(
            place.Line,
            "stage",
            new
            {
                stage = phase.Status,
                sec = table.Until - turn.Now,
                table.SpinId,
            }
        );
        return table;
    }

    static Table Draw(Turn turn, TablePlace place, Table table)
    {
        var drawn = place.Rules.DrawAsWished(turn, place, table);
        place.Rules.Keep(turn, place, drawn);
        return table with { Result = drawn, Won = TableJackpot.Draw(turn, place, table) };
    }

    /// <summary>The show has told everyone by now, so the money may be seen.</summary>
    static Table Pay(Turn turn, TablePlace place, Table table)
    {
        var paid = new Dictionary<string, LastWin>();
        foreach (var (uid, stakes) in table.Stakes)
        {
            var last = new LastWin(
                stakes.Sum(),
                place.Rules.WinOf(table, uid, stakes),
                table.Won?.Shares.GetValueOrDefault(uid) ?? 0,
                turn.Now
            );
            if (Cast.Has(uid))
                turn.House.Of<TableGuests>().Give(place, uid, last.TotalWin + last.JpWin);
            else
                last = last with { IsTold = Settle(uid, last.TotalWin + last.JpWin) };
            paid[uid] = last;
        }

        return table with
        {
            Paid = paid,
            Cover = [],
        };

        // What is left of the cover goes back as it came. Who has left the table hears of his money wherever he is.
        bool Settle(string uid, long win)
        {
            var (wallet, cover) = (turn.WalletOf(uid), table.Cover.GetValueOrDefault(uid) + Math.Min(0, win));
            var gold = Math.Min(cover, table.GoldInCoverOf(uid));
            wallet.Give(Currency.Gold, gold, $"back {place}");
            wallet.Give(Currency.Chip, cover - gold, $"back {place}");
            wallet.Win(Math.Max(0, win), $"win {place}");
            // Where all of the cover is lost, nothing comes back, and yet he has less than he saw.
            if (table.Cover.ContainsKey(uid))
                turn.Moved.Add(uid);
            return (win > 0 || table.Cover.GetValueOrDefault(uid) > 0)
                && (Seats.Of(turn, uid) is not { } seat || TablePlace.Of(seat) != place)
                && TellPaid(turn, uid, place, win, table.StakeOf(uid) - win);
        }
    }

    /// <param name="lost">Read where nothing was won.</param>
    /// <returns>Whether his game has heard it.</returns>
    public static bool TellPaid(Turn turn, string uid, TablePlace place, long won, long lost = 0)
    {
        var topic = TopicNames.OfPlayer(turn, uid);
        turn.Push(
            topic,
            new
            {
                action = "tablePaid",
                data = new
                {
                    place.GameId,
                    won,
                    lost,
                },
            }
        );
        return turn.House.Sockets.IsHeard(topic);
    }
}
