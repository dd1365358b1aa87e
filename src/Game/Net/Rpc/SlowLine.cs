/// <summary>Shows what the game is like where answers take their time.</summary>
public sealed class SlowLine
{
    /// <summary>The longest that one takes, in seconds of the game's own clock.</summary>
    public double Longest { get; set; }

    /// <summary>What each of them takes at least.</summary>
    public double Shortest { get; set; }

    /// <summary>Does at once what follows from an answer, or when the line has brought it.</summary>
    public void Bring(Component waits, Action answer)
    {
        if (Longest > 0)
            waits.Run(Wait.RealSeconds(Shortest + (Longest - Shortest) * World.Current.Chance.Unit()).Then(answer));
        else
            answer();
    }
}
