/*
 * Stores values by key and replays one on demand as a typed event. The caller sets Key, which the
 * Set methods and Play all use, stores a value, and later calls Play with the name of a type. One
 * dictionary holds the values whichever setter stored them, so the type is chosen at the replay
 * and not at the storing: Play converts the value and raises the event of the type asked for.
 */
using System.Globalization;

/// <summary>Keeps values under a key and gives them out again, in whatever type is asked for.</summary>
public sealed class ParameterRepeater : Component
{
    public enum Type
    {
        Int,
        Float,
        Double,
        Long,
        String,
    }

    public readonly IntEvent OnIntEvent = new();
    public readonly FloatEvent OnFloatEvent = new();
    public readonly DoubleEvent OnDoubleEvent = new();
    public readonly LongEvent OnLongEvent = new();
    public readonly StringEvent OnStringEvent = new();

    /// <summary>
    /// One slot for each key: a later Set under the same key replaces the earlier value, even one
    /// of another type.
    /// </summary>
    readonly Dictionary<string, object> repeater = [];
    string key = "";

    public string Key
    {
        set => key = value;
    }

    public void SetInt(int value) => repeater[key] = value;

    public void SetFloat(float value) => repeater[key] = value;

    public void SetDouble(double value) => repeater[key] = value;

    public void SetLong(long value) => repeater[key] = value;

    public void SetString(string value) => repeater[key] = value;

    /// <summary>Raises the event of that type; a text that is no such number raises nothing.</summary>
    public void Play(string type)
    {
        // A key under which nothing was stored ends here, with neither an event nor a log entry.
        if (!repeater.TryGetValue(key, out var value))
            return;
        try
        {
            // The names must match exactly, capitals included; "int" fits no case and raises
            // nothing.
            switch (type)
            {
                case nameof(Type.Int):
                    // A fractional number is rounded, halves to the even neighbour, so a stored
                    // 2.5 gives 2 and 3.5 gives 4. The text "2.5" is no whole number and ends in
                    // the catch below. The invariant culture reads and writes the decimal point
                    // alike under each language setting.
                    OnIntEvent.Raise(Convert.ToInt32(value, CultureInfo.InvariantCulture));
                    break;
                case nameof(Type.Float):
                    OnFloatEvent.Raise(Convert.ToSingle(value, CultureInfo.InvariantCulture));
                    break;
                case nameof(Type.Double):
                    OnDoubleEvent.Raise(Convert.ToDouble(value, CultureInfo.InvariantCulture));
                    break;
                case nameof(Type.Long):
                    OnLongEvent.Raise(Convert.ToInt64(value, CultureInfo.InvariantCulture));
                    break;
                case nameof(Type.String):
                    OnStringEvent.Raise(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
                    break;
            }
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Debug.LogErrorFormat("The value of '{0}' is no {1}", key, type);
        }
    }
}
