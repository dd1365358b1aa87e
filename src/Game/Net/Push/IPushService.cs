/// <summary>Brings messages to this device, whether the game runs or not.</summary>
public interface IPushService
{
    /// <param name="token">Is told the device's address with the service, whenever there is a new one.</param>
    /// <param name="message">Is told what a message brings beside its words.</param>
    void Register(Action<string> token, Action<Dictionary<string, object?>> message);

    void Join(string topic);

    void Leave(string topic);
}

/// <summary>A desktop has no such service. What the player would hear of is noted.</summary>
public sealed class NoPush : IPushService
{
    public void Register(Action<string> token, Action<Dictionary<string, object?>> message) { }

    public void Join(string topic) => EventJournal.Write("push", topic, ["joined"]);

    public void Leave(string topic) => EventJournal.Write("push", topic, ["left"]);
}
