/// <summary>Pushes a die aside that was laid into another one. All that it can meet lies on the same layer.</summary>
public sealed class CollisionSimulation : Component
{
    const int Moves = 10;

    const double Pause = 0.01;

    const float Nothing = 1e-5f,
        Thin = 0.99f;

    public float _speed = 5;
    public Vector3 _moveDir;

    /// <summary>The radius of a ball around a die of size 1.</summary>
    public float _collider = 0.72f;

    readonly RoutineSlot _settle;

    public CollisionSimulation() => _settle = new RoutineSlot(this);

    /// <summary>The dice beside this one, and others that lie there.</summary>
    public required Func<IEnumerable<CollisionSimulation>> CollisionLayerMask { get; init; }

    Vector3 Place
    {
        get => Owner.LocalPosition;
        set => Owner.LocalPosition = value;
    }

    float Radius => _collider * Owner.LocalScale.X;

    public void StartMove() => _settle.Replace(Settle());

    public void MoveSimulation(Vector3 direction, float distance, int limit)
    {
        for (; limit > 0; limit--)
        {
            var moved = MoveCollisionCalc(direction, distance, out var next);
            if (moved <= 0)
                return;
            (direction, distance) = (next, Math.Max(0, distance - moved));
            if (direction.LengthSquared() <= float.Epsilon)
                return;
        }
    }

    /// <summary>Moves once, as far as nothing is in the way, and tells where it would go on.</summary>
    public float MoveCollisionCalc(Vector3 direction, float distance, out Vector3 next)
    {
        next = direction;
        var pushed = PushOut();
        if (pushed > float.Epsilon)
            return pushed;
        if (Hit(direction, distance) is not var (way, normal))
        {
            Place += direction * distance;
            return distance;
        }

        Place += direction * way;
        next = direction - normal * Vector3.Dot(direction, normal);
        next = next.LengthSquared() > 0 && Vector3.Dot(next, _moveDir) < 0 ? _moveDir : Unit(next);
        return way;
    }

    float PushOut()
    {
        var sum = 0f;
        foreach (var other in Others())
        {
            var away = Place - other.Place;
            var depth = Radius + other.Radius - away.Length();
            if (depth <= 0)
                continue;
            // Two that lie in the very same place part to the side.
            Place += (away.Length() > Nothing ? Vector3.Normalize(away) : Vector3.UnitX) * depth;
            sum += depth;
        }

        return sum;
    }

    /// <summary>The first ball on the way: how far it is to it, and which way it faces.</summary>
    (float Way, Vector3 Normal)? Hit(Vector3 direction, float distance)
    {
        (float Way, Vector3 Normal)? first = null;
        foreach (var other in Others())
        {
            var (to, reach) = (other.Place - Place, Radius * Thin + other.Radius);
            var along = Vector3.Dot(to, direction);
            var beside = to.LengthSquared() - along * along;
            if (along <= 0 || beside >= reach * reach)
                continue;
            var way = along - MathF.Sqrt(reach * reach - beside);
            if (way < 0 || way > distance || way >= first?.Way)
                continue;
            first = (way, Vector3.Normalize(Place + direction * way - other.Place));
        }

        return first;
    }

    IEnumerable<CollisionSimulation> Others() => CollisionLayerMask().Where(other => other != this);

    static Vector3 Unit(Vector3 way) => way.Length() > Nothing ? Vector3.Normalize(way) : Vector3.Zero;

    IEnumerator<Wait> Settle()
    {
        for (var move = 0; move < Moves; move++)
        {
            _moveDir = Unit(_moveDir);
            MoveSimulation(_moveDir, _speed * (float)Clock.Delta, Moves);
            yield return Wait.Seconds(Pause);
        }
    }
}
