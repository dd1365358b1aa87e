namespace SlotModule;

/// <summary>Sends a spark to the fire from each torch that a reel has stopped on.</summary>
public sealed class ScatterLaunchPlayer : Component
{
    /// <summary>Marks each torch that sends a spark; and the spark.</summary>
    public string _Tip = "",
        _FireBall = "";

    const double BetweenSparks = 0.1;

    public required FireFrame _FirePos { get; init; }

    /// <summary>Above all that the sparks fly over.</summary>
    public required SceneObject _EffectRoot { get; init; }

    /// <summary>Above what they burst on.</summary>
    public SceneObject _EffectRoot2
    {
        get => field ?? _EffectRoot;
        init;
    }

    /// <summary>So far a spark comes in a fiftieth of a second.</summary>
    public float _Speed;

    public readonly SceneEvent _OnLaunch = new();

    /// <summary>Sparks that have not arrived.</summary>
    public int EffectCount { get; private set; }

    /// <summary>A spark has arrived.</summary>
    public void EffectCountSubtract() => EffectCount--;

    public void PlayReel(int index)
    {
        var wait = 0.0;
        foreach (var symbol in SlotsMachine.Instance.SlotModule_Reels[index].GetWindowSymbols())
            if (symbol.Rank == SlotModule_SymbolRank.ScatterA)
                Run(Launch(symbol.Owner, wait += BetweenSparks));
    }

    IEnumerator<Wait> Launch(SceneObject torch, double wait)
    {
        EffectCount++;
        yield return Wait.Seconds(wait);
        _OnLaunch.Raise();
        EffectPool.Instance.GetEffect(_Tip, torch, _EffectRoot).Play();
        var spark = (FireBallExplosion)EffectPool.Instance.GetEffect(_FireBall, torch, _EffectRoot);
        (spark.TargetPoint, spark.EffectRoot, spark.FireFrame, spark.ScatterLaunch) = (_FirePos.Goal, _EffectRoot2, _FirePos, this);
        spark.Play();
        spark.Initialization();
        spark.Speed = _Speed;
        spark.FlyStart();
    }
}

/// <summary>The fire flares up all round, and its embers turn the cells wild on which they fall.</summary>
public sealed class ChangeWildPlayer : SpinStep
{
    /// <summary>An ember on its way.</summary>
    public string _FireBall = "";

    readonly List<int> effectPoint = [];

    /// <summary>What the embers have left on the cells.</summary>
    public CellEffects EffectChangwWild { get; } = new();

    /// <summary>Embers that have not landed.</summary>
    public int EffectCount { get; private set; }

    /// <summary>So far an ember comes in a fiftieth of a second.</summary>
    public float _Speed;

    /// <summary>Between two embers, and after the last one has landed.</summary>
    public required float _Launchtime,
        _WaitTime;

    /// <summary>Marks the cells on which embers fall.</summary>
    public required Scheme Scheme { get; init; }

    /// <summary>The carps that leap where no ember falls.</summary>
    public required SelquinChangePlayer SelquinChangePlayer { get; init; }

    public required FireFrame FireFrame { get; init; }

    public required ScatterLaunchPlayer Sparks { get; init; }

    /// <summary>Where the embers leave the fire, one after the other.</summary>
    public required SceneObject[] _SpawnPos { get; init; }

    /// <summary>Where the embers land: the window's cells.</summary>
    public static SceneObject[] ChangeWildPos => [.. Machine.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Owner)];

    public required SceneObject _EffectRoot
    {
        get => EffectChangwWild.Root!;
        init => EffectChangwWild.Root = value;
    }

    public readonly SceneEvent _OnFlare = new(),
        _OnLaunch = new(),
        _OnLand = new();

    /// <summary>So long the carps gather before they leap.</summary>
    public float GatherTime = 2.2f;

    /// <summary>An ember has landed.</summary>
    public void EffectCountSubtract() => EffectCount--;

    /// <summary>And it has turned its cell wild.</summary>
    public void Land(int cell, string effectName)
    {
        Machine.SymbolAt(cell).Rank = SlotModule_SymbolRank.WildAll;
        EffectChangwWild.Play(cell, _ => effectName);
        _OnLand.Raise();
    }

    /// <summary>Whatever the embers are sent to is wild.</summary>
    public void Change()
    {
        foreach (var cell in effectPoint)
            Machine.SymbolAt(cell).Rank = SlotModule_SymbolRank.WildAll;
    }

    /// <summary>What burns goes out, and no cell is remembered.</summary>
    public void Clear()
    {
        EffectChangwWild.EndAll();
        effectPoint.Clear();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme) ? Launch(response)
        : response.HasMoreScripts && response.Has(SelquinChangePlayer.Scheme) && RandEngineProxy.Instance.GameSlotType == SlotType.MainGame
            ? Gather(response)
        : null;

    /// <summary>Where carps leap, the way is free for them.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) =>
        response.Has(SelquinChangePlayer.Scheme) ? _OnStop : _OnPass;

    /// <summary>The fire lights the carps that are about to leap.</summary>
    IEnumerator<Wait> Gather(SlotModule_SlotsResponse response)
    {
        SlotModule_Symbol[] carps = [.. response.Cells(SelquinChangePlayer.Scheme).Select(Machine.SymbolAt)];
        Machine.SlotModule_BlackWindowSymbols(true);
        var (end, between) = (Clock.Now + GatherTime, GatherTime * 0.6 / carps.Length);
        foreach (var carp in carps)
        {
            carp.Black = false;
            carp.Dance(true);
            if (Machine.Skip)
                continue;
            EffectPool.Instance.GetEffect(Effects.Sparkle, carp.Owner, _EffectRoot).Play();
            yield return Wait.Seconds(between);
        }

        yield return Wait.Until(() => Clock.Now >= end || Machine.Skip);
        foreach (var carp in carps)
            carp.Dance(false);
        Machine.SlotModule_BlackWindowSymbols(false);
    }

    IEnumerator<Wait> Launch(SlotModule_SlotsResponse response)
    {
        yield return Wait.Until(() => Sparks.EffectCount == 0);
        FireFrame.FrameLevelMax();
        _OnFlare.Raise();
        if (!Machine.Skip)
            yield return Wait.Seconds(1);
        foreach (var (place, cell) in response.Cells(Scheme).Index())
        {
            Throw(response, cell, _SpawnPos[place % _SpawnPos.Length]);
            if (!Machine.Skip)
                yield return Wait.Seconds(_Launchtime);
        }

        yield return Wait.Until(() => EffectCount == 0 && (EffectChangwWild.AreOver || Machine.Skip));
        if (!Machine.Skip)
            yield return Wait.Seconds(_WaitTime);
        FireFrame.FrameLevelZero();
        Change();
    }

    void Throw(SlotModule_SlotsResponse response, int cell, SceneObject from)
    {
        EffectCount++;
        effectPoint.Add(cell);
        response.WindowSymbolAndAttachementRanks[cell].Rank = SlotModule_SymbolRank.WildAll;
        _OnLaunch.Raise();
        var ember = (FireBallChangeWild)EffectPool.Instance.GetEffect(_FireBall, from, _EffectRoot);
        (ember.TargetPoint, ember.EffectRoot, ember.ChangeWildPlayer) = (ChangeWildPos[cell], _EffectRoot, this);
        EffectPool.Instance.PlayEffect(ember, 0, cell);
        ember.Initialization();
        ember.Speed = _Speed;
        ember.FlyStart();
    }
}
