/// <summary>Something that the platform's store sells, at its price in the player's own money.</summary>
public sealed record Product(string Id, decimal LocalizedPrice, string IsoCurrencyCode)
{
    /// <summary>Of the purchase; empty as long as it is only for sale.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>What the store wrote about the purchase, as JSON.</summary>
    public string Receipt { get; init; } = "";

    /// <summary>The code that the counting services know; the store has its own for Taiwan's.</summary>
    public string Currency => IsoCurrencyCode == "NT" ? "TWD" : IsoCurrencyCode;
}

public class ProductEvent : SceneEvent<Product>;
