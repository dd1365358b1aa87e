/*
 * Builds a page of buttons that send requests to a table's server, and one label that shows what
 * came back last. The requests go through a GameServerProxy of the page's own, while the jackpot
 * orders go through a BetGameDebugProxy with the caller's requester. Answers return as events, and
 * an error code also passes through a GameServerRequest, which puts it into words. Fill sets the
 * token and ties the events to the label before it makes the buttons.
 */
using static PlayerTools;

/// <summary>Speaks to an older table's server form by form, beside the game that is played there.</summary>
public static class TableServerTools
{
    /// <summary>What went wrong, in a developer's words. All else is shown as its code.</summary>
    static readonly RequestParameter Codes = new()
    {
        requestMessage =
        [
            new("400", "No answer", nameof(GameServerRequest.NotNetwork)),
            new("401", "This key opens nothing", nameof(GameServerRequest.GameTokenError)),
            new("404", "Only a server with tools knows such forms", nameof(GameServerRequest.HttpNotFound)),
            new("408", "Too late", nameof(GameServerRequest.RequsetTimeOut)),
            new("500", "The server has failed", nameof(GameServerRequest.HttpInternalServerError)),
        ],
    };

    public static void Fill(SceneObject page, RpcRequester requester)
    {
        const float Column = 270;
        var orders = page.Add(new BetGameDebugProxy { RpcRequester = requester });
        // Read once, as the page is filled: a _ZelkToken that changes afterwards does not reach
        // this string.
        BetGameProxy.Instance.GameToken = $"Bearer {SystemProxy.Instance._ZelkToken}";
        var line = page.Add(new GameServerProxy { PlatformUrl = ServerTools.PlatformUrl });
        var words = page.Add(new GameServerRequest { requestParameter = Codes });
        var said = ServerTools.Answer(page.Child("Said").At(1.5f * Column, -20, 250, 230));
        // All four write to the one label, so a reply replaces what stood there, whichever request
        // it answers.
        foreach (var told in (DictionaryEvent[])[line._OnGetTableInfo, line._OnGetResut, line._OnGetTableHistory, line._OnGetTableBetValue])
            told.To(said, static (label, reply) => label.Text = JsonText.Write(reply));
        line._OnReady.To(said, static label => label.Text = "ready");
        line._OnTableExit.To(said, static label => label.Text = "exit");
        line._OnGameServerError.To(said, static (label, code) => label.Text = code);
        // Stands after the handler that writes the bare code: the message goes to the same label,
        // and the number could otherwise overwrite it.
        line._OnGameServerError.To(words, static (w, code) => w.GameRequestCode(code));
        words._OnMessage.To(said, static (label, text) => label.Text = text);

        (string Name, Action Ask)[] calls =
        [
            ("entry", line.GameEntry),
            ("getTableInfo", line.GameGetTableInfo),
            ("getResult", line.GameGetResut),
            ("getTableHistory", line.GameGetTableHistory),
            ("ready", line.GameReady),
            ("bet", () => line.GameBet(new() { betValue = Chip })),
            ("autoBet", () => line.GameAutoBet(new() { locArray = [0, 1], betArray = [Chip, Chip] })),
            ("clearBet", line.GameClearBet),
            ("reserveSeat", line.GameReserveSeat),
            ("cancelReserve", line.GameCancelReserve),
            ("jpShare", line.JPShare),
            ("debug: jp", line.GameDebug),
            ("debug: game", () => line.ServerBackDoor(new Dictionary<string, object?>())),
            ("broadcastMsg", () => line.BaccaratSynchronize(new() { ["hello"] = true })),
            ("heartbeat/do", line.HeartbeatDo),
        ];
        // Five to a column: place 7, clearBet, has 7 / 5 = 1 in whole numbers, so x = (1 - 1.5) *
        // 270 = -135, in row 7 % 5 = 2. Fifteen calls fill three columns, and the fourth, at x =
        // 405, holds the label and the controls below.
        foreach (var (place, (name, ask)) in calls.Index())
            Press(page, name, place == 0 ? Tone.Green : Tone.Blue, (place / 5 - 1.5f) * Column, place % 5, ask);
        Press(page, "table/exit", Tone.Red, 1.5f * Column, 0, line.TableExit);
        // In the next round the seat of that number wins it, or any.
        var seat = "0";
        Number(page, "tools.jackpotSeat", 1.5f * Column, 4, 1, text => seat = text);
        // The seat is read at the press, so the order takes what was typed last, or 0 before that.
        page.Button("🏆", Tone.Gold, 1.5f * Column - 64, -236, 100, 40, 20).OnClick.To(() => orders.JPWimSet(seat));
        page.Switch(1.5f * Column + 64, -236).OnChange.To(orders, static (o, isOn) => o.JPSwitch(isOn));
    }

    /// <summary>The smallest of the room.</summary>
    static int Chip => (int)BetGameModule.BetGameSelfProxy.Instance.GameBetList.FirstOrDefault();
}
