using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Stops the reels one after the other. While the free games are still within reach, the remaining reels race and keep
/// the player waiting.
/// </summary>
public sealed class ReelListenPlayer : Component
{
    /// <summary>So many reels with a scatter make the next one worth waiting for.</summary>
    public int AtLeastScatterCount = 2;

    public float _ListenDuration = 1.5f;

    /// <summary>How much faster a reel turns that is waited for.</summary>
    public float ReelMulti = 1.6f;

    public readonly IntEvent _ReelListenPlay = new();
    public readonly IntEvent _ReelListenStop = new();

    public IEnumerator<Wait> StopReels(SlotModule_SlotsResponse response, SlotModule_Reel[] turning, SpinPlayer player)
    {
        var landed = 0;
        for (var i = 0; i < turning.Length; i++)
        {
            var reel = turning[i];
            yield return Wait.Until(() => reel.IsKeep || !reel.IsSpin);
            var isAwaited = landed >= AtLeastScatterCount && !player.Skip;
            if (isAwaited)
            {
                if (landed == AtLeastScatterCount) foreach (var racing in turning.AsSpan(i)) racing.Boost = player.SpinSpeed * ReelMulti;
                _ReelListenPlay.Raise(reel.OrderIndex);
                var end = Clock.Now + _ListenDuration;
                yield return Wait.Until(() => Clock.Now >= end || player.Skip);
            }

            reel.StopSpin();
            if (Scatters(response, reel) > 0) landed++;
            if (isAwaited)
            {
                yield return Wait.Until(() => !reel.IsSpin);
                _ReelListenStop.Raise(reel.OrderIndex);
            }
            else if (!player.Skip && i + 1 < turning.Length)
            {
                var end = Clock.Now + player._StopSpinDuration;
                yield return Wait.Until(() => Clock.Now >= end || player.Skip);
            }
        }
    }

    static int Scatters(SlotModule_SlotsResponse response, SlotModule_Reel reel)
    {
        var rows = SlotsMachine.Instance.WindowRowCount;
        var count = 0;
        foreach (var rank in response.WindowSymbolRanks.AsSpan(reel.OrderIndex * rows, rows)) if ((rank & SlotModule_SymbolRank.ScatterA) != 0) count++;
        return count;
    }
}
