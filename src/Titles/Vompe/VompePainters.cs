/*
 * Builds the two painters as figures with joints, so that a clip can move arm and legs by name.
 * Stand puts up an object whose foot is the given point and hangs body, legs and arm on it at
 * heights worked out from the painter's measures. BodyOf, LegOf and ArmOf paint a part with its
 * joint in the middle of its sprite, so that a turn goes around the joint. Measures are kept
 * unscaled, and Size is applied both to the sprites and to the places where they hang.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The two painters from hat to shoe. Their brush arm and their legs move by themselves.</summary>
static class VompePainters
{
    /// <summary>By these a clip knows what to move.</summary>
    public const string Arm = "Arm",
        NearLeg = "Near leg",
        FarLeg = "Far leg";

    /// <summary>So far before him is his brush.</summary>
    public const float Reach = 95;

    /// <summary>
    /// Applies to sprites and joints alike. Used on only one of them, the parts would no longer
    /// meet.
    /// </summary>
    const float Size = 0.8f;

    static readonly SKColor Skin = Palette.Of(0xF8C09A),
        Shirt = Palette.Of(0xE4ECF8),
        Shoe = Palette.Of(0x8A4A22);

    /// <summary>
    /// The numbers are half the width, eyes to waist, and leg. With the 8 that the shoe adds, the
    /// eyes stand at (92 + 8 + 34) * 0.8 = 107.2 for the short one and at 134.4 for the tall one.
    /// </summary>
    public static readonly Painter Short = new("short", VompeSymbols.ShortHead, Palette.Of(0xF6C22A), 46, 92, 34),
        Tall = new("tall", VompeSymbols.TallHead, Palette.Of(0x4A78D0), 34, 98, 62);

    /// <summary>His clothes, and what he measures: half his width, from his eyes to his waist, and from there to the ground.</summary>
    public sealed record Painter(string Name, Action<SKCanvas> Head, SKColor Overalls, float Width, float Waist, float Leg);

    /// <summary>He stands with his shoes on that point.</summary>
    public static SceneObject Stand(SceneObject parent, Painter painter, float x, float y)
    {
        var item = parent.Child("Painter").At(x, y, 140, 200);
        // Pivot at the middle of the lower edge, so that x and y name the point on the ground.
        item.Pivot = new Vector2(0.5f, 0);
        // The sole lies 8 below the leg's measure, as LegOf paints it, so the hip must be that
        // much higher for the shoes to touch the ground: (34 + 8) * 0.8 = 33.6 for the short one.
        // Part then takes off half the item's height, since it is given heights above the ground.
        var hip = (painter.Leg + 8) * Size;
        Part(item, "Body", BodyOf(painter), 0, hip);
        foreach (var (name, side) in new[] { (FarLeg, -1), (NearLeg, 1) })
            Part(item, name, LegOf(painter), side * painter.Width * 0.52f * Size, hip);
        // The shoulder is 42 below the eyes, the height at which BodyOf begins the other sleeve:
        // 33.6 + (92 - 42) * 0.8 = 73.6 for the short one.
        Part(item, Arm, ArmOf(painter), painter.Width * 0.72f * Size, hip + (painter.Waist - 42) * Size);
        return item;
    }

    /// <summary>All parts are painted around the point on which they hang.</summary>
    static void Part(SceneObject item, string name, Sprite sprite, float x, float y) =>
        item.Child(name).At(x, y - item.Size.Y / 2, sprite.Size.X, sprite.Size.Y).Draw(sprite);

    /// <summary>
    /// A square sprite with the joint in its middle. Reach is the unscaled distance from there to
    /// its edge, so it must be as large as the farthest thing painted.
    /// </summary>
    static Sprite Paint(string name, float reach, Action<SKCanvas> paint) =>
        Look.Get($"Vompe {name}", () =>
            new Sprite(2 * reach * Size, 2 * reach * Size, canvas =>
                canvas.Thing(reach * Size, reach * Size, Size, 0, VompeSymbols.Ink, paint, reach)
            )
        );

    /// <summary>Its upper end has no edge and is as dark as the cloth there, so that it goes on where the body ends.</summary>
    static Sprite LegOf(Painter painter) =>
        Look.Get($"Vompe {painter.Name} leg", () => new Sprite(90 * Size, 2 * (painter.Leg + 16) * Size, canvas =>
            {
                // Puts the hip in the middle of the sprite, so its upper half stays nearly empty.
                // Below it there is room for Leg + 16, and the sole ends at Leg + 8.
                canvas.Translate(45 * Size, (painter.Leg + 16) * Size);
                canvas.Scale(Size);
                canvas.Save();
                // The rim is painted only from 4 downward. The clip is gone before the leg itself
                // is painted, which begins at -4, so its upper end has colour but no edge.
                canvas.ClipRect(SKRect.Create(-45, 4, 90, 100));
                canvas.Rim(VompeSymbols.Ink, Leg);
                canvas.Restore();
                Leg(canvas);

                void Leg(SKCanvas c)
                {
                    // The shoe ends at end + 14, which is Leg + 8 and agrees with the height of
                    // the hip in Stand. For the short one end is 28 and the sole 42.
                    var (half, end, cloth) = (painter.Width * 0.46f, painter.Leg - 6, painter.Overalls);
                    c.Shape(
                        FormattableString.Invariant($"M{-half} -4 H{half} L{half * 0.86f} {end} H{-half * 0.86f} Z"),
                        cloth.Darker(0.72f),
                        cloth,
                        cloth.Lighter(0.15f)
                    );
                    c.Fill(SKRect.Create(-half * 0.86f, end - 7, half * 1.72f, 9), 3, cloth.Lighter(0.35f));
                    c.Shape(
                        FormattableString.Invariant(
                            $"M{-half * 0.8f} {end + 14} C{-half} {end} {half * 0.6f} {end - 2} {half} {end + 4} C{half + 9} {end + 5} {half + 11} {end + 14} {half + 9} {end + 14} Z"
                        ),
                        Shoe.Lighter(0.3f),
                        Shoe.Darker(0.7f)
                    );
                }
            }));

    /// <summary>Hangs on his hip, the other hand in his pocket.</summary>
    static Sprite BodyOf(Painter painter) => Paint($"{painter.Name} body", painter.Waist + 80, canvas =>
        {
            var (w, cloth) = (painter.Width, painter.Overalls);
            // Moves the origin from the hip up to the eyes. From here on heights are measured
            // downward from the eyes, and painter.Waist is the hip.
            canvas.Translate(0, -painter.Waist);
            // The sleeve comes first, so that shirt and overalls cover its lower end and the hand
            // seems to be in the pocket.
            canvas.Limb(
                FormattableString.Invariant($"M{-w * 0.72f} 42 C{-w * 1.5f} 54 {-w * 1.5f} 74 {-w * 0.8f} {painter.Waist - 10}"),
                20,
                Shirt
            );
            canvas.Shape(
                FormattableString.Invariant($"M{-w * 0.9f} 40 C{-w * 0.8f} 22 {w * 0.8f} 22 {w * 0.9f} 40 L{w} {painter.Waist} H{-w} Z"),
                SKColors.White,
                Palette.Of(0xC0CCE2)
            );
            // The cloth goes 6 below the hip while the legs begin 4 above it, and this overlap
            // keeps the joint closed when a leg swings.
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{-w * 0.58f} 26 L{-w * 0.5f} 50 H{w * 0.5f} L{w * 0.58f} 26 L{w * 0.74f} 30 L{w * 0.66f} 64 L{w * 1.02f} 72 L{w} {painter.Waist + 6} H{-w} L{-w * 1.02f} 72 L{-w * 0.66f} 64 L{-w * 0.74f} 30 Z"
                ),
                cloth.Lighter(0.3f),
                cloth,
                cloth.Darker(0.72f)
            );
            canvas.Fill(SKRect.Create(-w * 0.3f, 66, w * 0.6f, 15), 4, cloth.Darker(0.8f));
            foreach (var side in (int[])[-1, 1])
                canvas.Ball(side * w * 0.55f, 54, 4, VompeSymbols.Red);
            painter.Head(canvas);
        });

    static Sprite ArmOf(Painter painter) => Paint($"{painter.Name} arm", 116, static canvas =>
        {
            // The brush is painted before sleeve and hand, so that the hand closes over the
            // handle. Turned by 62 degrees, the tip lies at about (103, -34), still within the
            // reach of 116.
            canvas.Save();
            canvas.Translate(54, -8);
            canvas.RotateDegrees(62);
            canvas.FillDown(SKRect.Create(-4.5f, -22, 9, 40), 4, Palette.Of(0xFFC05A), Palette.Of(0x9A4A14));
            canvas.FillDown(SKRect.Create(-15, -32, 30, 13), 3, SKColors.White, Palette.Of(0x8A98AC));
            canvas.FillDown(SKRect.Create(-15, -56, 30, 26), 4, VompeSymbols.Red, VompeSymbols.Yellow, Palette.Of(0x8A5A2A));
            canvas.Restore();
            canvas.Limb("M0 0 C10 18 24 16 40 2", 20, Shirt);
            canvas.Ball(51, -6, 10, Skin);
        });
}
