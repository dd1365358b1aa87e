namespace SlotModule;

public sealed class ZELKStarCheckAllWordOrMix : ZELKCheckAllWordOrMix;

public sealed class ZELKStarKindOfKindChangeResponse : ZELKKindOfKindChangeResponse;

/// <summary>Stars fall on the reels that turn wild, in no particular order.</summary>
public sealed class ZELKStarGiveWildInRandom : GiveWildReelPlayer_V2
{
    readonly Queue<int> _CreateTransform = [];

    public ZELKStarGiveWildInRandom() => (SchemeType, CanSkipAnimation) = (Scheme.Wild_Rand, true);

    /// <summary>The reels on which stars may fall.</summary>
    public int[] _ReelRectTransfrom { get; set; } = [];

    /// <summary>A star on its way.</summary>
    public string _WildEffectName
    {
        get => _EffectNames[0]._EffectName;
        set => _EffectNames[0]._EffectName = value;
    }

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _RootEffect
    {
        get => _EffectRoot;
        init => _EffectRoot = value;
    }

    /// <summary>Goes with the stars, and the reels wait for its end, too.</summary>
    public AnimationEffect? _FallowAnimator { get; init; }

    /// <summary>A star is about to fall.</summary>
    public readonly SceneEvent _AnimationLister = new();

    protected override void Created()
    {
        foreach (var entry in _EffectNames)
            entry._OnEffectIndex.To(_ => _AnimationLister.Raise());
    }

    /// <summary>Draws the order of the reels anew.</summary>
    public void RandomInit()
    {
        int[] order = [.. _ReelRectTransfrom];
        World.Chance.Shuffle<int>(order);
        _CreateTransform.Clear();
        foreach (var reel in order)
            _CreateTransform.Enqueue(reel);
    }

    /// <summary>The next reel of that order.</summary>
    public SceneObject GetTransform() => Machine.ReelsOf(_CreateTransform.Dequeue())[0].Owner;

    /// <summary>Lets one more star fall, for the look of it.</summary>
    public void ShowWild()
    {
        if (_CreateTransform.Count == 0)
            return;
        var reel = GetTransform();
        _AnimationLister.Raise();
        if (Effects.Take(_WildEffectName, reel, null) is { } star)
            Effects.Play(star, delay: _EffectNames[0]._effectDelayTime);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (base.Steps(response) is not { } stars)
            return null;
        _ReelRectTransfrom = ColumnsOf(response);
        RandomInit();
        return Follow(stars);
    }

    /// <summary>A mark somewhere is enough to begin, also where it fills no reel.</summary>
    protected override EffectEvents? Choose(SlotModule_SlotsResponse response, int[] columns) =>
        response.Has(SchemeType) ? _EffectNames[0] : null;

    IEnumerator<Wait> Follow(IEnumerator<Wait> stars)
    {
        _FallowAnimator?.Owner.Active = true;
        _FallowAnimator?.Play();
        yield return Wait.For(stars);
        yield return Wait.Until(() => _FallowAnimator is null or { Status: EffectStatus.Stop } || IsSkipped);
        _FallowAnimator?.Owner.Active = false;
    }

    protected override int[] InOrder(int[] columns) => [.. _CreateTransform];
}

public sealed class ZELKStar_Random_JpItemInfomation : ValueItem;

public sealed class ZELKStar_Random_JackpotPlayer : RandomPools<ZELKStar_Random_JackpotPlayer, ZELKStar_Random_JpItemInfomation>;

public sealed class ZELKStar_GetJP : PrizeRow;

public sealed class ZELKStar_SpecifyJackpotPlayer : WonPrizePlayer;

public sealed class ZELKStar_BonusGameSpecifyJackpotPlayer : BonusWonPrizePlayer;

public sealed class ZELKStarScoreAudioPlayer : ZELKScoreAudioPlayer;

public sealed class ZELKStarPlayEffectAudio : WaterPlayEffectAudio;
