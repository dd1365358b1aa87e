/// <param name="DiamondCount">What a turn costs there.</param>
public readonly record struct LuckyWheelSlotData(int DiamondLevelIndex, int DiamondCount);

/// <summary>What the player puts in, and whether he has it.</summary>
public sealed class WagerManager : Component
{
    public required LuckyWheelSlotData[] _diamondData { get; init; }

    /// <summary>What the next turn takes from the header at once; the server's own number follows.</summary>
    public int _diamondValue { get; set; }

    public readonly IntEvent _setTicketLevel = new(),
        _setPrizeIndex = new(),
        _setDiamondCount = new(),
        _OnInitialzePrizeIndex = new();
    public readonly SceneEvent _OnRoll = new(),
        _notEnoughTicket = new();

    int _taken;

    public int ButtonNumber { get; set; }

    static LuckyWheelManager Wheels => LuckyWheelManager.Instance;

    public void Initialze() => _OnInitialzePrizeIndex.Raise(ButtonNumber = World.Store.GetInt(WheelSpinRequest.Level));

    public void WagerButtonRiseRate() =>
        Step(ButtonNumber + 1 < _diamondData.Length ? ButtonNumber + 1 : _diamondData[0].DiamondLevelIndex);

    public void WagerButtonDropRate() => Step(ButtonNumber > 0 ? ButtonNumber - 1 : _diamondData[^1].DiamondLevelIndex);

    public void WagerButtonClick(int btnNum)
    {
        if (btnNum != ButtonNumber)
            Choose(btnNum);
    }

    /// <summary>Each button shows by itself whether it is chosen.</summary>
    public void SetButtonImage(int btnNum) { }

    public void SetDiamondCountByLevel(int level) => _setDiamondCount.Raise(_diamondData[level].DiamondCount);

    public void SetDimondCount(int count) => _setDiamondCount.Raise(count);

    public bool CheckTicket() =>
        Wheels.GetCurPrizeList() is { } wheel && (Wheels.HasFreeTurn || MathF.Round(PlayerProxy.Instance.Dimond) >= wheel.bet);

    public void RollButtonClick()
    {
        // On a slow line the wheels are still on their way: nobody knows yet what a turn costs.
        if (Wheels.GetCurPrizeList() is null)
            return;
        if (!CheckTicket())
        {
            WindowManager.Instance.Alert(Wording.Of("03002"));
            _notEnoughTicket.Raise();
            return;
        }

        PlayerProxy.Instance.AddTicket(-(_taken = Wheels.HasFreeTurn ? 0 : _diamondValue));
        _OnRoll.Raise();
    }

    /// <summary>There was no turn for them.</summary>
    public void GiveBack()
    {
        PlayerProxy.Instance.AddTicket(_taken);
        _taken = 0;
    }

    void Step(int level)
    {
        Choose(level);
        SetDiamondCountByLevel(ButtonNumber);
    }

    void Choose(int level)
    {
        ButtonNumber = level;
        _setTicketLevel.Raise(level);
        _setPrizeIndex.Raise(level);
    }
}
