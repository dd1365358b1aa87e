namespace SlotModule;

/// <summary>What the brook's steps share: how fast it runs, how high the gauge stands, and what the last result tells.</summary>
public sealed class Azulbeck_MonoSingletonData : MonoSingleton<Azulbeck_MonoSingletonData>
{
    /// <summary>With how many times a win counts now.</summary>
    public readonly IntEvent MultiSet = new();

    /// <summary>With how high the gauge stands.</summary>
    public readonly IntEvent OnBoard = new();

    /// <summary>With the number of wins that stand on the board again.</summary>
    public readonly IntEvent HistoryInit = new();

    public required Azulbeck_HistoryPlayer _HistoryPlayer { get; init; }

    public int Add_Multi { get; private set; }

    public int Illusion_Flag { get; private set; }

    public int Row_Index
    {
        get;
        set
        {
            field = value;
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
        (Add_Multi, Illusion_Flag) = (response.sp.Int("add_multi", 0), response.sp.Int("illusion_flag", 0));
        if (response.sp.ContainsKey("row_index"))
            Row_Index = response.sp.Int("row_index");
    }

    /// <summary>At the machine the water stands as high as the last spin has left it, beside what that has won.</summary>
    public void MGReconnectInit(Dictionary<string, object?> lastRoll)
    {
        var scripts = lastRoll.Map("symbolRecord").Map("mg").Maps("script");
        _HistoryPlayer.Restore(scripts);
        foreach (var script in lastRoll.Map("reel").Maps("script"))
            if (script.Map("sp") is { } sp && sp.ContainsKey("row_index"))
                Row_Index = sp.Int("row_index");
        if (Row_Index > 0 && scripts.Length > 0)
            CurrentMulti = Math.Max(1, scripts[^1].Int("multi"));
    }

    /// <summary>Whoever comes back into the free games finds the brook as fast as he left it, and his last wins.</summary>
    public void ReconnectInit(Dictionary<string, object?> lastRoll)
    {
        var scripts = lastRoll.Map("symbolRecord").Map("fg").Maps("script");
        if (scripts.Length > 0)
            CurrentMulti = Math.Max(1, scripts[^1].Int("multi"));
        HistoryInit.Raise(_HistoryPlayer.Restore(scripts));
    }
}

/// <summary>A line that has won: its symbols, how many times it counted, and what it paid.</summary>
public sealed record AzulbeckWin(SlotModule_SymbolRank Rank, int Count, int Multi, double Score, bool Perfect = false);

/// <summary>A win on the board.</summary>
public sealed class Azulbeck_HistoryItem : WinRow
{
    public void Show(AzulbeckWin win) => Show(win.Rank, win.Count, win.Multi, win.Score, win.Perfect);
}

/// <summary>The last wins, beside the gauge.</summary>
public sealed class Azulbeck_HistoryPlayer : Component
{
    public required HistoryRows<AzulbeckWin> Rows { get; init; }

    /// <summary>With the place of a line among the script's.</summary>
    public void Play(int LinePayIndex)
    {
        var (response, multi) = (GameProxy.Instance.ShownResponse!, Azulbeck_MonoSingletonData.Instance.CurrentMulti);
        if (LinePayIndex < response.LinePayResults.Length && response.LinePayResults[LinePayIndex] is var line)
            Rows.Add(new(line.Rank, line.Position.Length, multi, line.Prize));
        else if (response.KindOfKindResult.KindID == Zelk.Sheets.AzulbeckSheet.Clear)
            Rows.Add(Clean(multi, response.KindOfKindResult.Prize));
    }

    /// <summary>The brook has swept the whole window clean.</summary>
    static AzulbeckWin Clean(int multi, double prize) => new(SlotModule_SymbolRank.WildAll, 0, multi, prize, Perfect: true);

    /// <returns>How many there were to show.</returns>
    public int Restore(Dictionary<string, object?>[] scripts)
    {
        var ranks = RandEngineProxy.Instance.SymbolRankParameter;
        AzulbeckWin[] wins =
        [
            .. scripts
                .SelectMany(script =>
                {
                    var (prize, multi) = (script.Map("prize"), script.Int("multi"));
                    var lines = prize
                        .Maps("line")
                        .Select(line => new AzulbeckWin(
                            ranks.GetValueOrDefault(line.Int("symbol")),
                            line.List<int>("pos").Length,
                            multi,
                            line.Number("win")
                        ));
                    return prize.Map("all_plate") is { } clear ? lines.Append(Clean(multi, clear.Number("win"))) : lines;
                })
                .TakeLast(Rows.Rows.Length),
        ];
        Rows.Show(wins);
        return wins.Length;
    }
}

public sealed class Azulbeck_FallingRankPlayer : CascadePlayer;

/// <summary>The otter rides down the brook before the reels stop: perhaps he knows something.</summary>
public sealed class Azulbeck_Teaser : SpinStep
{
    readonly Hold _ride = new();

    public readonly SceneEvent _OnTeaserEnd = new();

    public void EffectStop() => _ride.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && Azulbeck_MonoSingletonData.Instance.Illusion_Flag > 0 && !Machine.Skip ? Ride() : null;

    IEnumerator<Wait> Ride()
    {
        _ride.Close(waits: true);
        yield return _ride.Passed;
        _OnTeaserEnd.Raise();
    }
}

/// <summary>The brook runs faster from the first stone on.</summary>
public sealed class Azulbeck_SpecialMultiPlayer : SpinStep
{
    public float _WaitForSecToSetMulti = 0.7f;

    /// <summary>With how many times wins count from now on.</summary>
    public readonly IntEvent _SetMulti = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && Azulbeck_MonoSingletonData.Instance.Add_Multi > 0 ? Speed() : null;

    IEnumerator<Wait> Speed()
    {
        var data = Azulbeck_MonoSingletonData.Instance;
        _SetMulti.Raise(data.CurrentMulti + data.Add_Multi);
        yield return Wait.Seconds(_WaitForSecToSetMulti);
    }
}

/// <summary>Brings wild ones to marked cells while the reels turn. Each stays until the reel below it has stopped.</summary>
public abstract class AzulbeckGift : SpinStep
{
    /// <summary>How long each takes to come.</summary>
    const double Coming = 0.9;

    readonly CellEffects _effects = new();

    public required string _EffectName { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    protected abstract Scheme Marked { get; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex == 0 && response.Cells(Marked) is { Length: > 0 } cells ? Give(cells) : null;

    /// <summary>On which of them it is played, one after the other.</summary>
    protected abstract IEnumerable<int> Places(int[] cells);

    IEnumerator<Wait> Give(int[] cells)
    {
        foreach (var cell in Places(cells))
        {
            if (
                _effects.Take(
                    _EffectName,
                    Machine.SymbolAt(cell).Owner,
                    Machine.SlotModule_SymbolIdentities[SlotModule_SymbolRank.WildAll].Sprite
                ) is
                { } effect
            )
            {
                _effects.Play(effect, cell);
                Run(Stay(effect, Machine.SymbolAt(cell).Owner.FindUp<SlotModule_Reel>()!));
            }

            if (!Machine.Skip)
                yield return Wait.Seconds(0.16);
        }

        var there = Clock.Now + Coming;
        yield return Wait.Until(() => Clock.Now >= there || Machine.Skip);
    }

    static IEnumerator<Wait> Stay(Effect effect, SlotModule_Reel reel)
    {
        yield return Wait.Until(() => !reel.IsSpin);
        (effect as AnimationEffect)?.End();
    }
}

/// <summary>A wave washes along a whole row.</summary>
public sealed class Azulbeck_GiveHorizontal : AzulbeckGift
{
    protected override Scheme Marked => Scheme.Wild_Row;

    protected override IEnumerable<int> Places(int[] cells) => cells.Order();
}

/// <summary>Single stones leap out of the water.</summary>
public sealed class Azulbeck_GiveWildPlayer : AzulbeckGift
{
    protected override Scheme Marked => Scheme.Wild_Rand;

    protected override IEnumerable<int> Places(int[] cells) => cells;
}

/// <summary>
/// The gauge was full, and the bed of the brook is swept clean: the prize is counted in as many steps as the brook had
/// become faster.
/// </summary>
public sealed class Azulbeck_PerfectEliminatePlayer : PrizeStep
{
    public int _PerfectKindOfKindID = Zelk.Sheets.AzulbeckSheet.Clear;

    public float StepTime = 0.28f;

    /// <summary>With what has been counted so far.</summary>
    public readonly DoubleEvent _OnSetPerfectScore = new();

    /// <summary>With the whole prize.</summary>
    public readonly DoubleEvent _OnHistoryStartSetScore = new();

    public readonly SceneEvent _OnStopPerfectBackground = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.KindID == _PerfectKindOfKindID ? Count(response) : null;

    IEnumerator<Wait> Count(SlotModule_SlotsResponse response)
    {
        var (prize, steps) = (response.KindOfKindResult.Prize, Azulbeck_MonoSingletonData.Instance.CurrentMulti);
        Win(response, prize);
        for (var step = 1; step <= steps; step++)
        {
            _OnSetPerfectScore.Raise(step == steps ? prize : Math.Floor(prize / steps) * step);
            if (!Machine.Skip)
                yield return Wait.Seconds(StepTime);
        }

        _OnHistoryStartSetScore.Raise(prize);
        yield return Wait.Seconds(0.5);
        _OnStopPerfectBackground.Raise();
    }
}

/// <summary>Sounds under a key, one of them each time, in turn.</summary>
public sealed class Azulbeck_CircleAudio : Component
{
    public required Dictionary<string, AudioClip[]> _CustomizedCycleAudio { get; init; }

    public required AudioSource Source { get; init; }

    public int AudioClipPlayIndex { get; set; }

    public void PlayCycleCustomizedAudio(string key)
    {
        if (!_CustomizedCycleAudio.TryGetValue(key, out var clips))
            return;
        Source.PlayOnce(clips[AudioClipPlayIndex % clips.Length]);
        AudioClipPlayIndex = (AudioClipPlayIndex + 1) % clips.Length;
    }

    public void StopCycleCustomizedAudio(string key)
    {
        if (_CustomizedCycleAudio.ContainsKey(key))
            Source.Stop();
    }
}

/// <summary>Sounds that follow each other behind the game, until they are stopped.</summary>
public sealed class Azulbeck_BGMCircleAudio : Component
{
    readonly RoutineSlot _loop;
    int _next;

    public Azulbeck_BGMCircleAudio() => _loop = new RoutineSlot(this);

    public required Dictionary<string, AudioClip[]> _CustomizedCycleAudio { get; init; }

    public required AudioSource Source { get; init; }

    public void Play(string key)
    {
        if (_CustomizedCycleAudio.TryGetValue(key, out var clips))
            _loop.Start(Loop(clips));
    }

    public void StopAudio()
    {
        _loop.Stop();
        Source.Stop();
    }

    IEnumerator<Wait> Loop(AudioClip[] clips)
    {
        while (true)
        {
            var clip = clips[_next++ % clips.Length];
            Source.Clip = clip;
            Source.Play(); // ends with the scene
            yield return Wait.Seconds(clip.Length);
        }
    }
}

/// <summary>Passes a call on a while later.</summary>
public sealed class Azulbeck_WaitSecInvoke : Component
{
    public float _WatiForSec;

    public readonly SceneEvent _OnStart = new();

    public void Play() => Run(After());

    IEnumerator<Wait> After()
    {
        yield return Wait.Seconds(_WatiForSec);
        _OnStart.Raise();
    }
}
