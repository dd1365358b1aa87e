/*
 * Turns loosely typed reply maps into a LambericGameResponse and hands it to whoever listens for a
 * play. SetDLLGameData stores the response and raises _OnPlay at once, while
 * SetServerMainGameResult only stores it, so Play has to be called afterwards. As long as the
 * component lives, the sub level in PlayerProxy is held at 0. LambericGameController offers the
 * same kind of event on an object of its own.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Reads the results, and starts their show.</summary>
public sealed class LambericGameProbability : Component
{
    /// <summary>So many of the largest chips may lie on one place.</summary>
    public int _GameBetMaxCount = 40;

    public readonly LambericGameResponseEvent _OnPlay = new();

    int tempSubLevel;

    public LambericGameResponse? GameResponse { get; set; } = new();

    /// <summary>
    /// Without a "result" or "prize" map the matching field keeps its default, so the caller still
    /// gets an object. Numbers that are missing are read as 0.
    /// </summary>
    public static LambericGameResponse SetGameResponse(Dictionary<string, object?> transmit)
    {
        var (main, response) = (transmit.Map("main"), new LambericGameResponse());
        if (main.Map("result") is { } result)
            response._ResultData = new()
            {
                cur_lamp = result.Int("cur_lamp", 0),
                cur_lamp_pos = result.Int("cur_lamp_pos", 0),
                free_lamp_times = result.Int("free_lamp_times", 0),
                free_lamp_count = result.Int("free_lamp_count", 0),
                special_type = result.Int("special_type", 0),
                hit_pos = result.List<int>("hit_pos"),
                free_lamp = ListsOf(result, "free_lamp"),
                free_lamp_pos = ListsOf(result, "free_lamp_pos"),
            };
        if (main.Map("prize") is { } prize)
            response._PrizeData = LambericPrizeData.Read(prize);
        return response;
    }

    public void SetDLLGameData(Dictionary<string, object?> transmit)
    {
        GameResponse = SetGameResponse(transmit);
        Play();
    }

    /// <summary>A reply without a result that can be shown leaves none: the last one must not be shown again.</summary>
    public void SetServerMainGameResult(Dictionary<string, object?> reply)
    {
        // Both cases return before GameResponse is assigned, so an earlier response stays in
        // place.
        if (reply.Map("spinData") is not { } spin || spin.Text("randType") == "dg")
            return;
        // FitsRing compares as uint: a lamp of -1 becomes 4294967295 and fails just like one past
        // the end. A single such lamp drops the whole response.
        GameResponse =
            spin.Map("transmit") is { } transmit && SetGameResponse(transmit) is var response && response.FitsRing(LambericSheet.Lamps)
                ? response
                : null;
    }

    public void Play()
    {
        if (GameResponse is { } response)
            _OnPlay.Raise(response);
    }

    public static void AutoSpin()
    {
        if (AutoSpiner.Instance.CurrentCount > 0)
            AutoSpiner.Instance.Stop();
    }

    /// <summary>The largest chip says how much may lie on each place, and in what the stakes are counted.</summary>
    public void BetPosInitialize(int[] betArray)
    {
        // With chips of 10, 50 and 100 and a count of 40, each place may take 4000 and GameBet
        // becomes 100. An empty array makes Max throw.
        var largest = betArray.Max();
        BetGameSelfBetController.Instance.GameBetPosLimit =
        [
            .. Enumerable.Repeat(largest * _GameBetMaxCount, BetMachine.Instance.BetModuleGameParameter.MainCount),
        ];
        LambericBetButtonController.Instance.GameBet = largest;
    }

    protected override void Created()
    {
        // Must be read before the next line writes 0, or Destroyed would have nothing to put back.
        tempSubLevel = PlayerProxy.Instance.BetGameSubLevel;
        PlayerProxy.Instance.BetGameSubLevel = 0;
    }

    protected override void Destroyed()
    {
        if (PlayerProxy.IsExist())
            PlayerProxy.Instance.BetGameSubLevel = tempSubLevel;
    }

    static List<int[]> ListsOf(Dictionary<string, object?> result, string key) =>
        [.. result.List<object>(key).Select(JsonValueCheck.Array<int>)];
}

public sealed class LambericGameController : MonoSingleton<LambericGameController>
{
    public readonly LambericGameResponseEvent _OnPlay = new();

    public required LambericWheelGameParameter GameParameter { get; init; }

    public void Play(LambericGameResponse response) => _OnPlay.Raise(response);
}
