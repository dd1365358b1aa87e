namespace Zelk.PlayServer;

/// <summary>How much each player has said of late, wherever others hear him.</summary>
sealed class Talkers : Dictionary<string, (long Since, int Lines)>
{
    /// <summary>More than anybody types or presses.</summary>
    const int Most = 15,
        Seconds = 10;

    /// <summary>Counts a line; false for one too many, which nobody is to hear.</summary>
    /// <param name="kind">What is counted by itself.</param>
    public static bool MaySpeak(Call call, string kind = "")
    {
        var talkers = call.House.Of<Talkers>();
        var who = call.Uid + kind;
        var (since, lines) = talkers.GetValueOrDefault(who);
        if (call.Now - since is < 0 or >= Seconds)
            (since, lines) = (call.Now, 0);
        talkers[who] = (since, lines + 1);
        return lines < Most;
    }
}
