/*
 * Gives the game its look: it hands the base theme the symbol painter, the backdrop and the maker
 * of sounds as methods to call, and adds its own colours, win effects and reel frame. The frame is
 * painted from stripes, a string of beads and a dark edge, in that order. Free games change the
 * stripe and the reel colours, while the palette stays as it is.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A parade on a holiday: streamers, striped barriers and balloons between the houses.</summary>
public sealed class PazorilTheme()
    : PaintedTheme("Pazoril", PazorilSymbols.Plum, PazorilSymbols.Paint, PazorilStreet.Picture, PazorilSounds.Make)
{
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['P'] = WinEffects.Leap,
            ['H'] = WinEffects.Shiver,
            ['M'] = WinEffects.Roll,
        };

    /// <summary>
    /// Heart, Rays and DeepPanel have the same values as Pink, Cyan and Plum in PazorilSymbols but
    /// are written out here, so a change in one place doesn't reach the other.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xFA5E92),
            Sky = Palette.Of(0x4A1E7C),
            Rays = Palette.Of(0x66E8F4),
            Bar = Palette.Of(0x7A2EA8),
            DeepBar = Palette.Of(0x2A0E4E),
            Panel = Palette.Of(0x8A3AB8),
            DeepPanel = Palette.Of(0x34105E),
        };

    /// <summary>A striped barrier, with a streamer wound around it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Pazoril", isFreeGame, size, (canvas, area) =>
        {
            canvas.Save();
            using var round = new SKRoundRect(area, 16);
            // The slanted stripes run past the area on both sides; the clip cuts them to the
            // rounded shape and must end before the beads.
            canvas.ClipRoundRect(round, antialias: true);
            canvas.FillDown(area, 0, SKColors.White, Palette.Of(0xE4D8F4));
            var stripe = isFreeGame ? Palette.Of(0xFFB83A) : PazorilSymbols.Pink;
            // A stripe leans right by the area's full height, so the first starts that far left of
            // the edge and its top meets the corner. Each is 33 wide in steps of 66, so white and
            // colour take equal shares.
            for (var x = area.Left - area.Height; x < area.Right; x += 66)
                canvas.Shape(
                    FormattableString.Invariant($"M{x} {area.Bottom} l{area.Height} {-area.Height} h33 l{-area.Height} {area.Height} Z"),
                    stripe.Lighter(0.2f),
                    stripe.Darker(0.85f)
                );
            canvas.Restore();
            using var rail = new SKPathBuilder();
            rail.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -13, -13), 12));
            using var path = rail.Detach();
            // Even places get the large beads, coloured by turns, and odd ones the small white
            // beads. The size and the colour are chosen apart, so both tests must keep the same
            // parity.
            foreach (var (place, point) in path.Along(26).Index())
                canvas.Ball(
                    point.X,
                    point.Y,
                    place % 2 == 0 ? 8 : 5.5f,
                    Palette.Of(
                        (place % 6) switch
                        {
                            0 => 0x66E8F4,
                            2 => 0xFFD23A,
                            4 => 0x8AE85A,
                            _ => 0xFFFFFF,
                        }
                    )
                );
            // Comes last, to cover the border where the clip has cut the stripes.
            canvas.Line(SKRect.Inflate(area, -2, -2), 15, PazorilSymbols.Plum, 4);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF8B0D0), Palette.Of(0xFFF4E8), Palette.Of(0xFFF4E8), Palette.Of(0xF8C070)]
            : [Palette.Of(0xB8ECF8), Palette.Of(0xFFFAFC), Palette.Of(0xFFFAFC), Palette.Of(0xF8CCE0)];
}
