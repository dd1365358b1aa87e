using SkiaSharp;

namespace SlotModule;

/// <summary>A small space station on the night side of a ringed planet: white hull, dark sky, one pink star.</summary>
public sealed class ZELKStarTheme : SlotTheme
{
    public override Palette Palette { get; } = new()
    {
        Heart = Palette.Of(0x3A3A80), Sky = Palette.Of(0x141432), Rays = Palette.Of(0xFF9AC8),
        Bar = Palette.Of(0x2C2C5C), DeepBar = Palette.Of(0x0C0C22), Panel = Palette.Of(0x44448A), DeepPanel = Palette.Of(0x1A1A40),
    };

    protected override SlotSounds MakeSounds() => ZELKStarSounds.Make();

    public override Sprite Backdrop(bool isFreeGame) => ZELKStarOrbit.Picture(isFreeGame);

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("ZELKStar", isFreeGame, size, ZELKStarOrbit.Hull);

    public override Sprite Reel(bool isFreeGame) => isFreeGame
        ? Painting.Reel("ZELKStar", true, Palette.Of(0xFFD0B0), Palette.Of(0xFFF4E4), Palette.Of(0xFFE4D0), Palette.Of(0xE8A890))
        : Painting.Reel("ZELKStar", false, Palette.Of(0x34346E), Palette.Of(0x5454A0), Palette.Of(0x44448C), Palette.Of(0x22224E));

    public override Sprite Symbol(char letter) => Painting.Symbol("ZELKStar", letter, ZELKStarSymbols.Ink,
        canvas => ZELKStarSymbols.Paint(canvas, letter));
}
