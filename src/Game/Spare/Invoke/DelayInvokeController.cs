/// <summary>
/// Raises the event of the first entry with a given key after that entry's delay; a key without an
/// entry does nothing.
/// </summary>
public sealed class DelayInvokeController : Component
{
    public sealed class KeyAndInvoke
    {
        public float DelayTime;
        public string Key = "";
        public readonly SceneEvent Invoke = new();
    }

    public KeyAndInvoke[] _keyAndInvokes = [];

    public void PlayDelayInvoke(string key)
    {
        if (_keyAndInvokes.First(key, static e => e.Key) is { } entry)
            Run(Wait.Seconds(entry.DelayTime).Then(entry.Invoke.Raise));
    }
}
