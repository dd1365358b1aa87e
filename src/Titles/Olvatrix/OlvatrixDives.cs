using SkiaSharp;

namespace SlotModule;

/// <summary>Moves in an arc from one place to another, by itself or when it is told to.</summary>
public sealed class Olvatrix_FreeGameItemMove : Component, IFrame
{
    public bool _immediatelyStart = true;

    public float _spendTime = 1;

    public SceneObject? _startPosObj,
        _endPosObj;

    Vector3 _startPos,
        _endPos;
    double _startTime;
    bool _isMoving;

    /// <summary>What moves stands at the start, from where its time counts.</summary>
    public void SetStartEnd()
    {
        SetStartEnd(_startPosObj, _endPosObj);
        _startTime = Clock.Now;
        Owner.Position = _startPos;
    }

    /// <summary>What is not named stays.</summary>
    public void SetStartEnd(SceneObject? startObj, SceneObject? endObj) =>
        SetStartEnd(startObj?.Position ?? _startPos, endObj?.Position ?? _endPos);

    public void SetStartEnd(Vector3 startPos, Vector3 endPos) => (_startPos, _endPos) = (startPos, endPos);

    public void StartMove()
    {
        SetStartEnd();
        _isMoving = true;
    }

    protected override void Shown()
    {
        SetStartEnd();
        _isMoving = _immediatelyStart;
    }

    public void EachFrame()
    {
        if (!_isMoving)
            return;
        var share = (float)Math.Min(1, (Clock.Now - _startTime) / _spendTime);
        Owner.Position = Vector3.Lerp(_startPos, _endPos, share) + new Vector3(0, 90 * MathF.Sin(MathF.PI * share), 0);
        _isMoving = share < 1;
    }
}

/// <summary>Lets the ten dives of a round fly to the counter, and burst there.</summary>
public sealed class Olvatrix_AddTimesPlayer : Component
{
    public float _TextMoveSpendTime = 1;

    /// <summary>What flies for each round after the first.</summary>
    public required Olvatrix_FreeGameItemMove[] _TimesText { get; init; }

    /// <summary>Hear of a round when its dives leave, and when they arrive.</summary>
    public required IndexInvokeController MoveIndexController { get; init; }

    public required IndexInvokeController ExploseIndexController { get; init; }

    protected override void Started()
    {
        foreach (var text in _TimesText)
            text._spendTime = _TextMoveSpendTime;
    }

    public void StartMoveText(int index) => Run(Move(index));

    IEnumerator<Wait> Move(int index)
    {
        MoveIndexController.Play(index);
        yield return Wait.Seconds(_TextMoveSpendTime);
        ExploseIndexController.Play(index);
    }
}

/// <summary>A reel that starts hands on what lies above it to the large symbols over it, where the machine has such.</summary>
public sealed class Olvatrix_ReelStartSpinTrunSymbol : Component
{
    public SlotModule_Reel[] _SlotmachineOutFrame { get; set; } = [];

    public void BackSymbolInit(int ReelIndex)
    {
        if (RandEngineProxy.Instance.GameSlotType is SlotType.MainGame or SlotType.FreeGame && ReelIndex < _SlotmachineOutFrame.Length)
            _SlotmachineOutFrame[ReelIndex].BackSymbols = SlotsMachine.Instance.SlotModule_Reels[ReelIndex].BackSymbols;
    }
}

/// <summary>Whole windows of some symbols have a sound of their own besides.</summary>
public sealed class Olvatrix_MixKindOfKindCheck : Component
{
    /// <summary>Without another one, that on the same object.</summary>
    public KindOfKindPayResultPlayer? _KindOfKindPayResultPlayer { get; set; }

    public readonly SceneEvent _PlayAudio = new();

    protected override void Created() => _KindOfKindPayResultPlayer ??= Owner.Get<KindOfKindPayResultPlayer>();

    public void Play(SlotModule_SlotsResponse response)
    {
        if (_KindOfKindPayResultPlayer?.HasOwnSoundFor(response.KindOfKindResult.KindID) == true)
            _PlayAudio.Raise();
    }
}

/// <summary>The board beside the pool: how many dives are left of this round, and a flag for each round.</summary>
static class OlvatrixBoard
{
    const int MostFlags = 6;

    public static Olvatrix_AddTimesPlayer Build(SceneObject scene, Olvatrix_MonoSingletonGameData data)
    {
        var board = scene.Child("Dives").At(562, 78, 138, 170);
        board.Draw(Board);
        board.Child("Name").At(0, 60, 124, 28).Write("", Styles.Text.Sized(21)).Speak("olvatrix.dives");
        var count = board.Child("Count").At(0, 6, 124, 84).Write("", Styles.Title.Sized(74)).Counted(0);
        var flags = Enumerable
            .Range(0, MostFlags)
            .Select(place => board.Child("Flag").At((place - (MostFlags - 1) / 2f) * 20, -62, 19, 24))
            .ToArray();
        foreach (var flag in flags)
            (flag.Draw(Flag(false)).KeepsShape, flag.Active) = (true, false);
        // The dives of another round are counted as long as the next one waits.
        data._SetTimesDuration.To(count, static (c, seconds) => c.SetDuration(seconds));
        data._OnFreeGameCurrentCount.To(count, static (c, left) => c.PlayUp(Math.Min(left, Zelk.Sheets.OlvatrixSheet.Dives)));
        data._OpenTimesIcon.To(stage => Show(stage, false));
        data._OnFreeGameTotalCount.To(dives =>
        {
            for (var stage = 1; stage <= dives / Zelk.Sheets.OlvatrixSheet.Dives; stage++)
                Show(stage, true);
        });

        var tower = scene.Child("Tower").At(-500, 190);
        Olvatrix_FreeGameItemMove[] texts = [.. Enumerable.Range(2, MostFlags - 1).Select(Text)];
        return board.Add(
            new Olvatrix_AddTimesPlayer
            {
                _TimesText = texts,
                _TextMoveSpendTime = 0.8f,
                MoveIndexController = Rounds(
                    static (text, _) =>
                    {
                        text.Owner.Active = true;
                        text.StartMove();
                    }
                ),
                ExploseIndexController = Rounds(static (text, _) => text.Owner.Active = false),
            }
        );

        // Each round's dives leave the tower from a step of their own, and are larger than those before.
        Olvatrix_FreeGameItemMove Text(int stage)
        {
            var text = scene.Child($"Round {stage}").At(0, 0, 200, 100);
            text.Write($"+{Zelk.Sheets.OlvatrixSheet.Dives}", Styles.Title.Sized(60 + stage * 6));
            text.Active = false;
            return text.Add(
                new Olvatrix_FreeGameItemMove
                {
                    _immediatelyStart = false,
                    _startPosObj = tower.Child($"Step {stage}").At(0, (stage - 2) * -34),
                    _endPosObj = count.Owner,
                }
            );
        }

        IndexInvokeController Rounds(Action<Olvatrix_FreeGameItemMove, int> told)
        {
            var rounds = board
                .Child("Rounds")
                .Add(
                    new IndexInvokeController
                    {
                        _indexAndInvokes =
                        [
                            .. texts.Select(static (_, place) => new IndexInvokeController.IndexAndInvoke { Index = place + 2 }),
                        ],
                    }
                );
            foreach (var (place, entry) in rounds._indexAndInvokes.Index())
                entry.Invoke.To(texts[place], told);
            return rounds;
        }

        void Show(int stage, bool isOn)
        {
            if (stage is < 1 or > MostFlags)
                return;
            flags[stage - 1].Active = true;
            flags[stage - 1].Get<Image>()!.Sprite = Flag(isOn);
        }
    }

    static Sprite Board => Look.Get("Olvatrix board", static () => new Sprite(138, 170, static canvas =>
            {
                canvas.Glow(SKRect.Create(4, 8, 134, 166), 16, SKColors.Black.WithAlpha(140), 7);
                canvas.FillDown(SKRect.Create(138, 170), 16, SKColors.White, Palette.Of(0xB8CAD4));
                canvas.FillDown(SKRect.Create(7, 7, 124, 156), 11, Palette.Of(0x1E6AB4), OlvatrixSymbols.Deep);
                canvas.FillDown(SKRect.Create(13, 38, 112, 88), 8, Palette.Of(0x061A38), Palette.Of(0x0E2E5C));
            }) { Margin = 16 });

    static Sprite Flag(bool isOn) => Look.Get($"Olvatrix flag {isOn}", () => new Sprite(22, 28, canvas =>
            {
                canvas.FillDown(SKRect.Create(3, 1, 3, 26), 1, SKColors.White, Palette.Of(0x8AA0B0));
                canvas.Shape(
                    "M6 2 L21 8 L6 15 Z",
                    isOn ? [Palette.Of(0xFFD08A), OlvatrixSymbols.Accent] : [Palette.Of(0x6A90B8), Palette.Of(0x3A5A80)]
                );
            }));
}
