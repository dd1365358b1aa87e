using BetGameModule;
using BetModule;

/// <summary>Puts bets on an older table. The newer command asks: it knows what is on its way, and what was taken back meanwhile.</summary>
public sealed class GameBetBetProxy : Component
{
    /// <summary>What was bet is not on the table, or nobody knows.</summary>
    public readonly SceneEvent _OnResetBetEvent = new();

    public required BetGameBet Command { get; init; }

    /// <summary>The chips fly to their places, and the command hears of them.</summary>
    public void GameBetBet(BetInfo bet) => BetGameSelfBetController.Instance._BetChipListEvent.Raise(ChipsOf(bet));

    /// <summary>The bet of the last round once more. In one round it is made once.</summary>
    public void UseSameBet(BetInfo bet)
    {
        BetGameSelfProxy.Instance.PreBetChipList = ChipsOf(bet);
        Command.UsePreBetChipList();
    }

    /// <param name="bet">With an empty one the player is only soon ready.</param>
    public void UseAutoBet(BetInfo bet)
    {
        BetGameSelfProxy.Instance.AutoBetChipList = ChipsOf(bet);
        Command.UseAutoBet();
    }

    static List<BetChip> ChipsOf(BetInfo bet) =>
        [.. bet.locArray!.Zip(bet.betValueArray!, static (place, value) => new BetChip { Index = place, Value = value })];

    protected override void Created() => Command.OnFailEvent.Add(_OnResetBetEvent.Raise);
}
