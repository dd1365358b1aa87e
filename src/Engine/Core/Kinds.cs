using System.Collections.Concurrent;

namespace Zelk.Engine;

/// <summary>
/// Whether a component is what somebody looks for, remembered by its type. A scene has thousands of components of hundreds of
/// types, and is searched for hundreds more: the runtime's own memory is too small for that, and without it the answer takes
/// long.
/// </summary>
static class Kinds
{
    static readonly ConcurrentDictionary<Type, int> Numbers = [];
    static int _last;

    public static int NumberOf(Type type) => Numbers.GetOrAdd(type, static _ => Interlocked.Increment(ref _last));
}

/// <summary>The answers for what is looked for.</summary>
static class Kinds<T>
    where T : class
{
    const byte No = 1,
        Yes = 2;

    static byte[] _known = [];

    public static bool Has(Component component)
    {
        var (known, number) = (_known, component.KindNumber);
        return number < known.Length && known[number] != 0 ? known[number] == Yes : Ask(component, number);
    }

    static bool Ask(Component component, int number)
    {
        var known = _known;
        if (number >= known.Length)
            Array.Resize(ref known, Math.Max(number + 1, known.Length * 2));
        known[number] = IsKind(component) ? Yes : No;
        _known = known;
        return known[number] == Yes;
    }

    /// <summary>Each kind is asked for once with every type, and for a class the runtime takes ten times as long to answer.</summary>
    static bool IsKind(Component component)
    {
        if (typeof(T).IsInterface)
            return component is T;
        var type = component.GetType();
        return type == typeof(T) || (!typeof(T).IsSealed && type.IsSubclassOf(typeof(T)));
    }
}
