using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>
/// The first table of a part's README lists its folders from the ground up, those of one line on one floor. All that it does not
/// list stands above them.
/// </summary>
public sealed partial class FolderTests
{
    /// <summary>Members and types within others are called so, too.</summary>
    static readonly string[] Ambiguous = ["BetButton", "CustomizedAudio", "Drawn", "Line", "Pack", "Packs", "Table"];

    /// <summary>A call by one of these names doesn't say whether an extension is meant.</summary>
    static readonly Lazy<HashSet<string>> Members = new(static () =>
        [
            .. from file in Directory.GetFiles(AppContext.BaseDirectory, "Zelk.*.dll")
            from type in Assembly.LoadFrom(file).GetTypes()
            from member in type.GetMethods((BindingFlags)(-1) & ~BindingFlags.FlattenHierarchy)
            where !member.IsDefined(typeof(ExtensionAttribute))
            select member.Name,
        ]
    );

    [Theory, InlineData("Game"), InlineData("Features"), InlineData("Fish"), InlineData("PlayServer")]
    public void NoFolderNamesWhatStandsAboveIt(string part)
    {
        var root = Path.Combine(Path.GetDirectoryName(Here())!, "../../src", part);
        var table = File.ReadLines(Path.Combine(root, "README.md"))
            .SkipWhile(static line => !line.StartsWith("| `", StringComparison.Ordinal))
            .TakeWhile(static line => line.Length > 0);
        var floors = table.Select(static line => line.Split('|')[1].Split([' ', '`'], StringSplitOptions.RemoveEmptyEntries)).ToList();
        var listed = floors.SelectMany(static floor => floor).Concat(["bin", "obj"]).ToArray();
        floors.Add([.. new DirectoryInfo(root).GetDirectories().Select(static folder => folder.Name).Except(listed)]);
        var above = new HashSet<string>();
        foreach (var floor in Enumerable.Reverse(floors))
        {
            var files = floor
                .SelectMany(folder => Directory.GetFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories))
                .Select(static file => (Name: Path.GetFileName(file), Code: Unread().Replace(File.ReadAllText(file), "")))
                .ToArray();
            // The first tables' records have a namespace of their own, and names that others use for their members.
            var own = files
                .Where(static file => !file.Code.Contains("namespace BetModule;"))
                .SelectMany(static file =>
                    Types()
                        .Matches(file.Code)
                        .Select(static type => type.Value)
                        .Concat(
                            Extensions()
                                .Matches(file.Code)
                                .Where(static step => !Members.Value.Contains(step.Value))
                                .Select(static step => $".{step.Value}")
                        )
                )
                .ToHashSet();
            above.ExceptWith(own);
            Assert.Empty(
                files.SelectMany(file =>
                    Words().Matches(file.Code).Where(word => above.Contains(word.Value)).Select(word => $"{file.Name} names {word}")
                )
            );
            above.UnionWith(own.Except(Ambiguous));
        }
    }

    static string Here([CallerFilePath] string file = "") => file;

    [GeneratedRegex(
        @"(?<=^(public |internal |static |sealed |abstract |partial |readonly )*(class|record|record struct|struct|interface|enum) )\w+",
        RegexOptions.Multiline
    )]
    private static partial Regex Types();

    [GeneratedRegex(@"(?<=\bstatic [^=;{}()]*)\b\w+(?=(<[^()]*>)?\(\s*this )")]
    private static partial Regex Extensions();

    [GeneratedRegex(@"//.*|""[^""\n]*""")]
    private static partial Regex Unread();

    /// <summary>Where a type is meant, and no member of the same name; and, with its dot, what is called on something.</summary>
    [GeneratedRegex(@"(?<=new )[A-Z]\w+|(?<![.\w])[A-Z]\w+(?=[.>?\[]| \w)|\.[A-Z]\w+(?=[(<])")]
    private static partial Regex Words();
}
