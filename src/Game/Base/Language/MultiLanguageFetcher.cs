using System.Globalization;

/// <summary>Puts the text of a key on its object, with the variables in it filled.</summary>
public sealed class MultiLanguageFetcher : Component
{
    /// <summary>The text was set already; nothing is fetched at the start.</summary>
    public bool IsAlreadyFetch;

    /// <summary>Anything but 0 takes the second of a table's texts.</summary>
    public int _defaultKey;
    public MultiLanguageTextParameter[] _MultiLanguageTextParameter = [];
    public string _Key = "";
    public readonly StringEvent _OnFetch = new();

    protected override void Started()
    {
        if (!IsAlreadyFetch)
            Fetch(_Key);
    }

    public string Fetch(string key)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        if (Wording.Keeper is not { } texts)
        {
            Debug.LogError("[WARRING] No SystemProxy in this scene.");
            return "";
        }

        var text = texts.GetMultiLanguageData(key);
        if (text.Length == 0)
            Debug.LogError($"GameObject's multiLanguage is Error : {Owner.Name} _Key : [{_Key}]");
        text = Fill(text);
        TextDelivery.Deliver(this, _OnFetch, text);
        return text;
    }

    public void InvokeFetch(string key) => Fetch(key);

    /// <summary>Only for whoever has no key yet.</summary>
    public void InvokeFetchAfterCheck(string key)
    {
        if (_Key.Length > 0)
            return;
        _Key = key;
        Fetch(key);
    }

    public void ReFetch()
    {
        Fetch(_Key);
        IsAlreadyFetch = true;
    }

    public void DynamicFetch(int key) => DynamicFetch(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>The first table says which text the key stands for.</summary>
    public void DynamicFetch(string newKey)
    {
        if (_MultiLanguageTextParameter is [var table, ..] && table.Row(newKey) is var row)
            Fetch(_defaultKey == 0 ? row.Values : row.Values2);
    }

    public void SetDynamicValue() => DynamicFetch("1");

    public void SetKey(string newKey) => _Key = newKey;

    /// <summary>Variables stand between two straight apostrophes, such as <c>'$ROOM_TYPE$1'</c>.</summary>
    string Fill(string text)
    {
        for (var open = text.IndexOf('\''); open >= 0; )
        {
            var close = text.IndexOf('\'', open + 1);
            if (close < 0)
                break;
            var value = ValueOf(text[(open + 1)..close]);
            text = text[..open] + value + text[(close + 1)..];
            open = text.IndexOf('\'', open + value.Length);
        }

        return text;
    }

    string ValueOf(string variable)
    {
        // A variable may end in the number of the table that has its texts; in a plain key it is part of the key.
        var (name, number) = variable is [.. var plain, '$', >= '0' and <= '9' and var digit] ? (plain, digit - '0') : (variable, 0);
        var table = _MultiLanguageTextParameter.ElementAtOrDefault(number - 1);
        var gameId = Singles.Find<IGameInPlay>()?.GameId ?? "";
        var betLevel = Singles.Find<IRoomChoice>()?.BetLevel ?? 0;
        return name switch
        {
            "$ROOM_NUM" => gameId,
            "$ROOM_TYPE" or "$GAME_TYPE" when table is null => "[ERROR]Missing Data.",
            "$ROOM_TYPE" => Resolve(table!.GetValue(betLevel.ToString(CultureInfo.InvariantCulture))),
            "$GAME_TYPE" => Resolve(table!.GetValue(gameId)),
            _ => Resolve(variable.Length > 0 ? variable[1..] : ""),
        };
    }

    static string Resolve(string key) => Wording.Of(key) is { Length: > 0 } text ? text : key;
}

static class TextDelivery
{
    /// <summary>A scene that listens gets the text; otherwise it goes on the object's own label.</summary>
    public static void Deliver(Component from, StringEvent told, string text)
    {
        if (told.StoredCount == 0 && from.Get<Label>() is { } label)
            label.Text = text;
        else
            told.Raise(text);
    }
}
