/*
 * Raises the enter, do or exit event of a round's step by the step's name, which is turned into a
 * TableStatus and looked up among the proxy's events, and writes the player's totals straight into
 * BetGameSelfProxy.
 */
namespace BetGameModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public abstract partial class TableController<T>
{
    /// <summary>The steps of the table's own round.</summary>
    public StatusEvents<TableStatus, TableStatusEvent> _TableStatusEvents => BetGameTableProxy.Instance.TableStatusEvents;

    public TableStatusEvent? GetCurrentStatusEvent(TableStatus status) => _TableStatusEvents.Find(status);

    public void StartCurrentStateEvent(string status) => Of(status)?.EnterEvent.Raise();

    public void DoCurrentStateEvent(string status) => Of(status)?.DoEvent.Raise();

    public void StopCurrentStateEvent(string status) => Of(status)?.ExitEvent.Raise();

    public void SetSelfTotalBetPoint(int value) => BetGameSelfProxy.Instance.PlayerTotalBet = value;

    public void SetSelfTotalWinPoint(int value) => BetGameSelfProxy.Instance.PlayerTotalWin = value;

    /// <summary>
    /// Null where Find has nothing for the status; the callers then raise nothing.
    /// </summary>
    TableStatusEvent? Of(string status) => GetCurrentStatusEvent(BetGameTableProxy.GetStatus(status));
}
