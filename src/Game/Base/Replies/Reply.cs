using System.Globalization;

/// <summary>
/// Reads what a server has sent. One rule for all: a value that is missing, null or empty reads as an empty text, -1, false,
/// an empty list or no map, and takes nobody's place. One that can't be what it is asked for is an error, for which the whole answer is
/// lost; but money may come as "12.00", and of what is counted there may be more than fits.
/// </summary>
public static class Reply
{
    public static bool Has(this Dictionary<string, object?>? reply, string key) => reply?.GetValueOrDefault(key) is not (null or "");

    public static string Text(this Dictionary<string, object?>? reply, string key) => JsonValueCheck.GetString(reply, key);

    public static int Int(this Dictionary<string, object?>? reply, string key) =>
        (int)Math.Clamp(Math.Round(reply.Number(key)), int.MinValue, int.MaxValue);

    public static long Long(this Dictionary<string, object?>? reply, string key) =>
        reply is null ? -1
        : reply.GetValueOrDefault(key) is string text && text.Contains('.') ? (long)Math.Round(reply.Number(key))
        : JsonValueCheck.GetLong(reply, key);

    public static double Number(this Dictionary<string, object?>? reply, string key) =>
        reply is null ? -1 : JsonValueCheck.Getdouble(reply, key);

    /// <summary>Some servers say "0" and "1".</summary>
    public static bool Flag(this Dictionary<string, object?>? reply, string key) =>
        reply?.GetValueOrDefault(key) is string text && double.TryParse(text, CultureInfo.InvariantCulture, out var number)
            ? number != 0
            : reply is not null && JsonValueCheck.GetBool(reply, key);

    /// <summary>With a value of its own for a key that is not there at all.</summary>
    public static int Int(this Dictionary<string, object?>? reply, string key, int missing) =>
        reply?.ContainsKey(key) is true ? reply.Int(key) : missing;

    /// <summary>For what is counted: many servers leave out what is none.</summary>
    public static int Whole(this Dictionary<string, object?>? reply, string key) => Math.Max(0, reply.Int(key));

    /// <summary>The same for money, of which there may be more than two thousand million.</summary>
    public static double Amount(this Dictionary<string, object?>? reply, string key) => Math.Max(0, reply.Number(key));

    /// <summary>Money that isn't told, or told as nothing, is what the caller says: nobody has -1 chips.</summary>
    public static double Number(this Dictionary<string, object?>? reply, string key, double missing) =>
        reply.Has(key) ? reply.Number(key) : missing;

    public static Dictionary<string, object?>? Map(this Dictionary<string, object?>? reply, string key) =>
        reply is null ? null : JsonValueCheck.GetDictionary<string, object?>(reply, key);

    public static T[] List<T>(this Dictionary<string, object?>? reply, string key) =>
        reply.Has(key) ? JsonValueCheck.GetArray<T>(reply!, key)! : [];

    public static Dictionary<string, object?>[] Maps(this Dictionary<string, object?>? reply, string key) =>
        reply.List<Dictionary<string, object?>>(key);

    /// <summary>Takes the value over where there is one.</summary>
    public static void Take(this Dictionary<string, object?> reply, string key, ref int field)
    {
        if (reply.Has(key))
            field = reply.Int(key);
    }

    public static void Take(this Dictionary<string, object?> reply, string key, ref long field)
    {
        if (reply.Has(key))
            field = reply.Long(key);
    }

    public static void Take(this Dictionary<string, object?> reply, string key, ref float field)
    {
        if (reply.Has(key))
            field = JsonValueCheck.Getfloat(reply, key);
    }

    public static void Take(this Dictionary<string, object?> reply, string key, ref double field)
    {
        if (reply.Has(key))
            field = reply.Number(key);
    }

    public static void Take(this Dictionary<string, object?> reply, string key, ref bool field)
    {
        if (reply.Has(key))
            field = reply.Flag(key);
    }

    /// <summary>For a text, being empty is a value too.</summary>
    public static void Take(this Dictionary<string, object?> reply, string key, ref string field)
    {
        if (JsonValueCheck.CheckKey(reply, key))
            field = reply.Text(key);
    }
}
