namespace SlotModule;

/// <summary>Beans all over the middle turn to gold. The player opens them, and each pays what it holds.</summary>
public sealed class GoldenVorrish_SpecialGamePlayer : PrizeStep
{
    readonly CellEffects _beans = new(),
        _show = new();

    /// <summary>Danced before the beans turn to gold.</summary>
    public SlotModule_SymbolRank _Rank = SlotModule_SymbolRank.Zero;

    /// <summary>Marks the cells that turn to gold.</summary>
    public Scheme SchemeType = Scheme.Symbol_Change;

    public float _WinEffectDelayTime = 0.016f;

    public bool _ChangeScaleWithSymbol;

    public SlotModule_EffectScaleManager? _EffectScaleManager;

    /// <summary>So many beans begin the game; the dance is repeated so often.</summary>
    public required int _beansCount,
        _EffectTimes;

    public string _EffectName = "";

    /// <summary>After the last bean is laid, between two beans, and after the last is opened.</summary>
    public required float _StartDelayTime,
        _EffectDelayTime,
        _StopDelayTime;

    /// <summary>What the server tells of a bean is so many times what it holds, unless it says what all of them pay.</summary>
    public int _ToRealWinRatio = 1;

    public readonly SceneEvent _OnEffectStart = new(),
        _OnEffectTimesAudio = new();

    /// <summary>With what each bean holds.</summary>
    public readonly DoubleEvent _OnPayResult = new();

    /// <summary>All beans lie there; all are open; all are gone.</summary>
    public readonly SceneEvent _OnGameStart = new(),
        _OnGameStop = new(),
        _OnGameEfectStop = new();

    /// <summary>The player is waited for, and is at it.</summary>
    public readonly SceneEvent _OnGameClickStart = new(),
        _OnGameClickStop = new();

    SlotModule_SlotsResponse? _response;

    /// <summary>The beans know it by this.</summary>
    public static GoldenVorrish_SpecialGamePlayer Instance => Single<GoldenVorrish_SpecialGamePlayer>.Holder!;

    /// <summary>For beans, and above it for those that are open.</summary>
    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject _GoldEffectRoot { get; init; }

    public GoldenVorrishSpecialGameInfo _SpecialGameInfo { get; private set; }

    public List<GoldenVorrish_SpecialBeansItem> _SpecialBeansItems { get; } = [];

    public void OpenGold(double value)
    {
        _OnPayResult.Raise(value);
        if (_response is not null)
            Win(_response, value);
    }

    public void OpenGoldChangeParent(GoldenVorrish_SpecialBeansItem bean) => bean.Owner.SetParent(_GoldEffectRoot);

    /// <summary>Calls every bean by the name of what it is to do.</summary>
    public void RootBroadCast(string key)
    {
        foreach (var root in (SceneObject[])[_EffectRoot, _GoldEffectRoot])
            if (root.Find<AnimationEffect>() is not null)
                root.SendBelow(key);
    }

    public void CheckClickStop()
    {
        if (_SpecialBeansItems.Exists(static bean => !bean.IsOpen))
            _OnGameClickStart.Raise();
    }

    /// <summary>Opens one for a player who does not.</summary>
    public void RandOpenGold()
    {
        if (_SpecialBeansItems.FindAll(static bean => !bean.IsOpen) is not { Count: > 0 } closed)
            return;
        World.Chance.Pick(closed).OpenGold();
        _OnGameClickStart.Raise();
    }

    protected override void Created() => Single<GoldenVorrish_SpecialGamePlayer>.TakeOrSay(this);

    protected override void Destroyed() => Single<GoldenVorrish_SpecialGamePlayer>.Free();

    /// <summary>The dance before is not yet the game.</summary>
    protected override bool BeginsAtOnce => false;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.sp.Int("scatter_count", 0) < _beansCount)
            return null;
        return response.DllIndex switch
        {
            0 => _ScorePlay(response, isPending: response.FindFeatureGame(response.FeatureGameResultIndex) >= 0),
            1 => _Play(response),
            _ => null,
        };
    }

    /// <summary>The beans know that something is about to happen.</summary>
    IEnumerator<Wait> _ScorePlay(SlotModule_SlotsResponse response, bool isPending)
    {
        (_show.Root, _show.Scales) = (_EffectRoot, _ChangeScaleWithSymbol ? _EffectScaleManager : null);
        int[] cells =
        [
            .. Enumerable
                .Range(0, response.WindowSymbolAndAttachementRanks.Length)
                .Where(cell => response.Has(Scheme.Score, cell) && response.WindowSymbolAndAttachementRanks[cell].Rank == _Rank),
        ];
        _OnEffectStart.Raise();
        for (var time = 0; time < _EffectTimes; time++)
        {
            _OnEffectTimesAudio.Raise();
            foreach (var cell in cells)
                _show.Play(cell, static identity => identity.WinEffectName, _WinEffectDelayTime);
            yield return _show.Ended;
        }

        if (isPending)
            yield return Wait.For(_Play(response));
    }

    IEnumerator<Wait> _Play(SlotModule_SlotsResponse response)
    {
        var script = response.SCRIPT_DATA_ST[1];
        _response = response;
        _SpecialGameInfo = new(
            script.sp.Int("beans_count", 0),
            script.sp.Amount("beans_real_win"),
            script.sp.List<double>("beans_sequence"),
            script.sp.Amount("beans_win")
        );
        _SpecialBeansItems.Clear();
        _OnStart.Raise(response);
        _beans.Root = _EffectRoot;
        var (rows, reels) = (Machine.SlotModule_ReelSymbolCount, Machine.SlotModule_ReelCount);
        for (var row = 0; row < rows; row++)
        for (var reel = 0; reel < reels; reel++)
        {
            var cell = row + reel * rows;
            if (!script.Has(SchemeType, cell) || _beans.Take(_EffectName, Machine.SymbolAt(cell).Owner, null) is not { } effect)
                continue;
            _SpecialBeansItems.Add(effect.Get<GoldenVorrish_SpecialBeansItem>()!);
            _beans.Play(effect, cell);
            effect.Owner.SiblingIndex = 0;
            yield return Wait.Seconds(_EffectDelayTime);
        }

        var (told, paid) = (_SpecialGameInfo.beans_Sequence.Sum(), _SpecialGameInfo.beans_Real_Win);
        var ratio = told > 0 && paid > 0 ? told / paid : _ToRealWinRatio;
        foreach (var (place, bean) in _SpecialBeansItems.Index())
            (bean.Index, bean.Value) = (place, _SpecialGameInfo.beans_Sequence.ElementAtOrDefault(place) / ratio);
        _OnGameStart.Raise();
        yield return Wait.Seconds(_StartDelayTime);
        _OnGameClickStart.Raise();
        RootBroadCast(nameof(GoldenVorrish_SpecialBeansItem.CanOpenTrigger));
        yield return Wait.Until(() => _SpecialBeansItems.TrueForAll(static bean => bean.IsOpen));
        _OnGameClickStop.Raise();
        yield return Wait.Seconds(_StopDelayTime);
        _OnGameStop.Raise();
        _SpecialBeansItems.Reverse();
        foreach (var bean in _SpecialBeansItems)
        {
            bean.EndGoldEffect();
            yield return Wait.Seconds(_EffectDelayTime);
        }

        yield return Wait.Until(() => _beans.AreOver);
        _OnGameEfectStop.Raise();
    }
}

/// <summary>A golden bean. It opens when it is pressed, or when a held press leaves it.</summary>
public sealed class GoldenVorrish_SpecialBeansItem : Touchable
{
    public readonly DoubleEvent _OnValue = new();

    StateMachine animator = null!;
    bool _isClick,
        _isOpenedClick;

    static GoldenVorrish_SpecialGamePlayer Player => GoldenVorrish_SpecialGamePlayer.Instance;

    public int Index { get; set; }

    public bool IsCanOpen { get; private set; }

    public bool IsOpen { get; private set; }

    public double Value
    {
        get;
        set
        {
            field = value;
            _OnValue.Raise(value);
        }
    }

    public override bool TakesDrag => true;

    public void CanOpenTrigger() => IsCanOpen = !IsOpen;

    public void OpenGold()
    {
        if (IsOpen)
            return;
        Player.OpenGoldChangeParent(this);
        animator.Trigger("Click");
        (IsCanOpen, IsOpen) = (false, true);
        Player.OpenGold(Value);
    }

    public void EndGoldEffect() => animator.Trigger("End");

    public void PlayerPointerDown() => _isClick = true;

    public void PlayerPointerUp() => _isClick = false;

    protected override void Created() => animator = Get<StateMachine>()!;

    protected override void Shown() => IsCanOpen = IsOpen = _isClick = _isOpenedClick = false;

    protected override void PointerDown(Vector2 point)
    {
        _isOpenedClick = IsOpen;
        if (!IsCanOpen)
            return;
        Player.RootBroadCast(nameof(PlayerPointerDown));
        Player._OnGameClickStop.Raise();
    }

    protected override void PointerUp(Vector2 point)
    {
        if (_isOpenedClick)
        {
            _isOpenedClick = false;
            return;
        }

        if (!IsCanOpen && !_isClick)
            return; // nobody is asked to open any yet
        if (IsCanOpen)
            OpenGold();
        // The bean on which a swipe ends still hears of it; then the press is over for all, wherever it ended.
        Run(Forget());
    }

    protected override void PointerExit()
    {
        if (!_isOpenedClick && _isClick && IsCanOpen)
            OpenGold();
    }

    protected override void Dropped(Touchable item)
    {
        if (_isClick && IsCanOpen)
            OpenGold();
    }

    IEnumerator<Wait> Forget()
    {
        yield return Wait.Frame;
        Player.RootBroadCast(nameof(PlayerPointerUp));
        Player.CheckClickStop();
    }
}
