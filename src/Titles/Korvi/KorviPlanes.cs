using SkiaSharp;

namespace SlotModule;

/// <summary>Races the reels when enough columns are wild, and stops the others column by column; once symbols are mixed, cell by cell.</summary>
public sealed class Korvi_ReelListenWildPlayer : SpinStep
{
    public Scheme SchemeType = Scheme.Wild_Row;

    /// <summary>So many wild columns are worth waiting for.</summary>
    public required int _wildReelCount;

    /// <summary>How much faster the reels then turn.</summary>
    public float _reelMulti;

    /// <summary>Before a column stops as a whole, and before a single cell does.</summary>
    public required float _ListenDuration,
        _StopSpinDuration;

    public readonly SceneEvent _OnOneLintenReelStart = new(),
        _OnOneLintenReelStop = new(),
        _OnLintenReelAllStop = new();

    public readonly IntEvent _StopReelSpin = new();

    /// <summary>The spin may go on.</summary>
    public bool IsListenReelIsStop { get; private set; }

    public bool IsSingleStop { get; private set; }

    /// <summary>A player in a hurry need not wait.</summary>
    public bool CanSkipStopSpin { get; set; } = true;

    /// <summary>All that was waited for has been seen.</summary>
    public void IsListenReelIsStopState(bool state) => IsListenReelIsStop = state;

    public bool hasWildReel(SlotModule_SlotsResponse response) => response.Columns(SchemeType).Length >= _wildReelCount;

    protected override bool IsAlone => true;

    /// <summary>Where there is nothing to show, it counts as over.</summary>
    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!hasWildReel(response))
            return null;
        (IsListenReelIsStop, IsSingleStop) = (false, false);
        return StopColumns();
    }

    IEnumerator<Wait> StopColumns()
    {
        var spin = Machine.Owner.Get<SpinPlayer>()!;
        Race(Machine.SlotModule_Reels);
        foreach (var info in Machine._SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.AllReelListenUp(_reelMulti);
        for (var column = 0; column < Machine.SlotModule_WindowColumnCount; column++)
        {
            var reels = Machine.ReelsOf(column);
            if (!reels[0].IsSpin)
                continue;
            if (IsSingleStop)
            {
                foreach (var reel in reels)
                {
                    yield return Pause(spin, _StopSpinDuration);
                    Stop(reel);
                }

                continue;
            }

            _OnOneLintenReelStart.Raise();
            yield return Pause(spin, _ListenDuration);
            foreach (var reel in reels)
                Stop(reel);
            _OnOneLintenReelStop.Raise();
            IsSingleStop = reels.Select(static reel => reel.FinalSymbols[0].Rank).Distinct().Count() > 1;
        }

        _OnLintenReelAllStop.Raise();
        // Who stops the reels otherwise would wait for the last of them once more.
        yield return Wait.Until(() => IsListenReelIsStop && !Machine.IsSpin);
    }

    /// <summary>Races the reels from this one on, and lets them be looked at.</summary>
    public IEnumerator<Wait> _Listen(int ReelIndex)
    {
        Race(Machine.SlotModule_Reels[ReelIndex..]);
        foreach (var info in Machine._SlotsMachineOutFrameInfo)
            for (var reel = ReelIndex; reel < Machine.SlotModule_Reels.Length; reel++)
                info._SlotsMachineOutFrame.ReelListenUp(reel, _reelMulti);
        yield return Pause(Machine.Owner.Get<SpinPlayer>()!, _ListenDuration);
    }

    /// <summary>Lets the reels race. Those that do so already keep their pace.</summary>
    void Race(SlotModule_Reel[] reels)
    {
        var pace = Machine.Owner.Get<SpinPlayer>()!.InitialReelSpeed;
        foreach (var reel in reels)
            if (reel.Boost == pace)
                reel.Boost *= _reelMulti;
    }

    void Stop(SlotModule_Reel reel)
    {
        _StopReelSpin.Raise(reel.OrderIndex);
        reel.StopSpin();
    }

    /// <summary>In real time, and no longer than a player in a hurry likes.</summary>
    Wait Pause(SpinPlayer spin, float seconds)
    {
        var end = Clock.Real + seconds;
        return Wait.Until(() => Clock.Real >= end || spin.Skip && CanSkipStopSpin);
    }
}

/// <summary>No two planes of a spin come in the same way.</summary>
public sealed class Korvi_RandomGiveWildPlayer : Component
{
    int[] _RandomEffectIndex = [];
    int CurrentEffectIndex;

    /// <summary>A plane comes; what has announced it is over.</summary>
    public readonly SceneEvent _OnStart = new(),
        _OnFadeinEffectStop = new();

    /// <summary>The ways that there are.</summary>
    public required int[] EffectIndex { get; init; }

    public required SceneObject FadeinEffectRoot { get; init; }

    /// <summary>Announces the planes.</summary>
    public void FadeinPlayer(string effectName) => KorviPlanes.Announce(effectName, FadeinEffectRoot, _OnFadeinEffectStop);

    public void Play(Effect? WildEffect)
    {
        _OnStart.Raise();
        if (_RandomEffectIndex.Length == 0)
            _RandomEffectIndex = RandomList(EffectIndex);
        if (WildEffect is AnimationEffect effect && CurrentEffectIndex < _RandomEffectIndex.Length)
            effect.Animator.Set("WinCount", _RandomEffectIndex[CurrentEffectIndex++]);
    }

    public int[] RandomList(int[] EffectIndex)
    {
        int[] drawn = [.. EffectIndex];
        World.Chance.Shuffle<int>(drawn);
        return drawn;
    }

    public void ClearData() => (_RandomEffectIndex, CurrentEffectIndex) = ([], 0);
}

/// <summary>Brings the one great plane of a free game before the middle of its wild columns.</summary>
public sealed class Korvi_Wild3ChangeRoot : Component
{
    public required Scheme SchemeCheck { get; init; }

    /// <summary>The plane comes only when <see cref="_WaitBeforeStartState"/> says so.</summary>
    public bool _WaitBeforeStart;

    bool _WaitBeforeStartStop;

    /// <summary>Somebody is waited for; what has announced the plane is over.</summary>
    public readonly SceneEvent _BeforeStart = new(),
        _OnFadeinEffectStop = new();

    public required SceneObject FadeinEffectRoot { get; init; }

    public void _WaitBeforeStartState(bool State) => _WaitBeforeStartStop = State;

    /// <summary>Announces the plane.</summary>
    public void FadeinPlayer(string effectName) => KorviPlanes.Announce(effectName, FadeinEffectRoot, _OnFadeinEffectStop);

    public void Play(Effect? WildEffect)
    {
        if (WildEffect is null)
            return;
        if (!_WaitBeforeStart)
        {
            Move(WildEffect);
            return;
        }

        _WaitBeforeStartStop = false;
        _BeforeStart.Raise();
        Run(Later(WildEffect));
    }

    IEnumerator<Wait> Later(Effect wild)
    {
        yield return Wait.Until(() => _WaitBeforeStartStop);
        Move(wild);
    }

    /// <summary>The plane keeps nothing of a spin.</summary>
    public void ClearData() { }

    /// <inheritdoc cref="ReelTool.AntiTransportation"/>
    public int SymbolOrderVerticalToHorizontal(int currentIndex) => ReelTool.AntiTransportation(currentIndex);

    void Move(Effect WildEffect)
    {
        var columns = GameProxy.Instance.SlotModule_FreeGameResponse!.Columns(SchemeCheck);
        if (columns.Length == 0)
            return;
        var (middle, rows) = (columns[columns.Length / 2], SlotsMachine.Instance.SlotModule_WindowRowCount);
        // A cell's reel stands still while its symbols roll through it.
        WildEffect.Owner.Position = SlotsMachine.Instance.ReelsOf(middle)[rows / 2].Owner.Position;
        WildEffect.Owner.SetParent(FadeinEffectRoot);
    }
}

/// <summary>The planes themselves.</summary>
static class KorviPlanes
{
    public const string Column = "KorviColumn",
        Formation = "KorviFormation",
        LightUp = "KorviLightUp",
        LightDown = "KorviLightDown",
        Shadow = "KorviShadow",
        Sun = "KorviSun";

    static readonly float High = SlotTheme.Cell.Y * 3;

    static readonly BurstStyle Mist = new()
    {
        Sprite = Look.Puff,
        Colors = [SKColors.White.WithAlpha(150)],
        Size = 90,
        Life = 0.9f,
        Speed = 70,
        Spread = 180,
        Gravity = 10,
        StaysBehind = true,
    };

    public static void Add(SceneObject pool)
    {
        Effects.Add(pool, Column, FlyUp);
        Effects.Add(pool, Formation, ComeOut);
        Effects.Add(pool, LightUp, static item => Shoot(item, 1));
        Effects.Add(pool, LightDown, static item => Shoot(item, -1));
        Effects.Add(pool, Shadow, PassOver);
        Effects.Add(pool, Sun, static item =>
        {
            item.Glow("Light", 700, 600, Palette.Of(0xFFD890));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(new Clip(0.7f).Move("Light", Motions.Scale(0.1f, 1, Eases.In)).Move("Light", Motions.Fade(0, 0.9f)))
            );
        });
    }

    /// <summary>Plays what announces planes. Whoever is in a hurry hears at once that it is over.</summary>
    public static void Announce(string effectName, SceneObject root, SceneEvent over)
    {
        if (SlotsMachine.Instance.Skip)
        {
            over.Raise();
            return;
        }

        var effect = EffectPool.Instance.GetEffect(effectName, Vector3.Zero, Quaternion.Identity, root);
        effect.OnStop.Add(over.Raise);
        effect.Play();
    }

    /// <summary>Their shadow runs over the reels before they are there.</summary>
    static void PassOver(SceneObject item)
    {
        var sky = item.Child("Sky").At(0, 0, SlotTheme.Cell.X * 5, High);
        sky.Add(new Group { Clips = true, Rounding = 8 });
        var shadow = sky.Child("Shadow").At(0, 0, 380, 320).Draw(KorviField.Plane);
        (shadow.Color, shadow.Alpha) = (SKColors.Black, 0.4f);
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(new Clip(0.75f).Move("Shadow", Motions.Slide(-640, -190, 640, 190, Eases.Linear)).Move("Shadow", Motions.Swing(4)))
        );
    }

    /// <summary>Two fly along beside the reels, up and down in the wind.</summary>
    public static void FlyAlong(SceneObject sky)
    {
        foreach (var (x, y, size, time) in (ReadOnlySpan<(float, float, float, float)>)[(-536, 164, 0.92f, 5), (536, 60, 0.74f, 7)])
        {
            var plane = sky.Child("Plane").At(x, y, 200 * size, 170 * size);
            plane.Draw(KorviField.Plane);
            var clip = new Clip(time, loops: true).Move(Motions.Slide(0, -9, 0, 9, Eases.Hump)).Move(Motions.Swing(2.5f));
            plane.Add(new StateMachine { Controller = new Controller().State("Fly", clip) });
        }
    }

    /// <summary>Made on the top cell of a column, and as tall as all of it. A plane climbs, dives or rolls through.</summary>
    static void FlyUp(SceneObject item)
    {
        var column = item.Child("Column").At(0, -SlotTheme.Cell.Y, SlotTheme.Cell.X, High);
        column.Add(new Group { Clips = true, Rounding = 8 });
        column.Child("Sky").Fill().Draw(Air);
        var plane = column.Child("Plane").At(0, 0, 156, 156);
        plane.Child("Mist").At(0, -50).Add(new Burst(Mist)).Stream(34);
        plane.Child("Picture").Fill().Draw(FromAbove);
        var controller = new Controller().State("Wait", new Clip(0).Move("Column", Motions.Fade(0, 0)));
        foreach (
            var (way, clip) in (ReadOnlySpan<(int, Clip)>)
                [
                    (1, Pass(Motions.Slide(0, -High, 0, High, Eases.InOut))),
                    (2, Pass(Motions.Slide(0, High, 0, -High, Eases.InOut)).Move("Picture", Motions.Spin(180), 0, 0.01f)),
                    (3, Pass(Motions.Slide(0, -High, 0, High, Eases.InOut)).Move("Picture", Motions.Flip(2), 0.35f, 0.7f)),
                ]
        )
            controller
                .State($"Way {way}", clip, static () => new EffectState())
                .When("WinCount", Compare.Equal, way, to: $"Way {way}", from: "Wait");
        controller.State("Over", new Clip(0).Move("Column", Motions.Fade(0, 0)));
        foreach (var way in (int[])[1, 2, 3])
            controller.AtEnd($"Way {way}", "Over");
        item.PlayOnce(new AnimationEffect(), controller);

        static Clip Pass(Motion plane) =>
            new Clip(1.35f)
                .Move("Column", Motions.Fade(0, 1), 0, 0.2f)
                .Move("Plane", plane)
                .At<AnimationEffect>(0.75f, ReelEffect.End)
                .Move("Sky", Motions.Fade(1, 0), 0.95f, 0.4f);
    }

    /// <summary>Out of the sun, and larger and larger.</summary>
    static void ComeOut(SceneObject item)
    {
        item.Glow("Sun", 900, 760, Palette.Of(0xFFD890));
        var plane = item.Child("Plane").At(0, 0, 600, 460);
        plane.Draw(FromAhead);
        plane.Child("Blades").At(0, 10, 300, 300).Draw(Blades);
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(1.9f)
                    .Move("Sun", Motions.Scale(0.2f, 1), 0, 0.8f)
                    .Move("Sun", Motions.Fade(0.9f, 0), 1.2f)
                    .Move("Plane", Motions.Scale(0.12f, 1, Eases.In), 0, 1)
                    .Move("Plane", Motions.Swing(5))
                    .Move("Blades", Motions.Spin(3600))
                    .At<AnimationEffect>(1.1f, ReelEffect.End)
                    .Move("Plane", Motions.Scale(1, 1.7f, Eases.In), 1.25f)
                    .Move("Plane", Motions.Fade(1, 0), 1.45f)
            )
        );
    }

    /// <summary>A light rises to the lamps above the reels, or sinks to those below: the farther, the longer it needs.</summary>
    static void Shoot(SceneObject item, int side)
    {
        item.Size = SlotTheme.Cell;
        item.Child("Trail").At(0, 0).Add(new Burst(BurstStyles.Trail)).Stream(60);
        item.Child("Trail").Child("Spark").At(0, 0, 54, 54).Draw(Look.Twinkle);
        var controller = new Controller().State("Wait", new Clip(0).Move(Motions.Fade(0, 0)));
        for (var row = 0; row < 3; row++)
        {
            var (way, cells) = ($"Row {row}", side > 0 ? row + 0.55f : 2.55f - row);
            var time = 0.16f + cells * 0.1f;
            controller
                .State(
                    way,
                    new Clip(time + 0.3f)
                        .Move("Trail", Motions.Slide(0, 0, 0, side * cells * SlotTheme.Cell.Y, Eases.In), 0, time)
                        .At<AnimationEffect>(time, static effect => effect.AnimationEnd())
                        .Move("Spark", Motions.Scale(1, 0), time, 0.15f),
                    static () => new EffectState()
                )
                .When("WinCount", Compare.Equal, row + 2, to: way, from: "Wait");
        }

        controller.State("Over", new Clip(0).Move(Motions.Fade(0, 0)));
        for (var row = 0; row < 3; row++)
            controller.AtEnd($"Row {row}", "Over");
        item.PlayOnce(new AnimationEffect(), controller);
    }

    static Sprite FromAbove =>
        Look.Get("Korvi from above", static () =>
            new Sprite(156, 156, static canvas => canvas.Thing(78, 78, 0.92f, 0, KorviSymbols.Ink, KorviSymbols.FromAbove))
        );

    static Sprite FromAhead => Look.Get("Korvi from ahead", static () => new Sprite(600, 460, static canvas =>
            {
                canvas.Translate(300, 240);
                canvas.Scale(2.9f);
                canvas.Rim(KorviSymbols.Ink, KorviSymbols.FromAhead, 2);
                KorviSymbols.FromAhead(canvas);
            }));

    static Sprite Blades => Look.Get("Korvi blades", static () => new Sprite(300, 300, static canvas =>
            {
                canvas.Translate(150, 166);
                canvas.Scale(1.9f);
                KorviSymbols.Propeller(canvas, 0);
            }));

    static Sprite Air => Look.Get("Korvi air", static () => new Sprite(SlotTheme.Cell.X, High, static canvas =>
            {
                canvas.FillDown(SKRect.Create(SlotTheme.Cell.X, High), 8, Palette.Of(0x6AB8E8), Palette.Of(0xD8F0FA), Palette.Of(0xFFE8BC));
                for (var i = 0; i < 9; i++)
                    canvas.Glow(SKRect.Create(i * 53 % 150 - 30, 30 + i * 47, 90, 24), 12, SKColors.White.WithAlpha(170), 8);
            }));
}
