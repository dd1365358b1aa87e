/// <summary>Why a request failed, in the server's words or the transport's.</summary>
public sealed class ErrorInfo
{
    public string Code = "";
    public string Title = "";
    public string Message = "";
    public string URL = "";
    public Dictionary<string, object?>? errorData;
    public Dictionary<string, object?>? errorRawData;
}

public class ErrorEvent : SceneEvent<ErrorInfo>;

public class LoginErrorEvent : SceneEvent<ErrorInfo, string>;
