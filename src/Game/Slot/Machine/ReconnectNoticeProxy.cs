/// <summary>Tells of a spin that was interrupted, and what it won.</summary>
public sealed class ReconnectNoticeProxy : Component
{
    public readonly DoubleEvent _OnScore = new();
    public readonly SceneEvent _OnGetEvent = new();
    public readonly SceneEvent _ONotGetEvent = new();

    public void OpenReconnectNotice(double score)
    {
        if (score <= 0)
        {
            _ONotGetEvent.Raise();
            return;
        }

        _OnScore.Raise(score);
        _OnGetEvent.Raise();
    }
}
