/// <summary>Asks the server every few seconds how the jackpots stand.</summary>
public sealed class JpInfoProxy : MonoSingleton<JpInfoProxy>
{
    public const string Path = "/api/game/jpList";

    const string IslandClass = "islandJp";

    /// <summary>
    /// Seconds between two polls. It is read again at each turn, so a change counts from the next
    /// wait on.
    /// </summary>
    public float _Duration = 10;

    /// <summary>The list as it came, for machines with pools of their own.</summary>
    public readonly ObjectListEvent _OnJpResult = new();

    /// <summary>
    /// Only polls raise this, with the pools already parsed; the answer after a change of hall goes
    /// straight to the provider.
    /// </summary>
    public readonly JpArrEvent _OnJpEvent = new();

    /// <summary>
    /// Grows by one with each change of hall. A request remembers the number it was sent under, and
    /// its reply is dropped if the number has moved on.
    /// </summary>
    int _asked;
    /// <summary>
    /// The raw list of the latest poll, kept for those who call Hear later; null until the first
    /// one is read.
    /// </summary>
    List<object?>? _last;

    public required RpcRequester RpcRequester { get; init; }

    /// <summary>The first list has started the displays; later ones only move them on.</summary>
    public bool JpUpdaterInit { get; private set; }

    protected override void Started()
    {
        GameIdleProxy.Ignore(Path);
        Run(Poll());
    }

    /// <summary>Whoever begins to listen hears at once what was last said.</summary>
    public void Hear(Action<List<object?>> listener)
    {
        _OnJpResult.Add(listener);
        if (_last is not null)
            listener(_last);
    }

    public void GetJpListAPI() => Request(reply => Read(reply, isPoll: true));

    /// <summary>In another hall there are other pools. What was asked before counts no longer.</summary>
    public void ChangeHallGetJpListAPI()
    {
        // This must come before the request: a poll sent under 0 is dropped once the number is 1,
        // while the hall's own request goes out under 1 and is read.
        _asked++;
        Request(reply => Read(reply, isPoll: false));
    }

    public void UpdateJackpot(Jackpot[] jackpots)
    {
        // Without a provider the pools are dropped and JpUpdaterInit stays false, so a later call
        // can still start the displays.
        if (!JackpotProvider.IsExist())
            return;
        JackpotProvider.Instance.Jackpots = jackpots;
        if (JpUpdaterInit)
            return;
        JackpotUpdater.Instance.Initialize();
        JpUpdaterInit = true;
    }

    /// <summary>
    /// Starts the displays anew at each call and leaves JpUpdaterInit as it is, unlike
    /// UpdateJackpot.
    /// </summary>
    public void CangeHallUpdateJackpot(Jackpot[] jackpots)
    {
        if (!JackpotProvider.IsExist())
            return;
        JackpotProvider.Instance.Jackpots = jackpots;
        JackpotUpdater.Instance.Initialize();
    }

    /// <summary>All pools that are shown belong to that island.</summary>
    public void GameJackpotProxySetIslandId(string islandId)
    {
        foreach (var view in World.Scenes.FindAll<JackpotProxy>())
            view.IslandID = islandId;
    }

    public static Jackpot JackpotData(string jpClass, int room, double jp, double jpDefault, string islandId) =>
        new()
        {
            BetLevel = room,
            Id = jpClass,
            IslandId = islandId,
            Score = jp,
            Default = jpDefault,
        };

    IEnumerator<Wait> Poll()
    {
        yield return Wait.Until(static () => !WaitRpcProxy.IsExist() || WaitRpcProxy.Instance.IsWaitEnd);
        while (true)
        {
            // The loop does not wait for the reply, so a failed request doesn't stop the polling.
            GetJpListAPI();
            yield return Wait.Seconds(_Duration);
        }
    }

    void Request(Action<Dictionary<string, object?>> read)
    {
        var (player, asked) = (PlayerProxy.Instance, _asked);
        // On an island the body names the player's room, such as islandJp with room 2; elsewhere
        // there is none.
        Dictionary<string, object?>? body = player._PlayerMachineInfo.island
            ? new() { [IslandClass] = new Dictionary<string, object?> { ["room"] = player.BetLevel } }
            : null;
        RpcRequester.Request(
            Path,
            "POST",
            body,
            null,
            reply =>
            {
                if (asked == _asked)
                    read(reply);
            },
            static _ => { },
            isQuiet: true
        );
    }

    void Read(Dictionary<string, object?> reply, bool isPoll)
    {
        // The list is stored before the listeners are called, so Hear already hands out the new
        // one while they run.
        if (isPoll)
            _OnJpResult.Raise(_last = [.. reply.List<object?>("jpList")]);
        Jackpot[] pools = [.. (reply.Maps("jpList") ?? []).SelectMany(PoolsOf)];
        if (isPoll)
            _OnJpEvent.Raise(pools);
        else
            CangeHallUpdateJackpot(pools);
    }

    static IEnumerable<Jackpot> PoolsOf(Dictionary<string, object?> entry)
    {
        var (id, room, islandId) = (entry.Text("jpClass"), entry.Int("room", 0), entry.Text("islandId"));
        // An island entry holds one value for each tier: 500 and 200 become the pools islandJp_0
        // and islandJp_1, both with a default of 0. Other entries give a single pool.
        return id == IslandClass
            ? entry.List<double>(IslandClass).Select((value, tier) => JackpotData($"{id}_{tier}", room, value, 0, islandId))
            : [JackpotData(id, room, entry.Number("jp", 0), entry.Number("jpDefault", 0), islandId)];
    }
}
