/// <summary>Turns over with every play.</summary>
public sealed class RelativeInvokeController : Component
{
    public sealed class RelativeInvoke
    {
        public bool _Trigger;
        public readonly BoolEvent _OnInvoke = new();
    }

    public RelativeInvoke[] _RelativeInvoke = [];
    public bool _Flag = true;

    public void Play()
    {
        // Without an entry for the current flag nothing is raised and the flag stays as it is.
        if (_RelativeInvoke.First(_Flag, static e => e._Trigger) is not { } entry)
            return;
        entry._OnInvoke.Raise(_Flag);
        // Turned last, so listeners still read the value they were sent.
        _Flag = !_Flag;
    }
}
