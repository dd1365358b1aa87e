/// <summary>A show that several things play in together: each track holds one of them as it is at a moment.</summary>
public sealed class Timeline(double length)
{
    public double Length => length;

    public Dictionary<string, Action<SceneObject, double>> Tracks { get; } = [];

    /// <summary>Calls at moments, for what the show changes beside its actors.</summary>
    public List<(double At, Action<TimelinePlayer> Call)> Marks { get; } = [];

    /// <summary>A group's way through the sea, with a track for each of its fish.</summary>
    public static Timeline Of(FishPath path)
    {
        var timeline = new Timeline(path.Seconds);
        for (var i = 1; i <= path.Actors; i++)
        {
            var order = i;
            timeline.Tracks[$"Actor_{order}"] = (fish, time) =>
            {
                var (place, way) = path.At(order, time);
                fish.LocalPosition = new Vector3(place, 0);
                fish.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
                // What swims to the left does not swim on its back.
                var upright = way.X < 0 ? -1 : 1;
                if (fish.LocalScale.Y != upright)
                    fish.LocalScale = new Vector3(1, upright, 1);
            };
        }

        return timeline;
    }
}

/// <summary>Plays a timeline with the things that are bound to its tracks. Switched off it stands still and tells nobody.</summary>
public sealed class TimelinePlayer : Component, IFrame
{
    readonly List<(string Track, SceneObject Item, Action<SceneObject, double> Move)> _bound = [];

    public readonly SceneEvent<TimelinePlayer> OnStopped = new();

    double _told;

    public Timeline? Asset { get; set; }

    /// <summary>Stays when an asset is given.</summary>
    public double Time { get; set; }

    public double Speed { get; set; } = 1;

    public bool IsPlaying { get; private set; }

    public void Bind(string track, SceneObject item)
    {
        if (Asset?.Tracks.GetValueOrDefault(track) is { } move)
            _bound.Add((track, item, move));
    }

    public void Unbind(string track)
    {
        for (var i = _bound.Count - 1; i >= 0; i--)
            if (_bound[i].Track == track)
                _bound.RemoveAt(i);
    }

    public void Play()
    {
        IsPlaying = Asset is not null;
        // Who comes late still gets what the show has changed by then.
        _told = 0;
        Move();
    }

    /// <summary>Nobody is told of an end.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear()
    {
        _bound.Clear();
        (Asset, IsPlaying, Time, Speed) = (null, false, 0, 1);
    }

    public void EachFrame()
    {
        if (!IsPlaying)
            return;
        Time += Clock.Delta * Speed;
        Move();
        var marks = Asset!.Marks;
        for (var i = 0; i < marks.Count; i++)
            if (marks[i].At > _told && marks[i].At <= Time)
                marks[i].Call(this);
        _told = Time;
        if (Asset is null || Time < Asset.Length)
            return;
        IsPlaying = false;
        OnStopped.Raise(this);
    }

    void Move()
    {
        for (var i = 0; i < _bound.Count; i++)
            _bound[i].Move(_bound[i].Item, Time);
    }
}
