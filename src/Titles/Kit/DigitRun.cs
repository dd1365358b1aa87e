using SlotModule;

/// <summary>A wheel that runs through digits by chance, and stops on its own.</summary>
public sealed class DigitRun : Component
{
    readonly RoutineSlot _run;
    bool _wait;

    /// <summary>So many digits pass before the end.</summary>
    public int _runCount = 8;

    /// <summary>It runs until <see cref="EndWait"/> before that.</summary>
    public bool _waitLoop;

    /// <summary>How long each digit is seen.</summary>
    public float _runDelay = 0.05f;

    /// <summary>With the digit that is seen now.</summary>
    public readonly IntEvent _OnDigit = new();

    /// <summary>With the digit that it stops on.</summary>
    public readonly IntEvent _OnPlay = new(),
        _OnStop = new();

    public DigitRun() => _run = new RoutineSlot(this);

    int _digit;

    public void SetDigit(int digit) => _digit = digit;

    public void Play() => _run.Replace(Spin());

    public void EndWait() => _wait = false;

    IEnumerator<Wait> Spin()
    {
        _wait = _waitLoop;
        _OnPlay.Raise(_digit);
        for (var left = _runCount; _wait || left > 0; )
        {
            if (!_wait)
                left--;
            _OnDigit.Raise(World.Chance.Range(0, 10));
            yield return Wait.Seconds(_runDelay);
        }

        _OnStop.Raise(_digit);
    }
}

/// <summary>Rolls a number up on a row of wheels.</summary>
public sealed class ScoreDigitsRunPlayer : Component
{
    double _number;
    int _digitCount,
        _count;

    /// <summary>The last digit's first.</summary>
    public required DigitRun[] _digits { get; init; }

    /// <summary>With the number, when all wheels stand.</summary>
    public readonly DoubleEvent _OnAllDigitStop = new();

    /// <summary>A row of wheels, each later to stop than the one on its right.</summary>
    /// <param name="cell">As large as a digit.</param>
    public static ScoreDigitsRunPlayer Build(SceneObject parent, Vector2 cell, int wheels, Func<int, Sprite> face)
    {
        var digits = Enumerable
            .Range(0, wheels)
            .Select(place =>
            {
                var item = parent.Child($"Digit {place}").At(((wheels - 1) / 2f - place) * cell.X, 0, cell.X, cell.Y);
                var (reel, run) = (
                    item.Add(new SmallReel { Face = face, Faces = 10 }),
                    item.Add(new DigitRun { _runCount = 10 + place * 6 })
                );
                run._OnPlay.To(reel, static (r, _) => r.StartSpin());
                run._OnStop.To(reel, static (r, digit) => r.StopAt(digit));
                item.Active = false;
                return (Reel: reel, Run: run);
            })
            .ToArray();
        var player = parent.Add(new ScoreDigitsRunPlayer { _digits = [.. digits.Select(static digit => digit.Run)] });
        foreach (var (reel, _) in digits)
            reel._OnSpinStop.To(player, static p => p.DigitStop());
        return player;
    }

    public void SetNumber(double value) => _number = Math.Floor(Math.Max(0, value));

    public void Play()
    {
        (_count, _digitCount) = (0, Math.Min(_digits.Length, _number.ToString("F0").Length));
        for (var place = 0; place < _digitCount; place++)
        {
            _digits[place].SetDigit((int)(Math.Floor(_number / Math.Pow(10, place)) % 10));
            _digits[place].Owner.Active = true;
            _digits[place].Play();
        }
    }

    public void DigitStop()
    {
        if (++_count == _digitCount)
            _OnAllDigitStop.Raise(_number);
    }

    public void CloseAllDigits()
    {
        foreach (var digit in _digits)
            digit.Owner.Active = false;
    }
}

/// <summary>Changes a machine's looks: what is behind it, and how large its reels are.</summary>
public sealed class SlotMachineDisplayController : Component
{
    public readonly record struct ReelRectTransform(SceneObject Reel, Vector2 Size);

    /// <param name="OnSetData">Whoever hears it hides the others.</param>
    public sealed record DisplayData(SceneObject SlotMachineBgGameObject, ReelRectTransform[] ReelRectTransform, SceneEvent OnSetData);

    public required DisplayData[] _slotMachineDisplayData { get; init; }

    public void SetDataByIndex(int index)
    {
        var data = _slotMachineDisplayData[index];
        data.SlotMachineBgGameObject.Active = true;
        foreach (var (reel, size) in data.ReelRectTransform)
            reel.Size = size;
        data.OnSetData.Raise();
    }
}
