namespace BetGameModule;

/// <summary>After a win the player may stake all of it on a guess: twice as much, or nothing.</summary>
public sealed class LambericDoubleGamePlayer : Component
{
    /// <summary>The player takes his win. Whatever else he chooses is a guess.</summary>
    public const int Take = 2;

    public const int Small = 0,
        Big = 1;

    /// <summary>Seconds before it is shown what has come, before it is paid, and after a loss.</summary>
    public float _LoopTime = 2,
        _FinDelayTime = 0.3f,
        _DelayTime = 1;

    public readonly SceneEvent _OnInit = new(),
        _OnGetAPI = new(),
        _OnAPIDone = new(),
        _OnSmall = new(),
        _OnBig = new(),
        _OnChangeStatus = new(),
        _OnLose = new();

    /// <summary>What the player keeps of the play.</summary>
    public readonly DoubleEvent _OnScore = new();

    public readonly LambericGameResponseEvent _OnStop = new();

    readonly RoutineSlot _game;

    public LambericDoubleGamePlayer() => _game = new RoutineSlot(this);

    public int IsChoose { get; set; }

    public bool IsClick { get; set; }

    /// <summary>Nothing is staked yet.</summary>
    public bool IsAsking => _game.IsRunning && !IsClick;

    /// <summary>What has come was seen, and then what it brings.</summary>
    public bool IsShow { get; set; }

    public bool IsScore { get; set; }

    public bool IsAPIDone { get; set; }

    public int SelectItem { get; private set; }

    public bool IsWin { get; private set; }

    /// <summary>The server has not said what has come.</summary>
    public bool HasFailed { get; private set; }

    public void Play(LambericGameResponse response)
    {
        var win = response._PrizeData.total_win;
        if (AutoSpiner.Instance.CurrentCount < 1 && win > 0)
        {
            _game.Replace(Game(response, win));
            return;
        }

        _OnScore.Raise(win);
        _OnStop.Raise(response);
    }

    public void GetDoubleGameResult(int select)
    {
        SelectItem = select;
        switch (BetMachine.Instance._BetBackendType)
        {
            case BetBackendType.Server:
                _OnGetAPI.Raise();
                break;
            case BetBackendType.Dll:
                CheckDoubleGameResult(
                    BetRandEngineProxy.Instance.GetJsonString(
                        "Rand_GetDoubleGameResult",
                        JsonText.Write(new Dictionary<string, object?> { ["dg_mode"] = 0, ["du_rtp_rank"] = 0 })
                    )
                );
                break;
        }
    }

    public void CheckDoubleGameResult(string json) => Read(JsonText.ReadMap(json), "dg_result");

    public void ServerDoubleGameResult(Dictionary<string, object?> spinData) => Read(spinData, "result");

    /// <summary>Nothing will come any more. The player keeps what the server says that he has.</summary>
    public void Fail() => HasFailed = _game.IsRunning;

    void Read(Dictionary<string, object?>? result, string key)
    {
        if (!result.Has(key))
        {
            Fail();
            return;
        }

        (IsWin, IsAPIDone) = (result.Int(key) == 1, true);
    }

    IEnumerator<Wait> Game(LambericGameResponse response, double win)
    {
        _OnInit.Raise();
        IsAPIDone = IsClick = HasFailed = false;
        yield return Wait.Until(() => IsClick);
        if (IsChoose != Take)
        {
            IsShow = IsScore = false;
            yield return Wait.Until(() => IsAPIDone || HasFailed);
        }

        if (IsChoose == Take || !IsAPIDone)
        {
            _OnScore.Raise(win);
            _OnStop.Raise(response);
            yield break;
        }

        _OnAPIDone.Raise();
        yield return Wait.Seconds(_LoopTime);
        (SelectItem == Big == IsWin ? _OnBig : _OnSmall).Raise();
        yield return Wait.Until(() => IsShow);
        yield return Wait.Seconds(_FinDelayTime);
        _OnScore.Raise(IsWin ? win * 2 : 0);
        if (IsWin)
        {
            _OnChangeStatus.Raise();
            yield return Wait.Until(() => IsScore);
        }
        else
        {
            _OnLose.Raise();
            yield return Wait.Seconds(_DelayTime);
        }

        _OnStop.Raise(response);
    }
}
