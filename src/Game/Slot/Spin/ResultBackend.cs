namespace SlotModule;

/// <summary>Gives a machine its results, one at a time. Whoever has told the last one, each source knows what it says.</summary>
public abstract class ResultBackend : Component
{
    /// <summary>For each column: which strip and which of its modes, from where and to where, and how long it is.</summary>
    public int[] ReelIndex
    {
        get => Last.index;
        set => Last.index = value;
    }

    public int[] ReelMode
    {
        get => Last.mode;
        set => Last.mode = value;
    }

    public int[] ReelStartPos
    {
        get => Last.start_pos;
        set => Last.start_pos = value;
    }

    public int[] ReelStopPos
    {
        get => Last.stop_pos;
        set => Last.stop_pos = value;
    }

    public int[] ReelMaxRange
    {
        get => Last.max_range;
        set => Last.max_range = value;
    }

    /// <summary>What lies on the cells, reel by reel once a spin is complete.</summary>
    public int[] OnJackpotPos
    {
        get => Last.attach;
        set => Last.attach = value;
    }

    public SCRIPT_DATA_ST[] SCRIPT_DATA_ST
    {
        get => Last.ScriptDataST;
        set => Last.ScriptDataST = value;
    }

    static REEL_DATA_ST Last => SlotsMachine.Instance.LastResult;

    /// <param name="done">Hears of the result, if there is one; never twice.</param>
    public abstract void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done);

    /// <summary>Forgets the last result, where this source has one to forget.</summary>
    public virtual void ClearSimpleData() { }
}
