/// <summary>
/// Lets the shown pools climb steadily from what the server said before to what it says now. What was shown last is kept for
/// the next scene, so that a pool is the same in the lobby, in the hall and at the machine.
/// </summary>
public sealed class JackpotUpdater : MonoSingleton<JackpotUpdater>, IFrame
{
    const string Shared = "slotGameJp";

    /// <summary>Seconds from one word of the server to the next.</summary>
    public float _Duration = 20;

    readonly RoutineSlot _ticking;
    readonly Dictionary<(int, string, string), int> _places = [];
    float _DeltaTime;
    bool island;
    int betlevel;

    public JackpotUpdater() => _ticking = new RoutineSlot(this);

    public required JackpotProvider _Provider { get; init; }

    Jackpot[] _PreviousJackpots { get; set; } = [];

    Jackpot[] _NextJackpots { get; set; } = [];

    Jackpot[] _CurrentJackpots { get; set; } = [];

    /// <summary>Under which the shown pools are kept.</summary>
    string Name => island ? $"IslandJackpot_{betlevel}" : "Jackpot";

    protected override void Destroyed()
    {
        _SaveData();
        base.Destroyed();
    }

    /// <summary>Begins anew with the provider's list, from where the player last saw it.</summary>
    public void Initialize()
    {
        (island, betlevel) = (PlayerProxy.Instance._PlayerMachineInfo.island, PlayerProxy.Instance.BetLevel);
        var saved = PlayerPrefsUtility.LoadArrayData<Jackpot>(Name) ?? [];
        Aim(IsUsable(saved) ? saved : [], _Provider.GetNextJackpot(), _Provider.GetInitializationJackpot());
        if (!_ticking.IsRunning)
            _ticking.Start(Tick());
    }

    /// <summary>The next word of the server: the pools climb on from where they should be by now.</summary>
    public void Response(Jackpot[] jackpots)
    {
        // Whoever is on the way to an island already hears of nothing else, and comes back to what he has seen here.
        if (!IsUsable(jackpots))
            _SaveData();
        Aim(_NextJackpots, [.. jackpots], jackpots);
        _DeltaTime = 0;
    }

    public double GetJackpotScore(int betLevel, string id, string islandId) =>
        _places.TryGetValue((betLevel, id, islandId), out var place) ? _CurrentJackpots[place].Score : 0;

    public void setJpakpot(Jackpot jackpot)
    {
        foreach (var pools in (Jackpot[][])[_PreviousJackpots, _NextJackpots, _CurrentJackpots])
            Jackpot.Reset(pools, jackpot);
    }

    /// <summary>The player leaves an island's hall for another one.</summary>
    public void IslandChangeHall() => _SaveData();

    public void EachFrame()
    {
        if (!_ticking.IsRunning || _DeltaTime > _Duration)
            return;
        double ratio = _DeltaTime / _Duration;
        for (var i = 0; i < _CurrentJackpots.Length; i++)
        {
            var (from, to) = (_PreviousJackpots[i].Score, _NextJackpots[i].Score);
            _CurrentJackpots[i].Score = from > to ? to : from + (to - from) * ratio;
        }

        _DeltaTime += (float)Clock.Delta;
    }

    /// <summary>Pairs what was shown with what is to come, pool by pool, whatever their order.</summary>
    /// <param name="others">For pools that were not shown before.</param>
    void Aim(Jackpot[] shown, Jackpot[] next, Jackpot[] others)
    {
        var known = shown.GroupBy(static pool => pool.Key).ToDictionary(static pools => pools.Key, static pools => pools.First().Score);
        (_NextJackpots, _PreviousJackpots) = (
            next,
            [.. others.Select(pool => pool with { Score = known.GetValueOrDefault(pool.Key, pool.Score) })]
        );
        _CurrentJackpots = [.. _PreviousJackpots];
        _places.Clear();
        for (var i = 0; i < next.Length; i++)
        {
            _places.TryAdd(next[i].Key, i);
            _places.TryAdd((next[i].BetLevel, next[i].Id, ""), i);
        }
    }

    bool IsUsable(Jackpot[] saved) =>
        island
            ? Array.TrueForAll(saved, static pool => pool.IslandId.Length > 0) && Array.Exists(saved, pool => pool.BetLevel == betlevel)
            : Array.Exists(saved, static pool => pool.Id.Contains(Shared));

    IEnumerator<Wait> Tick()
    {
        while (true)
        {
            yield return Wait.Seconds(_Duration);
            _Provider.Request(Response);
        }
    }

    void _SaveData()
    {
        if (IsUsable(_CurrentJackpots))
            PlayerPrefsUtility.SaveArrayData(_CurrentJackpots, Name);
    }
}
