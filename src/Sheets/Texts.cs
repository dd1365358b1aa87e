using System.Reflection;

namespace Zelk.Sheets;

/// <summary>
/// The game's texts by key, in the order of <see cref="Languages"/>. They stand in this project's text files, a row each; those of one game beside its sheet.
/// </summary>
public static class Texts
{
    public static readonly string[] Languages = ["en", "tw", "cn", "es"];

    /// <summary>What the languages' packs are called.</summary>
    public static readonly string[] PackNames = ["en-US", "zh-TW", "zh-CN", "es"];

    static readonly Lazy<Dictionary<string, string[]>> Rows = new(Read);

    public static IReadOnlyDictionary<string, string[]> All => Rows.Value;

    /// <summary>English where the language is none of ours; the key itself where there is no such text.</summary>
    public static string In(string key, string language) =>
        Rows.Value.TryGetValue(key, out var texts) ? texts[Math.Max(0, Array.IndexOf(Languages, language))] : key;

    /// <summary>A language's texts by key, with the games' names once more under <c>game.1001.name</c>, as language packs have them.</summary>
    public static Dictionary<string, string> PackOf(string language)
    {
        var (column, pack) = (Math.Max(0, Array.IndexOf(Languages, language)), new Dictionary<string, string>());
        foreach (var (key, texts) in All)
        {
            pack[key] = texts[column];
            if (key.StartsWith("game", StringComparison.Ordinal) && char.IsAsciiDigit(key.ElementAtOrDefault(4)) && !key.Contains('.'))
                pack[$"game.{key[4..]}.name"] = texts[column];
        }

        return pack;
    }

    static Dictionary<string, string[]> Read()
    {
        var rows = new Dictionary<string, string[]>();
        var assembly = Assembly.GetExecutingAssembly();
        foreach (var name in assembly.GetManifestResourceNames())
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(name)!);
            while (reader.ReadLine() is { } line)
            {
                if (line.Length == 0 || line[0] == '#')
                    continue;
                var cells = line.Split('|', StringSplitOptions.TrimEntries);
                if (cells.Length != Languages.Length + 1)
                    throw new InvalidDataException($"{name}: '{cells[0]}' needs {Languages.Length} texts");
                if (!rows.TryAdd(cells[0], cells[1..]))
                    throw new InvalidDataException($"{name}: '{cells[0]}' stands twice");
            }
        }

        return rows;
    }
}
