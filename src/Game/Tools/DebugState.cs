using SlotModule;

/// <summary>Writes down what an older title has still to do for its last spin, and for the round of its wheel.</summary>
public static class DebugState
{
    public static void SlotsState() => Debug.Log($"----------------SlotsState: {GameProxy.Instance.Response?.State}");

    public static void SlotsSecendState() => Debug.Log($"----------------SlotsSecendState: {GameProxy.Instance.Response?.SecondState}");

    public static void WheelState() => Debug.Log($"----------------WheelState: {GameProxy.Instance.WheelResponse?.WheelStates}");

    public static void WheelSlotsState() => Debug.Log($"----------------WheelSlotsState: {GameProxy.Instance.WheelResponse?.SlotStates}");
}
