/// <summary>What the player reads when a server says no.</summary>
public static class Refusals
{
    /// <summary>The text of the code's key; the server's own words where there is none, and the game's where it has said nothing.</summary>
    public static string Of(ErrorInfo error, IReadOnlyDictionary<string, string> keys) =>
        keys.TryGetValue(error.Code, out var key) && Wording.Of(key) is { Length: > 0 } text ? text
        : error.Message.Length > 0 ? error.Message
        : Wording.Of("fishgame0001");

    /// <summary>Says a key's text in passing; nothing where there is none.</summary>
    public static void Prompt(string key)
    {
        if (Wording.Of(key) is { Length: > 0 } text)
            WindowManager.Instance.Prompt(text);
    }
}
