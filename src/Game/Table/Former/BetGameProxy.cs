/*
 * Holds the shared state of an older table: its players, the player's last bets and the results of
 * the round. The result properties read and write straight through to transmitData, so replacing
 * that object changes them together, while endpoint, token and table numbers live in PlayerProxy
 * and RoomDataParameter. ChipEffect, AutoBetController and ConversionTools read it through
 * Instance. Prizes are looked up by seat number, the player by his ID.
 */
using BetGameModule;
using BetModule;

/// <summary>Who sits at one of the older tables, and what its last round has brought.</summary>
public sealed class BetGameProxy : MonoSingleton<BetGameProxy>
{
    /// <summary>
    /// When this is Single, ConversionTools.GetPlayerData takes the first player, whatever ID is
    /// asked for.
    /// </summary>
    public GameType _GameType = GameType.None;
    public readonly RoomDataParameter RoomDataParameter = World.Of<RoomDataParameter>();
    public TransmitData transmitData = new();
    public BetModule.PlayerInfo[] _playerInfo = [];
    public BetModule.PlayerData playerData = new();

    public GameType GameType => _GameType;

    public List<string> ListBigWinPlayer { get; set; } = [];

    public int TotalBet
    {
        get => transmitData.total_bet;
        set => transmitData.total_bet = value;
    }

    public int[]? TotalBetCondition
    {
        get => transmitData.total_bet_condition;
        set => transmitData.total_bet_condition = value;
    }

    public int[]? PlayerTotalBet
    {
        get => transmitData.player_total_bet;
        set => transmitData.player_total_bet = value;
    }

    public Rand_Result_prize? TotalRandResultprize
    {
        get => transmitData.total_rand_Result_Prizes;
        set => transmitData.total_rand_Result_Prizes = value;
    }

    public Rand_Result_prize[]? RandResultprize
    {
        get => transmitData.rand_Result_Prizes;
        set => transmitData.rand_Result_Prizes = value;
    }

    public string GameEndPoint
    {
        get => PlayerProxy.Instance.GameEndPoint;
        set => PlayerProxy.Instance.GameEndPoint = value;
    }

    public string GameToken
    {
        get => RoomDataParameter.Token;
        set => RoomDataParameter.Token = value;
    }

    public string GameTableID => PlayerProxy.Instance._PlayerMachineInfo.GameId;

    public int GameRoomID => PlayerProxy.Instance._PlayerMachineInfo.Room;

    public int GameNumberID => PlayerProxy.Instance._PlayerMachineInfo.Number;

    /// <summary>The chip that the player has chosen.</summary>
    public int playerBetValue { get; set; }

    public int TotalMaxBet { get; set; }

    public string SpinId { get; set; } = "";

    /// <summary>None while the player only watches.</summary>
    public BetModule.PlayerInfo? SelfPlayerInfo() => Array.Find(_playerInfo, static player => player.PlayerID == PlayerProxy.Instance.Id);

    /// <summary>
    /// The cast turns -1 into 4294967295, so one comparison rejects negative numbers as well as
    /// those past the end; both give null, as do missing prizes.
    /// </summary>
    public Rand_Result_prize? GetRandResultPrize(int number) =>
        RandResultprize is { } prizes && (uint)number < prizes.Length ? prizes[number] : null;

    public Rand_Result_prize? SelfRandResultPrize()
    {
        // With a BetGamePlayerController the seat comes from BetGameSelfProxy alone: if that has
        // no data for the player, the result is null and _playerInfo is not tried.
        var number = BetGamePlayerController.IsExist() ? BetGameSelfProxy.Instance.GetSelfPlayerData()?.Number : SelfPlayerInfo()?.Number;
        return number is { } own ? GetRandResultPrize(own) : null;
    }

    public int PlayerCount() => _playerInfo.Length;

    public bool HasPlayerBigWin() => ListBigWinPlayer.Count > 0;

    public bool HasBigWin(string uid) => ListBigWinPlayer.Contains(uid);
}
