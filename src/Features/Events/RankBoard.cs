using SkiaSharp;

/// <summary>A player's place among others, with what he has reached as it is to be read.</summary>
/// <param name="Note">What else there is to know of it: where, and when.</param>
/// <param name="Flag">That of his country, where it is shown.</param>
public sealed record RankLine(int Rank, string Uid, string Name, string Face, string Value, string Note = "", Sprite? Flag = null);

/// <summary>
/// Who stands where, the first three on a ground of gold, silver and bronze. The player's own line is always in sight below the
/// others, and leads to his place among them.
/// </summary>
public sealed class RankBoard : Component
{
    public const float Line = 62;

    const string Winners = "winners",
        All = "all";

    RankLine? _own;

    public required Rows<RankLine> Rows { get; init; }

    public required SceneObject Own { get; init; }

    public required DynamicScrollPrefabSwitcher Looks { get; init; }

    /// <summary>Read where the own line would be.</summary>
    public required Label Without { get; init; }

    /// <summary>With the uid of another player whose line was pressed.</summary>
    public readonly StringEvent OnPlayer = new();

    /// <param name="row">What its lines are, where they know more than others.</param>
    /// <param name="ownRow">The same for the player's own.</param>
    public static RankBoard Build(
        SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        Func<RankRow>? row = null,
        Func<RankRow>? ownRow = null
    )
    {
        RankBoard board = null!;
        var rows = parent.Rows<RankLine>(x, y + (Line + 8) / 2, width, height - Line - 8, Line, "rank.none");
        var plain = Template(Look.Tab(false));
        rows.List.elementPrefab = plain;
        var own = parent.Child("Own line").At(x, y - height / 2 + Line / 2, width, Line);
        own.Active = false;
        var without = parent
            .Child("Without")
            .At(x, y - height / 2 + Line / 2, width, Line)
            .Write("", Styles.Text.Colored(Palette.PaleGold));
        board = own.Parent!.Child("Board")
            .Add(
                new RankBoard
                {
                    Rows = rows,
                    Looks = rows.Owner.Add(
                        new DynamicScrollPrefabSwitcher { _dynamicScrollContent = rows.List, _dynamicScrollPrefabs = Templates() }
                    ),
                    Own = own,
                    Without = without,
                }
            );
        own.Add(ownRow?.Invoke() ?? new()).Draw(board, width, Look.Tab(false));
        own.Add(new Button()).OnClick.To(board, static b => b.ShiftToCurrentRank());
        return board;

        DynamicScrollPrefabSwitcher.DynamicScrollPrefab[] Templates()
        {
            Pool[] inTurn = [Template(Ground("odd", 0x2C2268, 0x241B57)), plain];
            return
            [
                new(Winners, plain, [.. RankRow.Medals.Select(static m => Ground(m.Medal, m.Light, m.Dark)).Select(Template)], inTurn),
                new(All, plain, [], inTurn),
            ];
        }

        Pool Template(Sprite ground) =>
            rows.NumberedTemplate(item =>
            {
                var line = item.Add(row?.Invoke() ?? new());
                line.Draw(board, width - 36, ground);
                item.Add(new Button()).OnClick.To(line, static l => l.OpenPlayerInfo());
                line._OnPlayerInfoEvent.To(board, static (b, uid) => b.OnPlayer.Raise(uid));
                return line.GetDate;
            });
    }

    /// <param name="own">Null while the player has no place.</param>
    /// <param name="without">The key of what he reads then.</param>
    public void Show(IReadOnlyList<RankLine> lines, RankLine? own, string without = "rank.notYet")
    {
        ShowOwn(own, without);
        Show(lines);
    }

    public void Show(IReadOnlyList<RankLine> lines)
    {
        // Two who share a place, or a board that begins further down, have no ground of their own.
        Looks.SetPrefab(lines.Take(RankRow.Medals.Length).Index().All(static line => line.Item.Rank == line.Index + 1) ? Winners : All);
        Rows.Show(lines);
    }

    public void ShowOwn(RankLine? own, string without = "rank.notYet")
    {
        _own = own;
        Without.Text = own is null ? Wording.Of(without) : "";
        Own.Active = own is not null;
        if (own is null)
            return;
        var row = Own.Get<RankRow>()!;
        row.Show(own);
        row.SetHighLight();
    }

    public void ShiftToCurrentRank()
    {
        var place = 0;
        while (place < Rows.Records.Count && Rows.Records[place].Uid != _own?.Uid)
            place++;
        if (place == Rows.Records.Count)
            return;
        ShiftTo(place + 1);
    }

    public void ShiftTo(int rank) => Rows.List.ScrollRect.DownPosition = CheckRankToScrollbarValue(rank, Rows.Records.Count);

    /// <summary>Where a list of so many lines has to stand for one of them to be in its middle: 1 is its beginning, 0 its end.</summary>
    /// <param name="currentRank">Counted from 1.</param>
    public float CheckRankToScrollbarValue(float currentRank, int arrayCount)
    {
        var view = Rows.List.ScrollRect.Owner.Size.Y;
        var range = arrayCount * Line - view;
        return range <= 0 ? 1 : 1 - Math.Clamp(((currentRank - 1) * Line + (Line - view) / 2) / range, 0, 1);
    }

    static Sprite Ground(string name, uint light, uint dark) =>
        Look.Get($"rank {name}", () =>
            new Sprite(60, 38, canvas => canvas.FillDown(SKRect.Create(60, 38), 19, Palette.Of(light), Palette.Of(dark)))
            {
                Borders = new Borders(19, 18, 19, 18),
            }
        );
}
