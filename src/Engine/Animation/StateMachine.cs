namespace Zelk.Engine;

/// <summary>
/// Runs a <see cref="Engine.Controller"/> on its object. States change only in the frame's animation phase, never inside
/// the call that sets a parameter. Switching the component on starts it anew with the parameters it has; switching it
/// off freezes the picture, forgets triggers that no way has used, and tells nobody.
/// </summary>
public sealed class StateMachine : Component, IAnimated
{
    enum Moment
    {
        Enter,
        Update,
        Move,
        IK,
        Exit,
    }

    sealed class Layer
    {
        public required Controller.Node State;
        public required Clip Clip;
        public StateBehaviour[] Behaviours = [];
        public double Time;

        /// <summary>Up to here the clip's calls have been made.</summary>
        public double Told;

        /// <summary>Nobody has heard yet that the state began.</summary>
        public bool IsNew;

        /// <summary>No way leads on before a parameter changes.</summary>
        public bool IsSettled;

        public (Controller.Node State, float Time)? Jump;

        /// <summary>Loops done, and the share of the present one.</summary>
        public double Normalized => Clip.Length > 0 ? Time / Clip.Length : 1;

        public StateInfo Info => new(State.Name, State.Path, State.Layer, (float)Normalized, Clip.Length);
    }

    readonly Dictionary<string, double> _values = [];
    readonly Dictionary<Controller.Node, StateBehaviour[]> _behaviours = [];
    readonly Dictionary<Clip, Pose?[]> _targets = [];
    readonly List<Pose> _poses = [];
    Layer[] _layers = [];

    /// <summary>Changes whenever the machine starts or stops, so that a call it makes can end the step it is in.</summary>
    int _run;

    public required Controller Controller
    {
        get;
        set
        {
            field = value;
            foreach (var (name, start) in value.Parameters)
                _values.TryAdd(name, start);
            _behaviours.Clear();
            Restart();
        }
    }

    /// <summary>For the whole machine.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Off, the machine only moves when <see cref="Advance(double)"/> is called.</summary>
    public bool RunsByItself { get; set; } = true;

    /// <summary>A parameter that the controller lacks is passed over.</summary>
    public void Set(string parameter, double value)
    {
        if (Controller.Parameters.ContainsKey(parameter))
            Change(parameter, value);
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>Stays set until a way uses it.</summary>
    public void Trigger(string name) => Set(name, 1);

    public void ResetTrigger(string name) => Set(name, 0);

    public float GetFloat(string parameter) => (float)_values.GetValueOrDefault(parameter);

    public int GetInt(string parameter) => (int)_values.GetValueOrDefault(parameter);

    public bool GetBool(string parameter) => _values.GetValueOrDefault(parameter) != 0;

    /// <summary>The current state; while its exit is being told, still the old one.</summary>
    public StateInfo State(int layer = 0) => layer >= 0 && layer < _layers.Length ? _layers[layer].Info : default;

    /// <summary>Goes to a state in the next animation phase, from a share of its length on.</summary>
    public void Play(string state, float normalizedTime = 0, int layer = 0)
    {
        if (layer >= _layers.Length)
            return;
        if (Controller.Layers[layer].States.Find(n => n.Name == state || n.Path == state) is { } node)
            _layers[layer].Jump = (node, normalizedTime);
        else
            World.Log.Warning($"There is no state '{state}' for {this}");
    }

    public void Animate(double seconds)
    {
        if (RunsByItself)
            Advance(seconds);
    }

    /// <summary>Moves the machine on by hand, also one that is switched off. No time at all applies what has been set.</summary>
    public void Advance(double seconds)
    {
        var run = _run;
        foreach (var layer in _layers)
            if (!Advance(layer, seconds * Speed, run))
                return;
    }

    protected internal override void Shown()
    {
        Restart();
        Pose();
    }

    /// <summary>A call that came too late for this show is not meant for the next one.</summary>
    protected internal override void Hidden()
    {
        _run++;
        foreach (var trigger in Controller.Triggers)
            Change(trigger, 0);
    }

    protected internal override void Destroyed()
    {
        foreach (var pose in _poses)
            pose.Item.LetGo(pose);
    }

    void Change(string parameter, double value)
    {
        _values[parameter] = value;
        foreach (var layer in _layers)
            layer.IsSettled = false;
    }

    void Restart()
    {
        _run++;
        _layers = [.. Controller.Layers.Select(plan => Begin(new Layer { State = plan.States[0], Clip = null! }, plan.States[0], 0))];
    }

    /// <summary>False when one of those told has ended the run.</summary>
    bool Advance(Layer layer, double seconds, int run)
    {
        if (layer.Jump is { } jump)
        {
            layer.Jump = null;
            return Go(layer, jump.State, jump.Time, run);
        }

        if (layer.IsNew)
        {
            seconds = 0;
            if (!Enter(layer, run))
                return false;
        }

        layer.Clip = Controller.Played(layer.State.Clip);
        if (layer.State.Speed is { } speed)
            seconds *= _values[speed];
        layer.Time = Math.Max(0, layer.Time + seconds);
        if (!layer.Clip.Loops)
            layer.Time = Math.Min(layer.Time, layer.Clip.Length);
        if (layer is { IsSettled: true, Behaviours: [], Clip: { Tracks.Count: 0, Cues.Count: 0 } })
        {
            // It only waits: nothing moves, and nobody is told.
            layer.Told = layer.Time;
            return true;
        }

        Pose();
        if (!MakeCalls(layer, run))
            return false;
        if (Open(layer) is { } way)
            return Go(layer, way.To, 0, run);
        return Tell(layer, Moment.Update, run) && Tell(layer, Moment.Move, run) && Tell(layer, Moment.IK, run);
    }

    bool Go(Layer layer, Controller.Node to, float normalized, int run)
    {
        if (!layer.IsNew && !Tell(layer, Moment.Exit, run))
            return false;
        Begin(layer, to, normalized);
        Pose();
        return Enter(layer, run);
    }

    Layer Begin(Layer layer, Controller.Node state, float normalized)
    {
        layer.State = state;
        layer.Clip = Controller.Played(state.Clip);
        layer.Time = normalized * layer.Clip.Length;
        layer.Told = normalized > 0 ? layer.Time : -1;
        layer.IsNew = true;
        layer.IsSettled = false;
        if (!_behaviours.TryGetValue(state, out var behaviours))
            _behaviours[state] = behaviours = [.. state.Behaviours.Select(static make => make())];
        layer.Behaviours = behaviours;
        return layer;
    }

    bool Enter(Layer layer, int run)
    {
        layer.IsNew = false;
        return Tell(layer, Moment.Enter, run) && MakeCalls(layer, run);
    }

    bool Tell(Layer layer, Moment moment, int run)
    {
        foreach (var behaviour in layer.Behaviours)
        {
            try
            {
                switch (moment)
                {
                    case Moment.Enter:
                        behaviour.Enter(this, layer.Info);
                        break;
                    case Moment.Update:
                        behaviour.Update(this, layer.Info);
                        break;
                    case Moment.Move:
                        behaviour.Move(this, layer.Info);
                        break;
                    case Moment.IK:
                        behaviour.IK(this, layer.Info);
                        break;
                    case Moment.Exit:
                        behaviour.Exit(this, layer.Info);
                        break;
                }
            }
            catch (Exception fault)
            {
                World.Log.Exception(fault, $"{moment} of state '{layer.State.Name}' failed for {this}");
            }

            if (run != _run)
                return false;
        }

        return true;
    }

    /// <summary>Makes the clip's calls whose moments have come since the last time, once for each loop.</summary>
    bool MakeCalls(Layer layer, int run)
    {
        var (clip, from, to) = (layer.Clip, layer.Told, layer.Time);
        layer.Told = to;
        if (clip.Cues.Count == 0)
            return true;
        var lastLoop = clip.Loops ? Math.Floor(to / clip.Length) : 0;
        for (var loop = clip.Loops ? Math.Floor(Math.Max(from, 0) / clip.Length) : 0; loop <= lastLoop; loop++)
        {
            var start = loop * clip.Length;
            foreach (var cue in clip.Cues)
            {
                if (start + cue.At <= from || start + cue.At > to)
                    continue;
                try
                {
                    cue.Call(Owner);
                }
                catch (Exception fault)
                {
                    World.Log.Exception(fault, $"the call at {cue.At} s of state '{layer.State.Name}' failed for {this}");
                }
                if (run != _run)
                    return false;
            }
        }

        return true;
    }

    /// <summary>The first way whose conditions all hold; the triggers it needed are used up.</summary>
    Controller.Way? Open(Layer layer)
    {
        if (layer.IsSettled)
            return null;
        // Those that wait for their time say so.
        layer.IsSettled = true;
        var way = Open(Controller.Layers[layer.State.Layer].Anywhere, layer) ?? Open(layer.State.Ways, layer);
        if (way is null)
            return null;
        foreach (var condition in way.Conditions)
            if (condition.Compare == Compare.Trigger)
                Change(condition.Parameter, 0);
        return way;
    }

    Controller.Way? Open(List<Controller.Way> ways, Layer layer)
    {
        foreach (var way in ways)
        {
            if (layer.Normalized < way.After)
            {
                layer.IsSettled = false;
                continue;
            }

            var (holds, isTriggered) = (true, false);
            foreach (var condition in way.Conditions)
            {
                holds &= condition.Holds(_values[condition.Parameter]);
                isTriggered |= condition.Compare == Compare.Trigger;
            }

            // What holds all the time must not start its own state again and again.
            if (holds && (way.To != layer.State || isTriggered || way.After > 0))
                return way;
        }

        return null;
    }

    /// <summary>Holds everything that the present clips move where they want it.</summary>
    void Pose()
    {
        foreach (var pose in _poses)
            pose.Begin();
        foreach (var layer in _layers)
        {
            var (clip, time) = (layer.Clip, layer.Clip.Loops ? layer.Time % layer.Clip.Length : layer.Time);
            if (clip.Tracks.Count == 0)
                continue;
            if (!_targets.TryGetValue(clip, out var targets))
                _targets[clip] = targets = [.. clip.Tracks.Select(Find)];
            for (var i = 0; i < targets.Length; i++)
                if (targets[i] is { Item.IsDestroyed: false } pose)
                    clip.Tracks[i].Motion(pose, clip.Tracks[i].ShareAt(time));
        }

        foreach (var pose in _poses)
            pose.End();
    }

    Pose? Find(Clip.Track track)
    {
        var item = track.Target.Length == 0 ? Owner : Owner.FindObject(track.Target);
        if (item is null)
        {
            World.Log.Error($"A clip moves '{track.Target}', but there is none of that name below {Owner}");
            return null;
        }

        if (_poses.Find(p => p.Item == item) is { } known)
            return known;
        var pose = new Pose(item);
        _poses.Add(pose);
        return pose;
    }
}
