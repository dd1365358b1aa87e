/*
 * Sorts the pushes of the table by their "action" word and hands each to the one handler that the
 * map built in the constructor holds for it. Handlers either change the seats in
 * BetGamePlayerController and the table in BetGameTableProxy, or raise one of the events here for
 * whoever listens. Bets and cleared bets do both, and skip the player's own id, since his stakes
 * are kept by the answers to what he sends. Nothing of a round is stored here, so pushes take
 * effect in the order in which they come.
 */
namespace BetGameModule;

/// <summary>
/// Takes what the table tells of its players and itself. The player's own stakes come with the answers to his bets.
/// </summary>
public sealed class BetGameTableDataBaseProxy : Component
{
    public readonly StringEvent ChangeTableStatus = new();
    public readonly BetChipPlayerInfoEvent OnBet = new();
    public readonly StringEvent OnClearBet = new();

    /// <summary>What each seat gets of a jackpot.</summary>
    public readonly IntArrEvent OnJpBonus = new();

    /// <summary>What another player does with the cards.</summary>
    public readonly DictionaryEvent OnSqueezedCard = new();

    readonly Dictionary<string, Action<Dictionary<string, object?>>> functions;

    /// <summary>
    /// Filled here and not at the field, because a field initializer cannot refer to instance
    /// methods such as ActionBet.
    /// </summary>
    public BetGameTableDataBaseProxy() =>
        functions = new()
        {
            ["newPlayer"] = ActionNewPlayer,
            ["spectatorCounts"] = ActionSpectatorCounts,
            ["removePlayer"] = ActionRemovePlayer,
            ["ready"] = ActionReady,
            ["cancelReady"] = ActionCancelReadyReady,
            ["bet"] = push => ActionBet(push, isAutomatic: false),
            ["autoBet"] = push => ActionBet(push, isAutomatic: true),
            ["clearBet"] = ActionClearBet,
            ["reserve"] = ActionReserve,
            ["cancelReserve"] = ActionCancelReserve,
            ["jpBonus"] = ActionJpResult,
            ["tableStatus"] = ActionTableStatus,
            ["squeezedCard"] = ActionSqueezedCard,
        };

    static BetGamePlayerController Seats => BetGamePlayerController.Instance;

    public void UpdateRoomData(Dictionary<string, object?>? push)
    {
        // The word must match a key exactly, case included; a push with an unknown action is
        // dropped without a sound.
        if (functions.TryGetValue(push.Text("action"), out var take))
            take(push!);
    }

    static void ActionNewPlayer(Dictionary<string, object?> push)
    {
        if (push.Map("playerInfo") is { } player)
            Seats.AddPlayer(PlayerData.Read(player, id: "uid"));
    }

    static void ActionSpectatorCounts(Dictionary<string, object?> push) => BetGameTableProxy.Instance.SpectatorCounts = push.Int("value");

    static void ActionRemovePlayer(Dictionary<string, object?> push) => Seats.RemovePlayer(push.Text("value"));

    static void ActionReady(Dictionary<string, object?> push) => Seats.ChangePlayerStatusReady(push.Text("value"));

    /// <summary>Not the mark alone: with his next bet it would be back.</summary>
    static void ActionCancelReadyReady(Dictionary<string, object?> push) => Seats.ResetPlayerStatus(push.Text("value"));

    void ActionBet(Dictionary<string, object?> push, bool isAutomatic)
    {
        var bet = push.Map("betInfo");
        var uid = bet.Text("uid");
        if (uid == PlayerProxy.Instance.Id || Seats.GetBetGamePlayerItem(uid) is not { } seat)
            return;
        // Set before the bet is checked, so the seat's mark changes even when the stakes below are
        // thrown away.
        seat.AutoBet = isAutomatic;
        // One bet may come as lists or as a single pair: locArray [0, 3] with betArray [50, 100]
        // puts 50 on place 0 and 100 on place 3, while loc 2 with bet 50 becomes two lists of one.
        int[] spots = bet.Has("locArray") ? bet.List<int>("locArray") : [bet.Int("loc")];
        double[] amounts = bet.Has("betArray") ? bet.List<double>("betArray") : [bet.Number("bet")];
        // Zip would quietly cut the longer list, so unequal lengths drop the whole bet, as does a
        // single place of -1.
        if (spots.Length != amounts.Length || spots.Contains(-1))
            return;
        // Comes before the event, so that listeners already find the new balance.
        TakeMoney(uid, push.Map("playerInfo"));
        OnBet.Raise(
            new BetChipPlayerInfo
            {
                PlayerId = uid,
                BetChipList = [.. spots.Zip(amounts, static (spot, amount) => new BetChip { Index = spot, Value = amount })],
            }
        );
    }

    void ActionClearBet(Dictionary<string, object?> push)
    {
        var uid = push.Text("value");
        if (uid == PlayerProxy.Instance.Id)
            return;
        // Raised even when the id has no seat; only the steps after it need one.
        OnClearBet.Raise(uid);
        // With them he has ended the bets that were made by themselves.
        Seats.GetBetGamePlayerItem(uid)?.AutoBet = false;
        TakeMoney(uid, push.Map("playerInfo"));
    }

    static void ActionReserve(Dictionary<string, object?> push) => Seats.ChangePlayerStatusReserve(push.Text("value"));

    static void ActionCancelReserve(Dictionary<string, object?> push) =>
        Seats.GetBetGamePlayerItem(push.Text("value"))?.Status = PlayerStatus.Back;

    /// <summary>
    /// Cuts fractions and caps large shares: 12.9 becomes 12, and 3,000,000,000 becomes
    /// 2,147,483,647.
    /// </summary>
    void ActionJpResult(Dictionary<string, object?> push) =>
        OnJpBonus.Raise([.. push.List<double>("value").Select(static share => (int)Math.Min(share, int.MaxValue))]);

    void ActionSqueezedCard(Dictionary<string, object?> push) => OnSqueezedCard.Raise(push.Map("value")!);

    void ActionTableStatus(Dictionary<string, object?> push)
    {
        // "settle" is held back from the listeners; other words pass on unchanged.
        if (push.Text("value") is not "settle" and var status)
            ChangeTableStatus.Raise(status);
    }

    static void TakeMoney(string uid, Dictionary<string, object?>? money)
    {
        // Without money in the push, or a seated player to give it to, the balance stays as it
        // was.
        if (money is null || Seats.GetBetGamePlayerItem(uid)?.playerData is not { } player)
            return;
        (player.Gold, player.Chip) = (Math.Floor(money.Number("gold", 0)), Math.Floor(money.Number("chip", 0)));
        Seats.UpdatePlayerData(player);
    }
}
