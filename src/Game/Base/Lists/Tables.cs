/// <summary>Lookups in authored tables: the first entry with the key counts, compared exactly.</summary>
static class Tables
{
    public static T? First<T, TKey>(this T[] table, TKey key, Func<T, TKey> keyOf)
        where T : class
    {
        foreach (var entry in table)
            if (EqualityComparer<TKey>.Default.Equals(keyOf(entry), key))
                return entry;
        return null;
    }
}
