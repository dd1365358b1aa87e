/// <summary>Plays an effect of the pool where something is.</summary>
public sealed class EffectSpawnPlayer : Component
{
    public SceneObject? EffectRoot { get; set; }

    public string EffectName { get; set; } = "";

    /// <summary>Gives the effect its name, where it is set.</summary>
    public SceneObject? EffectGameObject { get; set; }

    public void PlayEffect(SceneObject placeAt) => PlayEffect(placeAt, EffectRoot);

    public void PlayEffect(SceneObject placeAt, SceneObject? parent)
    {
        var effect = EffectPool.Instance.GetEffect(EffectGameObject?.Name ?? EffectName, placeAt, parent);
        effect.Owner.Active = true;
        effect.Play();
    }

    public void DespawnRoot()
    {
        foreach (var child in EffectRoot?.Children.ToArray() ?? [])
            child.Destroy();
    }
}

/// <summary>A great catch is felt: the screen shakes for a moment, if the player has that switched on.</summary>
public sealed class HandHeldShakeTool : MonoSingleton<HandHeldShakeTool>
{
    public required SceneObject Screen { get; init; }

    readonly RoutineSlot _shaking;

    public HandHeldShakeTool() => _shaking = new RoutineSlot(this);

    public void DoHandShakeOnce()
    {
        if (SharedInformationProxy.Instance.IsShock == 1)
            _shaking.Replace(Motions.Shake(9).Over(Screen, 0.45));
    }

    /// <summary>For developers.</summary>
    public void Test() => DoHandShakeOnce();
}

/// <summary>Tells whenever its object is shown.</summary>
public sealed class AnimationEnableEvent : Component
{
    public readonly SceneEvent _OnEnableEvent = new();

    protected override void Shown() => _OnEnableEvent.Raise();
}

public sealed class AnimatiorTriggerEvent : Component
{
    public StateMachine? _animator;
    public string _triggerName = "";

    public void SetAnimatorInteger(int value) => _animator?.Set(_triggerName, value);
}

/// <summary>Whenever a creature comes into sight again, all that it shows is painted first.</summary>
public class SkeletonGraphicReloadFish : SkeletonReload
{
    protected override void Shown() => ReloadGraphic();
}

/// <summary>Whenever what is no fish comes into sight again, all that it shows is painted first.</summary>
public sealed class SkeletonGraphicReload1 : SkeletonGraphicReloadFish;

/// <summary>A number that counts up to where it is wanted.</summary>
public sealed class DestinationScorePlayer : Component
{
    public double InitialScoreDouble = 1000,
        DesticationScoreDouble = 2000;
    public float Duration = 3;
    public Label[] texts = [];
    public readonly DoubleEvent _OnValueEvent = new();

    /// <summary>The whole way has been counted.</summary>
    public readonly SceneEvent OnEnd = new();

    readonly RoutineSlot _Coroutine;

    public DestinationScorePlayer() => _Coroutine = new RoutineSlot(this);

    public double value
    {
        get;
        set
        {
            field = value;
            foreach (var text in texts)
                text.Text = value.ToString("N0");
            _OnValueEvent.Raise(value);
        }
    }

    protected override void Shown()
    {
        value = InitialScoreDouble;
        Play(DesticationScoreDouble);
    }

    public void Play(double destination)
    {
        _Coroutine.Stop();
        if (destination > value)
            _Coroutine.Start(Count(destination));
        else
            value = destination;
    }

    public void AddContinue(double target)
    {
        (InitialScoreDouble, DesticationScoreDouble) = (DesticationScoreDouble, target);
        Play(target);
    }

    public void Reset() => InitialScoreDouble = 0;

    IEnumerator<Wait> Count(double destination)
    {
        var origin = value;
        yield return Wait.For(Motions.Over(Duration, share => value = share < 1 ? origin + (destination - origin) * share : destination));
        OnEnd.Raise();
    }
}

/// <summary>A choice whose rows come from a table, or from what was chosen above it.</summary>
public sealed class DropDownControl : Component
{
    public required StringListParameter _listParameter { get; init; }

    public required DropDownController currentDropDown { get; init; }

    public DropDownController? parentDropDown;
    public readonly IntEvent _OnSelectIndex = new();

    /// <summary>For a scene that wants the words. <see cref="_OnSelectIndex"/> tells their place in the list.</summary>
    public readonly StringEvent _OnSelect = new();

    /// <summary>What is chosen; before the rows are there, with what it begins.</summary>
    public int Chosen { get; set; }

    protected override void Created() => currentDropDown.OnSendIndex.To(this, static (c, index) =>
        {
            c.Chosen = index;
            c.DoSelect(isChange: true);
        });

    protected override void Started()
    {
        if (parentDropDown is null)
            SetTitleList();
        else
            SetTitleList(parentDropDown.index);
    }

    public void SetTitleList() => DoUpdateOptions(_listParameter.GetKeys());

    public void SetTitleList(string key) => DoUpdateOptions(_listParameter.GetValues(key) ?? []);

    /// <param name="index">Of what was chosen above.</param>
    public void SetTitleList(int index)
    {
        if (parentDropDown?.dropDownData.ElementAtOrDefault(index) is { Title: var key })
            SetTitleList(key);
    }

    public void DoUpdateOptions(IEnumerable<string> options) => currentDropDown.SetDropDownData([.. options], Chosen);

    public void DoSelect(bool isChange)
    {
        if (isChange)
            _OnSelectIndex.Raise(Chosen);
    }
}
