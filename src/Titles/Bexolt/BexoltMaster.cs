using SlotModule;

/// <summary>The goat master on his post. He has many moods while nobody needs him, and comes when he is called.</summary>
public sealed class BexoltAnimationPlayer : Component
{
    public const string Breathe = "Breathe",
        Punch = "Punch",
        Exhale = "End";

    /// <summary>Where his hand points, by the letter of a target: from far up to down at his feet.</summary>
    static readonly (char Letter, float X, float Y)[] Targets =
    [
        ('A', 44, 74),
        ('B', 48, 46),
        ('C', 50, 22),
        ('D', 50, 2),
        ('E', 46, -26),
        ('F', 40, -58),
    ];

    static readonly string[] Moods = [Breathe, "kick", "Lookdown", "Lookup", "Nod", Punch, "Scratching"];

    public required Character Master { get; init; }

    public static BexoltAnimationPlayer Build(SceneObject backdrop)
    {
        var item = backdrop.Child("Master").At(-544, 6, 180, 240);
        item.Child("Art").Fill().Draw(BexoltYard.Master);
        item.Child("Fist").At(20, 20, 76, 76).Draw(BexoltYard.Fist);
        var master = Character.Build(
            item,
            Calm(3, loops: true).Move("Art", Motions.Slide(0, 0, 0, 4, Eases.Hump)),
            [
                (Breathe, Calm(2.2f).Move("Art", Motions.Pulse(0.09f))),
                (Exhale, Calm(1.6f).Move("Art", Motions.Slide(0, 0, 0, -7, Eases.Hump)).Move("Art", Motions.Pulse(0.05f))),
                ("kick", Calm(0.9f).Move("Art", Motions.Swing(-22)).Move("Art", Motions.Slide(0, 0, 0, 34, Eases.Hump))),
                ("Lookdown", Calm(1.6f).Move("Art", Motions.Slide(0, 0, 10, -9, Eases.Hump))),
                ("Lookup", Calm(1.6f).Move("Art", Motions.Slide(0, 0, -6, 12, Eases.Hump))),
                (
                    "Nod",
                    Calm(1.1f)
                        .Move("Art", Motions.Slide(0, 0, 0, -8, Eases.Hump), length: 0.5f)
                        .Move("Art", Motions.Slide(0, 0, 0, -8, Eases.Hump), 0.55f, 0.5f)
                ),
                (
                    Punch,
                    new Clip(0.7f)
                        .Move("Art", Motions.Swing(8))
                        .Move("Fist", Motions.Fade(0, 1), length: 0.08f)
                        .Move("Fist", Motions.Slide(0, 0, 48, 8, Eases.Hump), 0.05f, 0.45f)
                        .Move("Fist", Motions.Fade(1, 0), 0.5f, 0.15f)
                ),
                ("Scratching", Calm(1.2f).Move("Art", Motions.Shake(4))),
                (
                    BexoltCheer.Leaps,
                    Calm(1.4f)
                        .Move("Art", Motions.Slide(0, 0, 0, 70, Eases.Hump), length: 0.65f)
                        .Move("Art", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0.7f, 0.6f)
                ),
                (
                    BexoltCheer.Spins,
                    Calm(1.2f).Move("Art", Motions.Flip(2), length: 0.8f).Move("Art", Motions.Slide(0, 0, 0, 40, Eases.Hump), 0.8f, 0.4f)
                ),
                .. Targets.SelectMany(static target => ((string, Clip)[])[Push(target, "Left", -26), Push(target, "Right", 26)]),
            ]
        );
        (master.Idles, master.IdleEvery) = (Moods, 5);
        return item.Add(new BexoltAnimationPlayer { Master = master });
    }

    /// <summary>His fist is seen only where he uses it.</summary>
    static Clip Calm(float length, bool loops = false) => new Clip(length, loops).Move("Fist", Motions.Fade(0, 0));

    /// <summary>One hand pushes the air towards a target.</summary>
    static (string, Clip) Push((char Letter, float X, float Y) target, string side, float from) =>
        (
            $"{target.Letter}_{side}",
            new Clip(0.45f)
                .Move("Art", Motions.Swing(from < 0 ? 7 : -7))
                .Move("Fist", Motions.Fade(0, 1), length: 0.06f)
                .Move("Fist", Motions.Slide(from, 0, target.X, target.Y, Eases.Out), length: 0.22f)
                .Move("Fist", Motions.Fade(1, 0), 0.26f, 0.16f)
        );

    /// <summary>The master shows one of his moods, by chance.</summary>
    public void Begin() => Master.Act(World.Chance.Pick(Moods));

    /// <summary>A mood passes by itself.</summary>
    public void End() { }

    /// <summary>The master is needed over the reels, and leaves his post. Nothing moves there until he is back, not even his fist.</summary>
    public void BexoltPause() => Stand(false);

    public void BexoltResume() => Stand(true);

    void Stand(bool isThere)
    {
        foreach (var part in (string[])["Art", "Fist"])
            Owner.FindObject(part)!.Active = isThere;
        Master.Machine.Enabled = isThere;
    }
}

/// <summary>The master leaps from his post over one column after the other, and back again.</summary>
public sealed class BexoltHighPressurelegMove : Component
{
    const float LeapTime = 0.45f;

    const string Move = "MoveAnimation",
        Last = "EndAnimation";

    readonly RoutineSlot _move;
    StateMachine _animator = null!;

    /// <summary>Which leap is next.</summary>
    int _moveIndex;

    public BexoltHighPressurelegMove() => _move = new RoutineSlot(this);

    /// <summary>Where he stands when nobody needs him.</summary>
    public required SceneObject UiStartPos { get; init; }

    /// <summary>Where he lands: the columns between the outer ones, which he never turns wild.</summary>
    public required SceneObject[] UiPos { get; init; }

    /// <summary>The places among <see cref="UiPos"/> that he turns wild, as he comes to them.</summary>
    public int[] WildReelIndex { get; private set; } = [];

    public int WildRowCount => WildReelIndex.Length;

    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    public static BexoltHighPressurelegMove Build(SceneObject scene, SceneObject home, SceneObject[] columns)
    {
        var figure = scene.Child("Leaper").At(0, 0, 180, 240);
        figure.Add(new Group { Layer = SlotWindow.ShowLayer, Touchable = false });
        figure.Child("Art").Fill().Draw(BexoltYard.Master);
        var leap = new Clip(LeapTime).Move("Art", Motions.Spin(-360));
        var animator = figure.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Stand")
                    .State(Move, leap, static () => new BexoltMoveState())
                    .State(Last, leap, static () => new BexoltMoveState())
                    .On(Move, to: Move)
                    .On(Last, to: Last)
                    .AtEnd(Last, "Stand"),
            }
        );
        figure.Active = false;
        return figure.Add(
            new BexoltHighPressurelegMove
            {
                UiStartPos = home,
                UiPos = columns,
                _animator = animator,
            }
        );
    }

    public void Begin()
    {
        var wild = GameProxy.Instance.ShownResponse!.Columns(Scheme.Wild_Row);
        (WildReelIndex, _moveIndex) = ([.. wild.Reverse().Select(static column => column - 1)], 0);
        (Owner.Position, Owner.Active) = (UiStartPos.Position, true);
        _OnStart.Raise();
    }

    /// <summary>The next column is due.</summary>
    public void GoOn() => _animator.Trigger(Move);

    public void GoHome()
    {
        _moveIndex = WildRowCount;
        _animator.Trigger(Last);
    }

    /// <summary>One of the master's leaps begins: over the next column, or home after the last one.</summary>
    public void BexotlMove()
    {
        var goal = _moveIndex < WildRowCount ? UiPos[WildReelIndex[_moveIndex]] : UiStartPos;
        _moveIndex++;
        var from = Owner.Position;
        _move.Replace(
            Motions.Over(LeapTime, share =>
                Owner.Position = Vector3.Lerp(from, goal.Position, share) + new Vector3(0, 170 * MathF.Sin(MathF.PI * share), 0)
            )
        );
    }

    /// <summary>The master stands over his column until the next leap.</summary>
    public void EndMove() { }

    /// <summary>The master is home, unless he has been called again.</summary>
    public void End()
    {
        if (_moveIndex <= WildRowCount)
            return;
        Owner.Active = false;
        _OnStop.Raise();
    }
}

/// <summary>Tells him that a leap begins, and that the last one is over.</summary>
public sealed class BexoltMoveState : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state) => machine.Owner.Send(nameof(BexoltHighPressurelegMove.BexotlMove));

    public override void Exit(StateMachine machine, StateInfo state)
    {
        if (state.Is("EndAnimation"))
            machine.Owner.Send(nameof(BexoltHighPressurelegMove.End));
    }
}

/// <summary>His hands push the air at one cell after the other, left and right in turn.</summary>
public sealed class BexoltQigongPlayer : Component
{
    /// <summary>For each cell, the target that he aims at.</summary>
    const string Letters = "DEFCEFBEFBDFACF";

    readonly List<string> _TriggerList = [];

    public required Character Master { get; init; }

    /// <summary>The master goes on to another cell.</summary>
    public readonly SceneEvent _OnBexoltQigong = new();

    /// <summary>What he still does, one after the other; in the end he breathes out.</summary>
    public IReadOnlyList<string> TriggerList => _TriggerList;

    /// <summary>Another push is due. The first one looks where all of them go.</summary>
    public void Begin()
    {
        var isFirst = _TriggerList.Count == 0;
        if (isFirst)
            _TriggerList.AddRange([
                .. GameProxy.Instance.ShownResponse!.Cells(Scheme.Symbol_Change).Select(getTrigger),
                BexoltAnimationPlayer.Exhale,
            ]);
        Master.Act(_TriggerList[0]);
        if (!isFirst)
            _OnBexoltQigong.Raise();
        _TriggerList.RemoveAt(0);
    }

    /// <param name="i">The cell.</param>
    /// <param name="r">How many came before it.</param>
    public string getTrigger(int i, int r) => i < 0 || i >= Letters.Length ? "" : $"{Letters[i]}_{(r % 2 == 0 ? "Left" : "Right")}";
}

/// <summary>The master is glad as long as a large win is counted, now in one way and now in the other.</summary>
public sealed class BexoltCheer : Component
{
    public const string Leaps = "0",
        Spins = "1";

    public required Character Master { get; init; }

    /// <summary>The master goes on cheering.</summary>
    public bool PlayAnimation { get; set; }

    public readonly SceneEvent _OnStop = new();

    public void Begin()
    {
        if (PlayAnimation)
            return;
        PlayAnimation = true;
        Run(GoOn());
    }

    public void Play() => Master.Act(World.Chance.Pick([Leaps, Spins]));

    /// <summary>The master has cheered, unless he goes on.</summary>
    public void End()
    {
        if (!PlayAnimation)
            _OnStop.Raise();
    }

    IEnumerator<Wait> GoOn()
    {
        while (PlayAnimation)
        {
            Play();
            yield return Wait.Seconds(1.5);
        }

        End();
    }
}

public sealed class BexoltCheerPlayer : Component
{
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    public void PlayCheer() => _OnStart.Raise();

    public void StopCheer() => _OnStop.Raise();
}

/// <summary>A sound for each of his arts, from 1, and once more two seconds later.</summary>
public sealed class BexoltPlayEffectAudio : PlayEffectAudio;

/// <summary>Another sound with each spin.</summary>
public sealed class BexoltSpinAudioPlayer : SpinAudioPlayer;
