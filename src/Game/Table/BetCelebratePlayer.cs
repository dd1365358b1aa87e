/*
 * Plays out the end of a round, as a routine in a RoutineSlot that Play starts when the table's
 * status fits; otherwise Play raises _OnPass. BetCelebratePlayer reads winners and sums from
 * BetGamePlayerController, shows a large win, starts the score wash and raises _OnReady last.
 * BetScorePlayer takes its sum from GameTotalWin, which has to be set before Play, and measures it
 * against the player's stake. Both get the large win's effect through BigWin.
 */
namespace BetGameModule;

/// <summary>The end of a round: large wins are celebrated, and then everybody sees his money.</summary>
public sealed class BetCelebratePlayer : Component
{
    public string _BigWinEffectName = TableEffects.BigWin;
    public SceneObject? _BigWinEffectRoot;
    public float _BigWinEffectTime = 5,
        _ReadyDelayTime;

    public readonly SceneEvent _OnStart = new(),
        _OnStop = new(),
        _OnReady = new(),
        _OnPass = new();

    /// <summary>With what the player himself has won.</summary>
    public readonly DoubleEvent _OnBigWin = new(),
        _OnStartScoreWash = new();

    /// <summary>Only others have won much.</summary>
    public readonly SceneEvent _OnWaitBigWin = new();

    readonly RoutineSlot _show;
    /// <summary>
    /// Kept outside the routine so that StopCelebratePlayer can end a show that the routine is
    /// still waiting on.
    /// </summary>
    Effect? bigwinEffect;

    public BetCelebratePlayer() => _show = new RoutineSlot(this);

    public JackpotWinData JackpotWinData
    {
        get => Seats._JackpotWinData;
        set => Seats._JackpotWinData = value;
    }

    /// <summary>The player himself has won much: nothing else is said above that.</summary>
    public static bool IsOwn =>
        Seats._JackpotWinData.Id == PlayerProxy.Instance.Id || Seats.BigWinPlayerList.Contains(PlayerProxy.Instance.Id);

    static BetGamePlayerController Seats => BetGamePlayerController.Instance;

    public void Play()
    {
        _OnStart.Raise();
        if (BetGameTableProxy.Instance.Status is TableStatus.celebrate or TableStatus.prize)
            _show.Start(Celebrate());
        else
            _OnPass.Raise();
    }

    public void StopCelebratePlayer()
    {
        // Without a running show nothing is raised, so listeners don't hear _OnReady again after
        // the routine has ended by itself.
        if (!_show.IsRunning)
            return;
        BigWin.Stop(bigwinEffect);
        _show.Stop();
        _OnStop.Raise();
        _OnReady.Raise();
    }

    IEnumerator<Wait> Celebrate()
    {
        var id = PlayerProxy.Instance.Id;
        // Without a seat number, or with one beyond the end of the list, the player counts as
        // having won 0. A jackpot of his own comes on top: 200 at the table and a jackpot of 1000
        // make 1200.
        var own = BetGameSelfProxy.Instance.GetSelfPlayerData() is { Number: >= 0 } self
            ? Seats.PlayerTotalWinList.ElementAtOrDefault(self.Number)
            : 0;
        if (JackpotWinData.Id == id)
            own += JackpotWinData.WinScore;
        // A set, so whoever has both the jackpot and a large win counts once: jackpot A with large
        // wins A and B gives A and B.
        HashSet<string> winners = [JackpotWinData.Id, .. Seats.BigWinPlayerList];
        winners.Remove("");
        // Remove tells whether the player was among them, and leaves only the others for the loop
        // and for the waiting branch below.
        var isOwn = winners.Remove(id);
        foreach (var uid in winners)
            Seats.ChangePlayerStatusBigWin(uid);
        if (own != 0)
            BetGameSelfProxy.Instance.SetPlayerTotalWin(own);
        if (isOwn)
        {
            _OnBigWin.Raise(own);
            bigwinEffect = BigWin.Play(_BigWinEffectName, _BigWinEffectRoot ?? Owner, own);
            yield return Wait.Seconds(_BigWinEffectTime);
            BigWin.Stop(bigwinEffect);
        }
        else if (winners.Count > 0)
        {
            _OnWaitBigWin.Raise();
            yield return Wait.Seconds(_BigWinEffectTime);
        }

        if (own != 0)
            _OnStartScoreWash.Raise(own);
        Seats.StartScoreWash();
        _OnStop.Raise();
        if (own != 0)
            yield return Wait.Seconds(_ReadyDelayTime);
        // What follows may end the status, and must find nothing to stop.
        _show.Stop();
        _OnReady.Raise();
    }
}

/// <summary>Shows what the player has won; the scene says how much.</summary>
public sealed class BetScorePlayer : Component
{
    /// <summary>A win of so many stakes is a large one.</summary>
    public sealed class BetBigWinEvent
    {
        public string Name = "";
        public double Times;
        public readonly DoubleEvent Event = new();
    }

    public string _BigWinEffectName = TableEffects.BigWin;
    public SceneObject? _BigWinEffectRoot;
    public float _BigWinEffectTime = 5;
    public BetBigWinEvent[] _BetBigWinEvent = [];
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new(),
        _OnPass = new();
    public readonly DoubleEvent _OnPlayerChip = new(),
        _OnBigWin = new(),
        _OnStartScoreWash = new();

    readonly RoutineSlot _show;

    public BetScorePlayer() => _show = new RoutineSlot(this);

    public double GameTotalWin { get; set; }

    public DoubleEvent OnPlayerChip => _OnPlayerChip;

    public void Play()
    {
        _OnStart.Raise();
        if (BetGameTableProxy.Instance.Status == TableStatus.celebrate)
            _show.Start(Score());
        else
            _OnPass.Raise();
    }

    IEnumerator<Wait> Score()
    {
        // A win of 500 on a stake of 50 gives 10. With no stake the division of doubles doesn't
        // throw: a win gives infinity, which reaches each finite level, and 0 gives NaN, which
        // reaches none.
        var (total, times) = (GameTotalWin, GameTotalWin / BetGameSelfProxy.Instance.PlayerTotalBet);
        if (total > 0)
            BetGameSelfProxy.Instance.SetPlayerTotalWin(total);
        // One level that is reached is enough, so the lowest Times decides; with no levels there
        // is no large win.
        if (Array.Exists(_BetBigWinEvent, level => times >= level.Times))
        {
            _OnBigWin.Raise(total);
            var effect = BigWin.Play(_BigWinEffectName, _BigWinEffectRoot ?? Owner, total);
            yield return Wait.Seconds(_BigWinEffectTime);
            BigWin.Stop(effect);
        }

        _OnPlayerChip.Raise(total);
        if (total > 0)
            _OnStartScoreWash.Raise(total);
        _OnStop.Raise();
    }
}

/// <summary>The show of a large win, out of the scene's pool.</summary>
static class BigWin
{
    /// <summary>Null where the scene has no such show.</summary>
    /// <param name="place">Where it is seen, if not at what holds it.</param>
    public static Effect? Play(string name, SceneObject root, double amount, SceneObject? place = null)
    {
        // The callers wait out the effect's time even when they get null here.
        if (!EffectPool.IsExist() || !EffectPool.Instance.Has(name))
            return null;
        var effect = EffectPool.Instance.GetEffect(name, place ?? root, root);
        effect.Play();
        if (effect.Owner.Find<DoubleCounter>(hiddenToo: true) is { } counter)
        {
            // An effect from the pool may still show the sum of its last use, so the count starts
            // from 0.
            counter.Value = 0;
            counter.Play(amount);
        }

        return effect;
    }

    public static void Stop(Effect? effect) => effect?.Owner.Get<StateMachine>()?.Trigger("Stop");
}
