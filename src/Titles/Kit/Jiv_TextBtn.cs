/// <summary>Windows to try those titles with whose reels may be wild as a whole.</summary>
public class Jiv_TextBtn : TestPanel
{
    /// <summary>How many scatters lie in the upper row, from the first reel on.</summary>
    protected virtual int Scatters => 3;

    /// <summary>What only one of the titles is tried with.</summary>
    protected virtual (string, Action)[] More => [];

    protected sealed override (string, Action)[] Options =>
        [
            ($"{Scatters} scatters", S1Fuction),
            ("A wild reel", W1Fuction),
            ("Two wild reels", W2Fuction),
            ("Three wild reels", W3Fuction),
            .. More,
            (ToolPage.Window, OpenEditor),
        ];

    protected sealed override bool HasEditor => true;

    public void S1Fuction() => Force(Draw(cell => cell < Scatters ? 13 : null, Any));

    public void W1Fuction()
    {
        var reel = World.Chance.Range(0, 5);
        Force(Draw(cell => cell % 5 == reel ? 0 : null, Any), ("wild_type", 1));
    }

    public void W2Fuction() => Force(Draw(static cell => cell % 5 is 1 or 3 ? 0 : null, Any), ("wild_type", 2));

    /// <summary>One symbol fills the first reel.</summary>
    public void W3Fuction()
    {
        var rank = Any();
        var window = Draw(
            cell =>
                cell % 5 == 0 ? rank
                : cell % 5 < 4 ? 0
                : null,
            Any
        );
        Force(window, ("wild_type", 3));
    }

    protected static int Any() => getRank(3);
}
