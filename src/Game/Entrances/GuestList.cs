/// <summary>Who is let into scenes that don't know him. The lists are written when the program starts.</summary>
/// <typeparam name="T">What the guests find there.</typeparam>
public sealed class GuestList<T>
{
    readonly List<Action<T>> _guests = [];

    public void Add(Action<T> guest) => _guests.Add(guest);

    public static void LetIn(T parts)
    {
        foreach (var guest in World.Current.Of<GuestList<T>>()._guests)
            guest(parts);
    }
}
