/// <summary>Asks once more before something is begun, paid or given up.</summary>
public sealed class PetSystemDevelopAlertWindowUI : Component
{
    const int Sure = 100;

    PreviewData _previewData = new();
    string _question = "";
    Window? _window;

    /// <summary>Shows the egg that is spoken of.</summary>
    public required PetSystemDevelopInfoPageUI Ref { get; init; }

    public void SetConfirmHatchWindow(Production chosen) =>
        Ask(Refusals.Text("nest.begin"), new() { runFunc = chosen.runFunc, windowStill = chosen.windowStill });

    public void SetAbandonWindow(PreviewData data) =>
        Ask(data.reward.gold > 0 ? Refusals.Format("nest.sureGold", data.reward.gold) : Refusals.Text("nest.sure"), data);

    /// <summary>Whoever pays for an egg that may bring less is told so.</summary>
    public void SetImmediateWindow(PreviewData data) =>
        Ask(Refusals.Format(Ref.InfoPageData.potential >= Sure ? "nest.pay" : "nest.payLow", data.reward.diamond), data);

    public void SetStrengthenWindow(StregnthenPreviewData next) =>
        Ask(WordsOf(next), new() { runFunc = next.runFunc, windowStill = next.windowStill });

    /// <summary>Other numbers, and the same question.</summary>
    public void UpdateStrengthenWindow(StregnthenPreviewData next) => _window?.SetContent(_question = WordsOf(next));

    public void LayoutOpen()
    {
        if (_window is not null)
            return;
        _window = WindowManager.Instance.Confirm(_question, null, null, title: null, next: OkBtnClick);
        _window._OnHideAlert.Add(() => _window = null);
    }

    public void LayoutClose() => _window?.Hide();

    public void OkBtnClick()
    {
        if (_previewData.windowStill)
            LayoutOpen();
        else
            LayoutClose();
        _previewData.runFunc?.Invoke();
    }

    void Ask(string question, PreviewData data)
    {
        LayoutClose();
        (_question, _previewData) = (question, data);
        LayoutOpen();
    }

    static string WordsOf(StregnthenPreviewData next) => Refusals.Format("nest.strengthen", next.manaStone, next.potential, next.gold);
}
