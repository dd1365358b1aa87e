/*
 * Posts forms to an older game server and to the platform, and raises the replies as events. Most
 * calls wait in InTurn until IsDone is true; Post lowers it, and the end of the transfer raises it
 * again. As it starts out false, GameEntry posts directly and so sets the queue going, after
 * Started has filled in the address. Each reply that is read also renews the token for the next
 * call: one for the game, another for the platform. GameServerRequest separately looks up the
 * words for a code.
 */
using System.Globalization;
using System.Reflection;
using BetModule;

/// <summary>The older way to a table's server: one form after the other, once the entry has been answered.</summary>
public sealed class GameServerProxy : FormClient<GameServerProxy>
{
    /// <summary>
    /// Good is compared with the code inside the reply, not with the transfer's status. The other
    /// two stand in where a failed transfer brought no status.
    /// </summary>
    const string Good = "200",
        NoAnswer = "400",
        TooLate = "408";

    /// <summary>For developers: where tables are left, with its last slash.</summary>
    public string PlatformUrl = "";

    public readonly DictionaryEvent _OnGetTableInfo = new(),
        _OnGetResut = new(),
        _OnGetTableHistory = new(),
        _OnGetTableBetValue = new();
    public readonly SceneEvent _OnTableExit = new(),
        _OnReady = new();

    /// <summary>With the server's code, or with that of the transfer.</summary>
    public readonly StringEvent _OnGameServerError = new();

    public string url { get; private set; } = "";

    /// <summary>
    /// Comes from the header of each reply that is read, first from that of the entry, and goes out
    /// with the next game form.
    /// </summary>
    public string GameToken { get; private set; } = "";

    /// <summary>Nothing is on its way, so that the next may go.</summary>
    public bool IsDone { get; private set; }

    static BetGameProxy Table => BetGameProxy.Instance;

    static Dictionary<string, string> Place =>
        new()
        {
            ["gameId"] = Table.GameTableID,
            ["room"] = Text(Table.GameRoomID),
            ["tableNumber"] = Text(Table.GameNumberID),
        };

    /// <summary>
    /// Uses the table's token because the game's own arrives with this reply. Waiting in turn would
    /// hold it back, since IsDone is still false before the first post.
    /// </summary>
    public void GameEntry() => Post(Form(url, "/api/game/entry", Table.GameToken, Place), reply =>
        {
            (RoomProxy.Instance.Topic, RoomProxy.Instance.ChatTopic) = (reply.Text("topic"), reply.Text("chatTopic"));
            _OnGetTableBetValue.Raise(reply);
        });

    public void GameGetTableInfo() => Ask("getTableInfo", take: _OnGetTableInfo.Raise);

    public void GameGetResut() => Ask("getResult", take: _OnGetResut.Raise);

    public void GameGetTableHistory() => Ask("getTableHistory", take: _OnGetTableHistory.Raise);

    public void GameBet(BetInfo bet)
    {
        var form = new Dictionary<string, string>();
        // A single place and a list are added independently. Place 3 with value 50 gives loc=3 and
        // bet=50; with value 0 both fields stay out, and the form is sent all the same.
        if (bet.betValue > 0)
            (form["loc"], form["bet"]) = (Text(bet.loc), Text(bet.betValue));
        if (bet.locArray is { Length: > 0 })
            form["locArray"] = JsonText.Write(bet.locArray);
        if (bet.betArray is { Length: > 0 })
            form["betArray"] = JsonText.Write(bet.betValueArray);
        Ask("bet", form);
    }

    public void GameAutoBet(BetInfo bet) =>
        Ask("autoBet", new() { ["locArray"] = JsonText.Write(bet.locArray), ["betArray"] = JsonText.Write(bet.betArray) });

    public void GameClearBet() => Ask("clearBet");

    /// <summary>
    /// The event follows any reply that was read, even one whose code is a refusal, but not a
    /// failed transfer.
    /// </summary>
    public void GameReady() => Ask("ready", always: _OnReady.Raise);

    public void GameReserveSeat() => Ask("reserveSeat");

    public void GameCancelReserve() => Ask("cancelReserve");

    public void JPShare() => Ask("jpShare");

    /// <summary>For developers: the first seat wins a jackpot.</summary>
    public void GameDebug() => Ask("debug", new() { ["jp"] = "[1,0,0,0,0,0]" });

    public void ServerBackDoor(Dictionary<string, object?> values) => ServerBackDoor(JsonText.Write(values));

    /// <summary>
    /// Goes out at once, without waiting in turn, as BaccaratSynchronize does.
    /// </summary>
    public void ServerBackDoor(string text) => Post(Form(url, "/api/game/debug", GameToken, new() { ["game"] = text }));

    public void BaccaratSynchronize(Dictionary<string, object?> values) =>
        Post(Form(url, "/api/game/broadcastMsg", GameToken, new() { ["broadcastMsg"] = JsonText.Write(values) }));

    /// <summary>
    /// The place is read when the turn comes, not when the exit is asked for. The event is raised
    /// only for a reply with the good code.
    /// </summary>
    public void TableExit() => Run(InTurn(() => PostToPlatform("table/exit", Place, _OnTableExit.Raise)));

    public void HeartbeatDo() => Run(InTurn(() => PostToPlatform("heartbeat/do", [], static () => { })));

    protected override void Started() => url = PlayerProxy.Instance.GameEndPoint;

    static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The form is built inside the callback, after the wait, so it carries the token of the reply
    /// before it. Building it earlier would send an old one.
    /// </summary>
    void Ask(
        string path,
        Dictionary<string, string>? form = null,
        Action<Dictionary<string, object?>>? take = null,
        Action? always = null
    ) => Run(InTurn(() => Post(Form(url, $"/api/game/{path}", GameToken, form), take, always)));

    IEnumerator<Wait> InTurn(Action send)
    {
        // If two calls wait, the first lowers IsDone as it posts, so the second goes on waiting
        // until that transfer ends.
        yield return Wait.Until(() => IsDone);
        send();
    }

    void Post(HttpRequest request, Action<Dictionary<string, object?>>? take = null, Action? always = null) =>
        Post(request, take, transfer => GameToken = TokenIn(transfer, "gameToken"), always);

    /// <summary>
    /// The platform's token is kept in the table's proxy and not in GameToken, so the two servers
    /// do not overwrite each other's.
    /// </summary>
    void PostToPlatform(string path, Dictionary<string, string> form, Action done) =>
        Post(
            Form(PlatformUrl, path, Table.GameToken, form),
            _ => done(),
            static transfer => Table.GameToken = TokenIn(transfer, "zelkToken"),
            null
        );

    /// <summary>Whatever its end, the next may go.</summary>
    void Post(HttpRequest request, Action<Dictionary<string, object?>>? take, Action<HttpTransfer> keepToken, Action? always)
    {
        // Must come before Send, which may end at once: lowered afterwards, the flag would stay
        // down and block all that wait.
        IsDone = false;
        Send(request, transfer =>
        {
            // Raised before any of the returns below, so that a failure also lets the next call
            // go.
            IsDone = true;
            if (transfer.Error.Length > 0)
            {
                // Status 500 gives "500"; without a status, a timeout gives "408" and anything
                // else "400".
                _OnGameServerError.Raise(
                    transfer.Status > 0 ? Text(transfer.Status)
                    : transfer.Error == HttpTransfer.TimedOut ? TooLate
                    : NoAnswer
                );
                return;
            }

            // Without an error but with another status, such as 204, nothing is raised and the old
            // token stays.
            if (transfer.Status != Answered)
                return;
            var reply = Read(transfer);
            // The code has to be text: a number 200 in the reply does not match and is reported as
            // an empty code.
            if (reply.GetValueOrDefault("code") as string == Good)
                take?.Invoke(reply);
            else
                _OnGameServerError.Raise(reply.GetValueOrDefault("code") as string ?? "");
            // Reached after a refusal too, so that the next call has the newest token.
            keepToken(transfer);
            always?.Invoke();
        });
    }
}

/// <summary>What the player reads of a code.</summary>
/// <param name="Title">The name of the function that hears of the code.</param>
public sealed record RequestMessage(string Code, string Message, string Title = "");

/// <summary>The codes of the older servers that have words.</summary>
public sealed class RequestParameter
{
    public RequestMessage[] requestMessage { get; init; } = [];
}

/// <summary>Turns such codes into words. The functions are there for a game that wants to do something at a code; by themselves they do nothing.</summary>
public sealed partial class GameServerRequest : Component
{
    public required RequestParameter requestParameter { get; init; }

    public readonly StringEvent _OnMessage = new();

    public void GameRequestCode(string code)
    {
        // With several rows for one code the first counts; a code without a row is passed over
        // silently.
        if (Array.Find(requestParameter.requestMessage, row => row.Code == code) is not { } row)
            return;
        // Title is matched to the letter against the public static methods of this class. Where
        // none fits, the call is skipped and the message still goes out.
        typeof(GameServerRequest).GetMethod(row.Title, BindingFlags.Public | BindingFlags.Static)?.Invoke(null, [code]);
        _OnMessage.Raise(row.Message);
    }
}
