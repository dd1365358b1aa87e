using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A machine's parts, as they stand before a game adds its own.</summary>
public sealed record BetMachineParts
{
    public required SoloParts Frame { get; init; }

    public required BetMachine Machine { get; init; }

    public required ServerBetGameBackend Backend { get; init; }

    public required BetRandEngineProxy Results { get; init; }

    public required BetGameSelfProxy Own { get; init; }

    public required BetGameSelfBetController Bets { get; init; }

    public required BetGameBetManager Manager { get; init; }

    /// <summary>Tells which chips there are to bet with.</summary>
    public required BetBetLevelControl Levels { get; init; }

    /// <summary>The places to bet on, in the sheet's order.</summary>
    public required TableSpot[] Spots { get; init; }

    /// <summary>Above the places and what lies there.</summary>
    public required SceneObject Stage { get; init; }

    /// <summary>To be called when the win has been seen, where more follows before the next round.</summary>
    public Action<double> OnPaid { get; set; } = static _ => { };

    /// <summary>To be called before the win is staked once more.</summary>
    public Action OnStaked { get; set; } = static () => { };

    /// <summary>To be called when all has been seen: the win is booked, and the next round may begin.</summary>
    public Action<double> OnShown { get; set; } = static _ => { };
}

/// <summary>
/// A game alone, with chips on places. Chips, limits, the same again and the play itself are there; the game shows what
/// it has brought.
/// </summary>
public abstract class BetMachineGame : SoloGame
{
    /// <summary>What lay there when the player had to enter anew: he can put it down again at once.</summary>
    sealed class LeftStakes
    {
        public readonly Dictionary<string, List<BetChip>> ByGame = [];
    }

    protected abstract SpotPlace[] Spots { get; }

    /// <summary>The key of the word on the button.</summary>
    protected virtual string Go => "machine.go";

    protected abstract void Build(BetMachineParts parts);

    /// <summary>More chips on their places.</summary>
    protected virtual void Put(List<BetChip> chips) => BetGameBetManager.Instance.Put(chips);

    /// <summary>Whether chips may be put down. A press that is still held puts none then.</summary>
    protected virtual void SetCanClick(bool may) => BetGameSelfBetController.Instance.SetCanClick(may);

    protected sealed override void Build(SoloParts frame)
    {
        var sheet = (BetMachineSheet)Sheet;
        var rules = frame.Scene.Child("Machine").Fill();
        var (own, table) = (rules.Add(new BetGameSelfProxy()), rules.Add(new BetGameTableProxy()));
        var field = frame.Scene.Child("Field").At(0, 16, 1180, 470);
        var layout = field.Child("Layout").Fill();
        var bets = rules.Add(
            new BetGameSelfBetController
            {
                _BetButtonRect = layout,
                _IsServerBet = false,
                _initBetArea = true,
            }
        );
        // Only where recorded plays are to be shown.
        if (SlotModule.GameProxyStorage.Ordered.Length > 0)
            rules.Add(new SlotModule.GameProxyStorage());
        var platform = rules.Add(new ServerPlatformBackend { MarqueeRpcRequester = frame.Managers.Requester });
        var backend = rules.Add(new ServerBetGameBackend { RpcRequester = frame.Managers.Requester, _ServerPlatformBackend = platform });
        backend._APIResultBackend.To(platform.SetPlatformBackend);
        LevelUpEffect.Build(frame.Scene, platform);
        backend._CallAPIEvent.To(backend, static (b, main, side) => b.GetSpinAPI(main, side));
        var source = World.Current.Of<ResultSource>();
        var engine = DeveloperTools.AreOn ? source.EngineOf(sheet.Id) : [];
        var isPaid = source.Type != BackendType.Dll || engine.Count == 0;
        var parts = new BetMachineParts
        {
            Frame = frame,
            Own = own,
            Bets = bets,
            Backend = backend,
            Manager = rules.Add(new BetGameBetManager()),
            Results = rules.Add(
                new BetRandEngineProxy { Engine = engine, _BetBackendType = isPaid ? BetBackendType.Server : BetBackendType.Dll }
            ),
            Levels = rules.Add(
                new BetBetLevelControl { betGameBetCoinGroup = TableBar.ChipRow(frame.Bar, 18, 70), _BetMagnification = 10 }
            ),
            Machine = rules.Add(
                new BetMachine
                {
                    BetModuleGameParameter = new(sheet.Id, sheet.Spots.Length - sheet.SideBets, sheet.SideBets),
                    _BetBackendType = isPaid ? BetBackendType.Server : BetBackendType.Dll,
                }
            ),
            Spots = TableSpot.Build(layout, sheet.Spots, Spots, bets),
            Stage = field.Child("Stage").Fill(),
        };
        if (engine.Count > 0)
            BetTestBtn.Build(rules, parts.Results, rules.Add(new DllBetGameBackend()));
        // The games read an engine's answers as they read the server's.
        parts.Results.OnEngineAnswer.To(backend, static (b, spin) => b.TakeReply(new() { ["spinData"] = spin }));
        var stakes = layout.Child("Stakes").Fill();
        stakes.Add(new Group { Touchable = false });
        bets._SelfTipsLayout = TableScene.StakesOf(stakes, parts.Spots, seat: 0, first: 0);
        parts.Levels.betGameBetCoinGroup._ConvertConditionIndexEvent.To(bets, static (b, index, condition) =>
            b.SelfTipsLayout.ChangeConvertCondition(index, condition)
        );

        var last = rules.Add(new LastPlay { GameId = sheet.Id });
        // A server that names no limit leaves it to the chips.
        frame.Entry.OnReply.To(parts.Levels, static (l, reply) => l.isInitialize = !reply.Has("gameBetLimit"));
        frame.Entry.OnReply.To(bets, static (b, reply) => b.TakeLimits(reply));
        frame.Entry.OnPayTable.To(parts.Results, static (r, rooms) => r.SetData(rooms));
        frame.Entry.OnGameEntry.To(lastRoll =>
        {
            parts.Levels.Initialized();
            parts.Results.Initialize();
            parts.Results.Load();
            (table.Status, table.IsEntryReady) = (TableStatus.bet, true);
            if (PlayerMemory.Of<LeftStakes>().ByGame.Remove(sheet.Id, out var left))
                own.PreBetChipList = left;
            bets.CheckSpecialBtn();
            last.BetGameLastSpin(lastRoll);
        });
        parts.Levels._OnBetArray.To(parts.Levels.betGameBetCoinGroup, static (chips, values) => chips.SetBetCoinGroup(values));
        bets._BetChipListEvent.To(Put);
        // A press that was refused from the first chip on puts none down.
        bets._BetChipListEvent.To(frame.Sounds, static (s, chips) =>
        {
            if (chips.Count > 0)
                s.PlayCustomizedAudio("chip");
        });
        parts.Manager._BetChipListEvent.To(Put);
        parts.Manager._OnSuccessEvent.To(BetGameBetManager.TakeStakes);

        var play = Buttons(parts);
        var auto = BetAutoPlay.Build(parts, 231, 21);
        var machine = parts.Machine;
        backend._APIResultBackend.To(reply =>
        {
            if (!isPaid)
                return;
            LastPlay.SetGameDataRecord(reply.Map("spinData"));
            last.Answered(reply.Map("spinData").Text("spinId"));
        });
        machine._OutOfCoinsEvent.To(() =>
        {
            if (bets.IsBroke)
                NoChipsLeft.Tell();
            else
                WindowManager.Instance.Alert(Wording.Of("05020a"));
        });
        machine._BetModule_OnSpin.To(() =>
        {
            table.Status = TableStatus.show;
            own.PlayerTotalWin = 0;
            frame.Win.PlayUp(0);
        });
        backend.ApiError.To(() =>
        {
            machine.IsSpin = false;
            if (table.Status == TableStatus.show)
                return;
            Open(true);
            // The server may have played all the same: it knows what the player has.
            frame.Managers.Starter.GetUserData();
        });
        var isLost = false;
        backend.OnLost.To(() =>
        {
            isLost = true;
            Open(false);
            PlayerMemory.Of<LeftStakes>().ByGame[sheet.Id] = own.TempBetChipList;
            frame.Managers.ShortCuter.EnterAgain(sheet.Id);
        });
        frame.IsBusy = () => machine.IsSpin || table.Status is TableStatus.show or TableStatus.celebrate;
        var isWinSeen = true;
        machine._OnAsked.To(Hold);
        // What is asked for lies there as it is until it has been seen, or refused.
        machine._OnAsked.To(() => Open(false));
        GuestList<BetMachineParts>.LetIn(parts);
        var score = rules.Add(new BetScorePlayer { _BigWinEffectTime = 3.4f });
        score._OnBigWin.To(frame.Sounds, static (s, _) => s.PlayCustomizedAudio("bigWin"));
        score._OnStop.To(() => End(score.GameTotalWin));
        (parts.OnStaked, parts.OnPaid, parts.OnShown) = (Hold, Pay, win =>
        {
            Pay(win);
            score.GameTotalWin = win;
            table.Status = TableStatus.celebrate;
            score.Play();
        });
        Build(parts);
        // Many stakes are celebrated. The scene is still being built: nobody has taken the pool's place as the only one.
        var effects = frame.Scene.Find<EffectPool>(hiddenToo: true) ?? frame.Scene.Child("Effects").Fill().Add(new EffectPool());
        Effects.Add(effects.Owner, score._BigWinEffectName, TableEffects.Celebration);
        (score._BigWinEffectRoot, score._BetBigWinEvent) = (effects.Owner, [new() { Name = "big", Times = 10 }]);

        void Open(bool isOpen)
        {
            table.Status = isOpen ? TableStatus.bet : TableStatus.betend;
            bets.ForgetPress();
            play.Usable = isOpen;
            SetCanClick(isOpen);
            bets.ButtonGroupActive(isOpen);
            bets.CheckSpecialBtn();
        }

        void Hold()
        {
            isWinSeen = false;
            if (isPaid)
                last.Asked();
            PlayerProxy.Instance.HoldPurse(() => !isWinSeen && frame.IsBusy());
        }

        void Pay(double win)
        {
            isWinSeen = true;
            // Whoever may still stake it can also go. What has become of a lost play, he hears when he is back.
            if (isPaid && !isLost)
                last.Seen(platform.SpinId);
            PlayerProxy.Instance.ShowPurse();
            own.PlayerTotalWin = win;
            frame.Win.PlayUp(win);
        }

        void End(double win)
        {
            if (isLost)
                return;
            platform.SendMarqueeSend();
            // Some servers tell a new level with the play that has brought it, others by themselves.
            if (platform.Lv > 0)
                platform.SetPlayerValue();
            platform.CheckPlayLvEffect();
            Open(true);
            Singles.Find<IVouchers>()?.CheckCurFreeSpinUseCount();
            auto.Shown(win);
        }
    }

    Button Buttons(BetMachineParts parts)
    {
        var (bar, machine) = (parts.Frame.Bar, parts.Machine);
        TableBar.Amount(bar, "slot.bet", 392, 98, Styles.Text.Sized(20)).To(parts.Own.PlayerTotalBetEvent);
        var same = bar.Button("table.same", Tone.Blue, 305, 21, 70, 38, 16);
        same.OnClick.To(parts.Manager, static m => m.UsePreBetChipList());
        // What still lies there is played again anyway.
        parts.Bets._SameBetActive.To(same, (button, may) => button.Usable = may && parts.Own.PlayerTotalBet == 0);
        var clear = bar.Button("table.clear", Tone.Violet, 268, -21, 144, 38, 16);
        clear.OnClick.To(parts.Manager, static m => m.ClearBet());
        // Whoever takes his chips back wants none to be put down by themselves.
        clear.OnClick.To(AutoRounds.Stop);
        parts.Bets._ClearBtnActive.To(clear, static (button, may) => button.Usable = may);
        var play = bar.Button(Go, Tone.Red, 534, 0, 172, 72, 28);
        play.Key = Key.Space;
        // Chips that are still being counted under a finger are played, too.
        play.OnClick.To(parts.Bets, static b => b.StopAllLongPress());
        play.OnClick.To(machine.GameSpin);
        return play;
    }
}
