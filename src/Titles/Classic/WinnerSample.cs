/// <summary>A row of the board: who has won, when, how much, and for which bet.</summary>
public sealed class WinnerSample : Component
{
    public required Label _ItemDate { get; init; }

    public required Label _ItemID { get; init; }

    public required Label _ItemChip { get; init; }

    public required Label _ItemBet { get; init; }

    public required PhotoSticker Photo { get; init; }

    /// <summary>Whether it was won with a spin or in a free game.</summary>
    public required Image _ItemTypeSprite { get; init; }

    /// <summary>In the order that the player's language has.</summary>
    static string DateFormat =>
        SystemProxy.Instance.LanguageCode.ToLowerInvariant() switch
        {
            "tw" or "cn" => "{0:yy/MM/dd HH:mm:ss}",
            "en" => "{0:MM/dd/yy HH:mm:ss}",
            _ => "{0:dd/MM/yy HH:mm:ss}",
        };

    public static WinnerSample Build(SceneObject row)
    {
        row.Draw(Look.Tab(false));
        return row.Add(
            new WinnerSample
            {
                _ItemDate = row.Child("Date").At(-312, 0, 142, 30).Write("", Styles.Small),
                _ItemID = row.Child("Name").At(-76, 0, 200, 30).Write("", Styles.Text.Sized(18)),
                _ItemChip = row.Child("Win").At(110, 0, 200, 34).Write("", Styles.Golden.Sized(22)),
                _ItemBet = row.Child("Bet").At(266, 0, 120, 30).Write("", Styles.Small),
                Photo = row.Child("Photo").At(-212, 0, 38, 38).PlayerPhoto(24),
                _ItemTypeSprite = row.Child("Type").At(344, 0, 26, 26).Add(new Image()),
            }
        );
    }

    public GameInformControlPanel.HeroValue HeroValue { get; set; }

    public void Show(GameInformControlPanel.HeroValue winner)
    {
        Initial();
        HeroValue = winner;
        SetVipValueItem();
    }

    /// <summary>Nobody's row. What isn't told of the next winner stays empty.</summary>
    public void Initial()
    {
        _ItemDate.Text = _ItemID.Text = _ItemChip.Text = _ItemBet.Text = Photo.PhotoStickerUrl = "";
        _ItemTypeSprite.Sprite = null;
    }

    public void SetVipValueItem()
    {
        var winner = HeroValue;
        _ItemDate.Text = long.TryParse(winner.Date, out var time) ? UTC.GetDate(time, DateFormat) : "";
        (_ItemID.Text, _ItemChip.Text) = (winner.ID, winner.Chip.ToString("N0"));
        Photo.PhotoStickerUrl = winner.Pic;
        if (winner.Type is "0" or "1")
            _ItemTypeSprite.Sprite = Look.Emoji(winner.Type == "0" ? "🎰" : "🎁", 22);
        _ItemBet.Text = winner.bet < 0 ? "--" : winner.bet.ToString("N0");
    }
}
