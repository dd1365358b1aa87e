using BetGameModule;

namespace BetGame;

/// <summary>
/// The stakes on the cloth seat by seat, as the show and a developer need them. Players bet as at every table.
/// </summary>
public sealed partial class BetManager : Component
{
    /// <summary>What a seat has on one place.</summary>
    public sealed class BetInformation(PlayerTips seat, TableSpot spot, int number, int place)
    {
        /// <summary>Where this seat's chips lie on that place.</summary>
        public Vector2 BetPosition => spot.StakeOf(number);

        public BetGameTipsItem? BetObject => seat.BetGameTipsItems.Find(stack => stack.TipsIndex == place);

        public double BetValue
        {
            get => BetObject?.ShowValue ?? 0;
            set
            {
                seat.SetValue(place, value);
                BetObject?.ShowString = UnitConversion(value);
            }
        }

        /// <summary>The amount as it is read there.</summary>
        public string BetText => BetObject?.ShowString ?? "";

        /// <summary>What lay there in the round that was kept.</summary>
        public double BetLastValue { get; set; }
    }

    /// <param name="seat">What a seat has on the cloth.</param>
    /// <param name="places">All there are.</param>
    /// <param name="number">0 for the player himself.</param>
    public sealed class BetInformationGroup(PlayerTips seat, TableSpot[] places, int number)
    {
        public BetInformation[] BetInformation { get; } =
        [.. places.Select((spot, place) => new BetInformation(seat, spot, number, place))];

        /// <summary>Tells on all its chips whose they are.</summary>
        public Sprite? BetColor
        {
            get => seat.Mark;
            set => seat.Mark = value;
        }

        /// <summary>Its chips lie where they belong, wherever they were moved to.</summary>
        public void Return()
        {
            foreach (var stake in BetInformation)
                stake.BetObject?.Owner.AnchoredPosition = stake.BetPosition;
        }
    }

    const int Filled = 1000,
        MostOfLargest = 10;

    public required TableSpot[] BetButton { get; init; }

    /// <summary>The player himself first.</summary>
    public required BetInformationGroup[] PlayerBet { get; init; }

    /// <summary>The badges of the seats.</summary>
    public Sprite[] BetColorSprite { get; init; } = [];

    /// <summary>The chosen chip.</summary>
    public double Bet { get; set; }

    /// <summary>All that lay there in the round that was kept.</summary>
    public double RoundBetCountValue => Own.Sum(static stake => stake.BetLastValue);

    static BetGameSelfProxy Totals => BetGameSelfProxy.Instance;

    static double[] SubBet => Totals.GameBetList;

    BetInformation[] Own => PlayerBet[0].BetInformation;

    /// <summary>A chip that the hall does not have chooses nothing.</summary>
    public void BetScoreSelect(int chip)
    {
        if ((uint)chip < SubBet.Length)
            Bet = SubBet[chip];
    }

    /// <summary>Lays a chip on the cloth without the server. One that goes over the place's limit is left alone.</summary>
    public void BetPointSelect(int place)
    {
        if ((uint)place < Own.Length && SubBet.Length > 4 && Own[place].BetValue + Bet <= MostOfLargest * SubBet[4])
            ImageCheck(place, Own[place].BetValue + Bet);
    }

    /// <summary>Shows an amount on a place of the player's own.</summary>
    public void ImageCheck(int place, double value) => Own[place].BetValue = value;

    /// <summary>To the last chip: 12345 is 12.345K. What is longer than that is read as everywhere.</summary>
    public static string UnitConversion(double value) =>
        value is >= 1e3 and < 1e6
            ? $"{((decimal)value / 1000).ToString("0.###", System.Globalization.CultureInfo.InvariantCulture)}K"
            : BetGameTipsItem.UnitConversion(value);

    public void LastTimeRecordSave()
    {
        foreach (var stake in Own)
            stake.BetLastValue = stake.BetValue;
    }

    /// <summary>Lays the kept round once more.</summary>
    public void LastTimeRecord()
    {
        Clear();
        for (var place = 0; place < Own.Length; place++)
            ImageCheck(place, Own[place].BetLastValue);
        Totals.PlayerTotalBet = RoundBetCountValue;
    }

    public void ImageClear(int place, double value)
    {
        foreach (var seat in PlayerBet)
            seat.BetInformation[place].BetValue = value;
    }

    public void Clear()
    {
        (Totals.PlayerTotalBet, Totals.PlayerTotalWin) = (0, 0);
        for (var place = 0; place < BetButton.Length; place++)
            ImageClear(place, 0);
    }

    public void BetButtonEnabled(bool enabled)
    {
        foreach (var spot in BetButton)
            spot.Item.ButtonActive(enabled);
    }

    public void AllIn()
    {
        for (var seat = 0; seat < PlayerBet.Length; seat++)
            OneIn(seat);
    }

    public void OneIn(int player)
    {
        foreach (var stake in PlayerBet[player].BetInformation)
            stake.BetValue = Filled;
    }
}
