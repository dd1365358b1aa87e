/// <summary>Tells the object's effect that a state has begun and ended.</summary>
public sealed class EffectState : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send("Begin");

    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send("End");
}

public sealed class EffectStateEnter : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send("Begin");
}

public sealed class EffectStateExit : StateBehaviour
{
    public override void Exit(StateMachine machine, StateInfo state) => machine.Owner.Send("End");
}
