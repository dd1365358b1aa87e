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
        var above = new HashSet<string>();
        foreach (var floor in Floors.Select(static folder => new[] { folder }).Append(features).Reverse())
        {
            var files = floor.SelectMany(folder => Directory.GetFiles(Path.Combine(game, folder!), "*.cs", SearchOption.AllDirectories))
                .Select(static file => (Name: Path.GetFileName(file), Code: Unread().Replace(File.ReadAllText(file), ""))).ToArray();
            // The first tables' records have a namespace of their own, and names that others use for their members.
            var own = files.Where(static file => !file.Code.Contains("namespace BetModule;")).SelectMany(static file => Types().Matches(file.Code)).Select(static type => type.Value).ToHashSet();
            above.ExceptWith(own);
            Assert.Empty(files.SelectMany(file => Words().Matches(file.Code).Where(word => above.Contains(word.Value)).Select(word => $"{file.Name} names {word}")));
            // Many have a member called Table.
            above.UnionWith(own.Except(["Table"]));
        }
    }

    static string Here([CallerFilePath] string file = "") => file;

    [GeneratedRegex(@"(?<=^(public |internal |static |sealed |abstract |partial |readonly )*(class|record|record struct|struct|interface|enum) )\w+", RegexOptions.Multiline)]
    private static partial Regex Types();

    [GeneratedRegex(@"//.*|""[^""\n]*""")]
    private static partial Regex Unread();

    /// <summary>Where a type is meant, and no member of the same name.</summary>
    [GeneratedRegex(@"(?<=new )[A-Z]\w+|(?<![.\w])[A-Z]\w+(?=[.>?\[]| \w)")]
    private static partial Regex Words();
}
