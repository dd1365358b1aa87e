using SlotModule;

/// <summary>The drum has landed: it is beaten, and adds respins.</summary>
public sealed class Sunolet_AddBGCount : SpinStep
{
    readonly CellEffects _effects = new();

    public required SlotModule_SymbolRank _AddCountRank { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>Before the drum is beaten, and after it.</summary>
    public required float _WaitAddCountTime,
        _WaitTime;

    /// <summary>With all respins, and with those that are left. The spin goes on when they have been seen: <see cref="IsAddTimeFinish"/>.</summary>
    public readonly IntEvent _AddTotoalTime = new(),
        _AddCurrentTime = new();

    readonly Hold _addTime = new();

    public void IsAddTimeFinish(bool value = true) => _addTime.Close(waits: !value);

    /// <summary>For developers: tells of so many respins without a drum, and goes on when they have been seen.</summary>
    public void TestAddBGtime(int TestAddTotalTime, int TestAddCurrentTime)
    {
        Run(Test());

        IEnumerator<Wait> Test()
        {
            yield return Wait.For(Tell(TestAddTotalTime, TestAddCurrentTime));
            _OnPass.Raise(new());
        }
    }

    /// <summary>The step has no other end.</summary>
    protected override SlotModule_SlotsResponseEvent Shown(SlotModule_SlotsResponse response) => _OnPass;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.WindowSymbolAndAttachementRanks, cell => cell.Rank == _AddCountRank) ? Add(response) : null;

    IEnumerator<Wait> Add(SlotModule_SlotsResponse response)
    {
        var data = HoldSpinData.Instance;
        var (total, current) = (data.Times + data.Rounds, data.LastTimes = data.Times);
        yield return Wait.Seconds(_WaitAddCountTime);
        foreach (var (cell, content) in response.WindowSymbolAndAttachementRanks.Index())
            if (content.Rank == _AddCountRank)
                _effects.Play(cell, static identity => identity.HitEffectName);
        yield return Wait.For(Tell(total, current));
        yield return _effects.Ended;
        yield return Wait.Seconds(_WaitTime);
    }

    IEnumerator<Wait> Tell(int total, int current)
    {
        _AddTotoalTime.Raise(total);
        yield return _addTime.Reach(_AddCurrentTime, current);
    }
}
