namespace BetGameModule;

/// <summary>
/// Puts the player's chips on the table. What he puts down while an answer is on its way goes together with the next
/// bet.
/// </summary>
public sealed class BetGameBet : TableCommand
{
    static readonly Dictionary<string, string> Refused = new()
    {
        ["255.001"] = "BET0003",
        ["255.003"] = "BET0004",
        ["255.014"] = "BET0021",
        ["255.016"] = "BET0006",
    };

    public readonly SceneEvent OnSuccessEvent = new(),
        OnSameBetSuccessEvent = new(),
        OnAutoBetSuccessEvent = new(),
        OnFailEvent = new();

    /// <summary>Some time after an automatic bet, when there are more to come.</summary>
    public readonly SceneEvent OnAutoBetReady = new();

    public float AutoReadyTime = 5;

    readonly List<BetChip> _waiting = [];
    readonly RoutineSlot _ready,
        _gathered,
        _clearing,
        _same,
        _auto,
        _after;
    bool isUseSameBet,
        isUseAutoBet,
        _isClearing;

    public BetGameBet() =>
        (_ready, _gathered, _clearing, _same, _auto, _after) = (
            new RoutineSlot(this),
            new RoutineSlot(this),
            new RoutineSlot(this),
            new RoutineSlot(this),
            new RoutineSlot(this),
            new RoutineSlot(this)
        );

    /// <summary>Not all chips that were put down have been taken yet.</summary>
    public bool IsOnItsWay => IsBusy || _waiting.Count > 0;

    /// <summary>What ends the bets comes after them.</summary>
    public void AfterAll(Action next) => _after.Replace(Follow(next));

    /// <summary>For a board on which one may tap quickly: no chip is lost between two bets.</summary>
    public void Gather(List<BetChip> chips)
    {
        _waiting.AddRange(chips);
        SendWaiting();
    }

    public void GameBetBet(List<BetChip> chips)
    {
        // Automatic bets end where the player has said that he leaves.
        if (Table.Status != TableStatus.bet || IsLeaving)
            return;
        if (chips.Sum(static chip => chip.Value) <= 0)
        {
            if (isUseAutoBet)
                _ready.Start(AutoRounds.Ready(AutoReadyTime, OnAutoBetReady));
            isUseSameBet = isUseAutoBet = false;
            return;
        }

        if (!Table.IsTableReady || _isClearing)
        {
            Run(WhenReady(() => GameBetBet(chips)));
            return;
        }

        if (IsBusy)
            return;
        var kept = chips.FindAll(static chip => chip.Value > 0);
        Dictionary<string, object?> body = kept is [var only]
            ? new() { ["loc"] = only.Index, ["bet"] = only.Value }
            : new()
            {
                ["locArray"] = JsonText.Write(kept.ConvertAll(static chip => chip.Index)),
                ["betArray"] = JsonText.Write(kept.ConvertAll(static chip => chip.Value)),
            };
        (body["spinId"], body["auto"]) = (Table.SpinId, isUseAutoBet);
        var (isSame, isAuto, round, lying) = (isUseSameBet, isUseAutoBet, Table.Round, BetGameSelfProxy.Instance.PlayerTotalBet);
        Send(
            "bet",
            body,
            reply =>
            {
                if (round == Table.Round)
                    Take(reply, chips, isSame, isAuto, lying);
                else
                    TakeLate(reply);
            },
            static error => TellRefusal(error.Code),
            Fail
        );
    }

    /// <summary>The same as in the last round, after chips that are still on their way. Whoever presses twice means it once.</summary>
    public void UsePreBetChipList() => _same.Start(SameInTurn());

    /// <summary>After chips that are still on their way, too.</summary>
    public void UseAutoBet() => _auto.Replace(AutoInTurn(BetGameSelfProxy.Instance.AutoBetChipList));

    /// <param name="lying">What the player had on the table when he put them down.</param>
    void Take(Dictionary<string, object?> reply, List<BetChip> chips, bool isSame, bool isAuto, double lying)
    {
        isUseSameBet = isUseAutoBet = false;
        (
            isSame ? OnSameBetSuccessEvent
            : isAuto ? OnAutoBetSuccessEvent
            : OnSuccessEvent
        ).Raise();
        if (isAuto)
            _ready.Start(AutoRounds.Ready(AutoReadyTime, OnAutoBetReady));
        TakeLevel(reply);
        // Where the answer was slow, a snapshot may have told of them before.
        if (BetGameSelfProxy.Instance.PlayerTotalBet < lying + chips.Sum(static chip => chip.Value))
            BetGamePlayerController.Instance.AddBetChipList(new BetChipPlayerInfo { PlayerId = Player.Id, BetChipList = chips });
        BetGameSelfProxy.Instance.AddTempBetChipList(chips);
        SendWaiting();
    }

    /// <summary>They lay there in a round that is over, and what they have won has been told.</summary>
    void TakeLate(Dictionary<string, object?> reply)
    {
        isUseSameBet = isUseAutoBet = false;
        TakeLevel(reply);
        SendWaiting();
    }

    /// <summary>Takes all chips back: also those that are still on their way, but none that are tapped from now on.</summary>
    public void Clear(BetGameClearBet clear)
    {
        _waiting.Clear();
        _isClearing = true;
        _clearing.Start(ClearInTurn(clear));
    }

    void Fail()
    {
        isUseSameBet = isUseAutoBet = false;
        _waiting.Clear();
        OnFailEvent.Raise();
    }

    IEnumerator<Wait> Follow(Action next)
    {
        yield return Wait.Until(() => !IsOnItsWay);
        if (Table.Status == TableStatus.bet)
            next();
    }

    IEnumerator<Wait> SameInTurn()
    {
        yield return Wait.Until(() => !IsBusy);
        isUseSameBet = true;
        GameBetBet(BetGameSelfProxy.Instance.PreBetChipList);
        yield return Wait.Until(() => !IsBusy);
    }

    IEnumerator<Wait> AutoInTurn(List<BetChip> chips)
    {
        yield return Wait.Until(() => !IsBusy);
        isUseAutoBet = true;
        GameBetBet(chips);
    }

    IEnumerator<Wait> ClearInTurn(BetGameClearBet clear)
    {
        yield return Wait.Until(() => !IsBusy);
        clear.GameBetClearBet();
        yield return Wait.Until(() => !clear.IsBusy);
        _isClearing = false;
        SendWaiting();
    }

    void SendWaiting()
    {
        if (IsBusy || _isClearing || _waiting.Count == 0)
            return;
        if (!Table.IsTableReady && Table.Status == TableStatus.bet)
        {
            _gathered.Start(WhenReady(SendWaiting));
            return;
        }

        List<BetChip> next = [.. _waiting];
        _waiting.Clear();
        if (Table.Status == TableStatus.bet)
            GameBetBet(next);
        else
            Refusals.Prompt("BET0003");
    }

    /// <summary>
    /// Bets are open a moment before the round's own name is known, without which none is taken. And a cloth is cleared first.
    /// </summary>
    IEnumerator<Wait> WhenReady(Action then)
    {
        yield return Wait.NextUntil(() => Table.IsTableReady && !_isClearing);
        then();
    }

    /// <summary>The player reads why his chips don't lie there. False for what has nothing to do with them.</summary>
    internal static bool TellRefusal(string code)
    {
        if (!Refused.TryGetValue(code, out var key))
            return false;
        var (isPoor, bets) = (code == "255.014", BetGameSelfBetController.Instance);
        if (isPoor)
            AutoRounds.Stop();
        // Whoever lets his bets be made may not be looking: this stays until he has read it.
        if (isPoor && bets.IsBroke)
            NoChipsLeft.Tell();
        else if (isPoor)
            WindowManager.Instance.PromptAlsoLater(Wording.Of(key));
        else
            WindowManager.Instance.Prompt(Wording.Format(key, bets.TotalMaxValue));
        return true;
    }
}

/// <summary>Rounds that are played by themselves, whichever button has begun them.</summary>
static class AutoRounds
{
    public static bool AreOn => IsSpinning || BetAutoButton.IsExist() && BetAutoButton.Instance.isInAutoSpinState;

    static bool IsSpinning => AutoSpiner.IsExist() && AutoSpiner.Instance.CurrentCount > 0;

    public static void Stop()
    {
        if (IsSpinning)
            AutoSpiner.Instance.Stop();
        else if (AreOn)
            BetAutoButton.Instance.Stop();
    }

    /// <summary>After an automatic bet the player is soon ready, as long as the run goes on.</summary>
    public static IEnumerator<Wait> Ready(float seconds, SceneEvent ready)
    {
        for (var passed = 0.0; passed < seconds && AreOn; passed += World.Current.Clock.Delta)
            yield return Wait.Frame;
        if (AreOn)
            ready.Raise();
    }
}
