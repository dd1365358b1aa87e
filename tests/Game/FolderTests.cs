using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

public sealed partial class FolderTests
{
    /// <summary>From the ground up. All that is not here stands above them, on one floor.</summary>
    static readonly string[] Floors = ["Base", "Toolbox", "Look", "Lists", "Player", "Net", "Platform", "Notices", "Travel", "Entrances", "Account"];

    [Fact]
    public void NoFolderNamesWhatStandsAboveIt()
    {
        var game = Path.Combine(Path.GetDirectoryName(Here())!, "../../src/Game");
        var features = Directory.GetDirectories(game).Select(Path.GetFileName).Except([.. Floors, "bin", "obj"]).ToArray();
        // A name that the ground has too means the ground's own.
        var ground = TypesIn(Path.Combine(game, Floors[0]));
        var above = new HashSet<string>();
        foreach (var floor in Floors.Select(static folder => new[] { folder }).Append(features).Reverse())
        {
            var files = floor.SelectMany(folder => FilesIn(Path.Combine(game, folder!))).ToArray();
            var own = floor.SelectMany(folder => TypesIn(Path.Combine(game, folder!))).ToHashSet();
            above.ExceptWith(own);
            Assert.Empty(files.SelectMany(file => Words().Matches(file.Code).Where(word => above.Contains(word.Value)).Select(word => $"{file.Name} names {word}")));
            above.UnionWith(own.Except(ground));
        }
    }

    static IEnumerable<(string Name, string Code)> FilesIn(string folder) =>
        Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories).Select(static file => (Path.GetFileName(file), Unread().Replace(File.ReadAllText(file), "")));

    static HashSet<string> TypesIn(string folder) => [.. FilesIn(folder).SelectMany(static file => Types().Matches(file.Code)).Select(static type => type.Value)];

    static string Here([CallerFilePath] string file = "") => file;

    [GeneratedRegex(@"(?<=^(public |internal |static |sealed |abstract |partial |readonly )*(class|record|record struct|struct|interface|enum) )\w+", RegexOptions.Multiline)]
    private static partial Regex Types();

    [GeneratedRegex(@"//.*|""[^""\n]*""")]
    private static partial Regex Unread();

    /// <summary>Where a type is meant, and no member of the same name.</summary>
    [GeneratedRegex(@"(?<=new )[A-Z]\w+|(?<![.\w])[A-Z]\w+(?=[.>?\[]| \w)")]
    private static partial Regex Words();
}
