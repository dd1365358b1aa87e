/// <summary>Stands in for a player where developers try the topics: it counts what it is asked to send, and sends nothing.</summary>
public sealed class TesterUser : Component
{
    public int counter { get; private set; }

    public void SendDatabase() => counter++;
}
