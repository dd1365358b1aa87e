namespace SlotModule;

/// <summary>Pays the lines of a script, and draws them over the window.</summary>
public abstract class LineStep : WinStep
{
    /// <summary>The lines' drawings by their numbers.</summary>
    public required SceneObject[] Lines { get; init; }

    /// <summary>A line is shown for itself: with its place among the results.</summary>
    public readonly IntEvent _OnPayLineIndex = new();

    public readonly DoubleEvent _OnLineWinPrize = new();

    /// <summary>With the number of reels that the line runs over, from the first on.</summary>
    public readonly IntEvent _OnPayLineCount = new();

    /// <summary>Where no line pays, scatters are shown with the line that they lie on.</summary>
    public bool _scatterPlayLine;

    /// <summary>The first line whose cells are all among these; -1 where none is.</summary>
    public static int CheckLineIndex(int[] positions) =>
        Array.FindIndex(Machine.Sheet.Lines, line =>
            line.Index().All(cell => positions.Contains(cell.Index * Machine.SlotModule_WindowRowCount + cell.Item - '0'))
        );

    /// <summary>Draws lines that another step shows.</summary>
    public void SetOnLines(SlotModule_LinePayResult[] lines)
    {
        foreach (var line in lines)
            if (line.LineIndex >= 0 && line.LineIndex < Lines.Length)
                Lines[line.LineIndex].Active = true;
    }

    public void SetOffLines()
    {
        foreach (var drawing in Lines)
            drawing.Active = false;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.LinePayResults.Length > 0)
            return Pay(response);
        var scatters = _scatterPlayLine
            ? Array.FindAll(response.FeatureGameResult, static result => CheckLineIndex(result.Position) >= 0)
            : [];
        return scatters.Length > 0 ? ShowScatters(scatters) : null;
    }

    protected abstract IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines);

    /// <summary>Adds what all lines pay together to the spin's score, before they are shown.</summary>
    protected virtual void Count(SlotModule_SlotsResponse response, double prize) => Win(response, prize);

    protected void Draw(SlotModule_LinePayResult line)
    {
        SetOnLines([line]);
        Show.Add(line.Position);
    }

    protected void Tell(SlotModule_LinePayResult[] lines, int index)
    {
        var line = lines[index];
        Show.ShowPrize(line.Position, line.Prize);
        _OnPayLineIndex.Raise(index);
        _OnLineWinPrize.Raise(line.Prize);
        _OnPayLineCount.Raise(line.LineCountType);
    }

    /// <summary>In place of all lines that were seen before, and of what they have paid.</summary>
    protected void ShowAlone(SlotModule_LinePayResult[] lines, int index)
    {
        SetOffLines();
        Show.Clear();
        Show.ClearPrizes();
        Draw(lines[index]);
        Tell(lines, index);
    }

    IEnumerator<Wait> ShowScatters(SlotModule_FeatureGameResult[] scatters)
    {
        foreach (var result in scatters)
            Draw(new() { LineIndex = CheckLineIndex(result.Position), Position = result.Position });
        yield return Seen();
        SetOffLines();
        Show.Clear();
    }

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        var lines = response.LinePayResults;
        Count(response, lines.Sum(static line => line.Prize));
        if (IsQuiet)
            yield break;
        yield return Wait.For(ShowLines(lines));
        SetOffLines();
        Show.Clear();
    }
}

/// <summary>Shows the paying lines all at once, and then each alone, the best first, when there is time.</summary>
public class LinePayResultsPlayer : LineStep
{
    /// <summary>So many are seen long enough to be read in peace.</summary>
    const int Best = 3;

    /// <summary>All others together take no longer, unless there are very many.</summary>
    const float LongestRest = 2.4f,
        Shortest = 0.2f;

    public float AloneTime = 0.8f;

    /// <summary>For a line that pays what the one before it did: there is nothing new to read.</summary>
    public float SameAgainTime = 0.45f;

    /// <summary>None is shown alone.</summary>
    public bool AllLinePlayAtSameTime;

    /// <summary>All of them at once.</summary>
    protected virtual IEnumerator<Wait> ShowTogether(SlotModule_LinePayResult[] lines)
    {
        foreach (var line in lines)
            Draw(line);
        if (lines.Length == 1)
            Tell(lines, 0);
        yield return Seen();
    }

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        yield return Wait.For(ShowTogether(lines));
        if (lines.Length == 1 || AllLinePlayAtSameTime || AutoSpiner.IsExist() && AutoSpiner.Instance.isInAutoSpinState)
            yield break;
        var quick = Math.Clamp(LongestRest / Math.Max(1, lines.Length - Best), Shortest, AloneTime);
        var last = 0.0;
        foreach (var (place, index) in Enumerable.Range(0, lines.Length).OrderByDescending(index => lines[index].Prize).Index())
        {
            if (Machine.Skip)
                yield break;
            ShowAlone(lines, index);
            var time = place < Best ? AloneTime : quick;
            yield return Pause((lines[index].Prize == last ? Math.Min(SameAgainTime, time) : time) / Speed);
            last = lines[index].Prize;
        }
    }
}

/// <summary>Draws the paying lines one after the other; those that were drawn before stay.</summary>
public class LineOnlyPayResultsPlayer : LineStep
{
    public LineOnlyPayResultsPlayer() => ShowTime = 0.7f;

    /// <summary>Between two lines; many lines come quicker.</summary>
    public float ShowLineTime = 0.22f;

    /// <summary>All lines together take no longer to be drawn.</summary>
    public float LongestTime = 1.6f;

    /// <summary>With the number of lines before this one.</summary>
    public readonly IntEvent _OnPlayLineAudio = new();

    protected override IEnumerator<Wait> ShowLines(SlotModule_LinePayResult[] lines)
    {
        var pause = Math.Min(ShowLineTime, LongestTime / lines.Length) / Speed;
        for (var index = 0; index < lines.Length; index++)
        {
            Draw(lines[index]);
            if (Machine.Skip)
                continue;
            Tell(lines, index);
            _OnPlayLineAudio.Raise(index);
            yield return Wait.Seconds(pause);
        }

        yield return Seen();
    }
}
