/// <summary>Sets one parameter, on one state machine or on a group of them.</summary>
public sealed class AnimatorParameterSetter : Component
{
    public StateMachine? _animator;
    public StateMachine[] _animators = [];
    /// <summary>
    /// Read at the moment of each call, so set it before the value. The trigger methods take their
    /// own name and pass it by.
    /// </summary>
    public string _parameterName = "";

    /// <summary>
    /// A machine assigned beforehand wins over the one on this object. While there is neither, the
    /// single setters do nothing.
    /// </summary>
    protected override void Started() => _animator ??= Get<StateMachine>();

    public void SetParameterName(string parameterName) => _parameterName = parameterName;

    public void SetInt(int value) => _animator?.Set(_parameterName, value);

    public void SetFloat(float value) => _animator?.Set(_parameterName, value);

    public void SetBool(bool value) => _animator?.Set(_parameterName, value);

    public void SetIntGroup(int value) => SetGroup(value);

    public void SetFloatGroup(float value) => SetGroup(value);

    /// <summary>
    /// The group setter takes numbers only, so true goes out as 1 and false as 0, whereas SetBool
    /// passes the bool itself.
    /// </summary>
    public void SetBoolGroup(bool value) => SetGroup(value ? 1 : 0);

    /// <summary>
    /// Null counts as 0, but a text that is not a whole number throws. The other text setters treat
    /// null and bad text alike.
    /// </summary>
    public void SetStringToInt(string? text) => SetInt(ServerNumber.Int(text));

    public void SetStringToIntGroup(string? text) => SetIntGroup(ServerNumber.Int(text));

    public void SetStringToFloat(string? text) => SetFloat(ServerNumber.Float(text));

    public void SetStringToFloatGroup(string? text) => SetFloatGroup(ServerNumber.Float(text));

    public void SetTriggerGroup(string triggerName) => _animators.TriggerAll(triggerName);

    /// <summary>
    /// Searches the objects below anew on each call and ignores _animators, so machines added later
    /// are reached too.
    /// </summary>
    public void SetChildrenTrigger(string triggerName) => Owner.FindAll<StateMachine>().TriggerAll(triggerName);

    /// <summary>
    /// A double holds each int and float exactly, so one loop serves all the group setters.
    /// </summary>
    void SetGroup(double value)
    {
        foreach (var animator in _animators)
            animator.Set(_parameterName, value);
    }
}
