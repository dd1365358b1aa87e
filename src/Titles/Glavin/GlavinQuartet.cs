/*
 * Places four painted singers on a backdrop and keeps them moving in a loop. Sing asks Picture for
 * two sprites of each man, mouth open and mouth closed, and gives them to a StateMachine that
 * changes between them while he swells and sways. Picture sets the figure in its frame and calls
 * Paint for the body, which ends with Head. All measures inside Paint and Head are taken from the
 * nose at 0, 0, with y growing downwards.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The four who sing at night: straw hats, striped vests, and never all with their mouths open.</summary>
static class GlavinQuartet
{
    static readonly SKColor Skin = Palette.Of(0xF6BC94),
        Shirt = Palette.Of(0xF4F2EE),
        Trousers = Palette.Of(0xD8CDBE);

    /// <summary>
    /// IsStout sets the half width of the body, 44 against 35. Ribbon colours the stripes, bow tie
    /// and hat band, and also names the man's sprites.
    /// </summary>
    sealed record Singer(SKColor Ribbon, SKColor Hair, bool IsStout);

    /// <summary>Two on each side, the shorter one in front.</summary>
    public static void Sing(SceneObject backdrop)
    {
        (float X, float Foot, float Size, Singer Singer)[] quartet =
        [
            (-586, -247, 1, new(Palette.Of(0xD8323A), Palette.Of(0x4A2814), IsStout: false)),
            (-500, -257, 0.9f, new(Palette.Of(0x2A5AA8), Palette.Of(0xB06A2A), IsStout: true)),
            (588, -247, 1, new(Palette.Of(0x2A8A5A), Palette.Of(0x1E1A1A), IsStout: false)),
            (502, -257, 0.9f, new(Palette.Of(0xE8A01E), Palette.Of(0x8A8A94), IsStout: true)),
        ];
        // The place sets the speed: 1, 1.07, 1.14 and 1.21. One round of 1.1 seconds thus takes
        // the last man about 0.91, and the four drift out of step.
        foreach (var (place, (x, foot, size, who)) in quartet.Index())
        {
            Sprite open = Picture(who, isOpen: true),
                closed = Picture(who, isOpen: false);
            var singer = backdrop.Child("Singer").At(x, foot, open.Size.X * size, open.Size.Y * size);
            // The middle of the lower edge, so that foot is the height he stands at, and swelling
            // and swaying start from his shoes and not from his waist.
            singer.Pivot = new Vector2(0.5f, 0);
            singer.Draw(open);
            singer.Add(
                new StateMachine
                {
                    Controller = new Controller().State(
                        "Sing",
                        new Clip(1.1f, loops: true)
                            .Move(Motions.Frames(open, closed, open, open, closed))
                            .Move(Motions.Scale(1, 1.02f, Eases.Hump))
                            .Move(Motions.Swing(x < 0 ? 1.6f : -1.6f))
                    ),
                    Speed = 1 + place * 0.07f,
                }
            );
        }
    }

    /// <summary>
    /// Ribbon is all that tells one man from another in this name, so no two singers may wear the
    /// same colour.
    /// </summary>
    static Sprite Picture(Singer who, bool isOpen) => Look.Get($"Glavin singer {who.Ribbon} {isOpen}", () => new Sprite(150, 262, canvas =>
            {
                canvas.Glow(SKRect.Create(26, 248, 98, 10), 5, SKColors.Black.WithAlpha(120), 4);
                // With the nose at 66 and a scale of 0.92, the shoes end at 66 + 204 × 0.92, about
                // 254, on the shadow that lies from 248 to 258.
                canvas.Thing(75, 66, 0.92f, 0, GlavinSymbols.Navy, c => Paint(c, who, isOpen), reach: 210);
            }));

    /// <summary>His nose is in the middle, his shoes 204 below.</summary>
    static void Paint(SKCanvas canvas, Singer who, bool isOpen)
    {
        var half = who.IsStout ? 44f : 35f;
        foreach (var side in (int[])[-1, 1])
        {
            var x = side * half * 0.48f;
            // Invariant keeps the point in broken numbers. In a culture that writes 16.8 as 16,8
            // the path would read two numbers and the leg would go astray.
            canvas.Limb(FormattableString.Invariant($"M{x} 122 L{x * 1.05f} 184"), half * 0.8f, Trousers);
            canvas.Shape(
                FormattableString.Invariant($"M{x - 15} 204 C{x - 17} 186 {x + 15} 186 {x + 17} 204 Z"),
                SKColors.White,
                Palette.Of(0x2A2E48),
                Palette.Of(0x1A1C30)
            );
        }

        // One hand in his pocket, the other on his heart.
        canvas.Limb(FormattableString.Invariant($"M{-half * 0.86f} 54 C{-half - 22} 76 {-half - 18} 104 {-half * 0.8f} 118"), 21, Shirt);
        // Painted after the legs and the first arm, whose upper ends it covers; the second arm
        // comes later and so lies on top of it.
        canvas.Shape(
            FormattableString.Invariant(
                $"M{-half} 54 C{-half} 38 {half} 38 {half} 54 C{half + 6} 90 {half + 3} 112 {half - 2} 132 L0 142 L{2 - half} 132 C{-half - 3} 112 {-half - 6} 90 {-half} 54 Z"
            ),
            SKColors.White,
            Palette.Of(0xE0D8D0)
        );
        // Seven stripes that bend with the vest: for a half width of 35 the outer ones start 25.2
        // from the middle, are drawn out towards 33.6 and end at 27.3.
        for (var i = -3; i <= 3; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{i * half * 0.24f} 46 C{i * half * 0.32f} 80 {i * half * 0.32f} 110 {i * half * 0.26f} 132"),
                who.Ribbon.WithAlpha(215),
                5
            );
        // From here on each piece lies over the one before: shirt front over stripes, then
        // buttons, chain and bow tie, and last the arm with its cuff and hand.
        canvas.Shape("M-17 38 L0 74 L17 38 Z", SKColors.White, Palette.Of(0xD8DCE8));
        foreach (var y in (int[])[86, 102, 118])
            canvas.Ball(0, y, 3.2f, Palette.Of(0xFFD76A));
        canvas.Stroke("M2 112 C12 122 22 120 30 110", Palette.Of(0xE8B84A), 2.6f);
        canvas.Shape("M0 46 L-24 35 L-24 59 Z M0 46 L24 35 L24 59 Z", who.Ribbon.Lighter(0.2f), who.Ribbon.Darker(0.7f));
        canvas.Ball(0, 47, 6.5f, who.Ribbon);
        canvas.Limb(FormattableString.Invariant($"M{half * 0.88f} 56 L{half + 15} 92 L{half * 0.56f} 82"), 21, Shirt);
        canvas.Stroke(FormattableString.Invariant($"M{half * 0.88f - 1} 75 L{half + 13} 69"), who.Ribbon, 6);
        canvas.FillDown(SKRect.Create(half * 0.5f - 16, 69, 20, 19), 9, Skin.Lighter(0.3f), Skin.Darker(0.86f));
        Head(canvas, who, isOpen);
    }

    static void Head(SKCanvas canvas, Singer who, bool isOpen)
    {
        canvas.FillDown(SKRect.Create(-32, -36, 64, 74), 30, Palette.Of(0xFFDDB8), Palette.Of(0xF0A880));
        foreach (var side in (int[])[-1, 1])
        {
            canvas.FillDown(SKRect.Create(side * 33 - 7, -10, 14, 19), 7, Skin.Lighter(0.3f), Skin);
            canvas.Fill(SKRect.Create(side * 21 - 7, 2, 14, 9), 4.5f, Palette.Of(0xFF8A7A).WithAlpha(120));
            // Draws an arc 12 wide over each eye's place, from -18 to -6 on one side and from 6 to
            // 18 on the other.
            canvas.Stroke($"M{side * 12 - 6} -8 q6 -8 12 0", GlavinSymbols.Navy, 4);
        }

        canvas.Ball(0, -2, 7, Palette.Of(0xF49A78));
        canvas.Shape("M0 4 C8 -4 22 -2 32 -8 C32 8 14 14 0 10 C-14 14 -32 8 -32 -8 C-22 -2 -8 -4 0 4 Z", who.Hair.Lighter(0.2f), who.Hair);
        // The only place where isOpen counts, so the two sprites of a man match in all else and
        // only his mouth seems to move.
        canvas.FillDown(
            isOpen ? SKRect.Create(-9, 13, 18, 18) : SKRect.Create(-7, 15, 14, 8),
            8,
            Palette.Of(0x6A1420),
            Palette.Of(0xD8424A)
        );
        // Crown, band and brim in this order: the band reaches from -44 to -32, and the brim, from
        // -36 on, covers its lowest 4.
        canvas.FillDown(SKRect.Create(-30, -62, 60, 32), 6, Palette.Of(0xFFF0C0), Palette.Of(0xE0B868));
        canvas.Fill(SKRect.Create(-30, -44, 60, 12), 0, who.Ribbon);
        canvas.FillDown(SKRect.Create(-48, -36, 96, 10), 5, Palette.Of(0xFFF0C0), Palette.Of(0xC89848));
    }
}
