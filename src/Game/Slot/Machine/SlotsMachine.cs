using Zelk.Sheets;

namespace SlotModule;

/// <summary>A spin to ask for, and the places of its room and its bet.</summary>
public readonly record struct SlotsRequest(int BetLevel, int ChildBetLevel, double Bet);

/// <summary>The slot machine of a scene: its reels, its bets, and the start of every spin.</summary>
public sealed class SlotsMachine : MonoSingleton<SlotsMachine>
{
    public required SlotSheet Sheet { get; init; }

    public required ServerSlotsMachineBackend Backend { get; init; }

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

    /// <summary>No bet is taken.</summary>
    public bool FreeSpin { get; set; }

    public int SlotModule_ReelCount => Sheet.Reels;

    public int SlotModule_WindowRowCount => Sheet.Rows;

    /// <summary>All reels turn.</summary>
    public bool SlotModule_IsSpin => Array.TrueForAll(SlotModule_Reels, static reel => reel.IsSpin);

    public void SlotModule_Spin()
    {
        var isMainGame = GameProxy.Instance.IsInMainGame;
        var bet = isMainGame ? PayTable.Instance.Bet : GameProxy.Instance.FreeGameBet;
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        if (bet <= 0 || (!FreeSpin && credit < bet))
        {
            _OnOutOfCoins.Raise(credit);
            return;
        }

        if (isMainGame && BetLevelAPI.Instance is { IsCanBet: false } bets)
        {
            _OnVipMissing.Raise(bets.VipOf(bets.SubBetLevel));
            return;
        }

        GameProxy.Instance.SpinSent();
        _OnAsked.Raise();
        Backend.Request(new SlotsRequest(PlayerProxy.Instance.BetLevel, PlayerProxy.Instance.ChildBetLevel, bet), response =>
        {
            if (!FreeSpin) PlayerProxy.Instance.SubtractPlayerCredit(-bet);
            _SlotModule_OnSpin.Raise(response);
        });
    }

    /// <summary>Shows a window at rest. Without one, chance draws it from the strips.</summary>
    public void SlotModule_Initialize(SlotModule_SymbolAndAttachementRank[] window)
    {
        for (var i = 0; i < SlotModule_Reels.Length; i++)
            SlotModule_Reels[i].Initialize(window.Length == SlotModule_Reels.Length * SlotModule_WindowRowCount ? window.AsSpan(i * SlotModule_WindowRowCount, SlotModule_WindowRowCount) : default);
    }

    /// <summary>The views of all cells, reel by reel.</summary>
    public SlotModule_Symbol[] SlotModule_GetWindowSymbols() => [.. SlotModule_Reels.SelectMany(static reel => reel.GetWindowSymbols())];

    /// <summary>The view of one of them.</summary>
    public SlotModule_Symbol SymbolAt(int cell) => SlotModule_Reels[cell / SlotModule_WindowRowCount].FrontSymbol(cell % SlotModule_WindowRowCount);

    /// <summary>Hides a symbol, where an effect shows it in its place.</summary>
    public void SlotModule_SymbolTransparent(int cell, bool enable) => SymbolAt(cell).Transparent = enable;

    public void SlotModule_AllSymbolTransparent(bool enable)
    {
        foreach (var symbol in SlotModule_GetWindowSymbols()) symbol.Transparent = enable;
    }

    public void SlotModule_BlackWindowSymbols(bool black)
    {
        foreach (var symbol in SlotModule_GetWindowSymbols()) symbol.Black = black;
    }
}
