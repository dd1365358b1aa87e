/// <summary>How much of the bets a machine has given back lately, as a line. What lies far above is drawn closer, with its number.</summary>
public sealed class MachineWinRate : Component
{
    /// <summary>
    /// Only this refusal raises _OnLockEvent with true. After another one the graph stays hidden
    /// and no layout event follows.
    /// </summary>
    const string NoVip = "023.004";

    public required RpcRequester _rpcRequester { get; init; }

    public required Polyline _uiLineRenderer { get; init; }

    /// <summary>Stands on the last point.</summary>
    public required SceneObject _redPoint { get; init; }

    /// <summary>Makes the numbers, each with what formats it.</summary>
    public required Pool _rateTextSample { get; init; }

    /// <summary>
    /// CheckAllPointPosition divides these percentages by _totalYRangeCount and then by 10, so with
    /// 10 bands 150 becomes the rate 1.5. Another band count therefore moves the limits too.
    /// </summary>
    public float _maxPercent = 1.1f,
        _outOfRangePerent = 1000,
        _topLimitPercent = 200,
        _topPercent = 150,
        _startPercent;

    /// <summary>Marker and numbers stay between these shares of the height.</summary>
    public float _pointHeightMax = 0.96f,
        _pointHeightMin = 0.04f;

    /// <summary>
    /// Rates from 1.5 to 2 share one tenth of the scale, those from 2 to 10 two tenths.
    /// _totalCounts is both the largest number of rates drawn and the divisor of the width.
    /// </summary>
    public int _topToLimitRangeCount = 1,
        _totalYRangeCount = 10,
        _outRangeCount = 2,
        _totalCounts = 20;

    /// <summary>The player may not see it.</summary>
    public readonly BoolEvent _OnLockEvent = new();

    public readonly StringEvent _CountView = new();
    public readonly SceneEvent _OnLayoutEvent = new();

    /// <summary>For developers: all that a line can be, from a machine that pays nothing to a jackpot.</summary>
    static readonly float[] _testData =
    [
        0.2f,
        0.62f,
        0.95f,
        1.1f,
        0.88f,
        0.4f,
        0,
        0.75f,
        1.35f,
        1.8f,
        2.6f,
        0.9f,
        0.97f,
        1.02f,
        4.5f,
        0.81f,
        9.8f,
        14,
        0.66f,
        0.99f,
    ];

    readonly List<SceneObject> _rateList = [];
    float[] _rateData = [];
    Vector2[] _ratePoints = [];
    /// <summary>
    /// It is -1 before the first request and after a failed one, so that the same number is asked
    /// for again.
    /// </summary>
    int _machineIndex = -1;

    Ask Rate => field ??= new(_rpcRequester, "/api/slotMac/winRate", "GET") { Refusing = Refusing.InPassing, IsRenewed = true };

    public bool NeedReload { get; set; }

    public void GetWinRate(int index)
    {
        DisableRateGraph();
        // The same machine is drawn from what is held. While its reply is still out, _rateData is
        // empty: nothing is drawn here, and the reply draws it later.
        if (index == _machineIndex && !NeedReload)
        {
            DrawRateGraph();
            _OnLayoutEvent.Raise();
            return;
        }

        (NeedReload, _machineIndex, _rateData) = (false, index, []);
        var seat = PlayerProxy.Instance;
        Rate.Send(
            new()
            {
                ["gameId"] = seat._PlayerMachineInfo.GameId,
                ["room"] = seat.BetLevel,
                ["slotMacNumber"] = index,
            },
            reply =>
            {
                _rateData = reply.List<float>("data");
                DataTransToPoints();
                _CountView.Raise($"{reply.Whole("winRateCount")}/{reply.Whole("winRateThreshold")}");
                _OnLockEvent.Raise(false);
                _OnLayoutEvent.Raise();
            },
            error =>
            {
                if (error.Code != NoVip)
                    return;
                _OnLockEvent.Raise(true);
                _OnLayoutEvent.Raise();
            },
            static error => error.Code == NoVip ? "" : null,
            failed: () => _machineIndex = -1
        );
    }

    public void TestDraw()
    {
        // The static array is shared, not copied. That does no harm, as drawing writes into
        // _ratePoints and only reads _rateData.
        _rateData = _testData;
        DataTransToPoints();
    }

    public void DisableRateGraph()
    {
        DespawnRateText();
        (_uiLineRenderer.Enabled, _redPoint.Active) = (false, false);
    }

    public void DataTransToPoints()
    {
        // X is the place divided by _totalCounts, not by the number of rates: five rates end at
        // 0.2 and twenty at 0.95. Y is provisional, for CheckAllPointPosition sets it again.
        _ratePoints =
        [
            .. _rateData.Take(_totalCounts).Select((rate, place) => new Vector2((float)place / _totalCounts, rate - _startPercent / 100)),
        ];
        DrawRateGraph();
    }

    public void DrawRateGraph()
    {
        DisableRateGraph();
        // Both are checked because GetWinRate empties _rateData but leaves the former machine's
        // points standing.
        if (_ratePoints.Length == 0 || _rateData.Length == 0)
            return;
        // This must come before SetRedPoint, which reads the final height of the last point.
        CheckAllPointPosition();
        SetRedPoint();
        (_uiLineRenderer.Points, _uiLineRenderer.Enabled) = ([.. _ratePoints], true);
    }

    public void CheckAllPointPosition()
    {
        DespawnRateText();
        float bands = _totalYRangeCount,
            start = _startPercent / bands / 10,
            top = _topPercent / bands / 10,
            limit = _topLimitPercent / bands / 10,
            outside = _outOfRangePerent / bands / 10;
        for (var i = 0; i < _ratePoints.Length; i++)
        {
            var rate = _rateData[i];
            // The first arm that fits wins, so each may rely on the ones before it having failed.
            // Neighbouring bands meet at their edges: with the values set above, 1.5 gives 1.5,
            // 1.8 gives 1.5 + 0.3 / 5 = 1.56, 2 gives 1.6, and 4.5 gives 1.6 + 2.5 * 2 / 8 / 10 =
            // 1.6625. The height comes from _rateData and not from the old Y, so drawing twice
            // doesn't squeeze a point twice.
            _ratePoints[i].Y = rate switch
            {
                _ when rate < start => rate / (start * bands) - 0.1f,
                _ when rate <= top => rate - _startPercent / 100,
                _ when rate <= limit => top - start + (rate - top) * _topToLimitRangeCount / ((limit - top) * bands),
                _ when rate <= outside => top
                    - start
                    + _topToLimitRangeCount / bands
                    + (rate - limit) * _outRangeCount / (outside - limit) / bands,
                _ => _maxPercent,
            };
            // Only rates above the limit get a number, 4.5 for example "450".
            if (rate <= limit)
                continue;
            var label = _rateTextSample.Spawn(_uiLineRenderer.Owner);
            label.AnchoredPosition = GetPointPosition(_ratePoints[i]);
            label.Find<TextFormator>(hiddenToo: true)!.String = $"{rate * 100:N0}";
            _rateList.Add(label);
        }
    }

    /// <summary>From the middle of the line's rectangle.</summary>
    public Vector2 GetPointPosition(Vector2 ratePoint) =>
        new Vector2(ratePoint.X - 0.5f, Math.Clamp(ratePoint.Y, _pointHeightMin, _pointHeightMax) - 0.5f) * _uiLineRenderer.Owner.Size;

    public void SetRedPoint()
    {
        _redPoint.Active = true;
        // Needs at least one point, which DrawRateGraph has checked. A point at (0.95, 1.2) is
        // held at 0.96 and lands 0.45 of the width right of the middle and 0.46 of the height
        // above it.
        _redPoint.AnchoredPosition = GetPointPosition(_ratePoints[^1]);
    }

    public void DespawnRateText()
    {
        foreach (var label in _rateList)
            label.Despawn();
        // Without this the next call would give the same labels back to the pool a second time.
        _rateList.Clear();
    }
}
