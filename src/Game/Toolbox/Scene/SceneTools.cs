/*
 * Holds small scene helpers that others drive through events and plain method calls. The largest,
 * ParameterRepeater, needs its Key first: the setters store under it, and Play looks the value up,
 * converts it to the named type and raises the matching event. The rest announce the device's
 * model, arrange layouts on demand and reset a rotation.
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
    /// One value for each key, whatever its type: a SetString after a SetInt under the same key
    /// replaces the number.
    /// </summary>
    readonly Dictionary<string, object> repeater = [];
    string key = "";

    /// <summary>
    /// Chooses the entry for the setters and for Play alike, and stays chosen until it is set
    /// again.
    /// </summary>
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
        // A key that was never stored is passed over without a log entry.
        if (!repeater.TryGetValue(key, out var value))
            return;
        try
        {
            // The name must match the enumeration's spelling exactly; "int" or an unknown name
            // raises nothing and logs nothing.
            switch (type)
            {
                case nameof(Type.Int):
                    // Fractions round to the nearest whole number, and halves to the even one, so
                    // a stored 2.5 gives 2 and 3.5 gives 4. A text "2.5" is no whole number and
                    // ends in the log, as does a long beyond the range of int.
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
                    // The invariant culture writes 1.5 with a point, whatever language the machine
                    // uses.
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

/// <summary>Tells the model of the machine.</summary>
public sealed class DeviceModel : Component
{
    public readonly StringEvent OnDeviceEvent = new();

    protected override void Created() => OnDeviceEvent.Raise(World.Device.Model);
}

/// <summary>Brings layouts up to date before their turn in the frame.</summary>
public sealed class ForceRebuildLayoutControl : Component
{
    public SceneObject rctLayout
    {
        // Falls back to the owner while nothing is set, without storing it.
        get => field ?? Owner;
        set;
    } = null!;

    public void ResetDefaultLayoutByForceRebuild() => rctLayout.Arrange();

    /// <summary>
    /// Arranges the given object and leaves rctLayout as it is.
    /// </summary>
    public void ResetLayoutByForceRebuild(SceneObject rect) => rect.Arrange();

    /// <summary>
    /// Moves it back vertically only; X and Z stay.
    /// </summary>
    public void ResetLayoutRectTransformY() => rctLayout.LocalPosition = rctLayout.LocalPosition with { Y = 0 };
}

/// <summary>Straightens its object.</summary>
public sealed class RectTransformController : Component
{
    /// <summary>
    /// Local only, so a turned parent still turns it.
    /// </summary>
    public void ResetRotation() => Owner.LocalRotation = Quaternion.Identity;
}

/// <summary>Marks an enumeration whose values are combined.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagAttribute(string enumName = "") : Attribute
{
    public string enumName = enumName;
}
