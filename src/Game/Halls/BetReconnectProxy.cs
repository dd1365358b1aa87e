/// <summary>What the last round at a table has brought.</summary>
public sealed class LastWin
{
    public string spinId = "",
        gameId = "";
    public int room,
        number;
    public double totalWin,
        jpWin,
        allTotalWin,
        totalBet;
    public long time;
}

public class LastWinDataEvent : SceneEvent<LastWin>;

/// <summary>
/// Leads a player back to the table at which the server still sees him, and sees to it that his last round stands in
/// his history.
/// </summary>
public sealed class BetReconnectProxy : Component
{
    /// <summary>With a round that ended without the player.</summary>
    public readonly LastWinDataEvent OnLastWin = new();

    public LastWin _LastWin { get; private set; } = new();

    public TableRoomEntry? _TableRoomEntry { get; init; }

    static PlayerProxy Player => PlayerProxy.Instance;

    public static BetReconnectProxy Of(TableRoomEntry entry)
    {
        if (entry.Owner.Get<BetReconnectProxy>() is { } known)
            return known;
        var proxy = new BetReconnectProxy { _TableRoomEntry = entry };
        proxy.OnLastWin.To(static last =>
        {
            var won = ZeroIfUntold(last.allTotalWin);
            TablePay.Tell(last.gameId, won, last.totalBet - won);
        });
        return entry.Owner.Add(proxy);
    }

    public void CheckReconnect()
    {
        var place = Player.onlineStatus.Split('_');
        if (
            _TableRoomEntry is not { } entry
            || Player.GetGameType != (int)GameTypeSwitch.GameType.TableGame
            || place.Length < 2
            || !int.TryParse(place.Length == 2 ? place[1] : place[2], out var number)
        )
        {
            _TableRoomEntry?.OnRefused.Raise();
            return;
        }

        // A table with a line of its own is known by its whole name.
        if (place.Length == 2)
            entry.SetTableID(Player.onlineStatus);
        entry.Entry(number, "", place[0]);
    }

    /// <summary>Keeps the last round, if there was one, in case the game ends before it is written down.</summary>
    public void SetLastWin(Dictionary<string, object?>? transmit)
    {
        if (transmit is not null)
            _SetLastWin(transmit);
    }

    protected override void Started() => _LoadData();

    void _SetLastWin(Dictionary<string, object?> transmit)
    {
        _LastWin = new LastWin
        {
            spinId = transmit.Text("spinId"),
            gameId = transmit.Text("gameId"),
            room = transmit.Int("room"),
            number = transmit.Int("number"),
            totalWin = transmit.Number("totalWin"),
            jpWin = transmit.Number("jpWin"),
            allTotalWin = transmit.Number("allTotalWin"),
            totalBet = transmit.Number("totalBet"),
            time = transmit.Long("time"),
        };
        _SaveData();
    }

    void _SaveData() => PlayerPrefsUtility.SaveData(_LastWin);

    void _LoadData()
    {
        _LastWin = new LastWin();
        PlayerPrefsUtility.LoadDataOverwrite(_LastWin);
        var isSeen = Player.IsWrittenDown(_LastWin.spinId);
        WriteDown();
        if (_LastWin.totalBet > 0 && !isSeen)
            OnLastWin.Raise(_LastWin);

        // The history forgets its oldest rounds; this one would come back as the newest.
        PlayerPrefsUtility.Delete(nameof(LastWin));
    }

    /// <summary>The round stands under its own table, also where the player has last sat elsewhere on this device.</summary>
    void WriteDown()
    {
        var seat = Player._PlayerMachineInfo;
        var (game, number) = (seat.GameId, seat.Number);
        if (_LastWin.gameId.Length > 0)
            (seat.GameId, seat.Number) = (_LastWin.gameId, _LastWin.number);
        var (bet, won) = (ZeroIfUntold(_LastWin.totalBet), ZeroIfUntold(_LastWin.totalWin));
        Player.AddGameSpinRecord(_LastWin.spinId, "", $"{bet}", $"{won}", "", "", _LastWin.time, true);
        (seat.GameId, seat.Number) = (game, number);
    }

    /// <summary>What was not told is kept as -1. A round may also cost more than its stake, but by more than that.</summary>
    static double ZeroIfUntold(double amount) => amount is -1 ? 0 : amount;
}
