/// <summary>One row of a competition's board: as many cells as the board has columns.</summary>
public sealed class CompetitonBoardRankItem : Component
{
    static readonly float[] Shares = [0.1f, 0.42f, 0.22f, 0.26f];

    public required Label[] Cells { get; init; }

    public static CompetitonBoardRankItem Build(SceneObject row, float width, TextStyle style)
    {
        var at = -width / 2;
        return row.Add(
            new CompetitonBoardRankItem
            {
                Cells =
                [
                    .. Shares.Select(share =>
                    {
                        var cell = row.Child("Cell").At(at + width * share / 2, 0, width * share - 8, 30).Write("", style);
                        at += width * share;
                        return cell;
                    }),
                ],
            }
        );
    }

    public void SetItem(GameRankDataBody row) => SetItem(row._gamDataBodyDetail);

    public void SetItem(IReadOnlyList<string> texts)
    {
        for (var i = 0; i < Cells.Length; i++)
            Cells[i].Text = i < texts.Count ? texts[i] : "";
    }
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
