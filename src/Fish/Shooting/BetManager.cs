/// <summary>Asks for the next or the last bet of the machine's list; the server's answer makes it so.</summary>
public sealed class BetManager : Component
{
    public readonly PlayerBetUpdateEvent _OnBetUpdate = new();
    public readonly SceneEvent _OnPowerBetUpdate = new();
    public readonly DictionaryEvent _OnRebateDataSet = new();

    readonly List<int> _betList = [];

    /// <summary>The bet that the player saw, and those that he has asked for since. On a slow line he presses on before the first is his.</summary>
    readonly List<int> _asked = [];

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    public void BetListSet(Dictionary<string, object?> resultDic)
    {
        if (!resultDic.Has("betList"))
            return;
        _betList.Clear();
        _betList.AddRange(resultDic.List<int>("betList"));
    }

    public void BetInit(int index, UseBetData data)
    {
        if (index == Machine.OwnerFortIndex)
            _asked.Clear();
        _OnBetUpdate.Raise(index, data);
    }

    /// <summary>The first bet comes from the server: it need not be told.</summary>
    public void BetInitToServer(int index, UseBetData data) { }

    public void BetValueChange(int index, UseBetData data, int isAdd)
    {
        if (_betList.Count == 0)
            return;
        var known = _asked.IndexOf(data.betValue);
        _asked.RemoveRange(0, known < 0 ? _asked.Count : known);
        if (known < 0)
            _asked.Add(data.betValue);
        var last = new UseBetData { betValue = _asked[^1] };
        _asked.Add((isAdd > 0 ? BetIncrease(last) : BetDecrease(last)).betValue);
        var body = Machine.BodyOf(index, isNamed: false);
        body["bet"] = _asked[^1];
        SocketIOManager.Instance.SendData("change_bet", body);
    }

    /// <summary>After the last comes the first again.</summary>
    public UseBetData BetIncrease(UseBetData originData)
    {
        var i = _betList.IndexOf(originData.betValue);
        return new() { betValue = _betList[i < _betList.Count - 1 ? i + 1 : 0] };
    }

    public UseBetData BetDecrease(UseBetData originData)
    {
        var i = _betList.IndexOf(originData.betValue);
        return new() { betValue = _betList[i >= 1 ? i - 1 : _betList.Count - 1] };
    }

    /// <summary>Any seat's bet has changed.</summary>
    public void ReceiveBetUpdate(Dictionary<string, object?> resultDic)
    {
        var seat = FishMachineSeatNumberConvert.SeatIn(resultDic);
        if (Machine.GetPlayInfoByIndex(seat)?.betData is not { } own)
            return;
        var bet = new UseBetData
        {
            betLevel = own.betLevel,
            betValue = own.betValue,
            powerCannonBet = own.powerCannonBet,
        };
        resultDic.Take("betLevel", ref bet.betLevel);
        resultDic.Take("bet", ref bet.betValue);
        resultDic.Take("betWeights", ref bet.powerCannonBet);
        _OnBetUpdate.Raise(seat, bet);
        _OnPowerBetUpdate.Raise();
        if (seat == Machine.OwnerFortIndex && resultDic.Map("rebateInfo") is { } rebate)
            _OnRebateDataSet.Raise(rebate);
    }

    public void UpdateBetView()
    {
        if (Machine.OwnerPlayInfo?.betData is not { } own)
            return;
        _OnBetUpdate.Raise(Machine.OwnerFortIndex, new() { betLevel = own.betLevel, betValue = own.betValue });
        _OnPowerBetUpdate.Raise();
    }
}

/// <summary>Tells that its object has come into view.</summary>
public sealed class ChangeControlManager : Component
{
    public readonly SceneEvent _OnChangeScene = new();

    protected override void Shown() => _OnChangeScene.Raise();
}
