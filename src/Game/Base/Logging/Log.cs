/// <summary>One captured message.</summary>
public struct Log
{
    public string message;
    public string stackTrace;
    public LogKind type;
}
