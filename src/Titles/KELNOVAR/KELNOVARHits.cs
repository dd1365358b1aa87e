using SkiaSharp;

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

    /// <summary>What the bell says.</summary>
    public int Times { get; private set; }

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

/// <summary>What the bell does when it is told of another round, or of one less; and the ball that flies to it.</summary>
public sealed class KELNOVARScatterCountEvent : Component
{
    public Label? Text { get; init; }

    public AudioSource? AudioSource { get; init; }

    /// <summary>It may be heard.</summary>
    public bool PlayAudioBool { get; private set; } = true;

    public KELNOVARFreeGameAddPlayer? FreeGameAddPlayer { get; set; }

    /// <summary>A bell that counts none is not seen.</summary>
    public void CheckZero()
    {
        if (KELNOVARStore.HitTimes == 0)
            Owner.Active = false;
    }

    public void Change() => Text?.Text = $"×{KELNOVARStore.HitTimes}";

    /// <summary>What has flown here has arrived.</summary>
    public void Spawn() => FreeGameAddPlayer?.FlyStopEvent();

    public void PlayAudio()
    {
        if (PlayAudioBool)
            AudioSource?.Play();
    }

    public void PlayAudioBoolSet(bool Value) => PlayAudioBool = Value;
}

/// <summary>Glides in a straight line from one place to another, from the moment on that it is switched on.</summary>
public sealed class KELNOVARObjectMove : Component, IFrame
{
    public bool _immediatelyStart = true;

    public float _spendTime = 1;

    /// <summary>Where they are, counts when it is switched on; without them the places do.</summary>
    public SceneObject? _startPosObj,
        _endPosObj;

    public Vector3 _startPos,
        _endPos;

    double startTime;
    bool _startMove;

    protected override void Shown()
    {
        (_startPos, _endPos) = (_startPosObj?.Position ?? _startPos, _endPosObj?.Position ?? _endPos);
        (startTime, _startMove) = (Clock.Now, _immediatelyStart);
        Owner.Position = _startPos;
    }

    /// <summary>Late, it goes on from where it would be by now.</summary>
    public void StartMove() => _startMove = true;

    /// <summary>Each only where it is given.</summary>
    public void SetStartEnd(SceneObject? startObj, SceneObject? endObj) =>
        (_startPos, _endPos) = (startObj?.Position ?? _startPos, endObj?.Position ?? _endPos);

    public void SetStartEnd(float startPos_x, float startPos_y, float startPos_z, float endPos_x, float endPos_y, float endPos_z) =>
        (_startPos, _endPos) = (new(startPos_x, startPos_y, startPos_z), new(endPos_x, endPos_y, endPos_z));

    public void EachFrame()
    {
        if (_startMove)
            Owner.Position = Vector3.Lerp(_startPos, _endPos, Math.Clamp((float)(Clock.Now - startTime) / _spendTime, 0, 1));
    }
}

/// <summary>Written on a punching bag: what the blows of a win have paid so far.</summary>
public sealed class KELNOVARDoubleCounter : DoubleCounter
{
    public static KELNOVARDoubleCounter Build(SceneObject gym)
    {
        var amount = gym.Child("Bag").At(-545, -50, 88, 40).Write("", Styles.Golden.Sized(29));
        var counter = amount.Owner.Add(new KELNOVARDoubleCounter { Duration = 0.25f });
        counter._OnValue.To(amount, static (label, value) => label.Text = value >= 1 ? ShortAmount.Of(Math.Floor(value)) : "");
        counter._OnPlayValue.To(amount, static (label, _) => label.Run(Motions.Pulse(0.35f).Over(label.Owner, 0.25)));
        return counter;
    }

    /// <summary>All at once: the blows are heard, and the bag only counts.</summary>
    public void PlaySound(double destination) => Play(destination);
}

/// <summary>Shows what goes along with something that flies, as long as it does.</summary>
public sealed class ObjectMoveFlag : Component
{
    public required KELNOVARObjectMove KELNOVARObjectMove { get; init; }

    public required SceneObject Object { get; init; }

    public void StartMove()
    {
        Object.Active = true;
        KELNOVARObjectMove.StartMove();
    }

    public void StopMove() => Object.Active = false;
}

/// <summary>A number that a glove brings: it lies before the gloves that the player has chosen, and leaves for where it counts.</summary>
public sealed class KELNOVARMultiEffect : Component
{
    public readonly record struct MultiAndTexture(int Multi, Sprite Texture);

    const float Rest = 0.45f,
        Way = 0.55f;

    public required KELNOVARObjectMove _kelnovarObjectMove { get; init; }

    public required Image _multiSprite { get; init; }

    /// <summary>One for each pair of gloves that can be chosen.</summary>
    public required SceneObject[] _backgrounds { get; init; }

    /// <summary>One for each number.</summary>
    public MultiAndTexture[] _multiTextures { get; init; } = [];

    public static void Add(SceneObject pool, string name, SlotTheme theme, MultiAndTexture[] numbers) => Effects.Add(pool, name, item =>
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
                    new Clip(Rest + Way)
                        .Move("Thing", Motions.Pop(0.3f), length: 0.25f)
                        .At<KELNOVARMultiEffect>(Rest, static effect => effect.Leave())
                        .Move("Thing", Motions.Scale(1, 0.6f, Eases.In), Rest)
                )
            );
        });

    /// <summary>Shows the number that the last game has told of, and where it will go.</summary>
    public void Play(SceneObject effectTargetObject) => Play(effectTargetObject, KELNOVARStore.WildMulti);

    public void Play(SceneObject effectTargetObject, int number)
    {
        foreach (var (kind, background) in _backgrounds.Index())
            background.Active = kind == WildChangeTexture.Instance.WildIndex - 1;
        Get<ObjectMoveFlag>()!.StopMove();
        _kelnovarObjectMove.SetStartEnd(null, effectTargetObject);
        _kelnovarObjectMove._startPos = Owner.Position;
        _multiSprite.Sprite = Array.Find(_multiTextures, entry => entry.Multi == number).Texture;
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

    public required FreeGameTimesController FGTC { get; init; }

    /// <summary>It has arrived.</summary>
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
        var ball = EffectPool.Instance.GetEffect(_WildFreeSpinEffect, Machine.SymbolAt(cells[cells.Length / 2]).Owner, _EffectRoot);
        var arrival = ball.Get<KELNOVARScatterCountEvent>() ?? ball.Owner.Add(new KELNOVARScatterCountEvent());
        arrival.FreeGameAddPlayer = this;
        ball.Play();
        yield return Wait.Seconds(0.5);
        yield return Wait.For(Motions.Fly(FGTC._Object, 120).Over(ball.Owner, 0.8));
        arrival.Spawn();
        ball.Despawn();
        yield return Wait.Until(() => FGTC.IsIdle);
    }
}

/// <summary>Games that a glove adds fly to those that are left.</summary>
public sealed class FreeSpinAdd : SpinStep
{
    public required string _WildFreeSpinEffect { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject _EffectTarget { get; init; }

    /// <summary>For each of them.</summary>
    public float _addOneTimesDuration = 0.3f;

    /// <summary>With the time that it takes to count them.</summary>
    public readonly FloatEvent _OnAddTimesSec = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, static result =>
            result.FeatureID == SlotModule_FeatureGameResult.FreeGame && result.PlayTimes == KELNOVARStore.WildTimes
        )
            ? Add()
            : null;

    IEnumerator<Wait> Add()
    {
        var glove = WildMultiShow.LastWild() ?? Machine.SymbolAt(0);
        var effect = EffectPool.Instance.GetEffect(_WildFreeSpinEffect, glove.Owner, _EffectRoot);
        effect.Get<KELNOVARMultiEffect>()!.Play(_EffectTarget, KELNOVARStore.WildTimes);
        var isOver = false;
        effect.OnStop.Add(() => isOver = true);
        effect.Play();
        yield return Wait.Until(() => isOver);
        var seconds = _addOneTimesDuration * KELNOVARStore.WildTimes;
        _OnAddTimesSec.Raise(seconds);
        yield return Pause(seconds + 0.2);
    }
}

/// <summary>How many times the game's wins count flies from the glove to what is won.</summary>
public sealed class WildMultiShow : SpinStep
{
    public required string _WildMulti { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required SceneObject _EffectTarget { get; init; }

    /// <summary>The last one of the window, reel by reel.</summary>
    public static SlotModule_Symbol? LastWild() =>
        Array.FindLast(Machine.SlotModule_GetWindowSymbols(), static symbol => symbol.Rank == SlotModule_SymbolRank.WildAll);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Score) && KELNOVARStore.WildMulti > 1 && LastWild() is { } wild ? Fly(wild) : null;

    IEnumerator<Wait> Fly(SlotModule_Symbol wild)
    {
        var effect = EffectPool.Instance.GetEffect(_WildMulti, wild.Owner, _EffectRoot);
        effect.Get<KELNOVARMultiEffect>()!.Play(_EffectTarget);
        var isOver = false;
        effect.OnStop.Add(() => isOver = true);
        effect.Play();
        yield return Wait.Until(() => isOver);
    }
}
