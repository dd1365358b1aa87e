namespace SlotModule;

/// <summary>A small reel over a cell that changes. All of them show the same symbols at the same time.</summary>
public class ReSpinReel : SmallReel
{
    const float Slowest = 8;

    static readonly Controller Working = new Controller().State(
        "Work",
        new Clip(0.24f, loops: true).Move("Frame", Motions.Shake(1.6f, 3)),
        static () => new EffectStateEnter()
    );

    public ReSpinReel()
    {
        (Face, RollingFace) = (static number => LookOf(number).Sprite, static number => LookOf(number).RollSprite);
        Faces = ReSpin.LastSymbol - ReSpin.FirstSymbol + 1;
        Weights = [90, 60, 70, 80];
        ReelState = new ReSpinReelState();
    }

    /// <summary>The result has been seen.</summary>
    public AudioClip? FinalClip;

    /// <summary>How fast its frame shakes before the result.</summary>
    public float ShakeSpeed = 1;

    /// <summary>How often <see cref="Slowdown"/> was called; from each of these numbers on the reel is slower.</summary>
    public int SlowdownCount;

    public int[] SlowdownValve = new int[4];

    /// <summary>What it shows before it turns; the least of its symbols, where it has no such one.</summary>
    public SlotModule_SymbolRank StartSpriteRank = SlotModule_SymbolRank.Nine;

    /// <summary>The first reel leads the others through their symbols.</summary>
    public ReSpin? Leads { get; set; }

    static SlotModule_SymbolIdentity LookOf(int number) =>
        SlotsMachine.Instance.SlotModule_SymbolIdentities[ReelTool.TransFormToSymbolRank(ReSpin.FirstSymbol + number)];

    /// <summary>Adds an effect to the scene that lays such a reel over a cell, and ends when it has stopped.</summary>
    /// <param name="edge">Around the cell, and in front of the reel.</param>
    /// <param name="keep">Is heard while it turns.</param>
    public static void AddEffect<T>(SlotParts parts, string name, Sprite edge, AudioClip? keep = null)
        where T : ReSpinReel, new() => Effects.Add(parts.EffectPool, name, item =>
        {
            item.Size = SlotTheme.Cell;
            var frame = item.Child("Frame").Fill();
            frame.Child("Ground").Fill(4, 4, 4, 4).Draw(parts.Theme.Reel(parts.IsFreeGame));
            var reel = frame
                .Child("Reel")
                .At(0, 0, SlotTheme.Cell.X - 12, SlotTheme.Cell.Y - 12)
                .Add(new T { SlowdownValve = [2, 3, 5, 7] });
            frame.Child("Edge").Fill().Draw(edge);
            item.Add(new StateMachine { Controller = Working });
            var effect = item.Add(new AnimationEffect());
            reel._audios = keep is null ? [parts.Theme.Sounds.ReelStop] : [parts.Theme.Sounds.ReelStop, keep];
            effect.OnStopEffect.To(static e => e.Despawn());
            effect.OnStopEffect.To(reel, static (r, _) => r.ReSetIdleSprite());
            reel._OnSpinStop.To(effect, static e => e.End());
        });

    protected override void Created()
    {
        base.Created();
        audioSource = Owner.Child("Sound").Add(new AudioSource { Group = HouseSounds.SoundGroup });
        ReSetIdleSprite();
    }

    public virtual void PlayAudios() => Sound(0);

    public void PlayStopAudios()
    {
        audioSource?.Stop();
        Sound(0);
    }

    public void PlayKeepAudios() => Sound(1);

    public void PlayFianlAudio() => Sound(FinalClip);

    public void ShakeSpeedSet() => Shake(ShakeSpeed);

    public void ShakeSpeedReset() => Shake(1);

    /// <summary>How fast it rolls goes by <see cref="Slowdown"/> alone.</summary>
    public void RollSpeedSet() { }

    public void RollSpeedReset() { }

    /// <summary>The reel lies as it did before its first turn.</summary>
    public void ReSetIdleSprite() =>
        Initialize(
            Enumerable
                .Range(0, Faces)
                .FirstOrDefault(face => ReelTool.TransFormToSymbolRank(ReSpin.FirstSymbol + face) == StartSpriteRank, Faces - 1)
        );

    /// <summary>The first of <see cref="SmallReel._audios"/> is for its stop, the second for its turns. Only the reel that leads is heard.</summary>
    protected void Sound(int place) => Sound(_audios.ElementAtOrDefault(place));

    void Sound(AudioClip? clip)
    {
        if (Leads is not null && clip is not null)
            audioSource?.PlayOnce(clip);
    }

    void Shake(float speed) => Owner.FindUp<StateMachine>()?.Speed = speed;

    /// <summary>Shows the symbol of this number next.</summary>
    public void TurnSymbol(int index) => Enter(index - ReSpin.FirstSymbol);

    /// <summary>The result, with something else above it or below it that nearly won.</summary>
    public void Show1(int result, int decoy) => StopAt(result - ReSpin.FirstSymbol, Tease.TooFar, decoy - ReSpin.FirstSymbol);

    public void Show2(int result, int decoy) => StopAt(result - ReSpin.FirstSymbol, Tease.TooEarly, decoy - ReSpin.FirstSymbol);

    /// <summary>The result alone, for whoever doesn't want to wait.</summary>
    public void Show3(int result) => StopAt(result - ReSpin.FirstSymbol);

    public void Slowdown()
    {
        var boost =
            SlowdownCount <= SlowdownValve[0] ? 2
            : SlowdownCount < SlowdownValve[1] ? 1.5f
            : SlowdownCount < SlowdownValve[2] ? 1.1f
            : SlowdownCount < SlowdownValve[3] ? 0.7f
            : Pace / Slowest;
        (Pace, SlowdownCount) = (boost * Slowest, SlowdownCount + 1);
    }
}

/// <summary>Lets the reel be heard, and its frame shake until the result is there. The first reel leads the others from symbol to symbol.</summary>
public class ReSpinReelState : SmallReelState
{
    public override void Enter(SmallReel reel, string state)
    {
        base.Enter(reel, state);
        if (state == KeepSpin)
            ((ReSpinReel)reel).PlayKeepAudios();
    }

    public override void Update(SmallReel reel) => ((ReSpinReel)reel).Leads?.SymbolRollSetAll();

    public override void Exit(SmallReel reel, string state)
    {
        var own = (ReSpinReel)reel;
        if (state == KeepSpin)
            own.ShakeSpeedSet();
        else
        {
            own.PlayStopAudios();
            own.ShakeSpeedReset();
        }

        base.Exit(reel, state);
    }
}

/// <summary>Turns the small reels over all cells that change, and lets them stop on what these have become.</summary>
public class ReSpin : Component
{
    /// <summary>The server's numbers of the symbols that pass by.</summary>
    public const int FirstSymbol = 4,
        LastSymbol = 7;

    readonly RoutineSlot _show;

    /// <summary>Marks the cells that change.</summary>
    public Scheme Scheme { get; init; } = Scheme.Symbol_Change;

    /// <summary>How fast the reels shake before the result.</summary>
    public float ShakeSpeed;

    /// <summary>Before the reels start.</summary>
    public float _WaitSpecialEffectTime;

    /// <summary>So many symbols pass by; one at least.</summary>
    public int RollTimes;

    /// <summary>The result is among those that are celebrated.</summary>
    public bool BGMTrigger;

    /// <summary>So many symbols have passed, and which was the last.</summary>
    public int RollCount,
        PreviousRank;

    /// <summary>What the cells become, and what nearly came in its place.</summary>
    public int TempRank = FirstSymbol,
        RecordRank;

    /// <summary>All symbols have passed; the result is about to be seen.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnStop = new();

    /// <summary>The symbol that is celebrated has been seen.</summary>
    public readonly SceneEvent _OnBest = new();

    public ReSpin() => _show = new RoutineSlot(this);

    public required AudioSource Audio { get; init; }

    public required AudioClip AudioClip { get; init; }

    /// <summary>Falls silent for the symbol that is celebrated. What only steps back for it hears <see cref="_OnBest"/>.</summary>
    public AudioSource? BGM { get; init; }

    /// <summary>The reels lie below it.</summary>
    public required SceneObject _EffectRoot { get; init; }

    public ReSpinReel[] Reel { get; private set; } = [];

    /// <summary>Lets the cells that a script marks change by this.</summary>
    /// <param name="effect">Added by <see cref="ReSpinReel.AddEffect"/>.</param>
    public void Join(SlotParts parts, string effect)
    {
        // Cells change in every fourth spin and in most free games, so it must not take long.
        (_WaitSpecialEffectTime, ShakeSpeed, RollTimes) = (0.15f, 2, 7);
        var change = Owner.Add(
            new GiveSymbolChangePlayer
            {
                _EffectRoot = _EffectRoot,
                _EffectName = effect,
                delayTime = 0.05f,
                ReelPause = 0.05f,
            }
        );
        parts.Chain.Before<WindowChangePlayer>(change);
        change._OnEffectEnd.To(this, static (r, _) => r.Play());
        change._OnStop.To(change, static (c, _) => c.StopAllEffect());
    }

    public void Play() => _show.Replace(Roll(GameProxy.Instance.ShownResponse!));

    /// <summary>One more symbol passes, on all reels.</summary>
    public void SymbolRollSetAll()
    {
        if (RollCount >= RollTimes)
            return;
        var pick = World.Chance.Pick(Others(PreviousRank));
        if (++RollCount == RollTimes)
        {
            if (pick == TempRank)
                pick = World.Chance.Pick(Others(PreviousRank, TempRank));
            RecordRank = pick;
        }

        foreach (var reel in Reel)
        {
            reel.Slowdown();
            reel.TurnSymbol(pick);
        }

        PreviousRank = pick;
    }

    /// <summary>The sound of the result.</summary>
    public void ReSpinStop() => Audio.PlayOnce(AudioClip);

    /// <summary>Lets the music step back for the symbol that is celebrated.</summary>
    public void O5BGM()
    {
        if (!BGMTrigger)
            return;
        BGM?.Pause();
        _OnBest.Raise();
    }

    static int[] Others(params int[] than) => [.. Enumerable.Range(FirstSymbol, LastSymbol - FirstSymbol + 1).Except(than)];

    IEnumerator<Wait> Roll(SlotModule_SlotsResponse response)
    {
        (BGMTrigger, RollCount, PreviousRank) = (false, 0, LastSymbol);
        Reel = [.. _EffectRoot.FindAll<ReSpinReel>()];
        if (Reel.Length == 0)
            yield break;
        if (response.Cells(Scheme) is [var cell, ..])
            TempRank = response.BecomesNumber(cell);
        foreach (var reel in Reel)
            (reel.SlowdownCount, reel.ShakeSpeed, reel.Leads, reel.TopSymbol) = (0, ShakeSpeed, null, Reel[0].TopSymbol);
        Reel[0].Leads = this;
        yield return Wait.Seconds(_WaitSpecialEffectTime);
        foreach (var reel in Reel)
            reel.StartSpin();
        yield return Wait.Until(() => RollCount >= RollTimes);
        ReSpinStop();
        _OnStop.Raise(response);
        var isAbove = World.Chance.Range(0, 2) == 0;
        foreach (var reel in Reel)
        {
            if (SlotsMachine.Instance.Skip)
                reel.Show3(TempRank);
            else if (isAbove)
                reel.Show1(TempRank, RecordRank);
            else
                reel.Show2(TempRank, RecordRank);
        }

        BGMTrigger = ReelTool.TransFormToSymbolRank(TempRank) == SlotModule_SymbolRank.Queen;
        yield return Wait.Until(() => !Reel[0].IsSpin);
        RollCount = 0;
        O5BGM();
    }
}
