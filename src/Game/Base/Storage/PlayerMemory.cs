/// <summary>
/// What the game remembers of its player while it runs, one of each type. Another player finds nothing of it; what was
/// there before anybody had signed in is the first player's.
/// </summary>
public sealed class PlayerMemory
{
    readonly Dictionary<Type, object> _own = [];

    string _uid = "";

    /// <summary>Whose records are read and written.</summary>
    public string Uid
    {
        get => _uid;
        set
        {
            if (_uid.Length > 0 && value != _uid)
                _own.Clear();
            _uid = value;
        }
    }

    /// <summary>The player is being forgotten: nothing is written until the scene has gone.</summary>
    public bool IsSealed { get; set; }

    public static PlayerMemory Current => World.Current.Of<PlayerMemory>();

    public static T Of<T>()
        where T : class, new()
    {
        var own = Current._own;
        if (own.TryGetValue(typeof(T), out var found))
            return (T)found;
        var made = new T();
        own.Add(typeof(T), made);
        return made;
    }
}
