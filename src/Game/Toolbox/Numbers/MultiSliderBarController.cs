/// <summary>One value across a chain of sliders, a slider from milestone to milestone.</summary>
public sealed class MultiSliderBarController : Component
{
    public Slider[] _sliders = [];
    public SceneObject[] _headObjs = [];
    public int[] _targetValues = [];
    public readonly IntEvent _OnCurrentValue = new();

    int _currentValue;

    /// <summary>
    /// Each slider begins where the one before ends: values 10, 30, 60 give 0 to 10, 10 to 30 and
    /// 30 to 60. SetCurrentValue reads these ranges, so call this first.
    /// </summary>
    public void SetTargetValues(int[] values)
    {
        _targetValues = values;
        for (var i = 0; i < Math.Min(_sliders.Length, values.Length); i++)
        {
            _sliders[i].Min = i == 0 ? 0 : values[i - 1];
            _sliders[i].Max = values[i];
        }
    }

    public void SetCurrentValue(int value)
    {
        _currentValue = value;
        for (var i = 0; i < _sliders.Length; i++)
        {
            _sliders[i].Value = value;
            // The upper end is exclusive, so a value of 10 lights the second head and not the
            // first as well.
            _headObjs[i].Active = _sliders[i].Min <= value && value < _sliders[i].Max;
        }

        // At the last milestone or beyond it no range holds the value, so the last head is lit
        // here.
        if (_sliders.Length > 0 && _sliders[^1].Max <= value)
            _headObjs[^1].Active = true;
        _OnCurrentValue.Raise(_currentValue);
    }
}
