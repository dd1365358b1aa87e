namespace SlotModule;

/// <summary>Turns above one of the machine's reels, in step with it, and shows only what is drawn larger than its cell.</summary>
public sealed class OutFrameReel : SlotModule_Reel
{
    public required SlotsMachineOutFrame _SlotsMachineOutFrame { get; init; }

    public required SlotModule_Reel Below { get; init; }

    /// <summary>Holds the symbols within the reel's edges.</summary>
    public required Group Mask { get; init; }

    /// <summary>Nothing of it is seen before the reel below it starts.</summary>
    public static OutFrameReel Build(SlotsMachineOutFrame frame, SlotModule_Reel below)
    {
        var item = below.Owner.Parent!.Child("Large");
        item.Size = below.Owner.Size;
        var mask = item.Add(new Group { Layer = SlotWindow.LargeLayer, Touchable = false });
        var column = item.Child("Column").At(0, 0, below.Column.Size.X, below.Column.Size.Y);
        var reel = item.Add(
            new OutFrameReel
            {
                _SlotsMachineOutFrame = frame,
                Below = below,
                Mask = mask,
                Column = column,
                Place = below.Place,
                OrderIndex = below.OrderIndex,
                CellHeight = below.CellHeight,
                Symbols = Array.ConvertAll(below.Symbols, symbol => Symbol(column, symbol)),
            }
        );
        reel.WindowTopSlotModuleSymbol.IsSymbolCanOutFrame = reel.ButtonSlotModuleSymbol.IsSymbolCanOutFrame = false;
        item.Active = false;
        return reel;
    }

    /// <summary>Takes over what the reel below it shows, from above the window to below it.</summary>
    public void Follow()
    {
        for (var row = 0; row < Symbols.Length; row++)
        {
            // Most stay empty.
            var cell = Accept(Below.Symbols[row].SymbolAndAttachementRank);
            if (cell != default || Symbols[row].SymbolAndAttachementRank != default)
                Symbols[row].SymbolAndAttachementRank = cell;
        }
    }

    public override void TurnSymbol()
    {
        if (!_SlotsMachineOutFrame.IsOutFrameTurnSymbol)
            return;
        _OnTurnSymbol.Raise(Below.ReelIndex, Below.ReelMode, Below.ReelStartPos, Below.ReelMaxRange);
        Follow();
    }

    /// <summary>Lets this reel come to rest with the one below it, also where nothing large lies below the window.</summary>
    internal override int Landing => Below.Landing;

    /// <summary>What it looks like while it turns, the frame says at its events. Once it lies still, nothing outside the window is large.</summary>
    protected override void LetLargeIn(bool isTurning)
    {
        if (!isTurning)
            base.LetLargeIn(false);
    }

    protected override void Blur(bool isTurning) { }

    protected override SlotModule_SymbolAndAttachementRank Accept(SlotModule_SymbolAndAttachementRank cell) =>
        _SlotsMachineOutFrame.Accept(cell);

    static SlotModule_Symbol Symbol(SceneObject column, SlotModule_Symbol below)
    {
        var item = column.Child("Symbol").At(0, below.Owner.AnchoredPosition.Y, SlotTheme.Cell.X, SlotTheme.Cell.Y);
        var picture = item.Child("Picture").Fill();
        return item.Add(
            new SlotModule_Symbol
            {
                Identities = below.Identities,
                Image = picture.Add(new Image()),
                // It would be hidden on the symbol below.
                Attachement = below.Attachement is { } small ? SlotWindow.Attachment(picture, small.Identities) : null,
            }
        );
    }
}
