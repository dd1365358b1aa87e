/// <summary>The own server's shop: it asks as a real one does, and takes no money. Where there is none, only who buys hears of it.</summary>
public sealed class PlayShop : Component, IShop
{
    const string NotSold = "shop.2";

    sealed class Known
    {
        public bool IsThere;
    }

    public required RpcRequester Requester { get; init; }

    public ProductEvent OnSold { get; } = new();

    public SceneEvent<Product?, ShopFailure> OnFailed { get; } = new();

    /// <summary>It is the player's turn: nobody waits for the shop meanwhile.</summary>
    public readonly SceneEvent OnAsk = new();

    /// <summary>He has said yes, and waits again: whoever sees nothing happen would buy the same twice.</summary>
    public readonly SceneEvent OnYes = new();

    /// <summary>It has answered since the game began: this house takes no money.</summary>
    public bool IsThere => World.Of<Known>().IsThere;

    /// <summary>From a press on "Buy" until the player has said yes or no.</summary>
    bool _isAsking;

    Ask Good => field ??= new(Requester, "/shop/good", "GET") { Refusing = Refusing.NotAtAll };

    /// <summary>What was pressed a second time while the first answer was on its way is not asked twice.</summary>
    public void Buy(string productId)
    {
        if (_isAsking)
            return;
        _isAsking = true;
        var failure = ShopFailure.Unavailable;
        Good.Send(
            new() { ["productId"] = productId },
            good =>
            {
                OnAsk.Raise();
                var (price, currency) = (good.Int("price"), good.Text("currency"));
                WindowManager.Instance.Confirm(
                    Wording.Format("shop.ask", good.Text("title"), $"{currency} {price}"),
                    Wording.Of("shop.buy"),
                    Wording.Of("b017"),
                    Wording.Of("shop.title"),
                    () =>
                    {
                        _isAsking = false;
                        OnYes.Raise();
                        Sell(productId);
                    },
                    () => Fail(ShopFailure.Cancelled)
                );
            },
            error => failure = error.Code == NotSold ? ShopFailure.NoSuchProduct : ShopFailure.Unavailable,
            failed: () => Fail(failure)
        );
    }

    public void Redeliver() => Redeliver(null);

    public void Finish(Product product) =>
        Requester.Request("/shop/finish", new() { ["transactionId"] = product.TransactionId }, null, null, lost: static _ => { });

    /// <summary>When the answer gets lost, the shop knows whether it has sold.</summary>
    void Sell(string productId) =>
        Requester.Request(
            "/shop/sell",
            new() { ["productId"] = productId },
            Hand,
            _ => Fail(ShopFailure.Unexpected),
            lost: _ => Redeliver(() => Fail(ShopFailure.Unavailable))
        );

    void Redeliver(Action? nothing) =>
        Requester.Request(
            "/shop/open",
            "GET",
            null,
            null,
            reply =>
            {
                World.Of<Known>().IsThere = true;
                var sales = reply.Maps("sales");
                foreach (var sale in sales)
                    Hand(sale);
                if (sales.Length == 0)
                    nothing?.Invoke();
            },
            _ => nothing?.Invoke(),
            lost: _ => nothing?.Invoke(),
            isQuiet: nothing is null
        );

    void Hand(Dictionary<string, object?> sale) =>
        OnSold.Raise(
            new Product(sale.Text("productId"), sale.Int("price", 0), sale.Text("currency"))
            {
                TransactionId = sale.Text("transactionId"),
                Receipt = sale.Text("receipt"),
            }
        );

    void Fail(ShopFailure reason)
    {
        _isAsking = false;
        OnFailed.Raise(null, reason);
    }
}
