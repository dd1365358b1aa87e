using SlotModule;

/// <summary>A clock that shows how much time is left.</summary>
public sealed class VorrishTimerController : Component
{
    /// <summary>From the full time down to the last second.</summary>
    public required Sprite[] _sprites { get; init; }

    int _currentSec;

    public int StartSecend { get; set; }

    public void InitClockSprite() => Show(_sprites.Length - StartSecend);

    public void SetSelectClockTime() => InitClockSprite();

    public void ReduceSomeSecned(int sec) => Show(_currentSec + sec);

    void Show(int place)
    {
        _currentSec = Math.Clamp(place, 0, _sprites.Length - 1);
        Get<Image>()!.Sprite = _sprites[_currentSec];
    }
}

/// <summary>
/// Shows how a box is emptied: with each visit the thief brings one thing, and the clock runs down. The last visit
/// finds the way out.
/// </summary>
public sealed class VorrishWinPlayer : Component
{
    /// <summary>How a thing sounds.</summary>
    public readonly record struct AudioWithRank(SlotModule_SymbolRank Rank, AudioClip Audio);

    public required ClickGameParameter _clickGameParameter { get; init; }

    public AudioWithRank[] _audioWithRanks { get; init; } = [];

    /// <summary>The bet falls on its lines, by which the things are worth something.</summary>
    public required PayTableParameter _PayTableParameter { get; init; }

    public required SceneObject[] _canSelecteItems { get; init; }

    public required VorrishTimerController[] _clocks { get; init; }

    public float _jackAppearWait = 0.5f,
        _boxAnimationWait = 0.5f,
        _getPrizeWait = 0.5f;

    /// <summary>Heard when the box opens.</summary>
    public AudioClip? _boxOpenAudio;

    /// <summary>Another box was picked, and this one steps back.</summary>
    public required Action<SceneObject> Other { get; init; }

    /// <summary>The box opens, and the thief comes to it; with its place. Whoever shows it says how long that takes.</summary>
    public required Func<SceneObject, IEnumerator<Wait>> Open { get; init; }

    public required Func<SceneObject, IEnumerator<Wait>> Steal { get; init; }

    /// <summary>A thing comes out of the box.</summary>
    public required Func<SceneObject, ItemIdentity, IEnumerator<Wait>> Bring { get; init; }

    public readonly SceneEvent _OnPlay = new();

    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>With the sound of the box, and then of each thing that is found.</summary>
    public readonly AudioClipEvent _audioClipEvent = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    readonly RoutineSlot _coroutine;

    /// <summary>What has been picked in this scene, and never steps back again.</summary>
    readonly HashSet<SceneObject> _selectedItems = [];

    public VorrishWinPlayer() => _coroutine = new RoutineSlot(this);

    /// <summary>The picked box, counted from 1; 0 leaves it to chance.</summary>
    public int SelectIndex { get; set; }

    public void Play(SlotModule_BonusResponse response)
    {
        if (_coroutine.IsRunning)
            return;
        if (SelectIndex == 0)
            SelectIndex = World.Chance.Range(1, _canSelecteItems.Length + 1);
        _coroutine.Start(Show(response));
    }

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        var game = BonusGameProxy.Instance.VorrishBonusGameData;
        var (box, clock, others) = (_canSelecteItems[SelectIndex - 1], _clocks[SelectIndex - 1], new Queue<int>(game.showTimes));
        _OnPlay.Raise();
        _selectedItems.Add(box);
        foreach (var other in _canSelecteItems.Where(item => !_selectedItems.Contains(item)))
            Other(other);
        foreach (var each in _clocks)
        {
            each.StartSecend =
                2
                * (
                    each == clock ? game.Times
                    : others.TryDequeue(out var shown) ? shown
                    : game.Times
                );
            each.InitClockSprite();
            each.Owner.Active = true;
        }

        yield return Wait.Seconds(_jackAppearWait);
        if (_boxOpenAudio is { } opens)
            _audioClipEvent.Raise(opens);
        yield return Wait.Seconds(_boxAnimationWait);
        yield return Wait.For(Open(box));
        clock.SetSelectClockTime();
        foreach (var each in _clocks)
            each.Owner.Active = each == clock;
        var line = (int)response.Bet / _PayTableParameter.PayLines.Length;
        foreach (var win in game.win.SkipLast(1))
        {
            clock.ReduceSomeSecned(1);
            yield return Wait.For(Steal(box));
            clock.ReduceSomeSecned(1);
            var thing = _clickGameParameter.Worth(line == 0 ? 0 : (int)win / line);
            var brought = Run(Bring(box, thing));
            yield return Wait.Seconds(_getPrizeWait);
            Hear(thing);
            var score = (int)win;
            _OnWinPrize.Raise(score);
            (response.CurrentScore, response.TotalScore) = (response.CurrentScore + score, response.TotalScore + score);
            yield return Wait.For(brought);
        }

        yield return Wait.For(Steal(box));
        var exit = Run(Bring(box, _clickGameParameter.Exit));
        yield return Wait.Seconds(_getPrizeWait);
        Hear(_clickGameParameter.Exit);
        yield return Wait.For(exit);
        clock.Owner.Active = false;
        // Whoever hears of the end may play again at once.
        _coroutine.Stop();
        SelectIndex = 0;
        _OnStop.Raise(response);
    }

    void Hear(ItemIdentity thing)
    {
        if (Array.Find(_audioWithRanks, sound => sound.Rank == thing.Rank).Audio is { } clip)
            _audioClipEvent.Raise(clip);
    }
}
