/// <summary>How long ago something was, in its largest unit.</summary>
public static class Ages
{
    /// <summary>
    /// Ordered from the largest unit down, since the first match is taken; the 0 entry catches
    /// every age left over.
    /// </summary>
    static readonly (long Seconds, string Key)[] Units =
    [
        (7 * 86400, "time0006"),
        (86400, "time0003"),
        (3600, "time0002"),
        (0, "time0001"),
    ];

    public static string Of(long timeStamp)
    {
        var age = Math.Max(0, UTC.GetUtcTimeStamp() - timeStamp);
        var (seconds, key) = Array.Find(Units, unit => age >= unit.Seconds);
        // The last entry is counted in minutes, so 30 s gives 0 and 150 s gives 2.
        return Wording.Format(key, age / Math.Max(60, seconds));
    }
}
