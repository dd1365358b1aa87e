namespace SlotModule;

/// <summary>
/// The screen on which the player chooses his bonus game: one button for each, out of the pool of effects.
/// </summary>
public sealed class BonusGameSelectController : MonoSingleton<BonusGameSelectController>
{
    public int _buttonCount;

    public required string _buttonEffectName { get; init; }

    public required SceneObject _effectRoot { get; init; }

    public readonly SceneEvent OnInit = new(),
        OnCommon = new();

    /// <summary>With the place of the button that was pressed.</summary>
    public readonly IntEvent bonusSelectEvent = new();

    public List<Effect> bonusSelectEffects { get; } = [];

    public void OnInitial()
    {
        OnInit.Raise();
        bonusSelectEffects.Clear();
        for (var place = 0; place < _buttonCount; place++)
        {
            var (effect, title) = (EffectPool.Instance.GetEffect(_buttonEffectName, Vector3.Zero, Quaternion.Identity, _effectRoot), place);
            effect.Owner.Find<Button>()!.OnClick.Add(() => Click(title));
            EffectPool.Instance.PlayEffect(effect, 0, place);
            bonusSelectEffects.Add(effect);
        }
    }

    public void Click(int title)
    {
        bonusSelectEvent.Raise(title);
        OnCommon.Raise();
    }
}
