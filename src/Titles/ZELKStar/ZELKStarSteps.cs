namespace SlotModule;

public sealed class ZELKStarCheckAllWordOrMix : ZELKCheckAllWordOrMix;

public sealed class ZELKStarKindOfKindChangeResponse : ZELKKindOfKindChangeResponse;

public sealed class ZELKStarPayResultPlayer : GroupedLines;

/// <summary>Stars fall on the reels that turn wild, in no particular order.</summary>
public sealed class ZELKStarGiveWildInRandom : GiveWildReelPlayer;

public sealed class ZELKStar_Random_JpItemInfomation : ValueItem;

public sealed class ZELKStar_Random_JackpotPlayer : RandomPools<ZELKStar_Random_JackpotPlayer, ZELKStar_Random_JpItemInfomation>;

/// <summary>Says what the gauges held in the last game, and which of them it has emptied.</summary>
public sealed class ZELKStar_GetJP : Component
{
    public readonly record struct Prize(double Score, int Type);

    public required ValueRow<ZELKStar_Random_JpItemInfomation> Row { get; init; }

    public readonly SceneEvent _OnEndSetData = new();

    public void SetPrizeList(SlotModule_SlotsResponse response) =>
        LoadData([.. response.sp.Maps("prize_list")
        .Select(static prize => new Prize(prize.Number("score"), prize.Int("type")))]);

    public void LoadData(Prize[] prizeList)
    {
        foreach (var prize in prizeList) Row.Set(prize.Type, prize.Score);
        _OnEndSetData.Raise();
    }
}

/// <summary>Pays what a gauge held. Whoever shows it calls <see cref="EndWait"/>.</summary>
public sealed class ZELKStar_SpecifyJackpotPlayer : PrizeStep
{
    readonly Hold _show = new();

    /// <summary>With the gauge, counted from 1; then with what it pays.</summary>
    public readonly IntEvent _OnKind = new();

    public readonly DoubleEvent _OnWin = new();

    public readonly SlotModule_SlotsResponseEvent _OnShow = new();

    public void EndWait() => _show.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.sp.Int("kind") is > 0 and var kind ? Pay(response, kind) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response, int kind)
    {
        var win = response.sp.Amount("win");
        _OnKind.Raise(kind);
        _OnWin.Raise(win);
        yield return _show.Reach(_OnShow, response, waits: true);
        Win(response, win);
    }
}

/// <summary>Two shots from the sides for the best symbols.</summary>
public sealed class ZELKStarPayResultSpecialPlayer : Component
{
    public const string Shot = "Shot";

    public required SlotModule_SymbolRank[] Ranks { get; init; }

    public required SceneObject _leftRoot { get; init; }

    public required SceneObject _rightRoot { get; init; }

    public required SceneObject Goal { get; init; }

    public required AudioSource _audioSource { get; init; }

    public required AudioClip _shootSound { get; init; }

    public readonly SceneEvent _OnPlay = new(), _OnStop = new();

    public void Play(SlotModule_SymbolRank rank)
    {
        if (Ranks.Contains(rank)) Run(Shoot(SlotsMachine.Instance.SlotModule_SymbolIdentities[rank].Sprite));
    }

    IEnumerator<Wait> Shoot(Sprite symbol)
    {
        _OnPlay.Raise();
        _audioSource.PlayOnce(_shootSound);
        Run(Flight.Play(Shot, _leftRoot, Goal, Goal, 0.5f, 120, picture: symbol));
        yield return Wait.For(Flight.Play(Shot, _rightRoot, Goal, Goal, 0.5f, 120, picture: symbol));
        EffectPool.Instance.GetEffect(Effects.Sparkle, Goal, Goal).Play();
        _OnStop.Raise();
    }
}

/// <summary>Lamps that go out together and come on one by one.</summary>
public sealed class AttachAlphaController : Component
{
    int _index;

    public required Image[] _attachSymbols { get; init; }

    public void DisappearAttach()
    {
        _index = 0;
        foreach (var lamp in _attachSymbols) lamp.Alpha = 0;
    }

    public void ShowAttach()
    {
        if (_index < _attachSymbols.Length) _attachSymbols[_index++].Alpha = 1;
    }
}

/// <summary>Lets something pass somewhere in the sky, again and again.</summary>
public sealed class SimpleDelayedPooling : Component
{
    public required string Prefab { get; init; }

    public required SceneObject Sky { get; init; }

    public float Every = 2.6f;

    public void SpawnPrefab()
    {
        var effect = EffectPool.Instance.GetEffect(Prefab, Sky, Sky);
        effect.Owner.AnchoredPosition = new(World.Chance.Range(-620f, 620f), World.Chance.Range(40f, 330f));
        effect.Play();
    }

    protected override void Started() => Run(Scatter());

    IEnumerator<Wait> Scatter()
    {
        while (true)
        {
            yield return Wait.Seconds(Every * World.Chance.Range(0.5f, 1.5f));
            SpawnPrefab();
        }
    }
}
