/*
 * Draws the boy in one of three poses and stands the picture on a scene object at a wanted height.
 * Of asks Look for the sprite of a pose, and Paint composes it from back to front with Arm, Leg
 * and Lantern, then sets the head from VorRishSymbols on top. The drawing's origin is 80 below the
 * top of a picture 226 high, which leaves 146 for body and boots.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The boy from cap to boot, wherever he is on his way through the pantry.</summary>
static class VorRishJack
{
    static readonly SKColor Jacket = Palette.Of(0x4E72C4),
        Trousers = Palette.Of(0xA87A42),
        Boot = Palette.Of(0x6A3420),
        Skin = Palette.Of(0xF4B890);

    public enum Pose
    {
        /// <summary>With a lantern in his hand.</summary>
        Waiting,
        Running,

        /// <summary>With both hands up: to hold on, or for joy.</summary>
        Reaching,
    }

    /// <summary>His boots are at the lower edge.</summary>
    public static Sprite Of(Pose pose) =>
        Look.Get($"VorRish boy {pose}", () =>
            new Sprite(170, 226, canvas => canvas.Thing(85, 80, 1, 0, VorRishSymbols.Dark, c => Paint(c, pose), reach: 146))
        );

    /// <summary>Puts him there; he turns, and grows, around his boots.</summary>
    /// <param name="height">From cap to boot.</param>
    public static SceneObject Stand(SceneObject item, Pose pose, float height)
    {
        // One factor scales both sides, so he keeps his proportions: a height of 113 makes the
        // picture 85 wide. The pivot at the middle of the lower edge keeps his boots in place when
        // the size changes.
        var picture = Of(pose);
        (item.Pivot, item.Size) = (new Vector2(0.5f, 0), picture.Size * (height / picture.Size.Y));
        item.Draw(picture);
        return item;
    }

    /// <summary>
    /// What is painted later covers what came before, so the order of the steps decides which limb
    /// is in front of the jacket.
    /// </summary>
    public static void Paint(SKCanvas canvas, Pose pose)
    {
        if (pose == Pose.Running)
        {
            // He runs to the right. The rear boot is lifted to 104 and its toe tipped down by 62
            // degrees, while the front one is at 130 with its toe slightly raised.
            Leg(canvas, "M-11 96 L-30 112 L-46 108", -50, 104, 62);
            Leg(canvas, "M11 96 L26 112 L30 126", 31, 130, -12);
        }
        else
            foreach (var side in (int[])[-1, 1])
                Leg(canvas, $"M{side * 15} 92 V126", side * 17 - 2, 130, 0);
        // These arms go behind the jacket. Reaching gets both of them here; the other poses get
        // one, and their second follows after the jacket.
        if (pose == Pose.Reaching)
            foreach (var side in (int[])[-1, 1])
                Arm(canvas, $"M{side * 28} 50 L{side * 56} 32 L{side * 54} 0", side * 54, -10);
        else
            Arm(
                canvas,
                pose == Pose.Running ? "M-26 50 L-48 66 L-34 80" : "M-26 50 C-42 62 -44 74 -38 88",
                pose == Pose.Running ? -28 : -37,
                pose == Pose.Running ? 84 : 94
            );
        canvas.Shape("M-32 48 C-30 34 30 34 32 48 L33 92 C20 100 -20 100 -33 92 Z", Jacket.Lighter(0.25f), Jacket, Jacket.Darker(0.6f));
        canvas.Shape("M-15 34 L0 50 L15 34 L13 92 H-13 Z", SKColors.White, Palette.Of(0xC4CCE0));
        canvas.FillDown(SKRect.Create(-33, 84, 66, 9), 3, Palette.Of(0x7A4A24), Palette.Of(0x4A2A12));
        canvas.FillDown(SKRect.Create(-7, 83, 14, 11), 3, VorRishSymbols.Gold, Palette.Of(0xA06A14));
        if (pose == Pose.Waiting)
        {
            // The lantern precedes the arm so that the hand closes over its handle: the bow peaks
            // near 75, and the hand covers 60 to 78.
            Lantern(canvas, 58, 84);
            Arm(canvas, "M26 50 L40 68 L56 70", 60, 69);
        }
        else if (pose == Pose.Running)
            Arm(canvas, "M26 50 L44 62 L56 48", 59, 42);
        VorRishSymbols.JackHead(canvas);
    }

    /// <summary>
    /// x and y are the centre of the hand and are not read from the line, so whoever changes the
    /// line's end must move them too.
    /// </summary>
    static void Arm(SKCanvas canvas, string line, float x, float y)
    {
        canvas.Limb(line, 19, Jacket);
        canvas.FillDown(SKRect.Create(x - 9, y - 9, 18, 18), 9, Skin.Lighter(0.3f), Skin.Darker(0.85f));
    }

    /// <summary>
    /// The boot is drawn around its own origin and then turned, so the turn doesn't shift the ankle
    /// at x and y. Its top band, 25 wide, hides the end of the trouser leg, which is 23.
    /// </summary>
    static void Leg(SKCanvas canvas, string line, float x, float y, float turn)
    {
        canvas.Limb(line, 23, Trousers);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Shape("M-12 -12 H9 L10 -4 C18 -4 20 4 18 12 H-12 Z", Boot.Lighter(0.3f), Boot.Darker(0.7f));
        canvas.FillDown(SKRect.Create(-14, -15, 25, 8), 4, Boot.Lighter(0.45f), Boot);
        canvas.Restore();
    }

    static void Lantern(SKCanvas canvas, float x, float y)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Stroke("M-9 8 C-9 -14 9 -14 9 8", Palette.Of(0x6A5A4A), 3);
        canvas.FillDown(SKRect.Create(-12, 6, 24, 30), 5, Palette.Of(0xFFFCE0), Palette.Of(0xFFD860), Palette.Of(0xF09A2A));
        // Lid and base overlap the ends of the glass, which runs from 6 to 36, and so come after
        // it.
        canvas.FillDown(SKRect.Create(-14, 3, 28, 7), 3, Palette.Of(0xB8A080), Palette.Of(0x5A4630));
        canvas.FillDown(SKRect.Create(-14, 32, 28, 7), 3, Palette.Of(0xB8A080), Palette.Of(0x5A4630));
        canvas.Stroke("M0 10 V32", Palette.Of(0x5A4630), 2.5f);
        canvas.Restore();
    }
}
