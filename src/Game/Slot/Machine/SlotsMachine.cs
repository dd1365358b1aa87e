using Zelk.Sheets;

namespace SlotModule;

/// <summary>The slot machine of a scene: its reels, its bets, and the start of every spin.</summary>
public sealed class SlotsMachine : MonoSingleton<SlotsMachine>
{
    public required SlotSheet Sheet { get; init; }

    public required ServerSlotsMachineBackend Backend { get; init; }

    public required SlotType GameSlotType { get; init; }

    public SlotModule_Reel[] SlotModule_Reels = [];

    /// <summary>Only on machines whose symbols have values.</summary>
    public SlotModule_SymbolAttachParameter? SymbolAttachParameter { get; internal set; }

    /// <summary>A result is there and paid for; the show begins.</summary>
    public readonly SlotModule_SlotsResponseEvent _SlotModule_OnSpin = new();

    /// <summary>The server has been asked for a spin.</summary>
    public readonly SceneEvent _OnAsked = new();

    /// <summary>With the player's credit, which is less than the bet.</summary>
    public readonly DoubleEvent _OnOutOfCoins = new();

    /// <summary>With the VIP level that the bet takes and the player has not.</summary>
    public readonly IntEvent _OnVipMissing = new();

    public override int Order => -50;

    public string GameId => Sheet.GameId;

    /// <summary>The steps shorten what they show.</summary>
    public bool Skip { get; set; }

    /// <summary>No bet is taken: free games.</summary>
    public bool FreeSpin => GameSlotType == SlotType.FreeGame;

    public int WindowRowCount => Sheet.Rows;

    public bool IsSpinning => Array.Exists(SlotModule_Reels, static reel => reel.IsSpin);

    public void SlotModule_Spin()
    {
        var bet = FreeSpin ? GameProxy.Instance.FreeGameBet : SlotBets.Instance.Bet;
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        if (bet <= 0 || (!FreeSpin && credit < bet))
        {
            _OnOutOfCoins.Raise(credit);
            return;
        }

        if (!FreeSpin && !SlotBets.Instance.IsCanBet)
        {
            _OnVipMissing.Raise(SlotBets.Instance.VipOf(SlotBets.Instance.SubBetLevel));
            return;
        }

        GameProxy.Instance.SpinSent();
        _OnAsked.Raise();
        Backend.Request(bet, response =>
        {
            if (!FreeSpin) PlayerProxy.Instance.SubtractPlayerCredit(-bet);
            _SlotModule_OnSpin.Raise(response);
        });
    }

    /// <summary>Shows a window at rest. Without one, chance draws it from the strips.</summary>
    public void SlotModule_Initialize(SlotModule_SymbolAndAttachementRank[] window)
    {
        for (var i = 0; i < SlotModule_Reels.Length; i++)
            SlotModule_Reels[i].Initialize(window.Length == SlotModule_Reels.Length * WindowRowCount ? window.AsSpan(i * WindowRowCount, WindowRowCount) : default);
    }

    /// <summary>The view of a cell, counted reel by reel.</summary>
    public SlotModule_Symbol SymbolAt(int cell) => SlotModule_Reels[cell / WindowRowCount].FrontSymbol(cell % WindowRowCount);

    public void SlotModule_BlackWindowSymbols(bool black)
    {
        foreach (var reel in SlotModule_Reels)
            for (var row = 0; row < WindowRowCount; row++) reel.FrontSymbol(row).Black = black;
    }
}
