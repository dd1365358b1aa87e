/*
 * Tests FacebookProxy against a network double that answers at once, so results can be checked
 * without waiting. The proxy reaches the network through the static FacebookProxy.Service, which
 * the constructor sets to the double and Dispose sets back to NoFacebook. The double records what
 * each limited login asked for, while the proxy's own events are gathered in a list of words.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LimitedLoginTests : IDisposable
{
    readonly Stage _stage = new();
    readonly Network _network = new();

    /// <summary>
    /// The field initializers have run by now, so the double exists before the proxy can use it.
    /// </summary>
    public LimitedLoginTests() => FacebookProxy.Service = _network;

    public void Dispose()
    {
        FacebookProxy.Service = new NoFacebook();
        _stage.Dispose();
    }

    /// <summary>A signed token that somebody has kept must not open an account again.</summary>
    [Fact]
    public void Each_limited_login_asks_for_little_and_by_a_word_of_its_own()
    {
        var (proxy, told) = (new FacebookProxy(), new List<string>());
        _stage.Show(scene => scene.Add(proxy));
        proxy.OnFBLogin.To(() => told.Add("in"));
        proxy.OnToken.To(told.Add);
        proxy.LoginLimited();
        proxy.LoginLimited();
        // The tracking login asks for no permissions, recorded as an empty text, and answers
        // through OnToken, not OnFBLogin.
        proxy.LoginTrackingPreference();
        Assert.Equal(["public_profile", "public_profile", ""], _network.Asked.Select(static login => login.Permissions));
        // Short nonces are dropped before counting, so 3 means that each is at least 8 characters
        // long and none repeats.
        Assert.Equal(3, _network.Asked.Select(static login => login.Nonce).Where(static nonce => nonce.Length >= 8).Distinct().Count());
        Assert.Equal(["in", "in", "Limited login is success"], told);

        told.Clear();
        FacebookProxy.SetAdvertiserTrackingEnabled(true);
        // The double cancels every ordinary login, which leads to the cancelled message.
        proxy.LoginTest();
        proxy.LogoutTest();
        Assert.True(_network.IsTracking);
        Assert.Equal(["[Log][Facebook] result is Cancelled .", "FB is logout"], told);
    }

    sealed class Network : IFacebookService
    {
        public List<(string Permissions, string Nonce)> Asked { get; } = [];

        public bool IsTracking { get; set; }

        public bool IsInitialized => true;

        public bool IsLoggedIn => false;

        public string AccessToken => "";

        public string UserId => "";

        public string AuthenticationToken => "";

        public void Initialize(Action done) => done();

        public void ActivateApp() { }

        public void LogIn(string[] permissions, Action<FacebookResult> done) => done(new(IsCancelled: true));

        public void LogInLimited(string[] permissions, string nonce, Action<FacebookResult> done)
        {
            Asked.Add((string.Join(' ', permissions), nonce));
            // A default result is not cancelled, so the proxy takes it as success.
            done(new());
        }

        public void LogOut() { }

        public void LogEvent(string name, float valueToSum, Dictionary<string, object?> parameters) { }

        public void LogPurchase(float amount, string currency, Dictionary<string, object?> parameters) { }
    }
}
