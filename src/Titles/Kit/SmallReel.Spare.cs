namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class SmallReel
{
    public int ReelSymbolCount => Rows;

    /// <summary>The cells that one turn brings into the window.</summary>
    public int[] BackSymbols
    {
        get => _faces[..^2];
        set => Lay(0, value);
    }

    /// <summary>Turns the reel from its foot to its top.</summary>
    public void StartSpinUp() => Start(up: true);

    /// <summary>Stops the reel while it turns upwards.</summary>
    public void StopSpinUp() => StopSpin();

    /// <summary>The reel, lying still, slides on by one cell.</summary>
    public void Down() => Move(up: false);

    public void Up() => Move(up: true);

    void Move(bool up)
    {
        if (!IsSpin)
            _turn.Replace(SlideOn(up));
    }

    IEnumerator<Wait> SlideOn(bool up)
    {
        _isOver = true;
        yield return Wait.For(Motions.Over(SettleTime, share => Slide(up ? -share : share)));
        ReelState.Exit(this, up ? SmallReelState.Up : SmallReelState.Down);
        Slide(0);
    }
}
