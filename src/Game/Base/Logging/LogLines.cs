using SkiaSharp;

/// <summary>The lines of a console: a long list of messages, of which only those in view exist.</summary>
public sealed class LogLines : Component, IFrame
{
    const float LeastHeight = 88,
        LineHeight = 18;
    const int LineLength = 130;

    readonly List<Log> _lines = [];
    List<Log>[] _sources = [];
    int _seen;

    public required ScrollRectContentTool List { get; init; }

    /// <summary>Hides a line that says the same as the one before it.</summary>
    public bool collapse { get; set; }

    /// <summary>Message and stack stand side by side, as name and value.</summary>
    public bool HasColumns { get; private set; }

    public int Count => _lines.Count;

    public Log this[int index] => _lines[index];

    public float HeightOf(int index) => List.ScrollRectElementToolList[index].height;

    /// <summary>Shows these lists one after the other, now and as they change.</summary>
    public void Follow(bool hasColumns, params List<Log>[] sources) => (HasColumns, _sources, _seen) = (hasColumns, sources, 0);

    public void GoToFoot() => List.scrollRect.DownPosition = 0;

    public void EachFrame()
    {
        var state = State();
        if (state == _seen)
            return;
        _seen = state;
        Fill();
    }

    public static string TextOf(Log log) => log.type == LogKind.Error ? $"{log.message}\n{log.stackTrace}" : log.message;

    public static SKColor ColorOf(LogKind type) =>
        type switch
        {
            LogKind.Error or LogKind.Exception => SKColors.Red,
            LogKind.Warning => new SKColor(255, 235, 4),
            _ => SKColors.White,
        };

    void Fill()
    {
        _lines.Clear();
        foreach (var source in _sources)
        {
            for (var i = 0; i < source.Count; i++)
                if (!collapse || i == 0 || source[i].message != source[i - 1].message)
                    _lines.Add(source[i]);
        }

        List.UpdateElementList(_lines.ConvertAll(log => new ScrollElementInfo { height = HeightOf(log) }));
        List.ReloadItmesWithOldPosition();
    }

    /// <summary>A guess that is quick: a label that needs more makes its letters a little smaller.</summary>
    float HeightOf(Log log)
    {
        if (HasColumns)
            return LeastHeight;
        var lines = 0;
        foreach (var line in TextOf(log).AsSpan().EnumerateLines())
            lines += 1 + line.Length / LineLength;
        return Math.Max(LeastHeight, lines * LineHeight + 12);
    }

    int State()
    {
        var state = new HashCode();
        state.Add(collapse);
        foreach (var source in _sources)
        {
            state.Add(source.GetHashCode());
            state.Add(source.Count);
            if (source.Count > 0)
                state.Add(source[^1].message);
        }

        return state.ToHashCode();
    }
}

/// <summary>One line of a console, with a button that copies it.</summary>
public sealed class LogRow : Component
{
    public required LogLines Lines { get; init; }

    public required Label Name { get; init; }

    public required Label Text { get; init; }

    string _text = "";

    public void Fill(int index)
    {
        var log = Lines[index];
        Owner.Size = Owner.Size with { Y = Lines.HeightOf(index) - 8 };
        _text = Lines.HasColumns ? log.stackTrace : LogLines.TextOf(log);
        Name.Text = Lines.HasColumns ? log.message : "";
        Text.Text = _text;
        Text.Color = Lines.HasColumns ? SKColors.Lime : LogLines.ColorOf(log.type);
        var left = Name.Owner.OffsetMin.X;
        Text.Owner.OffsetMin = Text.Owner.OffsetMin with { X = Lines.HasColumns ? left + Name.Owner.Size.X + 10 : left };
    }

    public void Copy() => World.Device.Clipboard = _text;
}
