/// <summary>Shows as much of a text as its weight allows.</summary>
public sealed class TextLength : Component
{
    public int _length;
    public Label? _uiText;
    public string _suffix = "...";

    public void Initialize(string message) => _uiText!.Text = _TextChange(message);

    public string _TextChange(string message) => TextFit.Cut(message, _length, _suffix);
}
