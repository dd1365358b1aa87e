using Zelk.Sheets;

/// <summary>Results that are written down for a title, with whatever its rules want to know besides. They use the title's own numbers.</summary>
public sealed class TestBtn : Component
{
    public readonly record struct IntRoll(params int[] intRank);

    public readonly record struct InputArrayData(params int[] Index);

    /// <summary>A number, an array, or a list of arrays.</summary>
    public sealed record OtherInput(string InputName, int InputValue = 0)
    {
        public int[] InputArrayValue { get; init; } = [];

        public bool UsingOherCountArray { get; init; }

        public InputArrayData[] ArrayData { get; init; } = [];

        public object Value =>
            UsingOherCountArray ? ArrayData.Select(static data => data.Index).ToArray()
            : InputArrayValue.Length > 0 ? InputArrayValue
            : InputValue;
    }

    /// <param name="Rolls">The first is the window; further ones follow in its short form.</param>
    public sealed record RollData(string ResultName, params IntRoll[] Rolls)
    {
        public OtherInput[] OtherInputs { get; init; } = [];

        /// <summary>The short form has the window itself, and not a list of them.</summary>
        public bool UnRollToSymbol { get; init; }

        /// <summary>There is no short form: the other inputs stand beside the window.</summary>
        public bool UnShortcutdata { get; init; }

        /// <summary>Under these names the short form lies, the last one outermost.</summary>
        public string[] Keys { get; init; } = [];
    }

    public required RollData[] _rollDatas { get; init; }

    /// <summary>The result that <see cref="TestInput"/> orders.</summary>
    public int _testIndex { get; set; } = -1;

    public readonly DictionaryEvent _OnInputResult = new();

    public readonly BoolEvent _OnOpenTest = new();

    /// <summary>For machines without a list of their own: what can happen at any of them.</summary>
    public static void Build(SceneObject scene, SlotSheet sheet)
    {
        var tests = scene.Child("Tests").Add(new TestBtn { _rollDatas = [.. ResultsOf(sheet)] });
        tests._OnInputResult.To(static input => SlotToolProxy.Instance.Bring(JsonText.Write(input)));
        tests._OnOpenTest.To(static isOpen =>
        {
            if (!isOpen)
                SlotToolProxy.Instance.Bring("");
        });
        tests.Owner.Add(
            new ToolPage
            {
                Title = ToolPage.Tests,
                Fill = page => ToolPage.Choices(page, tests._rollDatas.Select(static data => data.ResultName), tests.btnClick),
            }
        );
    }

    /// <summary>With 0 chance decides again.</summary>
    public void btnClick(int i)
    {
        if (i == 0)
            _OnOpenTest.Raise(false);
        else if (i > 0 && i <= _rollDatas.Length)
            InputResult(i - 1);
    }

    public void TestInput() => btnClick(_testIndex);

    public void InputResult(int index)
    {
        var data = _rollDatas[index];
        var input = new Dictionary<string, object?>(SlotToolProxy.BetInput()) { ["roll"] = data.Rolls[0].intRank };
        var inner = data.OtherInputs.ToDictionary(static other => other.InputName, static other => (object?)other.Value);
        if (data.UnShortcutdata)
        {
            foreach (var (name, value) in inner)
                input[name] = value;
            if (data.Keys.Length > 0)
                input[data.Keys[^1]] = Under(data.Keys[..^1], inner);
        }
        else
        {
            inner["roll"] = data.UnRollToSymbol
                ? data.Rolls[0].intRank
                : data.Rolls.Select(static roll => new Dictionary<string, object?> { ["symbol"] = roll.intRank }).ToArray();
            input["shortcut_data"] = Under(data.Keys, inner);
        }

        _OnInputResult.Raise(input);
        _OnOpenTest.Raise(true);
    }

    static Dictionary<string, object?> Under(string[] keys, Dictionary<string, object?> inner) =>
        keys.Aggregate(inner, static (held, key) => new() { [key] = held });

    /// <summary>One symbol everywhere, for the best and the lowest, and scatters on the first reels; 0 leaves a cell to chance.</summary>
    static IEnumerable<RollData> ResultsOf(SlotSheet sheet)
    {
        int[] plain = [.. Of(SymbolKind.Plain)];
        yield return new("One high symbol", new IntRoll([.. Enumerable.Repeat(plain[0], sheet.Cells)]));
        yield return new("One low symbol", new IntRoll([.. Enumerable.Repeat(plain[^1], sheet.Cells)]));
        foreach (var scatter in Of(SymbolKind.Scatter).Take(2))
            for (var count = Math.Min(3, sheet.Reels); count <= sheet.Reels; count++)
                yield return new(
                    $"{count} of scatter {sheet[scatter].Letter}",
                    new IntRoll([.. Enumerable.Range(0, sheet.Cells).Select(cell => cell < count ? scatter : 0)])
                );

        IEnumerable<int> Of(SymbolKind kind) => Enumerable.Range(1, sheet.Symbols.Length).Where(number => sheet[number].Kind == kind);
    }
}
