/// <summary>
/// Asks the player whether he may be followed from program to program, where the system wants him asked. This one does not, and nobody
/// follows him.
/// </summary>
public sealed class ATTrackingProxy : RecordKeeper<ATTrackingProxy>
{
    public sealed class Record
    {
        public bool IsShowATTracking = true;
    }

    const string Key = "ATTrackingData";

    public readonly SceneEvent OnShowEvent = new(),
        OnCloseEvent = new();

    public Record ATTrackingData { get; set; } = new();

    /// <summary>There is nothing to ask.</summary>
    public void ShowATTrackingUI() { }

    /// <summary>Nor an answer to wait for.</summary>
    public static IEnumerator<Wait> CheckATTStatus()
    {
        yield break;
    }

    public void ShowIOSATTracking() => CloseATTrackingUI();

    public void CloseATTrackingUI() => OnCloseEvent.Raise();

    public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(ATTrackingData, Key);

    public override void _SaveData() => PlayerPrefsUtility.SaveData(ATTrackingData, Key);
}
