/*
 * Checks coins that fly from wild symbols to a pig, the step that holds a spin back until its
 * coins have landed, and the celebration of a bank. A test builds a WinStage from five groups of
 * three letters, adds the player to its Show and gathers the player's events in one string, so
 * their order is checked along with their number. Stage.Run lets time pass; what is asserted
 * before it must have come within the call itself.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class OndravelTests
{
    /// <summary>Each of a reel's wild symbols gives one, as soon as what was played before is over.</summary>
    [Fact]
    public void Wild_symbols_give_the_pig_their_coins()
    {
        using var stage = new WinStage("DHD HHH LLL PPP AAA");
        // The effect pool that is there already is taken down, and a moment runs, before
        // Effects.Build sets the effects up anew together with those of the hint player.
        EffectPool.Instance.Owner.Destroy();
        stage.Stage.Run(0.1);
        Effects.Build(stage.Show, SlotTheme.Cell, Ondravel_HintEffectPlayer.AddEffects);
        var (before, told) = (stage.Show.Child("Before"), "");
        var hints = stage.Show.Add(
            new Ondravel_HintEffectPlayer
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                _HintEffectRoot = before,
                Pig = stage.Show.Child("Pig"),
                _effectName = Ondravel_HintEffectPlayer.Hint,
                _FlyCoinEffectName = Ondravel_HintEffectPlayer.CoinFlight,
                _SymbolRank = WinStage.Ranks("D")[0],
            }
        );
        hints.OnStart.Add(() => told += "glad");
        hints.OnSpecialEffect.Add(() => told += " leaves");
        hints.OnSpecialEffectStop.Add(() => told += " lands");
        // An effect under _HintEffectRoot is what was played before. While it lives, two seconds
        // bring nothing; its Despawn lets the hints go.
        var effect = EffectPool.Instance.GetEffect(Effects.Sparkle, stage.Show, before);
        hints.PlayAllHintEffect(0);
        // Reel 0 is DHD and gives two coins, reel 1 is HHH and gives none, so the pig is glad once
        // while two coins leave and land.
        hints.PlayAllHintEffect(1);
        stage.Stage.Run(2);
        Assert.Equal("", told);
        effect.Despawn();
        stage.Stage.Run(2);
        Assert.Equal("glad leaves leaves lands lands", told);
    }

    /// <summary>Without a game, whoever hurries doesn't wait for them.</summary>
    [Theory]
    [InlineData(false, "", "on")]
    [InlineData(true, "on", "on")]
    public void A_spin_ends_when_its_coins_have_landed(bool isHurried, string before, string after)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = stage.Response });
        var (root, told) = (stage.Show.Child("Coins"), "");
        var step = stage.Show.Add(
            new Ondravel_PigBankPlayer
            {
                _CoinRoot = root,
                BonusGamePlayer = new()
                {
                    Table = root,
                    Board = null!,
                    Ondravel_BonusCoinSymbols = [],
                    Jackpots = new() { Row = null!, Savings = null! },
                    Ondravel_PigPlayer = null!,
                    _audioSource = null!,
                    _Audio = HouseSounds.Click,
                },
            }
        );
        step._OnStart.Add(_ => told += "a game, ");
        step._OnStop.Add(_ => told += "on");
        SlotsMachine.Instance.Skip = isHurried;
        // This sparkle under _CoinRoot is a coin still in flight. Unhurried, the step waits for
        // its Despawn; with Skip set it stops within the first second, and the end isn't told
        // again when the coin goes.
        var coin = EffectPool.Instance.GetEffect(Effects.Sparkle, stage.Show, root);
        step.Play(stage.Response);
        stage.Stage.Run(1);
        Assert.Equal(before, told);
        coin.Despawn();
        stage.Stage.Run(0.1);
        Assert.Equal(after, told);
    }

    /// <summary>
    /// The bound belongs to the higher rank: 1499 gives 1 and 1500 gives 2. The clips are named 4
    /// down to 1, so rank 2 has to pick the third of them to yield "2: ".
    /// </summary>
    [Theory]
    [InlineData(1499, 1)]
    [InlineData(1500, 2)]
    [InlineData(5000, 3)]
    [InlineData(10000, 4)]
    public void A_bank_is_celebrated_by_the_bets_that_it_held(double win, int rank)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = stage.Response });
        var score = stage.Show.Add(
            new Ondravel_BonusScorePlayer
            {
                Effect = HighScoreEffect.Build(stage.Show),
                _IsGameType = Ondravel_BonusScorePlayer.Ondravel_BonusType.PigBank,
                Titles = ["bank"],
                audios = [.. Enumerable.Range(1, 4).Select(static size => new AudioClip($"{5 - size}: ", 0.1f, static _ => { }))],
            }
        );
        var told = "";
        score.OnAudio.Add(clip => told += clip.Name);
        score.Effect.OnTitle.Add(title => told += title);
        score.Effect._OnCount.Add(counted => told += $" {counted}");
        score.OnStop.Add(() => told += " over");
        score.PlayBasicEffect(win);
        Assert.Equal($"{rank}: bank {rank}", told);
        score.Effect.End();
        stage.Stage.Run(1);
        Assert.Equal($"{rank}: bank {rank} over", told);
    }
}
