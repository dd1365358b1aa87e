/*
 * Checks that sprites put into a sheet look as they do when drawn singly, that many of them take
 * few drawing steps, and that an image can change its sprite afterwards. The sheet object is
 * dropped at once: its constructor works on the sprites it is given. Each stage therefore gets a
 * fresh set from Sprites, and Show paints a set under many treatments for a comparison pixel by
 * pixel.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class SpriteSheetTests
{
    static readonly SKColor[] Colors = [SKColors.Red, SKColors.Yellow, SKColors.Blue, SKColors.Lime];

    /// <summary>Whatever is done to them, and whatever lies between: nobody sees which sprites are drawn together.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1.5f)]
    [InlineData(2)]
    public void Sprites_from_sheets_look_as_they_do_alone(float scale)
    {
        using var alone = Show(Sprites(), scale);
        var sprites = Sprites();
        // Two sheets of two sprites each, so that drawing has to change between sheets in the
        // middle of the scene. The ranges copy the array but not the sprites in it.
        _ = new SpriteSheet(sprites[..2]);
        _ = new SpriteSheet(sprites[2..]);
        using var together = Show(sprites, scale);
        var pixels = alone.Pixels.Zip(together.Pixels).ToList();
        // Two wholly black pictures would also be equal, so something must have been drawn.
        Assert.Contains(pixels, static p => p.First != SKColors.Black);
        Assert.True(pixels.Max(static p => Distance(p.First, p.Second)) < 40);
        // Small differences at edges are allowed, and their number may grow with the area: fewer
        // than 60 pixels at scale 1, fewer than 240 at scale 2.
        Assert.True(pixels.Count(static p => Distance(p.First, p.Second) > 8) < 60 * scale * scale);
    }

    [Fact]
    public void A_shoal_is_drawn_in_few_steps_and_its_sprites_can_change_at_any_time()
    {
        using var stage = new Stage();
        var sprites = Sprites();
        _ = new SpriteSheet(sprites);
        var images = new List<Image>();
        stage.Show(scene =>
        {
            for (var i = 0; i < 100; i++)
            {
                var item = scene.Child("Fish").At(i % 10 * 60 - 270, i / 10 * 50 - 225, 40, 40 + i % 4 * 2);
                item.Angle = i * 7;
                images.Add(item.Add(new Image { Sprite = sprites[i % 4] }));
            }
        });
        using var recorder = new SKPictureRecorder();
        // Draws into a recorder instead of a bitmap, so that the drawing operations can be
        // counted: at most 10 for the 100 images.
        stage.World.Step(0, recorder.BeginRecording(SKRect.Create(1280, 720)));
        using (var steps = recorder.EndRecording())
            Assert.InRange(steps.ApproximateOperationCount, 1, 10);

        images[0].Sprite = sprites[2];
        images[1].Override = new Sprite(40, 40, static canvas => canvas.Clear(SKColors.White));
        using var picture = SKBitmap.FromImage(stage.Picture());
        // The middle of the screen is (640, 360) and y grows upwards in the scene, so the first
        // fish at (-270, -225) is at pixel (370, 585), and the next two are 60 and 120 further
        // right. The third was not changed and must still show its own sprite.
        Assert.Equal(Colors[2], picture.GetPixel(370, 585));
        Assert.Equal(SKColors.White, picture.GetPixel(430, 585));
        Assert.Equal(Colors[2], picture.GetPixel(490, 585));
    }

    /// <summary>
    /// The four differ in colour and height, and the white mark off the centre makes turning and
    /// mirroring visible.
    /// </summary>
    static Sprite[] Sprites() => [.. Colors.Select((color, i) => new Sprite(40, 40 + i * 2, canvas =>
                    {
                        using var paint = new SKPaint { Color = color, IsAntialias = true };
                        canvas.DrawCircle(20, 20, 16, paint);
                        paint.Color = SKColors.White;
                        canvas.DrawRect(22, 10, 8, 4, paint);
                    }))];

    /// <summary>
    /// The stage ends here, but the bitmap belongs to the caller, who must dispose of it.
    /// </summary>
    static SKBitmap Show(Sprite[] sprites, float scale)
    {
        using var stage = new Stage();
        stage.Show(scene =>
        {
            Action<SceneObject, Image>[] treatments =
            [
                static (_, _) => { },
                static (item, _) => item.Angle = 33,
                static (item, _) => item.LocalScale = new Vector3(1, -1, 1),
                static (item, _) => (item.Angle, item.LocalScale) = (200, new Vector3(-1.5f, 1.5f, 1)),
                static (item, _) => item.Size = new Vector2(70, 30),
                static (_, image) => image.Alpha = 0.4f,
                static (_, image) => image.Color = new SKColorF(0.5f, 0.8f, 0.2f),
                static (_, image) => image.Color = new SKColorF(2, 1.5f, 1.5f),
                static (_, image) => image.IsLight = true,
                static (_, image) => (image.Fill, image.FillAmount) = (FillKind.FromLeft, 0.5f),
                static (item, image) => (item.Size, image.KeepsShape) = (new Vector2(90, 60), true),
                static (item, _) => item.Add(new Group { Clips = true, Rounding = 18 }),
                static (item, _) => item.Add(new Group { Alpha = 0.6f, Tint = new SKColorF(1, 0.6f, 1) }),
                static (item, _) => item.Add(new Group { Layer = 1 }),
            ];
            // Each of the 14 treatments gets a column of four pictures.
            for (var i = 0; i < treatments.Length * 4; i++)
            {
                // They overlap, so that their order is seen.
                var item = scene.Child("Picture").At(i % 14 * 42 - 270, i / 14 * 46 - 70, 40, 40 + i % 4 * 2);
                // Adding the row makes each treatment meet all four sprites: the first column
                // takes 0, 3, 2 and 1. With i % 4 alone it would take only 0 and 2.
                var image = item.Add(new Image { Sprite = sprites[(i + i / 14) % 4] });
                treatments[i % treatments.Length](item, image);
                item.Child("Below").At(12, 8, 40, 40).Add(new Image { Sprite = sprites[0] });
                // Text between the pictures breaks up the run of sprites, so drawing them together
                // must not move them past it.
                if (i % 5 == 0)
                    scene.Child("Between").At(i % 14 * 42 - 250, i / 14 * 46 - 60, 60, 20).Add(new Label { Text = "Zelk" });
            }

            scene.Child("Again").At(0, 200, 40, 40).Add(new Mirror { Source = scene.Children[1] });
        });
        return SKBitmap.FromImage(stage.Picture(scale));
    }

    /// <summary>
    /// The largest difference in one colour channel; alpha is left out.
    /// </summary>
    static int Distance(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));
}
