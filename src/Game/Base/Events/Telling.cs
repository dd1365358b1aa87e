public static class Telling
{
    /// <summary>Nothing is told of what there is none of.</summary>
    public static void RaiseSome(this IntEvent told, int count)
    {
        if (count > 0)
            told.Raise(count);
    }

    public static void RaiseOr<T>(this SceneEvent<T> told, SceneEvent none, T value, bool isThere)
    {
        if (isThere)
            told.Raise(value);
        else
            none.Raise();
    }
}
