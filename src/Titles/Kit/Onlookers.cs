using SkiaSharp;

namespace SlotModule;

/// <summary>People who look on: in boxes, round a ring, along a street.</summary>
static class Onlookers
{
    static readonly uint[] Skins = [0xF8CCA4, 0xEBB48A, 0xC88A5A, 0x8A5A3A],
        Hairs = [0x2A1A1E, 0x5A3018, 0x8A4A1E, 0xD8A048, 0xB8B0B4, 0x7A2A1E];

    /// <summary>One of them from the breast up, facing the viewer.</summary>
    /// <param name="size">From the chin to the top of the head.</param>
    /// <param name="light">How much light falls on them, from 0 to 1.</param>
    public static void Onlooker(this SKCanvas canvas, float x, float y, float size, SKColor cloth, float light, Random chance)
    {
        var (skin, hair, style) = (
            Palette.Of(Skins[chance.Next(Skins.Length)]).Darker(light),
            Palette.Of(Hairs[chance.Next(Hairs.Length)]).Darker(light),
            chance.Next(6)
        );
        cloth = cloth.Darker(light);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 20);
        canvas.RotateDegrees(chance.Next(-7, 8));
        if (style is 1 or 4) // long hair lies on the shoulders
            canvas.Shape("M-10 -4 C-14 8 -12 18 -9 20 H9 C12 18 14 8 10 -4 Z", hair, hair.Darker(0.8f));
        canvas.Shape("M-20 46 C-21 20 -16 15 -6 13 L0 16 L6 13 C16 15 21 20 20 46 Z", cloth.Lighter(0.12f), cloth, cloth.Darker(0.7f));
        canvas.Shape("M-4 6 H4 L5 14 L0 17 L-5 14 Z", skin.Darker(0.8f));
        canvas.Shape("M-9 -2 C-10 -13 10 -13 9 -2 C9 7 5 11 0 11 C-5 11 -9 7 -9 -2 Z", skin.Lighter(0.1f), skin);
        canvas.Shape(
            style switch
            {
                0 => "M-10 0 C-13 -16 13 -16 10 0 C8 -6 4 -7 0 -7 C-5 -7 -8 -6 -10 0 Z", // short
                1 => "M-10 4 C-15 -16 15 -16 10 4 C10 -4 4 -8 -3 -8 C-6 -6 -9 -3 -10 4 Z", // parted
                2 => "M-10 -1 C-13 -14 13 -14 10 -1 C6 -7 -6 -7 -10 -1 Z M-5 -13 C-6 -21 6 -21 5 -13 Z", // in a bun
                3 => "M-10 2 C-12 -2 -10 -6 -8 -8 L-7 -2 Z M10 2 C12 -2 10 -6 8 -8 L7 -2 Z", // hardly any
                4 => "M-10 6 C-16 -17 16 -17 10 6 C11 -3 7 -6 0 -6 C-7 -6 -11 -3 -10 6 Z", // with a fringe
                _ => "M-15 -5 C-8 -8 8 -8 15 -5 C13 -3 -13 -3 -15 -5 Z M-9 -6 C-10 -17 10 -17 9 -6 Z", // under a hat
            },
            hair
        );
        var ink = skin.Darker(0.28f);
        canvas.Fill(SKRect.Create(-4.6f, -1, 2.4f, 2.8f), 1.2f, ink);
        canvas.Fill(SKRect.Create(2.2f, -1, 2.4f, 2.8f), 1.2f, ink);
        canvas.Stroke("M-3 5 Q0 7.4 3 5", ink, 1.1f);
        canvas.Restore();
    }
}
