public sealed class WaitRpcInfo
{
    public string method = "";
    public bool isReqBack;
}

/// <summary>Holds a scene's start back until the server has answered all that the scene needs.</summary>
public sealed class WaitRpcProxy : MonoSingleton<WaitRpcProxy>, IFrame
{
    /// <summary>No scene waits longer than this.</summary>
    const double LongestWait = 15;

    public WaitRpcInfo[] waitRpcInfo = [];
    public readonly SceneEvent OnStart = new();
    public readonly SceneEvent OnWaitEnd = new();

    /// <summary>For scenes that begin some other way when the wait is over.</summary>
    public readonly SceneEvent OnWaitEndToSpecialSceneInvoke = new();

    double _since;

    /// <summary>The scene has been told to begin.</summary>
    public bool SceneStart { get; private set; }

    public bool IsWaitEnd { get; private set; }

    protected override void Created()
    {
        base.Created();
        _since = Clock.Real;
        OnStart.Raise();
    }

    public void DoOnWaitEndToSpecialSceneInvoke() => OnWaitEndToSpecialSceneInvoke.Raise();

    /// <summary>Told of every answer, a refusal too.</summary>
    public void ChkWaitRpcInfo(string method)
    {
        if (SceneStart)
            return;
        if (Array.Find(waitRpcInfo, info => !info.isReqBack && info.method == method) is { } answered)
            answered.isReqBack = true;
        if (Array.TrueForAll(waitRpcInfo, static info => info.isReqBack))
            End();
    }

    public void EachFrame()
    {
        if (!SceneStart && Clock.Real - _since > LongestWait)
            End();
    }

    void End()
    {
        SceneStart = true;
        OnWaitEnd.Raise();
        IsWaitEnd = true;
    }
}
