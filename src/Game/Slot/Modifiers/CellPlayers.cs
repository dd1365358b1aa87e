namespace SlotModule;

/// <summary>Single cells turn wild. That is only shown: what counts comes with the next script.</summary>
public class GiveWildPlayer : SymbolModifier
{
    public GiveWildPlayer() => (SchemeType, ReelPause, delayTime, _EffectName) = (Scheme.Wild_Rand, 0, 0, "");

    protected override float? BetweenCells => delayTime;

    protected override bool IsWritten(SlotModule_SlotsResponse response, int cell) => false;

    protected override void Refuse(SlotModule_SlotsResponse response)
    {
        if (IsMarked(response))
            AwaitOther();
        else
            _OnPass.Raise(response);
    }
}

/// <summary>Cells with any mark turn wild. The effects have places of their own, and the end may come before theirs. One show at a time.</summary>
public sealed class GiveWildPlayer_V2 : GiveWildPlayer
{
    /// <summary>Off, the spin goes on after <see cref="specialDelayTime"/>, whatever is still played.</summary>
    public required bool _IsEffectStop;

    public required float specialDelayTime;

    public readonly EffectEvent _OnEveryEffectStart = new();

    /// <summary>With the cell whose effect is seen now; only where the spin waits for the effects.</summary>
    public readonly IntEvent _OnStopReel = new();

    SceneObject[] _rectLayouts = [];

    /// <summary>Has a child for each cell, on which its effect is played.</summary>
    public SceneObject? Layout { get; init; }

    protected override bool IsAlone => true;

    protected override float? GoesOnAfter => _IsEffectStop ? null : specialDelayTime;

    /// <summary>Lays the layout's places on the cells.</summary>
    public void Init()
    {
        if (_rectLayouts.Length > 0 || Layout is null)
            return;
        _rectLayouts = [.. Layout.Children.Where(static place => place.Active)];
        foreach (var (symbol, place) in Machine.SlotModule_GetWindowSymbols().Zip(_rectLayouts))
            (place.Position, place.Size) = (symbol.Owner.Position, symbol.Owner.Size);
    }

    /// <summary>Takes all effects away; nobody hears that they have ended.</summary>
    public void AnimationEffectStop() => Effects.DespawnAll();

    protected override void Started() => Init();

    protected override SceneObject PlaceOf(int cell) => _rectLayouts.ElementAtOrDefault(cell) ?? base.PlaceOf(cell);

    protected override void Begin(Effect effect, int cell)
    {
        _OnEveryEffectStart.Raise(effect);
        if (_IsEffectStop)
            effect.OnPlayEffect.Add(e => _OnStopReel.Raise(e.Zorder));
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (base.Steps(response) is not { } steps)
            return null;
        if (Layout is null)
            Debug.LogError("若要使用GiveWildPlayer_V2，需掛上對應的Layout");
        return steps;
    }
}

/// <summary>Marked cells become another symbol, reel by reel, all at once.</summary>
public class SymbolRowPlayer : SymbolModifier
{
    /// <summary>How long is waited when all effects have begun.</summary>
    public float _delayTime;

    /// <summary>Off, the cells' new symbols count only from the next script on.</summary>
    public bool _immediatelyChanage;

    public SymbolRowPlayer() => (SchemeType, delayTime, ReelPause, _EffectName) = (Scheme.Symbol_Row, 0, 0, "");

    protected override float? AfterLast => _delayTime;

    protected override bool IsWritten(SlotModule_SlotsResponse response, int cell) => _immediatelyChanage;
}

/// <summary>Every symbol of one kind grows, when the script says so somewhere.</summary>
public class SymbolExpandPlayer : SymbolModifier
{
    /// <summary>How a symbol grows.</summary>
    public readonly record struct SymbolChangeData(SlotModule_SymbolRank SymbolRank, string EffectName);

    /// <summary>Symbols without an entry all grow by the same effect.</summary>
    public SymbolChangeData[] _SymbolChangeData = [];

    public SymbolExpandPlayer() => (SchemeType, delayTime, ReelPause, _effectDelayTime) = (Scheme.Symbol_Expand, 0, 0, 0.032f);

    protected SlotModule_SymbolRank _targetSymbolRank { get; private set; }

    /// <summary>All grow at once, and then are looked at for so long.</summary>
    protected override float? BetweenCells => null;

    protected override float? AfterLast => delayTime;

    /// <summary>The symbols stay what they are.</summary>
    protected override bool IsWritten(SlotModule_SlotsResponse response, int cell) => false;

    /// <summary>Which kind, until another one is named.</summary>
    public void SetSymbolRank(SlotModule_SymbolRank rank) => _targetSymbolRank = rank;

    protected override int[] CellsOf(SlotModule_SlotsResponse response) =>
        [
            .. Machine
                .SlotModule_GetWindowSymbols()
                .Index()
                .Where(symbol => symbol.Item.Rank == _targetSymbolRank)
                .Select(static symbol => symbol.Index),
        ];

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell) =>
        (_targetSymbolRank, Array.Find(_SymbolChangeData, entry => entry.SymbolRank == _targetSymbolRank).EffectName ?? _EffectName);
}

/// <summary>Wild symbols grow: each by itself, or one for its whole reel, with an effect for the number of cells that it takes.</summary>
public sealed class WildExpandPlayer : SymbolExpandPlayer
{
    public readonly record struct ExpandCountEffect(int ExpandCount, string EffectName);

    /// <summary>With any, the lowest wild symbol of each marked reel plays.</summary>
    public ExpandCountEffect[] _expandCountEffect = [];

    /// <summary>All effects have begun.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnExpand = new();

    public WildExpandPlayer()
    {
        (SchemeType, _effectDelayTime, _EffectName) = (Scheme.Wild_Expand, 0, "");
        SetSymbolRank(SlotModule_SymbolRank.WildAll);
        _OnEffectEnd.Add(_OnExpand.Raise);
    }

    /// <summary>One grows after the other.</summary>
    protected override float? BetweenCells => delayTime > 0 ? delayTime : null;

    protected override float? AfterLast => null;

    public void DespawnAllEffect() => Effects.DespawnAll();

    protected override int[] CellsOf(SlotModule_SlotsResponse response) =>
        _expandCountEffect.Length == 0
            ? base.CellsOf(response)
            : [.. base.CellsOf(response).GroupBy(ReelOf).Where(reel => CountOf(response, reel.Key) > 0).Select(static reel => reel.Last())];

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell) =>
        _expandCountEffect.Length == 0
            ? base.ChangeOf(response, cell)
            : (
                _targetSymbolRank,
                Array.Find(_expandCountEffect, entry => entry.ExpandCount == CountOf(response, ReelOf(cell))).EffectName ?? ""
            );

    protected override void Become(SlotModule_SlotsResponse response, int cell, SlotModule_SymbolRank rank)
    {
        // The one that grows for its reel takes all that is marked there.
        foreach (
            var taken in _expandCountEffect.Length == 0 ? [cell] : response.Cells(SchemeType).Where(other => ReelOf(other) == ReelOf(cell))
        )
            base.Become(response, taken, rank);
    }

    int CountOf(SlotModule_SlotsResponse response, int reel) => response.Cells(SchemeType).Count(cell => ReelOf(cell) == reel);
}

/// <summary>Symbols of some kinds play their hints, in every spin.</summary>
public sealed class SymbolHintPlayer : SpinStep
{
    /// <summary>Kinds, as bits.</summary>
    public required SlotModule_SymbolRank _attachRank;

    public readonly SceneEvent _OnEffectPlay = new();

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    readonly CellEffects _effects = new();

    public SceneObject? _effectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    protected override IEnumerator<Wait> Steps(SlotModule_SlotsResponse response)
    {
        foreach (var (cell, symbol) in Machine.SlotModule_GetWindowSymbols().Index())
            if (
                (symbol.Rank & _attachRank) != 0
                && symbol.HintEffectName.Length > 0
                && _effects.Take(symbol.HintEffectName, symbol.Owner, symbol.Identity?.Sprite) is { } effect
            )
                _effects.Play(effect, cell);
        _OnEffectPlay.Raise();
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
    }
}

/// <summary>Plays an effect on any cell that it is told of. Nobody waits for it.</summary>
public sealed class SymbolPositionEffectPlayer : Component
{
    public string _effectName = "";

    readonly CellEffects _effects = new();

    public SceneObject? _effectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    public void Play(int position)
    {
        if (PlayEffect(position) is { } effect)
            _effects.Play(effect, position);
    }

    /// <summary>Takes the effect out without playing it.</summary>
    public Effect? PlayEffect(int position) =>
        SlotsMachine.Instance.SymbolAt(position) is var symbol ? _effects.Take(_effectName, symbol.Owner, symbol.Identity?.Sprite) : null;
}

/// <summary>Pays what a marked symbol brings beside all lines.</summary>
public sealed class SymbolPayResultPlayer : PrizeStep
{
    public Scheme _schemeType = Scheme.Symbol_Expand;

    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime;

    public readonly DoubleEvent _OnWinPrize = new();

    readonly CellEffects _effects = new();

    public SceneObject? _effectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Takes out what a symbol plays here, without playing it.</summary>
    public Effect? PlayEffect(SlotModule_Symbol symbol) => _effects.Take(symbol, static identity => identity.HitEffectName);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.Has(_schemeType) ? Pay(response) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        var (rank, win) = (ReelTool.TransFormToSymbolRank(response.sp.Int("obj")), response.sp.Amount("win"));
        Effect? last = null;
        foreach (var cell in response.Cells(_schemeType))
            if ((Machine.SymbolAt(cell).Rank & rank) != 0 && PlayEffect(Machine.SymbolAt(cell)) is { } effect)
                _effects.Play(last = effect, cell, _effectDelayTime);
        _OnWinPrize.Raise(win);
        if (win > 0)
            _OnPlayerPrize.Raise(win);
        yield return Seen(_effects, last);
        if (Machine.Skip)
            _effects.EndAll();
        response.CurrentScore += win;
    }
}
