using System.Globalization;

namespace BetGameModule;

/// <summary>
/// The classic grid, without a server: each cell tells how many mines lie around it, and empty ones open together.
/// </summary>
public sealed class MinesweeperManager : Component
{
    const int Mine = 10,
        Neighbours = 8;

    /// <summary>Up left, up, up right, left, right, down left, down, down right.</summary>
    static readonly (int X, int Y)[] Ways = [(-1, -1), (0, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (0, 1), (1, 1)];

    /// <summary>Makes the cells; the number stands on the first text of each.</summary>
    public required Pool _minesTemp { get; init; }

    public required SceneObject _root { get; init; }

    /// <summary>Puts the cells in their rows.</summary>
    public required GridLayout _gridLayoutGroup { get; init; }

    public int _minesCount { get; set; }

    /// <summary>Cells in a row, and rows.</summary>
    public int _hCount { get; set; }

    public int _vCount { get; set; }

    /// <summary>10 for a mine, else how many lie around the cell.</summary>
    public int[] _types { get; private set; } = [];

    /// <summary>1 for an open cell.</summary>
    public int[] _states { get; private set; } = [];

    public List<SceneObject> _minesList { get; } = [];

    public void Initialize()
    {
        CleanMines();
        _gridLayoutGroup.Columns = _hCount;
        (_types, _states) = (new int[_hCount * _vCount], new int[_hCount * _vCount]);
        // More mines than cells would never find their places.
        for (var left = Math.Min(_minesCount, _types.Length); left > 0; )
        {
            var cell = World.Chance.Range(0, _types.Length);
            if (_types[cell] == Mine)
                continue;
            _types[cell] = Mine;
            left--;
        }

        for (var cell = 0; cell < _types.Length; cell++)
        {
            if (_types[cell] != Mine)
                _types[cell] = CheckNineSquareMines(cell);
            var item = _minesTemp.Spawn(_root);
            item.Find<Label>(hiddenToo: true)?.Text = _types[cell] == 0 ? "" : _types[cell].ToString(CultureInfo.InvariantCulture);
            _minesList.Add(item);
        }
    }

    public int CheckNineSquareMines(int index) => NineSquare(index).Count(cell => cell >= 0 && _types[cell] == Mine);

    /// <summary>The eight cells around one; -1 for what lies outside the grid.</summary>
    public int[] NineSquare(int index)
    {
        var around = new int[Neighbours];
        for (var i = 0; i < Neighbours; i++)
        {
            var (x, y) = (index % _hCount + Ways[i].X, index / _hCount + Ways[i].Y);
            around[i] = x >= 0 && y >= 0 && x < _hCount && y < _vCount ? y * _hCount + x : -1;
        }

        return around;
    }

    public void SelectGate(int index) => OpenGate([index]);

    /// <summary>A cell with no mine around it opens all its neighbours.</summary>
    public void OpenGate(IEnumerable<int> indexes)
    {
        var open = new Queue<int>(indexes);
        while (open.TryDequeue(out var cell))
        {
            var wasOpen = _states[cell] == 1;
            _states[cell] = 1;
            if (_types[cell] != 0 || wasOpen)
                continue;
            foreach (var next in NineSquare(cell))
                if (next >= 0 && _states[next] == 0)
                    open.Enqueue(next);
        }
    }

    public void CleanMines()
    {
        _minesList.ForEach(static cell => cell.Despawn());
        _minesList.Clear();
    }
}
