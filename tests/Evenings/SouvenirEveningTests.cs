/*
 * Plays two evenings through the game's own buttons: one turns a souvenir into gold with codes
 * sent to a phone, the other lights red dots and checks that looking puts them out. The server
 * runs inside the evening, so its store can be filled or read directly through House.Do, and its
 * Outbox supplies the codes. The proxies are static and are read only after the evening has
 * brought the player into the game. A change in the store is not seen by itself: getLight is
 * called before a dot is expected.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class SouvenirEveningTests
{
    [Fact]
    public void A_souvenir_becomes_gold_with_a_code_that_goes_to_the_phone()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/entity");
        evening.WaitFor("From the house");
        Look(evening, "list");
        // Goes to the other list and back, so the souvenir is shown to be missing among the
        // changed ones and still there among the kept ones.
        evening.Press("Changed");
        Assert.False(evening.Sees("From the house"));
        evening.Press("Kept for you");
        evening.WaitFor("From the house");
        evening.Press("Link phone");
        evening.Write("Phone number", "5551234567");
        evening.Press("Send code");
        Type(evening, 1);
        evening.Press("Link");
        evening.Press("Change to gold");
        // Whoever closes the window comes back to the code that he has.
        evening.WaitFor("A code went to your phone.");
        evening.Press(Engine.Key.Escape);
        evening.Press("Change to gold");
        evening.Press("OK");
        // The second message is the one that was sent before Escape. Pressing the button again
        // must not send a third, because Type waits for exactly two.
        Type(evening, 2);
        Look(evening, "code");
        // Read before the click, so that the rise of 20,000 is measured from what he already had.
        var gold = PlayerProxy.Instance.Gold;
        // The button that led to this window bears the same words, so the last active one is
        // picked by hand instead of pressing by text.
        evening
            .Stage.World.Scenes.FindAll<Engine.Button>()
            .FindLast(static button => button.Owner.ActiveInTree && button.TextOf()?.Text == "Change to gold")!
            .Click();
        evening.WaitFor("the gold", () => PlayerProxy.Instance.Gold == gold + 20_000);
        evening.WaitFor("The gold is yours.");
        Look(evening, "gold");
        evening.Press("Great!");
        evening.WaitFor("Nothing here yet");
        evening.Press("Changed");
        evening.WaitFor("Changed into gold on");
        Look(evening, "changed");
        var (row, sent) = (evening.Stage.World.Scenes.FindAll<ReceiveAwardItem>()[0], "");
        row._OnSendTime.Add(time => sent = time);
        row.GetEntityData(0);
        row.ShowSendTime();
        Assert.Equal(ReceiveAwardProxy.Instance._entityDatas[0].SendTime, sent);
        // Without this the comparison above would also pass if both times were empty.
        Assert.NotEmpty(sent);
        // A row that has warned of another souvenir's end is calm again, and one without an end says how it stands.
        var state = row.Owner.Children.First(static part => part.Name == "State").Get<Engine.Label>()!;
        // Taken before the warning is raised, as it is what the row must come back to.
        var calm = state.Style;
        row._OnNoticeTimeOut.Raise(true);
        // The copy made by "with" leaves the proxy's own entry as it was, so the check against the
        // server below still holds.
        row.Initialize(ReceiveAwardProxy.Instance._entityDatas[0] with { Transform = "Y", LastLogState = "souvenir.won", ExpireTime = "" });
        Assert.Equal((calm, "Kept for you"), (state.Style, state.Text));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Red_dots_shine_until_the_player_has_looked_also_where_the_house_waits_to_be_told()
    {
        using var evening = ThemeEveningTests.InWeekOf(Seasons.BoardWalk);
        evening.WaitFor("Shore");
        // Written straight into the table, so the game has to ask for its lights again before the
        // dot can show.
        evening.Server.House.Do(static turn =>
            turn.Store.Run(
                $"INSERT INTO souvenir (uid, type, gameId, reason, gold, at) VALUES ({PlayerProxy.Instance.Id}, 'cap', '', 'souvenir.win', 1, {turn.Now})"
            )
        );
        evening.Stage.World.Scenes.FindAll<MeLightProxy>()[^1].getLight();
        var entrance = evening.Stage.World.Scenes.FindAll<Entrance>().Find(static one => one.Owner.Name == "To menu")!;
        evening.WaitFor("the menu's dot", () => entrance.Dot.Active);
        entrance.Button.Click();
        evening.WaitFor("Souvenirs");
        Look(evening, "menu");
        // Found while the menu is open and kept, because IsMarked looks at its children again
        // after the menu was left.
        var entry = evening.Stage.World.Scenes.FindAll<Engine.Button>().Find(static button => button.TextOf()?.Text == "Souvenirs")!;
        Assert.True(IsMarked());
        evening.Press("Souvenirs");
        evening.WaitFor("For a very large win");
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.WaitFor("both dots to go", () => !entrance.Dot.Active && !IsMarked());

        (string Dot, Action Look)[] dots =
        [
            ("box", CallerProxy.Instance.OpenBox),
            ("entity", CallerProxy.Instance.OpenEntity),
            ("bag", CallerProxy.Instance.OpenBagSystem),
            ("achievement", AchievementProxy.Instance.InitializeSelf),
            ("giftMessage", GiftProxy.Instance._OnShowLayout.Raise),
            ("giftLog", GiftProxy.Instance._OnShowLayout.Raise),
            ("petCulture", () => Visit("culture")),
            ("petAlbum", () => Visit("album")),
            ("petTreasureHunter", () => Visit("treasureHunt")),
            ("petGift", () => Visit("gift")),
            ("monopoly", MonopolyProxy.Instance.CheckSpinning),
            ("monopolyLog", () => Walk("📜")),
            ("collectionBook", () => Walk("📖")),
        ];
        // The dot's name goes along as the assertion's message, so that a failure says which of
        // them stayed lit.
        foreach (var (dot, look) in dots)
        {
            LookAt(dot, look);
            Assert.False(IsKept(dot), dot);
        }

        // Where the answer only says that it was done, the dot goes out all the same.
        LookAt("giftLog", () =>
        {
            // Checked inside the look, when getLight has already run, so the last check can't pass
            // on a light that never came on.
            Assert.True(PlayerProxy.Instance.PlayerRedDotData.giftLog);
            // The reply loses its "light" part, so the game can't read the new state from it and
            // has to clear the flag by itself.
            evening.Server.Faults.Plan("/api/me/light", Fault.Reword(static reply => reply.Remove("light")));
            evening.Stage.World.Scenes.FindAll<MeLightProxy>()[^1].closeLight("giftLog");
        });
        Assert.False(PlayerProxy.Instance.PlayerRedDotData.giftLog);

        // A look alone takes no gift.
        evening.Server.House.Do(static turn =>
            turn.Store.Run(
                $"INSERT INTO gift (sender, receiver, gold, fee, status, at) VALUES ('1000001', {PlayerProxy.Instance.Id}, 20000, 0, '0', {turn.Now})"
            )
        );
        LookAt("giftMessage", GiftProxy.Instance._OnShowLayout.Raise);
        // The same look put this dot out in the table above. Now an open gift waits, and the dot
        // stays.
        Assert.True(IsKept("giftMessage"));
        Assert.Empty(evening.Stage.Errors);

        bool IsMarked() => entry.Owner.Children.Any(static child => child.Name == "Dot" && child.Active);

        // Lights the dot on the server, has the game read it, runs the look and then clears the
        // screen. The stage has to run between these steps so that calls and windows can follow.
        void LookAt(string dot, Action look)
        {
            evening.Server.House.Do(turn =>
            {
                var lit = turn.Store.Load<Lights.Lit>(PlayerProxy.Instance.Id);
                lit.Tested.Add(dot);
                turn.Store.Save(PlayerProxy.Instance.Id, lit);
            });
            evening.Stage.World.Scenes.FindAll<MeLightProxy>()[^1].getLight();
            evening.Stage.Run(1);
            look();
            evening.Stage.Run(2);
            // The condition itself presses Escape whenever it is asked, since the looks leave
            // different numbers of windows open.
            evening.WaitFor("the lobby again", () =>
            {
                evening.Press(Engine.Key.Escape);
                return !evening.Stage.World.Scenes.FindAll<Dialog>().Exists(static dialog => dialog.Owner.ActiveInTree);
            });
            evening.Stage.Run(1);
        }

        // As a tester lights one: whatever has become of it, it shines until the game says that it was looked at.
        bool IsKept(string dot)
        {
            var isKept = false;
            // The callback returns nothing, so the answer is carried out in the captured variable.
            evening.Server.House.Do(turn => isKept = turn.Store.Load<Lights.Lit>(PlayerProxy.Instance.Id).Tested.Contains(dot));
            return isKept;
        }

        void Visit(string room)
        {
            CallerProxy.Instance.OpenPetSystem();
            evening.Stage.Run(1);
            evening.Stage.World.Scenes.FindAll<PetSystemUIManager>()[0].Enter(room);
        }

        void Walk(string door)
        {
            MonopolyProxy.Instance.CheckSpinning();
            evening.Stage.Run(1);
            evening
                .Stage.World.Scenes.FindAll<Engine.Button>()
                .Last(button => button.Owner.ActiveInTree && button.Owner.Name == door)
                .Click();
        }
    }

    /// <summary>The last code that went out, into the open window's field.</summary>
    static void Type(Evening evening, int messages)
    {
        evening.WaitFor("the message", () => evening.Server.Outbox.Messages.Count == messages);
        // Strings together every digit of the text: "Code 12 34" would give 1234. A message with
        // any other number in it would spoil the code.
        evening.Write("Code", string.Concat(evening.Server.Outbox.Messages[^1].Text.Where(char.IsAsciiDigit)));
    }

    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/souvenirs-{name}.png");
    }
}
