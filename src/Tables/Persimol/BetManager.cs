using System.Globalization;
using BetGameModule;

namespace BetGame;

/// <summary>
/// The stakes on the cloth seat by seat, as the show and a developer need them. Players bet as at every table.
/// </summary>
public sealed class BetManager : Component
{
    /// <summary>What a seat has on one place, now and in the round that can be repeated.</summary>
    public sealed class BetInformation(PlayerTips seat, int place)
    {
        public BetGameTipsItem? BetObject => seat.BetGameTipsItems.Find(stack => stack.TipsIndex == place);

        public double BetValue
        {
            get => BetObject?.ShowValue ?? 0;
            set => seat.SetValue(place, value);
        }

        public double BetLastValue { get; set; }
    }

    public sealed class BetInformationGroup(PlayerTips seat, int places)
    {
        public BetInformation[] BetInformation { get; } = [.. Enumerable.Range(0, places).Select(place => new BetInformation(seat, place))];
    }

    const int Filled = 1000,
        MostOfLargest = 10;

    public required TableSpot[] BetButton { get; init; }

    /// <summary>The player himself first.</summary>
    public required BetInformationGroup[] PlayerBet { get; init; }

    /// <summary>The chosen chip, and all there are.</summary>
    public double Bet { get; private set; }

    /// <summary>The player's word that he needs no more time.</summary>
    public bool Ready { get; private set; }

    /// <summary>What the player had on the whole cloth in the round that can be repeated.</summary>
    public double RoundBetCountValue { get; private set; }

    static BetGameSelfProxy Totals => BetGameSelfProxy.Instance;

    static double[] SubBet => Totals.GameBetList;

    BetInformation[] Own => PlayerBet[0].BetInformation;

    public void BetScoreSelect(int chip) => Bet = SubBet[chip];

    /// <summary>Lays a chip on the cloth without the server. One that goes over the place's limit is left alone.</summary>
    public void BetPointSelect(int place)
    {
        if (Own[place].BetValue + Bet <= MostOfLargest * SubBet[4])
            Own[place].BetValue += Bet;
    }

    public void ImageCheck(int place, double value) => Own[place].BetValue = value;

    public void ImageClear(int place, double value)
    {
        foreach (var seat in PlayerBet)
            seat.BetInformation[place].BetValue = value;
    }

    /// <summary>In thousands.</summary>
    public static void UnitConversion(Label text, double value) => text.Text = $"{(value / 1000).ToString(CultureInfo.InvariantCulture)}K";

    public void Clear()
    {
        (Totals.PlayerTotalBet, Totals.PlayerTotalWin) = (0, 0);
        for (var place = 0; place < BetButton.Length; place++)
            ImageClear(place, 0);
    }

    public void LastTimeRecordSave()
    {
        foreach (var stake in Own)
            stake.BetLastValue = stake.BetValue;
        RoundBetCountValue = Totals.PlayerTotalBet;
    }

    public void LastTimeRecord()
    {
        Clear();
        foreach (var stake in Own)
            stake.BetValue = stake.BetLastValue;
        Totals.PlayerTotalBet = RoundBetCountValue;
    }

    public void ReadyCheck() => Mark(!Ready);

    public void ReadyClear() => Mark(false);

    public void BetColorSet(int sequence, string color)
    {
        foreach (var stake in PlayerBet[sequence].BetInformation)
            stake.BetObject?.Color = color;
    }

    public void BetButtonEnabled(bool enabled)
    {
        foreach (var spot in BetButton)
            spot.Item.ButtonActive(enabled);
    }

    /// <summary>Takes the stakes over that an older table has of the player.</summary>
    public void GetBetInfoValue()
    {
        if (BetGameProxy.Instance.SelfPlayerInfo() is not { } player)
            return;
        for (var place = 0; place < Math.Min(Own.Length, player.Bet.Length); place++)
            Own[place].BetValue = player.Bet[place];
    }

    /// <param name="number">1 for each place that shall blink.</param>
    public void PlayButtonTwinkle(int[] number)
    {
        for (var place = 0; place < BetButton.Length; place++)
            BetButton[place].IsWinner = number[place] == 1;
    }

    public void StopButtonTwinkle() => PlayButtonTwinkle(new int[BetButton.Length]);

    public void BetButtonReSet() => StopButtonTwinkle();

    /// <param name="look">1 for the look of a place that has won, 0 for the plain one.</param>
    public void BetButtonSpriteSet(int look)
    {
        if (look is 0 or 1)
            PlayButtonTwinkle([.. Enumerable.Repeat(look, BetButton.Length)]);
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

    void Mark(bool isReady)
    {
        Ready = isReady;
        Totals.GetSelfBetGamePlayerItem()?.ChangeStatus(isReady ? "Ready" : "Reset");
    }
}
