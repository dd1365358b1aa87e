namespace Zelk.PlayServer;

/// <summary>
/// A call's "no", with its code and what the player may read. Thrown, it undoes all that the call did; returned, it keeps it
/// (a wrong password must count).
/// </summary>
sealed class Refusal(string code, string message = "", object? data = null) : Exception(message)
{
    public string Code => code;

    public object? Details => data;
}
