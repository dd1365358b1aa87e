namespace Zelk.PlayServer;

/// <summary>
/// For each session, the call by which its player last went to a seat or to another hall. Calls travel side by side: what his game
/// asked before may come after it, and then says no more where he is.
/// </summary>
sealed class LastSteps : Dictionary<string, int>
{
    /// <summary>False for calls without numbers, which wait for each other.</summary>
    public bool HasGoneOnSince(Call call) => call.Number > 0 && call.Number < this.GetValueOrDefault(call.Session.Id);

    public void Note(Call call) => this[call.Session.Id] = call.Number;
}
