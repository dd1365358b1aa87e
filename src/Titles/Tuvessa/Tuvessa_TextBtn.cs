namespace SlotModule;

/// <summary>Windows to try the workroom with. Their upper row is wild.</summary>
static class Tuvessa_TextBtn
{
    public static readonly TestBtn.RollData[] All =
    [
        new("A wild row", S1Fuction),
        new("Two scatters", W1Fuction),
        new("Three scatters", W2Fuction),
        new("Three equal", W3Fuction),
        new("Three equal, three scatters", W4Fuction),
    ];

    public static int[] S1Fuction() => Roll([], []);

    public static int[] W1Fuction() => Roll([6, 8], []);

    public static int[] W2Fuction() => Roll([5, 7, 8], []);

    public static int[] W3Fuction() => Roll([], [5, 6, 7]);

    public static int[] W4Fuction() => Roll([10, 12, 14], [5, 6, 7]);

    static int[] Roll(int[] scatters, int[] equal) =>
        TestBtn.Window(
            cell =>
                cell < 5 ? 0
                : scatters.Contains(cell) ? 13
                : equal.Contains(cell) ? 5
                : null,
            static () => World.Current.Chance.Range(2, 10) is var drawn && drawn == 3 ? drawn : drawn + 1
        );
}
