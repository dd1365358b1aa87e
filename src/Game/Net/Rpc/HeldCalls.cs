/// <summary>
/// What has failed, and whatever is asked while a window tells the player so. That one window speaks for all: each goes out again
/// when he has answered, or ends with his way back to the start.
/// </summary>
sealed class HeldCalls(WebRequester requester)
{
    readonly List<(RpcCall? Call, Action Again)> _held = [];
    int _askedInVain;

    /// <summary>The player has not answered yet.</summary>
    public bool AreAsked { get; private set; }

    /// <param name="call">Nobody's, for a file.</param>
    public void Add(RpcCall? call, Action again) => _held.Add((call, again));

    public void Ask(string text)
    {
        if (AreAsked)
            return;
        AreAsked = true;
        Ask(text, ++_askedInVain, GoOn, GiveUp);
    }

    /// <summary>An answer has come: the next failure is the first one again.</summary>
    public void BeCalm() => _askedInVain = 0;

    public void Drop() => _held.Clear();

    /// <summary>Who has tried in vain is not left with nothing but another try.</summary>
    public static void Ask(string text, int times, Action goOn, Action giveUp)
    {
        if (times == 1)
            WindowManager.Instance.Alert(text, Wording.Of("ok"), goOn);
        else
            WindowManager.Instance.Confirm(text, Wording.Of("b011"), Wording.Of("settings.restart"), goOn, () =>
            {
                giveUp();
                Singles.Find<IGuide>()!.Analysis("/");
            });
    }

    void GoOn()
    {
        if (requester._OnErrorReLoad.StoredCount > 0)
        {
            GiveUp();
            requester._OnErrorReLoad.Raise();
            return;
        }

        foreach (var (call, again) in Take())
        {
            call?.AskedAt = World.Current.Clock.Real;
            again();
        }
    }

    void GiveUp()
    {
        foreach (var (call, _) in Take())
            if (call is not null)
                requester.Rpc.End(call);
    }

    (RpcCall? Call, Action Again)[] Take()
    {
        AreAsked = false;
        var held = _held.ToArray();
        _held.Clear();
        return held;
    }
}
