namespace SlotModule;

/// <summary>
/// Knows on which floor of the tall reels the player is, and moves the view: to the floor that a spin tells, and in
/// free games down by one with each of them.
/// </summary>
public sealed class GoldenVorrish_SceneController : Component
{
    /// <summary>Rows that are seen of each reel.</summary>
    public const int Seen = 3;

    const int Up = 1,
        Down = 2;

    /// <summary>The reels at the edges go with the player; those between them are the vine.</summary>
    static readonly int[] Edges = [0, 4];

    public StateMachine? _jackAnimator;

    /// <summary>Only in the free games: the sky, which turns over where the vine begins anew.</summary>
    public StateMachine? _freeAnimator;

    /// <summary>On the floor that added games lead to.</summary>
    public float _DelayTime = 0.6f;

    /// <summary>Floors a second, for one floor and for each of several.</summary>
    public float _singleMoveSpeed = 2.4f,
        _multiMoveSpeed = 1.1f;

    public float _BGMoveSpeed = 1;

    public GoldenVR_SceneInfo[] _SceneInfos = [];

    /// <summary>A move begins; it is over, and nothing else is to come.</summary>
    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    public readonly AudioClipEvent _OnMoveAudio = new();

    /// <summary>Back on the ground.</summary>
    public readonly SceneEvent _OnResetAudio = new();

    public readonly SlotModule_SlotsResponseEvent _OnPass = new();

    public readonly SceneEvent _OnReconnect = new(),
        _OnReconnectStart = new();

    public readonly SlotModule_SymbolAndAttachementRanksEvent _WindowSymbolInitial = new();

    public readonly DictionaryEvent _LastRollEvent = new(),
        _BetLevelEvent = new();

    public readonly DoubleEvent OnReconnectTotalWin = new();

    public float _ReconnectDelayTime = 0.8f;

    StateMachine animator = null!;
    SlotModule_Symbol[] _Symbols = [];
    bool isOverTopFloor,
        isOverTopFloorToStop,
        isAddTimeFloor,
        isAddTimeFloorToStop;

    /// <summary>Lies over the edges while the view moves: two columns of three symbols.</summary>
    public required SceneObject _SymbolRoot { get; init; }

    public int CurrentFloor { get; set; }

    public int TopFloor { get; set; } = Zelk.Sheets.GoldenVorrishSheet.TopFloor;

    static SlotsMachine Machine => SlotsMachine.Instance;

    static int Rows => Machine.SlotModule_ReelSymbolCount;

    static bool IsMainGame => RandEngineProxy.Instance.GameSlotType == SlotType.MainGame;

    /// <summary>A reel's cells that are seen from a floor, the upper one first.</summary>
    /// <param name="cells">Of all reels, reel by reel.</param>
    public static ArraySegment<T> View<T>(T[] cells, int reel, int floor) => new(cells, reel * Rows + Rows - Seen - floor, Seen);

    public static int GetClientFloor(int serverFloor) => Zelk.Sheets.GoldenVorrishSheet.TopFloor - serverFloor;

    /// <summary>After a spin of the main game.</summary>
    public void Play(SlotModule_SlotsResponse response)
    {
        var target = FloorOf(response);
        if (target < 0 || target == CurrentFloor)
        {
            _OnPass.Raise(response);
            return;
        }

        if (response.FindFeatureGame(response.FeatureGameResultIndex) >= 0)
        {
            // The player leaves for other games: a long way is not worth his time.
            (response.CurrentScore, response.TotalScore) = (response.CurrentScore + response.TotalScore, 0);
            if (Math.Abs(target - CurrentFloor) >= 2)
            {
                _OnPass.Raise(response);
                return;
            }
        }

        SetAnimatorFloor(target);
    }

    /// <summary>After a free game.</summary>
    public void FreePlay(SlotModule_SlotsResponse response)
    {
        isOverTopFloor = isAddTimeFloor = false;
        if (GameProxy.Instance.FreeGameCurrentCount <= 0 || FloorOf(response) < 0)
        {
            _OnPass.Raise(response);
            return;
        }

        if (response.FindFeatureGame(response.FeatureGameResultIndex) >= 0)
        {
            var floor = CurrentFloor + response.FeatureGameResult.Sum(static result => result.PlayTimes);
            if (floor < TopFloor)
            {
                (isAddTimeFloor, isAddTimeFloorToStop) = (true, false);
                Run(_FreeMovePlay(floor));
                return;
            }

            (isOverTopFloor, isOverTopFloorToStop) = (true, false);
            Run(_FreePlay(isExactlyTop: floor == TopFloor));
            return;
        }

        if (CurrentFloor > 0)
        {
            SetAnimatorFloor(CurrentFloor - 1);
            return;
        }

        isOverTopFloor = true;
        _freeAnimator?.Trigger("Up");
        SetAnimatorFloor(TopFloor);
    }

    /// <summary>The view has arrived.</summary>
    public void OnStop()
    {
        if (isOverTopFloor)
            isOverTopFloorToStop = true;
        else if (isAddTimeFloor)
            isAddTimeFloorToStop = true;
        else
            _OnStop.Raise();
    }

    /// <summary>Free games begin on the top floor.</summary>
    public void FGInit() => Stand(TopFloor);

    public void ResetAllAnimator()
    {
        animator.ResetTrigger("Reconnect");
        animator.Set("Boost", _singleMoveSpeed);
        animator.Set("Direct", 0);
    }

    /// <summary>Puts the view on a floor without a move, where it is not there yet.</summary>
    public void StandOn(int floor)
    {
        if (floor >= 0 && floor != CurrentFloor)
            Stand(Math.Min(floor, Rows - Seen));
    }

    /// <summary>Now and then he does something.</summary>
    public void RandomJackAnimator()
    {
        if (World.Chance.Range(0, 10) >= 7)
            _jackAnimator?.Trigger("Action");
    }

    /// <summary>Whoever comes back stands where he had climbed to, or, in free games, where he had come down to.</summary>
    public void ReconnectPlay(Dictionary<string, object?> lastRoll)
    {
        var record = lastRoll.Map("symbolRecord");
        var type = RandEngineProxy.Instance.GameSlotType;
        if (type == SlotType.FreeGame)
        {
            if (record.Map("sp").Int("stateIdx") is >= 0 and var state)
                Stand(Math.Clamp(GetClientFloor(state), 0, Rows - Seen));
            else
                FGInit();
            return;
        }

        if (type != SlotType.MainGame)
            return;
        if (record.Map("sp") is { } main)
        {
            if (main.Int("rollState") is < 1)
            {
                _LastRollEvent.Raise(lastRoll);
                return;
            }

            Stand(Math.Min(main.Int("rollState"), Rows - Seen));
            Run(_ReconnectPlay(lastRoll));
        }

        _BetLevelEvent.Raise(lastRoll);
        var symbols = record.Map("mg").List<int>("symbol");
        _WindowSymbolInitial.Raise(symbols.Length == 0 ? [] : SlotModule_TransFormToSymbolRank(symbols));
    }

    /// <summary>The server's window, row by row, in the machine's order.</summary>
    public static SlotModule_SymbolAndAttachementRank[] SlotModule_TransFormToSymbolRank(int[] array) =>
        ReconnectProxy.SlotModule_TransFormToSymbolRank(array);

    protected override void Created()
    {
        animator = Get<StateMachine>()!;
        _freeAnimator?.Set("Boost", _BGMoveSpeed);
    }

    protected override void Started()
    {
        _Symbols = [.. _SymbolRoot.FindAll<SlotModule_Symbol>(hiddenToo: true).Where(symbol => symbol.Owner.Parent?.Parent == _SymbolRoot)];
        _SymbolRoot.Active = false;
    }

    /// <summary>-1 where the spin tells none.</summary>
    static int FloorOf(SlotModule_SlotsResponse response) =>
        response.sp.Int("roll_state") is >= 0 and var floor ? Math.Min(floor, Rows - Seen) : -1;

    void Stand(int floor)
    {
        animator.Trigger("Reconnect");
        animator.Set("Floor", floor);
        CurrentFloor = floor;
    }

    void SetAnimatorFloor(int target)
    {
        SetWindowSymbols(target, isDown: target < CurrentFloor);
        _OnStart.Raise();
        if (target != CurrentFloor)
            animator.Set("Direct", target > CurrentFloor ? Up : Down);
        var floors = Math.Abs(target - CurrentFloor);
        animator.Set("Boost", (floors < 2 ? _singleMoveSpeed : _multiMoveSpeed) * floors);
        animator.Set("Floor", target);
        if (target != 0 || !IsMainGame)
            PlayFloorAudio(target);
        else
            _OnResetAudio.Raise();
        CurrentFloor = target;
    }

    void PlayFloorAudio(int floor)
    {
        if (Array.Find(_SceneInfos, info => info.key == floor).audio is { } clip)
            _OnMoveAudio.Raise(clip);
    }

    /// <summary>What lies at the edges is taken along: it covers them on the way, and lies there at the end.</summary>
    void SetWindowSymbols(int target, bool isDown)
    {
        var cells = Machine.SlotModule_GetWindowSymbols();
        var overlay = 0;
        foreach (var reel in Edges)
        {
            var (from, to) = (View(cells, reel, CurrentFloor), View(cells, reel, target));
            foreach (var symbol in from)
                if (overlay < _Symbols.Length)
                    _Symbols[overlay++].SymbolAndAttachementRank = symbol.SymbolAndAttachementRank;
            // Floors next to each other share rows: each is read before it is written.
            for (var i = 0; i < Seen; i++)
            {
                var row = isDown ? Seen - 1 - i : i;
                to[row].SymbolAndAttachementRank = from[row].SymbolAndAttachementRank;
            }
        }
    }

    IEnumerator<Wait> _FreeMovePlay(int floor)
    {
        SetAnimatorFloor(floor);
        yield return Wait.Until(() => isAddTimeFloorToStop);
        yield return Wait.Seconds(_DelayTime);
        SetAnimatorFloor(CurrentFloor - 1);
        isAddTimeFloor = false;
    }

    IEnumerator<Wait> _FreePlay(bool isExactlyTop)
    {
        if (CurrentFloor < TopFloor)
        {
            SetAnimatorFloor(TopFloor);
            yield return Wait.Until(() => isOverTopFloorToStop);
        }

        if (isExactlyTop)
            _OnStop.Raise();
        else
            _freeAnimator?.Trigger("Move");
    }

    IEnumerator<Wait> _ReconnectPlay(Dictionary<string, object?> lastRoll)
    {
        _OnReconnectStart.Raise();
        if (lastRoll.GetValueOrDefault("allTotalWin") is not null)
        {
            var win = lastRoll.Number("allTotalWin");
            if (GameProxy.Instance.SlotModule_Response is { } spin)
                (spin.TotalScore, spin.CurrentScore) = (win, 0);
            OnReconnectTotalWin.Raise(win);
        }

        yield return Wait.Seconds(_ReconnectDelayTime);
        _OnReconnect.Raise();
    }
}
