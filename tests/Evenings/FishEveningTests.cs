using System.Diagnostics;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class FishEveningTests
{
    static readonly string? Pictures = Environment.GetEnvironmentVariable("PICTURES");

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    /// <summary>The sea lives by the server's clock, so the game has to go at its pace.</summary>
    internal static void Pace(Evening evening, double seconds) => Pace(evening, seconds, static _ => false);

    /// <summary>As long as it takes, however busy the machine is.</summary>
    static void PaceUntil(Evening evening, string what, Func<int, bool> condition) => Assert.True(Pace(evening, 120, condition), what);

    static bool Pace(Evening evening, double seconds, Func<int, bool> condition)
    {
        var watch = Stopwatch.StartNew();
        for (var frame = 0; watch.Elapsed.TotalSeconds < seconds; frame++)
        {
            if (condition(frame)) return true;
            evening.Stage.Utc = evening.Server.Clock.Now;
            evening.Stage.Step();
            var rest = (frame + 1) / 60.0 - watch.Elapsed.TotalSeconds;
            if (rest > 0) Thread.Sleep(TimeSpan.FromSeconds(rest));
        }

        return false;
    }

    internal static Evening Sit(string wish = "", int guests = 0)
    {
        var evening = new Evening(server: Evening.StartServer(Directory.CreateTempSubdirectory("fish").FullName, guests, seed: 5)).EnterLobby();
        evening.Server.Wish = wish;
        GoIn(evening);
        return evening;
    }

    static void GoIn(Evening evening)
    {
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        Save(evening, "hall");
        evening.Press("Play now");
        evening.WaitForScene("CoralBay_MainGame");
        evening.Stage.Utc = evening.Server.Clock.Now;
    }

    internal static void Load(Evening evening)
    {
        evening.Press("Load the cannon");
        PaceUntil(evening, "the coins", static _ => Machine.OwnerPlayInfo!.currentScore > 0);
    }

    static void Save(Evening evening, string name)
    {
        if (Pictures is not null) evening.Stage.SavePicture($"{Pictures}/{name}.png");
    }

    [Fact]
    public void A_kept_cannon_at_the_same_machine_is_only_a_step_away()
    {
        using var evening = Sit();
        Pace(evening, 0.4);
        Load(evening);
        var (uid, seat) = (PlayerProxy.Instance.Id, PlayerProxy.Instance._PlayerMachineInfo);
        evening.Server.House.Do(turn =>
        {
            var here = Seats.Of(turn, uid)!;
            var other = here.Chair % 4 + 1;
            turn.Store.Run($"INSERT INTO seat (kind, gameId, room, number, chair, holder, heldUntil) VALUES ({here.Kind}, {here.GameId}, {here.Room}, {here.Number}, {other}, {uid}, {turn.Now + 900})");
            Seats.Tell(turn, "reserve", Seats.HeldBy(turn, uid, here.Kind)!);
        });
        var (old, next) = (seat.SeatNumber, seat.SeatNumber % 4 + 1);
        var entry = evening.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single();
        entry.OnFishChangeSeatByHold(next, uid);
        evening.WaitFor("the other cannon", () => PlayerProxy.Instance._PlayerMachineInfo.SeatNumber == next && evening.IsIn("CoralBay_MainGame"));
        PaceUntil(evening, "the empty cannon", _ => Machine.OwnerFortIndex == next - 1 && Machine.OwnerPlayInfo is { currentScore: 0 });
        // What was not shot is in the purse again.
        evening.AssertSameAsServer();
        Assert.Equal(1_000_000, PlayerProxy.Instance.PlayerScoreCredit);
        Assert.NotEqual(old, next);
    }

    [Fact]
    public void Shots_cost_and_catches_pay_and_all_of_it_comes_home()
    {
        using var evening = Sit(guests: 3);
        Pace(evening, 0.6);
        Save(evening, "exchange");
        Load(evening);
        var input = evening.Stage.World.Input;
        input.Press(500, 420);
        var (shots, hasCost) = (0, false);
        PaceUntil(evening, "shots, and what they cost", frame =>
        {
            shots = Math.Max(shots, Machine.BulletCount);
            hasCost |= Machine.OwnerPlayInfo!.currentScore < 600_000;
            input.Move(640 + 400 * MathF.Sin(frame / 90f), 400 + 120 * MathF.Cos(frame / 70f));
            if (frame is 120 or 300) Save(evening, $"play{frame}");
            return frame >= 300 && shots > 3 && hasCost;
        });
        input.Release(500, 420);
        Pace(evening, 3);
        // Nobody leaves with a special weapon, and this sea may have brought one.
        AtSeat(evening, PlayerProxy.Instance.Id, static (_, _, seat) => seat.Purse.Weapons.Clear());
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Fish");
        evening.Stage.World.Scenes.FindAll<HeaderDoors>()[0].Face.Click();
        evening.Press("My last games");
        evening.WaitFor("Machines and tables");
        evening.Press(evening.Stage.World.Scenes.FindAll<Label>().Last(static label => label.Text == "Fish").Owner.Position);
        evening.WaitFor("the last stay", static () => PlayerProxy.Instance.FishGameRecordDatas.Length == 1);
        var stay = PlayerProxy.Instance.FishGameRecordDatas[0];
        Assert.True(stay.TotalFire > shots);
        Assert.Equal(PlayerProxy.Instance.PlayerScoreCredit - 1_000_000, (stay.TotalWin - stay.TotalBet) / (double)Zelk.Sheets.FishSheet.CoinsPerChip, 1.0);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_lost_line_a_new_start_and_the_way_out_cost_nothing()
    {
        using var evening = Sit();
        Load(evening);
        evening.Press("+");
        evening.WaitFor("the next bet", static () => Machine.OwnerPlayInfo!.betData.betValue == 20);

        evening.Server.Faults.CutSockets();
        evening.Press("OK");
        evening.WaitForScene("CoralBay_MainGame");
        evening.WaitFor("the seat", static () => Machine.OwnerPlayInfo?.betData.betValue == 20);
        var before = Machine.OwnerPlayInfo!.currentScore;
        var input = evening.Stage.World.Input;
        input.Press(500, 420);
        Pace(evening, 0.15);
        input.Release(500, 420);
        PaceUntil(evening, "the cost of a shot", _ => Machine.OwnerPlayInfo!.currentScore != before);
        Save(evening, "cut");

        // The power fails while bullets fly: next time the seat is there, with every coin.
        var spent = evening.Server;
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("CoralBay_MainGame");
        next.Stage.Utc = spent.Clock.Now;
        PaceUntil(next, "every coin", _ => Machine.OwnerPlayInfo is { } seat && seat.currentScore >= before - 20 && seat.currentScore <= before + 4000);
        next.Stage.World.Input.KeyDown(Key.Escape);
        next.Press("Just leave");
        next.WaitForScene("MachineHall_Fish");
        next.WaitFor("the chips", static () => PlayerProxy.Instance.Chip > 990_000);
        Assert.Empty(next.Stage.Errors);
    }

    [Theory]
    [InlineData(FishWeapons.WaterCannon)]
    [InlineData(FishWeapons.Bomb)]
    public void A_weapon_that_was_not_used_up_shoots_on_after_a_power_cut(string spec)
    {
        var evening = Sit();
        Load(evening);
        var uid = PlayerProxy.Instance.Id;
        AtSeat(evening, uid, (turn, table, seat) =>
        {
            seat.Purse.Weapons.Add(HeldWeapon.Make(table, FishWeapons.Find(spec)!, 20));
            FishPurses.Keep(turn, seat);
        });
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("CoralBay_MainGame");
        next.Stage.Utc = next.Server.Clock.Now;
        Pace(next, 1);
        // The seat may be told twice at once, where the line hesitates.
        var entry = next.Stage.World.Scenes.FindAll<FishGameEntryProxy>().Single();
        entry.StartConnect();
        entry.StartConnect();
        Pace(next, 2);
        Save(next, $"back{spec}");
        var input = next.Stage.World.Input;
        for (var tries = 0; Left() == FishWeapons.Find(spec)!.Shots && tries < 60; tries++)
        {
            input.Press(500 + tries % 12 * 20, 300);
            Pace(next, 0.1);
            input.Release(500 + tries % 12 * 20, 300);
            Pace(next, 0.9);
        }

        Save(next, $"shot{spec}");
        Assert.True(Left() < FishWeapons.Find(spec)!.Shots);
        Assert.Empty(next.Stage.Errors);

        int Left()
        {
            var left = 0;
            AtSeat(next, uid, (_, _, seat) => left = seat.Purse.Weapons.Sum(static weapon => weapon.Kind.Shots - weapon.Fired));
            return left;
        }
    }

    static void AtSeat(Evening evening, string uid, Action<Turn, FishTable, FishSeat> act) => evening.Server.House.Do(turn =>
    {
        var table = turn.House.Of<FishTables>().Awake.First(table => table.SeatOf(uid) is not null);
        act(turn, table, table.SeatOf(uid)!);
    });
}
