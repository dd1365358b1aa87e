/*
 * Checks that a step with onlyNews draws when something visible has changed and otherwise leaves
 * the surface alone. Each entry of News changes one thing on a small item or its parent; the test
 * first makes sure that the screen is still, then applies it. The picture is compared too, so an
 * entry without a visible effect would fail instead of proving nothing.
 */
using System.Numerics;
using SkiaSharp;

namespace Zelk.Engine.Tests;

public sealed class StillScreenTests
{
    static readonly Sprite Dot = Filled(SKColors.Red),
        Other = Filled(SKColors.Green);

    /// <summary>
    /// Each action gets the item, which carries an image and a label. Its parent carries a group,
    /// so the entries that go through Parent show that a change above is noticed as well.
    /// </summary>
    public static readonly TheoryData<string, Action<SceneObject>> News = new()
    {
        { "place", static o => o.Parent!.LocalPosition = new Vector3(40, 0, 0) },
        { "turn", static o => o.Angle = 30 },
        { "size", static o => o.Size = new Vector2(150, 60) },
        { "colour", static o => o.Get<Image>()!.Color = new SKColorF(0, 1, 1, 1) },
        { "picture", static o => o.Get<Image>()!.Sprite = Other },
        { "share", static o => (o.Get<Image>()!.Fill, o.Get<Image>()!.FillAmount) = (FillKind.FromLeft, 0.5f) },
        { "text", static o => o.Get<Label>()!.Text = "2" },
        { "style", static o => o.Get<Label>()!.Color = SKColors.Blue },
        { "switched off", static o => o.Get<Image>()!.Enabled = false },
        { "hidden", static o => o.Active = false },
        { "added", static o => o.Child("New").At(60, 0, 30, 30).Add(new Image { Sprite = Other }) },
        { "faded from above", static o => o.Parent!.Get<Group>()!.Alpha = 0.5f },
        { "clipped from above", static o => o.Parent!.Get<Group>()!.Clips = true },
        {
            "moved by an animation",
            static o => o.Add(new StateMachine { Controller = new Controller().State("Away", new Clip(0).Move(Motions.Fade(0.5f, 0.5f))) })
        },
    };

    [Theory, MemberData(nameof(News))]
    public void Only_news_are_drawn(string what, Action<SceneObject> change)
    {
        using var stage = new Stage();
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        SceneObject item = null!;
        stage.Show(o =>
        {
            // The group is smaller than the item, 50 by 50 against 100 by 60, so switching on its
            // clip really cuts something off.
            var group = o.Child("Group").At(0, 0, 50, 50);
            group.Add(new Group());
            item = group.Child("Item").At(0, 0, 100, 60);
            item.Add(new Image { Sprite = Dot });
            item.Add(new Label { Text = "1" });
        });

        bool IsDrawn() => stage.World.Step(1 / 60.0, surface.Canvas, onlyNews: true);

        Assert.True(IsDrawn());
        Assert.False(IsDrawn(), "a still screen was drawn again");
        var before = Bytes(stage);
        // Taking the picture also draws the scene. With one more step in between, the next drawn
        // frame can only come from the change.
        IsDrawn();
        change(item);
        Assert.True(IsDrawn(), $"not seen: {what}");
        Assert.NotEqual(before, Bytes(stage));
    }

    /// <summary>
    /// Compares at a quarter of the size, which is enough to see a difference. The copy is needed
    /// because the span points into the picture, which is disposed on return.
    /// </summary>
    static byte[] Bytes(Stage stage)
    {
        using var picture = stage.Picture(0.25f);
        return picture.PeekPixels().GetPixelSpan().ToArray();
    }

    static Sprite Filled(SKColor color) => new(20, 20, canvas => canvas.Clear(color));
}
