namespace SlotModule;

/// <summary>Windows to try the deep sea with.</summary>
static class Ulmarro_TextBtn
{
    public static readonly TestBtn.RollData[] All =
    [
        new("Five scatters", S1Fuction),
        new("A wild reel", W1Fuction),
        new("Two wild reels", W2Fuction),
        new("Three wild reels", W3Fuction),
        new("The same around them", W3AllwordFuction),
        new("Two scatters", S1NoFreeFuction),
    ];

    public static int[] S1Fuction() => TestBtn.Window(static cell => cell < 5 ? 13 : null);

    public static int[] W1Fuction()
    {
        var reel = World.Current.Chance.Range(0, 5);
        return TestBtn.Window(cell => cell % 5 == reel ? 0 : null);
    }

    public static int[] W2Fuction() => TestBtn.Window(static cell => cell % 5 is 1 or 3 ? 0 : null);

    /// <summary>One symbol fills the first reel.</summary>
    public static int[] W3Fuction()
    {
        var rank = TestBtn.getRank();
        return TestBtn.Window(cell =>
            cell % 5 == 0 ? rank
            : cell % 5 < 4 ? 0
            : null
        );
    }

    public static int[] W3AllwordFuction()
    {
        var rank = TestBtn.getRank();
        return TestBtn.Window(cell => cell % 5 is 0 or 4 ? rank : 0);
    }

    public static int[] S1NoFreeFuction()
    {
        var second = World.Current.Chance.Range(1, 5);
        return TestBtn.Window(cell => cell == 0 || cell == second ? 13 : null);
    }
}
