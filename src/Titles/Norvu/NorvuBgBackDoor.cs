using SlotModule;
using Zelk.Sheets;

/// <summary>Says for developers who opens the door: the heads are counted as the house lists them, and the last one sleeps.</summary>
sealed class NorvuBgBackDoor : Component
{
    int _testResult = -1;

    public Toggle[] _toggles { get; private set; } = [];

    /// <summary>With what the next round is to tell.</summary>
    public readonly DictionaryEvent _OnInputData = new();

    public static void Build(BonusParts parts)
    {
        if (!DeveloperTools.AreOn)
            return;
        var door = parts.Scene.Child("Back door").Add(new NorvuBgBackDoor());
        door._OnInputData.To(static round => SlotToolProxy.Instance.BringRound(round));
        door.Owner.Add(new ToolPage { Title = "tools.tests", Fill = door.Fill });
    }

    /// <summary>A toggle was pressed; the last one that is on counts.</summary>
    public void SelectTestResult(bool selected)
    {
        if (!selected)
            return;
        foreach (var (place, toggle) in _toggles.Index())
        {
            if (!toggle.IsOn)
                continue;
            _testResult = place;
            Debug.Log($"{toggle.Owner.Name} selected.");
        }

        TestResult(_testResult);
    }

    /// <summary>What the machine itself is to bring is ordered in its own list.</summary>
    public void MainGameTest(int index) { }

    public void TestResult(int result) => _OnInputData.Raise(new() { ["result"] = result });

    void Fill(SceneObject page)
    {
        _toggles = page.Tabs(
            -330,
            60,
            [.. Enumerable.Range(1, NorvuSheet.Floors.Max(static heads => heads.Length)).Select(static head => $"{head}")]
        );
        // Nothing is ordered yet, and each of them can be.
        _toggles[0].SetQuietly(false);
        foreach (var toggle in _toggles)
            toggle.OnClick.To(this, d => d.SelectTestResult(toggle.IsOn));
    }
}
