using Zelk.Sheets;
using static SlotsResponse.ProcessState;

namespace SlotModule;

/// <summary>
/// An older title. Its machine is like any other, but for the way it asks for its spins, and the account that these
/// keep of their steps.
/// </summary>
abstract class ClassicTitle : SlotTitle
{
    public override ServerSlotsMachineBackend MakeBackend(RpcRequester requester) => new SlotsMachineBackend { RpcRequester = requester };

    /// <summary>What kinds of bonus games the title has beside a ring of lamps, by the server's numbers.</summary>
    protected virtual BonusGameNewProxy.BonusGameType[] BonusKinds => [];

    public override FeatureGamePlayer MakeFeatures(SceneObject effects) => new ScatterFeatureGamePlayer { _EffectRoot = effects };

    public override void Build(SlotParts parts)
    {
        var (chain, game, backend) = (parts.Chain, parts.Machine.Owner, (SlotsMachineBackend)parts.Machine.Backend);
        chain.Replace<SlotModule_AttachPlayer>(
            game.Add(new JackpotPlayer { _ServerPlatformBackend = parts.Platform, _EffectRoot = parts.Window.Show.EffectRoot })
        );
        ClassicWins.AnnounceWindows(parts);
        ShowWins(parts);
        ClassicWins.Join(parts);
        parts.Score.ProcessState = Score;
        foreach (
            var (place, name, times) in (ReadOnlySpan<(int, string, double)>)
                [(0, "win.big", 10), (1, "win.super", 50), (2, "win.mega", 100), (3, "win.giga", 1000)]
        )
            parts.Score._BigWinEvent[place] = parts.Score._BigWinEvent[place] with { Name = name, Times = times };
        parts.Celebrate = game.Add(new HighScoreEffectPlayer { _HighScoreEffect = parts.HighScore }).Play;
        parts.Features.ProcessState = ScatterFeatureGameResults;
        if (parts.IsFreeGame)
            parts.Finish = game.Add(new FeatureGameSceneChangeEffect { HighScoreEffect = parts.HighScore });
        backend.ProcessState = chain
            .All<SpinStep>()
            .Append(parts.Score)
            .Append(parts.Features)
            .Aggregate(None, static (all, step) => all | step.ProcessState);
        backend.SecondProcessState = backend.ProcessState & ~(Spin | JackpotPayResult | Score | ScatterFeatureGameResults);
        chain.Add(game.Add(new ScoreGuard()));

        LuckyTimePanelManager.Build(parts, backend);
        GameInformControlPanel.Build(parts, backend);

        Remember(game, parts.Reconnect);
    }

    /// <summary>Puts up what shows the wins: one by one first, and then all that has won at once.</summary>
    protected virtual void ShowWins(SlotParts parts)
    {
        var (game, show) = (parts.Machine.Owner, parts.Window.Show);
        parts.Chain.Replace<LinePayResultsPlayer>(game.Add(new global::LinePayResultsPlayer { Show = show, Lines = parts.Window.Lines }));
        parts.Chain.After<ScatterPayResultsPlayer>(
            game.Add(new global::WinPlayer { _EffectRoot = show.EffectRoot, Sounds = ClassicWins.Sounds(parts) })
        );
    }

    /// <summary>On these machines buttons can be held.</summary>
    public override void BuildHud(SlotParts parts)
    {
        base.BuildHud(parts);
        if (parts.Scene.Find<BetLevelControl>(hiddenToo: true) is { } bets)
            BetSwithcher.Join(bets);
        if (!parts.IsFreeGame)
        {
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
        reconnect.Unseen = lastRoll => (bonus.LeftOf(Sheet.Id, lastRoll.Text("spinId")), bonus.WinOf(Sheet.Id));
    }
}
