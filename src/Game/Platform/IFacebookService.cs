/// <summary>What the social network's own software does for the game. It answers on the game's thread.</summary>
public interface IFacebookService
{
    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    /// <summary>Empty while nobody is logged in; so are the next two.</summary>
    string AccessToken { get; }

    string UserId { get; }

    /// <summary>The signed token of a login that does not let the player be followed.</summary>
    string AuthenticationToken { get; }

    void Initialize(Action done);

    void ActivateApp();

    void LogIn(string[] permissions, Action<FacebookResult> done);

    /// <summary>A login that does not let the player be followed.</summary>
    /// <param name="nonce">Comes back within the signed token: no older one passes for it.</param>
    void LogInLimited(string[] permissions, string nonce, Action<FacebookResult> done) => LogIn(permissions, done);

    /// <summary>Whether adverts may know the player again.</summary>
    bool IsTracking
    {
        get => false;
        set => _ = value;
    }

    void LogOut();

    void LogEvent(string name, float valueToSum, Dictionary<string, object?> parameters);

    void LogPurchase(float amount, string currency, Dictionary<string, object?> parameters);
}

/// <summary>How a login ended. Without an error and not cancelled, the service holds the tokens.</summary>
public sealed record FacebookResult(string Error = "", string Code = "", bool IsCancelled = false);

/// <summary>Stands in where the network's software is missing: nobody gets in, and events are only noted.</summary>
public sealed class NoFacebook : IFacebookService
{
    public bool IsInitialized => true;

    public bool IsLoggedIn => false;

    public string AccessToken => "";

    public string UserId => "";

    public string AuthenticationToken => "";

    public void Initialize(Action done) => done();

    public void ActivateApp() { }

    public void LogIn(string[] permissions, Action<FacebookResult> done) => done(new(IsCancelled: true));

    public void LogOut() { }

    public void LogEvent(string name, float valueToSum, Dictionary<string, object?> parameters) =>
        EventJournal.Write("social", name, parameters);

    public void LogPurchase(float amount, string currency, Dictionary<string, object?> parameters) =>
        EventJournal.Write("social", "purchase", parameters);
}
