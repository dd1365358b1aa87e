/// <summary>
/// Asks anew for what is to be done each day, where its window or its entrance is still seen when the day ends. If the line is down
/// then, it does so when it is back.
/// </summary>
public sealed class NewDay : Component, IFrame
{
    /// <summary>By then it has ended for the server too.</summary>
    const int Grace = 3;

    /// <summary>Seconds after which a dead line is known to be one.</summary>
    const double Doubt = 40;

    long _day;
    double _askedAt = double.NegativeInfinity;

    readonly SceneEvent _begins = new();

    static bool HasLine => !SocketDataBaseProxy.IsExist() || SocketDataBaseProxy.Instance.IsSocketIOReady;

    static long Today => (UTC.GetLocalTimeStamp() - Grace) / 86_400;

    public static void Watch(Dialog dialog, Action ask) => Watch(dialog.Owner, ask);

    public static void Watch(SceneObject seen, Action ask) => seen.Add(new NewDay())._begins.Add(ask);

    /// <summary>Asks whenever the player comes to a page, and anew when the day ends while he looks at it.</summary>
    public static void Fill(SceneObject page, Action ask)
    {
        page.WhenShown(ask);
        Watch(page, ask);
    }

    protected override void Shown() => _day = Today;

    public void EachFrame()
    {
        // A line that is lost now was perhaps dead already when it was asked over.
        if (Clock.Real - _askedAt < Doubt && !HasLine)
            _day = 0;
        if (_day == Today || !HasLine)
            return;
        (_day, _askedAt) = (Today, Clock.Real);
        _begins.Raise();
    }
}
