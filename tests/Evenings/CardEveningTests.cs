/*
 * Tests who pays for a spin: the player's own chips, a card, a voucher or the free spins of a
 * title, and which bet stands at the machine before, during and after it. Cards and vouchers are
 * put straight into the server's store, then laid in the machine through the game's own dialogs
 * and played. Some tests lose an answer, change the hall or cut the power in between, to see that
 * nothing is paid twice and that the player's own bet comes back. The others cover the box in the
 * lobby and the way from packs and scraps to cards.
 */
using System.Text.Json.Nodes;
using BetGameModule;
using SlotModule;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class CardEveningTests
{
    /// <summary>
    /// Payer is the text at the machine: empty when the player's chips pay, "A CARD PAYS" for a
    /// card, and "FREE 2/3" when two of three free spins are left.
    /// </summary>
    static BetLevelAPI Bets => BetLevelAPI.Instance;

    [Fact]
    public void A_card_pays_one_spin_and_leaves_the_players_own_bet_alone()
    {
        using var evening = new Evening();
        evening.EnterLobby();
        // The card for the other title is put in first. That the bet becomes 1000 further down
        // therefore shows that the machine's own card is offered before it.
        Give(evening, new Card(Card.FromPack, Games.Ostrevy, 0, 1), new Card(Card.FromPack, Games.Dunmora, 0, 3, 2));
        evening.EnterHall();
        evening.Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        // Kept before a card is laid, because laying it changes the bet in the pay table and only
        // this value can show that it was put back.
        var own = PayTable.Instance.Bet;
        // The machine's own card is the first one there.
        Use(evening, "Spin card");
        Assert.Equal((1000, "A CARD PAYS"), (PayTable.Instance.Bet, Bets.Payer));
        Look(evening, "laid");
        var chips = PlayerProxy.Instance.PlayerScoreCredit;
        evening.Press("SPIN");
        evening.WaitFor("the spin", () => evening.IsReady);
        // At least as many chips, not the same number, as the spin may win.
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= chips, "the card pays");
        Assert.Equal((own, "", false), (PayTable.Instance.Bet, Bets.Payer, SlotsMachine.Instance.FreeSpin));
        Assert.Equal(1, Cards(evening).Find(static card => card.GameId == Games.Dunmora)!.Count);
        evening.AssertSameAsServer();

        // The answer is lost: the game asks again, and no second card goes.
        Use(evening, "Spin card");
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Drop);
        evening.Press("SPIN");
        // Counts kinds of cards, not single ones: when 1 is left, Dunmora's last card is gone and
        // only Ostrevy's lies there. The server has taken the card although its answer was lost.
        evening.WaitFor("the last card", () => Cards(evening).Count == 1);
        evening.WaitFor("the spin", () => evening.IsReady);
        Assert.Equal(own, PayTable.Instance.Bet);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Another hall or language is another scene.</summary>
    [Fact]
    public void A_card_that_lay_in_the_machine_is_said_to_be_back_in_its_case()
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, new Card(Card.FromPack, Games.Dunmora, 0, 3));
        EnterMachine(evening, "Dunmora");
        Use(evening, "Spin card");
        // Going to the scene he is already in builds the machine anew, which is enough to take the
        // card out of it.
        ShortCuter.Instance.GoTo(evening.Scene);
        evening.WaitFor("is back among your cards", 20);
        Look(evening, "back");
        Assert.Equal("", Bets.Payer);
        // Read from the server: the card was laid but not played, so it was not spent.
        Assert.Single(Cards(evening));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_card_that_is_made_better_while_it_lies_in_the_machine_pays_its_new_bet()
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, new Card(Card.FromPack, Games.Dunmora, 0, 1));
        evening.Server.House.Do(static turn => turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 1_000, "test"));
        EnterMachine(evening, "Dunmora");
        Use(evening, "Spin card");
        evening.Press("Cards");
        // A try can fail, so this goes on until the server's card has left level 1. The gold given
        // above has to last for the tries.
        while (Cards(evening)[0].Level == 1)
            evening.Press("Make it better");
        evening.Press("Great!");
        CloseDialogs(evening);
        // The card was laid at level 1 and is not laid again; level 2 pays 500, and the machine
        // has to take that over while the card lies in it.
        Assert.Equal((500, "A CARD PAYS"), (PayTable.Instance.Bet, Bets.Payer));
        Spin(evening);
        Assert.Empty(Cards(evening));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Free_games_that_a_card_has_won_leave_the_players_own_bet_alone(bool isCutOff)
    {
        // Not a using variable, since one can't be assigned again, and the evening after the power
        // cut takes the place of this one. It is disposed of by hand at the end.
        var evening = new Evening(server: Evening.ServerWhere(Games.Dunmora, static first => first.FreeGames > 0)).EnterLobby();
        Give(evening, new Card(Card.FromPack, Games.Dunmora, 0, 3));
        evening.EnterHall();
        evening.Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        var own = PayTable.Instance.Bet;
        Use(evening, "Spin card");
        evening.Press("SPIN");
        // The cut comes while the reels turn: the spin has been sent, but its free games have not
        // begun on the screen.
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        if (isCutOff)
            evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Dunmora_FreeGame");
        // The free games play themselves out before the total is shown, hence the long wait.
        evening.WaitFor("TOTAL WIN", seconds: 120);
        evening.WaitForScene("Dunmora_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        // The free games were won at the card's bet, yet once they are over his own bet stands
        // there again and nothing pays for him.
        Assert.Equal((own, "", false), (PayTable.Instance.Bet, Bets.Payer, SlotsMachine.Instance.FreeSpin));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>The street keeps its fever for each bet, and takes up the one that was cut off.</summary>
    [Fact]
    public void A_fever_that_a_card_was_played_in_goes_on_at_the_players_own_bet()
    {
        using var first = new Evening().EnterLobby();
        Give(first, new Card(Card.FromPack, Lumo38Sheet.Sheet.Id, 0, 3));
        EnterMachine(first, "Lumo38");
        var own = PayTable.Instance.Bet;
        Use(first, "Spin card");
        first.Server.Wish = "fever";
        first.Press("SPIN");
        first.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        using var evening = first.ComeBackAfterPowerCut();
        evening.WaitForScene("Lumo38_MainGame");
        evening.WaitFor("the end of that spin", () => evening.IsReady);
        // The card's spin is finished after the cut, and what remains is the bet he had before he
        // laid the card, not the card's.
        Assert.Equal(own, PayTable.Instance.Bet);
    }

    [Fact]
    public void A_voucher_pays_until_it_is_used_up_also_after_a_power_cut()
    {
        using var first = new Evening().EnterLobby();
        // "betStage3" is shown as "Third bet" and is 500 at this machine; the two threes become
        // "FREE 3/3".
        Give(first, new Voucher(0, Games.Dunmora, "betStage3", 3, 3));
        first.EnterHall();
        first.Press("05");
        first.WaitForScene("Dunmora_MainGame");
        first.WaitFor("the machine", () => first.IsReady);
        var own = PayTable.Instance.Bet;
        first.Stage.Run(1);
        first.Press("Free spins");
        first.WaitFor("Third bet");
        Look(first, "vouchers");
        first.Press("Use");
        first.WaitFor("FREE 3/3");
        Assert.Equal(500, PayTable.Instance.Bet);
        Spin(first);
        Assert.Equal("FREE 2/3", Bets.Payer);
        // The machine's own voucher is the same one here.
        FreeSpinPlayInfo? shown = null;
        // Listens for the voucher that the game offers by itself, which has to be the one in use,
        // with the spin just played already taken off.
        FreeSpinBoxProxy.Instance._OnFreeSpinOpen.Add(voucher => shown = voucher);
        FreeSpinBoxProxy.Instance.ClickUseNormalFreeSpin();
        Assert.Equal(("betStage3", 2), (shown!.bet, shown.remaining));

        using var evening = first.ComeBackAfterPowerCut();
        evening.WaitForScene("Dunmora_MainGame");
        // Nothing is pressed here: after the cut the voucher has to go on by itself, with the two
        // spins that were left.
        evening.WaitFor("FREE 2/3", 6);
        Spin(evening);
        Look(evening, "voucher");
        Spin(evening);
        evening.WaitFor("All free spins of this voucher are played.");
        evening.Press("OK");
        // With the last spin the voucher gives up the machine, and the bet from before it is back.
        // That bet was read before the power cut, so it has to outlast the cut too.
        Assert.Equal((own, false), (PayTable.Instance.Bet, SlotsMachine.Instance.FreeSpin));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The highest one is the machine's, whatever the player's VIP level opens to himself.</summary>
    [Fact]
    public void A_voucher_plays_a_bet_that_the_player_could_not()
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, new Voucher(0, Games.Dunmora, "max", 1, 1));
        EnterMachine(evening, "Dunmora");
        UseVoucher(evening, "Highest bet");
        // The last of the machine's bets is the highest. The next line checks it together with a
        // VIP level of 0, so that the bet is known to come from the voucher.
        var (highest, credit) = (PayTable.Instance.SubBets[^1], PlayerProxy.Instance.PlayerScoreCredit);
        Assert.Equal((highest, 0), (PayTable.Instance.Bet, PlayerProxy.Instance.Vip));
        Spin(evening);
        evening.WaitFor("All free spins of this voucher are played.");
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= credit);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void One_payer_locks_out_the_others()
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, new Card(Card.FromPack, Games.Dunmora, 0, 3));
        // Each voucher holds a single spin, so one serves the half where a voucher pays first and
        // the other the half where a card does.
        Give(evening, new Voucher(0, Games.Dunmora, "betStage2", 1, 1));
        Give(evening, new Voucher(0, Games.Dunmora, "betStage5", 1, 1));
        EnterMachine(evening, "Dunmora");
        var own = PayTable.Instance.Bet;
        // The voucher lies in the machine first, so the card is refused. The spin that follows
        // uses up the voucher and leaves the card in its case for the second half.
        UseVoucher(evening, "Second bet");
        Use(evening, "Spin card");
        evening.WaitFor("A voucher pays your spins");
        evening.Press("OK");
        CloseDialogs(evening);
        Spin(evening);
        evening.WaitFor("All free spins of this voucher are played.");
        evening.Press("OK");

        Use(evening, "Spin card");
        Assert.Equal((1000, "A CARD PAYS"), (PayTable.Instance.Bet, Bets.Payer));
        UseVoucher(evening, "Fifth bet");
        evening.WaitFor("A card already pays");
        evening.Press("OK");
        CloseDialogs(evening);
        Spin(evening);
        // The refused voucher has not moved in by itself after the card's spin: nobody pays and
        // his own bet is back.
        Assert.Equal((own, ""), (PayTable.Instance.Bet, Bets.Payer));
        Assert.Empty(Cards(evening));
        // Refusing it has not cost the voucher its spin, so it can be laid now.
        UseVoucher(evening, "Fifth bet");
        Spin(evening);
        evening.WaitFor("All free spins of this voucher are played.");
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The server counts it as any other bet of the machine, and the bar shows that at once.</summary>
    [Fact]
    public void The_bet_that_a_voucher_pays_counts_for_lucky_time()
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, new Voucher(0, VorrishSheet.Sheet.Id, "betStage3", 3, 3));
        EnterMachine(evening, "Vorrish");
        evening.Press("Free spins");
        evening.WaitFor("Third bet");
        evening.Press("Use");
        evening.WaitFor("FREE 3/3");
        List<double> bets = [];
        ((SlotsMachineBackend)SlotsMachine.Instance.Backend)._LuckyTimeRollTime.Add(bets.Add);
        // The spin's answer is given a lucky time with a goal, so the bar is told of it whatever
        // the server would have said.
        evening.Server.Faults.Plan("game.spin", Fault.Reword(static reply => reply["luckyTime"] = new JsonObject { ["goal"] = 30 }));
        Spin(evening);
        // Exactly one call, with the voucher's bet, which still stands in the pay table as two
        // spins are left.
        Assert.Equal([PayTable.Instance.Bet], bets);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The voucher pays again as soon as he is back, and its wins have a frame of their own.</summary>
    [Fact]
    public void What_a_voucher_has_won_before_a_power_cut_stands_at_the_machine()
    {
        // Assigned again after the power cut, so it can't be a using variable and is disposed of
        // at the end.
        var evening = new Evening().EnterLobby();
        Give(evening, new Voucher(0, KevranoSheet.Sheet.Id, "betStage3", 3, 3));
        EnterMachine(evening, "Kevrano");
        UseVoucher(evening, "Third bet");
        evening.Server.Wish = "calabashes";
        evening.Spin();
        evening.WaitFor("the mat", () => evening.Stage.World.Scenes.FindAll<Kevrano_BonusGamePlayer>()[0].IsOpen, 60);
        evening.Press(evening.Stage.World.Scenes.FindAll<Kevrano_BonusGameItem>()[1].Owner.Position);
        // Time for the pick to reach the server before the power goes; what it wins is part of the
        // sum below.
        evening.Stage.Run(1);

        evening = evening.ComeBackAfterPowerCut();
        evening.Press("Got it");
        evening.WaitFor("FREE 2/3");
        var won = 0L;
        // Adds up the entries in the server's book whose reason begins with "win ", which gives
        // the frame's figure without asking the game.
        evening.Server.House.Do(turn => won = turn.Store.One<long>($"SELECT SUM(change) FROM book WHERE reason LIKE 'win %'"));
        // Without a win the comparison below would prove little.
        Assert.True(won > 0);
        // The frame shows text with separators, so 12500 is compared as "12,500".
        Assert.Equal(won.ToString("N0"), ZelkPlusModuleProxy.Instance.CurrentFrame.Get<Zelk.Engine.Label>()!.Text);
        evening.Dispose();
    }

    /// <summary>The next machine is built while the last one is still there, with the voucher in it.</summary>
    [Fact]
    public void A_voucher_for_all_halls_pays_in_the_next_one_too()
    {
        using var evening = new Evening().EnterLobby();
        // A card for the next hall, where "Cards" is waited for after the change.
        Give(evening, new Card(Card.FromPack, Games.Dunmora, 1, 3));
        Give(evening, new Voucher(Voucher.AnyRoom, Voucher.AllGames, "min", 3, 3));
        EnterMachine(evening, "Dunmora");
        UseVoucher(evening, "Lowest bet");
        ChangeHall(evening, "Dunmora");
        evening.WaitFor("Cards");
        // The voucher names the lowest bet and not a sum, so in the next hall it pays 1000. One of
        // its three spins was played by ChangeHall before leaving.
        Assert.Equal((1000, "FREE 2/3"), (PayTable.Instance.Bet, Bets.Payer));
        Spin(evening);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>He has changed the hall in the middle of a voucher, and an equal one for the new hall lies in the box.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_voucher_goes_on_in_another_hall_where_one_stands_for_it(int hallOfTheOther)
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, new Voucher(0, Games.Dunmora, "min", 3, 3));
        // The same title and bet with four spins instead of three, so that "FREE 4/4" can only
        // come from this one. It is for the hall he goes to, or for the one beyond.
        Give(evening, new Voucher(hallOfTheOther, Games.Dunmora, "min", 4, 4));
        EnterMachine(evening, "Dunmora");
        UseVoucher(evening, "Lowest bet");
        ChangeHall(evening, "Dunmora");
        // In hall 1 the other voucher fits and takes over. In hall 2 neither fits, so none may
        // pay.
        if (hallOfTheOther == 1)
            evening.WaitFor("the other voucher", () => Bets.Payer == "FREE 4/4");
        else
        {
            // That no voucher is in use would also hold before the list has come, so both have to
            // be known first.
            evening.WaitFor("the list", () => FreeSpinBoxProxy.Instance.FreeSpinPlayInfoDic.Count == 2);
            Assert.False(FreeSpinBoxProxy.Instance.IsUseFreeSpin);
        }

        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>A title's own free spins cost neither chips nor a voucher, and are played at the bet that has brought them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gale_lets_the_voucher_wait(bool isCutOff)
    {
        var evening = new Evening().EnterLobby();
        Give(evening, new Voucher(0, YlvaneSheet.Sheet.Id, "betStage3", 3, 3));
        EnterMachine(evening, "Ylvane");
        var own = PayTable.Instance.Bet;
        UseVoucher(evening, "Third bet");
        evening.Server.Wish = "gale";
        // The spin that brings the gale is itself paid by the voucher, which goes from 3 to 2. It
        // also counts as the first spin of the gale.
        Spin(evening);
        // No second gale and no other win may disturb the countdown.
        evening.Server.Wish = "nothing";
        // Each round looks at the machine first and then plays, so left is what stands there
        // before the spin. It begins one below the full number and ends after the spin that was
        // played at 1.
        for (var left = YlvaneSheet.GaleSpins - 1; left > 0; left--)
        {
            // The cut comes with two spins left, so the gale has to be taken up again and still
            // has a spin to go after that.
            if (isCutOff && left == 2)
            {
                evening = evening.ComeBackAfterPowerCut();
                evening.WaitForScene("Ylvane_MainGame");
                evening.WaitFor("the machine", () => evening.IsReady);
                evening.Stage.Run(1);
            }

            Assert.Equal((SpinPayer.Title, 500, $"FREE {left}/{YlvaneSheet.GaleSpins}"), (Bets.PaidBy, PayTable.Instance.Bet, Bets.Payer));
            // While the title pays, the bet can't be raised: asking for the highest leaves it at
            // 500.
            Bets.BetMax();
            Assert.Equal(500, PayTable.Instance.Bet);
            Spin(evening);
        }

        // Only now is the voucher's turn again, and it has lost nothing but the spin that brought
        // the gale.
        Assert.Equal((SpinPayer.Voucher, 500, "FREE 2/3"), (Bets.PaidBy, PayTable.Instance.Bet, Bets.Payer));
        Spin(evening);
        Assert.Equal("FREE 1/3", Bets.Payer);
        Spin(evening);
        evening.WaitFor("All free spins of this voucher are played.");
        Assert.Equal((own, ""), (PayTable.Instance.Bet, Bets.Payer));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    [Fact]
    public void A_gale_goes_on_for_the_same_bet_in_a_hall_that_has_it_not()
    {
        using var evening = new Evening().EnterLobby();
        EnterMachine(evening, "Ylvane");
        evening.Server.Wish = "gale";
        // Pressed directly and not through Spin, because this one is paid with chips and Spin
        // demands that the chips don't go down.
        evening.Press("SPIN");
        evening.WaitFor("the spin", () => evening.IsReady);
        evening.Server.Wish = "nothing";
        ChangeHall(evening, "Ylvane");
        // Three spins are gone when the text is first read in this loop: the one that brought the
        // gale, the one in ChangeHall and the one just played. So left starts at the full number
        // less 3.
        for (var left = YlvaneSheet.GaleSpins - 3; left > 0; left--)
        {
            evening.Press("SPIN");
            // The bet is checked at each look while waiting, so it has to stay at 100 during the
            // spin too, although the lowest bet of this hall is 1000.
            evening.WaitFor("the spin", () =>
            {
                Assert.Equal("100", Bets.BetText!.Text);
                return evening.IsReady;
            });
            Assert.Equal($"FREE {left}/{YlvaneSheet.GaleSpins}", Bets.Payer);
        }

        Spin(evening);
        // With the last free spin the hall's own bet takes the place of the one carried over.
        Assert.Equal(("", "1,000"), (Bets.Payer, Bets.BetText!.Text));
        evening.AssertSameAsServer();
    }

    /// <summary>Free games lie between the voucher's spin and the next one.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Automatic_spins_end_with_the_voucher_that_has_brought_free_games(int spins)
    {
        using var evening = new Evening(server: Evening.ServerWhere(Games.Dunmora, static first => first.FreeGames > 0)).EnterLobby();
        Give(evening, new Voucher(0, Games.Dunmora, "betStage3", spins, spins));
        EnterMachine(evening, "Dunmora");
        UseVoucher(evening, "Third bet");
        // Without a count to stop at, it has to be the voucher that ends the automatic spins.
        AutoSpiner.Instance.isStopAtCount = false;
        AutoSpiner.Instance.StartAutoSpin();
        evening.WaitForScene("Dunmora_FreeGame");
        // Set once the free games have begun, so that the second spin of the longer voucher wins
        // nothing and the chips read below can be compared to the end.
        evening.Server.Wish = "nothing";
        evening.WaitForScene("Dunmora_MainGame");
        var chips = PlayerProxy.Instance.PlayerScoreCredit;
        evening.WaitFor("All free spins of this voucher are played.");
        evening.Press("OK");
        // Time enough for another automatic spin to begin; it would be paid with chips and show in
        // the sum.
        evening.Stage.Run(3);
        Assert.Equal((false, chips), (AutoSpiner.Instance.isInAutoSpinState, PlayerProxy.Instance.PlayerScoreCredit));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_lobby_shows_all_vouchers_and_leads_to_their_machines()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        // One voucher for the second hall, one for any machine and one for the first hall. The
        // filters by hall below have to sort them.
        Give(evening, new Voucher(1, Games.Dunmora, "max", 8, 8));
        Give(evening, new Voucher(Voucher.AnyRoom, Voucher.AllGames, "betStage2", 10, 10));
        Give(evening, new Voucher(0, Games.Ostrevy, "min", 5, 5));
        FreeSpinBoxProxy.Instance.OpenBoxActivityPage();
        evening.WaitFor("Ostrevy · Garden Hall");
        Look(evening, "box");
        var box = FreeSpinBoxProxy.Instance;
        box.GetFreeRoomTypePlayListInfo();
        // Asked for by its place in the list: the last row is the voucher for the first hall.
        Assert.Equal(Games.Ostrevy, box.GetShowTypeInfo(box.FreeSpinPlayShowInfoDic.Count - 1)!.gameType);
        evening.Press("Diamond Hall");
        evening.WaitFor("Your VIP level is too low");
        evening.Press("Garden Hall");
        evening.WaitFor("Ostrevy · Garden Hall");
        evening.Press("Play there");
        evening.WaitFor("the hall", () => evening.IsIn("MachineHall_Slot"));
        // The way from the box sets both the title and the hall, 0 being the Garden Hall.
        Assert.Equal((Games.Ostrevy, 0), (PlayerProxy.Instance._PlayerMachineInfo.GameId, PlayerProxy.Instance.BetLevel));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Older_titles_take_vouchers_too()
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, new Voucher(Voucher.AnyRoom, Voucher.AllGames, "betStage2", 2, 2));
        evening.EnterHall("Solquent");
        evening.Press("05");
        evening.WaitForScene("Solquent_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Stage.Run(1);
        evening.Press("Free spins");
        evening.Press("Use");
        evening.WaitFor("FREE 2/2");
        Spin(evening);
        Assert.Equal("FREE 1/2", Bets.Payer);
        evening.AssertSameAsServer();
        evening.Press("Free spins");
        // He gives up the voucher while a spin is left on it, and the machine goes back to his own
        // chips at once.
        evening.Press("Play with my own chips");
        Assert.Equal(("", false), (Bets.Payer, SlotsMachine.Instance.FreeSpin));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_voucher_pays_the_chips_on_a_bet_machine_that_are_worth_its_bet()
    {
        using var evening = new Evening().EnterLobby();
        // The first bet is worth 100 here, which is the sum that the machine asks him to lay down.
        Give(evening, new Voucher(Voucher.AnyRoom, Voucher.AllGames, "betStage1", 1, 1));
        CallerProxy.Instance.Analysis("/machine/9302");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("Ilvasto_MainGame");
        var left = evening.Stage.World.Scenes.FindAll<FreeSpinLeftControl>()[0];
        evening.WaitFor("the voucher", () => left.Entrance.Owner.Active);
        evening.Stage.Run(1);
        Look(evening, "machine");
        FreeSpinBoxProxy.Instance.OpenBoxCurPage();
        evening.Press("Use");
        evening.WaitFor("Lay down 100.");
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        // Read before any chip is laid, so that a stake taken from the player would show at the
        // end.
        var chips = PlayerProxy.Instance.PlayerScoreCredit;
        // Two spots make another sum than the voucher's: one click lays 100, as the cast below
        // shows, so two lay 200 and the cast is refused.
        foreach (var spot in spots.Take(2))
            spot.Item.OnClickIndex();
        evening.Press("CAST!");
        evening.WaitFor("The voucher pays another bet.");
        evening.Press("OK");
        evening.Press("Clear");
        // After clearing, one spot holds just the voucher's 100, and the cast goes through.
        spots[0].Item.OnClickIndex();
        evening.Press("CAST!");
        evening.WaitFor("All free spins of this voucher are played.");
        evening.Press("OK");
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= chips, "the voucher pays");
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_lobby_leads_to_a_cards_machine_and_lets_no_card_grow_beyond_what_its_owner_may_play()
    {
        using var evening = new Evening().EnterLobby();
        // Level 4 in the second hall: he is told that he can't play a better one, and at first he
        // may not even enter that hall.
        Give(evening, new Card(Card.FromPack, Games.Ostrevy, 1, 4));
        evening.Stage.Run(1);
        evening.Press("Cards");
        evening.WaitFor("You can’t play a better card");
        Look(evening, "highest");
        evening.Press("Play there");
        evening.WaitFor("You need level 10");
        evening.Press("OK");
        // Raised in the server's store only. The server has to check the way into the hall again,
        // and not rely on its first refusal.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 10"));
        // Whoever closes the case before the answer has come can ask again.
        evening.Server.Faults.Plan("/api/room/check", Fault.Slow(TimeSpan.FromSeconds(0.5)));
        evening.Press("Play there");
        // The answer takes half a second, so the case is closed before it comes. The second that
        // follows lets it arrive late, and "Play there" has to work again afterwards.
        evening.Stage.World.Scenes.FindAll<Dialog>().Find(static dialog => dialog.Owner.Active)!.Close();
        evening.Stage.Run(1);
        evening.Press("Cards");
        evening.Press("Play there");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("Ostrevy_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        var rules = PropCardProxy.Instance.GameVipRules;
        // Each rule asks for VIP level 9, so the card can't be laid and nobody pays. The old rules
        // are put back below, as the same card has to be accepted then.
        PropCardProxy.Instance.GameVipRules = [.. rules.Select(static _ => 9)];
        Use(evening, "Spin card");
        Assert.Equal("", Bets.Payer);
        evening.Press("OK");
        CloseDialogs(evening);
        PropCardProxy.Instance.GameVipRules = rules;
        Use(evening, "Spin card");
        Assert.Equal((20_000, "A CARD PAYS"), (PayTable.Instance.Bet, Bets.Payer));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Letters_bring_packs_and_scraps_and_those_become_cards()
    {
        using var evening = new Evening().EnterLobby();
        // 100 gold is what the try at the end is paid from. The letter brings 4, 3 and 1 scraps of
        // three kinds.
        evening.Server.House.Do(static turn =>
        {
            turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 100, "test");
            Mails.Send(turn, PlayerProxy.Instance.Id, new Letter("theme.chest", "theme.chestText") { Scraps = [4, 3, 1] });
        });
        CallerProxy.Instance.Analysis("/box");
        evening.Press("Ten spins on the house");
        Look(evening, "mail");
        evening.Press("Collect all");
        evening.WaitFor("★1 Scraps");
        Look(evening, "collected");
        evening.Press("Great!");
        evening.Stage.World.Scenes.FindAll<Dialog>().Find(static dialog => dialog.Owner.Active)!.Close();
        evening.Stage.Run(1);
        Look(evening, "lobby");

        // A pack waits, and no card yet.
        evening.Press("Cards");
        evening.WaitFor("Three cards are in it");
        Look(evening, "packs");
        evening.Press("Open");
        evening.WaitFor("Open the Silver pack?");
        evening.Press("OK");
        evening.WaitFor("Yours!");
        evening.Stage.Run(2);
        Look(evening, "found");
        // Equal cards share an entry, so the counts are added up: a pack holds three cards however
        // many kinds they are.
        Assert.Equal(3, Cards(evening).Sum(static card => card.Count));
        evening.Press("Great!");

        evening.Press("Scraps");
        evening.WaitFor("×4");
        // Of which nobody can say what they become, the last is given back.
        evening.Server.Faults.Plan("/api/bag/composite/makePreview", Fault.Refuse("413"));
        // Six scraps make a card. Three of the first kind and three of the second fill it, so the
        // third kind's plus can't be used any more. The preview for the sixth is refused, that
        // scrap goes back, and "1 more" is shown.
        foreach (var control in evening.Stage.World.Scenes.FindAll<PropCardScrapControl>())
            for (var i = 0; i < 3 && control._Plus.Usable; i++)
                control.PlusClick();
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.WaitFor("1 more", 5);
        // Lays the sixth scrap again, one of the second kind. The fault is used up, so the preview
        // comes this time.
        evening.Stage.World.Scenes.FindAll<PropCardScrapControl>()[1].PlusClick();
        evening.WaitFor("Garden Hall: ★ 2 with 76%");
        Look(evening, "scraps");
        evening.Press("Make a card");
        evening.WaitFor("Yours!");
        evening.Stage.Run(1);
        Look(evening, "made");
        // Three from the pack and one from the scraps.
        Assert.Equal(4, Cards(evening).Sum(static card => card.Count));
        evening.Press("Great!");
        evening.WaitFor("6 more");

        evening.Press("My cards");
        evening.WaitFor("Make it better");
        // Looks at each card once, as a card stays new on the server until it has been selected.
        foreach (var item in evening.Stage.World.Scenes.FindAll<PropCardCardItem>())
            evening.Stage.World.Scenes.FindAll<PropCardCardUI>()[0].SelectedSetData(item.CardData);
        evening.WaitFor("all to be seen", () => Cards(evening).TrueForAll(static card => !card.IsNew), 5);
        evening.Press("Make it better");
        // The try costs 25 of the 100 gold whether it succeeds or not, so the gold and not the
        // card's level shows that it is done.
        evening.WaitFor("the try", static () => PlayerProxy.Instance.Gold == 75);
        Look(evening, "upgrade");
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Goes from the lobby to the machine at place 05 of a title's hall. Cards and vouchers have to
    /// be given before, so that the game finds them when it arrives.
    /// </summary>
    static void EnterMachine(Evening evening, string title)
    {
        evening.EnterHall(title);
        evening.Press("05");
        evening.WaitForScene($"{title}_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Stage.Run(1);
    }

    /// <summary>
    /// Lays the voucher whose bet begins with the given words. Several rows can carry a button
    /// "Use", so the row is found first and its own button pressed by position.
    /// </summary>
    static void UseVoucher(Evening evening, string bet)
    {
        evening.Press("Free spins");
        evening.WaitFor(bet);
        // What was there last time is seen first, and moves when the answer comes.
        evening.Live(0.5);
        var row = evening.Stage.World.Scenes.FindAll<FreeSpinBoxItem>().Find(item => item.Bet.Text.StartsWith(bet))!;
        evening.Press(row.Use.Owner.Position);
        evening.Stage.Run(0.5);
    }

    /// <summary>Plays once, and goes on at a machine in the next hall.</summary>
    static void ChangeHall(Evening evening, string title)
    {
        // The next hall asks for level 10, which is written straight into the server's store.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE player SET level = 10"));
        // This goes through Spin, so a voucher or free spins have to be paying when ChangeHall is
        // called, and one of them is used here.
        Spin(evening);
        evening.Press("Garden Hall");
        evening.Press("Silver Hall");
        evening.Press("Just leave");
        // The scene has the same name in both halls, so only the pay table tells them apart: the
        // next hall's lowest bet is 1000. For a moment there may be no pay table, hence the
        // question whether it exists.
        evening.WaitFor("the other machine", static () => PayTable.IsExist() && PayTable.Instance.SubBets is [1000, ..], 20);
        evening.WaitForScene($"{title}_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
    }

    /// <summary>
    /// Closes what is open in the scenes and gives the dialogs time to go, so that the next press
    /// reaches the machine.
    /// </summary>
    static void CloseDialogs(Evening evening)
    {
        foreach (var dialog in evening.Stage.World.Scenes.FindAll<Dialog>())
            if (dialog.Owner.ActiveInTree)
                dialog.Close();
        evening.Stage.Run(0.5);
    }

    /// <summary>
    /// Plays one spin that costs no chips. The last check fails when the player pays himself and
    /// wins less than his bet, so such spins are pressed directly.
    /// </summary>
    static void Spin(Evening evening)
    {
        var chips = PlayerProxy.Instance.PlayerScoreCredit;
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Press("SPIN");
        evening.WaitFor("the spin", () => evening.IsReady);
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit >= chips, "the voucher pays");
    }

    /// <summary>
    /// Lays a card through the case: opens it, picks the first card that carries the given words
    /// and plays it. A refusal is not noticed here, so the caller has to look at the payer or wait
    /// for the message.
    /// </summary>
    static void Use(Evening evening, string card)
    {
        evening.Stage.Run(1);
        evening.Press("Cards");
        evening.WaitFor("Play it", 6);
        evening.Press(card);
        Look(evening, "case");
        evening.Press("Play it");
        evening.Stage.Run(0.5);
    }

    /// <summary>
    /// Reads the case from the server's store and not from the game's copy, so it shows what has
    /// really been spent or won.
    /// </summary>
    static List<Card> Cards(Evening evening)
    {
        List<Card> cards = [];
        evening.Server.House.Do(turn =>
        {
            cards = CardCase.Of(turn, PlayerProxy.Instance.Id).Cards;
        });
        return cards;
    }

    /// <summary>
    /// Puts the cards into the player's case within one turn of the server; Keep comes last, so
    /// that the case is stored with all of them.
    /// </summary>
    static void Give(Evening evening, params Card[] cards) =>
        evening.Server.House.Do(turn =>
        {
            var own = CardCase.Of(turn, PlayerProxy.Instance.Id);
            foreach (var card in cards)
                own.Put(card);
            own.Keep(turn, PlayerProxy.Instance.Id);
        });

    static void Give(Evening evening, Voucher voucher) =>
        evening.Server.House.Do(turn => Vouchers.Give(turn, PlayerProxy.Instance.Id, voucher));

    /// <summary>
    /// Lets movements on the screen run for a moment before the picture is taken. Callers rely on
    /// that time too, as the game goes on meanwhile.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.8);
        evening.Stage.SavePicture($"out/cards-{name}.png");
    }
}
