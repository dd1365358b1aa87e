/// <summary>Tells the first time on this device from all others.</summary>
public sealed class ApplicationOnceEvent : Component
{
    /// <summary>Under which the device remembers it.</summary>
    public string eventKey = "";

    public readonly SceneEvent OnNotTriggered = new(),
        OnTriggered = new();

    public void CheckTrigger()
    {
        if (World.Store.GetInt(eventKey) != 0)
        {
            OnTriggered.Raise();
            return;
        }

        World.Store.Set(eventKey, 1);
        OnNotTriggered.Raise();
    }
}
