/*
 * Checks which sounds a turn of play hands out, and when, on a staged window of symbols. One test
 * lets the word player drive a shared pay result player for a few seconds and compares the sounds
 * heard and the rest between turns. The other asks for a single listening song and looks in the
 * mixer for the clip that was used. xUnit builds the class anew for each case, so the stage is not
 * shared between cases.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class UlmarroTests : IDisposable
{
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");

    public void Dispose() => _stage.Dispose();

    /// <summary>The best line is heard with each turn, and the last turn ends without a rest.</summary>
    [Theory]
    [InlineData(3, 3, "word D D D")]
    [InlineData(3, 4, "word none none none")]
    [InlineData(0, 3, "other")]
    [InlineData(255, 3, "other")]
    public void A_whole_window_is_heard_turn_by_turn(int kind, int fewest, string expected)
    {
        var whole = _stage.Show.Add(
            new KindOfKindPayResultPlayer
            {
                Show = _stage.Window.Show,
                PlayEffectTime = 3,
                _effectDelayTime = 0.3f,
            }
        );
        SymbolRankAudioClipPair[] clips =
        [
            .. "DH".Select(static letter => new SymbolRankAudioClipPair(
                WinStage.Ranks($"{letter}")[0],
                new AudioClip($"{letter}", 0.1f, static _ => { })
            )),
        ];
        var wins = new WinPlayer
        {
            Sounds = new()
            {
                _SortDescends = new() { _SymbolAudios = clips, _theSmallestPrizeCount = fewest },
            },
        };
        var choir = _stage.Show.Add(
            new Ulmarro_CheckAllword
            {
                _KindPayResultPlayer = whole,
                _WinPlayer = wins,
                _DelayTimeAudio = 1,
            }
        );
        var (heard, delays) = (new List<string>(), new List<float>());
        choir._Allword.Add(_ => heard.Add("word"));
        choir._Normal.Add(_ => heard.Add("other"));
        choir._OnAudio.Add(clip => heard.Add(clip?.Name ?? "none"));
        _stage.Response.KindOfKindResult.KindID = kind;
        // Both lines pay 10, so the prize cannot decide between them. D lies only in the longer
        // one (cells 0, 3, 6), so hearing D shows that this line was taken. Its three cells
        // satisfy a fewest of 3 but not of 4, where each turn hands out null, noted as "none".
        _stage.Response.LinePayResults = [_stage.Line(10, 3, 6), _stage.Line(10, 0, 3, 6)];
        choir.Play(_stage.Response);
        for (var second = 0; second < 4; second++)
        {
            _stage.Stage.Run(second == 0 ? 0.5 : 1);
            delays.Add(whole._effectDelayTime);
        }

        Assert.Equal(expected, string.Join(' ', heard));
        // The samples fall at 0.5, 1.5, 2.5 and 3.5 seconds. For kind 3 the rest drops to 0 and is
        // put back to 0.3 at the end; other kinds leave it alone.
        Assert.Equal(kind == 3 ? [0.3f, 0, 0, 0.3f] : [0.3f, 0.3f, 0.3f, 0.3f], delays);
    }

    [Theory]
    [InlineData(9, 1)]
    [InlineData(1, 1)]
    [InlineData(12, 2)]
    [InlineData(7, -1)]
    public void Each_column_that_is_waited_for_has_its_song(int cell, int expected)
    {
        AudioClip[] songs = [.. Enumerable.Range(0, 3).Select(static song => new AudioClip($"{song}", 0.1f, static _ => { }))];
        var listen = _stage.Show.Add(
            new Ulmarro_ReelListenAudioController
            {
                _scartterReelListenClip = songs,
                _reelSkipClip = songs[0],
                _reelSource = _stage.Show.Add(new AudioSource()),
                _spinPlayer = _stage.AddSpin(),
            }
        );
        listen.ReelListenPlay(cell);
        // FindIndex gives the lowest song for which IsFirst is false, or -1 if there is none. The
        // skip clip is songs[0], so playing it would give 0 and fail the case.
        Assert.Equal(expected, Array.FindIndex(songs, song => !_stage.Stage.World.Mixer.IsFirst(song)));
    }
}
