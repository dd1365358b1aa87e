/// <summary>A player's place among others, with what he has reached as it is to be read.</summary>
public sealed record RankLine(int Rank, string Uid, string Name, string Face, string Value);

/// <summary>Who stands where. The player's own line is always in sight below the others, and leads to his place among them.</summary>
public sealed class RankBoard : Component
{
    const float Line = 62;

    Action<RankLine> _fillOwn = null!;
    RankLine? _own;

    public required Rows<RankLine> Rows { get; init; }

    public required SceneObject Own { get; init; }

    /// <summary>Read where the own line would be.</summary>
    public required Label Without { get; init; }

    /// <summary>With the uid of another player whose line was pressed.</summary>
    public readonly StringEvent OnPlayer = new();

    public static RankBoard Build(SceneObject parent, float x, float y, float width, float height)
    {
        RankBoard board = null!;
        var rows = parent.Rows<RankLine>(x, y + (Line + 8) / 2, width, height - Line - 8, Line, "rank.none", row =>
            BuildLine(row, width - 36, line => board.Press(line))
        );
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
                    Own = own,
                    Without = without,
                }
            );
        board._fillOwn = BuildLine(own, width, _ => board.ShiftToCurrentRank());
        return board;
    }

    /// <param name="own">Null while the player has no place.</param>
    /// <param name="without">The key of what he reads then.</param>
    public void Show(IReadOnlyList<RankLine> lines, RankLine? own, string without = "rank.notYet")
    {
        _own = own;
        Without.Text = own is null ? Refusals.Text(without) : "";
        Own.Active = own is not null;
        if (own is not null)
            _fillOwn(own);
        Rows.Show(lines);
    }

    public void ShiftToCurrentRank()
    {
        var place = 0;
        while (place < Rows.Records.Count && Rows.Records[place].Uid != _own?.Uid)
            place++;
        if (place == Rows.Records.Count)
            return;
        var view = Rows.List.ScrollRect;
        if (view.Range.Y > 0)
            view.DownPosition = 1 - Math.Clamp((place * Line + (Line - view.Owner.Size.Y) / 2) / view.Range.Y, 0, 1);
    }

    void Press(RankLine line)
    {
        if (line.Uid.Length > 0 && line.Uid != PlayerProxy.Instance.Id)
            OnPlayer.Raise(line.Uid);
    }

    static Action<RankLine> BuildLine(SceneObject row, float width, Action<RankLine> press)
    {
        var ground = row.Draw(Look.Tab(false));
        var left = -width / 2;
        var rank = row.Child("Rank").At(left + 44, 0, 64, 40).Write("", Styles.Golden.Sized(25));
        var medal = row.Child("Medal").At(left + 44, 0, 42, 42).Add(new Image());
        var photo = row.Child("Face").At(left + 108, 0, 46, 46).PlayerPhoto(46);
        var name = row.Child("Name").Fill(148, 4, 210, 4).Write("", Styles.Name.Sized(20));
        var value = row.Child("Value").Fill(width - 210, 4, 24, 4).Write("", Styles.Amount.Sized(21) with { Outline = 2 });
        RankLine shown = null!;
        row.Add(new Button()).OnClick.To(() => press(shown));
        return line =>
        {
            shown = line;
            ground.Sprite = Look.Tab(line.Uid == PlayerProxy.Instance.Id);
            (rank.Text, medal.Enabled) = (line.Rank > 3 ? $"{line.Rank:N0}" : "", line.Rank is > 0 and <= 3);
            if (medal.Enabled)
                medal.Sprite = Look.Emoji(
                    line.Rank switch
                    {
                        1 => "🥇",
                        2 => "🥈",
                        _ => "🥉",
                    },
                    42
                );
            (name.Text, value.Text, photo.PhotoStickerUrl) = (line.Name, line.Value, line.Face);
        };
    }
}
