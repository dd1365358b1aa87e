using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Brings an object to where it is after this share of a movement.</summary>
public delegate void Motion(Pose pose, float share);

/// <summary>An object that is being moved, and how it stands when nothing moves it.</summary>
public sealed class Pose(SceneObject item)
{
    readonly Vector3 _scale = item.LocalScale;
    readonly float _angle = item.Angle;
    Vector2 _offset;
    Group? _group;

    public SceneObject Item => item;

    /// <summary>As a share of the object's own scale.</summary>
    public void Scale(float x, float y) => item.LocalScale = _scale * new Vector3(x, y, 1);

    /// <summary>Beside its place, wherever else the object is put meanwhile.</summary>
    public void Offset(float x, float y)
    {
        var offset = new Vector2(x, y);
        if (offset == _offset) return;
        item.AnchoredPosition += offset - _offset;
        _offset = offset;
    }

    public void Turn(float degrees) => item.Angle = _angle + degrees;

    public void Fade(float alpha)
    {
        _group ??= item.Get<Group>() ?? item.Add(new Group());
        _group.Alpha = alpha;
    }

    public void Color(SKColorF color)
    {
        if (item.Get<Image>() is { } image) image.Color = color;
    }
}

/// <summary>The movements that most animations are made of.</summary>
public static class Motions
{
    public static Motion Scale(float from, float to, Ease? ease = null) => (pose, t) =>
    {
        var size = from + (to - from) * (ease ?? Eases.Out)(t);
        pose.Scale(size, size);
    };

    /// <summary>Comes up out of nothing and settles.</summary>
    public static Motion Pop(float from = 0) => Scale(from, 1, Eases.Back);

    /// <summary>Swells and comes back.</summary>
    public static Motion Pulse(float by = 0.12f) => Scale(1, 1 + by, Eases.Hump);

    public static Motion Fade(float from, float to) => (pose, t) => pose.Fade(from + (to - from) * t);

    public static Motion Slide(float fromX, float fromY, float toX = 0, float toY = 0, Ease? ease = null) => (pose, t) =>
    {
        t = (ease ?? Eases.Out)(t);
        pose.Offset(fromX + (toX - fromX) * t, fromY + (toY - fromY) * t);
    };

    public static Motion Shake(float reach, float turns = 8) => (pose, t) =>
    {
        var left = reach * (1 - t);
        pose.Offset(left * MathF.Sin(t * turns * MathF.Tau), left * 0.6f * MathF.Cos(t * turns * 1.3f * MathF.Tau));
    };

    public static Motion Spin(float degrees) => (pose, t) => pose.Turn(degrees * t);

    public static Motion Swing(float degrees) => (pose, t) => pose.Turn(degrees * MathF.Sin(t * MathF.Tau));

    /// <summary>Turns over like a card or coin.</summary>
    public static Motion Flip(float turns = 1) => (pose, t) => pose.Scale(MathF.Cos(t * turns * MathF.Tau), 1);

    public static Motion Color(SKColorF from, SKColorF to) => (pose, t) => pose.Color(new SKColorF(
        from.Red + (to.Red - from.Red) * t, from.Green + (to.Green - from.Green) * t,
        from.Blue + (to.Blue - from.Blue) * t, from.Alpha + (to.Alpha - from.Alpha) * t));

    /// <summary>Fills a picture that can be filled.</summary>
    public static Motion Fill(float from, float to) => (pose, t) =>
    {
        if (pose.Item.Get<Image>() is { } image) image.FillAmount = from + (to - from) * t;
    };

    /// <summary>Steps for a routine: the movement over some game time, exact at its end.</summary>
    public static IEnumerator<Wait> Over(this Motion motion, SceneObject item, double seconds)
    {
        var pose = new Pose(item);
        return Over(seconds, t => motion(pose, t));
    }

    /// <summary>Steps for a routine: calls with the share of the time that has gone, from 0 to exactly 1.</summary>
    public static IEnumerator<Wait> Over(double seconds, Action<float> step)
    {
        var clock = World.Current.Clock;
        for (var start = clock.Now; clock.Now - start < seconds;)
        {
            step((float)((clock.Now - start) / seconds));
            yield return Wait.Frame;
        }

        step(1);
    }
}
