using System.Numerics;

namespace Zelk.Engine;

/// <summary>Finds out whom the pointer and the keys mean, and tells them.</summary>
public sealed class PointerDispatch(World world)
{
    /// <summary>How far a press may wander before it is a drag.</summary>
    const float DragDistance = 9;

    Touchable? _over, _pressed, _dragged;
    Vector2 _pressedAt, _last;

    /// <summary>Takes the keys; a click elsewhere lets go of it.</summary>
    public TextField? Focus { get; private set; }

    /// <summary>Raised for every button that is pressed, so that one place can give them their sound.</summary>
    public SceneEvent<Button> Clicked { get; } = new();

    /// <summary>A key that no text field took.</summary>
    public SceneEvent<Key> KeyPressed { get; } = new();

    public void SetFocus(TextField? field)
    {
        if (Focus == field) return;
        var old = Focus;
        Focus = field;
        if (old.Exists()) old.FocusLost();
        field?.FocusGained();
    }

    internal void Run()
    {
        var events = world.Input.Events;
        for (var i = 0; i < events.Count; i++)
        {
            try { Pass(events[i]); }
            catch (Exception fault) { world.Log.Exception(fault, $"passing on {events[i].Kind} failed"); }
        }

        if (Focus is { } focus && (!focus.Exists() || !focus.Owner.ActiveInTree)) SetFocus(null);
    }

    /// <summary>The topmost touchable at a point.</summary>
    public Touchable? At(Vector2 point) => new HitTest(point).Run(world.Scenes);

    void Pass(InputEvent done)
    {
        switch (done.Kind)
        {
            case InputKind.Move: Move(done.Point); break;
            case InputKind.Press: Press(done.Point); break;
            case InputKind.Release: Release(done.Point); break;
            case InputKind.Leave: Over(null); break;
            case InputKind.Wheel: Above(At(_last), static t => t.TakesWheel)?.Wheel(done.Point); break;
            case InputKind.Text: Focus?.Enter(done.Text); break;
            case InputKind.Composition: Focus?.Compose(done.Text); break;
            case InputKind.KeyDown when Focus?.Take(done.Key, done.Modifiers) != true: KeyPressed.Raise(done.Key); break;
        }
    }

    void Move(Vector2 point)
    {
        var delta = point - _last;
        _last = point;
        Over(At(point));
        if (_pressed is null || delta == Vector2.Zero) return;
        if (_dragged is null)
        {
            if (Vector2.Distance(point, _pressedAt) < DragDistance) return;
            _dragged = Above(_pressed, static t => t.TakesDrag);
            if (_dragged is null) return;
            if (_dragged != _pressed) Cancel(point);
            _dragged.DragBegin(_pressedAt);
            delta = point - _pressedAt;
        }

        if (_dragged.Exists()) _dragged.Drag(point, delta);
    }

    void Press(Vector2 point)
    {
        _last = _pressedAt = point;
        var target = At(point);
        Over(target);
        if (Focus is not null && target != Focus) SetFocus(null);
        _pressed = target;
        target?.PointerDown(point);
    }

    void Release(Vector2 point)
    {
        _last = point;
        var (pressed, dragged) = (_pressed, _dragged);
        (_pressed, _dragged) = (null, null);
        var target = At(point);
        if (pressed.Exists()) pressed.PointerUp(point);
        if (dragged.Exists())
        {
            dragged.DragEnd(point);
            if (target.Exists() && target != dragged) target.Dropped(dragged);
        }
        else if (pressed.Exists() && pressed == target)
        {
            pressed.PointerClick(point);
        }

        Over(At(point));
    }

    /// <summary>A scroll view has taken over what began as a press on something inside it.</summary>
    void Cancel(Vector2 point)
    {
        if (_pressed.Exists()) _pressed.PointerUp(point);
    }

    void Over(Touchable? target)
    {
        if (_over == target) return;
        var old = _over;
        _over = target;
        if (old.Exists()) old.PointerExit();
        target?.PointerEnter();
    }

    static Touchable? Above(Touchable? from, Func<Touchable, bool> takes)
    {
        for (var item = from?.Owner; item is not null; item = item.Parent)
            foreach (var component in item.Components)
                if (component is Touchable { Enabled: true } touchable && takes(touchable)) return touchable;
        return null;
    }

    /// <summary>Walks what is shown in the order in which it is drawn; the last one that is hit lies on top.</summary>
    struct HitTest(Vector2 point)
    {
        Touchable? _best;
        int _layer = int.MinValue;

        public Touchable? Run(Scenes scenes)
        {
            for (var i = 0; i < scenes.On.Count; i++) Visit(scenes.On[i].Root, int.MinValue, true);
            Visit(scenes.KeptRoot, int.MinValue, true);
            return _best;
        }

        void Visit(SceneObject item, int layer, bool inside)
        {
            if (!item.ActiveInTree || item.Posture.Alpha <= 0) return;
            if (item.Group is { Enabled: true } group)
            {
                if (!group.Touchable || group.Alpha <= 0) return;
                if (group.Layer is { } own) (layer, inside) = (own, true);
                if (group.Clips) inside = inside && item.Contains(point);
            }

            if (inside && layer >= _layer)
            {
                for (var i = 0; i < item.Components.Count; i++)
                {
                    if (item.Components[i] is not Touchable { Enabled: true } touchable || !touchable.Contains(point)) continue;
                    _best = touchable;
                    _layer = layer;
                    break;
                }
            }

            for (var i = 0; i < item.Children.Count; i++) Visit(item.Children[i], layer, inside);
        }
    }
}
