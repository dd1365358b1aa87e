/*
 * Leads a player through the settings of the lobby: sounds, questions, gift codes, phone,
 * language, leaving and deleting the account. The first test is one long path in which later steps
 * need earlier ones, such as a code that must have been used before it can be refused. The others
 * look at single moments, like a spin still running or an answer that comes late. Open gets to the
 * menu from the lobby, Redeem and Enter handle a gift, and Look waits for a page to settle and
 * saves its picture.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class SettingsEveningTests
{
    [Fact]
    public void A_player_sets_the_game_up_redeems_a_code_links_a_phone_and_is_forgotten()
    {
        using var evening = new Evening().EnterLobby();
        Open(evening);
        Look(evening, "settings");
        // The header's switch tells of the same sounds.
        var sounds = evening.Stage.World.Scenes.FindAll<FeatureMainUI_Setting_Sound>()[0];
        var silent = evening.Stage.World.Scenes.Find("🔊")!.FindObject("Off")!;
        // Ends with true, so the sounds are on again for the rest of the evening. The mark of the
        // header must be seen exactly when they are off.
        foreach (var isOn in (bool[])[false, true])
        {
            sounds.SwitchAudioButton(isOn);
            Assert.Equal(!isOn, silent.Active);
        }

        evening.Press("Questions");
        evening.Press("How do I get more chips?");
        evening.WaitFor("New levels");
        Look(evening, "questions");
        evening.Press("How are the results of the games made?");
        evening.Stage.Run(0.2);
        evening.Press("By chance alone");

        evening.Press("Gift codes");
        Redeem(evening, "nothing", "This code does not exist.");
        Redeem(evening, "welcome", "Enjoy your gift!");
        evening.WaitFor("100,000");
        Look(evening, "gift");
        Enter(evening);
        // The total includes the 100,000 that the window has just shown.
        evening.WaitFor("the gift", static () => PlayerProxy.Instance.Chip == 1_100_000);
        Redeem(evening, "zelk2026", "Enjoy your gift!");
        Enter(evening);
        evening.WaitFor("the diamonds", static () => PlayerProxy.Instance.Dimond == 150);
        // The code was redeemed in small letters above, so the refusal also shows that capitals
        // make no difference.
        Redeem(evening, "Welcome", "You have used this code already.");
        Look(evening, "codes");

        evening.Press("Settings");
        evening.Press("Link my phone");
        evening.Write("Phone number", "0912345678");
        evening.Press("Send code");
        evening.WaitFor("the message", () => evening.Server.Outbox.Messages.Count > 0);
        Look(evening, "phone");
        // Takes the last word with a digit in it from the newest message, and the next line keeps
        // only its digits, so a full stop or bracket around the code does no harm.
        var code = evening.Server.Outbox.Messages[^1].Text.Split(' ').Last(static word => word.Any(char.IsDigit));
        evening.Write("Code", new string([.. code.Where(char.IsDigit)]));
        evening.Press("Link");
        evening.WaitFor("the phone", static () => PlayerProxy.Instance.GetTelStatus == PhoneBindRequest.Verified);

        Look(evening, "linked");
        evening.Press("Change phone");
        evening.Press("Got it");
        evening.Write("Phone number", "0955555555");
        evening.Press("Send code");
        // The first code was sent only moments ago, so a second one is refused with the time from
        // which it is possible.
        evening.WaitFor("The next code can be sent at");
        evening.Press("OK");
        Look(evening, "change");
        // The new number was never confirmed, so the first must still be linked. It is kept with
        // +1 in place of its leading zero.
        Assert.Equal("+1912345678", PlayerProxy.Instance.GetTel);
        evening.Press(evening.Stage.World.Scenes.Find("Dialog settings.changePhone")!.FindAll<Button>()[0].Owner.Position);

        evening.Press("Language");
        Look(evening, "language");
        Assert.True(evening.Stage.World.Scenes.FindAll<SelectLanguagePanelAPI>()[0].IsGetLanguage);
        evening.Press("Español");
        evening.WaitFor("Favoritos");
        // From here on the texts are Spanish, and entries have to be pressed by their Spanish
        // names.
        Open(evening, "Ajustes");
        Look(evening, "spanish");
        evening.Press("Eliminar cuenta");
        Look(evening, "delete");
        evening.Stage.Run(6);
        evening.Press("Eliminar");
        evening.WaitForScene("Boot");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_player_reloads_the_game_only_when_he_means_to_and_tells_the_house_what_he_thinks()
    {
        using var evening = new Evening().EnterLobby();
        Open(evening);
        evening.Press("Reload the game");
        Look(evening, "reload");
        evening.Press("Cancel");
        // A reload that came in spite of Cancel would have a second to show itself before the
        // scene is checked.
        evening.Stage.Run(1);
        Assert.Equal("Lobby", evening.Scene);
        evening.Press("Tell us");
        evening.WaitFor("Your line to us");
        Look(evening, "tell");
        evening.Stage.World.Input.KeyDown(Key.Escape);
        // The page has to be gone first, or the wait after the next call would be satisfied by the
        // old one.
        evening.WaitFor("the page to close", () => !evening.Sees("Your line to us"));
        // This control is made by hand and belongs to no scene; its method must still lead to the
        // same page as the button.
        new SettingPanelUIControl { RpcRequester = new() }.OpenFaceBookMessager();
        evening.WaitFor("Your line to us");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_opens_the_settings_during_a_spin_finds_his_account_there_once_it_is_over()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Spin();
        evening.Press(evening.Stage.World.Scenes.Find("To menu")!.Position);
        evening.Press("Settings");
        evening.WaitFor("Your game is still being played.");
        Assert.False(evening.Sees("Delete account"));
        // Nothing is pressed in between: the page that is already open has to change by itself
        // when the spin is over.
        evening.WaitFor("Delete account");
        Assert.False(evening.Sees("Your game is still being played."));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Languages_that_were_long_in_coming_are_not_shown_to_whoever_has_left_the_settings()
    {
        using var evening = new Evening().EnterLobby();
        Open(evening);
        // The delay is planned before the press that asks for the list, so that Escape closes the
        // page while the answer is still on its way.
        evening.Server.Faults.Plan("setting.getLanguageList", Fault.Slow(TimeSpan.FromSeconds(0.5)));
        evening.Press("Language");
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Stage.Run(0.1);
        evening.Stage.World.Input.KeyUp(Key.Escape);
        var languages = evening.Stage.World.Scenes.FindAll<SelectLanguagePanelAPI>()[0];
        // Without waiting for the answer the check below would pass just because no language had
        // come yet.
        evening.WaitFor("the answer", () => languages.IsGetLanguage);
        evening.Stage.Run(0.5);
        Assert.False(evening.Sees("Español"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_on_a_slow_line_opens_nothing_else_until_he_is_gone(bool forGood)
    {
        using var evening = new Evening().EnterLobby();
        Open(evening);
        // The line is slow only for what is sent in the next 0.2 seconds, which is the request to
        // leave. It is fast again before the wheel is pressed, so the wheel would open at once if
        // it were allowed to.
        var line = evening.Stage.World.Of<SlowLine>();
        line.Shortest = line.Longest = 8;
        if (forGood)
            DeleteAccountProxy.Instance.SendDeleteAccount();
        else
            LogoutProxy.Instance.LogoutToBoot();
        evening.Stage.Run(0.2);
        line.Shortest = line.Longest = 0;
        // Dialogs are closed so that none of them lies over the wheel and takes the press in its
        // place.
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        evening.Press("Wheel");
        evening.WaitFor("Play now", 20);
    }

    /// <summary>
    /// The entry is pressed by its text, so the caller has to give it in the language that is set.
    /// </summary>
    static void Open(Evening evening, string entry = "Settings")
    {
        evening.WaitForScene("Lobby");
        evening.Press(evening.Stage.World.Scenes.Find("To menu")!.Position);
        evening.Press(entry);
        evening.Stage.Run(0.5);
    }

    /// <summary>The window that shows the gift goes with the key that is pressed first.</summary>
    static void Enter(Evening evening)
    {
        // The key is held for a single step, so the window must react to the first press.
        evening.Stage.World.Input.KeyDown(Key.Enter);
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(Key.Enter);
        evening.Stage.Run(0.3);
        Assert.False(evening.Sees("Enjoy your gift!"));
    }

    static void Redeem(Evening evening, string code, string told)
    {
        // Only a field that can be seen is taken, because pages that are hidden may have fields of
        // their own.
        var field = evening.Stage.World.Scenes.FindAll<TextField>().Find(static f => f.Owner.ActiveInTree)!;
        field.Text = code;
        evening.Press("Redeem");
        evening.WaitFor(told);
    }

    /// <summary>
    /// Waits 0.6 seconds so that movements are over before the picture is taken. The picture is
    /// saved for people to look at and compared with nothing.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/set-{name}.png");
    }
}
