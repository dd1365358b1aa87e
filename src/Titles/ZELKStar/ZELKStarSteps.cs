namespace SlotModule;

public sealed class ZELKStarCheckAllWordOrMix : ZELKCheckAllWordOrMix;

public sealed class ZELKStarKindOfKindChangeResponse : ZELKKindOfKindChangeResponse;

public sealed class ZELKStarPayResultPlayer : ZELKPayResultPlayer;

/// <summary>Stars fall on the reels that turn wild, in no particular order.</summary>
public sealed class ZELKStarGiveWildInRandom : GiveWildReelPlayer_V2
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

public sealed class ZELKStarPayResultSpecialPlayer : ZELKPayResultSpecialPlayer;

/// <summary>Lamps that go out together and come on one by one.</summary>
public sealed class AttachAlphaController : Component
{
    int _index;

    public required Image[] _attachSymbols { get; init; }

    public void DisappearAttach()
    {
        _index = 0;
        foreach (var lamp in _attachSymbols)
            lamp.Alpha = 0;
    }

    public void ShowAttach()
    {
        if (_index < _attachSymbols.Length)
            _attachSymbols[_index++].Alpha = 1;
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
