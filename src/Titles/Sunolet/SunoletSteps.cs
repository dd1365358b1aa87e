/*
 * Gives the hold and spin feature this title's own set of types, one for each part of it. Most are
 * empty and take all they do from their base class. A few override a factory method, which is how
 * the title picks its jackpot row, its remembered values and its audio entries, and three hold
 * events of their own.
 */
namespace SlotModule;

public sealed class Sunolet_BetLevelData : HoldSpinData;

public sealed class Sunolet_ReelExtraParameter : HoldSpinStrips;

public sealed class Sunolet_SymbolRankOtherSetting : HoldSpinValue;

public sealed class Sunolet_BonusGameSlotsMachine : HoldSpinReels
{
    /// <summary>
    /// Hands reel and values on unchanged; only the type of the result is chosen here.
    /// </summary>
    public override MagnificationInfo Remembered(int reel, List<int> worths) => new OrbiselMagnificationInfo(reel, worths);
}

public sealed class Sunolet_BonusGameReelsSet : HoldSpinReelsSet;

public sealed class Sunolet_BonusGameSelectItem : HoldSpinSelectItem;

public sealed class Sunolet_ReelStartSpinTrunSymbol : HoldSpinBackSymbols;

public sealed record Sunolet_Customize(int SubBetLevel, int BetLine) : CustomizedLines(SubBetLevel, BetLine);

public sealed class Sunolet_RandEngineCustomize : HoldSpinCustomize;

public sealed class Sunolet_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Sunolet_BonusGameIntoPlayer : HoldSpinEntry
{
    /// <summary>Both silent: the machine lays its own window, and the respins tell their number themselves.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent _OnSlotsMachineInit = new();
    /// <summary>
    /// Created with the object and readonly, so listeners can rely on the same event for its whole
    /// life.
    /// </summary>
    public readonly IntEvent _SetPlayTimes = new();
}

public sealed class Sunolet_BonusFadeinPlayer : HoldSpinFadein
{
    /// <summary>Silent: the reels stay as the spin has left them.</summary>
    public readonly SlotModule_SlotsResponseEvent _InitReelSymbol = new();
}

public sealed class Sunolet_BonusGameParameterChange : HoldSpinLooks;

/// <summary>
/// The count and its additions have an event each, so whoever listens to one does not hear the
/// other.
/// </summary>
public sealed class Sunolet_BonusGamePlayer : HoldSpinPlayer
{
    /// <summary>Silent: all respins are told together, and further ones with them.</summary>
    public readonly IntEvent _SetPlayTimes = new(),
        _SetPlayTimesAdd = new();
}

public sealed class Sunolet_BonusGameSpinPlayer : HoldSpinTurn;

public sealed class Sunolet_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Sunolet_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Sunolet_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Sunolet_JackpotPlayer : HoldSpinJackpots
{
    /// <summary>
    /// Each call makes a new row, so a caller that needs the same one again must keep it.
    /// </summary>
    protected override Velmira_Jackpot Row() => new Orbisel_Jackpot();
}

public sealed class Sunolet_JpItemInfomation : HoldSpinJackpot;

public sealed class Sunolet_JpItemHintPlayer : HoldSpinHints;

public sealed class Sunolet_LinePayResultsPlayer : HoldSpinLines;

public sealed class Sunolet_AudioPlayer : HoldSpinMusic
{
    /// <summary>
    /// No volume is passed, so the record's default of 1 applies to each entry made here.
    /// </summary>
    public override CustomizedAudio Of(string key, AudioSource source) => new SunoletCustomizedAudio(key, source);
}

public sealed class Sunolet_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Sunolet_GordanDragonPlayer : HoldSpinHerald;
