namespace SlotModule;

/// <summary>
/// The screen on which the player chooses his bonus game: one button for each, out of the pool of effects. Only the first word counts.
/// </summary>
public abstract class BonusSelect<T> : MonoSingleton<T>
    where T : BonusSelect<T>
{
    public required SceneObject _effectRoot { get; init; }

    /// <summary>What each button tells.</summary>
    public required BonusSelectEvent[] bonusSelectEvent { get; init; }

    /// <summary>The buttons are about to be hung; and the player has taken one of them.</summary>
    public readonly SceneEvent OnInit = new(),
        OnCommon = new();

    /// <summary>The buttons that hang there, in their order.</summary>
    public List<Effect> bonusSelectEffects { get; } = [];

    bool _isChosen;

    /// <summary>The buttons' names in the pool.</summary>
    protected abstract string[] Names { get; }

    /// <summary>Hangs the buttons. Each knows its title.</summary>
    public void OnInitial()
    {
        OnInit.Raise();
        foreach (var button in bonusSelectEffects)
            button.Despawn();
        _isChosen = false;
        bonusSelectEffects.Clear();
        foreach (var (place, name) in Names.Index())
        {
            var effect = EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, _effectRoot);
            var (button, title) = (effect.Owner.Find<Button>()!, effect.Get<EventProcessor>()!);
            button.OnClick = new SceneEvent();
            button.OnClick.Add(() => Click(title.String));
            EffectPool.Instance.PlayEffect(effect, 0, 0);
            title.EventListener(bonusSelectEvent[place].indexTitle);
            bonusSelectEffects.Add(effect);
        }
    }

    public void Click(string title)
    {
        if (_isChosen || Array.Find(bonusSelectEvent, entry => entry.indexTitle == title).indexEvent is not { } chosen)
            return;
        _isChosen = true;
        chosen.Raise();
        OnCommon.Raise();
    }
}

/// <summary>Lets the player choose a game by buttons that are the same for all of them.</summary>
public sealed class BonusGameSelectController : BonusSelect<BonusGameSelectController>
{
    public int _buttonCount;

    public string _buttonEffectName { get; init; } = "";

    protected override string[] Names => [.. Enumerable.Repeat(_buttonEffectName, _buttonCount)];
}
