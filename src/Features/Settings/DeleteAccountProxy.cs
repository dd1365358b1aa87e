public sealed class DeleteAccountData
{
    public long lastTimeStamp;
}

/// <summary>Gives the account up for good. That can be asked for once a month on a device.</summary>
public sealed class DeleteAccountProxy : MonoSingleton<DeleteAccountProxy>
{
    const string Address = "/api/auth/delete";

    /// <summary>Seconds between two requests.</summary>
    public int CDDayTimes = 30 * 24 * 3600;

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>The account is given up.</summary>
    public readonly SceneEvent OnDeleteAccountEvent = new();

    readonly DeleteAccountData _data = new();

    Ask Delete => field ??= new(RpcRequester, Address);

    /// <summary>When the last account was given up on this device.</summary>
    public long lastTimeStamp
    {
        get => _data.lastTimeStamp;
        set
        {
            _data.lastTimeStamp = value;
            PlayerPrefsUtility.SaveDataWithoutUid(_data);
        }
    }

    protected override void Created()
    {
        base.Created();
        PlayerPrefsUtility.LoadDataOverwriteWithoutUid(_data);
    }

    public bool CanDelete() => UTC.GetRemainTime(_data.lastTimeStamp + CDDayTimes, CDDayTimes) == 0;

    public void SendDeleteAccount()
    {
        var isGone = false;
        LogoutProxy.Instance.Leaving = Address;
        Delete.Send(
            answered: _ =>
            {
                isGone = true;
                lastTimeStamp = UTC.GetUtcTimeStamp();
                OnDeleteAccountEvent.Raise();
                PlayerProxy.Instance.AlreadyLogin = false;
                (PlayerProxy.Instance.Id, PlayerProxy.Instance.AccountName) = ("", "");
                PlayerProxy.Instance.FBLogOut();
                CallerProxy.Instance.Analysis("/");
            },
            ended: () => LogoutProxy.Instance.Leaving = isGone ? Address : null
        );
    }
}
