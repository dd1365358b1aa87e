using System.Globalization;
using SkiaSharp;

/// <summary>Gives a text one of several looks by its key.</summary>
public sealed class TextTypeControl : Component
{
    public TextTypeParameter? parameter;

    public required Label text { get; init; }

    /// <summary>A key without a look leaves the text as it is.</summary>
    public string SelectType
    {
        get;
        set
        {
            field = value;
            UpdateTextType();
        }
    } = "0";

    public void SetIndexKey(string key) => SelectType = key;

    public void SetIndexKey(int index) => SelectType = index.ToString(CultureInfo.InvariantCulture);

    public void UpdateTextType()
    {
        if (parameter?.GetValue(SelectType) is not { _key: not null } look)
            return;
        var (colors, outline) = (look._colorData, look._outlineData);
        text.Style = text.Style with
        {
            Color = colors._firstColor,
            LowerColor = colors._secondColor == colors._firstColor ? null : colors._secondColor,
            Outline = Math.Max(outline._effectDistance.X, outline._effectDistance.Y),
            OutlineColor = outline._effectColor,
            Shadow = look._shadowData._effectColor.Alpha / 255f,
        };
    }
}
