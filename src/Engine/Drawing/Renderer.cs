using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Draws the scenes in tree order, then the groups that have a layer of their own, lowest first.</summary>
sealed class Renderer(World world)
{
    readonly List<(int Layer, int Place, SceneObject Item, float Alpha)> _layers = [];
    SKCanvas _canvas = null!;
    Matrix3x2 _screen;

    public void Draw(SKCanvas canvas)
    {
        _canvas = canvas;
        Sprite.PixelScale = canvas.TotalMatrix.ScaleX;
        var pixels = canvas.TotalMatrix;
        _screen = new Matrix3x2(1, 0, 0, -1, 0, world.Size.Y)
            * new Matrix3x2(pixels.ScaleX, pixels.SkewY, pixels.SkewX, pixels.ScaleY, pixels.TransX, pixels.TransY);
        canvas.Save();
        for (var i = 0; i < world.Scenes.On.Count; i++) Draw(world.Scenes.On[i].Root, 1);
        Draw(world.Scenes.KeptRoot, 1);
        for (var next = 0; next < _layers.Count; next++)
        {
            SortFrom(next);
            var (_, _, item, alpha) = _layers[next];
            DrawInside(item, item.Group, alpha);
        }

        _layers.Clear();
        canvas.Restore();
    }

    /// <summary>Draws an object where another one is.</summary>
    public void DrawAt(SceneObject item, SceneObject place, float alpha)
    {
        var (screen, before) = (_screen, _canvas.TotalMatrix);
        if (Matrix3x2.Invert(Flat(item), out var back)) _screen = back * Flat(place) * screen;
        DrawInside(item, item.Group, alpha);
        _screen = screen;
        _canvas.SetMatrix(before);
    }

    void Draw(SceneObject item, float alpha)
    {
        alpha *= item.Posture.Alpha;
        if (!item.ActiveInTree || alpha <= 0) return;
        if (item.Group is not { Enabled: true } group)
        {
            DrawInside(item, null, alpha);
            return;
        }

        alpha *= group.Alpha;
        if (alpha <= 0) return;
        if (group.Layer is { } layer) _layers.Add((layer, _layers.Count, item, alpha));
        else DrawInside(item, group, alpha);
    }

    void DrawInside(SceneObject item, Group? group, float alpha)
    {
        var clips = group is { Clips: true };
        if (clips)
        {
            _canvas.Save();
            _canvas.SetMatrix(MatrixOf(item));
            group!.Clip(_canvas);
        }

        if (item.Visuals.Count > 0)
        {
            _canvas.SetMatrix(MatrixOf(item));
            for (var i = 0; i < item.Visuals.Count; i++)
            {
                var visual = item.Visuals[i];
                if (!visual.Enabled) continue;
                try { visual.Draw(_canvas, alpha); }
                catch (Exception fault) { world.Log.Exception(fault, $"drawing {visual} failed"); }
            }
        }

        for (var i = 0; i < item.Children.Count; i++) Draw(item.Children[i], alpha);
        if (clips) _canvas.Restore();
    }

    /// <summary>From the object's units, y down, to pixels.</summary>
    SKMatrix MatrixOf(SceneObject item)
    {
        var all = Matrix3x2.CreateScale(1, -1) * Flat(item) * _screen;
        return new SKMatrix(all.M11, all.M21, all.M31, all.M12, all.M22, all.M32, 0, 0, 1);
    }

    static Matrix3x2 Flat(SceneObject item)
    {
        var m = item.WorldMatrix;
        return new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
    }

    /// <summary>Layers drawn later may have brought more layers; what is still to come is put in order.</summary>
    void SortFrom(int next)
    {
        if (_layers.Count - next < 2) return;
        System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_layers)[next..]
            .Sort(static (a, b) => a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer) : a.Place.CompareTo(b.Place));
    }
}
