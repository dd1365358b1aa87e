using SlotModule;

/// <summary>What the steps of an older machine do in each spin, and once more when its window has changed.</summary>
public sealed class SlotsMachineParameter
{
    public string _GameId = "";

    /// <summary>Below 0 all of them.</summary>
    public int _ProcessState,
        _SecondProcessState;

    public SlotsResponse.ProcessState ProcessState => All(ref _ProcessState);

    public SlotsResponse.ProcessState SecondProcessState => All(ref _SecondProcessState);

    static SlotsResponse.ProcessState All(ref int mask)
    {
        if (mask < 0)
            mask = Enum.GetValues<SlotsResponse.ProcessState>()
                .Where(static state => int.IsPow2((int)state))
                .Sum(static state => (int)state);
        return (SlotsResponse.ProcessState)mask;
    }
}
