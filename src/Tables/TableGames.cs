/*
 * Finds the concrete game types of this assembly by reflection, makes one of each when the class
 * is first used, and registers hall and games with a world.
 */
namespace BetGameModule;

/// <summary>Every game at tables, and their hall.</summary>
public static class TableGames
{
    public static readonly TableGame[] All = Each<TableGame>();

    /// <summary>Those that one plays alone.</summary>
    public static readonly SoloGame[] Alone = Each<SoloGame>();

    public static void AddTo(World world)
    {
        world.Scenes.Add("MachineHall_Bet", TableHall.Build, static _ => TableHall.Prepare());
        foreach (var game in All)
            game.AddTo(world);
        foreach (var game in Alone)
            game.AddTo(world);
    }

    /// <summary>
    /// Each type found needs a public constructor without parameters, else CreateInstance throws
    /// and the whole class fails to initialise.
    /// </summary>
    static T[] Each<T>() =>
        [
            .. typeof(TableGames)
                .Assembly.GetTypes()
                .Where(static type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
                .Select(static type => (T)Activator.CreateInstance(type)!),
        ];
}
