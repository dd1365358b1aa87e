namespace SlotModule;

/// <summary>Reads what only a title tells, beside what <see cref="Reply"/> does: cells, which the server counts row by row, come in the machine's order.</summary>
public static class Sp
{
    /// <summary>A list of marks, without the 255 that fills it up.</summary>
    public static int[] Marks(this Dictionary<string, object?>? sp, string key) => RandEngineProxy.Numbers(sp ?? [], key);

    /// <summary>A value for each cell of the window; nothing where there are more or fewer.</summary>
    public static T[] Cells<T>(this Dictionary<string, object?> sp, string key)
        where T : struct => RandEngineProxy.Instance.ReadCells<T>(sp, key);

    /// <summary>Some cells of the window.</summary>
    public static int[] Places(this Dictionary<string, object?> sp, string key) => ReelTool.Transportation(sp.List<int>(key));

    /// <summary>What the last roll's first window told, in the main game or in another one.</summary>
    public static Dictionary<string, object?> Of(Dictionary<string, object?> lastRoll, string game = "mg") =>
        lastRoll.Map("symbolRecord").Map(game).Maps("script").FirstOrDefault().Map("sp") ?? [];
}
