using SlotModule;

/// <summary>Before blossoms are cheered for, they lie where the script has them, whatever was played on the window before.</summary>
public sealed class Quilbe_FeatureGamePlayer : FeatureGameDataChange;

/// <summary>The pollen sprite on a reel: it turns that one wild, and perhaps its neighbours.</summary>
public sealed class Quilbe_WildAnimation : AnimationEffect
{
    public readonly SceneEvent OnNoHitWild = new(),
        OnGiveLeftWild = new(),
        OnGiveRightWild = new();

    public void NoHitWild() => OnNoHitWild.Raise();

    public void GiveLeftWild() => OnGiveLeftWild.Raise();

    public void GiveRightWild() => OnGiveRightWild.Raise();

    public override void OnDespawn()
    {
        foreach (var told in (SceneEvent[])[OnNoHitWild, OnGiveLeftWild, OnGiveRightWild])
            told.RemoveAll();
        base.OnDespawn();
    }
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
        QuilbeGiveWildEffect = "Giver",
        BigGoldFlowerEffectName = "BigGoldFlower",
        PinkTransToGold = "PinkToGold",
        WildNoHit = "WildNoHit",
        WildHit = "WildHit";

    /// <summary>Between two pink blossoms that turn to gold.</summary>
    const double GildPause = 0.16;

    readonly CellEffects _effects = new(),
        _wilds = new();

    /// <summary>Sparks that are still on their way up.</summary>
    int _pinkFlowerHitingCount;

    /// <summary>Pollen that is still on its way down.</summary>
    int _hurled;

    /// <summary>The cells that are to be hit one by one, and those whose whole reel turns.</summary>
    public Scheme FireDownSingleEffect = Scheme.Wild_Rand,
        FireDownRowEffect = Scheme.Wild_Row;

    public required Character PinkFlower { get; init; }

    public required Character GoldFlower { get; init; }

    public required Quilbe_SkyChange SkyChangeEffect { get; init; }

    /// <summary>Above each reel, seen while its spark flies.</summary>
    public required SceneObject[] FlowerTips { get; init; }

    public required SceneObject BigEffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>Holds what is seen on cells that turn wild.</summary>
    public required SceneObject WildSymbolRoot
    {
        get => _wilds.Root!;
        init => _wilds.Root = value;
    }

    public static int WindowColumnCount => Machine.SlotModule_WindowColumnCount;

    public static int WindowRowCount => Machine.SlotModule_WindowRowCount;

    public readonly SceneEvent _PlayFireBallUpEvent = new(),
        _PlayFireBallDownEvent = new(),
        _PlayPinkToGoldEvent = new(),
        _PlaySkyChangeAudio = new();

    /// <summary>Symbols have changed.</summary>
    public readonly SlotModule_SlotsResponseEvent ChangeSymbolEffect = new();

    /// <summary>The great flower has dreamt, or there was nothing to dream of; or else the sky has changed, and three wild reels are due.</summary>
    public readonly SlotModule_SlotsResponseEvent BigGoldFlowerEffectEnd = new(),
        _SkyChangeWildPlayer = new();

    /// <summary>All is as the script wants it; also where it wants nothing.</summary>
    public SlotModule_SlotsResponseEvent _Stop => _OnStop;

    /// <summary>While the reels turn: what the great flower dreams of, or a sky that promises three reels.</summary>
    public IEnumerator<Wait>? PlaySpiningEffect(SlotModule_SlotsResponse response)
    {
        if (response.sp.Int("illusion_flag") == 1)
            return Dream(response);
        if (PromisesReels(response))
            return ChangeSky(response);
        BigGoldFlowerEffectEnd.Raise(response);
        return null;
    }

    /// <summary>The three reels that it has promised are there, and count like any that have come to rest.</summary>
    public void SkyChangeEnd(SlotModule_SlotsResponse response)
    {
        SkyChangeEffect.End();
        var scheme = response.GetCurSCRIPT_DATA_ST().scheme;
        if (scheme.Length > 2 * WindowRowCount)
            Array.Fill(scheme, Scheme.StartRoll | Scheme.Score, WindowRowCount, scheme.Length - 2 * WindowRowCount);
    }

    /// <summary>What the pink flower has gathered goes over to the golden one, which wakes.</summary>
    public IEnumerator<Wait> PlayPinkToGold()
    {
        _PlayPinkToGoldEvent.Raise();
        PinkFlower.Act(Shoot);
        if (Machine.Skip)
            yield break;
        yield return Wait.For(Flight.Play(Spark, PinkFlower.Owner, GoldFlower.Owner, BigEffectRoot, 0.4f, 46));
        yield return Wait.For(GoldFlower.Acted(Hit));
    }

    /// <summary>What is left of it goes back.</summary>
    public IEnumerator<Wait> PlayGoldToPink()
    {
        yield return Wait.For(Flight.Play(Spark, GoldFlower.Owner, PinkFlower.Owner, BigEffectRoot, 0.5f, 46));
        PinkFlower.Act(Hit);
    }

    public void OpenFlowerTip(int reel) => ControlFlowerTip(reel, true);

    public void CloseFlowerTip(int reel) => ControlFlowerTip(reel, false);

    public void ControlFlowerTip(int reel, bool isActive) => FlowerTips[reel].Active = isActive;

    public void CloseAllFlowerTip()
    {
        for (var reel = 0; reel < FlowerTips.Length; reel++)
            CloseFlowerTip(reel);
    }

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
        Change(response, pos, rank, rank == SlotModule_SymbolRank.WildAll ? WildNoHit : "");
        ChangeSymbolEffect.Raise(response);
    }

    /// <param name="effectName">Seen on each cell.</param>
    public void ChangeRowWildSymbol(SlotModule_SlotsResponse response, int reel, string effectName)
    {
        if ((uint)reel >= WindowColumnCount)
            return;
        for (var row = 0; row < WindowRowCount; row++)
            Change(response, reel * WindowRowCount + row, SlotModule_SymbolRank.WildAll, effectName);
        ChangeSymbolEffect.Raise(response);
    }

    /// <summary>What the great flowers do to the window.</summary>
    public void PlayWildEffect(SlotModule_SlotsResponse response) => Play(response);

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Symbol_Change) || response.Has(FireDownSingleEffect) || response.Has(FireDownRowEffect)
            ? Bloom(response)
            : null;

    IEnumerator<Wait> Bloom(SlotModule_SlotsResponse response)
    {
        yield return Wait.Until(() => _pinkFlowerHitingCount == 0 || Machine.Skip);
        yield return Wait.For(PlayPinkToGold());
        if (response.Has(Scheme.Symbol_Change))
            yield return Wait.For(Gild(response));
        foreach (var cell in response.Cells(FireDownSingleEffect))
        {
            Run(Hurl(response, cell));
            if (!Machine.Skip)
                yield return Wait.Seconds(0.28);
        }

        if (CheckWildRow(response) is { Type: > 0 } row)
        {
            var at = Machine.SymbolAt(row.Column * WindowRowCount + 1).Owner;
            yield return Wait.For(Throw(at));
            GiveWild(response, row.Type, row.Column, at);
        }

        yield return Wait.Until(() => _hurled == 0);
        yield return _effects.Ended;
        yield return _wilds.Ended;
        if (!Machine.Skip)
            Run(PlayGoldToPink());
    }

    /// <summary>Each pink blossom opens once more, and is of gold.</summary>
    IEnumerator<Wait> Gild(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.Cells(Scheme.Symbol_Change))
        {
            var symbol = Machine.SymbolAt(cell);
            if (_effects.Take(PinkTransToGold, symbol.Owner, symbol.Identity?.Sprite) is { } effect)
            {
                symbol.Transparent = true;
                effect.OnStopEffect.Add(_ => ChangeSingleSymbol(response, cell, response.Becomes(cell)));
                _effects.Play(effect, cell);
            }
            else
                ChangeSingleSymbol(response, cell, response.Becomes(cell));
            if (!Machine.Skip)
                yield return Wait.Seconds(GildPause);
        }

        yield return _effects.Ended;
    }

    void Change(SlotModule_SlotsResponse response, int cell, SlotModule_SymbolRank rank, string effectName)
    {
        response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
        var symbol = Machine.SymbolAt(cell);
        symbol.Rank = rank;
        if (effectName.Length == 0 || _wilds.Take(effectName, symbol.Owner, symbol.Identity?.Sprite) is not { } effect)
            return;
        symbol.Transparent = true;
        effect.OnStopEffect.Add(_ => symbol.Transparent = false);
        _wilds.Play(effect, cell);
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
        OpenFlowerTip(reel);
        // For whoever hurries it is there before the next spin.
        yield return Wait.For(Flight.Play(Spark, from, PinkFlower.Owner, BigEffectRoot, Machine.Skip ? 0.25f : 0.5f, 30));
        CloseFlowerTip(reel);
        yield return Wait.For(PinkFlower.Acted(Hit));
        _pinkFlowerHitingCount--;
    }

    /// <summary>A flower sees itself as large as the whole window.</summary>
    IEnumerator<Wait> Dream(SlotModule_SlotsResponse response)
    {
        _PlayPinkToGoldEvent.Raise();
        GoldFlower.Act(Shoot);
        if (_effects.Take(BigGoldFlowerEffectName, BigEffectRoot, null) is { } flower)
            _effects.Play(flower);
        yield return _effects.Ended;
        yield return Pause(0.5);
        BigGoldFlowerEffectEnd.Raise(response);
    }

    /// <summary>Three reels will be wild.</summary>
    public static bool PromisesReels(SlotModule_SlotsResponse response) => response.sp.Int("show_type_all_plate") == 1;

    IEnumerator<Wait> ChangeSky(SlotModule_SlotsResponse response)
    {
        SkyChangeEffect.Begin();
        PinkFlower.Act(Shoot);
        _PlaySkyChangeAudio.Raise();
        yield return Pause(0.8, atLeast: 0.3);
        GoldFlower.Act(Shoot);
        yield return Pause(0.25);
        _SkyChangeWildPlayer.Raise(response);
    }

    void GiveWild(SlotModule_SlotsResponse response, int type, int column, SceneObject at)
    {
        if (_effects.Take(QuilbeGiveWildEffect, at, null) is not Quilbe_WildAnimation sprite)
            return;
        sprite.OnNoHitWild.Add(() => ChangeRowWildSymbol(response, column, WildNoHit));
        if (type is 2 or 4)
            sprite.OnGiveLeftWild.Add(() => ChangeRowWildSymbol(response, column - 1, WildHit));
        if (type is 3 or 4)
            sprite.OnGiveRightWild.Add(() => ChangeRowWildSymbol(response, column + 1, WildHit));
        _effects.Play(sprite);
    }
}
