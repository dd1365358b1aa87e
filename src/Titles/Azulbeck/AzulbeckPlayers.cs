namespace SlotModule;

/// <summary>What the brook's steps share: how fast it runs, how high the gauge stands, and what the last result tells.</summary>
public sealed class Azulbeck_MonoSingletonData : MonoSingleton<Azulbeck_MonoSingletonData>
{
    /// <summary>What a script tells of the brook.</summary>
    public record struct SpData
    {
        public int add_multi,
            illusion_flag,
            row_index,
            type;
    }

    SpData _SpDataSave;

    /// <summary>A place above each cell, reel by reel, at which wild stones come.</summary>
    public SceneObject[] _EffectRoot { get; set; } = [];

    /// <summary>With how many times a win counts now.</summary>
    public readonly IntEvent MultiSet = new();

    /// <summary>With how high the gauge stands. Free games have none.</summary>
    public readonly IntEvent OnBoard = new();

    /// <summary>With the number of wins that stand on the board again.</summary>
    public readonly IntEvent HistoryInit = new();

    public required Azulbeck_HistoryPlayer _HistoryPlayer { get; init; }

    public int Add_Multi
    {
        get => _SpDataSave.add_multi;
        set => _SpDataSave.add_multi = value;
    }

    public int Illusion_Flag
    {
        get => _SpDataSave.illusion_flag;
        set => _SpDataSave.illusion_flag = value;
    }

    public int Type
    {
        get => _SpDataSave.type;
        set => _SpDataSave.type = value;
    }

    /// <summary>How high the gauge stands.</summary>
    public int Row_Index
    {
        get => _SpDataSave.row_index;
        set
        {
            _SpDataSave.row_index = value;
            if (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame)
                OnBoard.Raise(value);
        }
    }

    public int CurrentMulti
    {
        get;
        set
        {
            field = value;
            MultiSet.Raise(value);
        }
    } = 1;

    /// <summary>A new spin: the brook is calm.</summary>
    public void Begin() => (CurrentMulti, Row_Index) = (1, 0);

    public void SpDataInit(SlotModule_SlotsResponse response)
    {
        ClearData();
        var sp = response.sp;
        (Add_Multi, Illusion_Flag, Type) = (sp.Int("add_multi", 0), sp.Int("illusion_flag", 0), sp.Int("type", 0));
        if (sp.ContainsKey("row_index"))
            Row_Index = sp.Int("row_index");
    }

    /// <summary>What the last script told is forgotten. On the board, the gauge stands where it stood.</summary>
    public void ClearData() => _SpDataSave = default;

    /// <summary>At the machine the water stands as high as the last spin has left it, beside what that has won.</summary>
    public void MGReconnectInit(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("reel").Maps("script") is not { Length: > 0 } shown)
            return;
        var scripts = lastRoll.Map("symbolRecord").Map("mg").Maps("script");
        HistoryInit.Raise(Restore(scripts));
        foreach (var script in shown)
            if (script.Map("sp") is { } sp && sp.ContainsKey("row_index"))
                Row_Index = sp.Int("row_index");
        if (Row_Index > 0 && scripts.Length > 0)
            CurrentMulti = Math.Max(1, scripts[^1].Int("multi"));
    }

    /// <summary>Whoever comes back into the free games finds the brook as fast as he left it, and his last wins.</summary>
    public void ReconnectInit(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Map("symbolRecord") is not { } record)
            return;
        var free = record.Map("fg");
        if (free.Int("finalMulti", 0) is > 0 and var multi)
            CurrentMulti = multi;
        HistoryInit.Raise(Restore(free.Maps("script")));
    }

    /// <summary>The newest wins are looked for first, and stand last.</summary>
    /// <returns>How many there were to show.</returns>
    int Restore(Dictionary<string, object?>[] scripts)
    {
        var (items, known) = (_HistoryPlayer.HistoryItems, RandEngineProxy.Instance.SymbolRankParameter);
        var wins = scripts
            .Reverse()
            .SelectMany(static script =>
            {
                var (prize, multi) = (script.Map("prize"), script.Int("multi"));
                var lines = prize.Int("line_count", 0) > 0 ? prize.Maps("line") : [];
                return (prize.Map("all_plate") is { } clear ? lines.Prepend(clear) : lines).Select(win => (Multi: multi, Win: win));
            })
            .Take(items.Length)
            .Reverse()
            .ToArray();
        foreach (var (item, (multi, win)) in items.Zip(wins))
            item.SetRank(
                [
                    .. win.List<int>("rank")
                        .Take(win.List<int>("pos") is { Length: > 0 } cells ? cells.Length : int.MaxValue)
                        .Select(number => known.GetValueOrDefault(number))
                        .Where(static rank => rank != SlotModule_SymbolRank.None),
                ],
                multi,
                win.Number("win", 0),
                win.ContainsKey("type")
            );
        return wins.Length;
    }
}

/// <summary>A win on the board: the symbols of its line, how many times it counted, and what it paid.</summary>
public sealed class Azulbeck_HistoryItem : Component
{
    /// <summary>From one symbol to the next, in the middle of the row.</summary>
    const float Widest = 27;

    /// <summary>From the first reel on.</summary>
    public required Image[] _SymbolRank { get; init; }

    /// <summary>In their place, when the whole window was swept clean.</summary>
    public required Image _PerfectImage { get; init; }

    public readonly IntEvent _SetMulti = new();

    public readonly DoubleEvent _SetScore = new();

    SlotModule_SymbolRank[] _symbols = [];
    int _multi;
    double _score;
    bool _perfect;

    public void SetRank(SlotModule_SymbolRank[] symbols, int multi, double score, bool perfect)
    {
        (_symbols, _multi, _score, _perfect) = (symbols, multi, score, perfect);
        var looks = SlotsMachine.Instance.SlotModule_SymbolIdentities;
        var step = Math.Min(Widest, (Owner.Size.X - 14) / Math.Max(1, symbols.Length));
        foreach (var (place, image) in _SymbolRank.Index())
        {
            image.Enabled = !perfect && place < symbols.Length;
            image.Sprite = image.Enabled ? looks.GetValueOrDefault(symbols[place])?.Sprite : null;
            image.Owner.AnchoredPosition = image.Owner.AnchoredPosition with { X = (place - (symbols.Length - 1) / 2f) * step };
        }

        _PerfectImage.Enabled = perfect;
        Owner.Active = true;
        _SetMulti.Raise(multi);
        _SetScore.Raise(score);
    }

    /// <summary>Takes over what another one shows.</summary>
    public void TakeFrom(Azulbeck_HistoryItem other) => SetRank(other._symbols, other._multi, other._score, other._perfect);
}

/// <summary>The last wins, beside the gauge. When the board is full, they move up.</summary>
public sealed class Azulbeck_HistoryPlayer : Component
{
    public required Azulbeck_HistoryItem[] HistoryItems { get; init; }

    /// <summary>A line is about to be written down.</summary>
    public readonly SceneEvent _OnStart = new();

    /// <summary>There was nothing to write.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnPass = new();

    /// <summary>With the row that has just been written.</summary>
    public readonly IntEvent OnRow = new();

    /// <summary>How quickly a row that is written takes its place.</summary>
    public float _FallingSpeed = 1;

    /// <summary>So many rows move up.</summary>
    public int WindowHistoryCount { get; set; }

    /// <summary>So many rows are written.</summary>
    public int LinePayHistoryCount { get; set; }

    protected override void Created()
    {
        foreach (var item in HistoryItems)
            item.Get<StateMachine>()?.Speed = _FallingSpeed;
    }

    /// <summary>With the place of a line among the script's.</summary>
    public void Play(int LinePayIndex)
    {
        var response = GameProxy.Instance.ShownResponse!;
        if (LinePayIndex < response.LinePayResults.Length && response.LinePayResults[LinePayIndex] is var line)
        {
            _OnStart.Raise();
            BlackWindowSymbol(line.Position, false);
            Write([.. line.LineSymbolRanks.Take(line.Position.Length)], line.Prize, false);
        }
        else if (response.KindOfKindResult.KindID == Zelk.Sheets.AzulbeckSheet.Clear)
            Write([], response.KindOfKindResult.Prize, true);
        else
            _OnPass.Raise(response);
    }

    /// <summary>Every row takes over the next one's win.</summary>
    public void TurnSymbol()
    {
        for (var row = 0; row < WindowHistoryCount; row++)
            HistoryItems[row].TakeFrom(HistoryItems[row + 1]);
    }

    public static void BlackWindowSymbol(int[]? positions, bool black)
    {
        foreach (var cell in positions ?? [])
            SlotsMachine.Instance.SymbolAt(cell).Black = black;
    }

    void Write(SlotModule_SymbolRank[] symbols, double score, bool perfect)
    {
        if (LinePayHistoryCount >= HistoryItems.Length)
            TurnSymbol();
        var row = Math.Min(LinePayHistoryCount, HistoryItems.Length - 1);
        LinePayHistoryCount = row + 1;
        HistoryItems[row].SetRank(symbols, Azulbeck_MonoSingletonData.Instance.CurrentMulti, score, perfect);
        OnRow.Raise(row);
    }
}

/// <summary>A stone on its way down. A jackpot's coin that lies on it falls with it, and leaves a trail.</summary>
public sealed class Azulbeck_FallingItem : Component
{
    public required Image _FallingRankImage { get; init; }

    /// <summary>Where nothing can lie on a stone, there is none.</summary>
    public SlotModule_Symbol? _AttachmentImage { get; init; }

    /// <summary>The falling symbol carries a coin, or none.</summary>
    public readonly SceneEvent _OpenAttachent = new(),
        _CloseAttachment = new();

    public void ChangeAttachementState(int state)
    {
        if (state == 1)
            _OpenAttachent.Raise();
        else if (state == 0)
            _CloseAttachment.Raise();
    }
}

/// <summary>What has won is washed away, and the stones above it fall.</summary>
public sealed class Azulbeck_FallingRankPlayer : CascadePlayer
{
    public Azulbeck_FallingRankPlayer() => RestTime = 0.3f;

    /// <summary>With each fall the brook runs faster.</summary>
    protected override void Created() => _OnFalling.To(static () => Azulbeck_MonoSingletonData.Instance.CurrentMulti++);

    /// <summary>A server may tell a line's whole way, of which only the first stones have won.</summary>
    protected override IEnumerable<int> PaidBy(LINE_PRIZE_DATA_ST line) =>
        line.win <= 0 ? []
        : line.linerank is { Length: > 0 } stones ? line.pos.Take(stones.Length)
        : line.pos;

    protected override void Begin(SlotModule_Symbol symbol)
    {
        if (symbol.Image.Owner.Get<Azulbeck_FallingItem>() is { } item)
            item.ChangeAttachementState(item._AttachmentImage is { Rank: not SlotModule_SymbolRank.None } ? 1 : 0);
    }
}

/// <summary>The otter rides down the brook before the reels stop: perhaps he knows something.</summary>
public sealed class Azulbeck_Teaser : Component
{
    readonly RoutineSlot _show;

    bool _EffectStop,
        _ReelStopEnd;

    public Azulbeck_Teaser() => _show = new RoutineSlot(this);

    /// <summary>So long the teaser is looked at, at least.</summary>
    public float _WaitFlag;

    /// <summary>Off, nobody waits for him, or for the reels.</summary>
    public bool HasEffect;

    /// <summary>The teaser comes, and has been looked at.</summary>
    public readonly SceneEvent _OnStart = new(),
        _OnTeaserEnd = new();

    /// <summary>The teaser has gone; without him, the reels lie still.</summary>
    public readonly SceneEvent _OnStop = new();

    /// <summary>The teaser has come, and has not gone yet.</summary>
    public bool IsRiding { get; private set; }

    public void Play()
    {
        IsRiding = Azulbeck_MonoSingletonData.Instance.Illusion_Flag > 0;
        _EffectStop = _ReelStopEnd = !HasEffect;
        _show.Replace(IsRiding ? Ride() : Wait.Until(() => _ReelStopEnd).Then(_OnStop.Raise));
    }

    public void EffectStop() => _EffectStop = true;

    /// <summary>The reels lie still.</summary>
    public void ReelStopEndState() => _ReelStopEnd = true;

    IEnumerator<Wait> Ride()
    {
        _OnStart.Raise();
        yield return Wait.Seconds(_WaitFlag);
        _OnTeaserEnd.Raise();
        yield return Wait.Until(() => _EffectStop);
        IsRiding = false;
        _OnStop.Raise();
    }
}

/// <summary>The brook runs faster from the first stone on.</summary>
public sealed class Azulbeck_SpecialMultiPlayer : SpinStep
{
    /// <summary>Until the mill is heard, and from there until the wheel turns faster.</summary>
    public float _WaitForSecToSetPellidoAudio,
        _WaitForSecToSetMulti;

    /// <summary>Off, nobody waits for <see cref="EffectStop"/>.</summary>
    public bool HasEffect;

    public readonly SceneEvent _SetPellidoAudio = new();

    /// <summary>With how many times wins count from now on.</summary>
    public readonly IntEvent _SetMulti = new();

    bool _EffectStop;

    /// <summary>Everybody has seen it.</summary>
    public void EffectStop() => _EffectStop = true;

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex != 0 || Azulbeck_MonoSingletonData.Instance.Add_Multi < 1)
            return null;
        _EffectStop = !HasEffect;
        return Speed();
    }

    IEnumerator<Wait> Speed()
    {
        var data = Azulbeck_MonoSingletonData.Instance;
        var multi = data.CurrentMulti + data.Add_Multi;
        yield return Pause(_WaitForSecToSetPellidoAudio);
        _SetPellidoAudio.Raise();
        yield return Pause(_WaitForSecToSetMulti);
        _SetMulti.Raise(multi);
        yield return Wait.Until(() => _EffectStop || Machine.Skip);
    }
}

/// <summary>Brings wild ones to marked cells while the reels turn. They stay until the reels have stopped below them.</summary>
public abstract class AzulbeckGift : SpinStep
{
    /// <summary>By this its effects' clips are told to end.</summary>
    public const string Stop = "Stop";

    readonly CellEffects _effects = new();

    /// <summary>What marks the cells.</summary>
    public Scheme _scheme;

    /// <summary>Off, nobody waits until they are there.</summary>
    public bool HasEffect;

    public required string _EffectName { get; init; }

    /// <summary>What they become children of; without it, each belongs to its cell.</summary>
    protected SceneObject? Root
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>The effects that are seen now.</summary>
    protected List<AnimationEffect> _AnimatorEffect { get; } = [];

    protected bool IsThere { get; private set; }

    /// <summary>What brings the wild symbols is there.</summary>
    public void EffectStop() => IsThere = true;

    public void DespownEffect()
    {
        _effects.EndAll();
        ClearData();
    }

    public void ClearData() => _AnimatorEffect.Clear();

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.Cells(_scheme) is not { Length: > 0 } cells)
            return null;
        ClearData();
        IsThere = !HasEffect;
        return Give(cells);
    }

    protected abstract IEnumerator<Wait> Give(int[] cells);

    /// <summary>Plays it where a cell is, whatever its reel does.</summary>
    protected AnimationEffect? Play(int cell)
    {
        var wild = Machine.SlotModule_SymbolIdentities[SlotModule_SymbolRank.WildAll].Sprite;
        if (_effects.Take(_EffectName, Azulbeck_MonoSingletonData.Instance._EffectRoot[cell], wild) is not AnimationEffect effect)
            return null;
        _AnimatorEffect.Add(effect);
        _effects.Play(effect, cell);
        return effect;
    }

    /// <summary>Sends them away: what the reels have stopped on is the same.</summary>
    protected void Leave()
    {
        foreach (var effect in _AnimatorEffect)
            effect.Animator.Trigger(Stop);
        ClearData();
    }
}

/// <summary>One wave washes along a whole row.</summary>
public sealed class Azulbeck_GiveHorizontal : AzulbeckGift
{
    public float _WaitForSecSetMorventAudio,
        _WaitForSecStartGiveHorizontal;

    public required SceneObject? _HorizontalEffectRoot
    {
        get => Root;
        init => Root = value;
    }

    /// <summary>The wave is heard, and comes.</summary>
    public readonly SceneEvent _OnSetMorventAudio = new(),
        _OnGiveHorizontal = new();

    public void SetEffectToStopState() => Leave();

    protected override IEnumerator<Wait> Give(int[] cells)
    {
        yield return Pause(_WaitForSecSetMorventAudio);
        _OnSetMorventAudio.Raise();
        yield return Pause(_WaitForSecStartGiveHorizontal);
        _OnGiveHorizontal.Raise();
        // From the first reel it finds its way by itself.
        Play(cells[0] % Machine.SlotModule_WindowRowCount)?.OnAnimationEnd.Add(EffectStop);
        yield return Wait.Until(() => IsThere || Machine.Skip);
    }
}

/// <summary>Single stones leap out of the water.</summary>
public sealed class Azulbeck_GiveWildPlayer : AzulbeckGift
{
    public float _WaitForSecToSetTaskorAudio,
        _WaitForSecStartGiveWild,
        delayTime;

    /// <summary>They are heard, and they come.</summary>
    public readonly SceneEvent _OnSetTaskorAudio = new(),
        _OnGiveWildStart = new();

    public void SetWildEffectStop() => Leave();

    protected override IEnumerator<Wait> Give(int[] cells)
    {
        yield return Pause(_WaitForSecToSetTaskorAudio);
        _OnSetTaskorAudio.Raise();
        yield return Pause(_WaitForSecStartGiveWild);
        _OnGiveWildStart.Raise();
        AnimationEffect? last = null;
        foreach (var cell in cells)
        {
            last = Play(cell) ?? last;
            yield return Pause(delayTime);
        }

        if (!IsThere)
            last?.OnAnimationEnd.Add(EffectStop);
        yield return Wait.Until(() => IsThere || Machine.Skip);
    }
}

/// <summary>
/// The gauge was full, and the bed of the brook is swept clean: the prize is counted in as many steps as the brook had
/// become faster.
/// </summary>
public sealed class Azulbeck_PerfectEliminatePlayer : PrizeStep
{
    /// <summary>Greater numbers are no windows.</summary>
    const int LastKind = 224;

    /// <summary>The whole prize is looked at.</summary>
    const float RestTime = 3;

    /// <summary>What such a window is called; -1 is none.</summary>
    public int _PerfectKindOfKindID = -1;

    /// <summary>After the first step, each of those in the middle, and the last one.</summary>
    public float _FirstSetScoreDurantion,
        _SecSetScoreDuration,
        _FinalSetScoreDuration;

    /// <summary>With what has been counted so far.</summary>
    public readonly DoubleEvent _OnFirstSetPerfectScore = new(),
        _OnSecSetPerfectScore = new(),
        _OnFinalSetPerfectScore = new();

    public readonly SceneEvent _OnHistoryStart = new();

    /// <summary>With the whole prize.</summary>
    public readonly DoubleEvent _OnHistoryStartSetScore = new();

    public readonly SceneEvent _OnStopPerfectBackground = new();

    /// <summary>The wave has passed, and the counting may begin.</summary>
    public bool PerfectWordStop { get; set; }

    /// <summary>What was counted has gone. Whoever says so takes it back before the next time.</summary>
    public bool PerfectBackgroundClose { get; set; }

    public void StateInit() => PerfectWordStop = false;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.KindOfKindResult.KindID is var kind && (kind > LastKind || kind != _PerfectKindOfKindID))
            return null;
        StateInit();
        Win(response, response.KindOfKindResult.Prize);
        return Count(response.KindOfKindResult.Prize, Azulbeck_MonoSingletonData.Instance.CurrentMulti);
    }

    IEnumerator<Wait> Count(double prize, int steps)
    {
        yield return Wait.Until(() => PerfectWordStop || Machine.Skip);
        for (var step = 1; step <= steps; step++)
        {
            var (shown, time) =
                step == 1 ? (_OnFirstSetPerfectScore, _FirstSetScoreDurantion)
                : step == steps ? (_OnFinalSetPerfectScore, _FinalSetScoreDuration)
                : (_OnSecSetPerfectScore, _SecSetScoreDuration);
            shown.Raise(step == steps ? prize : Math.Floor(prize / steps) * step);
            yield return Pause(time);
        }

        // A brook that had not become faster has nothing to tell.
        if (steps > 1)
        {
            _OnHistoryStart.Raise();
            _OnHistoryStartSetScore.Raise(prize);
        }

        yield return Pause(RestTime, Moment);
        _OnStopPerfectBackground.Raise();
        yield return Wait.Until(() => PerfectBackgroundClose || Machine.Skip);
    }
}

/// <summary>The brook never sounds the same twice in a row.</summary>
public sealed class Azulbeck_CircleAudio : CycleAudio;

/// <summary>Sounds that follow each other behind the game, until they are stopped. When they go on, they go on with the next one.</summary>
public sealed class Azulbeck_BGMCircleAudio : Component
{
    /// <param name="AudioClip">Played in turn.</param>
    public sealed record BGMCircleArrayAudio(string Key, AudioClip[] AudioClip, AudioSource AudioSource)
    {
        /// <summary>The one that comes next.</summary>
        public int AudioIndex { get; set; }
    }

    readonly RoutineSlot _loop;

    public Azulbeck_BGMCircleAudio() => _loop = new RoutineSlot(this);

    public required BGMCircleArrayAudio[] _CustomizedCycleAudio { get; init; }

    /// <summary>Nothing else is heard until <see cref="StopAudio"/>; a key without sounds is silence, and lasts as long.</summary>
    public void Play(string key) =>
        _loop.Start(
            Array.Find(_CustomizedCycleAudio, entry => entry.Key == key) is { } entry
                ? Loop(entry)
                : Wait.Until(static () => false).Then(static () => { })
        );

    public void StopAudio()
    {
        _loop.Stop();
        foreach (var entry in _CustomizedCycleAudio)
            entry.AudioSource.Stop();
    }

    IEnumerator<Wait> Loop(BGMCircleArrayAudio entry)
    {
        while (true)
        {
            var clip = entry.AudioClip[entry.AudioIndex];
            entry.AudioIndex = (entry.AudioIndex + 1) % entry.AudioClip.Length;
            entry.AudioSource.Clip = clip;
            entry.AudioSource.Play(); // ends with the scene
            yield return Wait.Seconds(clip.Length);
        }
    }
}
