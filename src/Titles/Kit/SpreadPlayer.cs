using SkiaSharp;

namespace SlotModule;

/// <summary>
/// One symbol of each marked reel grows over the whole of it, up or down from where it lies; all of them at once. It keeps its
/// shape: more of its kind come out from behind it.
/// </summary>
public abstract class SpreadPlayer(Scheme scheme) : SpinStep
{
    readonly CellEffects _effects = new();

    /// <summary>With each reel that a symbol takes.</summary>
    public readonly IntEvent _OnReel = new();

    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Adds the effect: a picture on its way from one cell to all of a reel, in a light of its own. What lies there goes meanwhile.</summary>
    public static void AddEffect(SlotParts parts, string name, Vector2 reel, SKColor light) => Effects.Add(parts.EffectPool, name, item =>
        {
            item.Size = reel;
            item.Glow("Light", reel.X * 1.9f, reel.Y * 1.15f, light);
            var inside = item.Child("Inside").Fill();
            inside.Add(new Group { Clips = true, Rounding = 8 });
            inside.Child("Ground").Fill().Draw(parts.Theme.Reel(parts.IsFreeGame));
            var pictures = inside.Child("Pictures").Fill();
            for (var row = 1; row < parts.Sheet.Rows; row++)
                pictures.Child("Another").Add(new Image());
            item.Add(new SymbolPicture { Image = pictures.Child("Picture").Add(new Image()) });
            item.Add(new SymbolHerd { Pictures = [.. pictures.Children.Select(static picture => picture.Get<Image>()!)] });
            item.Child("Edge").Fill().Draw(Look.WinFrame);
            item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
            item.PlayOnce(
                new AnimationEffect(),
                Effects.Once(
                    new Clip(1.1f)
                        .Move("Light", Motions.Fade(0, 1), length: 0.3f)
                        .Move("Ground", Motions.Fade(0, 1), length: 0.3f)
                        .Move("Edge", Motions.Scale(1.2f, 1), length: 0.3f)
                        .At<AnimationEffect>(0.6f, static effect => effect.AnimationEnd())
                        .At(0.6f, static effect => effect.Find<Burst>()!.Emit(50))
                        .Move(Motions.Fade(1, 0), 0.75f, 0.35f)
                )
            );
        });

    /// <summary>The last of them has begun to.</summary>
    protected virtual void AllGrow() { }

    /// <summary>So long it takes until they cover their reels. That much is seen by whoever hurries, too.</summary>
    protected virtual float Growing => Moment;

    /// <summary>All that grow cover their reels.</summary>
    protected virtual void AllGrown(SlotModule_SlotsResponse response) { }

    /// <summary>Nobody has to see them to their end.</summary>
    protected void EndEffects() => _effects.EndAll();

    public virtual void ChangeWindowsSymbol(SlotModule_SlotsResponse response)
    {
        for (var cell = 0; cell < Machine.Sheet.Cells; cell++)
            Machine.SymbolAt(cell).Rank = response.Becomes(cell);
    }

    /// <summary>How a symbol grows; empty where it does not.</summary>
    protected abstract string EffectOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank rank);

    /// <summary>The effect that covers a reel, where it depends on the place.</summary>
    protected virtual string EffectAt(SlotModule_SlotsResponse response, int cell) => EffectOf(response, Machine.SymbolAt(cell).Rank);

    /// <summary>What the symbol is to cover.</summary>
    protected virtual SceneObject PlaceOf(int column) => Machine.ReelsOf(column)[0].Owner;

    /// <summary>Where on a reel the symbol lies that grows; -1 without one.</summary>
    protected virtual int RowOf(SlotModule_SlotsResponse response, int reel)
    {
        var rows = Machine.SlotModule_WindowRowCount;
        return Enumerable.Range(0, rows).FirstOrDefault(row => EffectOf(response, Machine.SymbolAt(reel * rows + row).Rank).Length > 0, -1);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Columns(scheme) is { Length: > 0 } reels ? Grow(response, reels) : null;

    IEnumerator<Wait> Grow(SlotModule_SlotsResponse response, int[] reels)
    {
        foreach (var reel in reels)
            if (RowOf(response, reel) is >= 0 and var row && PlayEffect(response, reel, row) is not null)
                _OnReel.Raise(reel);
        AllGrow();
        var grown = Clock.Now + Growing;
        yield return Wait.Until(() => _effects.AreOver || Clock.Now >= grown);
        AllGrown(response);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
        ChangeWindowsSymbol(response);
    }

    /// <summary>Lets the symbol in a row grow over its reel.</summary>
    public Effect? PlayEffect(SlotModule_SlotsResponse response, int column, int row)
    {
        var rows = Machine.SlotModule_WindowRowCount;
        var cell = column * rows + row;
        if (_effects.Take(EffectAt(response, cell), PlaceOf(column), Machine.SymbolAt(cell).Identity?.Sprite) is not { } effect)
            return null;
        effect.OnAnimationEnd.Add(() => Fill(response, column));
        _effects.Play(effect);
        if (effect.Get<SymbolHerd>() is { } herd)
            effect.Run(herd.Spread(row));
        return effect;
    }

    static void Fill(SlotModule_SlotsResponse response, int reel)
    {
        var rows = Machine.SlotModule_WindowRowCount;
        for (var cell = reel * rows; cell < (reel + 1) * rows; cell++)
            Machine.SymbolAt(cell).Rank = response.Becomes(cell);
    }
}

/// <summary>A symbol and, hidden behind it, as many of its kind as its reel has room for besides.</summary>
sealed class SymbolHerd : Component
{
    /// <summary>The last one is the symbol itself, which lies over all others.</summary>
    public required Image[] Pictures { get; init; }

    /// <summary>The others come out from behind the one that lies in a row, each to a row of its own.</summary>
    public IEnumerator<Wait> Spread(int row)
    {
        var (rows, symbol) = (Pictures.Length, Pictures[^1].Sprite);
        var cell = Owner.Size with { Y = Owner.Size.Y / rows };
        foreach (var picture in Pictures)
            (picture.Owner.Size, picture.Sprite) = (cell, symbol);
        return Motions.Over(0.5, share =>
        {
            for (var place = 0; place < rows; place++)
            {
                var to =
                    place == rows - 1 ? row
                    : place < row ? place
                    : place + 1;
                var at = row + (to - row) * Eases.InOut(share);
                Pictures[place].Owner.AnchoredPosition = new(0, ((rows - 1) / 2f - at) * cell.Y);
            }
        });
    }
}
