/// <summary>
/// Turns each error assigned to it into one line with code and message and raises that; the error
/// itself is not kept.
/// </summary>
public sealed class TextError : Component
{
    public readonly StringEvent _OnError = new();

    public ErrorInfo ErrorInfo
    {
        set => _OnError.Raise($"Code: {value.Code} Message: {value.Message}");
    }
}
