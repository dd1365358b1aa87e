/// <summary>What the player reads when a server says no.</summary>
public static class Refusals
{
    static readonly Dictionary<string, string> HallKeys = new()
    {
        ["4"] = "a026", ["5"] = "a110", ["6"] = "a111", ["7"] = "a112", ["8"] = "a1121", ["9"] = "a1122",
    };

    /// <summary>The text of the code's key; the server's own words where there is none.</summary>
    public static string Of(ErrorInfo error, IReadOnlyDictionary<string, string> keys) =>
        keys.TryGetValue(error.Code, out var key) && Text(key) is { Length: > 0 } text ? text : error.Message;

    /// <summary>Why a hall does not let the player in; empty for a code that says something else.</summary>
    public static string OfHall(ErrorInfo error, int room)
    {
        if (error.Code.Split('.') is not [("027" or "019"), var reason]) return "";
        var hall = GameTables.Halls.GetHallTypeBet(room);
        var vip = Text(GameTables.VipLevels.GetVipLevel(hall.MinVipLvLimit).LevelName ?? "");
        return reason.TrimStart('0') switch
        {
            "1" => Format("a023", JsonValueCheck.GetString(error.errorData, "lvThreshold") is { Length: > 0 } level ? level : Level(hall)),
            "2" => Format("a024", vip),
            "3" => Format("a025", vip, Level(hall)),
            "11" => JsonValueCheck.GetString(error.errorData, "msg"),
            var other => HallKeys.TryGetValue(other, out var key) ? Text(key) : "",
        };
    }

    public static string Text(string key) => Wording.Of(key);

    /// <summary>Says a key's text in passing; nothing where there is none.</summary>
    public static void Prompt(string key)
    {
        if (Text(key) is { Length: > 0 } text) WindowManager.Instance.Prompt(text);
    }

    /// <summary>The key's text with its placeholders filled.</summary>
    public static string Format(string key, params object[] values) => Wording.Format(key, values);

    static string Level(HallTypeBet hall) => hall.VipMinLv is [var first, ..] ? $"{first.MinLevelLimit}" : "";
}
