using SkiaSharp;

namespace SlotModule;

/// <summary>A conjuror's wagon at the fair, in the light of two torches.</summary>
public sealed class LudrevanTheme : SlotTheme
{
    public override Palette Palette { get; } = new()
    {
        Heart = Palette.Of(0xBE3474), Sky = Palette.Of(0x3A0A28), Rays = Palette.Of(0x9CF2E8),
        Bar = Palette.Of(0x6A1642), DeepBar = Palette.Of(0x260618), Panel = Palette.Of(0x8A2456),
            DeepPanel = Palette.Of(0x320A24),
    };

    public override Sprite Backdrop(bool isFreeGame) => LudrevanFair.Picture(isFreeGame);

    public override Sprite Frame(Vector2 size, bool isFreeGame) =>
        Painting.Frame("Ludrevan", isFreeGame, size, LudrevanFair.Boards);

    public override Sprite Reel(bool isFreeGame) => isFreeGame
        ? Painting.Reel("Ludrevan", true, Palette.Of(0x1E4A6A), Palette.Of(0x5AB8C8), Palette.Of(0x3E90B0),
            Palette.Of(0x142E54))
        : Painting.Reel("Ludrevan", false, Palette.Of(0x6A1442), Palette.Of(0xC04A80), Palette.Of(0xA83468),
            Palette.Of(0x4A0A30));

    public override Sprite Symbol(char letter) =>
        Painting.Symbol("Ludrevan", letter, LudrevanSymbols.Ink, canvas => LudrevanSymbols.Paint(canvas, letter));

    protected override SlotSounds MakeSounds() => LudrevanSounds.Make();
}
