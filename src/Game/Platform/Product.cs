/// <summary>Something that the platform's store sells, at its price in the player's own money.</summary>
public sealed record Product(string Id, decimal LocalizedPrice, string IsoCurrencyCode)
{
    /// <summary>The code that the counting services know; the store has its own for Taiwan's.</summary>
    public string Currency => IsoCurrencyCode == "NT" ? "TWD" : IsoCurrencyCode;
}

public class ProductEvent : SceneEvent<Product>;
