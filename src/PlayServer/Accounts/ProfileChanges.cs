/*
 * Answers one route that changes a player's nickname, intro, avatar or VIP flag, and serves the
 * uploaded pictures as pages. Change sees which field the body has and hands the call to one
 * handler, which writes the player's row and returns the new value under data. Only renaming has a
 * waiting time, kept for each player in a Renamed record. Pictures lie in a table of their own,
 * and the path written to the player's row leads Photo back to them.
 */
using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Zelk.PlayServer;

/// <summary>What players change about themselves, one thing with each call.</summary>
static partial class ProfileChanges
{
    const int LongestName = 16,
        LongestIntro = 120,
        NameSeconds = 24 * 3600;
    const string Folder = "/photos/";

    [Tables("ProfileChanges.Tables")]
    static readonly string[] Tables = ["CREATE TABLE photo (uid TEXT PRIMARY KEY, jpeg BLOB NOT NULL) WITHOUT ROWID"];

    /// <summary>
    /// The arms are tried in order, so a body with both nickname and intro changes only the
    /// nickname.
    /// </summary>
    [Post("/api/me/update")]
    static object Change(Call call) =>
        call.Body switch
        {
            var body when body.Has("nickname") => Rename(call, body.Text("nickname").Trim()),
            var body when body.Has("intro") => Introduce(call, body.Line("intro")),
            var body when body.Has("avatar") => Picture(call, body.Text("avatar")),
            var body => Hide(call, body.Flag("hiddenVip6")),
        };

    static object Rename(Call call, string nickname)
    {
        // A rename at 1,000,000 gives 1,086,400 here, and the refusal tells the game that moment.
        var next = call.Store.Load<Renamed>(call.Uid).At + NameSeconds;
        if (call.Left(next, NameSeconds) > 0)
            return call.Refuse("015.004", "a059", new { nextUpdateTime = next });
        if (nickname.Length is 0 or > LongestName || !Name().IsMatch(nickname))
            return call.Refuse("015.003", "a053");
        // Gifts and friends are found by name: it must lead to nobody else.
        if (Players.Sought(call, nickname) is { } same && same.Uid != call.Uid)
            return call.Refuse("015.003", "a053");
        call.Store.Run($"UPDATE player SET nickname = {nickname} WHERE uid = {call.Uid}");
        call.Store.Save(call.Uid, new Renamed { At = call.Now });
        return new { data = new { nickname } };
    }

    static object Introduce(Call call, string intro)
    {
        if (intro.Length > LongestIntro)
            return call.Refuse("015.006", "a059");
        call.Store.Run($"UPDATE player SET intro = {intro} WHERE uid = {call.Uid}");
        return new { data = new { intro } };
    }

    static object Hide(Call call, bool isHidden)
    {
        call.Store.Run($"UPDATE player SET hiddenVip = {isHidden} WHERE uid = {call.Uid}");
        return new { data = new { hiddenVip6 = isHidden ? "Y" : "N" } };
    }

    static object Picture(Call call, string picture)
    {
        if (SentPicture.Read(picture) is not { } jpeg)
            return call.Refuse("015.002", "a056");
        // Another name for each picture, so that nobody keeps the old one.
        var avatar = $"{Folder}{call.Uid}-{Convert.ToHexStringLower(SHA256.HashData(jpeg))[..16]}.jpg";
        // The uid is the primary key, so a new picture takes the place of the player's last one.
        call.Store.Run($"INSERT OR REPLACE INTO photo VALUES ({call.Uid}, {jpeg})");
        call.Store.Run($"UPDATE player SET avatar = {avatar} WHERE uid = {call.Uid}");
        return new { data = new { avatar = Players.PictureOf(call.House, avatar) } };
    }

    /// <summary>
    /// From "/photos/42-ab12.jpg" the last segment is "42-ab12.jpg", and what stands before its
    /// first hyphen, 42, is the uid. So no uid may hold a hyphen. The hash isn't looked at: it only
    /// makes the address new.
    /// </summary>
    [Page(Folder)]
    static Page? Photo(Call call) =>
        call.Store.One<byte[]>($"SELECT jpeg FROM photo WHERE uid = {call.Name.Split('/')[^1].Split('-')[0]}") is { } jpeg
            ? new Page("image/jpeg", jpeg)
            : null;

    [GeneratedRegex(@"^[\p{L}\p{N} _.\-]+$")]
    private static partial Regex Name();

    sealed record Renamed : IKept
    {
        public static string KeptAs => "ProfileChanges.Renamed";

        public long At { get; init; }
    }
}
