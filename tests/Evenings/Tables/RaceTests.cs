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
        var (race, chance, changes) = (show!.Race, new Random(2), 0);
        show.Watch();
        for (var number = 0; number < 400; number++)
        {
            int[] finish = [1, 2, 3, 4, 5, 6];
            chance.Shuffle(finish);
            show.Watch();
            race.HorseEndRankings = finish;
            // Any way there must do, not only those that a good story takes.
            race.SetHoresRanking(number % 2 == 0 ? [.. RaceStory.Tell(finish, chance)] : [.. Enumerable.Range(0, 4).Select(_ =>
            {
                int[] places = [1, 2, 3, 4, 5, 6];
                chance.Shuffle(places);
                return places;
            })]);
            show.Go();
            var (seen, leader) = (new List<int>(), 0);
            for (var frame = 0; frame < 4000 && seen.Count < 6; frame++)
            {
                stage.Step(1 / 40.0);
                var order = Enumerable.Range(1, 6).OrderByDescending(show.View.AheadOf).ToArray();
                seen.AddRange(order.Where(horse => !seen.Contains(horse) && show.Way.Distance + show.View.AheadOf(horse) >= Course.Length));
                var first = order[0];
                if (first != leader && show.Way.Now > 2) changes++;
                leader = first;
            }

            Assert.Equal(finish, seen);
            stage.Run(2);
        }

        Assert.InRange(changes / 400.0, 2, 12);
    }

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
        Assert.Equal(lanes, string.Join(' ', show.Race.HorsePlayers.Select(static horse => horse.InCurve + 1)));
        Assert.Equal(outside, string.Join(' ', show.Race.HorsePlayers.Select(static horse => horse.OutCurve)));
    }

    [Fact]
    public void The_race_itself_chooses_the_words_in_which_it_is_told()
    {
        using var stage = new Stage();
        VantrossaAudioManager? voice = null;
        stage.Show(scene => voice = scene.Add(new VantrossaAudioManager { vantrossaAudio = new(), CustomizedAudios = [],
            Source = scene.Add(new AudioSource()) }));
        var said = new List<RaceLine>();
        voice!.OnLine.Add(said.Add);
        voice.CurrentHorseNumber = [4, 1, 2, 3, 5, 6];
        voice.setRandomRank([[2, 1, 5, 3, 6, 4]]);
        voice.playTrackFrontAudio(3);
        voice.playTrackFrontStopTimeAudio();
        voice.playTrackFrontStopTimeAudio();
        voice.playTrackSurpassAudio(6);
        Assert.Equal([new("race.trackFront.0", 3), new("race.trackFrontStopTime.0", 4), new("race.trackFrontStopTime.1", 0),
            new("race.trackSurpass.1", 6)], said);
        Assert.Equal(0, voice.GetClipLength("Opening"));
    }
}
