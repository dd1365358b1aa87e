/*
 * Lets players send each other stones and keeps each gift as a row of petGift. Send checks the
 * giver, the receiver, both daily limits and the purse, takes the stones and calls Arrive, which
 * writes the row, fills the receiver's purse and tells him. Gifts to the house's own players fill
 * no purse; their rows wait until Answer sends one stone back, through Arrive as well. The limits
 * are summed from the rows of the day, so deleting rows would give allowance back. Log remembers
 * the newest id shown, and HasNews compares against it.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Stones for other players, as many a day as both VIP levels allow.</summary>
static class PetGifts
{
    const int Most = 50,
        CastAnswersAfter = 120;

    /// <summary>
    /// The indexes match the questions asked: sender and time for SentToday, receiver and time for
    /// TakenToday, open rows by time for Answer.
    /// </summary>
    [Tables("PetGifts.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE petGift (id INTEGER PRIMARY KEY, sender TEXT NOT NULL, receiver TEXT NOT NULL, blue INTEGER NOT NULL, red INTEGER NOT NULL, green INTEGER NOT NULL, at INTEGER NOT NULL, isAnswered INTEGER NOT NULL DEFAULT 0)",
        "CREATE INDEX petGiftFrom ON petGift (sender, at)",
        "CREATE INDEX petGiftTo ON petGift (receiver, at)",
        "CREATE INDEX petGiftOpen ON petGift (isAnswered, at)",
    ];

    /// <summary>Somebody has sent stones since the player looked last.</summary>
    [Shines("petGift")]
    public static bool HasNews(Call call) =>
        call.Store.One<long>($"SELECT MAX(id) FROM petGift WHERE receiver = {call.Uid}") > call.Store.Load<Seen>(call.Uid).Last;

    [Get("/api/petSystem/giftList")]
    static object List(Call call)
    {
        var limits = VipLevels.Of(call.Player.Vip);
        return new
        {
            quotaSend = limits.PetGiftsOut,
            quotaReceive = limits.PetGiftsIn,
            currentSend = SentToday(call, call.Uid),
            currentReceive = TakenToday(call, call.Uid),
            assetInfo = call.Wallet.Describe(),
        };
    }

    [Post("/api/petSystem/giftPlayer")]
    static object Look(Call call)
    {
        var name = call.Body.Text("nickname").Trim();
        if (Players.Sought(call, name) is not { } player)
            return call.Refuse("574.001", "a078");
        return player.Uid == call.Uid
            ? call.Refuse("574.002", "gift.self")
            : new
            {
                player.Nickname,
                player.Uid,
                avatar = Players.PictureOf(call.House, player.Avatar),
            };
    }

    [Post("/api/petSystem/giftSend")]
    static object Send(Call call)
    {
        var (player, target) = (call.Player, Players.Find(call, call.Body.Text("uid")));
        var (blue, red, green) = (call.Body.Int("blueStone"), call.Body.Int("redStone"), call.Body.Int("greenStone"));
        if (!GiftRules.MayGive(player))
            return call.Refuse("574.003", "a140");
        // A player without a nickname is treated like one who does not exist, and nobody can give
        // to himself.
        if (target is null or { Nickname: "" } || target.Uid == call.Uid)
            return call.Refuse("574.001", "a078");
        if (Friends.HasBlocked(call, target.Uid, call.Uid))
            return call.Refuse("574.004", "a114");
        // The sum is made as a long, because two amounts of 2,000,000,000 would wrap to a negative
        // int and slip under the limits. The upper bound then lets the plain int sum below fit.
        if (Math.Min(blue, Math.Min(red, green)) < 0 || (long)blue + red + green is < 1 or > int.MaxValue)
            return call.Refuse("574.005", "petGift.none");
        var count = blue + red + green;
        // What was already sent today is taken off first: with 10 a day and 7 sent, 3 pass and 4
        // are refused. The receiver's side works the same way with his own VIP level.
        if (count > VipLevels.Of(player.Vip).PetGiftsOut - SentToday(call, call.Uid))
            return call.Refuse("574.006", "petGift.tooMany");
        if (count > VipLevels.Of(target.Vip).PetGiftsIn - TakenToday(call, target.Uid))
            return call.Refuse("574.007", "petGift.full");
        var purse = call.Wallet;
        // All three colours are checked before any is taken, so a shortage in one does not cost
        // the others.
        if (purse[Currency.BlueStone] < blue || purse[Currency.RedStone] < red || purse[Currency.GreenStone] < green)
            return call.Refuse("574.008", "lottery.tooFew");
        purse.Take(Currency.BlueStone, blue, "petGift");
        purse.Take(Currency.RedStone, red, "petGift");
        purse.Take(Currency.GreenStone, green, "petGift");
        Arrive(call, call.Uid, target.Uid, blue, red, green);
        return new { assetInfo = purse.Describe() };
    }

    /// <summary>To whom the player gave last.</summary>
    [Get("/api/petSystem/giftDl")]
    static object Receivers(Call call) =>
        new
        {
            data = call
                .Store.All<Last>(
                    $"SELECT receiver, MAX(at) AS at FROM petGift WHERE sender = {call.Uid} GROUP BY receiver ORDER BY at DESC LIMIT 20"
                )
                .Select(last => (last.At, Player: Players.Find(call, last.Receiver)))
                .Where(static last => last.Player is { Nickname.Length: > 0 })
                .Select(last => new
                {
                    uid = last.Player!.Uid,
                    nickname = last.Player.Nickname,
                    time = last.At,
                    avatar = Players.PictureOf(call.House, last.Player.Avatar),
                }),
        };

    [Get("/api/petSystem/giftLog")]
    static object Log(Call call)
    {
        var gifts = call.Store.All<Gift>(
            $"SELECT id, sender, receiver, blue, red, green, at FROM petGift WHERE sender = {call.Uid} OR receiver = {call.Uid} ORDER BY id DESC LIMIT {Most}"
        );
        // The rows come newest first, so the first one has the highest id. It may be a gift that
        // the player sent himself; as all ids come from one table, every gift received earlier
        // still counts as seen.
        if (gifts.Count > 0)
            call.Store.Save(call.Uid, new Seen { Last = gifts[0].Id });
        return new
        {
            data = gifts.Select(gift => new
            {
                nickname = Players.NameOf(call, gift.Sender == call.Uid ? gift.Receiver : gift.Sender),
                time = gift.At,
                type = gift.Sender == call.Uid ? "send" : "receive",
                content = gift.Words,
            }),
        };
    }

    /// <summary>The house's own players give something back.</summary>
    [Every(10)]
    static void Answer(Turn turn)
    {
        // A gift is answered once 120 seconds have passed. One dated later than now, as after the
        // clock was set back, is taken at once instead of waiting for the time to catch up.
        foreach (
            var gift in turn.Store.All<Gift>(
                $"SELECT id, sender, receiver, blue, red, green, at FROM petGift WHERE isAnswered = 0 AND (at <= {turn.Now - CastAnswersAfter} OR at > {turn.Now})"
            )
        )
        {
            // Marked before the checks, so a gift that gets no answer is not looked at again in
            // each round.
            turn.Store.Run($"UPDATE petGift SET isAnswered = 1 WHERE id = {gift.Id}");
            if (
                !Cast.Has(gift.Receiver)
                || Players.Find(turn, gift.Sender) is not { } player
                || TakenToday(turn, player.Uid) >= VipLevels.Of(player.Vip).PetGiftsIn
            )
                continue;
            // The answer is one stone of one colour, each equally likely. The check above left
            // room for at least one in the player's day.
            var color = turn.Chance("pet gift").Next(3);
            Arrive(turn, gift.Receiver, gift.Sender, color == 0 ? 1 : 0, color == 1 ? 1 : 0, color == 2 ? 1 : 0);
        }
    }

    /// <summary>
    /// Takes nothing from the sender; Send has done so before, and the house's own players give
    /// without paying.
    /// </summary>
    static void Arrive(Turn turn, string sender, string receiver, int blue, int red, int green)
    {
        // Only a row for one of the house's own players starts unanswered. An answer to a player
        // is closed from the start and so does not call for another.
        turn.Store.Run(
            $"INSERT INTO petGift (sender, receiver, blue, red, green, at, isAnswered) VALUES ({sender}, {receiver}, {blue}, {red}, {green}, {turn.Now}, {!Cast.Has(receiver)})"
        );
        if (Cast.Has(receiver))
            return;
        var purse = turn.WalletOf(receiver);
        purse.Give(Currency.BlueStone, blue, "petGift");
        purse.Give(Currency.RedStone, red, "petGift");
        purse.Give(Currency.GreenStone, green, "petGift");
        // Made only for its Words. The 0 is not the id of the row.
        var gift = new Gift(0, sender, receiver, blue, red, green, turn.Now);
        Marquee.Tell(turn, receiver, "petGift.from", Players.Find(turn, sender)!.Nickname, gift.Words);
        // His game then asks for its lights anew.
        turn.Push(TopicNames.OfPlayer(turn, receiver), new { action = "giftSent" });
    }

    /// <summary>
    /// SUM over no rows is NULL, which COALESCE turns into 0 for the first gift of the day.
    /// </summary>
    static long SentToday(Turn turn, string uid) =>
        turn.Store.One<long>(
            $"SELECT COALESCE(SUM(blue + red + green), 0) FROM petGift WHERE sender = {uid} AND at >= {Seasons.DayOf(turn.Now).Begins}"
        );

    /// <summary>
    /// Stones from the house's own players count as well, since their answers are rows like any
    /// other.
    /// </summary>
    static long TakenToday(Turn turn, string uid) =>
        turn.Store.One<long>(
            $"SELECT COALESCE(SUM(blue + red + green), 0) FROM petGift WHERE receiver = {uid} AND at >= {Seasons.DayOf(turn.Now).Begins}"
        );

    sealed record Gift(long Id, string Sender, string Receiver, long Blue, long Red, long Green, long At)
    {
        /// <summary>
        /// Colours without stones are left out: 2 blue, 0 red and 1 green read "🔵 2  🟢 1".
        /// </summary>
        public string Words =>
            string.Join(
                "  ",
                from stones in ((string Mark, long Count)[])[("🔵", Blue), ("🔴", Red), ("🟢", Green)]
                where stones.Count > 0
                select $"{stones.Mark} {stones.Count}"
            );
    }

    sealed record Last(string Receiver, long At);

    sealed record Seen : IKept
    {
        public static string KeptAs => "PetGifts.Seen";

        public long Last { get; init; }
    }
}
