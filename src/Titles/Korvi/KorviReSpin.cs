using SkiaSharp;

namespace SlotModule;

/// <summary>A column that starts again: it lies over the machine's own until it has come down.</summary>
public sealed class Korvi_ReReelPlayer : SmallReel
{
    /// <summary>How fast it turns, and after each time that it was slowed down.</summary>
    static readonly float[] Paces = [22, 15, 10, 6.5f];

    public Korvi_ReReelPlayer()
    {
        (Rows, Faces) = (SlotsMachine.Instance.SlotModule_WindowRowCount, SlotsMachine.Instance.Sheet.Symbols.Length);
        (Face, RollingFace) = (static number => LookOf(number).Sprite, static number => LookOf(number).RollSprite);
    }

    /// <summary>The higher, the later it comes to rest.</summary>
    public int StopNum { get; set; }

    static SlotModule_SymbolIdentity LookOf(int number) =>
        SlotsMachine.Instance.SlotModule_SymbolIdentities[RandEngineProxy.ServerSymbolRank(SlotsMachine.Instance.Sheet)[number]];

    /// <summary>0 is its full speed.</summary>
    public void Slow(int step) => Pace = Paces[step];

    public static int[] NumbersOf(IEnumerable<SlotModule_SymbolRank> ranks) =>
        [.. ranks.Select(static rank => Array.IndexOf(RandEngineProxy.ServerSymbolRank(SlotsMachine.Instance.Sheet), rank))];
}

/// <summary>Both engines are started: two columns turn once more, are slowed down in steps, and show what the spin has become.</summary>
public sealed class Korvi_ReSpinEffectPlayer : SpinStep
{
    const string FadeinEffectName = "KorviStart",
        ReSpinEffectName = "KorviReReel";

    public float FirstStopTime = 0.9f,
        FirstStopTimeDiff = 0.35f,
        SecStopTime = 0.45f,
        ThirdStopTime = 0.45f,
        StopReelTime = 0.4f;

    /// <summary>Besides the wild ones, these stay bright while the two columns turn: they are worth hoping for.</summary>
    public SlotModule_SymbolRank SymbolType = SlotModule_SymbolRank.ScatterA | SlotModule_SymbolRank.ScatterB;

    /// <summary>The engines are started; each of them is slowed down, then both together; a column shows its result.</summary>
    public readonly SceneEvent _BeforeStart = new(),
        _ReReelStartStop = new(),
        _ReReelStartStopSecReel = new(),
        _ReReReelStart = new(),
        _ReReReelStop = new();

    public readonly SlotModule_SlotsResponseEvent _BeforeReSpinReelsStart = new(),
        _WindowSymbolChange = new();

    readonly RoutineSlot _slowing;

    public Korvi_ReSpinEffectPlayer() => _slowing = new RoutineSlot(this);

    public required SceneObject ReReelEffectRoot { get; init; }

    public List<Korvi_ReReelPlayer> ReReelReelPlayerList { get; } = [];

    public List<Effect> ReReelEffectsList { get; } = [];

    public static void AddEffects(SlotParts parts)
    {
        var height = SlotTheme.Cell.Y * parts.Sheet.Rows;
        Effects.Add(parts.EffectPool, ReSpinEffectName, item =>
        {
            item.Size = new(SlotTheme.Cell.X, height);
            item.Child("Ground").Fill().Draw(parts.Theme.Reel(isFreeGame: true));
            item.Child("Reel").Fill(0, 2, 0, 2).Add(new Korvi_ReReelPlayer());
            item.Glow("Light", SlotTheme.Cell.X * 1.6f, height * 1.15f, Palette.Of(0x8A4A00));
            item.Child("Edge").Fill().Draw(Look.WinFrame);
            item.Add(
                new StateMachine
                {
                    Controller = new Controller().State("Run", new Clip(0.12f, loops: true).Move("Edge", Motions.Shake(1.5f, 2))),
                }
            );
            item.Add(new AnimationEffect());
        });
        Effects.Add(parts.EffectPool, FadeinEffectName, static item =>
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
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 1 && response.sp.List<int>("reel_id") is { Length: > 0 } reels ? Start(response, reels) : null;

    IEnumerator<Wait> Start(SlotModule_SlotsResponse response, int[] reels)
    {
        _BeforeStart.Raise();
        var announcement = new CellEffects { Root = ReReelEffectRoot };
        if (announcement.Take(FadeinEffectName, ReReelEffectRoot, null) is { } words)
            announcement.Play(words);
        yield return Wait.Until(() => announcement.AreOver || Machine.Skip);
        announcement.EndAll();

        _BeforeReSpinReelsStart.Raise(response);
        SymbolFrameEffectPlayer();
        int[] order = World.Chance.Range(0, 2) == 0 ? [2, 3] : [3, 2];
        foreach (var (reel, stop) in reels.Zip(order))
            ReelEffectPlayer(reel, response, stop);
        _slowing.Replace(SlowDown());
        yield return Wait.Until(() => !_slowing.IsRunning || Machine.Skip);
        _slowing.Stop();
        foreach (var (reel, place) in ReReelReelPlayerList.Zip(reels).OrderBy(static pair => pair.First.StopNum))
        {
            reel.StopAt(
                Korvi_ReReelPlayer.NumbersOf(ColumnOf(response.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank), place))
            );
            yield return Wait.Until(() => !reel.IsSpin);
            _ReReReelStop.Raise();
        }

        Machine.SlotModule_BlackWindowSymbols(false);
        WindowSymbolResult.ChangeWindowsSymbol(response);
        foreach (var effect in ReReelEffectsList)
            effect.Despawn();
        ReReelEffectsList.Clear();
        ReReelReelPlayerList.Clear();
        _WindowSymbolChange.Raise(response);
    }

    IEnumerator<Wait> SlowDown()
    {
        yield return Wait.Seconds(FirstStopTime);
        _ReReelStartStop.Raise();
        ReReelReelPlayerList[0].Slow(1);
        yield return Wait.Seconds(FirstStopTimeDiff);
        _ReReelStartStopSecReel.Raise();
        ReReelReelPlayerList[^1].Slow(1);
        yield return Wait.Seconds(SecStopTime);
        _ReReReelStart.Raise();
        foreach (var reel in ReReelReelPlayerList)
            reel.Slow(2);
        yield return Wait.Seconds(ThirdStopTime);
        foreach (var reel in ReReelReelPlayerList)
            reel.Slow(3);
        yield return Wait.Seconds(StopReelTime);
    }

    void SymbolFrameEffectPlayer()
    {
        foreach (var symbol in Machine.SlotModule_GetWindowSymbols())
            // A wild one shares a bit with all that it stands for.
            symbol.Black = symbol.Rank != SlotModule_SymbolRank.WildAll && (symbol.Rank & SymbolType) == 0;
        Machine.SlotModule_AllOutFrameBlackWindowOutSymbols(true);
    }

    /// <param name="number">Counted from 1.</param>
    void ReelEffectPlayer(int number, SlotModule_SlotsResponse response, int stopNum)
    {
        var column = Machine.ReelsOf(number - 1);
        var effect = EffectPool.Instance.GetEffect(ReSpinEffectName, column[column.Length / 2].Owner, ReReelEffectRoot);
        var reel = effect.Owner.Find<Korvi_ReReelPlayer>()!;
        reel.Show(Korvi_ReReelPlayer.NumbersOf(ColumnOf(ReelTool.TransFormToSymbolRank(response.SCRIPT_DATA_ST[0].symbol), number)));
        reel.StopNum = stopNum;
        reel.Slow(0);
        ReReelEffectsList.Add(effect);
        ReReelReelPlayerList.Add(reel);
        effect.Play();
        reel.StartSpin();
    }

    static IEnumerable<SlotModule_SymbolRank> ColumnOf(IEnumerable<SlotModule_SymbolRank> window, int number) =>
        window.Skip((number - 1) * Machine.SlotModule_WindowRowCount).Take(Machine.SlotModule_WindowRowCount);

    static Sprite Propeller => Look.Get("Korvi propeller", static () => new Sprite(270, 270, static canvas =>
            {
                canvas.Translate(135, 149);
                canvas.Scale(1.7f);
                canvas.Rim(KorviSymbols.Ink, static c => KorviSymbols.Propeller(c, 0));
                KorviSymbols.Propeller(canvas, 0);
            }));
}
