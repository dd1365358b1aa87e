/// <summary>Windows to try the deep sea with.</summary>
sealed class Ulmarro_TextBtn : TestPanel
{
    protected override (string, Action)[] Options =>
        [
            ("Five scatters", S1Fuction),
            ("A wild reel", W1Fuction),
            ("Two wild reels", W2Fuction),
            ("Three wild reels", W3Fuction),
            ("The same around them", W3AllwordFuction),
            ("Two scatters", S1NoFreeFuction),
            (ToolPage.Window, OpenEditor),
        ];

    protected override bool HasEditor => true;

    public void S1Fuction() => Force(Draw(static cell => cell < 5 ? 13 : null, Any));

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

    public void W3AllwordFuction()
    {
        var rank = Any();
        Force(Draw(cell => cell % 5 is 0 or 4 ? rank : 0, Any), ("wild_type", 3));
    }

    public void S1NoFreeFuction()
    {
        var second = World.Chance.Range(1, 5);
        Force(Draw(cell => cell == 0 || cell == second ? 13 : null, Any));
    }

    static int Any() => getRank(3);
}
