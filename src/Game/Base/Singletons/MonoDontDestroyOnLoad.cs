public abstract class MonoDontDestroyOnLoadBase : Component;

/// <summary>A manager that outlives its scene. A second one says so in the log and lives on unregistered.</summary>
public abstract class MonoDontDestroyOnLoad<T> : MonoDontDestroyOnLoadBase where T : MonoDontDestroyOnLoad<T>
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
        World.Scenes.Keep(Owner);
    }

    protected override void Destroyed() => Instance = null!;
}
