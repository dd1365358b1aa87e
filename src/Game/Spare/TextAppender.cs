/// <summary>Adds lines to a text.</summary>
public sealed class TextAppender : Component
{
    public readonly StringEvent _OnAppend = new();

    public string Text
    {
        get;
        set
        {
            field = value;
            _OnAppend.Raise(value);
        }
    } = "";

    /// <summary>
    /// Goes through the setter, so each call raises _OnAppend with the whole text: "a" and then "b"
    /// tell "a\n" and then "a\nb\n".
    /// </summary>
    public void Append(string text) => Text = $"{Text}{text}\n";
}
