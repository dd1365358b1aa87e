/// <summary>
/// The social network's place. This machine has no way to sign in with it: a login ends at once as cancelled, and events
/// are only noted.
/// </summary>
public sealed class FacebookProxy : MonoSingleton<FacebookProxy>
{
    public readonly SceneEvent OnCancelled = new();
    public readonly SceneEvent OnFBLogin = new();

    Action? _cancelFun;

    public bool IsInitialized => true;

    public bool IsLoggedIn => false;

    public string Token => "";

    public string Id => "";

    public string FbJwtAk => "";

    public bool IsInitializeFB() => IsInitialized;

    public void Login(Action backFun)
    {
        _cancelFun = backFun;
        CancelLogin();
    }

    public void CancelLogin()
    {
        OnCancelled.Raise();
        _cancelFun?.Invoke();
    }

    public void LogOut() => PlayerProxy.Instance.getIsFacebookConnected = false;

    /// <summary>Counts an event; name and value follow each other in the list.</summary>
    public void FBEvent(string eventName, float valueToSum, params object[] list)
    {
        if (EventJournal.Pairs(list) is { } pairs) EventJournal.Write("social", eventName, pairs);
        else Debug.LogErrorFormat("[ERROR]FBEvent params input count error, count:{0}", list.Length);
    }
}
