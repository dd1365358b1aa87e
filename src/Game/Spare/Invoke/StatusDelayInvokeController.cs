/// <summary>Goes from status to status; the next one is entered when the last has taken its leave.</summary>
public sealed class StatusDelayInvokeController : Component
{
    public sealed class StatusEvent
    {
        public string Status = "";
        public readonly SceneEvent EnterEvent = new();
        public readonly SceneEvent DoEvent = new();
        public readonly SceneEvent ExitEvent = new();
    }

    public StatusEvent[] _StatusEvent = [];

    string _status = "";

    /// <summary>The one that was entered last; null where its status has no entry.</summary>
    public StatusEvent? _CurrentEvent { get; private set; } = new();

    /// <summary>Opens the way into the next status; set by what shows the leaving.</summary>
    public bool DelayDone { get; set; }

    public string Status
    {
        get => _status;
        set
        {
            var old = Find(_status);
            if (value == _status)
                old?.DoEvent.Raise();
            else
                Run(Change(old, value));
        }
    }

    IEnumerator<Wait> Change(StatusEvent? old, string status)
    {
        _status = status;
        old?.ExitEvent.Raise();
        DelayDone = false;
        yield return Wait.NextUntil(() => DelayDone);
        _CurrentEvent = Find(_status);
        _CurrentEvent?.EnterEvent.Raise();
    }

    StatusEvent? Find(string status) => _StatusEvent.First(status, static e => e.Status);
}
