namespace Zelk.PlayServer;

/// <summary>What a player has in one week and begins anew in the next.</summary>
interface IOfAWeek<T>
    where T : class, IOfAWeek<T>
{
    long Week { get; }

    /// <summary>
    /// What the one that was kept last has put aside. A machine's clock may be wrong for a while: when it is right again, its week goes on.
    /// </summary>
    T? Aside { get; set; }

    /// <param name="own">What was kept last.</param>
    static T Of(T own, long week, Func<T> begin)
    {
        if (own.Week == week)
            return own;
        var now = own.Aside?.Week == week ? own.Aside : begin();
        (own.Aside, now.Aside) = (null, own);
        return now;
    }
}
