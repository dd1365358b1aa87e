/*
 * Starts the managers twice on one folder and checks what the second start makes of the first:
 * music muted, sounds untouched, reminders gone.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class NextStartTests
{
    [Fact]
    public void Music_stays_off_and_the_reminders_of_the_time_between_are_withdrawn()
    {
        var folder = Directory.CreateTempSubdirectory("start").FullName;
        using (var first = new Stage(folder))
        {
            first.Show(static scene => Managers.Build(scene, isOnline: false));
            first.Step();
            SharedInformationProxy.Instance.IsMusic = 0;
            first.World.Notices.Paused.Raise();
            Assert.Equal(3, Reminders);
        }

        using var second = new Stage(folder);
        second.Show(static scene => Managers.Build(scene, isOnline: false));
        second.Step();
        Assert.Equal(-80, second.World.Mixer.GetVolume("MusicVolumn"));
        Assert.Equal(0, second.World.Mixer.GetVolume("SoundVolumn"));
        Assert.Equal(0, Reminders);
    }

    /// <summary>
    /// Reads the stored list at each call, so it gives 3 after the pause and 0 after the second
    /// start.
    /// </summary>
    static int Reminders => PlayerPrefsUtility.LoadArrayData<object>("LateNotices")!.Length;
}
