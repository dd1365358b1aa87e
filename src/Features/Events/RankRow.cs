/// <summary>A line of a board.</summary>
public class RankRow : Component
{
    /// <summary>The first three places have one each.</summary>
    public static readonly (string Medal, uint Light, uint Dark)[] Medals =
    [
        ("🥇", 0xB98A1E, 0x6B4708),
        ("🥈", 0x8D9AB8, 0x46506E),
        ("🥉", 0xA8693A, 0x5A2F14),
    ];

    /// <summary>
    /// The ground that Draw was given; DespawnHighLight puts it back after the line has been lit.
    /// </summary>
    Sprite _plain = null!;
    Image _ground = null!,
        _medal = null!;
    Label _rank = null!,
        _note = null!,
        _value = null!;
    TextWidth _name = null!;

    public RankBoard Board { get; private set; } = null!;

    /// <summary>What it shows.</summary>
    public RankLine Line { get; private set; } = new(0, "", "", "", "");

    /// <summary>With the address of the player's picture, and with his country's flag.</summary>
    public readonly StringEvent _gettingPicture = new();

    public readonly SpriteEvent _gettingCountrySprite = new();

    /// <summary>With the uid of another player, who is to be shown.</summary>
    public readonly StringEvent _OnPlayerInfoEvent = new();

    /// <param name="ground">Where the line isn't lit.</param>
    public void Draw(RankBoard board, float width, Sprite ground)
    {
        // Places are counted from the middle of the line, so its left edge is at minus half the
        // width.
        var (row, left) = (Owner, -width / 2);
        (Board, _plain, _ground) = (board, ground, row.Draw(ground));
        // Number and medal have the same middle, 44 from the left edge. Show empties the number
        // whenever the medal is on.
        _rank = row.Child("Rank").At(left + 44, 0, 64, 40).Write("", Styles.Golden.Sized(25));
        _medal = row.Child("Medal").At(left + 44, 0, 42, 42).Add(new Image());
        _gettingPicture.To(row.Child("Face").At(left + 108, 0, 46, 46).PlayerPhoto(46), static (photo, address) =>
            photo.PhotoStickerUrl = address
        );
        // The 210 kept free at the right is where the value begins, so a long name doesn't run
        // into it.
        var name = row.Child("Name").Fill(148, 4, 210, 4);
        _name = name.Add(new TextWidth { _uiText = name.Write("", Styles.Name.Sized(20)), targetObj = name });
        _note = row.Child("Note").Fill(148, 6, 210, RankBoard.Line / 2 + 2).Write("", Styles.Left.Sized(14).Colored(Palette.PaleGold));
        _value = row.Child("Value").Fill(width - 210, 4, 24, 4).Write("", Styles.Amount.Sized(21) with { Outline = 2 });
        // The flag reaches from 243 to 213 before the right edge, just beside the value. Null
        // switches the image off, so a line that is used again doesn't keep an earlier flag.
        _gettingCountrySprite.To(
            row.Child("Flag").At(width / 2 - 228, 0, FlagLook.Wide, FlagLook.High).Add(new Image()),
            static (flag, country) => (flag.Enabled, flag.Sprite) = (country is not null, country)
        );
    }

    /// <summary>The list has placed it there.</summary>
    public virtual void GetDate(int index)
    {
        // Show comes first because it puts the plain ground back; light set before it would be
        // lost.
        Show(Board.Rows.Records[index]);
        if (Line.Uid == PlayerProxy.Instance.Id)
            SetHighLight();
    }

    /// <summary>
    /// Needs Draw to have run, which makes the labels and images that are filled here. Whoever
    /// wants the line lit calls SetHighLight afterwards.
    /// </summary>
    public void Show(RankLine line)
    {
        Line = line;
        DespawnHighLight();
        // Rank 1 to 3 gives a medal and no number, 4 gives "4", and 0 or less gives "--".
        _medal.Enabled = line.Rank >= 1 && line.Rank <= Medals.Length;
        _rank.Text =
            _medal.Enabled ? ""
            : line.Rank > 0 ? $"{line.Rank:N0}"
            : "--";
        if (_medal.Enabled)
            _medal.Sprite = Look.Emoji(Medals[line.Rank - 1].Medal, 42);
        // With a note the name gives up half the height: 62 / 2 - 6 = 25 is kept free instead of
        // 4. With a flag it ends 250 before the right edge, 7 short of the flag.
        _name.Owner.Fill(148, line.Note.Length > 0 ? RankBoard.Line / 2 - 6 : 4, line.Flag is not null ? 250 : 210, 4);
        _name.Initialize(line.Name);
        (_note.Text, _value.Text) = (line.Note, line.Value);
        _gettingPicture.Raise(line.Face);
        _gettingCountrySprite.Raise(line.Flag);
    }

    /// <summary>Whoever presses his own line knows himself.</summary>
    public void OpenPlayerInfo()
    {
        // A line without a uid has nobody to show, so pressing it raises nothing.
        if (Line.Uid.Length > 0 && Line.Uid != PlayerProxy.Instance.Id)
            _OnPlayerInfoEvent.Raise(Line.Uid);
    }

    /// <summary>The player's own line is lit.</summary>
    public void SetHighLight() => _ground.Sprite = Look.Tab(true);

    public void DespawnHighLight() => _ground.Sprite = _plain;
}
