/*
 * Issues a picture of random digits under a random token, and later checks what the player typed
 * against them. The captcha table links the steps: drawing adds a row, showing the picture reads
 * it, and checking removes it. A timed sweep clears rows that nobody answered.
 */
using System.Security.Cryptography;

namespace Zelk.PlayServer;

/// <summary>Digits in a picture, to be read by a person. Each picture is good for one try.</summary>
static class Captcha
{
    const int Digits = 4,
        ValidSeconds = 300;
    const string Folder = "/captcha/",
        Ending = ".png";

    [Tables("Captcha.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE captcha (token TEXT PRIMARY KEY, digits TEXT NOT NULL, expires INTEGER NOT NULL) WITHOUT ROWID",
    ];

    [Get("/api/captcha/get")]
    static object Draw(Call call)
    {
        var imgToken = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        // 0 and 1 are never drawn.
        var digits = RandomNumberGenerator.GetString("23456789", Digits);
        call.Store.Run($"INSERT INTO captcha VALUES ({imgToken}, {digits}, {call.Now + ValidSeconds})");
        return new { imgUrl = $"{call.House.Address}{Folder}{imgToken}{Ending}", imgToken };
    }

    [Page(Folder)]
    static Page? Show(Call call)
    {
        // "/captcha/AB12.png" gives "AB12".
        var token = call.Name.Split('/')[^1].Replace(Ending, "");
        return call.Store.One<string>($"SELECT digits FROM captcha WHERE token = {token}") is { } digits
            ? Page.OfPicture(CaptchaPicture.Draw(digits))
            : null;
    }

    public static CodeCheck Check(Call call)
    {
        var (code, token) = (call.Body.Text("captchaCode").Trim(), call.Body.Text("captchaToken"));
        // An empty answer returns before the lookup, so the picture stays usable.
        if (code.Length == 0)
            return CodeCheck.Missing;
        // Unknown, used and expired tokens all find nothing and count as late.
        var digits = call.Store.One<string>($"SELECT digits FROM captcha WHERE token = {token} AND expires > {call.Now}");
        if (digits is null)
            return CodeCheck.Late;
        // Deleted before the comparison, so a wrong answer uses up the token too.
        call.Store.Run($"DELETE FROM captcha WHERE token = {token}");
        return digits == code ? CodeCheck.Right : CodeCheck.Wrong;
    }

    /// <summary>
    /// Check already refuses these rows; this only keeps the table from growing.
    /// </summary>
    [Every(600)]
    static void ForgetOld(Turn turn) => turn.Store.Run($"DELETE FROM captcha WHERE expires < {turn.Now}");
}
