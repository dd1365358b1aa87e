/*
 * Plays evenings in which a player gets letters and daily presents, opens the box and takes what
 * is in them, with the server and the game driven from the same test. Typically a test enters the
 * lobby, has the house send letters within a server turn, and opens the box through "/box". It
 * then presses what is on the screen or calls a request directly, and compares texts, purse and
 * letter list. Answers take time, so a WaitFor or Run usually stands between an action and the
 * check of what it did. The tests share no fields, but they read the game through static Instance
 * objects, and do so after EnterLobby.
 */
using System.Text.Json.Nodes;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class MailTests
{
    [Fact]
    public void What_lies_in_a_letter_is_paid_once_and_the_letter_goes_when_the_player_wants()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        // Taken before anything is collected, so that the check further down measures the gain of
        // 50,000 and doesn't depend on what the player starts with.
        var chips = PlayerProxy.Instance.Chip;
        CallerProxy.Instance.Analysis("/box");
        evening.WaitFor("Welcome to the house!");
        evening.Press("Welcome to the house!");
        evening.WaitFor("Take off your coat");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail.png");
        evening.Press("Collect all");
        evening.WaitFor("This was in your mail");
        evening.Press("Great!");
        Assert.Equal(chips + 50_000, PlayerProxy.Instance.Chip);
        // Asks past the buttons for a letter that is already empty. Collecting must have left the
        // letter in the list, or the index 0 would throw here. The answer has to be a message and
        // no second payment.
        evening.Stage.World.Scenes.FindAll<MailRequest>()[0].MailCollectRequest(MailProxy.Instance.MailDataList[0].id);
        evening.WaitFor("There is nothing left in it.");
        evening.AssertSameAsServer();
        // Emptied letters stay until this is pressed, and they go only after the question has been
        // answered with OK.
        evening.Press("Delete all");
        evening.Press("OK");
        evening.WaitFor("No mail.");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_letter_can_ask_the_player_to_take_part()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        // Letters are sent inside a turn of the house, which Mails.Send needs as its first
        // argument. JoinTickets = 3 comes back in "3 tickets are yours.", and Page = "bets" is
        // where "Go there" leads at the end.
        evening.Server.House.Do(static turn =>
            Mails.Send(
                turn,
                PlayerProxy.Instance.Id,
                new("invite.title", "invite.text")
                {
                    Kind = "special",
                    Picture = "question",
                    Page = "bets",
                    JoinTickets = 3,
                }
            )
        );
        CallerProxy.Instance.Analysis("/box");
        evening.Press("Take part in our daily question!");
        evening.WaitFor("Every day the house asks something");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail-join.png");
        evening.Press("Take part");
        evening.WaitFor("3 tickets are yours.");
        evening.WaitFor("You take part");
        evening.Press("Go there");
        evening.WaitFor("All tickets make one pot.");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The chest and the voucher are sent together but collected one after the other, since each
    /// has its own window to be looked at. The chips in the chest are what the purse is checked by:
    /// 1,000,000 before the lid is up and 1,020,000 after.
    /// </summary>
    [Fact]
    public void A_chest_opens_before_the_player_and_a_voucher_shows_where_it_pays()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            Mails.Send(
                turn,
                PlayerProxy.Instance.Id,
                new("letter.chest", "letter.chestText")
                {
                    Kind = "treasureBox",
                    TreasureLevel = 3,
                    Chip = 20_000,
                    Diamond = 15,
                    Tickets = 2,
                }
            );
            // The two tens are the spins left and the spins in all, which the window shows as "10
            // free spins" as long as none has been played.
            Mails.Send(
                turn,
                PlayerProxy.Instance.Id,
                new("voucher.letter", "voucher.letterText") { Voucher = new(-1, "all", "max", 10, 10) }
            );
        });
        CallerProxy.Instance.Analysis("/box");
        evening.Press("Open");
        // The purse doesn't tell what is in it before the lid is up.
        evening.WaitFor("the chest", () => evening.Stage.World.Scenes.FindAll<MailChest>().Count > 0);
        // Kept short on purpose. The chest is there but must still be closed, and a longer run
        // would let the purse change rightly and fail the next check.
        evening.Stage.Run(0.3);
        Assert.Equal(1_000_000, PlayerProxy.Instance.Chip);
        evening.WaitFor("20,000");
        evening.WaitFor("the chips", static () => PlayerProxy.Instance.Chip == 1_020_000, 1);
        evening.WaitFor("2");
        Look("chest");
        evening.Press("Great!");
        // Found by its title because the box holds other letters too. That title is the text shown
        // for "voucher.letter", so whoever rewords the text must change it here, or Find gives
        // null and this throws.
        evening
            .Stage.World.Scenes.FindAll<MailRequest>()[0]
            .MailCollectRequest(MailProxy.Instance.MailDataList.Find(static mail => mail.title == "Ten spins on the house")!.id);
        evening.WaitFor("10 free spins");
        Look("voucher");
        // Puts the panel by hand into the state of a voucher with three of ten spins played,
        // without playing them. From these values come "7/10 free spins", "All machines" for the
        // game "all" and "Golden Hall" for room 2.
        evening
            .Stage.World.Scenes.FindAll<MailFreeSpin>()[0]
            .SetFreeSpinData(
                new Dictionary<string, object?>
                {
                    ["gameId"] = "all",
                    ["roomId"] = 2,
                    ["remaining"] = 7,
                    ["total"] = 10,
                }
            );
        evening.WaitFor("7/10 free spins");
        evening.WaitFor("All machines · Golden Hall");
        Look("voucher-begun");
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);

        // Lets movement come to rest before the picture is taken. The picture is only saved, so
        // nothing here fails when it looks different.
        void Look(string name)
        {
            evening.Stage.Run(2);
            evening.Stage.SavePicture($"out/mail-{name}.png");
        }
    }

    /// <summary>The second answer comes while the first chest still shakes.</summary>
    [Fact]
    public void Two_chests_opened_at_once_hide_nothing_of_each_other()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            // The amounts differ so that the sum tells whether both chests were counted: 15 + 4 =
            // 19 diamonds, and the 2 tickets come from the second alone.
            foreach (var (diamonds, tickets) in ((int, int)[])[(15, 0), (4, 2)])
                Mails.Send(
                    turn,
                    PlayerProxy.Instance.Id,
                    new("letter.chest", "letter.chestText")
                    {
                        Kind = "treasureBox",
                        TreasureLevel = 3,
                        Diamond = diamonds,
                        Tickets = tickets,
                    }
                );
        });
        CallerProxy.Instance.Analysis("/box");
        evening.WaitFor("A chest");
        // Nothing runs between the two requests, so both are under way before either chest has
        // opened. FindAll gives a list of its own, which stays whole whatever the answers do to
        // the letters.
        foreach (var mail in MailProxy.Instance.MailDataList.FindAll(static mail => mail.class1 == "treasureBox"))
            evening.Stage.World.Scenes.FindAll<MailRequest>()[0].MailCollectRequest(mail.id);
        evening.WaitFor("Diamonds");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail-two.png");
        // Seeing 15 or 4 alone would mean that one chest had covered the other. "Tickets" proves
        // that the second chest's own kind of thing is shown as well.
        Assert.True(evening.Sees("19") && evening.Sees("Tickets"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Their answers come while he reads what was in the first.</summary>
    [Fact]
    public void What_later_letters_held_waits_until_the_player_has_seen_what_was_in_the_first()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            // Each letter holds one thing that no other letter here holds, so that it can be
            // picked by its content and recognised on the screen: 15 diamonds, 20,000 chips, 11
            // spins, 12 spins.
            Letter[] letters =
            [
                new("letter.chest", "letter.chestText") { Kind = "treasureBox", Diamond = 15 },
                new("letter.chest", "letter.chestText") { Kind = "treasureBox", Chip = 20_000 },
                new("voucher.letter", "voucher.letterText") { Voucher = new(-1, "all", "max", 11, 11) },
                new("voucher.letter", "voucher.letterText") { Voucher = new(-1, "all", "max", 12, 12) },
            ];
            foreach (var letter in letters)
                Mails.Send(turn, PlayerProxy.Instance.Id, letter);
        });
        CallerProxy.Instance.Analysis("/box");
        evening.WaitFor("A chest");
        var request = evening.Stage.World.Scenes.FindAll<MailRequest>()[0];
        // The first window has to be open before the others are asked for, otherwise there would
        // be nothing for them to wait behind.
        Collect(static mail => mail.collectData.diamond > 0);
        evening.WaitFor("Diamonds");
        foreach (
            var which in (Predicate<MailData>[])
                [
                    static mail => mail.collectData.chip == 20_000,
                    static mail => mail.collectData.freespin == 11,
                    static mail => mail.collectData.freespin == 12,
                ]
        )
        {
            Collect(which);
            // Gives each answer time to arrive while the first window is still open, so the order
            // of the requests is also the order of the answers.
            evening.Stage.Run(1);
        }

        // The first window is still the one on top, though three more answers have come in by now.
        Assert.True(evening.Sees("Diamonds"));
        Assert.False(evening.Sees("20,000") || evening.Sees("11 free spins"));
        // The purse tells nothing before its turn either.
        Assert.Equal(1_000_000, PlayerProxy.Instance.Chip);
        // Each press closes one window and brings up the next in the order of collecting. The
        // press after the loop closes the last, which makes four presses for four letters.
        foreach (var next in (string[])["20,000", "11 free spins", "12 free spins"])
        {
            evening.Press("Great!");
            evening.WaitFor(next, 3);
        }

        evening.Press("Great!");
        evening.Stage.Run(0.5);
        // A window left over in the queue, or one shown twice, would still have its button here.
        Assert.False(evening.Sees("Great!"));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);

        // A condition that fits no letter asks for nothing and doesn't fail by itself. The wait
        // for the text that should follow is what notices it.
        void Collect(Predicate<MailData> which)
        {
            foreach (var letter in MailProxy.Instance.MailDataList.FindAll(which))
                request.MailCollectRequest(letter.id);
        }
    }

    [Fact]
    public void All_letters_together_show_everything_that_was_in_them_until_a_key_is_pressed()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            Letter[] letters =
            [
                new("letter.chest", "letter.chestText")
                {
                    // Scraps are counted by stars, beginning with one: [2, 1] means two of ★1 and
                    // one of ★2. That is why "★1 Scraps" is expected below and "★2 Scraps" is not.
                    Diamond = 15,
                    Tickets = 2,
                    CardPack = CardPacks.Gold,
                    Scraps = [2, 1],
                },
                new("voucher.letter", "voucher.letterText") { Voucher = new(-1, "all", "max", 10, 10) },
                new("letter.chest", "letter.chestText") { Egg = "egg-blue-1", Keys = 4 },
                new("letter.chest", "letter.chestText") { Egg = "egg-red-1" },
                new("letter.chest", "letter.chestText") { Egg = "egg-red-1" },
                new("invite.friend", "invite.friendText") { Code = "ZELK-0A1B2C3D" },
            ];
            foreach (var letter in letters)
                Mails.Send(turn, PlayerProxy.Instance.Id, letter);
        });
        CallerProxy.Instance.Analysis("/box");
        evening.Press("Collect all");
        // None of the letters sent here holds chips. The 50,000 are those of the welcome letter,
        // which is in the box already.
        foreach (var thing in (string[])["50,000", "Diamonds", "Free spins", "Tickets", "Eggs", "★1 Scraps", "Gift code ZELK-0A1B2C3D"])
            evening.WaitFor(thing, 5);
        // Where there is only one, its name says so.
        Assert.NotEqual(evening.PlaceOf("Eggs"), evening.PlaceOf("Egg"));
        Assert.False(evening.Sees("★2 Scraps"));
        evening.Stage.Run(2);
        evening.Stage.SavePicture("out/mail-all.png");
        // The key may close only the window with the contents. The box beneath it must stay, which
        // "Collect all" shows two checks further on.
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Run(0.3);
        Assert.False(evening.Sees("Great!"));
        Assert.True(evening.Sees("Collect all"));
        // A code can be read later, too.
        evening.Press("A present for a friend");
        evening.WaitFor("Gift code ZELK-0A1B2C3D");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail-code.png");
        // What is too much for him stays there, and he is told so.
        evening.Server.House.Do(static turn =>
            Mails.Send(turn, PlayerProxy.Instance.Id, new("letter.chest", "letter.chestText") { Diamond = Mails.MostDiamonds + 1 })
        );
        // The letter holds one diamond more than the most a player may have, so it is too much
        // whatever he carries. In the game's list such a letter has -1 in place of its amount.
        evening.WaitFor("a full letter", static () =>
            MailProxy.Instance.MailDataList.Exists(static mail => mail.collectData.diamond == -1)
        );
        evening.Press("Collect all");
        evening.WaitFor("You have as many diamonds as you can carry.");
        evening.Press("OK");
        // Some servers also tell then what he has got: nothing.
        evening.Server.Faults.Plan(
            "/api/box/collect",
            Fault.Reword(static reply => reply["collect"] = new JsonObject { ["chip"] = 0, ["diamond"] = 0 })
        );
        // The letter was refused before and is still there, so the same button asks for it again.
        // This time the reply has a "collect" with zeros in it, which must not open an empty
        // window of contents.
        evening.Press("Collect all");
        evening.WaitFor("You have as many diamonds as you can carry.");
        evening.Press("OK");
        Assert.False(evening.Sees("This was in your mail"));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_letter_shows_its_picture_and_one_that_leads_somewhere_can_be_thrown_away()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            Mails.Send(turn, PlayerProxy.Instance.Id, new("souvenir.title", "souvenir.letter") { Picture = "souvenirs", Path = "/entity" });
            // Words fills the gap in the title, so ["2"] makes it "Competition: number 2". This
            // letter holds chips, while the souvenir letter holds none and has a Path instead.
            Mails.Send(
                turn,
                PlayerProxy.Instance.Id,
                new("competition.won", "competition.letter")
                {
                    Kind = "special",
                    Picture = "competition",
                    Chip = 5_000,
                    Words = ["2"],
                }
            );
        });
        CallerProxy.Instance.Analysis("/box");
        evening.Press("Competition: number 2");
        evening.WaitFor("What a win!");
        Look("special");
        evening.Press("Collect all");
        evening.WaitFor("This was in your mail");
        evening.Press("Great!");
        evening.Press("Souvenirs");
        evening.WaitFor("Such a win is worth remembering");
        Look("leads");
        // However much a letter says, all of it can be read.
        var letter = MailProxy.Instance.MailDataList.Find(static mail => mail.title == "Souvenirs")!;
        // Forty sentences of 32 characters with 39 spaces between them make 1,319 characters. Only
        // the game's own entry is changed, not the server's letter, and the open panel shows it
        // after Refresh.
        letter.body = string.Join(' ', Enumerable.Repeat("Such a win is worth remembering.", 40));
        var reader = evening.Stage.World.Scenes.FindAll<MailOpenPanel>()[0];
        reader.Refresh();
        Look("long");
        var pages = reader.Owner.Find<ScrollView>()!;
        // The range proves that the text is taller than its view and can be scrolled. The position
        // must be 1 although the text has grown under an open panel.
        Assert.True(pages.Range.Y > 100);
        Assert.Equal(1, pages.DownPosition);
        evening.Press("Delete");
        evening.Press("OK");
        // Waits for the list and not for a text, because the letter's title could be on the screen
        // in more than one place.
        evening.WaitFor("the letter to go", static () => !MailProxy.Instance.MailDataList.Exists(static mail => mail.title == "Souvenirs"));
        Assert.Empty(evening.Stage.Errors);

        void Look(string name)
        {
            evening.Stage.Run(2);
            evening.Stage.SavePicture($"out/mail-{name}.png");
        }
    }

    [Fact]
    public void Friends_and_the_house_have_a_present_each_day()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        // The friend has to be known before the box is opened: one present comes from him and one
        // from the house, and the counts below rely on these two.
        FriendListProxy.Instance.rpcFriendAction(new FriendAddorRemoveData { value = "1000002" });
        evening.WaitFor("the friend", static () => FriendListDataManager.Instance.CheckIsFreiend("1000002"));
        CallerProxy.Instance.Analysis("/box");
        evening.Press("Presents of the day");
        evening.WaitFor("From the house");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail-presents.png");
        Assert.True(Waits());
        var chips = PlayerProxy.Instance.Chip;
        // A double click takes one, though the next one moves up.
        var place = evening.Stage.World.Scenes.FindAll<MailUIControl>()[0].Collect.Owner.Position;
        evening.Press(place);
        evening.WaitFor("the first", static () => Presents().Length == 1);
        evening.Press(place);
        evening.Stage.Run(1);
        Assert.Single(Presents());
        // Presents() builds a new array, so the loop goes on undisturbed while the taken messages
        // leave the list behind it.
        foreach (var message in Presents())
        {
            MailBoxProxy.Instance.RequestClick(message.id);
            evening.WaitFor("it to be taken", () => !MailBoxProxy.Instance.CurrentMailBoxResponse._msg!.Contains(message));
            // A second press brings nothing.
            MailBoxProxy.Instance.RequestClick(message.id);
        }

        evening.Stage.Run(1);
        // Both presents together are worth 2,300 chips. Had one of the repeated requests been
        // paid, the sum would be higher.
        Assert.Equal(chips + 2_300, PlayerProxy.Instance.Chip);
        evening.AssertSameAsServer();
        Assert.False(Waits());
        // Whoever looks on past midnight finds the next day's.
        Assert.Empty(Presents());
        evening.Skip(TimeSpan.FromDays(1));
        evening.WaitFor("the next day's presents", static () => Presents().Length == 2);
        evening.WaitFor("their red dot", Waits);
        Assert.Empty(evening.Stage.Errors);

        static bool Waits() => PlayerProxy.Instance.PlayerRedDotData.presents;

        // The box has other messages too, and only those with a class1 above 0 count as presents
        // here. It throws as long as no list has arrived, so it is called after the box has been
        // opened.
        static MailMsg[] Presents() => [.. MailBoxProxy.Instance.CurrentMailBoxResponse._msg!.Where(static message => message.class1 > 0)];
    }

    [Fact]
    public void A_picture_opens_a_page_inside_the_game_that_leads_on()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        CallerProxy.Instance.Analysis("/box");
        evening.Press("Presents of the day");
        evening.WaitFor("Eggs in the window");
        // Runs what the banner does when it is chosen, without having to scroll it into view
        // first.
        evening.Stage.World.Scenes.FindAll<BannerUIControl>().Find(static banner => banner.Name.Text == "Eggs in the window")!.RunEvent();
        evening.WaitFor("Every paid spin is a step");
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail-page.png");
        // The button belongs to the reader and not to one page. It is kept so that it can be
        // checked again on the second page, which leads nowhere and must hide it.
        var go = PageReader.Instance.Web.GoButton!;
        evening.Press(go.Position);
        evening.Stage.Run(1);
        evening.Stage.SavePicture("out/mail-page-on.png");
        Assert.False(evening.Sees("Every paid spin is a step"));
        Assert.False(go.Active);
        Assert.Empty(evening.Stage.World.Device.OpenedLinks);
        // What is told when the window has been left waits until it is opened again.
        var window = evening.Stage.World.Scenes.FindAll<MailMainUIControl>()[0];
        // Counts how often listeners are told: 0 while the panel is closed, and 1 after it is
        // opened and told anew. The call made in between must not add a second.
        var told = 0;
        window._OnOpenMailPanel.Add(_ => told++);
        window.CloseMailUI();
        window.OpenMailUI(new());
        Assert.Equal(0, told);
        window.OpenPanel();
        window.OpenMailUI(new());
        Assert.Equal(1, told);
        // An answer that is none takes nothing away.
        window.OnClickResponse(
            new()
            {
                errorData = new() { ErrorID = 7, ErrorMessage = "gone" },
            }
        );
        // An empty path must not load a scene, while the name of a scene raises the load event
        // once.
        var left = 0;
        ShortCuter.Instance._AddressableLoadSceneEvent.Add(_ => left++);
        MailBaseUI.GoPath("");
        Assert.Equal(0, left);
        MailBaseUI.GoPath(evening.Scene);
        Assert.Equal(1, left);
        Assert.Empty(evening.Stage.Errors);
    }
}
