/// <summary>
/// Multiplies each number it is given by a stored factor and raises the product. Set the factor
/// first, as changing it raises nothing: with 2.5 stored, setting Int to 4 raises 10.
/// </summary>
public sealed class MultipleCalculator : Component
{
    public double _multiple = 1;
    public readonly DoubleEvent _OnValue = new();

    public int MultipleInt
    {
        set => _multiple = value;
    }

    public float MultipleFloat
    {
        set => _multiple = value;
    }

    public double Multiple
    {
        set => _multiple = value;
    }

    public int Int
    {
        set => Double = value;
    }

    public float Float
    {
        set => Double = value;
    }

    public double Double
    {
        set => _OnValue.Raise(_multiple * value);
    }
}
