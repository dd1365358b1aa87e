namespace Zelk.PlayServer;

/// <summary>What players say to all in the lobby, or to one another. It comes back to its author as to everybody else.</summary>
static class Chat
{
    const string InLobby = "0", Between = "2";
    const int LongestMessage = 500, LongestLog = 100;

    [Tables]
    static readonly string[] Tables =
    [
        "CREATE TABLE said (id INTEGER PRIMARY KEY, topic TEXT NOT NULL, uid TEXT NOT NULL, type TEXT NOT NULL, message TEXT NOT NULL, at INTEGER NOT NULL)",
        "CREATE INDEX saidIn ON said (topic)",
    ];

    [Post("/api/chat/send")]
    static object? Send(Call call)
    {
        var (place, type, message) = (call.Body.Text("class1"), call.Body.Text("type"), call.Body.Text("message"));
        if (message.Length is 0 or > LongestMessage) return new Refusal("073.100");
        var said = new Said(call.Uid, type, message, call.Now);
        if (place == InLobby) call.Push(TopicNames.ChatLobby, Describe(call, said, InLobby, ""));
        else if (place == Between && Players.Find(call, call.Body.Text("uid")) is { } partner
            && partner.Uid != call.Uid) Tell(call, partner.Uid, said);
        else return new Refusal("073.100");
        return null;
    }

    /// <summary>Opens the conversation with another player.</summary>
    [Get("/api/chat/topicId")]
    static object Open(Call call)
    {
        if (Players.Find(call, call.Query.Text("uid")) is not { } partner) return new Refusal("073.100");
        var topicId = TopicOf(call.Uid, partner.Uid);
        var log = call.Store.All<Said>($"SELECT uid, type, message, at FROM said WHERE topic = {topicId} ORDER BY id");
        return new
        {
            topicId,
            partner.Nickname,
            avatar = Players.PictureOf(call.House, partner.Avatar),
            chatLog = log.Select(said => Describe(call, said, Between, topicId)).ToArray(),
        };
    }

    static void Tell(Call call, string partner, Said said)
    {
        var topicId = TopicOf(call.Uid, partner);
        call.Store.Run($"INSERT INTO said (topic, uid, type, message, at) VALUES ({topicId}, {said.Uid}, {said.Type}, {said.Message}, {said.At})");
        call.Store.Run($"DELETE FROM said WHERE topic = {topicId} AND id NOT IN (SELECT id FROM said WHERE topic = {topicId} ORDER BY id DESC LIMIT {LongestLog})");
        foreach (var uid in (string[])[call.Uid, partner])
            call.Push(TopicNames.OfConversation(call, uid, topicId), Describe(call, said, Between, topicId));
        call.Push(TopicNames.OfPlayer(call, partner),
            new { action = "privateMessage", data = new { uid = call.Uid, regType = call.Player.RegType } });
    }

    /// <summary>The same for both.</summary>
    static string TopicOf(string one, string other) => string.CompareOrdinal(one, other) < 0 ? $"{one}-{other}" : $"{other}-{one}";

    static object Describe(Call call, Said said, string class1, string topicId)
    {
        var author = Players.Find(call, said.Uid);
        return new
        {
            class1,
            topicId,
            said.Uid,
            nickname = author?.Nickname ?? "",
            avatar = author is null ? "" : Players.PictureOf(call.House, author.Avatar),
            said.Type,
            said.Message,
            time = said.At,
        };
    }

    sealed record Said(string Uid, string Type, string Message, long At);
}
