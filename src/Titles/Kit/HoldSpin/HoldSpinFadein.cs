namespace SlotModule;

/// <summary>Gives the place its other look before the cells are seen that turn again, and says how many respins it begins with.</summary>
public class HoldSpinFadein : Component
{
    /// <summary>The feature whose games are counted.</summary>
    public int _featureId = SlotModule_FeatureGameResult.BonusGame;

    public readonly IntEvent _BackgroundInit = new();

    /// <summary>Raised after the other one.</summary>
    public readonly SceneEvent _OnTimer = new();

    /// <summary>By the machine's last spin.</summary>
    public void Play() => Play(GameProxy.Instance.SlotModule_Response ?? new());

    public void Play(SlotModule_SlotsResponse response)
    {
        _BackgroundInit.Raise(
            response.FeatureGameResult.Where(result => result.FeatureID == _featureId).Sum(static result => result.PlayTimes)
        );
        _OnTimer.Raise();
    }
}
