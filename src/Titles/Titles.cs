/*
 * Finds each concrete subclass of SlotTitle in this assembly by reflection and creates one of
 * each, so a title needs a public constructor without parameters.
 */
namespace SlotModule;

/// <summary>Every title of this project.</summary>
public static class Titles
{
    public static readonly SlotTitle[] All =
    [
        .. typeof(Titles)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(SlotTitle)) && !type.IsAbstract)
            .Select(static type => (SlotTitle)Activator.CreateInstance(type)!),
    ];

    public static void AddTo(World world)
    {
        foreach (var title in All)
            title.AddTo(world);
    }
}
