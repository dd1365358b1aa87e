/*
 * Joins the baccarat sheet to what is seen and heard at its table. The scene and the history panel
 * are built elsewhere; this class hands them over and itself paints only the figure of two cards.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A salon with green cloth: two hands, and the one who bets most turns the cards.</summary>
public sealed class BaccaratGame : TableGame
{
    public override TableSheet Sheet => BaccaratSheet.Sheet;

    /// <summary>
    /// The spots follow the order of the sheet's places: player, banker, tie, player pair, banker
    /// pair. Another order would put a bet under the wrong colour and position.
    /// </summary>
    public override TableTheme Theme { get; } =
        new()
        {
            Colors = new(Wall: 0x4A1F2E, Floor: 0x3A1622, Lamp: 0xFFD9A0, Wood: 0x7A3E1E, Cloth: 0x1B7A4C),
            Palette = Palette.Wine,
            Music = BaccaratSounds.Music,
            Sounds = [("pair", BaccaratSounds.Pair)],
            CallsEnd = true,
            Spots =
            [
                new(-164, -40, 306, 118, 0x2F6FE0, Lift: 16, Spread: 0.148f, Row: 6),
                new(164, -40, 306, 118, 0xD0303E, Lift: 16, Spread: 0.148f, Row: 6),
                new(0, -140, 200, 66, 0x37A852),
                new(-222, -140, 190, 66, 0x2F6FE0),
                new(222, -140, 190, 66, 0xD0303E),
            ],
        };

    public override void Build(TableParts parts) => BaccaratScene.Build(parts);

    public override void Prepare() => BaccaratScene.Prepare();

    protected override Vector2 HistorySize => new(760, 310);

    protected override Action<Dictionary<string, object?>> BuildHistory(SceneObject panel) =>
        BaccaratHistoryPanel.Build(panel).ReceiveHistoryData;

    protected override void PaintFigure(SKCanvas canvas)
    {
        // The nine is painted second and so lies over the edge of the king.
        foreach (
            var (suit, value, angle, x) in (ReadOnlySpan<(Suit, int, float, float)>)[(Suit.Spade, 13, -14, -44), (Suit.Heart, 9, 12, 40)]
        )
        {
            canvas.Save();
            // Moved first and turned after, so each card tilts about its own middle.
            canvas.Translate(x, 0);
            canvas.RotateDegrees(angle);
            canvas.Cover(Cards.Face(suit, value), SKRect.Create(-50, -70, 100, 140));
            // Without this the second card would start from the first one's shift and tilt.
            canvas.Restore();
        }
    }
}
