/*
 * Drives many small engine and game parts through one scene per test and compares what they set,
 * compute or raise. Event listeners write words into one list, so an assertion on it checks order
 * and number as well as content, and depends on what earlier steps of the same test left there.
 * Many parts are reached through a static Instance, which is why a test shows its scene before it
 * uses them. Stage and list are new for each test.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What scenes and developers may ask of small parts that say little by themselves.</summary>
public sealed class SpareSmallPartTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_scene_s_parts_do_as_they_are_asked()
    {
        var bar = new LoadingBarControl { width = 200 };
        var (image, label, wait) = (new Image(), new Label(), new WaitRpcProxy());
        var scene = _stage.Show(scene =>
        {
            scene.Add(new SystemProxy()).LanguageCode = "en";
            scene.Add(new PlayerProxy());
            scene.Child("Bar").At(0, 0, 10, 20).Add(bar);
            scene.Child("Image").Add(image);
            scene.Child("Label").Add(label);
            scene.Add(wait);
            scene.Add(new GameStarter()).TestUnload();
        });
        var begin = UTC.GetLocalTimeStamp();
        // The clock is moved on by an hour after the start, so the equality below shows that the
        // start time is remembered and not read from the clock again.
        _stage.Utc += TimeSpan.FromHours(1);
        Assert.Equal(begin, AppStartTime.StartTime);
        var progress = new LoadingBarInfoEvent();
        progress.To(bar, static (b, info) => b.UpdateBarByWidth(info));
        // The new width is 200 × 50 / 200 = 50, reckoned from the bar's own width of 200 and not
        // from the object's 10. The height of 20 stays.
        progress.Raise(new(50, 0, 200));
        Assert.Equal(new Vector2(50, 20), bar.Owner.Size);
        new ImageControl { TargetItem = image }.SetAlpha(0.3f);
        Assert.Equal(0.3f, image.Alpha);
        new HallTypeController { text = label }.SetHallTypeText(2);
        Assert.Equal("Golden Hall", label.Text);
        wait.OnWaitEndToSpecialSceneInvoke.To(() => _told.Add("begun"));
        wait.DoOnWaitEndToSpecialSceneInvoke();
        // The same method is awaited twice on purpose: one answer may strike off one entry and no
        // more, so the wait ends with the second.
        wait.waitRpcInfo = [new() { method = "profile" }, new() { method = "profile" }];
        wait.ChkWaitRpcInfo("profile");
        Assert.False(wait.IsWaitEnd);
        wait.ChkWaitRpcInfo("profile");
        Assert.True(wait.IsWaitEnd);
        var button = new ButtonSwitcher { StateEvents = [new() { State = "Spin" }] };
        button.StateEvents[0].OnEnter.To(() => _told.Add("spin"));
        // Both the assignment and the refresh that follows raise the entry event, hence "spin"
        // twice in the list.
        button.State = "Spin";
        button.RefreshState();
        Assert.Equal(["begun", "spin", "spin"], _told);
        AccountBind.TestFBBind();
        PlayerProxy.Instance.FBLoginAchi(new("", "", "", 3, 0, 70));
        Assert.Equal((true, 3, 70), (PlayerProxy.Instance.getIsFacebookConnected, PlayerProxy.Instance.class1, PlayerProxy.Instance.Chip));

        var row = scene.Child("Row").At(0, 0, 100, 100);
        row.Add(new RowLayout { Spacing = new(5, 0) });
        SceneObject[] cells = [row.Child("A").At(0, 0, 20, 20), row.Child("B").At(0, 0, 20, 20)];
        var layout = row.Add(new ForceRebuildLayoutControl());
        // Places are measured between centres: half of 20, the spacing of 5 and half of 20 make
        // 25. With the first cell 30 wide it is 15 + 5 + 10 = 30.
        layout.ResetDefaultLayoutByForceRebuild();
        Assert.Equal(25, cells[1].LocalPosition.X - cells[0].LocalPosition.X);
        cells[0].Size = new(30, 20);
        layout.ResetLayoutByForceRebuild(row);
        Assert.Equal(30, cells[1].LocalPosition.X - cells[0].LocalPosition.X);
        row.LocalPosition = new(7, 8, 9);
        // This control sits on the scene and is pointed at the row through rctLayout. Of the
        // position 7, 8, 9 it may clear Y alone.
        layout = scene.Add(new ForceRebuildLayoutControl { rctLayout = row });
        layout.ResetLayoutRectTransformY();
        Assert.Equal(new Vector3(7, 0, 9), row.LocalPosition);
    }

    [Fact]
    public void What_was_kept_is_told_or_forgotten()
    {
        _stage.Show(static scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Add(new AssetBundleSizeControl());
        });
        var sizes = AssetBundleSizeControl.Instance;
        sizes._OnAssetBundleTotalSizeSet.To(_told.Add);
        // A later size for the same name replaces the earlier one: "a" counts 1 MB and not 5 or 6,
        // and "b", given as text, adds 1048576 bytes, which is another 1 MB.
        sizes.ReceiveListData([new() { ["a"] = 5 << 20, ["b"] = "1048576" }, new() { ["a"] = 1 << 20 }]);
        sizes.SetTotalSize();
        Assert.Equal("2.00MB", Assert.Single(_told));

        LoadingInBoot.Instance.TestSetEmptySprite();
        Assert.Equal("testtesttest", LoadingControl.Instance.LoadInBootData.curLoadingSpriteName);
        Assert.Equal(
            ("push02", ""),
            (LocalPushProxy.Instance.parameter.GetKey("Leave3day", 0), LocalPushProxy.Instance.parameter.GetKey("", 0))
        );
        Assert.Equal(PushIDType.LeaveTooLong, LocalPushProxy.Instance.parameter.GetType("Leave3day"));
        Assert.Equal((true, false), (ReconnectProxy.IsMGString("mg"), ReconnectProxy.IsMGString("fg")));

        var platform = new PlatformChecker();
        // Listeners come before the part joins the scene, so that the step finds them in place.
        // The result is compared with RpcRequester.PlatformCode, so the test holds on either
        // platform.
        platform._OnAndroidPlatformEvent.To(() => _told.Add("a"));
        platform._OnWindowsPlatformEvent.To(() => _told.Add("pc"));
        _stage.World.Scenes.On[^1].Root.Child("Platform").Add(platform);
        _stage.Step();
        Assert.Equal(RpcRequester.PlatformCode, _told[^1]);

        var player = PlayerProxy.Instance;
        player.Name = "Ann";
        player.ClearCache();
        Assert.Equal("", player.Name);
        SystemProxy.Instance.CountryCode = "ES";
        FacebookProxy.Instance.FBDisconnect();
        Assert.Equal("", SystemProxy.Instance.CountryCode);
    }
}
