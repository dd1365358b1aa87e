/// <summary>How loud every sound is, in LUFS: the same in all rooms and titles, so that none shouts and wins rise above all else. What goes on counts by a whole phrase.</summary>
public static class Loud
{
    public const float Click = -29,
        Spin = -29,
        Press = -26,
        ReelStop = -23.5f,
        Music = -24,
        FreeMusic = -22,
        Accent = -20,
        Listen = -19,
        Scatter = -17,
        Win = -17,
        LevelUp = -16,
        Count = -16,
        Roar = -15,
        LargeWin = -15,
        FreeGames = -14;

    /// <summary>From BIG to EPIC.</summary>
    public static readonly float[] BigWins = [-14, -13.2f, -12.5f, -11.8f];
}
