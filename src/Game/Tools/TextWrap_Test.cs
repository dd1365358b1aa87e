/// <summary>Grows with its text as far as it may, and then by lines.</summary>
public sealed class TextWrap_Test : Component
{
    /// <summary>What is wider takes <see cref="InitSizeDelta"/>, and falls into lines there.</summary>
    public int _WidthLength { get; init; }

    public Vector2 InitSizeDelta { get; init; }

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
                Extra = new(36, 20),
            }
        );
        return item.Add(
            new TextWrap_Test
            {
                _uiText = item.Write("", Styles.Reading.Sized(20)),
                _WidthLength = 440,
                InitSizeDelta = new(440, 60),
            }
        );
    }

    public void Initialize(string message)
    {
        var fitter = Get<Fitter>()!;
        (fitter.Width, _uiText.Text) = (true, message);
        if (GetPreferredSize(Owner).Width > _WidthLength)
            (fitter.Width, Owner.Size) = (false, InitSizeDelta);
    }

    /// <summary>Its width and height, as its layout wants them now.</summary>
    public static (float Width, float Height) GetPreferredSize(SceneObject obj)
    {
        obj.Arrange();
        return (HandleSelfFittingAlongAxis(0, obj), HandleSelfFittingAlongAxis(1, obj));
    }

    /// <param name="axis">0 for the width, 1 for the height.</param>
    public static float HandleSelfFittingAlongAxis(int axis, SceneObject obj) => axis == 0 ? obj.Size.X : obj.Size.Y;
}
