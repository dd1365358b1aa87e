/*
 * Looks up players and passes status changes on through the seat finders of the class, so an
 * unknown id or place gives null or changes nothing, while the calls for the whole table walk the
 * list of seats.
 */
namespace BetGameModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class BetGamePlayerController
{
    public PlayerData? GetPlayerData(string id) => GetBetGamePlayerItem(id)?.playerData;

    public PlayerData? GetPlayerData(int seatIndex) => GetBetGamePlayerItem(seatIndex)?.playerData;

    /// <summary>By the place on the screen, whatever its name says.</summary>
    public PlayerData? GetPlayerDataByNumber(int number) => GetPlayerData(number);

    /// <summary>
    /// A plain Win counts too, since IsInWinStatus accepts both Win and BigWin.
    /// </summary>
    public bool HasPlayerBigWin() => BetGamePlayerDatas.Exists(static seat => seat.HasPerson && seat.IsInWinStatus());

    public void ChangeAllPlayerStatusReady()
    {
        if (BetGameTableProxy.Instance.Status == TableStatus.bet)
            ChangeAllPlayerStatus("Ready");
    }

    public void ChangePlayerStatusWin(string uid) => ChangePlayerStatus(uid, "Win");

    /// <summary>
    /// Matched with the seat's Number, not with SeatIndex as in GetPlayerData.
    /// </summary>
    public void ChangePlayerStatusBigWin(int number) => ChangePlayerStatus(number, "BigWin");

    public void ButtonGroupActive(bool active)
    {
        foreach (var seat in BetGamePlayerDatas)
            seat.ButtonActive(active);
    }
}
