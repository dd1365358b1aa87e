namespace SlotModule;

/// <summary>The bell beside the ring, which counts the rounds that are still to come.</summary>
public sealed class FreeGameTimesController : Component
{
    const string Idle = "A_Drum_Idle",
        Spawn = "Spawn",
        Change = "Change";

    static readonly Controller Ringing = new Controller()
        .State(Idle)
        .State(
            Spawn,
            new Clip(0.7f)
                .Move(Motions.Pop(), length: 0.4f)
                .Move("Bell", Motions.Swing(9), 0.3f, 0.4f)
                .At<KELNOVARScatterCountEvent>(0, static count => count.PlayAudio())
        )
        .State(
            Change,
            new Clip(0.6f)
                .Move("Bell", Motions.Swing(12))
                .Move("Count", Motions.Pulse(0.6f))
                .At<KELNOVARScatterCountEvent>(0, static count => count.PlayAudio())
                .At<KELNOVARScatterCountEvent>(0.2f, static count => count.Change())
                .At<KELNOVARScatterCountEvent>(0.55f, static count => count.CheckZero())
        )
        .On(Spawn, to: Spawn)
        .On(Change, to: Change)
        .AtEnd(Spawn, Idle)
        .AtEnd(Change, Idle);

    public required SceneObject _Object { get; init; }

    public required Label _Text { get; init; }

    /// <summary>No round is left, one more is to come, or the present one goes on.</summary>
    public readonly SceneEvent _OnFinish_M = new(),
        _OnFinish_S = new(),
        _GotoFreeGame = new();

    /// <summary>The bell hangs still.</summary>
    public bool IsIdle => !_Object.ActiveInTree || _Object.Get<StateMachine>()!.State().Is(Idle);

    sealed class Count
    {
        public int Times;
    }

    /// <summary>What the bell says, from scene to scene.</summary>
    public static int Times
    {
        get => PlayerMemory.Of<Count>().Times;
        private set => PlayerMemory.Of<Count>().Times = value;
    }

    /// <param name="ring">Is heard whenever one is added.</param>
    public static FreeGameTimesController Build(SceneObject parent, float x, float y, AudioClip ring)
    {
        var item = parent.Child("Hits").At(x, y, 120, 130);
        item.Child("Bell").At(0, 0, 112, 112).Draw(Bell);
        var text = item.Child("Count").At(0, -52, 100, 46).Write("", Styles.Title.Sized(38));
        item.Add(
            new KELNOVARScatterCountEvent
            {
                Text = text,
                AudioSource = item.Add(
                    new AudioSource
                    {
                        Group = HouseSounds.SoundGroup,
                        Clip = ring,
                        Volume = 0.6f,
                    }
                ),
            }
        );
        item.Add(new StateMachine { Controller = Ringing });
        return parent.Child("Hit counter").Add(new FreeGameTimesController { _Object = item, _Text = text });
    }

    static Sprite Bell =>
        Look.Get("KELNOVAR bell", static () =>
            new Sprite(150, 150, static canvas => canvas.Thing(75, 84, 1, 0, KELNOVARSymbols.Ink, KELNOVARSymbols.Bell))
        );

    public void TimesCheck(int time)
    {
        Times = time;
        _Object.Active = time > 0;
        _Text.Text = $"×{time}";
    }

    public void CheckTimes() => TimesCheck(KELNOVARStore.HitTimes);

    /// <summary>Where the player goes from here.</summary>
    public void CheckGoTo()
    {
        CheckTimes();
        if (GameProxy.Instance.FreeGameTotalCount < 1)
            SelectScene(0);
        else
            _GotoFreeGame.Raise();
    }

    public void SelectScene(float waitSec) => Run(Select(waitSec));

    /// <summary>A kept round begins.</summary>
    public void TimesSub()
    {
        if (Times <= 0)
            return;
        KELNOVARStore.HitTimes--;
        Times--;
        _Object.Get<KELNOVARScatterCountEvent>()!.PlayAudioBoolSet(false);
        _Object.Get<StateMachine>()!.Trigger(Change);
    }

    /// <summary>The script has told of one more.</summary>
    public void TimesAdd()
    {
        Times = KELNOVARStore.HitTimes;
        if (Times == 1)
            TimesCheck(Times);
        _Object.Get<KELNOVARScatterCountEvent>()!.PlayAudioBoolSet(true);
        _Object.Get<StateMachine>()!.Trigger(Times == 1 ? Spawn : Change);
    }

    IEnumerator<Wait> Select(float waitSec)
    {
        if (Times > 0)
            yield return Wait.Seconds(waitSec);
        (Times > 0 ? _OnFinish_S : _OnFinish_M).Raise();
    }
}

/// <summary>A number that a glove brings: it lies before the gloves that the player has chosen, and leaves for where it counts.</summary>
public sealed class KELNOVARMultiEffect : Component
{
    public readonly record struct MultiAndTexture(int Multi, Sprite Texture);

    const float Rest = 0.45f,
        Way = 0.55f;

    /// <summary>So long it takes until the number is where it counts.</summary>
    public const float Time = Rest + Way;

    public required KELNOVARObjectMove _kelnovarObjectMove { get; init; }

    public required Image _multiSprite { get; init; }

    /// <summary>One for each pair of gloves that can be chosen.</summary>
    public required SceneObject[] _backgrounds { get; init; }

    /// <summary>The picture of each number.</summary>
    public MultiAndTexture[] _multiTextures { get; init; } = [];

    public static void Add(SceneObject pool, string name, params MultiAndTexture[] numbers) => Effects.Add(pool, name, item =>
        {
            item.Size = SlotTheme.Cell;
            var trail = item.Child("Trail").At(0, 0);
            trail.Add(new Burst(BurstStyles.Trail)).Stream(50);
            var thing = item.Child("Thing").Fill();
            item.Add(
                new KELNOVARMultiEffect
                {
                    _backgrounds =
                    [
                        .. Enumerable
                            .Range(1, KELNOVARTheme.Gloves.Length - 1)
                            .Select(kind =>
                                thing.Child($"Gloves {kind}").Fill().Draw(Look.Get($"KELNOVAR bare glove {kind}", () => Glove(kind))).Owner
                            ),
                    ],
                    _multiSprite = thing.Child("Number").At(0, 0, 170, 100).Add(new Image { KeepsShape = true }),
                    _kelnovarObjectMove = item.Add(
                        new KELNOVARObjectMove
                        {
                            Enabled = false,
                            _immediatelyStart = false,
                            _spendTime = Way,
                        }
                    ),
                    _multiTextures = numbers,
                }
            );
            item.Add(new ObjectMoveFlag { KELNOVARObjectMove = item.Get<KELNOVARObjectMove>()!, Object = trail });
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(Time)
                        .Move("Thing", Motions.Pop(0.3f), length: 0.25f)
                        .At<KELNOVARMultiEffect>(Rest, static effect => effect.Leave())
                        .Move("Thing", Motions.Scale(1, 0.6f, Eases.In), Rest)
                )
            );
        });

    /// <summary>Shows the number that the last game has told of, and where it will go.</summary>
    public void Play(SceneObject effectTargetObject)
    {
        foreach (var (kind, background) in _backgrounds.Index())
            background.Active = kind == WildChangeTexture.Instance.WildIndex - 1;
        Get<ObjectMoveFlag>()!.StopMove();
        _kelnovarObjectMove.SetStartEnd(null, effectTargetObject);
        _kelnovarObjectMove._startPos = Owner.Position;
        _multiSprite.Sprite = Array.Find(_multiTextures, static entry => entry.Multi == KELNOVARStore.WildMulti).Texture;
    }

    /// <summary>Numbers as they are written on what flies.</summary>
    public static MultiAndTexture[] Numbers(string sign, params int[] numbers) =>
        [.. numbers.Distinct().Select(number => new MultiAndTexture(number, Word($"{sign}{number}")))];

    void Leave()
    {
        // Gone from its place at once, the next time as well.
        _kelnovarObjectMove.Enabled = false;
        _kelnovarObjectMove.Enabled = true;
        Get<ObjectMoveFlag>()!.StartMove();
    }

    static Sprite Glove(int kind) =>
        new(150, 150, canvas =>
            canvas.Thing(75, 75, 0.9f, 0, KELNOVARSymbols.Ink, c => KELNOVARSymbols.Glove(c, KELNOVARTheme.Gloves[kind]))
        );

    static Sprite Word(string word) =>
        Look.Get($"KELNOVAR {word}", () =>
            new Sprite(170, 100, canvas =>
                canvas.LargeText(
                    word,
                    85,
                    78,
                    80,
                    KELNOVARSymbols.Ink,
                    SkiaSharp.SKColors.White,
                    Palette.Of(0xFFE9A0),
                    Palette.Of(0xFFB01E)
                )
            )
        );
}

/// <summary>Lets a round that was won within a round fly to the bell that counts it.</summary>
public sealed class KELNOVARFreeGameAddPlayer : SpinStep
{
    /// <summary>By which the script tells of it.</summary>
    public const int Hit = 3;

    public required string _WildFreeSpinEffect { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>Where it begins; without one, at the middle one of the symbols that have won it.</summary>
    public SceneObject? _EffectPos { get; init; }

    public required FreeGameTimesController FGTC { get; init; }

    /// <summary>The number has arrived.</summary>
    public readonly SceneEvent _FlyStop = new();

    /// <summary>For the last free game.</summary>
    public void Play() => Play(GameProxy.Instance.SlotModule_FreeGameResponse ?? new());

    public void FlyStopEvent() => _FlyStop.Raise();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.FindIndex(response.FeatureGameResult, static result => result.FeatureID == Hit) is >= 0 and var place
            ? Fly(response, place)
            : null;

    IEnumerator<Wait> Fly(SlotModule_SlotsResponse response, int place)
    {
        var cells = response.FeatureGameResult[place].Position;
        response.FeatureGameResult[place].PlayTimes = 0; // nothing is played for it now
        var ball = EffectPool.Instance.GetEffect(
            _WildFreeSpinEffect,
            _EffectPos ?? Machine.SymbolAt(cells[cells.Length / 2]).Owner,
            _EffectRoot
        );
        var arrival = ball.Get<KELNOVARScatterCountEvent>() ?? ball.Owner.Add(new KELNOVARScatterCountEvent());
        arrival.FreeGameAddPlayer = this;
        ball.Play();
        yield return Wait.Seconds(0.5);
        yield return Wait.For(Motions.Fly(FGTC._Object, 120).Over(ball.Owner, 0.8));
        arrival.Spawn();
        ball.Despawn();
        yield return Wait.NextUntil(() => FGTC.IsIdle);
    }
}

/// <summary>Games that a glove adds fly to those that are left.</summary>
public sealed class FreeSpinAdd : SpinStep
{
    public required string _WildFreeSpinEffect { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject _EffectTarget { get; init; }

    /// <summary>By the number of games, from one on.</summary>
    public required Sprite[] FreeSpinTexture { get; init; }

    /// <summary>For each of them.</summary>
    public float _addOneTimesDuration = 0.3f;

    /// <summary>With the time that it takes to count them, once they have arrived.</summary>
    public readonly FloatEvent _OnAddTimesSec = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, static result =>
            result is { FeatureID: SlotModule_FeatureGameResult.FreeGame, PlayTimes: > 0 and var games } && games == KELNOVARStore.WildTimes
        )
            ? Add()
            : null;

    IEnumerator<Wait> Add()
    {
        var (glove, games) = (WildMultiShow.LastWild() ?? Machine.SymbolAt(0), KELNOVARStore.WildTimes);
        var effect = EffectPool.Instance.GetEffect(_WildFreeSpinEffect, glove.Owner, _EffectRoot);
        var number = effect.Get<KELNOVARMultiEffect>()!;
        number.Play(_EffectTarget);
        number._multiSprite.Sprite = FreeSpinTexture.ElementAtOrDefault(games - 1);
        var (isOver, seconds) = (false, _addOneTimesDuration * games);
        effect.OnStop.Add(() => isOver = true);
        _OnAddTimesSec.Raise(seconds);
        effect.Play();
        yield return Wait.Until(() => isOver);
        yield return Pause(seconds + 0.2);
    }
}

/// <summary>How many times the game's wins count flies from the glove to what is won.</summary>
public sealed class WildMultiShow : SpinStep
{
    public required string _WildMulti { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject _EffectTarget { get; init; }

    /// <summary>How far <see cref="Fly"/> gets in a fiftieth of a second.</summary>
    public float Speed = 20;

    /// <summary>Steps that take something to a place, at the same pace however far that is.</summary>
    public IEnumerator<Wait> Fly(SceneObject Object, SceneObject Target)
    {
        for (var goal = Target.Position; Vector3.Distance(Object.Position, goal) is > 0.01f and var way; )
        {
            Object.Position = Vector3.Lerp(Object.Position, goal, Math.Min(1, Speed / way));
            yield return Wait.Seconds(0.02);
        }
    }

    /// <summary>The last one of the window, reel by reel.</summary>
    public static SlotModule_Symbol? LastWild() =>
        Array.FindLast(Machine.SlotModule_GetWindowSymbols(), static symbol => symbol.Rank == SlotModule_SymbolRank.WildAll);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Score) && KELNOVARStore.WildMulti > 1 && LastWild() is { } wild ? Leave(wild) : null;

    IEnumerator<Wait> Leave(SlotModule_Symbol wild)
    {
        var effect = EffectPool.Instance.GetEffect(_WildMulti, wild.Owner, _EffectRoot);
        effect.Get<KELNOVARMultiEffect>()!.Play(_EffectTarget);
        var isOver = false;
        effect.OnStop.Add(() => isOver = true);
        effect.Play();
        yield return Wait.Until(() => isOver);
    }
}
