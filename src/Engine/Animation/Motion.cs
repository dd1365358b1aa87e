using SkiaSharp;

namespace Zelk.Engine;

/// <summary>Holds an object as it is after this share of a movement, 0 to 1.</summary>
public delegate void Motion(Pose pose, float share);

/// <summary>The movements that most animations are made of. They run beside the object's own place, size and looks.</summary>
public static class Motions
{
    public static Motion Scale(float from, float to, Ease? ease = null) =>
        (pose, t) =>
        {
            var size = Between(from, to, (ease ?? Eases.Out)(t));
            pose.Scale(size, size);
        };

    /// <summary>Comes up out of nothing and settles.</summary>
    public static Motion Pop(float from = 0) => Scale(from, 1, Eases.Back);

    /// <summary>Swells and comes back.</summary>
    public static Motion Pulse(float by = 0.12f) => Scale(1, 1 + by, Eases.Hump);

    public static Motion Fade(float from, float to) => (pose, t) => pose.Fade(Between(from, to, t));

    /// <summary>Lights up and goes out, so many times. It is dark before and after.</summary>
    public static Motion Flash(int times = 1) => (pose, t) => pose.Fade(MathF.Ceiling(t * times) - t * times);

    public static Motion Slide(float fromX, float fromY, float toX = 0, float toY = 0, Ease? ease = null) =>
        (pose, t) =>
        {
            t = (ease ?? Eases.Out)(t);
            pose.Move(Between(fromX, toX, t), Between(fromY, toY, t));
        };

    /// <summary>Slides from or to beside the screen: where that is wider than planned, from or to as much further away.</summary>
    public static Motion Cross(float fromX, float fromY, float toX = 0, float toY = 0, Ease? ease = null) =>
        (pose, t) =>
        {
            t = (ease ?? Eases.Out)(t);
            pose.Move(Between(Beside(pose, fromX), Beside(pose, toX), t), Between(fromY, toY, t));
        };

    /// <summary>Falls into place and jumps a few times.</summary>
    public static Motion Bounce(float height) => Slide(0, height, ease: Eases.Bounce);

    /// <summary>Flies to where another object is, wherever that goes meanwhile, in an arc of some height.</summary>
    public static Motion Fly(SceneObject target, float arc = 0, Ease? ease = null) =>
        (pose, t) =>
        {
            if (!target.Exists())
                return;
            var goal = pose.Item.Parent is { } parent ? parent.ToLocal(target.Position) : target.Position;
            var way = goal - pose.Item.LocalPosition;
            t = (ease ?? Eases.InOut)(t);
            pose.Move(way.X * t, way.Y * t + arc * Eases.Hump(t));
        };

    public static Motion Shake(float reach, float turns = 8) =>
        (pose, t) =>
        {
            var left = reach * (1 - t);
            pose.Move(left * MathF.Sin(t * turns * MathF.Tau), left * 0.6f * MathF.Sin(t * turns * 1.3f * MathF.Tau));
        };

    public static Motion Spin(float degrees, Ease? ease = null) => (pose, t) => pose.Turn(degrees * (ease ?? Eases.Linear)(t));

    public static Motion Swing(float degrees) => (pose, t) => pose.Turn(degrees * MathF.Sin(t * MathF.Tau));

    /// <summary>Turns over like a card or coin.</summary>
    public static Motion Flip(float turns = 1) => (pose, t) => pose.Scale(MathF.Abs(MathF.Cos(t * turns * MathF.Tau)), 1);

    /// <summary>Grows into its size from one that differs by this.</summary>
    public static Motion Size(float fromWidth, float fromHeight, Ease? ease = null) =>
        (pose, t) =>
        {
            var left = 1 - (ease ?? Eases.Out)(t);
            pose.Grow(fromWidth * left, fromHeight * left);
        };

    public static Motion Color(SKColorF from, SKColorF to) =>
        (pose, t) =>
            pose.Tint(
                new SKColorF(
                    Between(from.Red, to.Red, t),
                    Between(from.Green, to.Green, t),
                    Between(from.Blue, to.Blue, t),
                    Between(from.Alpha, to.Alpha, t)
                )
            );

    /// <summary>Uncovers a picture that can be filled.</summary>
    public static Motion Fill(float from, float to) => (pose, t) => pose.Fill(Between(from, to, t));

    /// <summary>Shows pictures one after the other.</summary>
    public static Motion Frames(params Sprite[] pictures) =>
        (pose, t) => pose.Show(pictures[Math.Min((int)(t * pictures.Length), pictures.Length - 1)]);

    /// <summary>Counts in the object's text.</summary>
    public static Motion Count(double from, double to, string format = "N0") =>
        (pose, t) =>
        {
            if (pose.Item.Get<Label>() is { } label)
                label.Text = (t < 1 ? from + (to - from) * Eases.Out(t) : to).ToString(format);
        };

    /// <summary>Steps for a routine: the movement over some game time, exact at its end, where the object then stays.</summary>
    public static IEnumerator<Wait> Over(this Motion motion, SceneObject item, double seconds) => Over(seconds, share =>
        {
            if (item.IsDestroyed)
                return;
            motion(item.FreePose, share);
            item.FreePose.End();
        });

    /// <summary>Steps for a routine: calls with the share of the game time that has gone, from 0 to exactly 1.</summary>
    public static IEnumerator<Wait> Over(double seconds, Action<float> step)
    {
        var clock = World.Current.Clock;
        for (var start = clock.Now; clock.Now - start < seconds; )
        {
            step((float)((clock.Now - start) / seconds));
            yield return Wait.Frame;
        }

        step(1);
    }

    static float Beside(Pose pose, float x)
    {
        // His place may still be growing out of nothing.
        var (world, scale) = (World.Current, Math.Max(MathF.Abs(pose.Item.Parent?.Scale.X ?? 1), 0.1f));
        return MathF.Abs(x) < world.Plan.X / 2 ? x : x + MathF.Sign(x) * (world.Size.X - world.Plan.X) / 2 / scale;
    }

    static float Between(float from, float to, float share) => from + (to - from) * share;
}
