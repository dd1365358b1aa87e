/*
 * Turns the loosely typed values of a parsed reply into the type a caller asks for; the Reply
 * extensions build on it. The getters of numbers and bools ask Has whether anything is there, then
 * pass the value to a converter that goes through Number. Array uses the same converters item by
 * item. Nothing is kept between calls, and numbers are read and written in the invariant culture.
 */
using System.Globalization;

/// <summary>
/// Reads typed values out of a server's reply. What is missing, null or empty reads as -1, false, the empty text or null;
/// what is there and does not convert is an error.
/// </summary>
public static class JsonValueCheck
{
    /// <summary>
    /// A text must be a whole number: "12" and " 12 " give 12, but "12.00" throws. Reply.Int goes
    /// through Getdouble and so takes all three.
    /// </summary>
    public static int GetInt(Dictionary<string, object?> dic, string key, bool isError = true) =>
        Has(dic, key, out var value) ? ToInt(value) : -1;

    public static long GetLong(Dictionary<string, object?> dic, string key, bool isError = true) =>
        Has(dic, key, out var value) ? ToLong(value) : -1;

    public static float Getfloat(Dictionary<string, object?> dic, string key, bool isError = true) => (float)Getdouble(dic, key);

    public static double Getdouble(Dictionary<string, object?> dic, string key, bool isError = true) =>
        Has(dic, key, out var value) ? ToDouble(value) : -1;

    /// <summary>
    /// The number 1 and the text "true" are true, but the text "1" throws; Reply.Flag handles
    /// numeric texts before it calls this.
    /// </summary>
    public static bool GetBool(Dictionary<string, object?> dic, string key, bool isError = true) =>
        Has(dic, key, out var value) && ToBool(value);

    public static string GetString(Dictionary<string, object?>? dic, string key, bool isError = true) => Text(dic?.GetValueOrDefault(key));

    public static T[]? GetArray<T>(Dictionary<string, object?> dic, string key, bool isError = true) =>
        Has(dic, key, out var value) ? Array<T>(value) : null;

    /// <summary>Null where there is no such map.</summary>
    public static Dictionary<K, V>? GetDictionary<K, V>(Dictionary<string, object?> dic, string key, bool isError = true)
        where K : notnull => dic.GetValueOrDefault(key) as Dictionary<K, V>;

    /// <summary>
    /// A key whose value is null or "" counts too. Reply.Take for texts needs that, so that an
    /// empty text can replace the old one.
    /// </summary>
    public static bool CheckKey(Dictionary<string, object?> dic, string key, bool isError = true) => dic.ContainsKey(key);

    /// <summary>
    /// The items must be references: a List&lt;int&gt; or a plain text is refused. Null must be
    /// kept out beforehand, as Has does for GetArray.
    /// </summary>
    public static T[] Array<T>(object obj) =>
        obj is not IEnumerable<object?> items
            ? throw new InvalidCastException($"a list was expected, not {obj.GetType().Name}")
            : [.. items.Select(static item => (T)Element(typeof(T), item)!)];

    /// <summary>
    /// Here null becomes 0, false or "", not -1, and "" among numbers throws. In a list of maps, an
    /// item of another kind becomes null.
    /// </summary>
    static object? Element(Type kind, object? item) =>
        kind switch
        {
            _ when kind == typeof(int) => ToInt(item),
            _ when kind == typeof(long) => ToLong(item),
            _ when kind == typeof(float) => (float)ToDouble(item),
            _ when kind == typeof(double) => ToDouble(item),
            _ when kind == typeof(bool) => ToBool(item),
            _ when kind == typeof(string) => Text(item),
            _ when kind == typeof(Dictionary<string, object?>) => item as Dictionary<string, object?>,
            _ => item,
        };

    /// <summary>
    /// A text of blanks passes as present, and then fails in the number and bool converters.
    /// </summary>
    static bool Has(Dictionary<string, object?> dic, string key, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out object? value) =>
        dic.TryGetValue(key, out value) && value is not null && value is not "";

    /// <summary>
    /// A fraction is rounded, halves to the even neighbour (2.5 gives 2); a number outside the
    /// range of int throws.
    /// </summary>
    static int ToInt(object? value) => Convert.ToInt32(Number(value), CultureInfo.InvariantCulture);

    static long ToLong(object? value) => Convert.ToInt64(Number(value), CultureInfo.InvariantCulture);

    static double ToDouble(object? value) => Convert.ToDouble(Number(value), CultureInfo.InvariantCulture);

    static bool ToBool(object? value) =>
        value is string text ? bool.Parse(text.Trim()) : Convert.ToBoolean(Number(value), CultureInfo.InvariantCulture);

    static object? Number(object? value) =>
        value is string text ? text.Trim()
        : value is null or IConvertible ? value
        : throw new InvalidCastException($"{value.GetType().Name} is no number");

    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
