/*
 * Walks through gifts of gold from both sides: what a giver must fulfil, the way of a gift until
 * it arrives or is taken back, and what a receiver sees. States that would take long to reach are
 * written straight into the server's store; GetUserDataToPlayerData or getLight then makes the
 * game ask for them. After that the tests press, write and wait like a player, and move the
 * server's clock where the other side has to answer. Open and Look are shared by the tests: one
 * opens the gift window from the lobby, the other lets it settle and saves a picture.
 */
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class GiftEveningTests
{
    [Fact]
    public void A_new_player_is_told_what_he_needs_before_he_can_give()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        Open(evening);
        evening.WaitFor("Link your phone in the settings");
        Look(evening, "conditions");
        Assert.False(evening.Sees("Your last receivers"));
        // The last way is the phone's, the first the store's.
        evening.Press("Go there");
        evening.WaitFor("Send code");
        Assert.False(evening.Sees("Before you can give"));
        Look(evening, "phone-first");
        // All windows are closed first, so that the gift window opens afresh and no text of an
        // older one can satisfy the next wait.
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        Open(evening);
        evening.WaitFor("Reach VIP 1");
        // Found by its object's name, as several ways can bear the same words. Find gives the
        // first active one, the store's, while the press on the words above led to the phone.
        evening.Press(
            evening
                .Stage.World.Scenes.FindAll<Zelk.Engine.Button>()
                .Find(static button => button.Owner.ActiveInTree && button.Owner.Name == "Button mail.go")!
                .Owner.Position
        );
        evening.WaitFor("Ways to pay");

        // Another server wants more of a level, and nothing else.
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        // Only a level is asked for here, so the conditions on VIP and phone must vanish from the
        // list.
        PlayerProxy.Instance.TrxCondition = new() { ["lv"] = 12 };
        Open(evening);
        evening.WaitFor("Reach level 12");
        Assert.False(evening.Sees("Reach VIP") || evening.Sees("Link your phone in the settings"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Whoever meets somebody can give him something, but beside a game he hears where.</summary>
    [Fact]
    public void Another_players_page_leads_to_a_gift_from_the_wheel_and_says_at_a_machine_where_else()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/luckywheel");
        evening.WaitForScene("LuckyWheel");
        Give();
        evening.WaitFor("Before you can give");
        Look(evening, "wheel");
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        Give();
        evening.WaitFor("Gifts can be sent from the lobby and the halls only.");
        Assert.Empty(evening.Stage.Errors);

        // Takes the same steps in both scenes; only what follows the press on Gift differs. The
        // scene's name keeps the two pictures apart.
        void Give()
        {
            OtherProfileWindow.Open("1000003");
            evening.WaitFor("Add friend");
            Look(evening, $"page-{evening.Scene}");
            evening.Press("Gift");
        }
    }

    [Fact]
    public void A_gift_goes_the_whole_way_with_a_new_password_and_another_one_is_taken_back()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            // Level, VIP and phone together fulfil what the window asks of a giver, so the form
            // with the receivers opens instead of the conditions.
            turn.Store.Run(
                $"UPDATE player SET level = 5, vip = 1, vipExp = 100, phone = '+886912345678' WHERE uid = {PlayerProxy.Instance.Id}"
            );
            turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 1_000_000, "test");
        });
        // The store was changed behind the game's back, so the game must fetch its data again. The
        // wait for the verified phone shows that they have come.
        evening.Stage.World.Scenes.FindAll<GameStarter>()[0].GetUserDataToPlayerData();
        evening.WaitFor("the phone", static () => PlayerProxy.Instance.GetTelStatus == PhoneBindRequest.Verified);
        Open(evening);
        evening.WaitFor("Your last receivers");
        evening.Write("Name or ID", "Mira");
        evening.Press("Find");
        evening.WaitFor("ID 1000001");
        Send("60000");
        evening.WaitFor("Waits for a yes");
        // 1,000,000 less the gift of 60,000 and a fee of 5,400, which is 9 percent. Both are taken
        // at once, before the receiver has said yes.
        Assert.Equal(934_600, PlayerProxy.Instance.Gold);
        evening.Press("Give");
        evening.WaitFor("934,600");
        evening.Press("On the way");
        evening.Press("Cancel");
        evening.WaitFor("Shall these 60,000 gold go back to the giver?");
        evening.Press("OK");
        evening.WaitFor("The gift was cancelled.");
        // The full million is back, so cancelling returns the fee as well.
        evening.WaitFor("the gold to come back", static () => PlayerProxy.Instance.Gold == 1_000_000);

        // Another player's page leads here, too.
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        OtherProfileWindow.Open("1000002");
        evening.Press("Gift");
        evening.WaitFor("ID 1000002");
        Send("50000");
        evening.WaitFor("Waits for a yes");
        // The receiver answers by himself once ten seconds have passed on the server's clock.
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.WaitFor("Accepted: your turn");
        evening.WaitFor("says yes to your gift.");
        Look(evening, "open");
        evening.Press("Confirm");
        evening.WaitFor("Is it really you?");
        Look(evening, "how");
        evening.Press("Gift password");
        evening.Press("Set a new password");
        evening.Press("Send code");
        evening.WaitFor("The code is on its way");
        Look(evening, "phone");
        // Joins all digits of the newest message, so that message may hold no number besides the
        // code.
        evening.Write("Code", string.Concat(evening.Server.Outbox.Messages[^1].Text.Where(char.IsAsciiDigit)));
        evening.Press("Go on");
        evening.WaitFor("New gift password");
        // Four letters are too few; the refusal names 6 as the least.
        evening.Write("Gift password", "brie");
        evening.Write("The same again", "brie");
        var input = evening.Stage.World.Input;
        Enter();
        evening.WaitFor("Gift passwords have 6 to 20 characters.");
        evening.Press("OK");
        evening.Stage.Run(0.5);
        // Has just the six letters needed. It is typed over the refused word without wiping it
        // out, first where the focus is, then in the field before it by Shift+Tab.
        input.Type("cheese");
        input.KeyDown(Engine.Key.Tab, Engine.KeyModifiers.Shift);
        input.Type("cheese");
        evening.Stage.Step();
        Look(evening, "password");
        evening.Press("Save");
        evening.WaitFor("Set a new password");
        evening.Stage.Run(0.5);
        // A wrong one needn't be wiped out, dot by dot.
        evening.Write("Gift password", "cheddar");
        Enter();
        evening.WaitFor("That is not your gift password.");
        evening.Press("OK");
        evening.Stage.Run(0.5);
        // Typed straight in again: the focus must have come back to the field, and the wrong word
        // must give way.
        input.Type("cheese");
        Enter();
        evening.WaitFor("has your gift.");
        evening.Press("OK");
        evening.Press("Finished");
        evening.WaitFor("Arrived");
        Look(evening, "old");
        evening.Press("Frozen gold");
        evening.WaitFor("None of your gold is frozen.");
        evening.AssertSameAsServer();
        // The cancelled gift has left no trace: 1,000,000 less 50,000 and its fee of 4,500.
        Assert.Equal(945_500, PlayerProxy.Instance.Gold);
        Assert.Empty(evening.Stage.Errors);

        void Enter()
        {
            input.KeyDown(Engine.Key.Enter);
            input.KeyUp(Engine.Key.Enter);
        }

        // Fills in the amount, waits for the fee to be told and confirms the question that it
        // comes on top. The receiver must have been chosen before.
        void Send(string amount)
        {
            evening.Write("How much gold?", amount);
            evening.WaitFor("Fee");
            Look(evening, "give");
            // Looked up by the object's name, since "Give" is also the word of a tab that this
            // test presses.
            evening.Press(
                evening
                    .Stage.World.Scenes.FindAll<Zelk.Engine.Button>()
                    .Find(static button => button.Owner.Name == "Button gift.send")!
                    .Owner.Position
            );
            evening.WaitFor("comes on top");
            evening.Press("OK");
        }
    }

    /// <summary>The receiver no longer wants it while the sender proves who he is.</summary>
    [Theory]
    [InlineData("Code to my phone", "Code", "123456")]
    [InlineData("Gift password", "Gift password", "cheese")]
    public void Nobody_is_left_before_a_gift_that_has_ended(string way, string field, string proof)
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            turn.Store.Run(
                $"UPDATE player SET level = 5, vip = 1, vipExp = 100, phone = '+886912345678' WHERE uid = {PlayerProxy.Instance.Id}"
            );
            // Status '1' is a gift that the receiver has accepted and the sender must still
            // confirm, so the window offers Confirm at once.
            turn.Store.Run(
                $"INSERT INTO gift (sender, receiver, gold, fee, status, at) VALUES ({PlayerProxy.Instance.Id}, '1000001', 20000, 0, '1', {turn.Now})"
            );
        });
        evening.Stage.World.Scenes.FindAll<GameStarter>()[0].GetUserDataToPlayerData();
        evening.WaitFor("the phone", static () => PlayerProxy.Instance.GetTelStatus == PhoneBindRequest.Verified);
        Open(evening);
        evening.Press("On the way");
        evening.Press("Confirm");
        evening.Press(way);
        evening.Write(field, proof);
        // The gift ends while the sender already stands before the proof. The test sets no
        // password and reads no code, so the message expected below must come from the gift's
        // state, not from a wrong proof.
        evening.Server.House.Do(static turn => turn.Store.Run($"UPDATE gift SET status = '4'"));
        // The last active button of that name is taken, so that hidden ones aren't pressed.
        evening.Press(
            evening
                .Stage.World.Scenes.FindAll<Zelk.Engine.Button>()
                .FindLast(static button => button.Owner.ActiveInTree && button.Owner.Name == "Button gift.prove")!
                .Owner.Position
        );
        evening.WaitFor("This gift is no longer on its way.");
        evening.Press("OK");
        evening.WaitFor("No gift is on its way.");
        // What he has typed must not stay in sight after he was sent back to the list.
        Assert.False(evening.Sees(proof));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_new_player_who_may_not_give_takes_what_he_is_given_even_if_he_only_looks_at_first()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        // Status '0' still waits for the receiver's yes, which is this player's here.
        evening.Server.House.Do(static turn =>
            turn.Store.Run(
                $"INSERT INTO gift (sender, receiver, gold, fee, status, at) VALUES ('1000001', {PlayerProxy.Instance.Id}, 20000, 0, '0', {turn.Now})"
            )
        );
        evening.Stage.World.Scenes.FindAll<MeLightProxy>()[0].getLight();
        // The first look closes the window without an answer. The light must still be on in the
        // second, and the gift must still be offered.
        for (var look = 0; look < 2; look++)
        {
            evening.WaitFor("the light", static () => PlayerProxy.Instance.PlayerRedDotData.giftMessage);
            Open(evening);
            evening.WaitFor("For you!");
            if (look == 0)
                evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
            evening.Stage.Run(1);
        }

        evening.Press("Accept");
        evening.WaitFor("the answer", static () => !PlayerProxy.Instance.PlayerRedDotData.giftMessage);
        evening.Stage.World.Scenes.FindAll<Dialog>().ForEach(static dialog => dialog.Close());
        evening.Stage.Run(1);
        Open(evening);
        evening.WaitFor("Waits for the sender");
        // Now the sender's confirmation is due, and it needs the same ten seconds as a receiver's
        // yes.
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(10));
        evening.WaitFor("the gold", static () => PlayerProxy.Instance.Gold == 20_000);
        evening.WaitFor("20,000 gold from Mira is yours now.");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_gift_that_arrives_during_a_spin_is_seen_after_it()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Spin();
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.Stage.Run(0.3);
        // Accepted ten seconds ago, so the sender's confirmation is already due, and one more
        // second on the clock is enough to bring it during the spin.
        evening.Server.House.Do(static turn =>
            turn.Store.Run(
                $"INSERT INTO gift (sender, receiver, gold, fee, status, at) VALUES ('1000001', {PlayerProxy.Instance.Id}, 20000, 0, '1', {turn.Now - 10})"
            )
        );
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(1));
        evening.WaitFor("the gift", static () => PlayerProxy.Instance.Gold == 20_000);
        // Checked in the moment when the gold is first seen: had it shown while the reels were
        // turning, this would still be true and fail.
        Assert.False(GameProxy.IsInSloting);
        evening.AssertSameAsServer();
    }

    /// <summary>
    /// Expects the lobby, where the entrance stands; elsewhere the search finds nothing and the
    /// test breaks off here.
    /// </summary>
    static void Open(Evening evening)
    {
        evening.Press(
            evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To gift.title")!.Owner.Position
        );
        // Before it grows, the window stands still for a moment, and nothing in it is where it will be.
        evening.Stage.Run(0.4);
    }

    /// <summary>
    /// A second is enough for the windows here to come to rest before the picture is taken.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(1);
        evening.Stage.SavePicture($"out/gift-{name}.png");
    }
}
