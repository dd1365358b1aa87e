namespace BetGameModule;

/// <summary>
/// Does what the player wants with his chips, one thing after the other: each waits for the answer to the one before. Chips that he puts
/// down meanwhile go together with the next bet.
/// </summary>
public sealed class BetGameBet : TableCommand
{
    enum Wish
    {
        Chips,
        Same,
        Auto,
        Clear,
    }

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

    readonly List<(Wish What, List<BetChip> Chips)> _wishes = [];
    readonly RoutineSlot _turns,
        _ready;

    /// <summary>What is being done.</summary>
    Wish? _now;

    BetGameClearBet? _clear;
    Action? _last;

    public BetGameBet() => (_turns, _ready) = (new RoutineSlot(this), new RoutineSlot(this));

    /// <summary>Not all chips that were put down have been taken yet.</summary>
    public bool IsOnItsWay => IsBusy || _wishes.Count > 0;

    static BetGameSelfProxy Own => BetGameSelfProxy.Instance;

    /// <summary>For a board on which one may tap quickly: no chip is lost between two bets.</summary>
    public void Gather(List<BetChip> chips)
    {
        if (_wishes is [.., (Wish.Chips, var waiting)])
            waiting.AddRange(chips);
        else
            Want(Wish.Chips, [.. chips]);
    }

    /// <summary>Bets the same as in the last round. Whoever presses twice means it once.</summary>
    public void UsePreBetChipList()
    {
        if (_now != Wish.Same && !_wishes.Exists(static wish => wish.What == Wish.Same))
            Want(Wish.Same, Own.PreBetChipList);
    }

    public void UseAutoBet() => Want(Wish.Auto, Own.AutoBetChipList);

    /// <summary>Takes all chips back: also those that are still on their way, but none that are tapped from now on.</summary>
    public void Clear(BetGameClearBet clear)
    {
        _clear = clear;
        _wishes.Clear();
        Want(Wish.Clear, []);
    }

    /// <summary>What ends the bets comes after them.</summary>
    public void AfterAll(Action next)
    {
        _last = next;
        _turns.Start(TakeTurns());
    }

    public void GameBetBet(List<BetChip> chips)
    {
        // Automatic bets end where the player has said that he leaves.
        if (IsBusy || Table.Status != TableStatus.bet || IsLeaving)
            return;
        if (chips.Sum(static chip => chip.Value) <= 0)
        {
            if (_now == Wish.Auto)
                WaitForReady();
            return;
        }

        var kept = chips.FindAll(static chip => chip.Value > 0);
        Dictionary<string, object?> body = kept is [var only]
            ? new() { ["loc"] = only.Index, ["bet"] = only.Value }
            : new()
            {
                ["locArray"] = JsonText.Write(kept.ConvertAll(static chip => chip.Index)),
                ["betArray"] = JsonText.Write(kept.ConvertAll(static chip => chip.Value)),
            };
        (body["spinId"], body["auto"]) = (Table.SpinId, _now == Wish.Auto);
        var (wish, round, lying) = (_now, Table.Round, Own.PlayerTotalBet);
        Send(
            "bet",
            body,
            reply =>
            {
                // Else they lay there in a round that is over, and what they have won has been told.
                if (round == Table.Round)
                    Take(chips, wish, lying);
                TakeLevel(reply);
            },
            static error => TellRefusal(error.Code),
            () =>
            {
                _wishes.RemoveAll(static wish => wish.What != Wish.Clear);
                OnFailEvent.Raise();
            }
        );
    }

    /// <param name="lying">What the player had on the table when he put them down.</param>
    void Take(List<BetChip> chips, Wish? wish, double lying)
    {
        (
            wish switch
            {
                Wish.Same => OnSameBetSuccessEvent,
                Wish.Auto => OnAutoBetSuccessEvent,
                _ => OnSuccessEvent,
            }
        ).Raise();
        if (wish == Wish.Auto)
            WaitForReady();
        // Where the answer was slow, a snapshot may have told of them before.
        if (Own.PlayerTotalBet < lying + chips.Sum(static chip => chip.Value))
            BetGamePlayerController.Instance.AddBetChipList(new BetChipPlayerInfo { PlayerId = Player.Id, BetChipList = chips });
        Own.AddTempBetChipList(chips);
    }

    void Want(Wish what, List<BetChip> chips)
    {
        _wishes.Add((what, chips));
        _turns.Start(TakeTurns());
    }

    IEnumerator<Wait> TakeTurns()
    {
        while (IsOnItsWay)
        {
            // Bets are open a moment before the round's own name is known, without which none is taken.
            yield return Wait.Until(() => !IsBusy && (Table.IsTableReady || Table.Status != TableStatus.bet));
            if (_wishes.Count == 0)
                continue;
            (_now, var chips) = _wishes[0];
            _wishes.RemoveAt(0);
            if (_now == Wish.Clear)
            {
                _clear!.GameBetClearBet();
                yield return Wait.Until(() => !_clear.IsBusy);
            }
            else if (_now == Wish.Chips && Table.Status != TableStatus.bet)
                Refusals.Prompt("BET0003");
            else
                GameBetBet(chips);
            yield return Wait.Until(() => !IsBusy);
            _now = null;
        }

        (var last, _last) = (_last, null);
        _turns.Stop();
        if (Table.Status == TableStatus.bet)
            last?.Invoke();
    }

    void WaitForReady() => _ready.Start(AutoRounds.Ready(AutoReadyTime, OnAutoBetReady));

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
