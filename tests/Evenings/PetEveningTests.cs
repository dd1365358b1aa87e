/*
 * Walks a player through the pet screens of a staged client that talks to its own play server. A
 * test enters the lobby, presses what can be seen, waits for a text or a condition, and compares
 * PlayerProxy or the scene with what the server should have granted. Time that would take minutes
 * or hours is skipped on the server's clock. Give writes stones and pets straight into the
 * server's store, so it has to run before the client opens the screen that reads them. Look saves
 * a picture for somebody to look at; no test compares it with anything.
 */
using System.Text.Json.Nodes;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class PetEveningTests
{
    /// <summary>The red dot that has led him here is that of one room.</summary>
    [Theory]
    [InlineData(false, "gift")]
    [InlineData(true, "culture")]
    public void Whoever_comes_in_finds_himself_where_something_waits_for_him(bool isAlsoInFirst, string room)
    {
        using var evening = new Evening().EnterLobby();
        string[] rooms = ["culture", "album", "explore", "treasureHunt", "lottery", "bag", "gift"];
        // Explore and gift are lit in both cases, and culture is lit if isAlsoInFirst is true.
        // With false the gift room has to be open although explore stands before it in the list,
        // so taking the first light from the left would fail here. With true, culture has to win
        // over both.
        var data = rooms.Select(title => new { title, status = title is "explore" or "gift" || (title == "culture" && isAlsoInFirst) });
        // Planned before Pets is pressed, because opening the screen is what asks for this answer.
        evening.Server.Faults.Plan("/api/PetSystemMainUI", Fault.Say(new { data }));
        evening.Press("Pets");
        // The seven tabs have to be there before one is looked for, and the half second after that
        // lets the choice of a room settle. Asked too early, Find could return null or a tab that
        // is about to be left.
        evening.WaitFor("the rooms", () => evening.Stage.World.Scenes.FindAll<PetSystemSingleStepCtrl>().Count == rooms.Length);
        evening.Stage.Run(0.5);
        var open = evening.Stage.World.Scenes.FindAll<PetSystemSingleStepCtrl>().Find(static tab => tab.Get<Engine.Toggle>()!.IsOn);
        Assert.Equal(room, open!.Title);
    }

    [Fact]
    public void The_first_egg_hatches_the_same_evening_and_its_pet_is_in_the_album()
    {
        // This follows one egg from the nest to the album and on to the letter about the first
        // pet. The steps build on each other, so a wait that fails in the middle usually points at
        // the step just before it.
        using var evening = new Evening().EnterLobby();
        evening.Press("Pets");
        evening.WaitFor("Put in an egg");
        Look(evening, "nests");
        evening.Press("Put in an egg");
        evening.WaitFor("Potential 100");
        Look(evening, "picker");

        // Another egg gets the nest that is best for it, also where a server tells the eggs once more with the nests.
        evening.Server.Faults.Plan("/api/petSystem/culture/diskList", Fault.Reword(static reply => reply["eggList"] = new JsonArray()));
        // "Potential 100" may still stand there from the egg before, so that text alone proves
        // nothing. What shows that the choice has moved is the toggle of the nest with the egg's
        // own colour.
        foreach (var color in (string[])["green", "blue", "red"])
        {
            // Thing searches the scene anew for each press, so an answer that rebuilds the lists
            // leaves no stale object in the test's hands.
            evening.Press(Thing($"egg-{color}").Owner.Position);
            evening.WaitFor("its own nest", () => Thing($"nest-{color}").Toggle.IsOn && evening.Sees("Potential 100"));
        }

        evening.Press("Hatch it");
        evening.Press("OK");
        evening.WaitFor("Look after it");
        // The light has to be seen going out here, otherwise the wait for it further down, once
        // the egg is ready, would be met at once by a light that had never changed.
        evening.WaitFor("the tab's light to go out", () => !evening.Stage.World.Scenes.FindAll<PetSystemSingleStepCtrl>()[0].Dot.Active);
        evening.Press("Look after it");
        evening.WaitFor("Give it up");
        Look(evening, "egg");
        // Whoever thinks about it for too long loses nothing.
        evening.Press("Give it up");
        // The question is left open on purpose while the clock moves on. Nobody answers it, and
        // still "Open it!" has to appear, so the ripe egg must win over the pending question.
        evening.WaitFor("The egg will be gone");
        evening.Server.Clock.Advance(TimeSpan.FromMinutes(1));
        evening.WaitFor("the egg to be ready", () => evening.Sees("Open it!"), 60);
        Look(evening, "ready");
        evening.WaitFor("the tab's light", () => evening.Stage.World.Scenes.FindAll<PetSystemSingleStepCtrl>()[0].Dot.Active, 5);
        evening.Press("Open it!");
        evening.WaitFor("Welcome!");
        Look(evening, "born");
        evening.Press("Welcome!");
        evening.Press("Album");
        evening.WaitFor("You have 1");
        Look(evening, "album");

        // The button is reached through the tree, not by a text: the first button in the panel of
        // the first active dialog. Dialogs that are hidden stay in the scene and are found as
        // well, hence the check of ActiveInTree. A button put before this one in the panel would
        // be pressed instead.
        evening.Press(
            evening
                .Stage.World.Scenes.FindAll<Dialog>()
                .Find(static dialog => dialog.Owner.ActiveInTree)!
                .Panel.Find<Engine.Button>()!
                .Owner.Position
        );
        evening.Press(evening.Stage.World.Scenes.Find("To mail.title")!.Position);
        evening.WaitFor("Your first pet!");
        evening.Press("Collect all");
        evening.WaitFor("This was in your mail");
        evening.Stage.Run(1);
        Look(evening, "letter");
        Assert.Empty(evening.Stage.Errors);

        // Matches the beginning of the id, so "egg-green" also finds an id that goes on after the
        // colour, and the first match is taken. If there is none, the result is null in spite of
        // the exclamation mark, and the caller fails when it reads a member.
        PetSystemItemCtrl Thing(string id) =>
            evening
                .Stage.World.Scenes.FindAll<PetSystemItemCtrl>()
                .Find(thing => thing.PetSystemItemData.id.StartsWith(id, StringComparison.Ordinal))!;
    }

    [Fact]
    public void Spins_find_keys_keys_open_chests_and_finds_make_stones()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Pets");
        // 510 spins are 20 full rounds of 25 and 10 over. The 10 is what "10 / 25" shows below,
        // and the keys stand at 21, one more than the full rounds.
        evening.Count(new Play("1011", 0, 100, 0, IsFree: false), 25 * 20 + 10);
        evening.Press("Explore");
        evening.WaitFor("10 / 25");
        Look(evening, "explore");
        Assert.Equal(21, PlayerProxy.Instance.PetTreasureKey);
        evening.Press("Open all");
        evening.WaitFor("Found!");
        evening.Stage.Run(1);
        Look(evening, "found");
        evening.Press("Great!");
        Assert.Equal(0, PlayerProxy.Instance.PetTreasureKey);
        // The third tab's light has to go out once the last key is spent, without the player
        // leaving the room.
        evening.WaitFor("the tab's light to go out", () => !evening.Stage.World.Scenes.FindAll<PetSystemSingleStepCtrl>()[2].Dot.Active);
        evening.Press("Make");
        evening.WaitFor("stones: make 1?");
        evening.Press("OK");
        // Which colour comes out is left open, so the three are added up. The sum must be exactly
        // 1, which also means that the chests alone have brought no finished stone.
        evening.WaitFor("a stone", static () =>
            PlayerProxy.Instance.BlueStone + PlayerProxy.Instance.RedStone + PlayerProxy.Instance.GreenStone == 1
        );
        Look(evening, "stone");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Pets_hunt_for_a_treasure_and_bring_its_chips()
    {
        using var evening = new Evening().EnterLobby();
        // The pets are in the bag before Pets is pressed, so the hunt finds somebody to send when
        // the room is opened.
        Give(evening, (PetBag.Pet, "p02", 2), (PetBag.Pet, "p10", 1), (PetBag.Pet, "p12", 1));
        evening.Press("Pets");
        evening.Press("Treasure hunt");
        evening.WaitFor("Windy Meadow");
        evening.Press(evening.Stage.World.Scenes.FindAll<PetSystemTreasureHuntElementHunter>()[0].Owner.Position);
        evening.WaitFor("Off you go!");
        Look(evening, "who");
        evening.Press("Off you go!");
        evening.WaitFor("the hunter", () =>
            evening.Stage.World.Scenes.FindAll<PetFigure>().Exists(static figure => figure.Owner.ActiveInTree)
        );
        Look(evening, "hunt");
        // Noted after the hunter has left and before the chest is opened, so that the difference
        // at the end is the treasure and nothing else.
        var chips = PlayerProxy.Instance.Chip;
        // Four hours pass on the server alone. Turning to the nests and back makes the client show
        // the hunt anew, now with its chest.
        evening.Server.Clock.Advance(TimeSpan.FromHours(4));
        evening.Press("Nests");
        evening.Press("Treasure hunt");
        evening.WaitFor("Open the chest");
        Look(evening, "full");
        evening.Press("Open the chest");
        evening.WaitFor("has found the treasure");
        Look(evening, "treasure");
        evening.Press("Great!");
        // There is no wait before this check: the 5,000 chips must be in the purse as soon as the
        // treasure's window has been answered.
        Assert.Equal(chips + 5_000, PlayerProxy.Instance.Chip);
        evening.Stage.Run(1);
        Look(evening, "hunted");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Stones_buy_eggs_and_what_is_not_needed_turns_into_mana()
    {
        using var evening = new Evening().EnterLobby();
        Give(evening, (PetBag.Pet, "p02", 3));
        evening.Press("Pets");
        evening.Press("Eggs");
        evening.WaitFor("Choose a colour");
        Look(evening, "lottery");
        evening.Press("10 eggs");
        evening.WaitFor("For your nests");
        evening.Stage.Run(3);
        Look(evening, "eggs");
        // Give has put 100 blue stones there, and ten eggs cost 45 of them: 100 - 45 = 55.
        Assert.Equal(55, PlayerProxy.Instance.BlueStone);
        evening.Press("Great!");
        evening.Press("Any");
        Look(evening, "any");
        evening.Press("Bag");
        evening.Press("×3");
        Look(evening, "bag");
        evening.Press("Turn into mana");
        evening.WaitFor("How many?");
        evening.Press("+");
        Look(evening, "mana");
        evening.Press("OK");
        evening.WaitFor("the mana", static () => PlayerProxy.Instance.ManaStone == 4);
        // The bag is turned to its eggs by calling it, not by a press. The type has to be set
        // first, because SendBagBodyData asks for the things of the type that is set at that
        // moment.
        var bag = evening.Stage.World.Scenes.FindAll<PetSystemBodyIntermediary>()[0];
        bag.SetType("egg");
        bag.SendBagBodyData();
        // The list may still show pets while the answer is under way, so the first active thing
        // has to be an egg before its label counts. The "is var day" part always holds and merely
        // names the date, which is formatted here as the label must show it.
        evening.WaitFor("the day on which each egg goes cold", () =>
            evening.Stage.World.Scenes.FindAll<PetSystemItemCtrl>().Find(static thing => thing.Owner.ActiveInTree) is { } egg
            && egg.PetSystemItemData.group == "egg"
            && UTC.GetDate(egg.PetSystemItemData.expiredTimeStamp, "{0:yyyy/MM/dd}") is var day
            && egg.Owner.FindAll<Engine.Label>().Exists(label => label.Text == day)
        );
        Look(evening, "fresh");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whoever_was_refused_a_look_into_the_bag_is_offered_nothing_of_it_until_he_looks_again()
    {
        // The same turn to the nests is made twice, first refused and then answered. The second
        // time shows that the button was missing because of the refusal, and not because there was
        // nothing to hatch.
        using var evening = new Evening().EnterLobby();
        Give(evening, (PetBag.Pet, "p02", 3));
        evening.Press("Pets");
        evening.Press("Bag");
        evening.WaitFor("×3");
        var bag = evening.Stage.World.Scenes.FindAll<PetSystemBagLayout>()[0];
        Engine.Button[] offers = [bag.BreakDown, bag.Hatch, bag.Hunt, bag.PetRun];
        // Planned after the bag has been seen once, so the pets of that first look are what might
        // wrongly still be offered under the nests.
        evening.Server.Faults.Plan("/api/petSystem/bag", Fault.Refuse("599.001", "Not now"));
        Turn("Nests");
        evening.WaitFor("Not now");
        Assert.DoesNotContain(offers, static button => button.Owner.ActiveInTree);
        Turn("Pets");
        evening.WaitFor("×3");
        Turn("Nests");
        evening.WaitFor("a nest", () => bag.Hatch.Owner.ActiveInTree);

        // "Nests" is also the name of a room's tab, so a press by text could hit the wrong one.
        // The last active toggle with that label is taken, which depends on the order of the
        // scene. A toggle without a label is passed over.
        void Turn(string kind) =>
            evening.Press(
                evening
                    .Stage.World.Scenes.FindAll<Engine.Toggle>()
                    .FindLast(tab => tab.Owner.ActiveInTree && tab.Owner.Find<Engine.Label>()?.Text == kind)!
                    .Owner.Position
            );
    }

    [Fact]
    public void Stones_are_sent_to_another_player()
    {
        using var evening = new Evening().EnterLobby();
        // Without things it gives just the hundred stones of each colour.
        Give(evening);
        evening.Server.House.Do(static turn =>
            turn.Store.Run($"UPDATE player SET level = 5, vip = 1, vipExp = 100 WHERE uid = {PlayerProxy.Instance.Id}")
        );
        // The level was written straight into the store, and the client has heard nothing of it.
        // It has to load the player anew before the gift room is opened.
        evening.Stage.World.Scenes.FindAll<GameStarter>()[0].GetUserDataToPlayerData();
        evening.WaitFor("the level", static () => PlayerProxy.Instance.Level == 5);
        CallerProxy.Instance.Analysis("/petSystem");
        evening.Press("Gifts");
        // Only the phone is missing: whoever links it goes on at once.
        evening.Press("Go there");
        evening.Write("Phone number", "0912345678");
        evening.Press("Send code");
        evening.WaitFor("the message", () => evening.Server.Outbox.Messages.Count > 0);
        // Joins whatever digits the last message holds, so "Code 12 34" would give "1234". A
        // message with any other number in it would spoil the code.
        evening.Write("Code", string.Concat(evening.Server.Outbox.Messages[^1].Text.Where(char.IsAsciiDigit)));
        evening.Press("Link");
        evening.WaitFor("0 / 4");
        evening.Write("Name of the player", "Mira");
        evening.Press("Find");
        evening.WaitFor("the player", () => !evening.Sees("Who shall get your stones?"));
        evening.Press("+");
        evening.Press("+");
        Look(evening, "gift");

        // Another name is another player: nobody gets what was meant for somebody else.
        var name = evening.Stage.World.Scenes.FindAll<Engine.TextField>().Find(static field => field.Owner.ActiveInTree)!;
        // Setting the text is enough to drop the player who was found: the hint has to come back
        // before Find is pressed again. The right name, typed once more, has to be looked up again
        // too.
        name.Text = "Mirax";
        evening.WaitFor("Who shall get your stones?");
        evening.Press("Find");
        evening.WaitFor("No player was found.");
        name.Text = "Mira";
        evening.Press("Find");
        evening.WaitFor("the player", () => !evening.Sees("Who shall get your stones?"));
        evening.Press("Send them");
        evening.Press("OK");
        evening.WaitFor("Your stones have arrived.");
        evening.Press("OK");
        evening.WaitFor("2 / 4");
        Look(evening, "given");
        // Two presses of + were made before the name was changed, and two stones have gone: 100 -
        // 2 = 98. The chosen number therefore outlives the change of name.
        Assert.Equal(98, PlayerProxy.Instance.GreenStone);

        // She gives something back, and that is seen at once.
        evening.Server.Clock.Advance(TimeSpan.FromMinutes(3));
        // 98 green, 100 blue and 100 red make 298, and her one stone makes 299. The sum leaves
        // open which colour she sends.
        evening.WaitFor("her stone", static () =>
            PlayerProxy.Instance.BlueStone + PlayerProxy.Instance.RedStone + PlayerProxy.Instance.GreenStone == 299
        );
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>A hundred stones of each colour, and these things.</summary>
    static void Give(Evening evening, params (string Group, string Id, int Count)[] things) =>
        evening.Server.House.Do(turn =>
        {
            var uid = PlayerProxy.Instance.Id;
            // Stones go through the wallet and things through the bag, both in one turn of the
            // server. The bag is read once, filled in the loop and kept once at the end; a Put
            // after Keep would not be stored.
            foreach (var stone in (Currency[])[Currency.BlueStone, Currency.RedStone, Currency.GreenStone])
                turn.WalletOf(uid).Give(stone, 100, "test");
            var bag = PetBag.Of(turn, uid);
            foreach (var (group, id, count) in things)
                bag.Put(turn, group, id, count);
            bag.Keep(turn, uid);
        });

    static void Look(Evening evening, string name)
    {
        // Half a second lets windows and figures come to rest before the picture is taken. A name
        // that is used twice overwrites the earlier picture.
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture($"out/pets-{name}.png");
    }
}
