namespace SlotModule;

/// <summary>A reel within the ring: the better a symbol, the more rarely it passes.</summary>
public class WheelReel : SmallReel
{
    // The first one also takes what is left of 600.
    public WheelReel() => Weights = [70 + 20, 30, 40, 50, 60, 85, 115, 130];
}
