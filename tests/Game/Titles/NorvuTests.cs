/*
 * Brings a player back to a saved scene and checks which doors, shelves, events and sound he gets
 * there. InitState reads the scene, SetCurrentLevelData fills his floor, and SetNextLevelData
 * fills the one above and moves _currentLevel on, so they are called in this order. MakeDoors and
 * the two events leave their traces in local variables, which are compared with NorvuSheet.Floors.
 */
using SlotModule;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class NorvuTests : IDisposable
{
    /// <summary>
    /// Has to exist before the test body, which hangs its objects on the owner of
    /// SlotsMachine.Instance.
    /// </summary>
    readonly SlotModule.Tests.WinStage _stage = new("DDD HHH LLL PPP AAA");

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    [InlineData(4, 3)]
    public void Whoever_comes_back_stands_on_his_floor_before_its_doors(int scene, int level)
    {
        var item = SlotsMachine.Instance.Owner.Child("House");
        // Builds as many heads as the longest floor has entries, so that one list fits all floors.
        // Those that a shorter floor has no use for must end up inactive, which the counts below
        // check.
        HeadItem[] Heads(string name) =>
            [
                .. Enumerable
                    .Range(0, NorvuSheet.Floors.Max(static floor => floor.Length))
                    .Select(i => HeadItem.Build(item.Child($"{name} {i}").At(0, 0, 100, 100))),
            ];
        var built = -1;
        var floors = item.Add(
            new NorvyBG2ItemController
            {
                _currentNormalPanel = item.Child("Shelf"),
                _currentFinalPanel = item.Child("Last shelf"),
                _nextNormalPanel = item.Child("Next shelf"),
                _nextFinalPanel = item.Child("Next last shelf"),
                CurrentHeadItems = Heads("Now"),
                NextHeadItems = Heads("Next"),
                MakeDoors = floor =>
                {
                    // The level is all that is wanted here, so no doors are made and null goes
                    // back.
                    built = floor.Level;
                    return null!;
                },
            }
        );
        var (next, heard) = (0, "");
        floors._OnSetNextDataEnd.Add(() => next++);
        floors._OnResultAudioKey.Add(key => heard = key);
        // Scenes count from 1 and levels from 0: scene 3 is level 2. The floor above that one is
        // the last, so neither of the two panel conditions below holds for it.
        floors.InitState(new() { ["symbolRecord"] = JsonText.ReadMap($$$"""{"bg":{"clientScene":{{{scene}}} }}""") });
        floors.SetCurrentLevelData();
        floors.SetNextLevelData();
        Assert.Equal(level, built);
        Assert.Equal(
            (level == 3, level < 2),
            (floors._currentFinalPanel.Active, floors._nextNormalPanel.Active && !floors._nextFinalPanel.Active)
        );
        Assert.Equal(NorvuSheet.Floors[level].Length, floors.CurrentHeadItems.Count(static head => head.Owner.Active));
        // Nothing is above the last one.
        Assert.Equal((level < 3 ? 1 : 0, Math.Min(3, level + 1)), (next, floors._currentLevel));
        if (level < 3)
            Assert.Equal(NorvuSheet.Floors[level + 1].Length, floors.NextHeadItems.Count(static head => head.Owner.Active));
        // Chooses the first place on this floor whose entry is 0; the sound is then asked for by
        // that result.
        floors.SetResult(Array.IndexOf(NorvuSheet.Floors[level], 0));
        floors.PlayResultAudio();
        Assert.Equal("good night", heard);
    }
}
