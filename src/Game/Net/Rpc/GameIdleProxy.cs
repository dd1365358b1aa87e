/// <summary>Notices a player who has gone away, and in the end gives the seat up.</summary>
public sealed class GameIdleProxy : MonoSingleton<GameIdleProxy>, IFrame
{
    public int promtSec = 600;
    public int kickSec = 900;

    /// <summary>Requests that the program makes by itself; they are no sign of the player.</summary>
    public List<string> methods = [];

    public List<string> webSocketMethods = [];
    public readonly SceneEvent OnKickEvent = new();

    bool checkPromt;
    bool checkKick;

    /// <summary>When the player was last active; 0 before the first sign.</summary>
    public long IdelTime { get; set; }

    /// <summary>The program asks that by itself, also while nobody sits before the screen.</summary>
    public static void Ignore(string method)
    {
        if (IsExist())
            Instance.methods.Add(method);
    }

    public void UpdateIdelTime(string method)
    {
        if (methods.Contains(method) || webSocketMethods.Contains(method))
            return;
        IdelTime = UTC.GetUtcTimeStamp();
        ResetIdelInfo();
    }

    public void ResetIdelInfo() => checkPromt = checkKick = false;

    public void EachFrame()
    {
        if (IdelTime == 0)
            return;
        var idle = UTC.GetUtcTimeStamp() - IdelTime;
        if (!checkPromt && idle >= promtSec)
        {
            checkPromt = true;
            // Stays, for who has gone away sees nothing that passes. Whoever answers is there.
            WindowManager.Instance.Alert(Wording.Of("a118"), () => UpdateIdelTime(""));
        }

        if (checkKick || idle < kickSec)
            return;
        checkKick = true;
        if (WebRequestErrorLog.IsExist())
            WebRequestErrorLog.Instance.SendKickInfo();
        OnKickEvent.Raise();
    }
}
