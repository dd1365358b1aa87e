namespace SlotModule;

/// <summary>Counts the spins of a gale, also for whoever comes back into it.</summary>
public sealed class Ylvane_MainSceneManager : SpinStep
{
    /// <summary>What the landscape does: it darkens, it lies dark already, and it is light again.</summary>
    public const string Dark = "Dark",
        Collect = "Collect",
        Light = "Light";

    /// <summary>What the sign does that counts the spins: it comes, and it has no more to count.</summary>
    public const string Move = "Move",
        Still = "Reset";

    /// <summary>Neither sky nor wind is waited for longer.</summary>
    const double Patience = 3;

    /// <summary>So long the sum is counted and read before an automatic spin takes it away.</summary>
    const double Reading = 1.5;

    bool _isFreeSpinning,
        _isSceneResetFin,
        _isReconnectInit;

    public required StateMachine _sceneAni { get; init; }

    public required StateMachine _freeSpinAni { get; init; }

    /// <summary>What the wind does to the reels. It makes itself known here.</summary>
    public Ylvane_MiniFGController? _MiniFGController { get; set; }

    /// <summary>The gale has just begun.</summary>
    public bool IsInit { get; private set; }

    /// <summary>Spins that are left, and all of them; 0 while it is calm.</summary>
    public int Current { get; set; }

    public int Total { get; set; }

    /// <summary>The next spin takes no bet.</summary>
    public bool IsBlowing => _isFreeSpinning && Current > 0;

    public readonly IntEvent OnCurrent = new(),
        OnTotal = new();

    /// <summary>The gale begins; it dies down; and it is calm again.</summary>
    public readonly SlotModule_SlotsResponseEvent OnStart = new(),
        OnMiniEffectStart = new(),
        OnMiniEffectStop = new();

    /// <summary>It is known whether a gale blows.</summary>
    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    /// <summary>A spin has been shown, and it is known who pays the next one. After the last one the sky has cleared.</summary>
    public readonly SlotModule_SlotsResponseEvent OnEffectStop = new();

    /// <summary>The player has come back in the middle of it.</summary>
    public readonly SceneEvent OnReconnectInit = new();

    /// <summary>With what it has brought until then.</summary>
    public readonly DoubleEvent OnReconnectTotalWin = new();

    /// <summary>With the last spin of whoever comes back: into calm air, or out of a bonus game.</summary>
    public readonly DictionaryEvent OnReconnect = new();

    /// <summary>With the same, unless it has told of calm air.</summary>
    public readonly DictionaryEvent _LastRollEvent = new();

    /// <summary>With the machine's window as it was left; empty where nobody knows it.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent _WindowSymbolInitial = new();

    /// <summary>The sky darkens, and the spins are told, if the server has said that a gale blows.</summary>
    public void Initial()
    {
        if (Machine._BackendType == BackendType.Server && Total > 0)
            Darken();
    }

    public void SetFreeSpinInfo()
    {
        OnCurrent.Raise(Current);
        OnTotal.Raise(Total);
    }

    public void ServerLastrollToYlvane(Dictionary<string, object?> lastRoll)
    {
        var scripts = ScriptsOf(lastRoll);
        foreach (var script in scripts)
            if (script.Map("sp") is { } sp)
                Read(sp);
        if (IsBlowing)
        {
            Total = Zelk.Sheets.YlvaneSheet.GaleSpins;
            ReconnectInitial(lastRoll);
        }
        else
        {
            Total = 0;
            var isTold = Array.Exists(scripts, static script => script.Map("sp") is not null);
            if (isTold || lastRoll.Text("randType") == "bg")
                OnReconnect.Raise(lastRoll);
            if (isTold)
                return;
        }

        _LastRollEvent.Raise(lastRoll);
        if (RandEngineProxy.IsExist())
            _WindowSymbolInitial.Raise(
                GameProxy.Game == SlotType.MainGame
                    ? SlotModule_TransFormToSymbolRank(lastRoll.Map("symbolRecord").Map("mg").List<int>("symbol"))
                    : []
            );
    }

    /// <summary>The machine's symbols for the server's window.</summary>
    public static SlotModule_SymbolAndAttachementRank[] SlotModule_TransFormToSymbolRank(int[] symbols) =>
        ReconnectProxy.SlotModule_TransFormToSymbolRank(symbols);

    /// <summary>Shows a gale as it was left. It goes on when the wind has been felt: <see cref="ReconnectInitFin"/>.</summary>
    public void ReconnectInitial(Dictionary<string, object?> lastRoll)
    {
        _isReconnectInit = false;
        SceneRecconect();
        if (Total > 0)
        {
            _freeSpinAni.Trigger(Move);
            SetFreeSpinInfo();
        }

        OnReconnectInit.Raise();
        if (WonBy(lastRoll) is { } won)
            OnReconnectTotalWin.Raise(won);
        _MiniFGController?.ReconnectEffect();
        Run(GoOn());
    }

    public void ReconnectInitFin() => _isReconnectInit = true;

    /// <summary>A spin has been shown; the last one ends the gale.</summary>
    /// <returns>Nothing where the next one may come at once.</returns>
    public IEnumerator<Wait>? Reset(SlotModule_SlotsResponse response)
    {
        if (Total > 0 && Current < 1)
            return Clear(response);
        OnEffectStop.Raise(response);
        return null;
    }

    /// <summary>The sky has cleared.</summary>
    public void SceneResetFin() => _isSceneResetFin = true;

    /// <summary>The scene is as dark as the player has left it.</summary>
    public void SceneRecconect() => _sceneAni.Play(Collect);

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        Read(response.sp);
        IsInit = _isFreeSpinning && Total < 1;
        if (!_isFreeSpinning)
        {
            Total = 0;
            return null;
        }

        if (IsInit)
        {
            // This one is taken off when the wild reel lies still.
            Total = ++Current;
            OnStart.Raise(response);
            Darken();
        }
        else
            SetFreeSpinInfo();

        return null;
    }

    /// <summary>Free games that were won in a gale have left their own windows as the last ones.</summary>
    static Dictionary<string, object?>[] ScriptsOf(Dictionary<string, object?> lastRoll)
    {
        var scripts = lastRoll.Map("reel").Maps("script");
        return Array.Exists(scripts, static script => script.Map("sp")?.ContainsKey("mini_fg_flag") == true)
            ? scripts
            : lastRoll.Map("symbolRecord").Map("mg").Maps("script");
    }

    /// <summary>What a gale has brought, by its own word or by that on all that was won; null without either.</summary>
    static double? WonBy(Dictionary<string, object?> lastRoll)
    {
        var all = Math.Round(lastRoll.Amount("allTotalWin"), MidpointRounding.ToEven);
        return ScriptsOf(lastRoll) is [.., var last] && last.Map("sp").Has("total_win") ? last.Map("sp").Amount("total_win")
            : lastRoll.Has("allTotalWin") ? all
            : null;
    }

    /// <summary>
    /// Of calm air a server may say nothing: a gale goes on without a word, but not beyond its last spin. That is the one which tells of a gale,
    /// and of no spins that are left.
    /// </summary>
    void Read(Dictionary<string, object?> sp)
    {
        var isTold = sp.ContainsKey("mini_fg_flag");
        _isFreeSpinning = isTold ? sp.Int("mini_fg_flag") == 1 : IsBlowing;
        Current = _isFreeSpinning ? sp.Int("times", isTold ? 0 : Current) : 0;
    }

    void Darken()
    {
        _sceneAni.Play(Dark);
        _freeSpinAni.Trigger(Move);
        SetFreeSpinInfo();
    }

    IEnumerator<Wait> GoOn()
    {
        var latest = Clock.Now + Patience;
        yield return Wait.Until(() => _isReconnectInit || Clock.Now >= latest);
        // Whoever spins already hears of it at that spin's end.
        if (_MiniFGController is { } gale && !GameProxy.IsInSloting && GameProxy.Instance.SlotModule_Response is { } response)
            gale.Play(response);
    }

    IEnumerator<Wait> Clear(SlotModule_SlotsResponse response)
    {
        _isSceneResetFin = false;
        OnMiniEffectStart.Raise(response);
        Total = 0;
        SetFreeSpinInfo();
        _MiniFGController?.EffectStop();
        _sceneAni.Play(Light);
        _freeSpinAni.Trigger(Still);
        var latest = Clock.Now + Patience;
        yield return Wait.Until(() => _isSceneResetFin || Machine.Skip || Clock.Now >= latest);
        OnMiniEffectStop.Raise(response);
        if (GameProxy.Instance.AutoCurrentCount > 0)
            yield return Wait.Seconds(Reading);
        OnEffectStop.Raise(response);
    }
}

/// <summary>The wind runs through the reel that it keeps wild, and what it brings is added up.</summary>
public sealed class Ylvane_MiniFGController : Component
{
    /// <summary>So long is the wind still seen once it covers its reel.</summary>
    public const float Rest = 0.5f;

    /// <summary>Stops the wild reel while the others turn.</summary>
    public required GiveWildReelPlayer_V2 Wind { get; init; }

    /// <summary>Until the wind rises over that reel.</summary>
    public float _MiniFGReelDelatTime
    {
        get => Wind._afterStartDelay;
        set => Wind._afterStartDelay = value;
    }

    /// <summary>What is seen of it there.</summary>
    public string _EffectName
    {
        get => Wind._EffectNames[0]._EffectName;
        set => Wind._EffectNames[0]._EffectName = value;
    }

    public SceneObject? _EffectRoot
    {
        get => Wind._EffectRoot;
        set => Wind._EffectRoot = value;
    }

    public required Ylvane_MainSceneManager _MainSceneManager { get; init; }

    /// <summary>Another spin of the gale follows; or none does, also after a spin in calm air.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnSpin = new(),
        _OnFinish = new();

    /// <summary>The wild reel lies still before the others; and it does, or there was none.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnFirstStop = new(),
        _OnStop = new();

    /// <summary>What lies on the wild reel is blown away before it turns again.</summary>
    public readonly SceneEvent _OnStartSpin = new();

    bool _isFirst,
        _isJpAniFin;

    public required SpinPlayer _SpinPlayer { get; init; }

    static SlotsMachine Machine => SlotsMachine.Instance;

    protected override void Created()
    {
        base.Created();
        _MainSceneManager._MiniFGController = this;
        Wind._OnStop.To(this, static (g, response) => g.LiesStill(response));
        Wind._OnPass.To(this, static (g, response) => g._OnStop.Raise(response));
    }

    public IEnumerator<Wait> MiniFGPlay(SlotModule_SlotsResponse response) => Wind.Within(response);

    /// <summary>The wind dies down.</summary>
    public void EffectStop() => Wind.ClearAllEffect();

    /// <summary>Nothing lies on it any more.</summary>
    public void MiniFGJpRank() => _isJpAniFin = true;

    /// <summary>A spin is asked for. After the gale's first one, coins may lie on the reel that it keeps wild.</summary>
    public void StartSpinJpRank()
    {
        var reel = Machine.SlotModule_Reels[Machine.SlotModule_ReelCount / 2];
        if (_isFirst && Array.Exists(reel.FrontSymbols, static cell => cell.AttachementRank != SlotModule_SymbolRank.None))
            Run(BlowAway(reel));
        _isFirst = false;
    }

    /// <summary>Whoever comes back feels the wind on the reel.</summary>
    public void ReconnectEffect()
    {
        var reel = Machine.SlotModule_Reels[Machine.SlotModule_ReelCount / 2].Owner;
        var wind = EffectPool.Instance.GetEffect(_EffectName, reel, _EffectRoot ?? reel);
        wind.OnAnimationEnd.Add(_MainSceneManager.ReconnectInitFin);
        EffectPool.Instance.PlayEffect(wind, Rest, 0);
    }

    /// <summary>The gale's first spin counts from here on.</summary>
    void LiesStill(SlotModule_SlotsResponse response)
    {
        if (_MainSceneManager.IsInit)
        {
            _MainSceneManager.Current--;
            _MainSceneManager.SetFreeSpinInfo();
        }

        _OnFirstStop.Raise(response);
        _OnStop.Raise(response);
    }

    IEnumerator<Wait> BlowAway(SlotModule_Reel reel)
    {
        const double longest = 1;
        (_SpinPlayer.StartEffectStop, _isJpAniFin) = (false, false);
        _OnStartSpin.Raise();
        var latest = Clock.Now + longest;
        yield return Wait.Until(() => _isJpAniFin || Clock.Now >= latest);
        reel.FrontSymbols =
        [
            .. reel.FrontSymbols.Select(static _ => new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.WildAll)),
        ];
        _SpinPlayer.StopStartEffect();
    }

    /// <summary>With all that the gale has brought.</summary>
    public readonly DoubleEvent _OnChip = new();

    /// <summary>All its spins are played for this one.</summary>
    public double Bet { get; set; }

    /// <summary>What it has brought until now; nothing while it is calm.</summary>
    public double MiniFGTotal { get; set; }

    /// <summary>A spin's wins have been shown.</summary>
    public void Play(SlotModule_SlotsResponse response)
    {
        _isFirst = _MainSceneManager.IsInit;
        if (_MainSceneManager.Total > 0)
        {
            _OnChip.Raise(MiniFGTotal += response.CurrentScore);
            if (_MainSceneManager.Current > 0)
            {
                _OnSpin.Raise(response);
                return;
            }
        }

        (MiniFGTotal, _isFirst) = (0, false);
        _OnFinish.Raise(response);
    }
}

/// <summary>A row of houses, and the wolf before them. Each that falls lets the free games' wins count more.</summary>
public sealed class Ylvane_FreeSceneManager : SpinStep
{
    /// <summary>From one house to the next.</summary>
    public const float FleeTime = 0.55f;

    /// <summary>No figure is waited for longer.</summary>
    const double Patience = 3;

    /// <summary>What the figures have done of a game's show.</summary>
    [Flags]
    enum Done
    {
        None = 0,
        HouseTrembled = 1,
        WolfBlew = 2,
        WolfGaveUp = 4,
        SistersFled = 8,
        SistersWaved = 16,
    }

    Done _done;
    double _latest;

    public const string Blow = "Select",
        Fail = "Fail";

    /// <summary>What those who flee do, and what the wind does with the window's pictures.</summary>
    public const string Away = "Away",
        Move = "Move",
        Wave = "Wave",
        Stay = "Stay";

    public required Character _wolfAni { get; init; }

    /// <summary>In their order.</summary>
    public required SceneObject[] _houseAni { get; init; }

    /// <summary>Around the house that the wolf stands before.</summary>
    public required SceneObject Here { get; init; }

    /// <summary>Nailed over the houses from the second on, until the wolf stands before them.</summary>
    public required SceneObject[] _border { get; init; }

    /// <summary>For the same houses: who flees there, and who then waves from there.</summary>
    public required StateMachine[] _hideSisterAni { get; init; }

    public required StateMachine[] _waveSisterAni { get; init; }

    /// <summary>What the wind takes along of the window, reel by reel.</summary>
    public required Image[] symbols { get; init; }

    /// <summary>From those who flee being there until the boards fall.</summary>
    public float _borderCloseDelayTime;

    /// <summary>What is heard when the wolf blows at each house, in their order.</summary>
    public required AudioClip[] _AudioClip { get; init; }

    public readonly AudioClipEvent _Audio = new();

    public readonly SceneEvent OnStands = new();

    /// <summary>A house is about to fall; and all have reached the next one.</summary>
    public readonly SlotModule_SlotsResponseEvent OnEffectStart = new(),
        OnEffectStop = new();

    /// <summary>Whoever was to be seen has been.</summary>
    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    /// <summary>With the house that has fallen, counted from 1.</summary>
    public readonly IntEvent OnFall = new();

    /// <summary>The house before the wolf, counted from 1.</summary>
    public int Round { get; set; } = 1;

    /// <summary>The house has trembled long enough.</summary>
    public void BuildBlowFinish() => _done |= Done.HouseTrembled;

    /// <summary>The wolf has blown, or has no breath left.</summary>
    public void WolfBlowFinish() => _done |= Done.WolfBlew;

    public void NoBlowFinish() => _done |= Done.WolfGaveUp;

    /// <summary>The sisters who flee are there, and have waved.</summary>
    public void ScaryFinish() => _done |= Done.SistersFled;

    public void MoveFinish() => _done |= Done.SistersWaved;

    public void ServerLastRollToYlvaneFG(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("reel") is not { } reel)
        {
            Debug.LogError("<color = red>[Ylvane]</color> LastRollData reel = null");
            return;
        }

        if (!reel.Has("script"))
            return;
        foreach (var script in reel.Maps("script"))
            if (script.Map("sp") is { } sp)
                Round = Math.Clamp(sp.Int("multi_index", 0), 0, _houseAni.Length - 1) + 1;
        Initial();
    }

    /// <summary>The houses as the player finds them. An engine on this machine begins with the first.</summary>
    public void Initial()
    {
        if (Machine._BackendType == BackendType.Dll)
            Round = 1;
        Stand();
    }

    void Stand()
    {
        for (var house = 0; house < _houseAni.Length; house++)
            _houseAni[house].Get<Group>()!.Alpha = house < Round - 1 ? 0.25f : 1;
        Here.Position = _houseAni[Round - 1].Position;
        for (var house = 2; house <= _houseAni.Length; house++)
        {
            _border[house - 2].Active = house > Round;
            _waveSisterAni[house - 2].Play(house == Round ? Stay : Away);
        }
    }

    /// <summary>The house before the wolf trembles.</summary>
    public void HouseAniBlow()
    {
        Run(Tremble(_houseAni[Round - 1]));

        IEnumerator<Wait> Tremble(SceneObject house)
        {
            yield return Wait.For(Motions.Shake(7, 6).Over(house, 0.6));
            BuildBlowFinish();
        }
    }

    /// <summary>The boards fall off the house before the wolf.</summary>
    public void CloseBorder()
    {
        if (Round > 1)
            _border[Round - 2].Active = false;
    }

    /// <summary>The boards fall when those who flee have reached the next house; the wolf stands before it now.</summary>
    public IEnumerator<Wait> ClosePanel()
    {
        yield return Wait.Seconds(_borderCloseDelayTime);
        CloseBorder();
        Stand();
        OnEffectStop.Raise(GameProxy.Instance.SlotModule_FreeGameResponse ?? new());
    }

    /// <summary>Everybody flees from the house that has fallen to the next one.</summary>
    public void HideSisterMove() => _hideSisterAni[Round - 2].Play(Move);

    public void WaveSisterWave() => _waveSisterAni[Round - 2].Play(Wave);

    /// <summary>The wind goes through the window, and takes leaves with all pictures along.</summary>
    public void BlowSymbols()
    {
        foreach (var (symbol, image) in Machine.SlotModule_GetWindowSymbols().Zip(symbols))
        {
            image.Sprite = symbol.Identity?.Sprite;
            image.Owner.Get<StateMachine>()!.Play(Move);
        }
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.sp.Int("multi_index", -1) is >= 0 and var house && house < _houseAni.Length ? Show(response, house + 1) : null;

    Wait Until(Done done) => Wait.Until(() => _done.HasFlag(done) || Clock.Now >= _latest);

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response, int next)
    {
        if (next == Round && Machine.Skip)
            yield break;
        if (next < Round)
        {
            Round = next;
            Stand();
            yield break;
        }

        (_done, _latest) = (Done.None, Clock.Now + Patience);
        if (next != Round)
            OnEffectStart.Raise(response);
        _Audio.Raise(_AudioClip[Round - 1]);
        _wolfAni.Act(next == Round ? Fail : Blow);
        HouseAniBlow();
        yield return Until(Done.HouseTrembled);
        if (next == Round)
        {
            OnStands.Raise();
            yield return Until(Done.WolfGaveUp);
            yield break;
        }

        yield return Until(Done.WolfBlew);
        BlowSymbols();
        for (; Round < next && Clock.Now < _latest; Round++)
        {
            OnFall.Raise(Round);
            yield return Wait.For(Motions.Spin(-70).Over(_houseAni[Round - 1], 0.35));
            yield return Wait.For(Motions.Slide(0, 0).Over(_houseAni[Round - 1], 0));
        }

        (Round, _latest) = (next, Clock.Now + Patience);
        HideSisterMove();
        yield return Until(Done.SistersFled);
        yield return Wait.For(ClosePanel());
        WaveSisterWave();
        Run(Motions.Pulse(0.35f).Over(_houseAni[Round - 1], 0.6));
        yield return Until(Done.SistersWaved);
    }
}
