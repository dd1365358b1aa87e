/// <summary>Binds a feature's server calls to events: a row for each call says who hears of its start, success and failure.</summary>
public abstract class CallAPI : Component
{
    public sealed class ErrorCodeEvent
    {
        public string ErrorCode = "";
        public readonly ErrorEvent ErrorEvent = new();
    }

    public sealed class APIEventSwitcher
    {
        public string EventName = "";

        /// <summary>Tells several rows of one call apart.</summary>
        public string CustomType = "";

        public bool Sending => Call is { IsOpen: true };

        /// <summary>For lists of which several things may be pressed quickly: each is asked for in its turn, and only once.</summary>
        public bool TakesTurns;

        /// <summary>For what the game asks of its own accord: the player is not told when no answer comes.</summary>
        public bool IsQuiet;

        internal Ask? Call;
        internal string Question = "";
        internal readonly Dictionary<string, Action> Next = [];

        public readonly SceneEvent SendingAPI = new();

        /// <summary>The same call is still on its way.</summary>
        public readonly SceneEvent IsSendingCallback = new();

        public readonly SceneEvent APISuccess = new();

        /// <summary>It has ended without an answer that could be used. The player has heard of that.</summary>
        public readonly SceneEvent ResultNull = new();
        public readonly SceneEvent ErrorBack = new();

        /// <summary>After both: what was shown before the answer came is set right.</summary>
        public readonly SceneEvent Failed = new();

        public ErrorCodeEvent[] APIFailed = [];
        public readonly ErrorEvent DefaultError = new();
    }

    public RpcRequester? _rpcRequester;
    public APIEventSwitcher[] _apiEventSwitchers = [];

    /// <summary>The row of a call.</summary>
    protected APIEventSwitcher Row(string path) => Array.Find(_apiEventSwitchers, row => row.EventName == path)!;

    /// <summary>Rows for calls whose refusals are told in the server's own words.</summary>
    protected void AddRows(params ReadOnlySpan<string> paths)
    {
        foreach (var path in paths)
            AddRow(path);
    }

    /// <summary>Asks what the player may ask at other times: if no answer comes now, he isn't told.</summary>
    protected void Quietly(string path, Action ask)
    {
        Row(path).IsQuiet = true;
        ask();
        Row(path).IsQuiet = false;
    }

    protected APIEventSwitcher AddRow(string path, string type = "")
    {
        var row = new APIEventSwitcher { EventName = path, CustomType = type };
        row.DefaultError.To(this, static (c, error) => c.MessageAlert(error));
        _apiEventSwitchers = [.. _apiEventSwitchers, row];
        return row;
    }

    public void GetRequest(
        string apiMethodURL,
        string type,
        Dictionary<string, object?>? body,
        Dictionary<string, object?>? query,
        Action<Dictionary<string, object?>> resultSuccess,
        string? customType = null
    )
    {
        var row = Array.FindLast(_apiEventSwitchers, r => r.EventName == apiMethodURL && (r.CustomType ?? "") == (customType ?? ""))
            ?? throw new InvalidOperationException($"{this} has no row for {apiMethodURL}");
        var question = row.TakesTurns ? JsonText.Write(body ?? []) : "";
        if (row.Sending)
        {
            row.IsSendingCallback.Raise();
            if (question != row.Question)
                row.Next[question] = () => GetRequest(apiMethodURL, type, body, query, resultSuccess, customType);
            return;
        }

        row.Question = question;
        var (isQuiet, isHeard) = (row.IsQuiet, false);
        row.Call = new Ask(_rpcRequester!, apiMethodURL, type) { Refusing = isQuiet ? Refusing.NotAtAll : Refusing.InPlace };
        row.Call.OnWait.To(row, static (r, isOpen) =>
        {
            if (isOpen)
                r.SendingAPI.Raise();
        });
        row.Call.Send(
            type == "GET" ? query : body,
            reply =>
            {
                isHeard = true;
                resultSuccess(reply);
                row.APISuccess.Raise();
            },
            error =>
            {
                isHeard = true;
                row.ErrorBack.Raise();
                if (row.APIFailed.First(error.Code, static e => e.ErrorCode) is { } own)
                    own.ErrorEvent.Raise(error);
                else if (!isQuiet)
                    row.DefaultError.Raise(error);
            },
            failed: () =>
            {
                if (!isHeard)
                    row.ResultNull.Raise();
                row.Failed.Raise();
            },
            ended: () =>
            {
                if (row.Next.FirstOrDefault() is not (not null, var next) turn)
                    return;
                row.Next.Remove(turn.Key);
                next();
            },
            query: query
        );
    }

    public void Alert(string content) => AlertAction(content, static () => { });

    public void AlertAction(string content, Action action)
    {
        if (WindowManager.IsExist())
            WindowManager.Instance.Alert(content, action);
    }

    /// <summary>After which the game begins anew.</summary>
    public void AlertToBoot(string content) => AlertAction(content, SystemProxy.GotoBoot);

    public void MultiLanguageAlert(string key) => Tell(Wording.Of(key), Alert);

    public void MultiLanguageAlertToBoot(string key) => Tell(Wording.Of(key), AlertToBoot);

    public void MessageAlert(ErrorInfo errorInfo) => Tell(errorInfo.Message, Alert);

    public void MessageAlertToBoot(ErrorInfo errorInfo) => Tell(errorInfo.Message, AlertToBoot);

    /// <summary>Not before there are texts.</summary>
    static void Tell(string text, Action<string> alert)
    {
        if (SystemProxy.IsExist())
            alert(text);
    }
}

public abstract class CallAPISingletion<T> : CallAPI
    where T : CallAPISingletion<T>
{
    public static T Instance => Single<T>.Holder!;

    public static bool IsExist() => Single<T>.IsTaken;

    protected override void Created() => Single<T>.TakeOrSay((T)this);

    protected override void Destroyed() => Single<T>.Free();
}
