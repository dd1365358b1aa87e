/*
 * Checks the dice table without a server, from a single throw up to the show and the board. A test
 * that needs a scene makes its own Stage, builds the components inside Show, and lets time pass
 * with stage.Run; nothing that takes seconds moves on before that. What a round holds travels as
 * PersimolData, or as a map that WQProbability reads and passes on to PersimolManager. Core builds
 * that pair together with the award board, and Timeline builds a small show with known cues.
 * Components that look up BetGameTableProxy.Instance or its like need that proxy in the scene
 * first.
 */
using System.Numerics;
using BetGame;
using BetGameModule;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>What the dice table works out by itself.</summary>
public sealed class PersimolRuleTests
{
    /// <summary>Throw after throw, from where the dice lay: each ends in its own area, with what was drawn on top.</summary>
    [Fact]
    public void Thrown_dice_end_as_they_were_drawn()
    {
        // The seed is fixed, so the same 25 throws come in every run. Pips and films draw from the
        // same source: if Make draws one number more or less, the throws after it change too.
        var (chance, lie) = (new Random(7), DiceThrow.Lying);
        for (var i = 0; i < 25; i++)
        {
            // The upper bound of Next is exclusive, so these are pips from 1 to 6.
            int[] pips = [chance.Next(1, 7), chance.Next(1, 7), chance.Next(1, 7)];
            var film = DiceThrow.Make(chance, lie, pips, DiceThrow.Areas);
            Assert.NotNull(film);
            // The last frame is where the dice lie now, and the next film has to begin there.
            // Without this line only throws from the first position would be tried.
            lie = film.Frames[^1];
            Assert.Equal(pips, lie.Select(static die => DiceFaces.Top(die.Turn)));
            // The second parameter is the index of the die, which is also the number of its area:
            // die 0 must lie in area 0.
            Assert.All(lie, (die, area) => Assert.True(DiceThrow.Areas.Has(area, die.Place)));
            Assert.InRange(film.Length, 0.8, DiceThrow.Longest);
        }
    }

    /// <summary>
    /// The first number is the multiple, the second how many throws there are. The kind follows
    /// from both: a multiple alone gives WQ, several throws alone give FaFaFa, and both together
    /// join the two names.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "Normal")]
    [InlineData(3, 1, "WQ")]
    [InlineData(1, 3, "FaFaFa")]
    [InlineData(2, 3, "WQFaFaFa")]
    public void A_round_is_read_whole_or_not_at_all(int times, int count, string kind)
    {
        using var stage = new Stage();
        var (manager, reader) = Core(stage);
        // Take cuts the list from its end: a count of 1 leaves only the three ones, a count of 3
        // keeps all three throws.
        int[][] throws = [.. new int[][] { [1, 1, 1], [2, 4, 6], [5, 6, 6] }.Take(count)];
        // Two players: the first has bet nothing, the second 100 on each of the 17 places. That is
        // why the wins below are looked up at index 1.
        long[][] stakes = [new long[17], [.. Enumerable.Repeat(100L, 17)]];
        // The round is written out as text and read again, so the reader gets the kinds of values
        // that parsing gives and not the objects that Tell has made.
        var told = JsonText.ReadMap(PersimolRound.Tell(throws, times, stakes).ToJsonString())!;
        reader.ThroughTime = 2;
        reader.GetPersimolResult(told);
        Assert.Equal((kind, "Win", 0), (manager.Round.ShowType, manager.Round.WinType, manager.Round.Time));
        // A place is listed once, in ascending order, even when more than one throw pays on it.
        Assert.Equal(
            Enumerable.Range(0, 17).Where(place => throws.Any(dice => PersimolRound.PaysOf(dice, times)[place] > 0)),
            manager.WinPosition
        );
        // PaysOf is compared as it stands, with no factor for the stake: its numbers are what a
        // player with 100 on the place wins.
        Assert.Equal(throws.Sum(dice => PersimolRound.PaysOf(dice, times).Sum()), manager.PlayerTotalWin[1]);
        // The last die of the last throw is a sample for the whole table of dice: 1 at [0, 2] for
        // one throw, 6 at [2, 2] for three.
        Assert.Equal((times, throws[^1][2]), (manager.Multi, manager.DiceAllResult[count - 1, 2]));
        Assert.Equal(throws.Sum(static dice => PersimolSheet.AwardsOf(dice).Count()), manager.AwardHit.Sum());
        if (count > 1)
        {
            // Wins and hits by throw are looked at only where there are several. The last throw, 5
            // 6 6, has its own row at count - 1, and a pay above zero must show there as a flag of
            // 1.
            var pays = PersimolRound.PaysOf(throws[^1], times);
            Assert.Equal((0, pays.Sum()), (manager.FaFaFaWin[count - 1], manager.PlayerFaFaFaWin[1, count - 1]));
            Assert.Equal(
                pays.Select(static pay => pay > 0 ? 1 : 0),
                Enumerable.Range(0, 17).Select(place => manager.PlayerFaFaFaHitFlag[1, count - 1, place])
            );
        }

        // Clearing the manager must not reach into what the reader keeps. If the two shared one
        // array of wins, the reader's win would be gone as well.
        manager.Initialization();
        Assert.Equal((0, 0), (manager.PlayerTotalWin.Sum(), manager.HitFlag.Sum()));
        Assert.NotEqual(0, reader.WQResult.PlayerTotalWin[1]); // the show may still need it

        // One entry without its result spoils the round as a whole. With three throws the entries
        // before it are still complete, and yet no throw and no winning place may be left.
        told.Maps("script")[^1].Remove("result");
        reader.GetPersimolResult(told);
        Assert.Equal((0, 0), (manager.ResultCount, manager.WinPosition.Count));
    }

    /// <summary>Big and its like are paid without the multiple of the dice.</summary>
    [Theory]
    [InlineData(1, 1, "X1.8", "X27")]
    [InlineData(3, 1, "X1.8", "X81")]
    [InlineData(1, 2, "X3.6", "X54")]
    [InlineData(3, 2, "X3.6", "X162")]
    public void The_table_of_results_counts_hits_and_special_dice(int times, int hits, string big, string triple)
    {
        using var stage = new Stage();
        ResultPages? pages = null;
        stage.Show(scene => pages = PersimolPanels.BuildResults(scene));
        // There are 29 awards: the first 20 have hits, the last nine have none and must not light
        // up on either page.
        pages!.Open(
            new PersimolData
            {
                Multi = times,
                ResultCount = hits,
                AwardHit = [.. Enumerable.Repeat(hits, 20), .. new int[9]],
            }
        );
        // Big pays 1.8 for each hit, so two hits make 3.6 whether the multiple is 1 or 3. Triple
        // takes both factors: 27 times 3 times 2 hits makes 162.
        Assert.Equal((big, triple), (pages.ResultAward[PersimolSheet.Big].Odds.Text, pages.ResultAward[PersimolSheet.Triple].Odds.Text));
        // The first page holds 16 awards. ShowRest puts the other four in their place, so 0 to 15
        // must be dark again after it.
        Assert.Equal(Enumerable.Range(0, 16), Lit());
        pages.ShowRest();
        Assert.Equal([16, 17, 18, 19], Lit());

        // The query is run anew at each call, so it tells what is lit now and not what was lit
        // when the page was opened.
        IEnumerable<int> Lit() => Enumerable.Range(0, pages.ResultAward.Length).Where(award => pages.ResultAward[award].Owner.Active);
    }

    /// <summary>Results show themselves page by page where no timeline leads; a status has a beginning, a middle and an end.</summary>
    [Fact]
    public void Pages_and_statuses_go_by_themselves()
    {
        using var stage = new Stage();
        var (told, table, history) = ("", default(PersimolResultTable)!, default(PersimolHistory)!);
        // Only the status show gets events. The round of calls for "jp" further down has nothing
        // to raise and must pass quietly.
        var status = new TableStatusEvent { Status = TableStatus.show };
        PersimolGameController controller = null!;
        stage.Show(scene =>
        {
            scene.Add(new BetGameTableProxy());
            scene.Add(new BetGamePlayerController());
            controller = scene.Add(new PersimolGameController { _PayTable = scene, _TableStatusEvents = [status] });
            table = scene.Add(
                new PersimolResultTable
                {
                    PersimolManager = scene.Add(
                        new PersimolManager { TimeObject = scene.Child("Clock"), _Font = scene.Child("Seconds").Write("") }
                    ),
                    Pages = PersimolPanels.BuildResults(scene),
                    ResultWaitTime = 1,
                }
            );
            history = scene.Add(
                new PersimolHistory
                {
                    ProportionText = [],
                    ProportionImage = [],
                    CountText = [],
                    DiceResult = [],
                    DiceResultParent = scene,
                    Game = true,
                    SwitchObject = [scene.Child("Window"), scene.Child("Trend"), scene.Child("Detail")],
                    TitleText = [scene.Child("One").Write("One"), scene.Child("Two").Write("Two"), scene.Child("Three").Write("Three")],
                }
            );
        });
        status.EnterEvent.Add(() => told += "enter ");
        status.DoEvent.Add(() => told += "do ");
        status.ExitEvent.Add(() => told += "exit ");
        // The calls are made for both names, but the text may hold "enter do exit" only once.
        foreach (var name in (string[])["show", "jp"])
        {
            controller.StartCurrentStateEvent(name);
            controller.DoCurrentStateEvent(name);
            controller.StopCurrentStateEvent(name);
        }

        Assert.Equal("enter do exit ", told);
        // This replaces the text instead of adding to it, so "over" alone means that the table has
        // come to its end.
        table._OnStop.Add(_ => told = "over");
        // Seventeen awards are one more than a page holds, so two pages are needed, with a wait of
        // one second for each.
        table.ResultShow(
            new PersimolData
            {
                ResultCount = 1,
                Multi = 1,
                AwardHit = [.. Enumerable.Repeat(1, 17), .. new int[12]],
            }
        );
        // After 1.5 seconds the first wait is over and the second is not: only award 16 is lit.
        // The 0.7 seconds below make 2.2 in all, which is past both waits.
        stage.Run(1.5);
        Assert.Equal([16], Enumerable.Range(0, 29).Where(award => table.Pages.ResultAward[award].Owner.Active));
        stage.Run(0.7);
        Assert.Equal(("over", true), (told, table.ResultTableCheck));

        // The trend is put out by hand first, so that its being lit afterwards can only come from
        // the calls that follow.
        history.SwitchObject[1].Active = false;
        history.Open();
        history.TitleTextSet();
        Assert.True(history.SwitchObject[1].Active);
        Assert.Equal(["", "", "Three"], history.TitleText.Select(static title => title.Text));
    }

    /// <summary>Three alike are neither big nor small, and without throws nothing is known.</summary>
    [Fact]
    public void The_past_is_shared_out_counted_and_listed()
    {
        using var stage = new Stage();
        var (tell, panel) = (default(Action<Dictionary<string, object?>>)!, default(SceneObject)!);
        stage.Show(scene => tell = PersimolPanels.BuildHistory(panel = scene.Child("Past")));
        // The panel is still hidden at this point, and a plain search might pass over it, hence
        // hiddenToo.
        var (history, detail) = (panel.Find<PersimolHistory>(hiddenToo: true)!, panel.Find<PersimolDetail>(hiddenToo: true)!);
        var isEmpty = false;
        detail._OnRecordNone.Add(() => isEmpty = true);
        tell(
            JsonText.ReadMap(
                """
                {"noBaoTsu": 7, "noJinSanGuo": 42, "noFaFaFa": 123, "smallBig": [2, 0, 1, 1], "singleDouble": [1, 0, 0, 0],
                    "dice": [[2, 2, 2, 2], [5, 3, 2, 1], [6, 3, 2, 3], [6, 5, 2, 1]]}
                """
            )!
        );
        // The 2 in smallBig is the throw of three alike and is left out: of the other three, two
        // are 1 and one is 0, which gives 66.67 and 33.33. In singleDouble three of four are 0,
        // which gives 75 and 25. These shares come from the lists and not from the dice, whose
        // sums 6, 10, 11 and 13 would be half even and half odd.
        Assert.Equal(["66.67%", "33.33%", "75.00%", "25.00%"], Shares());
        // Each counter has three digits of its own, filled up with zeros from the left: 7 becomes
        // 007 and 42 becomes 042.
        Assert.Equal("007042123", string.Concat(history.CountText.Select(static digit => digit.Text)));
        var rows = detail._root.Children;
        // Only the first three numbers of an entry are dice. From 5, 3, 2, 1 the sum is 10, not
        // 11.
        Assert.Equal(["6", "10", "11", "13"], rows.Select(static row => row.FindObject("Sum")!.Get<Label>()!.Text));
        var marks = rows.Select(static row => row.FindObject("Mark")!.Get<Image>()!.Sprite).ToArray();
        // Three alike, small and big have different marks. The last two rows are both 1 in
        // smallBig, so they share one.
        Assert.Equal((3, marks[2]), (marks.Distinct().Count(), marks[3]));
        Assert.False(isEmpty);

        // There are no dice here, so the single entry in singleDouble has no weight: both pairs go
        // back to half and half, and the event for an empty list is raised.
        tell(JsonText.ReadMap("""{"singleDouble": [0]}""")!);
        Assert.Equal(["50%", "50%", "50%", "50%"], Shares());
        Assert.True(isEmpty);

        IEnumerable<string> Shares() => history.ProportionText.Select(static share => share.Text);
    }

    /// <summary>Who comes when the third throw is opened finds the two before it in the list, and hears of all wins.</summary>
    [Fact]
    public void Throws_that_nobody_has_seen_are_listed_too()
    {
        using var stage = new Stage();
        PersimolRecord? record = null;
        stage.Show(scene =>
        {
            scene.Add(new BetGameSelfProxy());
            record = scene.Add(new PersimolRecord { List = PersimolPanels.BuildList(scene) });
        });
        var heard = "";
        record!._OnPointAudio.Add(pips => heard += string.Concat(pips) + " ");
        // Four throws are filled in one die after the other: i / 3 is the throw and i % 3 the die.
        // The pips go round from 1 to 6, so the throws read 123, 456, 123, 456.
        var round = new PersimolData { Multi = 1, ResultCount = 4 };
        for (var i = 0; i < 12; i++)
            round.DiceAllResult[i / 3, i % 3] = i % 6 + 1;
        record.GetResult = round;
        // The signals begin with 2, as for someone who comes late, and the 2 is sent twice. What
        // is heard must still be the four throws in their order, with none left out and none
        // repeated.
        record.SignalSet(2);
        record.SignalSet(2);
        record.SignalSet(3);
        record.SignalSet(4);
        Assert.Equal("123 456 123 456 ", heard);
        Assert.Same(round, record.GetResult);

        // Only a history with throws begins the list anew.
        record.InitialHistoryList([]);
        // An empty history leaves the index where the signals have brought it. The history with
        // two throws further down sets it back to -1.
        Assert.Equal(4, record.CurrentSignalIndex);
        // The current row is hidden by hand to show that CurrentSet brings it back.
        record.List.CurrentRecord.Owner.Active = false;
        record.CurrentSet();
        Assert.True(record.List.CurrentRecord.Owner.Active);

        // Whoever has seen two throws catches up with the others.
        (heard, record.CurrentSignalIndex) = ("", 1);
        // Two throws are heard while catching up, but the index stays at 1: ReconnectSet does not
        // move it.
        record.ReconnectSet(3);
        Assert.Equal(("123 456 ", 1), (heard, record.CurrentSignalIndex));

        record.InitialHistoryList(JsonText.ReadMap("""{"dice": [[1, 1, 1, 1], [2, 2, 2, 1]]}""")!);
        // The last row shows the first of the two throws: 1, 1 and 1 make 3, while the other would
        // make 6.
        var last = record.List.Rows[^1].Owner;
        Assert.Equal((-1, "3"), (record.CurrentSignalIndex, last.FindObject("Sum")!.Get<Label>()!.Text));
        // What is no throw changes no die.
        record.HistorySet([2, 7, 2], record.List.Rows.Length - 1, 1);
        // A die has no 7, so the whole throw is refused. Even the two dice that would have been a
        // proper 2 keep their old face.
        Assert.All(last.FindAll<Image>(), static die => Assert.Same(DiceLook.FaceOf(1, 1), die.Sprite));
    }

    /// <summary>By itself; and whoever knows better puts it right.</summary>
    [Fact]
    public void The_seconds_for_bets_run_down_and_are_gone()
    {
        using var stage = new Stage();
        var (manager, _) = Core(stage);
        var shake = new ShakeDice
        {
            PersimolManager = manager,
            EffectRoot = manager.Owner,
            MaxCountDownTime = 45,
        };
        // The check lies ten seconds before the end of the count: 45 gives 35.
        Assert.Equal((45, 35), (shake.MaxCountDownTime, shake.CheckShakeDiceTime));

        manager.DefaultTimes = 3;
        manager.StartCD();
        // StartCD lights the clock at once but writes no number. The first one comes after a
        // second, and it is already one less than DefaultTimes.
        Assert.Equal(("", true), Read());
        stage.Run(1.1);
        Assert.Equal(("2", true), Read());
        // A number told from outside counts at once, without waiting for the next second.
        manager.Tell(1);
        Assert.Equal(("1", true), Read());
        // Not a full second has passed since Tell, so the 1 still stands. After another 1.2
        // seconds the count is over and the clock is dark.
        stage.Run(0.9);
        Assert.Equal(("1", true), Read());
        stage.Run(1.2);
        Assert.False(manager.TimeObject.Active);
        // Stopped at once, the count must not go on in secret: the clock stays dark, and the 1
        // left from the last count is still written there, since no zero is ever put in its place.
        manager.StartCD();
        manager.StopCD();
        stage.Run(1.5);
        Assert.Equal(("1", false), Read());

        (string, bool) Read() => (manager._Font.Text, manager.TimeObject.Active);
    }

    [Fact]
    public void The_pay_table_tells_how_much_may_lie_on_eight_places()
    {
        using var stage = new Stage();
        var (told, controller) = (new List<string>(), default(PersimolGameController)!);
        stage.Show(scene =>
        {
            // Whatever a row formats goes into the list in the order in which the rows are served,
            // so the list shows both the values and their order.
            for (var i = 0; i < 8; i++)
                scene.Child($"Row {i}").Add(new TextFormator { _Format = "{0}" })._OnFormat.Add(told.Add);
            controller = scene.Add(new PersimolGameController { _PayTable = scene });
        });
        // Null writes nothing: the list below has exactly the eight entries of the second call.
        controller.SetPayTableBetPosLimit(null);
        // The limit of a place is its index plus one, times 100, so a number gives away where it
        // was taken from. The eight rows show places 0, 1, 2, 8, 9, 10, 11 and, last, 4.
        controller.SetPayTableBetPosLimit([.. Enumerable.Range(1, 17).Select(static place => place * 100)]);
        Assert.Equal(["100", "200", "300", "900", "1000", "1100", "1200", "500"], told);
    }

    /// <summary>The board has an order of its own, and shows only what has a bet.</summary>
    [Fact]
    public void The_board_lights_what_was_bet_on_and_has_won()
    {
        using var stage = new Stage();
        var (manager, _) = Core(stage);
        var board = manager.PersimolAward;
        var round = new PersimolData { ResultCount = 1, Multi = 1 };
        round.HitFlag[5] = 1;
        manager.Take(round);
        // Bets are told by place, pictures are lit by label. Place 5 has hit and becomes label 1
        // with state 2; place 0 was only bet on and becomes label 16 with state 1.
        board.UIAwardStateGet(0);
        board.UIAwardStateGet(5);
        board.UISwitch(true);
        Assert.Equal([1, 16], Enumerable.Range(0, 17).Where(label => board.AwardImage[label].Owner.Active));
        Assert.Equal((2, 1), (board.UIAwardState[1], board.UIAwardState[16]));

        // Of several throws, only the second has hit.
        round = new PersimolData { ResultCount = 3, Multi = 1 };
        // The hit is set for the round as a whole and for the second throw alone, so that the
        // throws can be told apart below.
        round.FaFaFaHitFlag[1, 12] = round.HitFlag[12] = 1;
        manager.Take(round);
        // The bets of the round before must go first, or label 1 would still count as bet on.
        board.UIAwardReset();
        board.UIAwardStateGet(0);
        board.UIAwardStateGet(12);
        board.UISwitch(false);
        // UISwitch(false) leaves the states in the order of the places, so the bet is still found
        // under 12.
        Assert.Equal(1, board.UIAwardState[12]);
        board.UISwitch(true);
        // UISwitch(true) has put the manager's flags for each throw in the board's order as well.
        // Place 12 is now label 5, with 2 where it has hit and 1 where it was only bet on.
        Assert.Equal([1, 2, 1], Enumerable.Range(0, 3).Select(index => manager.FaFaFaHitFlag[index, 5]));
        board.UIAwardPlay(board.UIAwardState);
        Assert.Equal((0, 0), Looks());
        // Only the winning label changes its picture while the board plays; the other keeps still.
        stage.Run(0.3);
        Assert.Equal((1, 0), Looks());
        // Stopping puts the first picture back. The time after it shows that no blinking is left
        // running.
        board.UIAwardStop();
        stage.Run(0.3);
        Assert.Equal((0, 0), Looks());
        // At rest the winner keeps picture 1, and a bet that has not won gets picture 2.
        board.UIAwardShow();
        Assert.Equal((1, 2), Looks());

        (int, int) Looks() => (LookOf(5), LookOf(16));
        // IndexOf gives -1 for a picture that is not among the board's own, which no expectation
        // here would accept.
        int LookOf(int label) => Array.IndexOf(board.AwardSprite, board.AwardImage[label].Sprite);
    }

    /// <summary>Who comes late sees the show from the last throw that was opened, or only hears how it ended.</summary>
    [Theory]
    [InlineData(5, 5, "")]
    [InlineData(12, 8, "0")]
    [InlineData(20, 0, "0 over")]
    public void A_show_goes_on_where_it_is(int seconds, double from, string heard)
    {
        using var stage = new Stage();
        var (timeline, told) = (Timeline(stage), "");
        // Without this status the timeline refuses to play and only reports its end, as the next
        // test shows.
        BetGameTableProxy.Instance.Status = TableStatus.show;
        timeline.OnReconnectSignalIndex.Add(index => told += index);
        timeline._OnStop.Add(_ => told += " over");
        timeline.ReconnectPlay(
            new PersimolData
            {
                ResultCount = 1,
                Multi = 1,
                ShowType = "Normal",
                WinType = "Lose",
                Time = seconds,
            }
        );
        // The cues lie at 8 and 20 seconds. After 5 none has passed, and the show goes on from 5.
        // After 12 it starts again at 8 and tells index 0. At 20 the result is reached: the index
        // is still told, but nothing plays and the time stays at 0.
        stage.Run(0.1);
        Assert.Equal((heard, from > 0), (told, timeline.isPlaying));
        // The margin of 0.2 leaves room for the 0.1 seconds that have just run.
        Assert.InRange(timeline.nowTimelineData!.playableDirector.Time, from, from + 0.2);
        if (from > 0)
            Assert.Equal([true, false], timeline.nowTimelineData.GroupTrack[0].Below.Select(static outcome => outcome.IsMuted));
    }

    /// <summary>Throws that there were not are not heard, and seventeen awards need another page.</summary>
    [Theory]
    [InlineData(1, 16, "over")]
    [InlineData(2, 17, "page")]
    public void A_show_has_as_many_throws_and_pages_as_its_round(int times, int awards, string end)
    {
        using var stage = new Stage();
        var (timeline, told) = (Timeline(stage), "");
        timeline._OnStop.Add(_ => told += "over");
        timeline.SendRT2.Add(_ => told += "page");
        // The hits are followed by a zero, so that the count must go by hits and not by the length
        // of the list: 17 entries with 16 hits need only one page.
        var round = new PersimolData
        {
            ResultCount = 3,
            Multi = times,
            AwardHit = [.. Enumerable.Repeat(1, awards), 0],
        };
        timeline.Play(round); // not in this status
        Assert.Equal(("over", false), (told, timeline.isPlaying));
        // Play has refused to start but has kept the round, and these two calls work with it. They
        // are made by hand, as no show has run.
        timeline.Initialize();
        timeline.TrackControl();
        var record = timeline.RecordTimelineData!.GroupTrack;
        // Group 0 is for a plain multiple, group 1 for a higher one. Three throws leave the first
        // three tracks open and mute the fourth; in the other group, at 2 - times, everything is
        // mute.
        Assert.Equal([false, false, false, true], record[times - 1].Below.Select(static one => one.IsMuted));
        Assert.All(record[2 - times].Below, static one => Assert.True(one.IsMuted));
        told = "";
        timeline.TimelinePlay();
        timeline.ResultTableFinishCheck();
        Assert.Equal(end, told);
    }

    /// <summary>It is heard once the status is known, and only where there is something to say.</summary>
    [Theory]
    [InlineData("reset", 0)]
    [InlineData("show", 1)]
    public void Who_enters_is_told_what_goes_on(string status, int times)
    {
        using var stage = new Stage();
        var (manager, _) = Core(stage);
        var heard = 0;
        // Index 1 is the event for show; Core puts the one for bet before it. For "reset" there is
        // none, so nothing may be heard.
        manager.GameSynchronizeEvents[1].OnStatus.Add(() => heard++);
        manager.TheWorld();
        // Time passes before the status is known, to show that TheWorld waits for it and does not
        // raise the event by itself.
        stage.Run(0.1);
        Assert.Equal(0, heard);
        manager.CheckTableStatus(status);
        stage.Run(0.1);
        Assert.Equal(times, heard);
    }

    /// <summary>The dealer has moods of his own; the two beside him share theirs.</summary>
    [Fact]
    public void The_cats_do_what_they_are_told()
    {
        using var stage = new Stage();
        var (stall, men) = (default(DiceStall)!, default(ManControl)!);
        stage.Show(scene =>
        {
            stall = DiceStall.Build(scene);
            men = scene.Add(new ManControl { WQMan = stall.Cats });
        });
        stage.Run(0.1);
        stall.TakeAway();
        (Action Tell, string Dealer, string Others)[] orders =
        [
            (men.StartAnimation, "WQMan1NewGame", ""),
            (men.Disclose, "WQMan1Disclose", ""),
            (() => men.Shine(2), "WQMan1Shine", "Shock"),
            (men.FaFaFaShake, "WQMan1FaFaFa", "Shock"),
            (men.Disposable, "WQMan1FaFaFa", "CheerStart"),
            (men.WQFaFaFa, "WQMan1Shine", "CheerStart"),
            (() => men.ResultShow(2), "WQMan1Shine", "CheerStart"),
            (() => men.ResultShow(0), "WQMan1Win", "Win"),
            (() => men.ResultShow(1), "WQMan1Lose", "Lose"),
            (men.ResultWaitEnd, "WQMan1ResultWaitEnd", "Lose"),
        ];
        // The orders build on one another. Where a row repeats a name from the row before, the
        // order must leave that cat as it is: ResultShow(2) is neither won nor lost and moves
        // nobody. An empty name fits any state.
        foreach (var (tell, dealer, others) in orders)
        {
            tell();
            // The new state begins only when time passes, so a moment must go by before it is
            // read.
            stage.Run(0.05);
            Assert.StartsWith(dealer, stall.Cats[0].State().Name, StringComparison.Ordinal);
            Assert.All(stall.Cats[1..], cat => Assert.StartsWith(others, cat.State().Name, StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Dice_are_laid_as_the_round_says()
    {
        using var stage = new Stage();
        PersimolDiceRandom dice = null!;
        stage.Show(scene =>
            dice = scene.Add(new PersimolDiceRandom { DiceGroup = DiceStall.Build(scene).Sets, DiceRandomValue = DiceThrow.Areas })
        );
        // The second throw is 4, 5, 6. It is the last one, so it is also what the third call for a
        // result has to lay.
        var round = new PersimolData { ResultCount = 2, Multi = 3 };
        for (var i = 0; i < 6; i++)
            round.DiceAllResult[i / 3, i % 3] = i + 1;
        dice.ResultGet(round);
        dice.ResultSet(3); // there are only two
        Assert.Equal([4, 5, 6], Tops());
        // The multiple chooses the set of dice: 3 lights the third and leaves the others dark.
        Assert.Equal([false, false, true], dice.DiceGroup.Select(static set => set.Active));
        // A zero leaves its die alone. Only the middle one is turned, from 5 to 1.
        dice.DiceTransformRandomSet(dice.Dice3D, [0, 1, 0]);
        Assert.Equal([4, 1, 6], Tops());
        dice.Initialize();
        Assert.All(dice.DiceGroup, static set => Assert.False(set.Active));

        IEnumerable<int> Tops() => dice.Dice3D.Select(static die => DiceFaces.Top(die.LocalRotation));
    }

    [Fact]
    public void Dice_that_were_laid_into_each_other_part()
    {
        using var stage = new Stage();
        // The mask below is a function because the dice are built while this list is still empty.
        // Asked later, it gives both.
        CollisionSimulation[] dice = [];
        stage.Show(scene =>
            dice = [
                .. Enumerable
                    .Range(0, 2)
                    .Select(i => scene.Child($"Die {i}").Add(new CollisionSimulation { CollisionLayerMask = () => dice })),
            ]
        );
        (dice[0].Owner.LocalPosition, dice[1].Owner.LocalPosition) = (new(0.4f, 0, 0.3f), Vector3.Zero);
        // The centres are 0.5 apart, from 0.4 one way and 0.3 the other, so the dice are well
        // inside each other. Only the one that is started gives way; the second must stay at zero.
        dice[0].StartMove();
        stage.Run(0.3);
        Assert.InRange(Vector3.Distance(dice[0].Owner.LocalPosition, dice[1].Owner.LocalPosition), 1.43f, 1.5f);
        Assert.Equal(Vector3.Zero, dice[1].Owner.LocalPosition);

        // One that moves stops in front of the other.
        dice[0].Owner.LocalPosition = new(-3, 0, 0);
        // Five units from -3 would lead through the other die to 2. The move ends after about 1.5,
        // with the centres again about 1.5 apart, and nothing is handed on for a next step.
        Assert.InRange(dice[0].MoveCollisionCalc(Vector3.UnitX, 5, out var next), 1.5f, 1.6f);
        Assert.Equal(Vector3.Zero, next);
    }

    /// <summary>A plain show whose dice are opened after eight seconds, and the throws beside it.</summary>
    static PersimolTimeline Timeline(Stage stage)
    {
        // The variable is filled inside Show, which has to run the builder before it returns.
        PersimolTimeline timeline = null!;
        stage.Show(scene =>
        {
            scene.Add(new BetGameTableProxy { IsHistoryReady = true });
            scene.Add(new BetGameSelfProxy());
            timeline = scene.Add(
                new PersimolTimeline
                {
                    TimelineDatas =
                    [
                        new("Normal", Track(), [Groups("Normal", "Win", "Lose")], [new("Open1", 8), new("Result", 20)]),
                        new(
                            "Record",
                            Track(),
                            [Groups("FaFaFaRecord", "1", "2", "3", "4"), Groups("WQFaFaFaRecord", "1", "2", "3", "4")],
                            []
                        ),
                    ],
                }
            );

            // Each call makes a track of its own, so the two shows do not share one clock.
            CueTrack Track() => scene.Child("Track").Add(new CueTrack());
        });
        return timeline;

        static CueGroup Groups(string name, params string[] below)
        {
            // A group that is given a parent enters itself below it, so the new object need not be
            // kept. The names are made in the order in which the tests look them up.
            var group = new CueGroup(name);
            foreach (var one in below)
                _ = new CueGroup(one, group);
            return group;
        }
    }

    static (PersimolManager Manager, WQProbability Reader) Core(Stage stage)
    {
        PersimolManager? manager = null;
        WQProbability? reader = null;
        stage.Show(scene =>
        {
            manager = scene.Add(
                new PersimolManager
                {
                    TimeObject = scene.Child("Clock"),
                    _Font = scene.Child("Seconds").Write(""),
                    GameSynchronizeEvents = [new(BetModule.TableStatus.bet), new(BetModule.TableStatus.show)],
                }
            );
            // The board needs the manager and the manager needs the board, so the manager is made
            // first and gets its board afterwards.
            manager.PersimolAward = DiceStall.BuildAwards(scene, manager);
            reader = scene.Add(new WQProbability { PersimolManager = manager });
        });
        return (manager!, reader!);
    }
}
