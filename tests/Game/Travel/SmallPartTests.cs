/*
 * Tries small parts of the game one at a time: web pages, the machine's time zone and address,
 * some controls, the values known at the start and the saving of pictures. Tests that need
 * managers build them into a scene first, because the Instance properties are read right
 * afterwards. Where events matter, handlers write into _told, which is compared as a whole at the
 * end, so a second call that ought to do nothing shows as an extra entry.
 */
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
        // No address is set yet, so this opens nothing; the single link counted below comes from
        // the later call.
        page.OpenWindowsWebView();
        page.SetUrl = "http://a.example/x";
        page.OpenWebViewPanel();
        // This way of closing keeps the address, so the next opening tells it again.
        // CloseWebViewPanel forgets it, which is why the last entry is "open " with nothing behind
        // it.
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
    public void The_machine_says_where_it_stands()
    {
        _stage.Show(static _ => { });
        var zone = _stage.World.Clock.Calendar.LocalTimeZone;
        // BaseUtcOffset leaves daylight saving out, so the offset in seconds is the same all year.
        Assert.Equal(zone.BaseUtcOffset.TotalSeconds, DroMelGamesAndroid.GetUtcOffset());
        var own = CheckCountryCode.IPManager.GetLocalIPAddress();
        // A machine without a network may give an empty text; anything else has to be a valid
        // address.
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
        // The first run empties the state, so the second finds nothing to raise and "shop" is told
        // once.
        way.RunKey();
        Assert.Equal("", way.State);
        var button = new BasicFunctionControl();
        button.OnClick.To(() => _told.Add("click"));
        button.ButtonClick();
        var wait = scene.Add(new CaptchaRemainTimeCheck { Key = "code" });
        wait.OnRemainTime.To(left => _told.Add($"{left} s"));
        // The time is told once in all, although it is set here and asked for again after the key
        // was emptied.
        wait.SetRemainTimeBySec(30);
        wait.Key = "";
        wait.CheckRemainTime("code");
        var picture = new ImageControl { TargetItem = scene.Child("Picture").Add(new Image()), ShiftIndex = 3 };
        // ShiftIndex must not show in the level read back: it stays 2 and does not become 5.
        picture.Level = 2;
        Assert.Equal(2, picture.Level);

        var list = scene.Child("Countries").At(0, 0, 300, 900);
        list.Add(new RowLayout { Upright = true });
        var form = new ForgetAccountPasswordControl { _Root = list };
        form._OnStart.To(() => _told.Add("countries"));
        form.OpenPanel();
        // No frame runs before the rows are measured, so ResetLayout has to place them itself.
        // Rows lie 44 apart, the first one higher.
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
        // The index asked for without an argument must be that of the language just set, here
        // Spanish.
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
        // A fresh temporary folder keeps the test from writing among the real pictures of whoever
        // runs it.
        _stage.World.Device.PictureFolder = Directory.CreateTempSubdirectory("pictures").FullName;
        using var picture = new Texture(2, 2);
        var file = DroMelGamesAndroid.SavePicture(picture, "mine.png");
        Assert.Equal((Path.Combine(_stage.World.Device.PictureFolder, "mine.png"), true), (file, File.Exists(file)));
    }
}
