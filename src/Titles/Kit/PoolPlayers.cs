using Zelk.Sheets;

namespace SlotModule;

/// <summary>A pool of a title's own, in one room.</summary>
public record struct TitlePool(int BetLevel, int Id, double Score, double Default)
{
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
                            new TitlePool(
                                entry.Int("room", 0),
                                place + 1,
                                Math.Round(amount),
                                Math.Round(defaults.ElementAtOrDefault(place))
                            )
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

    TitlePool[] _previous = [],
        _next = [];
    TitlePool[]? _waiting;
    double _told;

    public bool AreKnown => _next.Length > 0;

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

        _next =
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

    public void Response(TitlePool[] told) => (_previous, _next, _waiting, _told) = (_next, told, null, World.Current.Clock.Now);

    /// <summary>How they stand between the two; what was won in between begins anew.</summary>
    public TitlePool[] Lerp(float ratio) => [.. _previous.Zip(_next, (previous, next) => Between(previous, next, ratio))];

    /// <summary>What lies in one of the player's room now; 0 where nothing is known of it.</summary>
    /// <param name="seconds">From one list to the next.</param>
    public double Now(int id, float seconds)
    {
        GoOn(seconds);
        var (room, ratio) = (PlayerProxy.Instance.BetLevel, ShareOf(seconds));
        for (var i = 0; i < _previous.Length && i < _next.Length; i++)
            if (_previous[i].Id == id && _previous[i].BetLevel == room)
                return Math.Floor(Between(_previous[i], _next[i], ratio).Score);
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

/// <summary>
/// Shows at the machine how the title's own jackpots stand: the same that the lobby and the hall show at this moment. Where an engine on
/// this machine brings the results, it lets them rise itself.
/// </summary>
public sealed class InGameJackpotPlayer : MonoSingleton<InGameJackpotPlayer>, IFrame
{
    /// <summary>A pool in one room.</summary>
    public struct InGame_Jackpot
    {
        public int BetLevel,
            Id;

        public double Score,
            CurrentScore,
            Default;
    }

    /// <summary>A pool rises by itself to so many times what it begins with.</summary>
    public readonly record struct InGame_JackpotMagnification(int Key, float Magnification);

    readonly HashSet<int> _held = [];
    readonly TitlePools _told = new();
    readonly RoutineSlot _rising;
    TitlePool[] _serverJackpots = [];

    public InGameJackpotPlayer() => _rising = new RoutineSlot(this);

    public required ValueRow<InGameJpItemInfomation> Row { get; init; }

    public required string _gameID { get; init; }

    /// <summary>Under these names the list has what lies in the pools, and what they begin with.</summary>
    public string _jPKey = "",
        _defaultJPKey = "";

    /// <summary>For an engine on this machine: all rooms' pools, and how far they rise.</summary>
    public InGame_Jackpot[] _jackpots = [];

    public InGame_JackpotMagnification[] _jPMaxMagnification = [];

    /// <summary>So many chips a second.</summary>
    public float TimeInterval { get; set; } = 1;

    /// <summary>So much longer than from one list to the next do they climb.</summary>
    public float _DelayDuration = 5;

    public InGameJpItemInfomation[] inGame_JpInfomations => Row.Items;

    /// <summary>The player's room, and what he saw there when he left; each game has its own.</summary>
    string SavedLevel => $"RibbacleBetLevel{_gameID}";

    string Saved => $"RibbacleJackpot{_gameID}";

    InGame_Jackpot[] Seen =>
        field ??=
            PlayerPrefsUtility.LoadData<int>(SavedLevel) == PlayerProxy.Instance.BetLevel
                ? PlayerPrefsUtility.LoadArrayData<InGame_Jackpot>(Saved) ?? []
                : [];

    static DllSlotMachineBackend? Engine => TitlePool.Engine;

    float Climb => _DelayDuration + (JpInfoProxy.IsExist() ? JpInfoProxy.Instance._Duration : 0);

    /// <param name="looks">For each of the pools, the greatest first.</param>
    public static InGameJackpotPlayer Build(SlotParts parts, SceneObject place, ValueLook[] looks, bool upright = false)
    {
        var pools = parts.Sheet.Pools;
        var player = place.Add(
            new InGameJackpotPlayer
            {
                Row = ValueRow<InGameJpItemInfomation>.Build(place, looks, upright),
                _gameID = parts.Sheet.Id,
                _jPKey = "rmqvJp",
                _defaultJPKey = "rmqvDefaultJp",
                _jackpots =
                [
                    .. Rooms.All.SelectMany(room =>
                        pools.Select(
                            (pool, i) =>
                                new InGame_Jackpot
                                {
                                    BetLevel = room.Number,
                                    Id = i + 1,
                                    Default = (double)pool.Start * room.Ratio,
                                }
                        )
                    ),
                ],
                _jPMaxMagnification = [.. pools.Select(static (_, i) => new InGame_JackpotMagnification(i + 1, 1.5f))],
            }
        );
        PayTableUIControl.Explain(place);
        parts.Managers.Starter.OnStart.To(player, static p => JpInfoProxy.Instance.Hear(p.ServerJpList));
        return player;
    }

    public void ServerJpList(List<object?> list) =>
        _told.Take(_serverJackpots = TitlePool.Read(list, _gameID, _jPKey, _defaultJPKey, jpClass: null), pool =>
            pool.BetLevel == PlayerProxy.Instance.BetLevel ? SeenOf(pool.Id) : 0
        );

    /// <inheritdoc cref="TitlePools.Response"/>
    public void Response(TitlePool[] jackpots) => _told.Response(jackpots);

    /// <inheritdoc cref="TitlePools.Lerp"/>
    public TitlePool[] LerpJackpots(float ratio) => _told.Lerp(ratio);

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
        if (Engine is not null || !JackpotUpdater.IsExist())
            return;
        var pool = new Jackpot { BetLevel = PlayerProxy.Instance.BetLevel, Id = Jackpots.IdOf(_gameID, id - 1) };
        JackpotProvider.Instance.setJpakpot(pool);
        JackpotUpdater.Instance.setJpakpot(pool);
    }

    /// <summary>What was won begins anew.</summary>
    public void ClearBonusScore()
    {
        foreach (var id in _held)
        {
            var start = Engine is null
                ? Array.Find(_serverJackpots, pool => pool.Id == id && pool.BetLevel == PlayerProxy.Instance.BetLevel).Default
                : DefaultOf(id);
            Row[id]?.ClearBonusScore(start);
            if (Engine is not null)
                SetJackPot(id, start);
        }

        _held.Clear();
    }

    /// <summary>The pools of an engine on this machine begin anew, and rise.</summary>
    public void SetJpBase()
    {
        SetJpInfoDefult();
        _rising.Replace(Rise());
    }

    /// <summary>Each holds what it begins with.</summary>
    public void SetJpInfoDefult()
    {
        if (_jackpots.Length == 0)
            return;
        foreach (var item in Row.Items)
            SetJackPot(item.Index, DefaultOf(item.Index));
    }

    /// <summary>Says what lies in a pool of the player's room, and the engine pays that.</summary>
    public void SetJackPot(int jackpotID, double score)
    {
        var room = PlayerProxy.Instance.BetLevel;
        for (var i = 0; i < _jackpots.Length; i++)
            if (_jackpots[i].Id == jackpotID && _jackpots[i].BetLevel == room)
                _jackpots[i].Score = score;
        Engine?.Pools = [.. _jackpots.Where(pool => pool.BetLevel == room).Select(static pool => pool.Score)];
    }

    /// <summary>An empty table for four rooms with four pools each.</summary>
    public void SetJPArray() =>
        _jackpots = [.. Enumerable.Range(0, 16).Select(static place => new InGame_Jackpot { BetLevel = place / 4, Id = place % 4 + 1 })];

    public void EachFrame()
    {
        _told.GoOn(Climb);
        SetServerJpScore();
    }

    protected override void Started()
    {
        if (Engine is not null)
            SetJpBase();
    }

    protected override void Destroyed()
    {
        if (PlayerProxy.IsExist() && Array.Exists(Row.Items, static item => item.JPScore > 0))
        {
            var level = PlayerProxy.Instance.BetLevel;
            PlayerPrefsUtility.SaveData(level, SavedLevel);
            PlayerPrefsUtility.SaveArrayData(
                [
                    .. Row.Items.Select(item => new InGame_Jackpot
                    {
                        BetLevel = level,
                        Id = item.Index,
                        Score = item.JPScore,
                    }),
                ],
                Saved
            );
        }

        base.Destroyed();
    }

    public void SetServerJpScore()
    {
        foreach (var item in Row.Items)
        {
            var now = TitlePool.Now(_gameID, item.Index - 1);
            if (now <= 0)
                now = Known(item.Index);
            if (now <= 0 || now == item.JPScore || _held.Contains(item.Index))
                continue;
            item.JPScore = now;
            item._Score.Value = now;
        }
    }

    /// <summary>What the lists say of a pool that no other sign shows, or else what the player saw last.</summary>
    double Known(int id) => _told.AreKnown && JpInfoProxy.IsExist() ? _told.Now(id, Climb) : SeenOf(id);

    /// <summary>Until the server has said how they stand, they stand as the player left them, and climb from there.</summary>
    double SeenOf(int id) => Array.Find(Seen, pool => pool.Id == id).Score;

    double DefaultOf(int id) => Array.Find(_jackpots, pool => pool.Id == id && pool.BetLevel == PlayerProxy.Instance.BetLevel).Default;

    IEnumerator<Wait> Rise()
    {
        while (true)
        {
            yield return Wait.Seconds(1 / TimeInterval);
            foreach (var (id, most) in _jPMaxMagnification)
            {
                var room = PlayerProxy.Instance.BetLevel;
                var pool = Array.Find(_jackpots, pool => pool.Id == id && pool.BetLevel == room);
                if (!_held.Contains(id) && pool.Score < most * pool.Default)
                    SetJackPot(id, pool.Score + 1);
            }
        }
    }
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
        /// <summary>What it shows.</summary>
        public double Score { get; set; }
    }

    readonly RoutineSlot _rising;
    readonly TitlePools _told = new();

    protected RandomPools() => _rising = new RoutineSlot(this);

    /// <summary>Shows them.</summary>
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

    /// <summary>Each begins with its base value; what has no pool in this room is worth nothing.</summary>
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

    /// <summary>Those of the player's room.</summary>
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
