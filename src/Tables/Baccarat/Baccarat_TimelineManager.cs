/*
 * Drives a baccarat round along one time axis on which the deal, the pairs, the natural check and
 * the third cards each have a stretch, with several ways to play most of them and one unmuted at a
 * time. Play starts Begin, which waits for the table, lets the director run and picks the deal;
 * the cues then call back into this class. Where cards must be turned, a cue holds the director,
 * and AllWatchEnd, AfterPairs or PlayTimelineBankerOut later jump on to the next stretch. GameType
 * has to be set before the card controller is called, which reads it to choose the hands. Stop
 * closes the round and raises _OnStop.
 */
namespace BetGameModule;

/// <summary>
/// The card controller acts on these: its ShowCard runs only in AllWatch, its ShowOutCard only in
/// PlayerWatch, BankerWatch and AllOutWatch, and a card counted during Natural stops the show.
/// </summary>
public enum BaccaratGameType
{
    Deal,
    AllWatch,
    Pair,
    Natural,
    PlayerOut,
    PlayerWatch,
    BankerOut,
    BankerWatch,
    AllOutWatch,
}

/// <summary>Shows a round: deals, waits while the cards are squeezed, shows pairs, and deals the third cards.</summary>
public sealed partial class Baccarat_TimelineManager : MonoSingleton<Baccarat_TimelineManager>
{
    /// <summary>
    /// Seconds on the shared axis where the sections begin. The cues of each section lie within
    /// three seconds of its start, so the wide gaps leave time to hold the director or send it
    /// elsewhere.
    /// </summary>
    const double PairAt = 100,
        NaturalAt = 200,
        OutAt = 300,
        SecondOutAt = 400;

    /// <summary>
    /// The first four are raised by the card controller when a hand has flown to the player
    /// himself; it then waits until he has opened the cards.
    /// </summary>
    public readonly BaccaratResponseEvent _OnPlayerWatch = new(),
        _OnBankerWatch = new(),
        _OnPlayerOut = new(),
        _OnBankerOut = new(),
        _OnPairChipWin = new(),
        _OnStop = new();
    public readonly SceneEvent _OnPass = new(),
        _OnResume = new(),
        _OnReconnect = new();

    readonly RoutineSlot _start,
        _pair;
    Baccarat_TimelineData? _timeline;
    double _pauseTime;
    /// <summary>
    /// Cards dealt to each hand in this round. The count before a deal is also the index of the
    /// next card.
    /// </summary>
    int _playerCards,
        _bankerCards;

    public Baccarat_TimelineManager()
    {
        (_start, _pair) = (new RoutineSlot(this), new RoutineSlot(this));
        // Built here because the cues are bound to methods of this object, which a property
        // initializer cannot reach.
        TimelineDatas = [Normal()];
    }

    public required CueTrack _PlayableDirector { get; init; }

    public Baccarat_TimelineData[] TimelineDatas { get; set; }

    /// <summary>The round that is shown.</summary>
    public Baccarat_GameResponse GameResponse { get; set; } = new();

    public BaccaratGameType GameType { get; set; }

    /// <summary>The pairs have been paid.</summary>
    public bool IsPairEnd { get; set; }

    /// <summary>
    /// Stays true while the director is held for squeezing or paying, so that Stop still works
    /// then.
    /// </summary>
    public bool IsPlaying { get; private set; }

    /// <summary>
    /// While it is set, a card that has been turned over is not counted and cannot stop the show.
    /// Begin clears it.
    /// </summary>
    public bool IsPause { get; set; }

    static Baccarat_PokerController Pokers => Baccarat_PokerController.Instance;

    Baccarat_GameInfo Info => GameResponse._GameInfo;

    public void Play()
    {
        if (BetGameTableProxy.Instance.IsFirstGetTableInfo)
        {
            _start.Replace(Begin());
            return;
        }

        // Nothing is dealt on this way: whatever was running ends without _OnStop.
        ReconnectPlay();
        if (BetGamePlayerController.Instance.CheckGamePlayer() == 1)
            _OnPass.Raise();
        else
            TipsManager.Instance.StartTipsStatusEvent("gameReady");
    }

    /// <summary>Ends the show, once.</summary>
    public void Stop()
    {
        if (!IsPlaying)
            return;
        // IsPlaying falls before the event is raised, so a second call does nothing. In a natural
        // each shining card calls Stop when its glow is over.
        TimelineEnd();
        _OnStop.Raise(GameResponse);
    }

    public void TimelineEnd()
    {
        TimelineResetAllMuteState();
        TimelineStop();
    }

    /// <summary>
    /// Without this the next round would go on counting: its first card would get index 2 or 3
    /// instead of 0.
    /// </summary>
    public void Dispose() => (_playerCards, _bankerCards, IsPairEnd) = (0, 0, false);

    public void DealCard(string player)
    {
        var isBanker = player == "Banker";
        var place = isBanker ? _bankerCards++ : _playerCards++;
        var hand = isBanker ? GameResponse._banker_Result : GameResponse._player_Result;
        // A hand without a third card has length 2, so a third deal at index 2 leaves the table as
        // it is.
        if (place >= hand.Length)
            return;
        Pokers.SetCardData(hand[place], isBanker ? Baccarat_PokerGamblerType.Banker : Baccarat_PokerGamblerType.Player, $"{place}");
        Baccarat_UIController.Instance.ShowCardsCount(hand[place].residue);
    }

    public void DealCardEnd()
    {
        GameType = BaccaratGameType.AllWatch;
        // Holds the director until the cards are open; AllWatchEnd then takes the round on.
        TimelinePauseTime();
        Pokers.ShowCard();
    }

    public void AllWatchEnd()
    {
        TimelineResetAllMuteState();
        Baccarat_WatchPlayer.Instance.CurrentCardStatus = [];
        _OnPairChipWin.Raise(GameResponse);
        var pair =
            Info.bothPair ? "Both"
            : Info.playerPair ? "Player"
            : Info.bankerPair ? "Banker"
            : "";
        if (pair.Length > 0)
            GoTo("Pair", "Pair", pair);
        // Started after the jump to the pairs, so that the jump to the natural check is the later
        // one. Without a pair the director simply stays held until IsPairEnd is set.
        _pair.Replace(AfterPairs());
    }

    public void PairShowStart() => GameType = BaccaratGameType.Pair;

    public void PairShowEnd() => TimelinePauseTime();

    public void NaturalShowStart()
    {
        GameType = BaccaratGameType.Natural;
        if (Info.isNatural)
        {
            // Held so that NaturalShowEnd does not cut the glow short; the shining cards stop the
            // show themselves.
            TimelinePauseTime();
            Pokers.ShowWinner("Natural");
        }
        else if (Info.isSixSeven)
            Stop();
        else
            ShowOutCard();
    }

    public void NaturalShowEnd()
    {
        // Reached with Natural still set when neither hand draws: ShowOutCard then jumps nowhere
        // and the director runs on from 200 to 202.5. After a jump to the third cards this moment
        // is passed over.
        if (GameType == BaccaratGameType.Natural)
            Stop();
    }

    public void PlayerOutShowStart()
    {
        GameType = BaccaratGameType.PlayerOut;
        DealCard("Player");
    }

    public void PlayerOutShowEnd() => Squeeze(BaccaratGameType.PlayerWatch);

    /// <summary>The player's third card lies open.</summary>
    public void PlayTimelineBankerOut()
    {
        // The player has drawn already, so the banker's card is the sixth and only a cut at 6
        // comes before it.
        if (!Info.isBankerOut)
            Stop();
        else
            GoTo("Out2Start", "Out", Info.isWhiteCardIndex == 6 ? "WhiteCardBanker" : "Banker");
    }

    public void BankerOutShowStart()
    {
        GameType = BaccaratGameType.BankerOut;
        DealCard("Banker");
    }

    public void BankerOutShowEnd() => Squeeze(BaccaratGameType.BankerWatch);

    public void AllOutShowEnd() => Squeeze(BaccaratGameType.AllOutWatch);

    /// <summary>The cut card is seen and leaves by itself: the round has nothing to do for it.</summary>
    public void ShowWhiteCardStart() { }

    public void ShowWhiteCardEnd() { }

    public void ShowWhiteCardTipEnd() => TimelineGoToTime(_pauseTime);

    public void Initialize(string timeLineName)
    {
        Dispose();
        GameType = BaccaratGameType.Deal;
        _timeline = Array.Find(TimelineDatas, data => data._TimeLineName == timeLineName);
        _PlayableDirector.Time = 0;
    }

    public void TimelinePlay()
    {
        if (_timeline is not null)
            _PlayableDirector.Play();
        IsPlaying = true;
    }

    public void TimelineStop()
    {
        _PlayableDirector.Stop();
        IsPlaying = false;
        // A wait for the pairs that outlived the show would start the director again.
        _pair.Stop();
    }

    public void TimelinePauseTime()
    {
        // Remembered for ShowWhiteCardTipEnd, which goes on from this moment.
        _pauseTime = _PlayableDirector.Time;
        _PlayableDirector.Stop();
    }

    public void TimelineGoToTime(string maker)
    {
        _pauseTime = 0;
        // A name that is not in the list finds an empty signal with time 0, so the director starts
        // from the deal.
        TimelineGoToTime(_timeline is { } timeline ? Array.Find(timeline._SignalList, signal => signal.Name == maker).Time : 0);
    }

    public void TimelineGoToTime(double time)
    {
        _PlayableDirector.Time = time;
        _PlayableDirector.Play();
    }

    /// <summary>Of that section only one way is played.</summary>
    public void TimelineTrackMuteInitial(string notMuteGroup, string notMuteTrack)
    {
        if (_timeline is not { } timeline || Array.Find(timeline._TrackDatas, track => track._GroupTrack == notMuteGroup) is not { } group)
            return;
        // A way that does not exist silences the whole section, its closing cue included, so names
        // must match those in Normal.
        foreach (var child in group._ChildTracks)
            child.ChildTrack.IsMuted = child.ChildTrack.Name != notMuteTrack;
    }

    /// <summary>What is muted is so at once, also while the timeline runs.</summary>
    public void TimelineRebuildGraph() { }

    /// <summary>
    /// The ways made in Normal all keep the default isMute, so after this nothing sounds until
    /// TimelineTrackMuteInitial picks a way.
    /// </summary>
    public void TimelineResetAllMuteState()
    {
        foreach (var child in TimelineDatas.SelectMany(static data => data._TrackDatas).SelectMany(static track => track._ChildTracks))
            child.ChildTrack.IsMuted = child.isMute;
    }

    /// <summary>
    /// A cut at 3 plays "WhiteCard3"; 0, 5 or 6 plays "Normal", as the cut does not fall among the
    /// first four cards.
    /// </summary>
    public void ShowDealPlay() =>
        TimelineTrackMuteInitial("Deal", Info.isWhiteCardIndex is >= 1 and <= 4 and var place ? $"WhiteCard{place}" : "Normal");

    public void ShowOutCard()
    {
        var (cut, banker) = (Info.isWhiteCardIndex, Baccarat_UIController.Instance.CurrentBankerPoint);
        // Both third cards come in one run if the banker has less than 3 or is marked to draw. The
        // player draws alone only when the banker has at least 3 and is not marked, for instance
        // with 7.
        if (Info.isPlayerOut && (banker < 3 || Info.isBankerOut))
            GoTo(
                "OutStart",
                "Out",
                cut switch
                {
                    5 => "AllOutWhiteCard1",
                    6 => "AllOutWhiteCard2",
                    _ => "PlayerBanker",
                }
            );
        else if (Info.isPlayerOut)
            GoTo("OutStart", "Out", cut == 5 ? "WhiteCardPlayer" : "Player");
        else if (Info.isBankerOut)
            GoTo("Out2Start", "Out", cut is 5 or 6 ? "WhiteCardBanker" : "Banker");
    }

    public void ReconnectPlay()
    {
        _OnReconnect.Raise();
        TimelineEnd();
    }

    public void StopCoro() => _start.Stop();

    protected override void Created()
    {
        base.Created();
        // Cues are handed to the director once, here. Timelines put into TimelineDatas later get
        // none from this loop.
        foreach (var way in TimelineDatas.SelectMany(static data => data._TrackDatas).SelectMany(static track => track._ChildTracks))
            way.AddTo(_PlayableDirector);
        TimelineResetAllMuteState();
        World.Notices.Paused.Add(Pause);
        World.Notices.Resumed.Add(_OnResume.Raise);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Pause);
        World.Notices.Resumed.Remove(_OnResume.Raise);
        base.Destroyed();
    }

    void Pause()
    {
        // Ends the show without _OnStop, and StopCoro also drops a Begin that is still waiting for
        // the table.
        TimelineEnd();
        StopCoro();
        IsPause = true;
    }

    IEnumerator<Wait> Begin()
    {
        IsPause = false;
        yield return Wait.Until(static () => Baccarat_GameController.Instance.CanPlayShow && BetGameTableProxy.Instance.IsTableReady);
        // Without a player's hand there is no round to show, and IsPlaying stays false.
        if (GameResponse._player_Result.Length == 0)
            yield break;
        Initialize("Normal");
        TimelinePlay();
        ShowDealPlay();
    }

    IEnumerator<Wait> AfterPairs()
    {
        yield return Wait.Until(() => IsPairEnd);
        GoTo("Natural", "Natural", "Natural");
    }

    void GoTo(string signal, string group, string way)
    {
        // The way is chosen before the director starts, or the first cue, which lies right on the
        // signal, could be missed.
        TimelineTrackMuteInitial(group, way);
        TimelineGoToTime(signal);
    }

    void Squeeze(BaccaratGameType type)
    {
        // Set first, because the card controller picks the hands to turn from GameType and does
        // nothing for other values.
        GameType = type;
        TimelinePauseTime();
        Pokers.ShowOutCard();
    }

    /// <summary>All ways in which a round can go.</summary>
    Baccarat_TimelineData Normal()
    {
        const double Step = 0.42;
        return new(
            "Normal",
            [
                new("Deal", [Dealing("Normal", 0), .. Enumerable.Range(1, 4).Select(cut => Dealing($"WhiteCard{cut}", cut))]),
                new(
                    "Pair",
                    [
                        .. new[] { "Both", "Player", "Banker" }.Select(way => new Baccarat_ChildTrackData(
                            way,
                            (PairAt, PairShowStart),
                            (PairAt + 0.1, () => Pokers.ShowPair(way)),
                            (PairAt + 1.2, PairShowEnd)
                        )),
                    ]
                ),
                new("Natural", [new("Natural", (NaturalAt, NaturalShowStart), (NaturalAt + 2.5, NaturalShowEnd))]),
                new(
                    "Out",
                    [
                        new("Player", (OutAt, PlayerOutShowStart), (OutAt + 0.7, PlayerOutShowEnd)),
                        new("WhiteCardPlayer", (OutAt, ShowCut), (OutAt + 0.9, PlayerOutShowStart), (OutAt + 1.6, PlayerOutShowEnd)),
                        new("Banker", (SecondOutAt, BankerOutShowStart), (SecondOutAt + 0.7, BankerOutShowEnd)),
                        new(
                            "WhiteCardBanker",
                            (SecondOutAt, ShowCut),
                            (SecondOutAt + 0.9, BankerOutShowStart),
                            (SecondOutAt + 1.6, BankerOutShowEnd)
                        ),
                        new("PlayerBanker", (OutAt, PlayerOutShowStart), (OutAt + Step, BankerOutShowStart), (OutAt + 1.1, AllOutShowEnd)),
                        new(
                            "AllOutWhiteCard1",
                            (OutAt, ShowCut),
                            (OutAt + 0.9, PlayerOutShowStart),
                            (OutAt + 0.9 + Step, BankerOutShowStart),
                            (OutAt + 2, AllOutShowEnd)
                        ),
                        new(
                            "AllOutWhiteCard2",
                            (OutAt, PlayerOutShowStart),
                            (OutAt + Step, ShowCut),
                            (OutAt + 0.9 + Step, BankerOutShowStart),
                            (OutAt + 2, AllOutShowEnd)
                        ),
                    ]
                ),
            ],
            [new("Pair", PairAt), new("Natural", NaturalAt), new("OutStart", OutAt), new("Out2Start", SecondOutAt)]
        );

        // The cut card comes out before the card of that number, and everybody looks at it for a moment.
        Baccarat_ChildTrackData Dealing(string way, int cut) =>
            new(
                way,
                [
                    .. Enumerable.Range(0, 4).Select(i => (At(i, cut), (Action)(() => DealCard(i % 2 == 0 ? "Player" : "Banker")))),
                    .. cut > 0 ? new (double, Action)[] { (At(cut - 1, cut) - 0.85, ShowCut) } : [],
                    (At(4, cut) + 0.1, DealCardEnd),
                ]
            );

        // Cards come 0.42 apart, and from the cut on 0.9 later. With a cut at 3 they fall at 0.1,
        // 0.52, 1.84 and 2.26, the cut card shows at 0.99 and DealCardEnd comes at 2.78. The test
        // for cut > 0 keeps a deal without a cut from being delayed as a whole.
        static double At(int card, int cut) => 0.1 + card * Step + (cut > 0 && card >= cut - 1 ? 0.9 : 0);

        static void ShowCut() => Pokers.ShowWhiteCard();
    }
}
