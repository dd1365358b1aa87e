/// <summary>What covers a reel, and tells when that can't be seen any more.</summary>
public sealed class ReelAnimation : AnimationEffect;
