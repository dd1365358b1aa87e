/*
 * Tests a horse race game by what a player would see and hear, from the running of the field to
 * bets, odds, settlement and history panels. Apart from the camera test, a test opens its own
 * Stage, adds the components in Show, and then calls them or steps time by hand, while listeners
 * write down what is told. A race is prepared in a fixed order: close the last one, watch, set the
 * finish, set the checkpoints, and only then go. The finish lists horses in order of arrival,
 * whereas a checkpoint lists places in order of horses.
 */
using BetGameModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Races without a table.</summary>
public sealed class RaceTests
{
    /// <summary>As they are seen, not only as they are told: nobody is drawn in front who has lost.</summary>
    [Fact]
    public void Every_race_ends_before_the_eyes_as_it_was_drawn()
    {
        using var stage = new Stage();
        RaceShow? show = null;
        stage.Show(scene =>
        {
            TableEffects.Build(scene);
            show = RaceStage.Build(scene);
        });
        // The fixed seed makes all 400 races repeatable. The same generator serves the shuffles
        // and the stories, so one more draw anywhere changes the races that follow.
        var (race, chance, changes) = (show!.Race, new Random(2), 0);
        // Opened once ahead of the loop, because a pass begins by closing the race before it.
        show.Watch();
        for (var number = 0; number < 400; number++)
        {
            int[] finish = [1, 2, 3, 4, 5, 6];
            chance.Shuffle(finish);
            show.Close();
            show.Watch();
            race.HorseEndRankings = finish;
            // Any way there must do, not only those that a good story takes.
            race.SetHoresRanking(
                number % 2 == 0
                    ? [.. RaceStory.Tell(finish, chance)]
                    :
                    [
                        .. Enumerable
                            .Range(0, 4)
                            .Select(_ =>
                            {
                                // Odd numbers get four checkpoints that have nothing to do with
                                // the finish, so a horse may be last at the fourth and still have
                                // to win.
                                int[] places = [1, 2, 3, 4, 5, 6];
                                chance.Shuffle(places);
                                return places;
                            }),
                    ]
            );
            show.Go();
            Array.ForEach(race.HorsePlayers, static horse => horse.StartRace());
            // No horse has the number 0, so the first frame finds a new leader whoever is in
            // front.
            var (seen, leader) = (new List<int>(), 0);
            // The limit is 4000 frames of 1/40 second, or 100 seconds. A field that never arrives
            // gives a short list and a failed comparison instead of an endless loop.
            for (var frame = 0; frame < 4000 && seen.Count < 6; frame++)
            {
                stage.Step(1 / 40.0);
                var order = Enumerable.Range(1, 6).OrderByDescending(show.View.AheadOf).ToArray();
                // A horse has arrived once the distance of the whole field plus its own lead
                // reaches the length of the course. The order runs from the front backwards, so
                // two that cross in the same frame are still written down in the right order, and
                // Contains keeps a horse from being counted again.
                seen.AddRange(order.Where(horse => !seen.Contains(horse) && show.Way.Distance + show.View.AheadOf(horse) >= Course.Length));
                var first = order[0];
                // Changes before Now passes 2 are not counted, but the leader is still followed,
                // so the first change that counts is measured against the horse that was really in
                // front.
                if (first != leader && show.Way.Now > 2)
                    changes++;
                leader = first;
            }

            Assert.Equal(finish, seen);
            stage.Run(2);
            // Single also demands that exactly one horse holds the first place: none or two would
            // throw.
            Assert.True(race.HorsePlayers.Single(static horse => horse.EndRankings == 1) is { IsEnd: true, RaisesDust: true });
        }

        // The bounds are for the average: between 800 and 4800 changes of the lead over the 400
        // races.
        Assert.InRange(changes / 400.0, 2, 12);
    }

    /// <summary>Who comes later sees the same race at the same point, but the finish as long as there is time for it.</summary>
    [Theory]
    [InlineData(7, 7)]
    [InlineData(17.5, 17.5)]
    [InlineData(30, 23)]
    public void A_race_can_be_joined_where_it_stands(double gone, double seen)
    {
        using var stage = new Stage();
        RaceShow? show = null;
        stage.Show(scene =>
        {
            TableEffects.Build(scene);
            show = RaceStage.Build(scene);
        });
        int[] finish = [3, 1, 5, 2, 6, 4];
        // The reference race, joined with no delay. It is run by hand up to the point that the
        // late visitor should find.
        Expect(0);
        show!.Go();
        Array.ForEach(show.Race.HorsePlayers, static horse => horse.StartRace());
        // With 7 this makes about 280 steps. With 30 seconds gone the reference stops at 23, since
        // a visitor that late is put back far enough to see the finish.
        for (var now = 0.0; now < seen; now += 1 / 40.0)
            stage.Step(1 / 40.0);
        var there = Places();
        // The reference was counted from the start of the horses, but lateness is counted from the
        // start of the opening, so the opening time is added.
        Expect(gone + show.Race.OpeningTime);
        show.Begin();
        stage.Step(1 / 40.0);
        // The field runs so far in a twentieth of a second.
        Assert.All(there.Zip(Places()), static pair => Assert.Equal(pair.First, pair.Second, 0.35f));
        // Joining late must not change who arrives when, so arrivals are gathered by the same rule
        // as in a race seen from its start.
        var order = new List<int>();
        for (var frame = 0; frame < 4000 && order.Count < 6; frame++)
        {
            stage.Step(1 / 40.0);
            order.AddRange(
                Enumerable
                    .Range(1, 6)
                    .OrderByDescending(show.View.AheadOf)
                    .Where(horse => !order.Contains(horse) && show.Way.Distance + show.View.AheadOf(horse) >= Course.Length)
            );
        }

        Assert.Equal(finish, order);
        // Too late for the line: there is only time to read who has won.
        Expect(40 + show.Race.OpeningTime);
        // At 40 seconds past the opening the race is over: the call of the winner has to be there
        // already, and the clock has to run at full speed rather than in slow motion.
        show.Begin();
        stage.Run(1);
        Assert.NotNull(show.Race.EffectRoot.Find<VantrossaCall>());
        Assert.Equal(1, stage.World.Clock.Scale);

        // Prepares the same race again for a visitor who comes that late. The new generator with
        // the same seed tells the same story on each call; with a shared one the places before and
        // after could not be compared.
        void Expect(double late)
        {
            show!.Close();
            show.Watch(late);
            show.Race.HorseEndRankings = finish;
            show.Race.SetHoresRanking([.. RaceStory.Tell(finish, new Random(6))]);
        }

        // Seven numbers, the distance of the field and then the six leads in order of horses, so
        // that two moments can be compared pair by pair.
        float[] Places() => [show!.Way.Distance, .. Enumerable.Range(1, 6).Select(show.View.AheadOf)];
    }

    /// <summary>The nearest one would look like the leader, whoever is called first.</summary>
    [Theory]
    [InlineData(6, 30)]
    [InlineData(12, 80)]
    [InlineData(20, 125)]
    [InlineData(26, Course.Length)]
    public void Noses_that_are_level_are_seen_level(double time, float distance)
    {
        // The lead of the foremost horse, given both to the camera and to the point that is looked
        // at, so the noses measured are those of the leaders.
        const float First = 0.3f;
        var camera = new RaceCamera();
        // The camera is led through the race in small steps up to the wanted time, because At is
        // asked about the state that those steps have left.
        for (var now = 0.0; now < time; now += 0.05)
            camera.Step(now, First, 0.05f);
        var seen = camera.At(distance, new(1280, 560));
        // Two horses equally far along, one near the rail and one well outside, may differ by at
        // most 8 pixels on a picture 1280 wide.
        Assert.InRange(NoseAt(2.5f) - NoseAt(0.25f), -8, 8);

        // The nose lies 0.42 ahead of the saddle, in units that grow with the scale: at a scale of
        // 100 that is 42 pixels. The two lanes may be seen at different scales, so comparing the
        // saddles alone would not do.
        float NoseAt(float outward)
        {
            var (saddle, scale) = seen.See(Course.At(Course.Start + distance + First, outward));
            return saddle.X + scale * 0.42f;
        }
    }

    /// <summary>Whoever is said to lead, or to be second, is seen there at that moment.</summary>
    [Fact]
    public void The_commentary_says_what_one_sees()
    {
        using var stage = new Stage();
        RaceShow? show = null;
        stage.Show(scene =>
        {
            TableEffects.Build(scene);
            show = RaceStage.Build(scene);
        });
        var (chance, right, all) = (new Random(4), 0, 0);
        // The listener is called while the stage steps, so the order of the field is read at the
        // moment the line is spoken and not after the race.
        show!.Sounds.OnLine.Add(line =>
        {
            // A key has the form race.trackFront.0, and its middle part names the kind of line.
            // The value is the position from the front that the line claims: 0 for the lead, 1 for
            // second. Other kinds claim neither and are passed over.
            var place = line.Key.Split('.')[1] switch
            {
                "trackCurve" or "trackSprint" or "trackSurpass" or "champion" => 0,
                "trackFront2" or "runnerUp" => 1,
                _ => -1,
            };
            if (place < 0)
                return;
            all++;
            if (Enumerable.Range(1, 6).OrderByDescending(show.View.AheadOf).ElementAt(place) == line.Horse)
                right++;
        });
        for (var race = 0; race < 100; race++)
        {
            int[] finish = [1, 2, 3, 4, 5, 6];
            chance.Shuffle(finish);
            show.Close();
            show.Watch();
            show.Race.HorseEndRankings = show.Sounds.HorseEndRankings = finish;
            // Kept as a list because the race and the commentary are each given the story. If they
            // got different ones, the words would not fit the picture.
            List<int[]> story = [.. RaceStory.Tell(finish, chance)];
            show.Race.SetHoresRanking(story);
            show.Sounds.setRandomRank(story);
            show.Go();
            // 1400 frames are 35 seconds. A checked line that fell later would be missing from the
            // count below.
            for (var frame = 0; frame < 1400; frame++)
                stage.Step(1 / 40.0);
        }

        // Six checked lines for each of the 100 races. The exact number guards the next check,
        // which would mean little if lines went missing.
        Assert.Equal(600, all);
        // Up to 30 of the 600 lines may miss, as when two horses change places just as the words
        // begin.
        Assert.InRange(right, 570, 600);
    }

    /// <summary>
    /// A horse starts from the lane of its number and moves in until the next horse inside holds a
    /// neighbouring place. In the second case horse 5 is third: it passes horse 4, who is sixth,
    /// but stops at horse 3, who is second, and so gets lane 4. Horse 4 finds no neighbour inside
    /// and goes through to lane 1.
    /// </summary>
    [Theory]
    [InlineData("1 2 3 4 5 6", "1 2 3 4 5 6", "0 1 2 3 4 5")]
    [InlineData("1 4 2 6 3 5", "1 1 2 1 4 5", "0 1 3 2 4 5")]
    [InlineData("3 1 5 2 6 4", "1 1 1 3 4 4", "0 1 2 3 4 5")]
    public void In_the_bend_horses_move_in_past_those_that_are_not_beside_them(string places, string lanes, string outside)
    {
        using var stage = new Stage();
        RaceShow? show = null;
        stage.Show(scene =>
        {
            TableEffects.Build(scene);
            show = RaceStage.Build(scene);
        });
        int[] second = [.. places.Split(' ').Select(int.Parse)];
        show!.Race.HorseEndRankings = [1, 2, 3, 4, 5, 6];
        show.Race.SetHoresRanking([second, second]);
        // InCurve counts lanes from 0, so one is added to match the lanes as written in the cases.
        // OutCurve is compared as it is.
        Assert.Equal(lanes, string.Join(' ', show.Race.HorsePlayers.Select(static horse => horse.InCurve + 1)));
        Assert.Equal(outside, string.Join(' ', show.Race.HorsePlayers.Select(static horse => horse.OutCurve)));
    }

    /// <summary>
    /// The least total is 100. A total of nothing passes as enough until TotalMinZero is turned
    /// off; after that it is too little as well.
    /// </summary>
    [Fact]
    public void The_board_flags_small_totals_and_forgets_old_odds()
    {
        using var stage = new Stage();
        var (told, board) = (new List<string>(), default(VantrossaBetController)!);
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new BetGameProxy())._playerInfo = [new() { PlayerID = "me", Bet = new int[21] }];
            var odds = scene.Child("Odds");
            // The labels have to exist before odds arrive, because Odds reads the texts found
            // under this root.
            odds.Child("Odds 0").Write("");
            odds.Child("Odds 1").Write("");
            board = scene.Add(
                new VantrossaBetController
                {
                    oddRoot = odds,
                    betValueRoot = scene.Child("Stakes"),
                    betBtnRoot = scene.Child("Buttons"),
                    MiniBetInt = 100,
                }
            );
        });
        PlayerProxy.Instance.Id = "me";
        board._OnTotalBet.Add(total => told.Add($"{total}"));
        board._OnMiniBet.Add(isTooLittle => told.Add(isTooLittle ? "too little" : "enough"));
        Assert.Equal(100, board.MiniBetInt);
        board.CheckTotalBet();
        board.CheckBetValue(
            new()
            {
                PlayerID = "me",
                loc = 3,
                bet = 50,
            }
        );
        // A bet of somebody else must leave no trace in the list: neither a total nor a flag.
        board.CheckBetValue(
            new()
            {
                PlayerID = "you",
                loc = 3,
                bet = 500,
            }
        );
        board.CheckBetValue(
            new()
            {
                PlayerID = "me",
                locArray = [6, 13],
                betArray = [100, 200],
            }
        );
        board.WndowsClearBet("me");
        board.TotalMinZero = false;
        board.CheckTotalBet();
        // In order: an empty board is enough; 50 is below 100; 100 and 200 more make 350; clearing
        // gives 0, which is still enough; with TotalMinZero off the same 0 is too little.
        // CheckTotalBet tells only the flag, while a changed bet tells the total first.
        Assert.Equal(["enough", "50", "too little", "350", "enough", "0", "enough", "too little"], told);

        // Odds come in tenths: 25 is written as 2.5, and 120 as 12 without a decimal.
        board.CheckOddValue([25, 120]);
        Assert.Equal(["<color=#00B3A2>x </color>2.5", "<color=#00B3A2>x </color>12"], Odds());
        board.WndowsClearAllOdd();
        Assert.Equal(["", ""], Odds());

        IEnumerable<string> Odds() => board.oddRoot.FindAll<Label>().Select(static label => label.Text);
    }

    /// <summary>
    /// Covers two things on one stage: the sharing out of lanes, and odds that reach the settlement
    /// in a record.
    /// </summary>
    [Fact]
    public void Every_horse_can_have_a_lane_of_its_own_and_odds_come_in_a_record_too()
    {
        using var stage = new Stage();
        RaceShow? show = null;
        stage.Show(scene =>
        {
            TableEffects.Build(scene);
            show = RaceStage.Build(scene);
        });
        // Horses 1, 2 and 4 would share the first lane: who is in front has the first choice.
        show!.Race.GetRankingTrriger([1, 4, 2, 6, 3, 5]);
        // The ranking gives places by horse, so the choice goes in the order 1, 3, 5, 2, 6, 4.
        // Horses 1, 3 and 5 get the lanes they want: 1, 2 and 4. Horse 2 wants 1 and moves out to
        // 3, horse 6 gets 5, and horse 4, also wanting 1, finds only 6 free.
        Assert.Equal([1, 3, 2, 6, 4, 5], show.Race.GetTrackArray());
        int[] told = [];
        show.Settlement._OnOdd.Add(odds => told = odds);
        show.Settlement.oddInit([]);
        Assert.Empty(told);
        show.Settlement.oddInit(JsonText.ReadMap("""{"gHorse_odd": [25, 120]}""")!);
        Assert.Equal([25, 120], told);
        // Listeners get the very array that the settlement keeps, so one that changed it would
        // change the odds shown there too.
        Assert.Same(told, show.Settlement.OddNumbers);
    }

    /// <summary>
    /// The lines are checked as key and horse, so a changed number at the end of a key, which tells
    /// variants apart, fails here too.
    /// </summary>
    [Fact]
    public void The_race_itself_chooses_the_words_in_which_it_is_told()
    {
        using var stage = new Stage();
        VantrossaAudioManager? voice = null;
        stage.Show(scene =>
            voice = scene.Add(
                new VantrossaAudioManager
                {
                    vantrossaAudio = new(),
                    _CustomizedAudios = [new("Hooves", new AudioClip("hooves", 0.1f, static _ => { }), scene.Add(new AudioSource()))],
                    Source = scene.Add(new AudioSource()),
                }
            )
        );
        var said = new List<RaceLine>();
        voice!.OnLine.Add(said.Add);
        voice.CurrentHorseNumber = [4, 1, 2, 3, 5, 6];
        voice.setRandomRank([
            [2, 1, 5, 3, 6, 4],
        ]);
        voice.playTrackFrontAudio(3);
        voice.playTrackFrontStopTimeAudio();
        // The second call in a row gets the next variant and names no horse, hence the 0, while
        // the first names horse 4, the first of CurrentHorseNumber.
        voice.playTrackFrontStopTimeAudio();
        voice.playTrackSurpassAudio(6);
        // Nobody has arrived yet.
        voice.playChampionAudio();
        Assert.Equal(
            [
                new("race.trackFront.0", 3),
                new("race.trackFrontStopTime.0", 4),
                new("race.trackFrontStopTime.1", 0),
                new("race.trackSurpass.1", 6),
            ],
            said
        );
        // No clip goes by this name here, and an unknown name has the length 0 rather than
        // throwing.
        Assert.Equal(0, voice.GetClipLength("Opening"));
        voice.PlayLoopCustomizedAudio("Hooves");
        Assert.True(voice.CustomizedAudios[0].AudioSource.Loops);
        // Both ways of playing use the same source, so playing once has to take back the loop that
        // was set just before.
        voice.PlayCustomizedAudio("Hooves");
        Assert.False(voice.CustomizedAudios[0].AudioSource.Loops);
    }

    /// <summary>At the line time stands still for a moment, and then creeps until somebody lets it go.</summary>
    [Fact]
    public void Time_is_slow_only_at_the_line()
    {
        using var stage = new Stage();
        RaceShow? show = null;
        stage.Show(scene =>
        {
            TableEffects.Build(scene);
            show = RaceStage.Build(scene);
        });
        show!.Watch();
        // A 0 stops the clock of the world. The stage itself goes on, so after half a second the
        // scale is still 0, and after a whole one it has gone up to 0.2.
        show.Race.CheckTimeSpeed(0);
        stage.Run(0.5);
        Assert.Equal(0, stage.World.Clock.Scale);
        stage.Run(0.5);
        Assert.Equal(0.2, stage.World.Clock.Scale);
        show.Race.CheckTimeSpeed(0);
        // The 1 comes while the standstill of the line before is still pending. A second later the
        // scale must still be 1, so the creep that was due may not set in afterwards.
        show.Race.CheckTimeSpeed(1);
        stage.Run(1);
        Assert.Equal(1, stage.World.Clock.Scale);
        // The end of the camera's play brings back the slow pace, even though time had been let
        // go.
        stage.World.Scenes.FindAll<CameraPlayer>()[0].onEnd();
        Assert.Equal(0.2, stage.World.Clock.Scale);
        show.Race.CheckTimeSpeed(0);
        // Closed in the middle of the standstill: the clock belongs to the world and outlives the
        // show, so closing has to set it running again.
        show.Close();
        Assert.Equal(1, stage.World.Clock.Scale);
    }

    /// <summary>
    /// The first case is whole. The second has no odds, so none are told, and its multiple of 1 is
    /// told as 0, meaning no multiple. In the third the finish has three horses and there are no
    /// checkpoints, so only the odds get through. In the fourth a prize is a number and not a
    /// record, and nothing is told.
    /// </summary>
    [Theory]
    [InlineData(
        """{"script": {"gHorse_odd": [25], "gHorse_rank": [5, 2, 1, 3, 4, 6], "gHorse_show_rank": [[1, 2, 3, 4, 5, 6], [1, 2, 3, 4, 5, 6]], "player_prize": [{"player_one_win": 100, "player_two_win": 50, "player_total_win": 450}], "bonus_mutli": 3}, "player_total_bet": [70]}""",
        "odds 25, bets 70, end 5 2 1 3 4 6, 2 checkpoints, prize 100 50 450, times 3"
    )]
    [InlineData(
        """{"script": {"gHorse_rank": [5, 2, 1, 3, 4, 6], "gHorse_show_rank": [[1, 2, 3, 4, 5, 6], [1, 2, 3, 4, 5, 6]], "player_prize": [], "bonus_mutli": 1}, "player_total_bet": []}""",
        "bets , end 5 2 1 3 4 6, 2 checkpoints, times 0"
    )]
    [InlineData(
        """{"script": {"gHorse_odd": [25], "gHorse_rank": [5, 2, 1], "gHorse_show_rank": [], "player_prize": [], "bonus_mutli": 3}}""",
        "odds 25"
    )]
    [InlineData(
        """{"script": {"gHorse_rank": [5, 2, 1, 3, 4, 6], "gHorse_show_rank": [[1, 2, 3, 4, 5, 6], [1, 2, 3, 4, 5, 6]], "player_prize": [7]}}""",
        ""
    )]
    public void A_result_is_told_whole_or_not_at_all(string json, string expected)
    {
        using var stage = new Stage();
        var (told, decoder) = (new List<string>(), new VantrossaRandEngineProxy());
        stage.Show(scene => scene.Add(decoder));
        decoder._OnOdd.Add(odds => told.Add($"odds {string.Join(' ', odds)}"));
        decoder._OnPlayerTotalBet.Add(bets => told.Add($"bets {string.Join(' ', bets)}"));
        decoder._OnEndRnaks.Add(finish => told.Add($"end {string.Join(' ', finish)}"));
        decoder._OnShowRanks.Add(places => told.Add($"{places.Count} checkpoints"));
        decoder._OnRandResultPrize.Add(prizes =>
            told.AddRange(prizes.Select(static prize => $"prize {string.Join(' ', prize.win_condition!)} {prize.total_win}"))
        );
        decoder._OnMutli.Add(times => told.Add($"times {times}"));
        decoder.SetMainGameResult(JsonText.ReadMap(json)!);
        // The order counts as well: odds, bets, finish, checkpoints, prizes and last the multiple.
        Assert.Equal(expected, string.Join(", ", told));
    }

    /// <summary>
    /// With at most 1000 in total and steps of 100, a step that would go over the limit is refused
    /// whole and not cut to fit.
    /// </summary>
    [Fact]
    public void Automatic_amounts_stay_within_what_the_room_takes_and_belong_to_it()
    {
        using var stage = new Stage();
        var auto = new VantrossaAutoSpin { TotalMaxBet = 1000, AreaValue = 100 };
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new RoomProxy()).Status = "bet";
            scene.Add(auto);
        });
        // Far more than the limit of 1000, so a refusal below cannot come from a lack of chips.
        PlayerProxy.Instance.AddChip(5000);
        auto.HighestValueList = [150, 800, 0, 0, 0];
        // 150 and 800 are 950, and another 100 would make 1050, so the total stays at 950.
        auto.AddLowestAreaValue(2);
        Assert.Equal(950, auto.GetAllTotalBet());
        auto.MinusHighestAreaValue(0);
        // Taking 100 from the first area has brought the total down to 850, so the same step now
        // fits and makes 950 again.
        auto.AddLowestAreaValue(2);
        Assert.Equal([50, 800, 0, 0, 0], auto.HighestValueList);
        Assert.Equal([0, 0, 100, 0, 0], auto.LowestValueList);
        // Only 50 is left there, less than a step, and the amount stops at 0 instead of going
        // below.
        auto.MinusHighestAreaValue(0);
        Assert.Equal(0, auto.HighestValueList[0]);
        PlayerProxy.Instance.BetLevel = 3;
        // The amounts belong to the level they were set for: at another one the total is 0.
        Assert.Equal(0, auto.GetAllTotalBet());

        // Outside of all rooms there is nothing to bet.
        var hasBet = false;
        auto._OnAutoBetBet.Add((_, _) => hasBet = true);
        PlayerProxy.Instance.BetLevel = 10;
        auto.CheckAutoBet("AutoBetStart");
        Assert.False(hasBet);
    }

    /// <summary>
    /// The listeners are joined before the updates, since the texts are only caught as they are
    /// told.
    /// </summary>
    [Fact]
    public void The_paper_tells_form_results_and_the_best()
    {
        using var stage = new Stage();
        var (field, list, line, told) = (
            new HorseDiskInfoMain(),
            new VantrossaHistoryList(),
            new VantrossaHistoryListItem(),
            new List<string>()
        );
        stage.Show(scene =>
        {
            scene.Add(field);
            scene.Add(list);
            scene.Add(line);
        });
        // Slots count from 0, so the horse on track 2 arrives at slot 1. The one on track 9 has no
        // slot and is left out.
        field._OnHorseDiskDatasEvent[1].Add(horse => told.Add($"{horse.name} {horse.rankList} {horse.rating}"));
        field.UpdateHorseDiskInfo(
            JsonText.ReadMap("""{"horseList": [{"name": "A", "lastRanking": [1, 3, 2], "rating": "S", "track": 2}, {"track": 9}]}""")
        );
        list._OnVantrossaHistoryRankArrayDataEvent[0].Add(line.UpdateHistory);
        // The second row is watched because the record holds one race: a row without a race is
        // told to close.
        list._OnCloseEvent[1].Add(() => told.Add("closed"));
        line._OnFistEvent.Add(told.Add);
        line._OnTicketEvent.Add(told.Add);
        list.UpdateHistory(JsonText.ReadMap("""{"last6History": {"horseRank": [[{"track": 5}, {"track": 2}, {"track": 1}]]}}"""));
        // A table that tells no races leaves the last ones there.
        list.UpdateHistory(JsonText.ReadMap("""{"last6History": {"more": 1}}"""));
        // Only a first place is coloured in the form. The race 5, 2, 1 gives the winner 5 and the
        // ticket 2 - 5, the first two with the lower number first. A single "closed" shows that
        // the second record touched nothing.
        Assert.Equal(["A <color=#FFE200>1</color>/3/2 S", "5", "2 - 5", "closed"], told);
    }

    /// <summary>A horse without a lane is left out, and a lane without a best horse leaves its room to the next.</summary>
    [Fact]
    public void The_panel_of_past_races_comes_and_goes()
    {
        using var stage = new Stage();
        VantrossaHistoryPlayer past = null!;
        stage.Show(scene =>
            past = scene.Add(
                new VantrossaHistoryPlayer
                {
                    parameter = new(),
                    HistoryInfoObject = scene.Child("Panel"),
                    WRHorseName = Texts(scene),
                    WRHorsePercent = Texts(scene),
                }
            )
        );
        past.SetHistory(
            JsonText.ReadMap(
                """
                {"horseRank": [[{"track": 5, "name": "E"}, {"track": 7}, {"track": 2, "name": "B"}], [{"track": 1}]],
                    "last500Wp1": [{"name": "A", "wp": 40}], "last500Wp3": [{"name": "C", "wp": 12.5}]}
                """
            )!
        );
        // An empty record keeps what was there, as the checks after it show.
        past.SetHistory([]);
        // Only the first race remains, without its horse on track 7; the second, with one nameless
        // horse, is not kept.
        Assert.Equal(["E", "B"], Assert.Single(past.parameter.HistoryRanks).HorseNameArray!);
        // A lane takes three labels. Lane 2 has no best horses, so those of lane 3 begin at label
        // 3 and not at 6.
        Assert.Equal(("A", "C", "12.5%"), (past.WRHorseName[0].Text, past.WRHorseName[3].Text, past.WRHorsePercent[3].Text));
        past.HistoryInfoObject.LocalPosition = default;
        // Each call moves the panel to the other position: from 0 it goes to -1000, and the next
        // call brings it back.
        foreach (var height in (float[])[-1000, 0])
        {
            past.ShowHistory();
            Assert.Equal(height, past.HistoryInfoObject.LocalPosition.Y);
        }

        static Label[] Texts(SceneObject scene) => [.. Enumerable.Range(0, 18).Select(i => scene.Child($"{i}").Write(""))];
    }

    /// <summary>
    /// Without a multiple only the first sum is told, 100 and 0. With 3, the parts 100 and 50 make
    /// 150, and the final sum 450 is told after it.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 0, 100, "100")]
    [InlineData(3, 100, 50, 450, "150 450")]
    public void The_settlement_tells_the_win_without_and_with_the_multiple(int times, int one, int two, int total, string expected)
    {
        using var stage = new Stage();
        var (panel, cloth, told) = (default(VantrossaClose)!, default(VantrossaAward)!, new List<int>());
        // Place 0 is a bet on horse 1, place 3 one on horse 4, and place 8 one on the pair of 1
        // and 4. With 4 and 1 in front, the first loses and the other two win.
        var bets = new int[21];
        (bets[0], bets[3], bets[8]) = (10, 20, 30);
        stage.Show(scene =>
        {
            TableEffects.Build(scene);
            scene.Add(new PlayerProxy());
            var table = scene.Add(new BetGameProxy());
            table._playerInfo = [new() { PlayerID = "me", Bet = bets }];
            table.RandResultprize = [new() { win_condition = [one, two], total_win = total }];
            panel = RaceStage.Build(scene).Settlement;
            var places = scene.Child("Places");
            for (var place = 0; place < bets.Length; place++)
                places
                    .Child($"{place}")
                    .Add(
                        new StateMachine
                        {
                            Controller = new Controller()
                                .State("Idle")
                                .State("Right")
                                .State("Wrong")
                                .On("Hit", to: "Right")
                                .On("NotHit", to: "Wrong"),
                        }
                    );
            cloth = places.Add(new VantrossaAward());
        });
        PlayerProxy.Instance.Id = "me";
        panel._OnTotalWin.Add(told.Add);
        panel._OnTotalWinFinal.Add(told.Add);
        panel.OddNumbers = [0, 0, 0, 35, 0, 0, 0, 0, 80];
        (panel.EndRanks, panel.Mutli) = ([4, 1, 2, 3, 5, 6], times);
        panel.Show();
        panel.OnTotalWin();
        panel.OnTotalWinFinal();
        Assert.Equal(expected, string.Join(' ', told));
        // The winner 4 is found at place 3: odds of 35 tenths and a stake of 20. The pair is found
        // at place 8 in the same way.
        Assert.Equal(("x 3.5", "20"), (panel.OnlyObjcet.Odds.Text, panel.OnlyObjcet.Stake.Text));
        Assert.Equal(("x 8", "30"), (panel.ContinuousObjcet.Odds.Text, panel.ContinuousObjcet.Stake.Text));

        (cloth.EndRanks, cloth.BetsInfo) = (panel.EndRanks, bets);
        cloth.ShowAward();
        stage.Run(0.1);
        cloth.PlayAwardAnimation();
        stage.Run(0.1);
        // Only three of the 21 places are found, those with a stake, in the order 0, 3, 8.
        Assert.Equal(["Wrong", "Right", "Right"], cloth.Owner.FindAll<StateMachine>().Select(static award => award.State().Name));
        cloth.HideAward();
        Assert.Empty(cloth.Owner.FindAll<StateMachine>());
    }

    /// <summary>
    /// Marks are numbered through both seats: 0 to 2 belong to the first, 3 to 5 to the second.
    /// </summary>
    [Fact]
    public void Others_are_marked_at_their_seats_and_beside_their_horses()
    {
        using var stage = new Stage();
        var (marks, tips, told) = (new List<SceneObject>(), default(VantrossaPlayerBetTips)!, new List<string>());
        var (controller, horse) = (new HoursePlayerAvatarController(), new HoursePlayerAvatar());
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new BetGameProxy())._playerInfo =
            [
                new() { PlayerID = "me", Bet = new int[21] },
                new()
                {
                    PlayerID = "you",
                    Index = 1,
                    Bet = [5, .. new int[20]],
                },
            ];
            SceneObject[] seats = [scene.Child("Seat 0"), scene.Child("Seat 1")];
            foreach (var seat in seats)
                for (var mark = 0; mark < 3; mark++)
                    marks.Add(seat.Child($"{mark}").Add(new Image()).Owner);
            tips = scene.Add(
                new VantrossaPlayerBetTips
                {
                    playerObjects = seats,
                    betImages = [new([1]), .. new VantrossaPlayerBetTips.BetImages[5], new([2, 3, 9])],
                }
            );
            scene.Add(controller);
            scene.Add(horse);
        });
        PlayerProxy.Instance.Id = "me";
        tips.UpdatePlayerBetTisp();
        // The stake of 5 on place 0 calls for mark 1 at the second seat, which is number 3. A
        // player without stakes gets no mark.
        Assert.Equal([3], Shown());
        tips.CheckBetTisp(new() { PlayerID = "you", locArray = [0, 6] });
        tips.CheckBetTisp(new() { PlayerID = "nobody", loc = 0 });
        // Place 6 calls for marks 2, 3 and 9. The first two are numbers 4 and 5, the seat has no
        // ninth, and a player who is not at the table changes nothing.
        Assert.Equal([3, 4, 5], Shown());
        tips.CheckBetTisp(new() { PlayerID = "me", loc = 0 });
        tips.ClearTips("you");
        Assert.Equal([0], Shown());

        controller._OnResetEvent.Add(horse.Reset);
        controller._OnPlayerAvatarEvent[2].Add(horse.SetAvatar);
        horse._OnPlayerAvatarEvent[0].Add(friend => told.Add($"{friend.uid} {friend.avatar} {friend.color}"));
        horse._OnSelfAvatarEvent.Add(own => told.Add($"self {own.uid}"));
        controller.Initialize(
            JsonText.ReadMap(
                """{"playerTopBet": [{"uid": "you", "avatar": "cat", "color": "red", "track": 3}, {"uid": "me", "track": 3}, {"uid": "x", "track": 9}]}"""
            )!
        );
        // Track 3 is slot 2, to which this horse listens. One's own entry goes out by an event of
        // its own and is not in the Count, and track 9 has no slot.
        Assert.Equal(["you cat red", "self me"], told);
        Assert.Equal(1, horse.Count);
        // Unlike the history panel, an empty record here clears what was shown.
        controller.Initialize([]);
        Assert.Equal(0, horse.Count);

        IEnumerable<int> Shown() => Enumerable.Range(0, marks.Count).Where(mark => marks[mark].Active);
    }

    /// <summary>
    /// The form comes first, then the five stars, and the word on the whole field last, once the
    /// single horses have been told.
    /// </summary>
    [Fact]
    public void A_horses_form_is_told_with_its_stars()
    {
        using var stage = new Stage();
        var (field, item, told) = (new HorseHistoryMain(), new HorseHistoryItem(), new List<string>());
        stage.Show(scene =>
        {
            scene.Add(field);
            scene.Add(item);
        });
        field._OnResetEvent.Add(() => told.Add("reset"));
        field._OnHorseHistoryItemDataEvent[1].Add(item.Initialize);
        field._OnInitializeEvent.Add(all => told.Add($"{all.listHorseHistoryItemData.Count} horses"));
        item._OnLastRankEvent.Add(told.Add);
        foreach (var star in item._OnStart1Event)
            star.Add(isLit => told.Add(isLit ? "*" : "-"));
        field.Initialize([]);
        field.Initialize(
            JsonText.ReadMap("""{"horseList": [{"name": "A", "lastRanking": [1, 3, 2], "track": 2, "star1": 3, "wp": 12.5}]}""")
        );
        // Three stars light the first three of five. The empty record leaves no "0 horses" behind,
        // and the two calls together tell only one reset.
        Assert.Equal("reset 1,3,2 * * * - - 1 horses", string.Join(' ', told));
    }

    /// <summary>Only with a bet of one's own; a jackpot belongs to the win of whoever has it.</summary>
    [Theory]
    [InlineData(100, "me", "1500")]
    [InlineData(100, "you", "1200")]
    [InlineData(0, "me", null)]
    public void A_race_is_written_down_with_its_jackpot(int bet, string winner, string? win)
    {
        using var stage = new Stage();
        var decoder = new VantrossaRandEngineProxy();
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new BetGameProxy())._playerInfo = [new() { PlayerID = "me", Number = 1 }];
            scene.Add(decoder);
        });
        PlayerProxy.Instance.Id = "me";
        // The player's Number is 1, so the second bet and the second prize are the player's own.
        // Two dollar signs make single braces plain text, and the spaces between the closing ones
        // keep them from being read as the end of an insertion.
        decoder.SetGameRecord(
            JsonText.ReadMap(
                $$"""
                {"player_total_bet": [7, {{bet}}], "spinId": "race", "jpWin": [300, "{{winner}}"],
                    "script": {"player_prize": [{}, {"player_total_win": 1200}] } }
                """
            )!
        );
        // A jackpot of 300 is added to 1200 only if it names this player. Without a stake there is
        // no record, hence null, and a second record would make SingleOrDefault throw.
        Assert.Equal(win, PlayerProxy.Instance.GameRecordDates.Select(static record => record.Win).SingleOrDefault());
    }
}
