/// <summary>Sets one number of a state machine.</summary>
public sealed class AnimatorSetter : Component
{
    public StateMachine? _animator;
    public string eventName = "";

    public void SetValue(int value) => _animator?.Set(eventName, value);

    /// <summary>
    /// Null sets 0, and text that is not a whole number throws.
    /// </summary>
    public void SetValue(string? text) => SetValue(ServerNumber.Int(text));

    /// <summary>
    /// Halves go to the even neighbour: 2.5 sets 2 and 3.5 sets 4.
    /// </summary>
    public void SetValue(double value) => SetValue((int)Math.Round(value));
}
