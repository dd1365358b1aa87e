/*
 * Gives the Telquisa title its colours, frame and reels. The constructor hands PaintedTheme the
 * ink, the symbol painter, the background picture and the sound maker, and the overrides add the
 * rest. Frame and ReelColors each have a second look for free games, chosen by the flag they are
 * given.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A telephone exchange of the thirties: black bakelite, brass and sun through tall windows.</summary>
public sealed class TelquisaTheme()
    : PaintedTheme("Telquisa", TelquisaSymbols.Ink, TelquisaSymbols.Paint, TelquisaExchange.Picture, TelquisaSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8A9450),
            Sky = Palette.Of(0x2E3418),
            Rays = Palette.Of(0xFFE9A0),
            Bar = Palette.Of(0x4A5228),
            DeepBar = Palette.Of(0x1C2010),
            Panel = Palette.Of(0x5E6834),
            DeepPanel = Palette.Of(0x23281A),
        };

    /// <summary>Black bakelite with a row of lamps in it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Telquisa", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 24, Palette.Of(0x7A7268), Palette.Of(0x3A342E), Palette.Of(0x14110E));
            canvas.Line(SKRect.Inflate(area, -3, -3), 21, SKColors.White.WithAlpha(60), 2.5f);
            using var way = new SKPathBuilder();
            way.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -15, -15), 12));
            using var path = way.Detach();
            SKColor[] glass = isFreeGame
                ? [TelquisaSymbols.Red, Palette.Of(0xF0B02A), Palette.Of(0x3CB45A), Palette.Of(0x2E8AE0)]
                : [Palette.Of(0xF0B02A)];
            foreach (var (place, at) in path.Along(58).Index())
            {
                // The colours repeat along the line: with four, place 5 takes index 1. With only
                // one, each place takes index 0, so the same code serves both looks.
                var color = glass[place % glass.Length];
                canvas.Glow(SKRect.Create(at.X - 12, at.Y - 12, 24, 24), 12, color.WithAlpha(150), 5);
                canvas.Ball(at.X, at.Y, 8.5f, Palette.Of(0xD8A03A));
                canvas.Ball(at.X, at.Y, 6, color.Lighter(0.35f));
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xE8DCA8), Palette.Of(0xFFF8E0), Palette.Of(0xFFF8E0), Palette.Of(0xD8B878)]
            : [Palette.Of(0xD4DCB0), Palette.Of(0xFAFBEC), Palette.Of(0xFAFBEC), Palette.Of(0xBCC48C)];
}
