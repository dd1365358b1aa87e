namespace SlotModule;

/// <summary>A pool of a title's own, in one room.</summary>
public record struct TitlePool(int BetLevel, int Id, double Score, double Default)
{
    /// <summary>How a pool stands in the player's room; 0 where nothing is known of it yet.</summary>
    /// <param name="place">The greatest has 0.</param>
    public static double Now(string gameId, int place)
    {
        var room = PlayerProxy.Instance.BetLevel;
        if (SlotsMachine.Instance is { _BackendType: BackendType.Dll, _DllBackend: { } dll })
            return dll.Pools.ElementAtOrDefault(place);
        return JackpotUpdater.IsExist()
            ? Math.Floor(JackpotUpdater.Instance.GetJackpotScore(room, Zelk.Sheets.Jackpots.IdOf(gameId, place), ""))
            : 0;
    }

    /// <summary>The pools of one game out of the list of all jackpots; of two entries for a room the first counts.</summary>
    public static TitlePool[] Read(List<object?> list, string gameId, string key = "rmqvJp", string defaultKey = "rmqvDefaultJp") =>
        [
            .. list.OfType<Dictionary<string, object?>>()
                .Where(entry => entry.Text("jpClass") == "gameJp" && entry.Text("gameId") == gameId)
                .DistinctBy(static entry => entry.Int("room", 0))
                .SelectMany(entry =>
                {
                    var defaults = entry.List<double>(defaultKey);
                    return entry
                        .List<double>(key)
                        .Select(
                            (amount, place) => new TitlePool(entry.Int("room", 0), place + 1, amount, defaults.ElementAtOrDefault(place))
                        );
                }),
        ];
}

public sealed class InGameJpItemInfomation : ValueItem;

/// <summary>
/// Shows at the machine how the title's own jackpots stand: the same that the lobby and the hall show at this moment.
/// </summary>
public sealed class InGameJackpotPlayer : MonoSingleton<InGameJackpotPlayer>, IFrame
{
    /// <summary>A pool as it was seen last.</summary>
    public struct InGame_Jackpot
    {
        public int BetLevel,
            Id;

        public double Score,
            CurrentScore,
            Default;
    }

    readonly HashSet<int> _held = [];
    TitlePool[] _serverJackpots = [];
    InGame_Jackpot[] _seen = [];

    public required ValueRow<InGameJpItemInfomation> Row { get; init; }

    public required string _gameID { get; init; }

    public InGameJpItemInfomation[] inGame_JpInfomations => Row.Items;

    /// <summary>The player's room, and what he saw there when he left; each game has its own.</summary>
    string SavedLevel => $"RibbacleBetLevel{_gameID}";

    string Saved => $"RibbacleJackpot{_gameID}";

    /// <param name="looks">For each of the pools, the greatest first.</param>
    public static InGameJackpotPlayer Build(SlotParts parts, SceneObject place, ValueLook[] looks, bool upright = false)
    {
        var player = place.Add(
            new InGameJackpotPlayer { Row = ValueRow<InGameJpItemInfomation>.Build(place, looks, upright), _gameID = parts.Sheet.Id }
        );
        PayTableUIControl.Explain(place);
        parts.Managers.Starter.OnStart.To(player, static p => JpInfoProxy.Instance.Hear(p.ServerJpList));
        return player;
    }

    public void ServerJpList(List<object?> list) => _serverJackpots = TitlePool.Read(list, _gameID);

    /// <summary>Asks how they stand now, and not only when it is time.</summary>
    public void SetBonusPauseScore() => JpInfoProxy.Instance.GetJpListAPI();

    /// <summary>The pool is won: it shows the prize until <see cref="ClearBonusScore"/>.</summary>
    public void Win(int id, double won)
    {
        _held.Add(id);
        Row.Win(id, won);
    }

    /// <summary>What was won begins anew.</summary>
    public void ClearBonusScore()
    {
        foreach (var id in _held)
            Row[id]
                ?.ClearBonusScore(
                    Array.Find(_serverJackpots, pool => pool.Id == id && pool.BetLevel == PlayerProxy.Instance.BetLevel).Default
                );
        _held.Clear();
    }

    public void EachFrame() => SetServerJpScore();

    /// <summary>Until the server has said how they stand, they stand as the player left them.</summary>
    protected override void Started()
    {
        if (PlayerPrefsUtility.LoadData<int>(SavedLevel) == PlayerProxy.Instance.BetLevel)
            _seen = PlayerPrefsUtility.LoadArrayData<InGame_Jackpot>(Saved) ?? [];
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
                now = Array.Find(_seen, pool => pool.Id == item.Index).Score;
            if (now <= 0 || now == item.JPScore || _held.Contains(item.Index))
                continue;
            item.JPScore = now;
            item._Score.Value = now;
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
    public sealed record Random_Jackpot(int Id, bool IsRandom, int MinMulti, int MaxMulti, double Default = 0, int BetLevel = -1);

    readonly RoutineSlot _rising;

    TitlePool[] _randomPreviousJackpots = [],
        _randomNextJackpots = [];
    double _told;

    protected RandomPools() => _rising = new RoutineSlot(this);

    public required ValueRow<TItem> Row { get; init; }

    public required Random_Jackpot[] _randomJackpots { get; set; }

    public float _delayDuration = 5;

    /// <summary>What each begins with stands there at once; otherwise it is counted up to.</summary>
    public bool _preSetScore;

    /// <summary>For the fixed ones, by room.</summary>
    public int[] _jpMultiplier { get; init; } = [1];

    public int JpMultiplier => _jpMultiplier[Math.Min(PlayerProxy.Instance.BetLevel, _jpMultiplier.Length - 1)];

    protected virtual double Bet => PayTable.Instance.Bet;

    /// <summary>Begins anew, with the bet of now.</summary>
    public void SetJpBase()
    {
        SetJpInfoDefult();
        _rising.Replace(Rise());
        SetJpStartScore();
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

    public void SetJackPot(int jackpotID, double score) => Row.Set(jackpotID, score);

    /// <summary>Each begins with its base value.</summary>
    public void SetJpInfoDefult()
    {
        foreach (var pool in Own)
            SetJackPot(pool.Id, pool.Default);
    }

    /// <summary>An empty table for four rooms with four pools each.</summary>
    public void SetJPArray() =>
        _randomJackpots = [
            .. Enumerable.Range(0, 16).Select(static place => new Random_Jackpot(place % 4 + 1, false, 0, 0, BetLevel: place / 4)),
        ];

    /// <summary>Those of the player's room.</summary>
    IEnumerable<Random_Jackpot> Own =>
        _randomJackpots.Where(static pool => pool.BetLevel < 0 || pool.BetLevel == PlayerProxy.Instance.BetLevel);

    /// <summary>Takes what the server says of them; from then on they rise from list to list.</summary>
    public void ServerJpList(List<object?> list)
    {
        var told = TitlePool.Read(list, SlotsMachine.Instance.GameId);
        if (told.Length == 0)
            return;
        if (_randomNextJackpots.Length == 0)
            _randomNextJackpots = [.. told.Select(static pool => pool with { Score = Math.Max(0.99 * pool.Score, pool.Default) })];
        Response(told);
    }

    public void Response(TitlePool[] jackpots) =>
        (_randomPreviousJackpots, _randomNextJackpots, _told) = (_randomNextJackpots, jackpots, Clock.Now);

    /// <summary>How they stand between the last two lists; what was won in between begins anew.</summary>
    public TitlePool[] LerpJackpots(float ratio) => [.. _randomPreviousJackpots.Zip(_randomNextJackpots, (previous, next) =>
            {
                var from = previous.Score > next.Score ? next.Default : previous.Score;
                return previous with { Score = from + (next.Score - from) * ratio };
            })];

    public void EachFrame() => SetServerJpScore();

    public void SetServerJpScore()
    {
        if (_randomNextJackpots.Length == 0)
            return;
        foreach (var pool in LerpJackpots(Clock.ShareOf(JpInfoProxy.Instance._Duration, _told)))
            if (pool.BetLevel == PlayerProxy.Instance.BetLevel && Row[pool.Id]?.JPScore != Math.Floor(pool.Score))
                SetJackPot(pool.Id, Math.Floor(pool.Score));
    }

    IEnumerator<Wait> Rise()
    {
        while (_randomNextJackpots.Length == 0)
        {
            foreach (var pool in Own)
                SetJackPot(
                    pool.Id,
                    pool.IsRandom
                        ? Math.Floor(Bet * (pool.MinMulti + World.Chance.Unit() * (pool.MaxMulti - pool.MinMulti)))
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
