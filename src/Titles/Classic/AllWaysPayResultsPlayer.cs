using SlotModule;

/// <summary>Pays equal symbols on neighbouring reels, whatever rows they lie in: one kind after the other.</summary>
public sealed class AllWaysPayResultsPlayer : LineOnlyPayResultsPlayer;

/// <summary>Then all of them dance at once, to a sound for the longest way.</summary>
public sealed class AllWaysWinPlayer : WinPlayer;
