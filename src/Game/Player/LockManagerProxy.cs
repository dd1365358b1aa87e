/// <summary>Hands the player levels that open the rooms to their locks. The first room has none.</summary>
public sealed class LockManagerProxy : MonoSingleton<LockManagerProxy>
{
    /// <summary>One for each lock, in the rooms' order.</summary>
    public IntEvent[] _OnLevelEvent = [];

    public void SetBetStatus(int[] Bets)
    {
        for (var i = 0; i < _OnLevelEvent.Length && i + 1 < Bets.Length; i++)
            _OnLevelEvent[i].Raise(Bets[i + 1]);
    }
}
