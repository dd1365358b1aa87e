namespace SlotModule;

public sealed class ZELKStarCheckAllWordOrMix : ZELKCheckAllWordOrMix;

public sealed class ZELKStarKindOfKindChangeResponse : ZELKKindOfKindChangeResponse;

public sealed class ZELKStarPayResultPlayer : GroupedLines;

/// <summary>Stars fall on the reels that turn wild, in no particular order.</summary>
public sealed class ZELKStarGiveWildInRandom : GiveWildReelPlayer
{
    protected override int[] InOrder(int[] columns)
    {
        int[] order = [.. columns];
        World.Chance.Shuffle<int>(order);
        return order;
    }
}

public sealed class ZELKStar_Random_JpItemInfomation : ValueItem;

public sealed class ZELKStar_Random_JackpotPlayer : RandomPools<ZELKStar_Random_JackpotPlayer, ZELKStar_Random_JpItemInfomation>;

public sealed class ZELKStar_GetJP : PrizeRow;

public sealed class ZELKStar_SpecifyJackpotPlayer : WonPrizePlayer;

public sealed class ZELKStar_BonusGameSpecifyJackpotPlayer : BonusWonPrizePlayer;

public sealed class ZELKStarScoreAudioPlayer : ZELKScoreAudioPlayer;

public sealed class ZELKStarPlayEffectAudio : WaterPlayEffectAudio;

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
