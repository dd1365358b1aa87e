namespace SlotModule;

/// <summary>
/// In the free games, bamboo that stands on the ground takes root, and its whole reel stays wild. Where it hangs above
/// the ground, the frog looks, and sometimes shakes it down.
/// </summary>
public sealed class Kovo_WildReelPlayer : SpinStep
{
    const string Told = "fg_col_wild_pos";

    /// <summary>
    /// What a reel is told: nothing, bamboo that takes root where it stands, or bamboo that comes down first.
    /// </summary>
    const int Nothing = 0,
        Locks = 1,
        IsLocked = 2,
        Moves = 3;

    /// <summary>Which of a spin's scripts is shown here.</summary>
    public int dllIndex;

    /// <summary>Cells that are marked so count as wild, too.</summary>
    public Scheme lockSchemeType,
        moveSchemeType;

    public SlotModule_SymbolRank _Rank = SlotModule_SymbolRank.Zero;

    public string _thunderEffectName = "",
        _lockFrameEffectName = "",
        _shakeEffectName = "",
        _lockWildEffectName = "";

    /// <summary>Told of every bamboo that has taken root, now or before the player came back.</summary>
    public readonly IntEvent OnLocked = new();

    readonly List<int> _shakeList = [],
        _lockList = [],
        _lockFrameList = [];

    bool _isLookAFin,
        _isLookBFin,
        _isThunderFin,
        _isThunderReelWinFin,
        _isShakeFin,
        _isReelMoveFin,
        _isNormal,
        _isLockWild,
        _isMoveWild;

    public required Kovo_KovoController _Kovo { get; init; }

    /// <summary>Each has one child for every reel.</summary>
    public required SceneObject _thunderRoot { get; init; }

    public required SceneObject _reelRoot { get; init; }

    public required SceneObject _shakeRoot { get; init; }

    public required SceneObject _lockWildRoot { get; init; }

    /// <summary>Shakes the machine.</summary>
    public required StateMachine _Root { get; init; }

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public SlotModule_SlotsResponseEvent OnPass => _OnPass;

    SlotModule_Reel? MovingReel => _shakeList.Count == 0 ? null : ReelOf(_shakeList[^1]);

    /// <summary>Tells an engine on this machine, for developers, which reels stay wild.</summary>
    public void HackerInsert(SlotModule_SlotsResponse response)
    {
        if (Machine._BackendType != BackendType.Dll || response.SCRIPT_DATA_ST is not [{ sp: var sp }, ..])
            return;
        var inputs = RandEngineProxy.Instance.CustomizedInputs;
        var kept = inputs.GetValueOrDefault(Told) is int[] { Length: > 0 } before ? before : new int[Machine.SlotModule_ReelCount];
        foreach (var (place, told) in sp.Marks(Told).Take(kept.Length).Index())
            if (told > Nothing)
                kept[place] = IsLocked;
        inputs[Told] = kept;
    }

    public void StopLookAEffect() => _isLookAFin = true;

    public void StopLookBEffect() => _isLookBFin = true;

    public void StopThunderEffect() => _isThunderFin = true;

    public void StopShakeEffect() => _isShakeFin = true;

    public void StopReelMoveEffect() => _isReelMoveFin = true;

    /// <summary>Lightning strikes every bamboo that takes root.</summary>
    public void PlayThunderEffect()
    {
        foreach (var place in _lockList)
        {
            _lockFrameList.Add(place);
            if (ReelOf(place) is not { } reel)
                continue;
            _Root.Trigger("ThunderShake");
            Play(_thunderEffectName, _thunderRoot, reel);
            Lock(reel).OnPlay.Add(() => _isThunderReelWinFin = true);
        }
    }

    /// <summary>A computer has nothing to tremble with.</summary>
    public void ShakePhone() { }

    public void PlayShakeEffect()
    {
        _isShakeFin = false;
        Run(Shake());
    }

    /// <summary>The reel has come down by one cell: what was above the window is in it now.</summary>
    public void MoveReelStop()
    {
        if (MovingReel is { } reel)
            reel.FrontSymbols = [reel.WindoiwTopSymbol, .. reel.FrontSymbols[..^1]];
    }

    /// <summary>Whoever comes back finds the bamboo that had taken root.</summary>
    public void InitialByReconnectProxy(Dictionary<string, object?> lastRoll)
    {
        var scripts = lastRoll.Map("reel").Maps("script");
        if (dllIndex >= scripts.Length)
            return;
        foreach (var (place, told) in scripts[dllIndex].Map("sp").Marks(Told).Index())
        {
            if (told == Nothing || _lockFrameList.Contains(place))
                continue;
            _lockFrameList.Add(place);
            if (ReelOf(place) is { } reel)
                Lock(reel);
        }
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex != dllIndex)
            return null;
        InitialAllData();
        CheckReelAllWild(response);
        if (_isNormal)
            return KeepPace(Look());
        if (_isMoveWild)
            return KeepPace(LookAndShake());
        return _isLockWild ? KeepPace(Thunder()) : null;
    }

    static SlotModule_Reel? ReelOf(int place) => Array.Find(Machine.SlotModule_Reels, reel => reel.OrderIndex == place);

    void InitialAllData()
    {
        _isNormal = _isLockWild = _isMoveWild = false;
        _isLookAFin = _isLookBFin = _isThunderFin = _isThunderReelWinFin = _isShakeFin = _isReelMoveFin = false;
        _shakeList.Clear();
        _lockList.Clear();
    }

    /// <summary>Bamboo that reaches the lowest cell stands; one that ends a cell above it hangs.</summary>
    void CheckReelAllWild(SlotModule_SlotsResponse response)
    {
        var (rows, told) = (Machine.SlotModule_ReelSymbolCount, response.sp.Marks(Told));
        for (var place = 0; place < Math.Min(told.Length, Machine.SlotModule_ReelCount); place++)
        {
            if (_lockFrameList.Contains(place))
                continue;
            if (told[place] is Locks or IsLocked && IsWild(place, 2, lockSchemeType))
            {
                _isLockWild = true;
                _lockList.Add(place);
            }

            if (!IsWild(place, 1, moveSchemeType))
                continue;
            if (told[place] == Nothing)
                _isNormal = true;
            if (told[place] != Moves)
                continue;
            _isMoveWild = true;
            _shakeList.Add(place);
            _lockList.Add(place);
        }

        bool IsWild(int place, int from, Scheme scheme)
        {
            var cells = Enumerable.Range(place * rows + from, rows - 2).ToArray();
            return Array.TrueForAll(cells, cell => response.WindowSymbolAndAttachementRanks[cell].Rank == _Rank)
                || (scheme != Scheme.None && Array.TrueForAll(cells, cell => response.Has(scheme, cell)));
        }
    }

    /// <summary>Frog and machine move faster for a player in a hurry, until all has been seen.</summary>
    IEnumerator<Wait> KeepPace(IEnumerator<Wait> show)
    {
        _Kovo.Pace = _Root.Speed = Machine.Skip ? 2.5f : 1;
        yield return Wait.For(show);
        _Kovo.Pace = _Root.Speed = 1;
    }

    IEnumerator<Wait> Look()
    {
        _Kovo._IsLookB = _isMoveWild;
        _Kovo.KovoLookA();
        yield return Wait.Until(() => _isLookAFin);
    }

    IEnumerator<Wait> LookAndShake()
    {
        _Kovo._IsLookB = _isMoveWild;
        _Kovo.KovoLookA();
        yield return Wait.Until(() => _isLookBFin);
        yield return Wait.For(Thunder());
    }

    IEnumerator<Wait> Thunder()
    {
        _Kovo.KovoThunder();
        yield return Wait.Until(() => _isThunderFin && _isThunderReelWinFin);
    }

    IEnumerator<Wait> Shake()
    {
        _Root.Trigger("Shake");
        yield return Wait.Until(() => _isShakeFin);
        if (MovingReel is not { } reel)
            yield break;
        reel.Get<StateMachine>()?.Trigger("Move");
        yield return Wait.Until(() => _isReelMoveFin);
        Play(_shakeEffectName, _shakeRoot, reel);
    }

    Effect Lock(SlotModule_Reel reel)
    {
        Play(_lockFrameEffectName, _reelRoot, reel);
        var bamboo = EffectPool.Instance.GetEffect(_lockWildEffectName, reel.Owner, _lockWildRoot);
        bamboo.Play();
        OnLocked.Raise(reel.Place);
        return bamboo;
    }

    static void Play(string name, SceneObject root, SlotModule_Reel reel) =>
        EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, root.Children[reel.Place]).Play();
}
