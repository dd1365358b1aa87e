namespace SlotModule;

/// <summary>Tells the frog what to do, and now and then his sign to swing.</summary>
public sealed class Kovo_KovoController : Component
{
    /// <summary>The title's sign, which ends its own movement.</summary>
    public StateMachine? _LogoAni;

    /// <summary>Between two chances that it swings.</summary>
    public float _DelayTime = 7;

    /// <summary>From so many bets on he is glad, and beside himself.</summary>
    public required double _MinimalBet,
        _BetweenBet;

    /// <summary>The win was too small for him.</summary>
    public readonly SceneEvent OnPass = new();

    public readonly SceneEvent OnCheer = new();

    StateMachine _animatorKovo = null!;

    /// <summary>Kovo has more to show than his first look.</summary>
    public bool _IsLookB { get; set; }

    /// <summary>How many times as fast he moves.</summary>
    public float Pace
    {
        set => _animatorKovo.Speed = value;
    }

    public void KovoLookA() => _animatorKovo.Trigger("LookA");

    public void KovoLookB() => _animatorKovo.Trigger("LookB");

    public void KovoLookReset() => _animatorKovo.Trigger("LookReset");

    public void KovoThunder() => _animatorKovo.Trigger("Thunder");

    public void KovoMegaWin() => _animatorKovo.Trigger("Mega");

    public void KovoBigWin() => _animatorKovo.Trigger("Big");

    /// <summary>The first look is over.</summary>
    public void LookAFin()
    {
        if (_IsLookB)
            KovoLookB();
        else
            KovoLookReset();
    }

    public void KovoScorePlay(double score)
    {
        var ratio = GameProxy.Instance.ShownResponse is { Bet: > 0 } response ? score / response.Bet : 0;
        if (ratio < _MinimalBet)
        {
            OnPass.Raise();
            return;
        }

        if (ratio >= _BetweenBet)
            KovoMegaWin();
        else
            KovoBigWin();
        OnCheer.Raise();
    }

    public void LogoEffect() => Run(Swing());

    protected override void Created() => _animatorKovo = Get<StateMachine>()!;

    protected override void Started()
    {
        if (_LogoAni is not null)
            LogoEffect();
    }

    IEnumerator<Wait> Swing()
    {
        while (true)
        {
            yield return Wait.Seconds(_DelayTime);
            if (World.Chance.Range(0, 2) == 1)
                _LogoAni?.Enabled = true;
        }
    }
}

/// <summary>Lets the rooted bamboos and the large symbols step back together with the window.</summary>
public sealed class Kovo_GameSymbolController : Component, IFrame
{
    static readonly SkiaSharp.SKColor Grey = new(140, 140, 140);

    public required SceneObject _LockWildRoot { get; init; }

    public required SlotsMachineOutFrame SlotsMachineOutFrame { get; init; }

    /// <summary>With what lies below them.</summary>
    (Image Image, ArraySegment<SlotModule_Symbol> Below)[] images = [];

    bool _isDark;

    /// <summary>Large symbols are as small as all others while the window is dark.</summary>
    public void CheckOutFrameGameObject(bool check)
    {
        SlotsMachineOutFrame.Owner.Active = !check;
        if (check)
            SlotsMachineOutFrame.CloseAllOutFrame();
        else
            SlotsMachineOutFrame.SlotModule_InitializeOutFrameFromSymbol(SlotsMachine.Instance.SlotModule_GetWindowSymbols());
    }

    public void CheckLockWilfGameObject(bool check)
    {
        _isDark = check;
        var reels = SlotsMachine.Instance.SlotModule_Reels;
        images =
        [
            .. _LockWildRoot
                .FindAll<Image>()
                .Select(image =>
                    (image, reels.MinBy(reel => Math.Abs(reel.Owner.Position.X - image.Owner.Position.X))!.GetWindowSymbols())
                ),
        ];
        foreach (var (image, _) in images)
            image.Color = check ? Grey : SkiaSharp.SKColors.White;
    }

    /// <summary>A column that is part of the win shines with it.</summary>
    public void EachFrame()
    {
        if (!_isDark)
            return;
        foreach (var (image, below) in images)
        {
            var isDark = true;
            foreach (var symbol in below)
                isDark &= symbol.Black;
            image.Color = isDark ? Grey : SkiaSharp.SKColors.White;
        }
    }

    public void BothLockAndOutFrame(bool check)
    {
        CheckOutFrameGameObject(check);
        CheckLockWilfGameObject(check);
    }
}
