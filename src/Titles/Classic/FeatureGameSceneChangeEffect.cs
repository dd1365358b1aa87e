using SlotModule;

/// <summary>Says what all free games have won, before the machine comes back.</summary>
public sealed class FeatureGameSceneChangeEffect : FeatureGameFinish;
