/*
 * Sends codes for logging in and for binding a phone, and binds the number once its code comes
 * back. Login codes belong to the phone number, as no player need be known yet; binding codes
 * belong to the player's uid. The login itself is completed in Login.ByPhone.
 */
namespace Zelk.PlayServer;

/// <summary>Logging in by phone, and the phone that belongs to an account.</summary>
static class Phones
{
    const int ChangeSeconds = 7 * 24 * 3600;

    [Post("/api/auth/getTelLoginVerify")]
    static object SendLoginCode(Call call)
    {
        var phone = call.Body.Text("tel");
        var check = PhoneCodes.Send(call, PhoneCodes.ForLogin, phone, phone, out var nextUpdateTime);
        // TooSoon is answered like Sent, so the game gets the time of the next code in both cases.
        return check is SendCheck.Sent or SendCheck.TooSoon ? new { nextUpdateTime } : RefuseToSend(call, check);
    }

    [Post("/api/tel/verify")]
    static object SendBindingCode(Call call)
    {
        var phone = call.Body.Text("tel");
        var nextChange = call.Store.Load<BoundPhone>(call.Uid).NextChange;
        // Asked before any code goes out: after a binding the next one must wait seven days.
        if (call.Left(nextChange, ChangeSeconds) > 0)
            return Later(call, nextChange);
        if (call.Store.One<string>($"SELECT uid FROM player WHERE phone = {phone}") is not null)
            return call.Refuse("008.006", "phone.taken");
        return PhoneCodes.Send(call, PhoneCodes.ForBinding, call.Uid, phone, out var nextTime) switch
        {
            SendCheck.Sent => new { message = call.Say("sms.sent") },
            SendCheck.TooSoon => Later(call, nextTime),
            var check => RefuseToSend(call, check),
        };
    }

    [Post("/api/tel/invoke")]
    static object Bind(Call call)
    {
        // The number comes from the stored code and not from the body, so what gets bound is the
        // phone that received it.
        switch (PhoneCodes.Check(call, PhoneCodes.ForBinding, call.Uid, call.Body.Text("code"), out var tel))
        {
            case CodeCheck.Missing or CodeCheck.Wrong:
                return call.Refuse("009.005", "a016");
            case CodeCheck.Late:
                return call.Refuse("009.004", "a0161");
        }

        // The phone column is unique. If another player has taken the number since the code was
        // sent, OR IGNORE leaves the row unchanged and the count of 0 becomes a refusal.
        if (call.Store.Run($"UPDATE OR IGNORE player SET phone = {tel} WHERE uid = {call.Uid}") == 0)
            return call.Refuse("009.006", "a0501");
        var nextUpdateTelTime = call.Now + ChangeSeconds;
        call.Store.Save(call.Uid, new BoundPhone { NextChange = nextUpdateTelTime });
        return new
        {
            message = call.Say("sms.bound"),
            tel,
            nextUpdateTelTime,
        };
    }

    /// <summary>
    /// Serves two waits: the seven days between changes and the 60 seconds between codes.
    /// </summary>
    static Refusal Later(Call call, long nextUpdateTelTime) => call.Refuse("008.003", "a154", new { nextUpdateTelTime });

    /// <summary>
    /// Callers deal with Sent and TooSoon themselves, so whatever isn't NoNumber here is TooMany.
    /// </summary>
    static Refusal RefuseToSend(Call call, SendCheck check) =>
        check == SendCheck.NoNumber ? call.Refuse("008.005", "a050") : call.Refuse("008.004", "a091");

    sealed record BoundPhone : IKept
    {
        public static string KeptAs => "Phones.BoundPhone";

        public long NextChange { get; init; }
    }
}
