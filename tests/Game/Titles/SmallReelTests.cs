/*
 * Drives reels and counting wheels with pictures that show nothing, and checks what they rest on
 * and what they announce. A reel is started, turns for some simulated seconds, is stopped and is
 * then asked for the symbols in its window. The place of its first child is compared with zero as
 * well, since the symbols could be right while the strip still hangs between two cells. The test
 * of the slowing reel needs no stage, because it calls the steps itself.
 */
using System.Numerics;
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class SmallReelTests : IDisposable
{
    /// <summary>
    /// One picture does for all symbols, as the tests compare numbers and not what is drawn.
    /// </summary>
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
        // This also guards the next check, which would pass on an empty list of pairs.
        Assert.True(reel.IsSpin && passed.Count > 8, $"Only {passed.Count} cells");
        Assert.All(passed.Zip(passed.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
        // The decoy 3 differs from the final 2, so a reel that stayed on its tease would be caught
        // below.
        reel.StopAt(2, tease, decoy);
        _stage.Run(2);
        // Single fails unless the window holds exactly one symbol, so the number of rows is
        // checked along with the symbol.
        Assert.Equal((false, 1, 2), (reel.IsSpin, stops, reel.GetWindowSymbols().Single()));
        Assert.Equal(Vector3.Zero, reel.Owner.Children[0].LocalPosition);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reel_of_several_rows_ends_on_them_whichever_way_it_turns(bool up)
    {
        SmallReel reel = null!;
        var told = new List<string>();
        _stage.Show(scene =>
            reel = scene
                .Child("Reel")
                .At(0, 0, 80, 240)
                .Add(
                    new SmallReel
                    {
                        Face = static _ => Blank,
                        Faces = 8,
                        Rows = 3,
                        _OrderIndex = 2,
                    }
                )
        );
        reel._OnLoopStart.To(place => told.Add($"{place} turns"));
        reel._OnLoopStop.To(place => told.Add($"{place} ends"));
        reel._OnFeatureEvent.To(place => told.Add($"reel {place}"));
        // StopSpin and StopSpinUp take no symbols, so what the reel has to end on is set
        // beforehand.
        reel.FinalSymbols = [5, 6, 7];
        if (up)
            reel.StartSpinUp();
        else
            reel.StartSpin();
        _stage.Run(1);
        if (up)
            reel.StopSpinUp();
        else
            reel.StopSpin();
        _stage.Run(2);
        Assert.Equal([5, 6, 7], reel.GetWindowSymbols());
        // The 2 is the reel's _OrderIndex, which all three events hand to their listeners.
        Assert.Equal(["2 turns", "2 ends", "reel 2"], told);
        Assert.Equal(Vector3.Zero, reel.Owner.Children[0].LocalPosition);

        // By one cell there and back.
        reel.Up();
        _stage.Run(1);
        // After 5 6 7 has moved by one cell, 6 and 7 stand in the first two rows. The third shows
        // a symbol that the test doesn't fix, so it is left out; after Down the same goes for the
        // first row.
        Assert.Equal([6, 7], reel.GetWindowSymbols()[..2]);
        reel.Down();
        _stage.Run(1);
        Assert.Equal([6, 7], reel.GetWindowSymbols()[1..]);
        // Puts the whole of FinalSymbols back, including the row that was left out above.
        reel._OnSpinStopResult();
        Assert.Equal([5, 6, 7], reel.GetWindowSymbols());
    }

    [Fact]
    public void Only_the_reel_that_leads_is_heard_and_each_call_has_its_sound()
    {
        Tuvessa_SlotModule_Reel reel = null!;
        AudioClip[] clips = [.. Enumerable.Range(0, 4).Select(static number => new AudioClip($"{number}", 0.1f, static _ => { }))];
        _stage.Show(scene =>
            reel = scene
                .Child("Reel")
                .At(0, 0, 80, 80)
                .Add(
                    new Tuvessa_SlotModule_Reel
                    {
                        Face = static _ => Blank,
                        RollingFace = static _ => Blank,
                        _audios = clips,
                        FinalClip = clips[3],
                    }
                )
        );
        // PlayKeepAudio stands here twice because its second call is expected to give another
        // clip: first 2, then 3.
        Action[] calls =
        [
            reel.PlayAudio,
            reel.PlayAudios,
            reel.PlayShow2Audios,
            reel.PlayKeepAudios,
            reel.PlayStopAudios,
            reel.PlayFianlAudio,
            reel.PlayKeepAudio,
            reel.PlayKeepAudio,
        ];
        // Without Leads the reel must stay silent whatever is called; the same calls are made
        // again once it leads.
        Assert.Equal("- - - - - - - -", Heard());
        reel.Leads = new ReSpin
        {
            Audio = null!,
            AudioClip = null!,
            _EffectRoot = null!,
        };
        Assert.Equal("0 1 2 1 0 3 2 3", Heard());

        string Heard() =>
            string.Join(
                ' ',
                calls.Select(call =>
                {
                    // A clip lasts 0.1 s, so 0.2 s lets the last one run out. Find takes the first
                    // match and could otherwise name the older clip.
                    _stage.Run(0.2);
                    call();
                    return Array.Find(clips, clip => !_stage.World.Mixer.IsFirst(clip))?.Name ?? "-";
                })
            );
    }

    [Fact]
    public void A_reel_over_a_cell_slows_down_step_by_step()
    {
        var reel = new Example_SlotModule_Reel { SlowdownValve = [2, 4, 6, 8] };
        List<double> boosts = [];
        for (var i = 0; i < 9; i++)
        {
            reel.Slowdown();
            boosts.Add(Math.Round(reel.Pace / 8, 2));
        }

        // The pace as a multiple of 8, rounded because it is a fraction: three calls at 2, one at
        // 1.5, two at 1.1, and 0.7 from the seventh on.
        Assert.Equal([2, 2, 2, 1.5, 1.1, 1.1, 0.7, 0.7, 0.7], boosts);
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
        // The number is told once and in full, even 98765, which has more digits than there are
        // wheels.
        Assert.Equal([number], told);
        Assert.Equal(wheels, player._digits.Count(static digit => digit.Owner.Active));
        // The wheels begin with the units, hence Reverse. Four wheels show 8765 of 98765. A longer
        // number needs a thousands digit other than 0 to be a case here, since the remainder is
        // written without leading zeros.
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
        // 16 pictures of 0.12 s make 1.92 s, and by then all wheels must stand and have been
        // reported once.
        for (var frame = 0; frame < 16; frame++)
            _stage.Step(0.12);
        Assert.Equal([5000], told);
    }
}
