/*
 * Keeps souvenirs as rows that stay in the table after they are changed: changedAt is 0 while one
 * is open and holds the time afterwards. List gives the first one, changes what is late and shows
 * one side, open or changed. SendCode has to come before Confirm, tied to it by the Asked record;
 * Confirm pays into the wallet, while ChangeLate pays by mail. Count adds one after a very large
 * win. New ones are found by comparing the newest id with the one last seen.
 */
namespace Zelk.PlayServer;

/// <summary>
/// The house's souvenirs: one for coming, and one for a very large win. None is ever sent anywhere. Each can be changed into
/// gold with a code that goes to the player's phone, and what nobody has changed in time is changed by the house.
/// </summary>
static class Souvenirs
{
    const int Days = 30,
        Page = 20,
        WaitSeconds = 60;

    /// <summary>So many bets at once are worth remembering, though not every day.</summary>
    const int LargeWin = 200,
        PauseDays = 3;

    const string Won = "souvenir.won",
        Changed = "souvenir.changed";

    const int Open = 0;

    static readonly (string Type, int Gold)[] Kinds = [("mug", 20_000), ("cap", 30_000), ("lamp", 50_000), ("globe", 80_000)];

    [Tables("Souvenirs.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE souvenir (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, type TEXT NOT NULL, gameId TEXT NOT NULL, reason TEXT NOT NULL, gold INTEGER NOT NULL, at INTEGER NOT NULL, changedAt INTEGER NOT NULL DEFAULT 0)",
        "CREATE INDEX souvenirOf ON souvenir (uid)",
    ];

    [Post("/api/entity/list")]
    static object List(Call call)
    {
        // Changed ones count too, so the welcome mug comes once and not again after it was
        // changed.
        if (All(call).Count == 0)
            Give(call, Kinds[0], "", "souvenir.welcome");
        // Done before anything is listed, so one that ran out shows up among the changed.
        ChangeLate(call);
        // HasNew is true only for a list with something in it, so the first entry exists, and it
        // is the newest.
        if (HasNew(call))
            call.Store.Save(call.Uid, new Seen { Last = All(call)[0].Id });
        var isOpen = call.Body.Int("type") == Open;
        // The limit is held between 1 and 20: asking for 0 gives one entry, asking for 500 gives
        // 20 at most.
        return new
        {
            data = All(call)
                .Where(one => one.ChangedAt == 0 == isOpen)
                .Skip(call.Body.Int("offset"))
                .Take(Math.Clamp(call.Body.Int("limit"), 1, Page))
                .Select(one => new
                {
                    pid = $"{one.Id}",
                    type = one.Type,
                    lastLogState = isOpen ? Won : Changed,
                    gameName = one.GameId.Length > 0 ? call.Say($"game{one.GameId}") : call.Say("souvenir.house"),
                    activityName = call.Say(one.Reason),
                    transform = isOpen ? "Y" : "N",
                    clientSendTime = isOpen ? "" : DateOf(one.ChangedAt),
                    clientExpire = isOpen ? DateOf(EndOf(one)) : "",
                    value = one.Gold,
                }),
            telStatus = call.Player.Phone is null ? "unverified" : "verified",
        };
    }

    [Post("/api/entity/changeGold")]
    static object SendCode(Call call)
    {
        if (Find(call) is not { } wanted)
            return call.Refuse("170.001", "souvenir.gone");
        if (call.Player.Phone is not { } phone)
            return call.Refuse("170.002", "phonebind0004");
        // The game is told the seconds until another code may be asked for, not the time itself,
        // hence next less the present.
        switch (PhoneCodes.Send(call, PhoneCodes.ForSouvenir, call.Uid, phone, out var next))
        {
            case SendCheck.TooSoon:
                return call.Refuse("170.003", "souvenir.soon", new { nextUpdateTime = next - call.Now });
            case SendCheck.TooMany:
                return call.Refuse("170.004", "a091");
            case SendCheck.NoNumber:
                return call.Refuse("170.005", "a050");
        }

        // Reached only when no refusal applied. Asking for another souvenir overwrites the id, and
        // Confirm then turns the earlier one away.
        call.Store.Save(call.Uid, new Asked { Id = wanted.Id });
        return new { nextUpdateTime = WaitSeconds };
    }

    /// <summary>A code is good only for the souvenir that it was asked for.</summary>
    [Post("/api/entity/changeGoldConfirm")]
    static object? Confirm(Call call)
    {
        if (Find(call) is not { } wanted || call.Store.Load<Asked>(call.Uid).Id != wanted.Id)
            return call.Refuse("171.001", "souvenir.gone");
        switch (PhoneCodes.Check(call, PhoneCodes.ForSouvenir, call.Uid, call.Body.Text("code"), out _))
        {
            case CodeCheck.Missing or CodeCheck.Wrong:
                return call.Refuse("171.002", "a016");
            case CodeCheck.Late:
                return call.Refuse("171.003", "a0161");
        }

        // Marked before the gold is given: from then on Find passes it over, so repeating the call
        // pays nothing more.
        Mark(call, wanted);
        call.Wallet.Give(Currency.Gold, wanted.Gold, "souvenir");
        return null;
    }

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        // A bet of 100 needs a win of 20,000. Only souvenirs with a game's id hold back the next
        // one for three days; the welcome and those from the public Give have none.
        if (
            play.IsFree
            || play.Bet <= 0
            || play.Win < play.Bet * LargeWin
            || All(call).Exists(one => call.Left(one.At + PauseDays * 86_400, PauseDays * 86_400) > 0 && one.GameId.Length > 0)
        )
            return;
        // The draw gives 0 to 2, and adding 1 skips the mug, so it is a cap, a lamp or a globe.
        var kind = Kinds[1 + call.Chance("souvenirs").Next(Kinds.Length - 1)];
        Give(call, kind, play.GameId, "souvenir.win");
        Tell(call);
        Mails.Send(call, call.Uid, new Letter("souvenir.title", "souvenir.letter") { Picture = "souvenirs", Path = "/entity" });
    }

    /// <summary>One is new, or will soon be changed.</summary>
    [Shines("entity")]
    static bool CallsPlayer(Call call) => HasNew(call) || All(call).Exists(one => one.ChangedAt == 0 && EndOf(one) - call.Now < 3 * 86_400);

    /// <summary>
    /// The list comes newest first, and a player without a Seen record starts from 0, so his first
    /// souvenir is new.
    /// </summary>
    static bool HasNew(Call call) => All(call) is [var last, ..] && last.Id > call.Store.Load<Seen>(call.Uid).Last;

    /// <param name="reason">The key of the text that says what it is for.</param>
    public static void Give(Call call, string type, string reason)
    {
        // The type has to be one of Kinds: for an unknown one Array.Find gives a pair with a null
        // type and no gold.
        Give(call, Array.Find(Kinds, kind => kind.Type == type), "", reason);
        Tell(call);
    }

    static void Tell(Call call) => call.Push(TopicNames.OfPlayer(call, call.Uid), new { action = "newEntity" });

    /// <summary>
    /// The worth is copied into the row, so a later change in Kinds doesn't touch souvenirs already
    /// given.
    /// </summary>
    static void Give(Call call, (string Type, int Gold) kind, string gameId, string reason) =>
        call.Store.Run(
            $"INSERT INTO souvenir (uid, type, gameId, reason, gold, at) VALUES ({call.Uid}, {kind.Type}, {gameId}, {reason}, {kind.Gold}, {call.Now})"
        );

    static void ChangeLate(Call call)
    {
        foreach (var late in All(call).Where(one => one.ChangedAt == 0 && EndOf(one) <= call.Now))
        {
            // Marked first, so the next pass finds it no longer open and sends no second letter.
            Mark(call, late);
            Mails.Send(call, call.Uid, new Letter("souvenir.title", "souvenir.late") { Gold = late.Gold });
        }
    }

    static void Mark(Call call, Souvenir one) => call.Store.Run($"UPDATE souvenir SET changedAt = {call.Now} WHERE id = {one.Id}");

    /// <summary>
    /// Looks only among the player's own open ones and compares the id as text, so a pid that isn't
    /// a number just finds nothing.
    /// </summary>
    static Souvenir? Find(Call call) => All(call).Find(one => $"{one.Id}" == call.Body.Text("pid") && one.ChangedAt == 0);

    /// <summary>
    /// HasNew and List rely on the order, newest first.
    /// </summary>
    static List<Souvenir> All(Call call) =>
        call.Store.All<Souvenir>(
            $"SELECT id, type, gameId, reason, gold, at, changedAt FROM souvenir WHERE uid = {call.Uid} ORDER BY id DESC"
        );

    /// <summary>
    /// Times are in seconds, so the end comes 2,592,000 after it was given.
    /// </summary>
    static long EndOf(Souvenir one) => one.At + Days * 86_400;

    /// <summary>As the game reads it: in this machine's own time.</summary>
    static string DateOf(long time) =>
        Seasons.ClockAt(time).ToString("yyyy/MM/dd HH:mm", System.Globalization.CultureInfo.InvariantCulture);

    sealed record Souvenir(long Id, string Type, string GameId, string Reason, long Gold, long At, long ChangedAt);

    /// <summary>The newest one that the player has looked at.</summary>
    sealed record Seen : IKept
    {
        public static string KeptAs => "Souvenirs.Seen";

        public long Last { get; init; }
    }

    sealed record Asked : IKept
    {
        public static string KeptAs => "Souvenirs.Asked";

        public long Id { get; init; }
    }
}
