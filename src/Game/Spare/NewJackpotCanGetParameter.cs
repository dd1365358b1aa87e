/// <summary>The lowest of a room's bets that can win a jackpot, for each of them.</summary>
public sealed record NewJackpotCanGetParameter(params NewJackpotCanGetParameter.BetJackpot[] BetJackpotPair)
{
    public readonly record struct BetJackpot(int AtLeastChildBetLevel);
}
