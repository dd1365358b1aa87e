/// <summary>Signs the player in with the social network, and tells it what happens in the game.</summary>
public sealed class FacebookProxy : MonoSingleton<FacebookProxy>, IForeignAccount
{
    static readonly string[] Permissions = ["public_profile", "email"];

    /// <summary>The login was given up, or went wrong.</summary>
    public readonly SceneEvent OnCancelled = new();

    /// <summary>The network knows the player; the game's own servers have still to be asked.</summary>
    public readonly SceneEvent OnFBLogin = new();

    /// <summary>With what came of a login, for developers.</summary>
    public readonly StringEvent OnToken = new();

    /// <summary>The login has brought another account than the one that was played before.</summary>
    public readonly SceneEvent<FacebookLoginChg> OnFBLoginChgEvent = new();

    /// <summary>The account that was played until the sign-in; it is told in the next scene.</summary>
    sealed class Left
    {
        public FacebookChangeInfo? Account;
    }

    static FacebookChangeInfo? _left
    {
        get => World.Of<Left>().Account;
        set => World.Of<Left>().Account = value;
    }

    Action? cancelFun;

    /// <summary>A build for a machine with the network's software puts it here before its first scene.</summary>
    public static IFacebookService Service { get; set; } = new NoFacebook();

    public bool IsInitialized => Service.IsInitialized;

    public bool IsLoggedIn => Service.IsLoggedIn;

    public string Token => Service.AccessToken;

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
        else
            Service.LogIn(Permissions, Take);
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
        if (IsLoggedIn)
            Service.LogOut();
    }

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
        if (result.Error.Length == 0 && !result.IsCancelled)
        {
            OnFBLogin.Raise();
            return;
        }

        OnToken.Raise(result.Error.Length > 0 ? $"Code: {result.Code} Message{result.Error}" : "[Log][Facebook] result is Cancelled .");
        CancelLogin();
    }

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
