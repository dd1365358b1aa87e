namespace SlotModule;

public sealed class Velmira_BetLevelData : HoldSpinData;

public sealed class Velmira_ReelExtraParameter : HoldSpinStrips;

public sealed class Velmira_SymbolRankOtherSetting : HoldSpinValues;

public sealed class Velmira_BonusGameSlotsMachine : HoldSpinReels;

public sealed class Velmira_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Velmira_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Velmira_BonusGameParameterChange : HoldSpinLooks;

public sealed class Velmira_BonusGamePlayer : HoldSpinPlayer;

public sealed class Velmira_BonusGameSpinPlayer : SpinPlayer;

public sealed class Velmira_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Velmira_JackpotPlayer : HoldSpinJackpots;

public sealed class Velmira_JpItemInfomation : ValueItem;

public sealed class Velmira_JpItemHintPlayer : HoldSpinHints;

public sealed class Velmiar_JpHintImageSet : HoldSpinCoin;

public sealed class Velmira_LinePayResultsPlayer : LinePayResultsPlayer;

public sealed class Velmira_AudioPlayer : HoldSpinMusic;

public sealed class Velmira_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Velmira_GordanDragonPlayer : HoldSpinHerald;
