using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class SlotAudioTests
{
    [Fact]
    public void The_greatest_win_is_heard_from_the_first_coin_to_the_last()
    {
        using var evening = new Evening();
        evening.Stage.PreparesSounds = true;
        var world = evening.Sit().Stage.World;
        world.Mixer.SetVolume(HouseSounds.MusicGroup, -80);
        var effect = world.Scenes.FindAll<HighScoreEffect>()[0];
        effect.Play(10_000, new BigWinEvent("win.epic", 100, 8, Rank: 4));
        var heard = new List<float>();
        for (var part = new float[AudioClip.Rate / 5]; effect.IsPlaying; heard.Add(part.Max(Math.Abs)))
        {
            evening.Stage.Run(0.1);
            world.Mixer.Mix(part);
        }

        Assert.True(heard.Count > 90);
        Assert.True(heard.Skip(1).Min() > 0.05f, $"silent after {heard.IndexOf(heard.Skip(1).Min()) / 10f} s");
    }

    [Fact]
    public void Reels_that_turn_once_more_are_heard_again()
    {
        using var evening = new Evening().Sit("Nepolar");
        var scenes = evening.Stage.World.Scenes;
        var (turns, sound) = (0, scenes.FindAll<AudioSource>().Find(static source => source.Owner.Name == nameof(SlotSounds.Spin))!);
        scenes.FindAll<SpinPlayer>()[0]._OnStart.Add(_ => turns++);
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitFor("another turn", () => turns == 2);
        evening.Stage.Step();
        Assert.True(sound.IsPlaying);
    }
}
