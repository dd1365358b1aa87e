/// <summary>A button that rests for a while, and shows for how long.</summary>
public sealed class CoolDownButton : Component, IFrame
{
    /// <summary>From here on nobody counts in seconds.</summary>
    const int LongSeconds = 600;

    public required Button Button { get; init; }

    /// <summary>Of its text while it can be pressed.</summary>
    public required string Key { get; init; }

    double _until;
    int _shown;

    public void Wait(int seconds)
    {
        _until = Clock.Real + seconds;
        _shown = -1;
    }

    public void EachFrame()
    {
        var left = (int)Math.Ceiling(Math.Max(0, _until - Clock.Real));
        if (left == _shown)
            return;
        _shown = left;
        Button.Usable = left == 0;
        Button.TextOf().Text =
            left == 0 ? Wording.Of(Key)
            : left < LongSeconds ? $"{left}s"
            : new TimeParts(left).Clock;
    }
}
