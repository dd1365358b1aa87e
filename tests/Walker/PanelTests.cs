/*
 * Drives a simulated player through the lobby and the games and taps what Screen.Targets finds
 * there. One test opens things and closes them with Escape, and listens for faults about presses
 * that went through. The other opens each lobby window three times and compares how many children
 * the scene objects have. Both work in the current world, which the player's moves change, so
 * targets are looked up again before they are relied on.
 */
using Zelk.Sheets;

namespace Zelk.Walker;

/// <summary>Papers, windows and menus lie over chips, tiles and reels.</summary>
public sealed class PanelTests
{
    public static TheoryData<string> Places =>
        ["Lobby", "Dunmora", .. Games.All.Where(static game => game is not SlotSheet).Select(static game => game.Name)];

    [Theory]
    [MemberData(nameof(Places))]
    public void A_press_on_what_lies_open_reaches_nothing_below(string place)
    {
        var faults = new List<string>();
        using var player = new Player(1, new Diary(), faults.Add);
        player.Do(new(0, "purse", "9000000"));
        player.Do(new(0, "home"));
        // A place that is no game's name, as the lobby, stays where "home" has led.
        if (Array.Find(Games.All, game => game.Name == place) is { } game)
        {
            player.Do(new(0, "go", $"/machine/{game.Id}"));
            player.Do(new(5, "press", "Play now"));
            player.Do(new(0, "rest"));
        }

        var (scene, opened, things) = (player.Scene, 0, Screen.Targets());
        // The scene's own Escape button is remembered, so that the loop below does not take it for
        // an open window's and leave the scene.
        var wayOut = things.Find(ClosedByKey)?.Item;
        foreach (var thing in things)
        {
            // The list was made before the first tap: a thing may have gone since, or a tap may
            // have led to another scene.
            if (player.Scene != scene || thing.Item is not Button || !Screen.Targets().Exists(t => t.Item == thing.Item))
                continue;
            player.Do(new(0, "tap", "", thing.Place.X, thing.Place.Y));
            player.Do(new(1, "move"));
            // One window may lie over another, so Escape is pressed up to twice.
            for (var i = 0; i < 2 && Screen.Targets().Exists(t => ClosedByKey(t) && t.Item != wayOut); i++)
                player.Do(new(0.5, "key", "Escape"));
            opened++;
        }

        static bool ClosedByKey(Screen.Target thing) => thing.Item is Button { Key: Key.Escape };

        // Without this the test would also pass where hardly anything could be tapped.
        Assert.True(opened > 2, $"{opened} things in {player.Scene}");
        // Other faults that the player reports are not judged here.
        Assert.DoesNotContain(faults, static fault => fault.StartsWith("pressed through", StringComparison.Ordinal));
    }

    /// <summary>Whatever fills a window clears it first, also what could not be seen meanwhile.</summary>
    [Fact]
    public void Nothing_stands_twice_in_a_window_that_is_opened_again()
    {
        var grown = new List<string>();
        using var player = new Player(1, new Diary(), static _ => { });
        player.Do(new(0, "home"));
        foreach (var door in Screen.Targets().FindAll(static thing => thing.Item.Owner.FindUp<Entrance>() is not null))
        {
            var sizes = new List<Dictionary<SceneObject, int>>();
            // A press inside may lead out of the lobby, which ends the counting for this door.
            while (sizes.Count < 3 && player.Scene == "Lobby")
            {
                PressAll(player, door);
                sizes.Add(
                    World
                        .Current.Scenes.FindAll<Component>()
                        .Select(static c => c.Owner)
                        .Distinct()
                        .ToDictionary(static item => item, static item => item.Children.Count)
                );
            }

            if (player.Scene != "Lobby")
                player.Do(new(0, "home"));
            else
                grown.AddRange(
                    sizes[0]
                        .Keys.Where(item =>
                            sizes[1].GetValueOrDefault(item) > sizes[0][item] && sizes[2].GetValueOrDefault(item) > sizes[1][item]
                        )
                        .Select(static item => item.Path)
                );
        }

        Assert.Empty(grown);
    }

    /// <summary>Opens a window, presses all that is in it, and closes it.</summary>
    static void PressAll(Player player, Screen.Target door)
    {
        Tap(door);
        player.Do(new(0.5, "move"));
        // Buttons with a key of their own, such as one that closes by Escape, are left out, or the
        // window would shut before the rest is pressed.
        var things = Screen.Targets().FindAll(static thing => thing.Item is Button { Key: Key.None } && IsInWindow(thing));
        // Tabs lead away from the others.
        foreach (var thing in things.OrderBy(static thing => thing.Item is Toggle))
        {
            // An earlier press may have opened something that hides this one; Escape may bring it
            // back, and if not, it is passed over.
            if (!IsThere(thing))
                player.Do(new(0, "key", "Escape"));
            if (IsThere(thing))
                Tap(thing);
            player.Do(new(0.2, "move"));
        }

        // Ends after five tries, so that a window which ignores Escape cannot hold the test up
        // forever.
        for (var i = 0; i < 5 && Screen.Windows().Count > 0; i++)
            player.Do(new(0.1, "key", "Escape"));

        void Tap(Screen.Target thing) => player.Do(new(0, "tap", "", thing.Place.X, thing.Place.Y));

        static bool IsThere(Screen.Target thing) => Screen.Targets().Exists(now => now.Item == thing.Item);

        static bool IsInWindow(Screen.Target thing) => Screen.Windows().Exists(window => Screen.IsWithin(thing.Item.Owner, window));
    }
}
