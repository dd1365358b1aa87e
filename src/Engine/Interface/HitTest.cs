/*
 * Finds the topmost touchable object under a point. Run walks the scenes and then the kept root,
 * and each later hit replaces the earlier one in _top. Groups with a layer are queued on the way
 * and walked afterwards, from the lowest layer up. The fields hold the state of one run, so runs
 * must not overlap.
 */
using System.Numerics;

namespace Zelk.Engine;

/// <summary>Walks what is shown in the order in which it is drawn; the last object that is hit lies on top.</summary>
sealed class HitTest(World world)
{
    readonly PriorityQueue<SceneObject, (int Layer, int Place)> _layers = new();
    SceneObject? _top,
        _ignored;
    Vector2 _point;
    int _places;

    public SceneObject? Run(Vector2 point, SceneObject? ignored = null)
    {
        (_point, _ignored, _top, _places) = (point, ignored, null, 0);
        for (var i = 0; i < world.Scenes.On.Count; i++)
            Visit(world.Scenes.On[i].Root, inside: true);
        Visit(world.Scenes.KeptRoot, inside: true);
        while (_layers.TryDequeue(out var item, out _))
            VisitInside(item, inside: true);
        return _top;
    }

    void Visit(SceneObject item, bool inside)
    {
        if (!item.ActiveInTree || item.Posture.Alpha <= 0)
            return;
        if (item.Group is { Enabled: true } group)
        {
            if (!group.Touchable || group.Alpha <= 0)
                return;
            if (group.Layer is { } layer)
            {
                // The running number keeps groups of equal layer in the order they were met, which
                // the queue alone doesn't promise.
                _layers.Enqueue(item, (layer, _places++));
                return;
            }
        }

        VisitInside(item, inside);
    }

    void VisitInside(SceneObject item, bool inside)
    {
        var isHit = inside && IsHit(item);
        if (isHit && item != _ignored)
            _top = item;
        // A button that clips its picture still answers at its edge while it is pressed and smaller.
        if (item.Group is { Enabled: true, Clips: true })
            inside = isHit || (inside && item.Contains(_point));
        // Children are walked even when clipped away, because a layered group among them starts
        // afresh with inside true.
        for (var i = 0; i < item.Children.Count; i++)
            Visit(item.Children[i], inside);
    }

    bool IsHit(SceneObject item)
    {
        if (item.Touchables is not { } touchables)
            return false;
        var (isTouchable, give) = (false, 1f);
        // The product covers all touchables before any is tested, so each is tested with the same
        // give. One enabled touchable that misses the point rules the object out.
        for (var i = 0; i < touchables.Count; i++)
            give *= touchables[i].Give;
        for (var i = 0; i < touchables.Count; i++)
        {
            if (!touchables[i].Enabled)
                continue;
            if (!touchables[i].Contains(_point, give))
                return false;
            isTouchable = true;
        }

        return isTouchable;
    }
}
