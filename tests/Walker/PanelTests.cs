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
        if (Array.Find(Games.All, game => game.Name == place) is { } game)
        {
            player.Do(new(0, "go", $"/machine/{game.Id}"));
            player.Do(new(5, "press", "Play now"));
            player.Do(new(0, "rest"));
        }

        var (scene, opened) = (player.Scene, 0);
        foreach (var thing in Screen.Targets())
        {
            if (player.Scene != scene || thing.Item is not Button || !Screen.Targets().Exists(t => t.Item == thing.Item))
                continue;
            player.Do(new(0, "tap", "", thing.Place.X, thing.Place.Y));
            player.Do(new(1, "key", "Escape"));
            player.Do(new(0.5, "key", "Escape"));
            opened++;
        }

        Assert.True(opened > 2, $"{opened} things in {player.Scene}");
        Assert.DoesNotContain(faults, static fault => fault.StartsWith("pressed through", StringComparison.Ordinal));
    }
}
