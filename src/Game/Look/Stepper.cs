/// <summary>An amount between two buttons that lower and raise it.</summary>
public sealed class Stepper : Component
{
    public required Button Less { get; init; }

    public required Button More { get; init; }

    public required Label Text { get; init; }

    public readonly DoubleEvent OnChange = new();

    /// <summary>
    /// Setting a limit neither clamps the present value nor updates the buttons; only setting Value
    /// does. Clamp throws when Min is above Max.
    /// </summary>
    public double Min;
    public double Max = double.MaxValue;
    public double Step = 1;

    /// <summary>
    /// With Max 12 and Step 5, raising 10 asks for 15, keeps 12 and disables More.
    /// </summary>
    public double Value
    {
        get;
        set
        {
            field = Math.Clamp(value, Min, Max);
            Text.Text = $"{field:N0}";
            (Less.Usable, More.Usable) = (field > Min, field < Max);
            // Comes last, so listeners find text and buttons up to date. It is raised even if the
            // amount stayed the same.
            OnChange.Raise(field);
        }
    }
}

public static partial class Kit
{
    /// <summary>
    /// The text stays empty until the caller sets Value, best after the limits.
    /// </summary>
    public static Stepper Stepper(this SceneObject parent, float x, float y, float width)
    {
        var item = parent.Child("Stepper").At(x, y, width, 44);
        item.Draw(Look.Pill);
        var stepper = item.Add(
            new Stepper
            {
                Less = item.Button("−", Tone.Violet, 24 - width / 2, 0, 48, 44, 26),
                More = item.Button("+", Tone.Violet, width / 2 - 24, 0, 48, 44, 26),
                Text = item.Child("Value").Fill(52, 0, 52, 0).Write("", Styles.Text.Sized(20)),
            }
        );
        stepper.Less.OnClick.To(stepper, static s => s.Value -= s.Step);
        stepper.More.OnClick.To(stepper, static s => s.Value += s.Step);
        return stepper;
    }
}
