namespace Zelk.PlayServer;

/// <summary>One step of the server. All that it changes is kept together or not at all, and no other step runs meanwhile.</summary>
class Turn(House house)
{
    readonly List<Action> _afterwards = [];
    readonly List<Action<Turn>> _mends = [];

    public House House => house;

    public Store Store => house.Store;

    /// <summary>In seconds since 1970, as all times are that the game is told.</summary>
    public long Now { get; private set; } = house.Clock.Now.ToUnixTimeSeconds();

    /// <summary>
    /// How many seconds something still takes. What lies further ahead than it ever takes is over too: the machine's clock has been
    /// set back since.
    /// </summary>
    public long Left(long until, long most) => until - Now is > 0 and var left && left <= most ? left : 0;

    /// <summary>
    /// Must not be done again when the same call comes once more, even to a server that has been started anew since. Set by every
    /// change of a wallet, and by every spin.
    /// </summary>
    public bool IsOnce { get; set; }

    /// <summary>Whose money was moved.</summary>
    public HashSet<string> Moved { get; } = [];

    /// <summary>The reply holds tokens.</summary>
    public bool HasGivenTokens { get; set; }

    /// <summary>Chance of its own for each purpose, so that one does not disturb what another draws.</summary>
    public Random Chance(string purpose) => house.Chance(purpose);

    public Wallet WalletOf(string uid) => new(this, uid);

    /// <summary>Does something once the step is kept: so does memory never say more than the store.</summary>
    public void Afterwards(Action act) => _afterwards.Add(act);

    /// <summary>For memory that a step changes at once: when the step is not kept, this brings it back to what the store says.</summary>
    public void WhenUndone(Action<Turn> mend) => _mends.Add(mend);

    /// <summary>Tells all who listen to a topic.</summary>
    public void Push(string topic, object message) => Afterwards(() => house.Sockets.Push(topic, message));

    /// <summary>Tells them by the name of an event, as a reply would, for games that have a line of their own.</summary>
    public void Say(string topic, string name, object data) =>
        Afterwards(() => house.Sockets.Push(topic, new { code = "200", data }, name));

    /// <summary>
    /// Tells those whose money was moved, unless a reply does. It comes last: a game that is told of a round first goes on showing it.
    /// </summary>
    public void TellPurses()
    {
        if (house.Faults.HidesPurse)
            return;
        foreach (var uid in Moved.Where(uid => !Answers(uid)))
            Push(TopicNames.OfPlayer(this, uid), new { action = "purse", data = WalletOf(uid).Purse });
    }

    public void Send(string phone, string text, string code) => Afterwards(() => house.Outbox.Add(new PhoneMessage(phone, text, code)));

    /// <summary>
    /// Does a part of the step that may fail alone: then nothing of it is kept or told, and the others go on.
    /// </summary>
    public bool Try(string what, Action part)
    {
        var (told, mended) = (_afterwards.Count, _mends.Count);
        Store.Run($"SAVEPOINT part");
        try
        {
            part();
            Store.Run($"RELEASE part");
            return true;
        }
        // A full disk has ended the whole step.
        catch (Exception fault) when (Store.IsInStep)
        {
            Store.Run($"ROLLBACK TO part");
            Store.Run($"RELEASE part");
            _afterwards.RemoveRange(told, _afterwards.Count - told);
            foreach (var mend in _mends[mended..])
                Afterwards(() => Mend(mend));
            house.Options.Log($"{what}: {fault}");
            return false;
        }
    }

    /// <summary>Does a part as it would have been done at another time.</summary>
    public void At(long time, Action part)
    {
        var now = Now;
        Now = time;
        try
        {
            part();
        }
        finally
        {
            Now = now;
        }
    }

    /// <summary>Does a part only to see what it comes to. Nothing of it is kept or told.</summary>
    public T Rehearse<T>(Func<T> part)
    {
        var told = _afterwards.Count;
        Store.Run($"SAVEPOINT rehearsal");
        try
        {
            return part();
        }
        finally
        {
            if (Store.IsInStep)
            {
                Store.Run($"ROLLBACK TO rehearsal");
                Store.Run($"RELEASE rehearsal");
            }

            _afterwards.RemoveRange(told, _afterwards.Count - told);
        }
    }

    /// <summary>There is a reply to that player, which says what he has.</summary>
    protected virtual bool Answers(string uid) => false;

    /// <summary>What is told to others goes out only when the step is kept.</summary>
    public void DoAfterwards() => _afterwards.ForEach(static act => act());

    public void MendMemory() => _mends.ForEach(Mend);

    void Mend(Action<Turn> mend)
    {
        try
        {
            house.Do(mend);
        }
        catch (Exception fault)
        {
            house.Options.Log($"{mend.Method.DeclaringType}: {fault}");
        }
    }
}
