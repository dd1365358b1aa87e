using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class RotaryTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(30)]
    public void Small_multipliers_come_one_by_one_until_they_make_the_whole_and_then_the_exit(int whole)
    {
        int[] times = [1, 2, 5];
        BonusRotarySlotManager roller = null!;
        var (seen, ends) = (new List<double>(), 0);
        _stage.Show(scene =>
            roller = scene.Add(
                new BonusRotarySlotManager
                {
                    Reel = scene.Child("Reel").At(0, 0, 50, 50).Add(new SmallReel { Faces = times.Length + 1 }),
                    _scoreTimes = times,
                    _resultScoreTimes = _ => whole,
                }
            )
        );
        roller._OnPrize.To(prize =>
        {
            Assert.Equal(prize, times[roller.Reel.Window[0]] * 100);
            seen.Add(prize);
        });
        roller._OnFinish.To(_ => ends++);
        roller.Init(
            new()
            {
                Bet = 100,
                WheelResultData = new() { InnerObj = [SlotModule_SymbolRank.King] },
            }
        );
        _stage.Run(90);
        Assert.Equal((whole * 100, 1, times.Length), (seen.Sum(), ends, roller.Reel.Window[0]));
    }

    [Fact]
    public void Of_wild_lights_only_those_that_win_are_heard_each_once()
    {
        _stage.Show(scene => scene.Add(new GameProxy { GameId = "1022" }));
        AudioClip small = new("small", 0.1f, static _ => { }),
            great = new("great", 0.1f, static _ => { });
        var player = _stage
            .World.Scenes.FindAll<GameProxy>()[0]
            .Owner.Add(new Fomarel_BonusAudioPlayer { audioClips = [small, great], _TargetRank = SlotModule_SymbolRank.Nine });
        var heard = new List<AudioClip>();
        player._Audio.To(heard.Add);
        GameProxy.Instance.SlotModule_BonusGameResponse = new()
        {
            WheelResultData = new()
            {
                OuterObj = SlotModule_SymbolRank.WildAll,
                OuterWildWin = [0, 30, 0, 50],
                OuterWildObj =
                [
                    SlotModule_SymbolRank.King,
                    SlotModule_SymbolRank.Seven,
                    SlotModule_SymbolRank.King,
                    SlotModule_SymbolRank.Queen,
                ],
            },
        };
        for (var i = 0; i < 3; i++)
            player.Play();
        Assert.Equal([small, great], heard);
        player.ResetData();
        player.Play();
        Assert.Equal(small, heard[^1]);
    }
}
