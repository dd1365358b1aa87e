using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What servers may say of a place, and what its tile or its list makes of it.</summary>
public sealed class HallWordTests
{
    [Fact]
    public void A_tile_leaves_its_marks_at_a_word_that_it_does_not_know_and_shows_a_win_once()
    {
        using var stage = new Stage();
        var (tile, marks, wins) = (new MachineUI { _bigWinEffect = Effects.CoinBurst }, new List<bool>(), 0);
        stage.Show(
            scene =>
            {
                Effects.Build(scene, new(100));
                tile._bigWinEffectRoot = scene.Child("Tile").At(0, 0, 100, 100).Add(tile).Owner;
            },
            "Boot"
        );
        tile._OnUseEvent.Add(marks.Add);
        tile._winning.Add(() =>
        {
            wins++;
            tile.PlayBigWinCoinEffect();
        });
        var machine = new SlotMachines
        {
            Number = 7,
            Status = "playing",
            Action = "win",
        };
        tile.SetMachineInfo(machine);
        tile.CheckMachineStatus("cleaning");
        stage.Run(5);
        tile.SetMachineInfo(machine);
        Assert.Equal([true, true], marks);
        Assert.Equal((1, ""), (wins, machine.Action));
    }

    [Fact]
    public void Each_kind_of_large_win_has_its_own_words()
    {
        using var stage = new Stage();
        var item = new MachineBigWinItem();
        stage.Show(scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Child("Row").Add(item);
        });
        var told = new List<string>();
        item._settingAllPlateType.Add(told.Add);
        item._settingSpinCount.Add(count => told.Add($"{count}"));
        item._settingWinTime.Add(time => told.Add($"at {time}"));
        PlayerProxy.Instance._PlayerMachineInfo.islandSeries = 2;
        foreach (var type in (string[])["jp2", "islandJp_1", "a thing"])
            item.SetData(
                new()
                {
                    WinType = type,
                    SpinCount = 12,
                    WinTime = 34,
                }
            );
        Assert.Equal(["JP2", "12", "Gull Rock major", "at 34", "a thing", "12"], told);
        item._IslandMachinePlatformParameter = null;
        Assert.Equal("islandJp_1", item.ReBuildMultiLanguageKey("islandJp_1"));
        Assert.Contains("[MachineBigWinItem] IslandMachinePlatformParameter == null!!!!", stage.Errors);
    }
}
