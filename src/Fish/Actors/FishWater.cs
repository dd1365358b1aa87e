/// <summary>A thick line: what a fish, a bullet, a net and a sweep all are to a hit test.</summary>
public readonly record struct Capsule(Vector2 From, Vector2 To, float Radius)
{
    public static Capsule Circle(Vector2 place, float radius) => new(place, place, radius);

    public bool Touches(in Capsule other)
    {
        var reach = Radius + other.Radius;
        // Most are far apart.
        var middle = From + To - other.From - other.To;
        var most = 2 * reach + (To - From).Length() + (other.To - other.From).Length();
        return middle.LengthSquared() <= most * most && DistanceSquared(From, To, other.From, other.To) <= reach * reach;
    }

    /// <summary>Whether any of it lies within a box around the middle.</summary>
    public bool IsIn(Vector2 half)
    {
        var (low, high) = (Vector2.Min(From, To) - new Vector2(Radius), Vector2.Max(From, To) + new Vector2(Radius));
        return low.X < half.X && low.Y < half.Y && high.X > -half.X && high.Y > -half.Y;
    }

    static float DistanceSquared(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        var (way, other, gap) = (b - a, d - c, a - c);
        var (own, its, f) = (way.LengthSquared(), other.LengthSquared(), Vector2.Dot(other, gap));
        float s,
            t;
        if (own <= 1e-6f)
            (s, t) = (0, its <= 1e-6f ? 0 : Math.Clamp(f / its, 0, 1));
        else
        {
            var along = Vector2.Dot(way, gap);
            if (its <= 1e-6f)
                (s, t) = (Math.Clamp(-along / own, 0, 1), 0);
            else
            {
                var both = Vector2.Dot(way, other);
                var area = own * its - both * both;
                s = area > 1e-6f ? Math.Clamp((both * f - along * its) / area, 0, 1) : 0;
                t = (both * s + f) / its;
                if (t < 0)
                    (s, t) = (Math.Clamp(-along / own, 0, 1), 0);
                else if (t > 1)
                    (s, t) = (Math.Clamp((both - along) / own, 0, 1), 1);
            }
        }

        return (a + way * s - c - other * t).LengthSquared();
    }
}

/// <summary>All fish that can be hit, and where they are in this frame.</summary>
public sealed class FishWater
{
    readonly List<FishControl> _all = [];
    Capsule[] _shapes = new Capsule[64];
    long _frame = -1;

    public static FishWater Here => World.Current.Of<FishWater>();

    public void Add(FishControl fish)
    {
        if (!_all.Contains(fish))
            _all.Add(fish);
        _frame = -1;
    }

    public void Remove(FishControl fish)
    {
        _all.Remove(fish);
        _frame = -1;
    }

    public bool Touches(in Capsule area)
    {
        Look();
        for (var i = 0; i < _all.Count; i++)
            if (_shapes[i].Touches(area))
                return true;
        return false;
    }

    public void Find(in Capsule area, List<FishControl> into)
    {
        Look();
        for (var i = 0; i < _all.Count; i++)
            if (_shapes[i].Touches(area))
                into.Add(_all[i]);
    }

    /// <summary>Those that a sweep from one end to the other meets, in this order.</summary>
    public void Sweep(in Capsule area, List<FishControl> into)
    {
        Find(area, into);
        var way = Vector2.Normalize(area.To - area.From);
        into.Sort((one, other) => FrontOf(one, way).CompareTo(FrontOf(other, way)));
    }

    static float FrontOf(FishControl fish, Vector2 way)
    {
        var shape = ShapeOf(fish);
        return Math.Min(Vector2.Dot(shape.From, way), Vector2.Dot(shape.To, way)) - shape.Radius;
    }

    public void FindIn(Vector2 half, List<FishControl> into)
    {
        Look();
        for (var i = 0; i < _all.Count; i++)
            if (_shapes[i].IsIn(half))
                into.Add(_all[i]);
    }

    /// <summary>Shapes are read once a frame, after all fish have moved.</summary>
    void Look()
    {
        var frame = World.Current.Clock.Frame;
        if (_frame == frame)
            return;
        _frame = frame;
        if (_shapes.Length < _all.Count)
            _shapes = new Capsule[_all.Count * 2];
        for (var i = 0; i < _all.Count; i++)
            _shapes[i] = ShapeOf(_all[i]);
    }

    static Capsule ShapeOf(FishControl fish)
    {
        var (item, turn) = (fish.Owner, fish.Owner.LocalRotation);
        var (place, size) = (new Vector2(item.LocalPosition.X, item.LocalPosition.Y), fish.Size);
        var radius = fish.Kind.Height * 0.42f * size;
        var half = new Vector2(turn.W * turn.W - turn.Z * turn.Z, 2 * turn.W * turn.Z) * Math.Max(0, fish.Kind.Length / 2 * size - radius);
        return new Capsule(place - half, place + half, radius);
    }
}

/// <summary>Marks where a sweep has ended.</summary>
public sealed class DrawCircle : Component;

/// <summary>Finds the fish in an area around its object: what nets, blasts and sweeps have touched.</summary>
public sealed class AreaCollisionCheck : Component
{
    /// <summary>In units of the paths' own world.</summary>
    public float _circleRadius = 1,
        _capsuleRadius = 2,
        _capsuleDistance = 7;

    /// <summary>The last sweep.</summary>
    public SceneObject? target;

    /// <summary>Show the last sweep and its end, where they are set.</summary>
    public Polyline? _render;

    public SceneObject? _drawEndGameObj;

    readonly List<FishControl> _found = [];

    public List<FishControl> Circle2DCollision() => Circle2DCollision(-1);

    /// <param name="radius">-1 for the area's own.</param>
    public List<FishControl> Circle2DCollision(float radius)
    {
        _found.Clear();
        FishWater.Here.Find(Capsule.Circle(Place(Owner), (radius == -1 ? _circleRadius : radius) * FishSheet.Unit), _found);
        return _found;
    }

    /// <summary>A thick line from the muzzle, away from where the cannon turns.</summary>
    public List<FishControl> Capsule2DCollision(SceneObject startRoot, SceneObject rotateRoot)
    {
        target = startRoot;
        var (start, turn) = (Place(startRoot), Place(rotateRoot));
        var way = start == turn ? Vector2.UnitY : Vector2.Normalize(start - turn);
        var end = start + way * _capsuleDistance * FishSheet.Unit;
        if (_render is not null)
        {
            _render.Enabled = true;
            _render.Points = [(start + World.Size / 2) / World.Size, (end + World.Size / 2) / World.Size];
            _drawEndGameObj?.Active = true;
            _drawEndGameObj?.Position = new Vector3(end + World.Size / 2, 0);
        }

        _found.Clear();
        FishWater.Here.Sweep(new Capsule(start, end, _capsuleRadius * FishSheet.Unit), _found);
        return _found;
    }

    /// <summary>All that is on the screen.</summary>
    public List<FishControl> Box2DDCollision(float width, float height)
    {
        _found.Clear();
        FishWater.Here.FindIn(FishSheet.Half, _found);
        return _found;
    }

    /// <summary>Places in the sea are counted from its middle, those of the screen from its corner.</summary>
    static Vector2 Place(SceneObject item) => new Vector2(item.Position.X, item.Position.Y) - World.Size / 2;
}
