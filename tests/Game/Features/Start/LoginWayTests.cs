using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>Ways in that go through more than a press or two.</summary>
public sealed class LoginWayTests : IDisposable
{
    public void Dispose()
    {
        FacebookProxy.Service = new NoFacebook();
        AppleLoginProxy.Service = null;
    }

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
        evening.Press("+886");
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

    [Fact]
    public void Another_service_s_sign_in_comes_first_and_can_be_given_up()
    {
        var network = new Network();
        FacebookProxy.Service = network;
        using var evening = new Evening();
        evening.WaitFor("Facebook");
        evening.Stage.SavePicture("out/login-choice.png");
        evening.Press("Facebook");
        evening.Press("I agree");
        evening.WaitFor("the way back", () => evening.Sees("Play now"));
        Assert.Equal("", SharedInformationProxy.Instance.LoginType);

        network.AccessToken = "known";
        evening.Press("Facebook");
        evening.WaitFor("This way of signing in is not available");
        Assert.Equal("public_profile email", network.Asked);
        evening.Press("OK");
        evening.Press("Play now");
        evening.WaitForScene("Lobby");
        Assert.False(network.IsLoggedIn);
    }

    [Fact]
    public void Who_comes_by_another_service_finds_his_own_account_and_is_shown_which_one_he_left()
    {
        FacebookProxy.Service = new Network { AccessToken = "ann's" };
        var folder = Directory.CreateTempSubdirectory("network").FullName;
        using var evening = new Evening(
            folder,
            Evening.StartServer(folder, askNetwork: static (type, token) => $"{type} {token}")
        ).EnterLobby();
        var guest = PlayerProxy.Instance.Name;
        LogoutProxy.Instance.LogoutToBoot();
        evening.Press("Facebook");
        evening.WaitForScene("Lobby");
        evening.WaitFor("Until now");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/login-changed.png");
        var (id, name) = (PlayerProxy.Instance.Id, PlayerProxy.Instance.Name);
        Assert.True(evening.Sees(guest) && evening.Sees(name) && guest != name);

        evening.Press("Continue");
        LogoutProxy.Instance.LogoutToBoot();
        evening.Press("Facebook");
        evening.WaitForScene("Lobby");
        Assert.Equal((id, false), (PlayerProxy.Instance.Id, evening.Sees("Until now")));
    }

    [Fact]
    public void A_guest_links_his_social_account_once_he_has_signed_in_there()
    {
        var network = new Network();
        FacebookProxy.Service = network;
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("network").FullName, askNetwork: static (_, token) => token)
        ).EnterLobby();
        evening.Press(evening.Stage.World.Scenes.Find("To menu")!.Position);
        evening.Press("Settings");
        evening.Press("Link Facebook");
        evening.Stage.Run(0.5);
        Assert.False(PlayerProxy.Instance.getIsFacebookConnected);
        network.AccessToken = "ann";
        evening.Press("Link Facebook");
        evening.WaitFor("Your Facebook account is linked.");
        evening.Press("Link LINE");
        evening.WaitFor("the other network", static () => PlayerProxy.Instance.GetIsLineConnected);
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/settings-linked.png");
        Assert.False(evening.Sees("Link Facebook"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_device_s_own_account_is_handed_on_to_the_game_s_servers()
    {
        var service = new DeviceMaker();
        AppleLoginProxy.Service = service;
        using var evening = new Evening();
        evening.Press("Apple");
        evening.Press("I agree");
        evening.WaitFor("the way back", () => evening.Sees("Play now"));
        service.Known = new("ann", "code", "token");
        evening.Press("Apple");
        evening.WaitFor("This way of signing in is not available");
        var apple = AppleLoginProxy.Instance;
        Assert.Equal(("ann", "code", "token"), (apple.UserId, apple.AuthorizationCode, apple.IdentityToken));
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
}
