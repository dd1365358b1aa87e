using SlotModule;

/// <summary>Leads over to what comes next, each in its own way: behind an effect, or at once.</summary>
public abstract class ChangeSceneEffect : Component
{
    /// <summary>By the number of what comes; an empty name is none.</summary>
    public string[] _changeEffectName = [];

    /// <summary>With that number: the effect begins, it covers what was there, or there is none.</summary>
    public readonly IntEvent _OnStart = new(),
        _OnStop = new(),
        _OnPass = new();

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>What is played, or was last.</summary>
    public string effectName { get; private set; } = "";

    protected void Play(int next)
    {
        effectName = _changeEffectName.ElementAtOrDefault(next) ?? "";
        if (effectName.Length == 0 || !EffectPool.Instance.Has(effectName))
        {
            _OnPass.Raise(next);
            return;
        }

        var effect = EffectPool.Instance.GetEffect(effectName, Owner, _EffectRoot);
        var isOver = false;
        effect.OnAnimationEnd.Add(() =>
        {
            // One that stays until the next scene comes tells it in every frame.
            if (isOver)
                return;
            isOver = true;
            _OnStop.Raise(next);
        });
        effect.Play();
        _OnStart.Raise(next);
        if (effect is AnimationEffect shown)
            Run(Watch());

        // It runs faster for whoever hurries.
        IEnumerator<Wait> Watch()
        {
            yield return Wait.Until(() => isOver || SlotsMachine.IsExist() && SlotsMachine.Instance.Skip);
            if (!isOver)
                shown.Hurry();
        }
    }
}
