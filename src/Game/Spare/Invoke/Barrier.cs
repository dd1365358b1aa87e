/// <summary>Waits until everything that was named has been reported, then says so once.</summary>
public sealed class Barrier : Component
{
    public sealed class Trigger
    {
        public string Name = "";
        public bool Value;
    }

    public sealed class BundleTrigger
    {
        public string Name = "";
        public readonly SceneEvent _OnDownloadObject = new();
    }

    public List<Trigger> triggers = [];
    public List<BundleTrigger> bundleTriggers = [];
    public readonly SceneEvent _OnAllFinish = new();

    readonly RoutineSlot _release;

    public Barrier() => _release = new RoutineSlot(this);

    public void RegisterNewTrigger(string name)
    {
        // A known name is armed again and not added twice, so one report is enough for each name.
        if (Find(name) is { } known)
            known.Value = false;
        else
            triggers.Add(new Trigger { Name = name });
    }

    public void SetTrigger(string name)
    {
        // Reports for names that were not registered are ignored.
        if (Find(name) is not { } trigger)
            return;
        trigger.Value = true;
        // With "a" and "b" registered, reporting "a" leaves the barrier shut and reporting "b"
        // starts the release.
        if (triggers.TrueForAll(static t => t.Value))
            _release.Start(Release());
    }

    public void StartDownloadBundleTrigger()
    {
        foreach (var bundle in bundleTriggers)
        {
            // Registered before the event is raised, so that a listener that reports at once finds
            // its trigger.
            RegisterNewTrigger(bundle.Name);
            bundle._OnDownloadObject.Raise();
        }
    }

    IEnumerator<Wait> Release()
    {
        yield return Wait.Seconds(0);
        _OnAllFinish.Raise();
        // Comes after the event, and leaves the names registered but unreported, ready for another
        // round.
        foreach (var trigger in triggers)
            trigger.Value = false;
    }

    Trigger? Find(string name) => triggers.Find(t => t.Name == name);
}
