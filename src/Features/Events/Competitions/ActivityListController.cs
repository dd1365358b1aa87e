/// <summary>An icon of the lobby, and the state of events for which it stands.</summary>
public sealed class ActivityInfo
{
    public string _status = "";
    public required SceneObject _activityIcon;

    /// <summary>With each event that is in this state.</summary>
    public readonly GameEventDataEvent _event = new();

    public readonly SceneEvent _closeLayout = new();
}

/// <summary>Shows an icon for each state that one of the lobby's events is in.</summary>
public sealed class ActivityListController : MonoSingleton<ActivityListController>
{
    public ActivityInfo[] activityInfos = [];

    public void OpenActivityIcon()
    {
        foreach (var info in activityInfos)
        {
            info._activityIcon.Active = false;
            foreach (var one in GameEventProxy.Instance.GameEventDataLists.Where(one => one.status == info._status))
            {
                info._event.Raise(one);
                info._activityIcon.Active = true;
            }
        }
    }

    public void CloseActivityLayout()
    {
        foreach (var info in activityInfos)
            info._closeLayout.Raise();
    }
}
