namespace BetGameModule;

/// <summary>What a play has brought.</summary>
public sealed class LambericGameResponse
{
    public LambericResultData _ResultData = new();
    public LambericPrizeData _PrizeData;

    /// <summary>Whether more lamps follow the first, and the server has named them.</summary>
    public bool HasSpecialRun =>
        _ResultData.special_type is >= 1 and <= 6
        && _ResultData.CountOf(0) > 0
        && (_ResultData.special_type != 5 || _ResultData.CountOf(1) > 0);

    /// <summary>Whether the ring has all the lamps that are named.</summary>
    public bool FitsRing(int lamps) =>
        _ResultData.free_lamp_pos.SelectMany(static train => train).Append(_ResultData.cur_lamp_pos).All(lamp => (uint)lamp < lamps);
}

/// <summary>The lamps of a play. Those of trains stand by train, the head first.</summary>
public sealed class LambericResultData
{
    /// <summary>The place to bet on that the first lamp pays, and where that lamp is.</summary>
    public int cur_lamp,
        cur_lamp_pos;

    public int free_lamp_times,
        free_lamp_count,
        special_type;

    public List<int[]> free_lamp = [],
        free_lamp_pos = [];

    public int[] hit_pos = [];

    /// <summary>Lamps that follow the first, on one train.</summary>
    public int CountOf(int train) =>
        train >= free_lamp.Count || train >= free_lamp_pos.Count
            ? 0
            : Math.Min(free_lamp_count, Math.Min(free_lamp[train].Length, free_lamp_pos[train].Length));
}

public sealed class LambericGameResponseEvent : SceneEvent<LambericGameResponse>;

/// <summary>With whether the run is meant that follows the first.</summary>
public sealed class LambericGameResponseBoolEvent : SceneEvent<LambericGameResponse, bool>;
