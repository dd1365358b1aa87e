/*
 * Draws small clipped reels whose turning is played by a state machine: Rest, a short start, a
 * loop, a stop, and Rest again. The player component finds the reels below it, gives them their
 * outcome and starts or stops them together; the outcome must be set before the stop, which is
 * when it is read. While the loop runs, the state behaviour counts its rounds and has the reel
 * move its strip on. Two images take turns at this, and a third, out of sight until the stop,
 * brings in the outcome.
 */
namespace BetGameModule;

/// <summary>A small reel in the middle. It turns through a strip, and stops on what the bet beside the game has come to.</summary>
public sealed class BexoltHero_InnerReel : Component
{
    public const string Start = "BexoltHero_InnerReel_StartSpin_Animation",
        Loop = "BexoltHero_InnerReel_Loop_Animation",
        Stop = "BexoltHero_InnerReel_StopSpin_Animation";

    public const float Size = 74;

    /// <summary>One picture moves out below while the next comes in above.</summary>
    static readonly Controller Turning = new Controller()
        .Parameter("Kind")
        .State("Rest", Hidden(new Clip(0)).Move("Back", Motions.Slide(0, Size, 0, Size)))
        .State(
            Start,
            Hidden(new Clip(0.25f)).Move("Front", Motions.Slide(0, 0, 0, 9, Eases.Hump)).Move("Back", Motions.Slide(0, Size, 0, Size)),
            "Boost",
            State
        )
        .State(
            Loop,
            Hidden(new Clip(0.36f, loops: true))
                .Move("Front", Motions.Slide(0, 0, 0, -Size, Eases.Linear))
                .Move("Back", Motions.Slide(0, Size, 0, 0, Eases.Linear)),
            "Boost",
            State
        )
        .State(
            Stop,
            new Clip(0.45f)
                .Move("Front", Motions.Slide(0, 0, 0, -Size, Eases.Linear), length: 0.2f)
                .Move("Final", Motions.Slide(0, Size, 0, 0, Eases.Back))
                .Move("Back", Motions.Slide(0, Size, 0, Size)),
            State
        )
        .On("StartSpin", from: "Rest", to: Start)
        .AtEnd(from: Start, to: Loop)
        .On("StopSpin", from: Loop, to: Stop)
        .AtEnd(from: Stop, to: "Rest");

    public Sprite[] _RankSprite = [],
        _FinalRankSprite = [];

    /// <summary>When it is told to stop, and when it stands.</summary>
    public readonly SceneEvent _OnSpinStop = new();

    /// <summary>
    /// From the lowest to the topmost. The second is the one to stop on; the last three are the next, the present and the
    /// glass.
    /// </summary>
    List<Image> _SymbolImgaes = [];

    public int FinalSymbolObj { get; set; }

    /// <summary>Where in its strip the reel begins.</summary>
    public int ReelIndex { get; set; }

    public int ReelStartPos { get; set; }

    public bool IsSpin { get; set; }

    public bool IsKeep { get; set; }

    public StateMachine Animator => Get<StateMachine>()!;

    /// <summary>
    /// These accessors find their image by its position in the list, so they fail before Created
    /// has filled it, and they depend on the order in which Build adds the children: Ground 0,
    /// Final 1, Back 2, Front 3, Glass 4.
    /// </summary>
    public Sprite? FinalSymbols
    {
        get => _SymbolImgaes[1].Sprite;
        set => _SymbolImgaes[1].Sprite = value;
    }

    public Sprite? FrontSymbols
    {
        get => _SymbolImgaes[^2].Sprite;
        set => _SymbolImgaes[^2].Sprite = value;
    }

    public Image BackSymbols
    {
        get => _SymbolImgaes[^3];
        set => _SymbolImgaes[^3] = value;
    }

    /// <param name="pictures">One for each outcome.</param>
    public static BexoltHero_InnerReel Build(
        SceneObject parent,
        float x,
        float y,
        int index,
        Sprite ground,
        Sprite glass,
        Sprite[] pictures
    )
    {
        var item = parent.Child($"Reel {index}").At(x, y, Size, Size);
        item.Add(new Group { Clips = true, Rounding = 12 });
        foreach (
            var (name, sprite) in ((string, Sprite?)[])
                [("Ground", ground), ("Final", null), ("Back", null), ("Front", null), ("Glass", glass)]
        )
            item.Child(name).Fill().Add(new Image { Sprite = sprite });
        item.Add(new StateMachine { Controller = Turning });
        return item.Add(
            new BexoltHero_InnerReel
            {
                _RankSprite = pictures,
                _FinalRankSprite = pictures,
                ReelIndex = index,
            }
        );
    }

    /// <summary>
    /// Needs at least two pictures: Front shows the first, and Back waits with the one that will
    /// slide in.
    /// </summary>
    public void InitialReel() => (FrontSymbols, BackSymbols.Sprite) = (_RankSprite[0], _RankSprite[1]);

    public void StartSpin()
    {
        (IsSpin, ReelStartPos) = (true, ReelIndex);
        // Only Loop answers StopSpin, so a request left from before would otherwise end the new
        // spin as soon as Loop is reached.
        Animator.ResetTrigger("StopSpin");
        Animator.Trigger("StartSpin");
    }

    public void StopSpin()
    {
        // The picture goes in before the trigger, because the Stop state slides Final into view. A
        // number outside the array gives null, so no picture.
        FinalSymbols = _FinalRankSprite.ElementAtOrDefault(FinalSymbolObj);
        Animator.Set("Kind", FinalSymbolObj);
        Animator.Trigger("StopSpin");
        _OnSpinStop.Raise();
    }

    /// <summary>The next picture of the strip.</summary>
    public void TurnSymbol(int index = 0)
    {
        // Called as the loop jumps back to its first positions: Front takes the picture that Back
        // has just brought to the middle, so the jump does not show, and Back gets the next. With
        // five pictures and ReelStartPos at 5, CheckIndex returns 0 and the position ends at 1.
        FrontSymbols = BackSymbols.Sprite;
        BackSymbols.Sprite = _RankSprite[CheckIndex()];
        ReelStartPos++;
    }

    public int CheckIndex() => ReelStartPos = ReelStartPos >= _RankSprite.Length ? 0 : ReelStartPos;

    protected override void Created() =>
        _SymbolImgaes = Owner.FindAll<Image>(hiddenToo: true).FindAll(image => image.Owner.Parent == Owner);

    static Clip Hidden(Clip clip) => clip.Move("Final", Motions.Slide(0, Size, 0, Size));

    /// <summary>
    /// Turning is static and shared by the reels, while a behaviour remembers one reel and its
    /// count, so the states get this factory and not a finished object.
    /// </summary>
    static StateBehaviour State() => new BexoltHero_ReelState();
}

/// <summary>Turns the strip by one picture with each loop, and says when the reel stands.</summary>
public sealed class BexoltHero_ReelState : StateBehaviour
{
    int _Turn;
    BexoltHero_InnerReel? _BexoltHero_InnerReel;

    public override void Enter(StateMachine machine, StateInfo state)
    {
        _BexoltHero_InnerReel ??= machine.Get<BexoltHero_InnerReel>();
        if (state.Is(BexoltHero_InnerReel.Loop))
            (_Turn, _BexoltHero_InnerReel!.IsKeep) = (0, true);
    }

    public override void Update(StateMachine machine, StateInfo state)
    {
        // The whole part of NormalizedTime is the number of finished loops: at 2.3 with _Turn at
        // 1, the strip moves once and _Turn becomes 2.
        if (!state.Is(BexoltHero_InnerReel.Loop) || (int)state.NormalizedTime <= _Turn)
            return;
        _Turn = (int)state.NormalizedTime;
        _BexoltHero_InnerReel!.TurnSymbol();
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        if (state.Is(BexoltHero_InnerReel.Loop))
            _BexoltHero_InnerReel!.IsKeep = false;
        if (!state.Is(BexoltHero_InnerReel.Stop))
            return;
        _BexoltHero_InnerReel!.IsSpin = false;
        _BexoltHero_InnerReel._OnSpinStop.Raise();
        // Rest hides Final again and leaves Front in view, so Front takes over the outcome.
        // Listeners of _OnSpinStop run before this, while Front still has its last strip picture.
        _BexoltHero_InnerReel.FrontSymbols = _BexoltHero_InnerReel.FinalSymbols;
    }
}

/// <summary>All the small reels together.</summary>
public sealed class BexoltHero_WheelGamePlayer : Component
{
    public float _Boost = 4;

    public readonly SceneEvent _Oninit = new();

    List<BexoltHero_InnerReel> _InnerReels = [];

    public void SetInnerObj(int index) => _InnerReels.ForEach(reel => reel.FinalSymbolObj = index);

    public void ReelStartSpin() =>
        _InnerReels.ForEach(reel =>
        {
            reel.Animator.Set("Boost", _Boost);
            reel.StartSpin();
        });

    public void ReelStopSpin() => _InnerReels.ForEach(static reel => reel.StopSpin());

    public void InitialAllReel()
    {
        _Oninit.Raise();
        _InnerReels.ForEach(static reel => reel.InitialReel());
    }

    protected override void Started()
    {
        // Until this has run the list is empty, and starting or stopping does nothing.
        _InnerReels = Owner.FindAll<BexoltHero_InnerReel>(hiddenToo: true);
        InitialAllReel();
    }
}
