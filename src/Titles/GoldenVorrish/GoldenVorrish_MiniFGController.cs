namespace SlotModule;

/// <summary>Whoever wins climbs, and plays once more for nothing: this counts what such a climb has brought.</summary>
public sealed class GoldenVorrish_MiniFGController : Component
{
    /// <summary>Set, each small free game waits for <see cref="EffectStop"/>.</summary>
    public bool _isSpecialOtherEffect;

    public readonly SlotModule_SlotsResponseEvent _OnEffectStart = new();

    /// <summary>With a spin that climbs, and with any other.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnSpin = new(),
        _OnStop = new();

    bool _isOtherEffect;
    double currentScore;

    public required GoldenVorrish_SceneController _SceneController { get; init; }

    /// <summary>A climb has begun on the ground.</summary>
    public bool IsFreeSpinning { get; set; }

    /// <summary>Asked before the view moves: it compares the floors.</summary>
    public void Play(SlotModule_SlotsResponse response)
    {
        var (floor, target) = (_SceneController.CurrentFloor, response.sp.Int("roll_state"));
        if (response.FindFeatureGame(response.FeatureGameResultIndex) < 0 && floor < target && (floor < 1 || IsFreeSpinning))
        {
            IsFreeSpinning = true;
            Run(_Play(response));
            return;
        }

        currentScore = 0;
        _OnStop.Raise(response);
    }

    /// <summary>Lets a response tell the whole climb.</summary>
    public void SetTotalScore(SlotModule_SlotsResponse response)
    {
        if (IsFreeSpinning)
            response.TotalScore = currentScore;
    }

    public void EffectStop() => _isOtherEffect = true;

    IEnumerator<Wait> _Play(SlotModule_SlotsResponse response)
    {
        _isOtherEffect = !_isSpecialOtherEffect;
        _OnEffectStart.Raise(response);
        yield return Wait.Until(() => _isOtherEffect);
        currentScore += response.CurrentScore;
        _OnSpin.Raise(response);
    }
}
