/// <summary>How a player hears that the server said no.</summary>
public enum Refusing
{
    InAWindow,
    InPassing,
    NotAtAll,
}

/// <summary>One question of a feature to its server. While its answer is awaited it is not asked again.</summary>
public sealed class Ask(RpcRequester requester, string path, string verb = "POST")
{
    bool _isOpen;

    /// <summary>What to say for a code, by the texts' keys. For all others the server's own words are read out.</summary>
    public IReadOnlyDictionary<string, string> Refused { get; init; } = new Dictionary<string, string>();

    public Refusing Refusing { get; init; }

    /// <summary>For windows that show that something is on its way.</summary>
    public readonly BoolEvent OnWait = new();

    /// <summary>False while the last answer is awaited.</summary>
    public bool Send(
        Dictionary<string, object?>? fields = null,
        Action<Dictionary<string, object?>>? answered = null,
        Action<ErrorInfo>? refused = null,
        Func<ErrorInfo, string?>? words = null
    )
    {
        if (_isOpen)
            return false;
        _isOpen = true;
        OnWait.Raise(true);
        var isGet = verb == "GET";
        requester.Request(
            path,
            verb,
            isGet ? null : fields ?? [],
            isGet ? fields : null,
            reply =>
            {
                End();
                answered?.Invoke(reply);
            },
            error =>
            {
                End();
                refused?.Invoke(error);
                Tell(words?.Invoke(error) ?? Refusals.Of(error, Refused));
            },
            finished: End,
            isQuiet: Refusing == Refusing.NotAtAll
        );
        return true;
    }

    void Tell(string text)
    {
        if (text.Length == 0 || Refusing == Refusing.NotAtAll)
            return;
        if (Refusing == Refusing.InPassing)
            WindowManager.Instance.Prompt(text);
        else
            WindowManager.Instance.Alert(text);
    }

    void End()
    {
        if (!_isOpen)
            return;
        _isOpen = false;
        OnWait.Raise(false);
    }
}
