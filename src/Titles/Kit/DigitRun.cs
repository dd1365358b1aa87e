using System.Globalization;

/// <summary>Runs through digits by chance, and stops on its own.</summary>
public sealed class DigitRun : Component
{
    readonly RoutineSlot _run;
    bool _wait;

    /// <summary>So many digits pass before the last one.</summary>
    public required int _runCount;

    /// <summary>Set, the digits run until <see cref="EndWait"/>, and only then to their end.</summary>
    public bool _waitLoop;

    /// <summary>How long each digit is seen.</summary>
    public required float _runDelay;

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
        while (_wait)
        {
            Pass();
            yield return Wait.Seconds(_runDelay);
        }

        // By the clock: where pictures follow each other slowly, several digits pass at once, and it still stands in time.
        var next = Clock.Now;
        for (var passed = 0; passed < _runCount; passed++)
        {
            Pass();
            next += _runDelay;
            if (Clock.Now < next)
                yield return Wait.Seconds(next - Clock.Now);
        }

        _OnStop.Raise(_digit);
    }

    void Pass() => _OnDigit.Raise(World.Chance.Range(0, 10));
}

/// <summary>Lets a number find itself: all its digits run, and stand one after the other from the right.</summary>
public sealed class ScoreDigitsRunPlayer : Component
{
    double _number;
    int _digitCount,
        _count;

    /// <summary>The last digit's first.</summary>
    public required DigitRun[] _digits { get; init; }

    /// <summary>With the number, when all digits stand.</summary>
    public readonly DoubleEvent _OnAllDigitStop = new();

    /// <summary>However long the number is, it can be read after two or three seconds.</summary>
    /// <param name="cell">As large as a digit.</param>
    /// <param name="digits">Of the longest number.</param>
    public static ScoreDigitsRunPlayer Build(SceneObject parent, Vector2 cell, int digits, TextStyle style)
    {
        var player = parent.Add(new ScoreDigitsRunPlayer { _digits = [.. Enumerable.Range(0, digits).Select(Digit)] });
        foreach (var digit in player._digits)
            digit._OnStop.To(player, static (p, _) => p.DigitStop());
        return player;

        DigitRun Digit(int place)
        {
            var item = parent.Child($"Digit {place}").At(0, 0, cell.X, cell.Y);
            var (text, run) = (
                item.Child("Text").Fill().Write("", style),
                item.Add(new DigitRun { _runCount = 10 + place * 30 / digits, _runDelay = 0.05f })
            );
            foreach (var seen in (IntEvent[])[run._OnDigit, run._OnStop])
                seen.To(text, static (label, digit) => label.Text = $"{digit}");
            if (IsBeforeMark(place))
                item.Child("Mark")
                    .At((cell.X + GapOf(item)) / 2, 0, cell.X, cell.Y)
                    .Write(NumberFormatInfo.CurrentInfo.NumberGroupSeparator, style);
            item.Active = false;
            return run;
        }
    }

    public void SetNumber(double value) => _number = Math.Floor(Math.Max(0, value));

    public void Play()
    {
        (_count, _digitCount) = (0, Math.Min(_digits.Length, _number.ToString("F0").Length));
        var marks = (_digitCount - 1) / 3;
        var x = (_digitCount - 1) * _digits[0].Owner.Size.X / 2 + marks * GapOf(_digits[0].Owner) / 2;
        for (var place = 0; place < _digitCount; place++)
        {
            var item = _digits[place].Owner;
            x -= (place > 0 ? item.Size.X : 0) + (IsBeforeMark(place) ? GapOf(item) : 0);
            (item.AnchoredPosition, item.Active) = (new Vector2(x, 0), true);
            _digits[place].SetDigit((int)(Math.Floor(_number / Math.Pow(10, place)) % 10));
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

    /// <summary>Thousands and hundreds are told apart.</summary>
    static bool IsBeforeMark(int place) => place > 0 && place % 3 == 0;

    static float GapOf(SceneObject digit) => digit.Size.X * 0.4f;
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
