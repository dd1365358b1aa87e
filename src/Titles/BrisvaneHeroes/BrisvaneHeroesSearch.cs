/*
 * Builds the look of the search bonus: the settings of its wheel, its sounds, and sprites for
 * trodden places, windows and signs, painted in code. Look is the one way in, and it gathers the
 * sprites into a single WheelLook. Because that method has the same name as the global Look class,
 * it hides the type here, and the sprite code has to write global::Look to reach it.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>How the search by night looks: lanterns along a path, and what is found in the hut's windows.</summary>
static class BrisvaneHeroesSearch
{
    static readonly SKColor[] Board = [Palette.Of(0xC88A50), Palette.Of(0x8A5428), Palette.Of(0x4A2810)],
        Snow = [SKColors.White, Palette.Of(0xD4E8F8), Palette.Of(0x9ABCDC)];

    /// <summary>
    /// The dictionary must hold step, storm and match, since reading a missing key throws;
    /// BrisvaneHeroesSounds.Make supplies all three. The oval of 810 by 570 is the size of the path
    /// painted in BrisvaneHeroesSlope.ByNight, so change both together or the places leave the
    /// path.
    /// </summary>
    public static WheelLook Look(Dictionary<string, AudioClip> own) =>
        new()
        {
            Wheel = BrisvaneHeroesSheet.Search,
            Table = BrisvaneHeroesSlope.ByNight,
            PlaceOf = SlotModule_MaryParameter.Oval(BrisvaneHeroesSheet.Search.Ring.Length, 810, 570),
            Plate = Print(false),
            LitPlate = Print(true),
            Cell = Window,
            PaysPanel = Sign(176, 590),
            WinPanel = Sign(176, 280),
            PanelX = 548,
            Middle = new(0, -20),
            Words = Styles.Text.Sized(16),
            Tick = own["step"],
            Exit = own["storm"],
            Match = own["match"],
        };

    /// <summary>A place trodden into the snow.</summary>
    static Sprite Print(bool isLit) => global::Look.Get($"BrisvaneHeroes print {isLit}", () => new Sprite(82, 82, canvas =>
            {
                var area = SKRect.Create(3, 3, 76, 76);
                if (isLit)
                    canvas.Glow(SKRect.Inflate(area, 6, 6), 34, Palette.Of(0xFFD86A), 10);
                else
                    canvas.Glow(SKRect.Create(4, 8, 76, 76), 34, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(area, 34, Snow);
                if (isLit)
                    canvas.FillDown(SKRect.Inflate(area, -6, -6), 28, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xFFB84A));
                else
                    canvas.FillDown(SKRect.Inflate(area, -6, -6), 28, Palette.Of(0x4A7AA8), Palette.Of(0x244A74));
            }) { Margin = 18 });

    static Sprite Window => global::Look.Get("BrisvaneHeroes window", static () => new Sprite(126, 138, static canvas =>
            {
                var area = SKRect.Create(126, 138);
                canvas.Glow(SKRect.Create(0, 6, 126, 138), 16, SKColors.Black.WithAlpha(190), 8);
                canvas.FillDown(area, 16, Board);
                canvas.FillDown(SKRect.Inflate(area, -9, -9), 9, Palette.Of(0xFFF4D0), Palette.Of(0xFFD88A), Palette.Of(0xE89A4A));
                // The cap of snow ends at 8, just short of the glass, which starts at 9. It stands
                // out by 2 on either side and 6 on top, well within the margin of 20.
                canvas.FillDown(SKRect.Create(-2, -6, 130, 14), 7, Snow);
            }) { Margin = 20 });

    /// <summary>
    /// Only the height is in the name, which is enough while both signs are 176 wide.
    /// </summary>
    static Sprite Sign(float width, float height) =>
        global::Look.Get($"BrisvaneHeroes sign {height}", () => new Sprite(width, height, canvas =>
            {
                var area = SKRect.Create(width, height);
                canvas.Glow(SKRect.Create(2, 8, width, height), 18, SKColors.Black.WithAlpha(170), 8);
                canvas.FillDown(area, 18, Board);
                canvas.FillDown(SKRect.Inflate(area, -8, -8), 12, Palette.Of(0x24486C), BrisvaneHeroesSymbols.Night);
                canvas.FillDown(SKRect.Create(-3, -7, width + 6, 17), 8, Snow);
            }) { Margin = 24 });
}
