using SlotModule;

/// <summary>Leads from an older machine to the games that a spin has brought, and says on the way what it has won so far; and then back.</summary>
public sealed class FeatureGameSceneChangeEffect : FeatureGameFinish
{
    /// <summary>What has brought the games: symbols wherever they lie, or on one pay line.</summary>
    public enum EffectPlayType
    {
        Scatter,
        Line,
    }

    public EffectPlayType _EffectPlayType;

    /// <summary>What earlier windows of the spin have won counts, too.</summary>
    public bool _AddTotalWin = true;

    public readonly DoubleEvent _Text = new();

    public readonly SceneEvent _OnEffectStop = new();

    public SceneEvent OnEffectStop => _OnEffectStop;

    /// <summary>Waits until the player has read it.</summary>
    public ScatterFeatureGamePlayer? _ScatterFeatureGamePlayer { get; init; }

    public LineFeatureGamePlayer? _LineFeatureGamePlayer => _ScatterFeatureGamePlayer?.Lines;

    /// <summary>Closes the games with a sound, before their sum is shown.</summary>
    public required BonusGameFinish _BonusGameFinish { get; init; }

    /// <summary>Whether the player still reads the banner; and what it leads from or to: 1 for free games, 0 for a bonus game.</summary>
    const string IsRead = "IsRead",
        Kind = "Kind";

    static readonly Controller Ways = new Controller()
        .State("Away")
        .State("FreeGame")
        .State("BonusGame")
        .State("FreeGame_Exit", new Clip(0), static () => new HighScoreState())
        .State("BonusGame_Exit", new Clip(0), static () => new HighScoreState())
        .State("FreeGameCount01", static () => new HighScoreState())
        .State("BonusGameCount01", static () => new HighScoreState())
        .On("Enter", from: "Away", to: "FreeGame", and: new Condition(Kind, Compare.Equal, 1))
        .On("Enter", from: "Away", to: "BonusGame")
        .On("Show", from: "Away", to: "FreeGameCount01", and: new Condition(Kind, Compare.Equal, 1))
        .On("Show", from: "Away", to: "BonusGameCount01")
        .When(IsRead, Compare.Equal, 0, from: "FreeGame", to: "FreeGame_Exit")
        .When(IsRead, Compare.Equal, 0, from: "BonusGame", to: "BonusGame_Exit")
        .When(IsRead, Compare.Equal, 0, from: "FreeGameCount01", to: "Away")
        .When(IsRead, Compare.Equal, 0, from: "BonusGameCount01", to: "Away")
        .AtEnd(from: "FreeGame_Exit", to: "Away")
        .AtEnd(from: "BonusGame_Exit", to: "Away");

    readonly Hold _isClosed = new();

    /// <summary>The banner counts the sum of the games itself.</summary>
    bool _isEnd;

    /// <param name="banner">Names the games, and what all of them have won.</param>
    public static FeatureGameSceneChangeEffect Build(SceneObject game, HighScoreEffect banner, FeatureGamePlayer features)
    {
        var item = game.Child("SceneChange");
        var ways = item.Add(new StateMachine { Controller = Ways });
        banner._PlayEffect.To(ways, static (w, _) => w.Set(IsRead, true));
        banner.OnEnd.To(ways, static w => w.Set(IsRead, false));
        var effect = item.Add(
            new FeatureGameSceneChangeEffect
            {
                HighScoreEffect = banner,
                _ScatterFeatureGamePlayer = features as ScatterFeatureGamePlayer,
                _BonusGameFinish = game.Add(new BonusGameFinish { _duration = 0.5f }),
            }
        );
        effect._BonusGameFinish._OnPlayEffect.To(game.Add(new PlayChangeSceneEffect { _Effect = effect }), static (p, _, _) => p.Play());
        effect._BonusGameFinish._OnFinish.To(effect._isClosed.Release);
        var words = banner.Owner.Child("So far").At(0, -146, 700, 50).Write("", Styles.Title.Sized(32));
        effect._Text.To(words, (label, win) => label.Text = win > 0 && !effect._isEnd ? $"{Wording.Of("slot.win")} {win:N0}" : "");
        effect._OnEffectStop.To(words, static label => label.Text = "");
        features._OnFeatureGameEffect.To(effect, static (e, _) => e.ShowEntryScore());
        return effect;
    }

    public void ShowEntryScore()
    {
        _isEnd = false;
        if (!GameProxy.IsExist() || GameProxy.Instance.ShownResponse is not { } spin)
        {
            _Text.Raise(0);
            return;
        }

        _EffectPlayType = _LineFeatureGamePlayer?.LineOf(spin.FeatureGameResult[spin.FeatureGameResultIndex].Position) is null
            ? EffectPlayType.Scatter
            : EffectPlayType.Line;
        // Games that bring more games have won something, too.
        var all = GameProxy.Instance.SlotModule_Response ?? spin;
        _Text.Raise(all.CurrentScore + (_AddTotalWin ? all.TotalScore : 0));
        Go("Enter", spin.FeatureKind == SlotModule_FeatureGameResult.FreeGame ? 1 : 0);
    }

    /// <param name="Type">1 after free games, which have won so much together; 0 for any other win.</param>
    public void ShowEndScore(double Chip, int Type)
    {
        _isEnd = true;
        if (Type == 0)
            Title = "slot.win";
        _Text.Raise(Chip);
        PlayBasicEffect();
        Go("Show", Type);
    }

    public void LoadMainGame()
    {
        _OnEffectStop.Raise();
        _BonusGameFinish.Stop();
    }

    public void LoadViceGame()
    {
        _OnEffectStop.Raise();
        if (_EffectPlayType == EffectPlayType.Line)
            _LineFeatureGamePlayer?.PassTheFreeGameEffect();
        else
            _ScatterFeatureGamePlayer?.PassTheFreeGameEffect();
    }

    protected override IEnumerator<Wait> Announce(double win)
    {
        _isClosed.Close(waits: true);
        _BonusGameFinish.Play(win);
        yield return _isClosed.Passed;
    }

    void Go(string way, int kind)
    {
        var ways = Get<StateMachine>()!;
        ways.Set(Kind, kind);
        ways.Trigger(way);
    }
}
