/*
 * Paints the robot in code as sprites: the standing figure, awake or asleep, and the fighter's
 * body and arm, kept apart so that the arms can swing by themselves. Each property or method hands
 * a painter to Look.Get under a text key. Paint builds the body from back to front out of Track,
 * Bolt and Claw and ends with KrudoSymbols.Head. Joint, Shoulder and Eye are measured on these
 * pictures, and KrudoStage hangs the arms and aims the beams by them, so they must follow a change
 * of a picture's size, origin or scale.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>He stands beside the machine on his tracks; and he comes to fight, large, with both arms in the air.</summary>
static class KrudoRobot
{
    /// <summary>Where an arm is hung up in its picture, as a share from the lower left.</summary>
    public static readonly Vector2 Joint = new(0.5f, 1 - 30 / 236f);

    /// <summary>From the middle of the fighter's picture to the shoulder at his right.</summary>
    public static readonly Vector2 Shoulder = new(79, 0);

    /// <summary>Where he sees from, above the foot of the picture in which he stands.</summary>
    public static readonly Vector2 Eye = new(0, 286);

    static readonly SKColor Tube = Palette.Of(0x98A098);

    /// <summary>
    /// Drab shares only its middle tone with the Drab of KrudoSymbols; the outer two are darker
    /// here, so body and head are tuned separately.
    /// </summary>
    static readonly SKColor[] Steel = [Palette.Of(0xF0F4F0), Palette.Of(0xA8B0A8), Palette.Of(0x565E58)],
        Drab = [Palette.Of(0xB4BC62), KrudoSymbols.Olive, Palette.Of(0x33381A)];

    /// <summary>
    /// The key holds isAwake because the painter depends on it; anything else that alters the
    /// picture would have to go into the key as well.
    /// </summary>
    public static Sprite Standing(bool isAwake) => Look.Get($"Krudo robot {isAwake}", () => new Sprite(200, 372, canvas =>
            {
                // Painted first, so that the tracks stand on the shadow: they end at 98 + 260 *
                // 0.97 = 350, within its 346 to 358.
                canvas.Glow(SKRect.Create(22, 346, 156, 12), 6, SKColors.Black.WithAlpha(170), 5);
                // The head's lens is 12 above the origin, thus 98 - 12 * 0.97 = 86 from the top
                // and 372 - 86 = 286 above the foot, which is Eye.
                canvas.Thing(100, 98, 0.97f, 0, KrudoSymbols.Grease, c => Paint(c, isAwake, hasArms: true), reach: 290);
            }));

    /// <summary>Without his arms, which strike by themselves.</summary>
    public static Sprite Fighter => Look.Get("Krudo fighter", static () => new Sprite(300, 450, static canvas =>
            {
                canvas.Glow(SKRect.Create(32, 422, 236, 14), 7, SKColors.Black.WithAlpha(150), 4.5f);
                // The shoulder bolt of Paint is at (66, 90), here 66 * 1.2 = 79 right of the
                // middle and 116 + 90 * 1.2 = 224 down, half of the 450: that gives Shoulder.
                canvas.Thing(150, 116, 1.2f, 0, KrudoSymbols.Grease, static c => Paint(c, isAwake: true, hasArms: false), reach: 290);
            }));

    public static Sprite Arm => Look.Get("Krudo arm", static () => new Sprite(110, 236, static canvas =>
            {
                // The arm's origin is its upper bolt, at (55, 30) of 110 by 236, and Joint is that
                // point counted from below.
                canvas.Thing(
                    55,
                    30,
                    1.2f,
                    0,
                    KrudoSymbols.Grease,
                    static c =>
                    {
                        c.Limb("M0 0 V62", 26, Tube);
                        c.FillDown(SKRect.Create(-19, 24, 38, 40), 8, Drab);
                        c.Limb("M0 74 V106", 20, Tube);
                        Bolt(c, 0, 70, 17);
                        Bolt(c, 0, 0, 22);
                        // The claw's tip comes to 30 + (106 + 57) * 1.2 = 226, so little is left
                        // of the height of 236.
                        Claw(c, 0, 106, 1);
                    },
                    reach: 190
                );
            }));

    static void Paint(SKCanvas canvas, bool isAwake, bool hasArms)
    {
        foreach (var side in (int[])[-1, 1])
            Track(canvas, side * 50);
        canvas.FillDown(SKRect.Create(-42, 192, 84, 42), 6, Palette.Of(0x6A7038), Palette.Of(0x1E210E));
        KrudoHall.Hazard(canvas, SKRect.Create(-26, 212, 52, 12), 8);
        canvas.FillDown(SKRect.Create(-22, 166, 44, 30), 4, Palette.Of(0x2A2E2A), Palette.Of(0x8A928A), Palette.Of(0x2A2E2A));
        foreach (var y in (int[])[173, 181, 189])
            canvas.Fill(SKRect.Create(-24, y, 48, 3), 1.5f, Palette.Of(0x16180E));

        canvas.Shape("M-62 92 C-62 68 -40 62 0 62 C40 62 62 68 62 92 L50 160 C46 174 -46 174 -50 160 Z", Drab);
        canvas.Shape(
            "M-54 92 C-54 76 -36 70 0 70 C36 70 54 76 54 92 L53 96 C30 84 -30 84 -53 96 Z",
            SKColors.White.WithAlpha(60),
            SKColors.White.WithAlpha(10)
        );
        canvas.FillDown(SKRect.Create(-30, 96, 60, 46), 7, Palette.Of(0xC8CEA0), Palette.Of(0x565C38));
        canvas.FillDown(SKRect.Create(-26, 100, 52, 38), 5, Palette.Of(0x16180E), Palette.Of(0x3A3E26));
        foreach (var x in (int[])[-15, 0, 15])
            canvas.Ball(x, 111, 5, isAwake ? KrudoSymbols.Alarm : Palette.Of(0x6A6E4A));
        canvas.Fill(SKRect.Create(-20, 123, 40, 9), 3, Palette.Of(0x0A0B06));
        // The bar keeps its left edge and fills 36 of the slot's 40 when awake, 8 when asleep.
        canvas.Fill(SKRect.Create(-18, 125, isAwake ? 36 : 8, 5), 2, isAwake ? Palette.Of(0xFFB43A) : Palette.Of(0x8A7A3A));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-46, 100), (46, 100), (-41, 152), (41, 152)])
            canvas.Ball(x, y, 4, Palette.Of(0xD8DCC0));
        // Only the side with positive x is written out; Twice repeats it for the other.
        if (hasArms)
            canvas.Twice(static half =>
            {
                half.Limb("M66 92 C90 104 90 130 80 146", 19, Tube);
                half.Limb("M80 146 L72 172", 15, Tube);
                Bolt(half, 83, 140, 12);
                Bolt(half, 66, 90, 17);
                Claw(half, 71, 172, 0.62f);
            });
        // The jaw of the head ends at 62, just where the chest begins, so moving either opens a
        // gap.
        KrudoSymbols.Head(canvas, isAwake);
    }

    static void Track(SKCanvas canvas, float x)
    {
        var area = SKRect.Create(x - 30, 184, 60, 76);
        canvas.FillDown(area, 17, Palette.Of(0x6E7262), Palette.Of(0x34372A), Palette.Of(0x1A1C12));
        // Gives five plates, at 192, 205, 218, 231 and 244, each standing out 3 beyond the track
        // on both sides.
        for (var y = 192; y < 254; y += 13)
        {
            canvas.FillDown(SKRect.Create(x - 33, y, 66, 8), 3, Palette.Of(0xC0C6AE), Palette.Of(0x565C48));
            canvas.Fill(SKRect.Create(x - 9, y - 1, 18, 10), 2, Palette.Of(0x1E2016));
        }
    }

    static void Bolt(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.FillDown(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, Steel);
        // The corner radius exceeds half the side, so this is a disc too; its shading runs from
        // dark to light, against the rim's, and looks sunk.
        canvas.FillDown(
            SKRect.Create(x - radius * 0.6f, y - radius * 0.6f, radius * 1.2f, radius * 1.2f),
            radius,
            Palette.Of(0x6A726A),
            Palette.Of(0xC8D0C8)
        );
        canvas.Ball(x, y, radius * 0.3f, Palette.Of(0x4A524A));
    }

    /// <summary>As it hangs on the cranes of the works, and opens downwards.</summary>
    static void Claw(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // Scaling after moving leaves x and y in the caller's units; Restore then frees the parts
        // that follow from both.
        canvas.Scale(size);
        canvas.Twice(static half =>
        {
            half.Shape("M4 0 C30 -2 42 16 36 36 C33 46 24 54 12 57 C22 44 24 32 19 22 C16 16 10 13 4 13 Z", Steel);
            half.Stroke("M12 4 C28 6 35 18 32 32", SKColors.White.WithAlpha(170), 3);
        });
        // Comes after the jaws to cover where they meet.
        canvas.FillDown(SKRect.Create(-17, -7, 34, 17), 5, Palette.Of(0xFFD84A), Palette.Of(0xC88A16));
        canvas.Restore();
    }
}
