/// <summary>Runs the light around the ring, to the field that the server has chosen.</summary>
public sealed class LittleMaryWheelRunPlayer : Component
{
    /// <summary>Fields on which the light may begin.</summary>
    public required int[] _startGrids { get; init; }

    /// <summary>Seconds of a step, and from the last one to what was won.</summary>
    public required float _runingNextTime,
        _stopWaitTime;

    /// <summary>How many fields before its end the light slows down, and by how many seconds each step takes longer there.</summary>
    public float _lestCount = 5,
        _lestCountWaitTime = 0.05f;

    /// <summary>Fields that each step leaves out, and laps before the last one.</summary>
    public int _skipGridCount,
        _roundTimes;

    /// <summary>How many times as fast as the others the first step is.</summary>
    public int _startCount = 1;

    public AudioClip? RunningSound;

    public readonly AudioClipEvent _OnRunning = new();
    public readonly LittleMarySpinResponseEvent _WheelStop = new(),
        _OnNewAwardShow = new();
    public readonly LittleMaryAwardDataEvent _OnPlayPerformance = new(),
        _OnAwardShow = new();
    public readonly SceneEvent _OnRunStop = new();

    LittleMaryAwardItem? _effect;
    LittleMarySpinResponse? _result;
    bool _isRunning;
    float _startNextTime;
    int _targetGrid,
        _gridCount,
        _awardCount;

    public int _startIndex { get; private set; }

    static LittleMaryProxy Proxy => LittleMaryProxy.Instance;

    /// <summary>A step that the ring's size can't bring to every field would never end.</summary>
    int Stride => System.Numerics.BigInteger.GreatestCommonDivisor(_skipGridCount + 1, _awardCount).IsOne ? _skipGridCount + 1 : 1;

    public void Intialize()
    {
        _awardCount = Proxy.RootCount;
        if (_isRunning)
            return;
        _startIndex = _startGrids[World.Chance.Range(0, _startGrids.Length)];
        PlayEffect();
    }

    public void SetSpinResponse(LittleMarySpinResponse response)
    {
        _result = response;
        if (Proxy._LittleMaryAwardData.Find(award => award.id == response.id) is not { } target)
            return;
        _targetGrid = target.Index >= _awardCount ? target.Index - _awardCount : target.Index;
        _startNextTime = _runingNextTime / Math.Max(1, _startCount);
        _gridCount =
            (_targetGrid > _startIndex ? _targetGrid - _startIndex : _targetGrid + _awardCount - _startIndex) + _awardCount * _roundTimes;
        while (_gridCount % Stride > 0)
            _gridCount += _awardCount;
    }

    public void Go(LittleMarySpinResponse response)
    {
        SetSpinResponse(response);
        Go();
    }

    /// <summary>A prize that is on no field is shown without a run, and so is one when nobody looks on.</summary>
    public void Go()
    {
        if (_isRunning || _result is null)
            return;
        _isRunning = true;
        if (Proxy._LittleMaryAwardData.Exists(award => award.id == _result.id) && Run(Running()) is not null)
            return;
        _isRunning = false;
        _WheelStop.Raise(_result);
    }

    public void PlayEffect()
    {
        _effect = Proxy.GetRootItem(_startIndex);
        _effect?.FadeIn();
    }

    /// <summary>Some fields may have no prize.</summary>
    public void PlayPerformance()
    {
        if (Proxy._LittleMaryAwardData.ElementAtOrDefault(_startIndex) is { } award)
            _OnPlayPerformance.Raise(award);
    }

    public void AwardShowGet(LittleMarySpinResponse response)
    {
        if (response.UseVipMonth)
            _OnNewAwardShow.Raise(response);
        else
            _OnAwardShow.Raise(response.Award);
    }

    /// <summary>The light doesn't run on behind a closed window.</summary>
    protected override void Hidden() => _isRunning = false;

    IEnumerator<Wait> Running()
    {
        _effect?.ResetTrigger();
        _effect?.FlashEnd();
        Step();
        _gridCount--;
        while (true)
        {
            if (_gridCount >= 0)
            {
                PlayEffect();
                PlayPerformance();
            }

            if (_gridCount <= Stride - 1)
                break;
            yield return Wait.Seconds(_startNextTime);
            if (_lestCount >= _gridCount)
                _startNextTime += _lestCountWaitTime;
            else if (_startNextTime > _runingNextTime)
                _startNextTime -= _runingNextTime;
            _OnRunning.Raise(RunningSound!);
            Step();
            _gridCount -= Stride;
        }

        _effect?.Flash();
        _OnRunStop.Raise();
        _isRunning = false;
        yield return Wait.Seconds(_stopWaitTime);
        _WheelStop.Raise(_result!);
    }

    void Step()
    {
        _effect?.FadeOut();
        _startIndex = (_startIndex + Stride) % _awardCount;
    }
}
