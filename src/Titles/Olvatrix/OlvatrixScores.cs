using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// The score on a symbol: what its card would pay, or what the judges have given it. It steps back with the others, unless its card is
/// counted.
/// </summary>
public sealed class Olvatrix_SymbolRankOtherSetting : Component
{
    /// <summary>What a card is worth where none has passed, in tenths of the bet.</summary>
    const int Usual = 20;

    static readonly SKColor Dimmed = new(120, 120, 120);

    public required Image Score { get; init; }

    public required SlotModule_Symbol ParentSymbol { get; init; }

    public required int ReelIndex { get; init; }

    /// <summary>The symbol's place in the reel, from above the window.</summary>
    public required int SymbolIndex { get; init; }

    public required SlotModule_SymbolRank[] SpecialSymbolRank { get; init; }

    /// <summary>So many symbols a reel of it has.</summary>
    public required int _ReelSymbolCount { get; init; }

    /// <summary>Where what comes in stands in the reel's list.</summary>
    public int _InsertCount;

    /// <summary>From 0 on it shows the next of the judges' scores, whatever has passed.</summary>
    public int FinalSymbolIndex = -1;

    /// <summary>With what is written there, and when nothing is any more.</summary>
    public readonly IntEvent _SetScore = new();

    public readonly SceneEvent _CloseItem = new();

    public readonly BoolEvent _SetScoreBlackState = new();

    /// <summary>What has passed here, place by place. That of the symbol below the window counts for the whole reel.</summary>
    public List<int> MagnificationList { get; private set; } = [];

    /// <summary>What its card is worth, in tenths of the bet; 0 where none lies.</summary>
    public int currentMagnification { get; private set; }

    static Olvatrix_MonoSingletonGameData Data => Olvatrix_MonoSingletonGameData.Instance;

    SlotModule_Reel Reel => field ??= Owner.FindUp<SlotModule_Reel>()!;

    /// <summary>The reel's last symbol begins with what any card could be worth, and tells it with those of the other reels.</summary>
    public void InitGameMagnificationInfo()
    {
        if (SymbolIndex != _ReelSymbolCount - 1 || PassedOn(ReelIndex) is not null)
            return;
        var scores = OlvatrixSheet.Scores;
        MagnificationList = [.. Enumerable.Range(ReelIndex, _ReelSymbolCount).Select(place => scores[place % scores.Length])];
        Data.GameMagnificationInfo.Add(new(ReelIndex, MagnificationList));
    }

    /// <summary>The reel turns by one symbol: what its strip holds there comes in from above.</summary>
    public void SetReelMode(int index, int mode, int startPos, int maxRange)
    {
        Insert(_InsertCount, Data.GetMagnification(index, mode, startPos, maxRange));
        if (PassedOn(ReelIndex) is null)
            Data.GameMagnificationInfo.Add(new(ReelIndex, MagnificationList));
    }

    void Insert(int place, int magnification)
    {
        MagnificationList.RemoveAt(MagnificationList.Count - 1);
        MagnificationList.Insert(place, magnification);
    }

    protected override void Created()
    {
        base.Created();
        MagnificationList = [.. new int[_ReelSymbolCount]];
        _SetScore.To(ParentSymbol, static (symbol, score) => symbol.ShowValue(Data.LookOf(score)));
        _CloseItem.To(ParentSymbol, static symbol => symbol.ShowValue(null));
        _SetScoreBlackState.To(Score, static (score, isBlack) => score.Color = isBlack ? Dimmed : SKColors.White);
    }

    protected override void Started() => InitGameMagnificationInfo();

    /// <summary>Such a symbol comes by. What lies still keeps what it has shown last.</summary>
    public void Play(SlotModule_SymbolRank rank)
    {
        if (!SpecialSymbolRank.Contains(rank))
        {
            currentMagnification = 0;
            _CloseItem.Raise();
            return;
        }

        if (FinalSymbolIndex >= 0)
        {
            _SetScore.Raise(Data.Scatter_Score.ElementAtOrDefault(Data.ScatterScoreIndex++));
            return;
        }

        if (SymbolIndex == 0 || Reel.IsSpin && Data.GameMagnificationInfo.Count > 0)
            ShowWorth();
    }

    /// <summary>Another bet: what nobody has spun is worth something else.</summary>
    public void SetBet()
    {
        if (SpecialSymbolRank.Contains(ParentSymbol.Rank))
            ShowWorth();
        else
            Play(ParentSymbol.Rank);
    }

    void ShowWorth()
    {
        // What waits above the window can be worth anything.
        if (SymbolIndex == 0)
            currentMagnification = OlvatrixSheet.Scores[Data.RandInt()];
        else if (PassedOn(ReelIndex) is { } passed)
            currentMagnification = passed[SymbolIndex];
        if (currentMagnification == 0)
            currentMagnification = Usual;
        _SetScore.Raise(Worth(currentMagnification));
    }

    /// <param name="tenths">Of the bet.</param>
    public static int Worth(int tenths) => (int)Math.Round(Olvatrix_MonoSingletonGameData.Bet * tenths / 10);

    /// <summary>The judges' score comes back to the card.</summary>
    /// <param name="index">Its cell, row by row.</param>
    public void OnReelStopSetFinalData(int index)
    {
        var reel = index % SlotsMachine.Instance.SlotModule_WindowColumnCount;
        if (index < 0 || !SpecialSymbolRank.Contains(ParentSymbol.Rank) || Data.ScoreOf(reel) is not (> 0 and var score))
            return;
        var magnification = (int)Math.Round(score * 10 / Olvatrix_MonoSingletonGameData.Bet);
        Insert(SymbolIndex, magnification);
        if (PassedOn(reel) is { } list)
            list[SymbolIndex] = magnification;
        else
            Data.GameMagnificationInfo.Add(new(reel, MagnificationList));
        _SetScore.Raise(score);
    }

    public void SetScoreBlackState(bool state) => _SetScoreBlackState.Raise(state);

    static List<int>? PassedOn(int reel) => Data.GameMagnificationInfo.Find(info => info.reelOrderIndex == reel).MagnificationList;
}

/// <summary>Gives each symbol its score. Those that have landed come with the result, as the judges have given them.</summary>
public static class OlvatrixScoreboard
{
    /// <summary>The place of the symbol above the window, after one that may wait out of sight.</summary>
    const int Above = 1;

    public static void AddTo(SlotsMachine machine, SlotModule_SymbolRank[] cards)
    {
        new SlotModule_SymbolAttachParameter
        {
            SpRank = cards,
            Told = Olvatrix_MonoSingletonGameData.ScoresOf,
            IsTurnSymbol = false,
        }.AddTo(machine);
        foreach (var reel in machine.SlotModule_Reels)
        {
            foreach (var (place, symbol) in reel.Symbols.Index())
            {
                symbol.SymbolAttach!.Owner.AnchoredPosition = new Vector2(0, -18);
                var score = symbol.Owner.Add(
                    new Olvatrix_SymbolRankOtherSetting
                    {
                        Score = symbol.SymbolAttach.Image,
                        ParentSymbol = symbol,
                        ReelIndex = reel.Place,
                        SymbolIndex = Above + place,
                        SpecialSymbolRank = cards,
                        _ReelSymbolCount = Above + reel.Symbols.Length,
                        _InsertCount = Above,
                    }
                );
                symbol._OnSetRank.To(score, static (s, rank) => s.Play(rank));
            }

            reel._OnTurnSymbol.To(reel.Symbols[^1].Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.SetReelMode);
        }
    }

    /// <summary>Each reel says what passes on it.</summary>
    public static void InitMagnificationInfo()
    {
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.Symbols[^1].Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.InitGameMagnificationInfo();
    }

    /// <summary>Another bet: the same cards are worth something else, but for those that were spun.</summary>
    public static void SetBet()
    {
        foreach (var symbol in SlotsMachine.Instance.SlotModule_Reels.SelectMany(static reel => reel.Symbols))
            symbol.Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.SetBet();
        SlotsMachine.Instance.AllSymbolAttachReelStop();
    }
}

/// <summary>Lifts the scores off the cards: when one lands that still matters, and when they are counted.</summary>
public sealed class Olvatrix_ScoreEffectPlayer : Component
{
    /// <summary>On a card that lands; without a name there is none.</summary>
    public string _HintEffectName = "";

    /// <summary>Where all cards are struck at once, before they are counted.</summary>
    public string _HitEffectName = "";

    public string _WinEffectName = "";

    /// <summary>The symbols that are cards.</summary>
    public SlotModule_SymbolRank _CheckSymbolRank = SlotModule_SymbolRank.ScatterA;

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
        var matters = _spinPlayer.Skip
            ? GameProxy.Instance.ShownResponse?.FeatureGameResult.Length > 0
            : reelOrderIndex switch
            {
                4 => place >= 2,
                3 => place != 0,
                _ => true,
            };
        if (matters)
            _OnScatterHintPlay.Raise(reelOrderIndex);
    }

    public void PlayHintScoreByReelIndex(int reelOrderIndex) => Play(_HintEffectName, CellOn(reelOrderIndex));

    public void PlayHitScore()
    {
        foreach (var cell in CellsOf(GameProxy.Instance.ShownResponse))
            PlayHitScoreBySymbolIndex(cell);
    }

    public void PlayHitScoreBySymbolIndex(int symbolIndex) => Play(_HitEffectName, symbolIndex);

    /// <summary>Without its score.</summary>
    public void PlayHitScoreByReelIndex(int index) => Play(_HitEffectName, CellOn(index), isTold: false);

    public void PlayWinScore() => PlayWinScore(GameProxy.Instance.ShownResponse);

    public void PlayWinScore(SlotModule_SlotsResponse? response)
    {
        foreach (var cell in CellsOf(response))
            PlayWinScoreBySymbolIndex(cell);
    }

    public void PlayWinScoreBySymbolIndex(int symbolIndex) => Play(_WinEffectName, symbolIndex);

    public void PlayWinScoreByReelIndex(int index) => Play(_WinEffectName, CellOn(index), isTold: false);

    public void AnimationEffectStop()
    {
        foreach (var effect in _ScoreEffectRoot.FindAll<DynamicEffect>().ToArray())
            effect.Despawn();
    }

    /// <summary>Darkens the cards that have won, or all of them where none has.</summary>
    public void SetScatterScoreBlack(bool state)
    {
        var (won, card) = (CellsOf(GameProxy.Instance.ShownResponse), OlvatrixSheet.Sheet.NumberOf('S'));
        var told = GameProxy.Instance.ShownResponse is { SCRIPT_DATA_ST.Length: > 0 } response
            ? response.GetCurSCRIPT_DATA_ST().symbol
            : [];
        foreach (
            var cell in won.Length > 0 ? won : [.. told.Index().Where(symbol => symbol.Item == card).Select(static symbol => symbol.Index)]
        )
            Machine.SymbolAt(cell).Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.SetScoreBlackState(state);
    }

    void Play(string name, int cell, bool isTold = true)
    {
        if (
            cell < 0
            || name.Length == 0
            || EffectPool.Instance.GetEffect(name, Machine.SymbolAt(cell).Owner, _ScoreEffectRoot) is not DynamicEffect effect
        )
            return;
        if (isTold)
            effect.Play(Data.ScoreOf(cell / Machine.SlotModule_WindowRowCount));
        else
            effect.Play();
    }

    static int[] CellsOf(SlotModule_SlotsResponse? response) => response?.FeatureGameResult is [var first, ..] ? first.Position : [];

    /// <summary>The reel's card.</summary>
    int CellOn(int reel)
    {
        var (rows, symbols) = (Machine.SlotModule_WindowRowCount, Machine.SlotModule_GetWindowSymbols());
        return Enumerable.Range(reel * rows, rows).FirstOrDefault(cell => (symbols[cell].Rank & _CheckSymbolRank) != 0, -1);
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
        Scores.PlayHitScore();
        yield return Pause(0.5, atLeast: 0.1);
        foreach (var (place, cell) in cards.Order().Index())
        {
            Show.Add([cell]);
            SlotsMachine.Instance.SymbolAt(cell).Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.SetScoreBlackState(false);
            Scores.PlayWinScoreBySymbolIndex(cell);
            OnCard.Raise(place);
            yield return Wait.Seconds(Machine.Skip ? 0.2f : 0.6f);
        }

        var sum = Olvatrix_MonoSingletonGameData.Instance.Scatter_Score.Sum(static score => (double)score);
        Win(response, sum);
        OnSum.Raise();
        Show.ShowPrize([7], sum);
        yield return Wait.Seconds(Machine.Skip ? 0.5f : 1.3f);
        Show.Clear();
        Scores.SetScatterScoreBlack(false);
    }
}
