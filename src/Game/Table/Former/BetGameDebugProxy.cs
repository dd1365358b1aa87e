/*
 * Sends two kinds of request through RpcRequester: whether the player is ready, and values that a
 * test server is to force. The public methods only choose a key and a payload; Ready and Debug
 * build the message and deal with the outcome. A missing answer to the first raises OnFail, while
 * the second shows the player just two refusals.
 */
using System.Globalization;
using BetGameModule;

/// <summary>A value that developers force at a test server.</summary>
public sealed class GameToolBetKey
{
    public string key = "",
        info = "";
}

public sealed class GameToolBetKeyEvent : SceneEvent<GameToolBetKey>;

/// <summary>The player's word that he is ready, and what developers ask of a test server.</summary>
public sealed class BetGameDebugProxy : TableCommand
{
    const int Seats = 6;

    /// <summary>The table has not heard whether he is ready.</summary>
    public readonly SceneEvent OnFail = new();

    public void GameReady() => Ready("ready");

    public void GameCancelReady() => Ready("cancelReady");

    public void GameDebugGame(Dictionary<string, object?> values) => Debug("game", values);

    /// <summary>
    /// Sends zeros alone, so no seat is marked; there are GamePlayerCount of them, or six without a
    /// controller.
    /// </summary>
    public void GameDebugJP() =>
        GameDebugJP(new int[BetGamePlayerController.IsExist() ? BetGamePlayerController.Instance.GamePlayerCount : Seats]);

    /// <summary>
    /// Index 2 becomes [0, 0, 1, 0, 0, 0]; one outside 0 to 5 sends nothing.
    /// </summary>
    public void GameDebugJP(int index)
    {
        if (index is >= 0 and < Seats)
            GameDebugJP([.. Enumerable.Range(0, Seats).Select(seat => seat == index ? 1 : 0)]);
    }

    public void GameDebugJP(int[] array) => Debug("jp", array);

    public void GameDebugClear() => Debug("clear", "1");

    public void GameDeug(GameToolBetKey info) => Debug(info.key, info.info);

    public void JPSwitch(bool on)
    {
        if (on)
            GameDebugJP();
        else
            GameDebugClear();
    }

    public void JPWimSet(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var seat))
            GameDebugJP(seat);
    }

    /// <summary>An older room knows best where it stands.</summary>
    static string Status => RoomProxy.IsExist() ? RoomProxy.Instance.Status : Singles.Find<IRoom>()?.Status ?? "";

    void Ready(string action)
    {
        // Set by the reply handler and read in the last callback, which has to run after it, or
        // OnFail would be raised despite an answer.
        var isHeard = false;
        Request(
            RpcRequester,
            "ready",
            new() { ["tableStatus"] = Status, ["action"] = action },
            _ => isHeard = true,
            static _ => { },
            () =>
            {
                if (!isHeard)
                    OnFail.Raise();
            }
        );
    }

    void Debug(string key, object value) =>
        Request(
            RpcRequester,
            "debug",
            new() { [key] = value },
            static _ => { },
            static error =>
            {
                // Codes that begin with 034. end in this branch, so those other than 034.004 show
                // nothing.
                if (error.Code.StartsWith("034.", StringComparison.Ordinal))
                {
                    if (error.Code == "034.004")
                        Refusals.Prompt("a036");
                }
                else if (error.Code == "027.001")
                    WindowManager.Instance.Alert(Wording.Format("a023", error.errorData.Int("lvThreshold")));
            }
        );
}
