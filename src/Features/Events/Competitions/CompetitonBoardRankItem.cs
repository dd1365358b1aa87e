/// <summary>One row of a competition's board: as many cells as the board has columns.</summary>
public sealed class CompetitonBoardRankItem : Component
{
    readonly List<Label> _cells = [];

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
        var columns = GameEventProxy.Instance.GameRankDataLists._gameRankDataHead.Count;
        while (_cells.Count < columns)
            _cells.Add(Owner.Child("Cell").At(0, 0, 0, 30).Write("", Style));
        var at = -Width / 2;
        foreach (var (place, cell) in _cells.Index())
        {
            cell.Owner.Active = place < columns;
            if (!cell.Owner.Active)
                continue;
            var wide = Width * ShareOf(place, columns);
            (cell.Owner.AnchoredPosition, cell.Owner.Size) = (new Vector2(at + wide / 2, 0), new Vector2(wide - 8, 30));
            at += wide;
            cell.Text = place < texts.Count ? texts[place] : "";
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
