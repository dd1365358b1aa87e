namespace SlotModule;

/// <summary>
/// Knows the lanterns that float on each bet's window. The server keeps them; for an engine on this machine that keeps none, this
/// device does.
/// </summary>
public sealed partial class Elsavor_CustomizedRandEngine : KeptPerBet
{
    /// <summary>What a lantern of a reel can carry, by its number from 1 on: an amount in bets, or free games.</summary>
    public readonly record struct IndexAndPrize(int Index, double ScoreTimes, int FGTimes);

    public readonly record struct ReelAndPrize(int Reel, IndexAndPrize[] IndexAndPrize);

    public readonly record struct LevelAndReel(int ChildBetLevel, ReelAndPrize[] ReelAndPrize);

    /// <summary>From this number on lanterns carry free games.</summary>
    const int FirstWithGames = 20;

    /// <summary>Nothing floats at this bet: with what is kept for the others, or with what an engine on this machine tells of itself.</summary>
    public readonly DictionaryEvent _OnInit = new();

    /// <summary>With what floats at this bet.</summary>
    public readonly DictionaryEvent _OnInitLoadData = new();

    public Elsavor_CustomizedRandEngine() =>
        OnBet.To(layer =>
        {
            if (layer is null)
                _OnInit.Raise(Kept.Map($"{PlayerProxy.Instance.BetLevel}") ?? Kept);
            else
                _OnInitLoadData.Raise(layer);
        });

    protected override string Mode => IsMain ? "mg" : "fg";

    static bool IsMain => RandEngineProxy.Instance.GameSlotType == SlotType.MainGame;
}
