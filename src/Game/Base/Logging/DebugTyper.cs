/// <summary>Writes a prepared message to the log.</summary>
public sealed class DebugTyper : Component
{
    public enum MessageType
    {
        Log,
        Warning,
        Error,
    }

    public MessageType _Type;
    /// <summary>
    /// PrintFormat reads this as a format string, so there a literal brace must be doubled; Print()
    /// sends it unchanged.
    /// </summary>
    public string _Message = "";

    public void Print() => Print(_Message);

    /// <summary>
    /// The level comes from _Type here too, not from the error.
    /// </summary>
    public void Print(ErrorInfo error) => Print($"Code: {error.Code}, Message: {error.Message}");

    /// <summary>Puts the text into the message's place for it.</summary>
    public void PrintFormat(string text) => Print(string.Format(_Message, text));

    public void Print(string text)
    {
        // A value outside the three named ones writes nothing.
        switch (_Type)
        {
            case MessageType.Log:
                Debug.Log(text);
                break;
            case MessageType.Warning:
                Debug.LogWarning(text);
                break;
            case MessageType.Error:
                Debug.LogError(text);
                break;
        }
    }
}
