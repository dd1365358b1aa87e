/*
 * Runs the wheels, one of each kind for each of three costs, and the board of recent winners. Spin
 * checks the request, takes a free turn or diamonds, draws a field by weight, pays it at once and
 * tells the client the index to stop at. Notable wins go into wheelWin, which Board reads and may
 * mix with made-up ones. A field's place in its array ties it all together: it is drawn, sent,
 * stored and looked up again.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Six wheels that turn for diamonds: three pay chips, three have gifts among them. What is won is paid before the wheel begins to turn.
/// </summary>
sealed record LuckyWheel : IKept
{
    public static string KeptAs => "LuckyWheel";

    /// <summary>
    /// The client sends these as class1, the entry reply uses them as keys and wheelWin stores
    /// them, so old rows are found only while they stay the same.
    /// </summary>
    const string Gifts = "entity",
        Amounts = "virtual";

    /// <summary>
    /// Rows is the length of the board; LuckyHours is the span that holds one made-up win.
    /// </summary>
    const int Rows = 10,
        LuckyHours = 3;

    /// <summary>What a turn costs, in diamonds.</summary>
    static readonly int[] Costs = [10, 30, 100];

    /// <summary>Around the wheel. Chips are for each diamond of a turn, a gift covers two fields.</summary>
    static readonly Field[] AmountFields =
    [
        new(50_000, 1, Level: 1),
        new(600, 60),
        new(2_000, 40),
        new(800, 60),
        new(5_000, 14, IsLarge: true),
        new(1_000, 60),
        new(1_500, 50),
        new(600, 60),
        new(10_000, 5, Level: 2),
        new(800, 60),
        new(2_500, 30),
        new(600, 60),
        new(5_000, 14, IsLarge: true),
        new(1_200, 50),
        new(3_000, 24),
        new(1_000, 60),
    ];

    /// <summary>
    /// Both fields of a gift carry its weight, so the chest has 20 of 526 in all. The egg's two
    /// fields meet where the ring closes. Stored wins hold a place in this array: reordering it
    /// renames old wins on the board.
    /// </summary>
    static readonly Field[] GiftFields =
    [
        Field.Egg,
        new(600, 60),
        new(1_500, 50),
        new(800, 60),
        new(2_500, 26),
        Field.Chest,
        Field.Chest,
        new(1_000, 60),
        new(600, 60),
        new(2_000, 36),
        Field.Souvenir,
        Field.Souvenir,
        new(800, 60),
        new(5_000, 12, IsLarge: true),
        new(1_000, 60),
        Field.Egg,
    ];

    /// <summary>
    /// In the order of Costs: a turn for 30 gives the lamp.
    /// </summary>
    static readonly string[] Souvenirs = ["cap", "lamp", "globe"];

    [Tables("LuckyWheel.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE wheelWin (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, bet INTEGER NOT NULL, class1 TEXT NOT NULL, field INTEGER NOT NULL, at INTEGER NOT NULL)",
        "CREATE INDEX wheelWinAt ON wheelWin (bet, class1, id)",
    ];

    /// <summary>Free turns by what they would cost.</summary>
    public Dictionary<int, int> Free { get; init; } = [];

    /// <summary>
    /// The count may be negative, as when Spin takes a turn with -1. Nothing here stops at zero, so
    /// the caller must check first.
    /// </summary>
    [HandsOut("wheel")]
    static void GiveTurns(Turn turn, string uid, int cost, int count)
    {
        var wheel = turn.Store.Load<LuckyWheel>(uid);
        wheel.Free[cost] = wheel.Free.GetValueOrDefault(cost) + count;
        turn.IsOnce = true;
        turn.Store.Save(uid, wheel);
    }

    /// <summary>
    /// Used-up turns stay in the dictionary as 0, so having an entry is not enough.
    /// </summary>
    [Shines("luckyWheel")]
    static bool HasTurns(Call call) => call.Store.Load<LuckyWheel>(call.Uid).Free.Values.Any(static left => left > 0);

    [Get("/api/luckyWheel/entry")]
    static object Enter(Call call) => new { gameEndPoint = call.House.Address };

    [Post("/api/game/slot/entry", Type = "luckyWheelSpin")]
    static object Describe(Call call)
    {
        Sessions.GiveGameToken(call);
        return new
        {
            data = new Dictionary<string, object> { [Gifts] = Wheels(Gifts), [Amounts] = Wheels(Amounts) },
            lucykWheelFreeSpin = Turns(call.Store.Load<LuckyWheel>(call.Uid)),
        };
    }

    [Post("/api/game/slot/play", Type = "luckyWheelSpin")]
    static object Spin(Call call)
    {
        var (bet, kind, own) = (call.Body.Int("bet"), call.Body.Text("class1"), call.Store.Load<LuckyWheel>(call.Uid));
        // Must come before all else: the bet multiplies the prize and is looked up in Costs, and
        // FieldsOf would take any unknown kind for Amounts.
        if (!Costs.Contains(bet) || kind is not (Gifts or Amounts))
            return call.Refuse("204.003", "03007");
        // A free turn pays as much as a bought one, since the prize is still reckoned from the
        // bet.
        if (call.Body.Flag("useFreeSpin"))
        {
            if (own.Free.GetValueOrDefault(bet) <= 0)
                return call.Refuse("294.004", "294.004");
            GiveTurns(call, call.Uid, bet, -1);
        }
        else if (!call.Wallet.Take(Currency.Diamond, bet, "wheel"))
        {
            return call.Refuse("204.002", "03002");
        }

        var place = Draw(FieldsOf(kind), call.Chance("lucky wheel"));
        // Taken after the diamonds are paid and before the prize, so the differences in the reply
        // show the prize alone.
        var (field, before) = (FieldsOf(kind)[place], call.Wallet.Describe());
        // Chips are per diamond: the field of 5,000 pays 150,000 on a turn for 30.
        if (field.Chips > 0)
            call.Wallet.Win(field.Chips * bet, "wheel");
        else
            GiveThing(call, field, bet);
        if (field.IsTold)
            call.Store.Run($"INSERT INTO wheelWin (uid, bet, class1, field, at) VALUES ({call.Uid}, {bet}, {kind}, {place}, {call.Now})");
        var after = call.Wallet.Describe();
        return new
        {
            gameData = new
            {
                index = place,
                gold = after["gold"] - before["gold"],
                chip = after["chip"] - before["chip"],
                lang = NameOf(call, field, bet),
                awardType = field.Thing == Field.Chest.Thing ? "treasure"
                : field.Thing.Length > 0 ? "entity"
                : "",
                onBoard = field.IsTold,
                timestamp = call.Now,
                level = field.Level,
            },
            playerData = new
            {
                gold = after["gold"],
                chip = after["chip"],
                diamond = after["diamond"],
            },
            lucykWheelFreeSpin = Turns(call.Store.Load<LuckyWheel>(call.Uid)),
        };
    }

    /// <summary>Who was lucky of late. Where guests come to the house, some of them were.</summary>
    [Get("/api/luckyWheel/board")]
    static object Board(Call call)
    {
        // An unknown wheel gets an empty board here, not a refusal.
        var (bet, kind) = (call.Query.Int("type"), call.Query.Text("class1"));
        if (!Costs.Contains(bet) || kind is not (Gifts or Amounts))
            return new { data = Array.Empty<object>() };
        var wins = call.Store.All<Win>(
            $"SELECT uid, field, at FROM wheelWin WHERE bet = {bet} AND class1 = {kind} ORDER BY id DESC LIMIT {Rows}"
        );
        var fields = FieldsOf(kind);
        // Players who are not found or have no nickname drop out. Real and made-up wins are sorted
        // together by time before the list is cut to Rows.
        return new
        {
            data = (
                from win in call.House.Options.Guests > 0 ? wins.Concat(MadeUp(call.Now, bet, kind)) : wins
                let player = Players.Find(call, win.Uid)
                where player is { Nickname.Length: > 0 }
                orderby win.At descending
                select new
                {
                    player = new
                    {
                        name = player.Nickname,
                        avatar = Players.PictureOf(call.House, player.Avatar),
                        uid = win.Uid,
                    },
                    award = NameOf(call, fields[win.Field], bet),
                    time = win.At,
                }
            ).Take(Rows),
        };
    }

    /// <summary>Wins of made-up players: the same ones whoever asks, and one more every few hours.</summary>
    static IEnumerable<Win> MadeUp(long now, int bet, string kind)
    {
        const int span = LuckyHours * 3600;
        // Fields not worth telling get weight 0 but keep their place, so the drawn index still
        // fits the real wheel.
        Field[] told = [.. FieldsOf(kind).Select(static field => field.IsTold ? field : field with { Weight = 0 })];
        // One more than the board shows: the win of the current span may still lie ahead and be
        // filtered out, which leaves ten.
        return Enumerable
            .Range(0, Rows + 1)
            .Select(back =>
            {
                // With now at 100,000 and a span of 10,800 the current number is 9, whose win
                // falls between 97,200 and 107,999.
                var number = now / span - back;
                // Seeded by span and wheel, so each request gets the same wins. The order of the
                // draws below matters too: player, field, then time.
                var chance = House.ChanceOf((int)number, $"wheel {bet} {kind}");
                return new Win(Cast.All[chance.Next(Cast.All.Length)].Uid, Draw(told, chance), number * span + chance.Next(span));
            })
            .Where(win => win.At <= now);
    }

    /// <summary>
    /// Returns the place in the array, not the field itself.
    /// </summary>
    static int Draw(Field[] fields, Random chance) => chance.Weighted([.. fields.Select(static field => field.Weight)]);

    /// <summary>
    /// The bet's place in Costs sets the tier. A souvenir is given directly, egg and chest come by
    /// letter; a chest for 30 has level 2 and holds 150,000 chips.
    /// </summary>
    static void GiveThing(Call call, Field field, int bet)
    {
        var tier = Array.IndexOf(Costs, bet);
        if (field.Thing == Field.Souvenir.Thing)
            PlayServer.Souvenirs.Give(call, Souvenirs[tier], "wheel.title");
        else if (field.Thing == Field.Egg.Thing)
            Mails.Send(call, call.Uid, new Letter("wheel.title", "wheel.eggText") { Egg = EggOf(tier) });
        else
            Mails.Send(
                call,
                call.Uid,
                new Letter("letter.chest", "wheel.chestText")
                {
                    Kind = "treasureBox",
                    TreasureLevel = tier + 1,
                    Chip = 5_000 * bet,
                }
            );
    }

    /// <summary>
    /// Keyed by cost as text. Titles are the chips already multiplied by the cost, or the name of a
    /// picture for a gift.
    /// </summary>
    static Dictionary<string, object> Wheels(string kind) =>
        Costs.ToDictionary(
            static bet => $"{bet}",
            bet =>
                (object)
                    FieldsOf(kind)
                        .Select(
                            (field, place) =>
                                new
                                {
                                    title = field.Chips > 0 ? $"{field.Chips * bet}" : PictureOf(field, Array.IndexOf(Costs, bet)),
                                    index = place,
                                    onBoard = field.IsTold,
                                    isSN = field.Thing.Length > 0,
                                    id = $"{kind}{bet}-{place}",
                                    level = field.Level,
                                }
                        )
        );

    static Field[] FieldsOf(string kind) => kind == Gifts ? GiftFields : AmountFields;

    /// <summary>
    /// Only for fields with a thing: whatever is neither chest nor egg is taken for a souvenir.
    /// </summary>
    static string PictureOf(Field field, int tier) =>
        field.Thing == Field.Chest.Thing ? $"chest{tier + 1}"
        : field.Thing == Field.Egg.Thing ? EggOf(tier)
        : Souvenirs[tier];

    /// <summary>
    /// Element and level both follow the tier: a turn for 30 takes the second element at level 2.
    /// </summary>
    static string EggOf(int tier) => Pets.EggOf(Pets.Elements[tier], tier + 1);

    /// <summary>
    /// Chest and egg have one text for all costs, a souvenir one for each, such as wheel.lamp at
    /// 30.
    /// </summary>
    static string NameOf(Call call, Field field, int bet) =>
        field.Chips > 0
            ? string.Format(call.Say("wheel.amount"), field.Chips * bet)
            : call.Say($"wheel.{(field.Thing == Field.Souvenir.Thing ? Souvenirs[Array.IndexOf(Costs, bet)] : field.Thing)}");

    /// <summary>
    /// Leaves out costs whose turns are used up; type is the cost in diamonds.
    /// </summary>
    static IEnumerable<object> Turns(LuckyWheel own) =>
        own.Free.Where(static free => free.Value > 0).Select(static free => new { type = free.Key, remaining = free.Value });

    /// <param name="Level">1 for the greatest prize, 2 for the one after it.</param>
    /// <param name="IsLarge">Worth to be told to others.</param>
    readonly record struct Field(int Chips, int Weight, int Level = 0, bool IsLarge = false, string Thing = "")
    {
        /// <summary>
        /// Their Chips are 0, which is what sends Spin to GiveThing. Code elsewhere tells them
        /// apart by Thing.
        /// </summary>
        public static readonly Field Chest = new(0, 10, Thing: "chest"),
            Egg = new(0, 7, Thing: "egg"),
            Souvenir = new(0, 4, Thing: "souvenir");

        /// <summary>
        /// Decides which wins are stored, which fields are marked onBoard and which ones made-up
        /// players can win.
        /// </summary>
        public bool IsTold => IsLarge || Level > 0 || Thing.Length > 0;
    }

    /// <summary>
    /// Field is the place on the wheel, to be looked up in the array of the same kind.
    /// </summary>
    sealed record Win(string Uid, int Field, long At);
}
