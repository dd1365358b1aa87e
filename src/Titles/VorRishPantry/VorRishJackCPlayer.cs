/*
 * Runs the round of the cloths, from the boy's entrance to the giant's waking or the song at the
 * end. A choice sets ClothesIndex, MaskAnimator and the position; JackStartSteal then brings the
 * boy in and asks for the next reply. WinPrize shows that reply and counts the cloth in _TakeNo,
 * TakeCloth removes it, and End brings back the cloths that HideMaskCltoh hid. Since both endings
 * depend on IsOver and HasTakenAll, WinPrize has to run before TakeCloth.
 */
using SlotModule;

/// <summary>Seven cloths. The boy pulls off one after the other, until the giant wakes, or none is left.</summary>
public sealed class VorRishJackCPlayer : Component
{
    /// <summary>
    /// Both in seconds.
    /// </summary>
    const float GiantIsHeardAfter = 1.1f,
        SingsFor = 2;

    public readonly IntEvent _SelectItem = new();

    public readonly SlotModule_BonusResponseEvent _OnCallNext = new(),
        _OnGameEnd = new();

    public readonly DoubleEvent _OnTotlaWin = new();

    public readonly SceneEvent _OnGiantUp = new(),
        _OnGiantUpAudio = new(),
        _OnVineUp = new(),
        _OnVineDown = new(),
        _OnScream = new(),
        _OnSing = new(),
        _OnTack = new(),
        _OnCountDown = new();

    int _TakeNo;
    /// <summary>
    /// The order in which AutoSelece tries the cloths. It is usable from the beginning, and Started
    /// replaces it with a shuffled one.
    /// </summary>
    int[] randarr = [0, 1, 2, 3, 4, 5, 6];

    public required StateMachine[] Cloths { get; init; }

    public required Label[] ScoreTexts { get; init; }

    public required Label _times { get; init; }

    public int ClothesIndex
    {
        get;
        set
        {
            field = value;
            _SelectItem.Raise(value);
        }
    }

    /// <summary>The cloth that is being taken.</summary>
    public StateMachine? MaskAnimator { get; set; }

    public float JackPosX { get; set; }

    public float JackPosY { get; set; }

    static SlotModule_BonusResponse Bonus => GameProxy.Instance.SlotModule_BonusGameResponse ?? new();

    static bool IsOver => Bonus.BonusChooseData.Exit != 0;

    bool HasTakenAll => _TakeNo >= Cloths.Length;

    /// <summary>So many different numbers below the total, in any order.</summary>
    public static int[] GetRandomArray(int total, int n)
    {
        // Draws without repetition: the number taken is replaced by the last one still in play,
        // and the range shrinks by one. From 0, 1, 2, 3 a draw at place 1 gives 1 and leaves 0, 3,
        // 2. So n must not be greater than total.
        int[] pool = [.. Enumerable.Range(0, total)],
            drawn = new int[n];
        for (var i = 0; i < n; i++)
        {
            var place = World.Chance.Range(0, total - i);
            (drawn[i], pool[place]) = (pool[place], pool[total - i - 1]);
        }

        return drawn;
    }

    public void InitCountDown() => _OnCountDown.Raise();

    public void OpenCloth() => MaskAnimator?.Trigger("ClothOpen");

    public void WinPrize()
    {
        var win = Bonus.BonusChooseData.Win;
        ScoreTexts[ClothesIndex].Text = win > 0 ? win.ToString("N0") : "";
        _OnTotlaWin.Raise(win);
        // Counted before HasTakenAll is asked below; otherwise the seventh cloth would end in a
        // scream instead of the song.
        _TakeNo++;
        if (!IsOver)
        {
            MaskAnimator?.Trigger($"{World.Chance.Range(0, 6)}");
            _OnTack.Raise();
            return;
        }

        MaskAnimator?.Trigger(HasTakenAll ? "Sing" : "Scream");
        (HasTakenAll ? _OnSing : _OnScream).Raise();
        // Only the song ends the game from here; after a scream TakeCloth goes on with the giant.
        if (HasTakenAll)
            Run(Wait.Seconds(SingsFor).Then(GameEnd));
    }

    public void TakeCloth()
    {
        MaskAnimator?.Owner.Active = false;
        ScoreTexts[ClothesIndex].Owner.Active = false;
        // The giant gets up only if the game is over with cloths still left.
        if (!IsOver || HasTakenAll)
            return;
        _OnGiantUp.Raise();
        Run(Wait.Seconds(GiantIsHeardAfter).Then(_OnGiantUpAudio.Raise));
    }

    /// <summary>The other cloths wait until the boy is back.</summary>
    public void HideMaskCltoh()
    {
        foreach (var cloth in Cloths)
            if (cloth.Owner.Active && cloth != MaskAnimator)
                cloth.Play("MaskHideAnimation");
    }

    public void JackStartSteal()
    {
        // JackPosX and JackPosY must be set before, or he appears at the previous cloth.
        Owner.AnchoredPosition = new Vector2(JackPosX, JackPosY);
        Get<StateMachine>()!.Trigger("In");
        _OnCallNext.Raise(Bonus);
    }

    public void End()
    {
        // When it is over the cloths stay hidden and no new countdown begins.
        if (IsOver)
            return;
        _OnCountDown.Raise();
        // Only cloths that were really hidden are played back; those taken are inactive and stay
        // away.
        foreach (var cloth in Cloths)
            if (cloth.Owner.Active && cloth.State().Is("MaskHideAnimation"))
                cloth.Play("MaskAnimation");
    }

    public void GameEnd() => _OnGameEnd.Raise(Bonus);

    public void AutoSelece()
    {
        // Takes the first place in the shuffled order whose cloth is still there: with 3, 0, 5 and
        // cloth 3 gone, it clicks 0. With none left it returns and leaves the text alone.
        if (Array.FindIndex(randarr, place => Cloths[place].Owner.Active) is not (>= 0 and var first))
            return;
        Cloths[randarr[first]].Owner.Find<Button>()!.Click();
        _times.Text = "";
    }

    public void PlayVineUp() => _OnVineUp.Raise();

    public void PlayVineDown() => _OnVineDown.Raise();

    /// <summary>What had been taken is gone, also for whoever comes back.</summary>
    public void InitState(Dictionary<string, object?> lastRoll)
    {
        foreach (var (place, isTaken) in lastRoll.Map("symbolRecord").Map("bg").List<int>("selectedItemList").Index())
        {
            if (isTaken != 1 || place >= Cloths.Length)
                continue;
            Cloths[place].Owner.Active = false;
            // Earlier takes count too, so that HasTakenAll is right after a return: with two gone,
            // five more complete the seven.
            _TakeNo++;
        }
    }

    protected override void Started() => randarr = GetRandomArray(Cloths.Length, Cloths.Length);
}
