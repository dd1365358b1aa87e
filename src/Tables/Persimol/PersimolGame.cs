/*
 * Describes the table to the game: its sheet, colours, sounds, betting places and the picture that
 * stands for it. The places are computed from Rows, where each row shares the full width evenly
 * among its spots. Scene, history and dice films are made by other classes, which the overrides
 * here call. Prepare warms up the drawing and the dice ahead of the first round.
 */
using BetGameModule;
using SkiaSharp;
using Zelk.Sheets;
using static Zelk.Sheets.PersimolSheet;

/// <summary>A stall at the night market, where three lucky cats throw dice under glass.</summary>
public sealed class PersimolGame : TableGame
{
    /// <summary>
    /// The outer edges of each row, and the space between two neighbouring places.
    /// </summary>
    const float Left = -365,
        Right = 365,
        Gap = 7;

    /// <summary>The places row by row, as they lie on the cloth.</summary>
    static readonly (float Y, float High, uint Color, int[] Spots)[] Rows =
    [
        (123, 82, 0xC8283E, [Small, Odd, Even, Big]),
        (26, 100, 0x7A3AC0, [Triple, FourOrSeventeen, FiveOrSixteen, SixOrFifteen, SevenOrFourteen, Straight, Pair]),
        (-85, 110, 0x1E7A8A, [.. Enumerable.Range(FirstFace, 6)]),
    ];

    public override TableSheet Sheet => PersimolSheet.Sheet;

    public override TableTheme Theme { get; } =
        new()
        {
            Colors = new(Wall: 0x3A2060, Floor: 0x4A1830, Lamp: 0xFFB860, Wood: 0x6A1C1E, Cloth: 0x4A1846),
            Palette = Palette.Wine,
            Music = PersimolSounds.Music,
            Sounds = [("shake", PersimolSounds.Shake), ("jolt", PersimolSounds.Jolt), ("special", PersimolSounds.Special)],
            Spots = [.. PersimolSheet.Sheet.Spots.Select(static (_, spot) => PlaceOf(spot))],
        };

    public override void Build(TableParts parts) => PersimolScene.Build(parts);

    public override void Prepare()
    {
        PersimolLook.Prepare();
        // The first throw of all takes much longer than those that follow, and nobody waits for it.
        _ = Task.Run(static () => DiceThrow.Make(new Random(1), DiceThrow.Lying, [1, 2, 3], DiceThrow.Areas));
    }

    protected override bool HasPlainRules => false;

    protected override Vector2 HistorySize => PersimolPanels.HistorySize;

    protected override Action<Dictionary<string, object?>> BuildHistory(SceneObject panel) => PersimolPanels.BuildHistory(panel);

    protected override void PaintFigure(SKCanvas canvas)
    {
        // The head is drawn first, so that the plate covers its lower part.
        canvas.Cover(PersimolLook.Head(0), SKRect.Create(-58, -100, 116, 100));
        canvas.Cover(PersimolLook.Plate, SKRect.Create(-112, -78, 224, 160));
        (int Pips, int Multi, float X, float Y, float Turn)[] dice = [(6, 1, -46, 18, -14), (1, 2, 4, 36, 9), (5, 3, 48, 8, 20)];
        foreach (var (pips, multi, x, y, turn) in dice)
        {
            // Saved and restored for each die, or the shifts and turns would add up.
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            // Centred on the origin, so that the die turns about its own middle.
            canvas.Cover(DiceLook.FaceOf(pips, multi)!, SKRect.Create(-27, -27, 54, 54));
            canvas.Restore();
        }
    }

    static SpotPlace PlaceOf(int spot)
    {
        // Each spot of the sheet must stand in a row; for one that does not, spots is null and the
        // next line throws.
        var (y, high, color, spots) = Array.Find(Rows, row => row.Spots.Contains(spot));
        // One Gap is added because the last place has none after it: four places give 737 / 4 =
        // 184.25, each 177.25 wide.
        var step = (Right - Left + Gap) / spots.Length;
        // The first of four places is centred at -276.375, so its left edge falls on -365.
        return new(
            Left + step * (Array.IndexOf(spots, spot) + 0.5f) - Gap / 2,
            y,
            step - Gap,
            high,
            color,
            Lift: 53 - high / 2,
            HasHeaps: true
        );
    }
}
