/*
 * Keeps and delivers chat lines for the lobby, for pairs of players and for customer service. Send
 * checks a message and routes it to TellAll or Tell, which store it through Keep before pushing it
 * to listeners. All lines share one table, told apart by topic, while each player's own reading
 * and deleting is kept as line ids in an Ear. List, Open and the news lights compare the two, so
 * deleting a conversation hides it for one side only. TellLast repeats recent lobby lines once per
 * visit, after BeginVisit has noted the player.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>One line of a chat.</summary>
/// <param name="Link">Where customer service has an answer.</param>
sealed record Said(string Uid, string Type, string Message, long At, string Link = "");

/// <summary>What players say to all in the lobby, to one another or to customer service. It comes back to its author as to everybody else.</summary>
static class Chat
{
    /// <summary>
    /// Kinds of message, stored as they are in the type column; a changed value would make lines
    /// already kept unreadable.
    /// </summary>
    public const string Words = "0",
        Photo = "1",
        Face = "2",
        TallPhoto = "3";

    /// <summary>
    /// Where a message goes, as the game names it in class1. InLobby is also the topic under which
    /// lobby lines are stored; it has no dash, so it cannot be mistaken for a pair from TopicOf.
    /// </summary>
    const string InLobby = "0",
        ToService = "1",
        Between = "2";
    /// <summary>
    /// LongestLog holds for each topic separately, and Shown is how many lobby lines a new visit
    /// hears.
    /// </summary>
    const int LongestMessage = 500,
        LongestLog = 100,
        Shown = 14;

    /// <summary>
    /// The order matters, as the later statements need the table from the first, and link is a
    /// column added to it afterwards. The index saidBy serves LastWord, which looks for the newest
    /// time of one uid.
    /// </summary>
    [Tables("Chat.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE said (id INTEGER PRIMARY KEY, topic TEXT NOT NULL, uid TEXT NOT NULL, type TEXT NOT NULL, message TEXT NOT NULL, at INTEGER NOT NULL)",
        "CREATE INDEX saidIn ON said (topic)",
        "ALTER TABLE said ADD COLUMN link TEXT NOT NULL DEFAULT ''",
        "CREATE INDEX saidBy ON said (uid, at)",
    ];

    [Get("/api/chat/pintop")]
    static object Pinned(Call call) =>
        new
        {
            pintop = new
            {
                title = call.Say("community.pinned"),
                id = 1,
                startTime = 0,
                endTime = 0,
            },
        };

    /// <summary>
    /// Checks come first, the cheapest before the question whether the player may speak; nothing is
    /// stored or pushed until the switch below.
    /// </summary>
    [Post("/api/chat/send")]
    static object? Send(Call call)
    {
        var (uid, message) = (call.Body.Text("uid"), call.Body.Line("message"));
        // A missing type counts as plain words.
        var type = call.Body.Text("type") is { Length: > 0 } named ? named : Words;
        // A face must be a known emoji and a photo must pass ChatPhotos; an unknown type is
        // refused whatever it says.
        var isFit =
            message.Length is > 0 and <= LongestMessage
            && type switch
            {
                Words => true,
                Face => Emojis.Find(message) is not null,
                Photo or TallPhoto => ChatPhotos.IsOurs(call, message),
                _ => false,
            };
        if (!isFit)
            return new Refusal("073.100");
        if (!Talkers.MaySpeak(call))
            return new Refusal("073.009");
        // Only the part behind the house's address is kept, and Describe puts the present address
        // in front again, so stored photos survive a change of address. The cut goes by length and
        // relies on the IsOurs check above.
        if (type is Photo or TallPhoto)
            message = message[call.House.Address.Length..];
        // Nobody says a thing twice because its answer was lost.
        call.IsOnce = true;

        var chatter = call.House.Of<Chatter>();
        // The cases are tried from top to bottom, and those for Between lean on it: a player
        // without a nickname and one whom the sender has blocked get their own refusals before the
        // general case.
        switch (call.Body.Text("class1"))
        {
            case InLobby:
                TellAll(call, new Said(call.Uid, type, message, call.Now));
                chatter.Hear(call, type, message);
                return null;
            // The question is stored before the agent hears it, so that an answer gets a higher id
            // and stands below it.
            case ToService when Service.Find(uid) is { } agent:
                Tell(call, call.Uid, uid, type, message);
                Service.Hear(call, agent, message);
                return null;
            case Between when Players.Find(call, uid) is { Nickname: "" }:
                return call.Refuse("406", "a080");
            // He could not answer.
            case Between when Friends.HasBlocked(call, call.Uid, uid):
                return call.Refuse("406", "friend.isBlocked");
            // Writing to oneself, to an unknown player or to one who has blocked the sender falls
            // through to the default. All three get the same refusal, so the block is not given
            // away.
            case Between when uid != call.Uid && Players.Find(call, uid) is not null && !Friends.HasBlocked(call, uid, call.Uid):
                Tell(call, call.Uid, uid, type, message);
                // Tell pushes nothing to members of Cast, so Chatter has to be told directly.
                if (Cast.Has(uid))
                    chatter.HearPrivately(call, uid, type, message);
                return null;
            default:
                return new Refusal("073.100");
        }
    }

    /// <summary>The player's conversations, the newest first.</summary>
    [Get("/api/chat/list")]
    static object List(Call call) =>
        new
        {
            chatList = Talks(call)
                .Select(talk =>
                {
                    // May be null when the partner is no longer found; the conversation is still
                    // listed, with an empty picture.
                    var partner = PersonOf(call, talk.Partner);
                    return new
                    {
                        partner?.Uid,
                        nickname = Players.NameOf(call, partner),
                        avatar = partner is null ? "" : Players.PictureOf(call.House, partner.Avatar),
                        topicId = talk.Topic,
                        time = talk.At,
                        talk.ReadTime,
                        redDot = talk.IsNew,
                        lastMessage = talk.Type switch
                        {
                            Words => talk.Message,
                            Face => Emojis.Find(talk.Message) ?? "",
                            _ => "📷",
                        },
                    };
                }),
        };

    /// <summary>Opens the conversation with another player or with an agent.</summary>
    [Get("/api/chat/topicId")]
    static object Open(Call call)
    {
        if (PersonOf(call, call.Query.Text("uid")) is not { } partner)
            return new Refusal("073.100");
        var topicId = TopicOf(call.Uid, partner.Uid);
        // Lines up to this id are hidden from the player; 0 if he has deleted nothing here.
        var dropped = call.Store.Load<Ear>(call.Uid).Dropped.GetValueOrDefault(topicId);
        if (Service.Find(partner.Uid) is { } agent && LastIn(call, topicId) == dropped)
            Keep(call, topicId, Service.Greet(call, agent));
        return new
        {
            topicId,
            nickname = Players.NameOf(call, partner),
            avatar = Players.PictureOf(call.House, partner.Avatar),
            chatLog = call
                .Store.All<Said>($"SELECT uid, type, message, at, link FROM said WHERE topic = {topicId} AND id > {dropped} ORDER BY id")
                .Select(said => Describe(call, said, topicId)),
        };
    }

    /// <summary>The lobby's own lights are the game's.</summary>
    [Post("/api/chat/readTo")]
    static object Read(Call call)
    {
        // No topic means the lobby, for which nothing is recorded.
        if (call.Body.Text("topicId") is not { Length: > 0 } topic)
            return new { light = new { chatRoom = false } };
        Mark(call, topic, static (ear, topic, last, now) => (ear.Read[topic], ear.ReadTimes[topic]) = (last, now));
        // Worked out after Mark has saved, so the conversation just read no longer lights up.
        return new { light = new { chatList = HasNews(call), gmList = Service.HasNews(call) } };
    }

    [Post("/api/chat/delete")]
    static object? Delete(Call call)
    {
        // No row is removed: the partner still sees everything, and a newer line brings the
        // conversation back without its old part.
        Mark(call, call.Body.Text("topicId"), static (ear, topic, last, _) => ear.Dropped[topic] = last);
        return null;
    }

    [Shines("chatList")]
    static bool HasNews(Call call) => Talks(call).Any(static talk => talk.IsNew);

    /// <summary>
    /// Asks about one partner alone. The player's own lines do not count, and one foreign line past
    /// the last read id is enough.
    /// </summary>
    public static bool HasNews(Call call, string partner) =>
        TopicOf(call.Uid, partner) is var topic
        && call.Store.One<string>(
            $"SELECT uid FROM said WHERE topic = {topic} AND id > {call.Store.Load<Ear>(call.Uid).Read.GetValueOrDefault(topic)} AND uid <> {call.Uid} LIMIT 1"
        )
            is not null;

    /// <summary>The game keeps what it has heard since it was started, and asks for nothing older. So each visit is told once what was said last.</summary>
    [TellsListeners(TopicNames.ChatLobby)]
    static void TellLast(Call call)
    {
        // The line itself is nobody's; but only one player knows the name of his own topic.
        if (call.Line!.FindTopic(TopicNames.Player) is not { } owner || !call.House.Of<Newcomers>().Remove(owner))
            return;
        // With fewer than 7 lobby lines (14 / 2) since 3600 before now, Chatter makes some up.
        // They are stored before the query below, so this visit hears them too.
        if (call.Store.One<int>($"SELECT COUNT(*) FROM said WHERE topic = {InLobby} AND at > {call.Now - 3600}") < Shown / 2)
            foreach (var said in call.House.Of<Chatter>().MakeUpPast(call))
                Keep(call, InLobby, said);
        // The inner query takes the newest 14 lines, and the outer one puts them back into the
        // order in which they were said.
        var last = call.Store.All<Said>(
            $"SELECT uid, type, message, at, link FROM (SELECT * FROM said WHERE topic = {InLobby} ORDER BY id DESC LIMIT {Shown}) ORDER BY id"
        );
        foreach (var said in last)
            call.Line!.Say(TopicNames.ChatLobby, Describe(call, said, ""));
    }

    /// <summary>The game was started anew.</summary>
    public static void BeginVisit(Call call) => call.House.Of<Newcomers>().Add(TopicNames.OfPlayer(call, call.Uid));

    /// <summary>
    /// The empty topic id makes Describe mark the line as one of the lobby.
    /// </summary>
    public static void TellAll(Turn turn, Said said)
    {
        Keep(turn, InLobby, said);
        turn.Push(TopicNames.ChatLobby, Describe(turn, said, ""));
    }

    /// <summary>
    /// The sender must be a known player or agent, as the notice to a real recipient reads his
    /// RegType without a null check.
    /// </summary>
    public static void Tell(Turn turn, string from, string to, string type, string message, string link = "")
    {
        var (topicId, said) = (TopicOf(from, to), new Said(from, type, message, turn.Now, link));
        Keep(turn, topicId, said);
        // The author gets his own line back as well, each side under its own topic name; members
        // of Cast and agents are passed over.
        foreach (var uid in ((string[])[from, to]).Where(IsReal))
            turn.Push(TopicNames.OfConversation(turn, uid, topicId), Describe(turn, said, topicId));
        // A second message on the recipient's general topic, which reaches him even if he is not
        // listening to this conversation.
        if (IsReal(to))
            turn.Push(
                TopicNames.OfPlayer(turn, to),
                new { action = "privateMessage", data = new { uid = from, PersonOf(turn, from)!.RegType } }
            );
    }

    /// <summary>When somebody has last said anything to anybody; 0 for never.</summary>
    public static long LastWord(Turn turn, string uid) => turn.Store.One<long>($"SELECT COALESCE(MAX(at), 0) FROM said WHERE uid = {uid}");

    /// <summary>What two players say to each other, by one name for both.</summary>
    public static string TopicOf(string one, string other) => string.CompareOrdinal(one, other) < 0 ? $"{one}-{other}" : $"{other}-{one}";

    /// <summary>
    /// Stores one line and trims its topic at once, so the 101st line drives out the oldest. The
    /// newest always stays, which keeps LastIn from falling back below ids held in an Ear.
    /// </summary>
    static void Keep(Turn turn, string topic, Said said)
    {
        turn.Store.Run(
            $"INSERT INTO said (topic, uid, type, message, at, link) VALUES ({topic}, {said.Uid}, {said.Type}, {said.Message}, {said.At}, {said.Link})"
        );
        turn.Store.Run(
            $"DELETE FROM said WHERE topic = {topic} AND id NOT IN (SELECT id FROM said WHERE topic = {topic} ORDER BY id DESC LIMIT {LongestLog})"
        );
    }

    /// <summary>
    /// Neither played by the house nor an agent, and so somebody to whom pushing makes sense.
    /// </summary>
    static bool IsReal(string uid) => !Cast.Has(uid) && Service.Find(uid) is null;

    /// <summary>
    /// Agents are looked up before players, so an agent's uid wins if both should know it.
    /// </summary>
    static Player? PersonOf(Turn turn, string uid) => Service.Find(uid) ?? Players.Find(turn, uid);

    /// <summary>
    /// MAX over no rows is NULL, which COALESCE turns into 0, below any id that SQLite gives out
    /// here.
    /// </summary>
    static long LastIn(Turn turn, string topic) => turn.Store.One<long>($"SELECT COALESCE(MAX(id), 0) FROM said WHERE topic = {topic}");

    /// <summary>
    /// Loads the caller's Ear, lets the given action change it and saves it again; Read and Delete
    /// differ only in that action.
    /// </summary>
    static void Mark(Call call, string topic, Action<Ear, string, long, long> mark)
    {
        // The topic comes from the game, so the caller must be one of its two names: player 12 may
        // mark 12-34 but not 34-56. A conversation without lines is left alone as well.
        if (!topic.Split('-').Contains(call.Uid) || LastIn(call, topic) is not (> 0 and var last))
            return;
        var ear = call.Store.Load<Ear>(call.Uid);
        mark(ear, topic, last, call.Now);
        call.Store.Save(call.Uid, ear);
    }

    static IEnumerable<Talk> Talks(Call call)
    {
        var ear = call.Store.Load<Ear>(call.Uid);
        // The highest id in each topic is its last line. The two patterns find the uid on either
        // side of the dash: for 7 they match 7-9 and 5-7, but not 5-17. Conversations with agents
        // are left out, and deleted ones stay out until a newer line comes. A last line by the
        // player himself is not news.
        return from last in call.Store.All<Last>(
                $"SELECT id, topic, uid, type, message, at FROM said WHERE id IN (SELECT MAX(id) FROM said WHERE topic LIKE {$"{call.Uid}-%"} OR topic LIKE {$"%-{call.Uid}"} GROUP BY topic) ORDER BY id DESC"
            )
            let partner = last.Topic.Split('-').First(uid => uid != call.Uid)
            where Service.Find(partner) is null && last.Id > ear.Dropped.GetValueOrDefault(last.Topic)
            select new Talk(
                last.Topic,
                partner,
                last.Type,
                last.Message,
                last.At,
                ear.ReadTimes.GetValueOrDefault(last.Topic),
                last.Uid != call.Uid && last.Id > ear.Read.GetValueOrDefault(last.Topic)
            );
    }

    /// <summary>
    /// Builds what the game receives for a line. The kind of chat is not stored but told from the
    /// topic id: empty is the lobby, an agent on either side means service, anything else is
    /// between players.
    /// </summary>
    static object Describe(Turn turn, Said said, string topicId)
    {
        var author = PersonOf(turn, said.Uid);
        return new
        {
            class1 = topicId.Length == 0 ? InLobby
            : topicId.Split('-').Any(static uid => Service.Find(uid) is not null) ? ToService
            : Between,
            topicId,
            said.Uid,
            nickname = Players.NameOf(turn, author),
            avatar = author is null ? "" : Players.PictureOf(turn.House, author.Avatar),
            said.Type,
            message = said.Type is Photo or TallPhoto ? turn.House.Address + said.Message : said.Message,
            time = said.At,
            said.Link,
        };
    }

    /// <summary>
    /// Its fields follow the columns that the query in Talks selects, in the same order.
    /// </summary>
    sealed record Last(long Id, string Topic, string Uid, string Type, string Message, long At);

    sealed record Talk(string Topic, string Partner, string Type, string Message, long At, long ReadTime, bool IsNew);

    /// <summary>Up to which line a player has read each conversation, or thrown it away.</summary>
    sealed record Ear : IKept
    {
        public static string KeptAs => "Chat.Ear";

        /// <summary>
        /// The id of the last line read, by topic; a missing entry counts as 0, so everything there
        /// is unread.
        /// </summary>
        public Dictionary<string, long> Read { get; init; } = [];

        /// <summary>
        /// When the player read, not when the line was said.
        /// </summary>
        public Dictionary<string, long> ReadTimes { get; init; } = [];

        /// <summary>
        /// The id of the last line at the time of deleting, by topic; just higher ids are shown.
        /// </summary>
        public Dictionary<string, long> Dropped { get; init; } = [];
    }

    /// <summary>Who has begun a visit and not yet heard what was said before, by the players' own topics.</summary>
    sealed class Newcomers : HashSet<string>;
}
