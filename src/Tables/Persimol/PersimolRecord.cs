using BetGameModule;

/// <summary>Lists each throw when the show has opened it, and those before it that nobody has seen.</summary>
public sealed class PersimolRecord : Component
{
    /// <summary>What the player himself has won with a throw.</summary>
    public readonly DoubleEvent _OnScoreSent = new();

    /// <summary>With the pips of a throw, to be read out.</summary>
    public readonly IntArrEvent _OnPointAudio = new();

    public required ThrowList List { get; init; }

    /// <summary>The round whose throws are listed.</summary>
    public PersimolData WQResult { get; private set; } = new();

    public PersimolData GetResult
    {
        get => WQResult;
        set => (WQResult, CurrentSignalIndex) = (value, -1);
    }

    /// <summary>The last throw that is listed; -1 for none. Whoever catches up by himself sets it afterwards.</summary>
    public int CurrentSignalIndex { get; set; } = -1;

    public void SignalSet(int index)
    {
        if (CurrentSignalIndex >= index)
            return;
        if (CurrentSignalIndex < index - 1)
            ReconnectSet(index - 1);
        CurrentSignalIndex = index;
        CurrentSet(index);
        ScoreSent(index);
        HistorySet(index);
    }

    public void ReconnectSet(int index)
    {
        FaFaFaRecordSet();
        for (var i = CurrentSignalIndex + 1; i <= index; i++)
        {
            ScoreSent(i);
            HistorySet(i);
        }
    }

    /// <summary>The last ten throws at the table.</summary>
    public void InitialHistoryList(Dictionary<string, object?> result)
    {
        if (!result.Has("dice"))
            return;
        var throws = PersimolHistory.ThrowsOf(result);
        for (var i = 0; i < Math.Min(throws.Length, List.Rows.Length); i++)
            HistorySet(throws[i][..3], List.Rows.Length - 1 - i, throws[i][3]);
        CurrentSignalIndex = -1;
    }

    public void CurrentSet() => CurrentSet(0);

    public void CurrentSet(int index)
    {
        if (index < WQResult.ResultCount)
            CurrentSet(WQResult.FacesOf(index));
    }

    public void CurrentSet(int[] pips) => List.ShowCurrent(pips, WQResult.Multi);

    public void HistorySet(int index)
    {
        if (index >= WQResult.ResultCount)
            return;
        var pips = WQResult.FacesOf(index);
        ShiftHistory();
        HistorySet(pips, List.Rows.Length - 1, 0);
        _OnPointAudio.Raise(pips);
    }

    /// <param name="multiplier">0 for that of the round.</param>
    public void HistorySet(int[] pips, int row, int multiplier)
    {
        List.Rows[row].Owner.Active = true;
        List.Rows[row].Show(pips, multiplier == 0 ? WQResult.Multi : multiplier);
    }

    public void ShiftHistory() => List.Shift();

    public void ScoreSent(int index)
    {
        if (
            BetGameSelfProxy.Instance.GetSelfPlayerData()?.Number is not (>= 0 and < PersimolData.Seats and var seat)
            || index >= WQResult.ResultCount
        )
            return;
        _OnScoreSent.Raise(WQResult.ResultCount < 2 ? WQResult.PlayerTotalWin[seat] : WQResult.PlayerFaFaFaWin[seat, index]);
    }

    /// <summary>All throws of the round at once.</summary>
    public void FaFaFaRecordSet()
    {
        for (var i = 0; i < WQResult.ResultCount; i++)
            List.ShowSlot(i, WQResult.FacesOf(i), WQResult.Multi);
    }

    public void FaFaFaRecordSet(int slot, int[] pips) => List.FaFaFaRecordDice[slot].Show(pips, WQResult.Multi);

    public void FaFaFaRecordClear() => List.ClearSlots();
}
