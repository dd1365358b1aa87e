/// <summary>The managers that a world has one of. Whoever stands above can be found by what he does, without being known.</summary>
public sealed class Singles
{
    readonly List<Place> _places = [];

    internal abstract class Place
    {
        protected Place() => World.Current.Of<Singles>()._places.Add(this);

        public Component? Holder { get; set; }
    }

    /// <summary>The manager that serves as this; null when there is none.</summary>
    public static T? Find<T>()
        where T : class
    {
        if (!World.IsRunning)
            return null;
        foreach (var place in World.Current.Of<Singles>()._places)
            if (place.Holder is T found && place.Holder.Exists())
                return found;
        return null;
    }
}

/// <summary>Where one kind of manager has its only instance. The place ends with its world.</summary>
public static class Single<T>
    where T : Component
{
    sealed class Own : Singles.Place;

    /// <summary>Null when there is none, and when no game runs.</summary>
    public static T? Holder => World.IsRunning ? (T?)World.Current.Of<Own>().Holder : null;

    public static bool IsTaken => Holder.Exists();

    public static void Take(T manager) => World.Current.Of<Own>().Holder = manager;

    /// <summary>Takes the place, or says in the log that somebody has it.</summary>
    public static bool TakeOrSay(T manager)
    {
        if (IsTaken)
        {
            World.Current.Log.Error($"{typeof(T).FullName} is a singleton! There is already an instance in the scene.");
            return false;
        }

        Take(manager);
        return true;
    }

    /// <summary>Takes the place, outlives the scene, and is told of every scene that ends.</summary>
    public static void TakeForGood(T manager, Action<Scene> unloaded)
    {
        var scenes = World.Current.Scenes;
        scenes.Unloaded.Add(unloaded);
        scenes.Unloaded.Add(LetGo);
        Take(manager);
        manager.Owner.Name += "DT";
        scenes.Keep(manager.Owner);
    }

    /// <summary>Ends what <see cref="TakeForGood"/> began; a copy has nothing to end.</summary>
    public static void GiveUp(T manager, Action<Scene> unloaded)
    {
        if (Holder != manager)
            return;
        Free();
        World.Current.Scenes.Unloaded.Remove(unloaded);
        World.Current.Scenes.Unloaded.Remove(LetGo);
    }

    public static void Free() => World.Current.Of<Own>().Holder = null;

    static void LetGo(Scene ended)
    {
        if (Holder is { } survivor)
            SurvivorEvents.LetGo(survivor);
    }
}
