using SlotModule;

/// <summary>Says on the way back from free games what the whole spin has won.</summary>
public sealed class PlayChangeSceneEffect : Component
{
    public required FeatureGameSceneChangeEffect _Effect { get; init; }

    /// <summary>What was won before the games counts, too.</summary>
    public bool ShouldAddTotalScore { get; init; } = true;

    /// <summary>The announcement has been read.</summary>
    public readonly SceneEvent OnStopEffect = new();

    protected override void Created() => _Effect.OnEffectStop.To(this, static p => p.OnStopEffect.Raise());

    public void Play()
    {
        var spin = GameProxy.Instance.SlotModule_Response!;
        _Effect.ShowEndScore(
            spin.CurrentScore + (ShouldAddTotalScore ? spin.TotalScore : 0),
            RandEngineProxy.Instance.GameSlotType == SlotType.FreeGame ? 1 : 0
        );
    }
}
