/*
 * Moves the chips on the cloth after the dice have been shown, in two separate calls. Play starts
 * Pay while the table is in its show: winning places blink, lost stacks fly off, and won stacks
 * are rewritten with their payout and enlarged. WinBetFly starts Draw while the table celebrates,
 * and the chips on winning places fly to the seats. In any other status both skip the movement,
 * bring the cloth straight to its end state and raise _OnPass or _OnPassWinBetFly. Fly and
 * SetWinBetLargeValue report through isFlying and isLarging, which the routines read to decide
 * whether to wait.
 */
using BetGameModule;

/// <summary>Pays on the cloth: lost chips go to the house, wins grow, and at the end everybody draws his in.</summary>
public sealed class PersimolBetFly : ShowStep
{
    /// <summary>One seat: what it has on the cloth, and where it goes to.</summary>
    public sealed record BetTipsData(int SeatIndex, PlayerTips BetTipsLayout, SceneObject LoseTipsLayout)
    {
        /// <summary>Whoever sits there now.</summary>
        public SceneObject WinTipsLayout => Seats.GetBetGamePlayerItem(SeatIndex)?.Owner ?? LoseTipsLayout;

        public List<BetGameTipsItem> BetGameTipsItems => BetTipsLayout.BetGameTipsItems;

        /// <summary>
        /// Filters anew at each walk by the current ShowValue, so callers that empty stacks take an
        /// array of it first.
        /// </summary>
        public IEnumerable<BetGameTipsItem> On(IReadOnlyCollection<int> places) =>
            BetGameTipsItems.Where(stack => stack.ShowValue > 0 && places.Contains(stack.TipsIndex));
    }

    /// <summary>Between two steps of a flight.</summary>
    const double Step = 0.02;

    /// <summary>
    /// Seconds that the places blink before lost chips leave, and seconds added to BetFlyDuration
    /// when the wins are drawn in.
    /// </summary>
    const double Look = 1,
        Rest = 1.5;

    /// <summary>How much larger a won amount is read.</summary>
    const float Large = 1.5f;

    public readonly SceneEvent _OnStart = new(),
        _OnPlay = new(),
        _OnStop = new(),
        _OnPass = new(),
        _OnWinBetFlyStart = new(),
        _OnWinBetFlyEnd = new(),
        _OnPassWinBetFly = new();

    /// <summary>With the places that shall blink.</summary>
    public readonly IntArrEvent _OnButtonTwinkleStart = new();

    /// <summary>The most that chips move in a step.</summary>
    public float WinBetFlySpeed { get; init; } = 40;

    /// <summary>
    /// Distance per Step, not per second: 35 means 1750 in a second.
    /// </summary>
    public float LoseBetFlySpeed { get; init; } = 35;

    /// <summary>
    /// A fixed wait, whatever the distance: at a speed of 40, a way of 3000 just fits into 1.5
    /// seconds.
    /// </summary>
    public double BetFlyDuration { get; init; } = 1.5;

    public double BetLargeDuration { get; init; } = 1.5;

    public required PersimolManager PersimolManager { get; init; }

    public required ChipFlights Flights { get; init; }

    public required BetTipsData[] _BetTipsDatas { get; init; }

    /// <summary>
    /// Whether the last call of Fly found chips to move; landing does not clear it.
    /// </summary>
    public bool isFlying { get; private set; }

    /// <summary>Won amounts are shown enlarged.</summary>
    public bool isLarging { get; private set; }

    /// <summary>
    /// True only while Pay calls SetWinBetLargeValue, so that other calls change the amounts
    /// without the animation.
    /// </summary>
    bool isInWinStatus;

    readonly RoutineSlot _win;

    public PersimolBetFly() => _win = new RoutineSlot(this);

    public void Play(PersimolData data)
    {
        _OnStart.Raise();
        if (Table.Status == TableStatus.show)
        {
            if (isLarging)
                SetWinBetLargeValue();
            Show.Start(Pay());
            return;
        }

        ScreenControl.Instance.ScreenMovePlayer(1);
        StopPlay();
        CloseLoseBet();
        isLarging = false;
        _OnPass.Raise();
    }

    public void WinBetFly()
    {
        CloseLoseBet();
        if (Table.Status == TableStatus.celebrate)
        {
            // The routine gets its own copy of the places, which stays the same however long it
            // runs.
            _win.Start(Draw([.. PersimolManager.WinPosition]));
            return;
        }

        ResetPosition();
        CloseAllBet();
        StopPlay();
        isLarging = false;
        _OnPassWinBetFly.Raise();
    }

    /// <summary>Each stack that has won shows what comes back for it.</summary>
    public void SetWinBetLargeValue()
    {
        foreach (var seat in Seats.BetGamePlayerDatas)
        {
            // A seat goes by two numbers: SeatIndex finds its stacks, and Number its row of
            // winnings, which must lie below PersimolData.Seats.
            if (
                !seat.HasPerson
                || seat.Number is < 0 or >= PersimolData.Seats
                || Array.Find(_BetTipsDatas, data => data.SeatIndex == seat.SeatIndex) is not { } data
            )
                continue;
            foreach (var stack in data.On(PersimolManager.WinPosition))
            {
                // A stack without a payout for this seat keeps its amount and does not set
                // isLarging.
                if (PersimolManager.PlayerPointTotalWin[seat.Number, stack.TipsIndex] is not (> 0 and var won))
                    continue;
                // Set before Enlarge is run, because that routine shrinks the stack again once
                // this is false.
                isLarging = true;
                stack.SetValue((double)won);
                stack.ShowString = BetGame.BetManager.UnitConversion(won);
                if (isInWinStatus)
                    Run(Enlarge(stack));
            }
        }
    }

    public void StopPlay()
    {
        // Draw has a slot of its own and must be stopped separately.
        StopCoro();
        _win.Stop();
    }

    /// <summary>What was moved lies where it belongs again.</summary>
    public void ResetPosition()
    {
        foreach (var seat in PersimolManager.BetManager.PlayerBet)
            seat.Return();
    }

    public void CloseLoseBet() => Close(PersimolManager.LosePosition);

    public void CloseAllBet() => Close([.. Enumerable.Range(0, PersimolData.Places)]);

    /// <summary>It stays large until all have read theirs.</summary>
    IEnumerator<Wait> Enlarge(BetGameTipsItem stack)
    {
        stack.SetAnimatorTrigger("Hit");
        yield return Wait.For(Motions.Scale(1, Large, Eases.Back).Over(stack.Owner, 0.3));
        yield return Wait.Until(() => !isLarging);
        stack.SetAnimatorTrigger("Stop");
        yield return Wait.For(Motions.Scale(Large, 1).Over(stack.Owner, 0.25));
    }

    void Close(IReadOnlyCollection<int> places)
    {
        foreach (var data in _BetTipsDatas)
        foreach (var stack in data.On(places).ToArray())
            stack.SetValue(0);
    }

    IEnumerator<Wait> Pay()
    {
        ResetPosition();
        _OnPlay.Raise();
        ScreenControl.Instance.ScreenMovePlayer(1);
        yield return Reach(static () => ScreenControl.Instance.ScreenAnimator.State().Is("ScreenDown"));
        _OnButtonTwinkleStart.Raise([.. PersimolManager.WinTwinklePosition]);
        yield return Wait.Seconds(Look);
        Fly(PersimolManager.LosePosition, static data => data.LoseTipsLayout, LoseBetFlySpeed);
        if (isFlying)
            yield return Wait.Seconds(BetFlyDuration);
        // Cleared first, so that after the call it tells whether this round has enlarged anything;
        // if not, the wait is skipped.
        isLarging = false;
        isInWinStatus = true;
        SetWinBetLargeValue();
        isInWinStatus = false;
        if (isLarging)
            yield return Wait.Seconds(BetLargeDuration);
        // Releases each Enlarge that is still holding its stack large.
        isLarging = false;
        _OnStop.Raise();
    }

    IEnumerator<Wait> Draw(int[] places)
    {
        Fly(places, static data => data.WinTipsLayout, WinBetFlySpeed, _OnWinBetFlyStart);
        if (isFlying)
            yield return Wait.Seconds(BetFlyDuration + Rest);
        ResetPosition();
        CloseAllBet();
        isLarging = false;
        _OnWinBetFlyEnd.Raise();
    }

    /// <param name="told">Once for each seat with chips there.</param>
    void Fly(IReadOnlyCollection<int> places, Func<BetTipsData, SceneObject> goal, float speed, SceneEvent? told = null)
    {
        isFlying = false;
        foreach (var data in _BetTipsDatas)
        {
            var stacks = data.On(places).ToArray();
            if (stacks.Length == 0)
                continue;
            isFlying = true;
            told?.Raise();
            foreach (var stack in stacks)
            {
                var way = Vector3.Distance(stack.Owner.Position, goal(data).Position);
                // Way divided by speed gives the number of steps: 400 at speed 40 is 10 steps, or
                // 0.2 seconds. A stack that is already at its goal still takes one step.
                Flights.Fly(stack.Owner, goal(data), stack.ShowValue, Math.Max(Step, way / speed * Step));
                // Comes after the flight has been given ShowValue, since the amount is wiped here.
                stack.SetValue(0);
            }
        }
    }
}
