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
        Assert.NotEqual(Environment.CurrentManagedThreadId, painter);
    }
}
