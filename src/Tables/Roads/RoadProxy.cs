namespace BetGameModule;

/// <summary>A column of a road: which mark stands in which row.</summary>
public sealed class RoadColumn
{
    public readonly Dictionary<int, int> _DataIndexOrderDic = [];
}

/// <summary>
/// Lays results out as players write them down: a run goes down its column, and turns to the right where there is no
/// more room.
/// </summary>
public abstract class RoadProxy : Component
{
    public int maxElementCountInRow = 6;

    /// <summary>How many columns fit into the view of each road.</summary>
    public int[] _pageMaxShowCount = [];

    int? _lastWinner;
    int _nextRowIndex,
        _lastColumIndex,
        _rightCount;

    public List<RoadColumn> _DataOrderGroupList { get; } = [];

    /// <param name="index">Of the mark.</param>
    /// <param name="data">Who has won there.</param>
    public virtual void OrderListIndex(int index, int data)
    {
        if (_lastWinner == data)
            GoOn(index);
        else
        {
            _rightCount = 0;
            if (Column(_nextRowIndex).TryAdd(0, index))
                (_nextRowIndex, _lastColumIndex) = (_nextRowIndex + 1, 0);
        }

        CheckAddNewRow();
        _lastWinner = data;
    }

    /// <summary>The last column is always an empty one.</summary>
    public void CheckAddNewRow()
    {
        if (_DataOrderGroupList.Count > 0 && _DataOrderGroupList[^1]._DataIndexOrderDic.Count > 0)
            _DataOrderGroupList.Add(new());
    }

    public void ResetTmp()
    {
        (_lastWinner, _nextRowIndex, _lastColumIndex, _rightCount) = (null, 0, 0, 0);
        _DataOrderGroupList.Clear();
    }

    /// <summary>Writes down which mark stands where, column by column.</summary>
    public void OrderListLog()
    {
        const string Line = "[LOG] =========================================";
        string[] columns =
        [
            .. _DataOrderGroupList.Select(
                (column, at) =>
                    $"{at}=> {string.Concat(Enumerable.Range(0, maxElementCountInRow)
            .Select(row => $"{column._DataIndexOrderDic.GetValueOrDefault(row)}, "))}"
            ),
        ];
        foreach (var line in (string[])[Line, Line, "[LOG] _DataOrderGroupList", .. columns, Line, Line])
            World.Log.Info(line);
    }

    /// <summary>Gives every result a place, whoever has won: down the column, then the next one.</summary>
    protected void FillColumns(int count)
    {
        for (var i = 0; i < count; i++)
            Column(i / maxElementCountInRow)[i % maxElementCountInRow] = i;
    }

    Dictionary<int, int> Column(int at)
    {
        while (_DataOrderGroupList.Count <= at)
            _DataOrderGroupList.Add(new());
        return _DataOrderGroupList[at]._DataIndexOrderDic;
    }

    void GoOn(int index)
    {
        var first = Column(_nextRowIndex - 1);
        if (first.Count > maxElementCountInRow || _lastColumIndex + 1 >= maxElementCountInRow || first.ContainsKey(_lastColumIndex + 1))
        {
            Column(_nextRowIndex + _rightCount)[_lastColumIndex] = index;
            if (_lastColumIndex == 0)
                _nextRowIndex++;
            else
                _rightCount++;
            return;
        }

        Column(_nextRowIndex + _rightCount - 1)[++_lastColumIndex] = index;
        _rightCount = 0;
    }
}
