/// <summary>Tells the object's effects that a state has begun and ended.</summary>
/// <param name="number">Which of several effects is meant, as it is called in their operations.</param>
public class EffectState(string number = "") : StateBehaviour
{
    readonly string _begin = "Begin" + number,
        _end = "End" + number;

    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send(_begin);

    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send(_end);
}

public sealed class EffectStateEnter : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send("Begin");
}

public sealed class EffectStateExit : StateBehaviour
{
    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send("End");
}
