/// <summary>Knows how long the held seat of one kind stays held.</summary>
public sealed class MachineCountDownTimer : Component
{
    public GameTypeSwitch.GameType _gameType;

    /// <summary>With the seconds that are left.</summary>
    public readonly IntEvent _HoldMachineTimeNotEnd = new();

    /// <summary>
    /// Raised when no time is left, and also right after _ClearHoldMachineEvent, so a listener to
    /// both hears two events then.
    /// </summary>
    public readonly SceneEvent _HoldMachineTimeEnd = new();

    /// <summary>Another player has taken the seat.</summary>
    public readonly SceneEvent _ClearHoldMachineEvent = new();

    PlayerProxy.HoldMachineInfo Held => PlayerProxy.Instance.GetHoldMachineInfoByType((int)_gameType);

    /// <summary>
    /// Tells the state once per call and does not tick by itself: 90 seconds left raise
    /// _HoldMachineTimeNotEnd with 90, while 0 or less raises _HoldMachineTimeEnd.
    /// </summary>
    public void StartCountTime()
    {
        var left = UTC.GetRemainTime(Held.Expire);
        if (left > 0)
            _HoldMachineTimeNotEnd.Raise(left);
        else
            StopCountTime();
    }

    public void StopCountTime() => _HoldMachineTimeEnd.Raise();

    public void ClearSlotHoldMachine(string gameId, int betLevel, int machineIndex) =>
        ClearIf(Held.GameId == gameId && Held.Room == betLevel && Held.Number == machineIndex);

    /// <summary>
    /// A table id takes the place of the room here; all three values have to match the held seat,
    /// or nothing is raised.
    /// </summary>
    public void ClearFishHoldMachine(string gameId, string tableId, int seatNumber) =>
        ClearIf(Held.GameId == gameId && Held.TableId == tableId && Held.Number == seatNumber);

    void ClearIf(bool isHeld)
    {
        if (isHeld)
            Clear();
    }

    public void Clear()
    {
        _ClearHoldMachineEvent.Raise();
        StopCountTime();
    }
}
