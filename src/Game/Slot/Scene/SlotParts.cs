using Zelk.Sheets;

namespace SlotModule;

/// <summary>A slot machine's parts, as they stand before its steps are joined. Titles add their own to them.</summary>
public sealed record SlotParts
{
    public required SceneObject Scene { get; init; }

    public required Managers Managers { get; init; }

    /// <summary>The way to the bar around the machine.</summary>
    public required ZelkPlusModuleProxy Bridge { get; init; }

    public required SlotTheme Theme { get; init; }

    public required SlotSheet Sheet { get; init; }

    public required SlotsMachine Machine { get; init; }

    public required SlotWindow Window { get; init; }

    /// <summary>Where titles add effects of their own: <c>Effects.Add(parts.EffectPool, "name", recipe)</c>.</summary>
    public SceneObject EffectPool => Scene.FindObject("Effects")!;

    /// <summary>The steps of a spin's show.</summary>
    public required SpinChain Chain { get; init; }

    /// <summary>The step that turns the reels.</summary>
    public SpinPlayer Spin => Chain.Get<SpinPlayer>();

    /// <summary>Stops the reels.</summary>
    public required ReelListenPlayer Listen { get; set; }

    public required ReelStopEventManager Hints { get; init; }

    public required HighScoreEffect HighScore { get; init; }

    /// <summary>Shows a large win, where a title counts it in a way of its own.</summary>
    public Action<double, BigWinEvent>? Celebrate { get; set; }

    public required CommonScorePlayer Score { get; init; }

    public required FeatureGamePlayer Features { get; init; }

    public required FeatureGameRouterPlayer Router { get; init; }

    /// <summary>From the end of the show to the next spin: what was won is told, and then played.</summary>
    public required SpinChain End { get; init; }

    /// <summary>Where the next spin may come.</summary>
    public required SpinEnd Ending { get; init; }

    public required AudioManager Audio { get; init; }

    public required SpinButton Button { get; init; }

    /// <summary>What the bar's button and automatic runs start: the machine itself, unless a cabinet has its own way to begin.</summary>
    public Action? Start { get; set; }

    /// <summary>The player's half of every spin.</summary>
    public required ServerPlatformBackend Platform { get; init; }

    /// <summary>The way back into a game that was left, with the last roll: at the machine itself, and in its free games.</summary>
    public required ReconnectProxy Reconnect { get; init; }

    /// <summary>Only in the scene of the free games.</summary>
    public FreeGameController? FreeGames { get; init; }

    /// <summary>Closes the free games. A title may put one of its own here.</summary>
    public FeatureGameFinish? Finish { get; set; }

    /// <summary>The title says itself when the player has seen what leads over to the games that he has won.</summary>
    public bool HasOwnLead { get; set; }

    /// <summary>The title plays its music itself.</summary>
    public bool HasOwnMusic { get; set; }

    /// <summary>Builds the window in which a win is staked, where a title has one of its own.</summary>
    public Func<DoubleGame, Dialog>? DoubleTable { get; set; }

    /// <summary>Asks whether a win is staked, where a title does that in a way of its own.</summary>
    public DoubleGameCheckPlayer? DoubleCheck { get; set; }

    /// <summary>Shows all wins, where a title has such a player.</summary>
    public CommonWinPlayer? WinPlayer { get; private set; }

    public bool IsFreeGame => FreeGames is not null;

    /// <summary>Lets a player of the title's own stop the reels; it waits for the same symbols.</summary>
    public T ListenBy<T>(T player)
        where T : ReelListenPlayer
    {
        player.ListenSymbolRankList = Listen.ListenSymbolRankList;
        Listen.Remove();
        Listen = Machine.Owner.Add(player);
        return player;
    }

    /// <summary>Plays steps while all reels turn. The reels that are still turning at their end stop then.</summary>
    public void WhileTurning(params ShowStep[] steps)
    {
        var (spin, turning) = (Spin, new SpinChain());
        foreach (var step in steps)
            turning.Add(step);
        turning.Join(_ => spin.StopSpecailEffectStop());
        spin.WaitSpecialEffect = true;
        spin._OnPlaySpecialEffect.To(turning.Play);
    }

    /// <summary>Lets one player show what lines and scatters have won; their own steps then only count it.</summary>
    public void ShowWinsBy(CommonWinPlayer player)
    {
        WinPlayer = player;
        var item = Scene.Child("Wins");
        foreach (var step in Chain.All<WinStep>())
            step.IsQuiet = step is not WholeWindowPlayer;
        Chain.After<ScatterPayResultsPlayer>(item.Add(player));
        foreach (var lines in Chain.All<LineStep>())
        {
            if (player._IsWinPlayAlone)
                FollowAlone(player, lines);
            else
                player._OnStart.To(lines, static (l, response) => l.SetOnLines(response.LinePayResults));
            player._OnStop.To(lines, static l => l.SetOffLines());
        }

        if (!player._IsWinPlayAlone)
        {
            player._OnStart.To(Window.Show, WritePrizes);
            player._OnSiblingIndex.To(Window.Show, static show => show.KeepPrizesInFront());
        }

        Bridge.OnPayResultSpeed.To(player, static (p, speed) => p.Speed = speed);
        Bridge.OnSkipAnimation.To(player, static p => p.StopAllEffectByTrigger());
        player._OnAudio.To(item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true }), static (source, clip) =>
            source.PlayOnce(clip)
        );
    }

    /// <summary>All wins are shown at once: each feature has its prize, and a line where it is the only one. Of several, the bar tells the sum.</summary>
    static void WritePrizes(WinShow show, SlotModule_SlotsResponse response)
    {
        if (response.LinePayResults is [{ Prize: > 0 } line])
            show.ShowPrize(line.Position, line.Prize);
        foreach (var feature in response.FeatureGameResult)
            if (feature.Prize > 0)
                show.ShowPrize(feature.Position, feature.Prize);
    }

    /// <summary>Of wins that are shown one by one, only the one that is shown has its line and its prize.</summary>
    void FollowAlone(CommonWinPlayer player, LineStep lines)
    {
        var (shown, features, show) = (new SlotModule_SlotsResponse(), 0, Window.Show);
        player._OnAloneStart.To(response => (shown, features) = (response, response.FeatureGameResult.Length));
        player._OnAloneWinEffectStart.To(place =>
        {
            lines.SetOffLines();
            show.ClearPrizes();
            // Features come before the lines, and both are counted from 0.
            if (features-- > 0)
            {
                if (shown.FeatureGameResult[place] is { Prize: > 0 } feature)
                    show.ShowPrize(feature.Position, feature.Prize);
                return;
            }

            lines.SetOnLines([shown.LinePayResults[place]]);
            show.ShowPrize(shown.LinePayResults[place].Position, shown.LinePayResults[place].Prize);
            show.KeepPrizesInFront();
        });
        player._OnPlayEffectIndex.To(show, static (s, _) => s.KeepPrizesInFront());
        player._OnAloneWinEffectStop.To(lines, static (l, _) => l.SetOffLines());
    }

    /// <summary>The symbol that has this letter in the sheet.</summary>
    public SlotModule_SymbolRank RankOf(char letter) => RandEngineProxy.ServerSymbolRank(Sheet)[Sheet.NumberOf(letter) - 1];
}
