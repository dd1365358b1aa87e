/*
 * Keeps the player's stakes for the table and passes them on to the shared bet code. A click goes
 * to the place with the chip's index, which adds to its own stake and calls back
 * SetCurrentBetArray with that one chip. The list then goes to Bets. Places are found by index
 * everywhere, so their order in _BetButtonInfos is the numbering of the bets.
 */
using BetGameModule;

/// <summary>The twelve places of the game and the three beside it.</summary>
public sealed class BexoltHero_BetButtonController : LampBetPanel<BexoltHero_BetButtonController>
{
    public BexoltHero_BetButtonInfo[] _BetButtonInfos { get; private set; } = [];

    /// <param name="chips">Join what lies there. Without any, all stakes are counted anew.</param>
    public void SetCurrentBetArray(List<BetChip>? chips, bool isInit)
    {
        // Gives one chip per place, zeros included, so that list position and Index agree.
        if (chips is null)
            CurrentBetChipList = [.. _BetButtonInfos.Select((info, place) => new BetChip { Index = place, Value = isInit ? 0 : info.Bet })];
        else
        {
            Own.AddTempBetChipList(chips);
            CurrentBetChipList = [.. Own.TempBetChipList];
        }

        Bets.SetBetChipValue(CurrentBetChipList);
    }

    public void ClearBet()
    {
        // The joined chips must go as well, or the next click would bring the old ones back into
        // the list.
        Own.ClearTempBetChipList();
        foreach (var info in _BetButtonInfos)
            info.Clear();
        SetCurrentBetArray(null, isInit: true);
    }

    public void InitialAllStatus()
    {
        ClearBet();
        foreach (var info in _BetButtonInfos)
            info.Tips.IsWinner = false;
    }

    /// <summary>
    /// Changes only the place itself; the current chip list stays as it was.
    /// </summary>
    public void SetBetInfoPrize(BetChip chip, bool isClear)
    {
        if (isClear)
            _BetButtonInfos[chip.Index].Clear();
        else
            _BetButtonInfos[chip.Index].Set(chip);
    }

    protected override void Created()
    {
        base.Created();
        // Hidden places count too, since leaving one out would shift the index of all after it.
        _BetButtonInfos = [.. Owner.FindAll<BexoltHero_BetButtonInfo>(hiddenToo: true)];
    }

    protected override void Started() => SetCurrentBetArray(null, isInit: true);

    protected override void Click(BetChip chip) => _BetButtonInfos[chip.Index].Click(chip);

    protected override bool Refuses(double sum)
    {
        // The table's limit is tested before the money, so a sum that fails both brings only the
        // limit's alert. A sum equal to the limit passes.
        if (Bets.TotalMaxValue < sum)
        {
            BetGameSelfBetController.ShowWindowAlert("BET0006", Bets.TotalMaxValue);
            return true;
        }

        if (CanPay(sum))
            return false;
        BetMachine.Instance._OutOfCoinsEvent.Raise();
        return true;
    }
}
