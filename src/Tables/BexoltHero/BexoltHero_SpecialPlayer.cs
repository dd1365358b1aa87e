/*
 * Plays the goat master's part, lighting the further lamps named in the response. Play either
 * passes, ends at once, or runs a routine that goes one of two ways: strikes that send a spark to
 * each lamp, or a fight after which the lamps light one after another. The routine waits on flags,
 * which are set from outside it by the strikes, by the lighting routine and by the call that
 * reports the end of his animation. Flags, lamp numbers and current settings are shared fields, so
 * each art sets them anew before it begins.
 */
namespace BetGameModule;

/// <summary>Up to four in a row he strikes sparks that fly to their lamps; for the others he must first win a fight.</summary>
public enum BexoltHeroSpecialType
{
    /// <summary>
    /// The numbers carry meaning, since the response brings a plain int: 1 to 4 lead to Fire and 5
    /// to 8 to Fight, and SpecialOf compares them too.
    /// </summary>
    NONE,
    LESS_RANDOM,
    TWO_CONSECUTIVE,
    THREE_CONSECUTIVE,
    FOUR_CONSECUTIVE,
    COMMON_TYPE,
    COMMON_COLOR,
    BIG_RANDOM,
    ALLHIT,
}

/// <summary>How the goat master does one of his arts. Times are in seconds.</summary>
public sealed class BexoltHeroSpecialInfo
{
    public BexoltHeroSpecialType _specialType;
    public string _FireEffectName = "HeroSpark",
        _WinSymbolEffectName = LampRing.Winner;
    public float _StartDelayTime = 0.5f,
        _StartFightDelayTime = 0.4f,
        _LoopBeforeDelayTime = 0.3f,
        _LoopDelayTime = 0.4f,
        _ScoreDelayTime = 0.5f,
        _EffectDelayTime = 0.12f,
        _EffectStopDelayTime = 0.4f;

    /// <summary>A fight is drawn from so many, the last being the longest.</summary>
    public int _LoopTime = 3,
        _LoopMagnificationTime = 2;

    public readonly SceneEvent _OnStart = new(),
        _OnEffectStart = new(),
        _OnWildEffectStart = new();
}

/// <summary>The spark has landed on the goat master: he lights more lamps.</summary>
public sealed class BexoltHero_SpecialPlayer : ShowStep
{
    public BexoltHeroSpecialInfo[] _specialInfo =
    [
        .. Enumerable.Range(1, 8).Select(static kind => new BexoltHeroSpecialInfo { _specialType = (BexoltHeroSpecialType)kind }),
    ];

    public readonly SceneEvent _OnOuterWinEffectStop = new(),
        _OnBexoltFightWinWolf = new(),
        _OnSpecialEffectStart = new(),
        _OnSpecialEffectStop = new(),
        _OnStop = new(),
        _OnPass = new();

    /// <summary>
    /// A slot of its own, so that the lamps can be lit while Fight goes on waiting in Show.
    /// </summary>
    readonly RoutineSlot _lighting;
    BexoltHeroSpecialInfo currentSpecialInfo = new();

    /// <summary>The lamps that follow; empty until he begins.</summary>
    int[] _SP_EffectPos = [];

    int _SP_Index;
    bool isBexoltAniStop,
        isSpecialStart,
        isSpecialStop;

    public BexoltHero_SpecialPlayer() => _lighting = new RoutineSlot(this);

    public required LampRing Ring { get; init; }

    static BexoltHero_BexoltPlayer Master => BexoltHero_BexoltPlayer.Instance;

    public void Play(BexoltHeroGameResponse response)
    {
        // Zero or less has nothing to show, and a kind above 8 or one without lamps goes straight
        // to _OnStop. Fight relies on this: with no lamps CommonPlayEffect does nothing, and the
        // wait for isSpecialStop would not end.
        if (response._SpecialType < 1)
            _OnPass.Raise();
        else if (response._SpecialType > (int)BexoltHeroSpecialType.ALLHIT || response._OuterWildWinPos.Length == 0)
            _OnStop.Raise();
        else
            Show.Replace(Special(response, (BexoltHeroSpecialType)response._SpecialType));
    }

    /// <summary>He strikes: one more spark flies to its lamp.</summary>
    public void RandomFirePlayEffect()
    {
        isSpecialStart = true;
        if (_SP_Index >= _SP_EffectPos.Length)
            return;
        var lamp = _SP_EffectPos[_SP_Index] - 1;
        var spark = EffectPool.Instance.GetEffect(currentSpecialInfo._FireEffectName, Master.Owner, Ring.Owner);
        // Zorder carries the place in the list to the landing. For lamps [5, 12] the first strike
        // aims at index 4 with Zorder 0, and on landing PlayEffect(0) lights that lamp; a third
        // strike finds _SP_Index at 2 and sends nothing.
        spark.Zorder = _SP_Index++;
        spark.OnStopEffect.Add(landed => PlayEffect(landed.Zorder));
        if (spark is DynamicEffect flying)
        {
            flying.spendTime = 0.35f;
            flying.SetEndPosition(BexoltHero_ShowPlayer.Instance._WheelGameParameter.IndexAndPosition[lamp]._position!);
            flying.PlayMove();
        }
        else
            spark.Play();
        currentSpecialInfo._OnWildEffectStart.Raise();
    }

    public void CommonPlayEffect()
    {
        if (_SP_EffectPos.Length > 0)
            _lighting.Replace(LightAll());
    }

    public void PlayEffect(int index) => LampRing.Tell(Ring.Put(_SP_EffectPos[index] - 1, currentSpecialInfo._WinSymbolEffectName), "Win");

    public void BexoltAniStop() => isBexoltAniStop = true;

    /// <summary>All lamps that have won blink.</summary>
    public void StartLoopEffect()
    {
        foreach (var light in Ring.All)
            LampRing.Tell(light, "Start");
    }

    public void StopAllEffect() => Ring.EffectStop();

    IEnumerator<Wait> Special(BexoltHeroGameResponse response, BexoltHeroSpecialType kind)
    {
        // Cleared before the first wait, so that flags of the last art cannot let this one
        // through; with the list empty, a strike before he begins sends no spark.
        isBexoltAniStop = isSpecialStart = isSpecialStop = false;
        (_SP_EffectPos, _SP_Index) = ([], 0);
        currentSpecialInfo = Array.Find(_specialInfo, info => info._specialType == kind) ?? new();
        yield return Wait.Seconds(currentSpecialInfo._StartDelayTime);
        yield return Wait.For(kind < BexoltHeroSpecialType.COMMON_TYPE ? Fire(response) : Fight(response, kind));
        _OnStop.Raise();
    }

    IEnumerator<Wait> Fire(BexoltHeroGameResponse response)
    {
        Master.StaBexolt(false);
        _SP_EffectPos = response._OuterWildWinPos;
        Master.RandomBexolt(true);
        currentSpecialInfo._OnStart.Raise();
        yield return Reach(() => isSpecialStart);
        _OnOuterWinEffectStop.Raise();
        // Met when the last spark sets out, not when it lands.
        yield return Reach(() => _SP_Index >= _SP_EffectPos.Length);
        Master.StopRandomBexolt();
        yield return Reach(() => isBexoltAniStop);
        Master.RandomBexolt(false);
        Master.EndBexolt(true);
        yield return Wait.Seconds(currentSpecialInfo._ScoreDelayTime);
        Master.StopEndBexolt();
    }

    IEnumerator<Wait> Fight(BexoltHeroGameResponse response, BexoltHeroSpecialType kind)
    {
        Master.StaBexolt(false);
        Master.FightBexolt(true);
        currentSpecialInfo._OnStart.Raise();
        _SP_EffectPos = response._OuterWildWinPos;
        yield return Wait.Seconds(currentSpecialInfo._StartFightDelayTime);
        Master.StartFightBexolt();
        yield return Wait.Seconds(currentSpecialInfo._LoopBeforeDelayTime);
        // Draws 1 to 3 with the default settings, and the wait below grows with it: a 3 gives 0.4
        // × 3 × 2 = 2.4 seconds.
        var type = World.Chance.Range(1, currentSpecialInfo._LoopTime + 1);
        Master.TypeFightBexolt(type);
        yield return Wait.Seconds(currentSpecialInfo._LoopDelayTime * type * currentSpecialInfo._LoopMagnificationTime);
        Master.StopFightBexolt();
        yield return Reach(() => isBexoltAniStop);
        Master.FightBexolt(false);
        currentSpecialInfo._OnEffectStart.Raise();
        _OnSpecialEffectStart.Raise();
        // The flag serves twice in a fight; without this, the wait after the special animation
        // would pass on the signal that ended the fight.
        isBexoltAniStop = false;
        switch (kind)
        {
            case BexoltHeroSpecialType.COMMON_TYPE:
                Master.SpecialBBexolt(true);
                break;
            case BexoltHeroSpecialType.COMMON_COLOR:
                Master.SpecialCBexolt(true);
                break;
            default:
                Master.SpecialDBexolt(true);
                break;
        }

        // CommonPlayEffect has to be called during the animation: LightAll sets isSpecialStart at
        // its beginning and isSpecialStop at its end, and the latter is set nowhere else.
        yield return Reach(() => isSpecialStart);
        _OnOuterWinEffectStop.Raise();
        yield return Reach(() => isBexoltAniStop);
        Master.Initialized();
        Master.SpecialEndBexolt(true);
        yield return Reach(() => isSpecialStop);
        _OnSpecialEffectStop.Raise();
        yield return Wait.Seconds(currentSpecialInfo._ScoreDelayTime);
        Master.StopSpecialEndBexolt();
    }

    IEnumerator<Wait> LightAll()
    {
        _OnBexoltFightWinWolf.Raise();
        isSpecialStart = true;
        // With the default settings ten lamps take 10 × 0.12 + 0.4 = 1.6 seconds before Fight may
        // go on.
        for (var i = 0; i < _SP_EffectPos.Length; i++)
        {
            PlayEffect(i);
            currentSpecialInfo._OnWildEffectStart.Raise();
            yield return Wait.Seconds(currentSpecialInfo._EffectDelayTime);
        }

        yield return Wait.Seconds(currentSpecialInfo._EffectStopDelayTime);
        isSpecialStop = true;
    }
}
