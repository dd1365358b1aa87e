namespace SlotModule;

/// <summary>
/// The face of the cabinet: what the player presses, what counts and glows, and in a big bonus the order of the stops.
/// </summary>
public sealed class SuvalricUIController : MonoSingleton<SuvalricUIController>
{
    const int MostCredit = 50;

    public required SuvalricGameController Controller { get; init; }

    public required Button _BetBtn { get; init; }

    public required StateMachine _Rocket { get; init; }

    public required SceneObject[] _BetLights { get; init; }

    public required SuvalricLightInfo[] _LightInfos { get; init; }

    /// <summary>The light in each stop.</summary>
    public required SceneObject[] _StopSpinButton { get; init; }

    public required SuvalricATInfo[] _ATEffectNames { get; init; }

    /// <summary>Over each reel.</summary>
    public required SceneObject[] _ATEffectRoots { get; init; }

    public required SceneObject _OnBetHint { get; init; }

    public required SceneObject _OnRocketHint { get; init; }

    /// <summary>Over the cabinet, for what a game in order has brought.</summary>
    public required SceneObject _root { get; init; }

    public string _effectName = "Suvalric_Bonus_Effect";

    /// <summary>The bet button must be pressed before the lever.</summary>
    public bool _IsBetProcess = true;

    /// <summary>So long the player reads the order.</summary>
    public float _ATDelay = 1;

    public float _HintDelay = 5;

    public readonly SceneEvent _OnInit = new(),
        _OnRespinInit = new(),
        _OnBet = new(),
        _OnBetAudio = new();

    /// <summary>With the order, counted from 0.</summary>
    public readonly IntArrEvent _OnHintOrder = new();

    /// <summary>With the reel whose stop was pressed.</summary>
    public readonly IntEvent _OnStopSpinIndex = new();

    /// <summary>With the kind of game that begins.</summary>
    public readonly StringEvent _OnRocket = new();

    public readonly DoubleEvent _OnWin = new(),
        _OnCredit = new(),
        _OnBBCount = new(),
        _OnCZCount = new(),
        _OnCurrentTime = new(),
        _OnTotalTime = new();

    /// <summary>The win of the bonus grows, or pays for the next game.</summary>
    public readonly DoubleEvent _OnBBWinCount = new(),
        _OnBBWinCountValue = new();

    /// <summary>The order has been shown; the lamps go out; one of its figures lights up.</summary>
    public readonly SceneEvent _OnATStop = new(),
        _OnResetLightStop = new(),
        _OnATCurStop = new();

    readonly RoutineSlot _hint,
        _spin,
        _at;
    readonly List<Effect> _ATEffectList = [];
    SuvalricATType _StorageType;

    public SuvalricUIController() => (_hint, _spin, _at) = (new(this), new(this), new(this));

    /// <summary>The coming game has been paid.</summary>
    public bool IsBet { get; set; }

    /// <summary>
    /// It is under way. Nor can another begin before the machine is ready: a game that was cut off may come once more until then.
    /// </summary>
    public bool IsSpin { get; set; } = true;

    /// <summary>This game was started by itself and stops by itself, even if it was the last of its run.</summary>
    public bool IsAutomatic { get; private set; }

    /// <summary>The dragon has breathed, and the order may be shown.</summary>
    public bool AwaitATSpin { get; set; }

    /// <summary>The reels can be stopped.</summary>
    public bool AwaitATStop { get; set; }

    /// <summary>The coins that the cabinet keeps ready; it never shows more than it holds.</summary>
    public int Credit
    {
        get;
        set
        {
            field = value is >= 0 and < MostCredit ? value : MostCredit;
            _OnCredit.Raise(field);
        }
    } = MostCredit;

    public double Win
    {
        get;
        set
        {
            Credit += (int)Math.Round(value);
            field = value;
            _OnWin.Raise(value);
        }
    }

    public double BBWinCount
    {
        get;
        set
        {
            (value < field ? _OnBBWinCountValue : _OnBBWinCount).Raise(value);
            field = value;
        }
    }

    public int BBCount
    {
        get;
        set => _OnBBCount.Raise(field = value);
    }

    public int CZCount
    {
        get;
        set => _OnCZCount.Raise(field = value);
    }

    public int Current
    {
        get;
        set => _OnCurrentTime.Raise(field = value);
    }

    public int TotalTime
    {
        get;
        set => _OnTotalTime.Raise(field = value);
    }

    int Price =>
        Controller.IsReplay ? 0
        : Controller.NextGameType == PachiSlotGameType.RB ? 1
        : 3;

    static SlotsMachine Machine => SlotsMachine.Instance;

    protected override void Started() => _OnCredit.Raise(Credit);

    /// <summary>The next game may be paid.</summary>
    public void Init()
    {
        foreach (var routine in (RoutineSlot[])[_spin, _at])
            routine.Stop();
        SpinInitFight();
        IsBet = IsSpin = IsAutomatic = AwaitATStop = false;
        (!_IsBetProcess || Controller.IsReplay ? _OnRespinInit : _OnInit).Raise();
        BetBtnStatus();
        _hint.Replace(Wink());
        if (Controller.NextGameType == PachiSlotGameType.NG)
            BBWinCount = 0;
    }

    public void SetWin(double win)
    {
        if (Controller.CurrentGameType is PachiSlotGameType.BB or PachiSlotGameType.RB)
            BBWinCount += win;
        Win = win;
    }

    /// <summary>As the player would press it.</summary>
    public void BeginAutomatic() => IsAutomatic = true;

    public void BetSpin()
    {
        if (_IsBetProcess && !Controller.IsReplay && !IsBet && !IsSpin)
        {
            Bet();
            _OnBet.Raise();
            _OnBetAudio.Raise();
        }

        IsBet = true;
    }

    public void RocketSpin()
    {
        _Rocket.Trigger("Spin");
        if (!_IsBetProcess && !IsSpin)
            Bet();
        if (!IsSpin && (Controller.IsReplay || IsBet))
            _spin.Replace(Pull());
    }

    public void StopSpinButton(int index)
    {
        if (
            !IsSpin
            || Controller.GDProcess
            || !Machine.ReelsInOrder[index].IsKeep
            || (Controller.CurrentGameType == PachiSlotGameType.BB && !AwaitATStop)
        )
            return;
        Push(index);
        _OnStopSpinIndex.Raise(index);
    }

    /// <summary>Shows in which order the reels are to be stopped.</summary>
    public void ATPlay()
    {
        var (data, order) = (Controller.GameData, Controller.GameData.buttonHintOrder);
        if (data.keepFlag == 1)
            SuvalricAnimatorController.Instance.KeepFlagPlay();
        if (order.Length > 0)
        {
            _OnHintOrder.Raise([.. order.Select(static place => place - 1)]);
            Controller.ButtonHintOrder = order;
        }

        if (Controller.CurrentGameType != PachiSlotGameType.BB)
        {
            AwaitATStop = true;
            _OnATStop.Raise();
            return;
        }

        if (Controller.CurrentATType == SuvalricATType.none)
        {
            // No dragon brings an order, so nobody waits for one.
            AwaitATStop = true;
            return;
        }

        _StorageType = Controller.CurrentATType;
        AwaitATSpin = AwaitATStop = false;
        SuvalricAnimatorController.Instance.BBDragonSpinPlay(World.Chance.Range(0, 2), _StorageType);
        _at.Replace(ShowOrder(order));
    }

    public SuvalricATInfo? GetCurATType() => Array.Find(_ATEffectNames, info => info.type == _StorageType);

    public void HintPayResult() => GetCurATType()?.animator.Set("Hint", 4);

    /// <summary>The win has been seen.</summary>
    public void StopHintEffect()
    {
        if (GetCurATType()?.animator is not { } pointer)
            return;
        pointer.Set("Hint", 0);
        pointer.Trigger("Exit");
    }

    /// <summary>The order is over, or was not kept: its light goes out.</summary>
    public void StopAtLight() => _OnResetLightStop.Raise();

    public void StopAtEffect()
    {
        foreach (var effect in _ATEffectRoots.SelectMany(static root => root.FindAll<AnimationEffect>()).ToArray())
            effect.Despawn();
        _ATEffectList.Clear();
        GetCurATType()?.animator.Set("Hint", 0);
    }

    /// <summary>A reel was stopped, by the player or by itself: the next one beckons.</summary>
    public void StopSpinATControl(int index)
    {
        Push(index);
        if (_ATEffectList.Find(effect => effect.Owner.Parent == _ATEffectRoots[index]) is AnimationEffect stopped)
        {
            _ATEffectList.Remove(stopped);
            stopped.Animator.Trigger("Exit");
        }

        Beckon();
    }

    public void PlusCZToBB() => BBCount += CZCount;

    /// <summary>What the order was worth to a hand that has followed it.</summary>
    public void PlayBonusExpEffect()
    {
        if (GameProxy.Instance.AutoCurrentCount > 0 || EffectPool.Instance.GetEffect(_effectName, _root, _root) is not DynamicEffect effect)
            return;
        effect.Play(Controller.BonusExp);
    }

    public void BetLightControl(int count, bool on)
    {
        foreach (var light in _BetLights.Take(count))
            light.Active = on;
    }

    public void BetLight(bool on) => BetLightControl(Controller.NextGameType == PachiSlotGameType.RB ? 1 : 3, on);

    public void StartLightControl(bool on) => Light("start", on);

    public void InsertLightControl(bool on) => Light("insert", on);

    public void ReplayLightControl(bool on) => Light("replay", on);

    public void ChangeLightControl(bool on) => Light("change", on);

    public void InitLight()
    {
        foreach (var (_, light) in _LightInfos)
            light.Active = false;
        StopSpinButtonControl(false);
    }

    public void NormalInitLight()
    {
        InitLight();
        BetLight(false);
        InsertLightControl(true);
    }

    public void ReplayInitLight()
    {
        InitLight();
        BetLight(true);
        StartLightControl(true);
        ReplayLightControl(true);
    }

    public void SpinInitFight()
    {
        BetLightControl(3, false);
        if (Controller.IsReplay)
            ReplayInitLight();
        else
            NormalInitLight();
    }

    public void BetBtnStatus() => _BetBtn.Usable = !Controller.IsReplay && !IsBet;

    public void StopSpinButtonControl(bool on)
    {
        foreach (var light in _StopSpinButton)
            light.Active = on;
    }

    void Light(string key, bool on)
    {
        if (Array.Find(_LightInfos, info => key.Equals(info.key, StringComparison.OrdinalIgnoreCase)).image is { } light)
            light.Active = on;
    }

    /// <summary>The stop has been used.</summary>
    void Push(int index) => _StopSpinButton[index].Get<StateMachine>()?.Trigger("Spin");

    void Bet()
    {
        (IsBet, _BetBtn.Usable, _OnBetHint.Active) = (true, false, false);
        BetLight(true);
        StartLightControl(true);
    }

    IEnumerator<Wait> Pull()
    {
        var (price, isBonus) = (Price, Controller.NextGameType is PachiSlotGameType.BB or PachiSlotGameType.RB);
        (IsSpin, _OnRocketHint.Active) = (true, false);
        Controller.PrepareSpin();
        yield return Wait.Until(() => !Controller.SlotsMachineServerBackend.IsBusy);
        Credit -= price;
        if (isBonus)
            BBWinCount -= price;
        _OnRocket.Raise(Controller.CurrentGameType == PachiSlotGameType.BB ? "BBSpin" : "Spin");
        foreach (var key in (string[])["start", "insert", "replay"])
            Light(key, false);
        yield return Wait.Until(() => AwaitATStop && Array.TrueForAll(Machine.SlotModule_Reels, static reel => reel.IsKeep));
        StopSpinButtonControl(true);
    }

    IEnumerator<Wait> ShowOrder(int[] order)
    {
        yield return Wait.Until(() => AwaitATSpin);
        StopAtEffect();
        var colour = GetCurATType();
        colour?.ATStart.Raise();
        for (var reel = 0; colour is not null && reel < _ATEffectRoots.Length && reel < order.Length; reel++)
        {
            var effect = EffectPool.Instance.GetEffect(colour.effectNames[order[reel] - 1], _ATEffectRoots[reel], _ATEffectRoots[reel]);
            effect.OnPlay.Add(_OnATCurStop.Raise);
            _ATEffectList.Add(effect);
            EffectPool.Instance.PlayEffect(effect, 0, order[reel]);
        }

        Beckon();
        yield return Wait.Seconds(_ATDelay);
        _OnATStop.Raise();
        AwaitATStop = true;
    }

    /// <summary>Points at the reel that is next.</summary>
    void Beckon()
    {
        if (_ATEffectList.MinBy(static effect => effect.Zorder) is not AnimationEffect next)
            return;
        next.Animator.Trigger("Start");
        GetCurATType()?.animator.Set("Hint", 1 + Array.IndexOf(_ATEffectRoots, next.Owner.Parent));
    }

    /// <summary>Whoever does nothing for a while is shown what comes next.</summary>
    IEnumerator<Wait> Wink()
    {
        _OnBetHint.Active = _OnRocketHint.Active = false;
        for (var time = 0.0; _IsBetProcess && !IsBet && !Controller.IsReplay; time += Clock.Delta)
        {
            if (time >= _HintDelay)
                _OnBetHint.Active = true;
            yield return Wait.Frame;
        }

        for (var time = 0.0; !IsSpin; time += Clock.Delta)
        {
            if (time >= _HintDelay)
                _OnRocketHint.Active = true;
            yield return Wait.Frame;
        }
    }
}
