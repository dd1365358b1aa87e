/*
 * Walks the object trees for each frame and has the visuals draw themselves with their matrix,
 * tint and opacity. The public Draw sets up the frame's state, goes through the scenes and the
 * kept root, and then empties the queue of layered groups. The private Draw works out tint and
 * opacity and either queues an object or hands it to DrawInside, which draws its visuals and then
 * its children. Pieces waiting in the shared Neighbours must go out before the clip changes or
 * anything else is drawn, or they would be cut or stacked wrongly.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Draws the scenes in tree order, then the groups that have a layer of their own, lowest first.</summary>
sealed class Renderer(World world)
{
    /// <summary>
    /// Place is the order in which the groups were met in this frame. It settles ties, since the
    /// queue itself promises no order among equal layers.
    /// </summary>
    readonly PriorityQueue<(SceneObject Item, SKColorF Tint), (int Layer, int Place)> _layers = new();
    readonly Neighbours _neighbours = new();
    SKCanvas _canvas = null!;
    int _places;
    int _covered;
    bool _isCovered;
    Matrix3x2 _screen;

    /// <summary>Those that something has been drawn from lately.</summary>
    public List<SpriteSheet> Sheets { get; } = [];

    /// <summary>All groups; one of them may cover what lies below it.</summary>
    public List<Group> Covers { get; } = [];

    /// <summary>Nothing is seen but what covers all the rest.</summary>
    public bool HidesAll => Covers.Exists(static group => group.HidesBelow);

    /// <summary>What groups and movements make of the colours of what is being drawn; opacity is passed on apart.</summary>
    public SKColorF Tint { get; private set; }

    public void Draw(SKCanvas canvas)
    {
        _canvas = canvas;
        // Set before anything is drawn, because sprites choose by it how finely they are painted.
        Sprite.PixelScale = canvas.TotalMatrix.ScaleX;
        var pixels = canvas.TotalMatrix;
        // The world counts y up from the bottom, so it is flipped first: y = 0 lands at
        // world.Size.Y. Then the canvas's own matrix applies.
        _screen =
            new Matrix3x2(1, 0, 0, -1, 0, world.Size.Y)
            * new Matrix3x2(pixels.ScaleX, pixels.SkewY, pixels.SkewX, pixels.ScaleY, pixels.TransX, pixels.TransY);
        canvas.Save();
        _places = 0;
        _covered = int.MinValue;
        // Only the highest covering layer counts. With covers on layers 2 and 5, the visuals
        // without a layer and those on layer 3 are left out, while layer 5 and above are drawn.
        for (var i = 0; i < Covers.Count; i++)
            if (Covers[i] is { HidesBelow: true, Layer: { } layer })
                _covered = Math.Max(_covered, layer);
        _isCovered = _covered > int.MinValue;
        for (var i = 0; i < world.Scenes.On.Count; i++)
            Draw(world.Scenes.On[i].Root, Tints.White);
        Draw(world.Scenes.KeptRoot, Tints.White);
        // Calls DrawInside directly, as Draw would queue the group again. Layered groups found
        // inside join the queue while it is being emptied.
        while (_layers.TryDequeue(out var next, out var place))
        {
            _isCovered = place.Layer < _covered;
            DrawInside(next.Item, next.Item.Group, next.Tint);
        }

        _neighbours.Draw(canvas);
        Sheets.RemoveAll(static sheet => !sheet.Lasts());
        canvas.Restore();
    }

    /// <summary>Draws an object where another one is.</summary>
    public void DrawAt(SceneObject item, SceneObject place, float alpha)
    {
        var (screen, before) = (_screen, _canvas.TotalMatrix);
        // Undoes the item's own matrix and applies that of the place, so its children move along
        // with it. If the matrix cannot be inverted, as with a scale of zero, the screen matrix
        // stays as it was.
        if (Matrix3x2.Invert(Flat(item), out var back))
            _screen = back * Flat(place) * screen;
        // Entering here passes over the item's own layer and opacity, and its group's tint.
        DrawInside(item, item.Group, Tint.WithAlpha(alpha));
        // This can change the canvas matrix, so it comes before that is put back.
        _neighbours.Draw(_canvas);
        _screen = screen;
        _canvas.SetMatrix(before);
    }

    void Draw(SceneObject item, SKColorF tint)
    {
        if (!item.ActiveInTree)
            return;
        var group = item.Group is { Enabled: true } on ? on : null;
        if (group is not null)
            tint = Tints.Mix(tint, group.Tint);
        // Opacities multiply: 0.8 so far, 1 from the posture and 0.5 from the group make 0.4. At
        // zero the whole branch is left out, with any layered groups in it.
        tint = tint.WithAlpha(tint.Alpha * item.Posture.Alpha * (group?.Alpha ?? 1));
        if (tint.Alpha <= 0)
            return;
        if (group?.Layer is { } layer)
            _layers.Enqueue((item, tint), (layer, _places++));
        else
            DrawInside(item, group, tint);
    }

    void DrawInside(SceneObject item, Group? group, SKColorF tint)
    {
        tint = Tints.Mix(tint, item.Posture.Tint);
        var clips = group is { Clips: true };
        if (clips)
        {
            // These pieces were added before the clip and must not be cut by it.
            _neighbours.Draw(_canvas);
            _canvas.Save();
            _canvas.SetMatrix(ToCanvas(PlaceOf(item)));
            group!.Clip(_canvas);
        }

        if (item.Visuals.Count > 0 && !_isCovered)
        {
            var place = PlaceOf(item);
            for (var i = 0; i < item.Visuals.Count; i++)
            {
                var visual = item.Visuals[i];
                if (!visual.Enabled)
                    continue;
                Tint = tint.WithAlpha(1);
                try
                {
                    if (visual.Joins(_neighbours, _canvas, place, tint.Alpha))
                        continue;
                    _neighbours.Draw(_canvas);
                    _canvas.SetMatrix(ToCanvas(place));
                    visual.Draw(_canvas, tint.Alpha);
                }
                catch (Exception fault)
                {
                    world.Log.Exception(fault, $"drawing {visual} failed");
                }
            }
        }

        // Children are visited even when covered, because a layered group among them may still
        // have to be drawn.
        for (var i = 0; i < item.Children.Count; i++)
            Draw(item.Children[i], tint);
        for (var i = 0; i < item.Visuals.Count; i++)
            if (item.Visuals[i] is { Enabled: true, ReachesAbove: true } visual && !_isCovered)
            {
                Tint = tint.WithAlpha(1);
                _neighbours.Draw(_canvas);
                _canvas.SetMatrix(ToCanvas(PlaceOf(item)));
                visual.DrawAbove(_canvas, tint.Alpha);
            }

        if (!clips)
            return;
        // Pieces from inside must be drawn while the clip still holds.
        _neighbours.Draw(_canvas);
        _canvas.Restore();
    }

    /// <summary>From the object's units, y down, to pixels.</summary>
    Matrix3x2 PlaceOf(SceneObject item) => Matrix3x2.CreateScale(1, -1) * Flat(item) * _screen;

    /// <summary>
    /// Matrix3x2 keeps its translation in the third row and SKMatrix in the third column, so rows
    /// and columns change places.
    /// </summary>
    public static SKMatrix ToCanvas(in Matrix3x2 place) => new(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1);

    /// <summary>
    /// Keeps what acts on x and y and drops depth; the translation stands in the fourth row.
    /// </summary>
    static Matrix3x2 Flat(SceneObject item)
    {
        var m = item.WorldMatrix;
        return new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
    }
}
