namespace SlotModule;

/// <summary>
/// A column that starts again: it lies over the machine's own until it has come down. Its symbols hang on one string: the
/// result near its top, what is seen near its foot, and between them what passes by.
/// </summary>
public sealed class Korvi_ReReelPlayer : Component
{
    const int Length = 10;

    const float Landing = 0.9f,
        SettleTime = 0.28f;

    /// <summary>What is left of its pace after each time that it was slowed down.</summary>
    static readonly float[] Paces = [1, 0.68f, 0.45f, 0.3f];

    StateMachine _Animator = null!;
    SlotModule_Symbol[] _Symbols = [];

    /// <summary>The column turns freely.</summary>
    public bool IsKeep { get; internal set; }

    public bool IsSpin { get; internal set; }

    /// <summary>Its engine blows upwards: so its symbols run, too, and their string is read from its other end.</summary>
    public bool ShouldRevert { get; init; }

    public required AudioSource _AudioPlayer { get; init; }

    /// <summary>The engine is throttled, both are, and the column comes down.</summary>
    public required AudioClip _FirstStopAudio { get; init; }

    public required AudioClip _ReReSpinAudio { get; init; }

    public required AudioClip _ReSpinStopAudio { get; init; }

    public readonly SceneEvent _OnLoopStart = new();

    /// <summary>The column lies still. Nobody hears of it twice.</summary>
    public readonly SceneEvent OnStop = new();

    /// <summary>The strip that passes by, and where it stands.</summary>
    public int ReelIndex { get; set; }

    public int ReelStartPos { get; set; }

    public int ReelSymbolCount { get; private set; }

    /// <summary>The higher, the longer it takes to come down.</summary>
    public int StopNum
    {
        set => _Animator.Set("StopSpeed", 2f / value);
    }

    /// <summary>How many cells pass in a second at its full speed.</summary>
    public float KeepSpeed { get; set; }

    /// <summary>What it stops on.</summary>
    public SlotModule_SymbolAndAttachementRank[] FinalSymbols
    {
        get => Read(1);
        set => Write(1, value);
    }

    /// <summary>What is seen of it.</summary>
    public SlotModule_SymbolAndAttachementRank[] FrontSymbols
    {
        get => Read(Length - 1 - ReelSymbolCount);
        set => Write(Length - 1 - ReelSymbolCount, value);
    }

    /// <summary>A cell further: what is seen next.</summary>
    public SlotModule_SymbolAndAttachementRank[] BackSymbols
    {
        get => Read(Length - 2 - ReelSymbolCount);
        set => Write(Length - 2 - ReelSymbolCount, value);
    }

    /// <summary>What follows on the result.</summary>
    public SlotModule_SymbolAndAttachementRank WindoiwTopSymbol
    {
        get => _Symbols[ReelSymbolCount + 1].SymbolAndAttachementRank;
        set => _Symbols[ReelSymbolCount + 1].SymbolAndAttachementRank = value;
    }

    static SlotsMachine Machine => SlotsMachine.Instance;

    protected override void Created()
    {
        ReelSymbolCount = Machine.SlotModule_WindowRowCount;
        var (side, cell) = (ShouldRevert ? -1 : 1, new Vector2(Owner.Size.X, Owner.Size.Y / ReelSymbolCount));
        var window = Owner.Child("Window").Fill(0, 2, 0, 2);
        window.Add(new Group { Clips = true, Rounding = 8 });
        var column = window.Child("Column").Fill();
        for (var i = 0; i < Length; i++)
        {
            var place = (ReelSymbolCount - 1) / 2f - (i - (Length - 1 - ReelSymbolCount));
            var item = column.Child($"Symbol {i}").At(0, side * place * cell.Y, cell.X, cell.Y);
            item.Add(
                new SlotModule_Symbol
                {
                    Identities = Machine.SlotModule_SymbolIdentities,
                    Image = item.Add(new Image { KeepsShape = true }),
                }
            );
        }

        GetSymbols();
        _Animator = Owner.Add(new StateMachine { Controller = Rolling(side * cell.Y), Enabled = false });
    }

    public void GetSymbols()
    {
        if (_Symbols.Length > 0)
            return;
        _Symbols = [.. Owner.FindAll<SlotModule_Symbol>(hiddenToo: true)];
        foreach (var symbol in _Symbols)
            symbol.Rank = GetNextSymbol();
    }

    public void StartSpin()
    {
        IsSpin = true;
        _Animator.ResetTrigger("StopReSpin");
        SetTrigger("StartReSpin");
    }

    public void StopSpin() => SetTrigger("StopReSpin");

    /// <summary>Starts or stops it, or slows it down by one of three steps.</summary>
    public void SetTrigger(string Trigger)
    {
        switch (Trigger)
        {
            case "FirstStop":
                Slow(1);
                FirstStopAudio();
                break;
            case "SecStop":
                Slow(2);
                ReReSpinAudio();
                break;
            case "ThirdStop":
                Slow(3);
                break;
            default:
                _Animator.Trigger(Trigger);
                break;
        }
    }

    /// <summary>For a player who has no time.</summary>
    public void Hurry() => _Animator.Speed = 2.5f;

    /// <summary>0 is its full speed.</summary>
    public void Slow(int step) => _Animator.Set("ReelSpeed", KeepSpeed * Paces[step]);

    /// <summary>Any of the plain ones.</summary>
    public SlotModule_SymbolRank GetNextSymbol() => (SlotModule_SymbolRank)(1 << RandomNum(6, 13));

    public int RandomNum(int min, int max) => World.Chance.Range(min, max);

    /// <summary>A cell has passed, and the next one of the strip enters.</summary>
    public void TurnSymbol()
    {
        var (next, rank) = RandEngineProxy.Instance.CallGetNextRoll(ReelIndex, 0, ReelStartPos, 0);
        FrontSymbols = BackSymbols;
        var entering = BackSymbols; // the groups overlap, so these have moved on by now
        entering[0].Rank = rank;
        BackSymbols = entering;
        ReelStartPos = next;
    }

    /// <inheritdoc cref="SlotModule_Symbol.Roll"/>
    public void SymbolRolling(bool isRolling)
    {
        foreach (var symbol in _Symbols)
            symbol.Roll = isRolling;
    }

    public void FirstStopAudio() => Sound(_FirstStopAudio);

    public void ReReSpinAudio()
    {
        _AudioPlayer.Stop();
        Sound(_ReReSpinAudio);
    }

    public void End() => OnStop.Raise();

    public void _InternalOnLoopStart() => _OnLoopStart.Raise();

    /// <summary>The column lies still until it is taken out again.</summary>
    internal void Rest()
    {
        IsSpin = false;
        End();
        OnStop.RemoveAll();
        _Animator.Enabled = false;
    }

    void Sound(AudioClip clip)
    {
        _AudioPlayer.Clip = clip;
        _AudioPlayer.Play();
    }

    SlotModule_SymbolAndAttachementRank[] Read(int first) =>
        [.. _Symbols.Skip(first).Take(ReelSymbolCount).Select(static symbol => symbol.SymbolAndAttachementRank)];

    void Write(int first, SlotModule_SymbolAndAttachementRank[] cells)
    {
        foreach (var (symbol, cell) in _Symbols.Skip(first).Take(ReelSymbolCount).Zip(cells))
            symbol.SymbolAndAttachementRank = cell;
    }

    /// <param name="height">Of a cell; less than nothing where the column runs upwards.</param>
    static Controller Rolling(float height)
    {
        var way = (Length - 2 - Machine.SlotModule_WindowRowCount) * height;
        return new Controller()
            .State("Idle")
            .State("ReStartSpin", new Clip(0.13f).Move("Column", Motions.Slide(0, 0, 0, 0.16f * height, Eases.Hump)))
            .State(
                "ReKeepSpin",
                new Clip(1, loops: true).Move("Column", Motions.Slide(0, 0, 0, -height, Eases.Linear)),
                "ReelSpeed",
                static () => new KorviReSpinReelState()
            )
            .State(
                "ReStopSpin",
                new Clip(Landing + SettleTime)
                    .Move("Column", Motions.Slide(0, 0, 0, -way, Eases.Linear), 0, Landing)
                    .Move("Column", Motions.Slide(0, 0, 0, -0.13f * height, static t => MathF.Sin(MathF.PI * t) * (1 - t)), Landing)
                    .At<Korvi_ReReelPlayer>(Landing, static reel => reel.Sound(reel._ReSpinStopAudio)),
                "StopSpeed",
                static () => new KorviReSpinReelState()
            )
            .State("Over")
            .On("StartReSpin", from: "Idle", to: "ReStartSpin")
            .AtEnd("ReStartSpin", "ReKeepSpin")
            .On("StopReSpin", from: "ReKeepSpin", to: "ReStopSpin")
            .AtEnd("ReStopSpin", "Over");
    }
}

/// <summary>Lets the column's symbols pass, one for each loop of its movement, and tells when it lies still.</summary>
public sealed class KorviReSpinReelState : StateBehaviour
{
    int _Turn;
    Korvi_ReReelPlayer? _ReReelPlayer;

    public override void Enter(StateMachine machine, StateInfo state)
    {
        _ReReelPlayer ??= machine.Get<Korvi_ReReelPlayer>()!;
        if (state.Name != "ReKeepSpin")
            return;
        (_Turn, _ReReelPlayer.IsKeep) = (0, true);
        _ReReelPlayer.SymbolRolling(true);
        _ReReelPlayer._InternalOnLoopStart();
    }

    public override void Update(StateMachine machine, StateInfo state)
    {
        if (state.Name != "ReKeepSpin" || (int)state.NormalizedTime <= _Turn)
            return;
        _Turn = (int)state.NormalizedTime;
        _ReReelPlayer!.TurnSymbol();
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        if (state.Name == "ReStopSpin")
        {
            _ReReelPlayer!.Rest();
            return;
        }

        _ReReelPlayer!.SymbolRolling(false);
        _ReReelPlayer.TurnSymbol();
        _ReReelPlayer.IsKeep = false;
    }
}

/// <summary>Both engines are started: two columns turn once more, are slowed down in steps, and show what the spin has become.</summary>
public sealed class Korvi_ReSpinEffectPlayer : SpinStep
{
    public string FadeinEffectName = "",
        ReReelFrameEffectName = "",
        SingleSymbolFrameEffectName = "";

    /// <summary>For the first column, and for the second, which runs upwards.</summary>
    public string[] ReSpinEffectName = [];

    /// <summary>In cells a second, until the first engine is throttled.</summary>
    public float ReelKeepSpeed;

    /// <summary>Until the first engine is throttled, the second, both, both once more; and until the columns come down.</summary>
    public required float FirstStopTime,
        FirstStopTimeDiff,
        SecStopTime,
        ThirdStopTime,
        StopReelTime;

    /// <summary>Besides the wild ones, these stay bright while the two columns turn: they are worth hoping for.</summary>
    public SlotModule_SymbolRank SymbolType;

    /// <summary>
    /// The engines are started; the words are gone; each engine is throttled, then both together; the columns come down; the machine shows
    /// the result; there is nothing to start.
    /// </summary>
    public readonly SceneEvent _BeforeStart = new(),
        _OnFadeinEffectStop = new(),
        _ReReelStartStop = new(),
        _ReReelStartStopSecReel = new(),
        _ReReReelStart = new(),
        _ReReReelStop = new(),
        _OnSkip = new();

    public readonly SlotModule_SlotsResponseEvent _BeforeReSpinReelsStart = new(),
        _WindowSymbolChange = new();

    readonly RoutineSlot _slowing;

    public Korvi_ReSpinEffectPlayer() => _slowing = new RoutineSlot(this);

    /// <summary>The columns become children of it, and so do all other effects that have no place of their own.</summary>
    public required SceneObject ReReelEffectRoot { get; init; }

    public SceneObject FadeinEffectRoot
    {
        get => field ?? ReReelEffectRoot;
        init;
    }

    public SceneObject ReReelFrameEffectRoot
    {
        get => field ?? ReReelEffectRoot;
        init;
    }

    public SceneObject SingleSymbolFrameEffectRoot
    {
        get => field ?? ReReelEffectRoot;
        init;
    }

    public List<StateMachine> ReReelAnimatorList { get; } = [];

    public List<Korvi_ReReelPlayer> ReReelReelPlayerList { get; } = [];

    public List<Effect> ReReelEffectsList { get; } = [];

    public List<StateMachine> ReReelFrameAnimatorsList { get; } = [];

    public List<Effect> SingleSymbolFrameList { get; } = [];

    /// <summary>The words, while they are seen.</summary>
    public Effect? FadeinEffect { get; private set; }

    /// <summary>Columns and frames that have not come to their end.</summary>
    public int ReReelCount { get; private set; }

    public int ReReelFrameCount { get; private set; }

    /// <summary>Adds all that it plays to the machine.</summary>
    public void AddEffects(SlotParts parts)
    {
        var column = new Vector2(SlotTheme.Cell.X, SlotTheme.Cell.Y * parts.Sheet.Rows);
        var (pool, sounds) = (parts.EffectPool, parts.Theme.Sounds);
        Effects.Add(pool, ReSpinEffectName[0], item => Reel(item, false));
        Effects.Add(pool, ReSpinEffectName[1], item => Reel(item, true));
        Effects.Add(pool, ReReelFrameEffectName, item =>
        {
            item.Size = column;
            item.Glow("Light", column.X * 1.6f, column.Y * 1.15f, Palette.Of(0x4A2800));
            item.Child("Edge").Fill().Draw(Look.WinFrame);
            item.Child("Wind").At(0, column.Y / 2 + 10, 54, 54).Draw(Propeller);
            item.PlayOnce(
                new AnimationEffect(),
                new Controller()
                    .State(
                        "Run",
                        new Clip(0.12f, loops: true).Move("Edge", Motions.Shake(1.5f, 2)).Move("Wind", Motions.Spin(180)),
                        static () => new EffectStateEnter()
                    )
                    .State("Stop", new Clip(0.3f).Move(Motions.Fade(1, 0)), static () => new EffectStateExit())
                    .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
                    .On("Stop", from: "Run", to: "Stop")
                    .AtEnd("Stop", "Over")
            );
        });
        Effects.Add(pool, SingleSymbolFrameEffectName, static item =>
        {
            item.Size = SlotTheme.Cell;
            item.Glow("Light", SlotTheme.Cell.X * 1.3f, SlotTheme.Cell.Y * 1.3f, Palette.Of(0x6A4A10));
            item.Child("Edge").Fill(4, 4, 4, 4).Draw(Look.WinFrame);
            item.Add(
                new StateMachine
                {
                    Controller = new Controller().State(
                        "Hope",
                        new Clip(0.8f, loops: true).Move("Edge", Motions.Pulse(0.05f)).Move("Light", Motions.Pulse(0.25f))
                    ),
                }
            );
            item.Add(new AnimationEffect());
        });
        Effects.Add(pool, FadeinEffectName, static item =>
        {
            foreach (var side in (int[])[-1, 1])
                item.Child($"Propeller {side}").At(side * 300, 0, 270, 270).Draw(Propeller);
            item.Child("Words").At(0, -4, 860, 130).Write("", Styles.Title.Sized(62)).Speak("korvi.start");
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.9f)
                        .Move("Propeller -1", Motions.Pop(), 0, 0.3f)
                        .Move("Propeller 1", Motions.Pop(), 0.2f, 0.3f)
                        .Move("Propeller -1", Motions.Spin(-2400, Eases.In), 0.3f)
                        .Move("Propeller 1", Motions.Spin(2400, Eases.In), 0.5f)
                        .Move("Words", Motions.Pop(0.4f), 0, 0.4f)
                        .Move("Words", Motions.Shake(2.5f, 26), 0.5f)
                        .Move(Motions.Fade(1, 0), 1.6f)
                )
            );
        });

        void Reel(SceneObject item, bool isUp)
        {
            item.Size = column;
            item.Child("Ground").Fill().Draw(parts.Theme.Reel(isFreeGame: true));
            item.Add(
                new Korvi_ReReelPlayer
                {
                    ShouldRevert = isUp,
                    _AudioPlayer = item.Add(new AudioSource { Group = HouseSounds.SoundGroup }),
                    _FirstStopAudio = sounds.Own["slower"],
                    _ReReSpinAudio = sounds.Own["slower"],
                    _ReSpinStopAudio = sounds.ListenStop,
                }
            );
            item.Add(new AnimationEffect());
        }
    }

    public void ClearData()
    {
        ReReelAnimatorList.Clear();
        ReReelReelPlayerList.Clear();
        ReReelEffectsList.Clear();
        ReReelFrameAnimatorsList.Clear();
        SingleSymbolFrameList.Clear();
    }

    /// <summary>Says what happens now.</summary>
    public void FadeinPlayer(string EffectName)
    {
        FadeinEffect = EffectPool.Instance.GetEffect(EffectName, Vector3.Zero, Quaternion.Identity, FadeinEffectRoot);
        FadeinEffect.OnStop.Add(() => FadeinEffect = null);
        FadeinEffect.Play();
    }

    /// <summary>Dims all that nobody hopes for, and frames the rest.</summary>
    public void SymbolFrameEffectPlayer()
    {
        foreach (var symbol in Machine.SlotModule_GetWindowSymbols())
        {
            // A wild one shares a bit with all that it stands for.
            symbol.Black = symbol.Rank != SlotModule_SymbolRank.WildAll && (symbol.Rank & SymbolType) == 0;
            if (!symbol.Black)
                SingleSymbolFramePlayer(symbol);
        }

        Machine.SlotModule_AllOutFrameBlackWindowOutSymbols(true);
    }

    public void SingleSymbolFramePlayer(SlotModule_Symbol symbol)
    {
        if (SingleSymbolFrameEffectName.Length == 0)
            return;
        var effect = EffectPool.Instance.GetEffect(SingleSymbolFrameEffectName, symbol.Owner, SingleSymbolFrameEffectRoot);
        SingleSymbolFrameList.Add(effect);
        effect.Play();
    }

    /// <param name="reel_id">Counted from 1.</param>
    public void ReReelEffectPlayer(int[] reel_id, SlotModule_SlotsResponse response)
    {
        int[] order = World.Chance.Range(0, 2) == 0 ? [2, 3] : [3, 2];
        foreach (var (number, stop) in reel_id.Zip(order))
        {
            var column = Machine.ReelsOf(number - 1);
            ReelEffectPlayer(column[column.Length / 2].Owner, number, response, stop);
            ReelFrameEffectPlayer(column[column.Length / 2].Owner);
        }
    }

    /// <summary>Lays a column over the machine's, as that is before it starts again.</summary>
    public void ReelEffectPlayer(SceneObject rt, int ReelId, SlotModule_SlotsResponse response, int StopNum)
    {
        var name = ReSpinEffectName[Math.Min(ReReelEffectsList.Count, ReSpinEffectName.Length - 1)];
        var effect = EffectPool.Instance.GetEffect(name, rt, ReReelEffectRoot);
        var reel = effect.Get<Korvi_ReReelPlayer>()!;
        var (first, rows) = ((ReelId - 1) * Machine.SlotModule_WindowRowCount, Machine.SlotModule_WindowRowCount);
        effect.Play();
        // Strips are counted from 0.
        (reel.ReelIndex, reel.ReelStartPos) = (ReelId - 1, reel.RandomNum(0, Machine.Sheet.Strips[ReelId - 1].Length));
        (reel.StopNum, reel.KeepSpeed) = (StopNum, ReelKeepSpeed);
        reel.Slow(0);
        reel.WindoiwTopSymbol = new(reel.GetNextSymbol());
        reel.FrontSymbols = Column(IntConvertToRank(response.SCRIPT_DATA_ST[0].symbol));
        reel.FinalSymbols = Column(response.WindowSymbolAndAttachementRanks);
        ReReelCount++;
        ReReelReelPlayerList.Add(reel);
        ReReelAnimatorList.Add(effect.Get<StateMachine>()!);
        ReReelEffectsList.Add(effect);
        reel.OnStop.Add(() => ReReelCount--);
        reel.StartSpin();

        SlotModule_SymbolAndAttachementRank[] Column(SlotModule_SymbolAndAttachementRank[] window)
        {
            var cells = window.AsSpan(first, rows).ToArray();
            if (reel.ShouldRevert)
                Array.Reverse(cells);
            return cells;
        }
    }

    public void ReelFrameEffectPlayer(SceneObject r)
    {
        var effect = EffectPool.Instance.GetEffect(ReReelFrameEffectName, r, ReReelFrameEffectRoot);
        effect.Owner.LocalRotation = Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ,
            ReReelReelPlayerList is [.., { ShouldRevert: true }] ? MathF.PI : 0
        );
        ReReelFrameCount++;
        ReReelFrameAnimatorsList.Add(effect.Get<StateMachine>()!);
        effect.OnStop.Add(() => ReReelFrameCount--);
        effect.Play();
    }

    public SlotModule_SymbolAndAttachementRank[] IntConvertToRank(int[] intRank) => ReelTool.TransFormToSymbolRankAttachmentRank(intRank);

    /// <inheritdoc cref="ReelTool.AntiTransportation"/>
    public int SymbolOrderVerticalToHorizontal(int currentIndex) => ReelTool.AntiTransportation(currentIndex);

    /// <summary>Gives the effects back to their pool.</summary>
    public void DespownFunc(List<Effect> AnimatorList)
    {
        for (var i = AnimatorList.Count - 1; i >= 0; i--)
        {
            AnimatorList[i].Despawn();
            AnimatorList.RemoveAt(i);
        }
    }

    /// <summary>Takes away the effects on which these run.</summary>
    public void DespownFunc(List<StateMachine> AnimatorList)
    {
        DespownFunc(AnimatorList.ConvertAll(static animator => animator.Get<Effect>()!));
        AnimatorList.Clear();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 1 && response.sp.List<int>("reel_id") is { Length: > 0 } reels)
            return Start(response, reels);
        _OnSkip.Raise();
        return null;
    }

    IEnumerator<Wait> Start(SlotModule_SlotsResponse response, int[] reels)
    {
        ClearData();
        (ReReelCount, ReReelFrameCount) = (0, 0);
        _BeforeStart.Raise();
        // Whoever hurries has no time for words, and they would lie over what he has won.
        if (!Machine.Skip)
        {
            FadeinPlayer(FadeinEffectName);
            yield return Wait.Until(() => FadeinEffect is null || Machine.Skip);
            (FadeinEffect as AnimationEffect)?.End();
        }

        _OnFadeinEffectStop.Raise();

        _BeforeReSpinReelsStart.Raise(response);
        ReReelEffectPlayer(reels, response);
        _slowing.Replace(SlowDown());
        yield return Wait.Until(() => !_slowing.IsRunning || Machine.Skip);
        _slowing.Stop();
        _ReReReelStop.Raise();
        foreach (var reel in ReReelReelPlayerList)
            reel.StopSpin();
        foreach (var frame in ReReelFrameAnimatorsList)
            frame.Trigger("Stop");
        yield return Wait.Until(() =>
        {
            if (Machine.Skip)
                ReReelReelPlayerList.ForEach(static reel => reel.Hurry());
            return ReReelCount <= 0;
        });

        WindowSymbolResult.ChangeWindowsSymbol(response);
        _WindowSymbolChange.Raise(response);
        DespownFunc(ReReelAnimatorList);
        DespownFunc(SingleSymbolFrameList);
        yield return Wait.Until(() => ReReelFrameCount <= 0);
        ClearData();
        Machine.SlotModule_BlackWindowSymbols(false);
    }

    IEnumerator<Wait> SlowDown()
    {
        yield return Wait.Seconds(FirstStopTime);
        _ReReelStartStop.Raise();
        ReReelReelPlayerList[0].SetTrigger("FirstStop");
        yield return Wait.Seconds(FirstStopTimeDiff);
        _ReReelStartStopSecReel.Raise();
        ReReelReelPlayerList[^1].SetTrigger("FirstStop");
        yield return Wait.Seconds(SecStopTime);
        _ReReReelStart.Raise();
        ReReelReelPlayerList.ForEach(static reel => reel.SetTrigger("SecStop"));
        yield return Wait.Seconds(ThirdStopTime);
        ReReelReelPlayerList.ForEach(static reel => reel.SetTrigger("ThirdStop"));
        yield return Wait.Seconds(StopReelTime);
    }

    static Sprite Propeller => Look.Get("Korvi propeller", static () => new Sprite(270, 270, static canvas =>
            {
                canvas.Translate(135, 149);
                canvas.Scale(1.7f);
                canvas.Rim(KorviSymbols.Ink, static c => KorviSymbols.Propeller(c, 0));
                KorviSymbols.Propeller(canvas, 0);
            }));
}
