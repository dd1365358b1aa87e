/// <summary>Collects free chips in the lobby, and shows how many times that was done and when the next are due.</summary>
public sealed class LobbyCollectCoin : Component
{
    const double Rest = 2;

    static readonly Dictionary<string, string> Refused = new()
    {
        ["029.001"] = "a028",
        ["029.002"] = "a027",
        ["029.003"] = "a0271",
    };

    public required RpcRequester _RpcRequester { get; init; }

    public ImageControl[] CollectBrightImage = [];

    public required Button _CollectBtn { get; init; }

    public SceneObject? _CollectChipStartPos;

    /// <summary>With the seconds until the next chips are due.</summary>
    public readonly IntEvent _CountDownTimer = new();

    /// <summary>Chips are due.</summary>
    public readonly SceneEvent CheckCollectVertification = new();

    public readonly DoubleEvent _GetBaseChip = new(),
        _GetTotlaChip = new();

    /// <summary>With the place from which the chips fly, and their amount.</summary>
    public readonly ObjectDoubleMoveEvent _CollectChip = new();

    double _baseChip,
        _totalChip;

    Ask Collect => field ??= new(_RpcRequester, "/api/chip/collect") { Refused = Refused, Refusing = Refusing.InPassing };

    /// <summary>Chips were collected since the scene began.</summary>
    public bool WaitTime { get; private set; }

    public int GetChipTotal { get; set; }

    public int GetChipTimes { get; set; }

    public int GetChipSec { get; set; }

    public bool CheckWaitTime() => GetChipSec != 0;

    public void CollectCoin()
    {
        _CollectBtn.Usable = false;
        Collect.Send(
            answered: reply =>
            {
                WaitTime = true;
                GetChipTotal = reply.Int("getChipTotal", GetChipTotal);
                (GetChipSec, GetChipTimes) = (reply.Whole("getChipSec"), reply.Whole("getChipTimes"));
                (_totalChip, _baseChip) = (reply.Amount("chipTotal"), reply.Amount("baseChip"));
                ShowUI();
                if (reply.Flag("useVipMonth"))
                    _GetBaseChip.Raise(_baseChip);
                else
                    ShowChipFly();
            },
            ended: () => Run(Wait.Seconds(Rest).Then(() => _CollectBtn.Usable = true))
        );
    }

    public void ShowUI() => ShowUI(0, GetChipTimes, GetChipSec);

    public void ShowUI(int total, int times, int seconds)
    {
        _CountDownTimer.Raise(seconds);
        for (var i = 0; i < CollectBrightImage.Length; i++)
            CollectBrightImage[i].Index = i < times ? 1 : 0;
        if (seconds < 1)
            CountDownTimeUp();
    }

    public void CountDownTimeUp() => CheckCollectVertification.Raise();

    public void ShowChipFly() => _CollectChip.Raise(_CollectChipStartPos!, _totalChip);

    public void ShowGetTotalChip() => _GetTotlaChip.Raise(_totalChip);

    /// <summary>Chips fall due whether the lobby is seen or not: nothing changes with it.</summary>
    public static void GameActive(bool isActive) { }
}
