using System.Net;
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What scenes and developers may ask of small parts that say little by themselves.</summary>
public sealed class SmallPartTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_page_can_be_put_aside_and_read_elsewhere()
    {
        var (page, panel) = (new NewWebViewSwitcher(), new NewWebViewPanel());
        _stage.Show(scene => scene.Add(page));
        page.OnOpenWebUrl.To(address => _told.Add($"open {address}"));
        page.OnCloseWebUrl.To(address => _told.Add($"close {address}"));
        page.OpenWindowsWebView();
        page.SetUrl = "http://a.example/x";
        page.OpenWebViewPanel();
        page.ReserveURLCloseWebViewPanel();
        page.OpenWebViewPanel();
        page.OpenWindowsWebView();
        page.CloseWebViewPanel();
        page.OpenWebViewPanel();
        Assert.Equal(
            "open http://a.example/x, close http://a.example/x, open http://a.example/x, close http://a.example/x, open ",
            string.Join(", ", _told)
        );
        Assert.Single(_stage.World.Device.OpenedLinks);
        // Where there is no room for a page, none is opened.
        panel.OpenWebViewPanel("http://a.example/x");
        panel.SetUrl = "papers/own";
        panel.OpenWebViewPanel();
        Assert.Equal("papers/own", panel.Url);
    }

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
        _stage.Utc += TimeSpan.FromHours(1);
        Assert.Equal(begin, AppStartTime.StartTime);
        var progress = new LoadingBarInfoEvent();
        progress.To(bar, static (b, info) => b.UpdateBarByWidth(info));
        progress.Raise(new(50, 0, 200));
        Assert.Equal(new Vector2(50, 20), bar.Owner.Size);
        new ImageControl { TargetItem = image }.SetAlpha(0.3f);
        Assert.Equal(0.3f, image.Alpha);
        new HallTypeController { text = label }.SetHallTypeText(2);
        Assert.Equal("Golden Hall", label.Text);
        wait.OnWaitEndToSpecialSceneInvoke.To(() => _told.Add("begun"));
        wait.DoOnWaitEndToSpecialSceneInvoke();
        wait.waitRpcInfo = [new() { method = "profile" }, new() { method = "profile" }];
        wait.ChkWaitRpcInfo("profile");
        Assert.False(wait.IsWaitEnd);
        wait.ChkWaitRpcInfo("profile");
        Assert.True(wait.IsWaitEnd);
        var button = new ButtonSwitcher { StateEvents = [new() { State = "Spin" }] };
        button.StateEvents[0].OnEnter.To(() => _told.Add("spin"));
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
        layout.ResetDefaultLayoutByForceRebuild();
        Assert.Equal(25, cells[1].LocalPosition.X - cells[0].LocalPosition.X);
        cells[0].Size = new(30, 20);
        layout.ResetLayoutByForceRebuild(row);
        Assert.Equal(30, cells[1].LocalPosition.X - cells[0].LocalPosition.X);
        row.LocalPosition = new(7, 8, 9);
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

    [Fact]
    public void The_machine_says_where_it_stands()
    {
        _stage.Show(static _ => { });
        var zone = _stage.World.Clock.Calendar.LocalTimeZone;
        Assert.Equal(zone.BaseUtcOffset.TotalSeconds, DroMelGamesAndroid.GetUtcOffset());
        var own = CheckCountryCode.IPManager.GetLocalIPAddress();
        Assert.True(own.Length == 0 || IPAddress.TryParse(own, out _));
    }

    [Fact]
    public void They_tell_how_they_stand()
    {
        var scene = _stage.Show(static scene => Managers.Build(scene, isOnline: false));
        SystemProxy.Instance.LanguageCode = "en";
        var way = new UICloseGoToProxy { OnStateEvents = [new() { key = "shop" }] };
        way.OnStateEvents[0].OnEvent.To(() => _told.Add("shop"));
        way.SetKey("shop");
        Assert.Equal(("shop", way.OnStateEvents[0]), (way.State, way.OnCurrentStatus));
        way.RunKey();
        way.RunKey();
        Assert.Equal("", way.State);
        var button = new BasicFunctionControl();
        button.OnClick.To(() => _told.Add("click"));
        button.ButtonClick();
        var wait = scene.Add(new CaptchaRemainTimeCheck { Key = "code" });
        wait.OnRemainTime.To(left => _told.Add($"{left} s"));
        wait.SetRemainTimeBySec(30);
        wait.Key = "";
        wait.CheckRemainTime("code");
        var picture = new ImageControl { TargetItem = scene.Child("Picture").Add(new Image()), ShiftIndex = 3 };
        picture.Level = 2;
        Assert.Equal(2, picture.Level);

        var list = scene.Child("Countries").At(0, 0, 300, 900);
        list.Add(new RowLayout { Upright = true });
        var form = new ForgetAccountPasswordControl { _Root = list };
        form._OnStart.To(() => _told.Add("countries"));
        form.OpenPanel();
        CellPhoneNumberItem.ResetLayout(list);
        Assert.Equal(44, list.Children[0].LocalPosition.Y - list.Children[1].LocalPosition.Y);
        Assert.Equal(["shop", "click", "30 s", "countries"], _told);
    }

    [Fact]
    public void The_game_knows_where_it_began_and_what_it_speaks()
    {
        _stage.World.Device.AppVersion = "1.2.3";
        _stage.Show(static scene => Managers.Build(scene, isOnline: false), "Boot");
        _stage.Step();
        var (system, boot) = (SystemProxy.Instance, Servers.Boot);
        system.Initialize();
        system.LanguageCode = "es";
        Assert.Equal(
            ("Boot", "1.2.3", DromelSystemLanguage.Spanish, system._MultiLanguageParameter!.GetLanguageIndex(SystemLanguage.Spanish)),
            (system.GameId, system.AppVersion, system.DromelLanguage, system.GetLanguageIndex())
        );
        // Until the gate has answered, all is asked for beside it.
        Assert.Equal((Servers.GateUrl, boot.GetRpcUri(), "ConnectError"), (boot.GateServer, boot.GetWebUrl, boot.GetMsg));
    }

    [Fact]
    public void A_picture_is_kept_among_the_player_s_own()
    {
        _stage.World.Device.PictureFolder = Directory.CreateTempSubdirectory("pictures").FullName;
        using var picture = new Texture(2, 2);
        var file = DroMelGamesAndroid.SavePicture(picture, "mine.png");
        Assert.Equal((Path.Combine(_stage.World.Device.PictureFolder, "mine.png"), true), (file, File.Exists(file)));
    }
}
