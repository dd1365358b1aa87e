/// <summary>Opens and closes a finger by the number of its panel: 0 opens it, 1 and 2 close it.</summary>
public sealed class GuideFingerTrigger : Component
{
    const string Act = "Act",
        Phone = "Phone",
        Network = "FB";

    public readonly IntEvent EventBack = new();
    public readonly SceneEvent OpenAnimator = new(),
        CloseAnimator = new();

    public StateMachine Animator { get; private set; } = null!;

    /// <summary>Says with two numbers what can be linked.</summary>
    public StateMachine? FBTelAnimator { get; init; }

    public bool AsksForPhone => FBTelAnimator?.GetInt(Phone) == 1;

    public bool AsksForNetwork => FBTelAnimator?.GetInt(Network) == 1;

    protected override void Created() => Animator = Owner.Find<StateMachine>(hiddenToo: true)!;

    public void AnimatorEnable(int type) => Switch(type, isOpen => Animator.Enabled = isOpen);

    public void AnimatorTrigger(int type) => Switch(type, isOpen => Animator.Set(Act, isOpen));

    public void AnimatorEnableFalse() => AnimatorEnable(1);

    public void CallBack() => EventBack.Raise(2);

    /// <param name="type">0 phone and network, 1 the phone, 2 the network, 3 nothing.</param>
    public void AnimatorFBAndTelConnect(int type)
    {
        if (FBTelAnimator is null || type is < 0 or > 3)
            return;
        FBTelAnimator.Set(Phone, type is 0 or 1);
        FBTelAnimator.Set(Network, type is 0 or 2);
        OpenAnimator.Raise();
    }

    void Switch(int type, Action<bool> animate)
    {
        if (type is < 0 or > 2)
            return;
        (type == 0 ? OpenAnimator : CloseAnimator).Raise();
        animate(type == 0);
    }
}
