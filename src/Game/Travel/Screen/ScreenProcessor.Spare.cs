/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class ScreenProcessor
{
    /// <summary>Turns the screen at once, in a window of the size that suits the display, whatever the player had.</summary>
    public void ConvertSuitableScreen(bool isVertical)
    {
        World.Device.WishedSize = SuitableSize(isVertical, World.Device.ScreenSize);
        TurnTo(isVertical);
    }

    /// <summary>What is left of a length where there is less room than planned, in whole tenths.</summary>
    public static float ConvertAndRound(float current, float design) => MathF.Round(current / design, 1);

    public void ScreenLandscapeLeft() => TurnTo(isVertical: false);

    /// <summary>Lies down without covering the scene meanwhile.</summary>
    public void ScreenLandscapeLeftRight() => Shape(isVertical: false);

    static Vector2 SuitableSize(bool isVertical, Vector2 screen)
    {
        var size = isVertical ? DefaultVertical : DefaultHorizontal;
        if (!isVertical && screen.X < size.X)
            size = Rounded(size * ConvertAndRound(screen.X, size.X));
        var (room, high) = isVertical ? (screen.Y, DefaultVertical.Y) : (size.Y, DefaultHorizontal.Y);
        return room < high ? Rounded(size * (ConvertAndRound(room, high) * SafeProportion)) : size;

        static Vector2 Rounded(Vector2 size) => new(MathF.Round(size.X), MathF.Round(size.Y));
    }

    /// <summary>For developers: turns the screen over.</summary>
    public void TestScreenOrientation() => Screenorientation(!IsUpright);
}
