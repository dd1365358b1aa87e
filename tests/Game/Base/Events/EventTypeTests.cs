/*
 * Checks that the event types of scenes pass on what they are raised with, in the types and the
 * order their names tell. The first test hooks one listener to each of ten events, raises them in
 * turn and compares the strings they leave in one shared list. The second shows that listeners of
 * one event work on the same map.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class EventTypeTests
{
    /// <summary>Whoever wires one in a scene relies on its name.</summary>
    [Fact]
    public void An_event_s_name_says_what_it_is_raised_with()
    {
        var told = new List<string>();
        var (small, any, ends) = (new ByteEvent(), new ObjectEvent(), new IntArrArrEvent());
        small.To((byte value) => told.Add($"{value}"));
        any.To((object? value) => told.Add($"{value}"));
        ends.To((int[] first, int[] last) => told.Add($"{first.Length}{last.Length}"));
        var (counts, shares) = (new DictionaryStringIntEvent(), new DictionaryStringDoubleEvent());
        counts.To((Dictionary<string, int> value) => told.Add($"{value["a"]}"));
        shares.To((Dictionary<string, double> value) => told.Add($"{value["a"] * 2}"));
        var (seat, place) = (new IntIntBoolEvent(), new StringIntIntIntEvent());
        seat.To((int number, int win, bool isWin) => told.Add($"{number + win}{isWin}"));
        place.To((string game, int room, int number, int bet) => told.Add($"{game}{room}{number}{bet}"));
        var pour = new DoubleFloatEvent();
        pour.To((double amount, float seconds) => told.Add($"{amount}{seconds}"));
        var (group, language) = (new ToggleGroupEvent(), new DromelSystemLanguageEvent());
        group.To((ToggleGroup? value) => told.Add(value!.GetType().Name));
        language.To((DromelSystemLanguage value) => told.Add($"{value}"));

        small.Raise(7);
        any.Raise(null);
        ends.Raise([1, 2], []);
        counts.Raise(new() { ["a"] = 3 });
        shares.Raise(new() { ["a"] = 0.5 });
        seat.Raise(2, 3, true);
        place.Raise("g", 1, 2, 3);
        pour.Raise(4, 2);
        group.Raise(new ToggleGroup());
        language.Raise(DromelSystemLanguage.Malaysia);
        // Null is written as an empty string. The lengths 2 and 0 give "20", 0.5 * 2 gives "1", 2
        // + 3 with true gives "5True", and 4 and 2 run together to "42".
        Assert.Equal(["7", "", "20", "3", "1", "5True", "g123", "42", "ToggleGroup", "Malaysia"], told);
    }

    [Fact]
    public void What_one_listener_changes_in_a_map_the_next_one_finds()
    {
        var (changed, seen) = (new DictionaryEvent(), 0);
        changed.To(map => map["a"] = 2);
        // Relies on listeners running in the order they were added: the first puts 2 over 1 in the
        // raised map itself, so a copy for each listener would leave 1 here.
        changed.To(map => seen = (int)map["a"]!);
        changed.Raise(new() { ["a"] = 1 });
        Assert.Equal(2, seen);
    }
}
