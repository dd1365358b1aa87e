/// <summary>The seats that are held for the player, at most one of each kind.</summary>
public sealed class MachineHoldListProxy : Component
{
    /// <summary>Shows the only seat.</summary>
    public required MachineHoldListLayout _OnOnceLayout { get; init; }

    /// <summary>The seats are told anew.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>How long each is held has to be found out.</summary>
    public readonly SceneEvent _OnInitCountDownTimer = new();

    public readonly SceneEvent _OnNotHold = new();

    /// <summary>There is only one.</summary>
    public readonly BoolEvent _OnOnceHold = new();

    /// <summary>There are several.</summary>
    public readonly SceneEvent _OnMultiHold = new();

    /// <summary>Several are listed, or no longer.</summary>
    public readonly BoolEvent _OnMultiLayout = new();

    /// <summary>The kinds of the seats that are still held.</summary>
    public List<int> currentHoldGameType { get; } = [];

    bool _isOpen;

    public void StartMachineHold()
    {
        currentHoldGameType.Clear();
        currentHoldGameType.AddRange(PlayerProxy.Instance.GetHoldMachineInfoArray().Select(static held => held.GameType));
        if (currentHoldGameType.Count == 0)
        {
            _OnNotHold.Raise();
            return;
        }

        Begin();
        _OnInitCountDownTimer.Raise();
        Tell();
    }

    /// <summary>Opens the list, or closes it.</summary>
    public void MultiPanel()
    {
        _isOpen = !_isOpen;
        _OnMultiLayout.Raise(_isOpen);
    }

    /// <summary>The seat of that kind is held no longer.</summary>
    public void TimeOutHoldGameType(int type)
    {
        currentHoldGameType.Remove(type);
        Begin();
        Tell();
    }

    void Begin()
    {
        if (_isOpen)
            MultiPanel();
        _OnInit.Raise();
    }

    void Tell()
    {
        if (currentHoldGameType.Count > 1)
            _OnMultiHold.Raise();
        else if (currentHoldGameType.Count == 1)
        {
            _OnOnceHold.Raise(true);
            _OnOnceLayout.GameType = (GameTypeSwitch.GameType)currentHoldGameType[0];
            _OnOnceLayout.SetData();
        }
        else
            _OnNotHold.Raise();
    }
}
