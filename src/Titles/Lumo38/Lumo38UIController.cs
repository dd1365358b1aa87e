using Zelk.Sheets;

namespace SlotModule;

/// <summary>What one of the lines is played with.</summary>
public sealed class Lumo38LineInfo
{
    public int index;

    /// <summary>What the line is called.</summary>
    public string type = "";

    /// <summary>The bet is shared by so many.</summary>
    public int multiBase = 8;

    public readonly StringEvent _OnType = new();

    /// <summary>With what the line is played with.</summary>
    public readonly DoubleEvent _OnMulti = new();
}

/// <summary>What is behind the symbols.</summary>
public readonly record struct Lumo38GameReelInfo(int index, Sprite sprite);

/// <summary>The signs around the machine.</summary>
public sealed class Lumo38UIController : MonoSingleton<Lumo38UIController>
{
    public const int Normal = 0,
        Jackpot = 1,
        Fever = 2;

    public required Lumo38LineInfo[] LineInfo { get; init; }

    public required Lumo38GameReelInfo[] _GameReelInfo { get; init; }

    public required Image[] _ReelBG { get; init; }

    /// <summary>All with which another bet is chosen.</summary>
    public required ButtonGroup _BetGroup { get; init; }

    /// <summary>With what a fever has won so far.</summary>
    public readonly DoubleEvent _OnInit = new(),
        _OnWin = new();

    public readonly IntEvent _OnCherry = new(),
        _OnBell = new(),
        _OnFeverCount = new(),
        _OnMulti = new();

    /// <summary>With the number of what is behind the symbols now.</summary>
    public readonly IntEvent OnReelInfo = new();

    public double Win { get; set; }

    public int FeverGameTimes
    {
        get;
        set
        {
            field = Math.Max(0, value);
            _OnFeverCount.Raise(field);
        }
    }

    public void Init(double bet)
    {
        foreach (var line in LineInfo)
        {
            line._OnType.Raise(line.type);
            line._OnMulti.Raise(bet / line.multiBase);
        }
    }

    /// <summary>A fever begins, with nothing won yet.</summary>
    public void Init() => GoOn(0);

    /// <summary>The machine is left or taken up again, having won so much.</summary>
    public void GoOn(double win) => _OnInit.Raise(Win = win);

    /// <summary>Forgets what was won, and tells nobody.</summary>
    public void SetWinZero() => Win = 0;

    public void SetWin(double win) => _OnWin.Raise(Win += win);

    /// <summary>Shows what was won, checked or not.</summary>
    public void SetWin(double win, bool check) => SetWin(win);

    public void SetMulti(int multi) => _OnMulti.Raise(multi);

    public void FeverInit(int[] feverRemain)
    {
        if (feverRemain.Length < Lumo38Sheet.ForFever.Length)
            return;
        _OnCherry.Raise(feverRemain[Lumo38Sheet.Cherries]);
        _OnBell.Raise(feverRemain[Lumo38Sheet.Bells]);
    }

    public void SetReelInfo(int index)
    {
        foreach (var info in _GameReelInfo)
            if (info.index == index)
                foreach (var ground in _ReelBG)
                    ground.Sprite = info.sprite;
        OnReelInfo.Raise(index);
    }

    /// <summary>A fever is played at the bet that has brought it.</summary>
    public void FeverButtonGroup() => _BetGroup.GroupEnable = false;

    /// <summary>The bet stands as long as the reels turn.</summary>
    public void SpinButtonGroup() => _BetGroup.GroupEnable = false;

    /// <summary>Whoever cannot pay for it any more may go on with a lower bet; the fever waits at its own.</summary>
    public void ResetButtonGroup() =>
        _BetGroup.GroupEnable =
            Lumo38GameController.Instance.GameType != Lumo38GameController.Lumo38GameType.FeverGame
            || PlayerProxy.Instance.PlayerScoreCredit < PayTable.Instance.Bet;
}
