/// <summary>How a receipt becomes gold.</summary>
public sealed partial class MoneyFlow
{
    /// <summary>
    /// The first and second lost answers put the product back with Enqueue; the third makes the
    /// count 3, so the player gets an alert instead and the count starts again at 0.
    /// </summary>
    const int MostLost = 3;

    /// <summary>With these the server has said its last word.</summary>
    static readonly Dictionary<string, string> Settled = new()
    {
        ["062.002"] = "apk017",
        ["062.005"] = "apk018",
        ["062.006"] = "apk019",
        ["062.010"] = "apk020",
        ["062.012"] = "apk020",
    };

    readonly Queue<Dictionary<string, object?>> _notices = new();

    /// <summary>How many answers in a row were lost.</summary>
    int _lostAnswers;

    /// <summary>
    /// Checks the receipt on the device before the server is asked. Both early exits go through End
    /// and not Finish, so the store purchase is not finished on account of a receipt that could not
    /// be used here.
    /// </summary>
    public void TakeReceipt(Product product)
    {
        StoreReceipt? receipt;
        try
        {
            receipt = StoreReceipt.Read(product.Receipt, AppsFlyerProxy.PackageName);
        }
        catch (ForeignReceiptException)
        {
            SendIAPClientError("IAPError11", "", null, "IAPSecurityException Error");
            End();
            return;
        }

        if (receipt is null)
        {
            SendIAPClientError("IAPError10", product.Receipt, null, "沒有正確的單子或收據");
            End();
            return;
        }

        // The seat goes into the request only when the player is in a game; from the lobby the
        // server gets null for game, room and number.
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        var inGame = SceneCheck.CheckInGameType(-1);
        ConfirmServerResult(
            product,
            new()
            {
                ["productId"] = receipt.ProductId,
                ["receipt"] = receipt.Describe(),
                ["transactionId"] = product.TransactionId,
                ["isReconsume"] = isReconsume,
                ["position"] = new Dictionary<string, object?>
                {
                    ["position"] = inGame ? "game" : "lobby",
                    ["gameId"] = inGame ? seat.GameId : null,
                    ["room"] = inGame ? seat.Room : null,
                    ["number"] = inGame ? seat.Number : null,
                },
            }
        );
    }

    public void ConfirmServerResult(Product product, Dictionary<string, object?> body)
    {
        // Noted before anything can fail or return, and taken off only by Finish. A product
        // therefore stays in this list when the server is not called, when its answer is lost, or
        // when the error is not a settled one.
        _Queue._ErrorProducts.Add(product);
        if (!CallIAPServer)
        {
            End();
            return;
        }

        if (SessionId.Length > 0)
            body["sessionId"] = SessionId;
        _RpcRequester.Request(
            "/api/buy/verification",
            body,
            reply =>
            {
                // Finish leaves IsPurchasing alone, and End is not called on this path, so a
                // successful purchase does not free the flow here.
                Finish(product);
                // In use until the player has seen what he got.
                Show(reply, isQueued: true);
                SetDelayShow(false);
                isReconsumeState = 1;
            },
            error =>
            {
                End();
                // Only a settled code finishes the product in the store. With any other code it
                // stays unfinished, and the player sees the general text with the code in
                // brackets.
                if (Settled.ContainsKey(error.Code))
                    Finish(product);
                WindowManager.Instance.Alert(
                    Settled.TryGetValue(error.Code, out var key) ? Wording.Of(key) : $"{Wording.Of("a097")}({error.Code})"
                );
            },
            lost: _ =>
            {
                // The server credits a receipt once, so it can be asked again; if need be, at the next start.
                var isHopeless = ++_lostAnswers >= MostLost;
                // End comes before Enqueue because it clears IsPurchasing and _processingProduct;
                // called afterwards, it would wipe whatever the new attempt had set there.
                End();
                if (!isHopeless)
                {
                    Enqueue(product);
                    return;
                }

                _lostAnswers = 0;
                WindowManager.Instance.Alert(Wording.Of("a097"));
            }
        );
    }

    /// <summary>A purchase that was made elsewhere. It is told at once, or when the round that is being shown has ended.</summary>
    public void ShowSuccessValue(Dictionary<string, object?> reply)
    {
        _notices.Enqueue(reply);
        ShowNotices();
    }

    /// <summary>For developers: a purchase that leads from the third VIP level to the fourth. Nothing is credited.</summary>
    public void ShowSuccessValue() =>
        ShowSuccessValue(
            new()
            {
                ["price"] = 100,
                ["vipPoint"] = 10_000,
                ["gold"] = 10_000,
                ["paymentType"] = "TW",
                ["eventName"] = "TW",
                ["packName"] = "TW",
                ["vipBonusPercent"] = 50,
                ["beforeVip"] = 3,
                ["vip"] = 4,
            }
        );

    void ShowNotices()
    {
        // Shows one notice per call, the oldest first. Those that came during a round wait for a
        // later call, so this has to be called again until the queue is empty.
        if (_notices.Count > 0 && !SceneCheck.IsRoundShown)
            Show(_notices.Dequeue(), isQueued: false);
    }

    void Show(Dictionary<string, object?> reply, bool isQueued)
    {
        // A gold of -1 means that the reply named none, which keeps it apart from a real 0.
        var data = new VipLevelUpData { isQueued = isQueued, gold = reply.Has("gold") ? Math.Floor(reply.Number("gold")) : -1 };
        reply.Take("price", ref data.price);
        reply.Take("vipPoint", ref data.vipPoint);
        reply.Take("isPack", ref data.isPack);
        reply.Take("hasMail", ref data.hasMail);
        reply.Take("firstBilling", ref data.firstBilling);
        reply.Take("paymentType", ref data.paymentType);
        reply.Take("eventName", ref data.eventName);
        reply.Take("packName", ref data.packName);
        reply.Take("beforeVip", ref data.beforeVip);
        // Must stand between the two reads: a reply without "vip" then shows no change of level,
        // while 3 and 4 show a rise.
        data.vip = data.beforeVip;
        reply.Take("vip", ref data.vip);
        reply.Take("vipBonusPercent", ref data.vipBonusPercent);
        reply.Take("vipExp", ref data.vipExp);
        reply.Take("diamond", ref data.diamond);
        // In a game with a bet level of 0 or less, the room's own gold replaces the amount from
        // above, unless it is missing or negative.
        if (
            SceneCheck.CheckInGameType(-1)
            && PlayerProxy.Instance.BetLevel <= 0
            && reply.Has("room0Gold")
            && reply.Number("room0Gold") >= 0
        )
            data.gold = reply.Number("room0Gold");
        // Set before the event, so that its listeners already find the player as one who has paid.
        PlayerProxy.Instance.isPaid = true;
        _OpenDepositSucceed.Raise(data);
    }

    /// <summary>
    /// Closes a purchase for good: in the store, in the pending ids and in the error list. It also
    /// resets the count of lost answers.
    /// </summary>
    void Finish(Product product)
    {
        Shop.Finish(product);
        (_processingProduct, _lostAnswers) = (null, 0);
        PendingtransactionID.Remove(product.TransactionId);
        _Queue._ErrorProducts.Remove(product);
    }

    /// <summary>
    /// Frees the flow for another purchase but settles nothing: the product stays unfinished, and
    /// _lostAnswers is kept so that it can add up over repeated attempts.
    /// </summary>
    void End()
    {
        SetDelayShow(false);
        (IsPurchasing, isReconsumeState, _processingProduct) = (false, 1, null);
    }
}
