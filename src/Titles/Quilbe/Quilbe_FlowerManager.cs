using SkiaSharp;

namespace SlotModule;

public sealed class Quilbe_FeatureGamePlayer : FeatureGamePlayer;

public sealed class Quilbe_KindOfKindPayResultPlayer : KindOfKindPayResultPlayer;

/// <summary>The pollen sprite on a reel: it turns that one wild, and perhaps its neighbours.</summary>
public sealed class Quilbe_WildAnimation : AnimationEffect
{
    public readonly SceneEvent _OnNoHitWild = new(),
        _OnGiveLeftWild = new(),
        _OnGiveRightWild = new();

    public void NoHitWild() => _OnNoHitWild.Raise();

    public void GiveLeftWild() => _OnGiveLeftWild.Raise();

    public void GiveRightWild() => _OnGiveRightWild.Raise();
}

/// <summary>
/// The two great flowers above the reels. Blossoms that land feed the pink one with sparks; when it turns to gold, its pollen falls on the cells
/// that the script has marked.
/// </summary>
public sealed class Quilbe_FlowerManager : SpinStep
{
    public const string Hit = "Hit",
        Shoot = "Shoot",
        Spark = "Spark",
        QuilbeGiveWildEffect = "Giver";

    readonly CellEffects _effects = new();

    /// <summary>Sparks that are still on their way up.</summary>
    int _pinkFlowerHitingCount;

    /// <summary>Pollen that is still on its way down.</summary>
    int _hurled;

    /// <summary>The cells that are to be hit one by one, and those whose whole reel turns.</summary>
    public Scheme FireDownSingleEffect = Scheme.Wild_Rand,
        FireDownRowEffect = Scheme.Wild_Row;

    public required Character PinkFlower { get; init; }

    public required Character GoldFlower { get; init; }

    /// <summary>Above each reel, seen while its spark flies.</summary>
    public required SceneObject[] FlowerTips { get; init; }

    public required SceneObject BigEffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public readonly SceneEvent _PlayFireBallUpEvent = new(),
        _PlayFireBallDownEvent = new(),
        _PlayPinkToGoldEvent = new(),
        _PlaySkyChangeAudio = new();

    /// <summary>With a symbol that has changed.</summary>
    public readonly IntEvent ChangeSymbolEffect = new();

    /// <summary>While the reels turn: what the great flower dreams of, or a sky that promises three reels.</summary>
    public IEnumerator<Wait>? PlaySpiningEffect(SlotModule_SlotsResponse response) =>
        response.sp.Int("illusion_flag") == 1 ? Dream(Shoot, _PlayPinkToGoldEvent)
        : response.sp.Int("show_type_all_plate") == 1 ? Dream(Shoot, _PlaySkyChangeAudio)
        : null;

    /// <summary>A reel has stopped: its upper blossom sends a spark to the pink flower.</summary>
    public void PlayFireBallUp(int reelIndex)
    {
        var symbols = Machine.SlotModule_Reels[reelIndex].GetWindowSymbols();
        if (
            symbols.FirstOrDefault(static symbol => symbol.Rank is SlotModule_SymbolRank.ScatterA or SlotModule_SymbolRank.ScatterB) is
            { } blossom
        )
            Run(Feed(blossom.Owner, reelIndex));
    }

    /// <summary>
    /// How the wild reels lie: from 1 to 4 alone, with a left neighbour, with a right one, with both; and the reel in
    /// which the sprite appears.
    /// </summary>
    public (int Type, int Column) CheckWildRow(SlotModule_SlotsResponse response) =>
        response.Columns(FireDownRowEffect) switch
        {
            [var only] => (1, only),
            [var left, var right] => World.Chance.Range(0, 2) == 1 ? (3, left) : (2, right),
            [_, var middle, _] => (4, middle),
            _ => (0, 0),
        };

    public void ChangeSingleSymbol(SlotModule_SlotsResponse response, int pos, SlotModule_SymbolRank rank)
    {
        response.WindowSymbolAndAttachementRanks[pos].Rank = rank;
        var symbol = Machine.SymbolAt(pos);
        symbol.Rank = rank;
        if (_effects.Take(WinEffects.Hit, symbol.Owner, symbol.Identity?.Sprite) is { } effect)
            _effects.Play(effect, pos);
        ChangeSymbolEffect.Raise(pos);
    }

    public void ChangeRowWildSymbol(SlotModule_SlotsResponse response, int reel)
    {
        for (var row = 0; row < Machine.SlotModule_WindowRowCount; row++)
            ChangeSingleSymbol(response, reel * Machine.SlotModule_WindowRowCount + row, SlotModule_SymbolRank.WildAll);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.HasMoreScripts
        && (response.Has(Scheme.Symbol_Change) || response.Has(FireDownSingleEffect) || response.Has(FireDownRowEffect))
            ? PlayWildEffect(response)
            : null;

    IEnumerator<Wait> PlayWildEffect(SlotModule_SlotsResponse response)
    {
        yield return Wait.Until(() => _pinkFlowerHitingCount == 0 || Machine.Skip);
        _PlayPinkToGoldEvent.Raise();
        PinkFlower.Act(Shoot);
        if (!Machine.Skip)
            yield return Wait.For(GoldFlower.Acted(Hit));
        foreach (var cell in response.Cells(Scheme.Symbol_Change | FireDownSingleEffect))
        {
            Run(Hurl(response, cell));
            if (!Machine.Skip)
                yield return Wait.Seconds(0.28);
        }

        if (CheckWildRow(response) is { Type: > 0 } row)
        {
            var at = Machine.SymbolAt(row.Column * Machine.SlotModule_WindowRowCount + 1).Owner;
            yield return Wait.For(Throw(at));
            GiveWild(response, row.Type, row.Column, at);
        }

        yield return Wait.Until(() => _hurled == 0);
        yield return _effects.Ended;
    }

    IEnumerator<Wait> Hurl(SlotModule_SlotsResponse response, int cell)
    {
        _hurled++;
        yield return Wait.For(Throw(Machine.SymbolAt(cell).Owner));
        ChangeSingleSymbol(response, cell, response.Becomes(cell));
        _hurled--;
    }

    IEnumerator<Wait> Throw(SceneObject to)
    {
        _PlayFireBallDownEvent.Raise();
        GoldFlower.Act(Shoot);
        return Flight.Play(Spark, GoldFlower.Owner, to, BigEffectRoot, 0.45f, 40);
    }

    IEnumerator<Wait> Feed(SceneObject from, int reel)
    {
        _pinkFlowerHitingCount++;
        _PlayFireBallUpEvent.Raise();
        FlowerTips[reel].Active = true;
        yield return Wait.For(Flight.Play(Spark, from, PinkFlower.Owner, BigEffectRoot, 0.5f, 30));
        FlowerTips[reel].Active = false;
        PinkFlower.Act(Hit);
        _pinkFlowerHitingCount--;
    }

    IEnumerator<Wait> Dream(string act, SceneEvent told)
    {
        told.Raise();
        PinkFlower.Act(act);
        yield return Wait.For(GoldFlower.Acted(act));
    }

    void GiveWild(SlotModule_SlotsResponse response, int type, int column, SceneObject at)
    {
        if (_effects.Take(QuilbeGiveWildEffect, at, null) is not Quilbe_WildAnimation sprite)
            return;
        sprite._OnNoHitWild.Add(() => ChangeRowWildSymbol(response, column));
        if (type is 2 or 4)
            sprite._OnGiveLeftWild.Add(() => ChangeRowWildSymbol(response, column - 1));
        if (type is 3 or 4)
            sprite._OnGiveRightWild.Add(() => ChangeRowWildSymbol(response, column + 1));
        sprite.OnStopEffect.Add(_ =>
        {
            foreach (var told in (SceneEvent[])[sprite._OnNoHitWild, sprite._OnGiveLeftWild, sprite._OnGiveRightWild])
                told.RemoveAll();
        });
        _effects.Play(sprite);
    }
}

/// <summary>What the great flowers do before the reels stop.</summary>
public sealed class Quilbe_SpinningPlayer : SpinStep
{
    public required Quilbe_FlowerManager Flowers { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Flowers.PlaySpiningEffect(response);
}
