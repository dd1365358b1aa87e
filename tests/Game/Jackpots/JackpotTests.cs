/*
 * Checks how a jackpot figure moves between what the server says and what the player sees. The
 * provider holds the latest pools, the updater turns them into a moving score, and the view shows
 * the pool with its ID in its room. Enter builds a new scene with new components, so whatever
 * continues across it is kept outside them. Begin has to follow Enter, and sets the pools before
 * it starts the updater. The last two tests look at the choice of room and of jackpot rows
 * instead.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class JackpotTests : IDisposable
{
    readonly Stage _stage = new();
    JackpotProvider _provider = null!;
    JackpotUpdater _updater = null!;
    JackpotProxy _view = null!;

    /// <summary>
    /// xUnit makes a new instance for each test, so each one starts in a fresh scene.
    /// </summary>
    public JackpotTests() => Enter();

    public void Dispose() => _stage.Dispose();

    void Enter() =>
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            _provider = scene.Add(new JackpotProvider());
            _updater = scene.Add(new JackpotUpdater { _Provider = _provider });
            _view = scene.Child("View").Add(new JackpotProxy { ID = "slotGameJp1" });
        });

    /// <summary>
    /// The start value becomes Default, the figure a pool falls back to once it is won.
    /// </summary>
    static Jackpot Pool(string id, double score, int room = 0, double start = 100) =>
        new()
        {
            Id = id,
            BetLevel = room,
            Score = score,
            Default = start,
        };

    void Begin(params Jackpot[] pools)
    {
        _provider.Jackpots = pools;
        _updater.Initialize();
    }

    [Fact]
    public void A_pool_climbs_steadily_to_what_the_server_says_and_falls_at_once()
    {
        // The figures fit a start about 5 % below the server's and a climb of 20 seconds: from 950
        // to 1000, with 975 after 10 seconds.
        Begin(Pool("slotGameJp1", 1000));
        _stage.Step();
        Assert.Equal(949, _view.Score);
        _stage.Run(10);
        Assert.InRange(_view.Score, 974, 976);
        _provider.Jackpots = [Pool("other", 5), Pool("slotGameJp1", 1200)]; // In another order, and not alone.
        // The first climb has 10 seconds to go and ends at 1000. The other 5 run towards 1200 at
        // 200 / 20 = 10 a second, which gives about 1050.
        _stage.Run(15);
        Assert.InRange(_view.Score, 1048, 1052);
        _provider.Jackpots = [Pool("slotGameJp1", 300)];
        // The extra 0.1 carries the stage past the end of that second climb, where the lower
        // figure is taken in one go.
        _stage.Run(15.1);
        Assert.Equal(300, _view.Score);
    }

    [Fact]
    public void Won_it_begins_anew_in_its_own_room_only()
    {
        Begin(Pool("slotGameJp1", 1000), Pool("slotGameJp1", 9000, room: 1, start: 700));
        _stage.Step();
        // The pool passed in has the default start of 100, yet the score becomes 700: the start
        // comes from the pool that the provider holds. Room 0, which the view shows, goes on
        // undisturbed.
        _updater.setJpakpot(Pool("slotGameJp1", 0, room: 1));
        _stage.Step();
        Assert.Equal(700, _updater.GetJackpotScore(1, "slotGameJp1", ""));
        Assert.InRange(_view.Score, 949, 951);
    }

    [Fact]
    public void The_next_scene_goes_on_from_where_the_last_one_was()
    {
        Begin(Pool("slotGameJp1", 1000));
        _stage.Run(10);
        var shown = _view.Score;
        Enter();
        // Begun anew, a pool of 2000 would start near 1900; going on, it shows the last figure,
        // about 975.
        Begin(Pool("slotGameJp1", 2000));
        _stage.Step();
        Assert.Equal(shown, _view.Score);
    }

    [Fact]
    public void Back_from_an_island_the_pools_go_on_from_where_they_were()
    {
        Begin(Pool("slotGameJp1", 1000));
        _stage.Run(19);
        var shown = _view.Score;
        _provider.Jackpots = [Pool("islandJp_0", 700) with { IslandId = "island1" }]; // The lobby is still there.
        // These 2 seconds cross the end of the climb at 20 seconds, just when the provider no
        // longer lists the pool. Its score must outlive that gap.
        _stage.Run(2);
        Enter();
        Begin(Pool("slotGameJp1", 1000));
        _stage.Step();
        Assert.InRange(_view.Score, shown, 1000);
    }

    [Fact]
    public void The_pools_follow_the_player_to_another_room_once_they_may_be_seen()
    {
        var rooms = _view.Owner.Parent!.Add(new ControlGameEnterJackpot());
        // Rooms run from 0 to 5, so 9 becomes 5, and -3 below becomes 0. The view stays in room 0
        // until Stop is called.
        rooms.BetLevel = 9;
        _stage.Run(0.1);
        Assert.Equal((5, 0), (rooms.BetLevel, _view.BetLevel));
        rooms.Stop();
        _stage.Run(0.1);
        Assert.Equal(5, _view.BetLevel);
        rooms.BetLevel = -3;
        _stage.Run(0.1);
        Assert.Equal((0, 0), (rooms.BetLevel, _view.BetLevel));
    }

    [Fact]
    public void A_machine_shows_what_belongs_to_its_room_and_to_the_chosen_bet()
    {
        var shown = new List<string>();
        var machine = new JpInSlotGameManager
        {
            _jpDataStructs = [Row("bet", 1), Row("bet", 3)],
            _JpBetLevelEvents = [Row("room", 0), Row("room", 2)],
            jpRuleRecords = [3, 7, 1],
        };
        // Each bet is an index into jpRuleRecords: 0 gives 3 and 2 gives 1, which have rows. Bet 1
        // gives 7, for which there is no row, and bet 3 lies past the end; both pass silently.
        for (var bet = 0; bet < 4; bet++)
            machine.CheckBet(bet);
        PlayerProxy.Instance.BetLevel = 2;
        machine.SetBetLevel();
        // No row is meant for room 1, so nothing is added after "room 2".
        machine.SetBetLevel(1);
        Assert.Equal(["bet 3", "bet 1", "room 2"], shown);

        JpInSlotGameManager.jpDataStruct Row(string kind, int level)
        {
            var row = new JpInSlotGameManager.jpDataStruct(level);
            row.jpObjectEvent.Add(_ => shown.Add($"{kind} {level}"));
            return row;
        }
    }
}
