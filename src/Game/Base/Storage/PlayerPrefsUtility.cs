/*
 * Saving turns a value into text and ends in Write, the one place that touches the store for a
 * save; loading checks that the key exists and then either builds a new value or fills the
 * caller's own. Keys are the uid directly followed by the name, so uid "42" and name "Bag" give
 * "42Bag". The uid must therefore be set before a player's records are loaded or saved. A record
 * has to be read with the same name, and the same choice of with or without uid, as it was
 * written.
 */
using System.Globalization;

/// <summary>
/// Turns records into text and keeps them: each player's own under the player's uid and the record's name, the device's
/// under the name alone.
/// </summary>
public static class PlayerPrefsUtility
{
    /// <summary>
    /// SaveArrayData writes this shape and LoadArrayData reads it back, so a change here also
    /// concerns arrays already stored.
    /// </summary>
    public sealed class Wrapper<T>
    {
        public T[] array = [];
    }

    /// <summary>Whose records are read and written.</summary>
    public static string uid
    {
        get => PlayerMemory.Current.Uid;
        // Going from one player to another also clears what PlayerMemory holds of the first;
        // stored records stay.
        set => PlayerMemory.Current.Uid = value;
    }

    /// <summary>
    /// Looked up on each use, because the store belongs to the current world and must not outlive
    /// it in a static field.
    /// </summary>
    static KeyValueStore Store => World.Current.Store;

    public static void SaveData<T>(T data, string dataName = "") => Write(uid + Name<T>(dataName), Text(data));

    /// <summary>
    /// Without a record this is default, so a stored 0 and a missing int look the same.
    /// </summary>
    public static T? LoadData<T>(string dataName = "") => Read<T>(uid + Name<T>(dataName));

    /// <summary>Takes over what was stored; members that the stored text lacks, and a record without any, stay as they are.</summary>
    public static void LoadDataOverwrite<T>(T data, string dataName = "")
        where T : class => Overwrite(data, uid + Name<T>(dataName));

    /// <summary>
    /// A struct has to come by ref: the form for classes would fill a boxed copy, and the caller
    /// would see no change.
    /// </summary>
    public static void LoadDataOverwrite<T>(ref T data, string dataName = "")
        where T : struct => Overwrite(ref data, uid + Name<T>(dataName));

    /// <summary>
    /// Gives the text as stored, the counterpart of SaveData with a string. The name is needed in
    /// full, since no type name stands in for it.
    /// </summary>
    public static string LoadDataString(string dataName) => Store.GetText(uid + dataName);

    public static void Delete(string dataName) => Store.Delete(uid + dataName);

    public static void SaveArrayData<T>(T[] data, string dataName = "") =>
        Write(uid + Name<T>(dataName), RecordJson.Write(new Wrapper<T> { array = data }));

    /// <summary>Null when nothing was stored.</summary>
    public static T[]? LoadArrayData<T>(string dataName) => Store.Has(uid + dataName) ? Read<Wrapper<T>>(uid + dataName)?.array : null;

    public static void SaveDataWithoutUid<T>(T data, string dataName = "") => Write(Name<T>(dataName), Text(data));

    public static void LoadDataOverwriteWithoutUid<T>(T data, string dataName = "")
        where T : class => Overwrite(data, Name<T>(dataName));

    public static void LoadDataOverwriteWithoutUid<T>(ref T data, string dataName = "")
        where T : struct => Overwrite(ref data, Name<T>(dataName));

    /// <summary>
    /// The key has no uid, so the map is shared by all players of the device. LoadDictionary turns
    /// keys back with Convert.ChangeType, which suits K such as string or int, but not an enum.
    /// </summary>
    public static void SaveDictionary<K, V>(Dictionary<K, V> dictionary, string dataName)
        where K : notnull => Write(dataName, JsonText.Write(dictionary));

    /// <summary>Null when nothing was stored.</summary>
    public static Dictionary<K, V>? LoadDictionary<K, V>(string dataName)
        where K : notnull =>
        JsonText
            .ReadMap(Store.GetText(dataName))
            ?.ToDictionary(
                static e => (K)Convert.ChangeType(e.Key, typeof(K), CultureInfo.InvariantCulture),
                static e => (V)RecordJson.Convert(e.Value, typeof(V), null)!
            );

    public static void SaveDicDataWithoutUid<V>(Dictionary<string, V> dictionary, string dataName) => SaveDictionary(dictionary, dataName);

    /// <summary>
    /// Fills the caller's own dictionary, so others who hold it see the new content. With nothing
    /// stored it keeps its entries; with a stored text that yields no map it ends up empty.
    /// </summary>
    public static void LoadDicDataOverwriteWithoutUid(Dictionary<string, object?> dictionary, string dataName)
    {
        if (!Store.Has(dataName))
            return;
        dictionary.Clear();
        foreach (var (key, value) in LoadDictionary<string, object?>(dataName) ?? [])
            dictionary[key] = value;
    }

    public static void SaveListDataWithoutUid<T>(List<T> list, string dataName) => Write(dataName, JsonText.Write(list));

    public static void LoadListDataOverwriteWithoutUid<T>(List<T> list, string dataName)
    {
        if (!Store.Has(dataName))
            return;
        // Cleared only once a record is known to exist, so defaults in the list survive a first
        // start.
        list.Clear();
        list.AddRange(Read<List<T>>(dataName) ?? []);
    }

    /// <summary>Numbers by key on one line, such as <c>a:15,b:20</c>.</summary>
    public static string GetLine(Dictionary<string, long> dictionary) =>
        string.Join(',', dictionary.Select(static e => string.Create(CultureInfo.InvariantCulture, $"{e.Key}:{e.Value}")));

    /// <summary>Reads such a line; a key that stands twice has its numbers added, and what is no number is left out.</summary>
    public static Dictionary<string, long> GetDicLong(string from)
    {
        // Keys must hold neither colon nor comma. "a:15,b:20,a:5" becomes six pieces, read in
        // pairs, and gives a = 20 and b = 20.
        var pieces = from.Split([':', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new Dictionary<string, long>();
        // The bound drops a last key without a number: "a:15,b" gives only a.
        for (var i = 0; i + 1 < pieces.Length; i += 2)
            if (long.TryParse(pieces[i + 1], CultureInfo.InvariantCulture, out var value))
                numbers[pieces[i]] = numbers.GetValueOrDefault(pieces[i]) + value;
        return numbers;
    }

    /// <summary>
    /// The short type name has no namespace or type arguments: List&lt;int&gt; and
    /// List&lt;string&gt; both give "List`1", so such records need names of their own.
    /// </summary>
    static string Name<T>(string given) => string.IsNullOrEmpty(given) ? typeof(T).Name : given;

    /// <summary>
    /// A string is stored bare, without quotes. Null is stored as the word null, so the key exists
    /// afterwards; only Delete removes it.
    /// </summary>
    static string Text<T>(T data) =>
        data switch
        {
            string text => text,
            null => "null",
            _ when typeof(T).IsPrimitive || typeof(T).IsEnum => JsonText.Write(data),
            _ => RecordJson.Write(data),
        };

    static T? Read<T>(string key) => Store.Has(key) ? RecordJson.Read<T>(Store.GetText(key)) : default;

    static void Overwrite(object record, string key)
    {
        if (Store.Has(key) && !RecordJson.Overwrite(record, Store.GetText(key)))
            Debug.LogErrorFormat("The stored record '{0}' can't be read", key);
    }

    /// <summary>
    /// Unlike the form for classes, this leaves the value as it was without a word in the log when
    /// the text can't be read.
    /// </summary>
    static void Overwrite<T>(ref T value, string key)
        where T : struct
    {
        if (Store.Has(key) && JsonText.TryRead(Store.GetText(key), out var stored))
            value = (T)RecordJson.Convert(stored, typeof(T), value)!;
    }

    static void Write(string key, string text)
    {
        // While AccountWipe has the memory sealed, saves are dropped silently, the device's
        // records included. Any new way of saving must pass through here, or a manager that ends
        // with the scene could bring the forgotten player back.
        if (PlayerMemory.Current.IsSealed)
            return;
        Store.Set(key, text);
        Store.Flush();
    }
}
