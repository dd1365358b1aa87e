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
        control.SetIndexKey("nobody");
        Assert.Equal(
            (Palette.PaleGold, Palette.Gold, Align.Start),
            (control.text.Color, control.text.Style.LowerColor!.Value, control.text.Style.Across)
        );
        control.SetIndexKey(0);
        Assert.Null(control.text.Style.LowerColor);
        Assert.All(control.parameter!.TextTypeTable, look => Assert.Equal(look, control.parameter.GetValue(look._key)));
    }
}
