/// <summary>Turns the shore so that the token stays in sight.</summary>
public sealed class MonopolyCanvasMoveController : Component, IFrame
{
    /// <summary>A turn ends when it is as near as this.</summary>
    const float Near = 0.002f;

    public required ScrollView View { get; init; }

    public required MonopolySiteController _controller { get; init; }

    /// <summary>A token that comes to one of these edges of the window turns the shore.</summary>
    public required float _leftCheck { get; init; }

    public required float _rightCheck { get; init; }

    /// <summary>By how much of what is in sight it is turned at once.</summary>
    public float _canvasMoveRate { get; init; } = 0.5f;

    public float _speed { get; init; } = 1;

    float _target;

    bool _moveRightStart,
        _moveLeftStart;

    /// <summary>How much of the shore is in sight.</summary>
    float _pageRate => View.Owner.Size.X / View.Content.Size.X;

    public void CheckNextObjPos(int index)
    {
        CheckRight(index);
        CheckLeft(index);
    }

    public void CheckRight(int index)
    {
        if (PlaceOf(index) is not { } place || place < _rightCheck)
            return;
        (_moveRightStart, _moveLeftStart) = (true, false);
        _target = Math.Min(View.AcrossPosition + _canvasMoveRate * _pageRate, 1);
    }

    public void CheckLeft(int index)
    {
        if (PlaceOf(index) is not { } place || place > _leftCheck)
            return;
        (_moveLeftStart, _moveRightStart) = (true, false);
        _target = Math.Max(View.AcrossPosition - _canvasMoveRate * _pageRate, 0);
    }

    public bool IsInSight(int index) => PlaceOf(index) is >= 0.05f and <= 0.95f;

    /// <summary>Shows that place at once.</summary>
    public void ResetScreen(int startIndex)
    {
        if (_controller.GetSiteItem(startIndex) is not { } item)
            return;
        _moveRightStart = _moveLeftStart = false;
        var place = MiddleOf(item) / Math.Max(1, View.Range.X);
        View.AcrossPosition = Math.Clamp(place - 0.75f * _pageRate, 0, 1);
        Debug.LogFormat(
            "[LOG] ResetScreen startIndex:{0}, _initValue:{1}, _pageRate:{2}, barValue:{3}",
            startIndex,
            place,
            _pageRate,
            View.AcrossPosition
        );
    }

    public void EachFrame()
    {
        if (!_moveRightStart && !_moveLeftStart)
            return;
        var way = _target - View.AcrossPosition;
        var isThere = Math.Abs(way) < Near;
        View.AcrossPosition = isThere ? _target : View.AcrossPosition + way * (float)Math.Clamp(_speed * Clock.Delta, 0, 1);
        if (isThere)
            _moveRightStart = _moveLeftStart = false;
    }

    /// <summary>Where in the window it is, from 0 on the left to 1.</summary>
    float? PlaceOf(int index) =>
        _controller.GetSiteItem(index) is { } item ? (MiddleOf(item) - View.AcrossPosition * View.Range.X) / View.Owner.Size.X : null;

    static float MiddleOf(MonopolySiteItem item) => item.Owner.AnchoredPosition.X + MonopolySiteItem.Size / 2;
}
