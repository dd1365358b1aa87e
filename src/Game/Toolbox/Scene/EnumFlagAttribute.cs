/// <summary>Marks an enumeration whose values are combined.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagAttribute(string enumName = "") : Attribute
{
    public string enumName = enumName;
}
