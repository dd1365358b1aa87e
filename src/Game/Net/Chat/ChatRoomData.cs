/// <summary>One message of a chat.</summary>
public sealed class ChatRoomData
{
    public string avatar = "",
        chatNickname = "",
        countryCode = "",
        langUsed = "",
        message = "",
        mxid = "",
        nickname = "";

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

    public static ChatRoomData Read(Dictionary<string, object?> said) =>
        new()
        {
            class1 = said.Text("class1"),
            message = said.Text("message"),
            nickname = said.Text("nickname"),
            avatar = said.Text("avatar"),
            uid = said.Text("uid"),
            type = said.Text("type"),
            topicId = said.Text("topicId"),
            link = said.Text("link"),
            timeStamp = said.Long("time"),
        };
}

public class ChatRoomDataEvent : SceneEvent<ChatRoomData>;

public class ChatRoomDataListEvent : SceneEvent<List<ChatRoomData>>;
