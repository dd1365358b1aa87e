using SlotModule;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class SelquinEveningTests
{
    /// <summary>Four bars for any symbol, and eight for dragons.</summary>
    [Fact]
    public void A_whole_window_is_seen_as_long_as_its_own_music_plays()
    {
        using var evening = new Evening().Sit("Selquin");
        var (clock, banner) = (evening.Stage.World.Clock, default(KindOfKindEffect));
        evening.Server.Wish = "whole window";
        evening.Spin();
        evening.WaitFor(
            "the amount",
            () => (banner = evening.Stage.World.Scenes.FindAll<KindOfKindEffect>().FirstOrDefault()) is not null,
            40
        );
        var (start, kind) = (clock.Now, GameProxy.Instance.ShownResponse!.KindOfKindResult.KindID);
        evening.Stage.Run(1);
        Assert.True(banner!.AudioSource.IsPlaying);
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<Engine.AudioSource>(), static source =>
            source is { IsPlaying: true, Group: HouseSounds.MusicGroup }
        );
        evening.WaitFor("the end of it", () => !banner.Owner.ActiveInTree, 20);
        Assert.Equal(SelquinSheet.Sheet[kind].Letter is 'D' or 'H' or 'L' ? 14.22 : 7.11, clock.Now - start, 1.5);
    }

    [Fact]
    public void In_free_games_the_fire_burns_on_also_for_whoever_comes_back()
    {
        var evening = new Evening().Sit("Selquin");
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitFor("a free game", () => evening.IsIn("Selquin_FreeGame") && SlotsMachine.Instance.IsSpin, 100);
        evening.Stage.Run(0.5);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor(
            "the same game",
            () =>
            {
                if (evening.Sees("Got it"))
                    evening.Press("Got it");
                return evening.IsIn("Selquin_FreeGame") && SlotsMachine.Instance.IsSpin;
            },
            100
        );
        evening.Stage.Run(0.5);
        Assert.True(evening.Stage.World.Scenes.FindAll<FireFrame>()[0].FrameC.Active);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Whoever hurries sees what has won, and not the flames that have made it.</summary>
    [Fact]
    public void The_porcelain_dragon_does_not_breathe_on_what_is_paid()
    {
        using var evening = new Evening().Sit("Selquin2");
        var (isPaid, scenes) = (false, evening.Stage.World.Scenes);
        scenes.FindAll<Selquin2SpecialPayResultPlayer>()[0]._OnStart.To(_ => isPaid = true);
        evening.Server.Wish = "lid";
        evening.Spin();
        evening.WaitFor(
            "the lid",
            () =>
            {
                SlotsMachine.Instance.Owner.Get<SpinButton>()?.Hurry();
                return isPaid;
            },
            60
        );
        evening.Stage.Run(0.3);
        Assert.DoesNotContain(scenes.FindAll<AnimationEffect>(), static e =>
            e.Owner.ActiveInTree && e.Owner.FindObject("Flames") is not null
        );
    }
}
