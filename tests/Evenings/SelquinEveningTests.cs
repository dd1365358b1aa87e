/*
 * Covers two related machines, Selquin with its fire and Selquin2 with its jars and lids. Most
 * tests bring about a situation with a wish, or by repeating spins until chance provides it, and
 * then poll the scene or compare it with what the server has told. Where a power cut or another
 * computer comes in, the evening is replaced by the one returned, and whatever is needed from
 * before is read first. GameProxy, SlotsMachine and Selquin2GameController are reached through
 * their Instance, so they are asked afresh each time.
 */
using SlotModule;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class SelquinEveningTests
{
    /// <summary>Four bars for any symbol, and eight for dragons.</summary>
    [Fact]
    public void A_whole_window_is_seen_as_long_as_its_own_music_plays()
    {
        using var evening = new Evening().Sit("Selquin");
        var (clock, banner) = (evening.Stage.World.Clock, default(KindOfKindEffect));
        evening.Server.Wish = "whole window";
        evening.Spin();
        // The condition also keeps the banner it finds, for the checks below need that very
        // object, even after it has gone from the screen.
        evening.WaitFor(
            "the amount",
            () => (banner = evening.Stage.World.Scenes.FindAll<KindOfKindEffect>().FirstOrDefault()) is not null,
            40
        );
        // The time is taken as soon as the banner is found, so the second that runs next is part
        // of the measured length.
        var (start, kind) = (clock.Now, GameProxy.Instance.ShownResponse!.KindOfKindResult.KindID);
        evening.Stage.Run(1);
        Assert.True(banner!.AudioSource.IsPlaying);
        // The banner's music must replace that of the house: while it plays, no source of the
        // music group may be heard.
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<Engine.AudioSource>(), static source =>
            source is { IsPlaying: true, Group: HouseSounds.MusicGroup }
        );
        evening.WaitFor("the end of it", () => !banner.Owner.ActiveInTree, 20);
        // Four bars last 7.11 seconds and eight last twice that, 14.22. The tolerance of 1.5
        // allows for the polling and is still far too small to confuse the two.
        Assert.Equal(SelquinSheet.Sheet[SlotFamily.SymbolOf(kind)].Letter is 'D' or 'H' or 'L' ? 14.22 : 7.11, clock.Now - start, 1.5);
    }

    /// <summary>Other servers tell embers with one window, and of the fire only with the last spin. In free games it always burns.</summary>
    [Fact]
    public void The_fire_burns_on_also_for_whoever_comes_back()
    {
        var evening = new Evening().Sit("Selquin");
        evening.Server.Wish = "embers";
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
            {
                var windows = reply["spinData"]!["reel"]!["script"]!.AsArray();
                // The prize must be copied before its window is removed, and as a clone, because a
                // JSON node that already has a parent can't be put into a second one.
                windows[0]!["prize"] = windows[1]!["prize"]!.DeepClone();
                windows.RemoveAt(1);
                var words = windows[0]!["scheme"]!.AsArray();
                // The flag is added with OR, so whatever else a word says about its cell is kept.
                for (var cell = 0; cell < words.Count; cell++)
                    words[cell] = words[cell]!.GetValue<int>() | (int)Scheme.Score;
            })
        );
        evening.Spin();
        // The start is awaited first; otherwise the next wait could be satisfied by the machine
        // still standing ready before the spin.
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.WaitFor("the end", () => evening.IsReady && !GameProxy.IsInSloting);
        // Although only one window was told, the embers must have left at least three wild
        // symbols.
        Assert.True(
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Count(static symbol => symbol.Rank == SlotModule_SymbolRank.WildAll) >= 3
        );
        // Planned before the power cut, because the entry is asked for on coming back. Without the
        // record of the symbols, gameSpecial is what is left in this reply to tell of the fire.
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(static reply =>
            {
                reply["lastRoll"]!.AsObject().Remove("symbolRecord");
                reply["lastRoll"]!["gameSpecial"] = 2;
            })
        );
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.IsReady);
        // In the main game the fire is FrameB; in the free games further down it is FrameC.
        Assert.True(evening.Stage.World.Scenes.FindAll<FireFrame>()[0].FrameB.Active);
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitFor("a free game", () => evening.IsIn("Selquin_FreeGame") && SlotsMachine.Instance.IsSpin, 100);
        evening.Stage.Run(0.5);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor(
            "the same game",
            () =>
            {
                // The dialog can appear at any moment on the way back to the game, so each look
                // presses it away if it is there.
                if (evening.Sees("Got it"))
                    evening.Press("Got it");
                return evening.IsIn("Selquin_FreeGame") && SlotsMachine.Instance.IsSpin;
            },
            100
        );
        evening.Stage.Run(0.5);
        Assert.True(evening.Stage.World.Scenes.FindAll<FireFrame>()[0].FrameC.Active);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The server tells of the jars as the game has left them; what it has put in is not to be counted twice.</summary>
    [Fact]
    public void Jars_hold_what_the_server_says_after_a_game_that_is_shown_once_more()
    {
        var evening = new Evening().Sit("Selquin2");
        // Chance decides whether a free game has a breath without prizes. If the main game is
        // ready again and none was found, the next free games are wished for.
        for (var isFound = false; !isFound; )
        {
            evening.Server.Wish = "free games";
            evening.Spin();
            evening.WaitForScene("Selquin2_FreeGame");
            evening.WaitFor(
                "a breath",
                () => (isFound = IsBreath()) || evening.IsIn("Selquin2_MainGame") && evening.IsReady && !GameProxy.IsInSloting,
                400
            );
        }

        // Both are read before the cut, while the proxy still holds the game that was found.
        var (counts, left) = (Told().List<int>("jp_obj_count"), GameProxy.Instance.FreeGameCurrentCount);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Selquin2_FreeGame");
        evening.Stage.Run(0.5);
        // What the server tells already includes this game. If it brings the jars from 5 to 7,
        // they must stand below 7 while it is shown once more, and at exactly 7 after it, not at
        // 9.
        Assert.True(Selquin2GameController.Instance.GetCollectCounts().Sum() < counts.Sum());
        evening.WaitFor("the next game", () => GameProxy.Instance.FreeGameCurrentCount < left, 60);
        Assert.Equal(counts, Selquin2GameController.Instance.GetCollectCounts());
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        // Prizes of lids and jars are told, and not shown once more.
        static bool IsBreath() =>
            GameProxy.IsExist()
            && SlotsMachine.IsExist()
            && SlotsMachine.Instance.IsSpin
            && Told() is var told
            && told.Int("change_obj") > 0
            && told.Number("crown_win") + told.Number("jp_win") == 0;

        // Gives an empty dictionary as long as there is no response, so that IsBreath can be
        // polled from the start.
        static Dictionary<string, object?> Told() => GameProxy.Instance.SlotModule_FreeGameResponse?.sp ?? [];
    }

    /// <summary>At another computer another bet is chosen, but the games go on at their own.</summary>
    [Fact]
    public void Lids_and_jars_belong_to_the_bet_of_the_free_games()
    {
        var evening = new Evening().Sit("Selquin2");
        // The free games are won at the highest bet, so that the one chosen at the other computer
        // can be lower, which the last comparison relies on.
        evening.Press("MAX");
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitForScene("Selquin2_FreeGame");
        evening = evening.GoOnElsewhere(null, out _);
        evening.WaitForScene("Selquin2_FreeGame");
        var (controller, amounts) = (Selquin2GameController.Instance, new List<double>());
        Assert.DoesNotContain(controller._locks, static padlock => padlock.Active);
        // The listeners must be in place before JpUpdate, which makes the jars tell their amounts.
        foreach (var jar in controller._collectItems)
            jar._JpScore.Add(amounts.Add);
        controller.JpUpdate();
        var bet = GameProxy.Instance.FreeGameBet;
        // No jar may show less than the smallest factor times the bet of the free games: with
        // factor 10 and bet 500 that is 5,000. Min throws on an empty list, so this also fails if
        // no jar has told anything.
        Assert.True(amounts.Min() >= controller._collectItems.Min(static jar => jar.MinMagnification) * bet);
        Assert.Equal(bet, PayTable.Instance.Bet); // by which the pay table says what symbols are worth
        evening.WaitFor("the machine after them", () => evening.IsIn("Selquin2_MainGame") && evening.IsReady, 400);
        Assert.True(PayTable.Instance.Bet < bet); // what is chosen at this computer stays chosen
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Whoever hurries sees what has won, and not the flames that have made it.</summary>
    [Fact]
    public void The_porcelain_dragon_does_not_breathe_on_what_is_paid()
    {
        using var evening = new Evening().Sit("Selquin2");
        var (isPaid, scenes) = (false, evening.Stage.World.Scenes);
        scenes.FindAll<Selquin2SpecialPayResultPlayer>()[0]._OnStart.To(_ => isPaid = true);
        evening.Press("+");
        evening.Server.Wish = "lid";
        evening.Spin();
        evening.WaitFor(
            "the lid",
            () =>
            {
                // Hurrying at every look, and not once, means that whatever the machine is doing
                // is cut short until the payment starts.
                SlotsMachine.Instance.Owner.Get<SpinButton>()?.Hurry();
                return isPaid;
            },
            60
        );
        // Flames started too late would show up in this time, after the payment has begun.
        evening.Stage.Run(0.3);
        Assert.DoesNotContain(scenes.FindAll<AnimationEffect>(), static e =>
            e.Owner.ActiveInTree && e.Owner.FindObject("Flames") is not null
        );
    }

    [Fact]
    public void Sparks_of_one_spin_do_not_wake_the_ember_in_the_next()
    {
        using var evening = new Evening().Sit("Selquin2");
        // The case can't be wished for, so spins are repeated until a spark is still flying right
        // after the next spin has begun. Hurrying each spin to its end helps, as it makes the
        // machine ready early.
        for (var isLate = false; !isLate; )
        {
            evening.Spin();
            isLate = evening
                .Stage.World.Scenes.FindAll<Selquin2FireMobileProcess>()
                .Exists(static spark => spark.Owner.ActiveInTree && !spark.HasArrived);
            // This leaves the loop, since its condition is no longer met, and does so without
            // waiting for the end: the spin has to be running while the spark arrives.
            if (isLate)
                continue;
            evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
            evening.WaitFor(
                "the end",
                () =>
                {
                    SlotsMachine.Instance.Owner.Get<SpinButton>()?.Hurry();
                    return !GameProxy.IsInSloting && evening.IsReady;
                },
                400
            );
        }

        evening.Stage.Run(0.4);
        // The state is known by its name: any with "Fire" in it would mean that the late spark has
        // woken the ember.
        Assert.DoesNotContain("Fire", Selquin2GameController.Instance._DragonBall.State().Name, StringComparison.Ordinal);
    }
}
