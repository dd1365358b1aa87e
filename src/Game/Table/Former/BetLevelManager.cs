/// <summary>The chips of a hall, and the most that each place of it takes.</summary>
public sealed record BetArray(int[] SubBet, int[] AreaMaxBet);

/// <summary>What may be bet in each hall.</summary>
public sealed class BetLevelParameter
{
    public BetArray[] Bets { get; init; } = [];
}

/// <summary>Tells the views what may be bet: as the server says at the entry, or by the hall.</summary>
public sealed class BetLevelManager : Component
{
    public BetLevelParameter BetLevelParameter = new();
    public readonly IntArrEvent BetLevelValueOutput = new();
    public readonly IntEvent _OnMaxBet = new();

    public int Hall { get; set; }

    public void GetTableValue(string text)
    {
        if (int.TryParse(text, out var hall))
            Hall = hall;
    }

    public void SetTableBetValue(Dictionary<string, object?> betData)
    {
        BetLevelValueOutput.Raise(betData.List<int>("gameBetList"));
        _OnMaxBet.Raise(betData.Int("gameBetLimit"));
    }

    public void SetTableBetValue()
    {
        if (BetLevelParameter.Bets.ElementAtOrDefault(Hall) is { } bets)
            BetLevelValueOutput.Raise(bets.SubBet);
    }
}
