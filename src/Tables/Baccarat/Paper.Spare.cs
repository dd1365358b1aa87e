namespace BetGameModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class Paper
{
    public bool IsOpen => _isOpen;

    /// <summary>Where the grabbed place is now, in shares of the card from its lower left.</summary>
    public double PercentX => newCurPos.X / W + 0.5;

    public double PercentZ => newCurPos.Y / H + 0.5;

    /// <summary>How far it has been taken from where it was.</summary>
    public float DistanceX => Math.Abs(originPoint.X - newCurPos.X);

    public float DistanceZ => Math.Abs(originPoint.Y - newCurPos.Y);

    /// <summary>What is seen below stays as it is.</summary>
    public void CardResultSet(string Value) => Take(Value);

    /// <summary>The scene has shown the open card.</summary>
    public void EffectStop() => isEffectStop = true;

    /// <summary>Lies as another card does, whatever its size.</summary>
    /// <param name="PX">Where the grabbed place is now, and <paramref name="OX"/> where it was, in shares of the card.</param>
    public void Synchronize(double PX, double PZ, double OX, double OZ)
    {
        if (Curl)
            (newCurPos, originPoint) = (At(PX, PZ), At(OX, OZ));

        Vector2 At(double x, double y) => new((float)(x - 0.5) * W, (float)(y - 0.5) * H);
    }
}
