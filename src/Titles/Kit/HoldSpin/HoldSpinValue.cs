using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Says what stands on one symbol of a reel while that is a coin: what its place of the strip is worth as it passes by, and what the
/// result says where it has landed. The reel remembers that, in bets or as a jackpot's kind, and the cells that turn alone show it again.
/// </summary>
public class HoldSpinValue : Component
{
    /// <summary>The place of the symbol above the window, after two that may wait out of sight. Those in the window follow it.</summary>
    public const int Above = 2;

    /// <summary>So many places of its strip a reel remembers, and a cell that turns alone.</summary>
    public const int Remembered = 60,
        OfCell = Above + 3;

    /// <summary>What a coin promises, in bets, where the reel has shown none yet, and where its worth is not known.</summary>
    public const int First = 10,
        Least = 2;

    /// <summary>The symbol's reel among those of its machine, and its place there.</summary>
    public int ReelIndex { get; set; }

    public int SymbolIndex { get; set; }

    /// <summary>From 0 on it always shows what that one of the server's cells pays.</summary>
    public int FinalSymbolIndex { get; set; } = -1;

    /// <summary>The symbols that are coins.</summary>
    public SlotModule_SymbolRank[] SpecialSymbolRank { get; set; } = [];

    /// <summary>So many places are remembered, and what the strip brings comes in at that one.</summary>
    public int _ReelSymbolCount { get; set; }

    public int _InsertCount { get; set; }

    public SlotModule_Reel _Reel
    {
        get => field ??= Owner.FindUp<SlotModule_Reel>()!;
        set;
    }

    /// <summary>What the coin is worth that passes by here, in bets or as a jackpot's kind; 0 for any other symbol.</summary>
    public int currentMagnification { get; private set; }

    /// <summary>What the coins at all places of the reel are worth, from the top on.</summary>
    public List<int> MagnificationList { get; private set; } = [];

    /// <summary>So many chips stand on the coin, or the name of a jackpot, or it is none any more.</summary>
    public readonly IntEvent _SetScore = new();

    public readonly SpriteEvent _SetSprite = new();

    public readonly SceneEvent _CloseItem = new();

    static HoldSpinData Data => HoldSpinData.Instance;

    static HoldSpinReels Cells => HoldSpinReels.Instance;

    SlotModule_SymbolRank Rank => Owner.Get<SlotModule_Symbol>()!.Rank;

    /// <summary>Nothing as long as no reel has shown any coin.</summary>
    int? Passing =>
        HoldSpinPlayer.Instance._ShouldBonusGameInit ? First
        : Cells.GameMagnificationInfo.Count == 0 ? null
        : Cells.MagnificationOf(ReelIndex)?[SymbolIndex] ?? First;

    protected override void Created()
    {
        base.Created();
        MagnificationList = [.. new int[_ReelSymbolCount]];
    }

    /// <summary>Shows what the symbol is worth that lies here now.</summary>
    public void Play(SlotModule_SymbolRank value)
    {
        if (SpecialSymbolRank.Contains(value))
        {
            Play();
            return;
        }

        currentMagnification = 0;
        _CloseItem.Raise();
    }

    /// <summary>Shows what the coin is worth here. One that lies still keeps what it has.</summary>
    public void Play()
    {
        if (FinalSymbolIndex >= 0)
            ShowResult(FinalSymbolIndex);
        else if (SymbolIndex == 0)
            Show(Data.RandScoreSet());
        else if (_Reel.IsSpin && Passing is { } magnification)
            Show(currentMagnification = magnification > 0 ? magnification : Least);
    }

    /// <summary>The reel turns by one symbol, which comes from this place of a strip.</summary>
    public void SetReelMode(int index, int mode, int startPos, int maxRange)
    {
        Insert(_InsertCount, Data.GetMagnification(index, mode, startPos));
        if (Cells.MagnificationOf(ReelIndex) is null)
            Register();
    }

    /// <summary>The reel begins to turn. The coin above its window is worth anything.</summary>
    public void OnReelStartSetData()
    {
        if (SymbolIndex != Above || !HoldSpinJackpots.Instance.JpScatterRanks.Contains(Rank))
            return;
        MagnificationList[SymbolIndex] = Data.RandScoreSet();
        Show(MagnificationList[SymbolIndex]);
    }

    /// <summary>The reel has stopped with that one of the server's cells here; -1 outside the window, where a coin is worth anything.</summary>
    public void OnReelStopSetFinalData(int Index)
    {
        if (Data.Roll.ElementAtOrDefault(Index) is > 0 and var roll)
        {
            Remember(HoldSpinData.Write(roll, Data.RollScoreSet(Index), Data.Bet));
            ShowResult(Index);
        }

        if (SymbolIndex != Above || !HoldSpinJackpots.Instance.JpScatterRanks.Contains(Rank))
            return;
        var magnification = Data.RandScoreSet();
        Cells.MagnificationOf(ReelIndex)?[SymbolIndex] = magnification;
        Show(magnification);
    }

    /// <summary>Nobody has spun it yet: as a coin it may be worth anything.</summary>
    public void ShowAny()
    {
        currentMagnification = 0;
        ShowUnspun();
    }

    /// <summary>The coin is worth as many bets as before.</summary>
    public void ShowUnspun()
    {
        if (!SpecialSymbolRank.Contains(Rank))
            return;
        if (currentMagnification == 0)
            currentMagnification = Data.RandScoreSet();
        Show(currentMagnification);
    }

    void Show(int magnification)
    {
        var (roll, prize) = Data.Read(magnification);
        if (Data.GetSprite(roll) is { } picture)
            _SetSprite.Raise(picture);
        else
            _SetScore.Raise((int)prize);
    }

    void ShowResult(int cell)
    {
        if (Data.Roll.ElementAtOrDefault(cell) is > 0 and var roll)
            if (roll == CoinSheet.Chips)
                _SetScore.Raise((int)Data.RollScoreSet(cell));
            else
                _SetSprite.Raise(Data.SpriteSet(cell));
    }

    void Remember(int magnification)
    {
        var place = _ReelSymbolCount == OfCell ? Above + 1 : SymbolIndex; // a cell's window has only one
        Insert(place, magnification);
        if (Cells.MagnificationOf(ReelIndex) is { } known)
            known[place] = magnification;
        else
            Register();
    }

    void Insert(int place, int magnification)
    {
        MagnificationList.Insert(place, magnification);
        MagnificationList.RemoveAt(_ReelSymbolCount);
    }

    void Register() => Cells.GameMagnificationInfo.Add(Cells.Remembered(ReelIndex, MagnificationList));
}
