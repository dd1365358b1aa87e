using SkiaSharp;
using SlotModule;

/// <summary>A jazz club at night: blue, neon and brass.</summary>
public sealed class OstrevyTheme : SlotTheme
{
    static readonly SKColor Ink = Palette.Of(0x0E1238);

    public override Palette Palette { get; } = new()
    {
        Heart = Palette.Of(0x2448A8), Sky = Palette.Of(0x0C1446), Rays = Palette.Of(0x9FD0FF),
        Bar = Palette.Of(0x16245E), DeepBar = Palette.Of(0x080C28), Panel = Palette.Of(0x26409A), DeepPanel = Palette.Of(0x0C1440),
    };

    public override SlotSounds Sounds { get; } = OstrevySounds.Make();

    public override Sprite Backdrop(bool isFreeGame) => Look.Backdrop(isFreeGame ? Palette with { Heart = Palette.Of(0xB02A8A), Sky = Palette.Of(0x3A0E5A) } : Palette);

    public override Sprite Reel(bool isFreeGame) => isFreeGame
        ? Painting.Reel("Ostrevy", true, Palette.Of(0xE8C8F8), Palette.Of(0xFBF0FF), Palette.Of(0xFBF0FF), Palette.Of(0xC8A0E8))
        : Painting.Reel("Ostrevy", false, Palette.Of(0xC0D4F4), Palette.Of(0xF0F6FF), Palette.Of(0xF0F6FF), Palette.Of(0x98B4E4));

    public override Sprite Symbol(char letter) => Painting.Symbol("Ostrevy", letter, canvas =>
    {
        switch (letter)
        {
            case 'W':
                canvas.Fill(SKRect.Create(-62, -62, 124, 124), 62, Ink);
                canvas.LargeText("WILD", 0, 18, 52, Palette.Of(0x8A1060), Palette.Of(0xFFD0F0), Palette.Of(0xFF60C0));
                break;
            case 'S':
                canvas.Star(0, 4, 5, 70, 36, Palette.Of(0xFFB020));
                canvas.LargeText("FREE", 0, 24, 50, Ink, SKColors.White, Palette.Of(0xFFD040));
                break;
            case 'D': canvas.Emoji("🎷", 0, 0, 122); break;
            case 'H': canvas.Emoji("💃", 0, 0, 124); break;
            case 'L': canvas.Emoji("🎹", 0, 0, 116); break;
            case 'P': canvas.Emoji("🍸", 0, 0, 120); break;
            default: canvas.Card(letter, Ink); break;
        }
    });
}
