/*
 * Checks the effects named by Effects and WinEffects by drawing them together on one stage and
 * comparing hashes of its picture. Each name gets its own cell, the pool hands out one effect per
 * cell, and every effect is started before stage time moves on. The hash taken before the first
 * effect is the reference: the picture must still differ from it while the frame is shown, and
 * equal it once the frame is despawned. Names, places and playing share one order, so an index
 * means the same effect in all three.
 */
using System.Numerics;
using SkiaSharp;
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class EffectSheetTests
{
    static readonly string[] Names =
    [
        Effects.Frame,
        Effects.CoinBurst,
        Effects.Sparkle,
        Effects.PopText,
        Effects.CoinFlight,
        Effects.Confetti,
        WinEffects.Win,
        WinEffects.Hit,
        WinEffects.Big,
    ];

    /// <summary>
    /// Plays every effect beside the others, to be looked at in a row of pictures. Each must show something, say when it
    /// has ended, and leave nothing behind.
    /// </summary>
    [Fact]
    public void Every_effect_shows_something_and_clears_up_after_itself()
    {
        using var stage = new Stage();
        var places = new List<SceneObject>();
        stage.Show(scene =>
        {
            scene.Backdrop(Palette.Wine);
            for (var i = 0; i < Names.Length; i++)
            {
                // Four cells stand in a row: Confetti, index 5, is in column 1 of row 1, at x =
                // 300 - 450 = -150 and y = 230 - 230 = 0.
                var cell = scene.Child(Names[i]).At(i % 4 * 300 - 450, 230 - i / 4 * 230, 162, 144);
                cell.Child("Ground")
                    .Fill()
                    .Draw(
                        new Sprite(162, 144, static canvas =>
                            canvas.FillDown(SKRect.Create(162, 144), 10, new SKColor(0xFF, 0xF8, 0xEA), new SKColor(0xE6, 0xD2, 0xAE))
                        )
                    );
                cell.Emoji("🐉", 0, 0, 104);
                places.Add(cell);
            }

            Effects.Build(scene, new Vector2(162, 144), static root => WinEffects.Add(root, new Vector2(162, 144)));
        });
        // Must be taken before GetEffect puts anything into the cells, or the last comparison
        // would have effects in its reference.
        var empty = Shot(stage);
        var ended = new List<string>();
        var playing = new List<Effect>();
        foreach (var (name, place) in Names.Zip(places))
        {
            var effect = EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, place);
            effect.OnStop.Add(() => ended.Add(name));
            effect.Get<SymbolPicture>()?.Show(Look.Emoji("🐉", 104));
            playing.Add(effect);
        }

        foreach (var effect in playing)
        {
            switch (effect)
            {
                case DynamicEffect { Owner.Name: Effects.CoinFlight } coin:
                    coin.Owner.LocalPosition = new Vector3(-100, 60, 0);
                    // The flight ends at index 5, the Confetti cell. The end has to be known
                    // before PlayMove starts the coin.
                    coin.SetEndPosition(places[5]);
                    coin.PlayMove();
                    break;
                case DynamicEffect amount:
                    amount.Play(128000);
                    break;
                default:
                    effect.Play();
                    break;
            }
        }

        for (var i = 0; i < 6; i++)
        {
            stage.Run(0.2);
            stage.SavePicture($"out/effects{i}.png");
        }

        stage.Run(5);
        // The frame, index 0, is left out because it does not stop by itself; it is what keeps the
        // next picture different from the empty one.
        Assert.Equal(Names.Skip(1).Order(), ended.Order());
        Assert.NotEqual(empty, Shot(stage));
        playing[0].Despawn();
        Assert.Equal(empty, Shot(stage));
        Assert.Empty(stage.Errors);
    }

    /// <summary>
    /// Hashes the pixels of a picture at quarter scale, so two shots are equal only if every pixel
    /// byte is.
    /// </summary>
    static string Shot(Stage stage)
    {
        using var picture = stage.Picture(0.25f);
        using var pixels = SKBitmap.FromImage(picture);
        return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(pixels.GetPixelSpan()));
    }
}
