/// <summary>What the player reads when a server says no.</summary>
public static class Refusals
{
    /// <summary>The text of the code's key; the server's own words where there is none.</summary>
    public static string Of(ErrorInfo error, IReadOnlyDictionary<string, string> keys) =>
        keys.TryGetValue(error.Code, out var key) && Text(key) is { Length: > 0 } text ? text : error.Message;

    public static string Text(string key) => Wording.Of(key);

    /// <summary>Says a key's text in passing; nothing where there is none.</summary>
    public static void Prompt(string key)
    {
        if (Text(key) is { Length: > 0 } text)
            WindowManager.Instance.Prompt(text);
    }

    /// <summary>The key's text with its placeholders filled.</summary>
    public static string Format(string key, params object[] values) => Wording.Format(key, values);
}
