public abstract class MonoSingletonBase : Component;

/// <summary>
/// A manager of which a scene has one. The first registers itself; a second one says so in the log and lives on
/// unregistered.
/// </summary>
public abstract class MonoSingleton<T> : MonoSingletonBase where T : MonoSingleton<T>
{
    public static T Instance { get; private set; } = null!;

    public static bool IsExist() => Instance.Exists();

    protected override void Created()
    {
        if (IsExist())
        {
            SingletonLog.Duplicate(typeof(T));
            return;
        }

        Instance = (T)this;
    }

    protected override void Destroyed() => Instance = null!;
}

public abstract class GameBaseProxy<ChildType> : MonoSingleton<ChildType> where ChildType : GameBaseProxy<ChildType>;

static class SingletonLog
{
    public static void Duplicate(Type type) =>
        World.Current.Log.Error($"{type.FullName} is a singleton! There is already an instance in the scene.");
}
