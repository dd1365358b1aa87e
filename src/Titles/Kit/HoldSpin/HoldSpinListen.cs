namespace SlotModule;

/// <summary>Keeps the player waiting for the last reels while enough coins are within reach.</summary>
public sealed class HoldSpinListen : ReelListenPlayer
{
    /// <summary>From so many coins on that still lack.</summary>
    public const int Missing = 2;

    public override bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        var (listens, least, landed) = (base.CheckReelListen(response), HoldSpinData.Instance.MinBonusItemNum, 0);
        foreach (var (place, reel) in Spin.ReelsToStop(response).Index())
        {
            if (place > 0 && landed < least && landed >= least - Missing)
                listens[place] = true;
            landed += reel.FinalSymbols.Count(static cell => cell.Rank == SlotModule_SymbolRank.Jackpot);
        }

        return listens;
    }
}

/// <summary>When a reel is waited for, the coins that lie there already decide how that sounds.</summary>
public class HoldSpinTension : Component
{
    /// <summary>What is counted as one.</summary>
    public SlotModule_SymbolRank CheckRank;

    /// <summary>By the number of coins; each with the reel.</summary>
    public Dictionary<int, IntEvent> _indexAndInvokes { get; } = [];

    /// <summary>With the reel, whatever number of coins lies there.</summary>
    public readonly IntEvent _defaultEvent = new();

    public void Play(int index)
    {
        var coins = SlotsMachine.Instance.ReelsInOrder.Take(index).Sum(reel => reel.FinalSymbols.Count(cell => cell.Rank == CheckRank));
        _indexAndInvokes.GetValueOrDefault(coins)?.Raise(index);
        _defaultEvent.Raise(index);
    }
}
