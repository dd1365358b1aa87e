using SlotModule;

/// <summary>Shows the coins of a jackpot, and waits until it has been celebrated.</summary>
public sealed class JackpotPlayer : SlotModule_AttachPlayer;
