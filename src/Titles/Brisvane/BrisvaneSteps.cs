namespace SlotModule;

public sealed class BrisvaneBonusGameController : WheelGameController;

public sealed class BrisvaneBonusNextPlayer : WheelNextPlayer;

public sealed class BrisvaneBonusMari : BonusMari;

public sealed class Brisvane_SlotModule_Reel : WheelReel
{
    public Brisvane_SlotModule_Reel() => ReelState = new Brisvane_ReelState();

    public SceneEvent OnSpinStop => _OnSpinStop;
}

public sealed class Brisvane_ReelState : SmallReelState;

/// <summary>What the free games have won can be staked, so it is told of as a bet, too.</summary>
public sealed class BrisvaneFeatureGameFinish : ScoreGameFinish
{
    /// <summary>With what can be staked, and with what is about to be shown.</summary>
    public readonly DoubleEvent _SetBetScoreZero = new(),
        _OnScoreEffect = new();

    /// <summary>Silent: the board is cleared when the main game comes back.</summary>
    public readonly SceneEvent _OnClear = new();

    public BrisvaneFeatureGameFinish() =>
        _OnStart.To(() =>
        {
            if (TotalScore > 0)
                _OnScoreEffect.Raise(TotalScore);
        });

    /// <summary>Where the scene has a table at which wins are staked.</summary>
    public BrisvaneDoubleGame? _doubleGame { get; set; }

    bool _IsDoubleGameOver;

    public override void Play()
    {
        _SetBetScoreZero.Raise(TotalScore);
        _IsDoubleGameOver = true;
        base.Play();
    }

    /// <summary>At the end of the games; else only while what they have won may be staked.</summary>
    public override void SetScoreZero()
    {
        if (_IsDoubleGameOver || _doubleGame is { CanDouble: true })
            base.SetScoreZero();
        _IsDoubleGameOver = false;
    }
}

/// <summary>Whoever is back from the games of a spin may stake all that it has won. He has it already.</summary>
public sealed class BrisvaneStakePlayer : ShowStep
{
    public required CommonScorePlayer Score { get; init; }

    public required ServerPlatformBackend Platform { get; init; }

    /// <summary>He has just come back.</summary>
    public bool IsBack { get; set; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var (isBack, win) = (IsBack, GameProxy.Instance.FeatureGameWin);
        IsBack = false;
        return isBack && win > 0 && Platform.CanDoubleGame && !AutoSpiner.Instance.isInAutoSpinState ? Offer(win) : null;
    }

    IEnumerator<Wait> Offer(double win)
    {
        // The server has said it in another scene.
        (Platform.AllTotalWin, Platform.CanDoubleGame) = (win, true);
        Score.StopGetScoreState();
        Score.WaitGambleOrGetScoreStateStop = false;
        Score._OnGamState.Raise(win);
        yield return Wait.Until(() => !Score.IsOffered);
        // Whoever leaves the table without a throw is not paid once more.
        Owner.Root.Find<DoubleGame>(hiddenToo: true)?.IsOwed = false;
    }
}

/// <summary>The cook asks whether the guest stakes what he has won.</summary>
public sealed class BrisvaneDoubleGameCheckPlayer : DoubleGameCheckPlayer
{
    /// <summary>When a large win has been shown, nobody calls for a feature any more.</summary>
    public void HighScoreBGMStop()
    {
        if (Owner.Root.FindObject("FeatureGamePlayer")?.Get<AudioSource>() is { } call)
            Button.HighScoreEffect.OnEnd.To(call, static c => c.Stop());
    }
}

/// <summary>Ends a lost stake: the light goes out over the table, and it is cleared.</summary>
public sealed class Fade : Component
{
    public float Seconds = 0.45f;

    /// <summary>What lies on the table.</summary>
    public required SceneObject[] MainLayout { get; init; }

    /// <summary>Darkens the layout.</summary>
    public required Image Dark { get; init; }

    /// <summary>The screen is dark.</summary>
    public readonly SceneEvent _OnFade = new();

    /// <summary>With the spin whose win was staked.</summary>
    public readonly SlotModule_SlotsResponseEvent _DoubleGameFinish = new();

    readonly RoutineSlot _fading;

    public Fade() => _fading = new RoutineSlot(this);

    public void Play() => _fading.Replace(Darken());

    public void End() => _OnFade.Raise();

    public void SetRespon()
    {
        if (GameProxy.Instance.SlotModule_Response is { } response)
            _DoubleGameFinish.Raise(response);
    }

    public void HideMainLayout(bool hide)
    {
        foreach (var part in MainLayout)
            part.LocalScale = hide ? Vector3.Zero : Vector3.One;
        if (!hide)
            Dark.Owner.Active = false;
    }

    IEnumerator<Wait> Darken()
    {
        Dark.Owner.Active = true;
        yield return Wait.For(Motions.Over(Seconds, share => Dark.Alpha = share));
        HideMainLayout(true);
        End();
        SetRespon();
    }
}
