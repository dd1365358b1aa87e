using SlotModule;
using Zelk.Sheets;

/// <summary>Every title with its scenes.</summary>
public static class Titles
{
    public static void AddTo(World world)
    {
        Add(world, Games.Dunmora, new DunmoraTheme(), DunmoraScene.Build);
        Add(world, Games.Ostrevy, new OstrevyTheme(), OstrevyScene.Build);
    }

    static void Add(World world, string gameId, SlotTheme theme, Action<SlotParts> own)
    {
        SlotTheme.Add(gameId, theme);
        var game = GameTables.Games.Find(gameId)!;
        world.Scenes.Add(game.BundleName, scene => SlotScene.Build(scene, gameId, theme, SlotType.MainGame, own));
        world.Scenes.Add(game.FreeGameBundleName, scene => SlotScene.Build(scene, gameId, theme, SlotType.FreeGame, own));
    }
}
