using System.Numerics;

namespace Zelk.Engine;

/// <summary>Pages side by side, of which one is seen; a swipe turns them. Every child of the content is a page.</summary>
public sealed class PageView : Touchable, IFrame
{
    const float TurnSpeed = 11;

    float _place;
    Vector2 _draggedFrom;
    bool _isDragged;

    public required SceneObject Content { get; init; }

    /// <summary>Raised when another page has become the current one.</summary>
    public SceneEvent<int> OnPage { get; } = new();

    /// <summary>So far a finger must go to turn the page; without it, an eighth of one.</summary>
    public float? PageShiftWidth { get; init; }

    public int Count => Content.Children.Count;

    public int Current { get; private set; }

    public bool IsTurning => Math.Abs(_place - Current) > 0.001f;

    public override bool TakesDrag => Count > 1;

    public override bool TakesWheel => Count > 1;

    protected internal override bool Follows(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);

    protected internal override void Created()
    {
        if (Owner.Get<Group>() is null)
            Owner.Add(new Group { Clips = true });
    }

    /// <summary>Turns to a page, or jumps to it.</summary>
    public void GoTo(int page, bool atOnce = false)
    {
        page = Math.Clamp(page, 0, Math.Max(0, Count - 1));
        if (atOnce)
            _place = page;
        if (page != Current)
        {
            Current = page;
            OnPage.Raise(page);
        }

        Arrange();
    }

    /// <summary>Takes all pages out; those from a pool go back to it.</summary>
    public void Clear()
    {
        while (Count > 0)
        {
            var page = Content.Children[^1];
            page.Despawn();
            if (page.Parent == Content)
                page.SetParent(null, keepPlace: false);
        }

        (Current, _place) = (0, 0);
    }

    protected internal override void DragBegin(Vector2 point)
    {
        _isDragged = true;
        _draggedFrom = point;
    }

    protected internal override void Drag(Vector2 point, Vector2 delta)
    {
        var step = -delta.X / Owner.Size.X;
        var isPastEnd = (_place <= 0 && step < 0) || (_place >= Count - 1 && step > 0);
        _place += isPastEnd ? step * 0.3f : step;
        Arrange();
    }

    protected internal override void DragEnd(Vector2 point)
    {
        _isDragged = false;
        var swipe = point.X - _draggedFrom.X;
        GoTo(Math.Abs(swipe) > (PageShiftWidth ?? Owner.Size.X * 0.12f) ? Current - Math.Sign(swipe) : Current);
    }

    protected internal override void Wheel(Vector2 turn)
    {
        // One flick on a touch pad is many small turns.
        if (!IsTurning)
            GoTo(Current - Math.Sign(turn.Y == 0 ? -turn.X : turn.Y));
    }

    protected internal override void Hidden() => _isDragged = false;

    public void EachFrame()
    {
        if (!_isDragged)
            _place = IsTurning ? _place + (Current - _place) * Math.Min(1, (float)Clock.RealDelta * TurnSpeed) : Current;
        Arrange();
    }

    void Arrange()
    {
        var width = Owner.Size.X;
        for (var i = 0; i < Count; i++)
        {
            var page = Content.Children[i];
            var place = new Vector2((i - _place) * width, 0);
            if (page.AnchoredPosition != place)
                page.AnchoredPosition = place;
        }
    }
}
