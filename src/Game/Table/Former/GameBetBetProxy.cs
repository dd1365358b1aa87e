using BetGameModule;
using BetModule;

/// <summary>Puts bets on an older table. Those of different places may be on their way side by side.</summary>
public sealed class GameBetBetProxy : TableCommand
{
    static readonly Dictionary<string, string> Refused = new()
    {
        ["255.001"] = "BET0003",
        ["255.003"] = "BET0004",
        ["255.014"] = "BET0021",
        ["255.016"] = "",
    };

    public readonly BetInfoEvent _OnGameBet = new(),
        _OnAutoBetSuccessEvent = new(),
        _OnAutoBetReady = new();
    public readonly SceneEvent _OnResetBetEvent = new();

    /// <summary>Seconds from an automatic bet until the player counts as ready.</summary>
    public float _AutoReadyTime = 5;

    readonly RoutineSlot _ready;
    bool isUseAutoBet;

    public GameBetBetProxy() => _ready = new RoutineSlot(this);

    /// <summary>By <see cref="BetInfo.betIndex"/>; without one the command's own takes the bet.</summary>
    public RpcRequester[] _RpcRequesterPool { get; init; } = [];

    public void GameBetBet(BetInfo bet)
    {
        var body = new Dictionary<string, object?>();
        if (bet.betValue > 0)
            (body["loc"], body["bet"]) = (bet.loc, bet.betValue);
        if (bet.locArray is { Length: > 0 })
            body["locArray"] = JsonText.Write(bet.locArray);
        if (bet.betArray is { Length: > 0 })
            body["betArray"] = JsonText.Write(bet.betValueArray);
        body["spinId"] = BetGameProxy.Instance.SpinId;
        var (isAuto, isAnswered) = (isUseAutoBet, false);
        body["auto"] = isAuto;
        Request(
            _RpcRequesterPool.ElementAtOrDefault(bet.betIndex) ?? RpcRequester,
            "bet",
            body,
            reply =>
            {
                (isAnswered, isUseAutoBet) = (true, false);
                (isAuto ? _OnAutoBetSuccessEvent : _OnGameBet).Raise(bet);
                if (isAuto)
                    BeReadySoon(bet);
            },
            error =>
            {
                isAnswered = true;
                if (Refused.TryGetValue(error.Code, out var key))
                    Tell(error.Code, key);
                else
                    Refuse(error);
                Reset();
            },
            () =>
            {
                if (!isAnswered)
                    Reset();
            }
        );
    }

    /// <param name="bet">Without one, or with an empty one, the player is only soon ready.</param>
    public void UseAutoBet(BetInfo? bet)
    {
        isUseAutoBet = true;
        if (bet is { betValue: > 0 } or { locArray.Length: > 0 })
        {
            GameBetBet(bet);
            return;
        }

        isUseAutoBet = false;
        BeReadySoon(bet ?? new BetInfo());
    }

    void Reset()
    {
        _OnResetBetEvent.Raise();
        isUseAutoBet = false;
    }

    void BeReadySoon(BetInfo bet)
    {
        if (_ready.IsRunning)
            return;
        var ready = new SceneEvent();
        ready.Add(() => _OnAutoBetReady.Raise(bet));
        _ready.Start(AutoRounds.Ready(_AutoReadyTime, ready));
    }

    static void Tell(string code, string key)
    {
        if (key.Length > 0)
            Refusals.Prompt(key);
        if (code == "255.014")
            AutoRounds.Stop();
    }
}
