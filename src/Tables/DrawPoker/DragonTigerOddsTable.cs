using SlotModule;

/// <summary>What each hand brings at each bet of the hall, and what the dragon and the tiger add to the chosen one.</summary>
public sealed class DragonTigerOddsTable : Component
{
    /// <summary>The room whose bets are shown.</summary>
    int Hall;

    readonly RoutineSlot _fill,
        _awards;

    public DragonTigerOddsTable() => (_fill, _awards) = (new RoutineSlot(this), new RoutineSlot(this));

    /// <summary>How many bets each hand brings, the best first.</summary>
    public required int[] Multi { get; init; }

    /// <summary>How many bets the dragon and the tiger bring.</summary>
    public required int[] DTMulti { get; init; }

    /// <summary>Column by column, the highest bet first.</summary>
    public required Label[] ScoreText { get; init; }

    /// <summary>First those for the dragon, and as many for the tiger.</summary>
    public required Label[] DT { get; init; }

    public int[] BetLevel { get; private set; } = [];

    /// <summary>The bets are known.</summary>
    public bool IsEntryDone { get; set; }

    public int SetHall
    {
        get => Hall;
        set
        {
            Hall = value;
            _fill.Replace(Fill());
        }
    }

    public void DTWinChange() => _awards.Replace(FillAwards());

    public void OddsCalculate()
    {
        for (var i = 0; i < Math.Min(ScoreText.Length, BetLevel.Length * Multi.Length); i++)
            ScoreText[i].Text = $"{(double)BetLevel[i / Multi.Length] * Multi[i % Multi.Length]:N0}";
        WriteAwards();
    }

    protected override void Started() => IsEntryDone = false;

    void WriteAwards()
    {
        for (var i = 0; i < DT.Length; i++)
            DT[i].Text = $"+{PayTable.Instance.Bet * DTMulti[i * DTMulti.Length / DT.Length]:#,0.##}";
    }

    IEnumerator<Wait> Fill()
    {
        yield return Wait.Until(() => IsEntryDone);
        var halls = PayTable.Instance.SlotModule_Bets;
        BetLevel = Hall >= 0 && Hall < halls.Length ? [.. halls[Hall].SubBet.Reverse().Select(static bet => (int)bet)] : [];
        OddsCalculate();
    }

    IEnumerator<Wait> FillAwards()
    {
        yield return Wait.Until(() => IsEntryDone);
        WriteAwards();
    }
}
