/*
 * Plays the start screen as a player would: an Evening joins a stage to a house server, texts are
 * pressed, written and waited for, and most ways in end at the Lobby scene. Its Server lets a test
 * read sent messages, plan refusals or change a wallet, while the proxies' Instance properties
 * show what the game itself believes. Tests that bring their own login service put it into a
 * static property before the Evening is made, and Dispose sets it back.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Ways in that go through more than a press or two.</summary>
public sealed class LoginWayTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case and disposes it afterwards, so a service left
    /// in these static properties can't answer the next test's login.
    /// </summary>
    public void Dispose()
    {
        FacebookProxy.Service = new NoFacebook();
        AppleLoginProxy.Service = null;
    }

    /// <summary>
    /// Meets each refusal on the way: no number, no code, a wrong code. The terms are at first only
    /// read, without an offer to agree, and agreed to once the phone is chosen.
    /// </summary>
    [Fact]
    public void A_phone_from_any_country_can_sign_in()
    {
        using var evening = new Evening();
        evening.Press("Our terms");
        evening.WaitFor("Terms of service");
        Assert.False(evening.Sees("I agree"));
        evening.Press("Back");
        evening.Press("Phone number");
        evening.Press("I agree");
        // The button carries the prefix in force, so it is found as +1 first and as +34 after
        // Spain; the second press leads to a prefix typed by hand.
        evening.Press("+1");
        evening.WaitFor("Spain");
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture("out/login-countries.png");
        evening.Press("Spain");
        evening.Press("+34");
        evening.Write("Another prefix", "+81");
        evening.Stage.World.Input.KeyDown(Key.Enter);
        evening.Stage.Run(0.1);
        evening.Press("Sign in");
        evening.WaitFor("Please enter your phone number.");
        evening.Write("Phone number", "0901234567");
        evening.Press("Sign in");
        evening.WaitFor("Please enter the code from the message.");
        evening.Press("Send code");
        evening.WaitFor("the pause before another code", () => !evening.Sees("Send code"));
        evening.Stage.World.Scenes.FindAll<LoginDesk>()[0].StartOver();
        evening.Press("Phone number");
        evening.WaitFor("Code from the message");
        Assert.Equal(("+81", ""), (LoginPhone.Instance.CountyCode, LoginPhone.Instance.Tel));

        evening.Write("Phone number", "0901234567");
        // The last message is the one asked for before starting over. The number loses its leading
        // zero behind the prefix: +81 and 0901234567 give +81901234567.
        var (phone, text, _) = evening.Server.Outbox.Messages[^1];
        Assert.Equal("+81901234567", phone);
        evening.Write("Code from the message", "1");
        evening.Press("Sign in");
        evening.WaitFor("The code is wrong.");
        evening.Press("OK");
        evening.Write("Code from the message", new([.. text.Where(char.IsAsciiDigit)]));
        evening.Press("Sign in");
        evening.WaitForScene("Lobby");
    }

    /// <summary>
    /// The pause between two codes has to outlive the program. The short run before the last
    /// assertion gives the button time to appear, so that its absence means something.
    /// </summary>
    [Fact]
    public void Whoever_ends_the_game_after_asking_for_a_code_still_has_to_wait_for_the_next()
    {
        using var evening = new Evening();
        evening.Press("Phone number");
        evening.Press("I agree");
        evening.Write("Phone number", "0901234567");
        evening.Press("Send code");
        evening.WaitFor("the pause before another code", () => !evening.Sees("Send code"));
        using var later = evening.ComeBackAfterPowerCut();
        later.Press("Phone number");
        later.WaitFor("Code from the message");
        later.Stage.Run(0.2);
        Assert.False(later.Sees("Send code"));
    }

    /// <summary>The second code is told in the same words whatever was asked.</summary>
    [Theory]
    [InlineData("999", "Nothing to read")]
    [InlineData("413", "This feature is resting")]
    public void Terms_of_which_the_server_has_no_pages_can_still_be_agreed_to(string code, string told)
    {
        using var evening = new Evening();
        // Has to be planned before the terms are asked for; the text of the refusal is then what
        // the player reads.
        evening.Server.Faults.Plan("/api/useRegulations/list", Fault.Refuse(code, told));
        evening.Press("Play now");
        evening.WaitFor(told);
        evening.Press("OK");
        evening.Press("I agree");
        evening.WaitForScene("Lobby");
    }

    [Fact]
    public void Who_comes_by_the_network_finds_his_own_account_and_is_shown_which_one_he_left()
    {
        using var evening = new Evening();
        evening.Press("Zelk Pass");
        evening.Press("I agree");
        evening.WaitFor("One name and one password");
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/login-pass.png");
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.WaitFor("the way back", () => evening.Sees("Play now"));
        Assert.Equal("", SharedInformationProxy.Instance.LoginType);

        evening.Press("Play now");
        evening.WaitForScene("Lobby");
        var guest = PlayerProxy.Instance.Name;
        evening.Server.House.Do(static turn => turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 7_000, "test"));
        evening.WaitFor("the gold", static () => PlayerProxy.Instance.Gold == 7_000);
        // Set by hand so that there is something to lose: the change of account has to empty it,
        // as is asserted after the next login.
        SystemProxy.Instance._ZelkGameToken = "opens the guest's games";
        LogoutProxy.Instance.LogoutToBoot();
        // Ann is new to the house, so this password becomes her account's own, and secret 2 is
        // refused for it further down.
        SignIn("secret 1");
        evening.WaitForScene("Lobby");
        Assert.Equal("", SystemProxy.Instance._ZelkGameToken);
        evening.WaitFor("Until now");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/login-changed.png");
        var (id, name) = (PlayerProxy.Instance.Id, PlayerProxy.Instance.Name);
        Assert.True(evening.Sees(guest) && evening.Sees(name) && guest != name);
        Assert.True(evening.Sees("1,007,000"));

        evening.Press("Continue");
        LogoutProxy.Instance.LogoutToBoot();
        SignIn("secret 2");
        evening.WaitFor("with another password");
        evening.Write("Password", "secret 1");
        evening.Press("Sign in");
        evening.WaitForScene("Lobby");
        Assert.Equal((id, false), (PlayerProxy.Instance.Id, evening.Sees("Until now")));
        Assert.Empty(evening.Stage.Errors);

        // Leaves the outcome to the caller, who waits for the Lobby or a refusal. Consent was
        // given earlier in the evening and isn't asked for again.
        void SignIn(string password)
        {
            evening.Press("Zelk Pass");
            evening.Write("Account name", "Ann");
            evening.Write("Password", password);
            evening.Press("Sign in");
        }
    }

    /// <summary>
    /// STATE is replaced by the state that the login has sent out. A token counts when that state
    /// comes back with it, in either order, and is unescaped: a%7Cbc gives a|bc. Another state, a
    /// missing token or an error in the query ends as cancelled.
    /// </summary>
    [Theory]
    [InlineData("#access_token=a%7Cbc&expires=9&state=STATE", "a|bc")]
    [InlineData("?#state=STATE&access_token=abc", "abc")]
    [InlineData("#access_token=abc&state=0", "cancelled")]
    [InlineData("#state=STATE", "cancelled")]
    [InlineData("?error=denied&access_token=abc", "cancelled")]
    public void The_network_s_page_brings_the_token_of_the_login_that_has_opened_it_or_none(string answer, string told)
    {
        const string back = "https://zelk.example/back";
        using var stage = new Stage();
        FacebookWebLoginProxy page = null!;
        stage.Show(scene =>
        {
            scene.Add(new SharedInformationProxy());
            scene.Add(new FacebookProxy());
            page = scene.Add(new FacebookWebLoginProxy());
        });
        SharedInformationProxy.Instance.FBRedirectUrl = back;
        var (state, heard) = ("", "");
        // This template makes the address two words, the second being the state, so the listener
        // below can cut it out at the space.
        FacebookProxy.baseWebLoginUrl = "{0} {1}";
        FacebookProxy.Instance.OnLoginWebUrlEvent.To(address => state = address.Split(' ')[1]);
        FacebookProxy.Instance.OnFBLogin.To(() => heard += FacebookProxy.Instance.Token);
        FacebookProxy.Instance.Login(() => heard += "cancelled");
        // The right state at an address other than the redirect must go unheard, or something
        // would stand in front of the expected text.
        page.AnalyticRedirectUrlAccessToken($"https://network.example/login#access_token=x&state={state}");
        // The same answer comes twice; were the second one taken too, heard would be abcabc
        // instead of abc.
        for (var i = 0; i < 2; i++)
            page.AnalyticRedirectUrlAccessToken(back + answer.Replace("STATE", state));
        Assert.Equal(told, heard);
    }

    [Fact]
    public void A_guest_links_his_accounts_and_the_first_link_brings_chips()
    {
        using var evening = new Evening().EnterLobby();
        var chips = PlayerProxy.Instance.Chip;
        evening.Press(evening.Stage.World.Scenes.Find("To menu")!.Position);
        evening.Press("Settings");
        evening.Press("Link Zelk Pass");
        evening.WaitFor("One name and one password");
        Assert.Contains(evening.Stage.World.Scenes.FindAll<AccountBind>(), static account => account.WaitFBOK);
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Stage.Run(0.5);
        Assert.False(PlayerProxy.Instance.getIsFacebookConnected);

        evening.Press("Link Zelk Pass");
        evening.Write("Account name", "Ann");
        evening.Write("Password", "secret 1");
        // Not every server says whose account it is, and what it has brought.
        evening.Server.Faults.Plan(
            "/api/me/bindAccount",
            Fault.Reword(static reply => Array.ForEach(["uid", "getFbChip", "chip"], name => reply["data"]!.AsObject().Remove(name)))
        );
        evening.Press("Sign in");
        evening.WaitFor("Your Zelk Pass is linked.");
        evening.Stage.SavePicture("out/settings-linking.png");
        evening.Press("Link Zelk Chat");
        evening.WaitFor("the messenger", static () => PlayerProxy.Instance.GetIsLineConnected);
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/settings-linked.png");
        Assert.False(evening.Sees("Link Zelk Pass"));
        // Exactly 50,000 after two links, so the second has added nothing. The amount arrives
        // although the reply to the first no longer names it.
        Assert.Equal(chips + 50_000, PlayerProxy.Instance.Chip);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// This computer shows the user's name and waits for a confirmation, and cancelling there leads
    /// back to the choices. Playing as a guest afterwards must give another id than the machine's
    /// account.
    /// </summary>
    [Theory, InlineData("Zelk Chat"), InlineData("This computer")]
    public void Whom_the_machine_knows_needs_no_password(string way)
    {
        using var evening = new Evening();
        evening.Press(way);
        evening.Press("I agree");
        if (way == "This computer")
        {
            evening.WaitFor(Environment.UserName);
            evening.Press("Cancel");
            evening.Press(way);
            evening.Press("Sign in");
        }

        evening.WaitForScene("Lobby");
        var id = PlayerProxy.Instance.Id;
        LogoutProxy.Instance.LogoutToBoot();
        evening.Press("Play now");
        evening.WaitForScene("Lobby");
        Assert.NotEqual(id, PlayerProxy.Instance.Id);
    }

    /// <summary>Other servers know nothing of this house's own services.</summary>
    [Fact]
    public void What_a_server_does_not_name_is_not_offered()
    {
        using var evening = new Evening();
        evening.WaitFor("Zelk Pass");
        FacebookProxy.baseWebLoginUrl = "";
        // Leaving for the phone page and starting over makes the desk decide anew what to offer,
        // now with an empty address.
        evening.Stage.World.Scenes.FindAll<LoginDesk>()[0].Open(LoginPage.Phone);
        evening.Stage.World.Scenes.FindAll<LoginDesk>()[0].StartOver();
        evening.Stage.Run(0.1);
        Assert.False(evening.Sees("Zelk Pass") || evening.Sees("Zelk Chat") || evening.Sees("This computer"));
    }

    [Fact]
    public void A_build_with_the_network_s_software_asks_it_and_a_login_can_be_given_up()
    {
        var network = new Network();
        // AccessToken is still empty, which LogIn answers as cancelled, so the first press on Zelk
        // Pass leads back to the choices. With a token set, the house is asked and refuses it.
        FacebookProxy.Service = network;
        using var evening = new Evening();
        evening.Press("Zelk Pass");
        evening.Press("I agree");
        evening.WaitFor("the way back", () => evening.Sees("Play now"));
        Assert.Equal("", SharedInformationProxy.Instance.LoginType);

        network.AccessToken = "unknown";
        evening.Press("Zelk Pass");
        evening.WaitFor("This way of signing in is not available");
        Assert.Equal("public_profile email", network.Asked);
        evening.Press("OK");
        evening.Press("Play now");
        evening.WaitForScene("Lobby");
        // The service had let the player in with the unknown token, so this holds only because
        // LogOut was called since.
        Assert.False(network.IsLoggedIn);
    }

    [Fact]
    public void The_device_s_own_account_is_handed_on_to_the_game_s_servers()
    {
        var service = new DeviceMaker { Known = new("ann", "code", "token") };
        AppleLoginProxy.Service = service;
        using var evening = new Evening();
        evening.Press("This computer");
        evening.Press("I agree");
        evening.WaitForScene("Lobby");
        Assert.Equal("AP", PlayerProxy.Instance.RegType);
    }

    sealed class DeviceMaker : IAppleService
    {
        public AppleCredential? Known { get; set; }

        public void LogIn(Action<AppleCredential?> done) => done(Known);
    }

    /// <summary>Lets whoever has a token in.</summary>
    sealed class Network : IFacebookService
    {
        public string Asked { get; private set; } = "";

        public bool IsInitialized { get; private set; }

        public bool IsLoggedIn { get; private set; }

        public string AccessToken { get; set; } = "";

        public string UserId => "7";

        public string AuthenticationToken => "";

        public void Initialize(Action done)
        {
            IsInitialized = true;
            done();
        }

        public void ActivateApp() { }

        /// <summary>
        /// Calls back before it returns. An empty AccessToken means both not logged in and a
        /// cancelled result.
        /// </summary>
        public void LogIn(string[] permissions, Action<FacebookResult> done)
        {
            Asked = string.Join(' ', permissions);
            IsLoggedIn = AccessToken.Length > 0;
            done(new(IsCancelled: !IsLoggedIn));
        }

        public void LogOut() => IsLoggedIn = false;

        public void LogEvent(string name, float valueToSum, Dictionary<string, object?> parameters) { }

        public void LogPurchase(float amount, string currency, Dictionary<string, object?> parameters) { }
    }

    [Fact]
    public void A_scene_chooses_what_follows_a_login_by_its_name()
    {
        using var stage = new Stage();
        stage.Show(static scene => scene.Add(new FacebookProxy { StateLoginEvent = [new("link")] }));
        var facebook = FacebookProxy.Instance;
        facebook.FBLoginState = "link";
        // No event carries this name, so the state stays at link.
        facebook.FBLoginState = "nothing";
        Assert.Equal(("link", ""), (facebook.FBLoginState, facebook.Id));
    }
}
