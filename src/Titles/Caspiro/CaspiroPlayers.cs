using SlotModule;

/// <summary>The windows of the code: their numbers run until the server's are known, and stop one after the other.</summary>
public sealed class InnerSlotByPic : Component
{
    public required SmallReel[] _slotImages { get; init; }

    /// <summary>Before the first window stops, and between two.</summary>
    public float _rollWait = 5,
        _stopDelay = 0.5f;

    /// <summary>So much longer does the last small reel run when all others are equal.</summary>
    public float Suspense;

    public readonly SceneEvent _OnStart = new(),
        _OnRollStop = new(),
        _OnThreeSame = new(),
        _OnStop = new();

    readonly RoutineSlot _roll;

    /// <summary>The numbers that it runs to, or has found last.</summary>
    public int[] _results { get; private set; } = [];

    public InnerSlotByPic() => _roll = new RoutineSlot(this);

    public void Play(int[] results) => _roll.Start(Roll(results));

    public void ShowResult(int[] results)
    {
        for (var i = 0; i < _slotImages.Length; i++)
            _slotImages[i].Initialize(results[i]);
    }

    IEnumerator<Wait> Roll(int[] results)
    {
        _OnStart.Raise();
        _results = results;
        foreach (var window in _slotImages)
            window.StartSpin();
        yield return Wait.Seconds(_rollWait);
        for (var i = 0; i < _slotImages.Length; i++)
        {
            if (Suspense > 0 && i > 0 && i == _slotImages.Length - 1 && Array.TrueForAll(results[..i], number => number == results[0]))
                yield return Wait.Seconds(Suspense);
            var window = _slotImages[i];
            window.StopAt(results[i]);
            yield return Wait.Until(() => !window.IsSpin);
            _OnRollStop.Raise();
            if (i < _slotImages.Length - 1)
                yield return Wait.Seconds(_stopDelay);
        }

        if (Array.TrueForAll(results, number => number == results[0]))
            _OnThreeSame.Raise();
        _OnStop.Raise();
    }
}

/// <summary>The wheel of pictures: one after the other lights up, until the light stops on the one that was found.</summary>
public sealed class OuterWheelRollByPic : LightRun
{
    /// <summary>The places of a picture, and how it looks when it has been found.</summary>
    public readonly record struct IndexesAndWheelRewardSprite(int[] Indexes, Sprite RewardSprite);

    public required IndexesAndWheelRewardSprite[] _indexesAndWheelRewardSprites { get; init; }

    public readonly SceneEvent _OnStart = new(),
        _OnStop = new();

    readonly RoutineSlot _roll;

    public OuterWheelRollByPic() => (_roll, _roundTimes) = (new RoutineSlot(this), 5);

    /// <summary>What was found last; -1 before that.</summary>
    public int _result { get; private set; } = -1;

    /// <summary>Turns to a picture. There is none for any other number.</summary>
    public void Play(int result)
    {
        if ((uint)result < _indexesAndWheelRewardSprites.Length)
            _roll.Start(Roll(result));
    }

    IEnumerator<Wait> Roll(int result)
    {
        _OnStart.Raise();
        yield return Wait.For(To(World.Chance.Pick(_indexesAndWheelRewardSprites[result].Indexes)));
        _result = result;
        _OnStop.Raise();
    }
}

/// <summary>Tells whoever comes back what of the code he has found.</summary>
public sealed class CaspiroReconnect : Component
{
    public readonly IntArrEvent _OnReconnect = new();

    /// <summary>The code has been found, and paid.</summary>
    public readonly BoolEvent _OnInnerPaid = new();

    /// <summary>1 when all its numbers are equal.</summary>
    public readonly IntEvent _OnLeftPanelState = new();

    public void InitState(Dictionary<string, object?>? lastRoll)
    {
        if (lastRoll.Map("symbolRecord").Map("bg") is not { } record)
            return;
        var code = record.List<int>("innerResult");
        var isKnown = code.Length > 0 && Array.TrueForAll(code, static number => number >= 0);
        if (isKnown)
            _OnReconnect.Raise(code);
        if (!record.Has("innerFlag"))
            return;
        var isPaid = record.Int("innerFlag") == 1;
        _OnInnerPaid.Raise(isPaid);
        if (isPaid && isKnown)
            _OnLeftPanelState.Raise(Array.TrueForAll(code, number => number == code[0]) ? 1 : 0);
    }
}
