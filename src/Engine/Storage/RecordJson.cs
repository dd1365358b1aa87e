using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Zelk.Engine;

/// <summary>Has a field that is not public stored with its record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

/// <summary>Keeps a public field out of the stored record.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>
/// Records to and from JSON by field name. Loading writes over an existing record and leaves alone what the text lacks.
/// Dictionaries and events are not part of a record.
/// </summary>
public static class RecordJson
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();

    public static string Write(object record) => JsonText.Write(record is string ? record : ToMap(record));

    /// <summary>The record's fields in the order in which they are declared, the base's first.</summary>
    public static Dictionary<string, object?> ToMap(object record)
    {
        var map = new Dictionary<string, object?>();
        foreach (var field in Fields(record.GetType()))
            map[field.Name] = field.GetValue(record);
        return map;
    }

    /// <summary>False when the text is no JSON object; the record is then untouched.</summary>
    public static bool Overwrite(object record, string text)
    {
        if (JsonText.ReadMap(text) is not { } map)
            return false;
        Overwrite(record, map);
        return true;
    }

    public static void Overwrite(object record, Dictionary<string, object?> map)
    {
        foreach (var field in Fields(record.GetType()))
            if (map.TryGetValue(field.Name, out var value))
                field.SetValue(record, Convert(value, field.FieldType, field.GetValue(record)));
    }

    /// <summary>A new value of the kind; its default where the stored one does not fit.</summary>
    public static T? Read<T>(string text) => JsonText.TryRead(text, out var value) ? (T?)Convert(value, typeof(T), null) : default;

    public static object? Convert(object? value, Type kind, object? old)
    {
        kind = Nullable.GetUnderlyingType(kind) ?? kind;
        if (kind == typeof(object))
            return value;
        if (kind == typeof(string))
            return value as string ?? (value is null ? old ?? "" : System.Convert.ToString(value, CultureInfo.InvariantCulture));
        if (kind == typeof(bool))
            return value is bool flag ? flag
                : value is long number ? number != 0
                : old ?? false;
        if (kind.IsEnum)
            return value is long member ? Enum.ToObject(kind, member) : old ?? Enum.ToObject(kind, 0);
        if (kind.IsPrimitive || kind == typeof(decimal))
            return Number(value, kind, old);
        if (value is List<object?> items && Items(items, kind) is { } list)
            return list;
        if (value is not Dictionary<string, object?> map)
            return old;
        var record = old ?? Activator.CreateInstance(kind);
        if (record is not null)
            Overwrite(record, map);
        return record;
    }

    static object? Items(List<object?> items, Type kind)
    {
        var isList = kind.IsGenericType && kind.GetGenericTypeDefinition() == typeof(List<>);
        if (!kind.IsArray && !isList)
            return null;
        var each = kind.IsArray ? kind.GetElementType()! : kind.GetGenericArguments()[0];
        var array = Array.CreateInstance(each, items.Count);
        for (var i = 0; i < items.Count; i++)
            array.SetValue(Convert(items[i], each, null), i);
        if (kind.IsArray)
            return array;
        var list = (IList)Activator.CreateInstance(kind)!;
        foreach (var item in array)
            list.Add(item);
        return list;
    }

    static object? Number(object? value, Type kind, object? old)
    {
        try
        {
            if (value is long or double)
                return System.Convert.ChangeType(value, kind, CultureInfo.InvariantCulture);
        }
        catch (OverflowException)
        {
            // A number that the field can't hold leaves it as it was.
        }

        return old ?? Activator.CreateInstance(kind);
    }

    static FieldInfo[] Fields(Type type) => Known.GetOrAdd(type, static t =>
        {
            var chain = new Stack<Type>();
            for (var at = t; at is not null && at != typeof(object); at = at.BaseType)
                chain.Push(at);
            return
            [
                .. chain
                    .SelectMany(static at =>
                        at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    )
                    .Where(IsStored),
            ];
        });

    static bool IsStored(FieldInfo field) =>
        (field.IsPublic || field.IsDefined(typeof(SavedAttribute)))
        && !field.IsDefined(typeof(NotSavedAttribute))
        && !field.IsInitOnly
        && !typeof(IDictionary).IsAssignableFrom(field.FieldType)
        && !typeof(SceneEventBase).IsAssignableFrom(field.FieldType)
        && !typeof(Delegate).IsAssignableFrom(field.FieldType);
}
