/// <summary>What the lucky coins leave for the lobby.</summary>
public sealed class LuckyCoinData
{
    /// <summary>Chips that were won and not yet shown.</summary>
    public double Prize;

    public int CurrentPoint;
}

/// <summary>Collects free chips without a press, for who has nothing left to play with.</summary>
public sealed class LobbyLuckyCoinRequest : Component
{
    public required RpcRequester _rpcRequester { get; init; }

    public required SceneObject _CollectStartPos { get; init; }

    public readonly IntEvent _maxChipTotalEvent = new(),
        _chipTimesEvent = new(),
        _vip = new();

    /// <summary>With the seconds until the next chips are due.</summary>
    public readonly FloatEvent _chipSecEvent = new();

    public readonly ObjectDoubleMoveEvent _chipTotalEvent = new();

    /// <summary>With all chips of the player.</summary>
    public readonly FloatEvent _chip = new();

    public readonly SceneEvent _requestSuccess = new(),
        _requestFail = new();

    Ask Collect =>
        field ??= new(_rpcRequester, "lobby.collectChip")
        {
            Refusing = Refusing.NotAtAll,
            Mark = "----------------------lobby.collectChip ",
        };

    public void Request() =>
        Collect.Send(
            answered: reply =>
            {
                _maxChipTotalEvent.Raise(reply.Int("getChipTotal", 0));
                _chipSecEvent.Raise((float)reply.Number("getChipSec", 0));
                _chipTimesEvent.Raise(reply.Int("getChipTimes", 0));
                _chipTotalEvent.Raise(_CollectStartPos, reply.Number("chipTotal", 0));
                _vip.Raise(reply.Int("vip", 0));
                _chip.Raise((float)Math.Truncate(reply.Number("chip", 0)));
                _requestSuccess.Raise();
            },
            failed: _requestFail.Raise
        );
}

/// <summary>Counts collects towards the lucky coins, and shows in the lobby what was won with them.</summary>
public sealed class LobbyLuckyCoinManager : Component
{
    public readonly IntEvent _OnCurrentPoint = new();
    public readonly DoubleEvent _OnPrize = new();
    public readonly SceneEvent _OnInitialize = new(),
        _OnNotFull = new(),
        _OnPointFull = new();

    readonly LuckyCoinData _luckyCoinData = new();

    /// <summary>How many collects lead to the coins, these included.</summary>
    public int LimitPoint { get; set; }

    public double Prize
    {
        get => _luckyCoinData.Prize;
        set => _luckyCoinData.Prize = value;
    }

    public int CurrentPoint
    {
        get => _luckyCoinData.CurrentPoint;
        set
        {
            _luckyCoinData.CurrentPoint = value;
            _OnCurrentPoint.Raise(value);
        }
    }

    public void Initialize()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_luckyCoinData);
        _OnCurrentPoint.Raise(CurrentPoint);
        if (Prize > 0)
        {
            _OnPrize.Raise(Prize);
            Prize = 0;
            // A prize that was shown must not come again after a crash.
            PlayerPrefsUtility.SaveData(_luckyCoinData);
        }

        _OnInitialize.Raise();
    }

    public void PointCheck()
    {
        // Where no collects lead to the coins, there are always chips.
        if (LimitPoint < 1 || CurrentPoint + 1 < LimitPoint)
        {
            _OnNotFull.Raise();
            return;
        }

        CurrentPoint = LimitPoint - 1;
        // The coins go on from the record, and leave it as it was to whoever picks none.
        PlayerPrefsUtility.SaveData(_luckyCoinData);
        _OnPointFull.Raise();
    }

    /// <summary>The server has counted.</summary>
    public void AddPoint(int value) => CurrentPoint = value;

    public void ClearCurrentPoint() => CurrentPoint = 0;

    protected override void Destroyed() => PlayerPrefsUtility.SaveData(_luckyCoinData);
}
