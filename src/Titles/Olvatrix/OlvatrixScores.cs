using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The score on a symbol: it steps back with the others, unless its card is counted.</summary>
public sealed class Olvatrix_SymbolRankOtherSetting : Component
{
    static readonly SKColor Dimmed = new(120, 120, 120);

    public required Image Score { get; init; }

    public void SetScoreBlackState(bool state) => Score.Color = state ? Dimmed : SKColors.White;
}

/// <summary>Writes the scores: those that pass by, by the bet, and those that have landed, as the judges have given them.</summary>
public sealed class OlvatrixScoreboard : Component
{
    readonly Dictionary<int, SlotModule_SymbolAttachData> _passing = [];

    public required Olvatrix_ReelExtraParameter Strips { get; init; }

    public void AddTo(SlotsMachine machine)
    {
        new SlotModule_SymbolAttachParameter
        {
            SpRank = Strips.SpRank,
            Told = Olvatrix_MonoSingletonGameData.ScoresOf,
            Laid = (_, index, mode, place) => Passing(Strips.GetMagnification(index, mode, place)),
        }.AddTo(machine);
        foreach (var symbol in machine.SlotModule_Reels.SelectMany(static reel => reel.Symbols))
        {
            symbol.SymbolAttach!.Owner.AnchoredPosition = new Vector2(0, -18);
            symbol.Owner.Add(new Olvatrix_SymbolRankOtherSetting { Score = symbol.SymbolAttach });
        }
    }

    /// <summary>Another bet: the same cards are worth something else, but for those that were spun.</summary>
    public void SetBet()
    {
        _passing.Clear();
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
        foreach (var (row, symbol) in reel.Symbols.Index())
            if (Strips.SpRank.Contains(symbol.Rank))
                symbol.ShowValue(Passing(OlvatrixSheet.Scores[(reel.Place + row) % OlvatrixSheet.Scores.Length]));
        SlotsMachine.Instance.AllSymbolAttachReelStop();
    }

    SlotModule_SymbolAttachData? Passing(int tenths)
    {
        if (tenths == 0)
            return null;
        if (!_passing.TryGetValue(tenths, out var data))
            _passing[tenths] = data = Olvatrix_MonoSingletonGameData.Write((int)(Bet * tenths / 10));
        return data;
    }

    static double Bet =>
        RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? PayTable.Instance.Bet : GameProxy.Instance.FreeGameBet;
}

/// <summary>Lifts the scores off the cards: when one lands that still matters, and when they are counted.</summary>
public sealed class Olvatrix_ScoreEffectPlayer : Component
{
    public required string _HintEffectName { get; init; }

    public required string _WinEffectName { get; init; }

    public required SceneObject _ScoreEffectRoot { get; init; }

    public required SpinPlayer _spinPlayer { get; init; }

    /// <summary>With a reel whose card is worth a cheer.</summary>
    public readonly IntEvent _OnScatterHintPlay = new();

    static Olvatrix_MonoSingletonGameData Data => Olvatrix_MonoSingletonGameData.Instance;

    static SlotsMachine Machine => SlotsMachine.Instance;

    /// <summary>A reel has stopped. On the last two, a card only matters with enough before it.</summary>
    public void PlayHintScoreCheck(int reelOrderIndex)
    {
        var place = Array.IndexOf(Data.ReelScatterIndex, reelOrderIndex);
        if (place < 0)
            return;
        var matters = _spinPlayer.Skip
            ? GameProxy.Instance.ShownResponse?.FeatureGameResult.Length > 0
            : reelOrderIndex switch
            {
                4 => place >= 2,
                3 => place >= 1,
                _ => true,
            };
        if (matters)
            _OnScatterHintPlay.Raise(reelOrderIndex);
    }

    public void PlayHintScoreByReelIndex(int reelOrderIndex) => Play(_HintEffectName, CellOn(reelOrderIndex));

    public void PlayWinScoreBySymbolIndex(int symbolIndex) => Play(_WinEffectName, symbolIndex);

    public void SetScatterScoreBlack(bool state)
    {
        foreach (var symbol in Machine.SlotModule_GetWindowSymbols())
            symbol.Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.SetScoreBlackState(state);
    }

    void Play(string name, int cell)
    {
        if (cell < 0 || EffectPool.Instance.GetEffect(name, Machine.SymbolAt(cell).Owner, _ScoreEffectRoot) is not DynamicEffect effect)
            return;
        effect.Play(Data.ScoreOf(cell / Machine.SlotModule_WindowRowCount));
    }

    /// <summary>The reel's card.</summary>
    static int CellOn(int reel)
    {
        var (rows, symbols) = (Machine.SlotModule_WindowRowCount, Machine.SlotModule_GetWindowSymbols());
        return Enumerable.Range(reel * rows, rows).FirstOrDefault(cell => symbols[cell].Rank == SlotModule_SymbolRank.ScatterA, -1);
    }
}

/// <summary>The judges' cards are turned up one after the other, and then added.</summary>
sealed class OlvatrixJury : PrizeStep
{
    public required Olvatrix_ScoreEffectPlayer Scores { get; init; }

    public required WinShow Show { get; init; }

    /// <summary>With the number of cards that have been counted before.</summary>
    public readonly IntEvent OnCard = new();

    public readonly SceneEvent OnSum = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.FeatureGameResult is [{ PlayTimes: > 0 } first, ..] ? Count(response, first.Position) : null;

    IEnumerator<Wait> Count(SlotModule_SlotsResponse response, int[] cards)
    {
        Scores.SetScatterScoreBlack(true);
        foreach (var (place, cell) in cards.Order().Index())
        {
            Show.Add([cell]);
            SlotsMachine.Instance.SymbolAt(cell).Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.SetScoreBlackState(false);
            Scores.PlayWinScoreBySymbolIndex(cell);
            OnCard.Raise(place);
            yield return Wait.Seconds(Machine.Skip ? 0.2f : 0.6f);
        }

        var sum = (double)Olvatrix_MonoSingletonGameData.Instance.Scatter_Score.Sum();
        Win(response, sum);
        OnSum.Raise();
        Show.ShowPrize([7], sum);
        yield return Wait.Seconds(Machine.Skip ? 0.5f : 1.3f);
        Show.Clear();
        Scores.SetScatterScoreBlack(false);
    }
}
