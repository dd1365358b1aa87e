namespace Zelk.PlayServer;

/// <summary>How much each player has said of late, wherever others hear him.</summary>
sealed class Talkers : Dictionary<string, (long Since, int Lines)>
{
    /// <summary>More than anybody types or presses.</summary>
    const int Most = 15,
        Seconds = 10;

    /// <summary>Counts a line; false for one too many, which nobody is to hear.</summary>
    public static bool MaySpeak(Call call)
    {
        var talkers = call.House.Of<Talkers>();
        var (since, lines) = talkers.GetValueOrDefault(call.Uid);
        if (call.Now - since is < 0 or >= Seconds)
            (since, lines) = (call.Now, 0);
        talkers[call.Uid] = (since, lines + 1);
        return lines < Most;
    }
}
