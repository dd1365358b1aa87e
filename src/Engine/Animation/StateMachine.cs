namespace Zelk.Engine;

/// <summary>
/// Runs a <see cref="Engine.Controller"/> on its object. States change only in the frame's animation phase, never inside
/// the call that sets a parameter. Switching the component on starts it anew with the parameters it has; switching it
/// off freezes the picture and tells nobody.
/// </summary>
public sealed class StateMachine : Component, IAnimated
{
    sealed class Layer
    {
        public required Controller.Node State;
        public StateBehaviour[] Behaviours = [];
        public Pose?[] Poses = [];
        public Clip Clip = null!;
        public float Time;

        /// <summary>Up to here the clip's calls have been made.</summary>
        public float Told;

        public bool IsNew = true;
        public (Controller.Node State, float Time)? Jump;

        /// <summary>Loops done, and the share of the present one.</summary>
        public float Normalized => Clip.Length > 0 ? Time / Clip.Length : 1;
    }

    readonly Dictionary<string, float> _values = [];
    readonly Dictionary<Controller.Node, StateBehaviour[]> _behaviours = [];
    readonly Dictionary<Clip, Pose?[]> _poses = [];
    readonly Func<bool> _goesOn;
    Layer[] _layers = [];
    int _run;
    int _telling;

    public StateMachine() => _goesOn = () => _telling == _run && IsShown;

    public Controller Controller
    {
        get;
        set
        {
            field = value;
            foreach (var (name, (_, start)) in value.Parameters) _values.TryAdd(name, start);
            _behaviours.Clear();
            Restart();
        }
    } = null!;

    /// <summary>Clips that play in place of the controller's, by the name of those.</summary>
    public Dictionary<string, Clip>? Overrides { get; set; }

    /// <summary>For the whole machine.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Off, the machine only moves when <see cref="Advance"/> is called.</summary>
    public bool RunsByItself { get; set; } = true;

    public bool Has(string parameter) => Controller.Parameters.ContainsKey(parameter);

    public void Set(string parameter, float value)
    {
        if (Has(parameter)) _values[parameter] = value;
    }

    public void Set(string parameter, int value) => Set(parameter, (float)value);

    public void Set(string parameter, bool value) => Set(parameter, value ? 1f : 0f);

    /// <summary>Stays set until a way uses it.</summary>
    public void Trigger(string name) => Set(name, 1f);

    public void ResetTrigger(string name) => Set(name, 0f);

    public float GetFloat(string parameter) => _values.GetValueOrDefault(parameter);

    public int GetInt(string parameter) => (int)GetFloat(parameter);

    public bool GetBool(string parameter) => GetFloat(parameter) != 0;

    /// <summary>The current state; while its exit is being told, still the old one.</summary>
    public StateInfo State(int layer = 0) => layer < _layers.Length ? Info(_layers[layer]) : default;

    /// <summary>Goes to a state in the next animation phase, from a share of its length on.</summary>
    public void Play(string state, float normalizedTime = 0, int layer = 0)
    {
        if (layer >= _layers.Length || Controller.Layers[layer].Find(n => n.Name == state) is not { } node) return;
        _layers[layer].Jump = (node, normalizedTime);
    }

    public void Animate(double seconds)
    {
        if (RunsByItself) Advance(seconds);
    }

    /// <summary>Moves the machine on by hand. No time at all applies what has been set.</summary>
    public void Advance(double seconds)
    {
        var run = _run;
        for (var i = 0; i < _layers.Length && run == _run; i++) Advance(_layers[i], (float)seconds * Speed, run);
    }

    protected internal override void Shown() => Restart();

    protected internal override void Hidden() => _run++;

    void Restart()
    {
        _run++;
        _layers = [.. (Controller?.Layers ?? []).Select(static states => new Layer { State = states[0] })];
        foreach (var layer in _layers) Settle(layer, layer.State, 0);
    }

    void Advance(Layer layer, float seconds, int run)
    {
        if (layer.Jump is { } jump)
        {
            layer.Jump = null;
            if (!Go(layer, jump.State, jump.Time, run)) return;
        }
        else if (layer.IsNew)
        {
            if (!Enter(layer, run)) return;
            seconds = 0;
        }

        if (Open(layer) is { } way)
        {
            Go(layer, way.To, 0, run);
            return;
        }

        var boost = layer.State.Speed is { } speed ? _values.GetValueOrDefault(speed, 1) : 1;
        layer.Time += seconds * boost;
        if (!layer.Clip.Loops) layer.Time = Math.Min(layer.Time, layer.Clip.Length * 1.0001f);
        Apply(layer);
        if (!Tell(layer, run)) return;
        foreach (var behaviour in layer.Behaviours)
        {
            behaviour.Update(this, Info(layer));
            if (run != _run) return;
            behaviour.Move(this, Info(layer));
            if (run != _run) return;
            behaviour.IK(this, Info(layer));
            if (run != _run) return;
        }
    }

    /// <summary>Leaves the state, then enters the next. False when one of those told has ended the run.</summary>
    bool Go(Layer layer, Controller.Node to, float normalized, int run)
    {
        if (!layer.IsNew)
        {
            foreach (var behaviour in layer.Behaviours)
            {
                behaviour.Exit(this, Info(layer));
                if (run != _run) return false;
            }
        }

        Settle(layer, to, normalized);
        return Enter(layer, run);
    }

    void Settle(Layer layer, Controller.Node to, float normalized)
    {
        layer.State = to;
        layer.IsNew = true;
        layer.Clip = Overrides?.GetValueOrDefault(to.Clip.Name) ?? to.Clip;
        layer.Time = normalized * layer.Clip.Length;
        layer.Told = normalized > 0 ? layer.Time : -1;
        if (!_behaviours.TryGetValue(to, out layer.Behaviours!))
            _behaviours[to] = layer.Behaviours = [.. to.Behaviours.Select(static make => make())];
        if (Owner is null) return;
        if (!_poses.TryGetValue(layer.Clip, out layer.Poses!)) _poses[layer.Clip] = layer.Poses = layer.Clip.Bind(Owner);
    }

    bool Enter(Layer layer, int run)
    {
        layer.IsNew = false;
        Apply(layer);
        foreach (var behaviour in layer.Behaviours)
        {
            behaviour.Enter(this, Info(layer));
            if (run != _run) return false;
        }

        return true;
    }

    static void Apply(Layer layer) =>
        layer.Clip.Apply(layer.Poses, layer.Clip.Loops && layer.Clip.Length > 0 ? layer.Time % layer.Clip.Length : Math.Min(layer.Time, layer.Clip.Length));

    bool Tell(Layer layer, int run)
    {
        _telling = run;
        var (from, to, length) = (layer.Told, layer.Time, layer.Clip.Length);
        layer.Told = to;
        if (!layer.Clip.Loops || length <= 0) return layer.Clip.Tell(Owner, from, to, _goesOn);
        for (var turn = (int)(Math.Max(from, 0) / length); turn <= (int)(to / length); turn++)
            if (!layer.Clip.Tell(Owner, from - turn * length, Math.Min(to - turn * length, length), _goesOn)) return false;
        return true;
    }

    /// <summary>The first way whose conditions all hold; the triggers it needed are used up.</summary>
    Controller.Way? Open(Layer layer)
    {
        var way = Open(Controller.Anywhere[layer.State.Layer], layer) ?? Open(layer.State.Ways, layer);
        if (way is null) return null;
        foreach (var condition in way.Conditions)
            if (condition.Compare == Compare.Trigger) _values[condition.Parameter] = 0;
        return way;
    }

    Controller.Way? Open(List<Controller.Way> ways, Layer layer)
    {
        foreach (var way in ways)
        {
            if (layer.Normalized < way.After) continue;
            // What holds from anywhere must not start the state again and again.
            if (way.To == layer.State && way.Conditions.Length > 0 && way.Conditions[0].Compare != Compare.Trigger) continue;
            var holds = true;
            foreach (var condition in way.Conditions) holds &= condition.Holds(_values.GetValueOrDefault(condition.Parameter));
            if (holds) return way;
        }

        return null;
    }

    static StateInfo Info(Layer layer) => new(layer.State.Name, $"Base.{layer.State.Name}", layer.State.Layer, layer.Normalized, layer.Clip.Length);
}
