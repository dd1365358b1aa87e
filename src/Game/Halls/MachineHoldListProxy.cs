/// <summary>The seats that are held for the player, at most one of each kind.</summary>
public sealed class MachineHoldListProxy : Component
{
    /// <summary>The seats are told anew.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>How long each is held has to be found out.</summary>
    public readonly SceneEvent _OnInitCountDownTimer = new();

    /// <summary>With the kind of the only seat.</summary>
    public readonly IntEvent _OnOnceHold = new();

    /// <summary>With the kinds of several.</summary>
    public readonly IntArrEvent _OnMultiHold = new();

    readonly List<int> currentHoldGameType = [];

    public void StartMachineHold()
    {
        currentHoldGameType.Clear();
        currentHoldGameType.AddRange(PlayerProxy.Instance.GetHoldMachineInfoArray().Select(static held => held.GameType));
        _OnInitCountDownTimer.Raise();
        Tell();
    }

    /// <summary>The seat of that kind is held no longer.</summary>
    public void TimeOutHoldGameType(int type)
    {
        if (currentHoldGameType.Remove(type)) Tell();
    }

    void Tell()
    {
        _OnInit.Raise();
        if (currentHoldGameType.Count == 1) _OnOnceHold.Raise(currentHoldGameType[0]);
        else if (currentHoldGameType.Count > 1) _OnMultiHold.Raise([.. currentHoldGameType]);
    }
}
