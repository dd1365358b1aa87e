/// <summary>Moves the player to another hall.</summary>
public sealed class HallManager : MonoSingleton<HallManager>
{
    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject _LoadingWaitPanel { get; init; }

    /// <summary>The player is let into the new hall and still stands in the old one: what belongs to that can be kept.</summary>
    public readonly IntEvent OnLeaving = new();

    /// <summary>With the new hall.</summary>
    public readonly IntEvent _OnChangeSuccess = new();

    public readonly SceneEvent _OnChangeFail = new();

    /// <summary>The server is asked. Whatever the old hall has would be seen for a moment only.</summary>
    public bool IsChanging { get; private set; }

    /// <param name="then">What the player wants to do there.</param>
    public void ChangeHallType(int hallType, Action? then = null)
    {
        if (IsChanging)
            return;
        if (hallType == PlayerProxy.Instance.BetLevel)
        {
            then?.Invoke();
            return;
        }

        if (SceneCheck.CheckInGameType(-1))
        {
            // Who sits at a machine is in its hall until he has another seat. Whether he may enter is asked before he leaves it.
            Show(isBusy: true);
            RoomCheckProxy.Instance.RoomCheck(PlayerProxy.Instance._PlayerMachineInfo.GameId, hallType, "0");
            return;
        }

        Show(isBusy: true);
        var isAnswered = false;
        _RpcRequester.Request(
            "/api/room/change",
            new() { ["room"] = hallType },
            _ =>
            {
                isAnswered = true;
                Show(isBusy: false);
                OnLeaving.Raise(PlayerProxy.Instance.BetLevel);
                PlayerProxy.Instance.BetLevel = hallType;
                // From now on this counts, not where he sat before.
                PlayerProxy.Instance._PlayerMachineInfo.TableRatio = 0;
                _OnChangeSuccess.Raise(hallType);
                then?.Invoke();
            },
            error =>
            {
                isAnswered = true;
                Show(isBusy: false);
                _OnChangeFail.Raise();
                WindowManager.Instance.Alert(HallRefusals.Of(error, hallType) is { Length: > 0 } text ? text : error.Message);
            },
            finished: () =>
            {
                Show(isBusy: false);
                if (!isAnswered)
                    _OnChangeFail.Raise();
            }
        );
    }

    public void EndCheck() => Show(isBusy: false);

    void Show(bool isBusy)
    {
        IsChanging = isBusy;
        _LoadingWaitPanel.Active = isBusy;
    }
}
