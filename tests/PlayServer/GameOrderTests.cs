/*
 * Checks how Games.InOrder lines up a handful of made-up titles, and that it throws when two of
 * them clash. The titles differ in id and name alone, so nothing else can decide the outcome.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class GameOrderTests
{
    [Fact]
    public void Titles_stand_where_they_differ_from_their_neighbours_whatever_their_ids()
    {
        string[] names =
        [
            .. Games
                .InOrder([
                    Title("1001", "Zelk"),
                    Title("1012", "Ostrevy"),
                    Title("9001", "Dice"),
                    Title("1056", "Sandevo"),
                    Title("1011", "Dunmora"),
                ])
                .Select(static game => game.Name),
        ];
        // Neither ids nor plain spelling give this row: Zelk has the lowest id yet stands fourth,
        // and Dice would come first by name yet stands last.
        Assert.Equal(["Dunmora", "Ostrevy", "Sandevo", "Zelk", "Dice"], names);
    }

    /// <summary>
    /// The second row clashes by name although the case differs, and the third is refused though
    /// its two titles share neither id nor name.
    /// </summary>
    [Theory]
    [InlineData("7", "First", "7", "Second")]
    [InlineData("7", "First", "8", "FIRST")]
    [InlineData("1001", "Other", "8", "Zelk")] // Its owner has not landed yet.
    public void Two_games_with_one_id_or_one_name_are_told_apart_at_once(string id, string name, string otherId, string otherName)
    {
        var fault = Assert.Throws<InvalidDataException>(() => Games.InOrder([Title(id, name), Title(otherId, otherName)]));
        // The message must name both games, so that its reader knows which two to tell apart.
        Assert.Contains(name, fault.Message, StringComparison.Ordinal);
        Assert.Contains(otherName, fault.Message, StringComparison.Ordinal);
    }

    static SlotSheet Title(string id, string name) =>
        new(id, name)
        {
            Face = default,
            Symbols = [],
            Strips = [],
            FreeStrips = [],
            Return = 1,
        };
}
