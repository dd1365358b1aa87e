/// <summary>Turns a wheel until a field stands below the pointer, a little beside its middle, and back to the middle if wanted.</summary>
public sealed class WheelRollController : Component
{
    const float LastsAfter = 0.5f;

    /// <summary>Faces away, so that it turns clockwise; what is on it faces back.</summary>
    const float FacesAway = 180;

    readonly RoutineSlot _rolling;

    int _prizeCount = 1;
    float _index,
        _tartgetAngle,
        _deviationAngle,
        _throughAngle;

    public WheelRollController() => _rolling = new RoutineSlot(this);

    public required SceneObject _wheelPanel { get; set; }

    /// <summary>The angle at which the first field stands below the pointer.</summary>
    public float _startModificationAngle;

    /// <summary>Whole turns of every roll.</summary>
    public int _turnTimes = 1;

    /// <summary>Seconds of a roll, and of the way back to a field's middle.</summary>
    public required float _time,
        _backSec;

    /// <summary>How much of the way is done at which share of the time; one of them is drawn for every roll.</summary>
    public required List<Ease> _animationCurves { get; init; }

    /// <summary>What lies on a field of the wheel.</summary>
    public Func<int, LuckyWheelPrizeData?> PrizeAt { get; init; } = static _ => null;

    public readonly SceneEvent _OnPlay = new(),
        _OnStop = new();

    public bool IsRolling => _rolling.IsRunning;

    /// <summary>The wheel's angles about the upright axis and in its own plane, from 0 to 360.</summary>
    (float Y, float Z) Angles
    {
        get
        {
            var turn = _wheelPanel.LocalRotation;
            var half = MathF.Atan2(new Vector2(turn.X, turn.Y).Length(), new Vector2(turn.Z, turn.W).Length());
            var (sin, cos) = MathF.SinCos(half);
            var around = 2 * MathF.Atan2(turn.X * sin + turn.Z * cos, turn.Y * sin + turn.W * cos);
            return (half * 360 / MathF.PI, (around * 180 / MathF.PI + 720) % 360);
        }
        set => _wheelPanel.LocalRotation = Quaternion.CreateFromYawPitchRoll(value.Y * MathF.PI / 180, 0, value.Z % 360 * MathF.PI / 180);
    }

    public void SetPrizeCountAndIndex(int prizeCount, float index) => (_prizeCount, _index) = (Math.Max(1, prizeCount), index);

    public void ResetRotation() => _wheelPanel.Rotation = Quaternion.CreateFromYawPitchRoll(FacesAway * MathF.PI / 180, 0, 0);

    /// <summary>A gift's middle is between its two fields, and the wheel may stop anywhere on them.</summary>
    public void SetTargetAngle()
    {
        var target = (int)MathF.Round(_index);
        var prize = PrizeAt(target);
        var (isGift, isFirst) = (prize?.isSN == true, prize?.isSNFirst == true);
        var place =
            !isGift ? _index
            : isFirst ? _index + 0.5f
            : target == 0 ? _prizeCount - 0.5f
            : _index - 0.5f;
        _tartgetAngle = _startModificationAngle + place * (360f / _prizeCount);
        var reach = 360 / _prizeCount / (isGift ? 1 : 2);
        _deviationAngle = World.Chance.Range(-reach, reach);
        Debug.LogFormat(
            "[LOG] _deviationAngle = {0}, _tartgetAngle = {1}, targetIndex: {2}, isSN = {3}, isSNFirst = {4}",
            _deviationAngle,
            _tartgetAngle,
            target,
            isGift,
            isFirst
        );
    }

    /// <summary>A wheel that turns already is left alone.</summary>
    public void Roll() => _rolling.Start(Rolling());

    public void RollBack() => _rolling.Start(RollingBack());

    /// <summary>How far the wheel has to turn. It never turns back.</summary>
    public static float Way(float from, float to, int turns) => to + (from >= to ? 360 : 0) - from + turns * 360;

    IEnumerator<Wait> Rolling()
    {
        _OnPlay.Raise();
        SetTargetAngle();
        var (final, (facing, start)) = (_tartgetAngle + _deviationAngle, Angles);
        _throughAngle = Way(start, final, _turnTimes);
        var curve = World.Chance.Pick(_animationCurves);
        for (var timer = 0f; timer < _time; timer += (float)Clock.Delta)
        {
            Angles = (facing, start + _throughAngle * curve(timer / _time));
            yield return Wait.Frame;
        }

        Angles = (facing, final);
        yield return Wait.Seconds(LastsAfter);
        _rolling.Stop();
        _OnStop.Raise();
    }

    IEnumerator<Wait> RollingBack()
    {
        var (facing, start) = Angles;
        for (var timer = 0f; timer < _backSec; timer += (float)Clock.Delta)
        {
            Angles = (facing, start - timer / _backSec * _deviationAngle);
            yield return Wait.Frame;
        }

        Angles = (facing, _tartgetAngle);
    }
}
