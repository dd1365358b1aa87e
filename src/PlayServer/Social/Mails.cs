/*
 * Defines a letter with its rewards and keeps the players' mailboxes in the table mail. Send
 * stores the letter as JSON beside the columns isRead and holds, lights the mail dot and pushes a
 * notice; List shows the letters through Describe, which also picks their buttons. Collect pays
 * out what letters hold, through the wallet, TakeThings, TakeCards, Vouchers and Tickets, and Join
 * gives tickets for an invitation. The column holds, not the letter's own HasReward, tells whether
 * a reward can still be taken.
 */
using System.Text.Json.Serialization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A letter from the house. Title and body are the keys of texts, so that each player reads his own language.</summary>
sealed record Letter(string Title, string Body)
{
    public long Chip { get; init; }

    public long Gold { get; init; }

    public long Diamond { get; init; }

    /// <summary>Where its button leads.</summary>
    public string Path { get; init; } = "";

    /// <summary>A page of the house, by its name, that the letter leads to.</summary>
    public string Page { get; init; } = "";

    /// <summary>One of those that the game has painted for its news.</summary>
    public string Picture { get; init; } = "";

    /// <summary>"operation" for news, "special" for a picture in the list, "treasureBox" for a chest, "system" for all else.</summary>
    public string Kind { get; init; } = "system";

    public int TreasureLevel { get; init; }

    /// <summary>What stands in the text's placeholders.</summary>
    public string[] Words { get; init; } = [];

    /// <summary>Something for the pets' house, by its id.</summary>
    public string Egg { get; init; } = "";

    /// <summary>Something for the card case: a pack by its id, and scraps by their level.</summary>
    public string CardPack { get; init; } = "";

    /// <summary>
    /// The index is the level. TakeCards counts a missing level as nought, so [3] means three
    /// scraps of level 0.
    /// </summary>
    public int[] Scraps { get; init; } = [];

    /// <summary>For the house's questions.</summary>
    public int Tickets { get; init; }

    /// <summary>Of each colour, for the pets' house.</summary>
    public int Stones { get; init; }

    /// <summary>Keys to the chests in the pets' house.</summary>
    public int Keys { get; init; }

    /// <summary>A code that a friend can turn into a gift.</summary>
    public string Code { get; init; } = "";

    /// <summary>Asks to take part in the house's question; whoever does is given these tickets.</summary>
    public int JoinTickets { get; init; }

    /// <summary>
    /// Join sets it in the stored letter; after that Invites is false and a second Join is refused.
    /// </summary>
    public bool IsJoined { get; init; }

    [JsonIgnore]
    public bool Invites => JoinTickets > 0 && !IsJoined;

    /// <summary>The game shows a voucher only where it comes alone.</summary>
    public Voucher? Voucher { get; init; }

    /// <summary>
    /// Tells what the letter came with, and stays true once it is collected. Send copies it into
    /// the column holds, and one statement in Mails.Tables searches stored JSON for it by name.
    /// JoinTickets don't count, as they come through Join.
    /// </summary>
    public bool HasReward =>
        Chip + Gold + Diamond > 0
        || Egg.Length > 0
        || CardPack.Length > 0
        || Scraps.Length > 0
        || Tickets > 0
        || Stones > 0
        || Keys > 0
        || Code.Length > 0
        || Voucher is not null;
}

/// <summary>The players' mailboxes. Whatever "comes by mail" goes through <see cref="Send"/>.</summary>
static class Mails
{
    /// <summary>
    /// Most counts a player's newest letters, those that Send keeps even without a reward.
    /// JoinedSeconds is one day, counted from the letter's arrival.
    /// </summary>
    const int Most = 100,
        JoinedSeconds = 86_400;

    /// <summary>What a player can have before a letter has to wait.</summary>
    public const long MostDiamonds = 1_000_000;

    public const int MostFreeSpins = 500;

    /// <summary>
    /// The statements build on each other: the copy must come before the DROP, which also takes the
    /// index along, so that is created again. In the copy, holds and isCollected mean the table's
    /// own columns where it has them, and otherwise the NULLs of nought. Without holds, IFNULL
    /// therefore falls back to isCollected and the reward named in the JSON: isCollected 0 with
    /// "hasReward":true gives 1.
    /// </summary>
    [Tables("Mails.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE mail (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, at INTEGER NOT NULL, letter TEXT NOT NULL, isRead INTEGER NOT NULL DEFAULT 0, holds INTEGER NOT NULL)",
        "CREATE INDEX mailOf ON mail (uid)",
        // Some versions knew who had collected, in place of what a letter still holds. A column that the table lacks is the nought.
        """
            CREATE TABLE letters (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, at INTEGER NOT NULL, letter TEXT NOT NULL,
                isRead INTEGER NOT NULL DEFAULT 0, holds INTEGER NOT NULL)
            """,
        """
            INSERT INTO letters SELECT id, uid, at, letter, isRead,
                (SELECT IFNULL(holds, isCollected = 0 AND letter LIKE '%"hasReward":true%') FROM mail AS same WHERE same.id = mail.id)
            FROM mail CROSS JOIN (SELECT NULL AS holds, NULL AS isCollected) AS nought
            """,
        "DROP TABLE mail",
        "ALTER TABLE letters RENAME TO mail",
        "CREATE INDEX mailOf ON mail (uid)",
    ];

    public static void Send(Turn turn, string uid, Letter letter)
    {
        var text = System.Text.Json.JsonSerializer.Serialize(letter, Json.Options);
        turn.Store.Run($"INSERT INTO mail (uid, at, letter, holds) VALUES ({uid}, {turn.Now}, {text}, {letter.HasReward})");
        // What still holds a reward is never thrown away.
        turn.Store.Run(
            $"""
            DELETE FROM mail WHERE uid = {uid} AND holds = 0
            AND id NOT IN (SELECT id FROM mail WHERE uid = {uid} ORDER BY id DESC LIMIT {Most})
            """
        );
        Lights.Set(turn, uid, Lights.Mail, true);
        turn.Push(TopicNames.OfPlayer(turn, uid), new { action = "newBox" });
    }

    /// <summary>
    /// Opening the list puts out the mail dot. The letters themselves stay new until View, Collect
    /// or Join marks them read.
    /// </summary>
    [Get("/api/box/list")]
    static object List(Call call)
    {
        Lights.Set(call, call.Uid, Lights.Mail, false);
        return new { box = All(call).Select(mail => Describe(call, mail)) };
    }

    [Post("/api/box/view")]
    static object? View(Call call)
    {
        call.Store.Run($"UPDATE mail SET isRead = 1 WHERE uid = {call.Uid} AND id = {call.Body.Int("id")}");
        return null;
    }

    [Post("/api/box/delete")]
    static object Delete(Call call)
    {
        var id = call.Body.Text("id");
        // "all" spares letters that still hold a reward and invitations not yet accepted. The ids
        // come from All, so they are the caller's own and need no uid in the condition.
        if (id == "all")
            foreach (var mail in All(call).Where(static mail => !mail.Holds && !mail.Read().Invites))
                call.Store.Run($"DELETE FROM mail WHERE id = {mail.Id}");
        else
            call.Store.Run($"DELETE FROM mail WHERE uid = {call.Uid} AND id = {call.Body.Int("id")}");
        return new { id };
    }

    [Post("/api/box/collect")]
    static object Collect(Call call)
    {
        var id = call.Body.Text("id");
        var held = All(call).Where(mail => mail.Holds && (id == "all" || $"{mail.Id}" == id)).ToArray();
        // What is too much stays in its letter.
        var open = held.Where(mail => !IsPast(call, mail.Read()).Any).ToArray();
        // Letters are held but none can be taken: nothing changes, and the flags tell which limit
        // the newest of them would pass. With "all", one letter within the limits is enough to go
        // on, and the others stay.
        if (held is [var full, ..] && open.Length == 0)
        {
            var (diamondOutLimit, freeSpinOutLimit, _) = IsPast(call, full.Read());
            return new
            {
                id,
                diamondOutLimit,
                freeSpinOutLimit,
            };
        }

        // Held letters past a limit were answered above, so here the player has no such letter
        // with a reward.
        if (open.Length == 0)
            return call.Refuse("040.001", "mail.nothing");
        var letters = open.Select(static mail => mail.Read()).ToArray();
        var (chip, gold, diamond) = (letters.Sum(static l => l.Chip), letters.Sum(static l => l.Gold), letters.Sum(static l => l.Diamond));
        foreach (
            var (currency, amount) in (ReadOnlySpan<(Currency, long)>)
                [(Currency.Chip, chip), (Currency.Gold, gold), (Currency.Diamond, diamond)]
        )
            if (amount > 0)
                call.Wallet.Give(currency, amount, "mail");
        // Clearing holds is what keeps the reward from being given again. The letter's JSON stays
        // as it was, so Describe can still show the amounts.
        foreach (var mail in open)
            call.Store.Run($"UPDATE mail SET holds = 0, isRead = 1 WHERE id = {mail.Id}");
        var petSystem = TakeThings(
            call,
            [.. letters.Select(static letter => letter.Egg).Where(static egg => egg.Length > 0)],
            letters.Sum(static letter => letter.Stones),
            letters.Sum(static letter => letter.Keys)
        );
        // Described only now, after coins, stones and keys are in the wallet, so that the answer
        // shows them.
        var playerAsset = call.Wallet.Describe();
        var (cardPackName, cardScrap) = TakeCards(call, letters);
        Voucher[] vouchers = [.. letters.Select(static letter => letter.Voucher).OfType<Voucher>()];
        foreach (var voucher in vouchers)
            Vouchers.Give(call, call.Uid, voucher);
        var first = vouchers.FirstOrDefault();
        var tickets = letters.Sum(static letter => letter.Tickets);
        Tickets.Give(call, call.Uid, tickets, "mail.title");
        // One letter names their kind otherwise than all together do.
        object? gamblingTicket =
            tickets == 0 ? null
            : id == "all" ? new { id = 1, amount = tickets }
            : new { type = 1, amount = tickets };
        // Only the newest code is told here. Describe writes each collected letter's code into its
        // body, so the others can be read there.
        var code = Array.Find(letters, static letter => letter.Code.Length > 0)?.Code;
        var collect = new Dictionary<string, object?>
        {
            ["gold"] = gold,
            ["chip"] = chip,
            ["diamond"] = diamond,
            ["freeSpin"] = vouchers.Sum(static voucher => voucher.Remaining),
            ["freeSpinMax"] = vouchers.Sum(static voucher => voucher.Total),
            ["freeSpinGameId"] = first?.GameId,
            ["freeSpinRoom"] = first?.Room,
            ["freeSpinBet"] = first?.Bet,
            ["petSystem"] = petSystem,
            ["cardPackName"] = cardPackName,
            ["cardScrap"] = cardScrap,
            ["gamblingTicket"] = gamblingTicket,
            ["SNInfo"] = code is null ? null : new Dictionary<string, object?> { ["SN"] = code, ["name"] = NameOf(call, code) },
        };
        // The chest's answer needs exactly one opened letter, so a chest among several is told as
        // plain rewards.
        return letters is [{ Kind: "treasureBox" } box]
            ? new
            {
                id,
                collect,
                treasureInfo = new { treasureType = "chest", treasureLevel = box.TreasureLevel },
                playerAsset,
            }
            : new
            {
                id,
                collect,
                playerAsset,
            };
    }

    static (string? Packs, object? Scraps) TakeCards(Call call, Letter[] letters)
    {
        string[] packs = [.. letters.Select(static letter => letter.CardPack).Where(static pack => pack.Length > 0)];
        // Adds up each level over all letters: [1, 0, 2] and [3] give 4, 0 and 2. The answer reads
        // indexes 0 to 2, so ScrapLevels must be at least 3.
        int[] scraps =
        [
            .. Enumerable.Range(0, CardCase.ScrapLevels).Select(level => letters.Sum(letter => letter.Scraps.ElementAtOrDefault(level))),
        ];
        if (packs.Length == 0 && scraps.Sum() == 0)
            return default;
        var own = CardCase.Of(call, call.Uid);
        foreach (var pack in packs)
            own.Put(pack);
        for (var level = 0; level < scraps.Length; level++)
            own.Scraps[level] += scraps[level];
        own.Keep(call, call.Uid);
        return (
            packs.Length == 0 ? null : string.Join(", ", packs.Select(pack => call.Say($"card.pack.{pack}"))),
            scraps.Sum() == 0
                ? null
                : new
                {
                    scrapLevel_0 = scraps[0],
                    scrapLevel_1 = scraps[1],
                    scrapLevel_2 = scraps[2],
                }
        );
    }

    /// <summary>
    /// Only what goes over the limit waits: with 999,000 diamonds a letter of 1,000 passes, one of
    /// 1,001 does not. A letter without diamonds or voucher is never past, however much the player
    /// has.
    /// </summary>
    static (bool Diamonds, bool FreeSpins, bool Any) IsPast(Call call, Letter letter)
    {
        var (diamonds, spins) = (
            letter.Diamond > 0 && call.Wallet[Currency.Diamond] + letter.Diamond > MostDiamonds,
            letter.Voucher is { } voucher && Vouchers.CountLeft(call) + voucher.Remaining > MostFreeSpins
        );
        return (diamonds, spins, diamonds || spins);
    }

    /// <summary>
    /// Gives the things for the pets' house and describes them for the answer; null when the
    /// letters bring none. The number of stones is for each colour, so 5 gives 5 red, 5 blue and 5
    /// green.
    /// </summary>
    static object? TakeThings(Call call, string[] eggs, int stones, int keys)
    {
        if (eggs.Length == 0 && stones == 0 && keys == 0)
            return null;
        if (keys > 0)
            call.Wallet.Give(Currency.PetCollectionKey, keys, "mail");
        foreach (var stone in stones > 0 ? (Currency[])[Currency.RedStone, Currency.BlueStone, Currency.GreenStone] : [])
            call.Wallet.Give(stone, stones, "mail");
        var bag = PetBag.Of(call, call.Uid);
        foreach (var egg in eggs)
            bag.Put(call, PetBag.Egg, egg);
        bag.Keep(call, call.Uid);
        // Each egg gets an entry of its own with count 1, even if two have the same id.
        return new
        {
            playerPetData = eggs.Select(static egg => new
            {
                id = egg,
                @class = PetBag.Egg,
                count = 1,
                type = Pets.Read(egg).Element,
                level = Pets.Read(egg).Level,
            }),
            petCollection = keys > 0 ? [new { key = Wallet.NameOf(Currency.PetCollectionKey), value = keys }] : Array.Empty<object>(),
            redStone = stones,
            blueStone = stones,
            greenStone = stones,
        };
    }

    [Post("/api/box/join")]
    static object Join(Call call)
    {
        if (All(call).Find(mail => $"{mail.Id}" == call.Body.Text("id")) is not { } mail || mail.Read() is not { Invites: true } letter)
            return call.Refuse("040.002", "mail.nothing");
        // Joining is recorded inside the letter's JSON, on a copy, before the tickets are given.
        // The column holds stays as it is, so a reward in the same letter can still be collected.
        var joined = System.Text.Json.JsonSerializer.Serialize(letter with { IsJoined = true }, Json.Options);
        call.Store.Run($"UPDATE mail SET letter = {joined}, isRead = 1 WHERE id = {mail.Id}");
        Tickets.Give(call, call.Uid, letter.JoinTickets, "invite.title");
        return new { message = string.Format(call.Say("invite.joined"), letter.JoinTickets) };
    }

    static string NameOf(Call call, string code) => string.Format(call.Say("mail.code"), code);

    /// <summary>
    /// Newest first. Collect, Join and the "all" of Delete then change rows by the bare id, which
    /// is right only because the rows come from here, limited to the caller.
    /// </summary>
    static List<Mail> All(Call call) =>
        call.Store.All<Mail>($"SELECT id, at, letter, isRead, holds FROM mail WHERE uid = {call.Uid} ORDER BY id DESC");

    static object Describe(Call call, Mail mail)
    {
        var letter = mail.Read();
        var past = IsPast(call, letter);
        var (holds, leads, picture) = (
            mail.Holds,
            letter.Path.Length > 0 || letter.Page.Length > 0,
            letter.Picture.Length > 0 ? Painting.Folder + letter.Picture : ""
        );
        // The order of the cases decides: a letter with chips and diamonds gets the icon "chip",
        // and one with only eggs, keys, stones or tickets gets "mail". A held reward goes before
        // all other buttons. An invitation then shows "join", after joining "joined" until a day
        // from the letter's arrival, and "delete" from then on.
        return new
        {
            id = $"{mail.Id}",
            class1 = letter.Kind,
            icon = letter switch
            {
                { Chip: > 0 } => "chip",
                { Diamond: > 0 } => "diamond",
                { Gold: > 0 } => "gold",
                { CardPack.Length: > 0 } or { Scraps.Length: > 0 } or { Voucher: not null } or { Code.Length: > 0 } => "gift",
                _ => "mail",
            },
            publishDate = mail.At,
            endDate = "",
            isTop = holds && letter.Kind == "special",
            @new = !mail.IsRead,
            title = Say(letter.Title),
            title2 = letter.Kind == "special" ? Say(letter.Body) : "",
            // A code is written down there for whoever has closed the window that told it.
            body = letter.Code.Length > 0 && !holds ? $"{Say(letter.Body)}\n\n{NameOf(call, letter.Code)}" : Say(letter.Body),
            pic = picture,
            pic2 = letter.Kind == "special" ? picture : "",
            mail.IsRead,
            listButton = holds ? "collect"
            : leads ? "go"
            : "view",
            detailButton = holds ? "collect"
            : letter.Invites ? "join"
            // Whoever has seen that he takes part can throw it away.
            : letter.IsJoined && call.Now < mail.At + JoinedSeconds ? "joined"
            : "delete",
            go = leads ? new { url = letter.Page.Length > 0 ? PrintedPage.AddressOf(call, letter.Page) : "", path = letter.Path } : null,
            collect = letter.HasReward
                ? new
                {
                    gold = letter.Gold,
                    chip = letter.Chip,
                    // An empty one can't be taken at present.
                    diamond = holds && past.Diamonds ? "" : (object)letter.Diamond,
                    freeSpin = holds && past.FreeSpins ? "" : (object)(letter.Voucher?.Remaining ?? 0),
                }
                : null,
        };

        // The texts write a line break as a backslash and an n, which becomes a real one here.
        string Text(string key) => call.Say(key).Replace("\\n", "\n");

        // Title and body share the same Words, so both number their placeholders alike. Without
        // Words the text is not formatted, so braces in it stay as they are.
        string Say(string key) => letter.Words.Length > 0 ? string.Format(Text(key), [.. letter.Words]) : Text(key);
    }

    sealed record Mail(long Id, long At, string Letter, bool IsRead, bool Holds)
    {
        public Letter Read() => System.Text.Json.JsonSerializer.Deserialize<Letter>(Letter, Json.Options)!;
    }
}
