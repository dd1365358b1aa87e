/*
 * Answers what a table game says over its own line, and builds what the others there hear of a
 * player. Entering wakes the table, joins the line and returns a snapshot of the round. Later
 * messages look the table up again and hand the work to TableBets, TableCalls, TableHolds or the
 * game's rules, so nothing is stored here. The snapshot and the "arrival" message both go through
 * Describe, so a player looks the same in either.
 */
using System.Text.Json.Nodes;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Tables for games that have a line of their own: what they say there, and what they hear.</summary>
static class TableLine
{
    /// <summary>The game has opened its line and wants to see the table.</summary>
    [Said("table_entry")]
    static object Enter(Call call)
    {
        var (place, _) = TableCalls.Here(call);
        // A sleeping table begins its round here, so the stage, the seconds and the SpinId below
        // belong to a running one.
        var table = TableRounds.Wake(call, place);
        call.Line!.Join(place.Line);
        var (sheet, ratio) = (place.Sheet, place.Ratio);
        // Greet forgets him as it answers, so the code for coming back is sent once.
        var isBack = call.House.Of<TableHolds>().Greet(call.Uid);
        // Whoever comes when the round is paid has not seen what it has brought him.
        var unseen = table.Status == sheet.PaysIn && table.Paid.GetValueOrDefault(call.Uid) is { IsCounted: false } last ? last : null;
        // Stays behind the reading of `unseen`, which needs IsCounted as it was on entry.
        TableCalls.Count(call, place, table);
        // Chips and the upper limit grow with the table's ratio: a chip of 50 at ratio 10 is sent
        // as 500.
        return new
        {
            betList = sheet.Chips.Select(chip => (long)chip * ratio),
            betLimit = new { max = sheet.MostBet * ratio, min = 0 },
            stage = table.Status,
            sec = table.Until - call.Now,
            playerList = PlayersOf(call, place, table),
            round = place.Rules.TellOpen(call, place, table),
            code = isBack ? "009.001" : "",
            table.SpinId,
            lastWin = unseen?.Tell(place, table.SpinId) ?? MissedRounds.Tell(call, place),
        };
    }

    /// <summary>Chips by their values, as many of each as are said.</summary>
    [Said("bet")]
    static object Bet(Call call)
    {
        var (place, table) = TableCalls.Here(call);
        // One entry for each value of chip, so a place can occur more than once: 3 chips of 100
        // and 1 of 500 on place 2 give (2, 300) and (2, 500). One bad value or count refuses the
        // whole message before anything is placed. The two limits also keep the product far inside
        // a long.
        var stakes = new List<(int, long)>();
        foreach (var spot in call.Body.Maps("betArray"))
        foreach (
            var (value, count) in spot.Values("bet")?.EnumerateObject().Select(static chip => (chip.Name, chip.Value.ToString())) ?? []
        )
            if (
                long.TryParse(value, out var chip)
                && int.TryParse(count, out var times)
                && times is > 0 and <= 1000
                && chip is > 0 and <= int.MaxValue
            )
                stakes.Add((spot.Int("pos"), chip * times));
            else
                return call.Refuse("255.003", "BET0004");
        // Whatever Place returns is the answer; on null the player gets his money as it is after
        // the bet.
        return TableBets.Place(call, place, table, stakes, call.Body.Flag("autoBet")) ?? (object)Purse(call);
    }

    [Said("clear_bet")]
    static object Clear(Call call)
    {
        var (place, table) = TableCalls.Here(call);
        // Later steps draw and pay by these stakes, so they can be taken back only while betting
        // lasts.
        if (table.Status != Table.Bet)
            return call.Refuse("257.003", "BET0009");
        TableBets.TakeBack(call, place, table, call.Uid);
        return Purse(call);
    }

    [Said("msg")]
    static object? Say(Call call)
    {
        TableCalls.Hear(call, "message");
        return null;
    }

    /// <summary>Only while bets are taken it saves time.</summary>
    [Said("ready")]
    static object Ready(Call call)
    {
        // In a step that neither takes bets nor pays, the message changes nothing and is still
        // answered.
        var (place, table) = TableCalls.Here(call);
        if (table.Status == Table.Bet)
            TableCalls.Ready(call, place, table, call.Uid, isReady: !call.Body.Flag("cancel"));
        else if (table.Status == place.Sheet.PaysIn)
            TableCalls.Count(call, place, table);
        return new { cancel = call.Body.Flag("cancel") };
    }

    [Said("sort")]
    static object? Sort(Call call)
    {
        var (place, table) = TableCalls.Here(call);
        return place.Rules.Sort(call, place, table);
    }

    /// <summary>
    /// Where this answers "exchange", the game confirms with "exchange_hold".
    /// </summary>
    [Said("hold")]
    static object Hold(Call call) => TableHolds.Hold(call);

    /// <summary>Fish machines say the same, but they name the seat.</summary>
    [Said("exchange_hold")]
    static object Exchange(Call call) => call.Body.Has("seatNumber") ? FishLine.ExchangeHold(call) : TableHolds.Keep(call);

    /// <summary>What the player has on the table stays there, as at all others.</summary>
    [Said("table_exit")]
    static object Leave(Call call)
    {
        // Without a seat at a table the answer is the same, so leaving twice does no harm.
        if (Seats.Of(call, call.Uid, GameKind.Table) is { } seat)
        {
            call.Line!.Leave(TablePlace.Of(seat).Line);
            Seats.Leave(call, call.Uid);
        }

        return new { };
    }

    /// <summary>Somebody has come, or what he has on the table is another.</summary>
    public static void TellOf(Turn turn, TablePlace place, string uid)
    {
        // Callers needn't check first: a game without a socket line, or a player who isn't sitting
        // there, is passed over in silence.
        if (place.Sheet.Line != GameLine.Socket || Sitter.Around(turn, place).Find(person => person.Uid == uid) is not { } person)
            return;
        turn.Say(place.Line, "arrival", new { playerInfo = Describe(turn, place, TableRounds.Of(turn, place), person) });
    }

    public static JsonArray PlayersOf(Turn turn, TablePlace place, Table table) =>
        new([.. Sitter.Around(turn, place).Select(person => Describe(turn, place, table, person))]);

    /// <summary>
    /// For the status, being away comes before being ready, and ready counts only during the
    /// betting; otherwise the table's own stage is sent.
    /// </summary>
    static JsonNode Describe(Turn turn, TablePlace place, Table table, Sitter person)
    {
        var player = Players.Find(turn, person.Uid)!;
        var (gold, chip) = table.MoneyOf(person.Uid, person.Gold, person.Chip);
        return new JsonObject
        {
            ["uid"] = person.Uid,
            ["seatNumber"] = place.Sheet.NumberOf(person.Chair),
            ["gold"] = gold,
            ["chip"] = chip,
            ["status"] =
                person.IsAway ? "reserve"
                : table.Status == Table.Bet && table.Ready.Contains(person.Uid) ? "ready"
                : table.Status,
            ["totalBet"] = table.StakeOf(person.Uid),
            ["totalWin"] = table.Paid.GetValueOrDefault(person.Uid)?.TotalWin ?? 0,
            ["avatar"] = Players.PictureOf(turn.House, player.Avatar),
            ["nickname"] = player.Nickname,
            ["color"] = TableCalls.ColorOf(person.Chair),
            ["sp"] = place.Rules.TellOf(table, person.Uid),
        };
    }

    static object Purse(Call call)
    {
        var (gold, chip) = TableCalls.MoneyOf(call);
        return new { gold, chip };
    }
}
