using System.Globalization;

/// <summary>A number that is typed, or raised and lowered by steps.</summary>
public sealed class HackerToolElement : Component
{
    public required int _addValueOnce;

    /// <summary>It is there, and has shown no number yet.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>With the number as text.</summary>
    public readonly StringEvent _OnValueEvent = new();

    /// <summary>With the whole number, after a step.</summary>
    public readonly IntEvent _OnUpdateEvent = new();

    public double CurValue { get; set; }

    /// <summary>Its name, and below that the field between its two buttons.</summary>
    /// <param name="set">Hears what stands in the field, whoever wrote it.</param>
    public static HackerToolElement Build(SceneObject page, string name, float x, float y, int step, Action<string> set)
    {
        const float wide = 250;
        var item = page.Child(name).At(x, y, wide, 68);
        item.Child("Name").At(0, 26, wide, 20).Write("", Styles.Small).Speak(name);
        var element = new HackerToolElement { _addValueOnce = step };
        var field = item.Field("0", 0, -7, 144, 40);
        element._OnValueEvent.To(field, static (f, text) => f.Text = text);
        element._OnInit.To(element, static e => e.Initialize(e.CurValue));
        item.Add(element);
        field.OnChange.To(element, static (e, text) => e.Read(text));
        field.OnChange.To(set);
        item.Button("−", Tone.Violet, -100, -7, 46, 40, 24).OnClick.To(element, static e => e.ClickLess());
        item.Button("+", Tone.Violet, 100, -7, 46, 40, 24).OnClick.To(element, static e => e.ClickPlus());
        return element;
    }

    protected override void Created() => _OnInit.Raise();

    public void Initialize(double value)
    {
        CurValue = value;
        _OnValueEvent.Raise(CurValue.ToString(CultureInfo.InvariantCulture));
    }

    public void ClickPlus() => Step(_addValueOnce);

    public void ClickLess() => Step(-_addValueOnce);

    public void UpdateCurValue()
    {
        Initialize(CurValue);
        _OnUpdateEvent.Raise((int)CurValue);
    }

    void Step(int value)
    {
        CurValue += value;
        UpdateCurValue();
    }

    /// <summary>What is no number leaves it as it was.</summary>
    void Read(string text)
    {
        if (double.TryParse(text, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value))
            CurValue = value;
    }
}
