using Zelk.Sheets;

namespace SlotModule;

/// <summary>Lights the coins one by one and sends what each pays to the win. In a full window all but the jackpots are paid twice.</summary>
public class HoldSpinPay : SpinStep
{
    /// <summary>So long is a coin lit.</summary>
    const float LightTime = 0.34f;

    readonly Hold _totalWin = new(),
        _light = new();

    bool _isFirst;

    public WinShow Show { get; set; } = null!;

    /// <summary>Every cell holds a coin; the notice ends after <see cref="_IsAllBonusWinWaitSec"/>.</summary>
    public readonly SceneEvent _AllBonusWin = new(),
        _AllBonusWinStop = new();

    /// <summary>One of the server's cells is lit; one that is paid twice, when it is for the second time.</summary>
    public readonly IntEvent _OnLightStart = new();

    /// <summary>The first of them is about to be counted.</summary>
    public readonly SceneEvent _OnScoreInit = new();

    /// <summary>With the machine's cell, and what it pays.</summary>
    public readonly IntDoubleEvent _OnScorePlay = new();

    /// <summary>One of the three largest jackpots is among what was won.</summary>
    public readonly SceneEvent _OnTotalWinJP = new();

    /// <summary>All coins have been paid: with their sum. The spin goes on with <see cref="IsTotalWinEffectStopState"/>.</summary>
    public readonly DoubleEvent _OnTotalWinStart = new();

    public float _IsAllBonusWinWaitSec;

    /// <summary>The kinds that are lit like a coin with chips, and again in a full window.</summary>
    public int[] RollType { get; set; } = [CoinSheet.Chips];

    /// <summary>How many times as fast one coin follows the other.</summary>
    public float _LightSpeed = 1;

    static HoldSpinData Data => HoldSpinData.Instance;

    public void IsTotalWinEffectStopState(bool state = true) => _totalWin.Close(waits: !state);

    /// <summary>The coin that is lit now has been seen long enough.</summary>
    public void IsExplodEffectStopState(bool state = true) => _light.Close(waits: !state);

    /// <summary>Counts what one of the server's cells pays.</summary>
    public void ScorePlay(int index)
    {
        if (_isFirst)
            _OnScoreInit.Raise();
        _isFirst = false;
        var cell = ReelTool.Transportation(index);
        _OnScorePlay.Raise(cell, Data.At(cell).Prize);
    }

    /// <summary>Pays the coins that lie there. Before a full window's first, the player reads that they count twice.</summary>
    public void Player(SlotModule_SlotsResponse Response)
    {
        if (Data.IsFull)
            Run(Announce(Response));
        else
            Play(Response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Data.CoinCount > 0 ? Pay(response) : null;

    IEnumerator<Wait> Announce(SlotModule_SlotsResponse response)
    {
        _AllBonusWin.Raise();
        yield return Pause(_IsAllBonusWinWaitSec, atLeast: 0.9);
        _AllBonusWinStop.Raise();
        Play(response);
    }

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        _isFirst = true;
        for (var place = 0; place < Data.Roll.Length; place++)
        {
            var roll = Data.Roll[place];
            if (roll <= 0 || (roll == CoinSheet.Chips && !RollType.Contains(roll)))
                continue;
            var cell = ReelTool.Transportation(place);
            var times = Data.IsFull && RollType.Contains(roll) ? 2 : 1;
            for (var time = 1; time <= times; time++)
            {
                if (time == times)
                    _OnLightStart.Raise(place);
                Light(cell);
                ScorePlay(place);
                _light.Close(waits: true);
                var end = Clock.Now + LightTime / _LightSpeed / (Machine.Skip ? 4 * times : 1);
                yield return Wait.Until(() => _light.IsOver || Clock.Now >= end);
            }
        }

        if (Array.Exists(Data.Roll, static roll => HoldSpinData.JackpotOf(roll) <= JpType.Maxi))
            _OnTotalWinJP.Raise();
        yield return _totalWin.Reach(_OnTotalWinStart, Data.win, waits: true);
        Show.Clear();
    }

    /// <summary>In place of the coin's own light.</summary>
    void Light(int cell)
    {
        Show.Add([cell]);
        Machine.SymbolAt(cell).Black = false;
    }
}
