/*
 * Turns a pose (phase of the stride, effort, movement at rest, whip) into a layered side view.
 * Draw picks the horse's sheet, works out how the body bobs and pitches, then paints from back to
 * front: far legs, trunk and head, near legs, blanket and rider. Hooves follow Step in ground
 * coordinates, and Limb fits two bones between each hoof and its joint on the moving body. All of
 * it ends in the innermost Put, which copies a part from the sheet or, without one, paints its
 * shapes.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>
/// Draws a horse with its rider from the side. Unit is the height of its back; it stands at (0, 0) and looks to the right.
/// </summary>
/// <param name="isStill">For a picture that is painted once and may have any size: its shapes are drawn as they are.</param>
sealed partial class HorsePainter(bool isStill = false)
{
    const float Thigh = 0.42f,
        Shank = 0.44f,
        Arm = 0.38f,
        Cannon = 0.41f;

    static readonly SKSamplingOptions Soft = new(SKFilterMode.Linear, SKMipmapMode.None);

    /// <summary>
    /// Draw sets both before anything is painted and the innermost Put reads them, so one Draw must
    /// end before the next begins on the same painter. The index counts from 0, Draw's number from
    /// 1.
    /// </summary>
    int _horse;
    SKImage? _sheet;

    public void Draw(SKCanvas canvas, int number, in HorsePose pose)
    {
        var effort = pose.Effort;
        (_horse, _sheet) = (number - 1, isStill ? null : Sheets[number - 1].Image);
        var turn = pose.Phase * MathF.Tau;
        var (wave, late) = (MathF.Sin(turn) * effort, MathF.Sin(turn + 1.1f));
        var breath = pose.Rest == "Breathe" ? 0.02f * MathF.Sin(pose.RestShare * MathF.Tau * 2) : 0;
        // Since late lies between -1 and 1, the stride only raises the body, by 0 to 0.1 at full
        // effort; y grows downwards.
        var (bob, pitch) = (-0.05f * effort * (1 + late) - breath, wave * 3.6f);
        var (reach, lift) = (0.02f + 0.44f * effort, 0.36f * effort);
        var (sin, cos) = MathF.SinCos(pitch * MathF.PI / 180);
        // The legs are drawn outside the body's canvas transform, so their upper ends are moved by
        // hand to stay attached.
        var (shoulder, hip) = (Joint(.36f, -.74f), Joint(-.36f, -.78f));
        // Three kicks per rest; the negative half of each wave is cut off, which leaves the hoof
        // down in between.
        var kick = pose.Rest == "Kicking" ? MathF.Max(0, MathF.Sin(pose.RestShare * MathF.Tau * 3)) : 0;

        Hind(canvas, hip, new Vector2(-.31f, 0) + Step(pose.Phase + .12f, reach, lift), isNear: false);
        Fore(canvas, shoulder, new Vector2(.42f, 0) + Step(pose.Phase + .6f, reach, lift * 1.15f), isNear: false);

        canvas.Save();
        canvas.Translate(0, bob);
        canvas.RotateDegrees(pitch, 0, -.8f);
        Put(canvas, Dock, -.5f, -.93f, -70 + 74 * effort + 6 * wave, 1 + 0.1f * late);
        Put(canvas, Trunk);
        canvas.Save();
        // Turning back by 1.5 times the pitch inside the pitched body leaves the head swinging
        // half as far, the opposite way.
        canvas.RotateDegrees(-pitch * 1.5f + 8 * effort + NodOf(pose), .35f, -.9f);
        Put(canvas, Throat);
        for (var i = 0; i < 6; i++)
            Put(
                canvas,
                Curl,
                .36f + i * .078f,
                -1.085f - i * .05f,
                (i % 2 == 0 ? 6 : -8) + 9 * effort * MathF.Sin(turn + i) - 30 * (1 - effort),
                0.9f
            );
        Put(canvas, Face);
        canvas.Restore();
        Put(canvas, Gloss);
        canvas.Restore();

        Hind(canvas, hip, new Vector2(-.36f, 0) + Step(pose.Phase, reach, lift), isNear: true);
        Fore(canvas, shoulder, new Vector2(.38f + .1f * kick, -.2f * kick) + Step(pose.Phase + .46f, reach, lift * 1.15f), isNear: true);

        // The same transform as for the trunk, set again because the near legs between them needed
        // ground coordinates.
        canvas.Save();
        canvas.Translate(0, bob);
        canvas.RotateDegrees(pitch, 0, -.8f);
        Put(canvas, Blanket);
        Rider(canvas, .05f * wave, effort, pose.Whip);
        canvas.Restore();

        // Must match the canvas transform of the body: the same pivot (0, -0.8), the same pitch,
        // then the bob.
        Vector2 Joint(float x, float y) => new(x * cos - (y + .8f) * sin, x * sin + (y + .8f) * cos - .8f + bob);
    }

    static float NodOf(in HorsePose pose) =>
        pose.Rest switch
        {
            "Head" => 14 * MathF.Sin(pose.RestShare * MathF.Tau * 2),
            "Kicking" => 6,
            _ => 0,
        };

    /// <summary>A hoof's way through one step: a quarter of it on the ground.</summary>
    static Vector2 Step(float phase, float reach, float lift)
    {
        const float Stands = 0.27f;
        // Wraps any phase into 0 to 1, so callers can add a leg's offset freely.
        phase -= MathF.Floor(phase);
        // On the ground the hoof slides evenly from +reach to -reach; at phase 0.135 it is at 0.
        if (phase < Stands)
            return new(reach - 2 * reach * phase / Stands, 0);
        var share = (phase - Stands) / (1 - Stands);
        var ease = share * share * (3 - 2 * share);
        // In the air it returns from -reach to +reach, so both ends meet the ground part without a
        // jump. The sine swings it out a little behind first and ahead later; the power 0.8 puts
        // the highest point at a share of about 0.42.
        return new(
            reach * (2 * ease - 1) - 0.22f * reach * MathF.Sin(share * MathF.Tau),
            -lift * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(share, 0.8f)), 1.2f)
        );
    }

    void Hind(SKCanvas canvas, Vector2 hip, Vector2 foot, bool isNear) =>
        Limb(canvas, hip, foot, HindUppers, HindLowers, Shank, bends: 1, isNear ? 1 : 0);

    void Fore(SKCanvas canvas, Vector2 shoulder, Vector2 foot, bool isNear) =>
        Limb(canvas, shoulder, foot, ForeUppers, ForeLowers, Cannon, bends: -1, isNear ? 1 : 0);

    /// <summary>Two bones from the joint to the foot; the joint between them gives way to the front or to the back.</summary>
    void Limb(SKCanvas canvas, Vector2 joint, Vector2 foot, Part[] uppers, Part[] lowers, float lowerLength, float bends, int side)
    {
        var (way, upper) = (foot - joint, uppers[side].Length);
        // Kept just short of fully stretched so the joint stays slightly bent, and off zero
        // because the next step divides by it. A hoof out of reach is pulled in along the same
        // line.
        var length = Math.Clamp(way.Length(), 0.12f, (upper + lowerLength) * 0.995f);
        way = Vector2.Normalize(way);
        foot = joint + way * length;
        // Law of cosines: how far along the line from joint to foot the knee lies; aside is its
        // distance from that line.
        var along = (upper * upper - lowerLength * lowerLength + length * length) / (2 * length);
        var aside = MathF.Sqrt(MathF.Max(0, upper * upper - along * along)) * bends;
        // For a leg pointing straight down the perpendicular is (1, 0), so bends 1 pushes the knee
        // forward and -1 backward.
        var knee = joint + way * along + new Vector2(way.Y, -way.X) * aside;
        var shin = Vector2.Normalize(foot - knee);
        // The lower length reaches to the foot, so the last 0.09 of it is left for the foot's own
        // part.
        var fetlock = foot - shin * 0.09f;
        Put(canvas, uppers[side], joint, knee);
        Put(canvas, lowers[side], knee, fetlock);
        Put(canvas, Feet[side], fetlock, foot + new Vector2(.03f, -.03f));
        Put(canvas, Hoof, foot + new Vector2(.012f, -.03f), foot + new Vector2(.05f, -.012f));
    }

    void Rider(SKCanvas canvas, float push, float effort, float whip)
    {
        // The faster it goes, the lower he lies.
        var up = (1 - effort) * .16f;
        var (seat, neck) = (new Vector2(-.1f + push + up * .4f, -1.24f - up * .2f), new Vector2(.27f + push - up, -1.4f - up));
        Put(canvas, Boot, new(.16f, -.78f), new(.2f, -1));
        Put(canvas, Leg, new(.2f, -1.02f), seat + new Vector2(0, .02f));
        Put(canvas, Back, seat, neck);
        Put(canvas, FarSleeve, seat + new Vector2(.04f, .06f), neck + new Vector2(-.05f, .07f));
        // Depends on push alone, so the hands keep to the horse's neck while effort lowers the
        // back.
        var elbow = new Vector2(.36f + push, -1.2f);
        Put(canvas, Sleeve, neck + new Vector2(-.01f, .02f), elbow);
        Put(canvas, Glove, elbow, new(.5f + push, -1.17f));
        if (whip > 0)
            Whip(canvas, neck, whip);
        Put(canvas, Helmet, neck.X + .13f, neck.Y - .07f, 0);
    }

    void Whip(SKCanvas canvas, Vector2 neck, float seconds)
    {
        // Swings between -2.4 and -0.7 radians; the absolute value gives a stroke about every 0.35
        // seconds.
        var angle = -2.4f + 1.7f * MathF.Abs(MathF.Sin(seconds * 9));
        var hand = new Vector2(.08f + .22f * MathF.Cos(angle), -1.2f + .22f * MathF.Sin(angle));
        Put(canvas, Sleeve, neck, hand);
        Put(canvas, Stick, hand, hand + new Vector2(-.4f * MathF.Cos(angle - 1), .4f * MathF.Sin(angle - 1)));
    }

    void Put(SKCanvas canvas, Part bone, Vector2 from, Vector2 to)
    {
        var way = to - from;
        canvas.Save();
        canvas.Translate(from.X, from.Y);
        canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
        // Stretches lengthwise only, so a limb keeps its thickness. The part must be drawn from
        // its origin along +x.
        canvas.Scale(way.Length() / bone.Length, 1);
        Put(canvas, bone);
        canvas.Restore();
    }

    void Put(SKCanvas canvas, Part part, float x, float y, float degrees, float scale = 1)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale);
        Put(canvas, part);
        canvas.Restore();
    }

    void Put(SKCanvas canvas, Part part)
    {
        if (_sheet is null)
        {
            part.Paint(canvas, _horse);
            return;
        }

        // Places and boxes share one unit, and fine converts it to the sheet's pixels, so the
        // sheet's resolution can change without touching the parts.
        var (box, place, fine) = (part.Box, part.Place, _sheet.Width / Wide);
        canvas.DrawImage(_sheet, SKRect.Create(place.X * fine, place.Y * fine, box.Width * fine, box.Height * fine), box, Soft);
    }
}
