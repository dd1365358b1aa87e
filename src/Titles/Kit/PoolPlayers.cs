using Zelk.Sheets;

namespace SlotModule;

/// <summary>A pool of a title's own, in one room.</summary>
public record struct TitlePool
{
    public int BetLevel,
        Id;

    public double Score;

    /// <summary>What is shown while a jackpot is being won.</summary>
    public double CurrentScore;

    /// <summary>Where it begins anew.</summary>
    public double Default;

    /// <summary>The engine on this machine that brings the results in place of the server, if one does.</summary>
    public static DllSlotMachineBackend? Engine =>
        SlotsMachine.Instance is { _BackendType: BackendType.Dll, _DllBackend: { } engine } ? engine : null;

    /// <summary>How a pool stands in the player's room; 0 where nothing is known of it yet.</summary>
    /// <param name="place">The greatest has 0.</param>
    public static double Now(string gameId, int place)
    {
        var room = PlayerProxy.Instance.BetLevel;
        if (Engine is { } engine)
            return engine.Pools.ElementAtOrDefault(place);
        return JackpotUpdater.IsExist() ? Math.Floor(JackpotUpdater.Instance.GetJackpotScore(room, Jackpots.IdOf(gameId, place), "")) : 0;
    }

    /// <summary>The pools of one game out of the list of all jackpots, in whole chips; of two entries for one pool the first counts.</summary>
    /// <param name="jpClass">The entries' kind; null for any.</param>
    public static TitlePool[] Read(
        List<object?> list,
        string gameId,
        string key = "rmqvJp",
        string defaultKey = "rmqvDefaultJp",
        string? jpClass = "gameJp"
    ) =>
        [
            .. list.OfType<Dictionary<string, object?>>()
                .Where(entry => (jpClass is null || entry.Text("jpClass") == jpClass) && entry.Text("gameId") == gameId)
                .SelectMany(entry =>
                {
                    var defaults = entry.List<double>(defaultKey);
                    // A game with one pool may tell it by itself.
                    var amounts = entry.GetValueOrDefault(key) is List<object?> or null ? entry.List<double>(key) : [entry.Number(key)];
                    return amounts.Select(
                        (amount, place) =>
                            new TitlePool
                            {
                                BetLevel = entry.Int("room", 0),
                                Id = place + 1,
                                Score = Math.Round(amount),
                                Default = Math.Round(defaults.ElementAtOrDefault(place)),
                            }
                    );
                })
                .DistinctBy(static pool => (pool.BetLevel, pool.Id)),
        ];
}

/// <summary>What the server has told of a title's pools last, and the time before: they climb from one to the other.</summary>
public sealed class TitlePools
{
    /// <summary>So much of a pool is there before anybody has seen it.</summary>
    const float First = 0.99f;

    TitlePool[]? _waiting;
    double _told;

    /// <summary>From where they climb, and to where.</summary>
    public TitlePool[] Previous { get; private set; } = [];

    public TitlePool[] Next { get; private set; } = [];

    public bool AreKnown => Next.Length > 0;

    /// <summary>What was won is seen at once as it is now, and does not climb there from what it begins with.</summary>
    public bool DropAtOnce { get; init; }

    /// <summary>The first list is climbed to from a little below it. Each newer one waits until the last has been reached: no pool leaps.</summary>
    /// <param name="seenOf">What the player has seen of a pool before; 0 for nothing. It climbs from there.</param>
    public void Take(TitlePool[] told, Func<TitlePool, double>? seenOf = null)
    {
        if (told.Length == 0)
            return;
        if (AreKnown)
        {
            _waiting = told;
            return;
        }

        Next =
        [
            .. told.Select(pool =>
                pool with
                {
                    Score = seenOf?.Invoke(pool) is > 0 and var seen ? seen : Math.Max(First * pool.Score, pool.Default),
                }
            ),
        ];
        Response(told);
    }

    /// <summary>From now on they climb to these.</summary>
    public void Response(TitlePool[] told) =>
        (Previous, Next, _waiting, _told) = ([.. told.Select(LastOf)], told, null, World.Current.Clock.Now);

    /// <summary>What has been told of a pool before. One that is new doesn't climb.</summary>
    TitlePool LastOf(TitlePool pool) =>
        Array.FindIndex(Next, last => last.Id == pool.Id && last.BetLevel == pool.BetLevel) is >= 0 and var place ? Next[place] : pool;

    /// <summary>How they stand between the two; what was won in between begins anew.</summary>
    public TitlePool[] Lerp(float ratio) => [.. Previous.Zip(Next, (previous, next) => Between(previous, next, ratio))];

    /// <summary>What lies in one of the player's room now; 0 where nothing is known of it.</summary>
    /// <param name="seconds">From one list to the next.</param>
    public double Now(int id, float seconds)
    {
        GoOn(seconds);
        var (room, ratio) = (PlayerProxy.Instance.BetLevel, ShareOf(seconds));
        for (var i = 0; i < Previous.Length && i < Next.Length; i++)
            if (Previous[i].Id == id && Previous[i].BetLevel == room)
                return Math.Floor(Between(Previous[i], Next[i], ratio).Score);
        return 0;
    }

    /// <summary>How far they have come.</summary>
    public float ShareOf(float seconds) => World.Current.Clock.ShareOf(seconds, _told);

    /// <summary>Once they are there, they turn to what has been told since.</summary>
    public void GoOn(float seconds)
    {
        if (_waiting is { } told && ShareOf(seconds) >= 1)
            Response(told);
    }

    TitlePool Between(TitlePool previous, TitlePool next, float ratio)
    {
        var from =
            previous.Score <= next.Score ? previous.Score
            : DropAtOnce ? next.Score
            : next.Default;
        return previous with { Score = from + (next.Score - from) * ratio };
    }
}

public sealed class InGameJpItemInfomation : ValueItem;

/// <summary>Shows at the machine how the title's own jackpots stand: the same that the lobby and the hall show at this moment.</summary>
public sealed class InGameJackpotPlayer : MachinePools<InGameJackpotPlayer, InGameJpItemInfomation>
{
    readonly HashSet<int> _held = [];

    public required string _gameID { get; init; }

    /// <summary>Under these names the list has what lies in the pools, and what they begin with.</summary>
    public string _jPKey = "",
        _defaultJPKey = "";

    public InGame_Jackpot[] _jackpots
    {
        get => Pools;
        set => Pools = value;
    }

    public InGame_JackpotMagnification[] _jPMaxMagnification
    {
        get => Limits;
        init => Limits = value;
    }

    public InGameJpItemInfomation[] inGame_JpInfomations => Row.Items;

    protected override string KeptFor => _gameID;

    /// <param name="looks">For each of the pools, the greatest first.</param>
    public static InGameJackpotPlayer Build(SlotParts parts, SceneObject place, ValueLook[] looks, bool upright = false)
    {
        var player = place.Add(
            new InGameJackpotPlayer
            {
                Row = ValueRow<InGameJpItemInfomation>.Build(place, looks, upright),
                _gameID = parts.Sheet.Id,
                _jPKey = "rmqvJp",
                _defaultJPKey = "rmqvDefaultJp",
                _jackpots = StartsOf(parts.Sheet),
                _jPMaxMagnification = LimitsOf(parts.Sheet),
            }
        );
        PayTableUIControl.Explain(place);
        parts.Managers.Starter.OnStart.To(player, static p => JpInfoProxy.Instance.Hear(p.ServerJpList));
        return player;
    }

    /// <inheritdoc cref="TitlePools.Lerp"/>
    public InGame_Jackpot[] LerpJackpots(float ratio) => Told.Lerp(ratio);

    /// <summary>Asks how they stand now, and not only when it is time.</summary>
    public void SetBonusPauseScore()
    {
        if (SlotsMachine.Instance.IsPaid)
            JpInfoProxy.Instance.GetJpListAPI();
    }

    /// <summary>The pool is won: it shows the prize until <see cref="ClearBonusScore"/>. What lay in it is gone, though the next list may be far.</summary>
    public void Win(int id, double won)
    {
        _held.Add(id);
        Row.Win(id, won);
        if (TitlePool.Engine is not null || !JackpotUpdater.IsExist())
            return;
        var pool = new Jackpot { BetLevel = PlayerProxy.Instance.BetLevel, Id = Jackpots.IdOf(_gameID, id - 1) };
        JackpotProvider.Instance.setJpakpot(pool);
        JackpotUpdater.Instance.setJpakpot(pool);
    }

    /// <summary>What was won begins anew.</summary>
    public void ClearBonusScore()
    {
        foreach (var id in _held)
            Row[id]?.ClearBonusScore(BeginAnew(id));
        _held.Clear();
    }

    protected override TitlePool[] Read(List<object?> list) => TitlePool.Read(list, _gameID, _jPKey, _defaultJPKey, jpClass: null);

    protected override bool IsHeld(int id) => _held.Contains(id);

    /// <summary>Until the server has said how they stand, they stand as the player left them.</summary>
    protected override double Now(int id) =>
        TitlePool.Now(_gameID, id - 1) is > 0 and var now ? now
        : Told.AreKnown ? base.Now(id)
        : SeenOf(id);
}

/// <summary>
/// Prizes that go with the bet and never stand still: each is drawn anew within its limits every few seconds, or is a
/// fixed number of bets. Pools that the server keeps for the machine are shown as it tells them.
/// </summary>
public abstract class RandomPools<T, TItem> : MonoSingleton<T>, IFrame
    where T : RandomPools<T, TItem>
    where TItem : ValueItem, new()
{
    /// <param name="MinMulti">In bets; so is the upper limit, which is never reached.</param>
    /// <param name="BetLevel">The room that it is for; -1 for all.</param>
    public sealed record Random_Jackpot(int Id, bool IsRandom, int MinMulti, int MaxMulti, double Default = 0, int BetLevel = -1)
    {
        /// <summary>What its display shows.</summary>
        public double Score { get; set; }
    }

    readonly RoutineSlot _rising;
    readonly TitlePools _told = new();

    protected RandomPools() => _rising = new RoutineSlot(this);

    /// <summary>Shows the pools.</summary>
    public ValueRow<TItem> Row { get; private set; } = null!;

    /// <summary>By which the server's list names the machine.</summary>
    public string _gameID
    {
        get => field ?? SlotsMachine.Instance.GameId;
        init;
    }

    public required Random_Jackpot[] _randomJackpots { get; set; }

    public float _delayDuration = 5;

    /// <summary>What each begins with stands there at once; otherwise it is counted up to.</summary>
    public bool _preSetScore;

    /// <summary>For the fixed ones, by room.</summary>
    public int[] _jpMultiplier { get; init; } = [1];

    public int JpMultiplier => _jpMultiplier[Math.Min(PlayerProxy.Instance.BetLevel, _jpMultiplier.Length - 1)];

    protected virtual double Bet => PayTable.Instance.Bet;

    /// <summary>Finds what shows them, on this object or below it.</summary>
    public void Init() => Row = Owner.Find<ValueRow<TItem>>(hiddenToo: true)!;

    /// <summary>Begins anew, with the bet of now.</summary>
    public void SetJpBase()
    {
        SetJpInfoDefult();
        SetJpStartScore();
        _rising.Replace(Rise());
    }

    public void SetJpStartScore()
    {
        if (!_preSetScore)
            return;
        foreach (var item in Row.Items)
        {
            item._Score.Stop();
            item._Score.Value = item.JPScore;
        }
    }

    public void SetJackPot(int jackpotID, double score)
    {
        foreach (var pool in _randomJackpots)
            if (pool.Id == jackpotID && IsOwn(pool))
                pool.Score = score;
        Row.Set(jackpotID, score);
    }

    /// <summary>Each pool begins with its base value; what has none in this room is worth nothing.</summary>
    public void SetJpInfoDefult()
    {
        if (_randomJackpots.Length == 0)
            return;
        foreach (var item in Row.Items)
            SetJackPot(item.Index, Own.FirstOrDefault(pool => pool.Id == item.Index)?.Default ?? 0);
    }

    /// <summary>An empty table for four rooms with four pools each.</summary>
    public void SetJPArray() =>
        _randomJackpots = [
            .. Enumerable.Range(0, 16).Select(static place => new Random_Jackpot(place % 4 + 1, false, 0, 0, BetLevel: place / 4)),
        ];

    /// <summary>The pools of the player's room.</summary>
    IEnumerable<Random_Jackpot> Own => _randomJackpots.Where(IsOwn);

    static bool IsOwn(Random_Jackpot pool) => pool.BetLevel < 0 || pool.BetLevel == PlayerProxy.Instance.BetLevel;

    /// <summary>Takes what the server says of them; from then on they rise from list to list.</summary>
    public void ServerJpList(List<object?> list) => _told.Take(TitlePool.Read(list, _gameID));

    /// <inheritdoc cref="TitlePools.Response"/>
    public void Response(TitlePool[] jackpots) => _told.Response(jackpots);

    /// <inheritdoc cref="TitlePools.Lerp"/>
    public TitlePool[] LerpJackpots(float ratio) => _told.Lerp(ratio);

    /// <summary>The player has come back into a game. These prizes go with the bet alone, and have nothing to take up again.</summary>
    public virtual void ReconnectSetJpScore() { }

    public void EachFrame() => SetServerJpScore();

    public void SetServerJpScore()
    {
        if (!_told.AreKnown)
            return;
        foreach (var item in Row.Items)
            if (_told.Now(item.Index, JpInfoProxy.Instance._Duration) is > 0 and var now && now != item.JPScore)
                SetJackPot(item.Index, now);
    }

    protected override void Created()
    {
        base.Created();
        Init();
    }

    IEnumerator<Wait> Rise()
    {
        while (!_told.AreKnown)
        {
            foreach (var pool in Own)
                SetJackPot(
                    pool.Id,
                    pool.IsRandom
                        ? Math.Floor(Math.Truncate(Bet) * (pool.MinMulti + World.Chance.Unit() * (pool.MaxMulti - pool.MinMulti)))
                        : pool.Default * JpMultiplier
                );
            yield return Wait.Seconds(_delayDuration);
        }
    }
}

public sealed class Random_JpItemInfomation : ValueItem;

/// <summary>Also for scenes in which nobody chooses a bet: there it is that of the spin that has led to them.</summary>
public sealed class Random_JackpotPlayer : RandomPools<Random_JackpotPlayer, Random_JpItemInfomation>
{
    protected override double Bet => base.Bet is > 0 and var chosen ? chosen : GameProxy.Instance.SlotModule_BonusGameResponse?.Bet ?? 0;
}
