using System.Numerics;

namespace Zelk.Engine;

/// <summary>Finds out whom the pointer means, and tells them.</summary>
public sealed class PointerDispatch(World world)
{
    /// <summary>How far a press may wander before it is a drag.</summary>
    const float DragDistance = 9;

    /// <summary>Two presses of one place are one wish when the second follows within these seconds.</summary>
    internal const double DoublePress = 0.3;

    readonly HitTest _hitTest = new(world);
    SceneObject? _over,
        _pressed;
    Touchable? _dragged;
    Group? _clickedLayer;
    Vector2 _pressedAt,
        _clickedAt,
        _last;
    Moment _clicked = Moment.Never;
    bool _isInWindow,
        _isReplaced;

    enum Told
    {
        Enter,
        Exit,
        Down,
        Up,
        Click,
    }

    /// <summary>Raised for every button that is pressed, so that one place can give them their sound.</summary>
    public SceneEvent<Button> Clicked { get; } = new();

    /// <summary>The topmost object at a point that takes the pointer.</summary>
    public SceneObject? At(Vector2 point) => _hitTest.Run(point);

    /// <summary>Another view has taken the place of the one that was pressed, without a layer of its own.</summary>
    public void Replaced() => _isReplaced = true;

    internal void Run()
    {
        var events = world.Input.Events;
        for (var i = 0; i < events.Count; i++)
        {
            try
            {
                Pass(events[i]);
            }
            catch (Exception fault)
            {
                world.Log.Exception(fault, $"passing on {events[i].Kind} failed");
            }
        }

        if (_pressed is { ActiveInTree: false })
            EndPress(_last);
        // No scene is kept for the sake of a press that was long ago.
        if (!world.Clock.IsSoonAfter(_clicked, DoublePress))
            _clickedLayer = null;
        // Things also move away from under a pointer that rests.
        if (_isInWindow)
            Over(At(_last));
    }

    void Pass(InputEvent done)
    {
        switch (done.Kind)
        {
            case InputKind.Move:
                Move(done.Point);
                break;
            case InputKind.Press:
                Press(done.Point);
                break;
            case InputKind.Release:
                Release(done.Point);
                break;
            case InputKind.LetGo:
                GiveUp(_last);
                break;
            case InputKind.Wheel:
                Turn(At(_last), done.Point);
                break;
            case InputKind.Leave:
                _isInWindow = false;
                Over(null);
                break;
            default:
                world.Keys.Pass(done);
                break;
        }
    }

    /// <summary>Turns the list that the object is in; false where there is none.</summary>
    internal bool Turn(SceneObject? item, Vector2 way)
    {
        var taker = TakerOf(item, static t => t.TakesWheel, way);
        taker?.Wheel(way);
        return taker is not null;
    }

    /// <summary>Presses an object in its middle, for the keys.</summary>
    internal void Tap(SceneObject item)
    {
        var point = new Vector2(item.Position.X, item.Position.Y);
        foreach (var what in (ReadOnlySpan<Told>)[Told.Down, Told.Up, Told.Click])
            Tell(item, what, point);
    }

    void Move(Vector2 point)
    {
        var delta = point - _last;
        (_last, _isInWindow) = (point, true);
        if (_dragged is null)
        {
            delta = point - _pressedAt;
            if (_pressed is null || delta.Length() < DragDistance)
                return;
            _dragged = TakerOf(_pressed, static t => t.TakesDrag, delta);
            if (_dragged is null)
                return;
            if (_dragged.Owner != _pressed)
                EndPress(point);
            _dragged.DragBegin(_pressedAt);
        }

        if (_dragged.Exists() && _dragged.Owner.ActiveInTree)
            _dragged.Drag(point, delta);
    }

    void Press(Vector2 point)
    {
        // The window may have gone from under the pointer before it was let go.
        if (_pressed is not null || _dragged is not null)
            GiveUp(point);
        (_last, _pressedAt, _isInWindow) = (point, point, true);
        var target = At(point);
        Over(target);
        world.Keys.LeaveTo(target);
        if (IsRepeated(target, point))
            return;
        _pressed = target;
        for (var item = target; item is not null; item = item.Parent)
        for (var i = 0; i < item.Touchables?.Count; i++)
            if (item.Touchables[i] is { Enabled: true, TakesDrag: true } taker)
                taker.DragPossible();
        Tell(target, Told.Down, point);
    }

    void Release(Vector2 point)
    {
        _last = point;
        var (pressed, dragged) = (_pressed, _dragged);
        _dragged = null;
        // What is dragged lies under the pointer itself; it is let go on what is below.
        var target = _hitTest.Run(point, ignored: dragged?.Owner);
        EndPress(point);
        if (dragged is null)
        {
            if (pressed is null || pressed != target)
                return;
            (_clickedLayer, _clickedAt, _clicked, _isReplaced) = (LayerOf(pressed), point, world.Clock.Moment, false);
            Tell(pressed, Told.Click, point);
            return;
        }

        if (!dragged.Exists())
            return;
        dragged.DragEnd(point);
        for (var i = 0; target.Exists() && i < target.Touchables?.Count; i++)
            if (target.Touchables[i].Enabled)
                target.Touchables[i].Dropped(dragged);
    }

    /// <summary>
    /// Whoever presses a button twice neither answers the question that the first press has opened, nor means what lay
    /// below a window that it has closed.
    /// </summary>
    bool IsRepeated(SceneObject? target, Vector2 point) =>
        world.Clock.IsSoonAfter(_clicked, DoublePress)
        && Vector2.Distance(point, _clickedAt) < DragDistance
        && (_isReplaced || LayerOf(target) != _clickedLayer);

    static Group? LayerOf(SceneObject? item)
    {
        while (item is { Group: not { Enabled: true, Layer: not null } })
            item = item.Parent;
        return item?.Group;
    }

    void GiveUp(Vector2 point)
    {
        var dragged = _dragged;
        _dragged = null;
        EndPress(point);
        if (dragged.Exists())
            dragged.DragEnd(point);
    }

    void EndPress(Vector2 point)
    {
        var pressed = _pressed;
        _pressed = null;
        Tell(pressed, Told.Up, point);
    }

    void Over(SceneObject? target)
    {
        if (_over == target)
            return;
        var old = _over;
        _over = target;
        Tell(old, Told.Exit);
        Tell(target, Told.Enter);
    }

    /// <summary>A fault in one component does not keep the others from hearing of it.</summary>
    void Tell(SceneObject? item, Told what, Vector2 point = default)
    {
        for (var i = 0; item.Exists() && i < item.Touchables?.Count; i++)
        {
            var touchable = item.Touchables[i];
            // Who was switched off in between still learns that it is over.
            if (!touchable.Enabled && what is not (Told.Up or Told.Exit))
                continue;
            try
            {
                switch (what)
                {
                    case Told.Enter:
                        touchable.PointerEnter();
                        break;
                    case Told.Exit:
                        touchable.PointerExit();
                        break;
                    case Told.Down:
                        touchable.PointerDown(point);
                        break;
                    case Told.Up:
                        touchable.PointerUp(point);
                        break;
                    case Told.Click:
                        touchable.PointerClick(point);
                        break;
                }
            }
            catch (Exception fault)
            {
                world.Log.Exception(fault, $"the pointer's {what} on {touchable} failed");
            }
        }
    }

    /// <summary>The nearest one, from the object upward, whose way the movement goes; if there is none, the nearest that takes any.</summary>
    static Touchable? TakerOf(SceneObject? from, Func<Touchable, bool> takes, Vector2 way)
    {
        Touchable? nearest = null;
        for (var item = from; item is not null; item = item.Parent)
        {
            for (var i = 0; i < item.Touchables?.Count; i++)
            {
                var touchable = item.Touchables[i];
                if (!touchable.Enabled || !takes(touchable))
                    continue;
                if (touchable.Follows(way))
                    return touchable;
                nearest ??= touchable;
            }
        }

        return nearest;
    }
}
