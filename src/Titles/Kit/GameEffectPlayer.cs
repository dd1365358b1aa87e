using SlotModule;

/// <summary>Plays an effect on its object, and tells when that is over.</summary>
public sealed class GameEffectPlayer : Component
{
    /// <summary>The effect is waited for so long at most; 0 waits for its end.</summary>
    public float _WaitSeconds;

    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    public required string _EffectName { get; init; }

    /// <summary>Where it is played; without one, on this object.</summary>
    public SceneObject? _UIRoot { get; init; }

    /// <summary>What the effect becomes a child of; without one, of this object, and in its middle.</summary>
    public SceneObject? _EffectRoot { get; init; }

    public void Play() => Run(Show());

    IEnumerator<Wait> Show()
    {
        _OnStart.Raise();
        var effect = new CellEffects();
        effect.Play(
            _EffectRoot is { } root
                ? EffectPool.Instance.GetEffect(_EffectName, _UIRoot ?? Owner, root)
                : EffectPool.Instance.GetEffect(_EffectName, Vector3.Zero, Quaternion.Identity, Owner)
        );
        yield return _WaitSeconds > 0 ? Wait.Seconds(SlotsMachine.Instance.Skip ? _WaitSeconds / 2 : _WaitSeconds) : effect.Ended;
        _OnStop.Raise();
    }
}

/// <summary>Hides its object a while after it is shown.</summary>
public sealed class ScoreTextClose : Component
{
    /// <summary>Off, it stays until <see cref="TextClose"/> is called.</summary>
    public required bool _Close;

    public required float _CloseTime;

    public void TextClose(float time) => Run(Wait.Seconds(time).Then(() => Owner.Active = false));

    protected override void Shown()
    {
        if (_Close)
            TextClose(_CloseTime);
    }
}
