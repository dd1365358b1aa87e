using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A place, symbols that share one dark edge, and reels of two kinds: those of the free games are another hour of the
/// same place.
/// </summary>
/// <param name="title">By which its pictures are known.</param>
/// <param name="edge">The colour around its symbols.</param>
public abstract class PaintedTheme(
    string title,
    SKColor edge,
    Action<SKCanvas, char> symbol,
    Func<bool, Sprite> place,
    Func<SlotSounds> sounds
) : SlotTheme
{
    public override Sprite Backdrop(bool isFreeGame) => place(isFreeGame);

    public override Sprite Reel(bool isFreeGame) => Painting.Reel(title, isFreeGame, ReelColors(isFreeGame));

    public override Sprite Symbol(char letter) => Painting.Symbol(title, letter, edge, canvas => symbol(canvas, letter));

    /// <summary>From top to foot.</summary>
    protected abstract SKColor[] ReelColors(bool isFreeGame);

    protected override SlotSounds MakeSounds() => sounds();
}
