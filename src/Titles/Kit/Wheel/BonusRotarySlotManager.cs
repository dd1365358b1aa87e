using SlotModule;

/// <summary>
/// Shows a multiplier as the sum of smaller ones, drawn by chance: a small reel rolls them one after the other, until
/// it stops on the exit.
/// </summary>
public sealed class BonusRotarySlotManager : Component
{
    readonly List<int> _showScoreTimes = [];
    SlotModule_BonusResponse _response = new();
    int[] _symbolRanks = [];
    int _currentIndex = -1;

    /// <summary>The whole multiplier, by the server's number of the symbol on the first of the reels within.</summary>
    public required int[] _resultScoreTimes { get; init; }

    /// <summary>
    /// What may be drawn: the reel's faces in their order, and after them the exit. One of them has to be 1.
    /// </summary>
    public required int[] _scoreTimes { get; init; }

    public required SmallReel Reel { get; init; }

    /// <summary>So long the reel turns, and so long what it has shown is seen.</summary>
    public float TurnTime = 0.45f,
        ShowTime = 0.55f;

    public readonly SlotModule_BonusResponseEvent _OnPlay = new(),
        _OnFinish = new();

    /// <summary>The reel turns once more.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnSlotSpin = new();

    /// <summary>With what the multiplier that is seen brings.</summary>
    public readonly DoubleEvent _OnPrize = new();

    public void Init(SlotModule_BonusResponse response)
    {
        (_response, _currentIndex) = (response, -1);
        SetShowTimes(RandEngineProxy.Instance.NumberOf(response.WheelResultData.InnerObj[0]));
        NextResult(response);
    }

    /// <summary>Draws multipliers that add up to that of a result.</summary>
    public void SetShowTimes(int result)
    {
        _showScoreTimes.Clear();
        for (var left = _resultScoreTimes.ElementAtOrDefault(result); left > 0; left -= _showScoreTimes[^1])
            _showScoreTimes.Add(World.Chance.Pick(Array.FindAll(_scoreTimes, times => times <= left)));

        ChangeShowScoreTimesToRank(_showScoreTimes);
    }

    /// <summary>Finds the reel's faces for these multipliers, and after them the exit.</summary>
    public void ChangeShowScoreTimesToRank(List<int> list) =>
        _symbolRanks = [.. list.Select(times => Array.IndexOf(_scoreTimes, times)), _scoreTimes.Length];

    /// <summary>For developers: draws for any result.</summary>
    public void Test() => SetShowTimes(World.Chance.Range(0, _resultScoreTimes.Length));

    /// <summary>Rolls the next multiplier, or the exit after the last one; after that all has been shown.</summary>
    public void NextResult(SlotModule_BonusResponse response)
    {
        if (++_currentIndex >= _symbolRanks.Length)
            _OnFinish.Raise(response);
        else
            Run(Roll(response));
    }

    public void ShowScoreTimes()
    {
        if (_currentIndex < _showScoreTimes.Count)
            _OnPrize.Raise(_response.Bet * _showScoreTimes[_currentIndex]);
    }

    /// <summary>Says on what the reel stops next.</summary>
    public void MakeReel() => Reel.FinalSymbols = [_symbolRanks[_currentIndex]];

    IEnumerator<Wait> Roll(SlotModule_BonusResponse response)
    {
        MakeReel();
        _OnSlotSpin.Raise(new() { Bet = response.Bet, SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll] }] });
        _OnPlay.Raise(response);
        Reel.StartSpin();
        yield return Wait.Seconds(TurnTime);
        Reel.StopSpin();
        yield return Wait.Until(() => !Reel.IsSpin);
        ShowScoreTimes();
        yield return Wait.Seconds(ShowTime);
        NextResult(response);
    }
}
