using BetModule;

/// <summary>Makes the bets of the last round again, or spreads amounts over the places by what they pay.</summary>
public sealed class AutoBetController : Component
{
    /// <summary>So many places at either end are of interest.</summary>
    const int Extremes = 5;

    public readonly BetInfoEvent _OnBetEvent = new(),
        _OnAutoBetEvent = new();

    /// <summary>The places that pay most, the highest first, and those that pay least.</summary>
    public List<int> HighestPosList { get; private set; } = [];

    public List<int> LowestPosList { get; private set; } = [];

    static int[] LastBet => BetGameProxy.Instance.playerData.LastBet ?? [];

    public void AutoBet()
    {
        int[] places = [.. Enumerable.Range(0, LastBet.Length).Where(static place => LastBet[place] > 0)];
        if (places.Length > 0 && RoomProxy.Instance.Status == $"{TableStatus.bet}")
            _OnBetEvent.Raise(BetOn(places, Array.ConvertAll(places, static place => LastBet[place])));
    }

    public void CheckPosAndValue(int[] values)
    {
        int[] places = [.. Enumerable.Range(0, values.Length).OrderBy(place => values[place])];
        LowestPosList = [.. places.Take(Extremes)];
        HighestPosList = [.. Enumerable.Reverse(places).Take(Extremes)];
    }

    public void AutoBetValue(int[] highestBet, int[] lowestBet)
    {
        (int Place, int Amount)[] bets =
        [
            .. HighestPosList.Zip(highestBet).Concat(LowestPosList.Zip(lowestBet)).Where(static bet => bet.Second > 0),
        ];
        _OnAutoBetEvent.Raise(BetOn([.. bets.Select(static bet => bet.Place)], [.. bets.Select(static bet => bet.Amount)]));
    }

    static BetInfo BetOn(int[] places, int[] amounts) =>
        new()
        {
            PlayerID = PlayerProxy.Instance.Id,
            locArray = places,
            betArray = amounts,
            betValueArray = [.. amounts],
        };
}
