using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class AzulbeckTests : IDisposable
{
    readonly WinStage _stage = new("DDD AKQ KWJ HLP AKQ");
    readonly List<string> _told = [];
    readonly Azulbeck_MonoSingletonData _data;

    public AzulbeckTests() =>
        _data = _stage.Show.Add(
            new Azulbeck_MonoSingletonData { _HistoryPlayer = _stage.Show.Add(new Azulbeck_HistoryPlayer { HistoryItems = [] }) }
        );

    public void Dispose() => _stage.Dispose();

    /// <summary>Without the otter the reels themselves say when it is over.</summary>
    [Theory]
    [InlineData(0, "nobody, over")]
    [InlineData(1, "he comes, he is there, over, he has gone")]
    public void The_otter_comes_when_he_knows_something(int flag, string expected)
    {
        var otter = _stage.Show.Add(new Azulbeck_Teaser());
        otter._OnStart.Add(_ => _told.Add("he comes"));
        otter._OnTeaserEnd.Add(() => _told.Add("he is there"));
        otter._OnStop.Add(_ => _told.Add("he has gone"));
        otter._OnPass.Add(_ => _told.Add("nobody"));
        otter.OnOver.Add(() => _told.Add("over"));
        _data.Illusion_Flag = flag;
        otter.Play(_stage.Response);
        _stage.Stage.Run(2);
        otter.EffectStop();
        otter.ReelStopEndState();
        _stage.Stage.Run(0.1);
        Assert.Equal(expected, string.Join(", ", _told));
    }

    [Theory]
    [InlineData(3, 0, "5, on")]
    [InlineData(3, 1, "on")]
    [InlineData(0, 0, "on")]
    public void The_brook_runs_faster_from_the_first_window_on(int more, int window, string expected)
    {
        var faster = _stage.Show.Add(new Azulbeck_SpecialMultiPlayer { HasEffect = false });
        faster._SetMulti.Add(times => _told.Add($"{times}"));
        faster._OnStop.Add(_ => _told.Add("on"));
        (_data.CurrentMulti, _data.Add_Multi, _stage.Response.DllIndex) = (2, more, window);
        faster.Play(_stage.Response);
        _stage.Stage.Run(1);
        Assert.Equal(expected, string.Join(", ", _told));
    }

    /// <summary>The last step shows all of it, whatever the others have left. Numbers above 224 are no windows.</summary>
    [Theory]
    [InlineData(13, 3, "333, 666, 1000, all 1000")]
    [InlineData(13, 1, "1000, all 1000")]
    [InlineData(225, 3, "")]
    [InlineData(4, 3, "")]
    public void A_clean_window_is_counted_in_as_many_steps_as_it_counts(int kind, int times, string expected)
    {
        var clean = _stage.Show.Add(new Azulbeck_PerfectEliminatePlayer { _PerfectKindOfKindID = kind == 225 ? 225 : 13 });
        foreach (var step in (DoubleEvent[])[clean._OnFirstSetPerfectScore, clean._OnSecSetPerfectScore, clean._OnFinalSetPerfectScore])
            step.Add(sum => _told.Add($"{sum}"));
        clean._OnHistoryStartSetScore.Add(sum => _told.Add($"all {sum}"));
        clean._OnStart.Add(_ => clean.Run(Wait.Frame.Then(() => clean.PerfectWordStop = true)));
        clean._OnStopPerfectBackground.Add(() => clean.PerfectBackgroundClose = true);
        _data.CurrentMulti = times;
        _stage.Response.KindOfKindResult = new() { KindID = kind, Prize = 1000 };
        clean.Play(_stage.Response);
        _stage.Stage.Run(6);
        Assert.Equal(expected, string.Join(", ", _told));
    }

    /// <summary>What lies on a stone falls as far as the stone. New stones bring nothing.</summary>
    [Fact]
    public void A_coin_falls_with_its_stone()
    {
        var (fall, response) = (_stage.Show.Add(new Azulbeck_FallingRankPlayer { _EffectRoot = _stage.Show }), _stage.Response);
        var symbols = WinStage.Numbers("DDD AKQ KWJ HLP AKQ");
        response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = symbols,
                scheme = new Scheme[15],
                prize = new() { linePrize = [new() { pos = [5, 10] }] }, // below the first stone
            },
            new() { symbol = symbols, scheme = new Scheme[15] },
        ];
        (response.DllIndex, response.JackpotPos) = (1, [7, 0, 0, 0, 8, .. new int[10]]);
        var raised = 0;
        fall._OnFalling.Add(() => raised++);
        fall.Play(response);
        _stage.Stage.Run(5);
        Assert.Equal([0, 0, 7, 0, 8, .. new int[10]], fall.OnJackpotPos);
        Assert.Equal(1, raised);
        Assert.Equal([(0, 2), (0, 2), (0, 2)], fall.FallingEffects.Select(static stone => (stone.colIndex, stone.FallingDistance)));
    }
}
