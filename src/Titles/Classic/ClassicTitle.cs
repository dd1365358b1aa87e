using static SlotsResponse.ProcessState;

namespace SlotModule;

/// <summary>
/// An older title. Its machine is like any other, but for the way it asks for its spins, and the account that these
/// keep of their steps.
/// </summary>
abstract class ClassicTitle : SlotTitle
{
    public override ServerSlotsMachineBackend MakeBackend(RpcRequester requester) => new SlotsMachineBackend { RpcRequester = requester };

    public override SlotsMachine MakeMachine(ServerSlotsMachineBackend backend) => new OlderMachine { Sheet = Sheet, Backend = backend };

    /// <summary>What kinds of bonus games the title has beside a ring of lamps, by the server's numbers.</summary>
    protected virtual BonusGameNewProxy.BonusGameType[] BonusKinds => [];

    public override FeatureGamePlayer MakeFeatures(SceneObject effects) => new ScatterFeatureGamePlayer { _EffectRoot = effects };

    public override SpinPlayer MakeSpin() => new global::SpinPlayer();

    public override CommonScorePlayer MakeScore() => new global::ScorePlayer();

    public override void Build(SlotParts parts)
    {
        var (chain, game, backend) = (parts.Chain, parts.Machine.Owner, (SlotsMachineBackend)parts.Machine.Backend);
        chain.Replace<SlotModule_AttachPlayer>(
            game.Add(
                new JackpotPlayer
                {
                    _ServerPlatformBackend = parts.Platform,
                    _EffectRoot = parts.Window.Show.EffectRoot,
                    // As long as the diamonds are seen.
                    _HeartTimeDuration = 1.5f,
                }
            )
        );
        // What has won nothing is not marked any more when the reels turn again.
        parts.Machine._OnAsked.To((JackpotPlayer)chain.Get<SlotModule_AttachPlayer>(), static j => j.CleanJackpotEffect());
        chain.Replace<ScatterPayResultsPlayer>(
            game.Add(new global::ScatterPayResultsPlayer { Show = parts.Window.Show, _disregardRank = true })
        );
        ClassicWins.AnnounceWindows(parts);
        ShowWins(parts);
        ClassicWins.Join(parts);
        var (listen, spin) = (parts.ListenBy(new OlderReelListenPlayer()), (global::SpinPlayer)parts.Spin);
        spin._speedUpTime = 0.5f;
        spin.ListenSymbolRankdData = [.. listen.ListenSymbolRankList.Select(static rule => new ListenSymbolRankData(rule))];
        parts.Celebrate = game.Add(new global::HighScoreEffectPlayer { _HighScoreEffect = parts.HighScore }).Play;
        parts.Features.ProcessState = ScatterFeatureGameResults;
        var change = FeatureGameSceneChangeEffect.Build(game, parts.HighScore, parts.Features);
        change._BonusGameFinish._OnAudio.To(parts.Audio, static a => a.PlayWinAudio(isLarge: false));
        if (parts.IsFreeGame)
            parts.Finish = change;
        if (parts.Features is ScatterFeatureGamePlayer features)
        {
            parts.HasOwnLead = true;
            Greet(parts, features);
        }

        var steps = chain
            .All<ShowStep>()
            .Append(parts.Score)
            .Append(parts.Features)
            .Aggregate((parts.Features as ScatterFeatureGamePlayer)?.Lines?.ProcessState ?? None, static (all, step) =>
                all | step.ProcessState
            );
        var machine = parts.Machine._SlotMachineParameter;
        machine._ProcessState = (int)steps;
        machine._SecondProcessState = (int)(
            steps & ~(Spin | JackpotPayResult | Score | LineFeatureGameResults | ScatterFeatureGameResults)
        );
        chain.Add(game.Add(new ScoreGuard()));

        // Whoever is cut off in the middle is told of it later.
        backend._OnSetDisconnectedInfo.To(parts.Reconnect, static (r, id, win) =>
            r.Get<ReconnectNoticeProxy>()!.CheckDisconnectSpinInfo(id, win)
        );

        LuckyTimePanelManager.Build(parts, backend);
        GameInformControlPanel.Build(parts, backend);

        Remember(game, parts.Reconnect);
    }

    /// <summary>Each kind of symbol that brings games is heard.</summary>
    static void Greet(SlotParts parts, ScatterFeatureGamePlayer features)
    {
        features.Lines = parts.Machine.Owner.Add(
            new LineFeatureGamePlayer
            {
                _Lines = Linelegacy.Join(parts.Window.Lines, parts.Machine),
                _EffectRoot = parts.Window.Show.EffectRoot,
                _duration = 1.8f, // they dance a little shorter
            }
        );
        features._SymbolAudios =
        [
            .. parts.Sheet.Scatters.Select(
                (number, kind) =>
                    new SymbolRankAudioClipPair(
                        RandEngineProxy.ServerSymbolRank(parts.Sheet)[number - 1],
                        parts.Theme.Sounds.Scatters[^(1 + kind)]
                    )
            ),
        ];
        features._OnAudio.To(parts.Audio.AddSource("Brought", HouseSounds.SoundGroup), static (source, clip) => source.PlayOnce(clip));
    }

    /// <summary>Puts up what shows the wins: one by one first, and then all that has won at once.</summary>
    protected virtual void ShowWins(SlotParts parts)
    {
        var (game, show) = (parts.Machine.Owner, parts.Window.Show);
        parts.Chain.Replace<LinePayResultsPlayer>(game.Add(new global::LinePayResultsPlayer { Show = show, Lines = parts.Window.Lines }));
        parts.Chain.After<ScatterPayResultsPlayer>(
            game.Add(
                new global::WinPlayer
                {
                    _EffectRoot = show.EffectRoot,
                    _WinPlayType = WinPlayType.WinBet,
                    _theSmallestWinBet = ClassicWins.Danced,
                    _WinBetAudios = ClassicWins.Sounds(parts),
                }
            )
        );
    }

    /// <summary>On these machines buttons can be held.</summary>
    public override void BuildHud(SlotParts parts)
    {
        base.BuildHud(parts);
        LevelUpGifts.Join(parts);
        foreach (var lines in parts.Chain.All<ClassicLineStep>())
        {
            lines._chipPoolFrame = parts.Bridge.CurrentFrame;
            parts.Bridge._SetChipPoolFrame.To(lines, static (l, frame) => l._chipPoolFrame = frame);
        }

        if (parts.Scene.Find<BetLevelControl>(hiddenToo: true) is { } bets)
            BetSwithcher.Join(bets);
        if (!parts.IsFreeGame)
        {
            if (parts.Scene.FindObject("Button slot.auto")?.Get<Button>() is { } auto)
                AutoButton.Hang(auto, parts);
            GameInformControlPanel.Hang(parts);
            LuckyTimePanelManager.Hang(parts);
            return;
        }

        var win = parts.Bridge.ChipPoolFrame;
        ClickGameController.WishLuck(win.Get<DoubleCounter>()!, win.Get<Label>()!);
        if (parts.Scene.FindObject("Button slot.spin")?.Get<Button>() is { } spin)
            spin.Owner.Add(new LongClickFreeGame { _buttonSwitcher = spin });
    }

    /// <summary>Knows the bonus game that was won, and how much of it the player has still to see.</summary>
    protected void Remember(SceneObject game, ReconnectProxy reconnect)
    {
        var bonus = game.Add(new BonusGameProxy());
        if (BonusKinds.Length > 0)
            game.Add(new BonusGameNewProxy { GameId = Sheet.Id, _BonusGameType = BonusKinds });
        reconnect.Unseen = lastRoll =>
            lastRoll.Text("spinId") is var spin && bonus.Knows(Sheet.Id, spin)
                ? (bonus.LeftOf(Sheet.Id, spin), bonus.WinOf(Sheet.Id))
                : null;
    }
}
