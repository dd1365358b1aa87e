/*
 * Writes each value into the next label and starts over after the last. Numbers are turned into
 * text in the current culture and take the same path as strings.
 */
using System.Globalization;

/// <summary>Fills a row of texts in turn.</summary>
public sealed class OrderPlayer : Component
{
    public Label[] _testList = [];
    public readonly StringEvent _OnStringEvent = new();

    int _order;

    public void SetValue(int value) => SetValue(value.ToString(CultureInfo.CurrentCulture));

    public void SetValue(double value) => SetValue(value.ToString(CultureInfo.CurrentCulture));

    public void SetValue(string value)
    {
        // The order wraps below, so this catches an empty or shortened list.
        if (_order >= _testList.Length)
        {
            Debug.LogError("[ERROR] _testList count is Error.");
            return;
        }

        _OnStringEvent.Raise(value);
        _testList[_order].Text = value;
        _order = (_order + 1) % _testList.Length;
    }

    /// <summary>
    /// The next value goes to the first label; texts already shown stay.
    /// </summary>
    public void Reset() => _order = 0;
}
