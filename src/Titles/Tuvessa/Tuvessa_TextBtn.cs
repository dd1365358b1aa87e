/*
 * Offers ready-made windows for trying the title's features. Each option builds a window with Roll
 * and passes it to Force, and those with folded cloth also pass a value for "sp_obj".
 */
using Zelk.Sheets;

/// <summary>Windows to try the workroom with. Their upper row is wild.</summary>
public sealed class Tuvessa_TextBtn : TestPanel
{
    /// <summary>The symbol of the folded cloth.</summary>
    const int Equal = 5;

    protected override (string, Action)[] Options =>
        [
            ("A wild row", S1Fuction),
            ("Two scatters", W1Fuction),
            ("Three scatters", W2Fuction),
            ("Three folded cloths", W3Fuction),
            ("Three folded cloths, three scatters", W4Fuction),
            (ToolPage.Window, OpenEditor),
        ];

    protected override bool HasEditor => true;

    public void BtnClick(int i) => btnClick(i);

    public void S1Fuction() => Force(Roll([], []));

    public void W1Fuction() => Force(Roll([6, 8], []));

    public void W2Fuction() => Force(Roll([5, 7, 8], []));

    public void W3Fuction() => Force(Roll([], [5, 6, 7]), ("sp_obj", 4));

    public void W4Fuction() => Force(Roll([10, 12, 14], [5, 6, 7]), ("sp_obj", 4));

    public override int NumberOf(int key) => key == Equal ? TuvessaSheet.Cloth : base.NumberOf(key);

    /// <summary>
    /// Cells below 5 are the wild upper row and win over both lists. A cell in both lists becomes a
    /// scatter, so callers keep the lists apart, as W4Fuction does with 10, 12, 14 and 5, 6, 7.
    /// </summary>
    static int[] Roll(int[] scatters, int[] equal) =>
        Draw(
            cell =>
                cell < 5 ? 0
                : scatters.Contains(cell) ? 13
                : equal.Contains(cell) ? Equal
                : null,
            static () => World.Chance.Range(2, 10) is var drawn && drawn == 3 ? drawn : drawn + 1
        );
}
