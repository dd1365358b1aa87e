/*
 * Answers what a seated player asks and does at his table: state of the round, bets, readiness,
 * chat, card gestures and results. Handlers get their seat and round from Here, which throws a
 * refusal when there is no seat. A round is a Table that is copied with a change and stored by
 * TableRounds.Keep, so whoever calls a method that returns a Table must go on with that newer
 * copy. News goes to the table's topic and chat to its line or chat topic. Made-up guests use
 * Ready, Say, Show and Describe as well, so these take a Turn and a uid instead of relying on the
 * asking player.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a player at a table can ask and do.</summary>
static class TableCalls
{
    /// <summary>The game shows so many seconds less than it is told.</summary>
    const int Spare = 5;

    /// <summary>
    /// Counted in UTF-16 units, so one emoji takes two: "basic_😀" has 8. A message of 120 passes,
    /// one of 121 is dropped.
    /// </summary>
    const int LongestMessage = 120;

    [Post("/api/game/bet/entry")]
    [Form("entry")]
    static object Enter(Call call)
    {
        var (place, _) = Here(call);
        // The round from Here is dropped, because Wake returns the one to go on with.
        var table = TableRounds.Wake(call, place);
        // Whoever comes back bets by hand until he says otherwise.
        if (table.Automatic.Contains(call.Uid))
            TableRounds.Keep(call, place, table with { Automatic = [.. table.Automatic.Where(uid => uid != call.Uid)] });
        Sessions.GiveGameToken(call);
        var (sheet, ratio) = (place.Sheet, place.Ratio);
        // The sheet's amounts are multiplied by the ratio of the place: with a ratio of 10, a chip
        // of 100 is told as 1000. The first chip serves as the lowest bet.
        return new
        {
            topic = place.Topic,
            chatTopic = place.ChatTopic,
            canBeHold = "Y",
            minBetForPlay = sheet.Chips[0] * ratio,
            gameBetList = sheet.Chips.Select(chip => (long)chip * ratio),
            gameBetLimit = sheet.MostBet * ratio,
            gameBetPosLimit = sheet.Spots.Select(spot => spot.Limit * ratio),
        };
    }

    [Post("/api/game/bet/getTableInfo")]
    [Form("getTableInfo")]
    static object Show(Call call)
    {
        var (place, table) = Here(call);
        if (table.Status.Length == 0)
            table = TableRounds.Wake(call, place);
        // Must come before the answer is built, and the returned copy must be used: it carries the
        // mark that this player's win has been counted, so asking again does not count it twice.
        table = Count(call, place, table);
        var people = Sitter.Around(call, place);
        // With Since 1000, Until 1030 and Now 1010, countTimes is 25, maxCountTimes 30 and
        // throughTime 10. Spectators are the listeners of the topic less the real players present,
        // and never below zero, since somebody may sit here without listening. The playerInfo
        // query is lazy: Describe and Greet run when the answer is enumerated, not here.
        return new
        {
            table.SpinId,
            table = new
            {
                tableId = $"{place}",
                lastUpdate = call.Now,
                spectatorCounts = Math.Max(
                    0,
                    call.House.Sockets.CountListeners(place.Topic) - people.Count(static person => !person.IsAway && !Cast.Has(person.Uid))
                ),
                table.Status,
                countTimes = table.Until - call.Now + Spare,
                maxCountTimes = table.Until - table.Since,
                throughTime = call.Now - table.Since,
                // Only to the player himself: what others are told must not take his greeting away.
                playerInfo = people.Select(person =>
                    Describe(
                        call,
                        place,
                        table,
                        person,
                        person.Uid == call.Uid && call.House.Of<TableHolds>().Greet(call.Uid) ? "200.010" : ""
                    )
                ),
                jpWin = JpWinOf(table),
            },
            extraData = place.Rules.Tell(call, place),
            gameResult = Result(call, place, table, people),
            lastWin = table.Status == Table.Celebrate && table.Paid.GetValueOrDefault(call.Uid) is { } last
                ? last.Tell(place, table.SpinId)
                : MissedRounds.Tell(call, place),
        };
    }

    [Post("/api/game/bet/bet")]
    static object Bet(Call call)
    {
        var (place, table) = Here(call);
        // A bet names the round it was meant for, so one that arrives late is refused instead of
        // landing in the next round.
        if (call.Body.Text("spinId") != table.SpinId)
            return call.Refuse("255.001", "BET0003");
        // Whatever Place returns goes out as it is. Only when that is null does the player get his
        // assets, which Assets reads afresh, after the bet.
        return TableBets.Place(call, place, table, TableBets.Read(call.Body), call.Body.Flag("auto")) ?? (object)Assets(call);
    }

    [Post("/api/game/bet/clearBet")]
    [Form("clearBet")]
    static object Clear(Call call)
    {
        var (place, table) = Here(call);
        // Stakes can be taken back only while bets are open; later the result may already rest on
        // them.
        if (table.Status != Table.Bet)
            return call.Refuse("257.003", "BET0009");
        TableBets.TakeBack(call, place, table, call.Uid);
        // Read after TakeBack and through Here again, because the local table is still the round
        // from before the stakes were returned.
        var (gold, chip) = MoneyOf(call);
        call.Push(
            place.Topic,
            new
            {
                action = "clearBet",
                value = call.Uid,
                playerInfo = new { gold, chip },
            }
        );
        return Assets(call);
    }

    [Post("/api/game/bet/ready")]
    static object? Ready(Call call)
    {
        var (place, table) = Here(call);
        // Both sides must agree that bets are open: the round itself, and the status the player's
        // page sends along. A click made on an outdated page is refused.
        if (table.Status != Table.Bet || call.Body.Text("tableStatus") != table.Status)
            return call.Refuse("258.002", "BET0010");
        Seats.Act(call, call.Uid);
        // Only the word "ready" makes him ready; any other action withdraws it.
        Ready(call, place, table, call.Uid, call.Body.Text("action") == "ready");
        return null;
    }

    /// <summary>When all are ready, nobody waits for the clock.</summary>
    public static Table Ready(Turn turn, TablePlace place, Table table, string uid, bool isReady)
    {
        // A new set, because earlier copies of the round still hold the old one and must not
        // change with it.
        HashSet<string> ready = [.. table.Ready];
        if (isReady)
            ready.Add(uid);
        else
            ready.Remove(uid);
        table = table with { Ready = ready };
        // Kept before anybody is told, and before the round may move on.
        TableRounds.Keep(turn, place, table);
        turn.Push(place.Topic, new { action = isReady ? "ready" : "cancelReady", value = uid });
        TableLine.TellOf(turn, place, uid);
        // Guests count here like players, and whoever is away is passed over: with three people,
        // one of them away, two ready ones are enough. Until is set to now so that Next finds the
        // step at its end. The caller gets either the kept round or the one after it.
        return Sitter.Around(turn, place).TrueForAll(person => person.IsAway || ready.Contains(person.Uid))
            ? TableRounds.Next(turn, place, table with { Until = turn.Now })
            : table;
    }

    [Post("/api/game/bet/getTableHistory")]
    [Form("getTableHistory")]
    static object History(Call call)
    {
        var (place, _) = Here(call);
        return place.Rules.History(call, place);
    }

    /// <summary>A face or a few words, seen by all at the table.</summary>
    [Post("/api/game/bet/cannedMsg")]
    static object? Say(Call call)
    {
        Hear(call, "cannedMsg");
        return null;
    }

    /// <summary>A player speaks to his table.</summary>
    public static void Hear(Call call, string field)
    {
        var (place, _) = Here(call);
        var (message, type) = (call.Body.Line(field), call.Body.Int("type"));
        // Who bets on many places has not talked too much.
        if (!Talkers.MaySpeak(call, message.StartsWith("Ticket_", StringComparison.Ordinal) ? " bets" : ""))
            return;
        // Comes after the check of how often he may speak, so a message held back there does not
        // count as an act. Here has touched his seat by then in either case.
        Seats.Act(call, call.Uid);
        Say(call, place, call.Uid, message, type);
        call.House.Of<TableGuests>().Answer(call, place, message, type);
    }

    /// <summary>Whichever way the table's players hear of it.</summary>
    public static void Say(Turn turn, TablePlace place, string player, string message, int type)
    {
        // Dropped without a refusal; the caller does not learn of it.
        if (message.Length is 0 or > LongestMessage)
            return;
        var said = new
        {
            player,
            message,
            type,
        };
        // Socket games hear chat on the place's line, the others through the chat topic. Guests
        // speak through here too, so both kinds of table hear them the same way as players.
        if (place.Sheet.Line == GameLine.Socket)
            turn.Say(place.Line, "chat", said);
        else
            turn.Push(place.ChatTopic, said);
    }

    /// <summary>What somebody does with the cards, for all others to see.</summary>
    [Post("/api/game/bet/broadcastMsg")]
    static object? Tell(Call call)
    {
        // Without the field nothing is shown, and the answer is the same.
        if (call.Body.Values("broadcastMsg") is { } shown)
            Tell(call, shown);
        return null;
    }

    public static void Tell(Call call, JsonElement shown)
    {
        var (place, table) = Here(call);
        // The kind is tested first because Show turns the gesture into a JSON object, and AsObject
        // throws on an array or a plain value.
        if (shown.ValueKind != JsonValueKind.Object || !place.Rules.MayShow(table, call.Uid))
            return;
        // The others see the gesture first; then the rules say what it does to the round. After
        // returns an equal round when nothing changes, and then nothing is stored.
        Show(call, place, call.Uid, shown);
        if (place.Rules.After(table, call.Uid, new Fields(shown)) is var next && next != table)
            TableRounds.Keep(call, place, next);
    }

    /// <summary>Whose hand it is stands with it: two may squeeze cards in one round.</summary>
    public static void Show(Turn turn, TablePlace place, string uid, object gesture)
    {
        // Made into a node so that the uid can be set on it. Setting replaces a uid the gesture
        // brought along: {"uid":"x"} sent by player y is shown as y's.
        var value = JsonSerializer.SerializeToNode(gesture, Json.Options)!.AsObject();
        value["uid"] = uid;
        turn.Push(place.Topic, new { action = "squeezedCard", value });
    }

    /// <summary>The table at which the player sits.</summary>
    public static (TablePlace Place, Table Table) Here(Call call)
    {
        // Thrown, not returned, so that callers can take the pair apart without looking for a
        // refusal each time.
        if (Seats.Of(call, call.Uid, GameKind.Table) is not { } seat)
            throw call.Refuse("200.005", "a155");
        // Touched by mere asking as well, while Seats.Act is called separately where a player gets
        // ready or speaks.
        Seats.Touch(call, call.Uid);
        var place = TablePlace.Of(seat);
        return (place, TableRounds.Of(call, place));
    }

    /// <summary>
    /// Somebody as all at the table see him. His money is that of before the result until it has been shown.
    /// </summary>
    public static object Describe(Turn turn, TablePlace place, Table table, Sitter person, string hint = "")
    {
        // Guests come through here as well as players, so Find must know every uid that
        // Sitter.Around gives; a null would throw at the nickname.
        var player = Players.Find(turn, person.Uid)!;
        var (gold, chip) = table.MoneyOf(person.Uid, person.Gold, person.Chip);
        // Being away outranks being ready, and ready shows only while bets are open; otherwise the
        // status is that of the table. Whoever has no stakes gets a row of zeros, one for each
        // spot.
        return new
        {
            playerUid = person.Uid,
            person.Uid,
            player.Nickname,
            color = ColorOf(person.Chair),
            avatar = Players.PictureOf(turn.House, player.Avatar),
            gold,
            chip,
            oldGold = gold,
            oldChip = chip,
            status = person.IsAway ? "reserve"
            : table.Ready.Contains(person.Uid) && table.Status == Table.Bet ? "ready"
            : table.Status,
            number = place.Sheet.NumberOf(person.Chair),
            autoBet = table.Automatic.Contains(person.Uid) ? "Y" : "N",
            bet = table.Stakes.GetValueOrDefault(person.Uid) ?? new long[place.Sheet.Spots.Length],
            hint,
        };
    }

    /// <summary>
    /// Chairs count from 1: chair 1 is red, 6 purple, and 7 red again. Chair 0 would give the index
    /// -1 and throw.
    /// </summary>
    public static string ColorOf(int chair) => new[] { "red", "orange", "yellow", "green", "blue", "purple" }[(chair - 1) % 6];

    /// <summary>The result alone, for the older tables.</summary>
    [Post("/api/game/bet/getResult")]
    [Form("getResult")]
    static object Result(Call call)
    {
        var (place, table) = Here(call);
        // The other Result also returns what the rules tell before the draw, so the test of
        // table.Result is what keeps this answer waiting until something is drawn.
        return Result(call, place, table, Sitter.Around(call, place)) is { } result && table.Result is not null
            ? result
            : call.Refuse("259.001", "table.wait");
    }

    static JsonObject? Result(Call call, TablePlace place, Table table, List<Sitter> people)
    {
        // Before the draw the rules decide what may be told, which can be nothing.
        if (table.Result is not { } drawn)
            return place.Rules.TellBefore(call, place);
        // Indexed by seat number, not by chair, hence a length of the last chair's number plus
        // one. Every place starts with the prize of no stakes, one value repeated, and people then
        // replace their own.
        var bySeat = Enumerable.Repeat(drawn.PrizeOf(null), place.Sheet.NumberOf(place.Sheet.Seats) + 1).ToArray();
        foreach (var person in people)
            bySeat[place.Sheet.NumberOf(person.Chair)] = drawn.PrizeOf(table.Stakes.GetValueOrDefault(person.Uid));
        // Sums each spot over all who bet, guests included: stakes of [100, 0] and [50, 20] give
        // [150, 20].
        long[] all = [.. place.Sheet.Spots.Select((_, spot) => table.Stakes.Values.Sum(stakes => stakes[spot]))];
        var result = place.Rules.Tell(drawn, new(bySeat, drawn.PrizeOf(table.Stakes.GetValueOrDefault(call.Uid)), drawn.PrizeOf(all)));
        // An array of its own, so that jackpot shares raise the totals and leave the prizes
        // already handed to the rules alone. A total of 500 with a share of 200 becomes 700; the
        // winner's stays 500.
        var totals = Array.ConvertAll(bySeat, static prize => prize.total_win);
        // The winner of a jackpot adds his part by himself.
        if (JackpotOf(table) is { } jackpot)
            foreach (var person in people.Where(person => person.Uid != jackpot.Winner))
                totals[place.Sheet.NumberOf(person.Chair)] += jackpot.Shares.GetValueOrDefault(person.Uid);
        result["playerTotalWin"] = new JsonArray([.. totals.Select(static total => JsonValue.Create(total))]);
        // Guests are left out. A player is named when his wins reach his whole stake times
        // LastWin.Big, the exact multiple included.
        result["bigWinPlayer"] = new JsonArray([
            .. table
                .Stakes.Where(pair => !Cast.Has(pair.Key) && drawn.WinsOf(pair.Value).Sum() >= pair.Value.Sum() * LastWin.Big)
                .Select(static pair => JsonValue.Create(pair.Key)),
        ]);
        result["spinId"] = table.SpinId;
        // In the same order of seat numbers as playerTotalWin; a number where nobody sits gets 0.
        result["player_total_bet"] = new JsonArray([
            .. bySeat.Select(
                (_, number) =>
                    JsonValue.Create(
                        people.Where(person => place.Sheet.NumberOf(person.Chair) == number).Sum(person => table.StakeOf(person.Uid))
                    )
            ),
        ]);
        // Called after the shared fields are set, so the rules of the game find them in the
        // result.
        place.Rules.TellMore(call, table, people, result);
        if (JpWinOf(table) is [var amount, var uid])
            result["jpWin"] = new JsonArray(JsonValue.Create((long)amount), JsonValue.Create((string)uid));
        return result;
    }

    /// <summary>
    /// The amount is boxed here and unboxed as a long in Result, so it has to stay a long; a boxed
    /// int would throw there.
    /// </summary>
    static object[]? JpWinOf(Table table) => JackpotOf(table) is { } won ? [won.Amount, won.Winner] : null;

    /// <summary>Once the table is shown it.</summary>
    static TableJackpot? JackpotOf(Table table) => table.Status is Table.Jackpot or Table.Celebrate ? table.Won : null;

    /// <summary>A round counts as a play of its own once the player has seen what it brought.</summary>
    public static Table Count(Call call, TablePlace place, Table table)
    {
        // Passes only in the step in which this game pays, and only for a player with a payment
        // not yet counted. Whoever won nothing to be paid, or has asked before, gets his round
        // back unchanged.
        if (table.Status != place.Sheet.PaysIn || table.Paid.GetValueOrDefault(call.Uid) is not { IsCounted: false } last)
            return table;
        Count(call, place.GameId, place.Room, last);
        if (last.IsBig)
            Seats.Tell(call, "win", Seats.Of(call, call.Uid)!);
        // The dictionary is copied for the same reason as the ready set: older copies of the round
        // share it.
        table = table with { Paid = new(table.Paid) { [call.Uid] = last with { IsCounted = true } } };
        TableRounds.Keep(call, place, table);
        return table;
    }

    /// <summary>
    /// A bet of 100 that won 50 and a jackpot part of 1000 is a play of 100 against 1050, but the
    /// level grows by the 100 alone. The room serves as an index into Rooms.All.
    /// </summary>
    public static void Count(Call call, string gameId, int room, LastWin last)
    {
        Plays.Tell(call, new Play(gameId, room, last.TotalBet, last.TotalWin + last.JpWin, IsFree: false));
        Levels.GainAndTell(call, Rooms.All[room], last.TotalBet);
    }

    /// <summary>What the asking player owns, as the table shows it.</summary>
    public static (long Gold, long Chip) MoneyOf(Call call) =>
        Here(call).Table.MoneyOf(call.Uid, call.Wallet[Currency.Gold], call.Wallet[Currency.Chip]);

    static object Assets(Call call)
    {
        // Gold and chips go through the round, which may hold back a result not yet shown;
        // diamonds come straight from the wallet.
        var (gold, chip) = MoneyOf(call);
        return new
        {
            assetInfo = new
            {
                lv = call.Player.Level,
                gold,
                chip,
                diamond = call.Wallet[Currency.Diamond],
            },
        };
    }
}
