/// <summary>Why the platform's shop did not sell.</summary>
public enum ShopFailure
{
    Unavailable,
    Pending,
    NoSuchProduct,
    BadSignature,
    Cancelled,
    Declined,
    Twice,
    Unknown,
    Unexpected,
}

/// <summary>The platform's shop. A sale that is never called finished is handed out again at the next start.</summary>
public interface IShop
{
    /// <summary>With what was sold, and the shop's receipt.</summary>
    ProductEvent OnSold { get; }

    /// <summary>With the product, where the shop knows one.</summary>
    SceneEvent<Product?, ShopFailure> OnFailed { get; }

    void Buy(string productId);

    /// <summary>Hands out what earlier runs left unfinished.</summary>
    void Redeliver();

    void Finish(Product product);
}
