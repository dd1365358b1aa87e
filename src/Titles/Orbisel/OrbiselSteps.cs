namespace SlotModule;

public sealed class Orbisel_BetLevelData : HoldSpinData;

public sealed class Orbisel_ReelExtraParameter : HoldSpinStrips;

public sealed class Orbisel_SymbolRankOtherSetting : HoldSpinValues;

public sealed class Orbisel_BonusGameSlotsMachine : HoldSpinReels;

public sealed class Orbisel_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Orbisel_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Orbisel_BonusFadeinPlayer : HoldSpinFadein;

public sealed class Orbisel_BonusGameParameterChange : HoldSpinLooks;

public sealed class Orbisel_BonusGamePlayer : HoldSpinPlayer;

public sealed class Orbisel_BonusGameSpinPlayer : SpinPlayer;

public sealed class Orbisel_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Orbisel_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Orbisel_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Orbisel_JackpotPlayer : HoldSpinJackpots;

public sealed class Orbisel_JpItemInfomation : ValueItem;

public sealed class Orbisel_JpItemHintPlayer : HoldSpinHints;

public sealed class Orbisel_JpHintImageSet : HoldSpinCoin;

public sealed class Orbisel_LinePayResultsPlayer : HoldSpinLines;

public sealed class Orbisel_AudioPlayer : HoldSpinMusic;

public sealed class Orbisel_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Orbisel_GordanDragonPlayer : HoldSpinHerald;
