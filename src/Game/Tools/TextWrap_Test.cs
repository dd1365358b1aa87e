/// <summary>Grows with its text as far as it may, and then by lines.</summary>
public sealed class TextWrap_Test : Component
{
    const float _WidthLength = 440;

    public required Label _uiText { get; init; }

    public static TextWrap_Test Build(SceneObject page, float x, float y)
    {
        var item = page.Child("Bubble").At(x, y);
        item.Draw(Look.Well);
        item.Add(
            new Fitter
            {
                Width = true,
                Height = true,
                LargestWidth = _WidthLength,
                Extra = new(36, 20),
            }
        );
        return item.Add(new TextWrap_Test { _uiText = item.Write("", Styles.Reading.Sized(20)) });
    }

    public void Initialize(string message) => _uiText.Text = message;

    /// <summary>Its width and height, as its layout wants them now.</summary>
    public static (float Width, float Height) GetPreferredSize(SceneObject obj)
    {
        obj.Arrange();
        return (HandleSelfFittingAlongAxis(0, obj), HandleSelfFittingAlongAxis(1, obj));
    }

    /// <param name="axis">0 for the width, 1 for the height.</param>
    public static float HandleSelfFittingAlongAxis(int axis, SceneObject obj) => axis == 0 ? obj.Size.X : obj.Size.Y;
}
