/// <summary>Marks the column of the chosen bet, and tells of the steps of a hand.</summary>
public sealed class DragonTigerBetController : Component
{
    const int FirstSound = 15;

    public readonly SceneEvent _Initialize = new(),
        _SkipBet = new(),
        _Auto = new();
    public readonly StringEvent _TipCheckAudio = new();

    bool First = true;

    /// <summary>By column: the lights of its rows.</summary>
    public required Image[][] BetClassTip { get; init; }

    /// <summary>The column that developers light.</summary>
    public int TemeTest { get; set; }

    public void InitializeGame() => _Initialize.Raise();

    public void FirstOpenSkipCheck() => _SkipBet.Raise();

    public void AutoCheck()
    {
        if (AutoSpiner.Instance.isInAutoSpinState)
            _Auto.Raise();
    }

    public void TipCheck()
    {
        if (TemeTest is >= 0 and <= 5)
            TipCheck(TemeTest);
    }

    /// <summary>Lights one column; from the second time on it is heard.</summary>
    public void TipCheck(int column)
    {
        column = Math.Clamp(column, 0, BetClassTip.Length - 1);
        for (var i = 0; i < BetClassTip.Length; i++)
            foreach (var light in BetClassTip[i])
                light.Enabled = i == column;
        if (!First)
            _TipCheckAudio.Raise($"ATA{column + FirstSound}");
        First = false;
    }
}
