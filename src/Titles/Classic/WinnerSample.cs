/// <summary>A row of the board: who has won, when, how much, and for which bet.</summary>
public sealed class WinnerSample : Component
{
    /// <summary>The row is emptied for another winner.</summary>
    public readonly SceneEvent _Initial = new();

    /// <summary>
    /// Build ties each of these to one widget of the row, so raising it with a text is what fills
    /// that widget.
    /// </summary>
    public readonly StringEvent _ItemDate = new(),
        _ItemID = new(),
        _ItemBet = new(),
        ItemPhoto = new();

    public readonly DoubleEvent _ItemChip = new();

    /// <summary>0 for a spin, and 1 for a free game.</summary>
    public readonly IntEvent _ItemTypeSprite = new();

    /// <summary>In the order that the player's language has.</summary>
    static string DateFormat =>
        SystemProxy.Instance.LanguageCode.ToLowerInvariant() switch
        {
            "tw" or "cn" => "{0:yy/MM/dd HH:mm:ss}",
            "en" => "{0:MM/dd/yy HH:mm:ss}",
            _ => "{0:dd/MM/yy HH:mm:ss}",
        };

    /// <summary>
    /// Dresses the given row with its widgets and subscribes each to the events of the new
    /// WinnerSample. The widgets aren't kept in fields: later the row is changed only by raising
    /// events, so a widget added here needs a listener for _Initial too, or it would keep the last
    /// winner's value.
    /// </summary>
    public static WinnerSample Build(SceneObject row)
    {
        row.Draw(Look.Tab(false));
        var winner = row.Add(new WinnerSample());
        winner.Write(winner._ItemDate, row.Child("Date").At(-312, 0, 142, 30).Write("", Styles.Small));
        winner.Write(winner._ItemID, row.Child("Name").At(-76, 0, 200, 30).Write("", Styles.Text.Sized(18)));
        winner.Write(winner._ItemBet, row.Child("Bet").At(266, 0, 120, 30).Write("", Styles.Small));
        // Wired by hand, since its event carries a number and Write takes only texts. 1234567
        // becomes 1,234,567 where the culture groups by commas.
        var win = row.Child("Win").At(110, 0, 200, 34).Write("", Styles.Golden.Sized(22));
        winner._Initial.To(win, static w => w.Text = "");
        winner._ItemChip.To(win, static (w, chips) => w.Text = chips.ToString("N0"));
        var photo = row.Child("Photo").At(-212, 0, 38, 38).PlayerPhoto(24);
        winner._Initial.To(photo, static p => p.PhotoStickerUrl = "");
        winner.ItemPhoto.To(photo, static (p, url) => p.PhotoStickerUrl = url);
        var type = row.Child("Type").At(344, 0, 26, 26).Add(new Image());
        winner._Initial.To(type, static t => t.Sprite = null);
        // Only 0 gives the first picture; any other number gives the second.
        winner._ItemTypeSprite.To(type, static (t, kind) => t.Sprite = Look.Emoji(kind == 0 ? "🎰" : "🎁", 22));
        return winner;
    }

    void Write(StringEvent told, Label label)
    {
        _Initial.To(label, static l => l.Text = "");
        told.To(label, static (l, words) => l.Text = words);
    }

    public GameInformControlPanel.HeroValue HeroValue { get; set; }

    /// <summary>
    /// The order counts: emptying comes first, so that nothing of the former winner outlasts it,
    /// and HeroValue is set before SetVipValueItem reads it.
    /// </summary>
    public void Show(GameInformControlPanel.HeroValue winner)
    {
        Initial();
        HeroValue = winner;
        SetVipValueItem();
    }

    /// <summary>Nobody's row. What isn't told of the next winner stays empty.</summary>
    public void Initial() => _Initial.Raise();

    /// <summary>
    /// Raises the values of HeroValue without emptying the row first.
    /// </summary>
    public void SetVipValueItem()
    {
        var winner = HeroValue;
        // The date comes as a number in text; where it can't be read as one, the label is empty.
        _ItemDate.Raise(long.TryParse(winner.Date, out var time) ? UTC.GetDate(time, DateFormat) : "");
        _ItemID.Raise(winner.ID);
        ItemPhoto.Raise(winner.Pic);
        _ItemChip.Raise(winner.Chip);
        // A negative bet means none to show, while 0 is written as 0.
        _ItemBet.Raise(winner.bet < 0 ? "--" : winner.bet.ToString("N0"));
        // Other types raise nothing, so after Show the icon stays empty. The test also means that
        // the parsing can't fail.
        if (winner.Type is "0" or "1")
            _ItemTypeSprite.Raise(int.Parse(winner.Type));
    }
}
