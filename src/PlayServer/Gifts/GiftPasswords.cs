namespace Zelk.PlayServer;

/// <summary>A player's own word for giving, set with the phone in his hand.</summary>
static class GiftPasswords
{
    const string Purpose = "giftPassword";
    const int MostTries = 5,
        LockedSeconds = 3600,
        ProofSeconds = 600;

    [Post("/api/gift/password/request")]
    static object? SendCode(Call call) =>
        call.Player.Phone is not { } phone ? call.Refuse("151.001", "phonebind0004")
        : PhoneCodes.Send(call, Purpose, call.Uid, phone, out _) == SendCheck.Sent ? null
        : call.Refuse("151.002", "10045");

    /// <summary>The code is used up here; what it proved holds for the password that follows.</summary>
    [Post("/api/gift/password/confirm")]
    static object? Prove(Call call)
    {
        var code = call.Body.Text("code");
        var check = PhoneCodes.Check(call, Purpose, call.Uid, code, out _);
        if (check != CodeCheck.Right)
            return check == CodeCheck.Late ? call.Refuse("152.004", "11029") : call.Refuse("152.001", "11030");
        call.Store.Save(call.Uid, call.Store.Load<Secret>(call.Uid) with { Proof = code, ProvenAt = call.Now });
        return null;
    }

    [Post("/api/gift/password/setPW")]
    static object? Set(Call call)
    {
        var (secret, word) = (call.Store.Load<Secret>(call.Uid), call.Body.Text("password"));
        if (!Passwords.IsFit(word))
            return call.Refuse("153.003", "gift.unfit");
        if (
            secret.Proof.Length == 0
            || secret.Proof != call.Body.Text("code")
            || call.Left(secret.ProvenAt + ProofSeconds, ProofSeconds) == 0
        )
            return call.Refuse("153.002", "11029");
        call.Store.Save(call.Uid, new Secret { Hash = Passwords.Hash(word) });
        // Whoever has proved his phone begins anew.
        call.Store.Save(KeyOf(call), new Tries());
        return null;
    }

    /// <summary>Null when it is right. A wrong one counts, and in the end only the phone helps.</summary>
    public static Refusal? Check(Call call, string word)
    {
        var (secret, tries) = (call.Store.Load<Secret>(call.Uid), Tries.Load(call, KeyOf(call)));
        if (secret.Hash.Length == 0)
            return call.Refuse("056.103", "a168");
        if (tries.Count >= MostTries)
            return call.Refuse("056.105", "a167");
        if (Passwords.IsRight(word, secret.Hash))
        {
            call.Store.Save(KeyOf(call), new Tries());
            return null;
        }

        tries.Add(call, KeyOf(call), LockedSeconds);
        return tries.Count + 1 >= MostTries
            ? call.Refuse("056.105", "a167")
            : call.Refuse("056.102", "a166", new { pwRetryTimes = MostTries - tries.Count - 1 });
    }

    static string KeyOf(Call call) => $"gift {call.Uid}";

    sealed record Secret : IKept
    {
        public static string KeptAs => "GiftPasswords.Secret";

        public string Hash { get; init; } = "";

        /// <summary>The code that showed that the phone is in the player's hand.</summary>
        public string Proof { get; init; } = "";

        public long ProvenAt { get; init; }
    }
}
