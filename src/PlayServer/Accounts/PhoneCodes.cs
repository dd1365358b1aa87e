/*
 * Sends six-digit codes by phone and checks them when they come back. There is one PhoneCode
 * record for each purpose and owner: Send replaces it, Check spends it or counts a failure, and
 * IsAwaited only reads it. Callers must use the same purpose and owner for both steps, or the code
 * won't be found.
 */
using System.Security.Cryptography;

namespace Zelk.PlayServer;

enum CodeCheck
{
    Right,
    Missing,
    Late,
    Wrong,
}

enum SendCheck
{
    Sent,
    NoNumber,
    TooSoon,
    TooMany,
}

/// <summary>Codes that prove that a phone is in the player's hand.</summary>
static class PhoneCodes
{
    public const string ForLogin = "login",
        ForBinding = "binding",
        ForSouvenir = "souvenir";
    const int PauseSeconds = 60,
        ValidSeconds = 300,
        MostTries = 5,
        MostADay = 10;

    /// <summary>Sends a code; the owner is who will bring it back.</summary>
    public static SendCheck Send(Call call, string purpose, string owner, string phone, out long nextTime)
    {
        var last = call.Store.Load<PhoneCode>(KeyOf(purpose, owner));
        // Set before the refusals, so that with TooSoon the caller can say when to ask again.
        nextTime = last.SentAt + PauseSeconds;
        if (!IsNumber(phone))
            return SendCheck.NoNumber;
        if (call.Left(nextTime, PauseSeconds) > 0)
            return SendCheck.TooSoon;
        // The count starts anew when the last code went out on another day. With 9 sent today a
        // tenth goes out; the next is TooMany.
        var today = Seasons.DayOf(call.Now).IsOn(last.SentAt) ? last.Today : 0;
        if (today >= MostADay)
            return SendCheck.TooMany;
        // The upper bound is exclusive and the format pads: 42 becomes "000042".
        var code = RandomNumberGenerator.GetInt32(1_000_000).ToString("000000");
        // The new record starts with no tries and overwrites the old code, which stops working
        // even if its time isn't up.
        call.Store.Save(
            KeyOf(purpose, owner),
            new PhoneCode
            {
                Phone = phone,
                Code = code,
                SentAt = call.Now,
                Today = today + 1,
            }
        );
        call.Send(phone, string.Format(call.Say("sms.code"), code), code);
        nextTime = call.Now + PauseSeconds;
        return SendCheck.Sent;
    }

    /// <summary>A code that still works is in the owner's hand.</summary>
    public static bool IsAwaited(Call call, string purpose, string owner) =>
        call.Store.Load<PhoneCode>(KeyOf(purpose, owner)) is var last && MayBeTried(last) && !IsLate(call, last);

    /// <summary>A code works once.</summary>
    public static CodeCheck Check(Call call, string purpose, string owner, string code, out string phone)
    {
        var last = call.Store.Load<PhoneCode>(KeyOf(purpose, owner));
        // The number the code was sent to, so a caller need not trust one named in the request.
        phone = last.Phone;
        if (code.Length == 0)
            return CodeCheck.Missing;
        // After five wrong codes even the right one is Wrong, until a new one is sent.
        if (!MayBeTried(last))
            return CodeCheck.Wrong;
        if (IsLate(call, last))
            return CodeCheck.Late;
        var isRight = last.Code == code;
        // Only a code that is still in time gets here, so late attempts don't use up tries.
        call.Store.Save(KeyOf(purpose, owner), isRight ? last with { Code = "" } : last with { Tries = last.Tries + 1 });
        return isRight ? CodeCheck.Right : CodeCheck.Wrong;
    }

    static bool MayBeTried(PhoneCode last) => last is { Code.Length: > 0, Tries: < MostTries };

    static bool IsLate(Call call, PhoneCode last) => call.Left(last.SentAt + ValidSeconds, ValidSeconds) == 0;

    /// <summary>
    /// Leading plus signs aren't counted: "+4912345" has seven digits and passes.
    /// </summary>
    static bool IsNumber(string phone) => phone.TrimStart('+') is { Length: >= 6 and <= 15 } digits && digits.All(char.IsAsciiDigit);

    static string KeyOf(string purpose, string owner) => $"{purpose} {owner}";

    sealed record PhoneCode : IKept
    {
        public static string KeptAs => "PhoneCodes.PhoneCode";

        public string Phone { get; init; } = "";

        public string Code { get; init; } = "";

        public long SentAt { get; init; }

        public int Today { get; init; }

        public int Tries { get; init; }
    }
}
