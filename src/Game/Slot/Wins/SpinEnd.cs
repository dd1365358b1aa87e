namespace SlotModule;

/// <summary>What follows when a spin has been shown and paid: the next one may come, unless a feature game is played first.</summary>
public sealed class SpinEnd : Component
{
    public readonly SceneEvent _ReadyNext = new();

    public void End(SlotModule_SlotsResponse response)
    {
        GameProxy.Instance.SpinEnded();
        if (!response.IsInFeatureGamePlayerState)
            _ReadyNext.Raise();
    }

    /// <summary>The spin that was asked for has not come.</summary>
    public void Fail()
    {
        GameProxy.Instance.SpinEnded();
        if (AutoSpiner.IsExist())
            AutoSpiner.Instance.Stop();
        _ReadyNext.Raise();
    }
}
