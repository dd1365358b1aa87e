namespace SlotModule;

/// <summary>Keeps the spin waiting for an entrance when the script has what it announces.</summary>
public sealed class SchemeEntrancePlayer : SpinStep
{
    readonly Hold _entrance = new();

    public Scheme schemeType = Scheme.All_Same;

    /// <summary>The entrance begins; <see cref="OnExtranceEffectStop"/> tells its end.</summary>
    public readonly SlotModule_SlotsResponseEvent OnPlay = new();

    /// <summary>The spin may go on, also where nothing is announced.</summary>
    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    protected override bool IsAlone => true;

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => OnStop;

    public void OnExtranceEffectStop() => _entrance.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.Has(schemeType) ? Enter(response) : null;

    IEnumerator<Wait> Enter(SlotModule_SlotsResponse response)
    {
        yield return _entrance.Reach(OnPlay, response, waits: true);
    }
}

/// <summary>Lets the effects on lower rows lie above those on higher ones, and within a row the later reels above the earlier.</summary>
public sealed class ReSetSiblingIndexPlayer : Component
{
    public required SceneObject _effectRoot { get; init; }

    public void changeZorder()
    {
        var rows = SlotsMachine.Instance.SlotModule_WindowRowCount;
        foreach (
            var effect in _effectRoot
                .FindAll<Effect>()
                .Where(static effect => effect.Zorder >= 0)
                .OrderBy(effect => (effect.Zorder % rows, effect.Zorder / rows))
                .ToArray()
        )
            effect.Owner.SiblingIndex = int.MaxValue;
    }
}
