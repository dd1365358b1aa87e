namespace SlotModule;

/// <summary>Cheers for each coin that lands: it jumps out of its cell with what it is worth.</summary>
public class HoldSpinHints : Component
{
    HashSet<SlotModule_Symbol> PlayedSymbol { get; } = [];

    public SlotModule_SymbolRank[] HintSymbolRank { get; set; } = [];

    /// <summary>Lies above the reels.</summary>
    public SceneObject _HintEffectRoot { get; set; } = null!;

    /// <summary>With the symbol, how many coins have landed before, and this one's kind.</summary>
    public readonly SceneEvent<SlotModule_SymbolRank, int, int> _OnHint = new();

    /// <summary>The coins that have landed since the last spin.</summary>
    public int ScatterNum { get; private set; }

    public void PlayHint(int reelOrderIndex) => Run(Hint(SlotsMachine.Instance.ReelsInOrder[reelOrderIndex]));

    /// <summary>The same for all coins that somebody finds who has come back, one after the other.</summary>
    public void ReconnectPlayHint() => Run(HintAll());

    /// <summary>A new spin.</summary>
    public void ResetData()
    {
        ScatterNum = 0;
        ForgetSymbols();
    }

    /// <summary>Other symbols show the window now, and the count goes on.</summary>
    public void ForgetSymbols() => PlayedSymbol.Clear();

    IEnumerator<Wait> HintAll()
    {
        foreach (var reel in SlotsMachine.Instance.ReelsInOrder)
            yield return Wait.For(Hint(reel));
    }

    IEnumerator<Wait> Hint(SlotModule_Reel reel)
    {
        yield return Wait.Frame; // by then the column lies in its place
        var symbols = reel.GetWindowSymbols();
        for (var row = 0; row < symbols.Count; row++)
        {
            var (symbol, (roll, _)) = (symbols[row], HoldSpinData.Instance.At(reel.Place * symbols.Count + row));
            if (roll <= 0 || !HintSymbolRank.Contains(symbol.Rank) || !PlayedSymbol.Add(symbol))
                continue;
            var effect = EffectPool.Instance.GetEffect(HoldSpinCoin.Name, symbol.Owner, _HintEffectRoot);
            effect.Get<HoldSpinCoin>()!.Play(symbol);
            effect.Play();
            _OnHint.Raise(symbol.Rank, ScatterNum++, roll);
            yield return Wait.Seconds(0.07);
        }
    }
}

/// <summary>The effect of a coin that lands.</summary>
public class HoldSpinCoin : Component
{
    public const string Name = "CoinLands";

    static readonly Controller Landing = Effects.Once(
        new Clip(1.2f)
            .Move("Coin", Motions.Scale(1, 1.32f, Eases.Hump), length: 0.42f)
            .Move("Coin", Motions.Fade(1, 0), 0.6f, 0.15f)
            .Move("Light", Motions.Scale(0.4f, 1.25f), length: 0.5f)
            .Move("Light", Motions.Fade(1, 0), 0.15f, 0.55f)
            .At<Burst>(0.3f, static sparks => sparks.Emit(14))
    );

    public required Image Coin { get; init; }

    public required Image Value { get; init; }

    public void Play(SlotModule_Symbol symbol) => (Coin.Sprite, Value.Sprite) = (symbol.Identity?.Sprite, symbol.SymbolAttach?.Sprite);

    /// <param name="make">The title's own.</param>
    public static void Build(SceneObject item, SkiaSharp.SKColor light, Func<Image, Image, HoldSpinCoin> make)
    {
        item.Size = SlotTheme.Cell;
        item.Glow("Light", SlotTheme.Cell.X * 1.7f, SlotTheme.Cell.Y * 1.7f, light);
        var coin = item.Child("Coin").Fill();
        var picture = coin.Add(new Image());
        item.Add(make(picture, coin.Child("Value").At(0, -40, 146, 46).Add(new Image { KeepsShape = true })));
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.PlayOnce(new AnimationEffect(), Landing);
    }
}
