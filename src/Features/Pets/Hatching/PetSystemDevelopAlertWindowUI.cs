/// <summary>Asks once more before something is begun, paid or given up.</summary>
public sealed class PetSystemDevelopAlertWindowUI : Component
{
    const int Sure = 100;

    PreviewData _previewData = new();
    string _question = "";
    Window? _window;

    /// <summary>What is asked: whether to begin, or to give an egg up for nothing.</summary>
    public readonly SceneEvent _OnHatchConfirmEvent = new(),
        _OnAbandonNoRewardEvent = new();

    /// <summary>With the gold for an egg that is given up, and with the diamonds for one that is opened now, be it a good one or not.</summary>
    public readonly IntEvent _OnRewardEvent = new(),
        _OnCostEvent = new(),
        _OnLowQCostEvent = new();

    /// <summary>What strengthening takes, how good the egg is, and the gold that it may bring then.</summary>
    public readonly IntEvent _OnManaStoneEvent = new(),
        _OnPotentialEvent = new(),
        _OnGoldEvent = new();

    public readonly SceneEvent _OnOpenLayoutEvent = new(),
        _OnCloseLayoutEvent = new();

    /// <summary>Shows the egg that is spoken of.</summary>
    public required PetSystemDevelopInfoPageUI Ref { get; init; }

    public PetSystemDevelopAlertWindowUI()
    {
        var (mana, gold) = (0, 0);
        _OnHatchConfirmEvent.To(this, static q => q._question = Refusals.Text("nest.begin"));
        _OnAbandonNoRewardEvent.To(this, static q => q._question = Refusals.Text("nest.sure"));
        _OnRewardEvent.To(this, static (q, reward) => q._question = Refusals.Format("nest.sureGold", reward));
        _OnCostEvent.To(this, static (q, diamonds) => q._question = Refusals.Format("nest.pay", diamonds));
        _OnLowQCostEvent.To(this, static (q, diamonds) => q._question = Refusals.Format("nest.payLow", diamonds));
        _OnManaStoneEvent.To(stones => mana = stones);
        _OnGoldEvent.To(coins => gold = coins);
        _OnPotentialEvent.To(potential => _question = Refusals.Format("nest.strengthen", mana, potential, gold));
        _OnOpenLayoutEvent.To(this, static q =>
        {
            if (q._window is not null)
                return;
            q._window = WindowManager.Instance.Confirm(q._question, null, null, title: null, next: q.OkBtnClick);
            q._window._OnHideAlert.Add(() => q._window = null);
        });
        _OnCloseLayoutEvent.To(this, static q => q._window?.Hide());
    }

    public void SetConfirmHatchWindow(Production chosen)
    {
        _OnHatchConfirmEvent.Raise();
        Ask(new() { runFunc = chosen.runFunc, windowStill = chosen.windowStill });
    }

    public void SetAbandonWindow(PreviewData data)
    {
        if (data.reward.gold > 0)
            _OnRewardEvent.Raise(data.reward.gold);
        else
            _OnAbandonNoRewardEvent.Raise();
        Ask(data);
    }

    /// <summary>Whoever pays for an egg that may bring less is told so.</summary>
    public void SetImmediateWindow(PreviewData data)
    {
        (Ref.InfoPageData.potential >= Sure ? _OnCostEvent : _OnLowQCostEvent).Raise(data.reward.diamond);
        Ask(data);
    }

    public void SetStrengthenWindow(StregnthenPreviewData next)
    {
        Tell(next);
        Ask(new() { runFunc = next.runFunc, windowStill = next.windowStill });
    }

    /// <summary>Other numbers, and the same question.</summary>
    public void UpdateStrengthenWindow(StregnthenPreviewData next)
    {
        Tell(next);
        _window?.SetContent(_question);
    }

    public void LayoutOpen() => _OnOpenLayoutEvent.Raise();

    public void LayoutClose() => _OnCloseLayoutEvent.Raise();

    public void OkBtnClick()
    {
        if (_previewData.windowStill)
            LayoutOpen();
        else
            LayoutClose();
        _previewData.runFunc?.Invoke();
    }

    void Ask(PreviewData data)
    {
        LayoutClose();
        _previewData = data;
        LayoutOpen();
    }

    void Tell(StregnthenPreviewData next)
    {
        _OnManaStoneEvent.Raise(next.manaStone);
        _OnGoldEvent.Raise(next.gold);
        _OnPotentialEvent.Raise(next.potential);
    }
}
