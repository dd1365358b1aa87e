/*
 * Finds the first text of a row by its key, and gives an empty one where nothing matches.
 */
using System.Globalization;

/// <summary>Short texts by key, also drawn by chance.</summary>
public sealed class TextPlatformParameter
{
    public readonly record struct TextListItem(string Index, string[] Content);

    public TextListItem[] _TextListItem = [];

    public string GetValue(string key) =>
        key.Length > 0 && Array.Find(_TextListItem, item => item.Index == key).Content is [var first, ..] ? first : "";

    /// <summary>
    /// The number drawn is a key, not a position: rows must be named "0", "1" and so on.
    /// </summary>
    public string GetRandomValue() => GetValue(World.Current.Chance.Range(0, _TextListItem.Length).ToString(CultureInfo.InvariantCulture));
}
