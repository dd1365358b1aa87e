using System.Security.Cryptography;

namespace Zelk.PlayServer;

/// <summary>
/// Plays a network where players know each other from, their messenger, and the account of their machine. A member is known by name and
/// password; a name that nobody has yet belongs to whoever takes it.
/// </summary>
static class PlayNetwork
{
    /// <summary>The three, as games call them.</summary>
    public const string Pass = "fb",
        Messenger = "line",
        Computer = "apple";

    const int MostTries = 8,
        TriesSeconds = 600,
        LongestName = 20;

    [Tables("PlayNetwork.Tables")]
    static readonly string[] Tables = ["CREATE TABLE member (name TEXT PRIMARY KEY, password TEXT NOT NULL) WITHOUT ROWID"];

    /// <summary>Who shows the token. Messenger and computer need none of their own: they are where the session is.</summary>
    public static string? UserOf(Call call, string type, string token) =>
        type switch
        {
            Pass => call.House.Of<Members>().GetValueOrDefault(token),
            Messenger or Computer when token.Length > 0 => call.Session.Device,
            _ => null,
        };

    /// <summary>A token for the member, or the key of the text that says why there is none.</summary>
    public static (string Token, string Refusal) Enter(Call call, string name, string password)
    {
        if (name.Length > LongestName || !Passwords.IsFit(password))
            return ("", "network.unfit");
        name = name.ToLowerInvariant();
        var owner = $"member {name}";
        var tries = Tries.Load(call, owner);
        if (tries.Count >= MostTries)
            return ("", "a0062");
        if (call.Store.One<string>($"SELECT password FROM member WHERE name = {name}") is not { } known)
            call.Store.Run($"INSERT INTO member VALUES ({name}, {Passwords.Hash(password)})");
        else if (!Passwords.IsRight(password, known))
        {
            tries.Add(call, owner, TriesSeconds);
            return ("", "network.wrong");
        }

        var token = RandomNumberGenerator.GetHexString(32);
        call.Afterwards(() => call.House.Of<Members>()[token] = name);
        return (token, "");
    }

    /// <summary>By the tokens that they were given since the server runs.</summary>
    sealed class Members : Dictionary<string, string>;
}
