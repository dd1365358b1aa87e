/*
 * Runs the players for the middle reels, the doors, the hints and the last stops on a window of
 * five reels with three rows. Tell writes a made-up reply into the shared response, a player is
 * started with it, and the simulated clock runs until its events should have come. Listeners
 * append to one string or list, so a single comparison checks which events came and in what order.
 * xUnit makes a new instance for each case, so no window is shared between cases.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class SemvaraTests : IDisposable
{
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");

    SceneObject Above => _stage.Window.Show.EffectRoot;

    public void Dispose() => _stage.Dispose();

    /// <summary>The man above the centre comes last of his wave; the middle ends in its own way only when all of it is wild.</summary>
    [Theory]
    [InlineData("0,1,1,1,0, 0,2,2,2,0, 0,1,1,1,0", "start 1 2 3 nine")]
    [InlineData("0,1,1,1,0, 0,2,0,2,0, 0,1,1,1,0", "start stop")]
    public void Nine_men_stop_the_reels_of_the_middle(string men, string expected)
    {
        var (info, told) = (new SemvaraSpecialInfo(), new List<string>());
        var spin = _stage.AddSpin();
        // The one special on offer is named "2", the same number as the show_type in the reply
        // below.
        var special = _stage.Show.Add(
            new Semvara_SpecialPlayer
            {
                _SpinPlayer = spin,
                _effectRoot = Above,
                _3x3_Reel = null!,
                _3x4_Reel = null!,
                semvaraSpecialNames = [new("2", Effects.Sparkle, Effects.Sparkle, 0.1f, 0.05f, info)],
            }
        );
        info.OnStart.Add(_ => told.Add("start"));
        special.OnNineStopReel.Add(reel => told.Add($"{reel}"));
        special.OnNineWildStop.Add(_ => told.Add("nine"));
        special._OnStop.Add(_ => told.Add("stop"));
        // The 15 numbers go row by row, five to a row, while the symbols go reel by reel. In the
        // second case the centre, at index 7, is 0: then no reel of the middle may be announced,
        // and the plain stop takes the place of "nine".
        Tell($$"""{"show_type":2,"rand_wild_pos":[{{men}}]}""");
        special.Play(_stage.Response);
        _stage.Stage.Run(3);
        Assert.Equal(expected, string.Join(' ', told));
        Assert.Equal(expected.Contains("nine"), spin.Skip); // nobody waits for the outer reels any more
    }

    /// <summary>Somebody else stops the reels where only some have doors.</summary>
    [Theory]
    [InlineData("1,0,1,2,0", true)]
    [InlineData("1,1,0,1,2", false)]
    [InlineData("1,0,1,2,0,255,255", true)] // filled up
    public void Reels_full_of_doors_are_stopped_one_by_one(string doors, bool isLeft)
    {
        _stage.AddSpin();
        var (listen, left) = (_stage.Show.Add(new Semvara_ListenPlayer()), 0);
        listen.OnListenStop.Add(_ => left++);
        Tell($$"""{"reel_door_pos":[{{doors}}]}""");
        _stage.Turn();
        // The reels need to be turning before the player is asked to stop them, or the check for a
        // spinning reel would say nothing.
        _stage.Stage.Run(0.5);
        listen.ListenPlay(_stage.Response);
        _stage.Stage.Run(4);
        // Either the player says at once that it is done and a reel still turns, or it says
        // nothing and has stopped them all. A 0 among the doors doesn't decide this alone, since
        // the second case has one too.
        Assert.Equal((isLeft ? 1 : 0, isLeft), (left, Array.Exists(SlotsMachine.Instance.SlotModule_Reels, static reel => reel.IsSpin)));
    }

    /// <summary>A spin that doesn't say how its doors open has them open as the last one did, even if that had none.</summary>
    [Theory]
    [InlineData("{}", "fast")]
    [InlineData("""{"door_show_flag":1}""", "slow")]
    public void Doors_open_as_the_last_spin_has_said(string last, string expected)
    {
        var doors = _stage.Show.Add(
            new Semvara_OpenDoorPlayer
            {
                _effectRoot = Above,
                BigDoors = [],
                FastOpenEffectName = WinEffects.Win,
                NormalOpenEffectName = WinEffects.Win,
                FastOpenAudio = new("fast", 0.1f, static _ => { }),
                NormalOpenAudio = new("slow", 0.1f, static _ => { }),
            }
        );
        var told = "";
        // Both ways use the same effect, so the name of the clip is what tells fast from slow.
        doors.OnOpenAudio.Add(clip => told += clip.Name);
        doors.OnStart.Add(_ => told += " seen");
        doors._OnStop.Add(_ => told += " over");
        Tell(last);
        doors.Play(_stage.Response);
        _stage.Stage.Run(0.1);
        // No cell of the first reply changes, so the player must end without a sound or a start.
        // It is played for what its reply says about the doors.
        Assert.Equal(" over", told);
        // Now the cells change, but the reply is silent about the doors, so the way must come from
        // the reply before. With a flag of 1 there, the whole string becomes " overslow seen
        // over".
        Tell("{}", Scheme.Symbol_Change, scripts: 2);
        doors.Play(_stage.Response);
        _stage.Stage.Run(5);
        Assert.Equal($" over{expected} seen over", told);
    }

    [Theory]
    [InlineData(Scheme.Score, "over")]
    [InlineData(Scheme.Symbol_Change, "passed")]
    public void Hints_are_waited_for_where_nothing_has_changed(Scheme all, string expected)
    {
        var (wait, told) = (_stage.Show.Add(new Semvara_WaitHintEffect()), "");
        wait._OnStop.Add(_ => told += "over");
        wait._OnPass.Add(_ => told += "passed");
        _stage.Response.Scheme = [all];
        wait.Play(_stage.Response);
        _stage.Stage.Run(0.1);
        // Both events write into one string, so a player that raised the two of them would fail as
        // well.
        Assert.Equal(expected, told);
    }

    [Theory]
    [InlineData(true, true, "special")]
    [InlineData(false, true, "normal")]
    [InlineData(false, false, "awaited")]
    public void The_last_reels_stop_with_a_sound_of_their_own(bool isSpecial, bool canSkip, string expected)
    {
        _stage.AddSpin();
        var stops = _stage.Show.Add(new Semvara_SkipStopAudioPlayer { reelListenPlayer = _stage.Show.Get<ReelListenPlayer>() });
        (stops.reelListenPlayer!.CanSkipStopSpin, stops.IsSpecialIng) = (canSkip, isSpecial);
        var told = "";
        stops._Special.Add(_ => told += "special");
        stops._Normal.Add(_ => told += "normal");
        stops._NormalSpecial.Add(_ => told += "awaited");
        // 4 is the last of the five reels, counted from 0. In the first case skipping is allowed
        // too, which shows that the special sound goes before the normal one.
        stops.SkipAudio(4);
        Assert.Equal(expected, told);
    }

    /// <summary>
    /// Replaces all scripts of the response. Each gets the same 15 cells and scheme, but a map of
    /// its own, since the text is read anew for each one; it has to be a JSON object.
    /// </summary>
    void Tell(string sp, Scheme all = Scheme.StartRoll, int scripts = 1) =>
        _stage.Response.SCRIPT_DATA_ST = [
            .. Enumerable
                .Range(0, scripts)
                .Select(_ => new SCRIPT_DATA_ST
                {
                    symbol = WinStage.Numbers("DDD HHH LLL PPP AAA"),
                    scheme = [.. Enumerable.Repeat(all, 15)],
                    sp = JsonText.ReadMap(sp)!,
                }),
        ];
}
