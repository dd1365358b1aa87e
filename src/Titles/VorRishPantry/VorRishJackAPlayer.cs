/*
 * Runs the round of the three boxes: it sets the clocks, counts the opened one down, and plays
 * each of the boy's turns once the reply is there. JackSelect, or ReconnectRound for a player who
 * returns, leads to SetClocks, which stores the opened box's clock, label and number of steps.
 * OpenTreasures, End and WinPrize use what is stored there, so they belong after it, and
 * TreasureIndex must be set before. End starts CountDown and Begin starts Turn; both wait on the
 * controller's IsApiDone.
 */
using SkiaSharp;
using SlotModule;

/// <summary>
/// Three boxes, each with a clock on it. The one that the player opens shows how many turns there are, and the boy
/// takes something out of it in each.
/// </summary>
public sealed class VorRishJackAPlayer : Component
{
    /// <summary>
    /// Index of the clock's sound in _audios, after the four for wins.
    /// </summary>
    const int Ticking = 4;

    const float HalfTurn = 0.7f;

    /// <summary>In front of the boy, when he has come to a box.</summary>
    const float Down = -117;

    public readonly IntEvent _SelectItem = new();

    public readonly SlotModule_BonusResponseEvent _OnCallNext = new(),
        _OnGameEnd = new();

    public readonly DoubleEvent _OnTotlaWin = new();

    public readonly SceneEvent _OnGiantUp = new(),
        _OnStart = new(),
        _OnReConnect = new();

    Image? _Times;
    Label? _WinText;
    /// <summary>
    /// Counted in half turns, twice the number of turns.
    /// </summary>
    int _PlayTime;

    public required VorRishBonusGameController _bonusGameController { get; init; }

    public required StateMachine[] Treasures { get; init; }

    /// <summary>The clock on each box.</summary>
    public required Image[] timer { get; init; }

    public required Label _timesText { get; init; }

    /// <summary>Two for each number of turns: pale on the boxes that stay closed, and bright.</summary>
    public required Sprite[] clocks { get; init; }

    /// <summary>Four for wins, each greater than the one before, and the clock's.</summary>
    public required AudioClip[] _audios { get; init; }

    public required AudioSource Voice { get; init; }

    public int TreasureIndex { get; set; }

    /// <summary>The player has come back, and is shown what he had opened.</summary>
    public bool IsSceneInitializing { get; set; }

    /// <summary>
    /// Read anew at each use, so code that runs after a wait sees the reply that came in meanwhile.
    /// Before the first reply it is an empty response, not null.
    /// </summary>
    static SlotModule_BonusResponse Bonus => GameProxy.Instance.SlotModule_BonusGameResponse ?? new();

    StateMachine Animator => field ??= Get<StateMachine>()!;

    public void Init()
    {
        // The flag holds for one call only: a returning player skips _OnStart once.
        if (!IsSceneInitializing)
            _OnStart.Raise();
        IsSceneInitializing = false;
    }

    public void JackSelect()
    {
        _SelectItem.Raise(TreasureIndex);
        // Without a feature result the box counts as having a single turn.
        SetClocks(GameProxy.Instance.SlotModule_Response is { FeatureGameResult: [var feature, ..] } ? feature.PlayTimes : 1);
    }

    public void OpenTreasures()
    {
        _SelectItem.Raise(TreasureIndex);
        Treasures[TreasureIndex].Play("BoxOpenAnimation");
        // Compares with the clock that SetClocks stored; the clocks of the other boxes disappear.
        foreach (var clock in timer)
            clock.Owner.Active = clock == _Times;
    }

    /// <summary>The clock begins to run.</summary>
    public void End()
    {
        foreach (var (place, box) in Treasures.Index())
            if (place != TreasureIndex)
                box.Play("BoxIdleAnimation");
        Run(CountDown());
    }

    /// <summary>The boy begins one turn.</summary>
    public void Begin()
    {
        _OnCallNext.Raise(Bonus);
        Run(Turn());
    }

    public void WinPrize()
    {
        var win = Bonus.BonusChooseData.Win;
        var bet = Math.Truncate(GameProxy.Instance.SlotModule_Response?.Bet ?? 0);
        // Rounded down, since the classes below have whole limits: 9.5 times the bet must still
        // count as 9. A win of 250 on a bet of 10 gives 25 and the third sound. A bet below 1 is
        // cut to 0 and gives the first sound, without a division.
        var ratio = bet > 0 ? Math.Floor(win / bet) : 0;
        Voice.PlayOnce(
            _audios[
                ratio switch
                {
                    <= 9 => 0,
                    <= 19 => 1,
                    <= 29 => 2,
                    _ => 3,
                }
            ]
        );
        _WinText?.Text = win.ToString("N0");
        _OnTotlaWin.Raise(win);
    }

    public void GiantUp() => _OnGiantUp.Raise();

    public void GameEnd() => _OnGameEnd.Raise(Bonus);

    public void AutoSelect()
    {
        RandomPress.Among(Treasures);
        _timesText.Text = "";
    }

    public void PlayTimeAudio()
    {
        // Only made transparent, not switched off; SetClocks makes them visible again.
        foreach (var clock in timer)
            clock.Alpha = 0;
        Voice.PlayOnce(_audios[Ticking]);
    }

    public void ReconnectRound(Dictionary<string, object?> lastRoll)
    {
        if (IsSceneInitializing)
            return;
        var record = lastRoll.Map("symbolRecord").Map("bg");
        // Both lists are matched by place: rounds 3, 8, 5 with selected 0, 1, 0 reopen the middle
        // box with 8 turns.
        foreach (var (place, (turns, isOpen)) in record.List<int>("rounds").Zip(record.List<int>("selectedItemList")).Index())
        {
            if (isOpen != 1 || place >= Treasures.Length)
                continue;
            // Set before the events go out, so that Init doesn't announce a fresh start, and a
            // further call of this method returns at once.
            IsSceneInitializing = true;
            ReconnecyData(turns, place);
        }
    }

    public void ReconnecyData(int turns, int box)
    {
        _OnReConnect.Raise();
        TreasureIndex = box;
        _SelectItem.Raise(box);
        SetClocks(turns);
    }

    /// <summary>Only the opened box tells the truth.</summary>
    void SetClocks(int turns)
    {
        for (var place = 0; place < Treasures.Length; place++)
        {
            Treasures[place].Play("BoxIdleAnimation");
            timer[place].Alpha = 1;
            if (place == TreasureIndex)
            {
                (_Times, _PlayTime, _WinText) = (timer[place], 2 * turns, Treasures[place].Owner.Find<Label>(hiddenToo: true));
                // Even places hold the pale picture and the odd ones after them the bright: 5
                // turns are at 10 and 11.
                timer[place].Sprite = clocks[2 * turns + 1];
            }
            else
            {
                var other = World.Chance.Range(1, 27);
                // A closed box must not show the true number. If 5 is drawn and 5 is true, place
                // 14 is used, the pale 7; adding an even number keeps it pale.
                timer[place].Sprite = clocks[other == turns ? 2 * other + 4 : 2 * other];
            }

            // The choice is made, so no box can be pressed any more.
            Treasures[place].Get<Button>()!.Usable = false;
        }

        Owner.AnchoredPosition = new Vector2(Treasures[TreasureIndex].Owner.AnchoredPosition.X, Down);
        Owner.Find<Image>(hiddenToo: true)?.Color = SKColors.White;
        Animator.Enabled = true;
    }

    IEnumerator<Wait> CountDown()
    {
        // Going down one place at a time alternates bright and pale. With 3 turns it shows places
        // 7 to 1, which takes 4.9 seconds at least; the clock stands still while a reply is
        // outstanding.
        for (var step = _PlayTime + 1; step > 0; step--)
        {
            yield return Wait.Until(() => _bonusGameController.IsApiDone);
            _Times?.Sprite = clocks[step];
            yield return Wait.Seconds(HalfTurn);
        }
    }

    IEnumerator<Wait> Turn()
    {
        // The boy is halted until the reply decides between the end and one of the numbered moves.
        // The trigger must be set after the wait, as Bonus would otherwise still be the previous
        // reply.
        Animator.Enabled = false;
        yield return Wait.NextUntil(() => _bonusGameController.IsApiDone);
        Animator.Enabled = true;
        Animator.Trigger(Bonus.BonusChooseData.Exit != 0 ? "End" : $"{World.Chance.Range(0, 5)}");
        _WinText?.Text = "";
    }
}
