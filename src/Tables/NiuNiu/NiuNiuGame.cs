/*
 * Ties the tea house to the general table: it names the sheet and the look, and hands the building
 * of the scene and of the history to NiuNiuScene and NiuNiuHistoryRecordDraw.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>The tea house: four bulls against the dealer's.</summary>
public sealed class NiuNiuGame : TableGame
{
    public override TableSheet Sheet => NiuNiuSheet.Sheet;

    public override TableTheme Theme { get; } =
        new()
        {
            Colors = new(Wall: 0x5A2018, Floor: 0x3A1810, Lamp: 0xFFC070, Wood: 0x3A1A10, Cloth: 0x8A2A24),
            Palette = Palette.Wine,
            Music = NiuNiuSounds.Music,
            CallsEnd = true,
            Spots = [new(0, 6, 300, 96, 0xE0A030, Lift: 6, Spread: 0.2f, Row: 4)],
        };

    public override void Build(TableParts parts) => NiuNiuScene.Build(parts);

    protected override Vector2 HistorySize => new(652, 236);

    protected override Action<Dictionary<string, object?>> BuildHistory(SceneObject panel) =>
        NiuNiuHistoryRecordDraw.Build(panel).ReceiveHistoryData;

    protected override void PaintFigure(SKCanvas canvas)
    {
        (Suit, int)[] cards = [(Suit.Heart, 10), (Suit.Spade, 12), (Suit.Diamond, 13), (Suit.Club, 4), (Suit.Heart, 6)];
        for (var i = 0; i < cards.Length; i++)
        {
            canvas.Save();
            // Fans the cards about the middle one: the first goes 52 left, 12 down and turns by
            // -22 degrees, while the third stays upright at zero. Save and Restore keep these
            // shifts from adding up from card to card.
            canvas.Translate((i - 2) * 26, Math.Abs(i - 2) * 6);
            canvas.RotateDegrees((i - 2) * 11);
            canvas.Cover(Cards.Face(cards[i].Item1, cards[i].Item2), SKRect.Create(-38, -60, 76, 106));
            canvas.Restore();
        }
    }
}
