namespace SlotModule;

/// <summary>What a script tells of the dragon's breath. Cells are counted reel by reel.</summary>
/// <param name="change_pos">1 for each cell that has become ware, 2 where a lid lies on it.</param>
/// <param name="crown_type">The lid, counted from 1; so is the full jar.</param>
/// <param name="jp_cur_score">What the jars would bring.</param>
/// <param name="jp_obj_count">What is in the jars after this game.</param>
public sealed record Selquin2SpData(
    int change_obj,
    int[] change_pos,
    int crown_type,
    double crown_win,
    int jp_type,
    double jp_win,
    double[] jp_cur_score,
    int[] jp_obj_count
)
{
    public static Selquin2SpData Read(Dictionary<string, object?> sp) =>
        new(
            sp.Int("change_obj", 0),
            ReelTool.TransportationVal(sp.List<int>("change_pos")),
            sp.Int("crown_type", 0),
            sp.Amount("crown_win"),
            sp.Int("jp_type", 0),
            sp.Amount("jp_win"),
            sp.List<double>("jp_cur_score"),
            sp.List<int>("jp_obj_count")
        );
}

/// <summary>Fills the jars again for whoever comes back into free games.</summary>
public sealed class Selquin2GameData : Component
{
    public required Selquin2GameController Controller { get; init; }

    public void ReconnectInitJpCount(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Int("fgRemainder") >= lastRoll.Int("fgTotalTimes"))
            return;
        var counts = lastRoll.Map("reel").Maps("script").Select(static script => Selquin2SpData.Read(script.Map("sp") ?? []).jp_obj_count);
        if (counts.FirstOrDefault(static found => found.Length > 0) is { } kept)
            Controller.SetCollectBarValue(kept);
    }
}
