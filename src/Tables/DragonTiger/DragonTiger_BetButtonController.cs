/*
 * Keeps the chips laid on the places and the amounts shown there. Created gathers the places from
 * Panel, and Started needs them for the first, empty bet. New chips enter through SetBetChip,
 * which checks them, raises the amounts shown and hands them to SetCurrentBetArray, which tells
 * Bets.
 */
using BetGameModule;

/// <summary>The player's chips on the places, and whether there may be more of them.</summary>
public sealed class DragonTiger_BetButtonController : MonoSingleton<DragonTiger_BetButtonController>
{
    public readonly SceneEvent _OnHasBet = new();

    /// <summary>With the places to bet on.</summary>
    public required SceneObject Panel { get; init; }

    LongPressEffect[] _LongPressEffects = [];

    public BetGameTipsItem[] BetGameTipsItems { get; private set; } = [];

    public List<BetChip> CurrentBetChipList { get; private set; } = [];

    static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    static BetGameSelfBetController Bets => BetGameSelfBetController.Instance;

    public void SetCurrentBetArray(List<BetChip>? inputBetChip = null)
    {
        // Without chips, each place gets a new one with its position as Index, and _OnHasBet stays
        // silent.
        if (inputBetChip is null)
            CurrentBetChipList = [.. BetGameTipsItems.Select(static (_, place) => new BetChip { Index = place })];
        else
        {
            Own.AddTempBetChipList(inputBetChip);
            CurrentBetChipList = Own.TempBetChipList;
            _OnHasBet.Raise();
        }

        Bets.SetBetChipValue(CurrentBetChipList);
    }

    public void SetBetChip(List<BetChip> betChips)
    {
        var total = CurrentBetChipList.Concat(betChips).Sum(static chip => chip.Value);
        var credit = PlayerProxy.Instance.Chip + PlayerProxy.Instance.Gold;
        // Chips already laid count too. The limit on the total holds only where places have no
        // limits of their own, and a free spin needs no credit. This comes before any change, so a
        // refusal only has to give back the new chips.
        if ((Bets.GameBetPosLimit.Length == 0 && total > Bets.TotalMaxValue) || (!Bets.IsFreeSpin && total > credit))
        {
            betChips.ForEach(Bets.TakeBack);
            BetMachine.Instance._OutOfCoinsEvent.Raise();
            return;
        }

        foreach (var chip in betChips)
        {
            // A chip whose Index matches no place changes no amount on show.
            var tip = Array.Find(BetGameTipsItems, tip => tip.TipsIndex == chip.Index);
            tip?.SetValue(tip.ShowValue + chip.Value);
        }

        SetCurrentBetArray(betChips);
    }

    public void ClearBet()
    {
        foreach (var tip in BetGameTipsItems)
            tip.SetValue(0);
        // Emptied before the new bet is set, so that the old chips are gone when Bets is told.
        Own.ClearTempBetChipList();
        SetCurrentBetArray();
    }

    public void InitialAllStatus() => ClearBet();

    public void SetCanClick(bool isCheck)
    {
        foreach (var press in _LongPressEffects)
            press.CanClick = isCheck;
    }

    protected override void Created()
    {
        base.Created();
        BetGameTipsItems = [.. Panel.FindAll<BetGameTipsItem>(hiddenToo: true)];
        _LongPressEffects = [.. Panel.FindAll<LongPressEffect>(hiddenToo: true)];
    }

    protected override void Started() => SetCurrentBetArray();
}
