/*
 * Checks the wheel games of the bonus round: a small reel that rolls multipliers, the light that
 * runs round a ring, the reels within it, the effects for their prizes, and the calls that fetch a
 * round. WheelGameController leads from one round to the next, SlotModule_WheelRunPlayer moves the
 * light, and WheelPayResultPlayer shows what the round has brought. Many of them share
 * GameProxy.Instance, which counts the exits left, and RandEngineProxy.Instance, which gives the
 * sheet or the engine, so these are added to the scene first.
 */
using System.Numerics;
using SlotModule;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class RotaryTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// A whole of 0 brings no prize, just the exit. A whole of 1 is made by a single roll, and 30
    /// needs at least six, because the greatest multiplier is 5.
    /// </summary>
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
        {
            scene.Add(new RandEngineProxy { Sheet = BrisvaneHeroesSheet.Sheet });
            // The reel has one face more than there are multipliers: faces 0 to 2 are the times 1,
            // 2 and 5, and face 3 is the exit. The symbol 2 given to Init picks the last entry of
            // _resultScoreTimes as the whole.
            roller = scene.Add(
                new BonusRotarySlotManager
                {
                    Reel = scene.Child("Reel").At(0, 0, 50, 50).Add(new SmallReel { Faces = times.Length + 1 }),
                    _scoreTimes = times,
                    _resultScoreTimes = [0, 0, whole],
                }
            );
        });
        roller._OnPrize.To(prize =>
        {
            // The check runs inside the callback, since the face that belongs to a prize is in the
            // window just until the next roll.
            Assert.Equal(prize, times[roller.Reel.GetWindowSymbols()[0]] * 100);
            seen.Add(prize);
        });
        roller._OnFinish.To(_ => ends++);
        roller.Init(
            new()
            {
                Bet = 100,
                WheelResultData = new() { InnerObj = [ReelTool.TransFormToSymbolRank(2)] },
            }
        );
        _stage.Run(90);
        // The prizes add up to the whole times the bet of 100, the end is told once, and the reel
        // is left on the exit face.
        Assert.Equal((whole * 100, 1, times.Length), (seen.Sum(), ends, roller.Reel.GetWindowSymbols()[0]));
        roller.Test();
    }

    /// <summary>Where the last round has left them, light and reels begin; the first round waits until they have been seen.</summary>
    [Fact]
    public void A_wheel_goes_on_from_its_last_round_until_no_exit_is_left()
    {
        var heard = new List<string>();
        WheelGameController rounds = null!;
        // A light keeps the first place that it is given, so each way of beginning is tried on a
        // light of its own, made when it is needed.
        Func<SlotModule_WheelRunPlayer> makeLight = null!;
        _stage.Show(scene =>
        {
            scene.Add(new GameProxy { GameId = "1071" });
            scene.Add(new RandEngineProxy { Sheet = BrisvaneHeroesSheet.Sheet, GameSlotType = SlotType.BonusGame });
            scene.Add(new GameProxyStorage()).SetBonusGameData("""[{"outer_obj":3,"times":0}]""");
            rounds = scene.Add(
                new WheelGameController
                {
                    Backend = null!,
                    InBonusGameCallAPI = false,
                    _waitInit = true,
                    _addTimesSec = 1,
                }
            );
            // The places on the ring all get a default position, as this test goes by their
            // numbers and symbols and not by where they are drawn.
            var ring = SlotModule_MaryParameter.Of(BrisvaneHeroesSheet.Sheet, BrisvaneHeroesSheet.Search, static _ => default);
            makeLight = () =>
                scene.Child("Light").Add(new SlotModule_WheelRunPlayer { Places = ring.IndexAndPosition.Length, _maryParameter = ring });
        });
        (GameProxy.Instance.BonusGameTotalCount, GameProxy.Instance.BonusGameCurrentCount) = (2, 2);
        rounds._OnBet.To(bet => heard.Add($"{bet}"));
        rounds._OnTimes.To(left => heard.Add($"{left} left"));
        rounds._OnSlotMachine.To(last => heard.Add($"{last.WindowTopSymbolAndAttachementRanks.Length} reels"));
        rounds._OnPlay.To(_ => heard.Add("round"));
        rounds._OnFinish.To(_ => heard.Add("end"));
        var bonus = new SlotModule_BonusResponse
        {
            Bet = 100,
            WheelResultData = new() { InnerObj = [SlotModule_SymbolRank.King] },
        };
        rounds.Initialize(bonus);
        _stage.Run(5);
        // Bet, count and reels are told by Initialize, but after five seconds no round has begun:
        // _waitInit holds it back until EndWaitInit.
        Assert.Equal(["100", "2 left", "1 reels"], heard);
        rounds.EndWaitInit();
        _stage.Run(2);
        // The count is set to 0 by hand, so that CheckNextResult finds no exit left and ends the
        // game instead of starting another round.
        GameProxy.Instance.BonusGameCurrentCount = 0;
        rounds.CheckNextResult(bonus);
        Assert.Equal(["round", "end"], heard[3..]);

        // Where it stands first it stays until a round moves it.
        var light = makeLight();
        // An empty map gives no place and doesn't count as a beginning, so the round that follows
        // may still set the light on G. The plain Initialize after it must not move it away.
        light.InitializeByDictionary([]);
        light.InitializeByDictionary(Round("G", 1));
        light.Initialize();
        Assert.Equal('G', BrisvaneHeroesSheet.Search.Ring[light.Place]);
        (light = makeLight()).InitializeByDictionary(Round("G", 0));
        // The last round had no times left, so its G isn't taken up and the light begins on X.
        Assert.Equal('X', BrisvaneHeroesSheet.Search.Ring[light.Place]);
        (light = makeLight()).InitializeByResponse(new() { WheelResultData = new() { OuterObj = SlotModule_SymbolRank.WildAll } });
        Assert.Equal('W', BrisvaneHeroesSheet.Search.Ring[light.Place]);

        // There is only one place with goggles, and so many full turns lie before it.
        var goggles = new SlotModule_BonusResponse
        {
            WheelResultData = new() { OuterObj = ReelTool.TransFormToSymbolRank(BrisvaneHeroesSheet.Sheet.NumberOf('G')) },
        };
        var steps = 0;
        light.OnPlace.To(_ => steps++);
        (light._roundTimes, light._mode1) = (5, false);
        light.Go(goggles);
        _stage.Run(1);
        // The whole-number division drops the steps from W to G that come on top of the turns.
        // What remains are the five full turns asked for by _roundTimes.
        Assert.Equal(('G', 5), (BrisvaneHeroesSheet.Search.Ring[light.Place], steps / light.Places));
        // Two further lights are sent to the same symbol, each with 20 seconds to arrive before
        // CheckOtherEffect looks at it.
        for (var i = 0; i < 2; i++)
        {
            light.CreateNewAndRun(goggles);
            _stage.Run(20);
            light.CheckOtherEffect();
        }

        var told = "";
        light._OnItemAnimation.To((place, state) => told = $"{BrisvaneHeroesSheet.Search.Ring[place]} {state}");
        light.PlayLastOtherEffectAnimation(SlotModule_WheelRunPlayer.Loop);
        // The string is overwritten and not added to, so it holds the last place that was told,
        // with the state passed in.
        Assert.Equal("G Loop", told);
        var dark = 0;
        light._OnFadeOut.To(_ => dark++);
        light.ClearOtherSymbolEffectAndUsedRank();
        // Two lights were sent out, but the clearing tells the fade-out once.
        Assert.Equal(1, dark);

        // Builds a last roll as the server stores it, with the symbol's letter turned into the
        // number that the sheet gives it.
        static Dictionary<string, object?> Round(string symbol, int left) =>
            new()
            {
                ["bg_script"] = new Dictionary<string, object?>
                {
                    ["outer_obj"] = BrisvaneHeroesSheet.Sheet.NumberOf(symbol[0]),
                    ["times"] = left,
                },
            };
    }

    /// <summary>By how many there are, by what lies on them, and by where they begin.</summary>
    [Theory]
    [InlineData(new[] { 0, 1, 2 }, new[] { 7, 7, 7 }, "kind")]
    [InlineData(new[] { 0, 1, 2 }, new[] { 7, 5, 5 }, "plain")]
    [InlineData(new[] { 1, 2, 255 }, new int[0], "right")]
    [InlineData(new[] { 0, 1, 255 }, new int[0], "")]
    public void Equal_symbols_are_tied_together_as_the_title_says(int[] cells, int[] types, string place)
    {
        // The places differ from each other and from zero, so the position alone tells which rule
        // was chosen, and zero can stand for no effect.
        var places = new Dictionary<string, Vector2>
        {
            ["kind"] = new(10, 0),
            ["plain"] = new(20, 0),
            ["right"] = new(30, 0),
        };
        SlotModule_SymbolRank zero = SlotModule_SymbolRank.Zero,
            coin = SlotModule_SymbolRank.ScatterA;
        WheelInnerSameCheck check = null!;
        SceneObject root = null!;
        _stage.Show(scene =>
        {
            Effects.Build(scene, new(100));
            scene.Add(new RandEngineProxy { Sheet = BrisvaneHeroesSheet.Sheet });
            root = scene.Child("Ring");
            // Three rules compete. Three cells that all carry type 7, which maps to the coin, take
            // the first; 7, 5, 5 fall to the second, without a coin. Two cells fit the third rule
            // when they begin at 1, but not when they begin at 0. The 255 fills the row up and
            // isn't counted.
            check = scene.Add(
                new WheelInnerSameCheck
                {
                    Cells = [.. Enumerable.Range(0, 3).Select(_ => root.Child("Cell"))],
                    Band = root.Child("Band"),
                    _attachSymbolRankParameter = new Dictionary<int, SlotModule_SymbolRank> { [7] = coin },
                    _maryParameter = SlotModule_MaryParameter.Of(
                        BrisvaneHeroesSheet.Sheet,
                        BrisvaneHeroesSheet.Search,
                        static _ => default,
                        new(3, Effects.Sparkle, places["kind"], coin, false),
                        new(3, Effects.Sparkle, places["plain"], zero, false),
                        new(2, Effects.Sparkle, places["right"], zero, true)
                    ),
                }
            );
        });
        check.Band.Active = false;
        check.CheckAndPlayEffect(
            new()
            {
                WheelResultData = new()
                {
                    InnerWin = 100,
                    InnerPos = cells,
                    InnerObjType = types,
                },
            }
        );
        // SingleOrDefault also sees to it that no second rule plays along: it would throw on two
        // effects.
        var effect = root.FindAll<Effect>().SingleOrDefault();
        Assert.Equal(places.GetValueOrDefault(place), effect?.Owner.AnchoredPosition ?? default);
        Assert.False(check.Band.Active);
        // The effect stays until it is ended, and EffectEnd must leave none behind, whether or not
        // one was played.
        check.EffectEnd();
        Assert.Empty(root.FindAll<Effect>());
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
        // Of the four wild lights the second and the fourth have a win, 30 and 50. The two with 0
        // have to be passed over.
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
        // Three calls give two sounds: one call goes to each winner, and the third finds none
        // left.
        Assert.Equal([small, great], heard);
        // The player remembers which lights it has played. ResetData forgets them, so the next
        // call begins with the first winner again.
        player.ResetData();
        player.Play();
        Assert.Equal(small, heard[^1]);
    }

    /// <summary>A wheel without reels within waits for none, and none of them wins.</summary>
    [Theory]
    [InlineData(true, "outer 20 inner 50")]
    [InlineData(false, "outer 20")]
    public void What_a_round_brings_is_shown_ring_by_ring(bool hasReels, string expected)
    {
        using var win = new SlotModule.Tests.WinStage("DDD HHH LLL PPP AAA");
        var heard = new List<string>();
        var pays = win.Show.Add(
            new SlotModule.WheelPayResultPlayer
            {
                _maryParameter = SlotModule_MaryParameter.Of(BrisvaneHeroesSheet.Sheet, BrisvaneHeroesSheet.Search, static _ => default),
                Cells = [win.Show.Child("Cell").At(0, 0, 90, 90)],
                Picture = static _ => Look.Mystery,
                _effectRoot = win.Show,
                _reelEffect = win.Show.Child("Reels"),
                _needCheckInnerWin = hasReels,
            }
        );
        pays._gettingOuterPrize.To(prize => heard.Add($"outer {prize}"));
        pays._gettingInnerPrize.To(prize => heard.Add($"inner {prize}"));
        // This tells the player that the reels within are turning. Where _needCheckInnerWin is
        // set, Play holds back until InnerStop; otherwise it goes ahead in spite of it.
        pays.InnerStart();
        var bonus = new SlotModule_BonusResponse
        {
            Bet = 10,
            WheelResultData = new()
            {
                OuterObj = SlotModule_SymbolRank.King,
                OuterWin = 20,
                OuterInnerSamePos = [0],
                InnerObj = [SlotModule_SymbolRank.King],
                InnerObjType = [0],
                InnerPos = [0],
                InnerWin = 50,
            },
        };
        pays.Play(bonus);
        win.Stage.Run(5);
        // Five seconds after Play a wheel with reels has told nothing, because they haven't
        // stopped, while one without them has told its outer prize.
        Assert.Equal(hasReels, heard.Count == 0);
        pays.InnerStop();
        win.Stage.Run(0.1);
        // The effect on the reels appears soon after they stop, before their prize is told.
        // Without reels there must be none, although the round does carry an InnerWin of 50.
        Assert.Equal(hasReels, pays._reelEffect!.Children.Any());
        win.Stage.Run(9);
        Assert.Equal(expected, string.Join(' ', heard));

        // The place is told before what it pays.
        heard.Clear();
        win.Show.Add(new GameProxy { GameId = "" });
        var rotary = win.Show.Add(new RotaryPayResultPlayer());
        rotary._OnWin.To(_ => heard.Add("place"));
        rotary._OnPrize.To(_ => heard.Add("prize"));
        // Nothing is run after this, so place and prize must both be told within Play.
        rotary.Play(bonus);
        Assert.Equal(["place", "prize"], heard);
    }

    /// <summary>Four equal ones within are the treasure, however many reels there are. The player sees where exits and prizes are counted.</summary>
    [Theory]
    [InlineData(SlotModule_SymbolRank.Exit, new int[0], "exit 1")]
    [InlineData(SlotModule_SymbolRank.Exit, new[] { 0, 1, 2, 255, 255 }, "exit 1 inner")]
    [InlineData(SlotModule_SymbolRank.King, new[] { 0, 1, 2, 3, 255 }, "outer treasure")]
    public void Exits_prizes_and_treasures_are_pointed_out(SlotModule_SymbolRank stop, int[] row, string expected)
    {
        using var win = new SlotModule.Tests.WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new GameProxy { GameId = "" }).BonusGameCurrentCount = 2;
        var ring = SlotModule_MaryParameter.Of(BrisvaneHeroesSheet.Sheet, BrisvaneHeroesSheet.Search, static _ => default);
        // The first symbol that the ring lists as a prize is used, so that the sign can be tied to
        // it. The King in the test data merely means that the light doesn't stop at the exit.
        var king = ring.SymbolIdentities.First(static identity => identity.Reflection.Type == ReflectionType.WinPrize).Rank;
        ring.RankPrizeIconPosition = [new(king, default) { Position = win.Show.Child("Sign").At(300, 40, 0, 0) }];
        // SetPos takes Pos over from the scene object. It has to run before the round is played,
        // or the sign for the prize wouldn't be at 300, 40.
        ring.SetPos();
        Assert.Equal(new(300, 40), ring.RankPrizeIconPosition[0].Pos);
        var (heard, signs, exits) = (new List<string>(), win.Show.Child("Signs"), win.Show.Child("Exits").At(-300, 0, 60, 60));
        var pays = win.Show.Add(
            new SlotModule.WheelPayResultPlayer
            {
                _maryParameter = ring,
                Cells = [.. Enumerable.Range(0, 5).Select(_ => win.Show.Child("Cell").At(0, 0, 90, 90))],
                Picture = static _ => Look.Mystery,
                _effectRoot = signs,
                _redTimePosition = exits,
                _needCheckInnerWin = true,
            }
        );
        pays._gettingExit.To(_ => heard.Add("exit"));
        pays._gettingOuterPrize.To(_ => heard.Add("outer"));
        pays._gettingInnerPrize.To(_ => heard.Add("inner"));
        // Four filled cells bring this event in place of the inner prize, though InnerWin isn't 0.
        // The handler stops the effect itself, as the player in the game would.
        pays._InnerJpEffect.To(_ =>
        {
            heard.Add("treasure");
            pays.StopInnerJpEffect();
        });
        var isExit = stop == SlotModule_SymbolRank.Exit;
        // The reels are reported as stopped before Play, so the round doesn't wait for them.
        pays.InnerStop();
        pays.Play(
            new()
            {
                WheelResultData = new()
                {
                    OuterObj = isExit ? stop : king,
                    OuterWin = isExit ? 0 : 20,
                    OuterInnerSamePos = [0],
                    InnerObj = new SlotModule_SymbolRank[5],
                    InnerObjType = [1, 1, 1, 1, 1],
                    InnerPos = row,
                    InnerWin = row.Length,
                },
            }
        );
        win.Stage.Run(0.1);
        // An exit has its sign where the exits are counted. A prize has it at the place from the
        // ring, which is 300 and 40 away from the position of Show.
        var sign = signs.Children.First(static item => item.Active && item.Get<Effect>() is not null);
        Assert.Equal(isExit ? exits.Position : new Vector3(win.Show.Position.X + 300, win.Show.Position.Y + 40, 0), sign.Position);
        win.Stage.Run(12);
        // The count is read at the end and added to the first entry. Stopping at the exit must
        // have taken one off the 2 that were left.
        if (isExit)
            heard[0] += $" {GameProxy.Instance.BonusGameCurrentCount}";
        Assert.Equal(expected, string.Join(' ', heard));
    }

    /// <summary>One function may play the first round; the others go by the exits that are left.</summary>
    [Fact]
    public void A_title_may_have_functions_of_its_own_for_its_rounds()
    {
        using var win = new SlotModule.Tests.WinStage("DDD HHH LLL PPP AAA");
        var (engine, machine, asked) = (RandEngineProxy.Instance, SlotsMachine.Instance, new List<string>());
        // Each name gets a function that notes its call and gives the same answer, so the order in
        // asked shows which one was chosen.
        foreach (var name in (string[])["Earlier", "First", "Two", "Any", "Rand_CheckBonusGameResult"])
            engine.Engine[name] = _ =>
            {
                asked.Add(name);
                return """{"bg_script": {"win": 40}}""";
            };
        engine.GameSlotType = SlotType.BonusGame;
        machine.Owner.Add(new DllSlotMachineBackend());
        win.Show.Add(new PlayerProxy());
        win.Show.Add(new GameProxy { GameId = "" }).BonusGameCurrentCount = 2;
        // Of the two entries with CallFirst, the later one plays the first round. After that an
        // entry is sought by the exits left, and -1 fits where no number does: 2 exits lead to
        // "Two" and 1 exit to "Any".
        var rounds = win.Show.Add(
            new WheelGameController
            {
                Backend = machine.Backend,
                CallApiByMethodNames =
                [
                    new(2, "Two"),
                    new(-1, "Any"),
                    new(0, "Earlier", CallFirst: true),
                    new(0, "First", CallFirst: true),
                ],
            }
        );
        rounds.Test();
        rounds.Test();
        GameProxy.Instance.BonusGameCurrentCount = 1;
        rounds.Test();
        rounds._OnTestResult.To(() => asked.Add("ordered"));
        // Test mode is held by the class and not by the controller. With a wish in InputData the
        // result is announced first, and then the common function is asked in place of the title's
        // own.
        WheelGameController.OpenTestMode = true;
        WheelGameController.InputData["wish"] = "win";
        rounds.Test();
        Assert.Equal(["First", "Two", "Any", "ordered", "Rand_CheckBonusGameResult"], asked);
    }

    /// <summary>It tells of the throw by itself; the table reads it as the server's.</summary>
    [Fact]
    public void The_engine_on_this_machine_hears_what_is_staked_and_on_which_points()
    {
        using var win = new SlotModule.Tests.WinStage("DDD HHH LLL PPP AAA");
        var machine = SlotsMachine.Instance;
        machine.Owner.Add(new DllSlotMachineBackend());
        win.Show.Add(new PlayerProxy());
        win.Show.Add(new GameProxy { GameId = "" });
        PayTable.Instance.SetData([
            [200],
        ]);
        var platform = machine.Backend._ServerPlatformBackend = win.Show.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! });
        // What has been won so far is the stake of the double game, so these 1500 have to reach
        // the engine as total_bet.
        platform.AllTotalWin = 1500;
        Dictionary<string, object?> asked = [];
        // The function keeps the question for the checks below and answers with a throw of 3 and 5
        // that wins 3000.
        RandEngineProxy.Instance.Engine["Rand_GetDoubleGameResult"] = question =>
        {
            asked = JsonText.ReadMap(question)!;
            return """{"dg_out":{"current_dice":[3,5],"type":2,"win":3000}}""";
        };
        var told = machine._DllBackend!.Answer("doubleGameSpin", new() { ["selectType"] = 2 }, null);
        Assert.Equal((1500, 2, 0), (asked.Number("total_bet"), asked.Int("select_type"), asked.Int("du_rtp_rank")));
        // The fields are read straight from the answer, so Answer must have taken them out of
        // dg_out.
        Assert.Equal((3000, 2, 2), (told.Number("win"), told.Int("type"), told.List<int>("current_dice").Length));
    }

    [Fact]
    public void A_round_that_was_read_is_told_and_laid_on_the_reels_within()
    {
        SlotModule_SymbolAndAttachementRank[] laid = [];
        var (producer, read) = (new WheelPayTableProducer(), 0.0);
        _stage.Show(scene =>
        {
            scene.Add(new RandEngineProxy { Sheet = BrisvaneHeroesSheet.Sheet, GameSlotType = SlotType.BonusGame });
            scene.Add(producer);
        });
        producer._OnWheelData.To(round => read = round.Win);
        producer._OnSlotsResponse.To(response => laid = response.WindowSymbolAndAttachementRanks);
        // There are two symbols but one type, and both cells must be laid all the same. The raw
        // data is read here and told when Play is called, so this has to come first.
        producer.GenerateRawData("""{"bg_script":{"inner_obj":[3,3],"inner_obj_type":[1],"win":70}}""");
        producer.Play(new());
        _stage.Run(0.1);
        Assert.Equal((70, 2), (read, laid.Length));

        // A title may number the reels' symbols in its own way, and may leave the reels as they are.
        producer._innerSymbolRankParameter = new Dictionary<int, SlotModule_SymbolRank> { [3] = SlotModule_SymbolRank.Lucky };
        // The order matters, as laid keeps its value between the passes. The first leaves Lucky in
        // it, so the second finds it empty only if the response is still told, with no cells in
        // it.
        foreach (var skips in (bool[])[false, true])
        {
            producer._skipInner = skips;
            producer.GenerateRawData("""{"bg_script":{"inner_obj":[3]}}""");
            producer.Play(new());
            _stage.Run(0.1);
            Assert.Equal(skips ? [] : [SlotModule_SymbolRank.Lucky], laid.Select(static cell => cell.Rank));
        }
    }
}
