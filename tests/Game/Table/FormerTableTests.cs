using System.Globalization;
using BetModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>The older tables: their room, and what may be bet there.</summary>
public sealed class FormerTableTests : IDisposable
{
    readonly Stage _stage = new();
    readonly RoomProxy _room;
    readonly PlayerBetController _bets;
    readonly AutoBetController _auto;
    readonly List<string> _told = [];

    public FormerTableTests()
    {
        var root = _stage.Show(static scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new BetGameProxy());
            scene.Add(new RoomProxy());
            scene.Add(new PlayerBetController { TotalMaxBet = 1000 });
            scene.Add(new AutoBetController());
        });
        PlayerProxy.Instance.Id = "me";
        (_room, _bets, _auto) = (root.Get<RoomProxy>()!, root.Get<PlayerBetController>()!, root.Get<AutoBetController>()!);
        _bets.GetBetValue(300);
    }

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 0)]
    [InlineData(6, 1)]
    [InlineData(35, 30)]
    public void The_clock_on_the_screen_is_over_before_that_of_the_server(int seconds, int shown)
    {
        _room._OnTimesOverEvent.Add(() => _told.Add("over"));
        Snapshot("bet", seconds);
        Assert.Equal((shown, shown == 0 ? 1 : 0), (_room.CountTimes, _told.Count));
    }

    [Fact]
    public void Money_is_held_back_until_the_round_has_been_shown()
    {
        _room._OnCeleBratePlayerInfoEvent.Add(players => _told.Add($"{players.Length} later"));
        Snapshot("show");
        _room.UpdateRoomData(
            Map(
                """{"action": "newPlayer", "playerInfo": {"uid": "new", "status": "show", "number": 1, "gold": 9, "chip": 900, "oldGold": 1.7, "oldChip": 100}}"""
            )
        );
        var player = ConversionTools.GetPlayerData("new")!;
        Assert.Equal((1, 100, 2), (player.Gold, player.Chip, player.Index));
        Snapshot("celebrate", chip: 7777);
        Assert.Equal(5000, BetGameProxy.Instance.SelfPlayerInfo()!.Chip);
        Assert.Equal(["1 later"], _told);
    }

    /// <summary>A press that is held makes as many chips as the table takes, and no more.</summary>
    [Fact]
    public void A_long_press_ends_at_the_limit()
    {
        Snapshot("bet", bet: "[0, 100]");
        _bets._OnSetPressBetEvent.Add(bet => _told.Add($"{bet.bet}"));
        _bets._OnResetPlayerBetEvent.Add(bet => _told.Add($"stays {bet.bet}"));
        _bets._OnOverTotalMaxBet.Add(() => _told.Add("full"));
        _bets._OnBet.Add(bet => _told.Add($"sent {bet.betValueArray![0]} on {bet.locArray![0]}"));
        for (var i = 0; i < 4; i++)
            _bets.PressBet(1);
        _bets.OnBet(1, 1);
        Assert.Equal(["400", "700", "1000", "full", "stays 1000", "sent 900 on 1"], _told);
    }

    [Fact]
    public void Amounts_go_where_most_and_least_is_paid()
    {
        _auto.CheckPosAndValue([3, 1, 3, 0]);
        Assert.Equal([3, 1, 0, 2], _auto.LowestPosList);
        Assert.Equal([2, 0, 1, 3], _auto.HighestPosList);
        _auto._OnAutoBetEvent.Add(bet => _told.Add($"{string.Join(' ', bet.locArray!)}: {string.Join(' ', bet.betValueArray!)}"));
        _auto.AutoBetValue([100, 0, 0, 0, 0], [0, 200, 0, 0, 0]);
        Assert.Equal(["2 1: 100 200"], _told);
    }

    /// <summary>Who sits down in the middle of a round enters its status, all others hear how it begins.</summary>
    [Fact]
    public void A_scene_begins_in_the_status_of_its_table()
    {
        var machine = new GameMachine();
        _stage.Show(scene => scene.Add(machine), "Machine");
        machine[TableStatus.show]!.OnEnter.Add(() => _told.Add("enter"));
        machine[TableStatus.jp]!.OnStatus.Add(() => _told.Add("begin"));
        machine.GameinitializationWaitStatus();
        _stage.Step();
        Assert.Empty(_told);
        machine.GameStatus = "show";
        _stage.Step();
        machine.CheckTableStatus("jp");
        machine.CheckTableStatus("unknown");
        Assert.Equal(["enter", "begin"], _told);
    }

    void Snapshot(string status, int seconds = 20, string bet = "[0, 0]", int chip = 5000) =>
        _room.SetTableData(
            Map(
                $$"""
                {"spinId": "1", "table": {"tableId": "t", "lastUpdate": 1, "spectatorCounts": 0, "status": "{{status}}", "countTimes": {{seconds}},
                "playerInfo": [{"playerUid": "me", "color": "red", "status": "", "gold": 0, "chip": {{chip}}, "bet": {{bet}}, "number": 2, "avatar": ""} ] } }
                """
            )
        );

    static Dictionary<string, object?> Map(string json) => JsonText.ReadMap(json)!;
}
