/// <summary>Sets a text's colour from its written form.</summary>
public sealed class TextColorCtrl : Component
{
    public Label? _text;

    public void Color(string hex)
    {
        if (_text is not null && MarkedText.TryColor(hex, out var color))
            _text.Color = color;
    }
}
