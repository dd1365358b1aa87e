namespace BetGameModule;

/// <summary>Shows a play from the first breath of the bellows to the word about what it has brought.</summary>
public sealed class BexoltHero_ShowPlayer : ShowStep<BexoltHero_ShowPlayer>
{
    /// <summary>The views of a play in which the goat master has lit more lamps: by few of them, or by many.</summary>
    const int Few = 1,
        Many = 2;

    public float _OnStartWaitTime = 0.15f,
        _InnerPlayWaitTimeEnd = 2.2f,
        _OuterStopToBexoltWaitTime = 0.3f,
        _OnStopWaitTime = 1.3f;

    public string _OuterEffectName = "HeroLamp",
        _EffectName = "HeroWin",
        _SpecialEffectName = "HeroSpecial",
        MetalEffectName = "HeroMetal";

    public readonly SceneEvent _OnGameStartInit = new(),
        _OnGameEndInit = new(),
        _OnFade = new(),
        _OnInnerStopSpin = new(),
        _OnStartResult = new();

    /// <summary>With what the reels in the middle come to.</summary>
    public readonly IntEvent _OnInnerStartSpin = new();

    public readonly SpriteEvent _OnInnerWinSpr = new();

    /// <summary>With the places that have come.</summary>
    public readonly IntArrEvent _OnResult = new();

    public readonly BexoltHeroGameResponseEvent _OnGo = new(),
        _OnSpecial = new(),
        _OnStop = new();

    bool _isShow,
        _isFade,
        _isOuterMaryStop,
        _isBexoltMaryShowPlay;
    Effect? _stopLamp,
        _win;

    public required BexoltHero_WheelGameParameter _WheelGameParameter { get; init; }

    public required BexoltHero_HistoryParameter _HistoryParameter { get; init; }

    public required LampRing Ring { get; init; }

    public required LampRun Runner { get; init; }

    /// <summary>Where the result is shown.</summary>
    public required SceneObject _EffectRoot { get; init; }

    /// <summary>Where a result with further lamps is shown.</summary>
    public required SceneObject _SpecialEffectRoot { get; init; }

    /// <summary>Shows what the reels in the middle have come to, by its picture.</summary>
    public required StateMachine _OnInnerWinAni { get; init; }

    public required Sprite[] _OnInnerWinSprite { get; init; }

    static BexoltHero_BexoltPlayer Master => BexoltHero_BexoltPlayer.Instance;

    static BexoltHero_AudioPlayer Voice => BexoltHero_AudioPlayer.Instance;

    public void Play(BexoltHeroGameResponse response) => Show.Start(Round(response));

    public void OuterMaryStop() => _isOuterMaryStop = true;

    public void SpecialShowStop() => _isBexoltMaryShowPlay = true;

    public void FinishFade() => _isFade = true;

    public void OnGameInitial()
    {
        (_isShow ? _OnGameEndInit : _OnGameStartInit).Raise();
        _isShow = false;
    }

    /// <summary>The lamp on which the spark has landed makes room for those that follow.</summary>
    public void OuterWinEffectStop()
    {
        _stopLamp?.Despawn();
        _stopLamp = null;
    }

    /// <summary>What a win with further lamps is called: by its beast, by its metal after them, or by how many there are.</summary>
    public static (int View, int WinType) SpecialOf(BexoltHeroGameResponse response) =>
        response._SpecialType switch
        {
            < (int)BexoltHeroSpecialType.COMMON_TYPE => (Few, 0),
            (int)BexoltHeroSpecialType.COMMON_TYPE => (Many, Mean(response._OuterWildWinObj, response._OuterWinObj)),
            (int)BexoltHeroSpecialType.COMMON_COLOR => (Many, Mean(response._OuterWildWinColor, response._OuterWinObjColor) + 4),
            var kind => (Many, kind + 1),
        };

    IEnumerator<Wait> Round(BexoltHeroGameResponse response)
    {
        yield return Wait.Until(static () => BexoltHero_GameController.Instance.CanPlayShow);
        yield return Wait.For(Fade());
        OnGameInitial();
        _isShow = true;
        yield return Wait.Seconds(_OnStartWaitTime);
        _isOuterMaryStop = false;
        _OnInnerStartSpin.Raise(response._InnerWinObjIndex);
        if (_OnInnerWinSprite.ElementAtOrDefault(response._InnerWinObjIndex) is { } picture)
            _OnInnerWinSpr.Raise(picture);
        _OnGo.Raise(response);
        yield return Runner.Pause(_InnerPlayWaitTimeEnd);
        _OnInnerStopSpin.Raise();
        yield return Reach(() => _isOuterMaryStop);
        _stopLamp = Ring.Put(response._OuterWinPos - 1, _OuterEffectName);
        _stopLamp.Owner.Find<BexoltHero_WinItem>()!.SetView(response._OuterWinObjColor, response._OuterWinObj);
        LampRing.Tell(_stopLamp, "Win");
        _isBexoltMaryShowPlay = false;
        _OnSpecial.Raise(response);
        yield return Reach(() => _isBexoltMaryShowPlay);
        _OnStartResult.Raise();
        _OnInnerWinAni.Trigger("Play");
        var isSpecial = response._SpecialType > 0;
        if (!isSpecial)
        {
            Master.StaBexolt(false);
            Master.EndBexolt(true);
        }

        yield return Wait.Seconds(_OuterStopToBexoltWaitTime);
        Tell(response, isSpecial);
        BetGameSelfProxy.Instance.AddPlayerTotalWin(response._TotalWin);
        _OnResult.Raise([
            _HistoryParameter.InnerData[response._InnerWinObjIndex]._tipsIndex,
            .. (isSpecial ? response._OuterWildWinPos : [response._OuterWinPos]).Select(_HistoryParameter.TipsIndexOf),
        ]);
        yield return Wait.Seconds(_OnStopWaitTime);
        LampRing.Tell(_stopLamp, "Exit");
        LampRing.Tell(_win, "Stop");
        yield return Wait.For(Fade());
        OnGameInitial();
        _OnInnerWinAni.Trigger("Stop");
        Master.StaBexolt(true);
        Show.Stop();
        _OnStop.Raise(response);
    }

    void Tell(BexoltHeroGameResponse response, bool isSpecial)
    {
        var effect = response._SpecialType switch
        {
            < 1 => _EffectName,
            (int)BexoltHeroSpecialType.COMMON_COLOR => MetalEffectName,
            _ => _SpecialEffectName,
        };
        _win = EffectPool.Instance.GetEffect(effect, Vector3.Zero, Quaternion.Identity, isSpecial ? _SpecialEffectRoot : _EffectRoot);
        var item = _win.Get<BexoltHero_WinItem>()!;
        if (isSpecial)
        {
            var (view, winType) = SpecialOf(response);
            item.SetSpecialView(view, winType);
            Voice.PlayWinAudio(response._InnerWinObjIndex, winType);
        }
        else
        {
            item.SetView(response._OuterWinObjColor, response._OuterWinObj, response._OuterWinPays);
            Voice.PlayWinAudio(response._InnerWinObjIndex, response._OuterWinObjColor, response._OuterWinObj);
            Master.StopEndBexolt();
        }

        _win.Play();
    }

    IEnumerator<Wait> Fade()
    {
        _isFade = false;
        _OnFade.Raise();
        return Until();

        IEnumerator<Wait> Until()
        {
            yield return Reach(() => _isFade);
        }
    }

    /// <summary>Where no other lamp was lit, the one on which the spark has landed counts.</summary>
    static int Mean(int[] values, int otherwise) => values.Length == 0 ? otherwise : (int)Math.Round(values.Average());
}
