using Zelk.Sheets;

namespace BetGameModule;

/// <summary>What a place or an outcome looks like in small.</summary>
/// <param name="_tipsIndex">The place to bet on; -1 for the goat master.</param>
/// <param name="_gridIndex">The lamps of the place, or the outcome.</param>
public sealed record BexoltHeroHistroyData(
    int _tipsIndex,
    int[] _gridIndex,
    Sprite _normalSprite,
    Sprite _blackSprite,
    Sprite _lightlSprite
)
{
    public Sprite? Of(string type) =>
        type switch
        {
            "normal" => _normalSprite,
            "black" => _blackSprite,
            "light" => _lightlSprite,
            _ => null,
        };
}

public sealed class BexoltHero_HistoryParameter
{
    public BexoltHeroHistroyData[] BexoltHeroHistroyDatas { get; } =
    [
        .. Enumerable
            .Range(1, BexoltHeroSheet.Lamps)
            .GroupBy(BexoltHeroSheet.PlaceOf)
            .OrderBy(static lamps => lamps.Key)
            .Select(static lamps =>
                Data(lamps.Key, [.. lamps], light =>
                    BexoltHeroLook.Medal(BexoltHeroSheet.BeastOf(lamps.First()), BexoltHeroSheet.MetalOf(lamps.First()), light)
                )
            ),
    ];

    public BexoltHeroHistroyData[] InnerData { get; } =
    [
        .. Enumerable
            .Range(0, BexoltHeroSheet.SideBets)
            .Select(static side => Data(BexoltHeroSheet.Places + side, [side], light => BexoltHeroLook.Token(side, light))),
    ];

    public Sprite? GetOuterSprite(int index, string type) =>
        Array.Find(BexoltHeroHistroyDatas, data => data._gridIndex.Contains(index))?.Of(type);

    public Sprite? GetInnerSprite(int index, string type) => Array.Find(InnerData, data => data._gridIndex.Contains(index))?.Of(type);

    /// <summary>The place that a lamp pays.</summary>
    public int TipsIndexOf(int lamp) => Array.Find(BexoltHeroHistroyDatas, data => data._gridIndex.Contains(lamp))?._tipsIndex ?? 0;

    /// <param name="draw">From the brightness: as it is, dark, or lit.</param>
    static BexoltHeroHistroyData Data(int place, int[] lamps, Func<float, Sprite> draw) =>
        new(place, lamps, draw(1), draw(0.4f), draw(1.5f));
}

/// <summary>One play of the past: the place that the spark has hit, and what the reels in the middle had come to.</summary>
public readonly record struct BexoltHeroHistoryData(int main, int bacc);

/// <summary>The last plays, the newest first.</summary>
public sealed class BexoltHero_HistoryController : Component
{
    public readonly SceneEvent _OnInit = new(),
        _OnData = new();

    public BexoltHero_HistoryRecordItem[] _HistoryNumberItems { get; set; } = [];

    public required BexoltHero_HistoryParameter _HistoryParameter { get; init; }

    public required int _HistoryCount { get; init; }

    /// <summary>What the reels had come to, and the lamp.</summary>
    public List<(int Inner, int Lamp)> _CurrentHistoryList { get; } = [];

    public void ReceiveHistoryData(Dictionary<string, object?>? lastRoll)
    {
        foreach (var play in lastRoll.Map("symbolRecord").Maps("history"))
            SetLastRollHistory(new(play.Int("main", 0), play.Int("bacc", 0)));
    }

    public void SetLastRollHistory(BexoltHeroHistoryData data)
    {
        var place = data.main < BexoltHeroSheet.Places ? data.main : -1;
        if (Array.Find(_HistoryParameter.BexoltHeroHistroyDatas, known => known._tipsIndex == place) is { _gridIndex: [var lamp, ..] })
            GameSpinHistory(data.bacc, lamp);
    }

    public void GameSpinHistory(int innerIndex, int outerIndex)
    {
        if (_CurrentHistoryList.Count >= _HistoryCount)
            _CurrentHistoryList.RemoveAt(_CurrentHistoryList.Count - 1);
        _CurrentHistoryList.Insert(0, (innerIndex, outerIndex));
        SetGameHistory();
    }

    public void SetGameHistory()
    {
        foreach (var ((inner, lamp), cell) in _CurrentHistoryList.Zip(_HistoryNumberItems))
            cell.SetView(_HistoryParameter.GetInnerSprite(inner, "normal"), _HistoryParameter.GetOuterSprite(lamp, "normal"));
        if (_CurrentHistoryList.Count > 0)
            _OnData.Raise();
    }

    protected override void Created()
    {
        _OnInit.Raise();
        if (_HistoryNumberItems.Length == 0)
            _HistoryNumberItems = [.. Owner.FindAll<BexoltHero_HistoryRecordItem>(hiddenToo: true)];
        foreach (var cell in _HistoryNumberItems)
            cell.OnInit();
    }
}

public sealed class BexoltHero_HistoryRecordItem : Component
{
    public readonly BoolEvent _OnGameObject = new();
    public readonly SpriteEvent _OnOutSide = new(),
        _OnInSide = new();

    /// <summary>What has no picture must not keep that of the play before it.</summary>
    public void SetView(Sprite? innerSprite, Sprite? outerSprite)
    {
        _OnGameObject.Raise(true);
        _OnInSide.Raise(innerSprite);
        _OnOutSide.Raise(outerSprite);
    }

    public void OnInit() => _OnGameObject.Raise(false);
}
