/*
 * Feeds stored last rolls, written as JSON, to ReconnectProxy and checks which scene it asks for
 * and which responses it restores. The constructor builds a scene with the proxies, which the
 * tests then reach through their Instance properties. Handlers append what they are told to one
 * string, so a single comparison covers both the events and their order.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Where a player comes back to whose last spin was not played to its end.</summary>
public sealed class ReconnectTests : IDisposable
{
    readonly Stage _stage = new();
    /// <summary>
    /// This entry comes from the game tables and not from the stage, so what the constructor writes
    /// into it has to be cleared in Dispose.
    /// </summary>
    readonly GameNameParameterInformation _game = GameTables.Games.Find(Games.Dunmora)!;
    string _heard = "";

    /// <summary>
    /// Bundles exist for the numbers 1 and 3 only, and the choice has a name of its own, so the
    /// scene heard tells which way was taken.
    /// </summary>
    public ReconnectTests()
    {
        (_game.BonusGameBundleInfo, _game.SelectFreeGameBundleName) = ([new(1, "first"), new(3, "third")], "choice");
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            var sheet = SlotSheets.Find(Games.Dunmora)!;
            scene.Add(new RandEngineProxy { Sheet = sheet, GameSlotType = SlotType.MainGame });
            scene.Add(new GameProxy { GameId = sheet.GameId });
            scene.Add(new PayTableProducer { SlotModule_FeatureGameSceneTable = [new(SlotModule_FeatureGameResult.BonusGame, "first")] });
            var reconnect = scene.Add(
                new ReconnectProxy { ServerPlatformBackend = scene.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! }) }
            );
            reconnect.GoToScene.To(name => _heard += name);
            reconnect.OnReady.To(() => _heard += "ready");
        });
    }

    public void Dispose()
    {
        (_game.BonusGameBundleInfo, _game.SelectFreeGameBundleName) = ([], "");
        _stage.Dispose();
    }

    [Fact]
    public void A_title_gets_the_last_roll_with_all_that_its_scripts_told_also_in_free_games()
    {
        const string script =
            """{"scheme":[65],"symbol":[1,2,3,4,5,6,7,8,9,3,4,5,6,7,8],"sp":{"fires":7},"prize":{"feature":[{"id":1,"times":10,"pos":[2]}]}}""";
        // The free-game script is the same but for its fires, 9 instead of 7, which tells the two
        // apart. The spaces between the last braces are needed: three in a row would be read as
        // the end of an interpolation.
        var roll = JsonText.ReadMap(
            $$$"""{"fgRemainder":4,"fgTotalTimes":10,"symbolRecord":{"mg":{"script":[{{{script}}}]},"fg":{"script":[{{{script.Replace("7}", "9}")}}}] } } }"""
        )!;
        ReconnectProxy.Instance.LastRollEvent.To(last => _heard += $" {last.Int("fgRemainder")} left ");
        ReconnectProxy.Instance.GoToReconnectScene(roll);
        var game = GameProxy.Instance;
        Assert.Equal((7, 10), (game.SlotModule_Response!.sp.Int("fires"), game.SlotModule_Response.FeatureGameResult[0].PlayTimes));

        RandEngineProxy.Instance.GameSlotType = SlotType.FreeGame;
        // Cleared so that the 9 checked below must have been brought by GoOnWithFreeGames.
        game.SlotModule_FreeGameResponse = null;
        ReconnectProxy.Instance.GoOnWithFreeGames(roll);
        Assert.Equal((9, "Dunmora_FreeGame 4 left ready"), (game.ShownResponse!.sp.Int("fires"), _heard));
    }

    [Fact]
    public void The_next_game_of_a_spin_is_played_at_once_or_after_the_choice_from_which_the_player_came()
    {
        var reconnect = ReconnectProxy.Instance;
        reconnect.OnFeatureGamePlay.To(_ => _heard += "play ");
        reconnect.GameEntryEvent.To(() => _heard += "enter ");
        reconnect.ToSceneEvent.To(() => _heard += " choose");
        reconnect.ComeBackToSelectScene(new());
        GameProxy.Instance.GoToChooseScene = true;
        reconnect.ComeBackToSelectScene(new());
        _stage.Run(0.1);
        Assert.Equal("play enter ", _heard);
        // Until this call neither ready nor the choice has been heard, although the flag was
        // already set. Afterwards the flag must be down again.
        reconnect.GameLastSpin([]);
        _stage.Run(0.1);
        Assert.Equal("play enter ready choose", _heard);
        Assert.False(GameProxy.Instance.GoToChooseScene);
    }

    /// <summary>
    /// A remainder of zero means done, while a missing one means the main game. Free games go
    /// before bonus games (4 and 2 left give fg), unless a main script won feature 2. For the bonus
    /// scene selectType 3 finds the bundle "third", while clientScene 9, which has no bundle, ends
    /// at "first". With nothing left but a choice open, feature 1 leads to chooseFg and feature 2
    /// to chooseBg.
    /// </summary>
    [Theory]
    [InlineData("""{"fgRemainder":0,"bgRemainder":0}""", "done", "ready")]
    [InlineData("""{}""", "mg", "ready")]
    [InlineData("""{"fgRemainder":4,"bgRemainder":2}""", "fg", "Dunmora_FreeGame")]
    [InlineData(
        """{"fgRemainder":4,"bgRemainder":2,"symbolRecord":{"mg":{"script":[{},{"prize":{"feature":[{"id":2}]}}]}}}""",
        "bg",
        "first"
    )]
    [InlineData(
        """{"fgRemainder":0,"bgRemainder":2,"selectType":3,"symbolRecord":{"mg":{"script":[{"prize":{"feature":[{"id":1},{"id":2}]}}]}}}""",
        "bg",
        "third"
    )]
    [InlineData("""{"fgRemainder":0,"bgRemainder":2,"symbolRecord":{"bg":{"clientScene":9}}}""", "bg", "first")]
    [InlineData(
        """{"fgRemainder":0,"bgRemainder":0,"choose":{},"symbolRecord":{"mg":{"script":[{"prize":{"feature":[{"id":1}]}}]}}}""",
        "chooseFg",
        "choice"
    )]
    [InlineData(
        """{"fgRemainder":0,"bgRemainder":0,"choose":{},"symbolRecord":{"mg":{"script":[{"prize":{"feature":[{"id":2}]}}]}}}""",
        "chooseBg",
        "ready"
    )]
    public void The_game_goes_on_where_it_was_left(string lastRoll, string type, string scene)
    {
        var roll = JsonText.ReadMap(lastRoll)!;
        Assert.Equal(type, ReconnectProxy.RebuildResponse(roll, Games.Dunmora, out _));
        ReconnectProxy.Instance.GoToReconnectScene(roll);
        // No time is run before this check, so the scene has to be told within the call itself.
        // Equality also shows that building the stage told nothing.
        Assert.Equal(scene, _heard);
        Assert.Empty(_stage.Errors);
    }
}
