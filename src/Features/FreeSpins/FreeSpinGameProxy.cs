/// <summary>Lets the machine play at a voucher's bet, and shows what is left of it.</summary>
public sealed class FreeSpinGameProxy : MonoSingleton<FreeSpinGameProxy>
{
    public required BetLevelAPI BetLevelAPI { get; init; }

    /// <summary>With the spins that are left, and with all that there were.</summary>
    public readonly IntEvent _OnCurCount = new(),
        _OnMaxCount = new();

    public readonly SceneEvent _OnPrepareOpn = new(),
        _OnFreeSpinOpen = new(),
        _OnFreeSpinClose = new();

    /// <summary>There are spins left, or none.</summary>
    public readonly BoolEvent _OnSpinTip = new(),
        _OnCloseTip = new();

    public static int GetCurrentSubLevel(string bet) =>
        bet switch
        {
            "min" => 0,
            "max" => 5,
            ['b', 'e', 't', 'S', 't', 'a', 'g', 'e', >= '1' and <= '6' and var stage] => stage - '1',
            _ => -1,
        };

    public void FreeSpinOpen(FreeSpinPlayInfo? playInfo)
    {
        if (playInfo is null)
            return;
        Tell(playInfo);
        _OnPrepareOpn.Raise();
        _OnFreeSpinOpen.Raise();
        switch (GetCurrentSubLevel(playInfo.bet))
        {
            case 0:
                BetLevelAPI.FreeSpinMinBet();
                break;
            case 5:
                BetLevelAPI.FreeSpinMaxBet();
                break;
            case var stage:
                BetLevelAPI.FreeSpinSetBet(stage);
                break;
        }
    }

    public void FreeSpinClose()
    {
        FreeSpinBoxProxy.Instance.CloseFreeSpin();
        _OnFreeSpinClose.Raise();
        BetLevelAPI.ResetOriginalBet();
    }

    /// <summary>A spin has told of the vouchers.</summary>
    public void UpdatePlayCount()
    {
        if (FreeSpinBoxProxy.Instance.UpdateUseFreeSpin() is not { } used)
            return;
        _OnSpinTip.Raise(used.remaining != 0);
        _OnCloseTip.Raise(used.remaining == 0);
        Tell(used);
    }

    void Tell(FreeSpinPlayInfo used)
    {
        _OnCurCount.Raise(used.remaining);
        _OnMaxCount.Raise(used.total);
    }
}
