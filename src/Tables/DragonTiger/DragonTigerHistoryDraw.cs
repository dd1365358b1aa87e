/*
 * Chooses the picture for a result, for the two roads in the panel and for the strip. The road
 * classes look up an entry in the lists of the history proxy and ask the shared parameter object
 * for a mark; the strip item gets its result directly and hands the sprite on by event. Results
 * outside the known range give null and not an error.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>What results look like, on the strip and on the roads.</summary>
public sealed class DragonTiger_HistoryParameter
{
    /// <summary>So many ties are told apart on one mark.</summary>
    const int MostTies = 9;

    /// <summary>
    /// Ten marks per winner, for 0 to 9 ties, made once. Counts beyond are clamped on lookup, so 12
    /// ties show the mark for 9.
    /// </summary>
    readonly Dictionary<string, Sprite[]> _Table = new[] { 0, 1, 2 }.ToDictionary(
        static winner => $"{winner}",
        static winner => Enumerable.Range(0, MostTies + 1).Select(ties => DragonTigerLook.RoadMark(winner, ties)).ToArray()
    );

    /// <summary>
    /// Must be a key exactly as written: "01" is a number, but gives null.
    /// </summary>
    public Sprite? GetTexture2D(string kind) =>
        int.TryParse(kind, out var winner) && _Table.ContainsKey(kind) ? DragonTigerLook.RoadMark(winner, -1) : null;

    /// <param name="key">How many ties are written on it.</param>
    public Sprite? GetTexture2D(string kind, string key) =>
        _Table.TryGetValue(kind, out var marks) && int.TryParse(key, out var ties) ? marks[Math.Clamp(ties, 0, MostTies)] : null;

    /// <summary>All marks are as large as this one.</summary>
    public static Sprite GetSampleTexture2D() => DragonTigerLook.RoadMark(1, 0);

    public static Sprite? GetGameSprite(int result) => result is >= 0 and <= DragonTigerSheet.Tie ? DragonTigerLook.Mark(result) : null;
}

public abstract class DragonTigerHistoryDrawBasic : RoadDraw<DragonTiger_HistoryProxy>
{
    public required DragonTiger_HistoryParameter _parameter { get; init; }

    public void Set() => SetScrollPosInHorizontal(true);
}

public sealed class DragonTigerHistoryBeadPlateDraw : DragonTigerHistoryDrawBasic
{
    /// <summary>
    /// The index must lie within the list, as it isn't checked here.
    /// </summary>
    public override Sprite? GetIcon(int index) => _parameter.GetTexture2D($"{_proxy._BeadPlateRoadDataList[index].winner}");
}

public sealed class DragonTigerHistoryBigRoadDraw : DragonTigerHistoryDrawBasic
{
    public override Sprite? GetIcon(int index) =>
        _parameter.GetTexture2D($"{_proxy._BigRoadDataList[index].winner}", $"{_proxy._BigRoadDataList[index].drawTimes}");
}

/// <summary>A result on the strip.</summary>
public sealed class DragonTiger_HistoryRecordItem : Component
{
    public readonly SpriteEvent _OnSprite = new();

    public void OnInit() => Owner.Active = false;

    public void SetView(int result)
    {
        // An unknown result still shows the item, with the picture it had before.
        Owner.Active = true;
        if (DragonTiger_HistoryParameter.GetGameSprite(result) is { } sprite)
            _OnSprite.Raise(sprite);
    }
}
