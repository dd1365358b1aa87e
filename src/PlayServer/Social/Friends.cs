/*
 * Answers the game's requests about other players: their profile, the friend list and the black
 * list. Friendships and blocks share the table known, a row for each pair and kind; a friendship
 * row counts for both players, a block only for the one who set it. Befriend and Block check the
 * rules, write through Keep and answer with a message, while the reading methods ask the table
 * again at each call. Made-up players, told apart by Cast.Has, get login times computed from the
 * clock, their uid and their last chat message instead of stored ones.
 */
using System.Globalization;

namespace Zelk.PlayServer;

/// <summary>What players see of one another, and whom they keep as a friend or keep away.</summary>
static class Friends
{
    /// <summary>A made-up player answers whoever writes to him, and is seen for a while then.</summary>
    const int AwakeSeconds = 600;

    /// <summary>
    /// Most limits friends and blocked players separately. Visit is two hours in seconds, the step
    /// in which CameAt moves a made-up player's login forward.
    /// </summary>
    const int Most = 100,
        Visit = 2 * 3600;
    const string Friend = "friend",
        Blocked = "blocked";

    /// <summary>
    /// The key includes kind, so one pair can have a friend row and a blocked row side by side, and
    /// Keep can't write either twice.
    /// </summary>
    [Tables("Friends.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE known (uid TEXT, other TEXT, kind TEXT, at INTEGER NOT NULL, PRIMARY KEY (uid, other, kind)) WITHOUT ROWID",
    ];

    /// <summary>Whoever has made the other his friend: both are.</summary>
    public static string[] Of(Turn turn, string uid) =>
        [
            .. turn.Store.All<string>(
                $"""
                SELECT CASE uid WHEN {uid} THEN other ELSE uid END AS friend FROM known
                WHERE kind = {Friend} AND {uid} IN (uid, other) GROUP BY friend ORDER BY MIN(at), friend
                """
            ),
        ];

    public static string[] BlockedBy(Turn turn, string uid) =>
        [.. turn.Store.All<string>($"SELECT other FROM known WHERE uid = {uid} AND kind = {Blocked} ORDER BY at, other")];

    /// <summary>
    /// Looks one way only. Whoever needs to know of a block between two players asks twice, with
    /// the uids swapped, as Befriend does.
    /// </summary>
    public static bool HasBlocked(Turn turn, string uid, string other) =>
        turn.Store.One<string>($"SELECT other FROM known WHERE uid = {uid} AND other = {other} AND kind = {Blocked}") is not null;

    [Get("/api/player/info")]
    static object Info(Call call)
    {
        var (uid, name) = (call.Query.Text("uid"), call.Query.Text("nickName"));
        var player = uid.Length > 0 ? Players.Find(call, uid) : Players.Named(call, name);
        if (player is null or { Nickname: "" })
            return uid.Length > 0 ? call.Refuse("012.001", "a080") : call.Refuse("012.002", "a078");
        var isCast = Cast.Has(player.Uid);
        var wallet = call.WalletOf(player.Uid);
        // Made-up players have no wallet. At a table they have what everybody sees there.
        var chips = isCast
            ? call.House.All<ICompany>().Select(here => here.ChipsOf(player.Uid)).FirstOrDefault(static chips => chips is not null)
                ?? LeaderBoards.WealthOf(call, player)
            : wallet[Currency.Chip];
        return new
        {
            data = new
            {
                player.Nickname,
                avatar = Players.PictureOf(call.House, player.Avatar),
                player.Intro,
                locate = LeaderBoards.HomeOf(call, player),
                player.Uid,
                fbConnected = Networks.Knows(call, "fb", player.Uid),
                player.RegType,
                lineConnected = Networks.Knows(call, "line", player.Uid),
                lv = player.Level,
                credit = 0,
                gold = isCast ? 0 : wallet[Currency.Gold],
                chip = chips,
                diamond = isCast ? player.Level * 3 : wallet[Currency.Diamond],
                lvExp = player.Exp,
                lvNextExp = player.NextExp,
                telStatus = player.Phone is null ? "unverified" : "verified",
                vip = player.ShownVip,
                player.VipExp,
                lastLogin = isCast ? CameAt(call, player) : player.LastLogin,
                lastLogout = LastSeen(call, player),
                isFriend = Of(call, call.Uid).Contains(player.Uid),
                isBlocked = HasBlocked(call, call.Uid, player.Uid),
                richRank = LeaderBoards.PlaceOf(call, player.Uid),
                activeRank = RankLists.PlaceToday(call, player.Uid),
                status = StatusOf(call, player),
                isTrx = true,
                isChat = true,
            },
        };
    }

    /// <summary>Where a player is: "offline", "lobby", or his seat.</summary>
    public static string StatusOf(Turn turn, Player player) =>
        Cast.Has(player.Uid)
            ? turn.House.All<ICompany>().Select(here => here.PlaceOf(player.Uid)).FirstOrDefault(static place => place is not null)
                ?? (Cast.IsHere(player.Uid, turn.Now) || Chat.LastWord(turn, player.Uid) > turn.Now - AwakeSeconds ? "lobby" : "offline")
        // Most players just close the game.
        : player.LastLogout >= player.LastLogin || !turn.House.Sockets.IsHeard(TopicNames.OfPlayer(turn, player.Uid)) ? "offline"
        : Seats.Of(turn, player.Uid)?.Position ?? "lobby";

    /// <summary>
    /// OfType drops friends whose uid finds no player. Here lastLogin carries LastSeen, not the
    /// login time that Info sends under that name.
    /// </summary>
    [Get("/api/friend/list")]
    static object List(Call call) =>
        new
        {
            data = Of(call, call.Uid)
                .Select(uid => Players.Find(call, uid))
                .OfType<Player>()
                .Select(friend => new
                {
                    friend.Uid,
                    friend.Nickname,
                    avatar = Players.PictureOf(call.House, friend.Avatar),
                    status = StatusOf(call, friend),
                    lastLogin = LastSeen(call, friend),
                    isBlocked = HasBlocked(call, call.Uid, friend.Uid),
                    vip = friend.ShownVip,
                    lv = friend.Level,
                    award = AwardOf(call, friend),
                }),
        };

    static object? AwardOf(Turn turn, Player player) =>
        MedalCase.GreatestWinOf(turn, player) is { } best
            ? new
            {
                gameId = best.GameId,
                room = best.Room,
                win = best.Win,
                name = "community.greatest",
            }
            : null;

    [Post("/api/friend")]
    static object Befriend(Call call)
    {
        var other = call.Body.Has("nickName") ? Players.Named(call, call.Body.Text("nickName"))?.Uid ?? "" : call.Body.Text("uid");
        if (call.Body.Text("action") == "remove")
        {
            // The row stands under whichever of the two asked, so both directions go. Were only
            // the caller's own deleted, Of would still find a friendship that the other began.
            foreach (var (one, two) in ((string, string)[])[(call.Uid, other), (other, call.Uid)])
                call.Store.Run($"DELETE FROM known WHERE uid = {one} AND other = {two} AND kind = {Friend}");
            TellOfChange(call, other);
            return new { message = string.Format(call.Say("friend.removed"), Players.NameOf(call, other)) };
        }

        if (Players.Find(call, other) is not { Nickname: not "" } player)
            return call.Refuse("017.005", "a078");
        if (other == call.Uid || HasBlocked(call, call.Uid, other) || HasBlocked(call, other, call.Uid))
            return call.Refuse("017.008", "a095");
        // The var pattern matches whatever Of returns; it only names the list, so that the limit
        // below can use it without a second query.
        if (Of(call, call.Uid) is var own && own.Contains(other))
            return call.Refuse("017.002", "07004");
        if (own.Length >= Most)
            return call.Refuse("017.007", "a093");
        // One new row lengthens both players' lists, so the other must have room too.
        if (Of(call, other).Length >= Most)
            return call.Refuse("017.006", "a094");
        Keep(call, other, Friend);
        TellOfChange(call, other);
        call.IsOnce = true;
        // The other learns of it in one of three ways: a made-up player writes back, one who is
        // connected gets a Marquee message, and anyone else finds a letter in his mailbox.
        if (Cast.Has(other))
            call.House.Of<Chatter>().Thank(call, other, call.Uid);
        else if (call.House.Sockets.IsHeard(TopicNames.OfPlayer(call, other)))
            Marquee.Tell(call, other, "friend.added", call.Player.Nickname);
        else
            Mails.Send(call, other, new Letter("friend.title", "friend.added") { Words = [call.Player.Nickname] });
        return new { message = string.Format(call.Say("friend.added"), player.Nickname) };
    }

    [Get("/api/friend/blackList")]
    static object ListBlocked(Call call) => new { data = BlockedBy(call, call.Uid) };

    /// <summary>
    /// Touches only the caller's own blocked row. A friendship between the two stays in the table,
    /// so a friend in List can have isBlocked true.
    /// </summary>
    [Post("/api/blacklist")]
    static object Block(Call call)
    {
        var other = call.Body.Text("uid");
        if (call.Body.Text("action") == "remove")
        {
            call.Store.Run($"DELETE FROM known WHERE uid = {call.Uid} AND other = {other} AND kind = {Blocked}");
            return new { message = string.Format(call.Say("friend.unblocked"), Players.NameOf(call, other)) };
        }

        if (other == call.Uid || Players.Find(call, other) is not { } player)
            return call.Refuse("018.004", "a078");
        if (BlockedBy(call, call.Uid).Length >= Most)
            return call.Refuse("018.0022", "07020");
        Keep(call, other, Blocked);
        return new { message = string.Format(call.Say("friend.blocked"), player.Nickname) };
    }

    /// <summary>Who just closes his game doesn't sign out.</summary>
    static long LastSeen(Turn turn, Player player) =>
        Cast.Has(player.Uid)
            ? Math.Max(turn.Now - SinceLogin(turn, player) / 2, Chat.LastWord(turn, player.Uid))
            : Math.Max(player.LastLogin, player.LastSeen);

    /// <summary>A made-up player comes once a day or so, each at his own time.</summary>
    static long SinceLogin(Turn turn, Player player)
    {
        // The period runs from 22 hours to just under 27 and depends on the uid alone: uid 100
        // gives 791900, whose rest by 18000 is 17900, so he comes every 97100 seconds. The uid
        // must be a number, or Parse throws; callers come here only for made-up players.
        var own = long.Parse(player.Uid, CultureInfo.InvariantCulture) * 7919;
        return (turn.Now + own) % (22 * 3600 + own % (5 * 3600));
    }

    /// <summary>Whoever is here, or has just written, came an hour or two before.</summary>
    static long CameAt(Turn turn, Player player)
    {
        var came = turn.Now - SinceLogin(turn, player);
        var seen = StatusOf(turn, player) == "offline" ? Chat.LastWord(turn, player.Uid) : turn.Now;
        // Whole visits of two hours are added to the computed arrival. If he is seen five hours
        // after it, 18000 / 7200 gives 2, so the login moves four hours on and lies one hour
        // before. If he was last seen before he came, Max makes the step nought.
        return came + Math.Max(0, seen - came) / Visit * Visit;
    }

    /// <summary>His list may be open just now.</summary>
    static void TellOfChange(Turn turn, string other)
    {
        // Nothing is sent for made-up players, nor for a uid that finds nobody, which a removal in
        // Befriend can hand over.
        if (!Cast.Has(other) && Players.Find(turn, other) is not null)
            turn.Push(TopicNames.OfPlayer(turn, other), new { action = "friendList" });
    }

    /// <summary>
    /// A row that is there already stays as it is, with its first time, so repeating a request
    /// doesn't change the order of the lists.
    /// </summary>
    static void Keep(Call call, string other, string kind) =>
        call.Store.Run($"INSERT OR IGNORE INTO known VALUES ({call.Uid}, {other}, {kind}, {call.Now})");
}
