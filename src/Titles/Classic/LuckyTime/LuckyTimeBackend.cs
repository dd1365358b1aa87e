using SlotModule;

/// <summary>Asks the server for phases.</summary>
public sealed class LuckyTimeBackend : Component
{
    public required RpcRequester _rpcRequester { get; init; }

    /// <summary>With the goal of a new phase, and with the diamonds that it pays.</summary>
    public readonly FloatEvent _targetScore = new(),
        _ticketPrize = new();

    public readonly StringEvent _errorMessage = new();

    /// <summary>Without all of these no phase has begun.</summary>
    static readonly string[] Told = ["play", "remind", "nowScore", "goal", "gift"];

    /// <summary>What was asked begins or costs something, and is asked once.</summary>
    bool _isAsked;

    /// <summary>Begins the phase whose turn it is.</summary>
    public void Request(LuckyTimeResponse response, string? luckyTimeID, Action<LuckyTimeResponse> responseHandler)
    {
        if (_isAsked)
            return;
        _isAsked = true;
        var gameId = SlotsMachine.Instance.GameId;
        _rpcRequester.Request(
            "game.luckyTimeStart",
            new() { ["gameId"] = gameId, ["luckyId"] = luckyTimeID },
            reply =>
            {
                if (!Array.TrueForAll(Told, reply.ContainsKey))
                    return;
                LuckyTimeResponse phase = new()
                {
                    Type = response.Type,
                    TimeStamp = reply.Amount("play"),
                    PlaySeconds = (float)reply.Amount("remind"),
                    CurrentScore = (float)reply.Amount("nowScore"),
                    TargetScore = (float)reply.Amount("goal"),
                    gameId = int.Parse(gameId),
                };
                _targetScore.Raise(phase.TargetScore);
                UpdateInfo((float)reply.Amount("gift"));
                responseHandler(phase);
            },
            error => _errorMessage.Raise(error.Message),
            finished: () => _isAsked = false
        );
    }

    /// <summary>Begins one without any server.</summary>
    public static void Request(LuckyTimeResponse response, Action<LuckyTimeResponse> responseHandler) =>
        responseHandler(
            new()
            {
                Type = response.Type,
                PlaySeconds = 300,
                TimeStamp = UTC.GetUtcTimeStamp(1) / 1000.0,
                CurrentScore = response.CurrentScore,
            }
        );

    public void UpdateInfo(float gift) => _ticketPrize.Raise(gift);

    /// <summary>With the seconds until another phase may begin, its kind, and the gold that another one takes.</summary>
    public void AskNext(Action<double, int, int> next) =>
        _rpcRequester.Request(
            "lobby.luckyTimeBack",
            [],
            reply => next(reply.Amount("back"), reply.Int("luckyId"), reply.Int("price")),
            static _ => { },
            lost: static _ => { }
        );

    /// <summary>Pays for another kind; the server takes what it costs.</summary>
    public void Change(Action<int> changed)
    {
        if (_isAsked)
            return;
        _isAsked = true;
        _rpcRequester.Request(
            "game.luckyTimeChange",
            [],
            reply => changed(reply.Int("luckyId")),
            static error => WindowManager.Instance.Alert(error.Message),
            finished: () => _isAsked = false
        );
    }
}
