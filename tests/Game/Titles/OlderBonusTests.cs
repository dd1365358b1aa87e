/*
 * Plays the bonus games of older machines from results that are known beforehand and compares what
 * is told on the way, word by word. The constructor gives each test a scene with a SystemProxy;
 * the test adds the proxy that holds the results, then the player, whose events write into _heard.
 * Play starts a game, and running the stage carries it on to its end. The joined text therefore
 * checks the order of events as well as their values.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>How the bonus games of older machines are shown when all of them is known.</summary>
public sealed class OlderBonusTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _heard = [];
    /// <summary>
    /// Handed out by the stage inside Show and kept here, so that tests and helpers can add to it
    /// afterwards.
    /// </summary>
    SceneObject _scene = null!;

    /// <summary>
    /// A new instance is made for each test case, so neither the scene nor _heard carries anything
    /// over from another.
    /// </summary>
    public OlderBonusTests() =>
        _stage.Show(scene =>
        {
            _scene = scene;
            scene.Add(new SystemProxy());
        });

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_box_is_emptied_while_its_clock_runs_down()
    {
        // The four entries are the finds of one game in their order. The last win of 0 ends it,
        // while the 0 in the middle is a find that pays nothing.
        _scene
            .Add(new BonusGameProxy())
            .SetBonusServerDataForSeperateData(
                JsonText.ReadMap("""{"data":[{"win":100,"showTimes":[4,7]},{"win":0},{"win":300.9,"showTimes":[0,1]},{"win":0}]}"""),
                "1002"
            );
        VorrishTimerController[] clocks = [.. Enumerable.Range(0, 3).Select(_ => Clock())];
        var others = 0;
        var player = _scene.Add(
            new VorrishWinPlayer
            {
                _PayTableParameter = new() { PayLines = new global::PayLine[25] },
                _canSelecteItems = [.. clocks.Select(static clock => clock.Owner)],
                _clocks = clocks,
                _clickGameParameter = new(
                    new ItemIdentity(0, SlotModule_SymbolRank.One, new(ReflectionType.WinPrize, 50), Look.Mystery),
                    new ItemIdentity(1, SlotModule_SymbolRank.Two, new(ReflectionType.WinPrize, 150), Look.Mystery),
                    new ItemIdentity(2, SlotModule_SymbolRank.Exit, new(ReflectionType.Exit, 0), Look.Mystery)
                ),
                Other = _ => others++,
                Open = _ => Tell("opens"),
                Steal = _ => Tell("steals"),
                Bring = (_, thing) => Tell($"{thing.Index}"),
                _boxOpenAudio = new("creak", 0.1f, static _ => { }),
            }
        );
        player._audioClipEvent.To(clip => _heard.Add(clip.Name));
        player._OnWinPrize.To(win => _heard.Add($"+{win}"));
        var plays = 0;
        // Counted so that the game is started again just once from its own stop; without this
        // limit it would go on forever. A refused Play must not raise the event, or plays would be
        // 2 at the first stop and the second round would be missing.
        player._OnPlay.To(() => plays++);
        player._OnStop.To(response =>
        {
            _heard.Add("stop");
            if (plays == 1)
                player.Play(response);
        });
        player.SelectIndex = 2;
        SlotModule_BonusResponse game = new() { Bet = 50 };
        player.Play(game);
        player.Play(game); // it runs already
        // Boxes 0 and 1 were not chosen, and each is dealt with once. Had the second Play started
        // the game anew, this would be 4.
        Assert.Equal(2, others);
        // The chosen box, 2, has a clock that starts at 14; the other two start at 8. The stage
        // has not run yet, so these are the values before any counting down.
        Assert.Equal([8, 8, 14], clocks.Select(static clock => clock.StartSecend));
        _stage.Run(10);
        // A win is told as a whole number, 300.9 as +300. The middle 0 brings thing 0 and is told
        // as +0, while the last brings thing 2, the exit, and no win at all.
        const string once = "creak opens steals 0 +100 steals 0 +0 steals 1 +300 steals 2 stop";
        Assert.Equal($"{once} {once}", string.Join(' ', _heard));
        // One round makes 100 + 0 + 300 = 400. Both rounds are added to the same response, and the
        // choice goes back to 0.
        Assert.Equal((0, 800, 800), (player.SelectIndex, game.CurrentScore, game.TotalScore));

        // Puts each clock on an object of its own, because these objects also serve as the boxes
        // to choose from.
        VorrishTimerController Clock()
        {
            var item = _scene.Child("Clock").At(0, 0, 50, 50);
            item.Draw(Look.Mystery);
            return item.Add(new VorrishTimerController { _sprites = [.. Enumerable.Repeat(Look.Mystery, 24)] });
        }
    }

    [Fact]
    public void The_chosen_line_pays_for_its_steps_by_what_lies_at_its_end()
    {
        var proxy = Games(BonusGameNewProxy.BonusGameType.PerformancePlay);
        proxy._BackendType = BackendType.Clinet;
        // No server data is given. The type and backend are settled first, and the results used
        // below are there once this call has run.
        proxy.Initialize(new());
        var player = _scene.Add(
            new SolquentWinPlayer
            {
                _Parameter = new(),
                _effectRoot = [_scene, _scene, _scene],
                _additionNum = Finds(),
                _additionNumLight = Finds(),
                _TmpScoreCounter = [.. Enumerable.Range(0, 3).Select(_ => _scene.Child("Score").Write("0", Styles.Text).Counted(0.1f))],
                SelectIndex = 1,
            }
        );
        // The player stops after its steps and leaves the multiplying to whoever listens. It is
        // asked for twice here, yet one win and one finish may follow.
        player._OnStop.To(_ =>
        {
            _heard.Add("stop");
            player.MultiScoreInTmp();
            player.MultiScoreInTmp();
        });
        player._OnWinPrize.To(win => _heard.Add($"{win}"));
        player._OnFinish.To(_ => _heard.Add("finish"));
        SlotModule_BonusResponse game = new();
        player.Play(game);
        // The factors of the three lines can be read as soon as Play returns, before any time has
        // passed.
        Assert.Equal([2, 3, 4], Enumerable.Range(0, 3).Select(player.MultiOf));
        _stage.Run(12);
        Assert.Equal("stop 37920 finish", string.Join(' ', _heard));
        Assert.Equal((37920, 37920), (player._TmpScoreCounter[1].Value, game.TotalScore));

        // Makes new images at each call, so that the two lists given to the player share none.
        Image[] Finds() => [.. Enumerable.Range(0, 3).Select(_ => _scene.Child("Find").Add(new Image()))];
    }

    [Theory]
    [InlineData(0, "0 score 100 win 100 grows 100 stop")]
    [InlineData(1, "1 score 2160 big 2160 grows 0 stop")]
    [InlineData(2, "2 score 100 win 100 stop")]
    [InlineData(3, "3 score 0 stop")]
    public void A_pick_is_told_by_what_it_means(int result, string told)
    {
        // The inner result is a place in the list below: 0 a prize, 1 lucky, 2 the exit, 3 free
        // games. Place 1 pays the 2160 of jpWin instead of the 100 of win, and place 3 scores 0
        // although win is 100.
        Games(BonusGameNewProxy.BonusGameType.ClickSelect)
            .SetBonusServerData(JsonText.ReadMap($$"""{"data":[{"win":100,"result":{"jpWin":2160,"result":{{result}} } }]}""")!, 0);
        _scene.Add(
            new ClickGameControl
            {
                ClickGameParameter = new([
                    .. (
                        (ReflectionType[])[ReflectionType.WinPrize, ReflectionType.Lucky, ReflectionType.Exit, ReflectionType.FreeGame]
                    ).Select(static (kind, place) => new ItemIdentity(place, 0, new(kind, 0), Look.Mystery)),
                ])
                {
                    Rule = new(FinishCollectCount: 3),
                },
            }
        );
        var player = _scene.Add(new WenkiroWinPlayer());
        player._OnPlay.To(one => _heard.Add($"{one}"));
        player._OnScore.To(score => _heard.Add($"score {score}"));
        player._OnWinPrize.To(win => _heard.Add($"win {win}"));
        player._OnBigWinPrize.To(win => _heard.Add($"big {win}"));
        player._OnJPUpdate.To(value => _heard.Add($"grows {value}"));
        player._OnStop.To(_ => _heard.Add("stop"));
        player.Play(new());
        // Must have no effect while the first runs, or the events would be told twice.
        player.Play(new());
        _stage.Run(4);
        Assert.Equal(told, string.Join(' ', _heard));
    }

    /// <summary>Free games may bring bonus games, and know them then.</summary>
    [Theory, InlineData(false, false, 1), InlineData(true, false, 0), InlineData(true, true, 1)]
    public void A_game_is_closed_with_all_that_it_has_won(bool knowsBonusGames, bool isFreeGame, int kind)
    {
        // The number told beside the win depends on both proxies: 1 without a BonusGameProxy, 0
        // with one, and 1 again when free games are running as well.
        if (knowsBonusGames)
            _scene.Add(new BonusGameProxy());
        if (isFreeGame)
            _scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = SlotType.FreeGame });
        var finish = _scene.Add(new BonusGameFinish());
        finish._OnAudio.To(() => _heard.Add("sound"));
        finish._OnPlayEffect.To((win, left) => _heard.Add($"{win} {left}"));
        finish._OnFinish.To(() => _heard.Add("finish"));
        finish.Play(500);
        _stage.Run(0.9);
        Assert.Equal(["sound"], _heard);
        Assert.False(finish.IsStop);
        // Changes IsStop at once, but must not swallow the rest: the effect and the finish are
        // still to be heard by the end of the next 0.2 seconds.
        finish.Stop();
        Assert.True(finish.IsStop);
        _stage.Run(0.2);
        Assert.Equal(["sound", $"500 {kind}", "finish"], _heard);
    }

    [Fact]
    public void Clips_may_start_others_and_put_their_thing_away()
    {
        var item = _scene.Child("Thing");
        // Both parts sit on the same object, which is the one that the clip switches off at the
        // end.
        var (clip, all) = (item.Add(new AnimationController { AnimationName = "Wake", Loop = true }), item.Add(new SceneAttachObject()));
        clip._nextAnimation.To(all.DoScenePlay);
        clip.NextAnimation(); // nobody is there
        // The receiver is looked for at the time of the call. The one before found nobody and was
        // not kept for later, so a single word is heard after the next.
        _scene.Add(new SceneAttachController { _animator = [] })._OnInit.To(() => _heard.Add("woken"));
        clip.NextAnimation();
        Assert.Equal(["woken"], _heard);
        // A looping clip leaves its object on; once Loop is false, the same call switches it off.
        clip.GameObjectDisable();
        Assert.True(item.Active);
        clip.Loop = false;
        clip.GameObjectDisable();
        Assert.False(item.Active);
    }

    /// <summary>
    /// Adds a proxy that knows a single kind of game. The caller then fills it, by Initialize or
    /// with server data, before a player starts.
    /// </summary>
    BonusGameNewProxy Games(BonusGameNewProxy.BonusGameType kind) =>
        _scene.Add(new BonusGameNewProxy { GameId = "1009", _BonusGameType = [kind] });

    /// <summary>
    /// As an iterator it tells nothing until somebody runs it, so a word in _heard proves that the
    /// player has run the step and not merely asked for it. The pause makes each step take time.
    /// </summary>
    IEnumerator<Wait> Tell(string what)
    {
        _heard.Add(what);
        yield return Wait.Seconds(0.2);
    }
}
