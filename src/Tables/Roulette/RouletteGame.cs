/*
 * Ties roulette into the table game: its sheet and theme, who builds its scene and history, and
 * where each bet lies on the cloth. The theme turns every entry of Covers into a spot through
 * PlaceOf, so a spot's index is the number of its place. The figure is drawn from RouletteLook's
 * pictures of bowl and wheel.
 */
using SkiaSharp;
using Zelk.Sheets;
using static Zelk.Sheets.RouletteSheet;

namespace BetGameModule;

/// <summary>The winter garden: a wheel of dark wood, and a cloth with a hundred and fifty-seven places.</summary>
public sealed class RouletteGame : TableGame
{
    /// <summary>
    /// Twelve columns of 62 stand evenly around 0, the first middle at -341 and the last at -341 +
    /// 11 * 62 = 341. Foot is the middle of the lowest row.
    /// </summary>
    const float Wide = 62,
        High = 54,
        Left = -341,
        Foot = -74;

    public override TableSheet Sheet => RouletteSheet.Sheet;

    public override TableTheme Theme { get; } =
        new()
        {
            Colors = new(Wall: 0x2A4A3E, Floor: 0x223A34, Lamp: 0xFFE6B0, Wood: 0x6A3418, Cloth: 0x146A52),
            Palette = Palette.Night,
            Music = RouletteSounds.Music,
            Bells = 1.26f,
            Spots = [.. Covers.Select(static (covered, place) => PlaceOf(place, covered))],
        };

    public override void Build(TableParts parts) => RouletteScene.Build(parts);

    public override void Prepare() => RouletteScene.Prepare();

    protected override bool HasPlainRules => false;

    protected override Vector2 HistorySize => new(580, 240);

    protected override Action<Dictionary<string, object?>> BuildHistory(SceneObject panel) =>
        Roulette_HistoryPanel.Build(panel).ReceiveHistoryData;

    protected override void PaintFigure(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(-92, -80, 184, 184), 92, SKColors.Black.WithAlpha(150), 10);
        canvas.Cover(RouletteLook.Rim, SKRect.Create(-96, -96, 192, 192));
        // 160 on 192 keeps the proportion of the two sprites, 360 to 432.
        canvas.Cover(RouletteLook.Wheel, SKRect.Create(-80, -80, 160, 160));
    }

    /// <summary>Numbers run to the right in threes; what covers several lies on the lines between them.</summary>
    static SpotPlace PlaceOf(int place, int[] covered)
    {
        const float Line = 20;
        var bottom = Foot - High / 2;
        if (place == 0)
            return new(Left - Wide, Foot + High, Wide - 4, High * 3 - 4, Roulette_GameParameter.ColorOf(0), "0");
        if (place < Numbers)
            return new(X(place), Y(place), Wide - 4, High - 4, Roulette_GameParameter.ColorOf(place), $"{place}");
        // The tests go from the highest places down, as each asks only for a lower bound; after
        // the dozens, a half would be taken for one of them.
        if (place >= Low)
        {
            // As on every cloth: low, even, red, black, odd, high.
            var at = place switch
            {
                Low => 0,
                Even => 1,
                RedHalf => 2,
                BlackHalf => 3,
                Odd => 4,
                _ => 5,
            };
            return new(
                Left + (at * 2 + 0.5f) * Wide,
                bottom - 64,
                Wide * 2 - 4,
                42,
                place switch
                {
                    RedHalf => 0xD4202Eu,
                    BlackHalf => 0x22222Eu,
                    _ => 0x1C8A68u,
                }
            );
        }

        if (place >= Dozens)
            return new(Left + ((place - Dozens) * 4 + 1.5f) * Wide, bottom - 22, Wide * 4 - 4, 38, 0x1C8A68, $"{covered[0]}–{covered[^1]}");
        if (place >= Columns)
            return new(Left + 12 * Wide, Foot + (place - Columns) * High, Wide - 4, High - 4, 0x1C8A68, "2:1");
        // Zero lies outside the grid that X and Y reckon with, so it must not count in the
        // averages.
        var own = covered.Where(static number => number > 0).ToArray();
        // Streets, lines and the four with zero reach over all three rows, so they go to the lower
        // edge: 1, 2 and 3 would average to the very middle of number 2.
        var isOnFoot = covered.Length is 6 || (covered.Length == 3 && covered[0] > 0) || (covered.Length == 4 && covered[0] == 0);
        return new(covered[0] == 0 ? Left - Wide / 2 : own.Average(X), isOnFoot ? bottom : own.Average(Y), Line, Line, 0);

        static float X(int number) => Left + (number - 1) / 3 * Wide;

        static float Y(int number) => Foot + (number - 1) % 3 * High;
    }
}
