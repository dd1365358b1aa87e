/*
 * Works the panels for automatic spins, bets and the pay table, and the components behind them, in
 * one offline scene. The constructor builds that scene and gives the player chips and seven bets;
 * xUnit creates the class anew for each test, so no test meets a scene that another has used, and
 * Dispose takes it down. Open and Press do what a player's hand does, and the outcome is read from
 * singletons such as AutoSpiner, BetLevelAPI and PayTable. The stage moves on only when it is run
 * or stepped, so a test must do that where something takes time.
 */
using SkiaSharp;
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>The panels of a machine, used as a player does.</summary>
public sealed class PanelTests : IDisposable
{
    readonly Stage _stage = new();
    readonly Dialog _auto,
        _bets,
        _pays;
    ServerPlatformBackend _platform = null!;

    public PanelTests()
    {
        // Readonly fields cannot be assigned inside a lambda, so the dialogs are gathered here and
        // handed to the fields afterwards, in the order in which they were added. _platform is not
        // readonly and is set in the builder itself.
        var panels = new List<Dialog>();
        _stage.Show(
            scene =>
            {
                scene.Backdrop(Palette.Wine);
                Managers.Build(scene, isOnline: false);
                var game = scene.Child("Game").Fill();
                game.Add(new GameProxy { GameId = Games.Dunmora });
                game.Add(
                    new SlotsMachine
                    {
                        Sheet = SlotSheets.Find(Games.Dunmora)!,
                        Backend = game.Add(new ServerSlotsMachineBackend { RpcRequester = null! }),
                        _BackendType = BackendType.Server,
                    }
                );
                game.Add(new PayTableProducer());
                var bets = game.Add(new BetLevelAPI());
                game.Add(new ZelkPlusModuleProxy { RpcRequester = null!, MarqueeRpcRequester = null! });
                _platform = game.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! });
                game.Add(new AutoSpiner { ExtremelyFast = true, Platform = _platform });
                panels.Add(AutoSpinerPanel.Build(scene));
                panels.Add(BetPanel.Build(scene, bets, 131, -262));
                panels.Add(PayTableUIControl.Build(scene, new DunmoraTheme(), SlotSheets.Find(Games.Dunmora)!).Dialog);
            },
            "Boot"
        );
        (_auto, _bets, _pays) = (panels[0], panels[1], panels[2]);
        // The tests look for English words on the labels.
        SystemProxy.Instance.LanguageCode = "en";
        PlayerProxy.Instance.AddChip(1_234_567);
        PayTable.Instance.SetData([
            [100, 200, 500, 1000, 2000, 5000, 10_000],
        ]);
        // One VIP level for each bet of the row above: the first five are open to all, 5,000 needs
        // level 1 and 10,000 needs level 2.
        BetLevelAPI.Instance.Initialize([0, 0, 0, 0, 0, 1, 2]);
    }

    static AutoSpiner Info => AutoSpiner.Instance;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Automatic_spins_run_as_they_were_set()
    {
        Open(_auto, "panel-auto");
        var limits = _auto.Panel.FindAll<NumberAdjustmentTool>();
        // The purse holds 1,234,567 chips. The lower limit starts at 80 percent of it, 987,653,
        // and the upper at 120 percent, 1,481,480, both with the fraction dropped.
        Assert.Equal([5, 987_653, 1_481_480], limits.Select(static l => l.FinalNum));
        // One press takes 100,000 off.
        limits[1].Minus.Click();
        Assert.Equal(887_653, Info.StopAtLeastValue);
        // Two presses lead to 1,281,480. A third would lead to 1,181,480, below what the player
        // has, so the limit halts at 1,234,567 and its button goes dead.
        limits[2].Minus.Click();
        limits[2].Minus.Click();
        limits[2].Minus.Click();
        Assert.Equal(1_234_567, Info.StopAtMostValue);
        Assert.False(limits[2].Minus.Usable);

        Press(_auto, "25");
        Press(_auto, "Fastest");
        Press(_auto, "Start");
        Assert.Equal((true, 25, 2), (Info.isStopAtCount, Info.StopAtCount, Info.SkipType));
        Assert.Equal(25, AutoSpiner.Instance.CurrentCount);
        Assert.False(_auto.Owner.Active);

        _auto.Owner.Get<AutoSpinerPanel>()!.OpenSettingPanel();
        // Endless play only switches the count off; the 25 stays stored for the next time.
        Press(_auto, "∞");
        Assert.Equal((false, 25), (Info.isStopAtCount, Info.StopAtCount));
        // With this set, a pace pressed on the panel is not written to the settings, so SkipType
        // remains 2.
        _auto.Owner.Get<AutoSpinerPanel>()!.NoSaveSkipType = true;
        Press(_auto, "Quick");
        Assert.Equal(2, Info.SkipType);

        var panel = _auto.Owner.Get<AutoSpinerPanel>()!;
        (panel.StopAtCount, panel.isStopAtCount, panel.isStopAtJpWin, panel.StopAtWinTimes) = (100, true, false, 8);
        // What is set on the panel goes through to the settings and also shows on its controls:
        // the fourth tab is the one for 100.
        Assert.Equal((100, true, false, 8.0), (Info.StopAtCount, Info.isStopAtCount, Info.isStopAtJpWin, Info.StopAtWinTimes));
        Assert.Equal((true, false, 8.0), (panel.CountTabs[3].IsOn, panel.Jackpot!.IsOn, limits[0].FinalNum));
        Assert.Empty(_stage.Errors);
    }

    /// <summary>What was stored may have one, or the pace of another machine.</summary>
    [Fact]
    public void What_is_not_on_offer_is_played_as_it_is_seen()
    {
        Open(_auto, "panel-auto");
        _auto.Close();
        // The panel has to be shut while the stored values change, since it is on opening that it
        // must cope with them.
        _stage.Run(1);
        (Info.isStopAtCount, Info.StopAtCount, Info.SkipType) = (true, 1000, AutoSpiner.Fastest);
        var pace = _auto.Owner.Get<AutoSpinerPanel>()!.Pace;
        // Takes the fastest pace off the panel, as on a machine that does not offer it.
        pace[AutoSpiner.Fastest].Owner.Active = false;
        Open(_auto, "panel-auto");
        Assert.True(pace[AutoSpiner.Quick].IsOn);
        Press(_auto, "Start");
        // No tab offers 1000, so the run is endless, and the hidden Fastest gives way to Quick.
        // Both are settled by pressing Start without touching anything else.
        Assert.Equal((false, AutoSpiner.Quick, true), (Info.isStopAtCount, Info.SkipType, Info.isInAutoSpinState));
    }

    [Fact]
    public void What_is_set_for_one_game_holds_for_no_other()
    {
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (Info.ParticularSaveAutoInfo, seat.GameId, Info.StopAtCount) = (true, Games.Dunmora, 10);
        // Saves while the count is 10. The 25 that follows belongs to the first game alone, so the
        // second, with nothing set for it, still reads 10.
        Info.SaveData();
        Info.StopAtCount = 25;
        seat.GameId = Games.Ostrevy;
        Assert.Equal(10, Info.StopAtCount);
        seat.GameId = Games.Dunmora;
        Assert.Equal(25, Info.StopAtCount);
    }

    /// <summary>Also when the player looks into another window meanwhile, and all is saved.</summary>
    [Fact]
    public void A_run_with_a_pace_of_its_own_changes_no_other_game()
    {
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (Info.ParticularSaveAutoInfo, seat.GameId, Info.SkipType) = (true, Games.Dunmora, AutoSpiner.Quick);
        // The count and pace given here are for this run alone. Saving in the middle of the run
        // must not store them.
        Info.StartAutoSpin(1000, AutoSpiner.Fastest);
        Info.SaveData();
        Info.Stop();
        foreach (var game in (string[])[Games.Dunmora, Games.Ostrevy])
        {
            seat.GameId = game;
            // Quick is what was set before the run. 50 and no end by count are the values that
            // stand when nobody has chosen any.
            Assert.Equal((AutoSpiner.Quick, 50, false), (Info.SkipType, Info.StopAtCount, Info.isStopAtCount));
        }
    }

    [Theory]
    [InlineData(150, "Normal", 0, "")]
    [InlineData(100, "Normal", 0, "fell to 1,000")]
    [InlineData(600, "Normal", 0, "won 5 times")]
    [InlineData(600, "FreeGame", 0, "won 5 times")]
    [InlineData(200, "FreeGame", 0, "after your free or bonus games")]
    [InlineData(200, "Normal", 50, null)]
    public void Automatic_spins_end_with_what_the_player_waits_for(double win, string kind, double jackpot, string? told)
    {
        // The purse goes from 1000 to 900 for a bet of 100, and the win is counted on top of it. A
        // win of 150 makes 1050 and the run goes on; 100 makes exactly 1000, and reaching the
        // limit is enough to stop.
        PlayerProxy.Instance.TakePurse("chip", 1000);
        Info.StopAtLeastValue = 1000;
        Info.isStopAtLeastValue = Info.isStopAtWinTimes = Info.isStopAtFeatureGame = true;
        // The kind of spin recorded here is how the check learns of a free game.
        PlayerProxy.Instance.AddGameSpinRecord("1", kind, "", "", "", "", 0, false);
        GameProxy.Instance.SlotModule_Response = new()
        {
            Bet = 100,
            TotalScore = win,
            JackpotPayResult = new() { Score = jackpot },
        };
        Info.StartAutoSpin();
        PlayerProxy.Instance.TakePurse("chip", 900);
        // Takes the win in multiples of the bet. 600 / 100 = 6 passes the limit of 5, and that
        // reason is told ahead of the free games when both hold.
        Info.CheckAutoSpinSop(win / 100);
        Assert.Equal(told == "", Info.isInAutoSpinState);
        Info.ShowStopPanel();
        var words = _stage.World.Scenes.FindAll<Label>().Select(static label => label.Text);
        // Null stands for a run that ends without words, as after a jackpot, and "" for one that
        // goes on. Neither may show a notice.
        if (told is { Length: > 0 })
            Assert.Contains(words, text => text.Contains(told));
        else
            Assert.DoesNotContain(words, static text => text.StartsWith("Auto spin stopped"));
    }

    [Fact]
    public void A_run_tells_who_pays_for_it_and_whether_it_has_an_end()
    {
        var heard = new List<string>();
        // The loop variables are new in each round, so a listener keeps the word it was made with.
        foreach (
            var (told, word) in ((SceneEvent, string)[])
                [
                    (Info.UnlimitedSpin, "endless"),
                    (Info.LimitedSpin, "counted"),
                    (Info.OpenNormalAutoPanel, "player"),
                    (Info.OpenFreeSpinAutoPanel, "voucher"),
                    (Info.OpenAutoSpinComfirm, "taken"),
                    (Info.OnStartAutoSpin, "start"),
                ]
        )
            told.Add(() => heard.Add(word));
        Info.StartAutoSpin();
        BetLevelAPI.Instance.LetPay(SpinPayer.Voucher, "");
        Info.isStopAtCount = true;
        Info.StartAutoSpin();
        Info.StartAutoBet();
        // Three starts, three words each: whether the run has an end, who pays or that the player
        // has taken it, and then the start.
        Assert.Equal("endless player start counted voucher start counted taken start", string.Join(' ', heard));
    }

    [Fact]
    public void Each_game_can_keep_its_own_settings()
    {
        Assert.Equal(25, Play("1", 25));
        Assert.Equal(100, Play("2", 100));
        // A count of 0 sets nothing and just reads, so the 25 must come from what game "1" stored
        // earlier.
        Assert.Equal(25, Play("1", 0));

        static int Play(string game, int count)
        {
            PlayerProxy.Instance._PlayerMachineInfo.GameId = game;
            var machine = PlayerProxy.Instance.Owner.Child("Machine").Add(new AutoSpiner { ParticularSaveAutoInfo = true });
            if (count > 0)
                machine.StopAtCount = count;
            count = machine.StopAtCount;
            // Destroyed at once, so the next call works with a new AutoSpiner and has to read the
            // stored settings.
            machine.Owner.DestroyNow();
            return count;
        }
    }

    [Fact]
    public void Bets_are_chosen_from_a_list_that_says_which_take_a_vip_level()
    {
        Open(_bets, "panel-bets");
        // The list runs from the highest bet down. A badge names the level a bet still needs, and
        // an open bet has none.
        Assert.Equal(
            [
                ("10,000", Look.VipBadge(2)),
                ("5,000", Look.VipBadge(1)),
                ("2,000", null),
                ("1,000", null),
                ("500", null),
                ("200", null),
                ("100", null),
            ],
            _bets
                .Panel.Find<ScrollView>()!
                .Content.Children.Select(static row => (row.Find<Label>()!.Text, row.FindObject("VIP")?.Get<Zelk.Engine.Image>()!.Sprite))
        );
        Press(_bets, "2,000");
        var bets = BetLevelAPI.Instance;
        Assert.Equal((2000, true), (PayTable.Instance.Bet, bets.IsCanBet));
        Assert.False(_bets.Owner.Active);
        var text = bets.Owner.Child("Bet").Write("", Styles.Text);
        bets.BetText = text;
        // No Mechanism is set yet, and the call reports that as one error on the stage instead of
        // throwing.
        bets.MechanismInitialize();
        Assert.Equal("[BETLEVELAPI] Mechanism 不可為空", Assert.Single(_stage.Errors));
        (bets.BetText, bets.Mechanism) = (
            text,
            [new("default", SKColors.White, SKColors.Gold), new("locked", SKColors.Gray, SKColors.Black)]
        );
        var locked = new List<bool>();
        bets.OnCanBet.Add(locked.Add);
        bets.BetSet(5);
        // The event hands over true when the bet is locked, the reverse of IsCanBet.
        Assert.Equal([true], locked);
        Assert.Equal((false, SKColors.Gray, SKColors.Black), (bets.IsCanBet, text.Style.Color, text.Style.LowerColor));
        // A new VIP level alone unlocks the bet and gives the text its colours back; nothing is
        // called on bets.
        PlayerProxy.Instance.Vip = 1;
        Assert.Equal((true, SKColors.White, SKColors.Gold), (bets.IsCanBet, text.Style.Color, text.Style.LowerColor));

        var told = 0;
        bets.OnSubBetLevelEvent.Add(_ => told++);
        // The level is 5 already, so nothing is told. With forceUpdateChildLevel the same value is
        // told again, which makes the one event counted.
        bets.SubBetLevel = 5;
        bets.forceUpdateChildLevel = true;
        bets.SubBetLevel = 5;
        Assert.Equal(1, told);
        bets.forceUpdateChildLevel = false;
        bets.Initialize();
        Assert.Equal((1, 5), (told, bets.SubBetLevel));

        bets.BetMin();
        // At VIP level 1 the most is 5,000, as 10,000 is still locked.
        bets.BetMax();
        Assert.Equal(5000, PayTable.Instance.Bet);

        // Takes an index into the bets, here the lowest, and ResetOriginalBet brings back the
        // 5,000 from before.
        bets.FreeSpinSetBet(0);
        Assert.Equal(100, PayTable.Instance.Bet);
        bets.ResetOriginalBet();
        Assert.Equal(5000, PayTable.Instance.Bet);
        bets.ChangeSubBetLevelFormBet(1000);
        Assert.Equal(1000, PayTable.Instance.Bet);
        // No bet is 777, so the choice falls to the lowest one.
        bets.ChangeSubBetLevelFormBet(777);
        Assert.Equal(100, PayTable.Instance.Bet);
    }

    [Fact]
    public void A_machine_with_fewer_bets_leaves_the_player_his_own()
    {
        var (bets, control) = (
            BetLevelAPI.Instance,
            GameProxy.Instance.Owner.Add(
                new BetLevelControl
                {
                    MaxBetButton = new(),
                    MinusButton = new(),
                    PlusButton = new(),
                }
            )
        );
        bets.Join(control);
        bets.BetSet(6);
        PayTable.Instance.SetData([
            [100, 200, 500, 1000, 2000],
        ]);
        new BetLevelAPI().Initialize([]);
        // Five bets leave 4 as the highest index, so level 6 comes down to 4. The static memory
        // keeps the 6 for a machine that has it.
        Assert.Equal((4, 6), (bets.SubBetLevel, BetLevelAPI.MemoryChildBetLevel));
        (bets.SubBetLevel, bets.SubBetLevel) = (0, 4);
        // Setting the level directly leaves the memory alone. Stepping down on the control is the
        // player's own choice, and that writes 3 to both.
        Assert.Equal((4, 6), (control.SubBetLevel, BetLevelAPI.MemoryChildBetLevel));
        control.BetLevelDown();
        Assert.Equal((3, 3), (bets.SubBetLevel, BetLevelAPI.MemoryChildBetLevel));
    }

    [Fact]
    public void A_new_vip_level_opens_its_bets_at_once()
    {
        var most = _bets.Owner.Parent!.Child("Most").Add(new Button());
        most.Owner.Add(
                new BetLevelControl
                {
                    MinusButton = new(),
                    PlusButton = new(),
                    MaxBetButton = most,
                }
            )
            .BetMax();
        Open(_bets, "panel-bets-vip");
        // At level 0 the bet is already at its highest, 2,000, so the button has nothing to do.
        // Level 1 opens 5,000, which makes it usable and leaves 10,000 as the one locked row.
        Assert.Equal((false, 2), (most.Usable, CountLocked()));
        PlayerProxy.Instance.Vip = 1;
        Assert.Equal((true, 1), (most.Usable, CountLocked()));

        int CountLocked() => _bets.Panel.Find<ScrollView>()!.Content.Children.Count(static row => row.FindObject("VIP") is not null);
    }

    [Theory]
    [InlineData(9, 3, "")]
    [InlineData(10, 0, "1")]
    [InlineData(60, 2, "12")]
    [InlineData(60, 3, "123")]
    public void A_hall_that_a_new_level_has_opened_is_told_once(int level, int vip, string halls)
    {
        var (frame, told) = (GameProxy.Instance.Owner.Add(new BetFrame_ChangeUI { VipLevels = [0, 0, 0, 3] }), "");
        frame._OnUnlock.Add(hall => told += hall);
        frame.BetButton = [.. Enumerable.Range(0, 4).Select(hall => frame.Owner.Child($"Hall {hall}").Add(new Button()))];
        // The player's level needed for each hall. Hall 3 also needs VIP level 3, so level 60 with
        // VIP 2 opens halls 1 and 2 alone.
        frame.SetBets([0, 10, 30, 50]);
        (PlayerProxy.Instance.Level, PlayerProxy.Instance.Vip) = (level, vip);
        frame.CheckBetLock();
        // The second check must tell nothing, or the halls would appear twice in told.
        frame.CheckBetLock();
        Assert.Equal(halls, told);
        // One more than was told, because hall 0 is open from the start and never announced.
        Assert.Equal(halls.Length + 1, frame.BetButton.Count(static button => button.Usable));
    }

    [Fact]
    public void Pay_table_tells_what_the_present_bet_brings()
    {
        BetLevelAPI.Instance.SubBetLevel = 3;
        // The dialog has not been opened yet, so hidden objects must be searched too.
        var pages = _pays.Panel.Find<PageView>(hiddenToo: true)!;
        for (var page = 0; page < pages.Count; page++)
        {
            pages.GoTo(page);
            Open(_pays, $"panel-pays-{page + 1}");
        }

        var words = pages.FindWords();
        // 75 times the bet of 1,000, which is what level 3 stands for.
        Assert.Contains("75,000", words);
        Assert.Contains("Free games: +10", words);
        Assert.Contains(words, static text => text.Contains("96.4%"));
        Assert.Empty(_stage.Errors);
    }

    [Theory, InlineData(false, "normal"), InlineData(true, "islandJp")]
    public void The_pay_table_knows_on_which_kind_of_machine_it_is_opened(bool island, string expected)
    {
        var (table, told) = (_pays.Owner.Get<PayTableUIControl>()!, "");
        foreach (var kind in table.PayTableGameType!)
            kind.OpenPanel.Add(() => told += kind.key);
        // The player's seat says which kind of machine it is, and just that kind may answer.
        PlayerProxy.Instance._PlayerMachineInfo.island = island;
        table.OpenGameInfoPanel();
        Assert.Equal((expected, true), (told, _pays.Owner.Active));
        (table.normalRatio, table.vectorScale) = (2, new(0.75f));
        table.VectorScale();
        Assert.All(table.Pages.Content.Children, static page => Assert.Equal(0.75f, page.LocalScale.X));
        table.CloseGameInfoPanel();
        // Closing takes time, so the panel is still there right after the call.
        _stage.Run(1);
        Assert.False(_pays.Owner.Active);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(499, "")]
    [InlineData(500, "five")]
    [InlineData(1200, "ten")]
    [InlineData(9000, "many")]
    public void A_win_is_cheered_by_its_size(double win, string cheer)
    {
        GameProxy.Instance.SlotModule_Response = new() { Bet = 100 };
        var heard = "";
        // The limits are multiples of the bet of 100. 499 is 4.99 times and stays silent, 500
        // reaches 5 exactly, and 1200 is 12 times and cheers as ten, without the five below it.
        var player = new ScoreTimesPlayer { scoreTimesAndEvents = [new(5, new()), new(10, new()), new(25, new())] };
        foreach (var (level, word) in player.scoreTimesAndEvents.Zip(["five", "ten", "many"]))
            level.ScoreTimesEvent.Add(() => heard += word);
        player.Play(win);
        Assert.Equal(cheer, heard);
    }

    [Fact]
    public void A_win_that_may_not_be_staked_leads_to_no_double_game()
    {
        var (backend, refused) = (SlotsMachine.Instance.Backend, 0);
        backend._CantDoubleGameResult.Add(() => refused++);
        backend._ServerPlatformBackend = _platform;
        _platform.CanDoubleGame = false;
        backend.GetDoubleGameAPI(0);
        // The refusal waits for the player: it is told when he confirms the alert, not when the
        // alert appears.
        Assert.Equal(0, refused);
        Assert.Single(WindowManager.Instance.Alerts).Confirm();
        Assert.Equal(1, refused);
    }

    [Fact]
    public void Who_has_gone_away_leaves_the_machine_unless_he_answers()
    {
        var kicks = 0;
        // Calls named here go out by themselves and do not count as a sign of the player.
        var idle = GameProxy.Instance.Owner.Add(new GameIdleProxy { methods = ["/heartbeat"] });
        idle.OnKickEvent.Add(() => kicks++);
        // However long it takes, nothing happens before the first call that counts.
        Pass(2000);
        Assert.Equal((0, 0), (WindowManager.Instance.Alerts.Count, kicks));
        idle.UpdateIdelTime("/spin");
        Pass(599);
        Assert.Empty(WindowManager.Instance.Alerts);
        idle.UpdateIdelTime("/heartbeat");
        // 599 + 1 = 600 seconds since "/spin" bring the alert, so the heartbeat in between has not
        // started the count again. Confirming does start it again.
        Pass(1);
        Assert.Single(WindowManager.Instance.Alerts).Confirm();
        Pass(599);
        Assert.Empty(WindowManager.Instance.Alerts);
        Pass(1);
        // After the second alert 200 seconds are not enough to be sent away. At 300 the kick
        // comes, and another 100 bring no second one.
        Pass(200);
        Assert.Equal((1, 0), (WindowManager.Instance.Alerts.Count, kicks));
        Pass(100);
        Pass(100);
        Assert.Equal((1, 1), (WindowManager.Instance.Alerts.Count, kicks));

        void Pass(int seconds)
        {
            // Waiting is measured by the stage's UTC clock, so one step after moving it stands for
            // the whole time.
            _stage.Utc += TimeSpan.FromSeconds(seconds);
            _stage.Step();
        }
    }

    void Open(Dialog dialog, string picture)
    {
        dialog.Open();
        // Lets the dialog finish opening before it is pictured or used.
        _stage.Run(1);
        _stage.SavePicture($"out/{picture}.png");
    }

    void Press(Dialog dialog, string word)
    {
        // The text must match in full, and the button is looked for upwards from the label. A
        // missing word or a click that is not taken fails the test.
        var label = dialog.Panel.FindAll<Label>().Find(label => label.Text == word);
        Assert.True(label!.Owner.FindUp<Button>()!.Click());
        _stage.Step();
    }
}

static class Words
{
    /// <summary>
    /// Counts hidden labels as well, so the words of pages that are not in view are found too.
    /// </summary>
    public static string[] FindWords(this Component component) =>
        [.. component.Owner.FindAll<Label>(hiddenToo: true).Select(static label => label.Text)];
}
