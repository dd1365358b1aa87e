using System.Numerics;
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Machines of every shape, with all that stands around them.</summary>
public sealed class WindowSizeTests
{
    [Theory]
    [InlineData(3, 3, false)]
    [InlineData(5, 3, false)]
    [InlineData(7, 3, false)]
    [InlineData(5, 4, false)]
    [InlineData(5, 5, false)]
    [InlineData(5, 5, true)]
    [InlineData(6, 7, false)]
    public void A_machine_leaves_the_bar_the_title_and_both_sides_free(int reels, int rows, bool hasCellReels)
    {
        var strips = Enumerable.Range(0, reels).Select(place => WinStage.Sheet.Strips[place % 5]).ToArray();
        string[] lines =
        [
            .. Enumerable.Range(0, rows).Select(row => new string((char)('0' + row), reels)),
            .. Enumerable.Range(0, 20 - rows).Select(_ => new string('1', reels)),
        ];
        var sheet = WinStage.Sheet with { Rows = rows, Strips = strips, FreeStrips = strips, Lines = lines, HasCellReels = hasCellReels };
        using var stage = new Stage();
        SlotParts parts = null!;
        stage.Show(scene => SlotScene.Build(scene, new TrialTitle(sheet) { Adds = made => parts = made }, SlotType.MainGame));
        SlotsMachine.Instance.SlotModule_RandomInitialize();
        parts.Managers.Curtain.Open();
        stage.Run(1);

        var (window, cells) = (parts.Window, Enumerable.Range(0, reels).Select(reel => (reel * rows) + rows - 1).ToArray());
        window.Show.Light(cells);
        window.Show.ShowPrize(cells, 12_345);
        window.Lines[rows - 1].Active = true;
        parts.Window.Await(0, true);
        var effect = EffectPool.Instance.GetEffect(WinEffects.Win, SlotsMachine.Instance.SymbolAt(rows).Owner, window.Show.EffectRoot);
        effect.Play();
        stage.Run(0.4);
        stage.SavePicture($"out/window-{reels}x{rows}{(hasCellReels ? "-cells" : "")}.png");

        var (low, high) = Bounds(window.Owner);
        Assert.True(low.Y >= 98 && high.Y <= 605, $"it reaches from {low} to {high}");
        var lamps = window
            .Lines.SelectMany(static line => line.Get<LineLightController>()!._lights)
            .Select(static light => Bounds(light))
            .ToArray();
        Assert.True(lamps.Min(static lamp => lamp.Low.X) >= 4 && lamps.Max(static lamp => lamp.High.X) <= 1276);
        var (symbol, shown) = (Bounds(SlotsMachine.Instance.SymbolAt(rows).Owner), Bounds(effect.Owner));
        Assert.True(
            Vector2.Distance(symbol.Low, shown.Low) < 2 && Vector2.Distance(symbol.High, shown.High) < 2,
            $"{shown} lies on {symbol}"
        );
    }

    /// <summary>Where each cell turns by itself, some of a column may be held: they would keep their light.</summary>
    [Fact]
    public void Only_cells_that_turn_are_awaited()
    {
        using var stage = new Stage();
        SlotParts parts = null!;
        var sheet = WinStage.Sheet with { HasCellReels = true };
        stage.Show(scene => SlotScene.Build(scene, new TrialTitle(sheet) { Adds = made => parts = made }, SlotType.MainGame));
        SlotsMachine.Instance.SlotModule_RandomInitialize();
        foreach (var place in (int[])[4, 5])
            SlotsMachine.Instance.SlotModule_Reels[place].StartSpin();
        parts.Window.Await(3, 3);
        Assert.Equal([4, 5], parts.Window.Lights.Index().Where(static light => light.Item.Active).Select(static light => light.Index));
    }

    static (Vector2 Low, Vector2 High) Bounds(SceneObject item)
    {
        var (place, size) = (item.Position, item.Size * ScaleOf(item) / 2);
        return (new(place.X - size.X, place.Y - size.Y), new(place.X + size.X, place.Y + size.Y));
    }

    static float ScaleOf(SceneObject? item) => item is null ? 1 : item.LocalScale.X * ScaleOf(item.Parent);
}
