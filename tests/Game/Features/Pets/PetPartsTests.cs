/*
 * Drives the parts of the pets' house directly and compares what they show or raise with what is
 * expected. Larger tests enter the lobby of a play server and open the pets; a room fills itself
 * from the server, so they wait for a text before touching its parts. Smaller ones use a bare
 * Stage, or hand a reply straight to AnalyzeApi and need no server. Events are mostly gathered in
 * lists, so their order is checked along with their content. Find searches the current world and
 * therefore needs a running stage or evening.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>What parts of the pets' house do when others ask them to.</summary>
public sealed class PetPartsTests
{
    /// <summary>
    /// One evening visits the rooms in turn, empties each by its own methods and opens it again.
    /// The steps depend on their order, since every room is reached by pressing its tab and its
    /// parts can be found only after that.
    /// </summary>
    [Fact]
    public void Rooms_and_their_windows_open_and_close()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Pets");
        evening.WaitFor("Put in an egg");
        var picker = Find<PetSystemDevelopHatchUI>()[0];
        var nests = Find<PetSystemDevelopUI>()[0];
        evening.Press("Put in an egg");
        evening.WaitFor("Potential 100");
        picker.LayoutClose();
        Assert.False(picker.Owner.Active);

        // What is shown in a corner by itself is forgotten with the next list.
        var corner = nests.Holes.InSight.First();
        corner.Init(new PetSystemItemData { group = "egg", id = "egg-red-2" });
        // The nest is put into the same corner after the egg and must not push it out; Reset then
        // clears the corner.
        corner.Init(new PetSystemItemData { group = "disk", id = "nest-red" });
        Assert.True(corner.Egg.Shell.Active);
        corner.Reset();
        Assert.False(corner.Egg.Shell.Active);
        nests.DespawnAllHoles();
        Assert.Empty(nests.Holes.InSight);
        // Opening the room asks for its corners again, which is why they are waited for and not
        // expected at once.
        nests.LayoutOpen();
        evening.WaitFor("the corners", () => nests.Holes.InSight.Any());

        evening.Press("Explore");
        evening.WaitFor("Make");
        var explore = Find<PetSystemExploreUI>()[0];
        explore.Despawn();
        Assert.Empty(explore.Buttons.InSight);
        var effects = 0;
        explore._OnProgressEffectEvent.To(() => effects++);
        var progress = new ExploreProgress { exploreThreshold = 9, showEffect = true };
        explore.SetProgress(progress);
        // The same progress is told twice, yet the effect may play just once, or it would start
        // again whenever the room is refreshed.
        explore.SetProgress(progress);
        Assert.Equal(1, effects);
        var zone = Find<PetSystemExploreCombineZone>()[0];
        zone.Despawn();
        Assert.Empty(zone._elementSetList.InSight);
        zone.UpdateElementSet(
            new() { elementSetList = [new() { attributeIndex = "blue", elementSet = [new("shell", 2), new("moonstone", 3)] }] }
        );
        // Two things are given, 2 shells and 3 moonstones, but one entry is expected among the
        // finds. Its single written label says 2, so it is the shells; the moonstones do not
        // appear in this list.
        var seen = Assert.Single(zone._elementSetList.InSight.Single().Finds.InSight);
        Assert.Equal("2", seen.Owner.FindAll<Label>().Single(static label => label.Text.Length > 0).Text);

        // What was asked about is made, whatever can be chosen by then.
        var (stones, wish) = (zone._elementSetList.InSight.Single().Zone, new CombineZoneAndGiftApiData());
        stones._PassApiReqEvent.Add(wished => wish = wished);
        // The question is asked for 3 blue stones, then the choice changes to 1 red while it is
        // still open. OK has to send blue and 3, so the question keeps what it was asked with.
        stones.ConfirmExchangeData(new() { attribute = "blue", amount = 3 });
        stones.SetExchangeZoneData(new() { attribute = "red", amount = 1 });
        evening.Press("OK");
        Assert.Equal(new("blue", 3), wish);

        List<string> heard = [];
        foreach (var made in zone._CoinTypeEvents)
            made._OnTypeEffectEvent.Add(() => heard.Add(made.type));
        // Every type's event is listened to, so the list shows that blue reaches its own listener
        // alone and that purple, for which there is none, passes without a sound.
        zone.TypeEffect("blue");
        zone.TypeEffect("purple");
        Assert.Equal(["blue"], heard);
        Assert.Single(zone.rect.FindAll<PetSystemExploreElementSet>());
        heard.Clear();
        explore._OnLayoutCloseEvent.Add(() => heard.Add("left"));
        explore.LayoutClose();
        Assert.Equal(["left"], heard);

        evening.Press("Treasure hunt");
        evening.WaitFor("Windy Meadow");
        var (hunts, hunt) = (Find<PetSystemTreasureHuntUI>()[0], Find<PetSystemTreasureHuntElement>()[0]);
        hunt.DespawnAllHunters();
        hunt.DespawnAllTreasure();
        // Hunters and treasure each have a list of their own. With both gone one list remains, and
        // opening the room brings the number back to three.
        Assert.Single(hunt.Owner.FindAll<ListView>());
        hunts.LayoutOpen();
        evening.WaitFor("a place and the chest", () => hunt.Owner.FindAll<ListView>().Count == 3);
        Assert.Equal((hunt.rect, hunt.Owner.Parent), (hunt.rectChest, hunts.rect));
        heard.Clear();
        hunt._OnTitleEvent.Add(heard.Add);
        hunt.Init(new() { title = "Pond", apiNeeded = new(level: 2) });
        // The listeners already there are taken off first, so that the address lands in the list
        // and nothing else acts on it.
        hunts._OnRecordUrlEvent.RemoveAll();
        hunts._OnRecordUrlEvent.Add(heard.Add);
        // An empty reply has no address of records, and PassRecordStr then passes on an empty
        // text, not null. That is the second entry expected below.
        hunts.MainUIUpdate(new());
        hunts.PassRecordStr();
        Assert.Equal(["Pond", ""], heard);
        hunts.DespawnAllRanks();
        Assert.Empty(hunts.Hunts.InSight);

        evening.Press("Eggs");
        evening.WaitFor("10 eggs");
        var eggs = Find<PetSystemLotteryUI>()[0];
        // Pages count from zero, so 1 is the second machine. Its toggle goes on and the first
        // one's goes off.
        eggs.ChosePage(1);
        Assert.Equal([false, true], eggs._elementList.InSight.Select(static machine => machine.Toggle.IsOn));
        var type = eggs.Choice._typeList.InSight.First();
        // Taking the choice off a type clears its ways to draw, and choosing it again fills them
        // without asking the server.
        type.SelectItem(false);
        Assert.Empty(eggs.Choice.Methods._drawList.InSight);
        type.SelectItem(true);
        Assert.NotEmpty(eggs.Choice.Methods._drawList.InSight);
        // An empty list of machines must also clear what hung on the chosen one: its types go, and
        // the ways to draw are hidden.
        eggs.SetMachineList(new());
        Assert.Empty(eggs.Choice._typeList.InSight);
        Assert.False(eggs.Choice.Methods.Owner.Active);
        eggs.LayoutOpen();
        evening.WaitFor("the machines", () => eggs.Choice.Methods._drawList.InSight.Any());
        eggs.DespawnMachine();
        Assert.Empty(eggs._elementList.InSight);
        var offers = new List<bool>();
        var bar = Find<PetSystemGuaranteeBar>()[0];
        bar._OnClickMeEvent.To(offers.Add);
        // The bar can be pressed from its goal on: 99 of 100 tells false, and 100 of 100 tells
        // true.
        foreach (var value in (int[])[99, 100])
            bar.SetValue(new() { guaranteeValue = value, guaranteeThreshold = 100 });
        Assert.Equal([false, true], offers);

        var tabs = Find<PetSystemUIManager>()[0];
        // A step whose title is not known gets no tab, and the known ones keep their order. The
        // empty reply below removes the tabs of the one before.
        tabs.SetMainUIValue(new() { steps = [new() { title = "album" }, new() { title = "unknown" }, new() { title = "bag" }] });
        Assert.Equal(["album", "bag"], Find<PetSystemSingleStepCtrl>().Select(static tab => tab.Title));
        tabs.SetMainUIValue(new());
        Assert.Empty(Find<PetSystemSingleStepCtrl>());
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Follows the nest's questions first, then the corner's button, the gold from an egg, the
    /// album's pages and the gifts. The evening goes on from room to room, so each part starts from
    /// what the one before left open.
    /// </summary>
    [Fact]
    public void A_nests_questions_stay_as_long_as_they_are_meant_to()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Pets");
        evening.WaitFor("Put in an egg");
        var (questions, runs) = (Find<PetSystemDevelopAlertWindowUI>()[0], 0);
        questions.SetStrengthenWindow(new(3, 10, 40, () => runs++, windowStill: true));
        evening.WaitFor("Strengthen it for 3 mana?");
        // The update does not repeat windowStill, but the window has to stay after OK as the first
        // call asked. Both callbacks raise the same counter, so 1 also means that the replaced one
        // did not run along with the new one.
        questions.UpdateStrengthenWindow(new(5, 10, 40, () => runs++));
        evening.WaitFor("Strengthen it for 5 mana?");
        evening.Press("OK");
        evening.Stage.Run(1);
        Assert.Equal((1, true), (runs, evening.Sees("Strengthen it for 5 mana?")));
        questions.LayoutClose();
        evening.Stage.Run(1);
        Assert.False(evening.Sees("Strengthen it for 5 mana?"));

        // There is no egg: that is said in passing, and is no question.
        Find<PetSystemDevelopStrengthenAction>()[0].CallApi(new(9));
        evening.WaitFor("You don’t have that any more.");
        // A mere notice must not count as a question, for which the window manager would still
        // expect an answer.
        Assert.False(WindowManager.Instance.IsAsking);

        var corner = Find<PetSystemDevelopHoleElement>()[0];
        List<bool> told = [];
        corner._OnButtonActiveEvent.Add(told.Add);
        corner.HoleIsOpenOrNot(1);
        corner.HoleIsOpenOrNot(2);
        // Two calls are told as three values, and the order is part of the check: the button ends
        // up active.
        Assert.Equal([true, false, true], told);

        // Now and then there is only gold in an egg.
        PetSystemDevelopRewardEffectCtrl
            .Build(Find<PetSystemProxy>()[0].Owner.Parent!, new() { mixId = "egg-red-1_nest-red" })
            .Init(new() { gold = 7 });
        evening.WaitFor("🥇 +7");
        evening.Press("Welcome!");

        evening.Press("Album");
        evening.WaitFor("1 of 2");
        var album = Find<PetSystemAlbumUI>()[0];
        List<string> pages = [];
        album._SetCurPageEvent.Add(page => pages.Add($"{page}"));
        album._PageIncEvent.Add(isThere => pages.Add($"+ {isThere}"));
        album._PageDecEvent.Add(isThere => pages.Add($"- {isThere}"));
        album._MainPetUIDarken.Add(() => pages.Add("dark"));
        // The album has two pages and starts on the first. Plus leads to 2, where there is no next
        // page but one before; an unknown sign stays on 2 and tells everything again; minus leads
        // back to 1. Every step tells the number, then the darkening, then whether there is a next
        // and a previous page.
        album.UpdatePage("+");
        album.UpdatePage("?");
        album.UpdatePage("-");
        Assert.Equal("2,dark,+ False,- True,2,dark,+ False,- True,1,dark,+ True,- False", string.Join(',', pages));

        evening.Press("Gifts");
        evening.Stage.Run(1);
        var players = Find<PetSystemGiftPlayerListCom>()[0];
        // A kind that is not known shows the list without rows, although a player was given. The
        // list itself is switched on in all three cases.
        foreach (var (type, count) in ((string, int)[])[("common", 1), ("strange", 0), ("record", 1)])
        {
            players.PlayerListInit(new() { type = type, playerInfoList = [new() { name = "Mira" }] });
            Assert.Equal((true, count), (players.rect.Active, players.Rows.Records.Count));
        }

        players.Despawn();
        Assert.Empty(players.Rows.Records);

        var gifts = Find<PetSystemExploreGiftPageUI>()[0];
        List<string> steps = [];
        // The index stands for the page in the recorded text, so it can be seen which page was
        // switched and in what order.
        foreach (var (step, isShown) in gifts._PageActiveEvent.Index())
            isShown.Add(value => steps.Add($"{step} {value}"));
        foreach (var stones in gifts._OnConfirmPagesEvent)
            stones.Add(count => steps.Add($"{count}"));
        gifts.GetGiftGachaCoinData(new("red", 4));
        gifts.GetGiftGachaCoinData(new("purple", 9));
        gifts.CovertSumToEx();
        gifts.BackToFistPage();
        // First come three counts, in which red's 4 is the second; purple's 9 has no place among
        // them and is dropped. Then pages 0, 1 and 2 are switched off before page 0 is shown, so
        // two are never on together.
        Assert.Equal("0,4,0,0 False,1 False,2 False,0 True", string.Join(',', steps));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Other servers have corners of other kinds, and more of them.</summary>
    [Fact]
    public void A_corner_says_how_fast_it_is_and_why_it_is_closed()
    {
        using var evening = new Evening().EnterLobby();
        // Planned before the pets are opened, because that is when the corners are asked for.
        evening.Server.Faults.Plan(
            "/api/petSystem/culture/list",
            Fault.Say(
                new
                {
                    holeList = new[]
                    {
                        Corner(speed: 0, diamonds: 7),
                        Corner(speed: -1, mix: "egg-red-2_nest-red"),
                        Corner(speed: 5, status: 1, diamonds: 30),
                        Corner(speed: 0, status: 1),
                        Corner(speed: 0, status: 1, vip: 3),
                        Corner(speed: 0),
                    },
                }
            )
        );
        evening.Press("Pets");
        // Only the second planned corner holds something to open, so this text shows that the
        // planned list has arrived.
        evening.WaitFor("Tap, tap …");
        var corners = Find<PetSystemDevelopHoleElement>();
        // One row for each corner, in the order of the reply. Speed -1 reads as at once, 5 as 5%
        // faster, and 0 is not mentioned. A corner with status 1 is closed and gives one reason:
        // its price of 30 diamonds, the VIP level 3, or, with neither, that it is not open yet.
        string[][] told =
        [
            ["💎 7", "Put in an egg"],
            ["At once", "Open it!", "Tap, tap …"],
            ["5% faster", "One more place", "💎 30"],
            ["This place is not open yet."],
            ["Opens with VIP 3"],
            ["Put in an egg"],
        ];
        Assert.Equal(told, corners.Select(static corner => TextsOf(corner)));
        // The second corner alone was given a mixId, so it alone shows an egg.
        Assert.Equal([false, true, false, false, false, false], corners.Select(static corner => corner.Egg.Shell.ActiveInTree));
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/pets-corners.png");
        evening.Press("💎 7");
        evening.WaitFor("Open this place for 7 diamonds?");
        Assert.Empty(evening.Stage.Errors);

        // Empty labels and the lock are left out, so that a row holds just the words that differ
        // between corners.
        static string[] TextsOf(PetSystemDevelopHoleElement corner) =>
            [.. corner.Owner.FindAll<Label>().Select(static label => label.Text).Where(static text => text.Length > 0 && text != "🔒")];

        // A corner counts as used when it is given a mix. With seconds at 0 nothing is left to
        // wait for, so the used one can be opened.
        static object Corner(int speed, string mix = "", int status = 0, int diamonds = 0, int vip = 0) =>
            new
            {
                holeIndex = 0,
                title = "",
                vipLimit = vip,
                unLock = new { diamond = diamonds },
                status,
                speed,
                used = mix.Length > 0,
                seconds = 0,
                mixId = mix,
                unLockStatus = 3,
            };
    }

    /// <summary>
    /// Needs no server: parts are built on a bare stage or stand alone, and their events are
    /// written down. The text joined at the end checks the order across several events at once.
    /// </summary>
    [Fact]
    public void A_chest_tells_how_far_its_hunters_are_only_while_there_are_some()
    {
        using var stage = new Stage();
        List<string> told = [];
        PetSystemTreasureHuntElementChest chest = null!;
        PetSystemItemCtrl thing = null!;
        // Show has run this by the time it returns, so both fields are set before the listeners
        // are added below.
        stage.Show(scene =>
        {
            chest = PetSystemTreasureHuntElementChest.Build(scene);
            thing = PetSystemItemCtrl.Build(scene.Child("Thing"));
        });
        chest._OnChestDisableEvent.Add(() => told.Add("nobody"));
        chest._OnChestWaitEvent.Add(() => told.Add("wait"));
        chest._OnCollectTresholdEvent.Add(steps => told.Add($"of {steps}"));
        chest._OnCollectValueEvent.Add(steps => told.Add($"{steps}"));
        chest._OnTreasureLevelEvent.Add(level => told.Add($"level {level}"));
        // An empty chest says that nobody is there and gives its level, but no steps. A waiting
        // one says so, then its goal of 9, the 4 already reached and level 2.
        chest.Init(new());
        chest.Init(
            new()
            {
                type = Treasure.Waiting,
                treasureLevel = 2,
                collectTreshold = 9,
                collectValue = 4,
            }
        );
        Assert.Equal("nobody,level 0,wait,of 9,4,level 2", string.Join(',', told));

        told.Clear();
        thing._OnNameEvent.Add(told.Add);
        thing._OnNumeroEvent.Add(told.Add);
        thing.Initialize(new() { name = "Pip", no = "3" });
        var list = new PetSystemTreasureHuntPetListAction();
        list._OnPetPackbagEvent.Add(level => told.Add($"bag {level}"));
        list._SelectedPlaceData.Add(seat => told.Add($"seat {seat.seatNo}"));
        list.CallApi(new(level: 2, seatNo: 1));
        var choose = new PetSystemDevelopChooseAction { _RpcRequester = null! };
        choose._OnPassDiskListEvent.Add(disks => told.Add($"{disks.petSystemItemDatas[0].group} {disks.petSystemItemDatas[0].potential}"));
        choose._OnPassEggListEvent.Add(eggs => told.Add($"{eggs.petSystemItemDatas[0].group} {eggs.petSystemItemDatas[0].mana}"));
        // The entry names no group and no mana. The list it arrives in decides the group, so the
        // same entry is told as a disk with potential 30 and as an egg with mana 0.
        List<object?> one = [new Dictionary<string, object?> { ["potential"] = 30 }];
        choose.AnalyzeApi(new() { ["diskList"] = one, ["eggList"] = one });
        // Nobody is asked for what is no preview.
        new PetSystemDevelopPreviewAction { _RpcRequester = null! }.CallApi(new(1, apiName: "/api/other"));
        Assert.Equal("Pip,3,bag 2,seat 1,egg 0,disk 30", string.Join(',', told));
    }

    /// <summary>What was exchanged or found is shown in its place first; then all is as after a list.</summary>
    [Theory]
    [InlineData("normal", "all")]
    [InlineData("chest", "changed all")]
    [InlineData("exchange", "changed all")]
    public void Finds_are_told_by_what_has_changed_them(string how, string told)
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Pets");
        evening.Press("Explore");
        evening.WaitFor("Make");
        var explore = Find<PetSystemExploreUI>()[0];
        List<string> heard = [];
        explore._OnUpdateCombineZoneDataEvent.Add(_ => heard.Add("changed"));
        explore._OnPassCombineZoneDataEvent.Add(_ => heard.Add("all"));
        // A chest or an exchange first tells the listeners that show the change and then those
        // that take the whole list. Were it the other way round, the full list would already be in
        // place before the change is shown.
        explore.SetCombineZone(new() { UpdateMethod = how });
        Assert.Equal(told, string.Join(' ', heard));
    }

    /// <summary>
    /// Looks at a fresh egg from the server first, then hands the bag one that has expired, which
    /// is also allowed to be turned into mana.
    /// </summary>
    [Fact]
    public void An_egg_says_until_when_it_is_fresh_or_that_it_has_gone_cold()
    {
        using var evening = new Evening().EnterLobby();
        evening.Press("Pets");
        evening.Press("Bag");
        evening.Press("Eggs");
        evening.WaitFor("Fresh until");
        var egg = new PetSystemItemData
        {
            group = "egg",
            id = "egg-red-1",
            type = "red",
            count = 3,
            mana = 2,
            canBreakDown = true,
            hasExpired = true,
            expiredTimeStamp = 1_700_000_000,
        };
        Find<PetSystemBagLayout>()[0].CheckBreakDownButton(egg);
        // The stamp falls on 14 November 2023, 22:13 in UTC, which is already the 15th further
        // east. The text is cut off after the first digit of the day, so the check holds in either
        // case.
        evening.WaitFor("It has gone cold since 2023/11/1");
        evening.Press("Turn into mana");
        evening.Press("+");
        // The choice starts at one egg with 2 mana. Plus makes it two of the three, hence 4.
        evening.WaitFor("🔮 4");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Hands replies to the parts behind machine, chest and bag without any server. The one list is
    /// cleared between them, so each check covers what that part alone has told, in order.
    /// </summary>
    [Fact]
    public void A_full_bar_counts_from_its_goal_on_and_a_drawn_egg_is_told_before_it()
    {
        using var stage = new Stage();
        var (run, bag) = (new PetSystemLotteryRun { _RpcRequester = null! }, new PetSystemBagProxy { _RpcRequester = null! });
        List<string> told = [];
        run._UpdateUIEvent.Add(reply => told.Add($"{reply.Count} keys"));
        run._OnPassRewardListEvent.Add(eggs => told.Add(eggs.petSystemItemDatas[0].id));
        run._OnUpdateGuaranteeBar.Add(bar => told.Add($"{bar.guaranteeValue} of {bar.guaranteeThreshold}"));
        // This reply has a value but no goal, so the bar is told 0 of 0 and not 3 of 0. The reply
        // after it has both and gives 3 of 9, and as it has no reward, no egg is told.
        run.AnalyzeApi(
            new()
            {
                ["reward"] = new List<object?> { new Dictionary<string, object?> { ["id"] = "egg-red-1" } },
                ["guaranteeValue"] = 3,
            }
        );
        run.AnalyzeApi(new() { ["guaranteeValue"] = 3, ["guaranteeThreshold"] = 9 });
        Assert.Equal(["2 keys", "egg-red-1", "0 of 0", "2 keys", "3 of 9"], told);

        told.Clear();
        var chest = new PetSystemTreasureHuntChestCollectAction { _RpcRequester = null! };
        chest._OnRewardWindowEvent.Add(reward => told.Add(reward.content));
        chest._UpdateMainUIEvent.Add(_ => told.Add("all"));
        chest._ApiBackEvent.Add(() => told.Add("back"));
        chest.AnalyzeApi(new() { ["content"] = "found" });
        // The find is shown before the room is refreshed, and the word that the reply is done
        // comes last.
        Assert.Equal(["found", "all", "back"], told);

        var sort = new PetSystemSortManager { PetSystemBagData = new() { petSystemItemDatas = [new()] } };
        // Empties the list inside the bag's data and leaves the data itself in place, so what
        // reads it afterwards meets no null.
        sort.CleanData();
        Assert.Empty(sort.PetSystemBagData.petSystemItemDatas);

        told.Clear();
        bag._OnLevelEvent.Add(level => told.Add($"level {level}"));
        bag._OnInitialize.Add(() => told.Add("open"));
        bag.Initialize(2);
        // Without a level none is told, and the bag just opens.
        bag.Initialize();
        Assert.Equal(["level 2", "open", "open"], told);

        told.Clear();
        bag._OnPetSystemBagDataEvent.Add(things => told.Add($"{things.petSystemItemDatas.Count} {things.displaySpecial}"));
        bag._OnBreakManaCountEvent.Add(mana => told.Add($"{mana}"));
        (bag.JsonPet, bag.JsonBreak) = ("""{"typeList":[{"id":"a"},{"id":"b"}],"displaySpecial":true}""", """{"assetInfo":{}}""");
        bag.TestCallPetApi();
        // The reply has an assetInfo with nothing in it, so no mana is told, and the list of two
        // things remains the one entry.
        bag.TestBreakDownApi();
        Assert.Equal(["2 True"], told);
    }

    /// <summary>
    /// Reads the world that is current at the moment of the call, so its result is a snapshot and
    /// has to be fetched again after a room is rebuilt.
    /// </summary>
    static List<T> Find<T>()
        where T : Component => World.Current.Scenes.FindAll<T>();
}
