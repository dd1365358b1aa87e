/*
 * Sends a player from place to place by links, buttons and signing out, and checks both ends: the
 * scene and PlayerProxy on his side, the seat on the server's. Links enter through
 * CallerProxy.Analysis; at a machine they raise a question that "Just leave" answers, while in the
 * lobby they lead on at once. The server is read and changed inside House.Do, and what a test
 * needs from there is carried out in a captured variable. Sit and Follow hold the steps that come
 * before and after a link.
 */
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Mails, news and windows lead to other places, and can be opened at any seat.</summary>
public sealed class LinkTests
{
    /// <summary>
    /// The id of the game whose hall EnterHall("Ostrevy") opens; links and seats go by ids and not
    /// by names.
    /// </summary>
    const string Ostrevy = "1012";

    [Theory]
    [InlineData("1011")]
    [InlineData("8001")]
    [InlineData("9306")]
    [InlineData("9004")]
    public void A_link_leads_from_any_seat_to_where_it_says_and_leaves_no_seat_behind(string gameId)
    {
        using var evening = new Evening().EnterLobby();
        var uid = PlayerProxy.Instance.Id;
        // Room 1 asks for level 10. Below it the link would end in the player's own hall, and the
        // checks for Silver Hall would fail.
        evening.Server.House.Do(turn => turn.Store.Run($"UPDATE player SET level = 10 WHERE uid = {uid}"));
        Sit(evening, gameId);
        // The path names the game and then the room, so both must be found in PlayerProxy
        // afterwards.
        Follow(evening, $"/machine/{Ostrevy}/1", "MachineHall_Slot");
        evening.WaitFor("Silver Hall");
        AssertStands();
        Assert.Equal((Ostrevy, 1), (PlayerProxy.Instance._PlayerMachineInfo.GameId, PlayerProxy.Instance.BetLevel));
        AssertJackpots(1);

        // The first link has left him standing, so he needs a seat again before the way to the
        // lobby can be tried.
        Sit(evening, gameId);
        Follow(evening, "/lobby", "Lobby");
        AssertStands();
        AssertJackpots(PlayerProxy.Instance.BetLevel);
        // Called directly and not through Follow: he has no seat now, so no question comes that
        // could be answered.
        CallerProxy.Instance.Analysis($"/machine/{Ostrevy}");
        evening.WaitForScene("MachineHall_Slot");
        Assert.Equal(Ostrevy, PlayerProxy.Instance._PlayerMachineInfo.GameId);
        Assert.Empty(evening.Stage.Errors);

        // With a seat left on the server he could be led back to a machine; the lobby shows that
        // none was kept.
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Lobby");

        // The server gives null for a player without a seat. The check runs inside the turn,
        // against the server's own state.
        void AssertStands() => evening.Server.House.Do(turn => Assert.Null(Seats.Of(turn, uid)));

        // The plates fill in after the scene has opened, so a score above zero is awaited before
        // the room is compared.
        void AssertJackpots(int room)
        {
            var grand = evening.Stage.World.Scenes.FindAll<JackpotProxy>().Find(static plate => plate.ID == Jackpots.IdOf(0))!;
            evening.WaitFor("the jackpots", () => grand.Score > 0);
            Assert.Equal(room, grand.BetLevel);
        }
    }

    [Theory]
    [InlineData("rank", "Ranks")]
    [InlineData("lesson", "Calendar of the house")]
    public void A_link_in_a_window_opens_another_over_it(string name, string title)
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/loudPublic");
        evening.WaitFor("What is on");
        CallerProxy.Instance.Analysis($"/event/{name}");
        // Looks through all dialogs by their title and not just at one, since the window with the
        // link may still be there underneath.
        evening.WaitFor(
            $"the window {title}",
            () => evening.Stage.World.Scenes.FindAll<Dialog>().Exists(d => d.Panel.FindObject("Title")!.Get<Label>()!.Text == title),
            10
        );
    }

    [Fact]
    public void A_link_waits_for_the_spin_and_is_forgotten_by_who_stays()
    {
        using var evening = new Evening().Sit();
        evening.Press("SPIN");
        CallerProxy.Instance.Analysis("/lobby");
        evening.WaitFor("Please let the spin finish first.");
        evening.WaitFor("the end of the spin", () => evening.IsReady);
        // This time the spin is over, so the link gets as far as the question, and the answer
        // given below is one that keeps him at his machine.
        CallerProxy.Instance.Analysis("/competition");
        evening.Press("To the store");
        CallerProxy.Instance.Analysis("/machine/nowhere");
        // A change of scene would need time to show, so the stage runs on before the check that he
        // is still there.
        evening.Stage.Run(1);
        Assert.Equal("Dunmora_MainGame", evening.Scene);
        // No link may be left waiting, neither the one he turned down nor the one to a game that
        // doesn't exist.
        Assert.False(CallerProxy.Callee());
    }

    [Theory]
    [InlineData("/lobby/1", "Lobby")]
    [InlineData("/machine/1012/1", "MachineHall_Slot")]
    public void A_link_to_another_hall_ends_there_or_in_the_players_own_where_that_is_closed(string path, string scene)
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/luckywheel");
        // Both rounds start from the wheel, so that reaching the scene is a real change; from the
        // lobby, a wait for "Lobby" would be met at once.
        evening.WaitForScene("LuckyWheel");
        CallerProxy.Instance.Analysis(path);
        evening.WaitForScene(scene);
        evening.WaitFor("You need level 10 for this.");
        evening.Press("OK");
        evening.WaitFor("Garden Hall");
        // Each scene has its own sign that it is filled: a game's name in the lobby, the page
        // number in the hall.
        evening.WaitFor(scene == "Lobby" ? "Dunmora" : "01 / 04");

        // Without a condition this raises every player in the store, the one at play among them,
        // and the same path is then tried with the room open.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 10"));
        CallerProxy.Instance.Analysis("/luckywheel");
        evening.WaitForScene("LuckyWheel");
        CallerProxy.Instance.Analysis(path);
        evening.WaitForScene(scene);
        Assert.True(evening.Sees("Silver Hall"));
        Assert.Equal(1, PlayerProxy.Instance.BetLevel);
    }

    [Fact]
    public void Who_is_on_his_way_out_gets_to_where_he_wanted_to_go()
    {
        using var evening = new Evening().Sit();
        // The slow exit keeps him on his way for a second, long enough for another link and a kick
        // to come in between.
        evening.Server.Faults.Plan("/api/slotMac/exit", Fault.Slow(TimeSpan.FromSeconds(1)));
        CallerProxy.Instance.Analysis($"/machine/{Ostrevy}");
        evening.Press("Just leave");
        CallerProxy.Instance.Analysis("/box");
        // Neither this nor the link before it may take the place of the first goal, which is
        // checked by the game's id below.
        MachineGameReserved.Instance.ExitMachineByKick();
        evening.WaitForScene("MachineHall_Slot");
        Assert.Equal(Ostrevy, PlayerProxy.Instance._PlayerMachineInfo.GameId);
    }

    /// <summary>Two presses can come within one picture, while the question is only just there.</summary>
    [Fact]
    public void Who_is_asked_whether_to_leave_starts_no_spin_by_a_quick_second_press()
    {
        using var evening = new Evening().Sit();
        // Only a machine that is ready could start a spin at all; without this wait the last check
        // would hold for the wrong reason.
        evening.WaitFor("the machine", () => evening.IsReady);
        MachineGameReserved.Instance.ExitMachineToMachineHall();
        // Sent before the stage runs again, so the key arrives while the question has not yet been
        // through a single step.
        evening.Stage.World.Input.KeyDown(Key.Space);
        evening.Stage.Run(0.3);
        Assert.True(evening.Sees("Just leave"));
        Assert.False(GameProxy.IsInSloting);
    }

    [Fact]
    public void Who_has_no_chips_left_goes_to_the_lobby_and_from_there_to_any_game()
    {
        using var evening = new Evening().Sit();
        var uid = PlayerProxy.Instance.Id;
        // Pays out exactly what the wallet holds, which leaves 0, and makes sure inside the turn
        // that the payment was accepted.
        evening.Server.House.Do(turn => Assert.True(turn.WalletOf(uid).Pay(turn.WalletOf(uid).Credit, "test")));
        // The player's side hears of it later than the server. A press before that would still go
        // by the old credit.
        evening.WaitFor("an empty purse", static () => PlayerProxy.Instance.PlayerScoreCredit == 0);
        evening.Press("SPIN");
        evening.Press("To the lobby");
        evening.WaitForScene("Lobby");
        evening.EnterHall("Ostrevy");
        Assert.Equal(Ostrevy, PlayerProxy.Instance._PlayerMachineInfo.GameId);
    }

    /// <summary>A crash or another device may have left it.</summary>
    [Fact]
    public void A_seat_that_the_server_still_has_changes_no_hall_and_is_free_again()
    {
        using var evening = new Evening().EnterLobby();
        var uid = PlayerProxy.Instance.Id;
        // Taken at the server alone, for another game than the hall he enters next, so his own
        // side knows nothing of this seat.
        evening.Server.House.Do(turn => Seats.Take(turn, uid, Games.Find("8001")!, 0, 1));
        evening.EnterHall("Ostrevy");
        evening.WaitFor("01 / 04");
        Assert.Equal((Ostrevy, false), (PlayerProxy.Instance._PlayerMachineInfo.GameId, PlayerProxy.Instance._PlayerMachineInfo.island));
        // Coming into the hall must have given the old seat up; nothing else in this test does.
        evening.Server.House.Do(turn => Assert.Null(Seats.Of(turn, uid)));
    }

    [Fact]
    public void A_player_moves_from_his_machine_to_a_free_one_beside_it()
    {
        using var evening = new Evening().Sit();
        evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To machine.info")!.Button.Click();
        var info = evening.Stage.World.Scenes.FindAll<OwnMachineInfoUI>()[0];
        // The button can be used only when the hall's machines are known, so a click before that
        // would lead nowhere.
        evening.WaitFor("the hall", () => info._rightButton!.Usable);
        info._rightButton!.Click();
        evening.WaitFor("Machine 6");
        evening.Press("Sit down");
        evening.Press("Just leave");
        // Both machines share one scene, so its name alone would not show that he has moved. The
        // number is awaited first.
        evening.WaitFor("the other machine", static () => PlayerProxy.Instance._PlayerMachineInfo.Number == 6);
        evening.WaitForScene("Dunmora_MainGame");
        evening.Server.House.Do(turn => Assert.Equal(6, Seats.Of(turn, PlayerProxy.Instance.Id)!.Number));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void From_his_own_machine_a_player_sees_who_comes_to_the_one_beside_it()
    {
        using var evening = new Evening().Sit();
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To machine.info")!.Button.Click();
        var info = evening.Stage.World.Scenes.FindAll<OwnMachineInfoUI>()[0];
        evening.WaitFor("the hall", () => info._rightButton!.Usable);
        info._rightButton!.Click();
        evening.WaitFor("Sit down");
        // The other player may sit down only when this panel listens to the hall, or the news of
        // it would pass unheard.
        evening.WaitFor("the line", IsHeard);
        evening.Server.House.Do(turn => Seats.Take(turn, "9", Games.Find(seat.GameId)!, seat.Room, seat.Number + 1));
        // The two buttons change places: a taken machine shows its player and no longer offers the
        // way in.
        evening.WaitFor("the other player", () => info._PlayerInfoButton!.Active && !info._enterButton!.Active);
        info.ClosePanel();
        // Closing the panel must also end the listening, which is asked at the server and not read
        // from the panel.
        evening.WaitFor("silence", () => !IsHeard());
        Assert.Empty(evening.Stage.Errors);

        // Asks the server whether anyone listens to the topic of this game and room. As a plain
        // yes or no it serves both waits, for the line and for the silence.
        bool IsHeard()
        {
            var isHeard = false;
            evening.Server.House.Do(turn => isHeard = turn.House.Sockets.IsHeard(TopicNames.OfHall(seat.GameId, seat.Room)));
            return isHeard;
        }
    }

    /// <summary>Whoever doesn't know the password has lost nothing.</summary>
    [Fact]
    public void A_player_moves_to_a_machine_that_is_kept_when_he_knows_its_password()
    {
        using var evening = new Evening().Sit();
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        var (own, kept) = (seat.Number, seat.Number + 1);
        // The order matters: holding needs the seat that Seats.Of finds, so the other player sits
        // down first, and leaves last so that the machine is empty but still kept.
        evening.Server.House.Do(turn =>
        {
            const string Other = "9";
            Seats.Take(turn, Other, Games.Find(seat.GameId)!, seat.Room, kept);
            Seats.Hold(turn, Seats.Of(turn, Other)!, turn.Now + 600, Passwords.Hash("open"), remind: false);
            Seats.Leave(turn, Other);
        });
        evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To machine.info")!.Button.Click();
        var info = evening.Stage.World.Scenes.FindAll<OwnMachineInfoUI>()[0];
        evening.WaitFor("the hall", () => info._rightButton!.Usable);
        info._rightButton!.Click();
        evening.WaitFor($"Machine {kept}");
        evening.Press("Sit down");
        evening.Press("Just leave");
        evening.Write("Password", "guess");
        // Writing into the field must not end the question; it stays open until an answer is sent.
        Assert.True(MachineGameReserved.IsAsking);
        evening.Press("Enter");
        evening.WaitFor("OK");
        // A wrong password must be found out before the seat is given up, so the server still has
        // him at his own machine.
        Assert.Equal(own, SeatOnServer());
        evening.Press("OK");
        // The field is still there after the message, so he can try again without choosing the
        // machine a second time.
        evening.Write("Password", "open");
        evening.Press("Enter");
        evening.WaitFor("the kept machine", () => PlayerProxy.Instance._PlayerMachineInfo.Number == kept);
        evening.WaitForScene("Dunmora_MainGame");
        Assert.Equal(kept, SeatOnServer());
        // The wrong guess is reported once, so exactly one error is expected here and not an empty
        // list.
        Assert.StartsWith("The password is wrong", Assert.Single(evening.Stage.Errors));

        // Fails with a null reference if he has no seat at all, so each use also proves that he is
        // sitting somewhere.
        int SeatOnServer()
        {
            var number = 0;
            evening.Server.House.Do(turn => number = Seats.Of(turn, PlayerProxy.Instance.Id)!.Number);
            return number;
        }
    }

    /// <summary>He has given his seat up by then, and comes to its hall.</summary>
    [Theory]
    [InlineData("034.006", "Someone is playing here.")]
    [InlineData("034.008", "This machine is kept for another player.")]
    [InlineData("027.009", "This hall is full.")]
    public void Who_leaves_for_a_machine_that_he_does_not_get_reads_why(string code, string words)
    {
        using var evening = new Evening().Sit();
        // Planned before he sets out, because the entry follows the exit by itself once he has
        // pressed "Just leave".
        evening.Server.Faults.Plan("/api/slotMac/entry", Fault.Refuse(code));
        MachineGameReserved.Instance.ExitMachineToOherNumber(7);
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Slot");
        Assert.True(evening.Sees(words));
    }

    [Fact]
    public void A_link_at_the_lucky_wheel_leads_to_a_seat()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/luckywheel");
        evening.WaitForScene("LuckyWheel");
        // A path with /game/ goes on to the machine itself, where /machine/ ends in the hall.
        CallerProxy.Instance.Analysis($"/game/{Ostrevy}");
        evening.WaitForScene("Ostrevy_MainGame");
    }

    [Theory]
    [InlineData("/bagSystem", "card.title")]
    [InlineData("/loudPublic", "news.title")]
    public void A_window_of_the_lobby_opens_there_from_any_machine(string path, string title)
    {
        using var evening = new Evening().Sit();
        Follow(evening, path, "Lobby");
        // The object's name is built from the title's key, and it must be active in the tree, as a
        // dialog can exist without being shown.
        evening.WaitFor(title, () =>
            evening.Stage.World.Scenes.FindAll<Dialog>().Exists(d => d.Owner.Name == $"Dialog {title}" && d.Owner.ActiveInTree)
        );
    }

    [Fact]
    public void What_comes_while_the_lobby_is_seen_has_its_red_dot_at_once()
    {
        using var evening = new Evening().EnterLobby();
        var uid = PlayerProxy.Instance.Id;
        EntranceOf("mail.title").Button.Click();
        evening.Press("Presents of the day");
        evening.WaitFor("From the house");
        evening.Stage.World.Scenes.FindAll<MailUIControl>()[0].Collect.Click();
        // Both dots have to be out first, or the last wait could be met by what was there before.
        evening.WaitFor("no dots", () => !EntranceOf("mail.title").Dot.Active && !EntranceOf("card.title").Dot.Active);
        evening.Server.House.Do(turn =>
        {
            Mails.Send(turn, uid, new("gift.title", "gift.title"));
            var cards = CardCase.Of(turn, uid);
            cards.Put(new Card("normal", Ostrevy, 0, 0));
            // The card is put into the case in hand and then kept under the player's id, in the
            // same turn that sends the mail.
            cards.Keep(turn, uid);
        });
        evening.WaitFor("the dots", () => EntranceOf("mail.title").Dot.Active && EntranceOf("card.title").Dot.Active);

        Entrance EntranceOf(string title) =>
            evening.Stage.World.Scenes.FindAll<Entrance>().Find(entrance => entrance.Owner.Name == $"To {title}")!;
    }

    /// <summary>Whoever can't keep it has said that he wants to go, and is not asked once more.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_signs_out_at_a_machine_may_keep_it_first(int vip)
    {
        using var evening = new Evening().Sit();
        var uid = PlayerProxy.Instance.Id;
        // Set before signing out, since it decides whether he is offered to keep the machine.
        PlayerProxy.Instance.Vip = vip;
        evening.Stage.World.Scenes.FindAll<FeatureMainUI_Setting_SignOut>()[0].SignOut();
        evening.Press("Sign out");
        // With vip 1 a second question comes, and the seat must still be his while it stands. With
        // 0 the way leads straight to the start.
        if (vip > 0)
        {
            evening.WaitFor("Leaving already?");
            evening.Server.House.Do(turn => Assert.NotNull(Seats.Of(turn, uid)));
            evening.Press("Just leave");
        }

        evening.WaitFor("Play now");
        evening.Server.House.Do(turn => Assert.Null(Seats.Of(turn, uid)));
        Assert.Equal("Boot", evening.Scene);
    }

    /// <summary>
    /// Sits down at any free machine of the game. A table goes through the entry for tables, every
    /// other kind through the one for slots, and the scene to wait for is the bundle named in the
    /// game's sheet.
    /// </summary>
    static void Sit(Evening evening, string gameId)
    {
        var kind = Games.Find(gameId)!.Kind == GameKind.Table ? GameTypeSwitch.GameType.TableGame : GameTypeSwitch.GameType.SlotGame;
        evening.Stage.World.Scenes.FindAll<SeatEntry>().Find(entry => entry.Kind == kind)!.RandomEntry(gameId);
        evening.WaitForScene(GameTables.Games.Find(gameId)!.BundleName);
    }

    /// <summary>
    /// Only for a player with a seat: without one no question comes, and the press would find
    /// nothing to answer.
    /// </summary>
    static void Follow(Evening evening, string path, string scene)
    {
        CallerProxy.Instance.Analysis(path);
        evening.Press("Just leave");
        evening.WaitForScene(scene);
    }
}
