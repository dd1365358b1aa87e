/// <summary>Opens the form for an own account, with the name of a player who had one.</summary>
public sealed class LoginAccount : Component
{
    const string OwnAccount = "AA";

    public readonly BoolEvent _OnUIShowEvent = new();
    public readonly StringEvent _OnAccountEvent = new();

    public void Initialize()
    {
        _OnUIShowEvent.Raise(true);
        if (PlayerProxy.Instance.RegType == OwnAccount)
            _OnAccountEvent.Raise(PlayerProxy.Instance.AccountName);
    }
}
