namespace SlotModule;

/// <summary>One kind fills the window: every cell of it moves, and is heard, turn by turn. Then the banner learns what to say.</summary>
public sealed class Quilbe_KindOfKindPayResultPlayer : KindOfKindPayResultPlayer
{
    readonly Hold _IsEffectStop = new();

    public Quilbe_KindOfKindPayResultPlayer() => _KindOfKindType = KindOfKindType.SymbolAudios | KindOfKindType.BaseAudio;

    /// <summary>Heard in every turn, beside the kind's own sound.</summary>
    public AudioClip? BaseEffectAudio
    {
        get => _BaseTypeAudio;
        init => _BaseTypeAudio = value;
    }

    /// <summary>What is heard with the banner.</summary>
    public AudioClip? _CardAudios { get; init; }

    /// <summary>The words have a show of their own, whose end is told by <see cref="StopEffect"/>.</summary>
    public bool HasKindOfKindEffect { get; init; }

    /// <summary>By kind, the keys of what the banner says.</summary>
    public IReadOnlyDictionary<int, string> KindOfKindTable { get; init; } = new Dictionary<int, string>();

    /// <inheritdoc cref="KindOfKindPayResultPlayer._OnAudio"/>
    public AudioClipEvent _OnEffectAudio => _OnAudio;

    public readonly AudioClipEvent _AudioCardEvent = new();

    public readonly StringEvent _KindStringEvent = new();

    /// <summary>The words are to be seen.</summary>
    public readonly SceneEvent _OnKindOfKindEffect = new();

    public void StopEffect() => _IsEffectStop.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } turns ? Announce(turns, response.KindOfKindResult.KindID) : null;

    IEnumerator<Wait> Announce(IEnumerator<Wait> turns, int kind)
    {
        _IsEffectStop.Close(HasKindOfKindEffect);
        yield return Wait.For(turns);
        if (KindOfKindTable.TryGetValue(kind, out var text))
            _KindStringEvent.Raise(text);
        if (_CardAudios is { } card)
            _AudioCardEvent.Raise(card);
        _OnKindOfKindEffect.Raise();
        yield return _IsEffectStop.Passed;
    }
}
