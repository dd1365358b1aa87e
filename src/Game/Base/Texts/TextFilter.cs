/// <summary>Turns a written \n into a line break.</summary>
public sealed class TextFilter : Component
{
    public readonly StringEvent _OnText = new();

    public void SetText(string content) => _OnText.Raise(Lines(content));

    public static string Lines(string? content) => content?.Replace("\\n", "\n") ?? "";
}
