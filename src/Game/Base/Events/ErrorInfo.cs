/// <summary>Why a request failed, in the server's words or the transport's.</summary>
public sealed class ErrorInfo
{
    public string Code = "";
    public string Title = "";
    public string Message = "";
    public string URL = "";
    public Dictionary<string, object?>? errorData;
    public Dictionary<string, object?>? errorRawData;

    /// <summary>A moment that the server names with its refusal, such as the next one at which it may say yes; empty when it names none.</summary>
    public string TimeOf(string key) => errorData.Has(key) ? UTC.GetDate(errorData.Long(key)) : "";

    /// <summary>Notes it for developers. What the player hears of it is another matter.</summary>
    /// <param name="mark">Stands before it, so that it is found again.</param>
    public void Log(string mark = "") => Debug.LogFormat(mark + "Code: {0} Message{1}", Code, Message);
}

public class ErrorEvent : SceneEvent<ErrorInfo>;

public class LoginErrorEvent : SceneEvent<ErrorInfo, string>;
