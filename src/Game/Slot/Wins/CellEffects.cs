using SkiaSharp;

namespace SlotModule;

/// <summary>The effects that one show plays on the window, until the last of them has ended.</summary>
public sealed class CellEffects
{
    /// <summary>What has not ended by then is taken back; no spin waits for ever.</summary>
    const double Patience = 20;

    /// <summary>Whoever waits asks in each frame. Who has not asked for so long had something else to wait for, as a player's choice.</summary>
    const double Pause = 1;

    /// <summary>So long whoever hurries sees what changes on the reels.</summary>
    public const double Glance = 0.4;

    readonly List<Effect> _running = [];
    double _since,
        _asked,
        _last;

    /// <summary>What the effects become children of; without it, each belongs to the object that it is played on.</summary>
    public SceneObject? Root { get; set; }

    public SlotModule_EffectScaleManager? Scales { get; set; }

    /// <summary>Zero for effects as large as what they are played on.</summary>
    public Vector2 Size { get; set; }

    public bool AreOver
    {
        get
        {
            var now = World.Current.Clock.Now;
            if (now - _asked > Pause)
                _since = now;
            _asked = now;
            if (_running.Count > 0 && now - _since > Patience)
            {
                Debug.LogErrorFormat("'{0}' has not ended by itself", _running[0].Owner.Name);
                EndAll();
            }

            return _running.Count == 0;
        }
    }

    /// <summary>Until all have been seen to their end. For a player in a hurry they run faster.</summary>
    public Wait Ended =>
        Wait.Until(() =>
        {
            if (SlotsMachine.Instance.Skip)
                Hurry();
            return AreOver;
        });

    /// <summary>Until all are over, or it is enough. Whoever hurries has a glance at them, and then nothing of them stays over what has won.</summary>
    /// <param name="isEnough">What is left of them may play on.</param>
    public Wait Seen(Func<bool>? isEnough = null) =>
        Wait.Until(() =>
        {
            if (AreOver || !SlotsMachine.Instance.Skip)
                return AreOver || isEnough?.Invoke() == true;
            if (!PassBy())
                return false;
            EndAll();
            return true;
        });

    /// <summary>Lets all run so fast that a glance shows them. True when that is over, whatever is left of them.</summary>
    public bool PassBy(double within = Glance)
    {
        DropDelays();
        var left = _last + within - World.Current.Clock.Now;
        foreach (var effect in _running)
            (effect as AnimationEffect)?.HurryWithin(left);
        return left <= 0;
    }

    /// <summary>What has not ended.</summary>
    public IReadOnlyList<Effect> Running => _running;

    public bool Plays(Effect effect) => _running.Contains(effect);

    public void Hurry()
    {
        foreach (var effect in _running)
            (effect as AnimationEffect)?.Hurry();
    }

    /// <summary>Takes an effect out, as large as the object, and shows a symbol in it. Null, and a line in the log, where the scene has none of that name.</summary>
    public Effect? Take(string name, SceneObject at, Sprite? symbol)
    {
        if (!EffectPool.Instance.Has(name))
        {
            Debug.LogErrorFormat("There is no effect '{0}' to play on {1}", name, at);
            return null;
        }

        var effect = Root is null
            ? EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, at)
            : EffectPool.Instance.GetEffect(name, at, Root);
        // A reel that turns takes its symbols along. What is played on one of its cells stays there.
        if (Root is not null && at.Get<SlotModule_Symbol>() is not null && at.FindUp<SlotModule_Reel>() is { } reel)
            effect.Owner.Position -= reel.Slide;
        effect.Owner.Size = Size == Vector2.Zero ? at.Size : Size;
        effect.Get<SymbolPicture>()?.Show(symbol, at.Get<SlotModule_Symbol>()?.SymbolAttach?.Image);
        return effect;
    }

    /// <summary>Takes out one of the symbol's own effects, as large as the symbol; that of a win, where it has no other.</summary>
    public Effect? Take(SlotModule_Symbol symbol, Func<SlotModule_SymbolIdentity, string> own) =>
        symbol.Identity is { } identity
            ? Take(
                own(identity) is var name && !string.IsNullOrWhiteSpace(name) ? name : identity.WinEffectName,
                symbol.Owner,
                identity.Sprite
            )
            : null;

    /// <summary>Brings a symbol forward and plays one of its own effects on it; that of a win, where it has no other.</summary>
    /// <param name="count">How many symbols have won together, for effects that differ by it.</param>
    /// <param name="parameter">What else its animation is told.</param>
    /// <param name="rank">What the symbol counts as, where that is told.</param>
    public Effect? Play(
        int cell,
        Func<SlotModule_SymbolIdentity, string> own,
        float delay = 0,
        int count = 0,
        (string Name, float Value)? parameter = null,
        SlotModule_SymbolRank? rank = null
    )
    {
        var symbol = SlotsMachine.Instance.SymbolAt(cell);
        if ((rank is { } other ? Take(symbol, other, cell, own) : Take(symbol, own)) is not { } effect)
            return null;
        symbol.Black = false;
        if (effect is AnimationEffect { Animator: var animator })
        {
            animator.Set("WinCount", SlotsMachine.Instance.SlotModule_SlotMachineParameter.IsWinCountTrigger ? count : 0);
            if (parameter is { } told)
                animator.Set(told.Name, told.Value);
        }

        Play(effect, cell, delay);
        return effect;
    }

    /// <summary>Takes out, as large as its reel wants it, what a symbol plays when it counts as this one.</summary>
    public Effect? Take(SlotModule_Symbol symbol, SlotModule_SymbolRank rank, int cell, Func<SlotModule_SymbolIdentity, string> own)
    {
        if (
            symbol.Identities.GetValueOrDefault(rank) is not { } identity
            || Take(own(identity), symbol.Owner, identity.Sprite) is not { } effect
        )
            return null;
        Fit(effect, cell);
        return effect;
    }

    /// <summary>Makes it as large as its reel wants it.</summary>
    void Fit(Effect effect, int cell) =>
        effect.Owner.LocalScale = Scales?.GetScaleSize(cell) is { } scale && scale != Vector3.Zero ? scale : Vector3.One;

    /// <param name="effect">Taken out, and perhaps prepared.</param>
    /// <param name="cell">By which its listeners know it.</param>
    /// <param name="delay">So long is it still seen at its end.</param>
    public void Play(Effect effect, int cell = 0, float delay = 0)
    {
        if (_running.Count == 0)
            _since = World.Current.Clock.Now;
        _last = World.Current.Clock.Now;
        _running.Add(effect);
        Fit(effect, cell);
        effect.OnStopEffect.Add(e => _running.Remove(e));
        EffectPool.Instance.PlayEffect(effect, delay, cell);
    }

    /// <summary>Whoever waits for one of them hears that it has ended.</summary>
    public void EndAll() => TakeBack(static effect => (effect as AnimationEffect)?.End());

    /// <summary>Takes them away, and nobody hears of it.</summary>
    public void DespawnAll() => TakeBack(static effect => (effect as IPooled)?.OnDespawn());

    void TakeBack(Action<Effect> how)
    {
        foreach (var effect in _running.ToArray())
        {
            how(effect);
            effect.Despawn();
        }

        _running.Clear();
    }

    /// <summary>None is seen any longer than it plays.</summary>
    public void DropDelays()
    {
        foreach (var effect in _running)
            effect.DelaySecend = 0;
    }

    /// <summary>Lets each find its own way out.</summary>
    public void AskToEnd() => Trigger("Exit");

    /// <summary>Tells all effects that are played a word. Those that don't know it go on as before.</summary>
    public void Trigger(string name)
    {
        foreach (var effect in _running)
            (effect as AnimationEffect)?.Animator.Trigger(name);
    }
}

/// <summary>Where an effect shows the symbol that it is played on.</summary>
public sealed class SymbolPicture : Component
{
    public required Image Image { get; init; }

    /// <summary>What is behind the symbol, and shines around it, has its colour.</summary>
    public Image[] Ground { get; init; } = [];

    Image? _value;

    /// <param name="value">Where the symbol's value is written, so that the effect covers no number.</param>
    public void Show(Sprite? symbol, Image? value = null)
    {
        Image.Sprite = symbol;
        foreach (var ground in Ground)
            ground.Color = symbol?.Tone ?? SKColors.White;
        _value?.Sprite = null;
        if (value?.Sprite is not { } written)
            return;
        _value ??= Image.Owner.Child("Value").Add(new Image { KeepsShape = true });
        (_value.Owner.AnchoredPosition, _value.Owner.Size, _value.Sprite) = (value.Owner.AnchoredPosition, value.Owner.Size, written);
    }
}
