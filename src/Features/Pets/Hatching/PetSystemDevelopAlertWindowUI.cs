/// <summary>Asks once more before something is begun, paid or given up.</summary>
public sealed class PetSystemDevelopAlertWindowUI : Component
{
    const int Sure = 100;

    PreviewData _previewData = new();
    StregnthenPreviewData _next = new();
    string _question = "";
    Window? _window;

    /// <summary>Shows the egg that is spoken of.</summary>
    public required PetSystemDevelopInfoPageUI Ref { get; init; }

    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>Whether an egg is to be hatched.</summary>
    public readonly SceneEvent _OnHatchConfirmEvent = new();

    /// <summary>Whether it is to be given up: with the gold that comes back, or for nothing.</summary>
    public readonly IntEvent _OnRewardEvent = new();

    public readonly SceneEvent _OnAbandonNoRewardEvent = new();

    /// <summary>Whether it is to be opened now, with its price in diamonds. Whoever pays for an egg that may bring less is told so.</summary>
    public readonly IntEvent _OnCostEvent = new(),
        _OnLowQCostEvent = new();

    /// <summary>Whether it is to be strengthened: what that takes, what it brings, and how good the egg is now.</summary>
    public readonly IntEvent _OnManaStoneEvent = new(),
        _OnGoldEvent = new(),
        _OnPotentialEvent = new();

    public static PetSystemDevelopAlertWindowUI Build(SceneObject owner, PetSystemDevelopInfoPageUI page)
    {
        var questions = owner.Add(new PetSystemDevelopAlertWindowUI { Ref = page });
        questions._OnOpenLayoutEvent.To(questions, static q => q.Open());
        questions._OnCloseLayoutEvent.To(questions, static q => q._window?.Hide());
        questions._OnHatchConfirmEvent.To(questions, static q => q.Say(Wording.Of("nest.begin")));
        questions._OnAbandonNoRewardEvent.To(questions, static q => q.Say(Wording.Of("nest.sure")));
        questions._OnRewardEvent.To(questions, static (q, gold) => q.Say(Wording.Format("nest.sureGold", gold)));
        questions._OnCostEvent.To(questions, static (q, price) => q.Say(Wording.Format("nest.pay", price)));
        questions._OnLowQCostEvent.To(questions, static (q, price) => q.Say(Wording.Format("nest.payLow", price)));
        questions._OnPotentialEvent.To(questions, static (q, potential) =>
            q.Say(Wording.Format("nest.strengthen", q._next.manaStone, potential, q._next.gold))
        );
        return questions;
    }

    public void SetConfirmHatchWindow(Production chosen)
    {
        _previewData = new() { runFunc = chosen.runFunc, windowStill = chosen.windowStill };
        _OnHatchConfirmEvent.Raise();
        LayoutOpen();
    }

    public void SetAbandonWindow(PreviewData data)
    {
        LayoutOpen();
        _previewData = data;
        if (data.reward.gold < 1)
            _OnAbandonNoRewardEvent.Raise();
        else
            _OnRewardEvent.Raise(data.reward.gold);
    }

    public void SetImmediateWindow(PreviewData data)
    {
        LayoutOpen();
        _previewData = data;
        (Ref.InfoPageData.potential >= Sure ? _OnCostEvent : _OnLowQCostEvent).Raise(data.reward.diamond);
    }

    public void SetStrengthenWindow(StregnthenPreviewData next)
    {
        LayoutOpen();
        UpdateStrengthenWindow(next);
        _previewData = new() { runFunc = next.runFunc, windowStill = next.windowStill };
    }

    /// <summary>Other numbers, and the same question.</summary>
    public void UpdateStrengthenWindow(StregnthenPreviewData next)
    {
        _next = next;
        _OnManaStoneEvent.Raise(next.manaStone);
        _OnGoldEvent.Raise(next.gold);
        _OnPotentialEvent.Raise(next.potential);
    }

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public void LayoutClose() => _OnCloseLayoutEvent.Raise();

    public void OkBtnClick()
    {
        if (_previewData.windowStill)
            Open();
        else
            LayoutClose();
        _previewData.runFunc?.Invoke();
    }

    /// <summary>An answer has closed it already.</summary>
    void Open()
    {
        if (_window is not null)
            return;
        _window = WindowManager.Instance.Confirm(_question, null, null, title: null, next: OkBtnClick);
        _window._OnHideAlert.Add(() => _window = null);
    }

    void Say(string question)
    {
        _question = question;
        _window?.SetContent(question);
    }
}
