/*
 * Checks how ScreenProcessor turns the game and sizes its window, and what follows from a turn.
 * World.Size is the area the game is laid out in, 1280 x 720 or 720 x 1280, while WishedSize is
 * the window asked of the device, which may be smaller. RectTransformDetector reports the change
 * to views, and scenes built by Managers turn the screen as they start. The stage begins lying, so
 * only an upright request changes anything at first.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class UprightTests
{
    [Fact]
    public void A_window_suits_its_display_and_the_game_begins_lying()
    {
        using var stage = new Stage();
        var screen = stage.Show(static scene => scene.Add(new ScreenProcessor())).Get<ScreenProcessor>()!;
        var device = stage.World.Device;
        device.ScreenSize = new(1080, 1080);
        screen.ConvertSuitableScreen(isVertical: false);
        // A window 1280 wide doesn't fit a display of 1080, so a smaller one is asked for that
        // keeps 16 to 9.
        Assert.Equal(new Vector2(737, 415), device.WishedSize);
        screen.ConvertSuitableScreen(isVertical: true);
        // Only the window shrinks; the game is still laid out in the full 720 x 1280.
        Assert.Equal((new Vector2(518, 922), new Vector2(720, 1280)), (device.WishedSize!.Value, stage.World.Size));
        device.ScreenSize = new(2560, 1440);
        screen.ConvertSuitableScreen(isVertical: true);
        Assert.Equal(new Vector2(720, 1280), device.WishedSize);

        // The world was left upright, so the lying size below shows that this call turned it.
        RuntimeInitialization.RumtimeInitial();
        Assert.Equal(new Vector2(1280, 720), stage.World.Size);
        screen.TestScreenOrientation();
        // This turn is given frames to take effect; the calls checked right after themselves act
        // at once.
        stage.Run(0.1);
        Assert.Equal(new Vector2(720, 1280), stage.World.Size);
        screen.ScreenLandscapeLeft();
        Assert.Equal(new Vector2(1280, 720), stage.World.Size);
        // Stands the screen up first, as the check below would otherwise hold even if the next
        // call did nothing.
        screen.ConvertSuitableScreen(isVertical: true);
        screen.ScreenLandscapeLeftRight();
        Assert.Equal(new Vector2(1280, 720), stage.World.Size);
    }

    /// <summary>Views wait for the new shape; where there is none, they must not wait forever.</summary>
    [Theory, InlineData(true, 1), InlineData(false, 0)]
    public void A_turn_is_told_when_it_has_changed_something_and_is_over_in_any_case(bool isVertical, int changes)
    {
        using var stage = new Stage();
        var (screen, detector, heard) = (new ScreenProcessor(), new RectTransformDetector(), 0);
        stage.Show(scene =>
        {
            scene.Add(screen);
            scene.Add(detector);
        });
        detector.OnRecttransformChange.To(() => heard++);
        // Lets the detector settle on its first size before the turn.
        stage.Run(0.1);
        Assert.False(detector.IsDimensionsChange);
        screen.ConvertSuitableScreen(isVertical);
        stage.Run(0.1);
        // Upright changes 1280 x 720 to 720 x 1280 and is heard once. Lying changes nothing and is
        // not heard, yet the flag is set in both cases.
        Assert.Equal((true, changes, stage.World.Size), (detector.IsDimensionsChange, heard, detector.AwakeResolution));
        Assert.Equal(screen.Owner.Root, detector.CanvasRect);
    }

    [Fact]
    public void The_screen_stands_up_with_its_scene_and_lies_down_with_the_next_and_wide_panels_fit()
    {
        using var stage = new Stage();
        // Set anew whenever a scene is built, so it is the dialog of the scene loaded last.
        Dialog wide = null!;
        var layouts = new List<string>();
        AddScene("Tower", isUpright: true);
        AddScene("Plain", isUpright: false);

        stage.World.Scenes.Load("Tower");
        stage.Run(0.2);
        Assert.True(ShortCuter.Instance.RotationMask!.Active);
        Assert.Equal(new Vector2(720, 1280), stage.World.Size);
        // The scene is told of the lying layout first and of the upright one after the turn.
        Assert.Equal(["wide", "upright"], layouts);
        Assert.True(ShortCuter.Instance.IsRotation);
        wide.Open();
        // The panel is 900 wide and the screen 720, so its scale may be at most 0.8. On the lying
        // screen it fits and keeps scale 1.
        Assert.InRange(wide.Panel.Size.X * wide.Panel.LocalScale.X, 600, 720);

        // The scene is registered as "Plain"; the address finds it in lower case.
        ShortCuter.Instance.GoTo("plain");
        stage.Run(0.2);
        Assert.Equal(new Vector2(1280, 720), stage.World.Size);
        wide.Open();
        Assert.Equal(1, wide.Panel.LocalScale.X);

        void AddScene(string name, bool isUpright) => stage.World.Scenes.Add(name, scene =>
            {
                var managers = Managers.Build(scene, isOnline: false);
                managers.Starter.IsVertical = isUpright;
                managers.ShortCuter.RotationMask = scene.Child("Mask");
                // Switched off here, so that finding it active later proves that the turn switched
                // it on.
                managers.ShortCuter.RotationMask.Active = false;
                managers.ShortCuter.orientationEvents =
                [
                    new() { orientations = ScreenOrientation.Portrait },
                    new() { orientations = ScreenOrientation.LandscapeLeft },
                ];
                managers.ShortCuter.orientationEvents[0].orientationEvent.To(() => layouts.Add("upright"));
                managers.ShortCuter.orientationEvents[1].orientationEvent.To(() => layouts.Add("wide"));
                wide = Dialog.Build(scene, "settings.title", 900, 400);
            });
    }
}
