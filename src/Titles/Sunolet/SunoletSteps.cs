namespace SlotModule;

public sealed class Sunolet_BetLevelData : HoldSpinData;

public sealed class Sunolet_ReelExtraParameter : HoldSpinStrips;

public sealed class Sunolet_SymbolRankOtherSetting : HoldSpinValues;

public sealed class Sunolet_BonusGameSlotsMachine : HoldSpinReels
{
    public override MagnificationInfo Remembered(int reel, List<int> worths) => new OrbiselMagnificationInfo(reel, worths);
}

public sealed class Sunolet_BonusGameReelsSet : HoldSpinReelsSet;

public sealed class Sunolet_BonusGameSelectItem : HoldSpinSelectItem;

public sealed class Sunolet_ReelStartSpinTrunSymbol : HoldSpinBackSymbols;

public sealed record Sunolet_Customize(int SubBetLevel, int BetLine) : CustomizedLines(SubBetLevel, BetLine);

public sealed class Sunolet_RandEngineCustomize : HoldSpinCustomize;

public sealed class Sunolet_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Sunolet_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Sunolet_BonusFadeinPlayer : HoldSpinFadein;

public sealed class Sunolet_BonusGameParameterChange : HoldSpinLooks;

public sealed class Sunolet_BonusGamePlayer : HoldSpinPlayer;

public sealed class Sunolet_BonusGameSpinPlayer : HoldSpinTurn;

public sealed class Sunolet_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Sunolet_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Sunolet_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Sunolet_JackpotPlayer : HoldSpinJackpots
{
    protected override Velmira_Jackpot Row() => new Orbisel_Jackpot();
}

public sealed class Sunolet_JpItemInfomation : HoldSpinJackpot;

public sealed class Sunolet_JpItemHintPlayer : HoldSpinHints;

public sealed class Sunolet_LinePayResultsPlayer : HoldSpinLines;

public sealed class Sunolet_AudioPlayer : HoldSpinMusic
{
    public override CustomizedAudio Of(string key, AudioSource source) => new SunoletCustomizedAudio(key, source);
}

public sealed class Sunolet_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Sunolet_GordanDragonPlayer : HoldSpinHerald;

/// <summary>Other symbols than suns sparkle as they land.</summary>
public sealed class Sunolet_NormalHintPlayer : Component
{
    readonly List<Effect> _listEffect = [];

    /// <summary>Lies above the reels.</summary>
    public required SceneObject _HintEffectRoot { get; init; }

    public SlotModule_SymbolRank[] NormalSymbolHintRank { get; init; } = [SlotModule_SymbolRank.WildAll];

    /// <summary>A reel has stopped.</summary>
    public void HintRoot(int reelOrderIndex)
    {
        foreach (var symbol in SlotsMachine.Instance.ReelsInOrder[reelOrderIndex].GetWindowSymbols())
        {
            if (!NormalSymbolHintRank.Contains(symbol.Rank) || symbol.HintEffectName.Length == 0)
                continue;
            var effect = EffectPool.Instance.GetEffect(symbol.HintEffectName, symbol.Owner, _HintEffectRoot);
            _listEffect.Add(effect);
            effect.OnStopEffect.Add(ended => _listEffect.Remove(ended));
            effect.Play();
        }
    }

    public void DespawnAllEffect()
    {
        foreach (var effect in _listEffect)
            effect.Despawn();
        _listEffect.Clear();
    }
}

/// <summary>The drum has landed: it is beaten, and adds respins.</summary>
public sealed class Sunolet_AddBGCount : SpinStep
{
    readonly CellEffects _effects = new();

    public SlotModule_SymbolRank _AddCountRank = SlotModule_SymbolRank.ScatterA;

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>Before the drum is beaten, and after it.</summary>
    public float _WaitAddCountTime = 0.25f,
        _WaitTime = 0.5f;

    /// <summary>With all respins, and with those that are left. The spin goes on when they have been seen: <see cref="IsAddTimeFinish"/>.</summary>
    public readonly IntEvent _AddTotoalTime = new(),
        _AddCurrentTime = new();

    readonly Hold _addTime = new();

    public void IsAddTimeFinish() => _addTime.Release();

    /// <summary>For developers: tells of so many respins without a drum.</summary>
    public void TestAddBGtime(int TestAddTotalTime, int TestAddCurrentTime) => Run(Tell(TestAddTotalTime, TestAddCurrentTime));

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.WindowSymbolAndAttachementRanks, cell => cell.Rank == _AddCountRank) ? Add(response) : null;

    IEnumerator<Wait> Add(SlotModule_SlotsResponse response)
    {
        var data = HoldSpinData.Instance;
        yield return Wait.Seconds(_WaitAddCountTime);
        foreach (var (cell, content) in response.WindowSymbolAndAttachementRanks.Index())
            if (content.Rank == _AddCountRank)
                _effects.Play(cell, static identity => identity.HitEffectName);
        yield return Wait.For(Tell(data.Times + data.Rounds, data.LastTimes = data.Times));
        yield return _effects.Ended;
        yield return Wait.Seconds(_WaitTime);
    }

    IEnumerator<Wait> Tell(int total, int current)
    {
        _AddTotoalTime.Raise(total);
        yield return _addTime.Reach(_AddCurrentTime, current);
    }
}
