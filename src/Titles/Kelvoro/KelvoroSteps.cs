namespace SlotModule;

public sealed class Kelvoro_BetLevelData : HoldSpinData;

public sealed class Kelvoro_ReelExtraParameter : HoldSpinStrips;

public sealed class Kelvoro_SymbolRankOtherSetting : HoldSpinValues;

public sealed class Kelvoro_BonusGameSlotsMachine : HoldSpinReels;

public sealed class Kelvoro_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Kelvoro_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Kelvoro_BonusFadeinPlayer : HoldSpinFadein;

public sealed class Kelvoro_BonusGameParameterChange : HoldSpinLooks;

public sealed class Kelvoro_BonusGamePlayer : HoldSpinPlayer;

public sealed class Kelvoro_BonusGameSpinPlayer : SpinPlayer;

public sealed class Kelvoro_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Kelvoro_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Kelvoro_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Kelvoro_JackpotPlayer : HoldSpinJackpots;

public sealed class Kelvoro_JpItemInfomation : ValueItem;

public sealed class Kelvoro_JpItemHintPlayer : HoldSpinHints;

public sealed class Kelvoro_JpHintImageSet : HoldSpinCoin;

public sealed class Kelvoro_LinePayResultsPlayer : HoldSpinLines;

public sealed class Kelvoro_AudioPlayer : HoldSpinMusic;

public sealed class Kelvoro_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Kelvoro_GordanDragonPlayer : HoldSpinHerald;
