/// <summary>Where each kind of manager has its one instance. The places end with their world.</summary>
static class Single<T> where T : Component
{
    sealed class Place
    {
        public T? Holder;
    }

    /// <summary>Null when there is none, and when no game runs.</summary>
    public static T? Holder => World.IsRunning ? World.Current.Of<Place>().Holder : null;

    public static bool IsTaken => Holder.Exists();

    public static void Take(T manager) => World.Current.Of<Place>().Holder = manager;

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

    public static void Free() => World.Current.Of<Place>().Holder = null;
}
