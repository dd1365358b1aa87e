namespace SlotModule;

/// <summary>
/// Coins fly up three paths in two climbs. Then an egg multiplies what was gathered on each, and the player's own is
/// paid.
/// </summary>
public sealed class GoldenVR_BonusGameDPlayer : MonoSingleton<GoldenVR_BonusGameDPlayer>
{
    const int Paths = 3;

    public string _EffectName = "";

    /// <summary>Before coins fly, after the first climb and after the second, until the eggs have come down, and between two coins.</summary>
    public required float _StartDelaySecond,
        _StopDelaySecond,
        _StopSecondDelayTime,
        _ToDownDelaySecond,
        _GoldFlyDelaySecond;

    /// <summary>On each tick a path shoots a coin once in so many times.</summary>
    public int _RandRange = 1;

    public readonly SceneEvent _OnInit = new(),
        _OnStart = new(),
        _OnFlyStartBefore = new(),
        _OnFirstStop = new(),
        _OnSecondFlyBefore = new(),
        _OnSecondStop = new(),
        _OnPlayEggEffect = new();

    /// <summary>The player may choose, and may not any more.</summary>
    public readonly SceneEvent _OnTimeStart = new(),
        _OnTimeStop = new();

    /// <summary>
    /// Asks what the paths bring. Whoever answers calls <see cref="SlotModule_BonusGameResponse"/>, and sets <see
    /// cref="IsApiDone"/> then.
    /// </summary>
    public readonly SlotModule_BonusResponseEvent _OnCallAPI = new();

    public readonly DoubleEvent _OnWinPrize = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    readonly RoutineSlot _climb;
    SlotModule_BonusResponse? bonusResponse;
    DoubleCounter[] _playerSelectWins = [],
        _playerNoSelectWins = [];
    GoldenVR_BonusGameDEggItem[] _eggItems = [];
    int _clickIndex;
    bool _isSelected;

    public GoldenVR_BonusGameDPlayer() => _climb = new RoutineSlot(this);

    /// <summary>Where the coins of each path lie.</summary>
    public required SceneObject[] _EfffectRoots { get; init; }

    public required StateMachine _JackMoveController { get; init; }

    public required StateMachine _JackAnimator { get; init; }

    public required SceneObject _GoldEggRoot { get; init; }

    /// <summary>Its own counters are the player's, those one level lower are the others'.</summary>
    public required SceneObject _PlayerWinRoot { get; init; }

    public bool IsApiDone { get; set; }

    /// <summary>The eggs have been seen.</summary>
    public bool IsGoldMulti { get; set; }

    public bool IsScoreFin { get; set; }

    public GoldenVRBGDPlayerDataInfo GameDataInfo { get; private set; } = new();

    /// <summary>What a coin pays. The counters count coins until the eggs have been seen, and chips from then on.</summary>
    public double CoinWorth { get; private set; }

    /// <summary>Written, it sets out on that path.</summary>
    public int ClickIndex
    {
        get => _clickIndex;
        set
        {
            _clickIndex = value;
            Select();
        }
    }

    int[] Others => [.. Enumerable.Range(0, Paths).Where(path => path != _clickIndex)];

    /// <summary>The counters that are seen, the player's first.</summary>
    DoubleCounter[] Seen => [_playerSelectWins[_clickIndex], .. Others.Select(path => _playerNoSelectWins[path])];

    double Gathered => Seen.Sum(static counter => counter.Value);

    public void OnInit(SlotModule_BonusResponse response)
    {
        _OnInit.Raise();
        _isSelected = IsGoldMulti = IsScoreFin = false;
        _OnTimeStart.Raise();
    }

    public void SlotModule_BonusGameResponse(SlotModule_BonusResponse response)
    {
        bonusResponse = response;
        var sp = response.BonusChooseData.sp ?? [];
        GameDataInfo = new()
        {
            _path_obj_value = sp.Int("path_obj_value", 0),
            _path_multi = sp.List<int>("path_multi"),
            _path_real_win = sp.List<double>("path_real_win"),
            _path_win = sp.List<double>("path_win"),
            _path_step_1_count = sp.List<int>("path_step_1_count"),
            _path_step_2_count = sp.List<int>("path_step_2_count"),
            _path_total_count = sp.List<int>("path_total_count"),
        };
        CoinWorth = GameDataInfo._path_obj_value * response.Bet / 10;
    }

    public void Select()
    {
        if (_climb.IsRunning)
        {
            Debug.LogError("GoldenVR_BonusGameDPlayer coroutine != null");
            return;
        }

        _climb.Start(_isSelected ? _SecondSelect() : _FirstSelect());
    }

    public void RandomClick() => ClickIndex = World.Chance.Range(0, Paths);

    public void RandomJackAction()
    {
        if (World.Chance.Range(0, 3) == 0)
            _JackAnimator.Trigger("Rand");
    }

    /// <summary>A coin has come up a path.</summary>
    public void ColliderObject(int roadIndex)
    {
        foreach (var counter in (ReadOnlySpan<DoubleCounter>)[_playerSelectWins[roadIndex], _playerNoSelectWins[roadIndex]])
            if (counter.Get<Label>()!.Enabled)
                counter.Value += 1;
    }

    public void OpenSelectWinPoint()
    {
        for (var path = 0; path < Paths; path++)
            (_playerSelectWins[path].Get<Label>()!.Enabled, _playerNoSelectWins[path].Get<Label>()!.Enabled) = (
                path == _clickIndex,
                path != _clickIndex
            );
    }

    public void ShowGoldEgg()
    {
        foreach (var egg in _eggItems)
            egg.AnimatorSetTrigger(egg.RoadIndex == _clickIndex ? "Select" : "NoSelect");
    }

    public void ScoreGoldEgg()
    {
        foreach (var egg in _eggItems)
            egg.AnimatorSetTrigger("Score");
    }

    public void ShowWinPoint()
    {
        var worth = CoinWorth;
        CoinWorth = 1;
        foreach (var (counter, win) in Seen.Zip(GameDataInfo._path_real_win))
        {
            counter.Value = Math.Truncate(counter.Value * worth);
            counter.Get<StateMachine>()?.Trigger("Score");
            counter.Play(win);
        }
    }

    protected override void Created()
    {
        base.Created();
        var counters = _PlayerWinRoot.FindAll<DoubleCounter>(hiddenToo: true);
        _playerSelectWins = [.. counters.Where(counter => counter.Owner.Parent == _PlayerWinRoot)];
        _playerNoSelectWins = [.. counters.Where(counter => counter.Owner.Parent?.Parent == _PlayerWinRoot)];
        _eggItems = [.. _GoldEggRoot.FindAll<GoldenVR_BonusGameDEggItem>(hiddenToo: true)];
    }

    void PlaceJack()
    {
        var jack = _JackMoveController.Owner;
        jack.Position = jack.Position with { X = _playerSelectWins[_clickIndex].Owner.Position.X };
    }

    IEnumerator<Wait> _FirstSelect()
    {
        _OnTimeStop.Raise();
        _isSelected = true;
        IsApiDone = false;
        _OnCallAPI.Raise(bonusResponse ?? new());
        yield return Wait.Until(() => IsApiDone);
        PlaceJack();
        _OnStart.Raise();
        yield return Wait.Seconds(_StartDelaySecond);
        OpenSelectWinPoint();
        _OnFlyStartBefore.Raise();
        yield return Wait.For(_CoinShot(GameDataInfo._path_step_1_count));
        yield return Wait.Until(() => Gathered >= GameDataInfo._path_step_1_count.Sum());
        yield return Wait.Seconds(_StopDelaySecond);
        _JackMoveController.Trigger("Return");
        yield return Wait.Seconds(_StopDelaySecond);
        _OnFirstStop.Raise();
        _OnTimeStart.Raise();
    }

    IEnumerator<Wait> _SecondSelect()
    {
        _OnTimeStop.Raise();
        PlaceJack();
        _OnStart.Raise();
        yield return Wait.Seconds(_StartDelaySecond);
        _OnSecondFlyBefore.Raise();
        OpenSelectWinPoint();
        // What the player has gathered goes with him, whichever path he takes now.
        foreach (var (counter, count) in Seen.Zip(GameDataInfo._path_step_1_count))
            counter.Value = count;
        int[] paths = [_clickIndex, .. Others];
        foreach (var (path, egg) in paths.Zip(GameDataInfo._path_multi))
            Array.Find(_eggItems, item => item.RoadIndex == path)?.SetView(egg);
        yield return Wait.For(_CoinShot(GameDataInfo._path_step_2_count));
        yield return Wait.Until(() => Gathered >= GameDataInfo._path_total_count.Sum());
        _OnSecondStop.Raise();
        yield return Wait.Seconds(_StopSecondDelayTime);
        _OnPlayEggEffect.Raise();
        ShowGoldEgg();
        yield return Wait.Seconds(_ToDownDelaySecond);
        ScoreGoldEgg();
        yield return Wait.Until(() => IsGoldMulti);
        ShowWinPoint();
        var real = GameDataInfo._path_real_win.Sum();
        yield return Wait.Until(() => Seen.Sum(static counter => counter.GetCurrentValue()) >= real);
        // Where the round has told it, too, it is counted already.
        bonusResponse!.TotalScore += GameDataInfo._path_real_win.FirstOrDefault() - bonusResponse.BonusChooseData.Win;
        var main = GameProxy.Instance.SlotModule_Response;
        _OnWinPrize.Raise(
            Math.Truncate(main?.TotalScore ?? 0) + Math.Truncate(main?.CurrentScore ?? 0) + Math.Truncate(bonusResponse.TotalScore)
        );
        _OnStop.Raise(bonusResponse);
    }

    IEnumerator<Wait> _CoinShot(int[] counts)
    {
        int[] paths = [_clickIndex, .. Others];
        var shot = new int[counts.Length];
        while (shot.Sum() < counts.Sum())
        {
            for (var i = 0; i < counts.Length; i++)
            {
                if (World.Chance.Range(0, _RandRange) > 0 || shot[i] >= counts[i])
                    continue;
                Shoot(paths[i]);
                shot[i]++;
            }

            yield return Wait.Seconds(_GoldFlyDelaySecond);
        }
    }

    void Shoot(int path)
    {
        var effect = EffectPool.Instance.GetEffect(_EffectName, Vector3.Zero, Quaternion.Identity, _EfffectRoots[path]);
        var coin = effect.Get<GoldenVR_ColliderPlayer>()!;
        coin.RoadIndex = path;
        coin._OnCollider.Add(ColliderObject);
        effect.OnStopEffect.Add(_ =>
        {
            coin.Collider(); // a coin that has met nobody counts, too
            coin._OnCollider.RemoveAll();
        });
        effect.Play();
    }
}

/// <summary>The egg at the end of a path.</summary>
public sealed class GoldenVR_BonusGameDEggItem : Component
{
    public GoldenVorrishBGDItemInfo[] _itemInfos = [];

    public readonly SpriteEvent _OnSprite = new();

    StateMachine animator = null!;

    public required int RoadIndex { get; init; }

    public void SetView(int item)
    {
        if (Array.Find(_itemInfos, info => info.index == item).image is { } image)
            _OnSprite.Raise(image);
    }

    public void AnimatorSetTrigger(string key) => animator.Trigger(key);

    protected override void Created() => animator = Get<StateMachine>()!;
}

/// <summary>
/// Lets a coin fly up until it meets somebody. On the hero it shows what a coin is worth when it reaches him.
/// </summary>
public sealed class GoldenVR_ColliderPlayer : Component, IFrame
{
    const int FramesASecond = 60;

    /// <summary>In each of sixty steps a second.</summary>
    public float _GoldFlySpeed;

    public string _effectName = "";

    public readonly IntEvent _OnCollider = new();

    public readonly FloatEvent _OnFloat = new();

    public readonly DoubleEvent _OnDouble = new();

    readonly List<SceneObject> _met = [];
    bool _isCounted;

    /// <summary>What a coin may meet.</summary>
    public SceneObject[] Areas { get; init; } = [];

    public int RoadIndex { get; set; }

    bool IsJack => Owner.Name.Contains("Jack", StringComparison.Ordinal);

    public void EachFrame()
    {
        if (IsJack)
            return;
        Owner.LocalPosition += new Vector3(0, _GoldFlySpeed * FramesASecond * (float)Clock.Delta, 0);
        var place = Owner.Position;
        foreach (var area in Areas)
        {
            if (_met.Contains(area) || !area.ActiveInTree || !area.Contains(new Vector2(place.X, place.Y)))
                continue;
            _met.Add(area);
            Meet(area);
            area.Get<GoldenVR_ColliderPlayer>()?.Meet(Owner);
        }
    }

    /// <summary>Each coin counts once.</summary>
    public void Collider()
    {
        if (_isCounted)
            return;
        _isCounted = true;
        _OnCollider.Raise(RoadIndex);
    }

    /// <summary>Coins come quickly: the next one's worth takes the place of the last.</summary>
    public void ShowWinEffect(float win)
    {
        foreach (var earlier in Owner.FindAll<TextFormator>())
            earlier.Get<AnimationEffect>()?.End();
        var effect = EffectPool.Instance.GetEffect(_effectName, Vector3.Zero, Quaternion.Identity, Owner);
        effect.Get<TextFormator>()?.Float = win;
        effect.Play();
        _OnFloat.Raise(win);
        _OnDouble.Raise(Math.Truncate(win));
    }

    protected override void Shown()
    {
        _met.Clear();
        _isCounted = false;
    }

    void Meet(SceneObject other)
    {
        if (IsJack && other.Name.Contains("Coin", StringComparison.Ordinal))
            ShowWinEffect(GoldenVR_BonusGameDPlayer.Instance.GameDataInfo._path_obj_value / 10f);
        else
            Collider();
    }
}
