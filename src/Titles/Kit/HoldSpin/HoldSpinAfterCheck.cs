namespace SlotModule;

/// <summary>Finds a window with enough coins that no feature speaks for.</summary>
public class HoldSpinAfterCheck : SpinStep
{
    public SlotModule_SymbolRank[] JPWinRanks { get; set; } = [];

    /// <summary>Such a one, and any other.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGamePlay = new(),
        _OnNormalGamePlay = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var coins = response.WindowSymbolAndAttachementRanks.Count(cell => JPWinRanks.Contains(cell.Rank));
        var isBonus = response.FeatureGameResult.Length == 0 && coins >= HoldSpinData.Instance.MinBonusItemNum;
        (isBonus ? _OnBonusGamePlay : _OnNormalGamePlay).Raise(response);
        return null;
    }
}
