namespace Zelk.PlayServer;

/// <summary>What a player has in one week, or on one day, and begins anew in the next.</summary>
interface IOfATime<T>
    where T : class, IOfATime<T>
{
    /// <summary>The week's number, or the day's.</summary>
    long Time { get; }

    /// <summary>
    /// What the one that was kept last has put aside. A machine's clock may be wrong for a while: when it is right again, its time goes on.
    /// </summary>
    T? Aside { get; set; }

    /// <param name="own">What was kept last.</param>
    static T Of(T own, long time, Func<T> begin)
    {
        if (own.Time == time)
            return own;
        var now = own.Aside?.Time == time ? own.Aside : begin();
        (own.Aside, now.Aside) = (null, own);
        return now;
    }
}
