namespace Zelk.Engine;

/// <summary>What a state behaviour learns about the state it is on.</summary>
/// <param name="Name">Unique in its layer.</param>
/// <param name="Path">The layer's name, a dot and the state's.</param>
/// <param name="Layer">Counted from 0.</param>
/// <param name="NormalizedTime">The whole part counts the loops done, the rest is the share of the present one.</param>
/// <param name="Length">Of the state's clip, in seconds.</param>
public readonly record struct StateInfo(string Name, string Path, int Layer, float NormalizedTime, float Length)
{
    /// <summary>Whether the state goes by this name, short or with its layer.</summary>
    public bool Is(string name) => name == Name || name == Path;
}

/// <summary>Goes along with a state of one machine; its fields are that machine's own.</summary>
public abstract class StateBehaviour
{
    public virtual void Enter(StateMachine machine, StateInfo state) { }

    /// <summary>Every frame of the state after the one in which it began.</summary>
    public virtual void Update(StateMachine machine, StateInfo state) { }

    /// <summary>After every update, once the objects have moved.</summary>
    public virtual void Move(StateMachine machine, StateInfo state) { }

    public virtual void IK(StateMachine machine, StateInfo state) { }

    /// <summary>Only when another state follows, not when the machine is switched off or hidden.</summary>
    public virtual void Exit(StateMachine machine, StateInfo state) { }
}
