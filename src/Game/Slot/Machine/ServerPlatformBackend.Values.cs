/// <summary>What the last reply has said, and what is still to be shown of it.</summary>
public sealed partial class ServerPlatformBackend
{
    public string SpinId
    {
        get => _data.spinId;
        set => _data.spinId = value;
    }

    /// <summary>"Normal", "FreeGame", "BonusGame" or "Gamble".</summary>
    public string RandType
    {
        get => _data.randType;
        set => _data.randType = value;
    }

    public int AllPlate
    {
        get => _data.allPlate;
        set => _data.allPlate = value;
    }

    /// <summary>Diamonds that this spin has brought.</summary>
    public int HeartValue
    {
        get => _data.heartValue;
        set => _data.heartValue = value;
    }

    public double TotalWin
    {
        get => _data.totalWin;
        set => _data.totalWin = value;
    }

    public int JpType
    {
        get => _data.jpType;
        set => _data.jpType = value;
    }

    public double JpWin
    {
        get => _data.jpWin;
        set => _data.jpWin = value;
    }

    /// <summary>The spin, or a game that it has brought, has won a jackpot.</summary>
    public bool HasJackpot
    {
        get => _data.hasJackpot;
        set => _data.hasJackpot = value;
    }

    /// <summary>Experience that this spin has brought.</summary>
    public int OnceSpinExp
    {
        get => _data.onceSpinExp;
        set => _data.onceSpinExp = value;
    }

    public double AllTotalBet
    {
        get => _data.AllTotalBet;
        set => _data.AllTotalBet = value;
    }

    /// <summary>All that this spin has won, or the double game after it.</summary>
    public double AllTotalWin
    {
        get => _data.allTotalWin;
        set => _data.allTotalWin = value;
    }

    public double TotalMai
    {
        get => _data.totalMai;
        set => _data.totalMai = value;
    }

    public int Lv
    {
        get => _data.lv;
        set => _data.lv = value;
    }

    public double Chip
    {
        get => _data.chip;
        set => _data.chip = value;
    }

    public double Gold
    {
        get => _data.gold;
        set => _data.gold = value;
    }

    public double Mai
    {
        get => _data.mai;
        set => _data.mai = value;
    }

    public int Diamond
    {
        get => _data.diamond;
        set => _data.diamond = value;
    }

    public int VipBetExp
    {
        get => _data.vipBetExp;
        set => _data.vipBetExp = value;
    }

    public int VipExp
    {
        get => _data.vipExp;
        set => _data.vipExp = value;
    }

    public int Vip
    {
        get => _data.vip;
        set => _data.vip = value;
    }

    public int LvExp
    {
        get => _data.lvExp;
        set => _data.lvExp = value;
    }

    public int LvNextExp
    {
        get => _data.lvNextExp;
        set => _data.lvNextExp = value;
    }

    /// <summary>What everybody is to be told.</summary>
    public string[] Marquee
    {
        get => _data.marquee;
        set => _data.marquee = value;
    }

    /// <summary>What the new level brings.</summary>
    public string LvUpgrade
    {
        get => _data.lvUpgrade;
        set => _data.lvUpgrade = value;
    }

    public bool isPlayLevelUpDone
    {
        get => _data.isPlayLevelUpDone;
        set => _data.isPlayLevelUpDone = value;
    }

    public bool isPlayVipUpDone
    {
        get => _data.isPlayVipUpDone;
        set => _data.isPlayVipUpDone = value;
    }

    /// <summary>The reply may not have been shown to its end.</summary>
    public bool IsReconnect
    {
        get => _data.IsReconnect;
        set => _data.IsReconnect = value;
    }

    /// <summary>The machine that the reply belongs to.</summary>
    public string Position
    {
        get => _data.Position;
        set => _data.Position = value;
    }

    /// <summary>Free games that are left, and all of them.</summary>
    public int FgRemainder
    {
        get => _data.fgRemainder;
        set => _data.fgRemainder = value;
    }

    public int FgTotalTimes
    {
        get => _data.fgTotalTimes;
        set => _data.fgTotalTimes = value;
    }

    public int BgRemainder
    {
        get => _data.bgRemainder;
        set => _data.bgRemainder = value;
    }

    public int BgTotalTimes
    {
        get => _data.bgTotalTimes;
        set => _data.bgTotalTimes = value;
    }

    /// <summary>The free games left by the last reply that was accepted.</summary>
    public int FgClientCurrentCount
    {
        get => _data.fgClientCurrentTimes;
        set => _data.fgClientCurrentTimes = value;
    }

    public double DoubleGameBet
    {
        get => _data.DoubleGameBet;
        set => _data.DoubleGameBet = value;
    }

    /// <summary>The server allows to stake the last win.</summary>
    public bool CanDoubleGame
    {
        get => _data.CanDoubleGame;
        set
        {
            _data.CanDoubleGame = value;
            CanDoubleGameEvent.Raise(value);
        }
    }
}
