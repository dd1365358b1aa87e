/*
 * Plays a response of the wheel as a row of steps and lights up what it has won. Both players hand
 * their steps to Begin, which raises _OnStart, runs the steps and then raises _OnStop; a step made
 * with Ask stands until a listener calls EndWait. The inner player takes the first response and
 * passes later ones on for the outer player. WheelRewardPlayer is separate from both: it needs
 * SetResponse before ShowOuterSame, and its lights stay until DespawnEffects.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>A turn of a ring: shown once to its end, with what it has won.</summary>
public abstract class LudrevanRingPlayer : Component
{
    /// <summary>
    /// EndWait does not say which step it ends, so a player's steps must ask one after another.
    /// </summary>
    readonly Hold _wait = new();

    public readonly SlotModule_BonusResponseEvent _OnStart = new(),
        _OnStop = new();

    public readonly IntEvent _OnPrizeType = new();

    public readonly DoubleEvent _OnPrize = new();

    public void EndWait() => _wait.Release();

    protected Wait Ask<T>(SceneEvent<T> asked, T shown) => _wait.Reach(asked, shown);

    protected void Begin(SlotModule_BonusResponse response, IEnumerator<Wait> steps) => Run(Show(response, steps));

    protected void Tell(WheelResult wheel)
    {
        if (wheel.Win <= 0)
            return;
        _OnPrize.Raise(wheel.Win);
        _OnPrizeType.Raise(wheel.PrizeType);
    }

    IEnumerator<Wait> Show(SlotModule_BonusResponse response, IEnumerator<Wait> steps)
    {
        _OnStart.Raise(response);
        yield return Wait.For(steps);
        _OnStop.Raise(response);
    }
}

/// <summary>The three numbers within, which are found once.</summary>
public sealed class InnerSpinPlayer : LudrevanRingPlayer
{
    bool _paid;

    public readonly IntArrEvent _OnResult = new();

    /// <summary>All are equal, which is celebrated; or they are not.</summary>
    public readonly SlotModule_BonusResponseEvent _OnThreeSame = new();

    public readonly SceneEvent _OnDifferent = new();

    /// <summary>The outer ring comes to the front.</summary>
    public readonly SlotModule_BonusResponseEvent _OnChangePanel = new(),
        _OnPass = new();

    public void SetPaid(bool paid) => _paid = paid;

    public void Play(SlotModule_BonusResponse response)
    {
        // Passing on raises neither _OnStart nor _OnStop here; the outer player raises its own for
        // the same response.
        if (_paid)
        {
            _OnPass.Raise(response);
            return;
        }

        _paid = true;
        Begin(response, Spin(response, response.WheelResultData));
    }

    IEnumerator<Wait> Spin(SlotModule_BonusResponse response, WheelResult wheel)
    {
        yield return Ask(_OnResult, wheel.InnerResults);
        Tell(wheel);
        // Prize type 1 is the branch for three equal numbers, and it waits for its celebration.
        // _OnDifferent is raised without a wait, so its listener needs no EndWait.
        if (wheel.PrizeType == 1)
            yield return Ask(_OnThreeSame, response);
        else
            _OnDifferent.Raise();
        yield return Ask(_OnChangePanel, response);
    }
}

public readonly record struct PrizeTypeAndSoundKey(int PrizeType, string SoundKey);

/// <summary>The outer ring, which is to meet them.</summary>
public sealed class OuterSpinPlayer : LudrevanRingPlayer
{
    public required PrizeTypeAndSoundKey[] _prizeTypeAndSoundKeys { get; init; }

    public float _noWinWait = 2;

    public readonly IntEvent _OnResult = new();

    /// <summary>With the turns that are left; -1 takes one of them.</summary>
    public readonly IntEvent _OnTimes = new();

    public readonly StringEvent _OnSoundKey = new();

    public readonly SceneEvent _OnNoWin = new();

    /// <summary>What it has met is shown.</summary>
    public readonly SlotModule_BonusResponseEvent _OnReward = new();

    public void Play(SlotModule_BonusResponse response) => Begin(response, Spin(response, response.WheelResultData));

    IEnumerator<Wait> Spin(SlotModule_BonusResponse response, WheelResult wheel)
    {
        // The wait is yielded only after _OnTimes, so the shown count drops at the start of the
        // turn and not when the light has stopped.
        var turned = Ask(_OnResult, wheel.OuterResult);
        _OnTimes.Raise(-1);
        yield return turned;
        if (wheel.Win > 0)
        {
            // Array.Find gives a default entry if no type matches, and its SoundKey is null, which
            // becomes an empty text. With entries for types 2 and 3, a win of type 1 goes that
            // way.
            _OnSoundKey.Raise(Array.Find(_prizeTypeAndSoundKeys, entry => entry.PrizeType == wheel.PrizeType).SoundKey ?? "");
            Tell(wheel);
            yield return Ask(_OnReward, response);
        }
        else if (wheel.Times > 0)
        {
            // Reached only with turns left: a last turn without a win raises no _OnNoWin and does
            // not wait.
            _OnNoWin.Raise();
            yield return Wait.Seconds(_noWinWait);
        }

        // Lowers the stored count, whereas _OnTimes is about what is shown. It comes before
        // _OnStop, whose listener in the wheel then sets the count to the response's Times.
        GameProxy.Instance.BonusGameCurrentCount--;
    }
}

/// <summary>Puts the numbers into the light that the outer ring has met.</summary>
public sealed class WheelRewardPlayer : Component
{
    readonly List<Effect> _effects = [];
    SlotModule_BonusResponse _response = new();

    public required SceneObject _effectRoot { get; init; }

    /// <summary>For one number, two neighbours, and three; the last one for the star.</summary>
    public required string[] _flashEffectNames { get; init; }

    /// <summary>From the left.</summary>
    public required SceneObject[] _normalInnerNumbers { get; init; }

    public required SceneObject[] _lightInnerNumbers { get; init; }

    public required SceneObject _lightWheelObject { get; init; }

    public required SceneObject _darkWheelObject { get; init; }

    public readonly SceneEvent _OnShowAllReward = new();

    public void SetResponse(SlotModule_BonusResponse response) => _response = response;

    public void ShowOuterSame()
    {
        var (inner, outer) = (_response.WheelResultData.InnerResults, _response.WheelResultData.OuterResult);
        // These are places, not numbers: inner [1, 2, 1] with outer 1 gives [0, 2]. The patterns
        // in Flashes depend on their rising order.
        int[] met = [.. Enumerable.Range(0, inner.Length).Where(place => inner[place] == outer)];
        _darkWheelObject.Active = _lightWheelObject.Active = true;
        // Prize type 3 lights all frames, also where the number differs: a star over [1, 2, 3]
        // leaves met empty.
        foreach (var place in _response.WheelResultData.PrizeType == 3 ? Enumerable.Range(0, inner.Length) : met)
            _lightInnerNumbers[place].Active = true;
        // For [0, 1] this is flash 1 on place 0, whose light is shifted to cover the right
        // neighbour too. A star is tested first and gets the last flash on the middle place,
        // whatever met holds.
        foreach (var (flash, place) in Flashes(met, outer == LudrevanSheet.Star, _flashEffectNames.Length))
            Flash(flash, place);
        _OnShowAllReward.Raise();
    }

    public void ShowInnerSame()
    {
        foreach (var number in _lightInnerNumbers)
            number.Active = true;
        Flash(2, 1);
        _OnShowAllReward.Raise();
    }

    public void DespawnEffects()
    {
        foreach (var effect in _effects)
            effect.Despawn();
        // Cleared so that a second call does not despawn an effect again that the pool may have
        // handed out anew.
        _effects.Clear();
        foreach (var hidden in _lightInnerNumbers.Append(_lightWheelObject).Append(_darkWheelObject))
            hidden.Active = false;
    }

    public void TestShowInnerSame() => Try([1, 1, 1], 0, 1);

    public void TestShowOuter1() => Try([1, 2, 3], 1);

    public void TestShowOuter2L() => Try([1, 1, 2], 1);

    public void TestShowOuter2R() => Try([2, 1, 1], 1);

    public void TestShowOuter3() => Try([1, 1, 1], 1);

    public void TestShowOuter2NoPair() => Try([1, 2, 1], 1);

    public void TestShowOuterWild() => Try([1, 2, 3], LudrevanSheet.Star);

    /// <summary>Shows what the rings have not found.</summary>
    void Try(int[] inner, int outer, int type = 0)
    {
        // What an earlier try has left goes first. Then a made-up response takes the same way as a
        // real one: type 1 to the inner celebration, any other to the outer.
        DespawnEffects();
        _response = new()
        {
            WheelResultData = new()
            {
                InnerResults = inner,
                OuterResult = outer,
                PrizeType = type,
            },
        };
        if (type == 1)
            ShowInnerSame();
        else
            ShowOuterSame();
    }

    /// <summary>Which flash goes to which place. Two numbers that lie apart have one each.</summary>
    public static (int Flash, int Place)[] Flashes(int[] met, bool isStar, int flashes) =>
        (isStar, met) switch
        {
            (true, _) => [(flashes - 1, 1)],
            (_, [var one]) => [(0, one)],
            (_, [0, 1]) => [(1, 0)],
            (_, [1, 2]) => [(1, 1)],
            (_, [0, 2]) => [(0, 0), (0, 2)],
            (_, [_, _, _]) => [(2, 1)],
            _ => [],
        };

    void Flash(int flash, int place)
    {
        var effect = EffectPool.Instance.GetEffect(_flashEffectNames[flash], _normalInnerNumbers[place], _effectRoot);
        effect.Play();
        _effects.Add(effect);
    }
}
