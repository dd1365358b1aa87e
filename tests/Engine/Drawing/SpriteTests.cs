/*
 * Checks that sprites are painted ahead on another thread for objects that are active, and that an
 * image keeps its old sprite until the one asked for last is painted.
 */
namespace Zelk.Engine.Tests;

public sealed class SpriteTests
{
    [Fact]
    public void What_a_scene_is_about_to_show_is_painted_beside_the_game()
    {
        using var stage = new Stage();
        var painter = 0;
        var (seen, hidden) = (new Sprite(8, 8, _ => painter = Environment.CurrentManagedThreadId), new Sprite(8, 8, static _ => { }));
        stage.Show(scene =>
        {
            // The image is switched off but its object is active, and that is enough to have its
            // sprite painted. The one in the inactive box is left out.
            scene.Child("Seen").Add(new Image { Sprite = seen }).Enabled = false;
            var box = scene.Child("Box");
            box.Child("Hidden").Add(new Image { Sprite = hidden });
            box.Active = false;
        });

        stage.PreparesPictures = true;
        var pictures = stage.World.Scenes.PreparePictures();
        Assert.True(stage.RunUntil(() => pictures.IsDone));
        Assert.True(seen.IsPainted);
        Assert.False(hidden.IsPainted);
        // IsPainted has already shown that the callback ran, so this compares a real thread number
        // and not the starting 0.
        Assert.NotEqual(Environment.CurrentManagedThreadId, painter);
    }

    [Fact]
    public void A_picture_that_is_still_being_painted_takes_no_other_one_s_place()
    {
        using var stage = new Stage { PreparesPictures = true };
        using var mayPaint = new ManualResetEventSlim();
        var (old, slow, quick) = (
            new Sprite(8, 8, static _ => { }),
            new Sprite(8, 8, _ => mayPaint.Wait()),
            new Sprite(8, 8, static _ => { })
        );
        var image = new Image { Sprite = old };
        stage.Show(scene => scene.Child("Seen").Add(image));
        image.ShowPainted(slow);
        stage.Step();
        Assert.Same(old, image.Sprite);
        image.ShowPainted(quick);
        Assert.True(stage.RunUntil(() => image.Sprite == quick));
        mayPaint.Set();
        // Waits until slow is painted and the main thread expects nothing more, so that its late
        // arrival has had its chance to replace quick.
        Assert.True(stage.RunUntil(() => slow.IsPainted && !stage.World.MainThread.IsExpecting));
        stage.Step();
        Assert.Same(quick, image.Sprite);
    }
}
