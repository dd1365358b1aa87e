public readonly record struct NumberKit(double Min, double Max, double Current);

/// <summary>Chooses a number with a plus and a minus button, each usable as long as there is a way.</summary>
public sealed class NumberAdjustmentTool : Component
{
    public required Button Minus { get; init; }

    public required Button Plus { get; init; }

    public required Label Text { get; init; }

    public readonly DoubleEvent _OnPassFinalNumEvent = new();

    /// <summary>The step of one press.</summary>
    public double Number = 1;

    NumberKit _kit;

    public double FinalNum
    {
        get;
        set
        {
            field = Math.Clamp(value, _kit.Min, _kit.Max);
            Text.Text = $"{field:N0}";
            (Minus.Usable, Plus.Usable) = (field > _kit.Min, field < _kit.Max);
            _OnPassFinalNumEvent.Raise(field);
        }
    }

    public void Init(NumberKit data)
    {
        _kit = data;
        FinalNum = data.Current;
    }

    /// <param name="type">"+" or "-".</param>
    public void GetMethodType(string type) => FinalNum += type == "+" ? Number : -Number;
}
