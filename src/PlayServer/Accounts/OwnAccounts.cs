/*
 * Registers accounts with a name and password, changes passwords and sends new ones by phone. An
 * account can have two passwords for a while: the one in the player's row and a sent one in
 * SentPassword. Opens accepts either, and Login uses it too. Keep is the step that makes one hash
 * the only valid one, whether it was chosen by the player or sent to him.
 */
using System.Security.Cryptography;

namespace Zelk.PlayServer;

/// <summary>Accounts with a name and a password.</summary>
static class OwnAccounts
{
    const int MostRecoveries = 5,
        RecoverySeconds = 24 * 3600,
        SentSeconds = 24 * 3600;

    [Post("/api/register/create")]
    static object Register(Call call)
    {
        var (name, password) = (call.Body.Text("a"), call.Body.Text("p"));
        if (name.Length == 0)
            return call.Refuse("005.003", "a003");
        if (password.Length == 0)
            return call.Refuse("005.004", "a005");
        // The account column ignores case, so "Anna1" and "anna1" are the same name to the lookup
        // below.
        if (name.Length is < 4 or > 20 || !name.All(char.IsAsciiLetterOrDigit))
            return call.Refuse("005.011", "a008");
        if (!Passwords.IsFit(password))
            return call.Refuse("005.009", "a011");
        if (password.Equals(name, StringComparison.OrdinalIgnoreCase))
            return call.Refuse("005.010", "a090");
        // The picture comes after the checks of form and before the lookup, so whether a name is
        // taken is told only to those who have read one.
        switch (Captcha.Check(call))
        {
            case CodeCheck.Missing:
                return call.Refuse("005.005", "a014");
            case CodeCheck.Late:
                return call.Refuse("005.007", "a0161");
            case CodeCheck.Wrong:
                return call.Refuse("005.008", "a016");
        }

        if (call.Store.One<string>($"SELECT uid FROM player WHERE account = {name}") is not null)
            return call.Refuse("005.001", "a015");
        // Creates the player but doesn't seat the session; the player still has to log in.
        return new { uid = Players.Create(call, Players.OwnAccount, name, Passwords.Hash(password)) };
    }

    [Post("/api/player/updatePwd")]
    static object? ChangePassword(Call call)
    {
        var wanted = call.Body.Text("newP");
        if (call.Player.Account is null)
            return call.Refuse("126.000", "a003");
        if (wanted != call.Body.Text("checkNewP"))
            return call.Refuse("126.001", "a013");
        if (!Passwords.IsFit(wanted))
            return call.Refuse("126.002", "a011");
        // Stands last because it can write: if oldP is the sent password, Opens makes it the
        // account's own before Keep replaces it with the wanted one.
        if (!Opens(call, call.Player, call.Body.Text("oldP")))
            return call.Refuse("126.005", "a006");
        Keep(call, call.Uid, Passwords.Hash(wanted));
        return null;
    }

    /// <summary>
    /// Name and a new password go to the phone that belongs to the account, and to nobody else. Anybody may know its number: until
    /// the new password is used, the old one holds.
    /// </summary>
    [Post("/api/forgot/apply")]
    static object? Recover(Call call)
    {
        var phone = call.Body.Text("tel");
        if (phone.Length == 0)
            return call.Refuse("007.007", "a050");
        if (call.Store.One<Player>($"SELECT * FROM player WHERE phone = {phone}") is not { } player)
            return call.Refuse("007.002", "01023");
        if (player.Account is null)
            return call.Refuse("007.003", "login.byNumber");
        // Counted by phone number, and before anything is sent. After five the next request is
        // refused.
        var recoveries = Tries.Load(call, phone);
        if (recoveries.Count >= MostRecoveries)
            return call.Refuse("007.006", "a048");
        recoveries.Add(call, phone, RecoverySeconds);
        // The letters leave out i, l and o and the digits 0 and 1, which are easily misread.
        // Twelve characters lie within the 6 to 20 that Passwords.IsFit asks for.
        var password = RandomNumberGenerator.GetString("abcdefghjkmnpqrstuvwxyz23456789", 12);
        // Only the hash is stored; the readable password goes out in the message alone. A later
        // request overwrites this record, so of several sent passwords just the last one works.
        call.Store.Save(player.Uid, new SentPassword { Hash = Passwords.Hash(password), Until = call.Now + SentSeconds });
        call.Send(phone, string.Format(call.Say("sms.account"), player.Account, password), password);
        return null;
    }

    /// <summary>Whether it is the account's password, or the one that was sent to its phone, which then takes the old one's place.</summary>
    public static bool Opens(Turn turn, Player player, string password)
    {
        if (Passwords.IsRight(password, player.Password))
            return true;
        var sent = turn.Store.Load<SentPassword>(player.Uid);
        // Once its time is up the sent password no longer opens the account, and the old one stays
        // in force.
        if (turn.Left(sent.Until, SentSeconds) == 0 || !Passwords.IsRight(password, sent.Hash))
            return false;
        Keep(turn, player.Uid, sent.Hash);
        return true;
    }

    /// <summary>
    /// Writes the hash and drops any sent password in one go. Without the second step a password
    /// sent earlier would still open the account after a change.
    /// </summary>
    static void Keep(Turn turn, string uid, string hash)
    {
        turn.Store.Run($"UPDATE player SET password = {hash} WHERE uid = {uid}");
        turn.Store.Save(uid, new SentPassword());
    }

    sealed record SentPassword : IKept
    {
        public static string KeptAs => "OwnAccounts.SentPassword";

        public string Hash { get; init; } = "";

        public long Until { get; init; }
    }
}
