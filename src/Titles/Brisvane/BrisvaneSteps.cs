namespace SlotModule;

public sealed class BrisvaneBonusGameController : WheelGameController;

public sealed class BrisvaneBonusNextPlayer : WheelNextPlayer;

public sealed class BrisvaneBonusMari : BonusMari;

public sealed class Brisvane_SlotModule_Reel : SmallReel;

public sealed class BrisvaneFeatureGameFinish : ScoreGameFinish;
