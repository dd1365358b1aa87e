/*
 * Tests what leads a player on: a reminder that picks one of four views, a guide that opens and
 * closes a prompt and frees a mask, and store packs that hold their request back until the guide
 * has begun. Each test builds its own stage, adds the proxies it needs and sets their state
 * directly. What follows only as time passes needs a stage.Run before it is checked.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LinkHintTests
{
    /// <summary>Which of the four views opens: 1 on arrival, 3 for many chips, none while the player wants to be left alone.</summary>
    [Theory]
    [InlineData(0, 100_000, true, false, 0, 1)]
    [InlineData(0, 100_000, false, false, 0, 3)]
    [InlineData(0, 99_999, false, false, 0, -1)]
    [InlineData(0, 100_000, true, true, 23.9, -1)]
    [InlineData(0, 100_000, false, true, 23.9, -1)]
    [InlineData(0, 100_000, true, true, 24, 1)]
    [InlineData(2, 100_000, true, false, 0, -1)]
    public void The_reminder_comes_when_it_is_due(int kind, double chips, bool arrives, bool isAsleep, double hours, int view)
    {
        using var stage = new Stage();
        ConnectFacebookHint hint = null!;
        var views = new List<SceneObject>();
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new PanelOrderManager());
            // The order of this list gives the view numbers of the cases. FindIndex turns the open
            // view back into its number, and -1 means that none is open.
            for (var i = 0; i < 4; i++)
                views.Add(scene.Child($"View {i}"));
            // They start switched off, so a view that is active in the end was opened by the hint.
            foreach (var one in views)
                one.Active = false;
            hint = scene.Add(
                new ConnectFacebookHint
                {
                    BuyQuarvelHint = views[0],
                    BootToLobbyHint = views[1],
                    NotEnoughChipHint = views[2],
                    TooMuchHint = views[3],
                }
            );
            hint.OnOpenPanel.To(hint, static h => h.OpenFaceBookHintIndex());
        });
        PlayerProxy.Instance.class1 = kind;
        // The limit itself counts: 100,000 chips open view 3, and one chip less opens nothing.
        PlayerProxy.Instance.AddChip(chips);
        if (isAsleep)
        {
            hint.PlayerPressDontHintBootToLobby = hint.PlayerPressDontHintTooMuch = true;
            // The wishes are set before the close and the clock is moved after it, so the hours
            // count from here. At 23.9 hours both kinds of reminder stay away, and at 24 the one
            // for arrival is back.
            hint.CloseAllFacebookHint();
            stage.Utc += TimeSpan.FromHours(hours);
        }

        hint.isBootToLobbyHint = arrives;
        hint.ShowLobbyFacebookHint();
        stage.Run(0.1);
        Assert.Equal(view, views.FindIndex(static one => one.Active));
        // One call uses up the mark of arrival, even when no view opens, so each arrival has to
        // set it anew.
        Assert.False(hint.isBootToLobbyHint);
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void The_prompt_of_heart_time_opens_once_at_a_time_and_closes_when_it_is_done()
    {
        using var stage = new Stage();
        var (guide, told) = (new GuideFingerProxy(), new List<int>());
        guide.OnHeartTimeGetPromptPanel.To(told.Add);
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(guide);
        });
        guide.CheckHeartTimeGetPromptPanel();
        guide.CheckHeartTimeGetPromptPanel();
        stage.Run(0.2);
        Assert.Equal([0], told);
        // Setting this to false, not to true, is what ends the prompt. The event then tells 1 for
        // closing, after the single 0 that two calls in a row brought for opening.
        guide.IsHeartAniFinish = false;
        stage.Run(0.2);
        Assert.Equal([0, 1], told);
    }

    [Fact]
    public void What_must_not_be_pressed_too_soon_is_free_when_the_finger_is_there()
    {
        using var stage = new Stage();
        var (guide, mask) = (new GuideFingerProxy(), new Image());
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene.Add(guide);
                scene.Child("Mask").Add(mask);
            },
            "Lobby"
        );
        // The guide has to hold the mask before the check begins. A tenth of a second later the
        // free spins are marked as on their way and the mask no longer blocks.
        guide.FreeSpinMask = mask;
        guide.CheckFreeSpinPanel();
        stage.Run(0.1);
        Assert.Equal((true, false), (guide.IsFreeSpinOnItsWay, mask.Enabled));
    }

    [Fact]
    public void What_a_pack_still_brings_is_asked_for_once_the_guide_has_begun()
    {
        using var stage = new Stage();
        var (guide, pack, asked) = (new GuideFingerProxy(), (CheckStorePack)null!, 0);
        CheckStorePack other = null!;
        stage.Show(
            scene =>
            {
                var requester = Managers.Build(scene, isOnline: false).Requester;
                scene.Add(guide);
                // Both packs share this requester, so asked is the sum of what they send.
                requester._OnReqSendEvent.To(() => asked++);
                pack = scene.Add(new CheckStorePack { _RpcRequester = requester });
                other = scene.Add(new CheckStorePack { _RpcRequester = requester, isInStartCall = false });
            },
            "Boot"
        );
        // Whoever is not to ask at the start asks only when something is still to come.
        other.Begin();
        other.CallApiPackCheck();
        // Begun before the guide, this pack sends nothing yet, but its wish is not lost: after
        // guide.Initial the request goes out during the next run, without a second Begin.
        pack.Begin();
        stage.Run(0.1);
        Assert.Equal((false, 0), (guide.IsInitialDone, asked));
        guide.Initial();
        stage.Run(0.1);
        Assert.Equal((true, 1), (guide.IsInitialDone, asked));

        // Whoever comes in by the first scene again is asked for again.
        (other.isInStartCall, guide.GoFromBoot) = (true, false);
        // This pack has sent nothing itself, yet it stays silent once the other one has asked.
        // After the static InBootCheck the same call sends its request at once, with no run in
        // between.
        other.Begin();
        Assert.Equal(1, asked);
        CheckStorePack.InBootCheck();
        other.Begin();
        Assert.Equal(2, asked);
    }
}
