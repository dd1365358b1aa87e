namespace SlotModule;

/// <summary>A dragon's cave: fire, gold and treasure.</summary>
public sealed class DunmoraTheme : SlotTheme
{
    public override Palette Palette { get; } = new()
    {
        Heart = Palette.Of(0x8A2410), Sky = Palette.Of(0x2C0A10), Rays = Palette.Of(0xFFB050),
        Bar = Palette.Of(0x3A1012), DeepBar = Palette.Of(0x170508), Panel = Palette.Of(0x6A1E18), DeepPanel = Palette.Of(0x24080C),
    };

    protected override SlotSounds MakeSounds() => DunmoraSounds.Make();

    public override Sprite Backdrop(bool isFreeGame) => DunmoraCave.Picture(isFreeGame);

    public override Sprite Reel(bool isFreeGame) => isFreeGame
        ? Painting.Reel("Dunmora", true, Palette.Of(0xFFD2A0), Palette.Of(0xFFEBCB), Palette.Of(0xFFEBCB), Palette.Of(0xF0A868))
        : Painting.Reel("Dunmora", false, Palette.Of(0xF7E3C3), Palette.Of(0xFFF9EC), Palette.Of(0xFFF9EC), Palette.Of(0xE4C79A));

    public override Sprite Symbol(char letter) =>
        Painting.Symbol("Dunmora", letter, Palette.Ink, canvas => DunmoraSymbols.Paint(canvas, letter));
}
