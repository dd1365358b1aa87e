/*
 * Puts small scenes of proxies on a Stage and checks which events fire and which values are kept
 * when a machine is entered, left or followed by another scene. A test mostly builds its scene in
 * stage.Show, fetches the components through their static Instance, hangs listeners on the events
 * and then makes the call it is about. The listeners have to be there before that call, because
 * they write down what they hear, and the notes are compared at the end. Where keeping is tested a
 * second scene is shown, whose new components can know only what was stored outside the first.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>What a machine knows of itself as a player comes to it, and what its bar makes of that.</summary>
public sealed class MachineStateTests
{
    /// <summary>
    /// Answers for heart time by a switch that the test sets, whatever game and room are asked for.
    /// </summary>
    sealed class Hearts : MonoSingleton<Hearts>, IHeartTime
    {
        public bool IsOn;

        public bool IsHeartTime(string gameId, int room) => IsOn;

        public void DiamondsWon() { }
    }

    /// <summary>
    /// The response holds a TotalScore of 50 and a CurrentScore of 20, and the total told is made
    /// of these. A main game tells 0 with neither flag set and 50 with IsInSloting alone. A player
    /// who is away in a feature game, or sits in a free or bonus game, is told 50 + 20 = 70. A
    /// bonus response of 30 is added only when he is away, giving 100; otherwise the total stays 70
    /// and the round itself is told. SlotType.None tells just the 20.
    /// </summary>
    [Theory]
    [InlineData(SlotType.MainGame, false, false, 0, "total 0 idle")]
    [InlineData(SlotType.MainGame, true, false, 0, "total 50 again")]
    [InlineData(SlotType.MainGame, true, true, 0, "total 70 back others")]
    [InlineData(SlotType.FreeGame, false, false, 0, "total 70 free idle")]
    [InlineData(SlotType.None, false, true, 0, "total 20")]
    [InlineData(SlotType.BonusGame, false, false, 0, "total 70 bonus idle")]
    [InlineData(SlotType.BonusGame, false, false, 30, "total 70 bonus 30")]
    [InlineData(SlotType.BonusGame, false, true, 30, "total 100 others")]
    public void A_player_goes_on_where_he_was(SlotType type, bool isShown, bool isAway, double bonus, string expected)
    {
        using var stage = new Stage();
        var heard = new List<string>();
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = type });
            scene.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        });
        var game = GameProxy.Instance;
        game._OnTotalScore.Add(total => heard.Add($"total {total}"));
        game._OnMainGameIdle.Add(_ => heard.Add("idle"));
        game.OnMainGameResponse.Add(_ => heard.Add("again"));
        game.GameProxyGameEntry.Add(() => heard.Add("back"));
        game.MainGameCheckOtherFeatureGame.Add(_ => heard.Add("others"));
        // This check and the one of the main game write the same word, so the expected text says
        // that other games were looked for, not which event asked.
        game._BonusGameCheckOtherFeatureGame.Add(_ => heard.Add("others"));
        game.SlotModule_OnFreeGameIdle.Add(_ => heard.Add("free idle"));
        game.SlotModule_OnBonusGameIdle.Add(_ => heard.Add("bonus idle"));
        game.SlotModule_OnBonusGameResponse.Add(round => heard.Add($"bonus {round.TotalScore}"));
        game.SlotModule_Response = new()
        {
            TotalScore = 50,
            CurrentScore = 20,
            IsInSloting = isShown,
            IsInFeatureGamePlayerState = isAway,
        };
        // With 0 the bonus response stays unset, and that leads to "bonus idle" instead of a
        // round.
        if (bonus > 0)
            game.SlotModule_BonusGameResponse = new() { TotalScore = bonus, IsInFeatureGamePlayerState = isAway };
        // What is told depends on the game type and the responses set above, so they must be in
        // place by now.
        game.SlotModule_Initialize();
        Assert.Equal(expected, string.Join(' ', heard));
    }

    /// <summary>A spin that has brought free games and then a bonus game; of the free games some are left, or none.</summary>
    [Theory, InlineData(0, 1), InlineData(2, 0)]
    public void Games_that_are_left_go_on_before_others_begin(int left, int next)
    {
        using var stage = new Stage();
        stage.Show(static scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = SlotType.MainGame });
            scene.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        });
        // Starts at -1, which is no index, so that an event that never comes cannot pass for index
        // 0.
        var (game, played) = (GameProxy.Instance, -1);
        game.MainGameCheckOtherFeatureGame.Add(spin => played = spin.FeatureGameResultIndex);
        // This count decides which entry of FeatureGameResult is next. With 2 left the index stays
        // at 0, the free games themselves; with 0 left it moves on to 1, the bonus game.
        game.FreeGameCurrentCount = left;
        game.SlotModule_Response = new()
        {
            IsInFeatureGamePlayerState = true,
            FeatureGameResult =
            [
                new() { FeatureID = SlotModule_FeatureGameResult.FreeGame, PlayTimes = 5 },
                new() { FeatureID = SlotModule_FeatureGameResult.BonusGame, PlayTimes = 1 },
            ],
        };
        game.SlotModule_Initialize();
        Assert.Equal(next, played);
    }

    /// <summary>The bet is the player's, and is kept with the machine as it stood last. A phase of lucky time has a keeper of its own.</summary>
    [Fact]
    public void What_others_keep_is_told_as_they_have_it()
    {
        using var stage = new Stage();
        stage.Show(static scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        });
        // The spin data is made before there is a LuckyTimeProxy, and the last check rests on
        // that.
        var (game, spins) = (GameProxy.Instance, new GameProxy.ResponseData());
        (game.BetLevel, game.SubBetLevel) = (1, 3);
        // Levels set on the game land with the player, who has SubBetLevel under the name
        // ChildBetLevel.
        Assert.Equal((1, 3), (PlayerProxy.Instance.BetLevel, PlayerProxy.Instance.ChildBetLevel));
        // Changed on the player alone: the game must now read 2 instead of its earlier 3, and the
        // save must write 2 as well.
        PlayerProxy.Instance.ChildBetLevel = 2;
        game.SaveData();
        // SaveData puts the machine's data under its GameId, so that is the key to load it by.
        var data = PlayerPrefsUtility.LoadData<GameProxy.GameData>(game.GameId)!;
        Assert.Equal((2, 1, 2, null), (game.SubBetLevel, data.BetLevel, data.SubBetLevel, spins.LuckyTimeResponse));
        stage.Show(static scene => scene.Add(new LuckyTimeProxy()), "Older");
        // Spin data older than the keeper hands out the keeper's own object, so the value is
        // looked up when it is read. While there was no keeper it was null.
        Assert.Same(LuckyTimeProxy.Instance.LuckyTimeKeepData, spins.LuckyTimeResponse);
    }

    /// <summary>
    /// With isWaitRpc set, the search for the next game is held back on entering until WaitRpcEnd
    /// is called.
    /// </summary>
    [Fact]
    public void Who_comes_back_can_be_kept_waiting_for_the_next_game_of_his_spin()
    {
        using var stage = new Stage();
        stage.Show(static scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = SlotType.MainGame });
            scene.Add(new GameProxy { GameId = WinStage.Sheet.GameId, isWaitRpc = true });
        });
        var (game, others) = (GameProxy.Instance, 0);
        game.MainGameCheckOtherFeatureGame.Add(_ => others++);
        game.SlotModule_Response = new() { TotalScore = 50, IsInFeatureGamePlayerState = true };
        game.SlotModule_Initialize();
        // A whole second, ten times what is given after the release, shows that time alone does
        // not end the wait.
        stage.Run(1);
        Assert.Equal(0, others);
        game.WaitRpcEnd();
        stage.Run(0.1);
        Assert.Equal(1, others);
        game.ClearScore();
        Assert.Equal(0, game.FeatureGameWin);
    }

    [Fact]
    public void Hearts_pass_by_in_heart_time_and_the_coins_of_the_jackpots_at_any_other()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new PlayerProxy());
        var hearts = stage.Show.Add(new Hearts());
        foreach (var isOn in (bool[])[false, true])
        {
            hearts.IsOn = isOn;
            var strip = RandEngineProxy.Instance.SlotModule_ReelExtraParameter;
            // Distinct and Order leave one entry for each kind met on forty places, None first. A
            // strip that mixed hearts with jackpot coins would give three entries and fail.
            Assert.Equal(
                [SlotModule_SymbolRank.None, isOn ? SlotModule_SymbolRank.Heart : SlotModule_SymbolRank.Jackpot],
                Enumerable.Range(0, 40).Select(place => strip.GetAttachementRank(3, 1, place, 0)).Distinct().Order()
            );
        }
    }

    [Fact]
    public void The_last_spins_are_kept_for_whoever_wants_to_see_them_again()
    {
        using var stage = new Stage();
        Build();
        ReserveDataProxy.Instance.ReserveData__Response = new() { TotalScore = 50 };
        ReserveDataProxy.Instance.ReserveData_BonusGameResponse = new() { TotalScore = 70 };
        // Puts up a new ReserveDataProxy. The bonus response is still there afterwards, so it is
        // held outside the component.
        Build();
        Assert.Equal(70, ReserveDataProxy.Instance.ReserveData_BonusGameResponse!.TotalScore);
        var shown = 0.0;
        ReserveDataProxy.Instance.OnGameResponse.Add(spin => shown = spin.TotalScore);
        // No free game response was set, so this call tells nothing and shown stays 0. The main
        // game's call then hands out the spin that was set before the rebuild.
        ReserveDataProxy.Instance.OnFreeGameResponse();
        Assert.Equal(0, shown);
        ReserveDataProxy.Instance.OnMainGameResponse();
        Assert.Equal(50, shown);

        void Build() =>
            stage.Show(static scene =>
            {
                scene.Add(new PlayerProxy());
                scene.Add(new ReserveDataProxy());
            });
    }

    /// <summary>What the loading screen shows is kept in any case.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Spins_outlive_their_scene_where_the_machine_keeps_them(bool keeps)
    {
        using var stage = new Stage();
        var game = Enter("Machine");
        game.SlotModule_Response = new() { TotalScore = 50 };
        (game.SubBetLevel, game.LoadingDatas) = (2, new() { selectIndex = 3 });
        Assert.Equal(2, game.SubBetLevel);
        // The variable must be set again, since it would otherwise point to the proxy of the scene
        // that was left.
        game = Enter("Next");
        // The win of 50 comes from the kept response, and without
        // NeedSaveResponsePlayerPrefsUtility it is 0. The selectIndex of 3 comes back either way.
        Assert.Equal((keeps ? 50 : 0, 3), (game.FeatureGameWin, game.LoadingDatas.selectIndex));

        // Uses the same GameId for both scenes, so that the second proxy finds what was stored for
        // the first.
        GameProxy Enter(string name)
        {
            stage.Show(
                scene =>
                {
                    scene.Add(new SystemProxy());
                    scene.Add(new PlayerProxy());
                    scene.Add(new GameProxy { GameId = WinStage.Sheet.GameId, NeedSaveResponsePlayerPrefsUtility = keeps });
                },
                name
            );
            return GameProxy.Instance;
        }
    }

    /// <summary>The scripts behind the first, and the kinds of its bonus games, are what the title makes of them.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_title_can_keep_a_spin_s_other_scripts_to_itself(bool isOnlyFirst)
    {
        using var stage = new Stage();
        var (heard, check) = (new List<string>(), new CheckPrizeDataPlayer());
        stage.Show(scene =>
        {
            // An entry gives the feature, a number within it and the kind: number 1 of feature 2
            // is kind 5, number 2 is kind 6.
            scene.Add(new PayTableProducer { SlotModule_FeatureGameKindIDTable = [new(2, 1, 5), new(2, 2, 6)] });
            scene.Add(
                new SlotsMachine
                {
                    Sheet = WinStage.Sheet,
                    Backend = scene.Add(new ServerSlotsMachineBackend { RpcRequester = null! }),
                    _BackendType = BackendType.Server,
                    IsGameOnlyPlayFirstScript = isOnlyFirst,
                }
            );
            scene.Add(check);
        });
        check._OnResponse.Add(_ => heard.Add("over"));
        check._PayTableProducer.Add(response => heard.Add($"script {response.DllIndex}"));
        // Of the two scripts the first has index 0, so the one behind it is told as 1. With
        // IsGameOnlyPlayFirstScript the check reports the end instead.
        check.Check(new() { SCRIPT_DATA_ST = [new(), new()] });
        Assert.Equal([isOnlyFirst ? "over" : "script 1"], heard);
        // Number 2 of feature 2 is found in the table as 6. Number 0 gives back the feature's own
        // 2, and number 3, which the table lacks, gives 0.
        Assert.Equal([6, 2, 0], [PayTable.KindOf(2, 2), PayTable.KindOf(2, 0), PayTable.KindOf(2, 3)]);
    }

    [Fact]
    public void Small_parts_hand_on_what_they_hear()
    {
        using var stage = new Stage();
        stage.World.Scenes.Add("Feature", static _ => { });
        var heard = new List<string>();
        SceneLoaderProxy loader = null!;
        stage.Show(scene =>
        {
            // Its listeners go on inside the builder because the starter wakes once the builder
            // has run. That is also why "text" is heard before "made".
            var starter = new GameStarter();
            starter._Awake.Add(() => heard.Add("made"));
            starter._OnStart.Add(() => heard.Add("begins"));
            starter._OnDestroy.Add(() => heard.Add("ends"));
            scene.Add(starter);
            var texts = scene.Add(new EventProcessor());
            texts._onString.Add(heard.Add);
            // A number does not reach _onString, so only the next call adds to the list.
            texts.EventListener(5);
            texts.EventListener("text");
            // The change to the loaded scene is held until AllowSceneActicationTrue is called.
            loader = scene.Add(new SceneLoaderProxy { _Async = true, allowSceneActivation = false });
        });
        loader._LoadSceneUI.Add(heard.Add);
        loader.LoadScene("Feature");
        // The same half second is enough for the change after the release, so it is the hold that
        // keeps the old scene here.
        stage.Run(0.5);
        Assert.NotEqual("Feature", stage.World.Scenes.ActiveName);
        loader.AllowSceneActicationTrue();
        stage.Run(0.5);
        Assert.Equal("Feature", stage.World.Scenes.ActiveName);
        // The scene's name comes from _LoadSceneUI. "ends" is last, as the starter goes down with
        // the old scene.
        Assert.Equal(["text", "made", "begins", "Feature", "ends"], heard);
        // Length decides and not content: an array that holds a single 0 is not empty.
        Assert.True(ArrayTool.IsNullOrEmpty<int>(null) && ArrayTool.IsNullOrEmpty<int>([]) && !ArrayTool.IsNullOrEmpty([0]));
    }

    /// <summary>
    /// The class overrides nothing and implements no interface, so EffectEnd has to find these
    /// methods by name. A renamed one would no longer be heard.
    /// </summary>
    sealed class Effect(List<string> heard) : Component
    {
        public void Begin() => heard.Add("begins");

        public void AnimationEnd() => heard.Add("over");

        public void End() => heard.Add("left");
    }

    [Fact]
    public void An_effect_hears_how_its_state_goes()
    {
        using var stage = new Stage();
        var heard = new List<string>();
        StateMachine machine = null!;
        stage.Show(scene =>
        {
            scene.Add(new Effect(heard));
            machine = scene.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Plays", new Clip(0.2f), static () => new EffectEnd())
                        .State("Rests")
                        .On("rest", to: "Rests"),
                }
            );
        });
        // The clip lasts 0.2 seconds, so at 0.1 it has begun and is not over.
        stage.Run(0.1);
        Assert.Equal(["begins"], heard);
        stage.Run(0.3);
        // One "begins" and more than two others: "over" is told again and again while the state
        // stays on after its clip.
        Assert.True(heard.Count > 3);
        machine.Trigger("rest");
        stage.Run(0.2);
        // Distinct folds the repeats of "over" and keeps the order in which the words were first
        // heard.
        Assert.Equal(["begins", "over", "left"], heard.Distinct());
        Assert.Equal("left", heard[^1]);
    }

    /// <summary>Each counts on the frame in use; the other one keeps what it shows.</summary>
    [Fact]
    public void A_voucher_s_wins_have_a_frame_of_their_own()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new PlayerProxy());
        var bets = stage.Show.Add(new BetLevelAPI());
        var bridge = stage.Show.Add(new ZelkPlusModuleProxy { RpcRequester = null!, MarqueeRpcRequester = null! });
        (bridge.ChipPoolFrame, bridge.FreeSpinChipPoolFrame) = (Frame("own"), Frame("voucher"));
        var used = new List<string>();
        bridge._SetChipPoolFrame.Add(frame => used.Add(frame.Name));
        // A change of payer makes the bridge choose its frame again, so LetPay and Release both
        // leave a name in used.
        bets.OnPayer.Add(_ => bridge.SetChipPoolFrame());
        bets.LetPay(SpinPayer.Voucher, "");
        bridge.DoubleCounterPlay(70);
        // Lets the counter reach its number before the payer changes.
        stage.Stage.Run(2);
        bets.Release(SpinPayer.Voucher);
        bridge.DoubleCounterPlay(50);
        stage.Stage.Run(2);
        Assert.Equal(["voucher", "own"], used);
        // 70 was counted while the voucher paid and 50 after its release, so the player's own
        // frame stands at 50 and the voucher's still at 70.
        Assert.Equal(
            (50, 70),
            (
                bridge.ChipPoolFrame.Get<DoubleCounter>()!.GetCurrentValue(),
                bridge.FreeSpinChipPoolFrame!.Get<DoubleCounter>()!.GetCurrentValue()
            )
        );

        SceneObject Frame(string name)
        {
            var frame = stage.Show.Child(name);
            frame.Add(new DynamicEffectPlayer());
            frame.Add(new DoubleCounter());
            return frame;
        }
    }
}
