namespace socket.io;

/// <summary>A manager of which a scene has one, among those of the sockets.</summary>
public abstract class MonoSingleton<T> : global::MonoSingleton<T>
    where T : MonoSingleton<T>;
