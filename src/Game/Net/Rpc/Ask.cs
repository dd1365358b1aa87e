/// <summary>How a player hears that the server said no.</summary>
public enum Refusing
{
    InAWindow,
    InPassing,

    /// <summary>The feature shows it itself, where the answer would stand.</summary>
    InPlace,
    NotAtAll,
}

/// <summary>One question of a feature to its server. While its answer is awaited it is not asked again.</summary>
public sealed class Ask(RpcRequester requester, string path, string verb = "POST")
{
    readonly HashSet<string> _asked = [];
    int _last;

    /// <summary>What to say for a code, by the texts' keys. For all others the server's own words are read out.</summary>
    public IReadOnlyDictionary<string, string> Refused { get; init; } = new Dictionary<string, string>();

    public Refusing Refusing { get; init; }

    /// <summary>What stands before a refusal in the log.</summary>
    public string Mark { get; init; } = "";

    /// <summary>For pages that a player leafs through: a new question goes out at once, and only the newest one's answer counts.</summary>
    public bool IsRenewed { get; init; }

    /// <summary>For lists of which several things may be pressed quickly: only the very same question is not asked again.</summary>
    public bool IsForEach { get; init; }

    /// <summary>Is there while an answer is awaited.</summary>
    public SceneObject? Sign { get; init; }

    /// <summary>The player has read in a window why not.</summary>
    public readonly SceneEvent<ErrorInfo> OnRead = new();

    /// <summary>For windows that show that something is on its way.</summary>
    public readonly BoolEvent OnWait = new();

    public bool IsOpen { get; private set; }

    /// <summary>False while the last answer is awaited.</summary>
    /// <param name="failed">There is no answer that could be used, and the player has heard so: what was shown in advance is set right.</param>
    /// <param name="lost">Tells him why, in place of the usual alert, when there is no refusal either.</param>
    /// <param name="ended">The last thing that happens, with an answer or without.</param>
    /// <param name="query">What stands in the address of a posted question.</param>
    public bool Send(
        Dictionary<string, object?>? fields = null,
        Action<Dictionary<string, object?>>? answered = null,
        Action<ErrorInfo>? refused = null,
        Func<ErrorInfo, string?>? words = null,
        Action? failed = null,
        RpcRequester.RpcError? lost = null,
        Action? ended = null,
        Dictionary<string, object?>? query = null
    )
    {
        if (IsForEach)
        {
            var question = JsonText.Write(fields ?? []);
            return _asked.Add(question)
                && new Ask(requester, path, verb)
                {
                    Refused = Refused,
                    Refusing = Refusing,
                    Mark = Mark,
                }.Send(
                    fields,
                    answered,
                    refused,
                    words,
                    failed,
                    lost,
                    () =>
                    {
                        _asked.Remove(question);
                        ended?.Invoke();
                    },
                    query
                );
        }

        if (IsOpen && !IsRenewed)
            return false;
        var own = ++_last;
        Wait(true);
        var (isGet, isAnswered) = (verb == "GET", false);
        requester.Request(
            path,
            verb,
            isGet ? null : fields ?? [],
            isGet ? fields : query,
            reply =>
            {
                if (End())
                    answered?.Invoke(reply);
                isAnswered = true;
            },
            error =>
            {
                error.Log(Mark);
                if (!End())
                    return;
                refused?.Invoke(error);
                Tell(words?.Invoke(error) ?? Refusals.Of(error, Refused), error);
            },
            finished: () =>
            {
                if (End() && !isAnswered && !RpcRequester.isChangeScene)
                    failed?.Invoke();
                ended?.Invoke();
            },
            lost: lost is null
                ? null
                : why =>
                {
                    if (End())
                        lost(why);
                },
            isQuiet: Refusing == Refusing.NotAtAll
        );
        return true;

        // What follows from an answer may be the next question.
        bool End()
        {
            if (own != _last)
                return false;
            Wait(false);
            return true;
        }
    }

    /// <summary>The answer is no longer wanted.</summary>
    public void Forget()
    {
        _last++;
        Wait(false);
    }

    void Tell(string text, ErrorInfo error)
    {
        if (text.Length == 0 || Refusing is Refusing.NotAtAll or Refusing.InPlace)
            return;
        if (Refusing == Refusing.InPassing)
            WindowManager.Instance.Prompt(text);
        else
            WindowManager.Instance.Alert(text, () => OnRead.Raise(error));
    }

    void Wait(bool isOpen)
    {
        if (IsOpen == isOpen)
            return;
        IsOpen = isOpen;
        Sign?.Active = isOpen;
        OnWait.Raise(isOpen);
    }
}
