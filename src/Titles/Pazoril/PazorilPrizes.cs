using SlotModule;
using Zelk.Sheets;

/// <summary>Opens the small balloons on the cells one after the other, reel by reel, and pays what was in them.</summary>
public sealed class PazorilCellPrizePlayer : PrizeStep
{
    /// <summary>How a prize opens.</summary>
    /// <param name="rank">What hangs on the cell.</param>
    /// <param name="op">The effect that shows it.</param>
    /// <param name="sign">The one that announces it; empty for none.</param>
    /// <param name="openDuration">Before the next one.</param>
    public readonly record struct OpObject(int cellType, SlotModule_SymbolRank rank, string op, string sign, float openDuration);

    public required OpObject[] OpObjects { get; init; }

    public required WinShow Show { get; init; }

    readonly List<(int Reel, SceneObject Item)> _opened = [];
    readonly CellEffects _sign = new();

    /// <summary>With the prize's kind: it is announced, and opens.</summary>
    public readonly IntEvent _OnSign = new(),
        _PlayHitCellType = new();

    /// <summary>With what hung there.</summary>
    public readonly SlotModule_SymbolRankEvent _PlayHitRank = new();

    public readonly DoubleEvent _OnGetScore = new();

    /// <summary>What is being opened; whatever is told meanwhile is for the next time.</summary>
    public int[] cells_prize_type { get; private set; } = [];

    public double[] cells_prize_score { get; private set; } = [];

    public double[] jp_next_screen { get; private set; } = [];

    /// <summary>No balloon trembles.</summary>
    public bool isSignEffectStop => _sign.AreOver;

    public OpObject GetOpObject(int cellType) => Array.Find(OpObjects, entry => entry.cellType == cellType);

    /// <summary>The balloon has trembled long enough.</summary>
    public void SignEffectStop() => _sign.EndAll();

    /// <summary>What was paid before the player left hangs there open.</summary>
    public void ReconnectPlay()
    {
        TakeData();
        foreach (var (cell, kind) in cells_prize_type.Index())
            if (kind > 0)
                PlayEffect(GetOpObject(kind), Machine.SymbolAt(cell), 0, skip: true);
    }

    /// <summary>Opens a prize on its cell.</summary>
    /// <param name="skip">It is open already.</param>
    public void PlayEffect(OpObject opObject, SlotModule_Symbol symbol, double score, bool skip)
    {
        var picture = PazorilPanel.Prize(opObject.cellType);
        if (skip)
        {
            var opened = symbol.Owner.Child("Opened").At(38, -34, 62, 62).Draw(picture);
            opened.Alpha = 0.75f;
            _opened.Add((symbol.Owner.FindUp<SlotModule_Reel>()!.Place, opened.Owner));
            return;
        }

        if (EffectPool.Instance.GetEffect(opObject.op, symbol.Owner, Show.EffectRoot) is DynamicEffect effect)
        {
            effect.Get<SymbolPicture>()!.Show(picture);
            Show.Write(effect, score);
        }

        _PlayHitRank.Raise(opObject.rank);
        _PlayHitCellType.Raise(opObject.cellType);
    }

    public void OnGetScore(SlotModule_SlotsResponse response, double score)
    {
        Win(response, score);
        _OnGetScore.Raise(score);
    }

    /// <summary>A reel takes along what hangs there open.</summary>
    public void DespawnObject(int reelIndex) => Close(opened => opened.Reel == reelIndex);

    public void CloseAllAttachEffect() => Close(static _ => true);

    void Close(Predicate<(int Reel, SceneObject Item)> isMeant)
    {
        foreach (var (_, item) in _opened.FindAll(isMeant))
            item.Destroy();
        _opened.RemoveAll(isMeant);
    }

    void TakeData()
    {
        var data = PazorilSpDataProxy.Instance;
        (cells_prize_type, cells_prize_score, jp_next_screen) = (data.cells_prize_type, data.cells_prize_score, data.jp_next_screen);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        TakeData();
        return response.DllIndex == 0 && Array.Exists(cells_prize_type, static kind => kind > 0) ? Open(response) : null;
    }

    IEnumerator<Wait> Open(SlotModule_SlotsResponse response)
    {
        foreach (var (cell, kind) in cells_prize_type.Index())
        {
            if (kind < 1)
                continue;
            var prize = PazorilSpDataProxy.PrizeOf(kind, cells_prize_score.ElementAtOrDefault(cell), jp_next_screen);
            var symbol = Machine.SymbolAt(cell);
            var opening = GetOpObject(kind);
            if (symbol.Attachement is { } balloon)
            {
                if (!Machine.Skip && opening.sign is { Length: > 0 })
                    yield return Announce(opening.sign, balloon, kind);
                balloon.Rank = SlotModule_SymbolRank.None;
            }

            if (opening.op is { Length: > 0 })
                PlayEffect(opening, symbol, prize, skip: false);
            OnGetScore(response, prize);
            yield return Wait.Seconds(kind == PazorilSheet.Chips && Machine.Skip ? opening.openDuration / 3 : opening.openDuration);
        }

        yield return Wait.Seconds(Machine.Skip ? 0.2 : 0.6);
        CloseAllAttachEffect();
    }

    Wait Announce(string sign, SlotModule_Symbol balloon, int kind)
    {
        _sign.Root = Show.EffectRoot;
        if (_sign.Take(sign, balloon.Owner, PazorilPanel.Prize(kind)) is { } effect)
        {
            _OnSign.Raise(kind);
            _sign.Play(effect);
            balloon.Rank = SlotModule_SymbolRank.None;
        }

        return Wait.Until(() =>
        {
            if (Machine.Skip)
                SignEffectStop();
            return isSignEffectStop;
        });
    }
}

/// <summary>The jackpots beside the machine. One that is won flashes.</summary>
public sealed class PazorilScoreObjectPanel : Component
{
    public int PlayJpHitTimes = 12;

    public float JpHitDuration = 0.25f;

    /// <summary>A jackpot's plate.</summary>
    /// <param name="bonusObj">What the carousel calls it.</param>
    /// <param name="cellType">What a cell does.</param>
    public readonly record struct ScoreObject(int bonusObj, int cellType)
    {
        /// <summary>With what is shown at once, and with what the plate counts up to.</summary>
        public DoubleEvent setScoreEvent { get; } = new();

        public DoubleEvent playScoreEvent { get; } = new();

        public static ScoreObject Of(ValueItem plate, int place)
        {
            var entry = new ScoreObject(place + 1, place + 1);
            entry.playScoreEvent.To(plate, static (p, amount) => p.JPScore = Math.Floor(amount));
            entry.setScoreEvent.To(plate, static (p, amount) => p._Score.Value = p.JPScore = Math.Floor(amount));
            return entry;
        }
    }

    public required ValueRow<ValueItem> Row { get; init; }

    /// <summary>The greatest first.</summary>
    public ScoreObject[] ScoreObjects => field ??= [.. Row.Items.Select(ScoreObject.Of)];

    /// <summary>With every flash.</summary>
    public readonly SceneEvent PlayJpHitEvent = new();

    Group _front = null!;

    static PazorilSpDataProxy Data => PazorilSpDataProxy.Instance;

    /// <summary>The prizes stand there as they are.</summary>
    public void InitialScore()
    {
        foreach (var (amount, entry) in Data.jp_cur_screen.Zip(ScoreObjects))
            entry.setScoreEvent.Raise(amount);
    }

    /// <summary>The prizes have grown a little.</summary>
    public void UpdateScore()
    {
        foreach (var (amount, entry) in Data.jp_next_screen.Zip(ScoreObjects))
            entry.playScoreEvent.Raise(amount);
    }

    public void OpenCelObj(int cellType)
    {
        if (!Array.Exists(ScoreObjects, entry => entry.cellType == cellType))
            return;
        Row.Win(cellType, Data.PrizeOf(cellType, 0));
        Run(Flash());
    }

    public void CloseAllCelObj() => Row.Reset();

    /// <summary>The one that the carousel has stopped on shines through its shade; none does otherwise.</summary>
    public void OpenPrizeObj(int bonusObj)
    {
        var isJackpot = Array.Exists(ScoreObjects, entry => entry.bonusObj == bonusObj);
        _front.Layer = isJackpot ? PazorilPanel.CarouselLayer + 1 : null;
        if (isJackpot)
            Row.Win(bonusObj, Data.PrizeOf(bonusObj, 0));
        else
            Row.Reset();
    }

    protected override void Created() => _front = Owner.Get<Group>() ?? Owner.Add(new Group());

    IEnumerator<Wait> Flash()
    {
        for (var time = 0; time < PlayJpHitTimes; time++)
        {
            PlayJpHitEvent.Raise();
            yield return Wait.Seconds(JpHitDuration);
        }
    }
}

/// <summary>The carousel: its prizes pass by quickly, then slower and slower, until the right one stands in front.</summary>
public sealed class PazorilChangeImageEffect : PrizeStep
{
    /// <summary>How long each prize is seen at first, so much longer after <see cref="_LoopMaxCount"/> of them, and at most.</summary>
    public float _StartDuration = 0.15f,
        _AddDuration = 0.2f,
        _FinalDuration = 1;

    /// <summary>How long the right one is still seen when it has been celebrated.</summary>
    public float _EffectStopDuration = 2;

    public int _LoopMaxCount = 10;

    /// <param name="key">The prize's kind.</param>
    public readonly record struct ChangeData(int key, Sprite image);

    /// <summary>Shown only while it turns.</summary>
    public required SceneObject Carousel { get; init; }

    public required StateMachine ChangeAnimator { get; init; }

    public required Image ChangeImage { get; init; }

    /// <summary>The prizes in their order on it.</summary>
    public required ChangeData[] ChangeDatas { get; init; }

    /// <summary>The picture is brought, and has been put away again.</summary>
    public readonly SceneEvent _OnEffectStart = new(),
        _OnEffectStop = new();

    public readonly SceneEvent _OnPlayStartAudio = new(),
        _OnPlayStopAudio = new();

    /// <summary>Another prize passes by.</summary>
    public readonly SceneEvent OnChange = new();

    /// <summary>With what it pays.</summary>
    public readonly DoubleEvent OnPrize = new();

    readonly Hold _hint = new();

    static PazorilSpDataProxy Data => PazorilSpDataProxy.Instance;

    /// <summary>The right one has been celebrated.</summary>
    public bool isEffectStop => _hint.IsOver;

    public void EffectStop() => _hint.Release();

    /// <summary>For a prize that isn't on it, it would turn for ever.</summary>
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && Array.Exists(ChangeDatas, static prize => prize.key == Data.bonus_obj)
            ? PlayChangeAnimator(response)
            : null;

    /// <summary>Lets developers see it stop on the smallest jackpot, which nobody wins.</summary>
    public void TestPlayChangeAnimator()
    {
        Data.bonus_obj = PazorilSheet.Jackpots;
        Play();
    }

    /// <summary>The picture turns, and pays nothing.</summary>
    public void Play() => Run(PlayChangeAnimator(null));

    /// <param name="response">Without one, nothing is paid.</param>
    public IEnumerator<Wait> PlayChangeAnimator(SlotModule_SlotsResponse? response)
    {
        _OnEffectStart.Raise();
        Carousel.Active = true;
        ChangeAnimator.Play("Turn");
        _OnPlayStartAudio.Raise();
        yield return Wait.For(Motions.Fade(0, 1).Over(Carousel, 0.3));
        var interval = _StartDuration;
        for (var step = 0; ; step++)
        {
            var (kind, picture) = ChangeDatas[step % ChangeDatas.Length];
            ChangeImage.Sprite = picture;
            OnChange.Raise();
            if (interval >= _FinalDuration && kind == Data.bonus_obj)
                break;
            yield return Wait.Seconds(Machine.Skip ? 0.04f : interval);
            if (step >= _LoopMaxCount)
                interval = Math.Min(_FinalDuration, interval + _AddDuration);
        }

        _hint.Close(waits: true);
        _OnPlayStopAudio.Raise();
        ChangeAnimator.Play("Hint");
        var prize = Data.PrizeOf(Data.bonus_obj, Data.bonus_score);
        OnPrize.Raise(prize);
        if (response is not null)
            Win(response, prize);
        yield return _hint.Passed;
        yield return Pause(_EffectStopDuration, atLeast: 0.3);
        yield return Wait.For(Motions.Fade(1, 0).Over(Carousel, 0.3));
        Carousel.Active = false;
        _OnEffectStop.Raise();
    }
}
