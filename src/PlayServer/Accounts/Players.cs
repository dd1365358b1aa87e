using Zelk.Sheets;

namespace Zelk.PlayServer;

sealed record Player(
    string Uid,
    string RegType,
    string? Account,
    string? Password,
    string? Phone,
    string Nickname,
    string Avatar,
    string Intro,
    string Locate,
    int Level,
    int Exp,
    int Vip,
    int VipExp,
    bool HiddenVip,
    bool Paid,
    int Room,
    int Terms,
    long Created,
    long LastLogin,
    long LastLogout,
    long Staked = 0,
    long LastSeen = 0
)
{
    public int NextExp => ExpAt(Level);

    /// <summary>The level that others see.</summary>
    public int ShownVip => HiddenVip ? Vip - 1 : Vip;

    /// <summary>Has not played yet.</summary>
    public bool IsNew => Level == 1 && Exp == 0;

    /// <summary>What it takes from this level to the next. The first ones come within a newcomer's first minutes.</summary>
    public static int ExpAt(int level) => level * Math.Min(1000, 100 * (level + 1));
}

static class Players
{
    public const string OwnAccount = "AA",
        Guest = "AN",
        ByPhone = "AT",
        ByFacebook = "AF",
        ByApple = "AP",
        ByLine = "AL";
    const long WelcomeChips = 1_000_000,
        WelcomeDiamonds = 100;

    [Tables("Players.Tables")]
    static readonly string[] Tables =
    [
        """
            CREATE TABLE player (
                uid TEXT PRIMARY KEY, regType TEXT NOT NULL, account TEXT UNIQUE COLLATE NOCASE, password TEXT, phone TEXT UNIQUE,
                nickname TEXT NOT NULL, avatar TEXT NOT NULL, intro TEXT NOT NULL DEFAULT '', locate TEXT NOT NULL DEFAULT '',
                level INTEGER NOT NULL DEFAULT 1, exp INTEGER NOT NULL DEFAULT 0, vip INTEGER NOT NULL DEFAULT 0, vipExp INTEGER NOT NULL DEFAULT 0,
                hiddenVip INTEGER NOT NULL DEFAULT 0, paid INTEGER NOT NULL DEFAULT 0, room INTEGER NOT NULL DEFAULT 0, terms INTEGER NOT NULL DEFAULT 0,
                created INTEGER NOT NULL, lastLogin INTEGER NOT NULL DEFAULT 0, lastLogout INTEGER NOT NULL DEFAULT 0
            ) WITHOUT ROWID
            """,
        // The game knows guests by this name.
        "UPDATE player SET regType = 'AN' WHERE regType = 'AG'",
        // Since the last level.
        "ALTER TABLE player ADD COLUMN staked INTEGER NOT NULL DEFAULT 0",
        "ALTER TABLE player ADD COLUMN lastSeen INTEGER NOT NULL DEFAULT 0",
    ];

    public static Player? Find(Turn turn, string uid) =>
        Cast.Find(uid) ?? turn.Store.One<Player>($"SELECT * FROM player WHERE uid = {uid}");

    /// <summary>By uid or by name. Whoever has given up his account has no name any more, and is not found.</summary>
    public static Player? Sought(Turn turn, string who) =>
        who.Length == 0 ? null
        : Find(turn, who) is { Nickname: not "" } known ? known
        : Named(turn, who);

    public static Player? Named(Turn turn, string name) =>
        Cast.Named(name) ?? turn.Store.One<Player>($"SELECT * FROM player WHERE nickname = {name} COLLATE NOCASE AND nickname <> ''");

    /// <summary>How others read it. Whoever has given up his account is named as such.</summary>
    public static string NameOf(Turn turn, string uid) => NameOf(turn, Find(turn, uid));

    public static string NameOf(Turn turn, Player? player) =>
        player is { Nickname: { Length: > 0 } name } ? name : (turn as Call)?.Say("player.left") ?? "";

    /// <summary>Where a player's picture can be fetched from.</summary>
    public static string PictureOf(House house, string avatar) => house.Address + avatar;

    /// <summary>A new player, with a gift to begin with.</summary>
    public static string Create(Turn turn, string regType, string? account = null, string? password = null, string? phone = null)
    {
        string uid;
        do uid = turn.Chance("players").Next(10_000_000, 99_999_999).ToString();
        while (Find(turn, uid) is not null);
        var name = string.Format((turn as Call)?.Say("player.new") ?? Texts.In("player.new", ""), uid[^5..]);
        turn.Store.Run(
            $"""
            INSERT INTO player (uid, regType, account, password, phone, nickname, avatar, created)
            VALUES ({uid}, {regType}, {account}, {password}, {phone}, {name}, {Faces.PathOf(uid)}, {turn.Now})
            """
        );
        var wallet = turn.WalletOf(uid);
        wallet.Give(Currency.Chip, WelcomeChips, "welcome");
        wallet.Give(Currency.Diamond, WelcomeDiamonds, "welcome");
        Porter.Welcome(turn, uid);
        return uid;
    }
}
