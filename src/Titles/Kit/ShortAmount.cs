using BetGameModule;

/// <summary>An amount where there is room for few digits: 20,000,000 as 20M.</summary>
static class ShortAmount
{
    public static string Of(double amount) => amount < 1e6 ? $"{amount:N0}" : BetGameTipsItem.UnitConversion(amount);
}
