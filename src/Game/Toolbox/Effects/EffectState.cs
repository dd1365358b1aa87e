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

public sealed class EffectState2() : EffectState("Second");

public sealed class EffectState3() : EffectState("Third");

public sealed class EffectState4() : EffectState("Fourth");

public sealed class EffectState5() : EffectState("Fifth");

public sealed class EffectState6() : EffectState("Sixth");

public sealed class EffectState7() : EffectState("Seventh");

public sealed class EffectState8() : EffectState("Eighth");

public sealed class EffectState9() : EffectState("Nineth");

public sealed class EffectState10() : EffectState("Tenth");

public sealed class EffectState11() : EffectState("Eleventh");

public sealed class EffectState12() : EffectState("Twelveth");

public sealed class EffectState13() : EffectState("Thirteenth");

public sealed class EffectState14() : EffectState("Fourteenth");

public sealed class EffectState15() : EffectState("Fifteenth");

public sealed class EffectState16() : EffectState("Sixteenth");
