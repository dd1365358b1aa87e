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
    const float Line = 62;
    const string Winners = "winners",
        All = "all";

    static readonly (string Medal, uint Light, uint Dark)[] Medals =
    [
        ("🥇", 0xB98A1E, 0x6B4708),
        ("🥈", 0x8D9AB8, 0x46506E),
        ("🥉", 0xA8693A, 0x5A2F14),
    ];

    Action<RankLine> _fillOwn = null!;
    RankLine? _own;

    public required Rows<RankLine> Rows { get; init; }

    public required SceneObject Own { get; init; }

    public required DynamicScrollPrefabSwitcher Looks { get; init; }

    /// <summary>Read where the own line would be.</summary>
    public required Label Without { get; init; }

    /// <summary>With the uid of another player whose line was pressed.</summary>
    public readonly StringEvent OnPlayer = new();

    public static RankBoard Build(SceneObject parent, float x, float y, float width, float height)
    {
        RankBoard board = null!;
        var rows = parent.Rows<RankLine>(x, y + (Line + 8) / 2, width, height - Line - 8, Line, "rank.none", row =>
            BuildLine(row, width - 36, Look.Tab(false), line => board.OpenPlayerInfo(line))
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
                    Looks = rows.Owner.Add(
                        new DynamicScrollPrefabSwitcher { _dynamicScrollContent = rows.List, _dynamicScrollPrefabs = Templates() }
                    ),
                    Own = own,
                    Without = without,
                }
            );
        board._fillOwn = BuildLine(own, width, Look.Tab(false), _ => board.ShiftToCurrentRank());
        return board;

        DynamicScrollPrefabSwitcher.DynamicScrollPrefab[] Templates()
        {
            var plain = rows.List.elementPrefab!;
            Pool[] inTurn = [Template(Ground("odd", 0x2C2268, 0x241B57)), plain];
            return
            [
                new(Winners, plain, [.. Medals.Select(static m => Ground(m.Medal, m.Light, m.Dark)).Select(Template)], inTurn),
                new(All, plain, [], inTurn),
            ];
        }

        Pool Template(Sprite ground) => rows.Template(row => BuildLine(row, width - 36, ground, line => board.OpenPlayerInfo(line)));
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
        // Two who share a place, or a board that begins further down, have no ground of their own.
        Looks.SetPrefab(lines.Take(Medals.Length).Index().All(static line => line.Item.Rank == line.Index + 1) ? Winners : All);
        Rows.Show(lines);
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

    /// <summary>Whoever presses his own line knows himself.</summary>
    public void OpenPlayerInfo(RankLine line)
    {
        if (line.Uid.Length > 0 && line.Uid != PlayerProxy.Instance.Id)
            OnPlayer.Raise(line.Uid);
    }

    static Sprite Ground(string name, uint light, uint dark) =>
        Look.Get($"rank {name}", () =>
            new Sprite(60, 38, canvas => canvas.FillDown(SKRect.Create(60, 38), 19, Palette.Of(light), Palette.Of(dark)))
            {
                Borders = new Borders(19, 18, 19, 18),
            }
        );

    static Action<RankLine> BuildLine(SceneObject row, float width, Sprite look, Action<RankLine> press)
    {
        var ground = row.Draw(look);
        var left = -width / 2;
        var rank = row.Child("Rank").At(left + 44, 0, 64, 40).Write("", Styles.Golden.Sized(25));
        var medal = row.Child("Medal").At(left + 44, 0, 42, 42).Add(new Image());
        var photo = row.Child("Face").At(left + 108, 0, 46, 46).PlayerPhoto(46);
        var name = row.Child("Name").Fill(148, 4, 210, 4);
        var nameFit = name.Add(new TextWidth { _uiText = name.Write("", Styles.Name.Sized(20)), targetObj = name });
        var note = row.Child("Note").Fill(148, 6, 210, Line / 2 + 2).Write("", Styles.Left.Sized(14).Colored(Palette.PaleGold));
        var value = row.Child("Value").Fill(width - 210, 4, 24, 4).Write("", Styles.Amount.Sized(21) with { Outline = 2 });
        var flag = row.Child("Flag").At(width / 2 - 228, 0, FlagLook.Wide, FlagLook.High).Add(new Image());
        RankLine shown = null!;
        row.Add(new Button()).OnClick.To(() => press(shown));
        return line =>
        {
            shown = line;
            ground.Sprite = line.Uid == PlayerProxy.Instance.Id ? Look.Tab(true) : look;
            medal.Enabled = line.Rank >= 1 && line.Rank <= Medals.Length;
            rank.Text =
                medal.Enabled ? ""
                : line.Rank > 0 ? $"{line.Rank:N0}"
                : "--";
            if (medal.Enabled)
                medal.Sprite = Look.Emoji(Medals[line.Rank - 1].Medal, 42);
            (flag.Enabled, flag.Sprite) = (line.Flag is not null, line.Flag);
            name.Fill(148, line.Note.Length > 0 ? Line / 2 - 6 : 4, flag.Enabled ? 250 : 210, 4);
            nameFit.Initialize(line.Name);
            note.Text = line.Note;
            (value.Text, photo.PhotoStickerUrl) = (line.Value, line.Face);
        };
    }
}
