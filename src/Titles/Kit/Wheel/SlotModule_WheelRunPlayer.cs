namespace SlotModule;

/// <summary>
/// Runs the light round the ring to the symbol of a round. Further lights stay where they stop until they are cleared.
/// </summary>
public sealed class SlotModule_WheelRunPlayer : LightRun
{
    public required SlotModule_MaryParameter _maryParameter { get; init; }

    const int LongRuns = 2;

    /// <summary>
    /// Twice it runs as its settings say, and from its last full turn the shorter way. Then the player knows it, and it hurries straight to
    /// its goals; further lights are faster still. Off, all run as the settings say.
    /// </summary>
    public bool GetsBrisk;

    /// <summary>Between the light's stop and what it brings.</summary>
    public float _stopWaitTime = 0.35f;

    /// <summary>A light that has not run yet stands on one of these places; without any, on an exit.</summary>
    public int[] _startGrids = [];

    /// <summary>What is played where a light stops goes by the place, and not by its symbol.</summary>
    public bool _isRotary;

    public readonly SlotModule_BonusResponseEvent _WheelStop = new();

    /// <summary>Places whose lights go out, although the main light did not leave them.</summary>
    public readonly IntEvent _OnFadeOut = new();

    readonly List<int> _usedRankAndIndices = [];
    readonly RoutineSlot _run;
    bool _isOther,
        isInitialize;
    int _normalEndGrid,
        _runs;

    /// <summary>The light hurries, and so does what goes on beside it.</summary>
    public bool IsBrisk { get; private set; }

    public SlotModule_WheelRunPlayer() => _run = new RoutineSlot(this);

    /// <summary>From where the next light runs.</summary>
    public int StartIndex => Place;

    /// <summary>A light has stopped there, and stays.</summary>
    public bool IsKept(int place) => _usedRankAndIndices.Contains(place);

    /// <summary>So many lights stay where they have stopped.</summary>
    public int Kept => _usedRankAndIndices.Count;

    /// <summary>Where the light stands before the first round. Once it stands somewhere, or runs, only rounds move it.</summary>
    public void Initialize()
    {
        if (_startGrids.Length > 0)
            StandAt(_startGrids);
        else
            StandOn(SlotModule_SymbolRank.Exit);
    }

    /// <summary>The light stands where an earlier round has left it.</summary>
    public void InitializeByResponse(SlotModule_BonusResponse response) => StandOn(response.WheelResultData.OuterObj);

    /// <summary>The light stands where the last roll has left it, if that was a round. When no exit was left, it stands on one.</summary>
    public void InitializeByDictionary(Dictionary<string, object?> reply)
    {
        if (reply.Map("bg_script") is { } round)
            StandOn(round.Int("times") == 0 ? SlotModule_SymbolRank.Exit : WheelResult.Read(round).OuterObj);
    }

    public void Go(SlotModule_BonusResponse response) => Start(response, isOther: false);

    /// <summary>Leaves the light where it is, and runs another one from there.</summary>
    public void CreateNewAndRun(SlotModule_BonusResponse response) => Start(response, isOther: true);

    /// <summary>A further light is heard above the main one.</summary>
    public void RunFastWild()
    {
        Pitch = 1.25f;
        RunFast();
    }

    /// <summary>One of the places where a symbol stands.</summary>
    public int RandomObjectPositionSelect(SlotModule_SymbolRank Number) =>
        _maryParameter[Number] is { } identity ? World.Chance.Pick(identity.GridIndex) : 0;

    /// <summary>
    /// A place for a further light: none stops where another one is, as long as there is a choice, and else not where the last one is.
    /// </summary>
    public int RandomWildObjectPositionSelect(SlotModule_SymbolRank Number)
    {
        var places = _maryParameter[Number]?.GridIndex ?? [];
        int[] free = [.. places.Except(_usedRankAndIndices)],
            others = [.. places.Except(_usedRankAndIndices.TakeLast(1))];
        return free.Length > 0 ? World.Chance.Pick(free)
            : others.Length > 0 ? World.Chance.Pick(others)
            : RandomObjectPositionSelect(Number);
    }

    /// <summary>The place on the other side of the ring.</summary>
    public int SpecialCalc(int Number) => (Number + Places / 2) % Places;

    /// <summary>With the place of a light, and what it is to do: <see cref="Once"/> or <see cref="Loop"/>.</summary>
    public readonly IntStringEvent _OnItemAnimation = new();

    public const string Once = "Once",
        Loop = "Loop";

    /// <summary>Has the main light do something.</summary>
    public void PlayWheelItemAnimation(string state) => _OnItemAnimation.Raise(Place, state);

    /// <summary>Lets the light move so that has stopped last, where there are more.</summary>
    public void PlayLastOtherEffectAnimation(string state)
    {
        if (Kept > 0)
            _OnItemAnimation.Raise(_usedRankAndIndices[^1], state);
    }

    /// <summary>For developers.</summary>
    public void TestPlayOnceAnimation() => PlayWheelItemAnimation(Once);

    public void TestPlayLoopAnimation() => PlayWheelItemAnimation(Loop);

    /// <summary>One more light, to the first symbol of the ring that pays.</summary>
    public void TestOtherSix()
    {
        var six = _maryParameter[SlotModule_SymbolRank.Six] is null ? _maryParameter.SymbolIdentities[0].Rank : SlotModule_SymbolRank.Six;
        CreateNewAndRun(new() { WheelResultData = new() { OuterObj = six } });
    }

    /// <summary>Where the last light stands on an earlier one, the two are one.</summary>
    public void CheckOtherEffect()
    {
        if (Kept > 0 && _usedRankAndIndices.IndexOf(_usedRankAndIndices[^1]) is var earlier && earlier < _usedRankAndIndices.Count - 1)
            _usedRankAndIndices.RemoveAt(earlier);
    }

    /// <summary>All further lights go out, and the main light is where it was.</summary>
    public void ClearOtherSymbolEffectAndUsedRank()
    {
        int[] lit = [.. _usedRankAndIndices];
        _usedRankAndIndices.Clear();
        foreach (var place in lit)
            _OnFadeOut.Raise(place);
        PutOn(_normalEndGrid);
    }

    void StandOn(SlotModule_SymbolRank rank)
    {
        if (_maryParameter[rank] is { } identity)
            StandAt(identity.GridIndex);
    }

    void StandAt(int[] places)
    {
        if (isInitialize || _run.IsRunning)
            return;
        isInitialize = true;
        PutOn(_normalEndGrid = World.Chance.Pick(places));
    }

    void Start(SlotModule_BonusResponse response, bool isOther)
    {
        IsBrisk = GetsBrisk && (isOther || ++_runs > LongRuns);
        (_isOther, Pitch) = (isOther, 1);
        _run.Replace(RunTo(response, isOther));
    }

    IEnumerator<Wait> RunTo(SlotModule_BonusResponse response, bool isOther)
    {
        var symbol = response.WheelResultData.OuterObj;
        if (_maryParameter[symbol] is not null)
        {
            var goal = isOther ? RandomWildObjectPositionSelect(symbol) : RandomObjectPositionSelect(symbol);
            var way = (goal - Place + Places) % Places;
            var isShorter = GetsBrisk ? Correction(Place, goal) >= 0 : way == 0;
            var pace =
                !IsBrisk ? Own with { Rounds = isShorter ? _roundTimes + 1 : _roundTimes }
                : isOther ? new(0.03f, 0, 3, 0.03f, way > 3 ? 0 : 1, [], [])
                : new(0.04f, 2, 4, 0.05f, way > 4 ? 0 : 1, [], []);
            yield return Wait.For(To(goal, pace));
            if (isOther)
                _usedRankAndIndices.Add(goal);
            else
                _normalEndGrid = goal;
        }
        else
            Debug.LogErrorFormat("{0} does not stand on the ring", symbol);

        yield return Wait.Seconds(isOther ? _stopWaitTime / 2 : _stopWaitTime);
        _WheelStop.Raise(response);
    }

    protected override void Race()
    {
        if (_isOther)
            RunFastWild();
        else
            RunFast();
    }

    /// <summary>The shorter way from one place to another; backwards it is below 0. Over the ring's seam it is measured on the other side.</summary>
    int Correction(int from, int to) => Math.Abs(to - from) <= Places / 2 ? to - from : SpecialCalc(to) - SpecialCalc(from);
}
