namespace SlotModule;

/// <summary>
/// Shows a panel of the title's own for a window that brought the best symbol, and takes its time while that is still seen. Free games
/// that end without it are closed as everywhere.
/// </summary>
public class PanelGameFinish : FeatureGameFinish
{
    static readonly Controller Opening = new Controller()
        .State(
            "Show",
            new Clip(0.8f)
                .Move("Board", Motions.Pop(0.3f), length: 0.16f)
                .Move("Words", Motions.Pop(0.6f), 0.1f, 0.12f)
                .Move("Rays", Motions.Spin(60)),
            "Boost",
            static () => new EffectStateEnter()
        )
        .State("Exit", new Clip(0.25f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "Show", to: "Exit")
        .AtEnd(from: "Exit", to: "Over");

    /// <summary>The server's number of the symbol for which there is a panel.</summary>
    const int Best = 4;

    /// <summary>The panel has been shown; or there was none for this window.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnStop = new(),
        _OnPass = new();

    /// <summary>The panel's name in the pool.</summary>
    public required string PanelName { get; init; }

    public required SceneObject _effectRoot { get; init; }

    public required AudioSource AudioSource { get; init; }

    /// <summary>For an ordinary end, and for one with the best symbol.</summary>
    public required AudioClip[] AudioClip { get; init; }

    /// <summary>Adds the panel to the scene's effects.</summary>
    public static void AddPanel<T>(SceneObject pool, string name, Sprite board)
        where T : FeatureGameFinishEffect, new() => Effects.Add(pool, name, item =>
        {
            item.Fill();
            item.Child("Shade").Fill().Draw(Look.Shade);
            item.Child("Rays").At(0, 20).Draw(Look.Sunburst).IsLight = true;
            item.Child("Board").At(0, 0, board.Size.X, board.Size.Y).Draw(board);
            var words = item.Child("Words").At(0, 0, board.Size.X, 200);
            var title = words.Child("Title").At(0, 46, 620, 60).Write("", Styles.Title.Sized(40));
            var amount = words.Child("Amount").At(0, -34, 620, 90).Write("", Styles.Golden.Sized(72));
            item.Add(new StateMachine { Controller = Opening });
            var panel = item.Add(new T());
            panel.OnStopEffect.To(static e => e.Despawn());
            panel._OnStringKey.To(title, static (label, key) => label.Text = Wording.Of(key));
            panel._TotalWin.To(panel, (p, score) => p.Run(Motions.Count(0, score).Over(amount.Owner, 1)));
            item.SendsOn().OnClick.To(panel, static p => p.SendAway());
        });

    /// <summary>After any spin, at the machine too. It waits for the panel with <see cref="FeatureGameFinish.HasTransitionEffect"/> only.</summary>
    public void Play(SlotModule_SlotsResponse response)
    {
        if (!HasPanel(response))
        {
            _OnPass.Raise(response);
            return;
        }

        var mode = Mode;
        _OnStart.Raise();
        Run(Show(response, mode, HasTransitionEffect));
    }

    /// <param name="Mode">1 while the best symbol is still seen.</param>
    public FeatureGameFinishEffect PlayBasicEffect(int Mode)
    {
        var panel = (FeatureGameFinishEffect)EffectPool.Instance.GetEffect(PanelName, _effectRoot, _effectRoot);
        panel.Boost = Mode == 1 ? 0.15f : 0.5f;
        panel.OnEffectStop.Add(StopHasTransitionEffect);
        panel.Play(IsInMainGame ? GameProxy.Instance.SlotModule_Response?.TotalScore ?? 0 : GameProxy.Instance.FeatureGameWin, Title);
        return panel;
    }

    protected override IEnumerator<Wait> Announce(double win) =>
        GameProxy.Instance.ShownResponse is { } last && HasPanel(last)
            ? Show(last, Mode, HasBasicEffect || !_TransitionEffectStop.IsOver)
            : base.Announce(win);

    static bool IsInMainGame => RandEngineProxy.Instance.GameSlotType == SlotType.MainGame;

    /// <summary>1 while the best symbol is still seen.</summary>
    static int Mode =>
        SlotsMachine.Instance.SlotModule_GetWindowSymbols().Any(static symbol => symbol.Rank == SlotModule_SymbolRank.Queen) ? 1 : 0;

    static bool HasPanel(SlotModule_SlotsResponse response) =>
        response.SCRIPT_DATA_ST.Length > response.DllIndex && response.SCRIPT_DATA_ST[response.DllIndex].symbol.Contains(Best);

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, int mode, bool waits)
    {
        _TransitionEffectStop.Close(waits);
        if (HasBasicEffect)
            PlayBasicEffect(mode);
        if (!IsInMainGame)
            Forget(GameProxy.Instance.SlotModule_Response?.FeatureGameResult);
        AudioSource.PlayOnce(AudioClip[mode]);
        if (!_TransitionEffectStop.IsOver)
            yield return _TransitionEffectStop.Passed;
        _OnStop.Raise(response);
    }

    /// <summary>Of two features that a spin has brought with its free games, neither is played again.</summary>
    static void Forget(SlotModule_FeatureGameResult[]? results)
    {
        if (results is not [{ FeatureID: SlotModule_FeatureGameResult.FreeGame }, _])
            return;
        for (var place = 0; place < results.Length; place++)
            (results[place].FeatureID, results[place].LineSymbolRanks) = (0, []);
    }
}
