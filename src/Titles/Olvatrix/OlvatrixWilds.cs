namespace SlotModule;

/// <summary>Divers and water make cells and reels wild while they turn; where both come, chance says which is first.</summary>
public sealed class Olvatrix_GiveWildCheckPlayer : SpinStep
{
    public Scheme GiveWildSymbolSchemeType = Scheme.Wild_Rand,
        GiveWildReelSchemeType = Scheme.Wild_Row;

    /// <summary>Where the water of wild reels is seen, and the divers.</summary>
    public required SceneObject _GiveWildReelEffectRoot { get; init; }

    public required SceneObject _GiveWildSymbolEffectRoot { get; init; }

    /// <summary>Where water is seen that still runs when the next spin begins.</summary>
    public required SceneObject _StartSpinGiveWildReelEffectRoot { get; init; }

    /// <summary>Their effects have been told to end.</summary>
    public readonly SceneEvent _OnGiveWildSymbolStop = new(),
        _OnGiveWildReelStop = new();

    /// <summary>Wild symbols, and wild reels, are still to be played, or are being played.</summary>
    bool _ShouldPlayGiveWildSymbol,
        _ShouldPlayGiveWildReel;

    /// <summary>Whoever plays one of them says by its state below when it has been seen.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnGiveWildSymbolStart = new(),
        _OnGiveWildReelStart = new();

    /// <summary>Which of the two are to be played.</summary>
    public void CheckSpecialPlay(SlotModule_SlotsResponse response) =>
        (_ShouldPlayGiveWildSymbol, _ShouldPlayGiveWildReel) = (
            response.Has(GiveWildSymbolSchemeType),
            response.Has(GiveWildReelSchemeType)
        );

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        CheckSpecialPlay(response);
        return _ShouldPlayGiveWildSymbol || _ShouldPlayGiveWildReel ? Show(response) : null;
    }

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        var areReelsFirst = Olvatrix_MonoSingletonGameData.Instance.RandInt(2) == 1;
        for (var turn = 0; turn < 2; turn++)
            if (turn == 0 == areReelsFirst)
            {
                if (!_ShouldPlayGiveWildReel)
                    continue;
                _OnGiveWildReelStart.Raise(response);
                yield return Wait.Until(() => !_ShouldPlayGiveWildReel);
            }
            else if (_ShouldPlayGiveWildSymbol)
            {
                _OnGiveWildSymbolStart.Raise(response);
                yield return Wait.Until(() => !_ShouldPlayGiveWildSymbol);
            }
    }

    public void ShouldPlayGiveWildSymbolState(bool state) => _ShouldPlayGiveWildSymbol = state;

    public void ShouldPlayGiveWildReelState(bool state) => _ShouldPlayGiveWildReel = state;

    /// <summary>Ends what is left of the water. Where no divers follow, a little later.</summary>
    public IEnumerator<Wait> GiveWildReelEffectStopLoop() =>
        StopLoop(_GiveWildReelEffectRoot, () => _ShouldPlayGiveWildSymbol, _OnGiveWildReelStop);

    public IEnumerator<Wait> GiveWildSymbolEffectStopLoop() =>
        StopLoop(_GiveWildSymbolEffectRoot, () => _ShouldPlayGiveWildReel, _OnGiveWildSymbolStop);

    /// <summary>The next spin begins.</summary>
    public IEnumerator<Wait> StartSpinGiveWildReelEffectStopLoop()
    {
        Tell(_StartSpinGiveWildReelEffectRoot);
        yield return Wait.Seconds(1);
    }

    public void DespownAllSymbolEffect() => Despawn(_GiveWildSymbolEffectRoot);

    public void DespownAllReelEffect()
    {
        Despawn(_GiveWildReelEffectRoot);
        Despawn(_StartSpinGiveWildReelEffectRoot);
    }

    static IEnumerator<Wait> StopLoop(SceneObject root, Func<bool> followsOther, SceneEvent stopped)
    {
        const float pause = 0.5f;
        yield return Wait.Seconds(pause);
        Tell(root);
        if (!followsOther())
            yield return Wait.Seconds(pause);
        stopped.Raise();
    }

    static void Tell(SceneObject root) => root.FindAll<StateMachine>().ToArray().TriggerAll("Stop");

    static void Despawn(SceneObject root)
    {
        foreach (var effect in root.FindAll<AnimationEffect>().ToArray())
            effect.Despawn();
    }
}

/// <summary>Somebody leaps from the tower onto each cell that turns wild.</summary>
sealed class OlvatrixDivers : SpinStep
{
    readonly CellEffects _effects = new();

    public required string EffectName { get; init; }

    public required SceneObject Root
    {
        init => _effects.Root = value;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Cells(Scheme.Wild_Rand) is { Length: > 0 } cells ? Leap(cells) : null;

    IEnumerator<Wait> Leap(int[] cells)
    {
        foreach (var cell in cells)
        {
            if (_effects.Take(EffectName, Machine.SymbolAt(cell).Owner, null) is { } diver)
                _effects.Play(diver, cell);
            yield return Wait.Seconds(Machine.Skip ? 0.05f : 0.24f);
        }

        yield return _effects.Seen();
        _effects.EndAll();
    }
}

/// <summary>Reels under water shine while lines run over them, and are darker else.</summary>
public sealed class Olvatrix_BlackGiveWildReelsEffect : Component
{
    public const int Lit = 1,
        Dark = 2;

    /// <summary>With a reel, and <see cref="Lit"/> or <see cref="Dark"/>.</summary>
    public readonly IntIntEvent _SetReelLight = new();

    /// <summary>There is no wild reel in this spin any more.</summary>
    public readonly SceneEvent OnClear = new();

    public List<int> GiveWildReelIndex { get; } = [];

    /// <summary>The wild reels that have been lit for a win.</summary>
    public List<int> WinLightIndex { get; } = [];

    /// <summary>No reel is under water.</summary>
    public readonly SceneEvent _OnPass = new();

    public void AddWildReelIndex(int Index) => GiveWildReelIndex.Add(Index);

    /// <summary>Lights those of these reels that are under water.</summary>
    public void Play(int[] ListReelIndex)
    {
        if (GiveWildReelIndex.Count == 0)
            _OnPass.Raise();
        else
            Tell(ListReelIndex.Where(GiveWildReelIndex.Contains), Lit);
    }

    public void Play(SlotModule_SlotsResponse response, int[] ListReelIndex) => Play(ListReelIndex);

    public void Clear()
    {
        GiveWildReelIndex.Clear();
        WinLightIndex.Clear();
        OnClear.Raise();
    }

    public void SetReelBlack() => Tell(GiveWildReelIndex, Dark);

    public void SetReelLight() => Tell(GiveWildReelIndex, Lit);

    /// <summary>Lights those that a line of this length reaches.</summary>
    public void SetReelLight(int maxPayLineCount)
    {
        SetReelBlack();
        int[] reached = [.. Enumerable.Range(0, Math.Max(0, maxPayLineCount)).Where(GiveWildReelIndex.Contains)];
        Tell(reached, Lit);
        WinLightIndex.AddRange(reached.Except(WinLightIndex));
    }

    /// <summary>Lights all that have won.</summary>
    public void SetWinReelLight()
    {
        SetReelBlack();
        Tell(WinLightIndex, Lit);
    }

    void Tell(IEnumerable<int> reels, int state)
    {
        foreach (var reel in reels)
            _SetReelLight.Raise(reel, state);
    }
}

/// <summary>Keeps the player waiting where the spin says that it is worth it.</summary>
public sealed class Olvatrix_GiveWildReelListenCheck : SpinStep
{
    public required SpinStep Listen { get; init; }

    public readonly SlotModule_SlotsResponseEvent _OnPlayReelListen = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (Olvatrix_MonoSingletonGameData.Instance.All_Plate_Hint < 1)
            return null;
        _OnPlayReelListen.Raise(response);
        return Listen.Within(response);
    }
}
