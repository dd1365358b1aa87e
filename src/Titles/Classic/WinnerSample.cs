/// <summary>A row of the board: who has won, when, how much, and for which bet.</summary>
public sealed class WinnerSample : Component
{
    public required Label _ItemDate { get; init; }

    public required Label _ItemID { get; init; }

    public required Label _ItemChip { get; init; }

    public required Label _ItemBet { get; init; }

    public static WinnerSample Build(SceneObject row)
    {
        row.Draw(Look.Tab(false));
        return row.Add(
            new WinnerSample
            {
                _ItemDate = row.Child("Date").At(-290, 0, 150, 30).Write("", Styles.Small),
                _ItemID = row.Child("Name").At(-110, 0, 200, 30).Write("", Styles.Text.Sized(18)),
                _ItemChip = row.Child("Win").At(110, 0, 200, 34).Write("", Styles.Golden.Sized(22)),
                _ItemBet = row.Child("Bet").At(280, 0, 120, 30).Write("", Styles.Small),
            }
        );
    }

    public void SetVipValueItem(GameInformControlPanel.HeroValue winner)
    {
        (_ItemDate.Text, _ItemID.Text, _ItemChip.Text) = (winner.Date, winner.ID, winner.Chip.ToString("N0"));
        _ItemBet.Text = winner.bet < 0 ? "--" : winner.bet.ToString("N0");
    }
}
