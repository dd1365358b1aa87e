using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>What animation adds to an object's own place and looks.</summary>
record struct Posture()
{
    public Vector2 Offset,
        Growth,
        Scale = Vector2.One;
    public float Turn,
        Alpha = 1,
        Fill = 1;
    public SKColorF Tint = Tints.White;
    public Sprite? Sprite;

    public static Posture operator +(in Posture a, in Posture b) =>
        new()
        {
            Offset = a.Offset + b.Offset,
            Growth = a.Growth + b.Growth,
            Scale = a.Scale * b.Scale,
            Turn = a.Turn + b.Turn,
            Alpha = a.Alpha * b.Alpha,
            Fill = a.Fill * b.Fill,
            Tint = Tints.Mix(a.Tint, b.Tint),
            Sprite = b.Sprite ?? a.Sprite,
        };
}

/// <summary>
/// How one animation holds one object: beside its own place, as a share of its own size and looks. Whoever sets the
/// object's own values need not know of it, and movements that run together add up.
/// </summary>
public sealed class Pose
{
    readonly bool _stays;
    Posture _next = new(),
        _shown = new();

    /// <param name="item">The object that is held.</param>
    /// <param name="stays">What was set stays until it is set again; otherwise each frame starts from nothing.</param>
    internal Pose(SceneObject item, bool stays = false)
    {
        Item = item;
        _stays = stays;
        item.Hold(this);
    }

    public SceneObject Item { get; }

    internal ref readonly Posture Shown => ref _shown;

    public void Move(float x, float y) => _next.Offset = Before(_next.Offset, default) + new Vector2(x, y);

    public void Scale(float x, float y) => _next.Scale = Before(_next.Scale, Vector2.One) * new Vector2(x, y);

    /// <summary>Widens the rectangle itself, so that what hangs on its edges follows.</summary>
    public void Grow(float width, float height) => _next.Growth = Before(_next.Growth, default) + new Vector2(width, height);

    public void Turn(float degrees) => _next.Turn = Before(_next.Turn, 0) + degrees;

    public void Fade(float alpha) => _next.Alpha = Before(_next.Alpha, 1) * alpha;

    /// <summary>How much is seen of a picture that can be filled.</summary>
    public void Fill(float share) => _next.Fill = Before(_next.Fill, 1) * share;

    public void Tint(SKColorF color) => _next.Tint = Tints.Mix(Before(_next.Tint, Tints.White), color);

    /// <summary>Shows another picture in place of the object's own.</summary>
    public void Show(Sprite sprite) => _next.Sprite = sprite;

    T Before<T>(T now, T nothing) => _stays ? nothing : now;

    internal void Begin() => _next = new Posture();

    internal void End()
    {
        if (_next == _shown)
            return;
        _shown = _next;
        Item.PoseChanged();
    }
}
