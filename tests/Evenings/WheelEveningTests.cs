/*
 * Turns the lucky wheels, which cost diamonds, and the daily wheel of vouchers, and checks that
 * prize, purse and picture agree with the server. Turn makes one whole turn of a lucky wheel and
 * measures which field stands at the top. AtVouchers starts a server whose seed makes the first
 * voucher draw fall near a chosen place in the list. Other tests delay, garble or replace replies,
 * or leave in the middle of a turn, to see that a win is still told and paid. Look saves pictures
 * along the way.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class WheelEveningTests
{
    [Fact]
    public void The_wheel_stops_at_the_prize_that_the_server_has_paid()
    {
        var folder = Directory.CreateTempSubdirectory("evening").FullName;
        // The server starts with twenty guests, and the test waits below for the list of lucky
        // ones to show.
        using var evening = new Evening(folder, Evening.StartServer(folder, guests: 20));
        evening.EnterLobby();
        evening.Press("Wheel");
        evening.WaitForScene("LuckyWheel");
        evening.WaitFor("the lucky ones", () => evening.Stage.World.Scenes.FindAll<RankItemManager>()[0].Owner.ActiveInTree);
        evening.Stage.Run(1);
        Look(evening, "gifts");
        for (var turn = 0; turn < 3; turn++)
            Turn(evening, $"gifts-{turn}");
        evening.Press(evening.Stage.World.Scenes.Find("Wheel 4")!.Position);
        // After this short time the change of wheels is still under way, so the picture shows its
        // middle.
        evening.Stage.Run(0.35);
        Look(evening, "change");
        evening.WaitFor("the other wheel", static () => !LuckyWheelManager.Instance.IsChanging);
        evening.WaitFor("its lucky ones", () => evening.Stage.World.Scenes.FindAll<RankItemManager>()[0].Owner.ActiveInTree);
        for (var turn = 0; turn < 2; turn++)
            Turn(evening, $"chips-{turn}");
        evening.AssertSameAsServer();
        // Three turns at 10 and two at 30 leave 10 of the 100 diamonds. That is too little for
        // another turn at 30, so the next press must bring the notice about diamonds.
        Assert.Equal(100 - 3 * 10 - 2 * 30, PlayerProxy.Instance.Dimond);
        evening.Press("SPIN");
        evening.WaitFor("enough diamonds");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Free turns light the red dot that has led him here.</summary>
    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 70)]
    public void Whoever_has_free_turns_comes_to_each_wheel_that_he_can_turn_freely_unless_he_chooses_one(bool choosesOne, int left)
    {
        // Left alone, he is led from one wheel with a free turn to the other, so both turns are
        // free and 100 diamonds stay. If he chooses the wheel at 30 himself, he remains there: the
        // first turn is free, the second is paid, and 70 are left.
        using var evening = new Evening().EnterLobby();
        var uid = PlayerProxy.Instance.Id;
        // The call is built by hand with the player's id in its session, so that the free turns
        // can be handed out without a request from the game.
        var call = new Call(evening.Server.House, "wheel", Fields.None, Fields.None)
        {
            Session = new Session("", "", uid, "", IsOver: false),
        };
        evening.Server.House.Do(call, () =>
        {
            HandOuts.Give(call, uid, "wheel", 30, 1);
            HandOuts.Give(call, uid, "wheel", 100, 1);
            return true;
        });
        // The free turns are given before the wheels are opened, so they are there when the game
        // first asks for them.
        evening.Press("Wheel");
        evening.WaitForScene("LuckyWheel");
        evening.WaitFor("the wheels", static () =>
            LuckyWheelManager.Instance is { IsChanging: false } w && w.GetCurPrizeList() is not null
        );
        if (choosesOne)
            evening.Press(evening.Stage.World.Scenes.Find("Wheel 4")!.Position);
        evening.WaitFor("the wheel", static () => !LuckyWheelManager.Instance.IsChanging);
        Turn(evening, $"free-{choosesOne}");
        Turn(evening, $"next-{choosesOne}");
        Assert.Equal(left, PlayerProxy.Instance.Dimond);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Whoever_wants_to_turn_before_the_wheels_are_there_is_not_sent_to_the_store()
    {
        using var evening = new Evening().EnterLobby();
        // The slow line leaves a gap between the scene and its prizes, and SPIN is pressed in that
        // gap. Without the delay the prizes might be there first and the test would show nothing.
        evening.Stage.World.Of<SlowLine>().Longest = 3;
        evening.Press("Wheel");
        evening.WaitForScene("LuckyWheel");
        evening.Press("SPIN");
        evening.WaitFor("the wheels", static () => LuckyWheelManager.Instance.GetCurPrizeList() is not null);
        Assert.False(evening.Sees("enough diamonds"));
    }

    [Fact]
    public void After_a_turn_whose_answer_was_lost_the_purse_is_right_and_the_next_can_begin()
    {
        using var evening = new Evening();
        evening.EnterLobby();
        evening.Press("Wheel");
        evening.WaitForScene("LuckyWheel");
        evening.WaitFor("the wheels", static () => !LuckyWheelManager.Instance.IsChanging);
        // The server plays the turn and takes its 10 diamonds, but the game cannot read the
        // answer. It has to learn of the 90 in another way.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Garble);
        evening.Press("SPIN");
        evening.Press("OK");
        evening.WaitFor("what the turn has cost", static () => PlayerProxy.Instance.Dimond == 90);
        Turn(evening, "next");
        Assert.Equal(80, PlayerProxy.Instance.Dimond);
        evening.AssertSameAsServer();

        // Who doesn't wait for the wheel hears in the lobby what it has brought.
        evening.Press("SPIN");
        // The wheel is still turning after this second, so he leaves before the prize is shown.
        evening.Stage.Run(1);
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.WaitForScene("Lobby");
        evening.WaitFor("You collected: ");
        evening.AssertSameAsServer();
    }

    /// <summary>The server may have changed its wheels since the player came.</summary>
    [Fact]
    public void A_prize_on_a_field_that_the_wheel_lacks_is_shown_and_the_next_turn_can_begin()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Wheel");
        evening.WaitForScene("LuckyWheel");
        evening.WaitFor("the wheels", static () =>
            LuckyWheelManager.Instance is { IsChanging: false } w && w.GetCurPrizeList() is not null
        );
        // With the list emptied, whatever the server draws lies on no field that the game knows.
        LuckyWheelManager.Instance.GetCurPrizeList()!._dataList.Clear();
        for (var turn = 0; turn < 2; turn++)
        {
            evening.Press("SPIN");
            // The purse goes to 90 after the first turn and to 80 after the second, which proves
            // that the second could begin.
            evening.WaitFor("the turn to be paid", () => PlayerProxy.Instance.Dimond == 90 - turn * 10);
            evening.Stage.Run(8);
            // Not every prize asks to be collected, and which one is drawn is left to chance here.
            if (evening.Sees("Collect"))
                evening.Press("Collect");
        }

        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>He is gone before it is known what the turn has brought.</summary>
    [Theory]
    [InlineData("Wheel")]
    [InlineData("Daily spin")]
    public void Who_leaves_at_once_on_a_slow_line_reads_where_he_comes_to_what_he_has_won(string wheel)
    {
        using var evening = new Evening().EnterLobby();
        evening.Press(wheel);
        // Only the lucky wheel has prizes to wait for here; for the daily spin the condition holds
        // at once.
        evening.WaitFor("the wheel", () =>
            wheel == "Daily spin"
            || (
                LuckyWheelManager.IsExist()
                && LuckyWheelManager.Instance is { IsChanging: false } wheels
                && wheels.GetCurPrizeList() is not null
            )
        );
        // The line is slowed only now, when the wheel is already there, so that it is the answer
        // to the turn that comes late.
        evening.Stage.World.Of<SlowLine>().Longest = 3;
        evening.Press("SPIN");
        evening.Stage.World.Input.KeyDown(Key.Escape);
        // One step lets the game act on the key before anything else happens.
        evening.Stage.Step();
        // The daily wheel is a window and not a scene of its own, so he is also sent on to a
        // machine, to be somewhere else when the answer comes.
        if (wheel == "Daily spin")
            CallerProxy.Instance.Analysis("/machine/9302");
        evening.WaitFor("You collected: ");
        Assert.NotEqual("LuckyWheel", evening.Scene);
        evening.AssertSameAsServer();
    }

    /// <summary>The same prize lies on another field, or nowhere.</summary>
    [Theory]
    [InlineData("99", 3_000)]
    [InlineData("99", 77)]
    [InlineData("seventh", 77)]
    public void What_lies_on_no_field_of_the_wheel_of_vouchers_is_told_all_the_same(string id, int chip)
    {
        using var evening = AtVouchers(0.18);
        // The server's answer is replaced as a whole. "99" is a number without a field, and
        // "seventh" is no number at all, so the game must neither look it up blindly nor fail in
        // reading it.
        evening.Server.Faults.Plan("/api/littleMarry/spin", Fault.Say(new { id, chip }));
        evening.Press("SPIN");
        evening.WaitFor("You have won");
        evening.WaitFor($"{chip:N0}");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_wheel_of_vouchers_leads_to_where_they_can_be_played()
    {
        // The first fields are drawn first, and the very first has free spins.
        using var evening = AtVouchers(0.05);
        evening.Stage.Run(1);
        Look(evening, "vouchers");
        evening.Press("SPIN");
        evening.WaitFor("You have won");
        evening.Stage.Run(1);
        Look(evening, "voucher-won");
        evening.Press("Play there");
        evening.WaitFor("the hall", () => evening.IsIn("MachineHall_Slot"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_wheel_of_vouchers_stops_at_what_it_has_brought_also_once_it_has_more_fields()
    {
        using var evening = AtVouchers(0.18);
        // The window is closed and opened again below, because the list of fields is asked for on
        // opening and the first one came before the fault was planned.
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Server.Faults.Plan(
            "/api/littleMarry/entry",
            Fault.Reword(static reply =>
            {
                var fields = (JsonArray)reply["roll"]!;
                // The four fields are copied into an array first, since a list must not grow while
                // it is being walked through.
                foreach (var field in fields.Take(4).ToArray())
                    fields.Add(field!.DeepClone());
            })
        );
        evening.Server.Faults.Plan("/api/littleMarry/spin", Fault.Reword(static reply => reply["id"] = "13"));
        evening.Stage.Run(0.5);
        evening.Press("Daily spin");
        evening.Press("SPIN");
        evening.WaitFor("You have won");
        evening.Stage.Run(1);
        Look(evening, "more-vouchers");
        // The item that stands highest is the one at the pointer, and it must be the field that
        // the reply was made to name.
        Assert.Equal(13, evening.Stage.World.Scenes.FindAll<FreeSpinRewardItem>().MaxBy(static item => item.Owner.Position.Y)!.index);
        evening.AssertSameAsServer();
    }

    /// <summary>The win is not given away before the wheel stands still, and not lost with the window.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Who_closes_the_wheel_of_vouchers_while_it_turns_has_what_it_brings(double after)
    {
        using var evening = AtVouchers(0.18);
        evening.Press("SPIN");
        evening.Stage.Run(after);
        // The purse must not have changed yet: a second into the turn, or at once when after is 0,
        // the win is still held back.
        Assert.Equal(1_000_000, PlayerProxy.Instance.Chip);
        evening.Stage.World.Input.KeyDown(Key.Escape);
        // The draw near 0.18 brings 3,000 chips. They must come within a short time of closing,
        // although no wheel is left to stop.
        evening.WaitFor("the chips", static () => PlayerProxy.Instance.Chip == 1_003_000, 2);
        evening.WaitFor("You have won");
        Look(evening, $"voucher-told-{after}");
        evening.Press("Great!");
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Whose_game_ends_while_the_wheel_turns_reads_at_the_next_start_what_it_has_brought()
    {
        using var evening = AtVouchers(0.18);
        evening.Press("SPIN");
        evening.Stage.Run(2);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitFor("You had just won: 3,000 chips");
        Look(next, "cut-off");
        next.Press("OK");
        // A second start shows that the message is told only once: after OK it must not come
        // again.
        using var third = next.ComeBackAfterPowerCut();
        third.WaitForScene("Lobby");
        third.Stage.Run(3);
        Assert.False(third.Sees("You had just won"));
    }

    /// <param name="chance">About where in the list of its prizes the first one is drawn, from 0 to 1.</param>
    static Evening AtVouchers(double chance)
    {
        // Seeds are tried in order until one gives a first draw within 0.04 of the chance: for
        // 0.18 that is between 0.14 and 0.22. If none of the thousand fits, First throws.
        var seed = Enumerable.Range(1, 1000).First(seed => Math.Abs(House.ChanceOf(seed, "voucher wheel").NextDouble() - chance) < 0.04);
        var folder = Directory.CreateTempSubdirectory("evening").FullName;
        var evening = new Evening(folder, Evening.StartServer(folder, seed: seed)).EnterLobby();
        evening.Press("Daily spin");
        evening.WaitFor("One turn a day");
        return evening;
    }

    static void Turn(Evening evening, string name)
    {
        var wheels = LuckyWheelManager.Instance;
        evening.Press("SPIN");
        // The start has to be awaited before the stop. Just after the press the wheel may not be
        // rolling yet, and the wait for its stop would end at once.
        evening.WaitFor("the wheel to turn", () => wheels._wheelRollController.IsRolling);
        evening.Stage.Run(1);
        Look(evening, $"{name}-turning");
        evening.WaitFor("the wheel to stop", () => !wheels._wheelRollController.IsRolling);
        evening.Stage.Run(0.9);
        Look(evening, $"{name}-won");
        // The pointer's place is worked out as the wheel's centre moved up by its radius.
        var (prize, top) = (wheels.PrizeAt((int)wheels._index)!, wheels.Owner.Position + new Vector3(0, LuckyWheelScene.Radius, 0));
        // The fields are sorted by their distance from the pointer and the prize must be the
        // nearest. For an isSN prize one of the two nearest will do.
        var nearest = wheels
            ._wheelItems.Index()
            .OrderBy(place => Vector3.Distance(place.Item.Position, top))
            .Take(prize.isSN ? 2 : 1)
            .Select(static place => place.Index);
        Assert.Contains(prize.index, nearest);
        evening.Stage.Run(2);
        if (prize.isSN)
            evening.Press("Collect");
    }

    /// <summary>
    /// The pictures are for the eye only: nothing is compared with them, and a second run
    /// overwrites them.
    /// </summary>
    static void Look(Evening evening, string name) => evening.Stage.SavePicture($"out/wheel-{name}.png");
}
