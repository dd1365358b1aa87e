/*
 * Brings the players of an older table to their seats on the screen and tells the views what
 * changes there. PlatformPlayerSorting keeps one event per seat for each kind of news, finds a
 * player by his id in the list of BetGameProxy and raises the event at his Index.
 * BetGamePlayerInfo takes a player, or null for an empty seat, and splits him into single values.
 * A list that comes before a round has been shown is held back until UpdatePlayerCelebrateData.
 * PlatformReadyHandle switches the ready button while bets are open.
 */
using PlayerInfo = BetModule.PlayerInfo;

/// <summary>A seat of an older table, and what its views show of the player.</summary>
public sealed class BetGamePlayerInfo : Component
{
    public BasicSpriteParameter _playerFrameParameter = new();
    public readonly BoolEvent _OnLayoutEvent = new(),
        _OnPlayerReadyEvent = new(),
        _OnPlayerWinEvent = new(),
        _OnPlayerBigWinEvent = new(),
        _OnKeepSeatEvent = new();
    public readonly StringEvent _OnProfilerEvent = new(),
        _OnNickNameEvenet = new(),
        _OnAvatarEvent = new();
    public readonly SpriteEvent _OnFrameEvent = new();
    public readonly DoubleEvent _OnChipEvent = new(),
        _OnGoldEvent = new(),
        _OnTotleEvent = new();
    public readonly CannedMsgDataEvent _OnCannedMsgDataEvent = new();

    /// <summary>
    /// Starts as a blank player and becomes null once the seat is emptied, so readers have to
    /// expect both.
    /// </summary>
    public PlayerInfo? PlayerInfo { get; private set; } = new();

    public void SetPlayerInfo(PlayerInfo? player)
    {
        PlayerInfo = player;
        ShowLayout(player is not null);
        // An empty seat is just hidden: name, picture and amounts keep their last values until the
        // next player comes.
        if (player is null)
            return;
        _OnNickNameEvenet.Raise(player.NickName);
        _OnAvatarEvent.Raise(player.Avatar);
        // The first seat has frames of its own: "red" becomes "redM" at Index 0 and stays "red"
        // elsewhere.
        _OnFrameEvent.Raise(_playerFrameParameter.GetSprite($"{player.PlayerColor}{(player.Index == 0 ? "M" : "")}"));
        _OnGoldEvent.Raise(player.Gold);
        _OnChipEvent.Raise(player.Chip);
        // Chips and gold together: 30 and 200 show as 230.
        _OnTotleEvent.Raise(player.Chip + player.Gold);
        // Takes away the marks of whoever was shown before. At most one is set again, and a status
        // other than these two leaves both off.
        ClearAllStatus();
        if (player.Status == "reserve")
            PlayerReserve(true);
        else if (player.Status == "ready")
            Ready(true);
    }

    public void ShowLayout(bool isTaken) => _OnLayoutEvent.Raise(isTaken);

    /// <summary>
    /// Covers ready and reserved; the marks for a win are switched by their own methods.
    /// </summary>
    public void ClearAllStatus()
    {
        Ready(false);
        PlayerReserve(false);
    }

    public void Ready(bool isReady) => _OnPlayerReadyEvent.Raise(isReady);

    public void PlayerWinPlay(bool hasWon) => _OnPlayerWinEvent.Raise(hasWon);

    public void PlayerBigWinPlay(bool hasWon) => _OnPlayerBigWinEvent.Raise(hasWon);

    public void PlayerReserve(bool isKept) => _OnKeepSeatEvent.Raise(isKept);

    public void Profiler() => _OnProfilerEvent.Raise(PlayerInfo?.PlayerID ?? "");

    public void PlayCannedMsg(CannedMsgData message) => _OnCannedMsgDataEvent.Raise(message);
}

/// <summary>Hands what is new of a player to his seat on the screen. The player himself sits in the first.</summary>
public sealed class PlatformPlayerSorting : Component
{
    /// <summary>
    /// Length of every event array here. A player whose Index lies outside 0 to 5 reaches no seat,
    /// as ElementAtOrDefault then gives null.
    /// </summary>
    const int Seats = 6;

    public BetModule.PlayerInfoEvent[] _OnPlayerInfoEvent = Each<BetModule.PlayerInfoEvent>();
    public BoolEvent[] _OnPlayerReadyEvent = Each<BoolEvent>(),
        _OnPlayerWinEvent = Each<BoolEvent>(),
        _OnPlayerBigWinEvent = Each<BoolEvent>(),
        _OnPlayerReserveEvent = Each<BoolEvent>();
    public CannedMsgDataEvent[] _OnCannedMsgEvent = Each<CannedMsgDataEvent>();
    public IntEvent[] TotalScoreEvent = Each<IntEvent>();

    /// <summary>
    /// Null means that nothing is held back.
    /// </summary>
    PlayerInfo[]? _playerInfos;

    static BetGameProxy Table => BetGameProxy.Instance;

    static bool IsOpen => RoomProxy.Instance.Status == "bet";

    /// <summary>All are known anew. What was held back until a round had been shown is older.</summary>
    public void PlayerSorting()
    {
        _playerInfos = null;
        // Emptying the seats first removes those who have left. The first one is skipped, since
        // the player himself keeps it.
        foreach (var seat in _OnPlayerInfoEvent.Skip(1))
            seat.Raise(null!);
        foreach (var player in Table._playerInfo)
            PlayerSorting(player);
    }

    public void PlayerSorting(PlayerInfo player) => _OnPlayerInfoEvent.ElementAtOrDefault(player.Index)?.Raise(player);

    public void PlayerRemove(string playerName)
    {
        // The name is compared with PlayerID, and the seat comes from the table's list, so this
        // has to run while the player is still in it.
        if (Of(playerName) is { } player)
            _OnPlayerInfoEvent.ElementAtOrDefault(player.Index)?.Raise(null!);
    }

    public void PlayerReadyOn(string playerName)
    {
        // Ready counts only while bets are open, whereas taking it back works in any status.
        if (IsOpen)
            Mark(_OnPlayerReadyEvent, playerName, true);
    }

    public void PlayerReadyOff(string playerName) => Mark(_OnPlayerReadyEvent, playerName, false);

    public void PlayerReadyOffAll() => Clear(_OnPlayerReadyEvent);

    public void PlayerReserve(string uid) => Mark(_OnPlayerReserveEvent, uid, true);

    public void PlayerCancelReserve(string uid) => Mark(_OnPlayerReserveEvent, uid, false);

    public void PlayerWinPlay()
    {
        // The prize is found by Number but the seat by PlayerID. A player without a prize, or with
        // a total of 0, is not marked; a jackpot added to total_win beforehand counts as a win.
        foreach (var player in Table._playerInfo)
            if (Table.GetRandResultPrize(player.Number)?.total_win > 0)
                Mark(_OnPlayerWinEvent, player.PlayerID, true);
    }

    public void PlayerWinStop() => Clear(_OnPlayerWinEvent);

    public void PlayerBigWinPlay()
    {
        foreach (var player in Table._playerInfo)
            if (Table.HasBigWin(player.PlayerID))
                Mark(_OnPlayerBigWinEvent, player.PlayerID, true);
    }

    public void PlayerBigWinStop() => Clear(_OnPlayerBigWinEvent);

    /// <summary>Whom the player has blocked is not heard.</summary>
    public void PlayCannedMsg(CannedMsgData message)
    {
        // A sender who is blocked or not at the table is dropped silently.
        if (!FriendBlackProxy.Has(message.uid) && Of(message.uid) is { } player)
            _OnCannedMsgEvent.ElementAtOrDefault(player.Index)?.Raise(message);
    }

    /// <summary>
    /// Kept aside without touching the table; a later list replaces an earlier one.
    /// </summary>
    public void PlayerCelebrateData(PlayerInfo[] players) => _playerInfos = players;

    public void UpdatePlayerCelebrateData()
    {
        if (_playerInfos is null)
            return;
        // The table gets the list first, because PlayerSorting reads it from there. A second call
        // finds null and changes nothing.
        Table._playerInfo = _playerInfos;
        _playerInfos = null;
        PlayerSorting();
    }

    /// <summary>
    /// Makes a separate event for each seat; a shared one would tell all seats the same.
    /// </summary>
    static T[] Each<T>()
        where T : new() => [.. Enumerable.Range(0, Seats).Select(static _ => new T())];

    static PlayerInfo? Of(string uid) => Array.Find(Table._playerInfo, player => player.PlayerID == uid);

    static void Mark(BoolEvent[] seats, string uid, bool isSo)
    {
        // An unknown id is ignored. The array passed in decides which mark is meant.
        if (Of(uid) is { } player)
            seats.ElementAtOrDefault(player.Index)?.Raise(isSo);
    }

    static void Clear(BoolEvent[] seats)
    {
        // Goes to all seats, taken or empty, so no mark outlives its player.
        foreach (var seat in seats)
            seat.Raise(false);
    }
}

/// <summary>The button with which the player says that he is ready, and the one that takes it back.</summary>
public sealed class PlatformReadyHandle : Component
{
    public readonly SceneEvent ReadyEvent = new(),
        CancelReadyEvent = new(),
        OnSendBetReadyEvent = new(),
        OnSendBetCancelEvent = new();

    public required SceneObject SecondButton { get; init; }

    static bool IsOpen => RoomProxy.Instance.Status == "bet";

    /// <summary>
    /// Only passes the wish on; the buttons change later, in PlayerReadyStateCheck.
    /// </summary>
    public void SendBetReady()
    {
        if (IsOpen)
            OnSendBetReadyEvent.Raise();
    }

    public void SendBetCancelReady()
    {
        if (IsOpen)
            OnSendBetCancelEvent.Raise();
    }

    public void Initialization() => SecondButton.Active = false;

    public void PlayerReadyStateCheck(bool Bool)
    {
        // Taking ready back is ignored when all players are ready. With three players of whom one
        // is not, false hides the second button and raises CancelReadyEvent; with an empty list,
        // false does nothing.
        if (!IsOpen || (!Bool && Array.TrueForAll(BetGameProxy.Instance._playerInfo, static player => player.Ready)))
            return;
        SecondButton.Active = Bool;
        (Bool ? ReadyEvent : CancelReadyEvent).Raise();
    }

    /// <summary>
    /// Picks the button that is in view: the second while it is active, otherwise the one on this
    /// component's own object. Without a Button there, nothing happens.
    /// </summary>
    public void CheckButtonEnable() => (SecondButton.Active ? SecondButton : Owner).Get<Button>()?.Usable = true;
}

/// <summary>The two views that all of a table share.</summary>
public sealed class PlatformManager : Component
{
    public required PlatformUIController PUIC { get; init; }

    public required PlatformPlayerSorting PPS { get; init; }
}
