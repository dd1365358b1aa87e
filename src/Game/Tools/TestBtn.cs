using SlotModule;
using Zelk.Sheets;

/// <summary>Windows that a title is tried with, on a page of their own in the developers' window. One comes until another is chosen, or chance again.</summary>
public sealed class TestBtn : Component
{
    /// <summary>A window by its name.</summary>
    /// <param name="Roll">
    /// Draws it row by row. The lists that these windows come from number the symbols of all titles alike: wild ones up to 1, plain ones
    /// from 3, the highest, and scatters from 13.
    /// </param>
    public sealed record RollData(string ResultName, Func<int[]> Roll);

    const int Plain = 3,
        Scatter = 13;

    public required RollData[] _rollDatas { get; init; }

    /// <summary>A window is ordered, or none any more.</summary>
    public readonly BoolEvent _OnOpenTest = new();

    public static void Build(SlotParts parts, params RollData[] results)
    {
        if (!DeveloperTools.AreOn)
            return;
        var tests = parts.Scene.Child("Tests").Add(new TestBtn { _rollDatas = results });
        tests.Owner.Add(new ToolPage { Title = "tools.tests", Fill = tests.Fill });
    }

    /// <summary>With 0 chance decides again.</summary>
    public void btnClick(int i)
    {
        if (i > 0)
            InputResult(i - 1);
        else
            SlotToolProxy.Instance.Bring("");
        _OnOpenTest.Raise(i > 0);
    }

    public void InputResult(int index) =>
        SlotToolProxy.Instance.Bring(
            JsonText.Write(new Dictionary<string, object?> { ["roll"] = _rollDatas[index].Roll().Select(NumberOf).ToArray() })
        );

    /// <summary>The title's own number for a symbol of the lists.</summary>
    public static int NumberOf(int key)
    {
        var sheet = SlotsMachine.Instance.Sheet;
        var (kind, place) =
            key < Plain ? (SymbolKind.Wild, 0)
            : key < Scatter ? (SymbolKind.Plain, key - Plain)
            : (SymbolKind.Scatter, key - Scatter);
        int[] numbers = [.. Enumerable.Range(1, sheet.Symbols.Length).Where(number => sheet[number].Kind == kind)];
        return numbers[place % numbers.Length];
    }

    /// <summary>A symbol of the lists by chance: any plain one but the second, or a wild one.</summary>
    public static int getRank() =>
        World.Chance.Range(0, 10) switch
        {
            0 => Plain,
            1 => 0,
            var drawn => drawn + 1,
        };

    /// <summary>A window of five reels and three rows: what is given for a cell, and chance elsewhere.</summary>
    public static int[] Window(Func<int, int?> cellAt, Func<int>? other = null) =>
        [.. Enumerable.Range(0, 15).Select(cell => cellAt(cell) ?? (other ?? getRank)())];

    void Fill(SceneObject page) => ToolPage.Choices(page, _rollDatas.Select(static data => data.ResultName), btnClick);
}
