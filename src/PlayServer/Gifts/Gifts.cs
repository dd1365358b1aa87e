/*
 * Moves gold between two players through rows of the gift table, whose status decides which step
 * may follow. Begin checks the limits, has Send write the row and takes gold and fee from the
 * sender; Accept and then Confirm lead to Arrive, which pays the receiver. Cancel, Expire and
 * EndAll go through Return instead, which pays gold and fee back. Agree, Arrive and Return end in
 * Move, which writes the status and tells both sides. Go and Answer act for the house's own
 * players, whose wallets are left alone throughout.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Its parameters follow the names and order of the columns that SELECT * reads, so change both
/// together. A loaded gift is a snapshot: updates go to the table and leave it as it was.
/// </summary>
sealed record SentGift(long Id, string Sender, string Receiver, long Gold, long Fee, string Status, long At, long CodeAt, bool IsAnswered)
{
    /// <summary>
    /// The order of the digits matters: the daily sums and counts take status &lt; '4', so open and
    /// finished gifts use up the day's allowance, while cancelled and late ones free it again.
    /// </summary>
    public const string Waits = "0",
        Accepted = "1",
        HasCode = "2",
        Done = "3",
        Cancelled = "4",
        Late = "5";

    /// <summary>
    /// Once true, Cancel refuses the gift, which keeps its gold from being returned a second time.
    /// </summary>
    public bool IsOver => Status is Done or Cancelled or Late;

    /// <summary>
    /// Filled up to six digits and longer when needed: 42 gives G000042, and 1234567 gives
    /// G1234567.
    /// </summary>
    public string Serial => $"G{Id:000000}";
}

/// <summary>
/// Gold on its way from one player to another. It leaves the sender at once, waits for the receiver's yes and for the
/// sender's proof, and comes back when either says no or lets it lie.
/// </summary>
static class Gifts
{
    /// <summary>
    /// All in seconds. A gift lives one day from its creation; neither a yes nor a new code
    /// prolongs that.
    /// </summary>
    const int ValidSeconds = 24 * 3600,
        CodePause = 180,
        CastThinks = 5,
        CastAnswersAfter = 120;
    const string CodePurpose = "gift",
        Finished = "giftLog";

    /// <summary>
    /// Send leaves the last two columns to their defaults. A codeAt of -1 means that no code was
    /// sent, which puts the end of the pause at 179, long past, so the first code need not wait.
    /// </summary>
    [Tables("Gifts.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE gift (id INTEGER PRIMARY KEY, sender TEXT NOT NULL, receiver TEXT NOT NULL, gold INTEGER NOT NULL, fee INTEGER NOT NULL, status TEXT NOT NULL, at INTEGER NOT NULL, codeAt INTEGER NOT NULL DEFAULT -1, isAnswered INTEGER NOT NULL DEFAULT 0)",
        "CREATE INDEX giftFrom ON gift (sender, at)",
        "CREATE INDEX giftTo ON gift (receiver, at)",
        "CREATE INDEX giftOpen ON gift (status, isAnswered)",
    ];

    [Get("/api/gift/player")]
    static object Look(Call call)
    {
        var (name, player) = (call.Query.Text("nickname").Trim(), call.Player);
        var target = Players.Sought(call, name);
        // An empty name is no error: without a target the reply carries only the player's own
        // figures.
        if (name.Length > 0 && target is null)
            return call.Refuse("050.003", "a078");
        if (target?.Uid == call.Uid)
            return call.Refuse("050.004", "gift.self");
        return new
        {
            me = new
            {
                player.Vip,
                quotaToday = GiftRules.LeftToGive(call, player),
                currentGold = call.Wallet[Currency.Gold],
                frozenGold = FrozenGold.Of(call, call.Uid),
                grantConsumed = CountToday(call),
                grantMax = -1,
                player.Nickname,
                player.Uid,
                avatar = Players.PictureOf(call.House, player.Avatar),
            },
            target = target is null
                ? null
                : new
                {
                    target.Nickname,
                    target.Uid,
                    avatar = Players.PictureOf(call.House, target.Avatar),
                    credit = CreditOf(call, target),
                },
        };
    }

    [Post("/api/gift/initiate")]
    static object Begin(Call call)
    {
        var (player, target, gold) = (call.Player, Players.Find(call, call.Body.Text("uid")), call.Body.Long("gold"));
        if (!GiftRules.MayGive(player))
            return call.Refuse("051.014", "a140");
        // A player who has no nickname yet is treated like one who does not exist.
        if (target is null or { Nickname: "" } || target.Uid == call.Uid)
            return call.Refuse("050.003", "a078");
        if (Friends.HasBlocked(call, target.Uid, call.Uid))
            return call.Refuse("051.012", "a114");
        if (gold < GiftRules.Least)
            return call.Refuse("051.001", "a089");
        // Gifts still waiting count as given. LeftToGive may go below zero, so the balance shown
        // is held at 0.
        if (GiftRules.LeftToGive(call, player) is var mine && gold > mine)
            return call.Refuse("051.002", "a081", new { balance = Math.Max(0, mine) });
        // Measured by the receiver's own VIP level and by what is already on its way to him today.
        if (GiftRules.LeftToTake(call, target) is var his && gold > his)
            return call.Refuse("051.004", "a083", new { target.Nickname, balance = Math.Max(0, his) });
        // Rounded up to whole gold: at 5 percent, 20,010 would cost 1,000.5 and is charged 1,001.
        // The sender must have this on top of the gift.
        var fee = GiftRules.FeeOf(player, gold);
        if (gold + fee > GiftRules.FreeGold(call, call.Uid))
            return call.Refuse("051.011", "a113");
        // The row comes first because the wallet entry needs its id.
        var gift = Send(call, call.Uid, target.Uid, gold, fee);
        call.Wallet.Take(Currency.Gold, gold + fee, $"gift {gift.Id}");
        return new { gift.Serial, playerData = new { gold = call.Wallet[Currency.Gold] } };
    }

    [Get("/api/gift/log")]
    static object List(Call call)
    {
        var isOver = call.Query.Text("type") == "1";
        // Looking at the finished gifts puts out the light that Tell sets when one ends.
        if (isOver)
            Lights.Set(call, call.Uid, Finished, false);
        // The newest 200 rows are fetched first and parted into open and finished afterwards, so a
        // list may hold fewer than 200.
        return new
        {
            data = call
                .Store.All<SentGift>($"SELECT * FROM gift WHERE sender = {call.Uid} OR receiver = {call.Uid} ORDER BY id DESC LIMIT 200")
                .Where(gift => gift.IsOver == isOver)
                .Select(gift =>
                {
                    var isMine = gift.Sender == call.Uid;
                    var other = Players.Find(call, isMine ? gift.Receiver : gift.Sender);
                    // The time is what is left of the day: a gift sent an hour ago shows 86,400 -
                    // 3,600 = 82,800, and one past its day shows 0.
                    return new
                    {
                        gift.Id,
                        uid = other?.Uid,
                        nickname = Players.NameOf(call, other),
                        type = isMine ? "send" : "receive",
                        gift.Gold,
                        gift.Serial,
                        time = Math.Max(0, gift.At + ValidSeconds - call.Now),
                        createDate = gift.At,
                        gift.Status,
                        snsLastSendTime = gift.CodeAt,
                        snsSecCount = CodePause,
                    };
                }),
        };
    }

    [Post("/api/gift/accept")]
    static object? Accept(Call call)
    {
        // Of lets both sides through, so the second test keeps the sender from saying yes to his
        // own gift.
        if (Of(call) is not { Status: SentGift.Waits } gift || gift.Receiver != call.Uid)
            return call.Refuse("053.001", "a121");
        Agree(call, gift);
        return null;
    }

    [Post("/api/gift/cancel")]
    static object? Cancel(Call call)
    {
        // Either side may do this at any step before the end, even after a code was sent.
        if (Of(call) is not { IsOver: false } gift)
            return call.Refuse("054.001", "a121");
        Return(call, gift, SentGift.Cancelled);
        return null;
    }

    [Post("/api/gift/code/request")]
    static object SendCode(Call call)
    {
        // HasCode is let in as well, so that a code can be sent again.
        if (Of(call) is not { Status: SentGift.Accepted or SentGift.HasCode } gift || gift.Sender != call.Uid)
            return call.Refuse("055.001", "a121");
        if (call.Player.Phone is not { } phone)
            return call.Refuse("055.015", "a149");
        // This pause belongs to the one gift; PhoneCodes below is asked by purpose and player, and
        // can refuse on its own count.
        if (call.Left(gift.CodeAt + CodePause, CodePause) is > 0 and var secs)
            return call.Refuse("055.017", "gift.wait", new { secs });
        switch (PhoneCodes.Send(call, CodePurpose, call.Uid, phone, out var next))
        {
            case SendCheck.TooSoon:
                return call.Refuse("055.017", "gift.wait", new { secs = next - call.Now });
            case SendCheck.TooMany:
                return call.Refuse("055.005", "a091");
            case SendCheck.NoNumber:
                return call.Refuse("055.015", "a149");
        }

        // Written only after the refusals above, so a code that was not sent starts no pause. It
        // goes past Move, and neither side is told.
        call.Store.Run($"UPDATE gift SET codeAt = {call.Now}, status = {SentGift.HasCode} WHERE id = {gift.Id}");
        return new { snsLastSendTime = call.Now };
    }

    /// <summary>By the code on the phone, or by the gift password.</summary>
    [Post("/api/gift/code/confirm")]
    static object Confirm(Call call)
    {
        // Accepted is enough, since the gift password needs no code to have been sent.
        if (Of(call) is not { Status: SentGift.Accepted or SentGift.HasCode } gift || gift.Sender != call.Uid)
            return call.Refuse("056.002", "a121");
        if (call.Body.Has("password"))
        {
            // Checked anew here, because the player may have met these conditions at Begin and no
            // longer do so. The code path does not ask for them.
            if (!GiftRules.MayGive(call.Player))
                return call.Refuse(
                    "056.101",
                    "a140",
                    new
                    {
                        list = GiftRules
                            .List(call.Player)
                            .Select(condition => new
                            {
                                flag = condition.IsMet,
                                message = string.Format(call.Say(condition.Text), condition.Level),
                            }),
                    }
                );
            // Null means right. Each wrong word counts towards the lock, so check it once per
            // request.
            if (GiftPasswords.Check(call, call.Body.Text("password")) is { } refusal)
                return refusal;
        }
        else if (PhoneCodes.Check(call, CodePurpose, call.Uid, call.Body.Text("code"), out _) is var check and not CodeCheck.Right)
            return check == CodeCheck.Late ? call.Refuse("056.006", "a0161") : call.Refuse("056.005", "a016");

        // Both proofs end here. Arrive sets the status to Done, and a repeated request then fails
        // the first test above.
        Arrive(call, gift);
        call.IsOnce = true;
        return new
        {
            id = gift.Receiver,
            nickname = Players.Find(call, gift.Receiver)!.Nickname,
            gift.Gold,
        };
    }

    /// <summary>To whom the player gave last.</summary>
    [Get("/api/gift/dl")]
    static object Receivers(Call call) =>
        new
        {
            data = call
                .Store.All<Last>(
                    $"SELECT receiver, MAX(at) AS at FROM gift WHERE sender = {call.Uid} GROUP BY receiver ORDER BY at DESC LIMIT 20"
                )
                .Select(last => (last.At, Player: Players.Find(call, last.Receiver)))
                .Where(static last => last.Player is { Nickname.Length: > 0 })
                .Select(static last => new
                {
                    uid = last.Player!.Uid,
                    nickname = last.Player.Nickname,
                    time = last.At,
                }),
        };

    [Get("/api/gift/check")]
    static object? Check(Call call)
    {
        // Sweeps the late gifts of all players, not just the caller's.
        Expire(call);
        return null;
    }

    /// <summary>The house's own players say yes after a moment, and prove what they give themselves.</summary>
    [Every(1)]
    static void Go(Turn turn)
    {
        // Done first, so that gifts returned as late are no longer in the selection below.
        Expire(turn);
        // The age counts from the creation, not from the yes. Rows dated in the future are taken
        // too, or they would wait until the clock caught up.
        foreach (
            var gift in turn.Store.All<SentGift>(
                $"SELECT * FROM gift WHERE status IN ('0', '1') AND (at <= {turn.Now - CastThinks} OR at > {turn.Now})"
            )
        )
        {
            // One step for each gift and run, as the loaded status does not change with the row.
            // Status '2' is not selected, since only a player asks for a code.
            if (gift.Status == SentGift.Waits && Cast.Has(gift.Receiver))
                Agree(turn, gift);
            else if (gift.Status == SentGift.Accepted && Cast.Has(gift.Sender))
                Arrive(turn, gift);
        }
    }

    /// <summary>Now and then somebody gives a part of it back.</summary>
    [Every(10)]
    static void Answer(Turn turn)
    {
        foreach (
            var gift in turn.Store.All<SentGift>(
                $"SELECT * FROM gift WHERE status = {SentGift.Done} AND isAnswered = 0 AND (at <= {turn.Now - CastAnswersAfter} OR at > {turn.Now})"
            )
        )
        {
            // Marked before the draw, so each finished gift gets one chance and a lost draw is not
            // repeated.
            turn.Store.Run($"UPDATE gift SET isAnswered = 1 WHERE id = {gift.Id}");
            if (!Cast.Has(gift.Receiver) || turn.Chance("gift").Next(2) == 0)
                continue;
            // A quarter, rounded down to thousands, but no less than the least gift: 100,000 gives
            // 25,000, while 50,000 gives 12,000 and is raised to 20,000.
            var gold = Math.Max(GiftRules.Least, gift.Gold / 4000 * 1000);
            // The answer is an ordinary waiting gift without a fee. No wallet pays for it, and it
            // is dropped when it would exceed what the player may still take today.
            if (gold <= GiftRules.LeftToTake(turn, Players.Find(turn, gift.Sender)!))
                Send(turn, gift.Receiver, gift.Sender, gold, 0);
        }
    }

    /// <summary>Nobody will say yes any more, or prove it.</summary>
    [Forgets]
    static void EndAll(Turn turn, string uid)
    {
        // Takes both directions: what the player sent comes back to him, and what was meant for
        // him goes back to its sender. Finished gifts stay as they are.
        foreach (
            var gift in turn.Store.All<SentGift>($"SELECT * FROM gift WHERE status IN ('0', '1', '2') AND {uid} IN (sender, receiver)")
        )
            Return(turn, gift, SentGift.Cancelled);
    }

    static void Expire(Turn turn)
    {
        // A date more than a day ahead also counts as late; such a row would otherwise stay open
        // until the clock had passed it.
        foreach (
            var gift in turn.Store.All<SentGift>(
                $"SELECT * FROM gift WHERE status IN ('0', '1', '2') AND (at < {turn.Now - ValidSeconds} OR at > {turn.Now + ValidSeconds})"
            )
        )
            Return(turn, gift, SentGift.Late);
    }

    /// <summary>
    /// Neither checks limits nor takes gold; the caller must do both.
    /// </summary>
    static SentGift Send(Turn turn, string sender, string receiver, long gold, long fee)
    {
        turn.Store.Run(
            $"INSERT INTO gift (sender, receiver, gold, fee, status, at) VALUES ({sender}, {receiver}, {gold}, {fee}, {SentGift.Waits}, {turn.Now})"
        );
        // Must follow the insert directly, since any other insert on the connection would change
        // the id it reads.
        var gift = turn.Store.One<SentGift>($"SELECT * FROM gift WHERE id = last_insert_rowid()")!;
        Tell(turn, receiver, "giftSent", isOver: false);
        if (!Cast.Has(receiver))
            Marquee.Tell(turn, receiver, "gift.from", Players.Find(turn, sender)!.Nickname, $"{gold:N0}");
        return gift;
    }

    /// <summary>Now it is the sender's turn, wherever he is.</summary>
    static void Agree(Turn turn, SentGift gift)
    {
        Move(turn, gift, SentGift.Accepted, "giftAccept");
        if (!Cast.Has(gift.Sender))
            Marquee.Tell(turn, gift.Sender, "gift.yes", Players.NameOf(turn, gift.Receiver));
    }

    static void Arrive(Turn turn, SentGift gift)
    {
        // Only the gold is paid out; the fee goes to nobody. The status is not tested here, so
        // callers must have made sure that the gift was accepted and is not over.
        if (!Cast.Has(gift.Receiver))
            turn.WalletOf(gift.Receiver).Give(Currency.Gold, gift.Gold, $"gift {gift.Id}");
        Move(turn, gift, SentGift.Done, "giftSent");
        Tell(turn, gift.Receiver, "giftReceived", isOver: true);
        // At a slot machine the game itself says so.
        if (!Cast.Has(gift.Receiver) && Seats.Of(turn, gift.Receiver, GameKind.Slot) is null)
            Marquee.Tell(turn, gift.Receiver, "gift.has", Players.NameOf(turn, gift.Sender), $"{gift.Gold:N0}");
    }

    /// <summary>All of it, and the fee.</summary>
    static void Return(Turn turn, SentGift gift, string status)
    {
        // Gives back exactly what Begin took, so the two sums must stay alike.
        if (!Cast.Has(gift.Sender))
            turn.WalletOf(gift.Sender).Give(Currency.Gold, gift.Gold + gift.Fee, $"gift {gift.Id} back");
        Move(turn, gift, status, "giftCancel");
    }

    static void Move(Turn turn, SentGift gift, string status, string action)
    {
        turn.Store.Run($"UPDATE gift SET status = {status} WHERE id = {gift.Id}");
        // Asked of a copy with the new status, because the gift passed in still carries the old
        // one.
        var isOver = (gift with { Status = status }).IsOver;
        Tell(turn, gift.Sender, action, isOver);
        Tell(turn, gift.Receiver, action, isOver);
    }

    static void Tell(Turn turn, string uid, string action, bool isOver)
    {
        if (Cast.Has(uid))
            return;
        // Whoever is asking just now sees it himself.
        if (isOver && (turn is not Call { HasSession: true } call || call.Uid != uid))
            Lights.Set(turn, uid, Finished, true);
        // Sent even to the one who is asking; only the light is spared him.
        turn.Push(TopicNames.OfPlayer(turn, uid), new { action });
    }

    /// <summary>Until the player has said yes, or proved who he is, a look alone changes nothing.</summary>
    [Shines("giftMessage")]
    static bool IsAwaited(Call call) =>
        call.Store.One<int>(
            $"SELECT COUNT(*) FROM gift WHERE (receiver = {call.Uid} AND status = '0') OR (sender = {call.Uid} AND status IN ('1', '2'))"
        ) > 0;

    /// <summary>
    /// An unknown id and a gift between others both give null, so callers refuse them alike.
    /// </summary>
    static SentGift? Of(Call call) =>
        call.Store.One<SentGift>(
            $"SELECT * FROM gift WHERE id = {call.Body.Long("id")} AND (sender = {call.Uid} OR receiver = {call.Uid})"
        );

    static int CountToday(Call call) =>
        call.Store.One<int>(
            $"SELECT COUNT(*) FROM gift WHERE sender = {call.Uid} AND status < '4' AND at >= {Seasons.DayOf(call.Now).Begins}"
        );

    /// <summary>
    /// The house's own players show a figure made from their level, 12,000 at level 12. For others
    /// the cap comes before the cast, which could not hold a larger number.
    /// </summary>
    static int CreditOf(Call call, Player player) =>
        Cast.Has(player.Uid) ? player.Level * 1000 : (int)Math.Min(int.MaxValue, call.WalletOf(player.Uid).Credit);

    /// <summary>
    /// The time is that of the newest gift to this receiver, whatever became of it.
    /// </summary>
    sealed record Last(string Receiver, long At);
}
