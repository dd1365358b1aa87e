/*
 * Checks the lamps beside the win lines on a stage with four lines. A lamp is lit while its line
 * is active, and the manager can make lamps flash after the lines have gone. Flashing steps the
 * clock before it reads the state machines.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class LineLightTests
{
    [Fact]
    public void Numbers_are_seen_with_their_lines_only_and_can_flash_when_the_lines_have_gone()
    {
        using var stage = new Stage();
        SceneObject window = null!;
        SceneObject[] lines = [];
        stage.Show(scene =>
        {
            window = scene.Child("Window").At(0, 0, 830, 450);
            lines = WinLines.Build(window, ["11111", "00000", "22222", "01210"], rows: 3);
        });
        var manager = window.Get<WinLineManager>()!;
        string Lit() => string.Join(' ', Enumerable.Range(1, lines.Length).Where(number => window.FindObject($"Lamp {number}")!.Active));
        string Flashing()
        {
            stage.Run(0.1);
            return string.Join(
                ' ',
                Enumerable
                    .Range(1, lines.Length)
                    .Where(number => window.FindObject($"Lamp {number}")!.Find<StateMachine>()?.State().Name == "Flash")
            );
        }

        Assert.Equal("", Lit());
        lines[3].Active = true;
        lines[1].Active = true;
        Assert.Equal("2 4", Lit());
        lines[3].Active = lines[1].Active = false;
        Assert.Equal("", Lit());

        manager.PlayWinLineFlashAnimationAlone(1);
        manager.PlayWinLineFlashAnimationAlone(2);
        Assert.Equal("2", Flashing());
        manager.PlayWinLineFlashAnimtion();
        Assert.Equal("2 4", Flashing());
        manager.CloseLineLightAlone(0);
        Assert.Equal("2", Lit());
        manager.CloseAllLineLight();
        manager.PlayWinLineFlashAnimtion();
        Assert.Equal("", Lit());
        Assert.Empty(stage.Errors);
    }
}
