/*
 * Gives the tests a theme that needs no picture or sound assets: one short synthesised click
 * stands for the sounds, and sprites are drawn by code, with names passed to Look.Get for the reel
 * and the symbols.
 */
using SkiaSharp;
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>Letters on paper, and short sounds.</summary>
sealed class PlainTheme : SlotTheme
{
    static readonly AudioClip Click = Synth.Clip("click", 0.05f, new Zelk.Engine.Tone(0, 0.05f, 400));

    public override Palette Palette => Palette.Wine;

    protected override SlotSounds MakeSounds() =>
        new()
        {
            Press = Click,
            Spin = Click,
            ReelStop = Click,
            ListenStop = Click,
            Listen = Click,
            Scatters = [Click, Click, Click],
            Win = Click,
            LargeWin = Click,
            BigWins = [Click, Click, Click, Click],
            Count = Click,
            Room = new Reverb(0),
            FreeGames = Click,
            Music = Click,
            FreeMusic = Click,
        };

    public override Sprite Backdrop(bool isFreeGame) => Look.Backdrop(isFreeGame ? Palette.Night : Palette.Wine);

    /// <summary>
    /// Main game and free games share one reel, as the argument is not used.
    /// </summary>
    public override Sprite Reel(bool isFreeGame) =>
        Look.Get("plain reel", () => new Sprite(Cell.X, 450, canvas => canvas.Clear(Palette.Of(0xFFF6E0))));

    public override Sprite Symbol(char letter) => Look.Get($"plain {letter}", () => new Sprite(Cell.X, Cell.Y, canvas =>
            {
                using var font = new SKFont(SKTypeface.Default, 100);
                // Each letter gets its own hue, since 47 and 360 share no factor: A (65) gives
                // 3055 % 360 = 175, B gives 222.
                using var paint = new SKPaint { Color = SKColor.FromHsl(letter * 47 % 360, 80, 40), IsAntialias = true };
                canvas.DrawText($"{letter}", Cell.X / 2, 110, SKTextAlign.Center, font, paint);
            }));
}
