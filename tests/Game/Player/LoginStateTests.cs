/*
 * Checks what SystemProxy and DeviceId show, keep and report while a Stage plays the machine under
 * them. Each test starts on a fresh temporary folder with a French device. A restart is played by
 * disposing the stage and calling Start again on the same folder, so whatever the second stage
 * knows must have come from the files of the first.
 */
using System.Globalization;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LoginStateTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("login").FullName;
    Stage _stage;

    public LoginStateTests() => _stage = Start();

    /// <summary>
    /// Asks for the instance at each use, so it follows a restart; within this class the name hides
    /// the System namespace.
    /// </summary>
    static SystemProxy System => SystemProxy.Instance;

    public void Dispose() => _stage.Dispose();

    Stage Start()
    {
        var stage = new Stage(_folder);
        // The culture is set before the scene is shown, so SystemProxy already finds it when it is
        // added.
        stage.World.Device.Culture = new CultureInfo("fr-FR");
        stage.Show(static scene => scene.Add(new SystemProxy()));
        return stage;
    }

    [Fact]
    public void Texts_are_read_in_the_chosen_language_and_a_missing_one_is_empty()
    {
        // The verbatim string holds a backslash and an n as two characters, and the lookup must
        // turn them into a real line break. The last column answers to "es", and an id without a
        // row, such as 1002, gives an empty text.
        System._MultiLanguageParameter = new() { Table = new Dictionary<string, string[]> { ["1001"] = [@"one\ntwo", "二", "二", "dos"] } };
        Assert.Equal("one\ntwo", System.GetMultiLanguageData(1001));
        Assert.Equal("tw", System.LanguageCode);
        Assert.Equal("二", System.GetMultiLanguageData("1001"));
        System.LanguageCode = "es";
        Assert.Equal(("dos", ""), (System.GetMultiLanguageData("1001"), System.GetMultiLanguageData("1002")));
    }

    [Theory]
    [InlineData("fr-FR", "US")]
    [InlineData("es-MX", "ES")]
    [InlineData("zh-CN", "CN")]
    [InlineData("zh-TW", "TW")]
    public void A_device_speaks_the_language_of_a_country(string culture, string country)
    {
        _stage.World.Device.Culture = new CultureInfo(culture);
        Assert.Equal(country, SystemProxy.GetDefaultLanguageCode());
    }

    /// <summary>The spaces between their words differ from one system to the next.</summary>
    [Theory]
    [InlineData("en-US", "en", "5:13PM 2026/12/29 PM05")]
    [InlineData("zh-TW", "en", "5:13PM 2026/12/29 PM05")]
    [InlineData("zh-TW", "es", "5:13p.m. 2026/12/29 p.m.05")]
    [InlineData("es-ES", "tw", "17:13 2026/12/29 下午05")]
    [InlineData("de-DE", "cn", "17:13 2026/12/29 下午05")]
    public void Dates_are_written_in_the_chosen_language(string device, string chosen, string written)
    {
        _stage.World.Device.Culture = new CultureInfo(device);
        System.LanguageCode = chosen;
        // Building the time with the proxy's own offset makes the clock read 17:13 whatever that
        // offset is.
        var time = new DateTimeOffset(2026, 12, 29, 17, 13, 0, System.UtcOffset).ToUnixTimeSeconds();
        string[] parts = ["{0:t}", "{0:yyyy/MM/dd}", "{0:tthh}"];
        Assert.Equal(
            written,
            string.Join(
                ' ',
                parts.Select(part => string.Concat(UTC.GetDate(time, part).Where(static letter => !char.IsWhiteSpace(letter))))
            )
        );
    }

    [Fact]
    public void The_login_outlives_the_program_and_its_tokens_stand_nowhere_in_the_clear()
    {
        (System._ZelkToken, System._RefreshToken, System._ZelkGameToken, System.CountryCode) = ("token-a", "token-b", "token-c", "TW");
        (System.ExpireTime, System.GameExpireTime, System.UserIP) = (500, 900, "10.0.0.7");
        _stage.Dispose();
        // The three tokens share the prefix "token-", so one search per file covers them all.
        foreach (var file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories))
            Assert.DoesNotContain("token-", File.ReadAllText(file));

        _stage = Start();
        Assert.Equal(
            ("token-a", "token-b", "token-c", "reverse"),
            (System._ZelkToken, System._RefreshToken, System._ZelkGameToken, System.CountryCodeFrom)
        );
        // The lower limit of 501 for the game's time lies at the very top of the range for the
        // other, so two swapped values would fail. The user's address, unlike these, is not kept.
        Assert.InRange(System.ExpireTime, 1, 501);
        Assert.InRange(System.GameExpireTime, 501, 901);
        Assert.Equal("", System.UserIP);
        System.DeleteServiceData();
        // Deleting the service data clears two tokens and their time but leaves the game's token,
        // and the country's source falls back from "reverse" to "native".
        Assert.Equal(
            ("", "", "token-c", 0, "native"),
            (System._ZelkToken, System._RefreshToken, System._ZelkGameToken, System.ExpireTime, System.CountryCodeFrom)
        );
    }

    [Fact]
    public void The_key_of_the_device_s_guest_moves_out_of_the_open_and_stays_the_same()
    {
        _stage.World.Store.Set("deviceId", "guest-key");
        _stage.World.Store.Flush();
        // The first round finds the key in the open store; the second finds it after a restart,
        // when the files no longer show it in plain text and it must come from where it was moved.
        for (var start = 0; start < 2; start++)
        {
            Assert.Equal("guest-key", DeviceId.Value);
            _stage.Dispose();
            foreach (var file in Directory.GetFiles(_folder))
                Assert.DoesNotContain("guest-key", File.ReadAllText(file));
            _stage = Start();
        }
    }

    [Fact]
    public void A_picture_of_the_screen_comes_among_the_player_s_own_one_at_a_time()
    {
        var pictures = Path.Combine(_folder, "pictures");
        _stage.World.Device.PictureFolder = pictures;
        // The second round comes while the first sharing has not been ended, so it must add no
        // file.
        for (var i = 0; i < 2; i++)
        {
            System.Screenshot();
            System.ShareScreenshot();
        }

        _stage.SavePicture("out/shared.png");
        _stage.Step();
        Assert.Single(Directory.GetFiles(pictures));
        Assert.True(System.ScreenSharing);
        System.EndScreenAndShare();
        // With the sharing ended and the clock five seconds on, the same two calls do yield a
        // second file.
        _stage.Utc += TimeSpan.FromSeconds(5);
        System.Screenshot();
        System.ShareScreenshot();
        _stage.SavePicture("out/shared.png");
        _stage.Step();
        Assert.Equal(2, Directory.GetFiles(pictures).Length);
    }

    [Fact]
    public void A_machine_that_runs_out_of_memory_is_noted()
    {
        _stage.World.Notices.MemoryLow.Raise();
        System.ReceiveMemoryWarning("little is left");
        // Both ways lead to the log, the device's notice and the direct call, and the text handed
        // to the latter is not part of its line.
        Assert.Equal(["[Log] OnLowMemory is call back !!", "[Log] ReceiveMemoryWarning is call back !!"], _stage.Errors);
    }

    [Fact]
    public void A_new_version_is_told_once()
    {
        var told = new List<string>();
        System._OnAppVersionChange.To(told.Add);
        // The first version has nothing to differ from and is not told; of the four assignments
        // just the step from 1.0 to 1.1 raises the event.
        foreach (var version in (string[])["1.0", "1.0", "1.1", "1.1"])
            System.AppVersion = version;
        Assert.Equal(["1.1"], told);
    }
}
