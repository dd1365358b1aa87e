namespace SlotModule;

/// <summary>The games of a cabinet: normal ones, those of a regular and of a big bonus, those of the golden dragon, and one that costs nothing.</summary>
public enum PachiSlotGameType
{
    NG,
    RB,
    BB,
    GD,
    REPLAY,
}

/// <summary>A machine that takes mai in place of credit: as many as the coming game is worth.</summary>
public class PachiSlotsMachine : SlotsMachine
{
    public readonly record struct PachiGameTypeSubBetLevel(PachiSlotGameType type, int subLevel);

    public readonly record struct PachiGameTypeMai(PachiSlotGameType type, int mai);

    /// <summary>Games without an entry are played with the first bet.</summary>
    public PachiGameTypeSubBetLevel[] _PachiGameTypeSubBetLevel = [];

    /// <summary>Games without an entry cost nothing.</summary>
    public PachiGameTypeMai[] _PachiGameTypeMai = [];

    /// <summary>With the result of a game that was paid before.</summary>
    public SlotModule_SlotsResponseEvent SlotModule_OnResponseEvent { get; set; } = new();

    /// <summary>Null where the scene's machine is another one.</summary>
    public static new PachiSlotsMachine Instance => (SlotsMachine.Instance as PachiSlotsMachine)!;

    public PachiSlotGameType CurrentGameType { get; set; }

    /// <summary>The game that is played next, which also chooses the bet.</summary>
    public PachiSlotGameType NextGameType
    {
        get;
        set
        {
            field = value;
            PlayerProxy.Instance.ChildBetLevel = Array.Find(_PachiGameTypeSubBetLevel, row => row.type == value).subLevel;
        }
    }

    /// <summary>What the last game has taken, perhaps before the player came back to it.</summary>
    public double LastPrice { get; set; }

    public override double Credit => PlayerProxy.Instance.Mai;

    public override string OutOfCredit => "slot.outOfMai";

    public override string RefusedCredit => OutOfCredit;

    public override bool IsBroke => false;

    double Price => TakesBets ? GetNextGameTypeBet() : 0;

    public static new bool IsExist() => SlotsMachine.IsExist() && Instance is not null;

    /// <summary>What the coming game costs.</summary>
    public double GetNextGameTypeBet() => Array.Find(_PachiGameTypeMai, row => row.type == NextGameType).mai;

    /// <summary>The player has enough for the coming game; otherwise he is told.</summary>
    public bool CanPay()
    {
        if (PlayerProxy.Instance.Mai >= Price)
            return true;
        _OnOutOfCoins.Raise(PlayerProxy.Instance.PlayerScoreCredit);
        return false;
    }

    public void Pay()
    {
        LastPrice = Price;
        PlayerProxy.Instance.SubtractMai(LastPrice);
    }

    public override void SlotModule_Spin()
    {
        if (!CanPay())
            return;
        _OnAsked.Raise();
        Ask(SlotModule_OnResponse);
    }

    /// <summary>Asks for the result of a game that was paid when it began. It costs nothing, and nobody may be refused it.</summary>
    public void PachiSlotModule_Spin() => Ask(SlotModule_NoDeductOnResponse);

    public void SlotModule_OnResponse(SlotModule_SlotsResponse response)
    {
        Pay();
        Show(response);
    }

    public void SlotModule_NoDeductOnResponse(SlotModule_SlotsResponse response) => SlotModule_OnResponseEvent.Raise(response);

    /// <summary>Begins the show of a game whose result is known.</summary>
    public void Show(SlotModule_SlotsResponse response)
    {
        GameProxy.Instance.ShownResponse = response;
        GameProxy.Instance.SpinAnswered(response.SpinId);
        _SlotModule_OnSpin.Raise(response);
    }

    void Ask(Action<SlotModule_SlotsResponse> done)
    {
        GameProxy.Instance.SpinSent(PayTable.Instance.Bet);
        Request(new SlotsRequest(PlayerProxy.Instance.BetLevel, PlayerProxy.Instance.ChildBetLevel, PayTable.Instance.Bet), done);
    }
}
