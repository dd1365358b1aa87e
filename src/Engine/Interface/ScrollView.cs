/*
 * Moves a content object behind a clipped window by drag, wheel, scrollbar or code, all of which
 * write Offset. Drag follows the pointer and adds up what the content moved; EachFrame makes a
 * speed of that sum, and once the pointer has let go, Drift spends the speed and brings content
 * back within Range. The wheel only leaves a distance in _turned, which EachFrame works off. Tell
 * reports the position when it differs from the last one reported.
 */
using System.Numerics;

namespace Zelk.Engine;

/// <summary>
/// Decides what dragging and drifting do past the ends; the wheel is held within the range in all
/// three cases.
/// </summary>
public enum ScrollEnd
{
    Elastic,
    Hard,
    Free,
}

/// <summary>
/// A window on content that is larger than it. Content hangs on the view's upper left corner; position 1 is the top and
/// 0 the bottom, 0 the left and 1 the right.
/// </summary>
public sealed class ScrollView : Touchable, IFrame
{
    /// <summary>
    /// Friction is the share of the speed that is left after a whole second, whatever the frame
    /// rate; half a second leaves 0.2.
    /// </summary>
    const float Friction = 0.04f,
        TurnSpeed = 16;

    /// <summary>
    /// _pulled is where the pointer alone would have put the offset, _moved what dragging has moved
    /// since the last frame, _turned what a wheel glide still has to go.
    /// </summary>
    Vector2 _speed,
        _moved,
        _pulled,
        _turned;
    /// <summary>
    /// NaN equals nothing, so the first Tell raises OnScroll wherever the content stands.
    /// </summary>
    Vector2 _told = new(float.NaN);
    bool _isDragged;

    public required SceneObject Content
    {
        get;
        init
        {
            field = value;
            var size = value.Size;
            value.Corner(0, 1).AnchoredPosition = Vector2.Zero;
            value.Size = size;
        }
    }

    public bool Across { get; set; }

    public bool Down { get; set; } = true;

    public ScrollEnd Ends { get; set; } = ScrollEnd.Elastic;

    public float WheelStep { get; set; } = 60;

    /// <summary>Their knobs show where the view is, and move it.</summary>
    public Scrollbar? DownBar { get; set; }

    public Scrollbar? AcrossBar { get; set; }

    /// <summary>Raised with both positions whenever one has changed.</summary>
    public SceneEvent<Vector2> OnScroll { get; } = new();

    public override bool TakesDrag => Across || Down;

    public override bool TakesWheel => (Across && Range.X > 0) || (Down && Range.Y > 0);

    /// <summary>How much there is beyond the window.</summary>
    public Vector2 Range => Vector2.Max(Content.Size * new Vector2(Content.LocalScale.X, Content.LocalScale.Y) - Owner.Size, Vector2.Zero);

    public Vector2 Position
    {
        get
        {
            // With content 1000 high in a window of 400, an offset of 150 gives 1 - 150 / 600 =
            // 0.75. Where nothing lies beyond the window the answer is 0 and 1, without dividing
            // by zero.
            var (range, offset) = (Range, Offset);
            return new Vector2(range.X > 0 ? offset.X / range.X : 0, range.Y > 0 ? 1 - offset.Y / range.Y : 1);
        }
        set
        {
            StopMovement();
            // Values outside 0 to 1 are not clamped here; Drift brings the content back later,
            // unless the ends are Free.
            Offset = new Vector2(value.X, 1 - value.Y) * Range;
            Tell();
        }
    }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float DownPosition
    {
        get => Position.Y;
        set => Position = new Vector2(Position.X, value);
    }

    /// <summary>0 at the left, 1 at the right.</summary>
    public float AcrossPosition
    {
        get => Position.X;
        set => Position = new Vector2(value, Position.Y);
    }

    /// <summary>How far the content has been moved left and up, in units.</summary>
    public Vector2 Offset
    {
        get => new(-Content.AnchoredPosition.X, Content.AnchoredPosition.Y);
        set
        {
            var place = new Vector2(-value.X, value.Y);
            if (place != Content.AnchoredPosition)
                Content.AnchoredPosition = place;
        }
    }

    protected internal override void Created()
    {
        if (Owner.Get<Group>() is null)
            Owner.Add(new Group { Clips = true });
        // The bar counts from the top, DownPosition from the bottom. A bar must be set before this
        // runs, for only here does the view begin to listen to it.
        DownBar?.OnMove.Add(value => DownPosition = 1 - value);
        AcrossBar?.OnMove.Add(value => AcrossPosition = value);
    }

    /// <summary>Ends a movement that is still running out.</summary>
    public void StopMovement() => _speed = _turned = Vector2.Zero;

    protected internal override bool Follows(Vector2 way) =>
        Math.Abs(way.X) > Math.Abs(way.Y) ? Across && Range.X > 0 : Down && Range.Y > 0;

    protected internal override void DragPossible() => StopMovement();

    protected internal override void DragBegin(Vector2 point)
    {
        _isDragged = true;
        _pulled = Offset;
    }

    protected internal override void Drag(Vector2 point, Vector2 delta)
    {
        // The pointer's full way is kept, not the softened one, so the content returns by the same
        // path when the pointer does.
        _pulled += new Vector2(Across ? -delta.X : 0, Down ? delta.Y : 0);
        var beyond = Ends == ScrollEnd.Free ? Vector2.Zero : Beyond(_pulled);
        var target = _pulled - beyond;
        // Past the end the content follows ever less.
        if (Ends == ScrollEnd.Elastic)
            target += beyond / (Vector2.One + Vector2.Abs(beyond) * 2 / Vector2.Max(Owner.Size, Vector2.One));
        // In a window 400 high, 100 past an elastic end shows as 100 / (1 + 200 / 400), about 67.
        _moved += target - Offset;
        Offset = target;
        Tell();
    }

    protected internal override void DragEnd(Vector2 point) => _isDragged = false;

    protected internal override void Hidden()
    {
        _isDragged = false;
        StopMovement();
        _moved = Vector2.Zero;
    }

    /// <summary>The content glides there, so that the eye can follow.</summary>
    protected internal override void Wheel(Vector2 turn)
    {
        var step = Down ? new Vector2(Across ? turn.X : 0, -turn.Y) : new Vector2(turn.X - turn.Y, 0);
        // The rest of the last glide counts, so quick turns add up: at offset 100 with 60 to go,
        // another 60 aims at 220 and makes _turned 120, if the range allows.
        var target = Offset + _turned + step * WheelStep;
        (_speed, _turned) = (Vector2.Zero, target - Beyond(target) - Offset);
    }

    public void EachFrame()
    {
        var seconds = (float)Clock.RealDelta;
        // A drag that ended since the last frame is still measured before Drift takes over. While
        // a held pointer rests, the speed halves each frame, so a pause before letting go takes
        // the swing out of it.
        if (!_isDragged && _moved == Vector2.Zero)
            Drift(seconds);
        else if (seconds > 0)
            _speed = Vector2.Lerp(_speed, _moved / seconds, 0.5f);
        _moved = Vector2.Zero;
        // Below one unit the rest goes at once; shares of a rest would only creep toward the goal.
        var turn = _turned.Length() < 1 ? _turned : _turned * Math.Min(1, seconds * TurnSpeed);
        _turned -= turn;
        Offset += turn;
        Tell();
        DownBar?.Show(1 - Position.Y, Owner.Size.Y / Math.Max(Content.Size.Y, 1));
        AcrossBar?.Show(Position.X, Owner.Size.X / Math.Max(Content.Size.X, 1));
    }

    void Drift(float seconds)
    {
        // Reckoned anew each frame, so content that has shrunk is brought back too, even without
        // speed.
        var beyond = Ends == ScrollEnd.Free ? Vector2.Zero : Beyond(Offset);
        if (_speed == Vector2.Zero && beyond == Vector2.Zero)
            return;
        _speed *= MathF.Pow(Friction, seconds);
        if (_speed.Length() < 8)
            _speed = Vector2.Zero;
        var target = Offset + _speed * seconds;
        beyond = Ends == ScrollEnd.Free ? Vector2.Zero : Beyond(target);
        if (beyond != Vector2.Zero)
        {
            if (Ends == ScrollEnd.Hard || beyond.Length() < 0.5f)
                target -= beyond;
            else
                target -= beyond * Math.Min(1, seconds * 12);
            _speed *= new Vector2(beyond.X == 0 ? 1 : 0.7f, beyond.Y == 0 ? 1 : 0.7f);
        }

        Offset = target;
    }

    Vector2 Beyond(Vector2 offset) => offset - Vector2.Clamp(offset, Vector2.Zero, Range);

    void Tell()
    {
        var position = Position;
        if (position == _told)
            return;
        _told = position;
        OnScroll.Raise(position);
    }
}
