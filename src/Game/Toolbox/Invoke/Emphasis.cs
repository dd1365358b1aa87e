/// <summary>Whoever has just ended something may press again in his hurry: for a moment he still means that, and begins nothing.</summary>
public sealed class Emphasis
{
    const double Length = 1.2;

    double _end = double.NegativeInfinity;

    public bool GoesOn => World.Current.Clock.Now < _end;

    /// <summary>It has been ended.</summary>
    public void Begin() => _end = World.Current.Clock.Now + Length;
}
