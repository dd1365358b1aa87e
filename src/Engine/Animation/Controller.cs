namespace Zelk.Engine;

/// <summary>
/// States and the ways between them, written once and shared by all machines that run it:
/// <code>
/// new Controller()
///     .State("Idle")
///     .State("Show", new Clip(0.4f).Move(Motions.Pop()), static () => new EffectState())
///     .On("Show", from: "Idle", to: "Show")
///     .AtEnd(from: "Show", to: "Idle");
/// </code>
/// The first state of a layer is where it begins. Ways are tried in the order in which they were written, those that
/// start anywhere first.
/// </summary>
public class Controller
{
    internal sealed class Node(string name, string path, int layer, Clip clip, string? speed, Func<StateBehaviour>[] behaviours)
    {
        public readonly string Name = name,
            Path = path;
        public readonly int Layer = layer;
        public readonly Clip Clip = clip;

        /// <summary>The parameter that speeds the state up.</summary>
        public readonly string? Speed = speed;

        public readonly Func<StateBehaviour>[] Behaviours = behaviours;
        public readonly List<Way> Ways = [];
    }

    /// <param name="To">The state it leads to.</param>
    /// <param name="After">Open once so many loops of the state are done.</param>
    /// <param name="Conditions">All must hold.</param>
    internal sealed record Way(Node To, float After, Condition[] Conditions);

    internal sealed class LayerPlan(string name)
    {
        public readonly string Name = name;
        public readonly List<Node> States = [];
        public readonly List<Way> Anywhere = [];
    }

    static readonly Clip Still = new(1, loops: true);

    internal readonly List<LayerPlan> Layers;

    /// <summary>Every parameter with the value it starts from.</summary>
    internal readonly Dictionary<string, double> Parameters;

    /// <summary>Those parameters that a way uses up.</summary>
    internal readonly HashSet<string> Triggers;

    public Controller()
    {
        Layers = [];
        Parameters = [];
        Triggers = [];
    }

    private protected Controller(Controller plan)
    {
        Layers = plan.Layers;
        Parameters = plan.Parameters;
        Triggers = plan.Triggers;
    }

    /// <summary>States that follow belong to another layer, which runs beside the others.</summary>
    public Controller Layer(string name)
    {
        Layers.Add(new LayerPlan(name));
        return this;
    }

    public Controller Parameter(string name, double value = 0)
    {
        Parameters[name] = value;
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
        if (Layers.Count == 0)
            Layer("Base");
        if (speed is not null)
            Parameters.TryAdd(speed, 1);
        Layers[^1].States.Add(new Node(name, $"{Layers[^1].Name}.{name}", Layers.Count - 1, clip, speed, behaviours));
        return this;
    }

    /// <summary>
    /// A way that opens by a trigger, which it uses up. From nowhere in particular, it starts at every state of the layer.
    /// </summary>
    public Controller On(string trigger, string to, string? from = null, float after = 0, params Condition[] and)
    {
        Triggers.Add(trigger);
        return Join(from, to, after, [new Condition(trigger, Compare.Trigger), .. and]);
    }

    /// <summary>A way that is open while a parameter has a value.</summary>
    public Controller When(string parameter, Compare compare, double value, string to, string? from = null, float after = 0) =>
        Join(from, to, after, [new Condition(parameter, compare, value)]);

    /// <summary>A way that opens when the state's clip has run out.</summary>
    public Controller AtEnd(string from, string to) => Join(from, to, 1, []);

    Controller Join(string? from, string to, float after, Condition[] conditions)
    {
        foreach (var condition in conditions)
            Parameters.TryAdd(condition.Parameter, 0);
        (from is null ? Layers[^1].Anywhere : Find(from).Ways).Add(new Way(Find(to), after, conditions));
        return this;
    }

    Node Find(string name) => Layers[^1].States.Find(n => n.Name == name) ?? throw new ArgumentException($"there is no state '{name}' yet");

    /// <summary>The clip that plays where the plan names this one.</summary>
    internal virtual Clip Played(Clip clip) => clip;
}

/// <summary>The states of another controller with clips of its own, each in place of the one of that name.</summary>
public sealed class ClipOverrides(Controller plan) : Controller(plan)
{
    readonly Controller _plan = plan;
    readonly Dictionary<string, Clip> _clips = [];

    public Clip this[string name]
    {
        set => _clips[name] = value;
    }

    internal override Clip Played(Clip clip)
    {
        clip = _plan.Played(clip);
        return _clips.GetValueOrDefault(clip.Name, clip);
    }
}

public enum Compare
{
    Trigger,
    Equal,
    NotEqual,
    Greater,
    Less,
}

/// <summary>What a parameter must be for a way to be open.</summary>
public readonly record struct Condition(string Parameter, Compare Compare, double Value = 0)
{
    internal bool Holds(double value) =>
        Compare switch
        {
            Compare.Trigger => value != 0,
            Compare.Equal => value == Value,
            Compare.NotEqual => value != Value,
            Compare.Greater => value > Value,
            _ => value < Value,
        };
}
