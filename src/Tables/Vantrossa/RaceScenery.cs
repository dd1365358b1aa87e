/*
 * Paints the surroundings of the race in perspective, in passes that go around the horses. DrawFar
 * paints from the sky forward to the far rail and must come first in a frame, because it sets the
 * stretch in view (_from, _to) and the sun's place, which DrawStall and DrawNear read. DrawNear
 * adds the dazzle, the near rail and the flowers. Places are given along the course, outward from
 * its inner side and upward; Course turns them into space and the camera into pixels. The paints
 * are shared, so each helper sets its colour before it draws.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>All that stands still at the racecourse, from the sky to the flowers in the infield.</summary>
sealed class RaceScenery
{
    /// <summary>
    /// StandFrom and StandTo are measured along the course, BackWall is measured outward and
    /// BackHigh upward. Seat is the length of one painted bench.
    /// </summary>
    const float Wide = Course.Width,
        StandFrom = Course.Home + 16,
        StandTo = Course.Home + 150,
        BackWall = Wide + 7,
        BackHigh = 4.6f,
        Seat = 4,
        BackSeats = 5;

    /// <summary>So many benches are painted; they repeat.</summary>
    const int Benches = 3;

    /// <summary>How far one sees to both sides; in the bend the course soon leaves the picture.</summary>
    const float Reach = 17,
        ReachInBend = 12.5f;

    /// <summary>The leader runs to the right of the picture's middle.</summary>
    const float Behind = 2.5f;

    /// <summary>Where the sun stands, as the camera turns.</summary>
    const float SunAt = 2.78f;

    /// <summary>
    /// Smooths between pixels but uses no smaller copies of a picture.
    /// </summary>
    static readonly SKSamplingOptions Soft = new(SKFilterMode.Linear, SKMipmapMode.None);

    /// <summary>
    /// The words become paths once, as they are painted many times in a frame. Their order must
    /// match the colours in OuterBoards.
    /// </summary>
    static readonly SKPath[] Boards =
    [
        .. ((string[])["VANTROSSA", "ZELK", "DERBY"]).Select(static word => HorsePainter.Lettering(word, 0.31f, 1.25f, -0.11f)),
    ];

    static readonly SKPath Pennant = Triangle();

    static readonly Sprite Heaven = RaceLook.Sky,
        Hills = RaceLook.Hills,
        Cloud = RaceLook.Cloud;
    /// <summary>
    /// People holds both poses of a bench side by side, so bench b in pose p is at b × 2 + p. Stand
    /// relies on this.
    /// </summary>
    static readonly Sprite[] Leaves = [.. Enumerable.Range(0, RaceLook.Trees).Select(RaceLook.Tree)],
        Beds = [.. Enumerable.Range(0, RaceLook.Trees).Select(RaceLook.Flowers)],
        People = [.. Enumerable.Range(0, Benches * 2).Select(static i => RaceLook.Crowd(i / 2, i % 2))];

    readonly SKPaint _fill = new() { IsAntialias = true };
    readonly SKPaint _line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        // A line with round ends costs as much as any other shape.
        StrokeCap = SKStrokeCap.Square,
    };
    /// <summary>
    /// Adds its colour to what is already there, so light can brighten the picture but not darken
    /// it.
    /// </summary>
    readonly SKPaint _light = new() { BlendMode = SKBlendMode.Plus };

    /// <summary>
    /// The stretch of the course in view, set by DrawFar and read by nearly all the helpers.
    /// </summary>
    float _from,
        _to;
    /// <summary>
    /// In pixels of the canvas. Sky sets it, and DrawNear uses it again for the dazzle.
    /// </summary>
    Vector2 _sun;

    /// <summary>How much the low sun dazzles.</summary>
    public float Sun { get; set; }

    static SKColor Of(uint color) => Palette.Of(color);

    public void DrawFar(SKCanvas canvas, in Camera camera, RaceCamera eye, Vector2 size, float now)
    {
        // With the eye at 100 the stretch is 80.5 to 114.5, or 85 to 110 where the shorter reach
        // holds. It lies 2.5 back, since the eye's place is not the middle of the picture.
        var reach = eye.Along is > Course.Straight - 8 and < Course.Home + 8 ? ReachInBend : Reach;
        (_from, _to) = (eye.Along - Behind - reach, eye.Along - Behind + reach);
        // A point 500 ahead is far enough to stand for the horizon.
        var horizon = camera.See(camera.Eye + eye.Look * 500).Point;
        canvas.Save();
        // Nobody sees the sky that is behind the stand.
        if (_from > StandFrom && _to < StandTo)
            canvas.ClipRect(new SKRect(0, 0, size.X, MathF.Max(0, camera.See(Course.At(eye.Along, BackWall, BackHigh)).Point.Y + 1)));
        // Must run even where the clip hides most of it, because it also places the sun for
        // DrawNear. The clip is lifted right afterwards, so that the ground is painted whole.
        Sky(canvas, eye.Look, size, horizon, now);
        canvas.Restore();
        _fill.Color = Of(0x6AA544);
        canvas.DrawRect(0, horizon.Y, size.X, size.Y - horizon.Y, _fill);

        canvas.Save();
        // From here to Restore the canvas lies flat on the ground: the strips are given in course
        // measures and the matrix does the perspective.
        var ground = camera.Plane(Vector3.Zero, Vector3.UnitX, Vector3.UnitZ);
        canvas.Concat(in ground);
        // Every other band of 4 is lighter. The bands count from the start of the course and not
        // from the view, so they stay on the grass as the camera moves. The test by & 1 also holds
        // for negative numbers.
        for (var i = (int)MathF.Floor(_from / 4); i * 4 < _to; i++)
            if ((i & 1) == 0)
                Strip(canvas, i * 4, i * 4 + 4, Wide + .3f, Wide + 40, 0x72AE49);
        // The verge goes first and the sand on top of it, a little narrower, so that green remains
        // at both edges. The darker tracks follow on the sand.
        Strip(canvas, _from, _to, -.7f, Wide + .25f, 0x5A9440);
        Strip(canvas, _from, _to, -.35f, Wide - .02f, 0xCFA16A);
        for (var i = 0; i < 7; i++)
            Strip(canvas, _from, _to, -.22f + i * .46f, -.1f + i * .46f, 0xBD8E58);
        // The finish is a chequer of 2 by 15 squares: i / 15 is the column along the course and i
        // % 15 the place across. Square 17 is column 1, place 2; the sum 3 is odd, so it is dark.
        if (Course.Line > _from && Course.Line < _to)
            for (var i = 0; i < 30; i++)
                Strip(
                    canvas,
                    Course.Line + i / 15 * .16f,
                    Course.Line + i / 15 * .16f + .16f,
                    -.3f + i % 15 * .23f,
                    -.07f + i % 15 * .23f,
                    (i / 15 + i % 15) % 2 == 0 ? 0xFFFFFFu : 0x1C1A22
                );
        canvas.Restore();

        // From here on the order is from far to near, as nothing but the order of painting decides
        // what covers what.
        Trees(canvas, camera);
        if (_to > StandFrom)
            Stand(canvas, camera, now);
        OuterBoards(canvas, camera);
        Rail(canvas, camera, Wide, .026f);
        if (Course.Line > _from && Course.Line < _to)
            Post(canvas, camera);
    }

    public void DrawNear(SKCanvas canvas, in Camera camera)
    {
        // Over all that was painted before, horses included, if the caller draws them between the
        // two passes.
        if (Sun > 0)
            Shine(canvas, 760, 0.5f * Sun);
        Rail(canvas, camera, -.42f, .03f);
        for (var i = (int)(_from / 1.9f); i * 1.9f < _to; i++)
        {
            // Leaves about a third of the places empty, so that the beds do not form a regular
            // row. Each use of Chance has its own argument, so gap, place, kind and distance
            // differ from one another.
            if (Chance(i * 5) < .35f)
                continue;
            var (along, kind) = (i * 1.9f + Chance(i), (int)(Chance(i + 3) * RaceLook.Trees));
            Upright(canvas, camera, Beds[kind], Course.At(along, -.95f - Chance(i + 1) * .3f), .95f, .36f);
        }
    }

    /// <summary>The starting gate: what stands between two horses, seen before the nearer one.</summary>
    public void DrawStall(SKCanvas canvas, in Camera camera, int lane, float open)
    {
        const float Front = Course.Start + .82f,
            Back = Course.Start - .72f,
            High = 1.02f;
        // Needs the stretch that DrawFar has set in the same frame.
        if (Front < _from || Back > _to)
            return;
        // Half a lane is taken off to reach the border between two horses: lane 0 gives -0.5
        // lanes, lane 1 gives 0.5 and lane 6 gives 5.5.
        var outward = (lane * HorsePlayer.Lane - HorsePlayer.Lane / 2) * RaceView.Apart + RaceView.Inner;
        canvas.Save();
        // The origin is on the ground at the back of the stall, x runs forward and y upward, so
        // the heights below are measured from the ground.
        var side = camera.Plane(Course.At(Back, outward), Course.Ahead(Back), Vector3.UnitY);
        canvas.Concat(in side);
        (_line.Color, _line.StrokeWidth) = (Of(0x2C7A50), .05f);
        foreach (var x in (ReadOnlySpan<float>)[0, .77f, Front - Back])
            canvas.DrawLine(x, 0, x, High, _line);
        foreach (var y in (ReadOnlySpan<float>)[.42f, .62f])
            canvas.DrawLine(0, y, Front - Back, y, _line);
        _fill.Color = Of(0xF4F1E8);
        canvas.DrawRect(0, High - .1f, Front - Back, .17f, _fill);
        _fill.Color = Of(0x2C7A50);
        canvas.DrawRect(0, High - .04f, Front - Back, .05f, _fill);
        canvas.Restore();
        // A door hangs on this partition and reaches to the next one outward. Lane 6 is the
        // outermost, so it has none.
        if (lane == 6)
            return;
        // The doors give way in running direction.
        var (sin, cos) = MathF.SinCos(open * 1.5f);
        // Closed (0) gives the direction (0, 0, -1), straight across the course. Open (1) turns it
        // by 1.5 radians, about 86 degrees, to almost along x.
        canvas.Save();
        var door = camera.Plane(Course.At(Front, outward), new Vector3(sin, 0, -cos), Vector3.UnitY);
        canvas.Concat(in door);
        (_line.Color, _line.StrokeWidth) = (Of(0x46A870), .045f);
        for (var bar = 0; bar < 4; bar++)
            canvas.DrawLine(0, .3f + bar * .15f, HorsePlayer.Lane * RaceView.Apart * .94f, .3f + bar * .15f, _line);
        canvas.Restore();
    }

    /// <param name="horizon">Where it is seen straight ahead.</param>
    void Sky(SKCanvas canvas, Vector3 look, Vector2 size, Vector2 horizon, float now)
    {
        // The yaw is 0 when looking along -Z and grows towards +X. Atan2 jumps from π to -π, close
        // to where the sun stands; adding a full turn below -1 moves the jump away, so -3.1
        // becomes 3.18 and follows on 3.1.
        var yaw = MathF.Atan2(look.X, -look.Z);
        if (yaw < -1)
            yaw += MathF.Tau;
        Put(canvas, Heaven, new SKRect(0, 0, size.X, MathF.Max(horizon.Y + 4, 1)));
        for (var i = 0; i < 5; i++)
        {
            // A turn shifts the clouds by 620 per radian but the hills by 900, so the clouds seem
            // further away. They also drift with time, and wrap round between -300 and 1700.
            var x = Around(horizon.X - yaw * 620 + i * 410 + now * 3, 2000) - 300;
            Put(canvas, Cloud, SKRect.Create(x, horizon.Y - 190 + i % 3 * 44, 240 + i % 2 * 90, 70 + i % 2 * 24));
        }

        // It stands low where the bend ends.
        _sun = new(horizon.X + (SunAt - yaw) * 900, horizon.Y - 74);
        // A small strong light inside a wide weak one gives the sun its halo. Both are drawn round
        // the place set just above.
        Shine(canvas, 150, 0.9f);
        Shine(canvas, 420, 0.35f);

        // Starts at or left of the edge and repeats until the width is filled: with yaw 1 and the
        // horizon at 400 the copies begin at -500 and 1100. They reach 12 below the horizon, which
        // the ground covers later, so no gap shows.
        for (var x = -Around(yaw * 900 - horizon.X, RaceLook.HillsWide); x < size.X; x += RaceLook.HillsWide)
            Put(canvas, Hills, SKRect.Create(x, horizon.Y - RaceLook.HillsHigh + 12, RaceLook.HillsWide, RaceLook.HillsHigh));
    }

    void Shine(SKCanvas canvas, float reach, float strength)
    {
        // The strength must lie between 0 and 1, since the product has to fit into a byte.
        // DrawNear passes half of Sun, so Sun may go up to 2.
        _light.Color = Of(0xFFD890).WithAlpha((byte)(255 * strength));
        canvas.DrawImage(Look.Light.Image, SKRect.Create(_sun.X - reach, _sun.Y - reach, reach * 2, reach * 2), Soft, _light);
    }

    void Trees(SKCanvas canvas, in Camera camera)
    {
        for (var i = (int)(_to / 1.7f); i * 1.7f > _from; i--)
        {
            var along = i * 1.7f;
            // The trees end 2 before the stand, so that none grows through it.
            if (along > StandFrom - 2)
                continue;
            var size = 2.2f + Chance(i + 9) * 1.7f;
            Upright(
                canvas,
                camera,
                Leaves[(int)(Chance(i + 3) * Leaves.Length)],
                Course.At(along, Wide + 3.5f + Chance(i) * 7),
                size * .73f,
                size
            );
        }
    }

    /// <summary>
    /// Benches as upright pictures: three of their corners are as good as the true perspective, and much cheaper.
    /// </summary>
    void Stand(SKCanvas canvas, in Camera camera, float now)
    {
        // Only the part of the stand that is in view.
        var (from, to) = (MathF.Max(_from, StandFrom), MathF.Min(_to, StandTo));
        Wall(canvas, camera, from, to, BackWall, 0, BackHigh, 0x4A4258);
        // From the highest row at the back, 5, down to 0 at the front, so that each row covers the
        // feet of the one behind. That makes six rows, each .8 nearer and .5 lower than the last.
        for (var row = (int)BackSeats; row >= 0; row--)
        for (var i = (int)(from / Seat); i * Seat < to; i++)
        {
            var (along, outward, foot) = (i * Seat, Wide + 2.4f + row * .8f, .2f + row * .5f);
            if (along < StandFrom - Seat)
                continue;
            var (left, right, top) = (
                Course.At(along, outward, foot),
                Course.At(along + Seat, outward, foot),
                Course.At(along, outward, foot + .76f)
            );
            // A corner close to the camera or behind it has no useful place in the picture, so the
            // bench is left out.
            if (camera.Depth(left) < .6f || camera.Depth(right) < .6f)
                continue;
            var (a, b, c) = (camera.See(top).Point, camera.See(top + right - left).Point, camera.See(left).Point);
            // The picture is 512 × 110, so these are the steps on the canvas for one of its pixels
            // to the right and one down.
            var (x, y) = ((b - a) / 512, (c - a) / 110);
            canvas.Save();
            // An affine matrix: x and y are its two columns, and a is where the picture's upper
            // left corner lands. The 1.01 makes a bench about 5 picture pixels longer, so that it
            // overlaps its neighbour and no seam shows.
            var place = new SKMatrix(x.X * 1.01f, y.X, a.X, x.Y * 1.01f, y.Y, a.Y, 0, 0, 1);
            canvas.Concat(in place);
            // The first part picks one of the three benches, the last bit one of its poses. The
            // pose changes 4.5 times per unit of now, and neighbours are in opposite ones. At i 4,
            // row 1 and now 1 it is bench 0 and (4 + 4 + 1) & 1 = 1, so People[1].
            Put(canvas, People[(i + row * 2) % Benches * 2 + (((int)(now * 4.5f) + i + row) & 1)], SKRect.Create(512, 110));
            canvas.Restore();
        }

        // The edge of the roof stands before the front row, so it is painted after the people. The
        // red stripe is a hair nearer, and last.
        Wall(canvas, camera, from, to, Wide + 2.2f, 4.05f, .42f, 0xF3EDE0);
        Wall(canvas, camera, from, to, Wide + 2.19f, 4.05f, .12f, 0xC8303C);
        for (var i = (int)MathF.Ceiling(from / 5); i * 5 < to; i++)
            Flag(canvas, camera, Course.At(i * 5, Wide + 2.2f, 4.4f), i, now);
    }

    /// <summary>
    /// The wall is a single flat piece in the direction the course has at from, so it only fits
    /// where the course does not bend before to.
    /// </summary>
    void Wall(SKCanvas canvas, in Camera camera, float from, float to, float outward, float foot, float high, uint color)
    {
        canvas.Save();
        var plane = camera.Plane(Course.At(from, outward), Course.Ahead(from), Vector3.UnitY);
        canvas.Concat(in plane);
        _fill.Color = Of(color);
        canvas.DrawRect(0, foot, to - from, high, _fill);
        canvas.Restore();
    }

    void Flag(SKCanvas canvas, in Camera camera, Vector3 foot, int kind, float now)
    {
        // The scale is how many pixels one unit takes at that distance, so pole and cloth shrink
        // with it.
        var (at, scale) = camera.See(foot);
        (_line.Color, _line.StrokeWidth) = (Of(0xE8E4DC), scale * .035f);
        canvas.DrawLine(at.X, at.Y, at.X, at.Y - scale * .95f, _line);
        canvas.Save();
        canvas.Translate(at.X, at.Y - scale * .92f);
        // The pennant is one unit in size, so this sets its width, .65 to .85 as it waves. The
        // kind shifts the waves, so the flags do not flutter in step.
        canvas.Scale(scale * (.75f + .1f * MathF.Sin(now * 6 + kind)), scale * .34f);
        canvas.Skew(0, .12f * MathF.Sin(now * 5 + kind * 2));
        // The kind must not be negative, since the remainder would be too and miss the array.
        _fill.Color = HorsePainter.Silks[kind % 6];
        canvas.DrawPath(Pennant, _fill);
        canvas.Restore();
    }

    void OuterBoards(SKCanvas canvas, in Camera camera)
    {
        for (var i = (int)MathF.Floor(_from / 2.5f); i * 2.5f < _to; i++)
        {
            // Each board is a straight piece between two points 2.5 apart, so that the row follows
            // the bend.
            var (from, to) = (Course.At(i * 2.5f, Wide + .12f), Course.At(i * 2.5f + 2.5f, Wide + .12f));
            canvas.Save();
            // Here y points down, unlike at the walls, because the lettering is laid out that way.
            // The board therefore goes from -.44 to 0.
            var plane = camera.Plane(from, (to - from) / 2.5f, -Vector3.UnitY);
            canvas.Concat(in plane);
            // Keeps the kind within 0 to 2 left of the start as well: for -1 the remainder is -1,
            // and + 3 makes it 2.
            var kind = (i % 3 + 3) % 3;
            _fill.Color = Of(
                kind switch
                {
                    0 => 0x1D3F86u,
                    1 => 0xB8202E,
                    _ => 0x1E6A46,
                }
            );
            // Slightly longer than 2.5, so that no gap opens between boards.
            canvas.DrawRect(0, -.44f, 2.51f, .44f, _fill);
            _fill.Color = Palette.PaleGold;
            canvas.DrawPath(Boards[kind], _fill);
            canvas.Restore();
        }
    }

    void Rail(SKCanvas canvas, in Camera camera, float outward, float thick)
    {
        const float Gap = 1.5f,
            High = .5f;
        _fill.Color = _line.Color = Of(0xFBFAF6);
        // Posts stand at multiples of 1.5, not at the edge of the view, so they stay in place as
        // the camera moves: from 80.5 the first is at 81.
        for (var along = MathF.Ceiling(_from / Gap) * Gap; along < _to; along += Gap)
        {
            var (foot, next) = (Course.At(along, outward), Course.At(along + Gap, outward));
            if (camera.Depth(foot) < .5f || camera.Depth(next) < .5f)
                continue;
            var ((from, scale), to) = (camera.See(foot), camera.See(foot + High * Vector3.UnitY).Point);
            _line.StrokeWidth = thick * scale * .8f;
            canvas.DrawLine(from.X, from.Y, to.X, to.Y, _line);
            canvas.Save();
            var plane = camera.Plane(foot, (next - foot) / Gap, Vector3.UnitY);
            canvas.Concat(in plane);
            // The bar is centred on the height of the posts and reaches .01 past both ends, which
            // closes the joints in the bend.
            canvas.DrawRect(-.01f, High - thick * .8f, Gap + .02f, thick * 1.6f, _fill);
            canvas.Restore();
        }
    }

    void Post(SKCanvas canvas, in Camera camera)
    {
        // .16 behind the line is the border between the chequer's two columns, so the post stands
        // in the middle of the finish.
        var (foot, scale) = camera.See(Course.At(Course.Line + .16f, Wide + .05f));
        var top = camera.See(Course.At(Course.Line + .16f, Wide + .05f, 2.1f)).Point;
        (_line.Color, _line.StrokeWidth) = (Of(0xD81E2C), scale * .07f);
        canvas.DrawLine(foot.X, foot.Y, top.X, top.Y, _line);
        // The largest disc comes first; in the other order it would hide the smaller ones.
        foreach (var (size, color) in (ReadOnlySpan<(float, uint)>)[(.22f, 0xD81E2C), (.15f, 0xFFFFFF), (.07f, 0xD81E2C)])
        {
            _fill.Color = Of(color);
            canvas.DrawCircle(top.X, top.Y, scale * size, _fill);
        }
    }

    void Upright(SKCanvas canvas, in Camera camera, Sprite picture, Vector3 foot, float wide, float high)
    {
        // Too near, the picture would swell across the canvas, and behind the camera it has no
        // place at all.
        if (camera.Depth(foot) < 1)
            return;
        var (at, scale) = camera.See(foot);
        // The foot is the middle of the lower edge. The picture faces the viewer from wherever it
        // is seen, and only its size follows the distance.
        Put(canvas, picture, SKRect.Create(at.X - wide * scale / 2, at.Y - high * scale, wide * scale, high * scale));
    }

    static void Put(SKCanvas canvas, Sprite picture, SKRect place) => canvas.DrawImage(picture.Image, place, Soft);

    void Strip(SKCanvas ground, float from, float to, float inner, float outer, uint color)
    {
        _fill.Color = Of(color);
        // Expects the canvas to lie in the ground plane already, as DrawFar sets it.
        Course.Strip(ground, from, to, inner, outer, _fill);
    }

    /// <summary>As if by chance, but for the same thing the same number every time it is seen.</summary>
    static float Chance(int thing)
    {
        // The large factor leaves a fraction that looks random yet depends on the number alone, so
        // trees and flowers do not jump from frame to frame.
        var value = MathF.Sin(thing * 127.1f) * 43758.5f;
        return value - MathF.Floor(value);
    }

    /// <summary>
    /// Unlike the plain remainder this does not go negative: -100 in a length of 1600 gives 1500.
    /// </summary>
    static float Around(float value, float length) => value - MathF.Floor(value / length) * length;

    static SKPath Triangle()
    {
        using var builder = new SKPathBuilder();
        // Pointed to the right and one unit wide and high, so that Flag's scale alone sets its
        // size.
        builder.AddPoly([new(0, 0), new(1, .5f), new(0, 1)], true);
        return builder.Detach();
    }
}
