using BetGameModule;
using BetModule;

/// <summary>Puts bets on an older table. Those of different places may be on their way side by side.</summary>
public sealed class GameBetBetProxy : TableCommand
{
    /// <summary>The game has told the player already that his bet would be too high.</summary>
    const string TooMuch = "255.016";

    public readonly BetInfoEvent _OnGameBet = new(),
        _OnAutoBetSuccessEvent = new();

    /// <summary>Some time after an automatic bet, when there are more to come.</summary>
    public readonly BetInfoEvent _OnAutoBetReady = new();

    /// <summary>What was bet does not lie on the table.</summary>
    public readonly SceneEvent _OnResetBetEvent = new();

    /// <summary>No answer came: nobody knows whether it lies there.</summary>
    public readonly SceneEvent OnLost = new();

    /// <summary>A snapshot was quicker than the answer, and may have told of the bet or not.</summary>
    public readonly SceneEvent OnOvertaken = new();

    public float _AutoReadyTime = 5;

    readonly RoutineSlot _ready,
        _after,
        _clearing;
    bool isUseAutoBet;
    int _sent,
        _waiting;

    public GameBetBetProxy() => (_ready, _after, _clearing) = (new RoutineSlot(this), new RoutineSlot(this), new RoutineSlot(this));

    /// <summary>One for each place; bets on several places take the command's own.</summary>
    public RpcRequester[] _RpcRequesterPool { get; init; } = [];

    public bool IsOnItsWay => _sent + _waiting > 0;

    /// <summary>What has just been answered may lie there already.</summary>
    public bool IsOvertaken { get; private set; }

    /// <summary>What ends the bets comes after them.</summary>
    public void AfterAll(Action next)
    {
        _after.Replace(Follow());

        IEnumerator<Wait> Follow()
        {
            yield return Wait.Until(() => !IsOnItsWay && !_clearing.IsRunning);
            next();
        }
    }

    /// <summary>Takes all chips back: also those that are still on their way, but none that are tapped from now on.</summary>
    public void Clear(BetGameClearBet clear)
    {
        _clearing.Start(InTurn());

        IEnumerator<Wait> InTurn()
        {
            yield return Wait.Until(() => _sent == 0);
            clear.GameBetClearBet();
            yield return Wait.Until(() => !clear.IsBusy);
        }
    }

    public void GameBetBet(BetInfo bet)
    {
        var isAuto = isUseAutoBet;
        isUseAutoBet = false;
        // Automatic bets end where the player has said that he leaves.
        if (IsLeaving)
            return;
        if (IsReady())
            Send(bet, isAuto);
        else
            Run(WhenReady());

        // Bets are open a moment before the round's own name is known, without which none is taken.
        bool IsReady() => Table.IsTableReady && !_clearing.IsRunning;

        IEnumerator<Wait> WhenReady()
        {
            _waiting++;
            yield return Wait.NextUntil(IsReady);
            _waiting--;
            Send(bet, isAuto);
        }
    }

    /// <param name="bet">Without one, or with an empty one, the player is only soon ready.</param>
    public void UseAutoBet(BetInfo? bet)
    {
        if (bet is { betValue: > 0 } or { locArray.Length: > 0 })
        {
            isUseAutoBet = true;
            GameBetBet(bet);
        }
        else
            _ready.Start(BeReadySoon(bet ?? new()));
    }

    void Send(BetInfo bet, bool isAuto)
    {
        var body = new Dictionary<string, object?> { ["spinId"] = BetGameProxy.Instance.SpinId, ["auto"] = isAuto };
        if (bet.betValue > 0)
            (body["loc"], body["bet"]) = (bet.loc, bet.betValue);
        if (bet.locArray is { Length: > 0 })
            body["locArray"] = JsonText.Write(bet.locArray);
        if (bet.betArray is { Length: > 0 })
            body["betArray"] = JsonText.Write(bet.betValueArray);
        var (isAnswered, round, known) = (false, Table.Round, Table.LastUpdate);
        _sent++;
        Request(
            _RpcRequesterPool.ElementAtOrDefault(bet.betIndex) ?? RpcRequester,
            "bet",
            body,
            reply =>
            {
                isAnswered = true;
                TakeLevel(reply);
                // It lay there in a race that is over.
                if (round != Table.Round)
                    return;
                IsOvertaken = known != Table.LastUpdate;
                (isAuto ? _OnAutoBetSuccessEvent : _OnGameBet).Raise(bet);
                if (isAuto)
                    _ready.Start(BeReadySoon(bet));
            },
            error =>
            {
                isAnswered = true;
                if (error.Code != TooMuch && !BetGameBet.TellRefusal(error.Code))
                    Refuse(error);
                _OnResetBetEvent.Raise();
            },
            () =>
            {
                _sent--;
                if (isAnswered && IsOvertaken && _sent == 0)
                {
                    IsOvertaken = false;
                    OnOvertaken.Raise();
                }

                if (isAnswered)
                    return;
                _OnResetBetEvent.Raise();
                OnLost.Raise();
            }
        );
    }

    IEnumerator<Wait> BeReadySoon(BetInfo bet)
    {
        for (var passed = 0.0; passed < _AutoReadyTime && AutoRounds.AreOn; passed += Clock.Delta)
            yield return Wait.Frame;
        if (AutoRounds.AreOn)
            _OnAutoBetReady.Raise(bet);
    }
}
