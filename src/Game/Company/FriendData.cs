/// <summary>A player in a list. Of a blocked one only the uid is known.</summary>
public sealed class FriendData
{
    public const string Offline = "offline",
        Lobby = "lobby";

    public int showType,
        vip,
        level;

    /// <summary>"offline", "lobby", or a game's id with room and machine behind it.</summary>
    public string status = "";

    public string nickName = "",
        avatar = "",
        uid = "";
    public long lastLogin;
    public bool isBlocked;

    /// <summary>A win that the player is proud of; no game for none.</summary>
    public string gameId = "",
        room = "",
        winType = "";

    public double winScore;

    public static FriendData Read(Dictionary<string, object?> friend)
    {
        var award = friend.Map("award");
        return new()
        {
            nickName = friend.Text("nickname"),
            status = friend.Text("status"),
            avatar = friend.Text("avatar"),
            uid = friend.Text("uid"),
            lastLogin = friend.Has("lastLogin") ? friend.Long("lastLogin") : 0,
            isBlocked = friend.Flag("isBlocked"),
            vip = friend.Whole("vip"),
            level = friend.Whole("lv"),
            gameId = award.Text("gameId"),
            room = award.Text("room"),
            winType = award.Text("name"),
            winScore = award is null ? 0 : award.Number("win"),
        };
    }
}

public class FriendDataEvent : SceneEvent<FriendData>;

public sealed class FriendListMain
{
    public readonly List<FriendData> FriendDataList = [];

    public bool Has(string uid) => FriendDataList.Exists(player => player.uid == uid);

    /// <summary>Takes the place of the list as it was.</summary>
    public void Read(Dictionary<string, object?> reply)
    {
        FriendDataList.Clear();
        FriendDataList.AddRange(reply.Maps("data").Select(FriendData.Read));
    }
}

public class FriendListMainEvent : SceneEvent<FriendListMain>;
