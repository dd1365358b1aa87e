/*
 * Draws two sprites, a diver hanging on his line and an air bubble. The diver is painted from the
 * line forward, and his helmet is borrowed from the symbols so that both look alike.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Who goes down before the portholes: a whole diver on his line.</summary>
static class UlmarroDiver
{
    public static Sprite Picture => Look.Get("Ulmarro diver", static () => new Sprite(162, 450, static canvas =>
            {
                // Puts x = 0 on the middle of the 162 wide sprite, so left and right parts can use
                // mirrored numbers.
                canvas.Translate(81, 0);
                canvas.Stroke("M0 6 L0 96", Palette.Of(0x3A1E0A), 9);
                canvas.Stroke("M0 6 L0 96", Palette.Of(0xE8C890), 5);
                SKColor[] suit = [Palette.Of(0xE8B878), Palette.Of(0xA8703A), Palette.Of(0x5A3416)];
                // Body is painted twice, first through Rim for the outline and then plainly on
                // top. It must therefore leave the canvas as it found it, and suit must be set
                // before this call because Body captures it.
                canvas.Rim(UlmarroSymbols.Ink, Body, 3);
                Body(canvas);

                void Body(SKCanvas c)
                {
                    c.Shape("M-44 196 C-76 214 -76 276 -60 304 L-40 296 C-48 268 -44 248 -32 236 Z", suit);
                    c.Shape("M44 196 C76 214 76 276 60 304 L40 296 C48 268 44 248 32 236 Z", suit);
                    c.Shape("M-46 190 C-24 180 24 180 46 190 L40 306 L34 402 L6 402 L0 322 L-6 402 L-34 402 L-40 306 Z", suit);
                    foreach (var x in (float[])[-50, 50])
                        c.Ball(x, 304, 12, Palette.Of(0x7A3E12));
                    foreach (var x in (float[])[-38, 4])
                        c.FillDown(SKRect.Create(x, 398, 34, 26), 8, Palette.Of(0x8A98A0), Palette.Of(0x2A343A));
                    c.FillDown(SKRect.Create(-42, 286, 84, 18), 5, Palette.Of(0x6A3A14), Palette.Of(0x341A08));
                    c.Ball(0, 295, 11, Palette.Of(0xF4A83E));
                    c.Save();
                    c.Translate(0, 142);
                    // Painted last, without its word, to cover the collar.
                    UlmarroSymbols.Helmet(c, withWord: false);
                    c.Restore();
                }
            }));

    public static Sprite Bubble => Look.Get("bubble", static () => new Sprite(32, 32, static canvas =>
            {
                // A side of 28 with a rounding of 14 gives a circle.
                canvas.FillDown(SKRect.Create(2, 2, 28, 28), 14, Palette.Of(0xC8FFFF).WithAlpha(60), Palette.Of(0x5AD8F0).WithAlpha(120));
                canvas.Line(SKRect.Create(2, 2, 28, 28), 14, SKColors.White.WithAlpha(210), 1.8f);
                canvas.Glow(SKRect.Create(8, 7, 7, 6), 3, SKColors.White, 1);
            }));
}
