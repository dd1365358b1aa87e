/*
 * Turns what the server says about a table into a shared list of players and events for the views.
 * A whole snapshot goes through SetTableData, which takes the table's values, the players and the
 * extras in turn and changes Status last. A single push goes through UpdateRoomData, which picks a
 * handler by the push's action. The player list is kept in BetGameProxy: snapshots and newcomers
 * replace it, while pushes about readiness, bets or money change the player they find by uid.
 * Started has to run before pushes have an effect, because it fills the table of handlers.
 */
using BetModule;

/// <summary>
/// The room of the older tables: what the server tells of it becomes its players in <see cref="BetGameProxy"/>, and an
/// event for every view.
/// </summary>
public sealed partial class RoomProxy : MonoSingleton<RoomProxy>, IRoom
{
    /// <summary>The clock on the server goes on for so many seconds after that on the screen.</summary>
    const int Spare = 5;

    public readonly StringEvent _OnTopic = new(),
        _OnChatTopic = new(),
        _OnStatus = new(),
        _OnTableId = new();
    /// <summary>
    /// _OnUpdateTotalBetEvent carries the sum of the player's own bets, or 0 when he isn't in the
    /// list.
    /// </summary>
    public readonly IntEvent _OnCountTimes = new(),
        _OnSpectatorCounts = new(),
        _OnUpdateTotalBetEvent = new();
    public readonly Int64Event _OnLastUpdate = new();
    public readonly SceneEvent _OnPlayerData = new(),
        _OnTimesOverEvent = new(),
        _OnUpdateBetTipEvent = new();
    /// <summary>
    /// _OnPlayerInfo follows a newcomer and a bet, _OnClearBetPlayer a cleared bet. Both come after
    /// the player's data has been written, so a listener reads the new money.
    /// </summary>
    public readonly PlayerInfoEvent _OnPlayerInfo = new(),
        _OnClearBetPlayer = new();

    /// <summary>With a player's uid.</summary>
    public readonly StringEvent _OnRemovePlayer = new(),
        _OnReady = new(),
        _OnCancelReady = new(),
        _OnClearBet = new(),
        _OnReserve = new(),
        _OnCancelReserve = new();

    public readonly JackPotWinEvent _OnJPWin = new();
    public readonly BetInfoEvent _OnBet = new();
    public readonly BetModule.IntArrEvent _OnJpBonus = new(),
        _OnUpdateBetEvent = new();
    public readonly DictionaryEvent _OnSqueezedCard = new(),
        _OnExtraDataEvent = new();

    /// <summary>A step of the round has been announced. <see cref="Status"/> changes with the next snapshot only.</summary>
    public readonly StringEvent _OnTableStatus = new();

    /// <summary>With the status that a snapshot takes the place of.</summary>
    public readonly StringEvent _OnCheckTableAni = new();

    /// <summary>Everybody with his money after the round, for when it has been shown.</summary>
    public readonly PlayerInfoArrEvent _OnCeleBratePlayerInfoEvent = new();

    /// <summary>
    /// Holds the values of the last snapshot. The setters hand its members on by ref, so these have
    /// to stay fields; the push handlers write none of them.
    /// </summary>
    readonly Table _table = new();
    /// <summary>
    /// Empty until Started, so a push that comes earlier finds no handler and is dropped.
    /// </summary>
    Dictionary<string, Action<Dictionary<string, object?>>> functions = [];

    public string Topic
    {
        get;
        set => Change(ref field, value, _OnTopic);
    } = "";

    public string ChatTopic
    {
        get;
        set => Change(ref field, value, _OnChatTopic);
    } = "";

    public string Status
    {
        get => _table.status;
        set => Change(ref _table.status, value, _OnStatus);
    }

    public string TableId
    {
        get => _table.tableId;
        set => Change(ref _table.tableId, value, _OnTableId);
    }

    public int CountTimes
    {
        get => _table.countTimes;
        // Unlike the other setters this one raises its event even for an unchanged number, so each
        // snapshot with a time sets the views' clocks again.
        set => _OnCountTimes.Raise(_table.countTimes = value);
    }

    public long LastUpdate
    {
        get => _table.lastUpdate;
        set => Change(ref _table.lastUpdate, value, _OnLastUpdate);
    }

    public int SpectatorCounts
    {
        get => _table.spectatorCounts;
        set => Change(ref _table.spectatorCounts, value, _OnSpectatorCounts);
    }

    /// <summary>Holds back what is asked about seats.</summary>
    public bool WebRequestIsDone { get; set; }

    /// <summary>Holds back what is asked about the table.</summary>
    public bool RequestIsEntry { get; set; }

    /// <summary>
    /// Seen through IRoom only; it is the same flag as RequestIsEntry.
    /// </summary>
    bool IRoom.IsEntered => RequestIsEntry;

    static BetGameProxy Here => BetGameProxy.Instance;

    static string OwnId => PlayerProxy.Instance.Id;

    public void SetTableData(Dictionary<string, object?> reply)
    {
        if (reply.Map("table") is not { } table)
            return;
        // The old status is kept here because three later steps depend on it, while Status itself
        // is changed at the very end.
        var (before, status) = (Status, table.Text("status"));
        TableId = table.Text("tableId");
        // A snapshot without a time leaves the clock as it was. With 12 the screen gets 7; with 5
        // or less it gets 0, and the end of time is told too, again for each such snapshot.
        if (table.Has("countTimes"))
        {
            CountTimes = Math.Max(0, table.Int("countTimes") - Spare);
            if (CountTimes == 0)
                _OnTimesOverEvent.Raise();
        }

        LastUpdate = table.Long("lastUpdate");
        SpectatorCounts = table.Int("spectatorCounts");
        Dictionary<string, object?>[] players = [.. table.List<object?>("playerInfo").OfType<Dictionary<string, object?>>()];
        // When a round already seen comes to celebrate, the new money only goes out with the
        // event, and the list in BetGameProxy keeps the old until something else replaces it. With
        // no status before, there is no round to finish showing, so the players are taken at once.
        if (status == $"{TableStatus.celebrate}" && before.Length > 0)
            _OnCeleBratePlayerInfoEvent.Raise(Seated(players));
        else
            SetPlayerData(players);
        // Taken only as a pair, the amount first and then the winner's uid. The amount is capped
        // before the cast: 3,000,000,000 becomes 2,147,483,647.
        if (table.GetValueOrDefault("jpWin") is List<object?> { Count: 2 } pair)
            _OnJPWin.Raise(
                new JackPotWin
                {
                    JpWin = (int)Math.Min(Convert.ToDouble(pair[0]), int.MaxValue),
                    player = ConversionTools.GetPlayerData(Convert.ToString(pair[1]) ?? ""),
                }
            );
        if (reply.Map("extraData") is { } extra)
            _OnExtraDataEvent.Raise(extra);
        Here.SpinId = reply.Text("spinId");
        // Raised even if the status stays the same, but not when there was none before. Status
        // still has its old value while listeners run.
        if (before.Length > 0)
            _OnCheckTableAni.Raise(before);
        // Last, so that whoever listens to _OnStatus finds the players, the clock and SpinId of
        // this snapshot in place.
        Status = status;
    }

    public void SetPlayerData(Dictionary<string, object?>[] players)
    {
        // The list is replaced before any event is raised, since the lines below and the listeners
        // read it from BetGameProxy.
        Here._playerInfo = Seated(players);
        if (Here.SelfPlayerInfo() is { Hint: { Length: > 0 } hint })
            WindowManager.Instance.Prompt(hint == "200.010" ? Wording.Of("BET0034") : "");
        UpdateSelfBet(players);
        _OnUpdateTotalBetEvent.Raise(Here.SelfPlayerInfo()?.Bet.Sum() ?? 0);
        _OnPlayerData.Raise();
        _OnUpdateBetTipEvent.Raise();
    }

    public void UpdateSelfBet(Dictionary<string, object?>[] players)
    {
        // Reads the raw snapshot, in which a player's id is under playerUid. Without an entry of
        // his own, as for a spectator, nothing is raised.
        if (Array.Find(players, static player => player.Text("playerUid") == OwnId) is { } own)
            _OnUpdateBetEvent.Raise(own.List<int>("bet"));
    }

    public void UpdateRoomData(Dictionary<string, object?>? message)
    {
        // An action with no entry in the table is passed over silently. A new kind of push needs
        // only a handler and a line in Started.
        if (functions.TryGetValue(message.Text("action"), out var take))
            take(message!);
    }

    protected override void Started() =>
        functions = new()
        {
            ["newPlayer"] = ActionNewPlayer,
            ["spectatorCounts"] = ActionSpectatorCounts,
            ["removePlayer"] = ActionRemovePlayer,
            ["ready"] = ActionReady,
            ["cancelReady"] = ActionCancelReadyReady,
            ["bet"] = ActionBet,
            ["autoBet"] = ActionAutoBet,
            ["clearBet"] = ActionClearBet,
            ["reserve"] = ActionReserve,
            ["cancelReserve"] = ActionCancelReserve,
            ["jpBonus"] = ActionJpResult,
            ["tableStatus"] = ActionTableStatus,
            ["squeezedCard"] = ActionSqueezedCard,
        };

    static void Change<T>(ref T field, T value, SceneEvent<T> told)
    {
        // An equal value raises nothing, so repeated snapshots don't disturb the views.
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        // The field is assigned before the event goes out, so a listener that reads the property
        // gets the new value.
        told.Raise(field = value);
    }

    static PlayerInfo[] Seated(IEnumerable<Dictionary<string, object?>> players) =>
        ConversionTools.SetPlayerIndex(OwnId, [.. players.Select(static player => Read(player, "playerUid"))]);

    /// <summary>
    /// The id's key also tells where the data comes from: playerUid for a snapshot, uid for a push.
    /// Only a push can have its money held back. Fractions are cut off, so 12.9 becomes 12.
    /// </summary>
    static PlayerInfo Read(Dictionary<string, object?> player, string id)
    {
        // Who comes in the middle of a show doesn't give its end away.
        var isHeldBack = id == "uid" && player.Text("status") == $"{TableStatus.show}";
        return new PlayerInfo
        {
            PlayerID = player.Text(id),
            PlayerColor = player.Text("color"),
            Status = player.Text("status"),
            Gold = Math.Floor(player.Number(isHeldBack ? "oldGold" : "gold", 0)),
            Chip = Math.Floor(player.Number(isHeldBack ? "oldChip" : "chip", 0)),
            Bet = player.List<int>("bet"),
            Number = player.Int("number", 0),
            Avatar = player.Text("avatar"),
            AutoBet = player.Text("autoBet") == "Y",
            NickName = player.Text("nickname"),
            Hint = player.Text("hint"),
        };
    }

    void ActionNewPlayer(Dictionary<string, object?> push)
    {
        if (push.Map("playerInfo") is not { } info)
            return;
        var player = Read(info, "uid");
        player.Hint = "";
        // Whoever sat there before has left since the last snapshot.
        var others = Here._playerInfo.Where(other => other.PlayerID != player.PlayerID && other.Number != player.Number);
        // Drops both an older entry with the same uid and whoever has the same seat number, so
        // neither occurs twice. The seats on the screen are then worked out anew for the whole
        // list.
        Here._playerInfo = ConversionTools.SetPlayerIndex(OwnId, [.. others, player]);
        _OnPlayerInfo.Raise(player);
    }

    /// <summary>
    /// Only tells the number; SpectatorCounts keeps that of the last snapshot.
    /// </summary>
    void ActionSpectatorCounts(Dictionary<string, object?> push) => _OnSpectatorCounts.Raise(push.Int("value"));

    void ActionRemovePlayer(Dictionary<string, object?> push) => _OnRemovePlayer.Raise(push.Text("value"));

    void ActionReady(Dictionary<string, object?> push) => SetReady(push.Text("value"), true, _OnReady);

    void ActionCancelReadyReady(Dictionary<string, object?> push) => SetReady(push.Text("value"), false, _OnCancelReady);

    static void SetReady(string uid, bool isReady, StringEvent told)
    {
        // Cancelling puts the status back to bet, whatever it was before. The event is raised even
        // for a uid that isn't in the list.
        if (ConversionTools.GetPlayerData(uid) is { } player)
            (player.Ready, player.Status) = (isReady, $"{(isReady ? PlayerStatus.ready : PlayerStatus.bet)}");
        told.Raise(uid);
    }

    void ActionBet(Dictionary<string, object?> push)
    {
        if (push.Map("betInfo") is not { } bet)
            return;
        // Arrays that weren't sent stay null rather than empty, and the bet is then the single loc
        // and bet. PlayerBetController.WindowsBetChipUpdate tells the two forms apart by betArray.
        _OnBet.Raise(
            new BetInfo
            {
                PlayerID = bet.Text("uid"),
                loc = bet.Int("loc", 0),
                bet = bet.Int("bet", 0),
                locArray = bet.Has("locArray") ? bet.List<int>("locArray") : null,
                betArray = bet.Has("betArray") ? bet.List<int>("betArray") : null,
            }
        );
        // After _OnBet, so the chips are told before the money. A bet by hand also ends the
        // player's automatic mark.
        TakeBettor(push, isAutomatic: false);
    }

    void ActionAutoBet(Dictionary<string, object?> push)
    {
        var bet = push.Map("betInfo");
        // Both arrays must have something in them, or no bet is told. The automatic mark and the
        // money are handled either way.
        if (bet.List<int>("locArray") is { Length: > 0 } places && bet.List<int>("betArray") is { Length: > 0 } amounts)
            _OnBet.Raise(
                new BetInfo
                {
                    PlayerID = bet.Text("uid"),
                    locArray = places,
                    betArray = amounts,
                }
            );
        TakeBettor(push, isAutomatic: true);
    }

    void ActionClearBet(Dictionary<string, object?> push)
    {
        // The uid goes out first, then the money given back. The amounts in the player's Bet
        // aren't touched here.
        _OnClearBet.Raise(push.Text("value"));
        TakeMoney(push.Text("value"), push.Map("playerInfo"), _OnClearBetPlayer);
    }

    void ActionReserve(Dictionary<string, object?> push) => _OnReserve.Raise(push.Text("value"));

    void ActionCancelReserve(Dictionary<string, object?> push) => _OnCancelReserve.Raise(push.Text("value"));

    void ActionJpResult(Dictionary<string, object?> push) => _OnJpBonus.Raise(push.List<int>("value"));

    void ActionTableStatus(Dictionary<string, object?> push) => _OnTableStatus.Raise(push.Text("value"));

    /// <summary>
    /// Hands on the whole push, not just its value, so listeners pick out the keys themselves.
    /// </summary>
    void ActionSqueezedCard(Dictionary<string, object?> push) => _OnSqueezedCard.Raise(push);

    void TakeBettor(Dictionary<string, object?> push, bool isAutomatic)
    {
        var uid = push.Map("betInfo").Text("uid");
        ConversionTools.GetPlayerData(uid)?.AutoBet = isAutomatic;
        TakeMoney(uid, push.Map("playerInfo"), _OnPlayerInfo);
    }

    static void TakeMoney(string uid, Dictionary<string, object?>? money, PlayerInfoEvent told)
    {
        // Without money in the push, or with an unknown uid, nothing changes and no event is
        // raised. Otherwise both amounts are replaced, not added to, and a missing one counts as
        // 0.
        if (money is null || ConversionTools.GetPlayerData(uid) is not { } player)
            return;
        (player.Gold, player.Chip) = (Math.Floor(money.Number("gold", 0)), Math.Floor(money.Number("chip", 0)));
        told.Raise(player);
    }
}
