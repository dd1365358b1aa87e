/// <summary>Has a number format for each room.</summary>
public sealed class AssetRatioText : Component
{
    public string[] format = ["{0:N0}", "{0:N1}", "{0:N1}", "{0:N1}"];
    public readonly StringEvent _OnRatioFormatEvent = new();

    public void Initialize(int room) => _OnRatioFormatEvent.Raise(format[Math.Clamp(room, 0, format.Length - 1)]);
}
