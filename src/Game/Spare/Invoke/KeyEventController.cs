/// <summary>
/// Raises the event of the first entry with the key, then _defaultEvent with the same key whether
/// or not an entry was found.
/// </summary>
public sealed class KeyEventController : Component
{
    public sealed class KeyEvent
    {
        public string Key = "";
        public readonly StringEvent Event = new();
    }

    public KeyEvent[] _keyEvents = [];
    public readonly StringEvent _defaultEvent = new();

    public string Key { get; set; } = "";

    public void Play() => Play(Key);

    public void Play(string key)
    {
        _keyEvents.First(key, static e => e.Key)?.Event.Raise(key);
        _defaultEvent.Raise(key);
    }
}
