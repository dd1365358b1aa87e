/*
 * Keeps one log for each classic title and room, with its large wins and its jackpots, and answers
 * "game.board" from it. Entries come in from a player's finished turn, from jackpots that the cast
 * wins, and from the reading itself, which adds cast wins for the time gone by. Each way loads the
 * log under the same key, puts winners in through Add, and saves the whole log again.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Who has won much at the older titles lately, hall by hall: large wins, and jackpots.</summary>
static class GameBoard
{
    /// <summary>From so many bets on a win is one for the board.</summary>
    const int Mega = 100;

    const int Rows = 20,
        SecondsOfGuest = 1800,
        MostGuests = 6,
        JackpotsBefore = 5;

    [Post("game.board")]
    static object Board(Call call)
    {
        if (SlotSheets.Find(call.Body.Text("gameId")) is not { IsClassic: true } sheet)
            return call.Refuse("204.001", "a036");
        // Tall halls that are not there have no winners.
        return Rooms.Find(call.Body.Int("useBet")) is { } room ? WithGuests(call, sheet, room) : new Log();
    }

    public static void Note(Call call, SlotSheet sheet, int room, SlotTurn turn)
    {
        var (jackpot, win) = (turn.Result.Jackpot?.Amount ?? 0, turn.Result.Win);
        // A jackpot is noted whatever its size; another win needs 100 times the bet, so at a bet
        // of 200 it starts at 20,000.
        if (jackpot == 0 && win < turn.Spin.Bet * Mega)
            return;
        var (key, winner) = (
            KeyOf(sheet, room),
            Describe(call, call.Player, jackpot > 0 ? jackpot : win, turn.Spin.Bet, call.Now, turn.Spin.Game != SlotGame.Main)
        );
        var log = call.Store.Load<Log>(key);
        // A turn with both a jackpot and a large win goes to the jackpots alone, with the
        // jackpot's amount as its score.
        call.Store.Save(key, jackpot > 0 ? log with { Jp = Add(log.Jp, winner) } : log with { Mega = Add(log.Mega, winner) });
    }

    /// <summary>One of the cast has won a jackpot.</summary>
    [HearsOfJackpots]
    static void Note(Turn turn, JackpotWon won)
    {
        // Winners outside the cast are passed over here, since a player's own jackpot is noted
        // from the turn.
        if (won.Game is not SlotSheet { IsClassic: true } sheet || !Cast.Has(won.Winner.Uid))
            return;
        // The event gives a place in Rooms.All, not the room's number that the key is built from.
        var room = Rooms.All[won.Room];
        var (key, bets) = (KeyOf(sheet, room.Number), sheet.BetsIn(room));
        var log = turn.Store.Load<Log>(key);
        turn.Store.Save(
            key,
            log with
            {
                Jp = Add(log.Jp, Describe(turn, won.Winner, won.Amount, bets[turn.Chance("board").Next(bets.Length)], turn.Now)),
            }
        );
    }

    /// <summary>The cast plays there too, whether somebody looks or not.</summary>
    static Log WithGuests(Call call, SlotSheet sheet, Room room)
    {
        var (key, chance) = (KeyOf(sheet, room.Number), call.Chance("board"));
        var log = call.Store.Load<Log>(key);
        // One guest for each full 1800 seconds since the last filling, at most six: 4000 seconds
        // give two. A new log has At 0 and so gets all six.
        var count = call.House.Options.Guests == 0 ? 0 : (int)Math.Min((call.Now - log.At) / SecondsOfGuest, MostGuests);
        // At stays as it was here, so frequent looks don't put off the next guest.
        if (count == 0)
            return log;
        var bets = sheet.BetsIn(room);
        // Counting down goes from the oldest to the newest. With six guests the first won 5400 to
        // 4801 seconds ago, the last 900 to 301, so no time lies ahead of now.
        for (var i = count; i > 0; i--)
        {
            var bet = bets[chance.Next(bets.Length)];
            log = log with
            {
                Mega = Add(
                    log.Mega,
                    Describe(
                        call,
                        Cast.AnyHere(call, "board"),
                        bet * chance.Next(Mega, 4 * Mega),
                        bet,
                        call.Now - i * SecondsOfGuest / 2 + chance.Next(600)
                    )
                ),
            };
        }

        // At is 0 only until the first filling, so earlier jackpots are made up once. This must
        // come before At is set below.
        if (log.At == 0)
            log = log with { Jp = Earlier(call, sheet, room).Aggregate(log.Jp, Add) };
        log = log with { At = call.Now };
        call.Store.Save(key, log);
        return log;
    }

    /// <summary>Jackpots have been won there before the player came: mostly small ones, the last of them first.</summary>
    static IEnumerable<Winner> Earlier(Call call, SlotSheet sheet, Room room)
    {
        var (chance, bets, at) = (call.Chance("board"), sheet.BetsIn(room), call.Now);
        for (var i = 0; sheet.SharesJackpots && i < JackpotsBefore; i++)
        {
            // Each step goes 1 to 12 hours further back from the one before.
            at -= chance.Next(3600, 12 * 3600);
            // One draw in five takes the last pool but one, the others the last.
            var pool = Jackpots.Slots[^(chance.Next(JackpotsBefore) == 0 ? 2 : 1)];
            yield return Describe(
                call,
                Cast.AnyHere(call, "board"),
                (long)(pool.Start * room.Ratio * (1 + chance.NextDouble())),
                bets[chance.Next(bets.Length)],
                at
            );
        }
    }

    /// <summary>The last of them first, whoever is told of later.</summary>
    static Winner[] Add(Winner[] winners, Winner winner) =>
        [.. winners.Prepend(winner).OrderByDescending(static one => one.Time, StringComparer.Ordinal).Take(Rows)];

    /// <summary>
    /// The time becomes text because Add sorts by it ordinally; that matches the order in time
    /// while all have equally many digits.
    /// </summary>
    static Winner Describe(Turn turn, Player player, long score, long bet, long at, bool isInFreeGame = false) =>
        new($"{at}", player.Uid, player.Nickname, Players.PictureOf(turn.House, player.Avatar), score, isInFreeGame ? "1" : "0", bet);

    static string KeyOf(SlotSheet sheet, int room) => $"board {sheet.Id}_{room}";

    sealed record Winner(string Time, string Mxid, string Nickname, string Pic, long Score, string Style, long TotalBet);

    sealed record Log : IKept
    {
        public static string KeptAs => "GameBoard.Log";

        public Winner[] Mega { get; init; } = [];

        public Winner[] Jp { get; init; } = [];

        /// <summary>
        /// When guests were last added, on the clock of call.Now. Noting a win leaves it alone.
        /// </summary>
        public long At { get; init; }
    }
}
