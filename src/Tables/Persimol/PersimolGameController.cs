/*
 * Raises the scene events of a table status and writes bet limits into the pay table. Of finds the
 * first entry for the status, and without one nothing is raised. Created must have gathered the
 * texts first, or setting limits changes nothing.
 */
namespace BetGameModule;

/// <summary>What the dice table does in each status, and its limits.</summary>
public sealed class PersimolGameController : Component
{
    /// <summary>The places whose limits stand in the pay table.</summary>
    static readonly int[] Listed = [0, 1, 2, 8, 9, 10, 11, 4];

    public required SceneObject _PayTable { get; init; }

    public TableStatusEvent[] _TableStatusEvents { get; init; } = [];

    public TextFormator[] _PayTableFormator { get; private set; } = [];

    public void SetPayTableBetPosLimit(int[]? posLimit)
    {
        // The order of the texts decides: the fourth shows posLimit[8]. With eight texts posLimit
        // must reach index 11; null leaves them as they are.
        for (var i = 0; posLimit is not null && i < Math.Min(Listed.Length, _PayTableFormator.Length); i++)
            _PayTableFormator[i].Int = posLimit[Listed[i]];
    }

    public void StartCurrentStateEvent(string status) => Of(status)?.EnterEvent.Raise();

    public void DoCurrentStateEvent(string status) => Of(status)?.DoEvent.Raise();

    public void StopCurrentStateEvent(string status) => Of(status)?.ExitEvent.Raise();

    protected override void Created() => _PayTableFormator = [.. _PayTable.FindAll<TextFormator>(hiddenToo: true)];

    TableStatusEvent? Of(string status) => Array.Find(_TableStatusEvents, entry => entry.Status == BetGameTableProxy.GetStatus(status));
}
