using SlotModule;

/// <summary>One round of the older titles' wheel: a light runs around it, and a small machine spins in its middle.</summary>
public sealed class WheelResponse : SlotsResponse
{
    [Flags]
    public enum WheelState
    {
        None = 0,
        GoRound = 1,
        OnPrize = 2,
        PayTable = 4,
        Score = 8,
        All = 15,
    }

    /// <summary>What the wheel has still to do, and what the machine in it has.</summary>
    public WheelState WheelStates = WheelState.All;

    public ProcessState SlotStates
    {
        get => State;
        set => State = value;
    }

    /// <summary>Where the light starts, and where it stops.</summary>
    public int WindowStartIndex,
        WindowTargetIndex;

    public WheelPayResult WheelPayResult;

    /// <summary>How often the light runs once more.</summary>
    public int ExtraRoundTimes;

    /// <summary>Where the light of such a run is, and where it stops.</summary>
    public int WindowFreeCurPlayingIndex,
        WindowFreeTargetIndex;

    public WheelPayResult WheelFreeTimePayResult;

    public bool HasState(WheelState state) => (WheelStates & state) == state;

    public void RemoveState(WheelState state) => WheelStates &= ~state;
}

/// <summary>What the field brings on which the light has stopped.</summary>
public readonly record struct WheelPayResult(SymbolRank Rank, int GridIndex, MaryPrize MaryPrize);
