namespace SlotModule;

/// <summary>What a script tells of the dragon's breath.</summary>
/// <param name="change_flag">1 where he has breathed.</param>
/// <param name="change_count">On so many cells.</param>
/// <param name="change_pos">Row by row: 1 for each cell that has become ware, 2 where a lid lies on it.</param>
/// <param name="crown_count">So many lids lie there.</param>
/// <param name="crown_type">The lid, counted from 1; so is the full jar.</param>
/// <param name="jp_cur_score">What the jars would bring.</param>
/// <param name="jp_obj_count">What is in the jars after this game.</param>
public sealed record Selquin2SpData(
    int change_flag,
    int change_count,
    int change_obj,
    int[] change_pos,
    int crown_count,
    int crown_type,
    double crown_win,
    int jp_type,
    double jp_win,
    double[] jp_cur_score,
    int[] jp_obj_count
)
{
    /// <summary>The cells of <see cref="change_pos"/> reel by reel.</summary>
    public int[] Cells => ReelTool.TransportationVal(change_pos);

    /// <summary>There is something for the jars, or a prize.</summary>
    public bool Brings => crown_win > 0 || jp_win > 0 || Array.Exists(change_pos, static cell => cell > 0);

    public static Selquin2SpData Read(Dictionary<string, object?> sp) =>
        new(
            sp.Int("change_flag", 0),
            sp.Int("change_count", 0),
            sp.Int("change_obj", 0),
            sp.List<int>("change_pos"),
            sp.Int("crown_count", 0),
            sp.Int("crown_type", 0),
            sp.Amount("crown_win"),
            sp.Int("jp_type", 0),
            sp.Amount("jp_win"),
            sp.List<double>("jp_cur_score"),
            sp.List<int>("jp_obj_count")
        );
}

/// <summary>What the scripts of this spin tell; and it fills the jars again for whoever comes back into free games.</summary>
public sealed class Selquin2GameData : MonoSingleton<Selquin2GameData>
{
    public required Selquin2GameController Controller { get; init; }

    /// <summary>In the order of the scripts that tell anything.</summary>
    public List<Selquin2SpData> SpData { get; private set; } = [];

    /// <summary>Reads a server's answer to a spin.</summary>
    public void SetSpinSpData(Dictionary<string, object?> spindata) =>
        Read(spindata.Map("reel").Maps("script").Select(static script => script.Map("sp")));

    /// <summary>Reads the spin that is being shown.</summary>
    public void SetSpinResponseSpData() =>
        Read((GameProxy.Instance.ShownResponse?.SCRIPT_DATA_ST ?? []).Select(static script => script.sp));

    public void SetSpData(Dictionary<string, object?> dic) => SpData.Add(Selquin2SpData.Read(dic));

    public void ReconnectInitJpCount(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Int("fgRemainder") >= lastRoll.Int("fgTotalTimes"))
            return;
        var counts = lastRoll.Map("reel").Maps("script").Select(static script => Selquin2SpData.Read(script.Map("sp") ?? []).jp_obj_count);
        if (counts.FirstOrDefault(static found => found.Length > 0) is { } kept)
            Controller.SetCollectBarValue(kept);
    }

    void Read(IEnumerable<Dictionary<string, object?>?> scripts)
    {
        SpData = [];
        foreach (var sp in scripts)
            if (sp is { Count: > 0 })
                SetSpData(sp);
    }
}
