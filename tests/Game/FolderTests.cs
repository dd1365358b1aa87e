using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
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

    /// <summary>The first tables' records have a namespace of their own, and names that others use for their members.</summary>
    const string Former = "BetModule";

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
        var (calls, above) = (CallsIn($"Zelk.{part}.dll"), new HashSet<string>());
        foreach (var floor in Enumerable.Reverse(floors))
        {
            var files = floor
                .SelectMany(folder => Directory.GetFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories))
                .Select(static file => (Name: Path.GetFileName(file), Code: Unread().Replace(File.ReadAllText(file), "")))
                .ToArray();
            var own = files
                .Where(static file => !file.Code.Contains($"namespace {Former};"))
                .SelectMany(static file => Types().Matches(file.Code).Select(static type => type.Value))
                .ToHashSet();
            above.ExceptWith(own);
            Assert.Empty(
                files.SelectMany(file =>
                    Words()
                        .Matches(file.Code)
                        .Select(static word => word.Value)
                        .Concat(Types().Matches(file.Code).SelectMany(type => calls[type.Value]))
                        .Where(above.Contains)
                        .Select(name => $"{file.Name} needs {name}")
                )
            );
            above.UnionWith(own.Except(Ambiguous));
        }
    }

    static string Here([CallerFilePath] string file = "") => file;

    /// <summary>By class, those whose functions it calls. Where an extension is called, the text doesn't name its class.</summary>
    static ILookup<string, string> CallsIn(string assembly)
    {
        using var file = new PEReader(File.OpenRead(Path.Combine(AppContext.BaseDirectory, assembly)));
        var names = file.GetMetadataReader();
        var classes = names.MethodDefinitions.ToDictionary(static method => MetadataTokens.GetToken(method), ClassOf);
        // Generic functions are called by other numbers than their own.
        for (var row = names.GetTableRowCount(TableIndex.MethodSpec); row > 0; row--)
        {
            var call = MetadataTokens.MethodSpecificationHandle(row);
            if (classes.TryGetValue(MetadataTokens.GetToken(names.GetMethodSpecification(call).Method), out var called))
                classes[MetadataTokens.GetToken(call)] = called;
        }

        return (
            from method in names.MethodDefinitions
            let start = names.GetMethodDefinition(method).RelativeVirtualAddress
            where start > 0
            let code = file.GetMethodBody(start).GetILBytes()
            from at in Enumerable.Range(0, Math.Max(0, code.Length - sizeof(int)))
            where code[at] == OpCodes.Call.Value
            let called = classes.GetValueOrDefault(BitConverter.ToInt32(code, at + 1))
            where called is not null
            select (By: classes[MetadataTokens.GetToken(method)], Of: called)
        )
            .Distinct()
            .ToLookup(static call => call.By, static call => call.Of);

        string ClassOf(MethodDefinitionHandle method)
        {
            var type = names.GetTypeDefinition(names.GetMethodDefinition(method).GetDeclaringType());
            while (type.IsNested)
                type = names.GetTypeDefinition(type.GetDeclaringType());
            return names.GetString(type.Namespace) == Former ? "" : names.GetString(type.Name).Split('`')[0];
        }
    }

    [GeneratedRegex(
        @"(?<=^(public |internal |static |sealed |abstract |partial |readonly )*(class|record|record struct|struct|interface|enum) )\w+",
        RegexOptions.Multiline
    )]
    private static partial Regex Types();

    [GeneratedRegex(@"//.*|""[^""\n]*""")]
    private static partial Regex Unread();

    /// <summary>Where a type is meant, and no member of the same name.</summary>
    [GeneratedRegex(@"(?<=new )[A-Z]\w+|(?<![.\w])[A-Z]\w+(?=[.>?\[]| \w)")]
    private static partial Regex Words();
}
