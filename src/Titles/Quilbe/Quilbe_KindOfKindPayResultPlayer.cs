namespace SlotModule;

/// <summary>One kind fills the window: every cell of it moves, and is heard, turn by turn. Then the banner learns what to say.</summary>
public sealed class Quilbe_KindOfKindPayResultPlayer : KindOfKindPayResultPlayer
{
    public Quilbe_KindOfKindPayResultPlayer() =>
        (PlayWinEffect, PlayEffectTime, _KindOfKindType) = (true, 2, KindOfKindType.SymbolAudios | KindOfKindType.BaseAudio);

    /// <summary>Heard in every turn, beside the kind's own sound.</summary>
    public AudioClip? BaseEffectAudio
    {
        get => _BaseTypeAudio;
        init => _BaseTypeAudio = value;
    }

    /// <inheritdoc cref="KindOfKindPayResultPlayer.KindOfKindClip"/>
    public AudioClip? _CardAudios
    {
        get => KindOfKindClip;
        init => KindOfKindClip = value;
    }

    /// <inheritdoc cref="KindOfKindPayResultPlayer._OnAudio"/>
    public AudioClipEvent _OnEffectAudio => _OnAudio;

    /// <inheritdoc cref="KindOfKindPayResultPlayer._AudioEvent"/>
    public AudioClipEvent _AudioCardEvent => _AudioEvent;

    /// <summary>A kind that has no words is celebrated without any.</summary>
    public override void PlayKindOfKindEffect(SlotModule_SlotsResponse response)
    {
        if (WordsOf(response.KindOfKindResult.KindID) is { Length: > 0 } words)
            _KindStringEvent.Raise(words);
        if (_CardAudios is { } card)
            _AudioCardEvent.Raise(card);
        _OnKindOfKindEffect.Raise(response);
    }
}
