/*
 * Keeps tickets in batches, each with its own end, beside a book of every gift and use. Give adds
 * a batch, Take draws from those that Of still finds, and both write a line through Write. Emptied
 * and expired batches stay in the table, but Of passes over them. Expiry writes no line, so the
 * book's changes may add up to more than is held.
 */
namespace Zelk.PlayServer;

/// <summary>The betting tickets that players hold. They are earned, never sold, and run out after a week.</summary>
static class Tickets
{
    const int Days = 7;

    [Tables("Tickets.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE ticket (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, kind INTEGER NOT NULL, held INTEGER NOT NULL, ends INTEGER NOT NULL)",
        "CREATE TABLE ticketBook (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, kind INTEGER NOT NULL, reason TEXT NOT NULL, change INTEGER NOT NULL, at INTEGER NOT NULL)",
    ];

    public sealed record Batch(long Id, int Kind, int Held, long Ends);

    public sealed record Line(int Kind, string Reason, int Change, long At);

    /// <param name="reason">The key of a text.</param>
    public static void Give(Turn turn, string uid, int count, string reason, int kind = 1)
    {
        if (count <= 0)
            return;
        turn.IsOnce = true;
        // Ends is in seconds: 7 * 86,400 = 604,800 after now.
        turn.Store.Run($"INSERT INTO ticket (uid, kind, held, ends) VALUES ({uid}, {kind}, {count}, {turn.Now + Days * 86_400})");
        Write(turn, uid, kind, reason, count);
    }

    /// <summary>The oldest go first; all of them or none.</summary>
    public static bool Take(Turn turn, string uid, int kind, int count, string reason)
    {
        var held = Of(turn, uid).Where(batch => batch.Kind == kind).ToArray();
        // The sum covers only live batches of this kind, so the loop below is sure to bring count
        // down to 0.
        if (count <= 0 || held.Sum(static batch => batch.Held) < count)
            return false;
        turn.IsOnce = true;
        // Must stand before the loop, which uses count up.
        Write(turn, uid, kind, reason, -count);
        foreach (var batch in held)
        {
            // Taking 4 from batches of 2 and 5 takes 2, then 2, and leaves 3 in the second.
            // Batches after that lose 0.
            var taken = Math.Min(count, batch.Held);
            turn.Store.Run($"UPDATE ticket SET held = held - {taken} WHERE id = {batch.Id}");
            count -= taken;
        }

        return true;
    }

    /// <summary>
    /// The order by end is what makes Take use up first what runs out first.
    /// </summary>
    public static List<Batch> Of(Turn turn, string uid) =>
        turn.Store.All<Batch>(
            $"SELECT id, kind, held, ends FROM ticket WHERE uid = {uid} AND held > 0 AND ends > {turn.Now} ORDER BY ends, id"
        );

    public static List<Line> Book(Turn turn, string uid) =>
        turn.Store.All<Line>($"SELECT kind, reason, change, at FROM ticketBook WHERE uid = {uid} ORDER BY id DESC LIMIT 50");

    static void Write(Turn turn, string uid, int kind, string reason, int change) =>
        turn.Store.Run($"INSERT INTO ticketBook (uid, kind, reason, change, at) VALUES ({uid}, {kind}, {reason}, {change}, {turn.Now})");
}
