using SkiaSharp;

/// <summary>Looks into a small world of its own, and says where on the canvas its things are seen.</summary>
public readonly struct Camera(Vector3 eye, Vector3 target, float zoom, Vector2 middle)
{
    /// <summary>What comes nearer than this, or lies behind the eye, is seen as if it were here.</summary>
    const float Nearest = 0.05f;

    readonly Matrix4x4 _view = Matrix4x4.CreateLookAt(eye, target, Vector3.UnitY);

    public Vector3 Eye => eye;

    /// <summary>How far in front of the eye a place lies.</summary>
    public float Depth(Vector3 place) => -Vector3.Transform(place, _view).Z;

    /// <summary>Where a place is seen, and how large one unit of the world is there.</summary>
    public (Vector2 Point, float Scale) See(Vector3 place)
    {
        var seen = Vector3.Transform(place, _view);
        var scale = zoom / MathF.Max(-seen.Z, Nearest);
        return (new(middle.X + seen.X * scale, middle.Y - seen.Y * scale), scale);
    }

    /// <summary>For drawing on a plane of the world: (x, y) on the canvas is origin + x · right + y · down.</summary>
    public SKMatrix Plane(Vector3 origin, Vector3 right, Vector3 down)
    {
        var (x, y, o) = (Vector3.TransformNormal(right, _view), Vector3.TransformNormal(down, _view), Vector3.Transform(origin, _view));
        return new(
            x.X * zoom - middle.X * x.Z,
            y.X * zoom - middle.X * y.Z,
            o.X * zoom - middle.X * o.Z,
            -x.Y * zoom - middle.Y * x.Z,
            -y.Y * zoom - middle.Y * y.Z,
            -o.Y * zoom - middle.Y * o.Z,
            -x.Z,
            -y.Z,
            -o.Z
        );
    }
}
