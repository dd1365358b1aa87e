/*
 * Paints dice as flat shapes on the canvas, seen through Camera, without any 3D engine. For each
 * active set, Draw sorts the dice from far to near, lays down all shadows, and then paints each
 * body and its visible sides. Shade and the inner Draw both project eight corners into _points and
 * let Outline wrap a line around them. These buffers and the paints are shared by all dice, so
 * each die must be finished before the next one begins.
 */
using SkiaSharp;

/// <summary>Draws the dice that lie or fly on a table of their own, with their shadows.</summary>
public sealed class DiceView : Visual
{
    /// <summary>
    /// Radius of the edges, where a die is 1 wide. Corners are drawn in by it, and a stroke twice
    /// as wide puts it back, rounded.
    /// </summary>
    const float Round = 0.15f;

    /// <summary>
    /// Points towards the light. Shade divides by its Y, which must stay above zero.
    /// </summary>
    static readonly Vector3 Light = Vector3.Normalize(new(-0.45f, 1, 0.35f));

    /// <summary>Each side of a die, with the ways to its right and down.</summary>
    static readonly (Vector3 Out, Vector3 Right, Vector3 Down)[] Sides =
    [
        .. DiceFaces.Sides.Select(static side => (side, Right(side), Vector3.Cross(side, Right(side)))),
    ];

    /// <summary>
    /// The three bits of i choose the sign on X, Y and Z: 5 gives (0.35, -0.35, 0.35). With the
    /// stroke of 0.15 around it the die reaches 0.5 again.
    /// </summary>
    static readonly Vector3[] Corners =
    [
        .. Enumerable.Range(0, 8).Select(static i => new Vector3((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2) - 0.5f) * (1 - 2 * Round)),
    ];

    static readonly SKMaskFilter[] Blurs =
    [
        .. Enumerable.Range(0, 6).Select(static i => SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3 + i * 4)),
    ];

    readonly SKPaint _fill = new() { IsAntialias = true };
    readonly SKPaint _body = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };
    readonly SKPaint _shadow = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };
    /// <summary>
    /// At most 8 points enter the hull on the way there and 7 on the way back, so 18 places
    /// suffice.
    /// </summary>
    readonly Vector2[] _points = new Vector2[8],
        _hull = new Vector2[18];
    readonly List<SceneObject> _dice = [];

    /// <summary>Plain, red and golden dice; those that are active are seen.</summary>
    public required SceneObject[] Sets { get; init; }

    public required Camera Camera { get; init; }

    /// <summary>
    /// A hash over the poses of all visible dice, so it follows every move and turn; the camera
    /// does not enter into it.
    /// </summary>
    protected override int Appearance
    {
        get
        {
            var sum = new HashCode();
            foreach (var set in Sets)
            {
                if (!set.Active)
                    continue;
                foreach (var die in set.Children)
                {
                    sum.Add(die.LocalPosition);
                    sum.Add(die.LocalRotation);
                }
            }

            return sum.ToHashCode();
        }
    }

    public override void Draw(SKCanvas canvas, float alpha)
    {
        for (var set = 0; set < Sets.Length; set++)
        {
            if (!Sets[set].Active)
                continue;
            // Sorted in a list of its own, so that the children keep their order.
            _dice.Clear();
            _dice.AddRange(Sets[set].Children);
            _dice.Sort(FarFirst);
            // All shadows of the set come first, or the shadow of one die would darken the body of
            // another already painted.
            foreach (var die in _dice)
                Shade(canvas, die, alpha);
            foreach (var die in _dice)
                Draw(canvas, die, DiceLook.Colors[set]);
        }
    }

    /// <summary>
    /// Any axis that is not parallel to the side will do: X for top and bottom, Y for the rest. The
    /// cross product in Sides is then never zero.
    /// </summary>
    static Vector3 Right(Vector3 side) => MathF.Abs(side.Y) > 0.5f ? Vector3.UnitX : Vector3.UnitY;

    /// <summary>
    /// A position is the point beneath the die, with Y at 0 when it rests; its middle lies half an
    /// edge higher.
    /// </summary>
    static Vector3 MiddleOf(SceneObject die) => die.LocalPosition + new Vector3(0, 0.5f, 0);

    int FarFirst(SceneObject one, SceneObject other) => Camera.Depth(MiddleOf(other)).CompareTo(Camera.Depth(MiddleOf(one)));

    void Shade(SKCanvas canvas, SceneObject die, float alpha)
    {
        var (middle, turn) = (MiddleOf(die), die.LocalRotation);
        for (var i = 0; i < 8; i++)
        {
            var corner = middle + Vector3.Transform(Corners[i], turn);
            // Follows the light down to the floor: a corner at height 1 moves by 0.45 in X and
            // -0.35 in Z. Corners below the floor are not moved, only set to height 0.
            corner -= Light * (MathF.Max(corner.Y, 0) / Light.Y);
            _points[i] = Camera.See(corner with { Y = 0 }).Point;
        }

        var height = Math.Clamp(die.LocalPosition.Y, 0, 5);
        // The higher the die, the softer its shadow: at rest index 1 with a blur of 7, at height 2
        // index 4 with 19, and from 2.5 on the last one.
        _shadow.MaskFilter = Blurs[Math.Min((int)(height * 1.6f) + 1, Blurs.Length - 1)];
        _shadow.StrokeWidth = Camera.See(middle with { Y = 0 }).Scale * 2 * Round;
        // Higher dice also cast paler shadows: at full alpha 150 at rest, and 40 at height 5.
        _shadow.Color = SKColors.Black.WithAlpha((byte)(alpha * 150 / (1 + height * 0.55f)));
        using var outline = Outline();
        canvas.DrawPath(outline, _shadow);
    }

    /// <summary>The body has round edges; up to three sides are seen of it.</summary>
    void Draw(SKCanvas canvas, SceneObject die, DiceColors colors)
    {
        var (middle, turn) = (MiddleOf(die), die.LocalRotation);
        for (var i = 0; i < 8; i++)
            _points[i] = Camera.See(middle + Vector3.Transform(Corners[i], turn)).Point;
        using (var outline = Outline())
        {
            // The scale at the middle of the die turns the radius into canvas units, so near dice
            // get wider edges.
            _body.StrokeWidth = Camera.See(middle).Scale * 2 * Round;
            _body.Color = colors.Edge;
            canvas.DrawPath(outline, _body);
        }

        for (var side = 0; side < Sides.Length; side++)
        {
            var way = Vector3.Transform(Sides[side].Out, turn);
            var (place, eye) = (middle + way * 0.5f, Vector3.Normalize(Camera.Eye - middle - way * 0.5f));
            // Sides that face away, or are seen almost edge-on, are left out.
            if (Vector3.Dot(way, eye) <= 0.02f)
                continue;
            // Ranges from 0.68 for a side turned away from the light up to 1.38; the last term is
            // a narrow highlight, sharpened by the power of 24.
            var light =
                0.68f
                + 0.4f * MathF.Max(0, Vector3.Dot(way, Light))
                + 0.3f * MathF.Pow(MathF.Max(0, Vector3.Dot(way, Vector3.Normalize(Light + eye))), 24);
            canvas.Save();
            // Lays the side's flat drawing into its place in perspective; Restore takes this off
            // again before the next side.
            var plane = Camera.Plane(place, Vector3.Transform(Sides[side].Right, turn), Vector3.Transform(Sides[side].Down, turn));
            canvas.Concat(in plane);
            // Index 0 in Sides is the side with one pip, hence the 1 added.
            DiceLook.PaintSide(canvas, _fill, side + 1, colors, light);
            canvas.Restore();
        }
    }

    /// <summary>The line around all points of the die.</summary>
    SKPath Outline()
    {
        // Finds the convex hull in two passes over the sorted points, one along each edge of the
        // shape. Sorting changes _points, so they no longer match Corners afterwards.
        Array.Sort(_points, static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        var count = 0;
        for (var i = 0; i < _points.Length; i++)
            Take(_points[i], 2);
        // The last point is already in the hull, so the way back starts one before it; least keeps
        // this pass from removing what the first one found.
        for (int i = _points.Length - 2, least = count + 1; i >= 0; i--)
            Take(_points[i], least);
        using var builder = new SKPathBuilder();
        builder.MoveTo(_hull[0].X, _hull[0].Y);
        // The hull ends with its first point again, which is left out because Close draws that
        // line.
        for (var i = 1; i < count - 1; i++)
            builder.LineTo(_hull[i].X, _hull[i].Y);
        builder.Close();
        return builder.Detach();

        void Take(Vector2 point, int least)
        {
            // Drops the previous point while it makes no true left turn, which also removes points
            // on a straight line.
            while (count >= least && Turn(_hull[count - 2], _hull[count - 1], point) <= 0)
                count--;
            _hull[count++] = point;
        }

        static float Turn(Vector2 from, Vector2 over, Vector2 to) =>
            (over.X - from.X) * (to.Y - from.Y) - (over.Y - from.Y) * (to.X - from.X);
    }
}
