/*
 * Lets the clock jump forwards and back under a running server and checks that days, weeks, bets,
 * prizes and waiting times come out right afterwards. Two levers move the time: Host.Clock.Advance
 * shifts the host's own clock while it runs, and Restart(wrong) sets the error of the machine's
 * clock before the host starts anew. A test that restarts makes its next GameClient from Host
 * afterwards. Where no request would show or change what is needed, Host.House.Do reads and writes
 * the state directly.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>The clock of the player's machine is wrong for a while, and put right again.</summary>
public sealed class ClockTests : ServerTest
{
    /// <summary>
    /// The options get this same instance whenever they are read, so setting Wrong reaches a host
    /// that already runs as well as the next one.
    /// </summary>
    readonly MachineClock _machine = new();

    protected override PlayServerOptions Options => base.Options with { Machine = _machine };

    /// <summary>
    /// Shifts only the date. Timestamps stay those of TimeProvider, so a change of Wrong does not
    /// alter how much time is measured as passed.
    /// </summary>
    sealed class MachineClock : TimeProvider
    {
        public TimeSpan Wrong { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Wrong;
    }

    [Fact]
    public async Task The_server_goes_on_as_before_when_the_clock_is_set()
    {
        // First three hours behind, then 900 hours (37.5 days) ahead of the true time, which is a
        // jump of 903 hours.
        foreach (var hours in (int[])[-3, 900])
        {
            var before = Host.Clock.Now;
            _machine.Wrong = TimeSpan.FromHours(hours);
            await Task.Delay(20);
            // A host clock that followed the machine's would be off by -3 or +903 hours here. The
            // lower limit leaves 5 of the 20 ms to an imprecise timer.
            Assert.InRange(Host.Clock.Now - before, TimeSpan.FromMilliseconds(15), TimeSpan.FromMinutes(1));
        }
    }

    [Fact]
    public async Task A_clock_that_begins_with_1970_again_keeps_nobody_out()
    {
        // The error is minus the whole time since 1970, so the machine shows the epoch now and
        // runs on from there.
        await Restart(DateTimeOffset.UnixEpoch - DateTimeOffset.UtcNow);
        using var game = new GameClient(Host);
        await game.Play();
        // The name stands on both sides of the comparison so that a failure tells which request
        // was refused.
        foreach (var name in (string[])["/api/lobby/getEventList", "/api/gambling/list"])
            Assert.Equal((name, "200"), (name, (await game.Get(name)).Code()));
    }

    [Fact]
    public async Task The_machine_measures_the_time_that_passes()
    {
        var machine = new MachineTime();
        var mark = machine.GetTimestamp();
        await Task.Delay(50);
        // Five milliseconds are left to a timer that fires early, and up to a minute to a busy
        // machine.
        Assert.InRange(machine.GetElapsedTime(mark), TimeSpan.FromMilliseconds(45), TimeSpan.FromMinutes(1));
    }

    /// <summary>Tasks are always on; every other event has its own week.</summary>
    [Theory]
    [InlineData(Seasons.Siege, 500, 10, 500)]
    [InlineData(Seasons.Tasks, 500, 510, 510)]
    public async Task What_was_gathered_in_a_week_is_there_when_its_clock_is_right_again(string theme, int first, int ahead, int back)
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        Assert.Equal(first, Gather(first));
        Host.Clock.Advance(TimeSpan.FromDays(7));
        // Siege begins the second week with nothing, so 10 is all there is; Tasks carries on from
        // 500 to 510.
        Assert.Equal(ahead, Gather(10));
        Host.Clock.Advance(TimeSpan.FromDays(-7));
        // Adding 0 only reads. Siege shows the 500 of its first week again, Tasks still its 510.
        Assert.Equal(back, Gather(0));

        // Loads the progress, adds to it, keeps it and returns the new total within one turn. The
        // session is made up, and uid is the only field of it that is filled.
        long Gather(int points)
        {
            var call = new Call(Host.House, theme, Fields.None, Fields.None) { Session = new("", "", uid, "", IsOver: false) };
            return Host.House.Do(call, () =>
            {
                var own = ThemeProgress.Of(call, theme);
                own.Points += points;
                own.Keep(call, theme);
                return own.Points;
            });
        }
    }

    [Fact]
    public async Task What_comes_once_a_day_comes_once_though_the_clock_was_a_day_ahead()
    {
        using var game = new GameClient(Host);
        // With D as the first day, the steps lead to D, D+1, D, D+1 and D+2. The prizes come on
        // the first visit to a day and are refused on D and D+1 the second time.
        foreach (var (days, comes) in ((int, bool)[])[(0, true), (1, true), (-1, false), (1, false), (1, true)])
        {
            Host.Clock.Advance(TimeSpan.FromDays(days));
            await game.Play();
            // Has to be read after the step, because the number of the day is the id under which
            // its box is collected.
            var today = Seasons.DayOf(Host.Clock.Now.ToUnixTimeSeconds()).Number;
            foreach (var (name, body) in ((string, object)[])[("/api/littleMarry/spin", new { }), ("box.collect", new { id = $"{today}" })])
                Assert.Equal((name, days, comes), (name, days, (await game.Post(name, body)).Code() == "200"));
        }
    }

    [Fact]
    public async Task Nobody_bets_on_a_question_whose_answer_he_may_have_read_on_a_later_day()
    {
        using var game = new GameClient(Host);
        var tomorrow = Seasons.DayOf(Host.Clock.Now.ToUnixTimeSeconds()).Ends;
        // Goes to twelve hours after the end of the present day, so that the steps of whole days
        // below stay far from midnight.
        Host.Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(tomorrow).AddHours(12) - Host.Clock.Now);
        foreach (
            var (days, isOpen) in ((int, bool)[])[(0, true), (1, true), (-1, false), (-1, false), (1, false), (400, true), (-398, true)]
        )
        {
            // With D as the first day, the steps lead to D, D+1, D, D-1, D, D+400 and D+2. D and
            // D-1 are closed once the list has been read on D+1. D+2 is open although it was read
            // on D+400, so a later visit alone does not close a day.
            await Go(days);
            await game.Get("/api/gambling/list");
            Assert.Equal((days, isOpen ? "200" : "521.001"), (days, await Bet()));
        }

        // A letter tells as well who was right.
        await Go(1);
        // This is D+3, and only the theme list is read here. That is enough to close D+2, where a
        // bet was still taken a moment ago.
        await game.Get("/api/theme/list");
        await Go(-1);
        Assert.Equal("521.001", await Bet());

        Task Go(int days)
        {
            Host.Clock.Advance(TimeSpan.FromDays(days));
            return game.Play();
        }

        // Bets one ticket on answer 0 of the present day's question, whose id is the number of
        // that day, and returns the code of the reply.
        async Task<string> Bet()
        {
            var id = $"{Seasons.DayOf(Host.Clock.Now.ToUnixTimeSeconds()).Number}";
            var tickets = new[] { new { type = 1, count = 1 } };
            return (
                await game.Post(
                    "/api/gambling/bet",
                    new
                    {
                        id,
                        betId = "0",
                        tickets,
                    }
                )
            ).Code();
        }
    }

    [Fact]
    public async Task The_offer_for_newcomers_stands_three_days_at_most_though_the_clock_was_ahead_when_they_came()
    {
        using var game = new GameClient(Host);
        await game.Play();
        // His arrival now lies ten days in the future. Counted plainly from there, the offer would
        // stand 13 more days instead of the 3 (259,200 seconds) wanted below.
        Host.Clock.Advance(TimeSpan.FromDays(-10));
        var packs = await game.Get("/api/pack/list");
        Assert.Equal(("newer", $"{3 * 24 * 3600}"), (packs.Text("packList.0.type"), packs.Text("packList.0.remainingSec")));
    }

    /// <summary>
    /// The errors are a few hours, 31 days, which always lead into another month, and 400 days,
    /// which lead past a year.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(31 * 24)]
    [InlineData(400 * 24)]
    public async Task Nobody_waits_for_what_was_begun_while_the_clock_was_ahead(int hours)
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        await game.Get("/api/petSystem/culture/list");
        await FinishDay(game);
        var points = (await game.Get("/api/dailyQuest/list")).Text("monthCollection");
        // Were nothing collected yet, the comparison at the end would hold without proving
        // anything.
        Assert.NotEqual("0", points);

        await Restart(TimeSpan.FromHours(hours));
        using var ahead = new GameClient(Host);
        await ahead.Play();
        // Another month has a calendar of its own.
        if (hours > 24)
            await FinishDay(ahead);
        await ahead.Post("/api/chip/collect");
        await ahead.Post("game.luckyTimeStart", new { gameId = "1004" });
        // Puts the egg straight into the bag, so that startHatch below has one to lay.
        Host.House.Do(turn =>
        {
            var bag = PetBag.Of(turn, uid);
            bag.Put(turn, PetBag.Egg, Pets.EggOf(Pets.Red, 1));
            bag.Keep(turn, uid);
        });
        var egg = new
        {
            holeIndex = 0,
            eggId = Pets.EggOf(Pets.Red, 1),
            diskId = Pets.NestOf(Pets.Red),
        };
        await ahead.Post("/api/petSystem/culture/startHatch", egg);
        await ahead.Post("/api/tel/verify", new { tel = "0911222333" });
        await ahead.Post(
            "/api/table/entry",
            new
            {
                gameId = "9004",
                room = 0,
                tableNumber = 3,
            }
        );
        await ahead.Post("/api/game/bet/entry", new { }, "type=table&gameId=9004&tableNumber=3");
        // Goes by single seconds so as not to jump over the time for bets. Round() reads the table
        // anew at each step.
        while (Round().Status != Table.Bet)
            Host.Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(
            "200",
            (
                await ahead.Post(
                    "/api/game/bet/bet",
                    new
                    {
                        loc = 0,
                        bet = 1000,
                        spinId = Round().SpinId,
                    },
                    "type=table"
                )
            ).Code()
        );
        // Makes sure that the stake lies in a round of the time ahead; only then does its absence
        // at the end mean something.
        Assert.Contains(uid, Round().Stakes);

        await Restart(TimeSpan.Zero);
        using var now = new GameClient(Host);
        await now.Play();
        // Apart from finishHatch, which asks for the egg laid in hole 0, these are the requests
        // already made while the clock was ahead. What was begun then must not hold them up now.
        foreach (
            var (name, body) in ((string, object)[])
                [
                    ("/api/chip/collect", new { }),
                    ("game.luckyTimeStart", new { gameId = "1004" }),
                    ("/api/petSystem/culture/finishHatch", new { holeIndex = 0, type = "normal" }),
                    ("/api/tel/verify", new { tel = "0911222333" }),
                ]
        )
            Assert.Equal((name, "200"), (name, (await now.Post(name, body)).Code()));
        // The month's collection is as it was before the clock went wrong, whatever was finished
        // in the time ahead.
        Assert.Equal(points, (await now.Get("/api/dailyQuest/list")).Text("monthCollection"));
        Host.Clock.Advance(TimeSpan.Zero);
        Host.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.DoesNotContain(uid, Round().Stakes);

        Table Round()
        {
            var table = new Table();
            // The same place as in the entry requests above: game 9004, room 0, table 3. The turn
            // hands its result out through the captured variable.
            Host.House.Do(turn => table = TableRounds.Of(turn, new("9004", 0, 3)));
            return table;
        }
    }

    /// <summary>All of its tasks: what a player leaves is collected for him at midnight, which may come while the clock is ahead.</summary>
    async Task FinishDay(GameClient game)
    {
        var now = Host.Clock.Now.ToLocalTime();
        Host.House.Do(turn =>
        {
            // Three different games and 1000 of every deed, meant to be enough for whatever the
            // tasks of the day ask.
            var day = new Deeds.Day { Games = ["1", "2", "3"] };
            foreach (var deed in Enum.GetValues<Deed>())
                day.Done[deed] = 1000;
            // The query names no player, so FinishDay suits only a test that has a single one.
            turn.Store.Save(
                turn.Store.One<string>($"SELECT uid FROM player")!,
                new Deeds { Days = { [Seasons.DayOf(turn.Now).Number] = day } }
            );
        });
        // The tasks depend on the day of the month. The slashes of the date are quoted because a
        // bare one would turn into the separator of the current culture.
        foreach (var task in DailyLessons.TasksOf(now.Day))
            Assert.Equal(
                "200",
                (await game.Post("/api/dailyQuest/taskCollect", new { date = $"{now:yyyy'/'MM'/'dd}", taskId = task.Id })).Code()
            );
    }

    /// <summary>
    /// The error is set first, so that the new host already starts with it.
    /// </summary>
    Task Restart(TimeSpan wrong)
    {
        _machine.Wrong = wrong;
        return Restart();
    }
}
