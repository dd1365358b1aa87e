using System.Security.Cryptography;

namespace Zelk.PlayServer;

/// <summary>Has something to say to a line that listens to the topic from now on, or to its player for <see cref="TopicNames.Player"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class TellsListenersAttribute(string topic) : Attribute
{
    public string Topic => topic;
}

/// <summary>What can be listened to. A player's own topics have names that nobody else can guess.</summary>
static class TopicNames
{
    public const string Everyone = "everyone",
        ChatLobby = "chat/lobby",
        Player = "player/";
    const string Slot = "slot/:gameId/:roomId",
        FishMessages = "fish/:gameId/:tableId/messages";

    static readonly Lazy<(string Topic, Action<Call> Tell)[]> Tellers = new(static () =>
        [.. Features.Methods<TellsListenersAttribute>().Select(static found => (found.Attribute.Topic, found.Method.As<Action<Call>>()))]
    );

    /// <exception cref="InvalidOperationException">One has not the shape of a function that tells a line.</exception>
    [KnownAtStart]
    static object Known => Tellers.Value;

    public static string OfHall(string gameId, int room) => $"slot/{gameId}/{room}";

    public static string OfTables(string gameId, int room) => $"table/{gameId}/{room}";

    /// <summary>A fish hall shows the machines of all bets at once.</summary>
    public static string OfFish(string gameId) => $"fish/{gameId}";

    /// <summary>What the players at one fish machine call to each other.</summary>
    public static string OfFishCalls(string gameId, int tableId) =>
        FishMessages.Replace(":gameId", gameId).Replace(":tableId", $"{tableId}");

    public static string OfPlayer(Turn turn, string uid) => $"{Player}{uid}/{SecretOf(turn, uid)}";

    /// <summary>One player's ear for a conversation.</summary>
    public static string OfConversation(Turn turn, string uid, string topicId) => $"{Conversations(turn, uid)}/{topicId}";

    /// <summary>The names as the game wants them; it puts a hall's game and room into those with a colon.</summary>
    public static object Of(Turn turn, string uid) =>
        new
        {
            chatLobby = ChatLobby,
            actionAll = Everyone,
            actionPlayer = OfPlayer(turn, uid),
            chatPrivate = Conversations(turn, uid),
            slotMac = Slot,
            tableList = "table/:gameId/:roomId",
            fishTable = "fish/:gameId",
            fishGameMsg = FishMessages,
        };

    static string Conversations(Turn turn, string uid) => $"chat/{SecretOf(turn, uid)}";

    [Said("subs", IsOpen = true)]
    static object? Join(Call call)
    {
        // What was told while nobody listened is lost. Of his money the player hears again.
        var isPlayer = false;
        foreach (var topic in call.Body.Texts("topics"))
        {
            call.Line!.Join(topic);
            if (OwnerOf(call, topic) is not { Uid: { } uid } session)
                continue;
            (isPlayer, call.Session, call.Line.Session) = (true, session, session.Id);
            call.Moved.Add(uid);
        }

        foreach (var (topic, tell) in Tellers.Value)
            if (topic == Player ? isPlayer : call.Line!.Listens(topic))
                tell(call);
        return null;
    }

    [Said("leaves", IsOpen = true)]
    static object? Leave(Call call)
    {
        foreach (var topic in call.Body.Texts("topics"))
            call.Line!.Leave(topic);
        return null;
    }

    /// <summary>Who knows a player's own topic is that player. His line may stand since before he signed in, and has shown no token of his then.</summary>
    static Session? OwnerOf(Turn turn, string topic) =>
        topic.StartsWith(Player, StringComparison.Ordinal)
        && topic[Player.Length..].Split('/') is [var uid, { Length: > 0 } secret]
        && turn.Store.Load<OwnTopics>(uid).Secret == secret
            ? Sessions.Of(turn, uid)
            : null;

    static string SecretOf(Turn turn, string uid)
    {
        var own = turn.Store.Load<OwnTopics>(uid);
        if (own.Secret.Length > 0)
            return own.Secret;
        own = new OwnTopics { Secret = Convert.ToHexString(RandomNumberGenerator.GetBytes(12)) };
        turn.Store.Save(uid, own);
        return own.Secret;
    }

    sealed record OwnTopics : IKept
    {
        public static string KeptAs => "TopicNames.OwnTopics";

        public string Secret { get; init; } = "";
    }
}
