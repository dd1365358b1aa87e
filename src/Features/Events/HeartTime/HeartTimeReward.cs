/// <summary>How many hearts each bet of the machine brings.</summary>
public sealed class HeartTimeReward : Component
{
    public enum eHeartRewardStatus
    {
        e3Bet,
        e4Bet,
        e5Bet,
    }

    const int BetForAHeart = 45,
        Most = 7;

    public required (SceneObject Column, Label Bet, Label Hearts)[] Columns { get; init; }

    public eHeartRewardStatus HeartRewardStatus { get; set; }

    public static HeartTimeReward Build(SceneObject panel)
    {
        var item = panel.Child("Hearts").At(0, 36, 720, 156);
        item.Draw(Look.Well);
        return item.Add(
            new HeartTimeReward
            {
                Columns =
                [
                    .. Enumerable
                        .Range(0, Most)
                        .Select(_ =>
                        {
                            var column = item.Child("Bet").At(0, 0, 98, 140);
                            column.Emoji("💗", 0, -4, 46);
                            return (
                                column,
                                column.Child("Amount").At(0, 50, 96, 30).Write("", Styles.Golden.Sized(21)),
                                column.Child("Hearts").At(0, -48, 96, 32).Write("", Styles.Text.Sized(22))
                            );
                        }),
                ],
            }
        );
    }

    public void Initialize(bool show)
    {
        Owner.Active = show;
        if (show)
            InitRewardTable();
    }

    void InitRewardTable()
    {
        var bets = SlotModule.PayTable.Instance.SubBets;
        var shown =
            bets.Length <= Most ? bets : [.. Enumerable.Range(0, Most).Select(place => bets[place * (bets.Length - 1) / (Most - 1)])];
        if (shown.Length is >= 3 and <= 5)
            HeartRewardStatus = (eHeartRewardStatus)(shown.Length - 3);
        var ratio = Math.Max(1, GameRatioProxy.Instance.GetRatio(PlayerProxy.Instance.BetLevel));
        for (var i = 0; i < Columns.Length; i++)
        {
            var (column, bet, hearts) = Columns[i];
            column.Active = i < shown.Length;
            if (!column.Active)
                continue;
            column.AnchoredPosition = new Vector2((i - (shown.Length - 1) / 2f) * 100, 0);
            (bet.Text, hearts.Text) = ($"{shown[i]:N0}", $"{Math.Ceiling(shown[i] / ratio / BetForAHeart):N0}");
        }
    }
}
