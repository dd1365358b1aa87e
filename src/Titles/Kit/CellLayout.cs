namespace SlotModule;

/// <summary>A place above each cell of the window. It stays where it is, however the reels turn.</summary>
static class CellLayout
{
    /// <summary>Lays a layout's places over the window's symbols, and makes those that it lacks.</summary>
    /// <returns>Reel by reel.</returns>
    public static SceneObject[] Lay(SceneObject layout)
    {
        var symbols = SlotsMachine.Instance.SlotModule_GetWindowSymbols();
        while (layout.Children.Count < symbols.Length)
            layout.Child($"Cell {layout.Children.Count}");
        foreach (var (place, symbol) in layout.Children.Zip(symbols))
            (place.Size, place.Position) = (
                symbol.Owner.Size,
                symbol.Owner.Position - (symbol.Owner.FindUp<SlotModule_Reel>()?.Slide ?? default)
            );
        return [.. layout.Children.Take(symbols.Length)];
    }
}
