/*
 * Takes the server away, lets it refuse, garble or delay its answers, and checks that the player
 * is told and finds a way on. Most tests bring an Evening to some place, plan a fault on its
 * server, press what is offered and wait for a text or a scene. Go is the shared walker: round
 * after round it presses the most urgent offer until a condition holds. It leans on IsUncovered,
 * so that nothing behind a loading curtain is pressed.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>The server goes away in the middle of the way, and comes back. The player only ever presses what is offered.</summary>
public sealed class OutageTests
{
    const string Machine = "Dunmora_MainGame";

    /// <summary>What leads on, the most urgent first.</summary>
    static readonly string[] Windows = ["OK", "Try again"],
        Offers = [.. Windows, "I agree", "Play now", "SPIN", "05", "Dunmora"];

    [Theory]
    [InlineData("Play now")]
    [InlineData("I agree")]
    [InlineData("Dunmora")]
    [InlineData("05")]
    [InlineData("SPIN")]
    public void Whenever_the_server_goes_the_player_is_told_and_goes_on_when_it_is_back(string last)
    {
        using var evening = new Evening();
        // Walks up to the place where the offer is seen and no curtain hides it, but does not
        // press it. The press comes after the server is gone.
        Go(evening, until: () => evening.Sees(last) && IsUncovered(evening));
        evening.Server.Dispose();
        evening.Press(last);
        // Being led to ExitRoom counts as being told, just as an alert does.
        evening.WaitFor("a word about it", () => evening.Scene == "ExitRoom" || WindowManager.Instance.Alerts.Count > 0, 30);
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture($"out/outage-{last}.png");
        // At the machine the first message is not the last: after OK the player must be offered a
        // reload.
        if (last == "SPIN")
        {
            evening.Press("OK");
            evening.WaitFor("Reload the game");
            evening.Stage.Run(0.5);
            evening.Stage.SavePicture("out/outage-again.png");
        }

        // The new server gets the old folder and the old port. The running client is told nothing
        // of the change and goes on calling the same address.
        using var back = Evening.StartServer(evening.Folder, port: new Uri(evening.Server.GateUrl).Port);
        // The count remembers that a spin was seen. Go asks its condition again after the stage
        // has run, and the answer must not turn back to false when the reels have stopped
        // meanwhile.
        var spins = 0;
        Go(evening, until: () =>
        {
            if (evening.Scene == Machine && SlotModule.GameProxy.IsInSloting)
                spins++;
            return spins > 0;
        });
    }

    [Fact]
    public void Whoever_waits_sees_that_he_does_and_may_leave()
    {
        using var evening = new Evening();
        evening.Sit();
        // Twenty minutes are far longer than anything below waits for, so the sign and the way out
        // can't be cut short by the reply.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Slow(TimeSpan.FromMinutes(20)));
        evening.Press("SPIN");
        var sign = Assert.Single(evening.Stage.World.Scenes.FindAll<WaitSign>()).Sign;
        Assert.False(sign.Active);
        // The sign must not show at once, but has to be there after 1.7 seconds. Quick replies
        // thus pass without it.
        evening.Stage.Step(1.1);
        evening.Stage.Step(0.6);
        Assert.True(sign.Active);
        evening.Stage.SavePicture("out/wait-sign.png");
        evening.Stage.Step(WayOut.Patience);
        evening.Stage.Step();
        evening.Stage.SavePicture("out/wait-way.png");
        evening.Press("Reload the game");
        evening.WaitForScene("Boot");
        evening.WaitForScene(Machine);
        // The spin that he has waited for is shown, and then the machine is his again.
        evening.WaitFor("the machine", () => evening.IsReady);
        Assert.False(SlotModule.GameProxy.IsInSloting);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void What_came_while_the_line_was_down_has_its_red_dot_when_it_is_back()
    {
        using var evening = new Evening().EnterLobby();
        var lights = PlayerProxy.Instance.PlayerRedDotData;
        evening.WaitFor("the welcome letter's dot", () => lights.box);
        evening.Server.Faults.CutSockets();
        evening.WaitFor("the loss", static () => !SocketDataBaseProxy.Instance.IsConnected);
        // Put out by hand while the line is down. If it lights up again, that comes from asking
        // anew after the return and not from what was known before.
        lights.box = false;
        evening.WaitFor("the dot", () => lights.box, 10);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_came_and_went_while_the_line_was_down_is_seen_when_it_is_back(bool isNoticedAtOnce)
    {
        using var evening = new Evening();
        var week = Seasons.WeekOf(evening.Server.Clock.Now.ToUnixTimeSeconds()).Later(1);
        // Starts with next week, not with the one that is running, and goes on week by week to the
        // first that has the siege on when it begins.
        while (!Seasons.IsOn(Seasons.Siege, week.Begins))
            week = week.Later(1);
        // One minute before the week is over, which leaves time to enter the lobby and finish the
        // quest while the old entrances are still there.
        SkipTo(week.Ends - 60);
        evening.EnterLobby();
        evening.WaitFor("the last evening", () => AreOn("siege.short", "mary.short"));
        evening.Count(new Play("1011", 0, 100, 5_000, IsFree: false), 30);
        evening.WaitFor("the day's quest", IsQuestDone);
        // Requests fail while the week changes, so the client can't learn of the change by asking.
        evening.Server.Faults.Plan(Faults.Any, Fault.Away, 1_000);
        // Either the line is lost before the week ends, or it still stands at that moment and is
        // cut afterwards. Both ways must end in the same lobby.
        if (isNoticedAtOnce)
            evening.Server.Faults.CutSockets();
        SkipTo(week.Ends + 5);
        evening.Stage.Run(10);
        evening.Server.Faults.CutSockets();
        evening.Stage.Run(1);
        // Cleared a second after the cut, so the first tries to return still meet a server that is
        // away.
        evening.Server.Faults.Clear();
        evening.WaitFor("the new week", () => AreOn("words.short", "heart.short"), 40);
        // The old entrances are asked for one by one. Asking for both together and negating it
        // would be content with one of them gone.
        evening.WaitFor("the end of the old one", () => !AreOn("siege.short") && !AreOn("mary.short") && !IsQuestDone(), 10);

        void SkipTo(long time) => evening.Skip(DateTimeOffset.FromUnixTimeSeconds(time) - evening.Server.Clock.Now);

        // An entrance that is missing counts as not on, the same as one that is there but
        // inactive.
        bool AreOn(params string[] titles) =>
            Array.TrueForAll(titles, title => evening.Stage.World.Scenes.Find($"To {title}") is { ActiveInTree: true });

        bool IsQuestDone() => evening.Stage.World.Scenes.Find("To quest.short")!.Find<Entrance>()!.Dot.Active;
    }

    [Theory, InlineData(""), InlineData("413"), InlineData("400"), InlineData("406")]
    public void Every_answer_on_the_way_may_be_none_once(string code)
    {
        using var evening = new Evening();
        string[] calls =
        [
            "/api/device/reg",
            "/api/auth/login",
            "/api/lobby/login",
            "/api/me/profile",
            "/api/game/list",
            "/api/slotMac/list",
            "/api/slotMac/entry",
            "/api/game/slot/entry",
        ];
        foreach (var call in calls)
            evening.Server.Faults.Plan(call, code.Length == 0 ? Fault.Garble : Fault.Refuse(code, "Not just now"));
        Go(evening, until: static () => SlotModule.GameProxy.IsInSloting);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_waits_for_what_never_comes_can_start_anew(bool isOnHisWay)
    {
        using var evening = new Evening().EnterLobby().EnterHall();
        // There are two things to be stuck behind: a closed curtain, or the hall's waiting panel.
        // Both are brought about by hand, with no loading behind them that could end.
        if (isOnHisWay)
            evening.Stage.World.Scenes.FindAll<LoadingCurtain>()[0].Close();
        else
            evening.Stage.World.Scenes.FindAll<MachineEntry>()[0]._LoadingWaitPanel!.Active = true;
        // One second before the patience is over nothing may be offered. After two more seconds,
        // one beyond it, the way out must be there.
        evening.Stage.Run(WayOut.Patience - 1);
        Assert.False(evening.Sees("Reload the game"));
        evening.Stage.Run(2);
        evening.Stage.SavePicture($"out/way-out-{isOnHisWay}.png");
        evening.Press("Reload the game");
        evening.WaitForScene("Lobby");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_is_not_let_out_may_stay_and_play_on()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        // Two refusals, one for leaving and one for trying again. Cancel must then close the
        // matter and leave the machine fit for a spin.
        evening.Server.Faults.Plan("/api/slotMac/exit", Fault.Refuse("413"), times: 2);
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Press("Just leave");
        evening.WaitFor("This feature is resting");
        evening.Press("Try again");
        evening.WaitFor("This feature is resting");
        evening.Press("Cancel");
        evening.Stage.Run(1);
        evening.Spin();
        evening.WaitFor("the spin", static () => SlotModule.GameProxy.IsInSloting);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>His seat is given up by then.</summary>
    [Theory]
    [InlineData("413", "This feature is resting")]
    [InlineData("999", "Not just now")]
    public void Whoever_can_not_sign_out_reads_why_and_is_not_left_at_a_machine(string code, string told)
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Server.Faults.Plan("/api/auth/logout", Fault.Refuse(code, told));
        // The seat is gone by the time signing out is refused, so OK has to lead to the lobby and
        // not back to the machine.
        LogoutProxy.Instance.LogoutToBoot();
        evening.WaitFor(told);
        evening.Press("OK");
        evening.WaitForScene("Lobby");
    }

    [Fact]
    public void The_door_opens_for_whoever_sits_before_reels_that_do_not_stop()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        // Keeps answers true for whatever it is asked, and so the reels go on turning.
        evening.Stage.World.Scenes.FindAll<SlotModule.SpinPlayer>()[0].Keeps = static (_, _) => true;
        evening.Spin();
        // After 20 seconds the door still refuses. Once LongestShow has passed on top of that, the
        // same click must offer to leave although the reels never stopped.
        evening.Stage.Run(20);
        evening.Stage.World.Scenes.Find("🚪")!.Get<Engine.Button>()!.Click();
        evening.WaitFor("Please let the spin finish first.", 5);
        evening.Stage.Run(SlotModule.GameProxy.LongestShow);
        evening.Stage.World.Scenes.Find("🚪")!.Get<Engine.Button>()!.Click();
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Slot");
        Assert.Empty(evening.Stage.Errors);
    }

    static void Go(Evening evening, Func<bool> until)
    {
        // The limit is 40 seconds of real time, not of the stage's. When it is over, a last short
        // WaitFor makes the test fail with its own message instead of looping for ever.
        var end = Environment.TickCount64 + 40_000;
        while (!until())
        {
            if (Environment.TickCount64 > end)
                evening.WaitFor("the way on", until, 0.1);
            // Behind a curtain only the messages may be pressed. The order of the names decides:
            // with both OK and SPIN in sight, OK is pressed, since it stands first.
            var places = (IsUncovered(evening) ? Offers : Windows).Select(evening.PlaceOf);
            if (places.FirstOrDefault(static place => place is not null) is { } place)
                evening.Press(place);
            // Time has to go on even when there was nothing to press, or the round would repeat
            // with the same picture.
            evening.Stage.RunUntil(until, 0.03);
        }
    }

    static bool IsUncovered(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<LoadingCurtain>().TrueForAll(static curtain => !curtain.Screen.Owner.ActiveInTree);
}
