/// <summary>The scenes of fish machines, for the list of all scenes.</summary>
public static class FishGames
{
    public static void AddTo(World world)
    {
        world.Scenes.Add("MachineHall_Fish", FishHall.Build, FishHallLook.Prepare);
        foreach (var game in Games.All.OfType<FishGame>())
        {
            GamePictures.Give(game.Id, FishLook.PaintPicture);
            world.Scenes.Add(GameTables.Games.Find(game.Id)!.BundleName, FishScene.Build, FishLook.Prepare);
        }
    }
}
