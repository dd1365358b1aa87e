/// <summary>
/// Reads the stored leave record when the component is created and, on start, raises it through
/// _OnMessage, which ExitRoomScene wires back to ReceiveToLeave to put up the alert.
/// </summary>
public class ErrorDataEvent : SceneEvent<RpcSaveData>;

/// <summary>The exit room's word to the player: why the stay ended, and how it goes on.</summary>
public sealed class ExitProxy : MonoSingleton<ExitProxy>
{
    public readonly ErrorDataEvent _OnMessage = new();

    readonly RpcSaveData _SaveData = new();

    protected override void Created()
    {
        base.Created();
        PlayerPrefsUtility.LoadDataOverwrite(_SaveData);
    }

    protected override void Started() => ShowData();

    public void ShowData()
    {
        // With a new alert already up, nothing is closed and the record is not raised.
        if (WindowManager.Instance.NewAlerts.Count > 0)
            return;
        WindowManager.Instance.CloseAllNewAlert();
        WindowManager.Instance.CloseAllAlert();
        _OnMessage.Raise(_SaveData);
    }

    public void ReceiveToLeave(RpcSaveData data)
    {
        // Cleared before the type is checked, so it is reset even when no alert follows.
        RpcRequester.isChangeScene = false;
        if (data.type != RpcSaveData.AlertType.NormalAlert)
            return;
        // isGoToBoot goes before url: when it is 1, a url in the record is not opened.
        if (data.isGoToBoot == 1)
            WindowManager.Instance.Alert(data.errorMsg, Wording.Of("ok"), static () => CallerProxy.Instance.Analysis("/"));
        else if (data.url.Length == 0)
            WindowManager.Instance.Alert(data.errorMsg);
        else
            WindowManager.Instance.Alert(data.errorMsg, () => PageReader.Open(data.url));
    }
}
