using System.Text.RegularExpressions;
using Zelk.Sheets;

/// <summary>One word in the order of the game's languages; empty where a language has none.</summary>
public sealed record SwearWordsTable(params string[] Values);

/// <summary>Words that nobody has to read.</summary>
public sealed class SwearWordsParameter
{
    /// <summary>The house's own, from the game's texts.</summary>
    public static readonly SwearWordsParameter Rude = new()
    {
        Words =
        [
            .. Texts
                .All.Where(static row => row.Key.StartsWith("rude.", StringComparison.Ordinal))
                .Select(static row => new SwearWordsTable(row.Value)),
        ],
    };

    public required SwearWordsTable[] Words { get; init; }

    IEnumerable<string> InLanguage =>
        Words
            .Select(static word =>
                word.Values.ElementAtOrDefault(Math.Max(0, Array.IndexOf(Texts.Languages, SystemProxy.Instance.LanguageCode))) ?? ""
            )
            .Where(static word => word.Length > 0);

    public bool CheckSwearWords(string? str) =>
        !string.IsNullOrEmpty(str) && InLanguage.Any(word => str.Contains(word, StringComparison.InvariantCultureIgnoreCase));

    /// <summary>What may be read of a text.</summary>
    public string Clean(string text)
    {
        if (CheckSwearWords(text))
            Filter(ref text);
        return text;
    }

    public void Filter(ref string text)
    {
        foreach (var word in InLanguage)
            text = Regex
                .Replace(text, word, "*", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)
                .Replace('"', '〃')
                .Replace('\\', '＼');
    }
}
