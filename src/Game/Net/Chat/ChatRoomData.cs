/// <summary>One message of a chat.</summary>
public sealed class ChatRoomData
{
    public string avatar = "", chatNickname = "", countryCode = "", langUsed = "", message = "", mxid = "", nickname = "";

    /// <summary>Where it was said: "0" in the lobby's chat, "1" to customer service, "2" between two players.</summary>
    public string class1 = "";

    /// <summary>In seconds since 1970.</summary>
    public long timeStamp;

    /// <summary>Who said it.</summary>
    public string uid = "";

    /// <summary>"0" for text, "1" and "3" for a picture's address, "2" for an emoji's code.</summary>
    public string type = "";

    /// <summary>The conversation between two players.</summary>
    public string topicId = "";

    public bool smallPic;

    /// <summary>A page that customer service points to.</summary>
    public string link = "";

    public static ChatRoomData Read(Dictionary<string, object?> said) => new()
    {
        class1 = JsonValueCheck.GetString(said, "class1"),
        message = JsonValueCheck.GetString(said, "message"),
        nickname = JsonValueCheck.GetString(said, "nickname"),
        avatar = JsonValueCheck.GetString(said, "avatar"),
        uid = JsonValueCheck.GetString(said, "uid"),
        type = JsonValueCheck.GetString(said, "type"),
        topicId = JsonValueCheck.GetString(said, "topicId"),
        link = JsonValueCheck.GetString(said, "link"),
        timeStamp = JsonValueCheck.GetLong(said, "time"),
    };
}

public class ChatRoomDataEvent : SceneEvent<ChatRoomData>;

public class ChatRoomDataListEvent : SceneEvent<List<ChatRoomData>>;
