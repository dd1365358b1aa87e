/*
 * Checks that TextTypeControl finds a look by its key and turns it into the style of its label.
 * The first test uses the game's own NameLooks table, the second a table with one look whose
 * fields are all set to telling values. Both build label and control inside Show, then call
 * SetIndexKey and read the label's Style.
 */
using System.Numerics;
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class TextTypeTests
{
    [Fact]
    public void A_text_takes_the_look_of_its_key_and_keeps_it_where_there_is_none()
    {
        using var stage = new Stage();
        TextTypeControl control = null!;
        stage.Show(scene =>
            control = scene.Add(
                new TextTypeControl { parameter = GameTables.NameLooks, text = scene.Child("Name").Write("Ann", Styles.Left) }
            )
        );
        control.SetIndexKey(4);
        // An unknown key changes nothing, so the values below are still those of key 4.
        control.SetIndexKey("nobody");
        Assert.Equal(
            (Palette.PaleGold, Palette.Gold, Align.Start),
            (control.text.Color, control.text.Style.LowerColor!.Value, control.text.Style.Across)
        );
        // This look has no second colour, so the one left by key 4 must be cleared rather than
        // kept.
        control.SetIndexKey(0);
        Assert.Null(control.text.Style.LowerColor);
        // Looking each entry up by its own key also catches two different looks that share a key,
        // since one of them would not be found.
        Assert.All(control.parameter!.TextTypeTable, look => Assert.Equal(look, control.parameter.GetValue(look._key)));
    }

    [Fact]
    public void Every_field_of_a_look_is_seen()
    {
        using var stage = new Stage();
        TextTypeControl control = null!;
        stage.Show(scene => control = scene.Add(new TextTypeControl { text = scene.Child("Name").Write("Ann", Styles.Left) }));
        // Multiply and _useGraphicAlpha work with the colour the label already has, so it must be
        // set before the look is applied. White leaves 200, 100, 50 as it is, red leaves 200, 0,
        // 0, and both keep the alpha of 128.
        control.text.Style = control.text.Style with { Color = new(200, 100, 50, 128) };
        control.parameter = new()
        {
            _textTypeTable =
            [
                new()
                {
                    _key = "1",
                    _colorData = new()
                    {
                        _mode = GradientMode.GlobalFullRect,
                        _direction = GradientDirection.Horizontal,
                        _collorMode = ColorMode.Multiply,
                        _firstColor = SKColors.White,
                        _secondColor = SKColors.Red,
                        _useGraphicAlpha = true,
                    },
                    _outlineDataOrigin = new() { _effectColor = SKColors.Blue, _effectDistance = new(1, -1) },
                    _outlineData = new() { _effectColor = SKColors.Lime, _effectDistance = new(2, -3) },
                    _shadowData = new() { _effectColor = SKColors.Navy.WithAlpha(51), _effectDistance = new(4, -5) },
                },
            ],
        };
        // The number 1 finds the entry whose key is the text "1".
        control.SetIndexKey(1);
        var style = control.text.Style;
        Assert.Equal((new(200, 100, 50, 128), new SKColor(200, 0, 0, 128)), (style.Color, style.LowerColor));
        Assert.Equal((ColorRange.Box, true), (style.ColorRange, style.ColorsAcross));
        // A distance becomes a thickness by its larger side without the sign: (1, -1) gives 1 and
        // (2, -3) gives 3.
        Assert.Equal((1, SKColors.Blue, 3, SKColors.Lime), (style.Outline, style.OutlineColor, style.Rim, style.RimColor));
        // The shadow's strength is its alpha as a share, 51 / 255 = 0.2.
        Assert.Equal((0.2f, SKColors.Navy.WithAlpha(51), new Vector2(4, -5)), (style.Shadow, style.ShadowColor, style.ShadowPlace!.Value));
        stage.SavePicture("out/text-look.png");
    }
}
