/*
 * Gives the shared hold-and-spin steps, data and players types of Orbisel's own. Nearly all are
 * empty and take their behaviour whole from their base classes. Three override a factory method,
 * through which the shared code receives this title's objects: Remembered, Row and Of. New
 * behaviour for this title alone belongs in an override here, as a change to a base class reaches
 * whatever else derives from it.
 */
namespace SlotModule;

public sealed class Orbisel_BetLevelData : HoldSpinData;

public sealed class Orbisel_ReelExtraParameter : HoldSpinStrips;

public sealed class Orbisel_SymbolRankOtherSetting : HoldSpinValue;

public sealed class Orbisel_BonusGameSlotsMachine : HoldSpinReels
{
    /// <summary>
    /// Hands the reel and the list straight on; the list is not copied at this step.
    /// </summary>
    public override MagnificationInfo Remembered(int reel, List<int> worths) => new OrbiselMagnificationInfo(reel, worths);
}

public sealed record OrbiselMagnificationInfo(int reelOrderIndex, List<int> MagnificationList)
    : MagnificationInfo(reelOrderIndex, MagnificationList);

public sealed class Orbisel_BonusGameReelsSet : HoldSpinReelsSet;

public sealed class Orbisel_BonusGameSelectItem : HoldSpinSelectItem;

public sealed class Orbisel_ReelStartSpinTrunSymbol : HoldSpinBackSymbols;

public sealed record Orbisel_Customize(int SubBetLevel, int BetLine) : CustomizedLines(SubBetLevel, BetLine);

public sealed class Orbisel_RandEngineCustomize : HoldSpinCustomize;

public sealed class Orbisel_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Orbisel_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Orbisel_BonusFadeinPlayer : HoldSpinFadein;

public sealed class Orbisel_BonusGameParameterChange : HoldSpinLooks;

public sealed class Orbisel_BonusGamePlayer : HoldSpinPlayer;

public sealed class Orbisel_BonusGameSpinPlayer : HoldSpinTurn;

public sealed class Orbisel_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Orbisel_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Orbisel_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Orbisel_JackpotPlayer : HoldSpinJackpots
{
    /// <summary>
    /// Makes a new row on each call, which must remain assignable to Velmira_Jackpot.
    /// </summary>
    protected override Velmira_Jackpot Row() => new Orbisel_Jackpot();
}

public sealed class Orbisel_JpItemInfomation : HoldSpinJackpot;

public sealed class Orbisel_JpItemHintPlayer : HoldSpinHints;

public sealed class Orbisel_LinePayResultsPlayer : HoldSpinLines;

public sealed class Orbisel_AudioPlayer : HoldSpinMusic
{
    /// <summary>
    /// Leaves out the maximum volume, so each entry made here gets the default of 1.
    /// </summary>
    public override CustomizedAudio Of(string key, AudioSource source) => new OrbiselCustomizedAudio(key, source);
}

public sealed class Orbisel_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Orbisel_GordanDragonPlayer : HoldSpinHerald;
