/*
 * Keeps the table's seats in one list, gathered when the object is created, and turns calls about
 * a player into calls on his seat. A snapshot goes through UpdateAllPlayerData to
 * UpdatePlayerData, which refreshes the seat that already holds the id or lets AddPlayer choose a
 * free one. Status, stakes and messages take the same way: the seat is found by uid or Number, and
 * BetGamePlayerItem then raises its events. Where no seat is found the call ends without effect,
 * and before Created the list is empty.
 */
namespace BetGameModule;

/// <summary>Who sits where around the table, and what the round has brought them.</summary>
public sealed partial class BetGamePlayerController : MonoSingleton<BetGamePlayerController>
{
    public JackpotWinData _JackpotWinData = new();

    /// <summary>How many players the last snapshot had.</summary>
    public int GamePlayerCount { get; set; }

    /// <summary>All seats, taken or not.</summary>
    public List<BetGamePlayerItem> BetGamePlayerDatas { get; private set; } = [];

    public List<string> BigWinPlayerList { get; set; } = [];

    /// <summary>By the numbers of the seats.</summary>
    public List<double> PlayerTotalWinList { get; set; } = [];

    public BetGamePlayerItem? GetSelfBetGamePlayerItem() => BetGamePlayerDatas.Find(static seat => seat.IsMySelf);

    /// <summary>
    /// An empty id matches the first seat with nobody in it, since a free seat's Id is empty too.
    /// </summary>
    public BetGamePlayerItem? GetBetGamePlayerItem(string id) => BetGamePlayerDatas.Find(seat => seat.Id == id);

    public BetGamePlayerItem? GetBetGamePlayerItem(int seatIndex) => BetGamePlayerDatas.Find(seat => seat.SeatIndex == seatIndex);

    public BetGamePlayerItem? GetBetGamePlayerItemByNumber(int number) => BetGamePlayerDatas.Find(seat => seat.Number == number);

    public PlayerData? GetSelfPlayerData() => GetSelfBetGamePlayerItem()?.playerData;

    /// <summary>
    /// Asks about one id only: whether a seat already holds it.
    /// </summary>
    public bool CheckAllPlayerData(string id) => GetBetGamePlayerItem(id) is not null;

    public int CheckGamePlayer() => TotalPlayerCount();

    public int TotalPlayerCount() => BetGamePlayerDatas.Count(static seat => seat.HasPerson);

    /// <summary>The player himself first: where the others sit, and their stakes lie, depends on his own seat.</summary>
    public void UpdateAllPlayerData(IEnumerable<PlayerData> players)
    {
        // False sorts before true, so the one whose Id equals PlayerProxy's leads, and the rest
        // keep the order they came in.
        foreach (var player in players.OrderBy(static player => player.Id != PlayerProxy.Instance.Id))
            UpdatePlayerData(player);
    }

    public void UpdatePlayerData(PlayerData data)
    {
        if (GetBetGamePlayerItem(data.Id) is { } seat)
            seat.SetData(data);
        else
            AddPlayer(data);
    }

    public void AddPlayer(PlayerData data)
    {
        if (data.Id.Length == 0 || CheckAllPlayerData(data.Id))
            return;
        var isOwn = data.Id == PlayerProxy.Instance.Id;
        // The player himself takes only a seat with IsObjectMySelf, others only one without it.
        // When none of that kind is free, the newcomer is left out and no event is raised.
        BetGamePlayerDatas.Find(seat => !seat.HasPerson && seat.IsObjectMySelf == isOwn)?.SetData(data);
    }

    public void RemovePlayer(string uid) => GetBetGamePlayerItem(uid)?.RemovePlayer();

    public void ChangePlayerStatus(string uid, string status) => GetBetGamePlayerItem(uid)?.ChangeStatus(status);

    public void ChangePlayerStatus(int number, string status) => GetBetGamePlayerItemByNumber(number)?.ChangeStatus(status);

    public void ChangeAllPlayerStatus(string status)
    {
        // Free seats are told as well; a seat in Reserve ignores Reset.
        foreach (var seat in BetGamePlayerDatas)
            seat.ChangeStatus(status);
    }

    public void ResetAllPlayerStatus() => ChangeAllPlayerStatus("Reset");

    public void ChangePlayerStatusReady(string uid)
    {
        if (BetGameTableProxy.Instance.Status == TableStatus.bet)
            ChangePlayerStatus(uid, "Ready");
    }

    public void ChangePlayerStatusWin(int number) => ChangePlayerStatus(number, "Win");

    public void ChangePlayerStatusBigWin(string uid) => ChangePlayerStatus(uid, "BigWin");

    public void ChangePlayerStatusReserve(string uid) => ChangePlayerStatus(uid, "Reserve");

    public void ResetPlayerStatus(string uid) => ChangePlayerStatus(uid, "Reset");

    public void UpdateBetChipList(BetChipPlayerInfo info) => GetBetGamePlayerItem(info.PlayerId)?.UpdateBetChipList(info.BetChipList);

    public void AddBetChipList(BetChipPlayerInfo info) => GetBetGamePlayerItem(info.PlayerId)?.AddBetChipList(info.BetChipList);

    public void ClearBetChipList(string uid) => GetBetGamePlayerItem(uid)?.ClearBetChipList();

    /// <summary>Nobody has anything on the table any more.</summary>
    public void ClearAllBetChips()
    {
        foreach (var seat in BetGamePlayerDatas)
            if (seat.HasPerson)
                seat.ClearBetChipList();
        // Needed for the player's own seat, whose ClearBetChipList leaves TotalBet alone. With 50
        // staked it would stay 50; ClearTotalBet sets it to 0, and the total in BetGameSelfProxy
        // with it.
        ClearAllPlayerTotalBet();
    }

    public void ClearAllPlayerTotalBet()
    {
        foreach (var seat in BetGamePlayerDatas)
            seat.ClearTotalBet();
    }

    /// <summary>Whom the player has blocked is not heard.</summary>
    public void PlayCannedMsg(CannedMsgData data)
    {
        if (!FriendBlackProxy.Has(data.uid))
            GetBetGamePlayerItem(data.uid)?.PlayCannedMsg(data);
    }

    public void StartScoreWash()
    {
        foreach (var seat in BetGamePlayerDatas)
            if (seat.HasPerson)
                seat.StartScoreWash();
        PlayerProxy.Instance.ShowPurse();
    }

    protected override void Created()
    {
        base.Created();
        // Seats that are hidden at the start must be in the list too, or AddPlayer could not fill
        // them.
        BetGamePlayerDatas = Owner.FindAll<BetGamePlayerItem>(hiddenToo: true);
    }
}
