namespace SlotModule;

/// <summary>
/// Fish of a kind are shown together, in the net as on the lines: first they are struck, and then they leap. Whoever is in a hurry
/// sees all lines at once, and the scatters that have won.
/// </summary>
public sealed class Oberlux_PayResultPlayer : ZELKPayResultPlayer
{
    readonly CellEffects _frames = new();

    /// <summary>Each fish that has won is framed, too.</summary>
    public bool _hasFrameAndEffectDifferent;

    public LinePayResultsPlayer.LinePayStruct _linePayStruct = new();

    /// <summary>The bar shows more than this response has won: whoever hurries sees it count on from there, not anew.</summary>
    public bool CountsOn;

    public Oberlux_PayResultPlayer() => InPeace = 1.5f; // each plays twice

    /// <summary>With the fish that leap.</summary>
    public readonly SlotModule_SymbolRankEvent _OnWinRank = new();

    /// <summary>The fish of a kind are about to be shown; and for whoever hurries, all of them are seen.</summary>
    public readonly SceneEvent _OnPayLine = new(),
        _OnSiblingIndex = new();

    /// <summary>Takes out an effect for a symbol, which it shows.</summary>
    public Effect? GetEffect(SlotModule_Symbol symbol, string effectName)
    {
        if (Effects.Take(effectName, symbol.Owner, symbol.Identity?.Sprite) is not { } effect)
            return null;
        effect.DelaySecend = _effectDelayTime;
        (effect as AnimationEffect)?.Boost = Speed;
        return effect;
    }

    public void PlayFrameEffect(int position)
    {
        _frames.Root = _linePayStruct._FrameRoot ?? Show.EffectRoot;
        if (_frames.Take(_linePayStruct._FrameEffectName, Machine.SymbolAt(position).Owner, null) is not { } frame)
            return;
        (frame as AnimationEffect)?.Boost = Speed;
        _frames.Play(frame, position, _effectDelayTime);
    }

    /// <summary>For developers: writes down what has won last.</summary>
    public static void Test() =>
        Debug.LogFormat(
            "Paid lines: {0}",
            string.Join(", ", GameProxy.Instance.ShownResponse?.LinePayResults.Select(static line => line.Rank) ?? [])
        );

    protected override void CountAll()
    {
        if (CountsOn)
            CountRest();
        else
            base.CountAll();
    }

    protected override void Begin(GenerateLines group) => _OnPayLine.Raise();

    protected override void HitGroup(GenerateLines group)
    {
        Frame(group.Positions);
        foreach (var cell in group.Positions)
            TakeLinesWith(Strike(cell, Machine.SymbolAt(cell).Rank, group.Positions.Length, Pace));
    }

    /// <summary>The lines go when this effect ends.</summary>
    void TakeLinesWith(Effect? effect)
    {
        effect?.OnStop.Add(SetOffLines);
        effect?.OnStop.Add(_OnEndDespawnPointEvent.Raise);
    }

    /// <summary>Coins that still fly to the bar are not cut short any more.</summary>
    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response)
    {
        var end = base.Shown(response);
        SkipAnimation = true;
        return end;
    }

    protected override IEnumerator<Wait> ShowGroup(GenerateLines group)
    {
        yield return Wait.Until(() => Effects.AreOver || IsAtOnce);
        Effects.EndAll();
        if (!IsAtOnce)
        {
            foreach (var cell in group.Positions)
            {
                var symbol = Machine.SymbolAt(cell);
                if (GetEffect(symbol, symbol.WinEffectName) is not { } leap)
                    continue;
                (leap as AnimationEffect)?.Animator.Speed = Pace;
                Effects.Play(leap, cell, _effectDelayTime);
            }

            Show.KeepPrizesInFront();
            _OnWinRank.Raise(group.Rank);
            yield return Wait.For(base.ShowGroup(group));
            Effects.EndAll();
        }

        _frames.EndAll();
    }

    protected override IEnumerator<Wait> _PlayAllLine(SlotModule_LinePayResult[] lines)
    {
        // A scatter that lies on a line, too, leaps once.
        var struck = ShowScatters();
        foreach (var line in lines)
        {
            if (line.Prize <= 0)
                continue;
            Draw(line);
            Effect? last = null;
            foreach (var (place, cell) in line.Position.Index())
            {
                if (!struck.Add(cell))
                    continue;
                Frame([cell]);
                last = Strike(cell, line.LineSymbolRanks.ElementAtOrDefault(place), line.LineSymbolRanks.Length) ?? last;
            }

            TakeLinesWith(last);
        }

        WritePrizes(lines);
        _OnPayLineCount.Raise(lines.Max(static line => line.LineCountType));
        _OnSiblingIndex.Raise();
        yield return Seen();
        _frames.EndAll();
    }

    void Frame(IEnumerable<int> cells)
    {
        if (!_hasFrameAndEffectDifferent)
            return;
        foreach (var cell in cells)
            PlayFrameEffect(cell);
    }
}

/// <summary>
/// The two stages of a cast. Each waits for the player's presses; where something large has been caught, the second
/// one is a
/// fight that he sees himself winning.
/// </summary>
public sealed class Oberlux_BonusGameTypeCheck : SpinStep
{
    const int Step = 10;

    readonly Hold _wait = new();

    int _bigPrizePercent,
        _playTimes;
    bool _bigPrizeCheck;

    public string _firstPressCountKey = "first_press_count",
        _secondPressCountKey = "second_press_count";

    /// <summary>From so many bets on a catch is a large one.</summary>
    public float _bigPrizeTimes = 50;

    public int _baseBigPrizePercent = 40,
        _maxBigPrizePercent = 90;

    /// <summary>The server's number of the best fish.</summary>
    public int _topSymbolId = 3;

    /// <summary>The fight, and the catch, which hides itself at its end.</summary>
    public required SceneObject _fishingAnimation { get; init; }

    public required SceneObject _gettingAnimation { get; init; }

    public readonly SceneEvent _OnTopSymbolEvnet = new();

    /// <summary>With the presses that the stage takes.</summary>
    public readonly IntEvent _OnClickCount = new();

    /// <summary>With a large catch in bets.</summary>
    public readonly DoubleEvent _OnScoreTimes = new();

    /// <summary>With how much of the fight is won.</summary>
    public readonly IntEvent _OnBigPrizePercent = new();

    /// <summary>With further casts that this one has won.</summary>
    public readonly IntEvent _OnPlayTimes = new();

    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    /// <summary>The player has done his part of the stage.</summary>
    public void EndWait() => _wait.Release();

    /// <summary>The player pulls.</summary>
    public void CheckBigPrizeShow()
    {
        if (_bigPrizeCheck && _bigPrizePercent < _maxBigPrizePercent)
            _OnBigPrizePercent.Raise(_bigPrizePercent += Step);
    }

    public void ShowPlayTimes()
    {
        if (_playTimes > 0)
            _OnPlayTimes.Raise(_playTimes);
        _playTimes = 0;
    }

    protected override IEnumerator<Wait> Steps(SlotModule_SlotsResponse response)
    {
        var presses = response.SCRIPT_DATA_ST[0].sp;
        _wait.Close(waits: true);
        if (response.DllIndex < 1)
        {
            _bigPrizeCheck = false;
            _OnClickCount.Raise(presses.Int(_firstPressCountKey));
            yield return _wait.Passed;
            yield break;
        }

        if (response.FeatureGameResult.Length > 0)
            _playTimes = response
                .FeatureGameResult.Where(static result => result.FeatureID == SlotModule_FeatureGameResult.BonusGame)
                .Sum(static result => result.PlayTimes);
        var prize = response.KindOfKindResult.IsWon
            ? response.KindOfKindResult.Prize
            : response.LinePayResults.Sum(static line => line.Prize);
        var times = response.Bet > 0 ? prize / response.Bet : 0;
        if (times >= _bigPrizeTimes)
        {
            (_bigPrizeCheck, _bigPrizePercent) = (true, _baseBigPrizePercent);
            _OnScoreTimes.Raise(times);
            _OnBigPrizePercent.Raise(_bigPrizePercent);
            _fishingAnimation.Active = true;
        }
        else
            _OnClickCount.Raise(presses.Int(_secondPressCountKey));

        if (response.GetCurSCRIPT_DATA_ST().symbol.Contains(_topSymbolId))
            _OnTopSymbolEvnet.Raise();
        yield return _wait.Passed;
        _fishingAnimation.Active = false;
        if (!_bigPrizeCheck)
            yield break;
        _gettingAnimation.Active = true;
        yield return Wait.Until(() => !_gettingAnimation.Active);
    }
}

/// <summary>
/// Lifts the net: what has been caught is seen on its cell, once, and the water closes over the empty ones.
/// </summary>
public sealed class Oberlux_GetPlayer : SpinStep
{
    readonly Hold _wait = new();
    readonly CellEffects _effects = new();

    int[] _symbolsState = [];

    /// <summary>Set, the net waits for <see cref="EndWait"/>.</summary>
    public bool _waitBeforePlay;

    public required string _noFishEffectName { get; init; }

    /// <summary>Marks the cells that have caught something, reel by reel.</summary>
    public required Image[] _symbolImages { get; init; }

    public readonly SlotModule_SlotsResponseEvent _OnWaitBeforePlay = new();

    public SceneObject? _effectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>The net is lifted.</summary>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    protected override bool BeginsAtOnce => false;

    protected override void Started() => _symbolsState = new int[_symbolImages.Length];

    public void EndWait() => _wait.Release();

    /// <summary>The net is empty.</summary>
    public void ResetState()
    {
        _symbolsState = new int[_symbolImages.Length];
        foreach (var symbol in Machine.SlotModule_GetWindowSymbols())
            symbol.Rank = SlotModule_SymbolRank.None;
        foreach (var mark in _symbolImages)
            mark.Enabled = false;
    }

    protected override IEnumerator<Wait> Steps(SlotModule_SlotsResponse response)
    {
        yield return _wait.Reach(_OnWaitBeforePlay, response, _waitBeforePlay);
        _OnPlay.Raise(response);
        foreach (var (cell, fish) in response.GetCurSCRIPT_DATA_ST().symbol.Index())
        {
            if (fish != Zelk.Sheets.OberluxSheet.Empty)
                _symbolsState[cell]++;
            if (_symbolsState[cell] > 1)
                continue;
            var symbol = Machine.SymbolAt(cell);
            if (_symbolsState[cell] == 1)
            {
                symbol.Rank = ReelTool.TransFormToSymbolRank(fish);
                _symbolImages[cell].Enabled = true;
            }

            if (PlayEffect(symbol, _symbolsState[cell] == 1 ? symbol.WinEffectName : _noFishEffectName) is { } effect)
                _effects.Play(effect, cell);
        }

        yield return _effects.Ended;
    }

    /// <summary>Takes out what is seen on a cell. Whoever asks for it plays it.</summary>
    public Effect? PlayEffect(SlotModule_Symbol symbol, string effectName) =>
        _effects.Take(effectName, symbol.Owner, symbol.Identity?.Sprite);
}

/// <summary>
/// Leads from a spin out to the casts that it has won, and back; also whoever had left in the middle of them.
/// </summary>
public sealed class OberluxTrip : SpinStep
{
    readonly Hold _announced = new(),
        _cast = new();
    int _left;
    bool _isBack;

    /// <summary>Plays one window of a cast after the other.</summary>
    public required SpinChain Cast { get; init; }

    /// <summary>Casts have been won; the trip begins with <see cref="Announced"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnWon = new();

    public readonly SlotModule_SlotsResponseEvent _OnBegin = new(),
        _OnEnd = new();

    /// <summary>With the casts that are left; a new one begins.</summary>
    public readonly IntEvent _OnLeft = new();

    public bool IsOut { get; private set; }

    public void Announced() => _announced.Release();

    /// <summary>A cast has been shown to its end.</summary>
    public void CastOver() => _cast.Release();

    public void Add(int casts) => _left += casts;

    /// <summary>Goes on where the server says that the player is.</summary>
    public void GoOn(Dictionary<string, object?> lastRoll)
    {
        var game = GameProxy.Instance;
        var response = game.SlotModule_Response ??= new();
        (response.Bet, response.SpinId) = (lastRoll.Number("bet"), lastRoll.Text("spinId"));
        (_isBack, _left) = (true, lastRoll.Int("bgRemainder"));
        game.SpinTakenUp();
        Play(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        _isBack || Array.Exists(response.FeatureGameResult, IsTrip) ? Fish(response) : null;

    static bool IsTrip(SlotModule_FeatureGameResult result) =>
        result is { FeatureID: SlotModule_FeatureGameResult.BonusGame, PlayTimes: > 0 };

    IEnumerator<Wait> Fish(SlotModule_SlotsResponse response)
    {
        if (!_isBack)
        {
            _left = Array.Find(response.FeatureGameResult, IsTrip).PlayTimes;
            yield return _announced.Reach(_OnWon, response);
        }

        var engine = RandEngineProxy.Instance;
        (IsOut, _isBack, engine.GameSlotType, engine._useSlotResult) = (true, false, SlotType.BonusGame, true);
        _OnBegin.Raise(response);
        while (_left > 0)
        {
            _OnLeft.Raise(--_left);
            _cast.Close(waits: true);
            Machine.Backend.Respin(response.Bet, Cast.Play);
            yield return _cast.Passed;
        }

        (IsOut, engine.GameSlotType, engine._useSlotResult) = (false, SlotType.MainGame, false);
        response.FeatureGameResult = Array.FindAll(response.FeatureGameResult, static result => !IsTrip(result));
        _OnEnd.Raise(response);
        WindowSymbolResult.ChangeWindowsSymbol(response);
    }
}
