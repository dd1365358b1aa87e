namespace SlotModule;

public sealed class Sunolet_BetLevelData : HoldSpinData;

public sealed class Sunolet_ReelExtraParameter : HoldSpinStrips;

public sealed class Sunolet_SymbolRankOtherSetting : HoldSpinValues;

public sealed class Sunolet_BonusGameSlotsMachine : HoldSpinReels
{
    public override MagnificationInfo Remembered(int reel, List<int> worths) => new OrbiselMagnificationInfo(reel, worths);
}

public sealed class Sunolet_BonusGameReelsSet : HoldSpinReelsSet;

public sealed class Sunolet_BonusGameSelectItem : HoldSpinSelectItem;

public sealed class Sunolet_ReelStartSpinTrunSymbol : HoldSpinBackSymbols;

public sealed record Sunolet_Customize(int SubBetLevel, int BetLine) : CustomizedLines(SubBetLevel, BetLine);

public sealed class Sunolet_RandEngineCustomize : HoldSpinCustomize;

public sealed class Sunolet_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Sunolet_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Sunolet_BonusFadeinPlayer : HoldSpinFadein;

public sealed class Sunolet_BonusGameParameterChange : HoldSpinLooks;

public sealed class Sunolet_BonusGamePlayer : HoldSpinPlayer;

public sealed class Sunolet_BonusGameSpinPlayer : HoldSpinTurn;

public sealed class Sunolet_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Sunolet_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Sunolet_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Sunolet_JackpotPlayer : HoldSpinJackpots
{
    protected override Velmira_Jackpot Row() => new Orbisel_Jackpot();
}

public sealed class Sunolet_JpItemInfomation : HoldSpinJackpot;

public sealed class Sunolet_JpItemHintPlayer : HoldSpinHints;

public sealed class Sunolet_LinePayResultsPlayer : HoldSpinLines;

public sealed class Sunolet_AudioPlayer : HoldSpinMusic
{
    public override CustomizedAudio Of(string key, AudioSource source) => new SunoletCustomizedAudio(key, source);
}

public sealed class Sunolet_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Sunolet_GordanDragonPlayer : HoldSpinHerald;
