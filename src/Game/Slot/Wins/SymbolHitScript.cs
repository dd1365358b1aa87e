/// <summary>Belongs to what a symbol plays when it wins: shows it with the symbol, or, where something else covers that, as a frame only.</summary>
public sealed class SymbolHitScript : Component
{
    internal const string OnlyFrame = "OnlyFrame",
        ImageAndFrame = "ImageAndFrame";

    /// <summary>Set, the symbol's picture is left out.</summary>
    public bool HitType { get; set; }

    public void StartPlay() => Get<StateMachine>()?.Trigger(HitType ? OnlyFrame : ImageAndFrame);
}
