/*
 * Presents the outcome of a hand after its draw and then brings the hand to its end. Play keeps
 * the data and runs Present, which names the hand, plays the dragon or the tiger if there is an
 * award, waits a little and raises _OnPlatformWin. The win is counted by others; GetScoreProcess
 * is to be called afterwards and chooses between closing the hand and letting the player or
 * automatic play go on. Stop runs Close, which clears the effects, resumes paused music, reports
 * the total and raises _OnStop. GetScoreProcess, IsLarge and Close read the data that Play has
 * kept, so Play has to come first.
 */
using SlotModule;

/// <summary>Names a hand that has won, plays the dragon or the tiger, and decides how the hand ends.</summary>
public sealed class DragonTigerScorePlayer : Component
{
    /// <summary>Hands with a name that is called, the best first.</summary>
    static readonly string[] Names = ["正同花大順", "五鐵", "同花大順帶鬼牌", "同花順", "鐵支"];

    /// <summary>From so many bets on a win is a large one.</summary>
    const int LargeWin = 15;

    const double LongClip = 8.5,
        ShortClip = 3.5;

    /// <summary>How long the best hand stays in sight, and all others. A tap ends it.</summary>
    const float RoyalTime = 7,
        TitleTime = 1.9f;

    /// <summary>
    /// In seconds: _delay follows each presentation, _autoDelay is added for a win in automatic
    /// play, and _LastWait passes before a hand without a win closes.
    /// </summary>
    public double _delay = 0.5,
        _autoDelay = 1.5,
        _LastWait;

    /// <summary>The effects that name a hand and an award, and that show the two figures.</summary>
    public required string TitleScore,
        DragonTitleEffect,
        TigerTitleEffect,
        Dragon,
        Tiger;

    public readonly SceneEvent _OnStart = new(),
        _OnSkip = new(),
        _OnStop = new(),
        _OnCardsClose = new(),
        _OnStateChange = new(),
        _OnNormalWinAudio = new(),
        _OnJPScoreFinish = new(),
        _OnBigWinScoreFinish = new(),
        _OnGetScoreProcess = new(),
        _OnAutoProcess = new();

    /// <summary>With the hand's place in the pay table; with the award.</summary>
    public readonly IntEvent _ScoreTip = new(),
        _DTTip = new(),
        _DTWin = new();

    public readonly IntArrEvent _WinPosition = new();
    public readonly DoubleEvent _ScoreAdd = new(),
        _TotalScoreAdd = new();
    public readonly SlotModule_SlotsResponseEvent _OnPlatformWin = new();

    /// <summary>
    /// Holds the sequence of big-win sounds, so that StopAudio can end it between two of its steps.
    /// </summary>
    readonly RoutineSlot _Audio;
    /// <summary>
    /// One object serves all hands and is filled anew in Present. A listener that keeps it will see
    /// the figures of the next hand.
    /// </summary>
    readonly SlotModule_SlotsResponse response = new() { _ResponseType = BackendType.Server };

    /// <summary>What was paused goes on when the hand ends, whatever else has been heard since.</summary>
    bool _isMusicPaused;

    DragonTigerData dragonTigerData;

    /// <summary>
    /// The slot needs its owner, and a field initializer can't use this.
    /// </summary>
    public DragonTigerScorePlayer() => _Audio = new RoutineSlot(this);

    /// <summary>For the best hand, and for the others with a name.</summary>
    public required SceneObject Royal { get; init; }

    public required SceneObject Fireworks { get; init; }

    public required SceneObject EffectRoot { get; init; }

    public required ButtonSwitcher ButtonSwitch { get; init; }

    public required AudioSource BGM { get; init; }

    public required AudioSource BigWinSource { get; init; }

    /// <summary>A long one and a short one.</summary>
    public required AudioClip[] BigWinClip { get; init; }

    static bool IsAutomatic => AutoSpiner.Instance.isInAutoSpinState;

    public void Play(DragonTigerData data)
    {
        // Kept before anything is raised, because GetScoreProcess, IsLarge and Close work from it.
        dragonTigerData = data;
        // The skip is only an announcement; Present runs all the same and gets to PlatformWin.
        if (data.allTotalWin < 1)
            _OnSkip.Raise();
        Run(Present(data));
    }

    /// <summary>The win has been counted.</summary>
    public void GetScoreProcess()
    {
        // Asked first, so a hand with one of the five names closes by this way whatever its
        // amount. A smaller win does not close here: it raises an event and leaves the rest to
        // automatic play or the player.
        if (IsLarge)
        {
            Stop();
            _OnGetScoreProcess.Raise();
        }
        else if (dragonTigerData.allTotalWin < 1)
            Run(Wait.RealSeconds(_LastWait).Then(Stop));
        else
        {
            (IsAutomatic ? _OnAutoProcess : _OnStateChange).Raise();
            _OnGetScoreProcess.Raise();
        }
    }

    /// <summary>
    /// At a bet of 100 a total of 1500 is large and 1499 is not, unless the rank is from 1 to 5,
    /// the ranks that have a name in Names.
    /// </summary>
    public bool IsLarge => dragonTigerData.allTotalWin >= LargeWin * PayTable.Instance.Bet || dragonTigerData.base_type is > 0 and <= 5;

    public void Stop() => Run(Close());

    public void PlatformWin() => _OnPlatformWin.Raise(response);

    /// <summary>
    /// In any other state of the button nothing is raised.
    /// </summary>
    public void ScoreFinishCheck()
    {
        if (ButtonSwitch.State == "Bet")
            _OnJPScoreFinish.Raise();
        else if (ButtonSwitch.State == "BigWin")
            _OnBigWinScoreFinish.Raise();
    }

    public static void PlayScore(KindOfKindEffect effect, string keyString, double score, bool canSkip)
    {
        (effect.KeyString, effect.Score, effect.CanSkip) = (keyString, score, canSkip);
        effect.Play();
    }

    public void EffectInitialize() => Royal.Active = Fireworks.Active = false;

    /// <summary>The player goes on when an effect has counted its amount.</summary>
    public void EffectEnd(Effect effect) => effect.Owner.Find<DoubleCounter>(hiddenToo: true)?._OnStop.Add(OnStateChange);

    /// <summary>
    /// The amount is not used; it is there so that the method fits the counter's _OnStop.
    /// </summary>
    public void OnStateChange(double amount) => _OnStateChange.Raise();

    public void StopAudio()
    {
        // The sequence goes first: left running, it would start the source again after its wait.
        // The paused music stays paused, since only Close resumes it.
        _Audio.Stop();
        BigWinSource.Stop();
    }

    public void AutoFinish() => _OnAutoProcess.Raise();

    IEnumerator<Wait> Present(DragonTigerData data)
    {
        var (auto, rank) = (AutoSpiner.Instance, data.base_type);
        if (data.allTotalWin > 0)
            _OnStart.Raise();
        if (GameProxy.Instance.SlotModule_Response is { } spin)
            spin.TotalScore = data.allTotalWin;
        (response.TotalScore, response.PlayerScore, response.Bet) = (data.allTotalWin, data.allTotalWin, PayTable.Instance.Bet);
        _ScoreTip.Raise(rank);
        _WinPosition.Raise(data.win_pos);
        // False only when automatic play is on and is set to stop at a feature; then the titles
        // can't be skipped.
        var canSkip = !IsAutomatic || !auto.isStopAtFeatureGame;
        // Ranks from 6 on get the ordinary sound and ranks 1 to 5 the big one, the long clip for
        // rank 1. Without a base win neither is heard.
        if (data.base_win > 0 && rank > Names.Length)
            _OnNormalWinAudio.Raise();
        else if (data.base_win > 0 && rank > 0)
            _Audio.Replace(PlayBigWin(isLong: rank == 1));

        // Names starts at 0 and ranks at 1, so rank 2 takes the second name. Higher ranks get
        // their amount without a title, and rank 0 gets neither.
        if (rank > 0 && rank <= Names.Length)
        {
            if (rank == 1)
                Royal.Active = true;
            else if (data.special_type < 1)
                Fireworks.Active = true;
            var title = TakeTitle(TitleScore, rank == 1 ? RoyalTime : TitleTime);
            PlayScore(title, Names[rank - 1], data.base_win, canSkip);
            // The win is added in parts, here that of the hand and in PlayAward that of the award;
            // Close reports the whole.
            _ScoreAdd.Raise(data.base_win);
            // Waits until the title is gone, so that the award does not start on top of it.
            yield return Seen(title);
        }
        else if (rank > 0)
            _ScoreAdd.Raise(data.base_win);

        if (data.special_win > 0)
            yield return Wait.For(PlayAward(data, canSkip));
        // The pauses add up: with the preset delays, an automatic win with a jackpot waits 0.5 +
        // 0.5 + 1.5 = 2.5 seconds, and a hand played by the player without one waits 0.5.
        yield return Wait.RealSeconds(_delay);
        if (data.jpWin != 0)
            yield return Wait.RealSeconds(0.5);
        if (IsAutomatic && data.allTotalWin > 0)
            yield return Wait.RealSeconds(_autoDelay);
        PlatformWin();
    }

    IEnumerator<Wait> PlayAward(DragonTigerData data, bool canSkip)
    {
        var isDragon = data.special_type == 1;
        // Ends the sounds of the hand's own title before the award is heard. _isMusicPaused stays
        // set, so Close still resumes the music.
        StopAudio();
        var (figure, isOver) = (Take(isDragon ? Dragon : Tiger), false);
        // Added before Play, so that the end can't be missed however soon it comes.
        figure.OnStop.Add(() => isOver = true);
        figure.Play();
        yield return Wait.Until(() => isOver);
        _DTTip.Raise(data.base_type);
        yield return Wait.RealSeconds(0.05);
        _DTWin.Raise(data.special_type);
        if (data.special_type > 0)
            Fireworks.Active = true;
        var title = TakeTitle(isDragon ? DragonTitleEffect : TigerTitleEffect, TitleTime);
        _ScoreAdd.Raise(data.special_win);
        PlayScore(title, isDragon ? "龍獎" : "虎獎", data.special_win, canSkip);
        BigWinSource.Play();
        yield return Seen(title);
    }

    IEnumerator<Wait> Close()
    {
        EffectInitialize();
        _OnCardsClose.Raise();
        if (_isMusicPaused)
        {
            // The big-win sequence may still be waiting, and has to end before the music returns,
            // or both would sound together.
            StopAudio();
            BGM.Resume();
            _isMusicPaused = false;
        }

        _TotalScoreAdd.Raise(dragonTigerData.allTotalWin);
        yield return Wait.Seconds(0.3);
        _OnStop.Raise();
    }

    /// <summary>
    /// Plays one clip over the paused music, cuts it off after its time and then starts the
    /// source's own sound. The flag is set together with the pause, so Close resumes the music even
    /// if this sequence is replaced or stopped early.
    /// </summary>
    IEnumerator<Wait> PlayBigWin(bool isLong)
    {
        BGM.Pause();
        _isMusicPaused = true;
        BigWinSource.PlayOnce(BigWinClip[isLong ? 0 : 1]);
        yield return Wait.RealSeconds(isLong ? LongClip : ShortClip);
        BigWinSource.Stop();
        yield return Wait.Until(() => !BigWinSource.IsPlaying);
        BigWinSource.Play();
    }

    /// <summary>Nobody may be there to send away what doesn't leave by itself: it has its time, and goes.</summary>
    Wait Seen(KindOfKindEffect title)
    {
        // Fixed when the wait is made, so TimeDuration has to be set before; TakeTitle does that.
        var end = Clock.Now + title.TimeDuration;
        return Wait.Until(() =>
        {
            // Checked again until the title is inactive, so ExitAnimation may be called several
            // times once the time is up. A title that goes earlier ends the wait at once.
            if (Clock.Now >= end)
                title.ExitAnimation();
            return !title.Owner.Active;
        });
    }

    KindOfKindEffect TakeTitle(string name, float seconds)
    {
        // The name must belong to a KindOfKindEffect, or the cast throws. The figures of the
        // dragon and the tiger are taken as plain effects instead.
        var title = (KindOfKindEffect)Take(name);
        title.TimeDuration = seconds;
        return title;
    }

    Effect Take(string name) => EffectPool.Instance.GetEffect(name, EffectRoot, EffectRoot);
}
