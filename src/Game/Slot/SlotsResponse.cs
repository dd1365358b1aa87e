namespace SlotModule;

/// <summary>A feature game that a spin has brought.</summary>
public struct SlotModule_FeatureGameResult
{
    public const int FreeGame = 1, BonusGame = 2;

    public int FeatureID;
}

/// <summary>What one spin has come to. Every step of the show works on the same one.</summary>
public sealed class SlotModule_SlotsResponse
{
    public SlotModule_FeatureGameResult[] FeatureGameResult = [];

    /// <summary>The feature game that is being entered.</summary>
    public int FeatureGameResultIndex;
}
