/*
 * Checks that ApplicationOnceEvent tells the first use of a key from a later one, within one
 * stage.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What a device remembers, and what the clock on the wall says.</summary>
public sealed class SpareDeviceMemoryTests : IDisposable
{
    readonly Stage _stage = new() { Utc = new(2026, 1, 5, 20, 59, 58, TimeSpan.Zero), Zone = TimeZoneInfo.Utc };
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_first_time_is_told_from_all_others()
    {
        _stage.Show(scene =>
        {
            for (var i = 0; i < 2; i++)
            {
                // Each round adds a new component, so the second can know of the first only
                // through what was remembered under the shared key.
                var once = scene.Add(new ApplicationOnceEvent { eventKey = "met" });
                once.OnNotTriggered.To(() => _heard.Add("first"));
                once.OnTriggered.To(() => _heard.Add("again"));
                once.CheckTrigger();
            }
        });
        Assert.Equal(["first", "again"], _heard);
    }
}
