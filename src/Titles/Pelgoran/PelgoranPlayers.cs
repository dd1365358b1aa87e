using Zelk.Sheets;

namespace SlotModule;

/// <summary>Who or what can be behind a door, and what is seen when it opens.</summary>
/// <param name="BlackEffect">Behind a door that nobody has knocked on.</param>
/// <param name="SpecialEffect">Comes to the player on top of all.</param>
public sealed record Pelgoran_SymbolIdentity(
    int ResultID,
    string BlackEffect,
    string WinEffecrt,
    string TopFloorWinEffect,
    string TopFloorLoseEffect,
    string SpecialEffect = ""
)
{
    public string EffectOf(int floor, bool isChosen) =>
        (isChosen, floor == Pelgoran_BonusPlayer.TopFloor) switch
        {
            (true, true) => TopFloorWinEffect,
            (true, false) => WinEffecrt,
            (false, true) => TopFloorLoseEffect,
            _ => BlackEffect,
        };
}

/// <summary>How many bets are written for the guests of a level.</summary>
public readonly record struct TimesArray(int[] times);

/// <summary>The doors of a floor, as they stand before the player.</summary>
public readonly record struct DoorButton(int ID, PickBoard _door)
{
    public Button[] _button => _door.Items;
}

/// <summary>The player has come to a floor, or past it.</summary>
public sealed record FloorEvents(int _floor)
{
    public readonly SlotModule_BonusResponseEvent _OnStart = new();
}

/// <summary>The doors of one level after the other: which can be knocked on, and who opens.</summary>
public sealed class Pelgoran_BonusPlayer : Component
{
    public const int TopFloor = 3;

    /// <summary>The lift needs so long before its doors can be passed.</summary>
    public required float OpenDoorDelayTime { get; set; }

    /// <summary>So long is what a door shows still seen at its end.</summary>
    public float _DespawnDelayTime;

    /// <summary>The player stands before the doors of a level.</summary>
    public readonly IntEvent _OnStart = new();

    /// <summary>The player may knock.</summary>
    public readonly SlotModule_BonusResponseEvent _OnPlay = new();

    /// <summary>The player has knocked: the server says who is there.</summary>
    public readonly SlotModule_BonusResponseEvent _OnCallNext = new();

    public readonly SceneEvent _OnOpenDoor = new();

    public readonly DoubleEvent _OnWinPrize = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    readonly RoutineSlot _floor,
        _pick;
    SlotModule_BonusResponse _step = new();
    bool _canOpenDoor;
    int dllstate;

    public Pelgoran_BonusPlayer() => (_floor, _pick) = (new RoutineSlot(this), new RoutineSlot(this));

    /// <summary>The doors that he stands before, counted from 1.</summary>
    public int Level { get; private set; } = 1;

    /// <summary>The door that was chosen.</summary>
    public int ButtonIndex { get; set; }

    /// <summary>It is known who opens; whoever has heard it says so.</summary>
    public bool IsApiFinish { get; set; }

    /// <summary>The last step tells of doors that the player has passed.</summary>
    public bool WasCallApi { get; set; }

    /// <summary>For developers: <see cref="CallDllCheat"/> changes what it is given.</summary>
    public bool UseChear { get; set; }

    /// <summary>Who may be behind the doors that are still closed.</summary>
    public List<int> symbolID { get; private set; } = [];

    /// <summary>For each floor, those of its level; and those before the player.</summary>
    public DoorButton[] _Door { get; } = new DoorButton[TopFloor + 1];

    public DoorButton Doors => _Door[CheckFloor(Level)];

    public FloorEvents[] _Floor { get; } = [new(0), new(1), new(2), new(TopFloor)];

    public required Pelgoran_BonusParameters _BonusParameters { get; init; }

    /// <summary>Lies above the doors.</summary>
    public required SceneObject _EffectRoot { get; init; }

    /// <summary>Celebrates the suite, when its guest opens.</summary>
    public required Pelgoran_BonusSpecialEffect SpecialEffect { get; init; }

    /// <summary>Two levels share a floor; the last one has its own.</summary>
    public static int CheckFloor(int state) =>
        state switch
        {
            1 or 2 => 0,
            3 or 4 => 1,
            5 or 6 => 2,
            _ => TopFloor,
        };

    /// <summary>Takes the lift up to where the player was, if he has ridden before.</summary>
    public void InitState(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("bg_script") is { } step)
            InitState(step.Whole("state") + 1);
    }

    public void InitState(int state)
    {
        Level = Math.Min(state, PelgoranSheet.Doors.Length);
        SetFloorSymbolID();
        foreach (var floor in _Floor[..(CheckFloor(Level) + 1)])
            floor._OnStart.Raise(_step);
        _OnStart.Raise(Level);
    }

    /// <summary>Goes on to the doors after those of a step.</summary>
    public void InitState(SlotModule_BonusResponse step) => InitState(step.BonusChooseData.State + (WasCallApi ? 1 : 0));

    /// <summary>Writes how many bets the guests of this level bring, and puts their lights out.</summary>
    public void TimesTextInit()
    {
        CloseSymbolWinAni();
        _BonusParameters.TimesTextInit(Level);
    }

    public void CloseSymbolWinAni() => _BonusParameters.CloseSymbolWinAni();

    /// <summary>Who may be behind the doors of this level.</summary>
    public void SetFloorSymbolID() => symbolID = [.. PelgoranSheet.Doors[Level - 1].Select(static door => door.Id)];

    /// <summary>The next doors may be knocked on.</summary>
    public void Init(SlotModule_BonusResponse step) => _floor.Start(Arrive(step));

    /// <summary>Knocks on the chosen door; once only.</summary>
    public void OpenDoor()
    {
        if (!_canOpenDoor)
            return;
        _canOpenDoor = IsApiFinish = false;
        _pick.Replace(Open());
    }

    /// <summary>Somebody else knocks for a player who does not.</summary>
    public void RandomOpenDoor()
    {
        if (_canOpenDoor)
            Doors._door.Pick(World.Chance.Pick(Doors._door.Closed));
    }

    /// <summary>Makes a ride of a step that nobody has played: the suite's guest opens on each level. It pays nothing.</summary>
    public void CallDllCheat(SlotModule_BonusResponse step)
    {
        const int last = 6;
        if (UseChear)
            step.BonusChooseData = step.BonusChooseData with
            {
                TotalWin = 1000,
                Exit = 1,
                Id = PelgoranSheet.Suite,
                Win = 1000,
                State = dllstate,
                Next = dllstate == last ? 0 : 1,
            };
        dllstate++;
    }

    /// <summary>Takes a developer to any level.</summary>
    public void PlayTestData() => InitState(World.Chance.Range(1, PelgoranSheet.Doors.Length));

    IEnumerator<Wait> Arrive(SlotModule_BonusResponse step)
    {
        _step = step;
        yield return Wait.Seconds(OpenDoorDelayTime);
        _canOpenDoor = true;
        _OnPlay.Raise(step);
        _Floor[CheckFloor(Level)]._OnStart.Raise(step);
    }

    IEnumerator<Wait> Open()
    {
        _OnCallNext.Raise(_step);
        yield return Wait.Until(() => IsApiFinish);
        var step = _step;
        WasCallApi = true;
        _OnOpenDoor.Raise();
        var (doors, guest) = (Doors._door, step.BonusChooseData.Id);
        symbolID.Remove(guest);
        yield return Wait.For(doors.Reveal(ButtonIndex, guest));
        SetSymbol(guest);
        // It is counted on the door.
        step.CurrentScore = 0;
        _OnWinPrize.Raise(step.BonusChooseData.Win);
        if (CheckFloor(Level) == TopFloor && _BonusParameters[guest].SpecialEffect is { Length: > 0 } name)
            yield return Celebrate(name);
        yield return Wait.Seconds(0.7);
        int[] others = [.. symbolID];
        World.Chance.Shuffle<int>(others);
        foreach (var (place, other) in doors.Closed.Zip(others))
            SetNoSelectSymbol(place, other);
        yield return Wait.For(doors.RevealRest(others));
        _OnStop.Raise(step);
    }

    /// <summary>Whoever lives at the top comes out of the door to the player.</summary>
    Wait Celebrate(string name)
    {
        var (guest, hasLeft) = (
            EffectPool.Instance.GetEffect(name, Doors._button[ButtonIndex].Owner, SpecialEffect._SpecialEffectRoot),
            false
        );
        guest.OnStopEffect.Add(_ => hasLeft = true);
        EffectPool.Instance.PlayEffect(guest, _DespawnDelayTime, ButtonIndex);
        SpecialEffect.Play(guest);
        return Wait.Until(() => hasLeft);
    }

    /// <summary>What is seen behind the chosen door.</summary>
    void SetSymbol(int guest) => Show(ButtonIndex, guest, isChosen: true);

    /// <summary>And behind one of the others.</summary>
    void SetNoSelectSymbol(int place, int guest) => Show(place, guest, isChosen: false);

    void Show(int place, int guest, bool isChosen)
    {
        var name = _BonusParameters[guest].EffectOf(CheckFloor(Level), isChosen);
        if (name.Length > 0)
            EffectPool.Instance.PlayEffect(
                EffectPool.Instance.GetEffect(name, Doors._button[place].Owner, _EffectRoot),
                _DespawnDelayTime,
                place
            );
    }
}

/// <summary>Counts a prize where it was won, and into the round.</summary>
public sealed class Pelgoran_BonusDynamicEffectPlayer : Component
{
    /// <summary>Where the next prize is counted.</summary>
    public required SceneObject Transform { get; set; }

    /// <summary>Set, the amount moves with the place where it is counted.</summary>
    public bool _AttachChild;

    public float Speed { get; set; } = 1;

    public string EffectName { get; set; } = "";

    public readonly DoubleEvent _Play = new();

    public void Play(double value)
    {
        var effect = GetEffect(EffectName, Transform, _AttachChild);
        effect?.Boost = Speed;
        if (GameProxy.Instance.SlotModule_BonusGameResponse is { } step)
            step.CurrentScore += Math.Round(value, MidpointRounding.ToEven);
        _Play.Raise(value);
        if (effect is null)
            return;
        effect.Play(value);
        if (effect.Get<Pelgoran_BonusEffectStop>() is { } zero)
            (zero.Amount.Owner.Active, zero.Nothing.Owner.Active) = (value != 0, value == 0);
    }

    /// <summary>Null where the scene has no effect of that name, or one that counts nothing.</summary>
    public DynamicEffect? GetEffect(string effectName, SceneObject transform, bool attachChild) =>
        (
            !EffectPool.Instance.Has(effectName) ? null
            : attachChild ? EffectPool.Instance.GetEffect(effectName, Vector3.Zero, Quaternion.Identity, transform)
            : EffectPool.Instance.GetEffect(effectName, transform, Owner)
        ) as DynamicEffect;
}

/// <summary>Where nothing was won, there is nothing to look at for long.</summary>
public sealed class Pelgoran_BonusEffectStop : Component
{
    public required DynamicEffect dynamicEffect { get; init; }

    public required Label Amount { get; init; }

    /// <summary>Is seen in place of an amount of 0.</summary>
    public required Label Nothing { get; init; }

    public void PlayEffectStop()
    {
        if (Nothing.Owner.Active)
            dynamicEffect.End();
    }
}

/// <summary>Brings an effect from where it began to the middle of its stage: quickly at first, then ever more slowly.</summary>
public sealed class Pelgoran_BonusSpecialEffect : Component
{
    /// <summary>So far below its door the effect sets out.</summary>
    const float Step = 40;

    /// <summary>In a sixtieth of a second it goes this share of the way that is left.</summary>
    public float _Speed;

    public required float _DelayTime,
        _RunEffectTime;

    /// <summary>The stage, on which the effect lies.</summary>
    public required SceneObject _SpecialEffectRoot { get; init; }

    /// <summary>What is on its way.</summary>
    public SceneObject? _SpecialEffect { get; private set; }

    public void Play(Effect effect) => Run(Move(_SpecialEffect = effect.Owner));

    IEnumerator<Wait> Move(SceneObject guest)
    {
        yield return Wait.Seconds(_DelayTime);
        guest.AnchoredPosition -= new Vector2(0, Step);
        _SpecialEffectRoot.AnchoredPosition = Vector2.Zero;
        for (var time = 0.0; time < _RunEffectTime; )
        {
            time += Clock.Delta;
            var left = MathF.Pow(1 - Math.Clamp(_Speed, 0, 1), 60 * (float)Clock.Delta);
            guest.AnchoredPosition = Vector2.Lerp(_SpecialEffectRoot.AnchoredPosition, guest.AnchoredPosition, left);
            yield return Wait.Frame;
        }

        _SpecialEffect = null;
    }
}

/// <summary>Who lives behind the doors of a level, and how many bets each of them brings. Whoever has opened is lit.</summary>
public sealed class Pelgoran_BonusParameters : Component
{
    readonly Dictionary<int, SceneObject> _symbolWinLight = [];

    public required Func<int, Sprite> Picture { get; init; }

    public required Pelgoran_SymbolIdentity[] Symbol { get; init; }

    /// <summary>One for each level, in the order of its guests.</summary>
    public TimesArray[] Times { get; } =
    [.. PelgoranSheet.Doors.Select(static doors => new TimesArray([.. doors.Select(static door => door.Bets)]))];

    public Pelgoran_SymbolIdentity this[int id] => Array.Find(Symbol, identity => identity.ResultID == id)!;

    public void TimesTextInit(int level)
    {
        _symbolWinLight.Clear();
        foreach (var old in Owner.Children.ToArray())
            old.Destroy();
        var guests = PelgoranSheet.Doors[level - 1].Zip(Times[level - 1].times, static (door, times) => (door.Id, Times: times));
        (int Id, int Times)[] paying = [.. guests.Where(static guest => guest.Times > 0)];
        foreach (var (place, (id, bets)) in paying.Index())
        {
            var item = Owner.Child("Guest").At((place - (paying.Length - 1) / 2f) * 156, 0, 148, 56);
            item.Glow("Light", 200, 130, Palette.Of(0xFFE08A));
            _symbolWinLight[id] = item.FindObject("Light")!;
            _symbolWinLight[id].Active = false;
            item.Child("Picture").At(-36, 2, 64, 64).Draw(Picture(id));
            item.Child("Times").At(32, 0, 76, 40).Write($"X{bets}", Styles.Golden.Sized(28));
        }
    }

    public void ShowSymbolWin(int id)
    {
        if (!_symbolWinLight.TryGetValue(id, out var light))
            return;
        light.Active = true;
        Run(Motions.Pulse(0.25f).Over(light.Parent!, 0.6));
    }

    /// <summary>Nobody is lit any more.</summary>
    public void CloseSymbolWinAni()
    {
        foreach (var light in _symbolWinLight.Values)
            light.Active = false;
    }
}

/// <summary>Up to the next doors, or out of the house.</summary>
public sealed class Pelgoran_BonusNextPlayer : BonusNextPlayer
{
    /// <summary>The ride has ended in the suite.</summary>
    public readonly SceneEvent _OnAniEnd = new();

    public void SetAniEnd(SlotModule_BonusResponse step)
    {
        if (step.BonusChooseData is { Id: PelgoranSheet.Suite, State: var level } && level == PelgoranSheet.Doors.Length)
            _OnAniEnd.Raise();
    }

    protected override void Tell(SlotModule_BonusResponse response)
    {
        base.Tell(response);
        if (response.BonusChooseData.Next < 1)
            SetAniEnd(response);
    }

    protected override void Count() { }
}

/// <summary>What the head of the game shows: the bet, and all that was won until now.</summary>
public sealed class Pelgoran_BonusGameInit : Component
{
    public readonly StringEvent _OnBetText = new();

    public readonly DoubleEvent _OnTotalText = new();

    public void Init(SlotModule_BonusResponse step)
    {
        _OnBetText.Raise(step.Bet.ToString("N0"));
        _OnTotalText.Raise(GameProxy.Instance.FeatureGameWin + step.TotalScore);
    }
}

/// <summary>The higher the ride went, the sooner its win is counted.</summary>
public sealed class Pelgoran_BonusFeatureGameFinish : Component
{
    public required float _BrundokDelayTime,
        _TelvarisDelayTime;

    public readonly SceneEvent _OnFinish = new();

    public void DespawnTotalWinText() => Run(Finish());

    IEnumerator<Wait> Finish()
    {
        var state = GameProxy.Instance.SlotModule_BonusGameResponse!.BonusChooseData.State;
        yield return Wait.Seconds(
            state <= 5 ? _BrundokDelayTime
            : state == 6 ? _TelvarisDelayTime
            : 0
        );
        _OnFinish.Raise();
    }
}

/// <summary>Says which way leads out of the hall: to the roof or to the rooms.</summary>
public sealed class PelgoranFeatureGameTrigger : Component
{
    public readonly SceneEvent _ShowFreeGameChangeEffect = new(),
        _ShowBonusGameChangeEffect = new();

    public void ShowChangeSceneEffect()
    {
        if (GameProxy.Instance.ShownResponse is not { } response || response.FeatureGameResultIndex >= response.FeatureGameResult.Length)
            return;
        (
            response.FeatureGameResult[response.FeatureGameResultIndex].FeatureID > 1
                ? _ShowBonusGameChangeEffect
                : _ShowFreeGameChangeEffect
        ).Raise();
    }
}

/// <summary>Counts whole seconds down for a player who takes his time.</summary>
public sealed class Pelgoran_CountDownTimer : Component
{
    /// <summary>How the seconds that are left are written; with more than one number, as hours, minutes and seconds.</summary>
    public string _format = "{0:D2}:{1:D2}:{2:D2}";

    /// <summary>The clock hangs on a board of its own, which <see cref="TimerStop"/> puts away.</summary>
    public Label? _timerText { get; init; }

    /// <summary>The time begins; another second is left, though some whole minutes are passed over; and the time is up.</summary>
    public readonly SceneEvent _OnPlay = new(),
        _OnTimer = new(),
        _OnStop = new();

    readonly RoutineSlot _count;
    int _time;

    public Pelgoran_CountDownTimer() => _count = new RoutineSlot(this);

    public int CountDownTime { get; set; }

    /// <summary>The time ends, or has ended, without anybody being told.</summary>
    public bool IsPass { get; set; }

    /// <summary>The seconds that are still there.</summary>
    public int Left { get; private set; }

    public void Play()
    {
        if (_count.IsRunning || CountDownTime < 1)
            return;
        IsPass = false;
        _count.Start(Count());
    }

    /// <summary>Counts from the beginning, also while it counts.</summary>
    public void TimeStart()
    {
        _count.Stop();
        Play();
    }

    /// <summary>The time is up as soon as a second of it has gone, and nobody needs to see the clock.</summary>
    public void TimerStop()
    {
        _time = 0;
        _timerText?.Owner.Parent!.Active = false;
    }

    /// <summary>The time does not matter any more. What the clock shows stays.</summary>
    public void TimerPass() => (_time, IsPass) = (0, true);

    /// <summary>Ends the countdown at once, where one runs.</summary>
    public void TimerKill()
    {
        if (!_count.IsRunning)
            return;
        _count.Stop();
        TimerPass();
    }

    /// <summary>Nothing is counted any more; the next time it is so many seconds.</summary>
    public void TimeReset(int sec)
    {
        _count.Stop();
        CountDownTime = sec;
    }

    IEnumerator<Wait> Count()
    {
        _timerText?.Owner.Parent!.Active = true;
        _OnPlay.Raise();
        (_time, var start, var heard) = (CountDownTime, Clock.Real, 0);
        for (var left = _time; left >= 0; left = Now())
        {
            Left = left;
            _timerText?.Text = Written(left);
            if (left % 60 is var second && second != heard)
            {
                _OnTimer.Raise();
                heard = second < heard ? 0 : second;
            }

            yield return Wait.Until(() => Now() != Left);
        }

        _count.Stop();
        if (!IsPass)
            _OnStop.Raise();

        int Now() => _time - (int)(Clock.Real - start);
    }

    string Written(int seconds) =>
        _format.Contains("{1")
            ? string.Format(System.Globalization.CultureInfo.InvariantCulture, _format, seconds / 3600, seconds / 60 % 60, seconds % 60)
            : string.Format(System.Globalization.CultureInfo.InvariantCulture, _format, seconds);
}

/// <summary>The whole house rings, and the reels keep silent meanwhile.</summary>
public sealed class Pelgoran_KindOfKindPlayAudio : KindOfKindHitPlayer
{
    public Pelgoran_KindOfKindPlayAudio()
    {
        _DespawnDelayTime = 0.016f;
        OnStart.To(static _ => CheckReelAudioEnable(false));
        OnStop.To(static _ => CheckReelAudioEnable(true));
    }

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent OnStart => _OnStart;

    public SlotModule_SlotsResponseEvent OnStop => _OnStop;

    public SlotModule_SlotsResponseEvent OnPass => _OnPass;

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effectRoot;
        init => _effectRoot = value;
    }

    /// <inheritdoc cref="KindOfKindHitPlayer._effectDelayTime"/>
    public float _DespawnDelayTime
    {
        get => _effectDelayTime;
        set => _effectDelayTime = value;
    }

    /// <summary>Takes out what strikes a symbol, without playing it.</summary>
    public Effect? PlayEffect(SlotModule_Symbol symbol) => Effects.Take(symbol, static identity => identity.HitEffectName);

    public static void CheckReelAudioEnable(bool check)
    {
        foreach (var reel in Machine.SlotModule_Reels)
            reel.Get<ReelStopAudioPlayer>()?.Enabled = check;
    }
}

/// <summary>Whatever the bellboys have touched is wild, also where the window is looked at later.</summary>
public sealed class Pelgoran_ResetRank : SpinStep
{
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.Cells(Scheme.Symbol_Change))
            response.WindowSymbolAndAttachementRanks[cell].Rank = SlotModule_SymbolRank.WildAll;
        return null;
    }
}
