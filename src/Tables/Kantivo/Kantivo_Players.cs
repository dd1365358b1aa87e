namespace BetGameModule;

/// <summary>Opens what the player has chosen, after a moment in which he holds his breath.</summary>
public sealed class Kantivo_MinesweeperPayResultPlayer : ShowStep
{
    public float _preOpenWait = 1;
    public readonly IntEvent _OnCheckState = new();
    public readonly ReservedEvent _OnPlay = new(),
        _OnStop = new(),
        _OnPass = new();

    /// <summary>The chosen cell; none when the player takes his win.</summary>
    public int SelectedIndex { get; set; } = -1;

    static Kantivo_MinesItem[] Cells => Kantivo_MinesweeperMachine.Instance.GetCurrentMinesItems();

    public void Play(Reserved reserved)
    {
        if (reserved.CheckState != 0)
            Show.Replace(Reveal(reserved));
        else
            _OnPass.Raise(reserved);
    }

    IEnumerator<Wait> Reveal(Reserved reserved)
    {
        _OnPlay.Raise(reserved);
        if (SelectedIndex >= 0)
        {
            var chosen = Cells[SelectedIndex];
            chosen.SetBomb();
            yield return Wait.Seconds(_preOpenWait);
            // The chosen one first, and then what the end has brought to light.
            chosen.Open(reserved.CurrentRoll[chosen.Y - 1].Rolls[chosen.X - 1]);
            if (reserved.IsOver)
                yield return Wait.Seconds(_preOpenWait);
        }

        Finish(reserved);
    }

    void Finish(Reserved reserved)
    {
        foreach (var cell in Cells)
            cell.Open(reserved.CurrentRoll[cell.Y - 1].Rolls[cell.X - 1]);
        _OnCheckState.Raise(reserved.CheckState);
        _OnStop.Raise(reserved);
    }
}

/// <summary>Tells how the map stands, and what it has brought so far.</summary>
public sealed class Kantivo_MinesweeperStatePlayer : ShowStep
{
    /// <summary>Seconds before it is told.</summary>
    public required float _waitTime;

    public readonly IntEvent _OnState = new();
    public readonly DoubleEvent _OnWin = new(),
        _OnBonusWin = new(),
        _OnTotalWin = new(),
        _OnFinalTotalWin = new();

    /// <summary>The map is over with nothing left to open.</summary>
    public readonly SceneEvent _OnNoContinue = new();

    public readonly ReservedEvent _OnPlay = new(),
        _OnStop = new();

    double _totalWin;

    public void Play(Reserved reserved) => Show.Replace(Tell(reserved));

    public void SetTotalWin() => _OnFinalTotalWin.Raise(_totalWin);

    IEnumerator<Wait> Tell(Reserved reserved)
    {
        _OnPlay.Raise(reserved);
        yield return Wait.Seconds(_waitTime);
        Finish(reserved);
    }

    void Finish(Reserved reserved)
    {
        if (reserved.State != 3 || reserved.CheckState != 0)
            _OnState.Raise(reserved.State);
        else
            _OnNoContinue.Raise();
        _totalWin = reserved.TotalWin;
        _OnWin.Raise(reserved.Win);
        _OnBonusWin.Raise(reserved.BonusWin);
        _OnTotalWin.Raise(reserved.TotalWin);
        _OnStop.Raise(reserved);
    }
}
