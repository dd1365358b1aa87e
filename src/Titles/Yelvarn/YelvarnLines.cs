namespace SlotModule;

/// <summary>The corners between the cells: six from the left to the right, six from the top to the foot, counted downwards.</summary>
public sealed class YelvarnPayLineParameter
{
    /// <summary>A cell, and its corners, against the clock from the upper left one.</summary>
    public sealed record YelvarnPayLinePointData(int line, int[] point);

    public const int Side = 5;

    public YelvarnPayLineParameter() => SetSymbolPoint();

    public YelvarnPayLinePointData[] SymbolToPoint { get; set; } = [];

    /// <summary>Where the first corner lies, in shares of the window, and how far the next ones are from it.</summary>
    public float StartPosX { get; init; }

    public float StartPosY { get; init; } = 1;

    public float DistanceX { get; init; } = 1f / Side;

    public float DistanceY { get; init; } = 1f / Side;

    public static int[] GetSymbolPoint(int index, int symbolCount)
    {
        var first = index + index / symbolCount;
        return [first, first + 1, first + symbolCount + 2, first + symbolCount + 1];
    }

    public void SetSymbolPoint() =>
        SymbolToPoint = [
            .. Enumerable.Range(0, Side * Side).Select(static cell => new YelvarnPayLinePointData(cell, GetSymbolPoint(cell, Side))),
        ];
}

/// <summary>Draws a line around each group that has won.</summary>
public sealed class YelvarnPayLinePlayer : Component
{
    const int Points = YelvarnPayLineParameter.Side + 1;

    static readonly int[][] Groups =
    [
        [0],
        [0, 1, 2, 3, 4, 5, 7, 9, 10, 12, 14],
        [0, 2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24],
        [0, 1, 2, 3, 4, 5, 9, 10, 14, 15, 19, 20, 21, 22, 23, 24],
        [1, 2, 3, 5, 9, 10, 14, 15, 19, 21, 22, 23],
        [0, 1, 3, 4, 5, 6, 8, 9, 10, 11, 13, 14, 15, 16, 18, 19, 20, 21, 23, 24],
    ];

    int _shown;

    public YelvarnPayLineParameter _PayLineParameter { get; init; } = new();

    /// <summary>Each draws one line.</summary>
    public required Polyline[] Outlines { get; init; }

    /// <summary>With the cells of a group.</summary>
    public readonly IntArrEvent _OnPayLinePos = new();

    /// <summary>
    /// The corners of the line around a group, in their order: the number of the border from the left, and from the top. Cells are counted
    /// reel by reel. Cells that only touch each other share a line; a group that encloses others has one within, too.
    /// </summary>
    public (int Left, int Top)[][] GetPointToOriginDistance(int[] pos)
    {
        // Each border leads around its cell, against the clock; where two cells meet, they cancel each other out.
        var sides = pos.Distinct()
            .Select(cell => _PayLineParameter.SymbolToPoint[cell].point)
            .SelectMany(static corners => corners.Index().Select(corner => (From: corner.Item, To: corners[(corner.Index + 1) % 4])))
            .ToHashSet();
        var (borders, lines) = (FilterNeighboring(sides), new List<(int, int)[]>());
        while (borders.Count > 0)
        {
            var line = CurrentPoint(borders);
            lines.Add([
                .. line.Where((corner, i) => corner - line[(i + line.Count - 1) % line.Count] != line[(i + 1) % line.Count] - corner)
                    .Select(static corner => (corner / Points, corner % Points)),
            ]);
        }

        return [.. lines];
    }

    /// <summary>Leaves those borders beyond which no other cell of the group lies.</summary>
    static List<(int From, int To)> FilterNeighboring(HashSet<(int From, int To)> sides) =>
        [.. sides.Where(side => !sides.Contains((side.To, side.From)))];

    /// <summary>Takes one whole line out of the borders, corner by corner.</summary>
    static List<int> CurrentPoint(List<(int From, int To)> borders)
    {
        var next = borders.MinBy(static border => border.From);
        var line = new List<int> { next.From };
        while (true)
        {
            borders.Remove(next);
            if (next.To == line[0])
                return line;
            line.Add(next.To);
            // Where cells only touch, it goes on around the other one.
            var (from, right) = (next.To, next.To + RightOf(next.To - next.From));
            next = borders.Contains((from, right)) ? (from, right) : borders.Find(border => border.From == from);
        }

        // Down leads to the left, that up, that to the right, and that down.
        static int RightOf(int step) =>
            step switch
            {
                1 => -Points,
                -Points => -1,
                -1 => Points,
                _ => 1,
            };
    }

    public void PayLine(int[] pos)
    {
        _OnPayLinePos.Raise(pos);
        var (corners, at) = (GetPointToOriginDistance(pos), _PayLineParameter);
        foreach (var line in corners)
        {
            if (_shown == Outlines.Length)
                return;
            Outlines[_shown].Points =
            [
                .. line.Append(line[0])
                    .Select(corner => new Vector2(at.StartPosX + corner.Left * at.DistanceX, at.StartPosY - corner.Top * at.DistanceY)),
            ];
            Outlines[_shown++].Owner.Active = true;
        }
    }

    public void StopPayLine()
    {
        foreach (var outline in Outlines)
            outline.Owner.Active = false;
        _shown = 0;
    }

    // Groups to try it with.
    public void Test() => PayLine(Groups[0]);

    public void Test1() => PayLine(Groups[1]);

    public void Test2() => PayLine(Groups[2]);

    public void Test3() => PayLine(Groups[3]);

    public void Test4() => PayLine(Groups[4]);

    public void Test5() => PayLine(Groups[5]);
}

/// <summary>Lights the cells of a group from behind, and sends bees across the meadow: the longer the row of wins, the more of them.</summary>
public sealed class YelvarnUIController : Component
{
    /// <param name="max">Not reached any more; -1 for no end.</param>
    /// <param name="_interval">How many of a hundred chances are taken.</param>
    public sealed record YelvarnUIInfo(int min, int max, int _interval = 1, float _speed = 0)
    {
        public readonly SceneEvent _invoke = new();
    }

    /// <summary>So many chances there are.</summary>
    public int _Max = 100;

    public required YelvarnUIInfo[] _UIInfos { get; init; }

    /// <summary>A lamp behind each cell, reel by reel.</summary>
    public required SceneObject[] _Line { get; init; }

    public readonly SceneEvent _OnInit = new();

    /// <summary>A bee for each reel; it flies as fast as its "Boost" says.</summary>
    public required StateMachine[] _OnFireAni { get; init; }

    /// <summary>Each sets out when its event is raised.</summary>
    public SceneEvent[] _OnFire => field ??= [.. _OnFireAni.Select(static _ => new SceneEvent())];

    public int Combo { get; set; }

    public void Init()
    {
        Combo = 0;
        _OnInit.Raise();
    }

    public void Play(int index)
    {
        var (interval, speed) = (0, 0f);
        foreach (var band in _UIInfos)
        {
            if (Combo < band.min || band.max >= 0 && Combo >= band.max)
                continue;
            band._invoke.Raise();
            (interval, speed) = (band._interval, band._speed);
        }

        if (World.Chance.Range(0, _Max) >= interval)
            return;
        _OnFire[index].Raise();
        _OnFireAni[index].Set("Boost", speed);
    }

    public void PayLine(int[] pos)
    {
        foreach (var cell in pos)
            _Line[cell].Active = true;
    }

    public void CloseAllLine()
    {
        foreach (var lamp in _Line)
            lamp.Active = false;
    }
}

/// <summary>Says what a window's groups have won together.</summary>
public sealed class YelvarnScorePlayer : Component
{
    public required string EffectName { get; set; }

    public required SceneObject _Transform { get; init; }

    /// <summary>There is more than one group to add up.</summary>
    public bool IsPlay { get; set; }

    public void Play(double value)
    {
        if (IsPlay && GetEffect(EffectName, _Transform) is { } sum)
            sum.Play(value);
    }

    public static DynamicEffect? GetEffect(string effectName, SceneObject transform) =>
        EffectPool.Instance.GetEffect(effectName, transform, transform) as DynamicEffect;

    public void StopEffect()
    {
        IsPlay = false;
        foreach (var sum in _Transform.FindAll<DynamicEffect>())
            sum.Despawn();
    }
}

/// <summary>What changes at so many wins in a row.</summary>
public readonly record struct YelvarnAudioEvent(int combo, SceneEvent invoke);

/// <summary>Lets the music rise with the row of wins.</summary>
public sealed class YelvarnAudioPlayer : Component
{
    public required YelvarnAudioEvent[] _AudioEvents { get; init; }

    /// <summary>The row has ended.</summary>
    public readonly SceneEvent _OnInit = new();

    public void OnInit() => _OnInit.Raise();

    public void PlayBGM(int combo) => Array.Find(_AudioEvents, entry => entry.combo == combo).invoke?.Raise();
}
