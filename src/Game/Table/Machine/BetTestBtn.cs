namespace BetGameModule;

/// <summary>
/// Where a bet machine's results come from, and which one the engine on this machine brings, on a page of the developers' window.
/// </summary>
public sealed class BetTestBtn : Component
{
    /// <param name="InputArrayValue">Where it has entries, they stand in the value's place.</param>
    public sealed record OtherInput(string InputName, int InputValue, params int[] InputArrayValue);

    public sealed record BetData(string ResultName, params OtherInput[] OtherInputs);

    public readonly DictionaryEvent _OnInputResult = new();

    /// <summary>A result is ordered, or none any more.</summary>
    public readonly BoolEvent _OnOpenTest = new();

    /// <summary>Without it there is nothing to order, and this is not seen.</summary>
    public DllBetGameBackend? dll { get; init; }

    /// <summary>Closes when something is chosen.</summary>
    public SceneObject? obj { get; init; }

    public required BetData[] _betDatas { get; init; }

    public static void Build(SceneObject rules, BetRandEngineProxy results, DllBetGameBackend dll)
    {
        var known = JsonText.ReadMap(results.GetJsonString("Rand_InitRandomEngine", "")).List<string>("results");
        var tests = rules.Add(
            new BetTestBtn { dll = dll, _betDatas = [.. known.Select(static (name, i) => new BetData(name, new OtherInput("result", i)))] }
        );
        rules.Add(new ToolPage { Title = "tools.tests", Fill = page => tests.Fill(page, results._BetBackendType) });
    }

    /// <summary>With 0 chance decides again.</summary>
    public void btnClick(int i)
    {
        if (i > 0)
        {
            InputResult(i - 1);
            return;
        }

        obj?.Active = false;
        dll?.OpenTestMode = false;
        _OnOpenTest.Raise(false);
    }

    public void InputResult(int index)
    {
        obj?.Active = false;
        dll?.OpenTestMode = true;
        var input = new Dictionary<string, object?>
        {
            ["mg_setup_rate"] = 0,
            ["mg_setup_rate_type"] = 0,
            ["bet_rate"] = 1,
            ["platform_game_rtp"] = 0,
        };
        foreach (var other in _betDatas[index].OtherInputs)
            input[other.InputName] = other.InputArrayValue.Length > 0 ? other.InputArrayValue : other.InputValue;
        dll?.InputData = input;
        _OnInputResult.Raise(input);
        _OnOpenTest.Raise(true);
    }

    protected override void Started()
    {
        if (dll is null)
            Owner.Active = false;
    }

    void Fill(SceneObject page, BetBackendType now)
    {
        // The server is told on the page of results.
        if (now == BetBackendType.Dll)
            ToolPage.Choices(page, _betDatas.Select(static data => data.ResultName), btnClick);
        page.Child("Source").At(-380, -255, 300, 40).Write("", Styles.Text.Sized(20)).Speak("tools.source");
        var choices = page.Tabs(-210, -255, "tools.fromServer", "tools.engine");
        choices[now == BetBackendType.Dll ? 1 : 0].IsOn = true;
        foreach (var (choice, type) in choices.Zip([BackendType.Server, BackendType.Dll]))
            choice.OnClick.To(() => World.Of<ResultSource>().Choose(type));
    }
}
