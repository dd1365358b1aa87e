namespace SlotModule;

/// <summary>A fire for each promise that the stage makes.</summary>
public readonly record struct SuvalricAnimatorInfo(int key, StateMachine animator);

public readonly record struct SuvalricAniamtorEventInfo(string key, SceneEvent invoke);

/// <summary>Lets a clip tell that its moment has come.</summary>
public sealed class SuvalricAnimatorInvoke : Component
{
    public SuvalricAniamtorEventInfo[] _EventInfos = [new("1", new()), new("2", new())];

    public void EventInvoke1() => Invoke("1");

    public void EventInvoke2() => Invoke("2");

    void Invoke(string key) => Array.Find(_EventInfos, info => info.key == key).invoke?.Raise();
}

/// <summary>
/// The stage above the reels, where the dragons race, and the bar of lamps below it: they promise, and sometimes they
/// keep it.
/// </summary>
public sealed class SuvalricAnimatorController : MonoSingleton<SuvalricAnimatorController>
{
    const string Idle = "Suvalric_Bar_Idle_Aniamtion",
        Fire = "Suvalric_Fire_Animation",
        BigFire = "Suvalric_BigFire_Animation";

    const float AnnounceTime = 2.2f;

    /// <summary>The lamps of a running bonus, by where it came from.</summary>
    static readonly string[] BigBars = ["Suvalric_NGToBB_Animation", "Suvalric_GDToBB_Animation"],
        RegularBars = ["Suvalric_ToRB_Animation", "Suvalric_BBToRB_Animation", "Suvalric_GDToRB_Animation"];

    public required SuvalricGameController Controller { get; init; }

    public required StateMachine _BarEffect { get; init; }

    public required StateMachine _BGCloudAni { get; init; }

    /// <summary>The two that race through the normal games.</summary>
    public required StateMachine _MGDragonAni { get; init; }

    public required StateMachine _RBGreenDragonAni { get; init; }

    public required StateMachine _RBGoldDragonAni { get; init; }

    public required StateMachine _BBGoldDragonAni { get; init; }

    public required StateMachine _BBGoldDragonFrontAni { get; init; }

    /// <summary>The one that comes only before a bonus.</summary>
    public required StateMachine _GoldDragonAni { get; init; }

    /// <summary>The row of pearls.</summary>
    public required StateMachine _DragonBallAni { get; init; }

    /// <summary>A pearl for each game of the regular bonus.</summary>
    public required StateMachine[] _UIDragonBallAni { get; init; }

    public required SuvalricAnimatorInfo[] _AnimatorInfo { get; init; }

    /// <summary>What is written over the stage.</summary>
    public required Label Banner { get; init; }

    /// <summary>Wins of these are worth more than their pay.</summary>
    public SlotModule_SymbolRank _777BarSymbolRank = SlotModule_SymbolRank.King;

    public SuvalricGameTypeEvent[] _DragonGameType = [],
        _DragonChangeGameType = [];

    public readonly SceneEvent _OnStartBB = new(),
        _OnFireAudio = new(),
        _OnBigFireAudio = new(),
        _OnHowl = new();

    /// <summary>With the name of the music: while something is promised, and in a regular bonus.</summary>
    public readonly StringEvent _OnBGMAudio = new(),
        _OnRBBGMAudio = new();

    /// <summary>Nothing is promised any more.</summary>
    public readonly SceneEvent OnCalm = new();

    /// <summary>What was announced has been read.</summary>
    public readonly SceneEvent _OnAnnounced = new();

    readonly RoutineSlot _announce;

    /// <summary>While the reels turn: what does this game promise?</summary>
    public SuvalricStep Dragons => field ??= Owner.Child("Dragons").Add(new SuvalricStep { Show = SpinDragonPlay });

    /// <summary>With each game: what it promises burns, or it promises nothing.</summary>
    public SlotModule_SlotsResponseEvent _OnStop => Dragons._OnStop;

    public SlotModule_SlotsResponseEvent _OnPass => Dragons._OnPass;

    /// <summary>The last game has promised something, too.</summary>
    bool _FirstCZProcess;

    public SuvalricAnimatorController() => _announce = new RoutineSlot(this);

    SuvalricGameData Data => Controller.GameData;

    static SuvalricUIController Front => SuvalricUIController.Instance;

    public static bool CurScreenPlay(int curScreen) => curScreen is >= 1 and <= 7;

    public IEnumerator<Wait>? SpinDragonPlay(SlotModule_SlotsResponse response)
    {
        if (!CurScreenPlay(Data.curScreen) || Data.keepFlag != 0)
        {
            if (_FirstCZProcess)
                Calm();
            return null;
        }

        if (_FirstCZProcess)
            return PlayFireDragon();
        _OnBGMAudio.Raise("BGM");
        return Controller.CurrentGameType == PachiSlotGameType.GD ? GDPlay() : PlayFireDragon();
    }

    /// <summary>The stage stands as it is built.</summary>
    public void Init() { }

    public void PayResultBarEffect(SlotModule_SlotsResponse response)
    {
        if (Controller.CurrentGameType == PachiSlotGameType.GD || Data.keepFlag == 1)
            return;
        StopBarEffect();
        switch (Controller.CurrentGameType)
        {
            case PachiSlotGameType.BB:
                if (Has(SlotModule_SymbolRank.Ten))
                    ShowWin("BBWin2");
                else if (Has(SlotModule_SymbolRank.Seven))
                    ShowWin("BBWin");
                Front.HintPayResult();
                break;
            case PachiSlotGameType.RB:
                if (Has(SlotModule_SymbolRank.Seven))
                    ShowWin("RBWin");
                break;
            default:
                if (Has(_777BarSymbolRank))
                    ShowWin("777Bar");
                else if (Has(SlotModule_SymbolRank.Jack))
                    ShowWin("BlackBar");
                break;
        }

        bool Has(SlotModule_SymbolRank ranks) => HasLine(response, ranks);

        void ShowWin(string trigger)
        {
            _BarEffect.ResetTrigger("Exit");
            PlayBarTrigger(trigger);
        }
    }

    /// <summary>The lamps go back to what they show between wins: of a bonus, that it runs, and what is promised.</summary>
    public void StopBarEffect()
    {
        var state = _BarEffect.State().Name;
        var ends = Controller.CurrentGameType switch
        {
            PachiSlotGameType.GD => false,
            PachiSlotGameType.RB => !RegularBars.Contains(state),
            PachiSlotGameType.BB => !BigBars.Contains(state),
            _ => state != Idle && HasLine(GameProxy.Instance.ShownResponse, _777BarSymbolRank | SlotModule_SymbolRank.Jack),
        };
        if (ends)
            PlayBarTrigger("Exit");
    }

    static bool HasLine(SlotModule_SlotsResponse? response, SlotModule_SymbolRank ranks) =>
        Array.Exists(response?.LinePayResults ?? [], line => (line.Rank & ranks) != 0);

    public void PlayBarTrigger(string trigger) => _BarEffect.Trigger(trigger);

    public void FireProcess(int curScreen, bool show)
    {
        Front.ChangeLightControl(true);
        if (CurScreenPlay(curScreen))
            (curScreen <= 3 ? _OnFireAudio : _OnBigFireAudio).Raise();
        Array.Find(_AnimatorInfo, fire => fire.key == curScreen).animator?.Owner.Active = show;
    }

    /// <summary>No other promise burns any more.</summary>
    void KeepFire(int curScreen)
    {
        foreach (var (key, animator) in _AnimatorInfo)
            if (key != curScreen)
                animator.Owner.Active = false;
    }

    public void RBPlay()
    {
        _MGDragonAni.Trigger("RB");
        BarRBBBType("RB");
    }

    public void BBPlay()
    {
        _OnStartBB.Raise();
        BarRBBBType("BB");
    }

    public void BarRBBBType(string type)
    {
        _BarEffect.Set("BB", type == "BB" ? GetBBType() : 0);
        _BarEffect.Set("RB", type == "BB" ? 0 : GetRBType());
    }

    public int GetRBType() =>
        Controller.CurrentGameType switch
        {
            PachiSlotGameType.GD => 3,
            PachiSlotGameType.BB => 2,
            _ => 1,
        };

    public int GetBBType() => Controller.CurrentGameType == PachiSlotGameType.GD ? 2 : 1;

    public void ResetBB() => BBToRBPlay();

    public void BBToRBPlay()
    {
        _BBGoldDragonAni.Trigger("Exit");
        _BBGoldDragonFrontAni.Trigger("Exit");
    }

    public void ResetRB()
    {
        if (Controller.NextGameType == PachiSlotGameType.BB)
            RBToBBPlay();
        else
            RBToNGPlay();
    }

    public void RBToBBPlay() => _RBGoldDragonAni.Trigger("Exit");

    public void RBToNGPlay()
    {
        (Data.curScreen == 10 ? _RBGoldDragonAni : _RBGreenDragonAni).Trigger("Exit");
        _DragonBallAni.Trigger("RBExit");
        StopBarEffect();
    }

    /// <summary>A game of the big bonus begins: the dragon breathes, or howls.</summary>
    public void BBDragonSpinPlay(int type, SuvalricATType atType)
    {
        if (Data.keepFlag == 0)
            PlayBarTrigger(atType == SuvalricATType.rainbow ? "BBFireB" : "BBFireA");
        ((StateMachine[])[_BBGoldDragonAni, _BBGoldDragonFrontAni]).TriggerAll(type != 0 ? "Howl" : "Fire");
        if (type != 0)
            _OnHowl.Raise();
    }

    /// <summary>Its reels lie still.</summary>
    public void BBDragonSpinStopPlay()
    {
        Front.ChangeLightControl(false);
        if (Controller.CurrentGameType != PachiSlotGameType.BB)
            return;
        ((StateMachine[])[_BBGoldDragonAni, _BBGoldDragonFrontAni]).TriggerAll("SpExit");
        if (Data.keepFlag == 0)
            StopBarEffect();
    }

    public void KeepFlagPlay() => PlayBarTrigger("1G");

    public void ResetBarEffect()
    {
        _BarEffect.Set("BB", 0);
        _BarEffect.Set("RB", 0);
        PlayBarTrigger("Exit");
    }

    /// <summary>The first game of a regular bonus begins its music, the others go on with it.</summary>
    public void PlayRBBGM()
    {
        if (Data.totalRegBonusTimes > 0)
            _OnRBBGMAudio.Raise(Data.totalRegBonusTimes == 1 ? "RBBGM2" : "RBBGM1");
    }

    public void ShowBalls(int count)
    {
        if (Controller.NextGameType == PachiSlotGameType.RB && _DragonBallAni.State().Name != "Here")
            _DragonBallAni.Trigger("In");
        foreach (var (place, ball) in _UIDragonBallAni.Index())
            ball.Set("Index", place < count ? 1 : 0);
    }

    /// <summary>The player comes back into a bonus.</summary>
    public void ReconnectRBBBProcess() => ShowBalls(Data.totalRegBonusTimes);

    public void DragonChangeTypePlay(int index) => Play(_DragonGameType, index);

    public void DragonChangeGameTypePlay(int index) => Play(_DragonChangeGameType, index);

    /// <summary>Writes over the stage what has come, as long as it takes to read it.</summary>
    public void Announce(string words) => _announce.Replace(Write(words));

    IEnumerator<Wait> Write(string words)
    {
        Banner.Text = words;
        Banner.Owner.Active = false;
        Banner.Owner.Active = true;
        DragonChangeTypePlay(0);
        yield return Wait.Seconds(AnnounceTime);
        Banner.Owner.Active = false;
        DragonChangeGameTypePlay(0);
        _OnAnnounced.Raise();
    }

    void Play(SuvalricGameTypeEvent[] table, int index)
    {
        var way = Array.Find(table, way => (way.currentType, way.nextType) == (Controller.CurrentGameType, Controller.NextGameType));
        foreach (var (key, invoke) in way?.invoke ?? [])
            if (key == index)
                invoke.Raise();
    }

    /// <summary>The golden dragon flies by, and then what he promises burns.</summary>
    IEnumerator<Wait> GDPlay()
    {
        Controller.GDProcess = _GoldDragonAni.Owner.Active = true;
        _BGCloudAni.Trigger("BG_Rai");
        PlayBarTrigger("GoldDragon");
        _OnHowl.Raise();
        yield return Wait.Until(() => !Controller.GDProcess);
        yield return Wait.For(PlayFireDragon());
    }

    IEnumerator<Wait> PlayFireDragon()
    {
        _MGDragonAni.Trigger("Fire_O");
        var (clouds, bar, state) = Data.curScreen is 5 or 6 ? ("BG_Rai", "BigFire", BigFire) : ("BG_Y", "Fire", Fire);
        if (Controller.CurrentGameType != PachiSlotGameType.GD && _BarEffect.State().Name != state)
        {
            _BGCloudAni.Trigger(clouds);
            PlayBarTrigger(bar);
        }

        KeepFire(Data.curScreen);
        FireProcess(Data.curScreen, true);
        _FirstCZProcess = true;
        yield break;
    }

    /// <summary>What burned goes out: it was nothing, or it has come true.</summary>
    public void PutOut()
    {
        _FirstCZProcess = false;
        KeepFire(0);
        Front.ChangeLightControl(false);
        _BGCloudAni.Trigger("Exit");
        PlayBarTrigger("Exit");
    }

    /// <summary>The dragons race again.</summary>
    public void Calm()
    {
        PutOut();
        _MGDragonAni.Trigger("Exit");
        OnCalm.Raise();
    }
}
