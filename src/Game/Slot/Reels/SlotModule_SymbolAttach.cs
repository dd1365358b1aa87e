namespace SlotModule;

/// <summary>Where a symbol's value is written on it.</summary>
public sealed class SlotModule_SymbolAttach : Component
{
    public required SlotModule_Symbol Symbol { get; init; }

    public required Image Image { get; init; }

    /// <summary>Nothing is written there any more.</summary>
    public readonly SceneEvent _OnInit = new();

    /// <summary>With what is written now: a number, words or a picture.</summary>
    public readonly DoubleEvent _SetNumber = new();

    public readonly StringEvent _SetString = new();

    public readonly SpriteEvent _SetSprite = new();

    public Sprite? Sprite => Image.Sprite;

    /// <summary>The cell of the window whose value in a result is this symbol's; -1 above and below the window.</summary>
    public int FinalSymbolIndex { get; set; } = -1;

    public static SlotModule_SymbolAttach Build(SlotModule_Symbol symbol)
    {
        var item = symbol.Image.Owner.Child("Value").At(0, -40, 146, 46);
        return item.Add(new SlotModule_SymbolAttach { Symbol = symbol, Image = item.Add(new Image { KeepsShape = true }) });
    }

    public void Init()
    {
        if (Image.Sprite is not null)
            Image.Sprite = null;
        _OnInit.Raise();
    }

    /// <summary>Takes another symbol, which is worth something only if it is of a kind that has values.</summary>
    public void Play(SymbolRank rank)
    {
        if (SlotsMachine.Instance.SymbolAttachParameter is { SpRank: var kinds } && kinds.Contains(rank))
            Play();
        else
            Init();
    }

    /// <summary>Writes what the symbol is worth now.</summary>
    public void Play() => SetView(Symbol.AttachData);

    /// <summary>The symbol has come in from this place of a strip, and is worth what lies there.</summary>
    public void SetReelMode(int index, int mode, int startPos) =>
        Symbol.ShowValue(SlotsMachine.Instance.SymbolAttachParameter?.GetMagnification(Symbol.Rank, index, mode, startPos));

    /// <summary>The symbol lies still, and is worth what the result says of its cell. Where that is nothing, the old value stays.</summary>
    /// <param name="values">Those of the window, reel by reel.</param>
    public void OnReelStop(SlotModule_SymbolAttachData?[] values)
    {
        if (values.ElementAtOrDefault(FinalSymbolIndex) is not { } value)
            return;
        Init();
        Symbol.ShowValue(value);
    }

    public void SetView(SlotModule_SymbolAttachData? data)
    {
        if (data is null)
        {
            Init();
            return;
        }

        Image.Sprite = data.showSprite;
        switch (data.type)
        {
            case SlotModule_SymbolAttachParameter.SlotModule_SymbolAttachType.Number:
                _SetNumber.Raise(data.Number);
                break;
            case SlotModule_SymbolAttachParameter.SlotModule_SymbolAttachType.Text:
                _SetString.Raise(data.showText);
                break;
            default:
                _SetSprite.Raise(data.showSprite);
                break;
        }
    }
}
