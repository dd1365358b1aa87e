using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Cheers for each coin that lands: it jumps out of its cell with what it is worth, and shines from then on. When all reels lie
/// still and there are too few, the light leaves them together.
/// </summary>
public class HoldSpinHints : MonoSingleton<HoldSpinHints>
{
    /// <summary>From one coin to the next.</summary>
    const double Next = 0.07;

    /// <summary>The light on each coin, by the server's cell.</summary>
    readonly Dictionary<int, HoldSpinCoin> HintAnimatorDic = [];

    /// <summary>The coins that have landed and shine.</summary>
    readonly List<HoldSpinCoin> PlayEndEffect = [];

    readonly RoutineSlot _awaiting;

    public HoldSpinHints() => _awaiting = new RoutineSlot(this);

    HashSet<SlotModule_Symbol> PlayedSymbol { get; } = [];

    public SlotModule_SymbolRank[] HintSymbolRank { get; set; } = [];

    /// <summary>In whose window all coins are awaited: the machine's or that of free games.</summary>
    public SlotType CheckSlotType { get; set; } = SlotType.None;

    /// <summary>Lies above the reels.</summary>
    public SceneObject _HintEffectRoot { get; set; } = null!;

    /// <summary>For the first coin with chips that lands, the second, and so on.</summary>
    public AudioClip[] BonusItemAudio { get; set; } = [];

    /// <summary>For the one that brings the respins, and for all that come after it; and for one with a jackpot, or anything else than chips.</summary>
    public AudioClip? BonusItem6Audio { get; set; }

    public AudioClip? BonusBigItemAudio { get; set; }

    /// <summary>A coin lands, and is heard so.</summary>
    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>All coins of the window have landed and been seen.</summary>
    public readonly SceneEvent _OnEffectStop = new();

    /// <summary>The coins that have landed since the last spin, and those that have been seen by now.</summary>
    public int ScatterNum { get; private set; }

    public int HintNum { get; private set; }

    public void PlayHint(int reelOrderIndex) => Run(Hint(SlotsMachine.Instance.ReelsInOrder[reelOrderIndex]));

    /// <summary>Hints in silence, for a cell on which somebody who has come back may find a coin. One follows the other.</summary>
    public void ReconnectPlayHint(int symbolIndex) =>
        Run(Hint(SlotsMachine.Instance.ReelsInOrder[symbolIndex], isQuiet: true, symbolIndex * Next));

    /// <summary>A new spin.</summary>
    public virtual void ResetData()
    {
        _awaiting.Stop();
        (ScatterNum, HintNum) = (0, 0);
        HintAnimatorDic.Clear();
        ForgetSymbols();
    }

    /// <summary>Other symbols show the window now, and the count goes on.</summary>
    public void ForgetSymbols() => PlayedSymbol.Clear();

    /// <summary>Tells when the last of them has been seen.</summary>
    public void CheckHintEffectStop() => _awaiting.Replace(AwaitAll());

    /// <summary>All coins step back.</summary>
    public void BlackHintEffect(bool check = true)
    {
        foreach (var coin in PlayEndEffect)
            coin.BlackOfSymbol(check);
    }

    /// <summary>The coin on that one of the server's cells steps back.</summary>
    public void HintAnimatorSetTriggerExit(int index) => HintAnimatorDic.GetValueOrDefault(index)?.BlackOfSymbol();

    /// <summary>The light leaves all of them.</summary>
    public void ExitAll()
    {
        foreach (var coin in HintAnimatorDic.Values)
            coin.Exit();
    }

    public void DespawnHintEffect()
    {
        foreach (var coin in PlayEndEffect.Union(HintAnimatorDic.Values))
            coin.Owner.Get<AnimationEffect>()!.Despawn();
        PlayEndEffect.Clear();
        HintAnimatorDic.Clear();
    }

    IEnumerator<Wait> AwaitAll()
    {
        var response = CheckSlotType switch
        {
            SlotType.MainGame => GameProxy.Instance.SlotModule_Response,
            SlotType.FreeGame => GameProxy.Instance.SlotModule_FreeGameResponse,
            _ => null,
        };
        var (window, data) = (response?.WindowSymbolAndAttachementRanks ?? [], HoldSpinData.Instance);
        var count = window.Index().Count(cell => HintSymbolRank.Contains(cell.Item.Rank) && data.At(cell.Index).Roll > 0);
        yield return Wait.Until(() => count > 0 ? PlayEndEffect.Count >= count : PlayEndEffect.Count == 0);
        _OnEffectStop.Raise();
    }

    IEnumerator<Wait> Hint(SlotModule_Reel reel, bool isQuiet = false, double delay = 0)
    {
        yield return Wait.Frame; // by then the column lies in its place
        if (delay > 0)
            yield return Wait.Seconds(delay);
        if (isQuiet && reel.IsSpin)
            yield break; // the next respin has begun meanwhile, and only empty cells turn
        var (data, symbols) = (HoldSpinData.Instance, reel.GetWindowSymbols());
        for (var row = 0; row < symbols.Count; row++)
        {
            var (symbol, cell) = (symbols[row], reel.Place * symbols.Count + row);
            var roll = data.At(cell).Roll;
            if (roll <= 0 || !HintSymbolRank.Contains(symbol.Rank) || symbol.HintEffectName.Length == 0 || !PlayedSymbol.Add(symbol))
                continue;
            Land(symbol, cell, isQuiet);
            if (!isQuiet && SoundOf(symbol.Rank, roll) is { } sound)
                _OnAudio.Raise(sound);
            ScatterNum++;
            yield return Wait.Seconds(Next);
        }
    }

    void Land(SlotModule_Symbol symbol, int cell, bool isBack)
    {
        var effect = EffectPool.Instance.GetEffect(HoldSpinCoin.Name, symbol.Owner, _HintEffectRoot);
        var coin = HintAnimatorDic[HoldSpinData.Instance.SymbolOrderVerticalToHorizontal(cell)] = effect.Get<HoldSpinCoin>()!;
        effect.OnStop.Add(() =>
        {
            HintNum++;
            PlayEndEffect.Add(coin);
        });
        coin.LayOn(symbol, cell);
        var prize = Hinted(symbol, cell, coin, isBack);
        effect.Play();
        coin.Play(HoldSpinData.Instance.At(cell).Roll, prize);
    }

    /// <summary>What is heard of the next one, if it is of that kind.</summary>
    protected virtual AudioClip? SoundOf(SlotModule_SymbolRank rank, int roll) =>
        roll > CoinSheet.Chips ? BonusBigItemAudio
        : ScatterNum + 1 >= HoldSpinData.Instance.MinBonusItemNum ? BonusItem6Audio
        : BonusItemAudio.ElementAtOrDefault(Math.Min(ScatterNum, BonusItemAudio.Length - 1));

    /// <summary>For titles in which something else depends on a coin's light.</summary>
    /// <param name="isBack">It landed long ago, and the player has come back to it.</param>
    /// <returns>What the light says that it pays.</returns>
    protected virtual double Hinted(SlotModule_Symbol symbol, int cell, HoldSpinCoin coin, bool isBack) =>
        HoldSpinData.Instance.At(cell).Prize;
}

/// <summary>The light of a coin that has landed.</summary>
public class HoldSpinCoin : Component
{
    public const string Name = "CoinLands";

    const string Leave = "Exit",
        Rest = "Rest",
        Gone = "Gone";

    static readonly Controller Landing = new Controller()
        .State(
            "Land",
            new Clip(0.75f)
                .Move("Coin", Motions.Scale(1, 1.32f, Eases.Hump), length: 0.42f)
                .Move("Coin", Motions.Fade(1, 0), 0.6f, 0.15f)
                .Move("Light", Motions.Scale(0.4f, 1.25f), length: 0.5f)
                .Move("Light", Motions.Fade(1, 0.3f), 0.15f, 0.55f)
                .At<Burst>(0.3f, static sparks => sparks.Emit(14)),
            static () => new EffectState()
        )
        .State(
            Rest,
            new Clip(1.8f, loops: true)
                .Move("Coin", Motions.Fade(0, 0))
                .Move("Light", Motions.Fade(0.3f, 0.5f), length: 0.9f)
                .Move("Light", Motions.Fade(0.5f, 0.3f), 0.9f, 0.9f)
        )
        .State(Leave, new Clip(0.35f).Move("Coin", Motions.Fade(0, 0)).Move("Light", Motions.Fade(0.4f, 0)))
        .State(Gone, new Clip(0).Move(Motions.Fade(0, 0)))
        .AtEnd(from: "Land", to: Rest)
        .On(Leave, from: Rest, to: Leave)
        .AtEnd(from: Leave, to: Gone);

    /// <summary>Sparks that a jackpot throws besides.</summary>
    const int Splendour = 40;

    int _cell;

    public required Image Coin { get; init; }

    public required Image Value { get; init; }

    /// <summary>What else is shown of a kind of coins, with what this one pays.</summary>
    public Dictionary<int, DoubleEvent> _indexAndInvokes { get; } = [];

    /// <summary>With the kind of any coin, after that.</summary>
    public readonly IntEvent _defaultEvent = new();

    /// <summary>A coin of that kind has landed.</summary>
    public void Play(int index, double Prize)
    {
        SlotsMachine.Instance.SymbolAt(_cell).Black = false;
        _indexAndInvokes.GetValueOrDefault(index)?.Raise(Prize);
        _defaultEvent.Raise(index);
    }

    /// <summary>Shows a coin of which nothing is known but its kind.</summary>
    public void Play(int index) => Play(index, index);

    /// <summary>Looks like the symbol on that cell.</summary>
    public void LayOn(SlotModule_Symbol symbol, int cell) =>
        (_cell, Coin.Sprite, Value.Sprite) = (
            cell,
            symbol.Identity?.Sprite,
            HoldSpinData.Instance.SpriteSet(HoldSpinData.Instance.SymbolOrderVerticalToHorizontal(cell)) ?? symbol.SymbolAttach?.Sprite
        );

    /// <summary>The coin steps back, and its light goes out, whatever is said; it steps forward when one lands there again.</summary>
    public void BlackOfSymbol(bool check = true)
    {
        SlotsMachine.Instance.SymbolAt(_cell).Black = true;
        Exit();
    }

    public void Exit() => Owner.Get<StateMachine>()!.Trigger(Leave);

    /// <param name="make">The title's own.</param>
    public static void Build(SceneObject item, SkiaSharp.SKColor light, Func<Image, Image, HoldSpinCoin> make)
    {
        item.Size = SlotTheme.Cell;
        item.Glow("Light", SlotTheme.Cell.X * 1.4f, SlotTheme.Cell.Y * 1.5f, light);
        var coin = item.Child("Coin").Fill();
        var picture = coin.Add(new Image());
        var own = item.Add(make(picture, coin.Child("Value").At(0, -40, 146, 46).Add(new Image { KeepsShape = true })));
        var sparks = item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        foreach (var tier in Enum.GetValues<JpType>())
            (own._indexAndInvokes[(int)tier + CoinSheet.Grand] = new()).To(sparks, static (s, _) => s.Emit(Splendour));
        item.Add(new StateMachine { Controller = Landing });
        item.Add(new AnimationEffect());
    }
}
