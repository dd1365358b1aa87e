using Zelk.Sheets;

namespace SlotModule;

/// <summary>A spark on its way: head first, and straight to its goal.</summary>
public sealed class Selquin2FireMobileProcess : AnimationEffect, IFrame
{
    const float FramesInSecond = 60;

    /// <summary>The picture looks up, and a little to the left.</summary>
    const float Tilt = 84;

    /// <summary>So many frames a flight takes, near or far.</summary>
    public float _FlyProportion = 1;

    float _speed;

    public SceneObject? TargerRoot { get; private set; }

    public bool HasArrived { get; private set; }

    public void Initial(SceneObject target)
    {
        (TargerRoot, HasArrived) = (target, false);
        (Owner.Angle, _speed) = (CheckAngle(), CheckSpeed());
    }

    public float CheckAngle()
    {
        var way = Owner.Position - TargerRoot!.Position;
        var length = MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        var angle = length == 0 ? 0 : MathF.Acos(way.X / length) * 180 / MathF.PI;
        return (way.Y < 0 ? -angle : angle) + Tilt;
    }

    public float CheckSpeed() => Vector3.Distance(Owner.Position, TargerRoot!.Position) / _FlyProportion;

    public void EachFrame()
    {
        if (TargerRoot is not { } target || HasArrived)
            return;
        var (way, step) = (target.Position - Owner.Position, _speed * (float)Clock.Delta * FramesInSecond);
        HasArrived = way.Length() <= step;
        Owner.Position = HasArrived ? target.Position : Owner.Position + way / way.Length() * step;
    }

    public override void OnDespawn()
    {
        (TargerRoot, Owner.Angle) = (null, 0);
        base.OnDespawn();
    }
}

/// <summary>Sends sparks: from scatters to the ember, and from ware to its jar.</summary>
public sealed class Selquin2FirePlayer : Component
{
    /// <summary>A spark on its way.</summary>
    public string _FireEffectName = "";

    int _flying;

    /// <summary>A spark has reached a jar or a lid: with that, and the cell from which it came.</summary>
    public readonly ObjectIntMoveEvent _OnSpFireStop = new();

    public SlotModule_SymbolRank _targerRank = SlotModule_SymbolRank.ScatterA;

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>Where sparks belong that fly to a jar or a lid.</summary>
    public required SceneObject _SpEffectRoot { get; init; }

    /// <summary>Where the ember lies, to which sparks fly.</summary>
    public required SceneObject _EndRoot { get; init; }

    /// <summary>A spark leaves for the ember, or for a jar.</summary>
    public readonly SceneEvent _OnAudio = new(),
        _OnSpAudio = new();

    /// <summary>A scatter has reached the ember; and no more are on their way there.</summary>
    public readonly SceneEvent _OnScatterFireStop = new(),
        _OnFireEffectStop = new();

    /// <summary>A reel has stopped.</summary>
    public void PlayHint(int orderIndex) => Run(Hint(orderIndex));

    /// <summary>Sends one spark from a cell of the window.</summary>
    public void SpecialPlayHint(SceneObject endRoot, int symbolIndex) => Run(FlyTo(endRoot, symbolIndex));

    /// <summary>Tells when all that are on their way to the ember have reached it.</summary>
    public void CheckEffectRoot() => Run(AwaitFires());

    IEnumerator<Wait> Hint(int orderIndex)
    {
        yield return Wait.Seconds(0.016); // the reel lies as it has stopped
        var reel = SlotsMachine.Instance.ReelsInOrder[orderIndex];
        foreach (var (row, symbol) in reel.GetWindowSymbols().Index())
            if (
                symbol.Rank == _targerRank
                && Selquin2GameController.IsCanWin(reel.Place * SlotsMachine.Instance.SlotModule_WindowRowCount + row)
            )
                Run(FlyToEmber(symbol.Owner));
    }

    IEnumerator<Wait> AwaitFires()
    {
        yield return Wait.Until(() => _flying == 0);
        _OnFireEffectStop.Raise();
    }

    IEnumerator<Wait> FlyToEmber(SceneObject from)
    {
        _flying++;
        yield return Wait.For(Fly(from, _EndRoot, _EffectRoot, _OnAudio));
        _flying--;
        _OnScatterFireStop.Raise();
    }

    IEnumerator<Wait> FlyTo(SceneObject endRoot, int symbolIndex)
    {
        yield return Wait.For(Fly(SlotsMachine.Instance.SymbolAt(symbolIndex).Owner, endRoot, _SpEffectRoot, _OnSpAudio));
        _OnSpFireStop.Raise(endRoot, symbolIndex);
    }

    IEnumerator<Wait> Fly(SceneObject from, SceneObject to, SceneObject root, SceneEvent leaves)
    {
        if (EffectPool.Instance.GetEffect(_FireEffectName, from, root) is not Selquin2FireMobileProcess fire)
            yield break;
        fire.Initial(to);
        leaves.Raise();
        fire.Play();
        yield return Wait.Until(() => fire.HasArrived);
        fire.Despawn();
    }
}

/// <summary>The fire that a symbol turns to ware in.</summary>
public readonly record struct Selquin2ChangeEffectData(SlotModule_SymbolRank _rank, string _effectName);

/// <summary>
/// The dragon breathes, and what he breathes on becomes ware; where a lid comes with it, that falls from above.
/// </summary>
public sealed class Selquin2ChangePlayer : SymbolModifier
{
    /// <summary>A cell cools down as ware; or a lid comes to lie on it, by its <see cref="Type"/>.</summary>
    public const string Change = "Change",
        Crown = "Crown",
        Type = "Type";

    readonly List<AnimationEffect> _effectList = [];
    readonly CellEffects _flames = new();
    readonly RoutineSlot _breath;

    public Selquin2ChangePlayer()
    {
        _breath = new RoutineSlot(this);
        (SchemeType, HasOtherEffect, delayTime, ReelPause) = (Scheme.Symbol_Change, true, 0.05f, 0.05f);
        _OnEffectStart.To(_ =>
        {
            _effectList.Clear();
            _OnChagneDragonStart.Raise();
        });
        _OnEffectEnd.To(response =>
        {
            StopLoopEffect(response);
            _OnChange.Raise(response);
        });
    }

    /// <summary>The first cell begins to glow; one has cooled down, alone or below a lid.</summary>
    public readonly SceneEvent _OnChagneDragonStart = new(),
        _OnChagneDragonStop = new(),
        _OnChagneDragonSpStop = new();

    /// <summary>All cells glow together.</summary>
    public readonly SceneEvent _OnChagneDragonLoop = new();

    /// <summary>Each fire knows what it leaves behind.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnChange = new();

    /// <summary>Until all cells glow together, and so long they do.</summary>
    public float _BeforeLoopSeconds,
        _LoopSeconds;

    /// <summary>So long the dragon draws his breath; and so long the ware is looked at in the end.</summary>
    public float _DragonLoopSeconds,
        _EndSeconds;

    /// <summary>The script that marks the cells, and the one with which they change.</summary>
    public int _ResponseDllIndex,
        _DllIndex = 1;

    public required Selquin2ChangeEffectData[] _ChangeEffectData { get; init; }

    /// <summary>His breath. The first cell glows when it tells by its <see cref="Effect.OnAnimationEnd"/> that it has passed.</summary>
    public string _DragonEffectName = "";

    /// <summary>Where he breathes; over the cells, unless it is set.</summary>
    public SceneObject? _DragonEffectRoot
    {
        get => field ?? _EffectRoot;
        init;
    }

    public required Selquin2GameController Controller { get; init; }

    /// <summary>The dragon draws his breath; and he has.</summary>
    public readonly SceneEvent _OnDragonStart = new();

    public readonly SlotModule_SlotsResponseEvent _OnDragonStop = new();

    /// <summary>Without a cell to breathe on, he is done at once.</summary>
    public void DragonPlay(SlotModule_SlotsResponse response)
    {
        if (CellsOf(response).Length == 0)
        {
            _OnDragonStop.Raise(response);
            return;
        }

        Controller.SpShowFire();
        Controller.IsDragonPlay = true;
        _OnDragonStart.Raise();
        _breath.Replace(DrawBreath(response));
    }

    public override void StopCoro()
    {
        _breath.Stop();
        base.StopCoro();
    }

    IEnumerator<Wait> DrawBreath(SlotModule_SlotsResponse response)
    {
        yield return Pause(_DragonLoopSeconds);
        _OnDragonStop.Raise(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } change ? LookAt(change) : null;

    IEnumerator<Wait> LookAt(IEnumerator<Wait> change)
    {
        yield return OtherEffect;
        if (Controller is { IsDragonPlay: true } && !Machine.Skip)
            yield return Breathe();
        yield return Wait.For(change);
        // Nothing burns in front of what has won.
        if (Machine.Skip)
            _flames.EndAll();
        yield return Pause(_EndSeconds);
    }

    Wait Breathe()
    {
        var (breath, hasPassed) = (EffectPool.Instance.GetEffect(_DragonEffectName, _DragonEffectRoot!, _DragonEffectRoot), false);
        breath.OnAnimationEnd.Add(() => hasPassed = true);
        breath.OnStop.Add(() => hasPassed = true);
        _flames.Play(breath);
        return Wait.Until(() => hasPassed || Machine.Skip);
    }

    /// <summary>Tells each fire what it leaves behind.</summary>
    public void StopLoopEffect(SlotModule_SlotsResponse response)
    {
        var data = Selquin2GameData.Instance.SpData.FirstOrDefault();
        int[] cells = data?.Cells ?? [];
        if (cells.Length == 0)
            Debug.LogError("[Selquin2] ChangePLayer ChangePos == null");
        foreach (var effect in _effectList)
        {
            var told = cells.ElementAtOrDefault(effect.Zorder);
            if (told <= 0)
            {
                effect.End(); // it would burn for ever
                continue;
            }

            effect.Animator.Set(Type, told == 1 ? data!.change_obj : data!.crown_type);
            effect.Animator.Trigger(told == 1 ? Change : Crown);
        }
    }

    protected override bool IsMarked(SlotModule_SlotsResponse response) => response.DllIndex == _DllIndex && CellsOf(response).Length > 0;

    protected override int[] CellsOf(SlotModule_SlotsResponse response) => response.Cells(SchemeType, _ResponseDllIndex);

    protected override IEnumerator<Wait> Linger()
    {
        if (_BeforeLoopSeconds > 0)
            yield return Pause(_BeforeLoopSeconds);
        _OnChagneDragonLoop.Raise();
        yield return Pause(_LoopSeconds);
    }

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell)
    {
        var rank = Machine.SymbolAt(cell).Rank;
        return (response.Becomes(cell), Array.Find(_ChangeEffectData, entry => entry._rank == rank)._effectName ?? "");
    }

    protected override void Begin(Effect effect, int cell)
    {
        _effectList.Add((AnimationEffect)effect);
        if (effect.Get<Selquin2AnimationEvents>() is not { } cues)
            return;
        cues._OnNormal.Add(_OnChagneDragonStop.Raise);
        cues._OnSp.Add(_OnChagneDragonSpStop.Raise);
        effect.OnStopEffect.Add(_ =>
        {
            cues._OnNormal.RemoveAll();
            cues._OnSp.RemoveAll();
        });
    }
}

/// <summary>Tells when ware has cooled down, and when a lid has come to lie on it.</summary>
public sealed class Selquin2AnimationEvents : Component
{
    public readonly SceneEvent _OnNormal = new(),
        _OnSp = new();

    /// <summary>On the lid, what it brings.</summary>
    public required Label Times { get; init; }

    public void NormalAudioPlay() => _OnNormal.Raise();

    public void SpAudioPlay() => _OnSp.Raise();

    public void ShowType()
    {
        var type = Get<StateMachine>()!.GetInt(Selquin2ChangePlayer.Type);
        var lids = Selquin2GameController.GameParameter.Magnification[PlayerProxy.Instance.BetLevel]._magnification;
        Times.Text = type > 0 && type <= lids.Length ? $"×{lids[type - 1]}" : "";
    }
}

/// <summary>How the treasure of one jar is celebrated.</summary>
/// <param name="type">As the server tells it.</param>
/// <param name="arrayIndex">The jar's place on the shelves.</param>
/// <param name="key">Of the words on its banner.</param>
public sealed record Selquin2SpecialPayResultData(int type, int arrayIndex, string key, AudioClip _Clip)
{
    public readonly SceneEvent _OnPlay = new();
}

/// <summary>Pays a lid, fills the jar of the new ware, and pays that too when it is full.</summary>
public sealed class Selquin2SpecialPayResultPlayer : PrizeStep
{
    readonly CellEffects _effects = new(),
        _banner = new();
    readonly Underway _flying = new();
    readonly HashSet<int> _shot = [];
    KindOfKindEffect? _KindOfKindEffect;
    bool _isNotNullPlay;

    /// <summary>What was too much for each jar in this game; -1 for those to which nothing came.</summary>
    int[] _RedundantCounts = [];

    /// <summary>So often the symbols flash that have brought a lid's prize, and a jar's.</summary>
    public int _CrownTime,
        _JpTime;

    /// <summary>At the end of a lid, and of what was collected; before a full jar's banner, and after it.</summary>
    public float _CrownStopDelayTime,
        _JpCollectDelayTime,
        _JpStartWinDelayTime,
        _JpWinTime;

    /// <summary>The banner of a full jar.</summary>
    public string _BigWinEffectName = "";

    /// <summary>Holds the banner; the same as all other effects, unless it is set.</summary>
    public SceneObject _BigWinEffectRoot
    {
        get => _banner.Root ??= _effectRoot;
        init => _banner.Root = value;
    }

    /// <summary>With what a lid brings, and with what a jar does.</summary>
    public DoubleEvent _OnWin => _OnPlayerPrize;

    public required Selquin2GameController Controller { get; init; }

    /// <summary>A spark is to fly: with its goal, and the cell that it leaves. Whoever sends it calls <see cref="Land"/>.</summary>
    public readonly ObjectIntMoveEvent _OnJpFireShot = new();

    public required Selquin2SpecialPayResultData[] _Data { get; init; }

    public required SceneObject _effectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>A lid pays; a jar cools down, because it was not filled.</summary>
    public readonly SceneEvent _OnLid = new(),
        _OnNotFull = new();

    /// <summary>Lids or jars begin; and each flash of what has won.</summary>
    public readonly SceneEvent _OnPayResultLine = new(),
        _OnPayResultWin = new();

    /// <summary>Which of the scripts that tell anything is paid, unless the prizes are in another one.</summary>
    public int _SpDataIndex;

    static List<Selquin2SpData> All => Selquin2GameData.Instance.SpData;

    Selquin2SpData? Told => All.Find(static data => data.crown_win > 0 || data.jp_win > 0) ?? All.ElementAtOrDefault(_SpDataIndex);

    /// <summary>What lies on the cells may be told with one window, and what it pays with the other.</summary>
    static int[] Ware => All.Find(static data => Array.Exists(data.change_pos, static cell => cell > 0))?.Cells ?? [];

    static bool IsInMainGame => RandEngineProxy.Instance.GameSlotType == SlotType.MainGame;

    /// <summary>The jars say what they bring in this game.</summary>
    public void SetCurrentJpScore() => Controller.SetCollectJpScore(Told?.jp_cur_score ?? []);

    /// <summary>The jars' amounts change again, when the dragon has had his say.</summary>
    public void ResetJpRandomScore()
    {
        if (IsInMainGame && !Controller.IsDragonPlay)
            return;
        Controller.JpUpdate();
        if (IsInMainGame)
            Controller.IsDragonPlay = false;
    }

    /// <summary>All jars are empty.</summary>
    public void InitialCollectItem() => Controller.InitialCollectItem();

    /// <summary>The spark of a cell has arrived.</summary>
    public void Land(int cell) => _shot.Remove(cell);

    /// <summary>A jar that was not filled has cooled down.</summary>
    public void StopNotNullPlay() => _isNotNullPlay = true;

    /// <summary>Nobody hears any more when the last banner leaves.</summary>
    public void OnDespawn() => _KindOfKindEffect?.OnEffectStop.RemoveAll();

    /// <summary>A jackpot marks both windows; ware and lids lie in the second one.</summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && response.Has(Scheme.Score) && All.Exists(static data => data.Brings) && Told is { } data
            ? Pay(response, data, Ware)
            : null;

    /// <summary>A window that may have won, but brought nothing here, has been looked at.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Score) ? _OnStop : _OnPass;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response, Selquin2SpData data, int[] cells)
    {
        _RedundantCounts = [];
        SetCurrentJpScore();
        if (data.crown_win > 0)
            yield return Wait.For(PayLid(response, data, cells));
        if (Array.Exists(cells, static cell => cell > 0))
            yield return Wait.For(Collect(cells));
        if (data.jp_win > 0)
        {
            yield return Wait.For(PayJar(response, data, cells));
            if (IsInMainGame)
                InitialCollectItem();
        }

        if (IsInMainGame && Controller.IsDragonPlay)
            Controller.ResetScatterCount();
        ResetJpRandomScore();
    }

    Wait Shoot(SceneObject goal, int cell)
    {
        if (_OnJpFireShot.IsHeard)
            _shot.Add(cell);
        _OnJpFireShot.Raise(goal, cell);
        return Wait.Until(() => !_shot.Contains(cell));
    }

    Wait Cool(SlotModule_SymbolRank rank)
    {
        _isNotNullPlay = false;
        _OnNotFull.Raise();
        Controller.SetCollectAniSetTrigger(rank, Selquin2CollectItem.NotFull);
        var start = Clock.Now;
        return Wait.Until(() => _isNotNullPlay || Machine.Skip && Clock.Now - start > 0.3);
    }

    IEnumerator<Wait> PayLid(SlotModule_SlotsResponse response, Selquin2SpData data, int[] told)
    {
        int[] cells = [.. Selquin2GameController.GameParameter.SpSymbolIndex.Where(cell => told.ElementAtOrDefault(cell) == 2).Order()];
        _OnPayResultLine.Raise();
        foreach (var cell in cells)
            _effects.Play(cell, static identity => identity.HitEffectName);
        if (Controller._redeemItems.ElementAtOrDefault(data.crown_type - 1) is { } lid)
        {
            foreach (var cell in cells)
                yield return Shoot(lid.Owner, cell);
            EffectPool.Instance.GetEffect(Effects.CoinBurst, lid.Owner, _effectRoot).Play();
        }

        _OnLid.Raise();
        Controller.PlayRedeemWinAni(data.crown_type - 1, true);
        Win(response, data.crown_win);
        yield return Wait.For(Flash(cells, _CrownTime));
        Controller.PlayRedeemWinAni(data.crown_type - 1, false);
        yield return Pause(_CrownStopDelayTime);
    }

    /// <summary>Whoever hurries sees it once, and not to its end.</summary>
    IEnumerator<Wait> Flash(int[] cells, int times)
    {
        for (var time = 0; time < times && (time == 0 || !Machine.Skip); time++)
        {
            _OnPayResultWin.Raise();
            foreach (var cell in cells)
                _effects.Play(cell, static identity => identity.WinEffectName);
            yield return Seen(_effects);
            _effects.EndAll();
        }
    }

    /// <summary>The place of the jar that collects what lies in a cell; -1 for none.</summary>
    int JarOf(int cell) => Array.FindIndex(Controller.GetCollectRanks(), rank => (rank & Machine.SymbolAt(cell).Rank) != 0);

    /// <summary>All jars have come up to what is in them.</summary>
    bool AreFilled => Array.TrueForAll(Controller.GetCollectRanks(), Controller.CheckCollectFinish);

    IEnumerator<Wait> Collect(int[] cells)
    {
        _OnPayResultLine.Raise();
        int[] jars = [.. cells.Select((told, cell) => told > 0 ? JarOf(cell) : -1)];
        int[] totals =
        [
            .. Controller.GetCollectCounts().Select((count, jar) => jars.Contains(jar) ? count + jars.Count(own => own == jar) : -1),
        ];
        _RedundantCounts = [.. totals.Select(static total => total < 0 ? -1 : Math.Max(0, total - Selquin2Sheet.JarHolds))];
        foreach (var (cell, jar) in jars.Index())
        {
            if (jar < 0)
                continue;
            Run(Fill(jar, cell, _flying.Begin()));
            yield return Pause(0.07, atLeast: 0.02);
        }

        yield return Wait.Until(() => _flying.IsOver && AreFilled);
        if (IsInMainGame && Array.Exists(totals, static total => total is >= 0 and < Selquin2Sheet.JarHolds))
        {
            yield return Cool(Controller.GetCollectRanks()[Array.FindLastIndex(totals, static total => total >= 0)]);
            InitialCollectItem();
        }

        yield return Pause(_JpCollectDelayTime);
    }

    /// <summary>The ware is struck, and its spark leaves. From a closed place none does, but its ware counts.</summary>
    IEnumerator<Wait> Fill(int jar, int cell, Action landed)
    {
        if (Selquin2GameController.IsCanWin(cell))
        {
            _effects.Play(cell, static identity => identity.HitEffectName);
            yield return Pause(0.2);
            yield return Shoot(Controller.GetCollectRanksTransform()[jar], cell);
        }

        Controller.SetCollectBarValue(
            Controller.GetCollectRanks()[jar],
            Math.Min(Controller.GetCollectCounts()[jar] + 1, Selquin2Sheet.JarHolds)
        );
        landed();
    }

    /// <summary>At the machine all ware of the window flashes with it; in the free games, what has just come into the jar.</summary>
    IEnumerator<Wait> PayJar(SlotModule_SlotsResponse response, Selquin2SpData data, int[] cells)
    {
        var own = Array.Find(_Data, entry => entry.type == data.jp_type);
        var place = own?.arrayIndex ?? -1;
        Controller.PlayCollectWinAni(place, true);
        own?._OnPlay.Raise();
        if (Controller.GetCollectRanksTransform().ElementAtOrDefault(place) is { } jar)
            EffectPool.Instance.GetEffect(Effects.CoinBurst, jar, _effectRoot).Play();
        yield return Wait.For(
            Flash(
                [
                    .. Enumerable
                        .Range(0, Machine.Sheet.Cells)
                        .Where(cell =>
                            (IsInMainGame || cells.ElementAtOrDefault(cell) > 0)
                            && JarOf(cell) >= 0
                            && Selquin2GameController.IsCanWin(cell)
                        ),
                ],
                _JpTime
            )
        );
        yield return Pause(_JpStartWinDelayTime);
        var banner = Announce(data, own);
        Win(response, data.jp_win);
        yield return banner;
        OnDespawn();
        yield return Pause(_JpWinTime);
        Controller.PlayCollectWinAni(place, false);
        // What was too much for a jar begins the next one.
        foreach (var (full, left) in _RedundantCounts.Index())
        {
            if (left < 0)
                continue;
            Controller.InitialCollectItem(full);
            if (left > 0)
                Controller.SetCollectBarValue(Controller.GetCollectRanks()[full], left);
        }

        yield return Wait.Until(() => AreFilled);
    }

    Wait Announce(Selquin2SpData data, Selquin2SpecialPayResultData? own)
    {
        var rank = Controller.GetCollectRanks().ElementAtOrDefault(own?.arrayIndex ?? -1);
        _KindOfKindEffect =
            _banner.Take(_BigWinEffectName, _BigWinEffectRoot, Machine.SlotModule_SymbolIdentities.GetValueOrDefault(rank)?.Sprite)
            as KindOfKindEffect;
        if (_KindOfKindEffect is not { } banner)
            return Wait.Until(static () => true);
        (banner.KeyString, banner.Score, banner.AudioSource.Clip) = (own?.key ?? "", data.jp_win, own?._Clip);
        return banner.PlayAmong(_banner);
    }
}
