namespace Zelk.PlayServer;

/// <summary>A short message to a phone.</summary>
/// <param name="Code">What it brings: the word of its text that is to be typed somewhere.</param>
public sealed record PhoneMessage(string Phone, string Text, string Code);

/// <summary>There is no phone network here: what would go to a phone lies here for the program around the server to show.</summary>
public sealed class Outbox
{
    const int Kept = 100;

    readonly Lock _gate = new();
    readonly Queue<PhoneMessage> _messages = new();

    /// <summary>Raised on a thread of the server.</summary>
    public event Action<PhoneMessage>? Sent;

    public IReadOnlyList<PhoneMessage> Messages
    {
        get
        {
            lock (_gate)
                return [.. _messages];
        }
    }

    internal void Add(PhoneMessage message)
    {
        lock (_gate)
        {
            _messages.Enqueue(message);
            if (_messages.Count > Kept)
                _messages.Dequeue();
        }

        Sent?.Invoke(message);
    }
}
