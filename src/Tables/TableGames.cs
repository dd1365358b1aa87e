namespace BetGameModule;

/// <summary>Every game at tables, and their hall.</summary>
public static class TableGames
{
    public static readonly TableGame[] All = [.. typeof(TableGames).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(TableGame)) && !type.IsAbstract)
        .Select(static type => (TableGame)Activator.CreateInstance(type)!)];

    public static void AddTo(World world)
    {
        world.Scenes.Add("MachineHall_Bet", TableHall.Build, static _ => TableHall.Prepare());
        foreach (var game in All) game.AddTo(world);
    }
}
