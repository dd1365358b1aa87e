/*
 * Brings the answers of an older table's server to the scene as events. The entry and snapshot
 * components pass on what an existing command reports, while the others send requests of their own
 * through TableCommand. They meet in RoomProxy: a reply to the entry raises RequestIsEntry, on
 * which the fetching of a round's result waits, and WebRequestIsDone, on which the seat commands
 * wait. Refusal callbacks return a flag besides showing words, so a change to a code has to look
 * at both.
 */
using BetGameModule;

/// <summary>The way to an older table. The newer command asks; here is what its answer means for the room.</summary>
public sealed class GameBetEntryProxy : Component
{
    public readonly DictionaryEvent _OnGameEntry = new();

    /// <summary>With the least that may be bet.</summary>
    public readonly IntEvent _OnGameBetMini = new();

    public required BetGameEntry Command { get; init; }

    public void GameBetEntry() => Command.GameBetEntry();

    protected override void Created() => Command.OnGameEntry.Add(Take);

    void Take(Dictionary<string, object?> reply)
    {
        var room = RoomProxy.Instance;
        // Both flags go up before the events below are raised, so that listeners already find the
        // room entered.
        room.WebRequestIsDone = room.RequestIsEntry = true;
        // A reply without the key leaves the earlier topic as it is; the chat topic follows the
        // same rule.
        if (reply.Has("topic"))
            room.Topic = reply.Text("topic");
        if (reply.Has("chatTopic"))
            room.ChatTopic = reply.Text("chatTopic");
        // Zero or less raises nothing. It comes before the entry event, whose listeners can thus
        // count on the minimum having been told.
        if (reply.Int("minBetForPlay") is > 0 and var least)
            _OnGameBetMini.Raise(least);
        _OnGameEntry.Raise(reply);
    }
}

/// <summary>Hands every snapshot of the table on as it is.</summary>
public sealed class GameBetGetTableInfoProxy : Component
{
    public readonly DictionaryEvent _OnGetTableInfo = new();

    public required BetGameGetTableInfo Command { get; init; }

    public bool WaitWebRequestIsDoen => !Command.IsBusy;

    public void GameBetGetTableInfo() => Command.GetTableInfo();

    /// <summary>
    /// The event's own Raise is the listener, so the reply goes through without a look inside.
    /// </summary>
    protected override void Created() => Command.OnGetTableInfo.Add(_OnGetTableInfo.Raise);
}

/// <summary>Fetches what a round has brought: when it is shown, and once more when it is paid.</summary>
public sealed class GameBetGetResultProxy : TableCommand
{
    public readonly SceneEvent _OnStart = new(),
        _OnCelebrateStart = new();
    public readonly DictionaryEvent _OnResult = new(),
        _OnPlayerTopBetEvent = new(),
        _OnCelebrateSResult = new();
    public readonly StringArrayEvent _OnMarqueeEvent = new();

    /// <summary>
    /// First asks and repeats share this slot, so that a new ask takes the place of one that still
    /// waits.
    /// </summary>
    readonly RoutineSlot _wait;

    public GameBetGetResultProxy() => _wait = new RoutineSlot(this);

    public bool WaitWebRequestIsDoen => !IsBusy;

    public void GameBetGetResult() => _wait.Replace(Ask(0));

    /// <summary>
    /// Unlike GameBetGetResult this sends at once, without waiting for the entry or for an idle
    /// line, and it has no callback that would ask again.
    /// </summary>
    public void GameCelebrateResult()
    {
        _OnCelebrateStart.Raise();
        Send(
            "getResult",
            [],
            reply =>
            {
                _OnCelebrateSResult.Raise(reply);
                BetGameProxy.Instance.ListBigWinPlayer = [.. reply.List<string>("bigWinPlayer")];
                _OnMarqueeEvent.Raise(reply.List<string>("marquee"));
            },
            static error =>
            {
                if (error.Code == "259.002")
                    WindowManager.Instance.Alert(error.Message);
                // False for these two codes, true for the rest: 259.002 gives both the alert and
                // true.
                return error.Code is not ("200.007" or "200.008");
            }
        );
    }

    /// <summary>Where the line fails it is asked again, as long as the round is shown.</summary>
    IEnumerator<Wait> Ask(double delay)
    {
        yield return Wait.RealSeconds(delay);
        // Both are needed: the player has come in, and this command's previous request has ended.
        yield return Wait.Until(() => RoomProxy.Instance.RequestIsEntry && WaitWebRequestIsDoen);
        _OnStart.Raise();
        // Read after the waits, so each repeat is measured against the status at its own sending.
        var (status, isRefused) = (RoomProxy.Instance.Status, false);
        Send(
            "getResult",
            [],
            reply =>
            {
                _OnResult.Raise(reply);
                _OnPlayerTopBetEvent.Raise(reply);
                _OnMarqueeEvent.Raise(reply.List<string>("marquee"));
            },
            error =>
            {
                // Remembered for the last callback, which is not told why the request ended.
                isRefused = true;
                if (error.Code == "259.002")
                    WindowManager.Instance.Alert(error.Message);
                return error.Code is "259.001" or "259.002";
            },
            () =>
            {
                // A refusal is final. Otherwise the same request goes out again after one real
                // second, but not if the table's status has changed since it was sent.
                if (!isRefused && RoomProxy.Instance.Status == status)
                    _wait.Replace(Ask(1));
            }
        );
    }
}

/// <summary>Takes part in the next round.</summary>
public sealed class GameBetJoinProxy : TableCommand
{
    public readonly SceneEvent _OnJoin = new();

    public void GameBetJoin() =>
        Send(
            "join",
            [],
            _ => _OnJoin.Raise(),
            static error =>
            {
                // Just this code gets words here and true; any other returns false and shows
                // nothing.
                if (error.Code != "254.004")
                    return false;
                WindowManager.Instance.Alert(Wording.Of("BET0001"));
                return true;
            }
        );
}

/// <summary>Lets the others at the table have their parts of a jackpot.</summary>
public sealed class GameBetJpShareProxy : TableCommand
{
    public readonly SceneEvent _OnJpShare = new();

    public void GameBetJpShare() => Send("jpShare", [], _ => _OnJpShare.Raise(), static _ => true);
}

/// <summary>Asks about the player's seat, one thing at a time and not before he has come in.</summary>
public abstract class SeatCommand : TableCommand
{
    readonly RoutineSlot _wait;

    protected SeatCommand() => _wait = new RoutineSlot(this);

    /// <summary>Off: it is asked at once.</summary>
    public bool WaitWebRequestIsDoen { get; set; } = true;

    /// <summary>
    /// Sends the path once the room allows it and raises the given event on a good reply; a new ask
    /// replaces one that still waits in the slot.
    /// </summary>
    protected void Ask(string path, SceneEvent told, Func<ErrorInfo, bool>? refused = null)
    {
        // With waiting on, the flag is lowered and the routine holds until something raises it, as
        // the entry's reply does. With waiting off it is raised at once.
        RoomProxy.Instance.WebRequestIsDone = !WaitWebRequestIsDoen;
        _wait.Replace(Later());

        IEnumerator<Wait> Later()
        {
            // The property is read at each check, so switching it off also frees an ask that
            // already waits.
            yield return Wait.Until(() => !WaitWebRequestIsDoen || RoomProxy.Instance.WebRequestIsDone);
            Send(
                path,
                [],
                _ =>
                {
                    if (WaitWebRequestIsDoen)
                        RoomProxy.Instance.WebRequestIsDone = true;
                    told.Raise();
                },
                refused
            );
        }
    }
}

public sealed class GameBetReserveSeatProxy : SeatCommand
{
    public readonly SceneEvent _OnReserveSeat = new();

    /// <summary>
    /// Two codes return false without a prompt. 027.001 is worded here with the level from the
    /// error's data, and the others show the server's own message.
    /// </summary>
    public void GameBetReserveSeat() => Ask("reserveSeat", _OnReserveSeat, static error =>
        {
            if (error.Code is "200.007" or "200.008")
                return false;
            WindowManager.Instance.Prompt(
                error.Code == "027.001" ? Wording.Format("a023", error.errorData.Int("lvThreshold")) : error.Message
            );
            return true;
        });
}

public sealed class GameBetCancelReserveProxy : SeatCommand
{
    public readonly SceneEvent _OnCancelReserve = new();

    public void GameBetCancelReserve() => Ask("cancelReserve", _OnCancelReserve);
}
