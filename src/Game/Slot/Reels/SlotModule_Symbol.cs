namespace SlotModule;

/// <summary>The look of a symbol.</summary>
public sealed record SlotModule_SymbolIdentity(SlotModule_SymbolRank Rank, Sprite Sprite, Sprite RollSprite)
{
    /// <summary>For a symbol over several reels.</summary>
    public Sprite BigSprite => field ??= Sprite.Scaled(2.4f);

    /// <summary>Played on the symbol when it wins.</summary>
    public string WinEffectName { get; init; } = WinEffects.Win;

    /// <summary>Played on it when the whole window is won.</summary>
    public string HitEffectName { get; init; } = WinEffects.Hit;

    /// <summary>Played on it when its reel stops and it promises something.</summary>
    public string HintEffectName { get; init; } = Effects.Sparkle;
}

/// <summary>One cell of a reel.</summary>
public sealed class SlotModule_Symbol : Component
{
    static readonly SkiaSharp.SKColor Dimmed = new(140, 140, 140);

    static readonly Controller Dancing = new Controller().State("Dance", new Clip(0.7f, loops: true).Move(Motions.Pulse(0.09f)));

    /// <summary>By rank.</summary>
    public required IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> Identities { get; init; }

    public required Image Image { get; init; }

    /// <summary>Lies on this symbol, on machines where that happens.</summary>
    public SlotModule_Symbol? Attachement { get; init; }

    /// <summary>Where its value is written, on machines whose symbols have one.</summary>
    public Image? SymbolAttach { get; set; }

    SlotModule_SymbolRank _rank;
    SlotModule_SymbolAttachData? _attachData;
    StateMachine? _dance;

    /// <summary>The reel turns: the symbol is blurred from its next change on.</summary>
    public bool Roll
    {
        get;
        set
        {
            field = value;
            Attachement?.Roll = value;
        }
    }

    public SlotModule_SymbolRank Rank
    {
        get => _rank;
        set
        {
            _rank = value;
            Identity = Identities.GetValueOrDefault(value);
            Image.Enabled = Identity is not null;
            Image.Sprite = Roll ? Identity?.RollSprite : Identity?.Sprite;
            Show(null);
        }
    }

    public SlotModule_SymbolAndAttachementRank SymbolAndAttachementRank
    {
        get => new(Rank, Attachement?.Rank ?? SlotModule_SymbolRank.None, _attachData);
        set
        {
            Rank = value.Rank;
            Show(value.AttachData);
            Attachement?.Rank = value.AttachementRank;
        }
    }

    public SlotModule_SymbolIdentity? Identity { get; private set; }

    /// <summary>An effect shows the symbol in its place.</summary>
    public bool Transparent { set => Image.Enabled = !value && Identity is not null; }

    /// <summary>Steps back behind the winning ones.</summary>
    public bool Black
    {
        set
        {
            Image.Color = value ? Dimmed : SkiaSharp.SKColors.White;
            Attachement?.Black = value;
        }
    }

    /// <summary>Moves for joy.</summary>
    public void Dance(bool on)
    {
        _dance ??= Image.Owner.Add(new StateMachine { Controller = Dancing });
        _dance.Enabled = on;
    }

    void Show(SlotModule_SymbolAttachData? data)
    {
        _attachData = data;
        SymbolAttach?.Sprite = data?.showSprite;
    }
}
