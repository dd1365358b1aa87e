namespace Zelk.Engine;

/// <summary>What a state behaviour learns about the state it is on.</summary>
public readonly record struct StateInfo(string Name, string Path, int Layer, float NormalizedTime, float Length);

/// <summary>Goes along with a state of one machine; its fields are that machine's own.</summary>
public abstract class StateBehaviour
{
    public virtual void Enter(StateMachine machine, StateInfo state) { }

    /// <summary>Every frame of the state after the first.</summary>
    public virtual void Update(StateMachine machine, StateInfo state) { }

    public virtual void Exit(StateMachine machine, StateInfo state) { }

    /// <summary>After the state has moved its objects.</summary>
    public virtual void Move(StateMachine machine, StateInfo state) { }

    public virtual void IK(StateMachine machine, StateInfo state) { }
}

/// <summary>
/// States and the ways between them, written once and shared by all machines that run it:
/// <code>
/// new Controller()
///     .State("Idle")
///     .State("Show", new Clip(0.4f).Move(Motions.Pop()), () => new EffectState())
///     .On("Show", from: "Idle", to: "Show")
///     .AtEnd(from: "Show", to: "Idle");
/// </code>
/// The first state of a layer is where it begins.
/// </summary>
public sealed class Controller
{
    internal sealed class Node(string name, int layer, Clip clip, string? speed, Func<StateBehaviour>[] behaviours)
    {
        public readonly string Name = name;
        public readonly int Layer = layer;
        public readonly Clip Clip = clip;

        /// <summary>The parameter that speeds the state up.</summary>
        public readonly string? Speed = speed;

        public readonly Func<StateBehaviour>[] Behaviours = behaviours;
        public readonly List<Way> Ways = [];
    }

    internal sealed class Way(Node to, Condition[] conditions, float after)
    {
        public readonly Node To = to;
        public readonly Condition[] Conditions = conditions;

        /// <summary>Open once so many loops of the state are done.</summary>
        public readonly float After = after;
    }

    internal readonly List<List<Node>> Layers = [];
    internal readonly List<List<Way>> Anywhere = [];
    internal readonly Dictionary<string, (bool IsTrigger, float Value)> Parameters = [];

    static readonly Clip Still = new(1, loops: true);

    int _layer;

    /// <summary>States that follow belong to another layer, which runs beside the others.</summary>
    public Controller Layer()
    {
        _layer++;
        return this;
    }

    public Controller Parameter(string name, float value = 0)
    {
        Parameters[name] = (false, value);
        return this;
    }

    public Controller State(string name, params Func<StateBehaviour>[] behaviours) => State(name, Still, null, behaviours);

    public Controller State(string name, Clip clip, params Func<StateBehaviour>[] behaviours) => State(name, clip, null, behaviours);

    /// <param name="name">Unique in its layer.</param>
    /// <param name="clip">What plays during the state.</param>
    /// <param name="speed">A parameter by which the state runs faster; it is 1 unless set.</param>
    /// <param name="behaviours">Made anew for each machine.</param>
    public Controller State(string name, Clip clip, string? speed, params Func<StateBehaviour>[] behaviours)
    {
        while (Layers.Count <= _layer)
        {
            Layers.Add([]);
            Anywhere.Add([]);
        }

        if (speed is not null) Parameters.TryAdd(speed, (false, 1));
        Layers[_layer].Add(new Node(name, _layer, clip, speed, behaviours));
        return this;
    }

    /// <summary>A way that opens by a trigger, which it uses up. From nowhere in particular, it starts at every state.</summary>
    public Controller On(string trigger, string to, string? from = null)
    {
        Parameters[trigger] = (true, 0);
        return Add(from, to, 0, new Condition(trigger, Compare.Trigger, 0));
    }

    /// <summary>A way that is open while a parameter has a value.</summary>
    public Controller When(string parameter, Compare compare, float value, string to, string? from = null, float after = 0)
    {
        Parameters.TryAdd(parameter, (false, 0));
        return Add(from, to, after, new Condition(parameter, compare, value));
    }

    /// <summary>A way that opens when the state's clip has run out.</summary>
    public Controller AtEnd(string from, string to) => Add(from, to, 1);

    Controller Add(string? from, string to, float after, params Condition[] conditions)
    {
        var way = new Way(Find(to), conditions, after);
        (from is null ? Anywhere[_layer] : Find(from).Ways).Add(way);
        return this;
    }

    internal Node Find(string name) => Layers[_layer].Find(n => n.Name == name) ?? throw new ArgumentException($"there is no state '{name}' yet");
}

public enum Compare { Trigger, Equal, NotEqual, Greater, Less }

readonly record struct Condition(string Parameter, Compare Compare, float Value)
{
    public bool Holds(float value) => Compare switch
    {
        Compare.Trigger => value != 0,
        Compare.Equal => value == Value,
        Compare.NotEqual => value != Value,
        Compare.Greater => value > Value,
        _ => value < Value,
    };
}
