/*
 * Plays the weekly events from end to end: the siege, the collector's letters and pictures, the
 * walk along the shore and the theme tasks, with the game on a stage and a server whose clock,
 * store and answers the test can reach. A test gets its Evening, often through InWeekOf, which
 * moves the clock into a week with the wanted event before entering the lobby. It then counts
 * plays, opens windows by their visible words or through the proxy singletons, and waits for text
 * or proxy state to follow. Planned faults and SlowLine replace or delay answers to reach the
 * rarer cases. The helpers at the end take the last matching dialog or button, so what is open at
 * the time decides what they touch.
 */
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class ThemeEveningTests
{
    [Fact]
    public void A_blow_at_the_siege_wears_the_boss_down_and_its_hint_waits_for_the_reels()
    {
        // Half an hour into a siege week, so the skip of seven days at the end lands half an hour
        // into the week after.
        using var evening = InWeekOf(Seasons.Siege);
        evening.WaitFor("Siege");
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 25);
        evening.WaitFor("the hint", static () => SiegeProxy.Instance.isSiegeHintOpen);
        evening.Press("Siege");
        evening.WaitFor("Grumble of the Marsh");
        evening.Stage.Run(1);
        Assert.Contains(evening.Stage.World.Scenes.FindAll<Engine.AudioSource>(), static one =>
            one is { IsPlaying: true, Clip.Name: "siege march" }
        );
        // Held from before the blow, as the later wait measures the loss against it.
        var before = SiegeProxy.Instance.siegeDetail.bossData;
        // The 25 plays counted above show as 20 / 20, so the task stops at its threshold instead
        // of running past it.
        Assert.True(evening.Sees("⚔️ 800   🎟️ 1") && evening.Sees("Your blows: 0") && evening.Sees("20 / 20"));
        Look(evening, "siege");
        Click(evening);
        // The sign here is the typographic minus, not a hyphen; a search for the plain character
        // would not find it.
        evening.WaitFor("−1,200");
        Look(evening, "siege-blow");
        // The number flying off the boss is shown apart from his strength, so the strength in the
        // proxy is awaited too. It must have dropped by at least the 1,200 of the blow.
        evening.WaitFor("the weaker boss", () => SiegeProxy.Instance.siegeDetail.bossData.hpValue <= before.hpValue - 1_200);
        evening.WaitFor("Your blow: 1,200");
        Look(evening, "siege-result");
        evening.AssertSameAsServer();
        evening.Press("Great!");

        evening.Press("Who struck most");
        evening.WaitFor($"1. {PlayerProxy.Instance.Name}: 1,200");
        PageReader.Instance.Dialog.Close();
        // From here the panels are driven through their singletons, without a button of the main
        // window, to show that these entry points work and that a window closed by the proxy can
        // be opened by it again.
        SiegeBossPanel.Instance.OpenDescriptionPanel();
        evening.Press("OK");
        SiegeRewardPanel.Instance.ClickOK();
        SiegeMainPanel.Instance.ReloadMainPanel();
        SiegeProxy.Instance.ClosePanel();
        Assert.False(evening.Sees("Who struck most"));
        SiegeProxy.Instance.OpenPanel();
        evening.WaitFor("Who struck most");

        // The next week has another event.
        Close(evening);
        evening.Skip(TimeSpan.FromDays(7));
        // Waiting for the new entrance first gives the lobby time to change; the absence of the
        // old one would prove nothing before that.
        evening.WaitFor("Collector");
        Assert.False(evening.Sees("Siege"));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_blow_may_bring_gold_and_a_chest()
    {
        using var evening = InWeekOf(Seasons.Siege);
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 25);
        evening.Press("Siege");
        evening.WaitFor("Grumble of the Marsh");
        var reward = new
        {
            gold = 30,
            diamond = 2,
            treasure = new { level = 2 },
        };
        // Planned before the click, because the click is what sends the call. The answer fixes the
        // blow at 500 and adds a chest, so the test does not hang on what the server would have
        // drawn.
        evening.Server.Faults.Plan(
            "/api/siege/collectReward",
            Fault.Say(
                new
                {
                    score = 500,
                    lottery = 0,
                    reward,
                }
            )
        );
        Click(evening);
        // Whoever closes the window while the boss still shakes hears it all the same.
        evening.WaitFor("−500");
        // Closed between the number over the boss and the message about the blow, which must then
        // appear without the siege window.
        Close(evening);
        evening.WaitFor("Your blow: 500");
        Assert.True(evening.Sees("30") && evening.Sees("A chest"));
        Look(evening, "siege-chest");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Beside_a_machine_hints_wait_for_the_end_of_a_spin_and_not_of_the_whole_automatic_run()
    {
        using var evening = InWeekOf(Seasons.Siege);
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.WaitFor("the siege", static () => SiegeProxy.Instance.isSiegeOpen);
        (Auto.isStopAtCount, Auto.isStopAtFeatureGame, Auto.isStopAtJpWin) = (false, false, false);
        // Set before the automatic run starts, so that its first spin already falls under the
        // wish.
        evening.Server.Wish = "nothing";
        Auto.StartAutoSpin();
        evening.WaitFor("a spin", static () => SlotModule.GameProxy.IsInSloting);
        // Asked for while a spin is under way, so the hint has to be held back until that spin
        // ends.
        SiegeProxy.Instance.GetHint();
        evening.WaitFor("the hint", static () => SiegeProxy.Instance.isSiegeHintOpen, 30);
        // The run is still going while the hint is open, which shows that the end of one spin was
        // enough to let it through.
        Assert.True(Auto.isInAutoSpinState);

        var tasks = evening.Stage.World.Scenes.Find("To theme.short")!.Get<Engine.Button>()!;
        // Pressed during the automatic run, where the press must have no effect. The same button
        // is pressed again once the machine is ready, and then it opens the tasks; so it was the
        // run that held it back, not a broken button.
        tasks.Click();
        evening.Stage.Run(0.5);
        Assert.False(evening.Sees("Round the house"));
        Auto.Stop();
        evening.WaitFor("the machine", () => evening.IsReady);
        Look(evening, "machine");
        tasks.Click();
        evening.WaitFor("Round the house");
        Look(evening, "machine-tasks");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Looked up anew at each use, so no spinner is held from before the machine's scene was
    /// loaded.
    /// </summary>
    static AutoSpiner Auto => AutoSpiner.Instance;

    [Theory]
    [InlineData("normal")]
    [InlineData("special")]
    public void Letters_or_pictures_come_until_a_row_is_whole_and_pays(string type)
    {
        // A words week is taken whose first hunt matches the type: IsOfPictures must be true for
        // special and false for normal.
        using var evening = InWeekOf(Seasons.Words, week => Words.HuntsOf(week)[0].IsOfPictures == (type == "special"));
        evening.WaitFor("Collector");
        // The six days bound the loop to the event's own week: six skips from half an hour after
        // its beginning still end before the seventh day is over. The loop stops sooner once a row
        // is paid.
        for (var day = 0; day < 6 && !Paid(); day++)
        {
            foreach (var game in (string[])["1011", "1012"])
                evening.Count(new Play(game, 0, 100, 200, IsFree: false), 30);
            CollectWordProxy.Instance._OpenPanel.Raise();
            for (var task = 0; task < 4; task++)
            {
                // Status 1 marks a task that can be collected. With four of them at the start,
                // this waits for 4, 3, 2 and 1 as task goes from 0 to 3, and the wait after the
                // click for 3, 2, 1 and 0. Going on without the second wait could press a button
                // of the old list.
                evening.WaitFor("a letter to take", () =>
                    CollectWordProxy.Instance.GetScrabbleDetail.ScrabbleTasks.Count(static one => one.Status == 1) == 4 - task
                );
                Click(evening);
                if (day == 0 && task == 0)
                    Look(evening, $"{type}-letter");
                evening.WaitFor("the words anew", () =>
                    CollectWordProxy.Instance.GetScrabbleDetail.ScrabbleTasks.Count(static one => one.Status == 1) == 3 - task
                );
            }

            if (day == 1)
                Look(evening, $"{type}-words");
            evening.Skip(TimeSpan.FromDays(1));
        }

        // The loop also ends when its six days run out, so this tells a paid row from a mere end
        // of days.
        Assert.True(Paid());
        // Putting the items away must leave no word active in the scene, though the panel itself
        // stays.
        evening.Stage.World.Scenes.FindAll<CollectWordPanel>()[0].DespawnItems();
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<CollectWordQuestItem>(), static word => word.Owner.Active);
        Assert.Empty(evening.Stage.Errors);

        // One finished row is enough; with no rows at all the answer is false.
        static bool Paid() => Array.Exists(CollectWordProxy.Instance.GetScrabbleDetail.ScrabbleQuests, static word => word.Over);
    }

    [Theory]
    [InlineData("Pictures", "Letters")]
    [InlineData("Letters", "Pictures")]
    public void A_smaller_hunt_has_a_page_of_its_own(string small, string great)
    {
        // The pattern takes weeks with exactly two hunts, whose second, the smaller, is of the
        // wanted kind. The first is not looked at, as the label of its page is given by the other
        // argument.
        using var evening = InWeekOf(Seasons.Words, week =>
            Words.HuntsOf(week) is [_, var beside] && beside.IsOfPictures == (small == "Pictures")
        );
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 30);
        CollectWordProxy.Instance._OpenPanel.Raise();
        evening.Press(small);
        // The pages are told apart by their number of rows: one for the smaller hunt, two for the
        // great one.
        evening.WaitFor("the smaller hunt", static () => CollectWordProxy.Instance.GetScrabbleDetail.ScrabbleQuests.Length == 1);
        evening.WaitFor("30 / 30");
        Click(evening);
        evening.WaitFor("a ball", static () => CollectWordProxy.Instance.GetScrabbleDetail.ScrabbBonusQuests[0].value == 1);
        Look(evening, $"hunts-{small}");
        // Both limits are set alike, so the answer to the next press comes after a known delay.
        // That leaves a moment in which the page has been changed but its content has not yet
        // arrived.
        evening.Stage.World.Of<SlowLine>().Shortest = evening.Stage.World.Of<SlowLine>().Longest = 1;
        evening.Press(great);
        // Checked before the answer can come: the numbers of the smaller hunt must be gone at once
        // and not stand under the other page's name.
        Assert.False(evening.Sees("30 / 30"));
        // The ball just won belongs to the smaller hunt; a value of 1 here would mean that the two
        // share a count.
        evening.WaitFor("the great hunt, without a ball", static () =>
            CollectWordProxy.Instance.GetScrabbleDetail.ScrabbleQuests.Length == 2
            && CollectWordProxy.Instance.GetScrabbleDetail.ScrabbBonusQuests[0].value == 0
        );
        Look(evening, $"hunts-beside-{small}");
        // Pressed at the place of the rewards on the screen and not by a word, so the press must
        // reach them as a player's finger would.
        evening.Press(evening.Stage.World.Scenes.FindAll<CollectWordListController>()[0].Rewards.Owner.Position);
        evening.WaitFor("For every 10 balls: 🪙 15,000");
        Look(evening, $"hunts-rewards-{small}");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_word_that_pays_every_time_is_spelled_in_order_and_lies_empty_again()
    {
        // Needs a week with two hunts whose second pays repeatedly.
        using var evening = InWeekOf(Seasons.Words, static week => Words.HuntsOf(week) is [_, { Repeats: true }]);
        // Four balls spell the four letters of GOLD, two on each of two days. Balls 1 and 3 come
        // after fresh plays, balls 2 and 4 are taken from the plays already counted, and the day
        // turns before ball 3.
        for (var ball = 1; ball <= 4; ball++)
        {
            if (ball == 3)
                evening.Skip(TimeSpan.FromDays(1));
            if (ball % 2 == 1)
                evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 30);
            CollectWordProxy.Instance._OpenPanel.Raise();
            evening.Press("Letters");
            // Before ball n the word must hold n - 1 letters: 0, 1, 2 and 3. This also makes sure
            // that the page shown is the smaller hunt with its single row.
            evening.WaitFor("the word as it stands", () =>
                CollectWordProxy.Instance.GetScrabbleDetail.ScrabbleQuests is [var word] && word.PlayerCollectContent.Length == ball - 1
            );
            Click(evening);
            // The fourth ball completes the word, and the word is emptied once paid, so a count of
            // 4 may not be there to see. The reward window is therefore taken as a sign too.
            evening.WaitFor("the ball", () =>
                CollectWordProxy.Instance.GetScrabbleDetail.ScrabbBonusQuests[0].value == ball || evening.Sees("This is yours!")
            );
        }

        evening.WaitFor("This is yours!");
        Assert.True(evening.Sees("20,000") && evening.Sees("GOLD"));
        Look(evening, "hunts-gold");
        evening.WaitFor("the word anew", static () =>
            CollectWordProxy.Instance.GetScrabbleDetail.ScrabbleQuests[0].PlayerCollectContent.Length == 0
        );
        Look(evening, "hunts-gold-anew");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>What was told before the roll came after it, and put him back to where he had stood.</summary>
    [Fact]
    public void Who_comes_back_to_the_shore_walks_on_from_where_he_is_and_sees_each_step_once()
    {
        using var evening = InWeekOf(Seasons.BoardWalk);
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 200);
        evening.Press("Shore");
        evening.Press("⛩️  From here: Gate");
        var (proxy, slow) = (MonopolyProxy.Instance, evening.Stage.World.Of<SlowLine>());
        // Kept across the closing and opening below, so the window must come back with the same
        // controller; a second one in the scene would make Single throw.
        var roller = evening.Stage.World.Scenes.FindAll<MonopolyUIController>().Single();
        evening.WaitFor("the board", () => proxy.Place == 0 && roller.Roll.Usable);
        Close(evening);
        slow.Longest = 30;
        evening.Press("Shore");
        evening.Stage.Run(0.5);
        // The line was slow just long enough for the question sent on opening to fall under it;
        // what is sent from now on is quick again.
        slow.Longest = 0;
        // Until the board's answer is there, the die must stay locked, or a roll could start from
        // a place that is out of date.
        Assert.False(roller.Roll.Usable);
        evening.WaitFor("the next roll", () => roller.Roll.Usable);
        // A die that rests for a moment can be thrown again.
        evening.Server.Faults.Plan("/api/monopoly/go", Fault.Refuse("413"));
        roller.Roll.Click();
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.WaitFor("another try", () => roller.Roll.Usable, 5);

        // The window is closed and opened again before the roll is answered.
        slow.Longest = 30;
        roller.Roll.Click();
        // A short run sends the roll off while the line is slow. After that the line is quick, so
        // the questions of the reopened window can be answered before the roll.
        evening.Stage.Run(0.2);
        slow.Longest = 0;
        Close(evening);
        evening.Press("Shore");
        evening.Stage.Run(0.5);
        var steps = new List<int>();
        // Listening starts after the reopening and before the roll's answer, so the list holds the
        // walk that the answer sets off.
        roller.Board._OnPlayMoving.Add(steps.Add);
        evening.WaitFor("the end of the steps", () => roller.Roll.Usable);
        // He starts from place 0, so a distance of 4 must give 1, 2, 3, 4. A place missing,
        // repeated or out of order means that a late answer moved him or that the walk was played
        // twice.
        Assert.Equal(Enumerable.Range(1, proxy.GetGoData.Distance), steps);

        // Two things are used quickly, and a friend is chosen for the third.
        evening.Server.House.Do(static turn =>
        {
            // The bag is filled in the server's store, with one of each thing, and saved under the
            // player's id; the game learns of it from the server's answers.
            var walker = turn.Store.Load<BoardWalker>(PlayerProxy.Instance.Id);
            (walker.Props[BoardMaps.Umbrella], walker.Props[BoardMaps.FreeRoll]) = (1, 1);
            turn.Store.Save(PlayerProxy.Instance.Id, walker);
        });
        slow.Longest = 20;
        foreach (var thing in (string[])[BoardMaps.Umbrella, BoardMaps.FreeRoll])
        {
            // The thing is chosen first, then its target, then it is used; the next round
            // overwrites the choice while the first use may still be unanswered.
            proxy.PropsId = thing;
            proxy.UsePropsOnSelf();
            proxy.UseProps();
        }

        evening.Stage.Run(0.2);
        slow.Longest = 0;
        // Chosen while both answers are still on their way. Neither of them may clear or replace
        // it when it arrives, which is checked after the wait.
        proxy.TargetUid = "friend";
        // The sum of an empty bag is 0 as well, so the count must be above 0 before a sum of 0 can
        // mean that both were used.
        evening.WaitFor("the use of both", () => proxy.Props is { Count: > 0 } left && left.Values.Sum() == 0);
        Assert.Equal("friend", proxy.TargetUid);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_walk_along_the_shore_ends_where_the_server_says_and_finds_shops_cards_and_gifts()
    {
        using var evening = InWeekOf(Seasons.BoardWalk);
        evening.Count(new Play("1011", 0, 100, 200, IsFree: false), 200);
        evening.WaitFor("Shore");
        evening.Press("Shore");
        evening.WaitFor("Where do you want to walk?");
        Look(evening, "walk-maps");
        Assert.True(evening.Sees("Each star is 100 chips") && evening.Sees("Ends in"));
        Close(evening);
        evening.Press("Choose your way");
        evening.Press("⛩️  From here: Gate");
        var proxy = MonopolyProxy.Instance;
        evening.WaitFor("the board", () => proxy.Place == 0);
        // Whoever only looks where else he could walk is still where he was.
        evening.Press("Walk elsewhere");
        evening.WaitFor("From here: Pier  ·  50 ⭐");
        Close(evening);
        // Whoever presses another place before the first is answered wants to read of that one.
        evening.Stage.World.Of<SlowLine>().Longest = 2;
        evening.Press("Vineyard");
        evening.Press("Mill");
        // Long enough for two answers of up to 2 each, even one after the other, so a late answer
        // for the first place would have arrived and shown itself.
        evening.Stage.Run(4.5);
        Assert.True(evening.Sees("Price 130"));
        evening.Stage.World.Of<SlowLine>().Longest = 0;
        Close(evening);
        // Whoever leaves on the way goes on from its end.
        evening.Stage.World.Scenes.FindAll<MonopolyUIController>().Single().Roll.Click();
        evening.WaitFor("the first steps", () => proxy.GetGoData.Distance > 0);
        // Too short for the walk to end, so the window is closed in the middle of the steps.
        evening.Stage.Run(0.2);
        Close(evening);
        evening.Press("Shore");
        var (bought, cards, gifts) = (0, 0, 0);
        var steps = new List<int>();
        evening.Stage.World.Scenes.FindAll<MonopolyPlayerController>()[0]._OnPlayMoving.Add(steps.Add);
        // Rolls on until a place was bought, a card drawn and a gift found, each at least once.
        // Forty rolls are the bound, as where he lands is up to the server.
        for (var roll = 0; roll < 40 && (bought == 0 || cards == 0 || gifts == 0); roll++)
        {
            // Taken before the roll, because the points fall with it. The die is usable before the
            // click as well as after the walk, so fewer points are what shows that this roll has
            // been answered.
            var points = proxy.GetMapDetailData.CurrentData.QuestPoint;
            var roller = evening.Stage.World.Scenes.FindAll<MonopolyUIController>().Single();
            evening.WaitFor("the next roll", () => roller.Roll.Usable);
            // Emptied before the click, so the list holds the steps of this roll and its length
            // can be compared with the distance.
            steps.Clear();
            roller.Roll.Click();
            // A later chance place is left without drawing its card, since one card is enough for
            // the test. The next roll then asks first, and OK lets it go on.
            if (proxy.GetMapDetailData.CurrentData.Status == "chance")
                evening.Press("OK");
            evening.WaitFor("the end of the steps", () => roller.Roll.Usable && proxy.GetMapDetailData.CurrentData.QuestPoint < points);
            // The figure must take as many steps as the server said and stop on the place that the
            // proxy holds: for a distance of 3 from place 5 the steps are 6, 7 and 8, and the
            // place is 8.
            Assert.Equal((proxy.GetGoData.Distance, proxy.Place), (steps.Count, steps[^1]));
            if (proxy.GetGoData.Reward.Collection.CollectionId.Length > 0 && gifts++ == 0)
                Look(evening, "walk-gift");
            if (evening.Sees("This is yours!"))
                evening.Press("Great!");
            // Without an active button there is nothing to buy or draw here, and the next roll can
            // follow.
            if (!roller.News.Act.Owner.ActiveInTree)
                continue;
            var kind = proxy.GetMapDetailData.SiteList[proxy.Place].Type;
            // The counter moves on for each land on offer, but the comparison sees its old value,
            // so the purchase is made for the first one and passed over for later ones.
            if (kind == "land" && bought++ == 0)
            {
                Look(evening, "walk-land");
                roller.News.Act.Click();
                // The die is locked while the purchase is unanswered, so he cannot walk away from
                // the place he is buying.
                Assert.False(roller.Roll.Usable);
                evening.WaitFor("an own place", () => proxy.GetMapDetailData.SiteList[proxy.Place].Owner == PlayerProxy.Instance.Name);
                evening.WaitFor("You have bought");
                Look(evening, "walk-own");
            }
            else if (kind == "chance" && cards++ == 0)
            {
                // The condition has already raised the counter to 1, so the event takes it to 2
                // and the wait for more than 1 means that the card was really shown. This branch
                // runs once, so there is a single listener.
                proxy._OnChanceProvider.To(_ => cards++);
                roller.News.Act.Click();
                evening.WaitFor("the card", () => cards > 1);
                evening.WaitFor("the next roll", () => roller.Roll.Usable);
                Look(evening, "walk-card");
            }
        }

        // The loop may also have ended at its fortieth roll, so each of the three finds is checked
        // again.
        Assert.True(bought > 0 && cards > 0 && gifts > 0);
        var (walker, told) = (evening.Stage.World.Scenes.FindAll<MonopolyPlayerController>()[0], new List<string>());
        walker._OnPlayerDirection.Add(told.Add);
        walker._OnOwnerSelf.Add(isOwn => told.Add($"{isOwn}"));
        // Four calls fill the list in order: the direction, the direction turned, the direction
        // turned back, and whether the place is his own. So entries 0 and 2 must be equal, entry 1
        // must differ, and entry 3 must be the text False.
        walker.SetCurrentDirection();
        walker.SetTurnOverDirection();
        walker.SetTurnOverDirection();
        walker.CheckOwnerSelf();
        Assert.Equal((told[0], "False"), (told[2], told[3]));
        Assert.NotEqual(told[0], told[1]);
        evening.Server.House.Do(static turn =>
        {
            var kept = turn.Store.Load<BoardWalker>(PlayerProxy.Instance.Id);
            // The keys are the map's key followed by the place of the picture, counted from 0.
            // Adding them as a union keeps those he has found already.
            kept.Pictures.UnionWith(BoardMaps.Pictures[0].Pictures.Select(static (_, place) => $"{BoardMaps.Pictures[0].Key}{place}"));
            turn.Store.Save(PlayerProxy.Instance.Id, kept);
        });
        foreach (
            var (door, title) in ((string, string)[])
                [("🏆", "Who has most stars"), ("📖", "Your picture book"), ("🎒", "Your bag"), ("📜", "What has happened")]
        )
        {
            // Several buttons can bear the same name, so the last active one is taken.
            evening
                .Stage.World.Scenes.FindAll<Engine.Button>()
                .Last(button => button.Owner.ActiveInTree && button.Owner.Name == door)
                .Click();
            evening.WaitFor(title);
            evening.Stage.Run(1);
            // The new pictures come with the server's answer, later than the title, and the page
            // is not complete without them.
            if (door == "📖")
                evening.WaitFor("the new pictures", () =>
                    proxy
                        .GetCollectionBookListData.SelectMany(static theme => theme.Group.Values)
                        .Any(static page => Array.Exists(page, static row => row.GalleryNew.Length > 0))
                );
            Look(evening, $"walk-{title}");
            if (door == "📖")
            {
                // The book opens where he walks; the row is whole on the other map.
                evening.Press("The bay");
                evening.Stage.World.Scenes.FindAll<MonopolyCollectionBookGroupItem>()[0].Collect.Click();
                evening.WaitFor("A whole row of pictures!");
                Look(evening, "walk-row");
                evening.Press("Great!");
            }

            // The choice of a friend closes its own dialog again, which leaves the bag on top for
            // the Close below.
            if (door == "🎒")
                ChooseFriend(evening);

            if (door == "🏆")
            {
                evening.Press("From level 30");
                evening.WaitFor("Your own place is among the others.");
            }

            Close(evening);
            // The dot goes out after the book has been read and closed, so it cannot be checked
            // while the book is open.
            if (door == "📖")
                evening.WaitFor("the book's dot to go out", static () => !PlayerProxy.Instance.PlayerRedDotData.collectionBook);
        }

        // Compared here, before the made-up answers below fill the game with things that the
        // server's store does not hold.
        evening.AssertSameAsServer();

        // A server may have more themes, and more rows on a page, than the house has.
        evening.Server.Faults.Plan(
            "/api/monopoly/collectionBook/list",
            Fault.Say(
                new
                {
                    data = Enumerable
                        .Range(1, 3)
                        .Select(theme => new
                        {
                            title = $"Theme {theme}",
                            themeId = $"theme{theme}",
                            group = Enumerable
                                .Range(1, theme + 1)
                                .Select(row => new
                                {
                                    title = $"Row {row}",
                                    groupId = $"{row}",
                                    type = proxy.GetMapDetailData.Group,
                                }),
                        }),
                }
            )
        );
        evening
            .Stage.World.Scenes.FindAll<Engine.Button>()
            .Last(static button => button.Owner.ActiveInTree && button.Owner.Name == "📖")
            .Click();
        evening.Press("Theme 3");
        // The themes have 2, 3 and 4 rows, so a fourth row shows that the third theme was opened
        // and that its page holds more rows than the others.
        evening.WaitFor("Row 4");
        Look(evening, "walk-themes");
        Close(evening);

        // The die and the way may differ. And whoever comes home pays no toll, even where the server names him as the owner.
        evening.Server.Faults.Plan(
            "/api/monopoly/chanceCard",
            Fault.Say(
                new
                {
                    chanceProvider = "chance01",
                    distance = 1,
                    oriDistance = 3,
                    tolls = 5,
                    tollPlayerData = new { uid = PlayerProxy.Instance.Id, nickname = "Myself" },
                }
            )
        );
        proxy.SelectChanceFateCard();
        // The die shows 3 and the way is 1 step, so both numbers must be told when they differ.
        evening.WaitFor("3 → 1");
        // Time for the step and for a toll message to appear, without which its absence would say
        // nothing.
        evening.Stage.Run(2);
        Assert.False(evening.Sees("Myself lives here"));

        // A card may lead on as a roll does. Whoever has left meanwhile sees what he has found, and be it gold alone.
        evening.Server.Faults.Plan(
            "/api/monopoly/chanceCard",
            Fault.Say(
                new
                {
                    chanceProvider = "chance01",
                    distance = 1,
                    reward = new { asset = new { gold = 500 } },
                }
            )
        );
        proxy.SelectChanceFateCard();
        // Closed at once, before the card is answered; the gold must then be shown over the lobby.
        Close(evening);
        evening.WaitFor("This is yours!");
        Look(evening, "walk-gold");
        evening.Press("Great!");

        // The shore comes back after three weeks, and tells how the last walk ended.
        evening.EnterHall().Skip(TimeSpan.FromDays(21));
        // The lobby is entered without the helper, and the shore is opened through its event
        // instead of its entrance.
        evening.Stage.World.Scenes.Load("Lobby");
        evening.WaitForScene("Lobby");
        MonopolyProxy.Instance._OpenPanel.Raise();
        // The text is put together once, before the waiting, from the tokens that the proxy still
        // holds from the last walk. At 100 chips a star, 12 tokens read as 1,200 chips.
        evening.WaitFor($"They have brought you {proxy.GetMapDetailData.CurrentData.Token * 100:N0} chips");
        Look(evening, "walk-ended");

        // A server may have a shore of its own, longer than the house's, with other kinds of places. It may name the moment of its end.
        evening.Server.Faults.Plan(
            "/api/monopoly/mapDetail",
            Fault.Say(
                new
                {
                    expiredTime = (evening.Server.Clock.Now + TimeSpan.FromDays(2.5)).ToUnixTimeSeconds(),
                    mapType = "coast",
                    siteList = Enumerable
                        .Range(1, 20)
                        .Select(static place => new
                        {
                            site = $"c{place}",
                            title = $"Cove {place}",
                            type = "cove",
                            price = 30,
                            tolls = 7,
                            canBuy = 1,
                        }),
                    currentData = new { currentSite = "c20", token = 50 },
                }
            )
        );
        MonopolyProxy.Instance.GetMapDetail();
        evening.WaitFor("Buy it for 30");
        // The end was set two and a half days ahead, and whole days are shown, so 2 d is expected
        // and not 3.
        Assert.True(evening.Sees("Cove 20") && evening.Sees("Ends in 2 d"));
        Look(evening, "walk-coast");

        // Its last place may be for sale. Whoever has bought it can still walk elsewhere from there.
        evening.Server.Faults.Plan(
            "/api/monopoly/buyLand",
            Fault.Say(
                new
                {
                    mapType = "coast",
                    siteList = new[]
                    {
                        new
                        {
                            site = "c20",
                            title = "Cove 20",
                            type = "land",
                            iconId = "mill",
                            price = 30,
                            owner = "Somebody",
                            canChangeMap = 1,
                        },
                    },
                    currentData = new { currentSite = "c20", token = 20 },
                }
            )
        );
        // The answer planned for this click names the one changed place instead of the twenty, so
        // the game must find it among those it has by its site, c20.
        evening.Stage.World.Scenes.FindAll<MonopolyUIController>().Single().News.Act.Click();
        evening.WaitFor("You have bought: Cove 20");
        Assert.True(evening.Sees("Walk elsewhere"));
        // The sign of the place follows the iconId from the answer to the purchase, so it must
        // have replaced that of the cove.
        Assert.Equal("🌾", MonopolyProxy.Instance.Here);
        Assert.Empty(evening.Stage.Errors);
    }

    [Theory]
    [InlineData(Seasons.Siege, "Siege", "The siege is over.")]
    [InlineData(Seasons.Words, "Collector", "This collector’s week is over.")]
    [InlineData(Seasons.BoardWalk, "Shore", "The walk is over for now.")]
    public void An_open_window_closes_when_the_week_of_its_event_is_over(string theme, string entrance, string word)
    {
        using var evening = InWeekOf(theme);
        evening.Press(entrance);
        evening.WaitFor("Ends in");
        // The window stays open across the change of week; half an hour into the event plus seven
        // days is half an hour after its end.
        evening.Skip(TimeSpan.FromDays(7));
        evening.WaitFor(word);
        evening.Press("OK");
        // Both the message and the event's window must be gone, so OK may not leave an empty
        // window behind.
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<Dialog>(), static dialog => dialog.Owner.ActiveInTree);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Ten_stars_of_the_theme_tasks_are_a_chest()
    {
        // Entered without choosing a week, as these tasks are not bound to one of the three
        // events.
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Tasks");
        foreach (var game in (string[])["1011", "1012"])
            evening.Count(new Play(game, 0, 100, 2_000, IsFree: false), 25);
        evening.Press("Tasks");
        evening.WaitFor("Round the house");
        for (var task = 0; task < 4; task++)
        {
            // Waits for 4, 3, 2 and 1 tasks to collect, so a click cannot fall on a list that
            // still shows the task collected before.
            evening.WaitFor("a task to collect", () =>
                EventQuestProxy.Instance.GetTaskData().Count(static one => one.Status == 1) == 4 - task
            );
            Click(evening);
        }

        // Four tasks bring 8 stars, two short of the chest.
        evening.WaitFor("⭐ 8 / 10");
        Look(evening, "tasks");
        // Read straight from the store: the four tasks have brought 4 points by way of events, and
        // collecting them must not have been booked twice.
        evening.Server.House.Do(static turn =>
            Assert.Equal(4, turn.Store.One<int>($"SELECT SUM(points) FROM vipPoint WHERE way = {Vip.ByEvent}"))
        );
        // The window stays open until another week has begun.
        evening.Skip(TimeSpan.FromDays(7));
        evening.WaitFor(
            "new tasks",
            static () => Array.TrueForAll(EventQuestProxy.Instance.GetTaskData(), static one => one.Status == 0),
            10
        );
        // The tasks begin anew with the week, but the stars towards the chest are kept.
        Assert.True(evening.Sees("⭐ 8 / 10"));
        // Quest and calendar were done too, and are paid now.
        evening.WaitFor("the letter", () =>
            evening.Server.House.Store.All<string>($"SELECT letter FROM mail").Exists(static letter => letter.Contains("late.title"))
        );
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Other servers say less of their tasks than the house does.</summary>
    [Fact]
    public void Nothing_stands_for_what_a_server_has_not_said()
    {
        using var evening = InWeekOf(Seasons.Siege);
        // One list serves the siege and the theme tasks. Its task can be collected but leaves out
        // what the house would also say, and those gaps must stay unseen.
        object[] tasks =
        [
            new
            {
                taskId = "one",
                title = "Win once",
                status = 1,
                threshold = 1,
                value = 1,
                reward = new { gold = 5, themeEventPoint = 1 },
            },
        ];
        var siege = new
        {
            totalRound = 1,
            bossData = new
            {
                round = 1,
                hpValue = 5,
                hpThreshold = 9,
            },
            tasks,
        };
        evening.Server.Faults.Plan("/api/siege/detail", Fault.Say(new { detail = siege }));
        evening.Press("Siege");
        evening.WaitFor("Win once");
        // A number that was not said must not appear as -1; the same is looked for in each window
        // below.
        Assert.False(evening.Sees("-1"));
        Close(evening);
        // The answer to collecting is planned as well and holds the same tasks, so the gaps are
        // met again when the list is drawn anew.
        foreach (var call in (string[])["detail", "collectReward"])
            evening.Server.Faults.Plan($"/api/theme/task/{call}", Fault.Say(new { tasks }));
        evening.Press("Tasks");
        evening.WaitFor("Win once");
        Click(evening);
        evening.Stage.Run(0.5);
        Assert.False(evening.Sees("-1") || evening.Sees("open the chest"));
        Close(evening);
        // This day names neither an end nor a reward, and its task has no status, threshold or
        // value.
        var day = new
        {
            status = "running",
            canWish = true,
            taskList = new[] { new { taskId = "one", title = "Win once" } },
        };
        evening.Server.Faults.Plan("/api/dailyQuest/list", Fault.Say(new { dailyObj = new[] { day } }));
        evening.Press("Calendar");
        evening.Press("01");
        evening.WaitFor("Make a wish");
        Assert.False(evening.Sees("-1") || evening.Sees("Ends in"));
        var task = DailyLessonProxy.Instance.GetCurrentTaskList()[0];
        // A task without a reward gives 0 stars and 0 chips, not null and not -1.
        Assert.Equal((0, 0), (task.Stars, task.Chips));
        evening.Server.Faults.Plan("/api/player/info", Fault.Say(new { data = new { nickname = "Somebody" } }));
        OtherProfileWindow.Open("somebody");
        evening.WaitFor("Somebody");
        // The profile holds a name and nothing more, so no time since a last visit may be made up.
        Assert.False(evening.Sees("-1") || evening.Sees("ago"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Looks through the twelve weeks after the present one and takes the first in which the theme
    /// is on and the further condition, if given, holds; without a condition the theme alone
    /// decides. First throws when none fits. The clock is moved before the lobby is entered, so the
    /// lobby opens with the event already running, 1,800 seconds after the week began.
    /// </summary>
    internal static Evening InWeekOf(string theme, Func<Season, bool>? isWanted = null)
    {
        var evening = new Evening();
        var now = evening.Server.Clock.Now;
        var week = Enumerable
            .Range(1, 12)
            .Select(later => Seasons.WeekOf(now.ToUnixTimeSeconds()).Later(later))
            .First(week => Seasons.IsOn(theme, week.Begins) && isWanted?.Invoke(week) != false);
        evening.Skip(DateTimeOffset.FromUnixTimeSeconds(week.Begins + 1800) - now);
        return evening.EnterLobby();
    }

    /// <summary>The one who is to get a postcard is marked, also for whoever changes his mind.</summary>
    static void ChooseFriend(Evening evening)
    {
        string[] names = ["Vela", "Oskar"];
        evening.Server.Faults.Plan(
            "/api/monopoly/friendList",
            Fault.Say(new { friendList = names.Select(static name => new { uid = $"of {name}", nickname = name }) })
        );
        var bag = evening.Stage.World.Scenes.FindAll<Dialog>().Last(static dialog => dialog.Owner.ActiveInTree);
        // Opened directly and not through a thing from the bag; the dialog lies beside the bag
        // under the same parent and is found by its name.
        bag.Owner.Parent!.Children.First(static item => item.Name == "Dialog walk.toWhom").Get<Dialog>()!.Open();
        foreach (var name in names)
        {
            evening.Press(name);
            evening.WaitFor($"Send it to {name}");
            // The rows are read from the top by their height and each is compared with the sprite
            // of a chosen tab. After Vela the marks must be true, false; after Oskar false, true,
            // so the first mark has to go out. The global prefix is needed because the method Look
            // below hides the type of that name.
            Assert.Equal(
                names.Select(one => one == name),
                evening
                    .Stage.World.Scenes.FindAll<MonopolyFriendListItem>()
                    .OrderByDescending(static row => row.Owner.Position.Y)
                    .Select(static row => row.Owner.Get<Engine.Image>()!.Sprite == global::Look.Tab(true))
            );
        }

        Close(evening);
    }

    /// <summary>
    /// Closes the last active dialog in the scene's order, so with two open a single one goes. Last
    /// throws if none is open, which fails the test at the place of the mistake.
    /// </summary>
    static void Close(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Dialog>().Last(static dialog => dialog.Owner.ActiveInTree).Close();

    /// <summary>
    /// Presses the last usable collect button, after a short run that lets a freshly opened or
    /// redrawn window settle. It throws if there is no such button and fails if the click is not
    /// taken, so a test cannot go on as though it had collected something.
    /// </summary>
    static void Click(Evening evening)
    {
        evening.Stage.Run(0.3);
        Assert.True(
            evening
                .Stage.World.Scenes.FindAll<Engine.Button>()
                .Last(static button => button.Owner.ActiveInTree && button.Usable && button.Owner.Name == "Button task.collect")
                .Click()
        );
    }

    /// <summary>
    /// Lets movements settle and saves a picture for the eye; nothing is compared. The name becomes
    /// part of the file's name, so two pictures with the same name would overwrite each other,
    /// which is why the theories put their argument into it.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture($"out/theme-{name}.png");
    }
}
