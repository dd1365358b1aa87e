/*
 * Runs one squeeze at a time through a single routine slot. The four public Play methods differ
 * only in kind, hand and pair of events; all end in Squeeze, which raises the begin event, lays
 * the cards out closed, starts the countdown and waits. Callers release it with
 * NormalWatchCountMinus for the normal cards or EndWait for the final one, and then it stops the
 * countdown and raises the end event. Apart from that, SetSqueezedCard turns received messages
 * into entries of CurrentCardStatus.
 */
namespace BetGameModule;

/// <summary>What another player has just done with a card.</summary>
/// <param name="turnPos">The place that he holds, clockwise from the top.</param>
public readonly record struct BaccaratWatchCardData(int index, int turnPos, bool isOpen, bool isRotate, int processTime);

/// <summary>The player squeezes cards: he peels them open one by one, as long as his time lasts.</summary>
public sealed class Baccarat_WatchPlayer : MonoSingleton<Baccarat_WatchPlayer>
{
    public enum BaccaratWatchType
    {
        player,
        banker,
        playerOut,
        bankerOut,
    }

    /// <summary>
    /// The position in this array becomes turnPos, so the order must stay clockwise from the top:
    /// "TT" is 0, "RR" is 2, "LU" is 7.
    /// </summary>
    static readonly string[] Places = ["TT", "RU", "RR", "RD", "DD", "LD", "LL", "LU"];

    /// <summary>
    /// Goes out with the countdown event and limits nothing here: Squeeze waits for its cards, not
    /// for the time.
    /// </summary>
    public int _WatchTimeLimit = 7;

    public readonly IntEvent _CountDownTimerEvent = new();
    public readonly SceneEvent _CountDownTimerStopEvent = new();

    /// <summary>When a squeeze of each kind begins, and when all its cards lie open.</summary>
    public readonly BaccaratResponseEvent _OnPlayNormalPlayer = new(),
        _OnStopNormalPlayer = new(),
        _OnPlayNormalBank = new(),
        _OnStopNormalBank = new(),
        _OnPlayFinalPlayer = new(),
        _OnStopFinalPlayer = new(),
        _OnPlayFinalBank = new(),
        _OnStopFinalBank = new();

    readonly RoutineSlot _squeeze;
    BaccaratWatchType _CurrentType;
    /// <summary>
    /// Normal cards not yet reported open; stays 0 while the final card is squeezed.
    /// </summary>
    int _normalWatchCount;
    /// <summary>
    /// True while the final card is awaited, which is not counted in _normalWatchCount.
    /// </summary>
    bool _wait;

    public Baccarat_WatchPlayer() => _squeeze = new RoutineSlot(this);

    public required Paper[] _normalWatchPokers { get; init; }

    public required Paper _finalWatchPoker { get; init; }

    /// <summary>What others at the table do with the cards, the oldest first.</summary>
    public List<BaccaratWatchCardData> CurrentCardStatus { get; set; } = [];

    public void PlayAllWatchPlayer(Baccarat_GameResponse response) =>
        Play(BaccaratWatchType.player, response, response._player_Result, _OnPlayNormalPlayer, _OnStopNormalPlayer);

    public void PlayAllWatchBank(Baccarat_GameResponse response) =>
        Play(BaccaratWatchType.banker, response, response._banker_Result, _OnPlayNormalBank, _OnStopNormalBank);

    public void PlayFinalWatchPlayer(Baccarat_GameResponse response) =>
        Play(BaccaratWatchType.playerOut, response, response._player_Result, _OnPlayFinalPlayer, _OnStopFinalPlayer);

    public void PlayFinalWatchBank(Baccarat_GameResponse response) =>
        Play(BaccaratWatchType.bankerOut, response, response._banker_Result, _OnPlayFinalBank, _OnStopFinalBank);

    public void NormalWatchCountMinus() => _normalWatchCount--;

    public void EndWait() => _wait = false;

    public void StartCountDownTimer() => _CountDownTimerEvent.Raise(_WatchTimeLimit);

    public void StopCountDownTimer() => _CountDownTimerStopEvent.Raise();

    /// <summary>Opens what is still closed.</summary>
    public void OpenCurrentCard()
    {
        // Neither a counted card nor the final one is awaited, so there is nothing to open.
        if (_normalWatchCount < 1 && !_wait)
            return;
        foreach (
            var paper in _CurrentType is BaccaratWatchType.playerOut or BaccaratWatchType.bankerOut
                ? [_finalWatchPoker]
                : _normalWatchPokers
        )
        {
            // Only papers that still have a curl are opened; the others are passed over.
            if (!paper.Curl)
                continue;
            paper.FirstClick();
            // MouseHasClick is read after FirstClick, so what that call does to it already counts;
            // keep the order.
            paper.OpenCard(paper.MouseHasClick ? 0 : 1);
        }
    }

    /// <summary>What is no hand on a card is ignored.</summary>
    public void SetSqueezedCard(Dictionary<string, object?>? cardData)
    {
        // A message from somebody other than the current squeezer is dropped, but one without a
        // uid is let through.
        if (cardData.Text("uid") is { Length: > 0 } uid && uid != Baccarat_PokerController.Instance.SqueezerId)
            return;
        if (!cardData.Has("dragPoint") || cardData?.ContainsKey("open") is not true)
            return;
        var point = cardData.Text("dragPoint");
        // Two letters for the place and a digit at the end for the card are needed: "RU1" gives
        // index 1 and turnPos 1.
        if (point.Length < 3 || !char.IsAsciiDigit(point[^1]))
            return;
        CurrentCardStatus.Add(
            new(
                point[^1] - '0',
                Math.Max(0, Array.IndexOf(Places, point[..2])),
                cardData.Flag("open"),
                cardData.Flag("rotate"),
                cardData.Int("processTime")
            )
        );
        // Set only once an entry has been added, so a rejected message leaves the flag as it was.
        Baccarat_PokerController.Instance.IsOtherBroadcast = true;
    }

    public void StopCoro() => _squeeze.Stop();

    protected override void Created()
    {
        base.Created();
        // A squeeze stopped by a pause never gets to its end event. Destroyed has to take this
        // handler out again, or the notice would go on calling an object that is gone.
        World.Notices.Paused.Add(StopCoro);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(StopCoro);
        base.Destroyed();
    }

    void Play(
        BaccaratWatchType type,
        Baccarat_GameResponse response,
        Baccarat_GamePlayerInfo[] hand,
        BaccaratResponseEvent begin,
        BaccaratResponseEvent end
    )
    {
        _CurrentType = type;
        _squeeze.Start(Squeeze(type is BaccaratWatchType.playerOut or BaccaratWatchType.bankerOut, response, hand, begin, end));
    }

    IEnumerator<Wait> Squeeze(
        bool isOut,
        Baccarat_GameResponse response,
        Baccarat_GamePlayerInfo[] hand,
        BaccaratResponseEvent begin,
        BaccaratResponseEvent end
    )
    {
        begin.Raise(response);
        // Count and flag are set before the wait begins, since it would otherwise see the values
        // of the last squeeze. Two normal cards give (2, false), the final card gives (0, true).
        Paper[] papers = isOut ? [_finalWatchPoker] : _normalWatchPokers;
        (_normalWatchCount, _wait) = (isOut ? 0 : papers.Length, isOut);
        for (var i = 0; i < papers.Length; i++)
        {
            // The final card is the last of the hand, so the hand may not be empty; a normal
            // squeeze needs at least as many cards as there are papers.
            var card = isOut ? hand[^1] : hand[i];
            papers[i].Initialization(false);
            papers[i].CardChange($"{card.suit}{card.value}");
        }

        StartCountDownTimer();
        // One condition serves both kinds: for normal cards the flag is already false, for the
        // final card the count is already 0.
        yield return Wait.Until(() => _normalWatchCount < 1 && !_wait);
        StopCountDownTimer();
        end.Raise(response);
    }
}
