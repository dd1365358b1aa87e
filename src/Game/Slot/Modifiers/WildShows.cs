namespace SlotModule;

/// <summary>Plays an effect so many times, each when the one before has ended.</summary>
public sealed class GiveWildController : Component
{
    public int PlayEffectTime = 1;

    public readonly SceneEvent _OnEffectDespawn = new();

    readonly CellEffects _effects = new();

    public required string EffectName { get; set; }

    public required SceneObject _effectRoot { get; init; }

    public void Play() => Run(Repeat());

    public void OnDespawn() => _OnEffectDespawn.Raise();

    IEnumerator<Wait> Repeat()
    {
        for (var time = 0; time < PlayEffectTime && _effects.Take(EffectName, _effectRoot, null) is { } effect; time++)
        {
            effect.OnStop.Add(OnDespawn);
            _effects.Play(effect);
            yield return _effects.Ended;
        }
    }
}

/// <summary>A ribbon over every reel, of one of several kinds.</summary>
public sealed class AddRibbonsWildEffect : Component
{
    public float _EffectSpeed = 4;

    /// <summary>All ribbons have begun, and ended.</summary>
    public readonly SceneEvent _OnAudio = new(),
        _OnStop = new();

    readonly CellEffects _effects = new();

    public required string[] EffectName { get; init; }

    /// <summary>Where the ribbons hang; by default on all reels.</summary>
    public SceneObject[] _ReelPos
    {
        get => field ?? [.. SlotsMachine.Instance.SlotModule_Reels.Select(static reel => reel.Owner)];
        init;
    }

    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>The kind, counted from 1.</summary>
    public int SpEffect { get; set; } = 1;

    public void WildPlay(SlotModule_SlotsResponse response) => Run(Cover());

    IEnumerator<Wait> Cover()
    {
        foreach (var reel in _ReelPos)
        {
            if (_effects.Take(EffectName[Math.Clamp(SpEffect, 1, EffectName.Length) - 1], reel, null) is not { } effect)
                continue;
            (effect as AnimationEffect)?.Boost = _EffectSpeed;
            _effects.Play(effect);
        }

        _OnAudio.Raise();
        yield return _effects.Ended;
        _OnStop.Raise();
    }
}
