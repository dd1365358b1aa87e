namespace socket.io;

public abstract class MonoSingletonBase : Component;

/// <summary>A manager of which a scene has one, among those of the sockets.</summary>
public abstract class MonoSingleton<T> : MonoSingletonBase
    where T : MonoSingleton<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created() => Single<T>.TakeOrSay((T)this);

    protected override void Destroyed() => Single<T>.Free();
}
