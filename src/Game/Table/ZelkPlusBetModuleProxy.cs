/*
 * Raises one of two twin events for each button press: the socket one if HasLine is true at that
 * moment, the plain one otherwise. The choice is made afresh at each press and is not remembered.
 * Ready reports go another way, straight to the three BetGameReady objects, which must be set at
 * creation. Usability, chips, gold, the look of amounts and the seat refresh have a single event
 * each, whatever the connection.
 */
using BetGameModule;

/// <summary>
/// Where the buttons of a table meet its game: each press leads to the table's own line, where it has one, and else to its commands.
/// </summary>
public sealed class ZelkPlusBetModuleProxy : MonoSingleton<ZelkPlusBetModuleProxy>
{
    /// <summary>
    /// Each plain event is followed by its socket twin. A press raises one of the pair and not
    /// both, so a listener on one twin hears nothing of presses that go to the other.
    /// </summary>
    public readonly SceneEvent OnBetReadyClickEvent = new(),
        OnSocketIOBetReadyClickEvent = new(),
        OnBetCancelReadyClickEvent = new(),
        OnSocketIOBetCancelReadyClickEvent = new(),
        OnClearBetClickEvent = new(),
        OnSocketIOClearBetClickEvent = new(),
        OnSameBetClickEvent = new(),
        OnSocketIOSameBetClickEvent = new(),
        OnAutoBetClickEvent = new(),
        OnSocketIOAutoBetClickEvent = new(),
        OnGameHistroyEvent = new(),
        OnSocketIOGameHistroyEvent = new();
    public readonly SceneEvent<EmojiKeyInfo> OnCannedEmojiMsgEvent = new(),
        OnSocketIOCannedEmojiMsgEvent = new();
    public readonly StringEvent OnCannedTextMsgEvent = new(),
        OnSocketIOCannedTextMsgEvent = new();
    public readonly GameToolBetKeyEvent OnGameDebugEvent = new(),
        OnSocketIOGameDebugEvent = new();

    /// <summary>Whether the buttons can be used at all.</summary>
    public readonly BoolEvent OnButtonGroupEvent = new();

    /// <summary>Which amounts look alike on the cloth.</summary>
    public readonly ConvertConditionIndexEvent OnConvertConditionIndexEvent = new();

    /// <summary>With what the player himself has.</summary>
    public readonly DoubleEvent OnChipEvent = new(),
        OnGoldEvent = new();

    public readonly SceneEvent OnSeatEndRefreshEvent = new();

    /// <summary>What the player tells all others at the table.</summary>
    public required BetGameCannedMsg Says { get; init; }

    public required BetGameReady BetReady { get; init; }

    public required BetGameReady BetCancelReady { get; init; }

    /// <summary>
    /// Has the same type as BetReady and is called by the same operation, so only the object given
    /// here decides which report is sent; the compiler does not notice if the two are swapped.
    /// </summary>
    public required BetGameReady BetStatusReady { get; init; }

    /// <summary>
    /// Both halves must hold. With a socket connection but no manager yet, this is false and a
    /// press raises the plain event.
    /// </summary>
    static bool HasLine =>
        PlayerProxy.Instance.GetGameConnectType == GameConnectType.socket && SocketIOSingletion<BetGameSocketIOManager>.IsExist();

    public void SendBetReady(string status) => BetReady.SendGameBetReady(status);

    /// <summary>
    /// Unlike the other two reports, this one calls SendGameBetCancelReady.
    /// </summary>
    public void SendBetCancelReady(string status) => BetCancelReady.SendGameBetCancelReady(status);

    public void SendBetStatusReady(string status) => BetStatusReady.SendGameBetReady(status);

    public void ButtonGroupEvent(bool isUsable) => OnButtonGroupEvent.Raise(isUsable);

    public void ConvertConditionIndexEvent(int index, ConvertCondition condition) => OnConvertConditionIndexEvent.Raise(index, condition);

    public void BetReadyClickEvent() => (HasLine ? OnSocketIOBetReadyClickEvent : OnBetReadyClickEvent).Raise();

    public void BetCancelReadyClickEvent() => (HasLine ? OnSocketIOBetCancelReadyClickEvent : OnBetCancelReadyClickEvent).Raise();

    public void ClearBetClickEvent() => (HasLine ? OnSocketIOClearBetClickEvent : OnClearBetClickEvent).Raise();

    public void SameBetClickEvent() => (HasLine ? OnSocketIOSameBetClickEvent : OnSameBetClickEvent).Raise();

    public void AutoBetClickEvent() => (HasLine ? OnSocketIOAutoBetClickEvent : OnAutoBetClickEvent).Raise();

    public void GameHistroyEvent() => (HasLine ? OnSocketIOGameHistroyEvent : OnGameHistroyEvent).Raise();

    public void CannedEmojiMsgEvent(EmojiKeyInfo emoji) => (HasLine ? OnSocketIOCannedEmojiMsgEvent : OnCannedEmojiMsgEvent).Raise(emoji);

    public void CannedTextMsgEvent(string message) => (HasLine ? OnSocketIOCannedTextMsgEvent : OnCannedTextMsgEvent).Raise(message);

    public void GameDebugEvent(GameToolBetKey key) => (HasLine ? OnSocketIOGameDebugEvent : OnGameDebugEvent).Raise(key);

    /// <summary>
    /// The amount is passed on and not kept here, so it cannot be read back from this class.
    /// </summary>
    public void SetSelfPlayerChip(double amount) => OnChipEvent.Raise(amount);

    public void SetSelfPlayerGold(double amount) => OnGoldEvent.Raise(amount);

    public void SeatEndRefreshEvent() => OnSeatEndRefreshEvent.Raise();
}
