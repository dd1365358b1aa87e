using System.Numerics;
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SmallReelTests : IDisposable
{
    static readonly Sprite Blank = new(10, 10, static _ => { });

    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(Tease.None, 0)]
    [InlineData(Tease.TooEarly, 3)]
    [InlineData(Tease.TooFar, 3)]
    public void A_small_reel_turns_until_it_is_stopped_and_ends_on_what_it_must(Tease tease, int decoy)
    {
        SmallReel reel = null!;
        var (passed, stops) = (new List<int>(), 0);
        _stage.Show(scene => reel = scene.Child("Reel").At(0, 0, 80, 80).Add(new SmallReel { Face = static _ => Blank, Faces = 5 }));
        reel._OnTurnSymbol.To(passed.Add);
        reel._OnSpinStop.To(() => stops++);
        reel.StartSpin();
        _stage.Run(1);
        Assert.True(reel.IsSpin && passed.Count > 8, $"Only {passed.Count} cells");
        Assert.All(passed.Zip(passed.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
        reel.StopAt(2, tease, decoy);
        _stage.Run(2);
        Assert.Equal((false, 1, 2), (reel.IsSpin, stops, reel.Window.Single()));
        Assert.Equal(Vector3.Zero, reel.Owner.Children[0].LocalPosition);
    }

    [Theory]
    [InlineData(305, 3)]
    [InlineData(0, 1)]
    [InlineData(98765, 4)]
    public void A_number_rolls_up_on_as_many_wheels_as_it_has_digits(int number, int wheels)
    {
        ScoreDigitsRunPlayer player = null!;
        var told = new List<double>();
        _stage.Show(scene => player = ScoreDigitsRunPlayer.Build(scene, new Vector2(40, 60), 4, Styles.Text));
        player._OnAllDigitStop.To(told.Add);
        player.SetNumber(number);
        player.Play();
        _stage.Run(6);
        Assert.Equal([number], told);
        Assert.Equal(wheels, player._digits.Count(static digit => digit.Owner.Active));
        Assert.Equal(
            $"{number % 10000}",
            string.Concat(
                player._digits.Reverse().Where(static digit => digit.Owner.Active).Select(static digit => digit.Owner.Find<Label>()!.Text)
            )
        );
    }

    [Fact]
    public void A_number_stands_in_time_where_pictures_follow_each_other_slowly()
    {
        ScoreDigitsRunPlayer player = null!;
        var told = new List<double>();
        _stage.Show(scene => player = ScoreDigitsRunPlayer.Build(scene, new Vector2(40, 60), 4, Styles.Text));
        player._OnAllDigitStop.To(told.Add);
        player.SetNumber(5000);
        player.Play();
        for (var frame = 0; frame < 16; frame++)
            _stage.Step(0.12);
        Assert.Equal([5000], told);
    }
}
