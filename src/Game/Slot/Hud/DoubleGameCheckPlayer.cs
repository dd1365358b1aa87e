namespace SlotModule;

/// <summary>Asks after a win whether the player takes it or stakes it, and the spin waits for that.</summary>
public class DoubleGameCheckPlayer : Component
{
    SlotModule_SlotsResponse? _asked;

    /// <summary>What he chooses with.</summary>
    public GameControlPanel Button { get; set; } = null!;

    /// <summary>What the player has chosen: not to play on is 0.</summary>
    public bool Select { get; private set; }

    public int Result { get; private set; }

    public readonly SlotModule_SlotsResponseEvent _OnDoubleGame = new(),
        _OnGetScore = new();

    /// <summary>Without a win there is nothing to choose. A spin that has won nothing itself may have brought games that did.</summary>
    public void DoubleGameCheck(SlotModule_SlotsResponse response)
    {
        (Select, Result, _asked) = (false, 0, response);
        if (response.TotalScore + response.CurrentScore > 0)
            Button.ShowNormalButton();
        else
            Choose(0);
    }

    public void Choose(int result)
    {
        Button.Clear();
        if (_asked is not { } response)
            return;
        (Select, Result, _asked) = (true, result, null);
        (result != 0 ? _OnDoubleGame : _OnGetScore).Raise(response);
    }
}
