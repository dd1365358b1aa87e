/*
 * Drives the way out of a seat and the dialog that holds it, with no server behind them. The
 * constructor builds both on an offline stage and makes their events write words into _told; a
 * test then seats the player with Sit, calls the two as a click would, and passes in the answers
 * of the game's line by hand as dictionaries. Sit has to come before those calls, because the seat
 * is kept in PlayerProxy.Instance and its kind and connection decide the way taken. The comparison
 * at the end covers the order of the words and also that nothing else was said.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>Seats at tables and fish machines, whose games have lines of their own.</summary>
public sealed class OtherSeatTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so each starts with its own stage and an empty
    /// list, and Dispose ends the stage after it.
    /// </summary>
    readonly Stage _stage = new();
    readonly List<string> _told = [];
    MachineExit _exit = null!;
    MachineHoldUI_01_2 _hold = null!;

    public OtherSeatTests() =>
        _stage.Show(
            scene =>
            {
                var requester = Managers.Build(scene, isOnline: false).Requester;
                _exit = scene.Add(new MachineExit { _RpcRequester = requester, _LoadingWaitPanel = scene.Child("Wait") });
                _hold = scene.Add(new MachineHoldUI_01_2 { _RpcRequester = requester, DeadLineHint = scene.Add(new Toggle()) });
                _exit._ExitToLobby.To(() => _told.Add("lobby"));
                _exit._ExitKickToBoot.To(() => _told.Add("kicked"));
                _exit._ExitFishMachine.To(() => _told.Add("fish"));
                _exit.OnSay.To((word, _) => _told.Add(word));
                // Writes the word, a space and the values of the fields joined by commas. The
                // token is left out so that the expected text does not depend on it; with no other
                // fields just the word and the space remain, as in "hold ".
                _hold.OnSay.To(
                    (word, seat) =>
                        _told.Add($"{word} {string.Join(',', seat.Where(static f => f.Key != "zelkToken").Select(static f => f.Value))}")
                );
                // A closing is written as an empty entry, so an unexpected one would break the
                // comparison as well.
                _hold._OnUIShowEvent.To(isOpen => _told.Add(isOpen ? "password?" : ""));
                _hold._ReservedSuccessful.To(seat => _told.Add($"held {seat.Text("tableId")}"));
                _hold._OpenChangeMachinePanel.To(_ => _told.Add("exchange?"));
            },
            "Boot"
        );

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(GameTypeSwitch.GameType.TableGame, GameConnectType.socket, "Lobby", "table_exit")]
    [InlineData(GameTypeSwitch.GameType.FishGame, GameConnectType.socket, "Lobby", "fish")]
    [InlineData(GameTypeSwitch.GameType.FishGame, GameConnectType.socket, "Kick", "kicked")]
    [InlineData(GameTypeSwitch.GameType.TableGame, GameConnectType.http, "Kick", "kicked")]
    [InlineData(GameTypeSwitch.GameType.SingleGame, GameConnectType.http, "Lobby", "lobby")]
    public void Every_kind_of_seat_has_its_way_out(GameTypeSwitch.GameType kind, GameConnectType line, string way, string told)
    {
        Sit(kind, line);
        _exit.Exit(way, "");
        // A second press must do nothing: the list is expected to hold one entry.
        _exit.Exit(way, "");
        Assert.Equal([told], _told);
    }

    [Fact]
    public void A_table_is_left_when_its_line_says_so()
    {
        Sit(GameTypeSwitch.GameType.TableGame, GameConnectType.socket);
        PlayerProxy.Instance._PlayerMachineInfo.canBeHold = "N";
        _exit.Exit("Lobby", "");
        // After an error from the line the player may try again, so the next Exit says
        // "table_exit" once more. Without it the second press would be swallowed, as in the test
        // above.
        _exit.SocketError(new() { ["code"] = "007.001" });
        _exit.Exit("Lobby", "");
        // Only this answer leads to the lobby, and an empty one is enough. It also clears the
        // seat, whose number and canBeHold are checked below.
        _exit.RequestBack([]);
        Assert.Equal(["table_exit", "table_exit", "lobby"], _told);
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        Assert.Equal((0, ""), (seat.Number, seat.canBeHold));
    }

    /// <summary>Also when the history has long forgotten it.</summary>
    [Fact]
    public void The_last_round_at_a_table_is_written_down_once()
    {
        // Saved before any proxy exists, as if left over from an earlier run; the first proxy to
        // start should find it and enter it in the history.
        PlayerPrefsUtility.SaveData(
            new LastWin
            {
                spinId = "missed",
                gameId = "9004",
                number = 3,
                totalBet = 100,
                totalWin = 300,
            }
        );
        var player = PlayerProxy.Instance;
        // With room for two rounds, the records "a" and "b" at the end of each pass push the
        // missed one out.
        player._recordDateLimitCount = 2;
        for (var start = 0; start < 2; start++)
        {
            _hold.Owner.Child($"Start {start}").Add(new BetReconnectProxy());
            _stage.Step();
            // True in the first pass only. In the second the history no longer holds the round, so
            // the proxy cannot tell from there that it was written before, and still must not
            // write it again.
            Assert.Equal(
                start == 0,
                Array.Exists(player.GameRecordDates, static round => round is { SpinId: "missed", GameId: "9004", RoomNumber: 3 })
            );
            foreach (var id in (string[])["a", "b"])
                player.AddGameSpinRecord(id, "", "100", "0", "", "", 0, false);
        }
    }

    [Fact]
    public void A_round_without_a_stake_is_written_down_too_and_none_at_all_leaves_the_last()
    {
        var rounds = _hold.Owner.Child("First").Add(new BetReconnectProxy());
        _stage.Step();
        rounds.SetLastWin(new() { ["spinId"] = "shared", ["totalBet"] = 0 });
        // A missing round must leave the last one in place, which the next line checks.
        rounds.SetLastWin(null);
        // The round came without a totalWin, which is kept as -1. When the second proxy enters the
        // round in the history, that win must read "0" and not "-1".
        Assert.Equal(("shared", -1), (rounds._LastWin.spinId, rounds._LastWin.totalWin));
        _hold.Owner.Child("Second").Add(new BetReconnectProxy());
        _stage.Step();
        var written = PlayerProxy.Instance.GameRecordDates[0];
        Assert.Equal(("shared", "0", "0"), (written.SpinId, written.Bet, written.Win));
    }

    [Fact]
    public void A_table_is_held_without_a_password_and_exchanged_on_demand()
    {
        Sit(GameTypeSwitch.GameType.TableGame, GameConnectType.socket);
        _hold.Initialize();
        _hold.ClickReserved();
        _hold.HoldSocketBetMachine(new() { ["action"] = "exchange" });
        // This flag turns the same click from "hold" into "exchange_hold".
        _hold.flag = "ChangeMachine";
        _hold.ClickReserved();
        // The id is a number here, and the listener reads it as the text "12".
        _hold.ExchangeSocketBetMachine(new() { ["table"] = new Dictionary<string, object?> { ["tableId"] = 12 } });
        Assert.Equal(["hold ", "exchange?", "exchange_hold ", "held 12"], _told);
    }

    /// <summary>The line of its table may be gone.</summary>
    [Theory]
    [InlineData(GameConnectType.socket)]
    [InlineData(GameConnectType.http)]
    public void Whoever_has_no_line_asks_the_tables_server(GameConnectType line)
    {
        Sit(GameTypeSwitch.GameType.TableGame, line);
        // Nobody listens to OnSay of this second dialog, so it has no line to speak through. It
        // has to ask through the requester instead, whatever connection the seat names.
        var alone = _hold.Owner.Add(new MachineHoldUI_01_2 { _RpcRequester = _hold._RpcRequester, DeadLineHint = _hold.DeadLineHint });
        var asked = 0;
        _hold._RpcRequester._OnReqSendEvent.Add(() => asked++);
        alone.Initialize();
        Assert.Equal(1, asked);
    }

    [Fact]
    public void Only_what_is_called_a_held_seat_counts_as_one()
    {
        Sit(GameTypeSwitch.GameType.TableGame, GameConnectType.socket);
        _hold._ClickCancel.To(() => _told.Add("no"));
        var table = new Dictionary<string, object?> { ["tableId"] = 12 };
        // Of the three answers only the last counts: the first names no table, and the second has
        // a table but another action.
        _hold.HoldSocketBetMachine(new() { ["action"] = "reserve" });
        _hold.HoldSocketBetMachine(new() { ["action"] = "later", ["table"] = table });
        _hold.HoldSocketBetMachine(new() { ["action"] = "reserve", ["table"] = table });
        // An exchange counts even with an empty answer. It has no table id, so "held " is written
        // with nothing after it.
        _hold.ExchangeSocketBetMachine([]);
        _hold.ClickCancel();
        Assert.Equal(["held 12", "held ", "no"], _told);
    }

    [Fact]
    public void A_game_for_one_has_no_seat_to_keep()
    {
        Sit(GameTypeSwitch.GameType.SingleGame, GameConnectType.http);
        // A request would show up in the list, as would a word on the line, so the single
        // "password?" proves that neither was sent.
        _hold._RpcRequester._OnReqSendEvent.Add(() => _told.Add("asked"));
        _hold.Initialize();
        _hold.ClickReserved();
        Assert.Equal(["password?"], _told);
    }

    [Fact]
    public void A_fish_seat_is_held_with_its_place_and_its_password_if_there_is_one()
    {
        Sit(GameTypeSwitch.GameType.FishGame, GameConnectType.socket);
        PlayerProxy.Instance.Vip = 3;
        PlayerProxy.Instance.HoldNotice = true;
        _hold.Initialize();
        _hold.ClickReserved();
        // After this error a second click must send the hold again, now with the password as an
        // additional last value.
        _hold.MachineSocketError(new() { ["code"] = "1005.005" });
        _hold.PassWord = "open";
        _hold.ClickReserved();
        Assert.Equal(["password?", "seat_hold 3001,12,2,1", "seat_hold 3001,12,2,1,open"], _told);
    }

    /// <summary>
    /// Writes the seat into the shared player. TableId and Number are both 12, so the 12 in an
    /// expected text does not tell which of them was sent.
    /// </summary>
    static void Sit(GameTypeSwitch.GameType kind, GameConnectType line)
    {
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (seat.GameId, seat.GameType, seat.GameConnectType, seat.TableId, seat.Number, seat.SeatNumber) = (
            "3001",
            (int)kind,
            line,
            "12",
            12,
            2
        );
    }
}
