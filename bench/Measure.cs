using System.Globalization;

namespace Zelk.Bench;

/// <summary>A value that must not be past its limit.</summary>
public readonly record struct Measure(string Name, double Value, double Limit)
{
    public bool Holds => Value <= Limit;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Name} {Value:0.###} {Limit:0.###}{(Holds ? "" : " PAST ITS LIMIT")}");
}
