using Zelk.Sheets;

namespace BetGameModule;

/// <summary>The shoe, the cards that are gone, and the sides that exclude each other.</summary>
public sealed class DragonTiger_UIController : MonoSingleton<DragonTiger_UIController>
{
    public int maxCardCount = DragonTigerSheet.Cards;

    /// <summary>How many cards are left in the shoe.</summary>
    public readonly IntEvent _OnCard = new();

    /// <summary>The card that looks out of the shoe.</summary>
    public required StateMachine _Card { get; init; }

    public required StateMachine _PileCard { get; init; }

    /// <summary>Lies over a side while the other one has a stake.</summary>
    public required SceneObject[] _ButtonBlackImage { get; init; }

    public DragonTiger_HistoryParameter HistoryParameter { get; init; } = new();

    static BetGameSelfBetController Bets => BetGameSelfBetController.Instance;

    public void SetCardCount(int count) => _OnCard.Raise(count);

    public void SetCardAniTrigger(string key) => _Card.Trigger(key);

    /// <param name="card">How many are left in the shoe.</param>
    public void SetPileCard(int card) => _PileCard.Set("Card", maxCardCount - card);

    public void SetPileCardTrigger(string key)
    {
        _PileCard.Trigger(key);
        _PileCard.Set("Card", 0);
    }

    public void ReceiveCardData(Dictionary<string, object?>? lastRoll)
    {
        if (lastRoll.Map("symbolRecord") is not { } record || !record.ContainsKey("cardTotal"))
            return;
        SetPileCard(record.Int("cardTotal"));
        SetCardCount(record.Int("cardTotal"));
    }

    /// <summary>Nobody bets on both sides.</summary>
    public void ShowBetControl()
    {
        if (BetGameTableProxy.Instance.Status != TableStatus.bet)
        {
            Bets.StopAllLongPress();
            return;
        }

        foreach (var spot in Bets.BetGameBetItems)
        {
            var other = spot.ClickIndex > DragonTigerSheet.Tiger ? -1 : DragonTigerSheet.Tiger - spot.ClickIndex;
            var isClosed = other >= 0 && StakeOn(other);
            spot.isSelected = StakeOn(spot.ClickIndex) || isClosed;
            spot.Owner.Get<LongPressEffect>()!.CanClick = !isClosed;
            if (other >= 0)
                _ButtonBlackImage[spot.ClickIndex].Active = isClosed;
        }

        static bool StakeOn(int place) => Bets.SelfBetChipArray.Exists(chip => chip.Index == place && chip.Value > 0);
    }

    public void NoBetStatus()
    {
        if (BetGameTableProxy.Instance.Status == TableStatus.bet)
            return;
        foreach (var spot in Bets.BetGameBetItems)
            spot.isSelected = true;
        foreach (var cover in _ButtonBlackImage)
            cover.Active = false;
    }
}
