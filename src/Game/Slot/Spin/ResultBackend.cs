namespace SlotModule;

/// <summary>Gives a machine its results, one at a time. Whoever has told the last one, each source knows what it says.</summary>
public abstract class ResultBackend : Component
{
    /// <summary>For each column: which strip and which of its modes, from where and to where, and how long it is.</summary>
    public int[] ReelIndex => Last.index;

    public int[] ReelMode => Last.mode;

    public int[] ReelStartPos => Last.start_pos;

    public int[] ReelStopPos => Last.stop_pos;

    public int[] ReelMaxRange => Last.max_range;

    /// <summary>What lies on the cells, row by row.</summary>
    public int[] OnJackpotPos => Last.attach;

    public SCRIPT_DATA_ST[] SCRIPT_DATA_ST => Last.ScriptDataST;

    static REEL_DATA_ST Last => SlotsMachine.Instance.LastResult;

    /// <param name="done">Hears of the result, if there is one; never twice.</param>
    public abstract void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done);

    /// <summary>Forgets the last result, where this source has one to forget.</summary>
    public virtual void ClearSimpleData() { }
}
