namespace BetGameModule;

/// <summary>What a player has on the cloth, and where it goes when it is won or lost.</summary>
public sealed class SeatStakes
{
    /// <summary>Where those lay that have flown.</summary>
    readonly Dictionary<BetGameTipsItem, Vector3> OriginalPos = [];

    public required PlayerTips BetTipsLayout { get; init; }

    public required SceneObject WinTipsLayout { get; init; }

    public required SceneObject LoseTipsLayout { get; init; }

    public int SeatIndex => BetTipsLayout.SeatIndex;

    public List<BetGameTipsItem> BetGameTipsItems => BetTipsLayout.BetGameTipsItems;

    /// <summary>None where nothing lies.</summary>
    public BetGameTipsItem? On(int place) => BetGameTipsItems.Find(tip => tip.TipsIndex == place && tip.ShowValue > 0);

    /// <summary>The stakes on those places are about to fly.</summary>
    public IEnumerable<(BetGameTipsItem Tip, SceneObject Goal)> Lift(IEnumerable<int> places, bool isWin)
    {
        foreach (var place in places)
        {
            if (On(place) is not { } tip)
                continue;
            OriginalPos.TryAdd(tip, tip.Owner.LocalPosition);
            yield return (tip, isWin ? WinTipsLayout : LoseTipsLayout);
        }
    }

    public void ResetPosition()
    {
        foreach (var (tip, place) in OriginalPos)
            tip.Owner.LocalPosition = place;
    }
}
