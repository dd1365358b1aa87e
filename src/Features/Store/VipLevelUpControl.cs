/// <summary>Celebrates a new VIP level that a purchase has brought. The fifth is golden, the sixth black.</summary>
public sealed class VipLevelUpControl : Component
{
    public enum eVipLevelStatus
    {
        eNomal,
        eGold,
        eBlack,
    }

    public sealed class VipLevelEvent
    {
        public eVipLevelStatus Status;
        public readonly SceneEvent OnEvent = new();
    }

    public required VipLevelEvent[] _OnStateEvents { get; init; }

    public readonly BoolEvent _OnShowUIEvent = new();
    public readonly IntEvent _OnOldLevel = new(),
        _OnNewLevel = new();

    /// <summary>
    /// Begins as an entry of its own, so the status can be read and its event raised before the
    /// setter has found a match.
    /// </summary>
    VipLevelEvent _OnCurrentStatus = new();

    public eVipLevelStatus VipLevelStatus
    {
        get => _OnCurrentStatus.Status;
        // Takes the entry of _OnStateEvents whose Status fits. Where there is none the old entry
        // stays, and reading the status back gives the old value.
        set => _OnCurrentStatus = Array.Find(_OnStateEvents, state => state.Status == value) ?? _OnCurrentStatus;
    }

    public void SetAnimationValue(VipLevelUpData data)
    {
        // From 4 to 5 goes on; from 5 to 5 leaves before anything is raised or shown.
        if (data.beforeVip >= data.vip)
            return;
        _OnOldLevel.Raise(data.beforeVip);
        _OnNewLevel.Raise(data.vip);
        // Has to be set before the raise below, which goes to whichever entry is current.
        VipLevelStatus = data.vip switch
        {
            5 => eVipLevelStatus.eGold,
            6 => eVipLevelStatus.eBlack,
            _ => eVipLevelStatus.eNomal,
        };
        _OnCurrentStatus.OnEvent.Raise();
        ShowUI(true);
    }

    public void ShowUI(bool show) => _OnShowUIEvent.Raise(show);

    /// <summary>The show has gone out.</summary>
    public void ShowUserValue() => ShowUI(false);
}

/// <summary>Tells the show when it has gone out.</summary>
public sealed class VipLevelUpEffect : StateBehaviour
{
    public const string Leaving = "VIP_LevelUp_Exit";

    public override void Exit(StateMachine machine, StateInfo state)
    {
        // Leaving another state of the same machine hides nothing.
        if (state.Is(Leaving))
            machine.Get<VipLevelUpControl>()?.ShowUserValue();
    }
}
