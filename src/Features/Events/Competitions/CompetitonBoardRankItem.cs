/// <summary>One row of a competition's board: as many cells as the board has columns.</summary>
public sealed class CompetitonBoardRankItem : Component
{
    readonly List<Label> _cells = [];

    /// <summary>With what stands in each column. There are as many as the board that has come has.</summary>
    public readonly List<StringEvent> _OnText = [];

    /// <summary>A board without titles has as many as there are cells.</summary>
    public static int Columns =>
        GameEventProxy.Instance.GameRankDataLists switch
        {
            { _gameRankDataHead: [_, ..] titles } => titles.Count,
            { _gameRankDataBody: [var first, ..] } => first._gamDataBodyDetail.Count,
            _ => 0,
        };

    public required float Width { get; init; }

    public required TextStyle Style { get; init; }

    public static CompetitonBoardRankItem Build(SceneObject row, float width, TextStyle style) =>
        row.Add(new CompetitonBoardRankItem { Width = width, Style = style });

    /// <summary>A row of the board that is loaded.</summary>
    public void GetDate(int index)
    {
        if (GameEventProxy.Instance.GameRankDataLists._gameRankDataBody.ElementAtOrDefault(index) is { } row)
            SetItem(row);
    }

    public void SetItem(GameRankDataBody row) => SetItem(row._gamDataBodyDetail);

    /// <summary>What comes after the columns, such as whose row it is, is not to be read.</summary>
    public void SetItem(IReadOnlyList<string> texts)
    {
        SetColumns(Columns);
        for (var i = 0; i < Math.Min(texts.Count, Columns); i++)
            _OnText[i].Raise(texts[i]);
    }

    void SetColumns(int count)
    {
        while (_cells.Count < count)
        {
            _cells.Add(Owner.Child("Cell").At(0, 0, 0, 30).Write("", Style));
            _OnText.Add(new());
            _cells[^1].Follow(_OnText[^1]);
        }

        var at = -Width / 2;
        foreach (var (place, cell) in _cells.Index())
        {
            // The row may have shown something else before.
            (cell.Owner.Active, cell.Text) = (place < count, "");
            if (!cell.Owner.Active)
                continue;
            var wide = Width * ShareOf(place, count);
            (cell.Owner.AnchoredPosition, cell.Owner.Size) = (new Vector2(at + wide / 2, 0), new Vector2(wide - 8, 30));
            at += wide;
        }
    }

    /// <summary>The place needs little room and the name much; the others share what is left.</summary>
    static float ShareOf(int place, int columns) =>
        place switch
        {
            0 => 0.1f,
            1 => columns > 4 ? 0.34f : 0.42f,
            _ => (columns > 4 ? 0.56f : 0.48f) / (columns - 2),
        };
}

/// <summary>Whose row it is. A press on it shows him.</summary>
public sealed class CompetitonBoardRankPlayerInfo : Component
{
    public readonly StringEvent _OnPlayerInfoEvent = new();

    public string Uid { private get; set; } = "";

    public void OpenPlayerInfo()
    {
        if (Uid.Length > 0 && Uid != PlayerProxy.Instance.Id)
            _OnPlayerInfoEvent.Raise(Uid);
    }
}
