using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>When a spin is paid, and what the next one waits for.</summary>
public sealed class ScorePlayerTests : IDisposable
{
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");
    readonly List<string> _heard = [];
    readonly ScorePlayer _player;

    public ScorePlayerTests()
    {
        _player = _stage.Show.Add(new ScorePlayer());
        (_stage.Response._ResponseType, _stage.Response.TotalScore, _stage.Response.PlayerScore) = (BackendType.Server, 300, 5000);
        _player.OnPlayerChip.To(credit => _heard.Add($"{credit}"));
        _player._OnGamState.To(win => _heard.Add($"{win}?"));
        _player.OnStop.To(win => _heard.Add(win > 0 ? "end" : "end of nothing"));
    }

    public void Dispose() => _stage.Dispose();

    string Play(double seconds = 0)
    {
        _player.Play(_stage.Response);
        _stage.Stage.Run(seconds);
        return string.Join(' ', _heard);
    }

    [Theory]
    [InlineData(false, "300? 5000 end")]
    [InlineData(true, "300? end")]
    public void A_win_that_may_be_staked_is_paid_when_the_player_has_taken_it(bool isStaked, string expected)
    {
        _player.WaitGambleOrGetScoreState = true;
        Assert.Equal("300?", Play(5));
        Assert.True(_player.IsOffered);
        if (isStaked)
            _player.StopWaitGambleState();
        else
            _player.StopGetScoreState();
        _stage.Stage.Run(0.1);
        Assert.Equal(expected, string.Join(' ', _heard));
        Assert.Equal(isStaked, _player.PlayerPressGamble);
        // What does not win is not offered.
        _heard.Clear();
        _stage.Response.TotalScore = 0;
        Assert.Equal("5000 end of nothing", Play());
    }

    [Fact]
    public void The_next_spin_waits_as_long_as_was_set_for_this_one()
    {
        _player.DelayStartTime = 1;
        _player.DelayEndTime = 60; // of the last spin
        _player.Start.To(_player, static (p, _) => p.DelayEndTime = 1);
        _player.WaitSpecialEffect = true;
        _player.OnPlaySpecialEffect.To(_ => _heard.Add("show"));
        Assert.Equal("", Play(0.9));
        _stage.Stage.Run(0.5);
        Assert.Equal("5000", string.Join(' ', _heard));
        _stage.Stage.Run(5);
        Assert.Equal("5000 show", string.Join(' ', _heard));
        _player.StopSpecailEffectStop();
        _stage.Stage.Run(0.1);
        Assert.Equal("5000 show end", string.Join(' ', _heard));
    }

    [Theory]
    [InlineData(BackendType.Clinet, "0 end of nothing")]
    [InlineData(BackendType.Server, "5000 end")]
    public void A_painted_window_pays_nothing(BackendType source, string expected)
    {
        _stage.Response._ResponseType = source;
        _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = _stage.Response });
        _player.Play();
        Assert.Equal(expected, string.Join(' ', _heard));
    }
}
