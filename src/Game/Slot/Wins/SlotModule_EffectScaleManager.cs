namespace SlotModule;

/// <summary>How large effects are drawn on each reel, on machines whose reels differ in size.</summary>
public sealed class SlotModule_EffectScaleManager(params SlotModule_EffectScaleManager.EffectScaleInfo[] scaleInfo)
{
    public sealed record EffectScaleInfo(int reelIndex, Vector3 size);

    public EffectScaleInfo[] ScaleInfo { get; set; } = scaleInfo;

    /// <summary>Zero for the cells of a reel that it does not know.</summary>
    public Vector3 GetScaleSize(int pos) =>
        Array.Find(ScaleInfo, info => info.reelIndex == pos / SlotsMachine.Instance.SlotModule_ReelSymbolCount)?.size ?? Vector3.Zero;
}
