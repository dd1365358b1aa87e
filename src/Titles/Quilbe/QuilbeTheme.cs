using SkiaSharp;

namespace SlotModule;

/// <summary>A glasshouse at the blue hour: white iron, panes and flowers that shine.</summary>
public sealed class QuilbeTheme : SlotTheme
{
    public override Palette Palette { get; } = new()
    {
        Heart = Palette.Of(0x8878D4), Sky = Palette.Of(0x2A2058), Rays = Palette.Of(0xFFC8E8),
        Bar = Palette.Of(0x43347E), DeepBar = Palette.Of(0x1C1440), Panel = Palette.Of(0x6A58B8), DeepPanel = Palette.Of(0x2A2058),
    };

    protected override SlotSounds MakeSounds() => QuilbeSounds.Make();

    public override Sprite Backdrop(bool isFreeGame) => QuilbeHouse.Picture(isFreeGame);

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Quilbe", isFreeGame, size, QuilbeHouse.Iron);

    public override Sprite Reel(bool isFreeGame) => isFreeGame
        ? Painting.Reel("Quilbe", true, Palette.Of(0xFFD8E0), Palette.Of(0xFFF4E8), Palette.Of(0xFFF0D0), Palette.Of(0xF4B8A0))
        : Painting.Reel("Quilbe", false, Palette.Of(0xC4C0F0), Palette.Of(0xF2F0FF), Palette.Of(0xE4E0FC), Palette.Of(0xA8A0E0));

    public override Sprite Symbol(char letter) =>
        Painting.Symbol("Quilbe", letter, QuilbeSymbols.Ink, canvas => QuilbeSymbols.Paint(canvas, letter));
}
