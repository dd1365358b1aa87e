/*
 * Sends the "entry" request for the player's seat and spreads the answer over the table, the
 * player and the limits of his bets. Table.IsEntryReady is the signal that BetGameGetTableInfo
 * waits for before it asks for a snapshot. It goes down before sending and up once the answer is
 * taken over; a refusal raises OnRefused and doesn't set it.
 */
namespace BetGameModule;

/// <summary>Announces the player at the table, and learns what may be bet there.</summary>
public sealed class BetGameEntry : TableCommand
{
    public readonly IntArrEvent gameBetList = new();
    public readonly IntEvent gameBetMini = new();

    /// <summary>With the whole answer.</summary>
    public readonly DictionaryEvent OnGameEntry = new();

    /// <summary>The table did not let the player in.</summary>
    public readonly SceneEvent OnRefused = new();

    public void GameBetEntry()
    {
        if (IsBusy)
            return;
        Table.IsEntryReady = false;
        var seat = Player._PlayerMachineInfo;
        Send(
            "entry",
            new()
            {
                ["type"] = Player.Type,
                ["gameId"] = seat.GameId,
                ["tableNumber"] = seat.Number,
            },
            Take,
            failed: OnRefused.Raise,
            isEntry: true
        );
    }

    void Take(Dictionary<string, object?> reply)
    {
        if (reply.Has("topic"))
            Table.Topic = reply.Text("topic");
        if (reply.Has("chatTopic"))
            Table.ChatTopic = reply.Text("chatTopic");
        if (reply.Has("gameBetList"))
            gameBetList.Raise(reply.List<int>("gameBetList"));
        // An answer that is silent about it counts as "Y".
        Player._PlayerMachineInfo.canBeHold = reply.ContainsKey("canBeHold") ? reply.Text("canBeHold") : "Y";
        var own = BetGameSelfBetController.Instance;
        own.TakeLimits(reply);
        // 0 or less leaves TotalMinValue as it stands after TakeLimits.
        if (reply.Int("minBetForPlay") is > 0 and var least)
        {
            gameBetMini.Raise(least);
            own.TotalMinValue = least;
        }

        OnGameEntry.Raise(reply);
        // Comes last, so that the listeners of OnGameEntry are called before the snapshot is asked
        // for.
        Table.IsEntryReady = true;
    }
}
