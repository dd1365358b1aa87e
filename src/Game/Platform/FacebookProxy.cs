using System.Globalization;
using System.Security.Cryptography;

/// <summary>
/// Signs the player in with the social network, by its software or on its page, and tells it what happens in the game.
/// </summary>
public sealed partial class FacebookProxy : MonoSingleton<FacebookProxy>, IForeignAccount
{
    static readonly string[] Permissions = ["public_profile", "email"];

    /// <summary>The login was given up, or went wrong.</summary>
    public readonly SceneEvent OnCancelled = new();

    /// <summary>The network knows the player; the game's own servers have still to be asked.</summary>
    public readonly SceneEvent OnFBLogin = new();

    /// <summary>With what came of a login, for developers.</summary>
    public readonly StringEvent OnToken = new();

    /// <summary>With the page on which the player can sign in without the network's software.</summary>
    public readonly StringEvent OnLoginWebUrlEvent = new();

    public readonly FacebookLoginErrEvent OnFBLoginErrEvent = new();

    /// <summary>The network knows the player no more.</summary>
    public readonly FacebookLogoutEvent OnFBLogoutEvent = new();

    /// <summary>The login has brought another account than the one that was played before.</summary>
    public readonly FacebookLoginChgEvent OnFBLoginChgEvent = new();

    /// <summary>The account that was played until the sign-in; it is told in the next scene.</summary>
    sealed class Left
    {
        public FacebookChangeInfo? Account;
    }

    /// <summary>The sign-in page, and what a login there has brought. Like the software's, it holds until the game ends.</summary>
    sealed class WebPage
    {
        public string Address = "",
            fbAk = "",
            fbId = "";
    }

    static WebPage Web => World.Of<WebPage>();

    static FacebookChangeInfo? _left
    {
        get => World.Of<Left>().Account;
        set => World.Of<Left>().Account = value;
    }

    public StatusLoginEvent[] StateLoginEvent { get; set; } = [];

    public StatusLoginEvent CurrentState { get; private set; } = new("");

    /// <summary>By its name. One that the scene does not have changes nothing.</summary>
    public string FBLoginState
    {
        get => CurrentState.State;
        set => CurrentState = Array.Find(StateLoginEvent, state => state.State == value) ?? CurrentState;
    }

    Action? cancelFun;

    /// <summary>The word by which a login on the page knows its own answer; empty without one.</summary>
    string _webState = "";

    /// <summary>A build for a machine with the network's software puts it here before its first scene.</summary>
    public static IFacebookService Service { get; set; } = new NoFacebook();

    /// <summary>
    /// The network's page for signing in, with a place for the address to which it leads back and one for the word that it has to
    /// bring along from there. Empty where the servers name none.
    /// </summary>
    public static string baseWebLoginUrl
    {
        get => Web.Address;
        set => Web.Address = value;
    }

    /// <summary>Whether players can sign in with the network at all.</summary>
    public static bool IsThere => Service is not NoFacebook || baseWebLoginUrl.Length > 0;

    public bool IsInitialized => Service.IsInitialized;

    public bool IsLoggedIn => Service.IsLoggedIn || Web.fbAk.Length > 0;

    public string Token => Service.AccessToken is { Length: > 0 } token ? token : Web.fbAk;

    public string FbJwtAk => Service.AuthenticationToken;

    protected override void Created()
    {
        base.Created();
        World.Notices.Resumed.Add(Activate);
    }

    protected override void Started() => Activate();

    protected override void Destroyed()
    {
        World.Notices.Resumed.Remove(Activate);
        base.Destroyed();
    }

    /// <summary>Whether a login can begin.</summary>
    public bool IsInitializeFB() => IsInitialized && (!IsLoggedIn || Token.Length > 0 || FbJwtAk.Length > 0);

    /// <param name="backFun">Undoes what the caller has begun, when the login is given up.</param>
    public void Login(Action backFun)
    {
        cancelFun = backFun;
        Login();
    }

    public void Login()
    {
        if (!IsInitialized)
            return;
        if (IsLoggedIn)
            OnFBLogin.Raise();
        else if (Service is NoFacebook && baseWebLoginUrl.Length > 0)
            WebLogin(cancelFun);
        else
            Service.LogIn(Permissions, Take);
    }

    public void WebLogin(Action? backFun)
    {
        (cancelFun, _webState) = (backFun, RandomNumberGenerator.GetHexString(32));
        OnLoginWebUrlEvent.Raise(
            string.Format(CultureInfo.InvariantCulture, baseWebLoginUrl, SharedInformationProxy.Instance.FBRedirectUrl, _webState)
        );
    }

    /// <summary>The page has led back, or was closed. Without a token, or with the answer to another login, the player is not signed in.</summary>
    public void EndWebLogin(string state, string token)
    {
        if (_webState.Length == 0)
            return;
        var isOwn = state == _webState;
        _webState = "";
        if (isOwn && token.Length > 0)
            FBLoginSuccess(token, "");
        else
            CancelLogin();
    }

    public void FBLoginSuccess(string token, string userId)
    {
        (Web.fbAk, Web.fbId) = (token, userId);
        OnFBLogin.Raise();
    }

    /// <summary>The game's servers take the player to his account there; until now another one was played on this device.</summary>
    public void LeaveAccount() => _left = FacebookChangeInfo.OfPlayer();

    public void TellChange()
    {
        if (_left is not { } left)
            return;
        _left = null;
        OnFBLoginChgEvent.Raise(new(left, FacebookChangeInfo.OfPlayer()));
    }

    public void CancelLogin()
    {
        OnCancelled.Raise();
        cancelFun?.Invoke();
    }

    public void LogOut()
    {
        var wasIn = IsLoggedIn;
        FBLogOut();
        FBDataClean();
        if (wasIn)
            OnFBLogoutEvent.Raise(default);
    }

    public void FBLogOut()
    {
        if (Service.IsLoggedIn)
            Service.LogOut();
    }

    public void FBDataClean() => (Web.fbAk, Web.fbId) = ("", "");

    /// <summary>Counts an event; name and value follow each other in the list.</summary>
    public void FBEvent(string eventName, float valueToSum, params object[] list)
    {
        if (Pairs(list) is { } pairs && IsInitialized && IsLoggedIn)
            Service.LogEvent(eventName, valueToSum, pairs);
    }

    public void FBLogPurchase(Product product) =>
        FBLogPurchase(
            (float)product.LocalizedPrice,
            product.Currency,
            "fb_platform",
            SystemProxy.Instance.GetPlatform(),
            "mygame_purchased_item",
            product.Id,
            "purchase_currency",
            product.Currency
        );

    public void FBLogPurchase(float value, string currency, params object[] list)
    {
        if (Pairs(list) is { } pairs && IsInitialized && IsLoggedIn)
            Service.LogPurchase(value, currency, pairs);
    }

    void Activate()
    {
        if (IsInitialized)
            Service.ActivateApp();
        else
            Service.Initialize(static () => Service.ActivateApp());
    }

    void Take(FacebookResult result)
    {
        if (!this.Exists())
            return;
        if (WordsOf(result) is not { } words)
        {
            OnFBLogin.Raise();
            return;
        }

        if (result.Error.Length > 0)
            OnFBLoginErrEvent.Raise(new(result.Error));
        OnToken.Raise(words);
        CancelLogin();
    }

    /// <summary>Why nobody is signed in; null where somebody is.</summary>
    static string? WordsOf(FacebookResult result) =>
        result.Error.Length > 0 ? $"Code: {result.Code} Message{result.Error}"
        : result.IsCancelled ? "[Log][Facebook] result is Cancelled ."
        : null;

    static Dictionary<string, object?>? Pairs(object[] list)
    {
        if (list.Length % 2 != 0)
        {
            Debug.LogErrorFormat("[ERROR]FBEvent params input count error, count:{0}", list.Length);
            return null;
        }

        var pairs = new Dictionary<string, object?>();
        for (var i = 0; i < list.Length; i += 2)
            pairs[$"{list[i]}"] = list[i + 1];
        return pairs;
    }
}
