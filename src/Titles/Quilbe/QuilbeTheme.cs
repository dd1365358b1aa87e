/*
 * Gives the shared painted theme what is particular to this slot: its symbol painter, picture and
 * sounds through the constructor, and its palette, iron frame and reel colours through overrides.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A glasshouse at the blue hour: white iron, panes and flowers that shine.</summary>
public sealed class QuilbeTheme() : PaintedTheme("Quilbe", QuilbeSymbols.Ink, QuilbeSymbols.Paint, QuilbeHouse.Picture, QuilbeSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8878D4),
            Sky = Palette.Of(0x2A2058),
            Rays = Palette.Of(0xFFC8E8),
            Bar = Palette.Of(0x43347E),
            DeepBar = Palette.Of(0x1C1440),
            Panel = Palette.Of(0x6A58B8),
            DeepPanel = Palette.Of(0x2A2058),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Quilbe", isFreeGame, size, QuilbeHouse.Iron);

    /// <summary>
    /// Free games turn the reels from cool violet to warm rose and cream; both lists hold four
    /// colours.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xFFD8E0), Palette.Of(0xFFF4E8), Palette.Of(0xFFF0D0), Palette.Of(0xF4B8A0)]
            : [Palette.Of(0xC4C0F0), Palette.Of(0xF2F0FF), Palette.Of(0xE4E0FC), Palette.Of(0xA8A0E0)];
}
