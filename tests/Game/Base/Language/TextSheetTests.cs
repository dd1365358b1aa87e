/*
 * Guards the text sheet against gaps. Two tests read the sheet alone: texts must be filled in,
 * agree on their places across languages, hold no apostrophe, and name games and lobby entrances
 * apart. The third gathers keys from the string literals of the built programs, adds those made at
 * run time, and looks each up in the sheet. The checks compare against an empty list or string, so
 * a failure shows the offending keys or names.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed partial class TextSheetTests
{
    [Fact]
    public void Every_text_stands_in_all_languages_with_the_same_places_to_fill()
    {
        Assert.Equal([], Texts.All.Where(static row => row.Value.Any(static text => text.Length == 0)).Select(static row => row.Key));
        Assert.Equal([], Texts.All.Where(static row => row.Value.Select(Places).Distinct().Count() > 1).Select(static row => row.Key));
        // Two straight apostrophes would mark a variable.
        Assert.Equal([], Texts.All.Where(static row => row.Value.Any(static text => text.Contains('\''))).Select(static row => row.Key));
    }

    [Fact]
    public void No_two_games_or_entrances_of_the_lobby_have_one_name_in_any_language()
    {
        // The language is put before each name, so two games may share a name across languages but
        // not within one.
        var keys = Games.All.Select(static game => $"game{game.Id}").Concat(Texts.All.Keys.Where(static key => key.EndsWith(".short")));
        var names = keys.SelectMany(static key => Texts.Languages.Select(language => $"{language} {Texts.In(key, language)}"));
        Assert.Equal([], names.CountBy(static name => name).Where(static name => name.Value > 1).Select(static name => name.Key));
    }

    [Fact]
    public void Every_text_that_the_code_names_exists()
    {
        var groups = Texts.All.Keys.Where(static key => key.Contains('.')).Select(static key => key[..key.IndexOf('.')]).ToHashSet();
        // The strings given to attributes on the server's methods can look just like grouped keys,
        // so they are collected here to be left out below. ~0 sets all binding flags, which brings
        // in private and static methods too.
        var calls = typeof(PlayServer.Fault)
            .Assembly.GetTypes()
            .SelectMany(static type => type.GetMethods((BindingFlags)~0))
            .SelectMany(static method => method.GetCustomAttributesData())
            .SelectMany(static mark => mark.ConstructorArguments)
            .Select(static argument => argument.Value as string)
            .ToHashSet();
        // Reads the programs beside the test, so it sees what was last built. The sheets are left
        // out because they hold the keys themselves, and the tests because they name keys that
        // need not exist.
        var named = Directory
            .GetFiles(AppContext.BaseDirectory, "Zelk*.dll")
            .Where(static file => !file.EndsWith("Tests.dll") && !file.EndsWith("Sheets.dll"))
            .SelectMany(Literals)
            .Where(literal =>
                NumberedKey().IsMatch(literal)
                || (
                    GroupedKey().Match(literal) is { Success: true } key
                    && groups.Contains(key.Groups[1].Value)
                    && !calls.Contains(literal)
                    && !literal.EndsWith(".json", StringComparison.Ordinal)
                )
            );
        // These keys are put together from parts while the program runs, so the whole key need not
        // stand in the code as a literal.
        IEnumerable<string> made =
        [
            .. Games.All.Select(static game => $"game{game.Id}"),
            .. Rooms.All.Select(static room => $"hall{room.Number}"),
            .. VipLevels.All.Select(static level => $"vip{level.Level}"),
            .. Pets.All.Select(static pet => pet.Name),
            .. Texts.Languages.Select(static language => $"language.{language}"),
        ];
        // These look like keys, but stand in replies: a field, and the kinds of cards.
        named = named.Where(static literal => literal != "tel24" && !literal.StartsWith("chance", StringComparison.Ordinal));
        // Some keys are made of a name and a number, counted from 1.
        Assert.Equal(
            "",
            string.Join(
                " ",
                named.Concat(made).Where(static key => !Texts.All.ContainsKey(key) && !Texts.All.ContainsKey($"{key}1")).Distinct()
            )
        );
    }

    /// <summary>
    /// Sorted and without repeats, so a translation may move a place or use it twice, but may not
    /// drop or add one.
    /// </summary>
    static string Places(string text) => string.Join(' ', Place().Matches(text).Select(static place => place.Value).Distinct().Order());

    /// <summary>The texts that stand in a program's code.</summary>
    static IEnumerable<string> Literals(string program)
    {
        using var file = new PEReader(File.OpenRead(program));
        var reader = file.GetMetadataReader();
        // Offset 0 of the heap of user strings is its empty entry, so the walk begins at 1. The
        // file stays open until the caller has finished the enumeration.
        for (var next = MetadataTokens.UserStringHandle(1); !next.IsNil; next = reader.GetNextHandle(next))
            yield return reader.GetUserString(next);
    }

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Place();

    /// <summary>
    /// Letters need at least two digits: "hall12" is taken for a key, "hall1" is not and is covered
    /// by the list of made keys. "tel24" fits too and has to be excluded by name.
    /// </summary>
    [GeneratedRegex(@"^([ab]\d{3,4}|[a-z]{2,}\d{2,4}|BET\d{4}|0\d{4}a?|1\d{4,5})$")]
    private static partial Regex NumberedKey();

    /// <summary>
    /// The first group catches the part before the dot, which must be a group of the sheet; that
    /// keeps ordinary dotted words out.
    /// </summary>
    [GeneratedRegex(@"^([a-z]+)\.[a-z][A-Za-z]*(\.\d)?$")]
    private static partial Regex GroupedKey();
}
