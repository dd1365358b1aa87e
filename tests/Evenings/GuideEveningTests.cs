/*
 * Plays evenings of new and returning players against a play server and checks which hint the
 * guide shows, in which order, and when it stays quiet. Tests about a newcomer's first steps start
 * from Greeted(), others from a plain Evening; they go on to the lobby, press things by their
 * words and wait until the expected words are seen. Return() stands for coming back: it passes
 * through the hall and loads the lobby anew, whereupon the next hint may come. An absence is
 * checked only after time has passed or another sign has been seen, for otherwise it would prove
 * nothing.
 */
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class GuideEveningTests
{
    /// <summary>
    /// Follows the finger through its stops. The press lands on the arrow's own target and not on a
    /// button found by its words, so an arrow that points to the wrong thing breaks the chain at
    /// the next words.
    /// </summary>
    [Fact]
    public void A_finger_leads_a_new_player_to_his_first_spin()
    {
        using var evening = Greeted().EnterLobby();
        foreach (
            var (words, thing) in (ReadOnlySpan<(string, string)>)
                [
                    ("Free chips are waiting", "chips"),
                    ("Begin with this game", "game"),
                    ("Take a seat", "machine"),
                    ("Take a seat", "way in"),
                    ("Off you go!", "spin"),
                ]
        )
        {
            evening.WaitFor(words);
            Look(evening, thing);
            // Several arrows may be in the scenes; the one whose hand is active points now. Find
            // gives null if there is none, so the words have to be waited for first.
            var arrow = evening.Stage.World.Scenes.FindAll<GuideArrow>().Find(static arrow => arrow.Hand.Active)!;
            AssertIsLit(arrow.Target!, arrow.Cover.Image);
            evening.Press(arrow.Target!.Position);
            // Only the chips have a stop of their own before the next press: the hint at the
            // purse, which is waited for and pictured but not pressed.
            if (thing != "chips")
                continue;
            evening.WaitFor("Your chips and gold, counted together");
            Look(evening, "purse");
        }

        // The last press was on the spin's target. An unresolved spin proves that it reached the
        // game and did not merely close the hint.
        evening.WaitFor("the spin", static () => GameProxy.Instance.HasUnresolvedSpin);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The voucher gives the guide a second thing to point at while the first spin is still to
    /// come. The free spins may be shown only after SPIN has been pressed.
    /// </summary>
    [Fact]
    public void Fingers_point_one_after_the_other()
    {
        using var evening = Greeted().EnterLobby();
        evening.Server.House.Do(static turn => Vouchers.Give(turn, PlayerProxy.Instance.Id, new(-1, "all", "max", 10, 10)));
        evening.Press("Collect");
        evening.WaitFor("Begin with this game");
        evening.Press("Dunmora");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitFor("Off you go!", 30);
        // Assert.Single fails with two arrows in sight and with none, so during these five seconds
        // the hint may neither be doubled nor get lost.
        for (var second = 0; second < 5; second++)
        {
            evening.Stage.Run(1);
            Assert.Single(evening.Stage.World.Scenes.FindAll<GuideArrow>(), static arrow => arrow.IsSeen);
        }

        evening.Press("SPIN");
        evening.WaitFor("Your free spins wait here", 30);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Takes two side roads: a game that is not the one the hint leads to elsewhere, and "Play now"
    /// instead of a numbered machine. The hints must go on from the step that the player has
    /// reached.
    /// </summary>
    [Fact]
    public void It_also_leads_who_chooses_another_game_and_lets_the_house_choose_his_machine()
    {
        using var evening = Greeted().EnterLobby();
        evening.WaitFor("Free chips are waiting");
        evening.Press("Collect");
        evening.WaitFor("Begin with this game");
        evening.Press("Ludrevan");
        evening.WaitFor("Take a seat");
        evening.Press("Play now");
        evening.WaitFor("Off you go!");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_looks_through_all_games_is_led_to_a_slot_machine_that_he_sees()
    {
        using var evening = Greeted().EnterLobby();
        evening.Press("Collect");
        evening.WaitFor("Begin with this game");
        // The pointer is put at half of the 1280 that the window is wide before the wheel turns. A
        // step after each notch lets the list follow.
        evening.Stage.World.Input.Move(640, 300);
        for (var turn = 0; turn < 60; turn++)
        {
            evening.Stage.World.Input.Wheel(0, -1);
            evening.Stage.Step();
        }

        // The hint has to be gone first. Without this check the next line could be content with
        // the old hint and its old tile.
        Assert.False(evening.Sees("Begin with this game"));
        evening.WaitFor("Begin with this game");
        var tile = GuideFingerProxy.Instance.GameArrow!.Target!;
        // The new target must be a game of kind 0 and lie within the window: a tile that has been
        // scrolled out to the left has an X below 0 and fails.
        Assert.Equal(0, tile.Get<LobbyGameEntranceItem>()!.Game.Kind);
        Assert.InRange(tile.Position.X, 0, 1280);
        Look(evening, "far");
    }

    /// <summary>The same tile may be another game's then.</summary>
    [Fact]
    public void Also_when_the_window_has_changed_its_shape_the_finger_leads_to_the_game_that_it_means()
    {
        using var evening = Greeted().EnterLobby();
        evening.Press("Collect");
        // At a height of 720 these widths make 16:9, 4:3 and 21:9. The game's id is compared after
        // each change, since finding the same tile again would say nothing about the game on it.
        foreach (var width in (float[])[1280, 960, 1680])
        {
            evening.Stage.World.Fit(new System.Numerics.Vector2(width, 720));
            evening.Stage.Run(0.5);
            evening.WaitFor("Begin with this game");
            Assert.Equal("1011", GuideFingerProxy.Instance.GameArrow!.Target!.Get<LobbyGameEntranceItem>()!.CurrentGameID);
        }
    }

    /// <summary>
    /// After the power cut he goes to the game, sits down and spins without waiting for the hints
    /// on the way. Ten seconds later no arrow may be open, neither for the seat nor for the spin.
    /// </summary>
    [Fact]
    public void Whoever_finds_his_way_before_the_finger_comes_is_not_led_there_afterwards()
    {
        using var first = Greeted().EnterLobby();
        first.Press("Collect");
        first.WaitFor("Your chips and gold, counted together");
        using var evening = first.ComeBackAfterPowerCut();
        evening.WaitFor("Begin with this game");
        evening.Press("Dunmora");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Spin();
        evening.Stage.Run(10);
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<GuideArrow>(), static arrow => arrow.IsOpen);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// While the chips lie untouched, the hint for the game comes by itself. Taking them must
    /// remove it and bring it anew; the check in between keeps the last wait from seeing the old
    /// one.
    /// </summary>
    [Fact]
    public void Whoever_takes_his_free_chips_late_is_led_to_the_game_afterwards()
    {
        using var evening = Greeted().EnterLobby();
        evening.WaitFor("Begin with this game", 40);
        evening.Press("Collect");
        evening.Stage.Run(1);
        Assert.False(evening.Sees("Begin with this game"));
        evening.WaitFor("Begin with this game");
    }

    /// <summary>
    /// The power fails in the hall, before he has a machine. Choosing a game is thus not enough to
    /// be done with its hint, which must be there again.
    /// </summary>
    [Fact]
    public void Whoever_leaves_half_way_is_led_on_when_he_comes_back()
    {
        using var first = Greeted().EnterLobby();
        first.Press("Collect");
        first.WaitFor("Begin with this game");
        first.Press("Dunmora");
        first.WaitForScene("MachineHall_Slot");
        using var evening = first.ComeBackAfterPowerCut();
        evening.WaitFor("Begin with this game");
    }

    [Fact]
    public void Whoever_begins_with_automatic_spins_is_not_led_to_the_first_one_afterwards()
    {
        using var evening = Greeted().EnterLobby();
        evening.Press("Collect");
        evening.WaitFor("Begin with this game");
        evening.Press("Dunmora");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitFor("the machine", () => evening.IsReady);
        // The count has to be set before the start: the run then ends by itself after 2 spins, and
        // the wait below can come to an end.
        var auto = AutoSpiner.Instance;
        (auto.isStopAtCount, auto.StopAtCount) = (true, 2);
        auto.StartAutoSpin();
        evening.WaitFor("the end", () => !auto.isInAutoSpinState && evening.IsReady, 90);
        // Looks once a second instead of once at the end, because a hint that comes and goes
        // within the ten seconds would be missed.
        for (var second = 0; second < 10; second++)
        {
            evening.Stage.Run(1);
            Assert.False(evening.Sees("Off you go!"));
        }
    }

    /// <summary>
    /// Pressing "Tables" while the finger points at the chips counts as going his own way, and the
    /// arrows must stay closed from then on.
    /// </summary>
    [Fact]
    public void Whoever_goes_his_own_way_is_left_alone_for_ever()
    {
        using var evening = Greeted().EnterLobby();
        evening.WaitFor("Free chips are waiting");
        evening.Press("Tables");
        for (var second = 0; second < 10; second++)
        {
            evening.Stage.Run(1);
            Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<GuideArrow>(), static arrow => arrow.IsOpen);
        }

        // The choice must outlast the client, so a new one is started after a power cut and given
        // ten seconds in which it could show an arrow.
        using var later = evening.ComeBackAfterPowerCut();
        later.WaitForScene("Lobby");
        later.Stage.Run(10);
        Assert.DoesNotContain(later.Stage.World.Scenes.FindAll<GuideArrow>(), static arrow => arrow.IsOpen);
    }

    [Fact]
    public void Who_comes_back_is_told_the_news_and_one_thing_more_and_banners_lead_on()
    {
        using var evening = Greeted().EnterLobby();
        var (turn, player) = (new Turn(evening.Server.House), PlayerProxy.Instance.Id);
        evening.Server.House.Do(turn, () => turn.Store.Run($"UPDATE player SET level = 2 WHERE uid = {player}"));
        Return(evening);
        Return(evening);
        // The three news windows share one headline and come one after another. Escape is held for
        // one step so that the game sees the press, and half a second lets the window go before
        // the next is looked for. After the third the headline must be gone.
        foreach (var news in (ReadOnlySpan<string>)["theme", "competition", "souvenirs"])
        {
            evening.WaitFor("What is on");
            Look(evening, $"news-{news}");
            evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
            evening.Stage.Step();
            evening.Stage.World.Input.KeyUp(Engine.Key.Escape);
            evening.Stage.Run(0.5);
        }

        Assert.False(evening.Sees("What is on"));
        evening.WaitFor("Compete for prizes here");
        Look(evening, "events");
        // Whoever looks at something else is shown the rest all the same.
        evening.Press("Slots");
        Return(evening);
        evening.WaitFor("Your diamonds turn the lucky wheel");
        Look(evening, "wheel");
        evening.WaitFor("the banners", () => evening.Stage.World.Scenes.Find("Banners") is { ActiveInTree: true });
        Look(evening, "banners");
        evening.Press("The competition");
        evening.WaitFor("Competitions");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The clock is moved on before the lobby is entered, then ten plays are counted and the level
    /// is raised, all before the first return. The second return must not repeat the hint, although
    /// nothing was done about it.
    /// </summary>
    [Fact]
    public void Whoever_goes_on_at_once_hears_of_Little_Mary_only_once()
    {
        using var evening = new Evening();
        evening.SkipToTomorrow(TimeSpan.FromHours(12.5));
        evening.EnterLobby();
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 10);
        var (turn, player) = (new Turn(evening.Server.House), PlayerProxy.Instance.Id);
        evening.Server.House.Do(turn, () => turn.Store.Run($"UPDATE player SET level = 2 WHERE uid = {player}"));
        Return(evening);
        evening.WaitFor("Little Mary is in!");
        Return(evening);
        // Some finger has to be seen first; asked at once, the next line would pass merely because
        // no hint had come yet.
        evening.WaitFor("a finger", () => evening.Stage.World.Scenes.FindAll<GuideArrow>().Exists(static arrow => arrow.IsSeen));
        Assert.False(evening.Sees("Little Mary is in!"));
    }

    [Fact]
    public void Who_knows_the_rest_is_led_to_a_free_turn_and_to_the_spins_that_it_brings()
    {
        using var evening = new Evening().EnterLobby();
        var (turn, player) = (new Turn(evening.Server.House), PlayerProxy.Instance.Id);
        evening.Server.House.Do(turn, () => turn.Store.Run($"UPDATE player SET level = 2, phone = '+1912345678' WHERE uid = {player}"));
        // The client must know of the free turn before it leaves the lobby, as the hint below
        // depends on it.
        evening.WaitFor("the light at the wheel", static () => PlayerProxy.Instance.PlayerRedDotData.voucherWheel);
        // Marks other hints as done with 1, so that the free turn is next in line. This has to
        // happen before Return loads the lobby.
        var guide = GuideFingerProxy.Instance;
        // Fixes the wheel's answer beforehand: it brings free spins in the first of the rooms, so
        // the second hint has something to lead to, whatever luck would have given.
        evening.Server.Faults.Plan("/api/littleMarry/spin", Fault.Say(new { id = "0", fs = new { room = Sheets.Rooms.All[0].Number } }));
        (guide.IsMaryTimeFinish, guide.IsEventInfoFinish, guide.IsLuckyTimeFinish, guide.IsHeartFirstGet) = (1, 1, 1, 1);
        Return(evening);
        evening.WaitFor("A free turn each day");
        Look(evening, "free-turn");
        // Once an evening is enough, but who goes there later is still led on.
        Return(evening);
        evening.Stage.Run(6);
        Assert.False(evening.Sees("A free turn each day"));
        Assert.Contains(evening.Stage.World.Scenes.FindAll<GuideArrow>(), static arrow => arrow.IsSeen);
        // Whoever has linked his phone is not asked for it.
        Return(evening);
        evening.WaitFor("Link your account in the settings to keep your chips safe");
        evening.Press(evening.Stage.World.Scenes.Find("To voucherWheel.short")!.Position);
        foreach (
            var (words, step) in (ReadOnlySpan<(string, string)>)[("Give it a turn!", "turn"), ("Play your free spins here", "free-spins")]
        )
        {
            evening.WaitFor(words);
            Look(evening, step);
            evening.Press(evening.Stage.World.Scenes.FindAll<GuideArrow>().Find(static arrow => arrow.Hand.Active)!.Target!.Position);
        }

        evening.WaitForScene("MachineHall_Slot");
        Assert.Equal(1, GuideFingerProxy.Instance.IsFreeSpinFinish);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// A win brings the question and "Later" silences it. Seven days on, a return without a win
    /// does not bring it, one with a win does. After "Rate now", not even seven more days and a win
    /// bring it back.
    /// </summary>
    [Fact]
    public void Who_comes_back_with_more_and_has_left_a_picture_is_asked_for_his_stars_until_he_has_answered()
    {
        using var evening = new Evening().EnterLobby();
        Return(evening, wins: true);
        evening.WaitFor("A good evening?");
        Look(evening, "rating");
        evening.Press("Later");
        Return(evening, wins: true);
        evening.Stage.Run(3);
        Assert.False(evening.Sees("A good evening?"));

        evening.Skip(TimeSpan.FromDays(7));
        Return(evening, wins: false);
        ReadNotice(evening);
        evening.Stage.Run(3);
        Assert.False(evening.Sees("A good evening?"));
        Return(evening, wins: true);
        evening.Press("Rate now");
        evening.WaitFor("How do you like Zelk Slots?");
        PageReader.Instance.Dialog.Close();
        evening.Skip(TimeSpan.FromDays(7));
        Return(evening, wins: true);
        ReadNotice(evening);
        evening.Stage.Run(3);
        Assert.False(evening.Sees("A good evening?"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Who_has_answered_is_not_asked_again_after_a_power_cut()
    {
        using var evening = new Evening().EnterLobby();
        Return(evening, wins: true);
        evening.Press("Later");
        using var next = evening.ComeBackAfterPowerCut();
        // A game's name shows that the lobby is filled; only from then on do the three seconds
        // count.
        next.WaitFor("Dunmora");
        next.Stage.Run(3);
        Assert.False(next.Sees("A good evening?"));
    }

    /// <summary>By the time he is in the lobby, a few have been found for him. Whoever stays at first may buy some.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_played_his_last_chip_hears_that_linking_brings_new_ones(bool buysSome)
    {
        using var evening = Greeted().Sit();
        // He is asked whether to keep his seat.
        evening.Server.House.Do(turn =>
            turn.Store.Run($"UPDATE player SET vip = {(buysSome ? 1 : 0)} WHERE uid = {PlayerProxy.Instance.Id}")
        );
        evening.Press("SPIN");
        // The spin has to be over before the purse is emptied, or its win could fill it again.
        evening.WaitFor("its end", () => evening.IsReady && !GameProxy.IsInSloting);
        evening.Server.House.Do(static turn =>
        {
            // Pays out exactly what is there, so 0 remains. This happens at the server, hence the
            // wait for the client to hear of it.
            var purse = turn.WalletOf(PlayerProxy.Instance.Id);
            purse.Pay(purse.Credit, "test");
        });
        evening.WaitFor("the empty purse", static () => PlayerProxy.Instance.PlayerScoreCredit == 0);
        evening.Press("SPIN");
        evening.Press("To the lobby");
        if (buysSome)
        {
            evening.WaitFor("Leaving already?");
            evening.Press(Engine.Key.Escape);
            // The purchase is played by a gift from the server. The client has to know of it
            // before he leaves, or he would reach the lobby with an empty purse after all.
            evening.Server.House.Do(static turn => turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 100_000, "test"));
            evening.WaitFor("the full purse", static () => PlayerProxy.Instance.PlayerScoreCredit > 0);
            CallerProxy.Instance.Analysis("/lobby");
            evening.Press("Just leave");
            evening.WaitForScene("Lobby");
            evening.Live(5);
        }
        else
            evening.WaitFor("Out of chips?", 30);

        Assert.Equal(!buysSome, evening.Sees("Out of chips?"));
    }

    /// <summary>Each week begins with one, which opens by itself before or after other such windows.</summary>
    static void ReadNotice(Evening evening)
    {
        // Waits until the window has gone, so that it cannot stand before whatever the test looks
        // for next.
        evening.WaitFor("New this week");
        evening.Press("OK");
        evening.WaitFor("the notice to close", () => !evening.Sees("New this week"));
    }

    /// <summary>
    /// Returns within the same running client. A win is a tenth of his chips on top, for example
    /// 500 for 5,000, given while he is still in the hall, so that the lobby finds both the chips
    /// and the mark when it loads.
    /// </summary>
    static void Return(Evening evening, bool wins = false)
    {
        evening.EnterHall();
        if (wins)
        {
            var (turn, player) = (new Turn(evening.Server.House), PlayerProxy.Instance.Id);
            evening.Server.House.Do(turn, () =>
            {
                turn.WalletOf(player).Give(Currency.Chip, turn.WalletOf(player).Credit / 10, "a good evening");
                return true;
            });
            GuideFingerProxy.Instance.IsGreetings = true;
        }

        evening.Stage.World.Scenes.Load("Lobby");
        evening.WaitForScene("Lobby");
    }

    /// <summary>
    /// Each call has a new folder, shared by the evening and its server, so nothing saved by an
    /// earlier test is found there.
    /// </summary>
    static Evening Greeted()
    {
        var folder = Directory.CreateTempSubdirectory("evening").FullName;
        return new Evening(folder, Evening.StartServer(folder, greets: true));
    }

    /// <summary>Nearly up to its corners, which are round, a thing is not covered by the dark sheet.</summary>
    static void AssertIsLit(Engine.SceneObject thing, Engine.Image sheet)
    {
        // X and Y are the corner, Z and W the size. For a thing at 100, 200 that measures 300 by
        // 50, the first point is 115, 202.5 and the last 385, 247.5.
        var rect = thing.Rect;
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.05f, 0.05f), (0.95f, 0.05f), (0.05f, 0.95f), (0.95f, 0.95f)])
        {
            // Goes from the thing's own measure to the world's and from there to the sheet's,
            // since the two may be placed and scaled differently.
            var corner = sheet.Owner.ToLocal(thing.ToWorld(new(rect.X + rect.Z * x, rect.Y + rect.W * y, 0)));
            Assert.False(sheet.IsSeenAt(new(corner.X, corner.Y), 0.05f));
        }
    }

    /// <summary>
    /// Nothing compares the pictures. The 0.4 seconds pass for the test too, so taking a call away
    /// also shortens the time that later steps have had.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture($"out/guide-{name}.png");
    }
}
