using SlotModule;
using Zelk.Sheets;

/// <summary>
/// Windows that a title is tried with, on a page of their own in the developers' window. One comes until another is chosen, or chance
/// again.
/// </summary>
/// <remarks>
/// They are drawn row by row. The lists that they come from number the symbols of all titles alike: wild ones up to 1, plain ones from 3,
/// the highest, and scatters from 13.
/// </remarks>
public abstract class TestPanel : Component
{
    public const int Cells = 15;

    const int Plain = 3,
        Scatter = 13;

    /// <summary>A window is ordered, or none any more.</summary>
    public readonly BoolEvent _OnOpenTest = new();

    /// <summary>What can be chosen, in its order.</summary>
    protected abstract (string Name, Action Force)[] Options { get; }

    /// <summary>A number that is not on the list leads to the window that can be painted; otherwise it changes nothing.</summary>
    protected virtual bool HasEditor => false;

    public static void Build<T>(SceneObject scene)
        where T : TestPanel, new()
    {
        if (!DeveloperTools.AreOn)
            return;
        var panel = scene.Child("Tests").Add(new T());
        panel.Owner.Add(new ToolPage { Title = ToolPage.Tests, Fill = panel.Fill });
    }

    /// <summary>With 0 chance decides again.</summary>
    public void btnClick(int i)
    {
        if (i == 0)
        {
            SlotToolProxy.Instance.Bring("");
            _OnOpenTest.Raise(false);
        }
        else if (i > 0 && i <= Options.Length)
            Options[i - 1].Force();
        else if (HasEditor)
            OpenEditor();
    }

    /// <summary>The title's own number for a symbol of the lists.</summary>
    public virtual int NumberOf(int key)
    {
        var sheet = SlotsMachine.Instance.Sheet;
        var (kind, place) =
            key < Plain ? (SymbolKind.Wild, 0)
            : key < Scatter ? (SymbolKind.Plain, key - Plain)
            : (SymbolKind.Scatter, key - Scatter);
        int[] numbers = [.. Enumerable.Range(1, sheet.Symbols.Length).Where(number => sheet[number].Kind == kind)];
        return numbers[place % numbers.Length];
    }

    /// <param name="more">What else the rules are told: numbers as they are, and further windows.</param>
    protected void Force(int[] roll, params (string Name, object Value)[] more)
    {
        var input = new Dictionary<string, object?> { ["roll"] = Own(roll) };
        foreach (var (name, value) in more)
            input[name] = value is int[] window ? Own(window) : value;
        SlotToolProxy.Instance.Bring(JsonText.Write(input));
        _OnOpenTest.Raise(true);
    }

    /// <summary>There a window can be painted cell by cell.</summary>
    protected void OpenEditor() => Owner.Get<ToolPage>()!._OnLead.Raise(ToolPage.Window);

    /// <summary>A window of five reels and three rows: what is given for a cell, and something else elsewhere.</summary>
    protected static int[] Draw(Func<int, int?> cellAt, Func<int> other) =>
        [.. Enumerable.Range(0, Cells).Select(cell => cellAt(cell) ?? other())];

    /// <summary>A symbol by chance: any plain one but the second, the first by a number of its own, or a wild one.</summary>
    protected static int getRank(int first) => World.Chance.Range(0, 10) is > 0 and var drawn ? NoScoreBtn.GetRank(drawn) : first;

    protected virtual void Fill(SceneObject page) => ToolPage.Choices(page, Options.Select(static option => option.Name), btnClick);

    int[] Own(int[] window) => [.. window.Select(NumberOf)];
}
