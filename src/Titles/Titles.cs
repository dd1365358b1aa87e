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
        var (game, sheet) = (GameTables.Games.Find(gameId)!, SlotSheets.Find(gameId)!);
        AddScene(game.BundleName, SlotType.MainGame);
        AddScene(game.FreeGameBundleName, SlotType.FreeGame);

        void AddScene(string name, SlotType type) => world.Scenes.Add(name, scene => SlotScene.Build(scene, gameId, theme, type, own),
            preparation => theme.Prepare(sheet, type == SlotType.FreeGame, preparation));
    }
}
