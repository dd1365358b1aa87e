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

/// <summary>Puts effects where their rows are drawn, and within a row the later reels above the earlier.</summary>
public sealed class ReSetSiblingIndexPlayer : Component
{
    /// <summary>What the effects of each row become children of, from the top row on.</summary>
    public required SceneObject[] _ZorderRoot { get; init; }

    public required SceneObject _effectRoot { get; init; }

    public void changeZorder()
    {
        var rows = SlotsMachine.Instance.SlotModule_WindowRowCount;
        foreach (
            var effect in _effectRoot
                .FindAll<Effect>()
                .Where(static effect => effect.Zorder >= 0)
                .OrderBy(static effect => effect.Zorder)
                .ToArray()
        )
        {
            effect.Owner.SetParent(_ZorderRoot[effect.Zorder % rows]);
            effect.Owner.SiblingIndex = effect.Zorder / rows;
        }
    }
}
