/*
 * Lays out frames, buttons, bars, badges and texts on one scene of 1280 by 720, saves the picture
 * for a person to look at, and then makes two checks of its own: one pixel of a button and the
 * list of errors that the stage has gathered. Two systems of coordinates meet here: Put counts
 * from the upper left corner downwards, while the texts placed directly on the scene count from
 * its centre upwards.
 */
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class ContactSheetTests
{
    /// <summary>Draws the whole kit on one sheet, to be looked at; a picture that draws nothing fails.</summary>
    [Fact]
    public void Every_picture_of_the_kit_shows_something()
    {
        using var stage = new Stage();
        stage.Show(scene =>
        {
            scene.Backdrop(Palette.Wine);
            // Turns sheet coordinates into those of the scene: (640, 29) becomes (0, 331), the
            // middle of the upper edge.
            void Put(Sprite sprite, float x, float y, float w, float h) => scene.Child(sprite.Name).At(x - 640, 360 - y, w, h).Draw(sprite);
            Put(Look.Bar(Palette.Wine, true), 640, 29, 1280, 58);
            Put(Look.GoldFrame, 240, 230, 400, 280);
            Put(Look.Panel(Palette.Night), 660, 230, 380, 280);
            Put(Look.Well, 660, 230, 200, 70);
            // PaintTile paints on a canvas and makes no sprite, so it is wrapped in one of the
            // same size.
            Put(
                new Sprite(164, 244, static canvas => Look.PaintTile(canvas, Palette.Of(0xE5344B), Palette.Of(0x5A0E22), 164, 244)),
                980,
                230,
                164,
                244
            );
            Put(Look.Emoji("🐉", 108, true), 980, 200, 134, 134);
            scene.Child("name").At(340, 30, 150, 40).Write("Dragon Gate", Styles.Text.Sized(19));
            scene.Child("title").At(-400, 130, 300, 70).Write("Fortune Rain", Styles.Golden.Sized(46));
            scene.Child("title2").At(-400, 70, 300, 70).Write("BIG WIN", Styles.Title);
            // Markup, Chinese, an emoji and Spanish accents share one text, so that a missing
            // glyph or a wrong line break can be seen.
            scene
                .Child("mixed")
                .At(20, 200, 340, 100)
                .Write("<color=#FFD76A>歡迎</color> to Zelk Slots 🎉 今晚手氣如何？ ¡Buena suerte!", Styles.Reading);
            scene.Child("long").At(20, 60, 120, 30).Write("A text that is far too long for so small a box", Styles.Text);
            Put(Look.Pill, 1180, 130, 170, 36);
            scene.Child("amount").At(530, 230, 150, 36).Write("12,480,500", Styles.Amount);
            var x = 60f;
            // A new Tone gets its column by itself, 150 further right; with more of them the row
            // would in time run off the sheet.
            foreach (var tone in Enum.GetValues<Tone>())
            {
                Put(Look.Button(tone), x + 40, 430, 120, 52);
                scene.Child("b").At(x + 40 - 640, 360 - 430, 100, 40).Write(tone.ToString(), Styles.Text.Sized(20));
                Put(Look.BarTrough, x + 40, 490, 120, 14);
                // The trough begins at x - 20 and the bar at x + 20 - 38 = x - 18, so the bar sits
                // 2 units inside the trough's left end.
                Put(Look.BarFill(tone), x + 20, 490, 76, 10);
                x += 150;
            }

            Put(Look.Tab(true), 100, 540, 100, 38);
            Put(Look.Tab(false), 220, 540, 100, 38);
            Put(Look.Badge, 330, 540, 56, 26);
            Put(Look.Light, 450, 560, 128, 128);
            Put(Look.Button(Tone.Red, 72), 700, 570, 154, 72);
            scene.Child("spin").At(60, -210, 130, 50).Write("SPIN", Styles.Text.Sized(32));
        });
        // Saved before the checks, so there is a picture to look at even when one of them fails.
        stage.SavePicture("out/kit.png");
        using var picture = stage.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        // The first button is centred at (100, 430) and is 120 wide, so this pixel lies in its
        // left part. The check rests on the first value of Tone being the green one.
        Assert.True(pixels.GetPixel(60, 430).Green > 80, "the green button is missing");
        Assert.Empty(stage.Errors);
    }
}
