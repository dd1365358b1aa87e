namespace SlotModule;

/// <summary>A symbol on its way down.</summary>
/// <param name="colIndex">Its reel.</param>
/// <param name="symbolIndex">The cell from which it falls; above the window they are counted on upwards.</param>
/// <param name="effect">What falls with it, where the title has something.</param>
public readonly record struct FallingEffectStruct(int colIndex, int symbolIndex, int FallingDistance, Effect? effect = null)
{
    /// <summary>Hears how far it falls, and how fast.</summary>
    public StateMachine? animator => (effect as AnimationEffect)?.Animator;
}

/// <summary>
/// Leads from one window of a spin to the next: what has won goes, what lay above it falls, and new symbols fall in
/// from above.
/// </summary>
public class CascadePlayer : SpinStep
{
    /// <summary>Between the reels.</summary>
    public required float colFallingDuration;

    /// <summary>For one cell; a longer way takes little more.</summary>
    public required float SymbolFallingDuration;

    /// <summary>When the last of them lies there.</summary>
    public float RestTime = 0.12f;

    /// <summary>Played on every symbol that goes.</summary>
    public string EffectName { get; init; } = WinEffects.Hit;

    /// <summary>Falls with every symbol; an empty name is none.</summary>
    public string FallingEffectName { get; init; } = "";

    /// <summary>Symbols that had been there before begin to fall.</summary>
    public readonly SceneEvent _OnFalling = new();

    /// <summary>With each reel whose symbols begin to fall; with each single symbol when it lands, if all are to be heard.</summary>
    public readonly IntEvent _OnFallDown = new();

    public bool _IsAllFallingEffectPlayAudio { get; init; }

    readonly CellEffects _effects = new(),
        _falling = new();
    int[] _attachments = [];
    WinShow? _show;

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    public float _FallingSpeed { get; set; } = 1;

    /// <summary>What lies on the cells. It is told as the server counts them, row by row, and kept reel by reel; it falls with the symbols.</summary>
    public int[] OnJackpotPos
    {
        get => _attachments;
        set => _attachments = ReelTool.TransportationVal(value);
    }

    /// <summary>What falls now, or has fallen last.</summary>
    public List<FallingEffectStruct> FallingEffects { get; } = [];

    /// <summary>Nothing falls any more.</summary>
    public void Clear() => FallingEffects.Clear();

    /// <summary>Ends early what is played on the symbols that go, and on those that fall.</summary>
    public void DespownEffect()
    {
        _effects.EndAll();
        _falling.EndAll();
        Clear();
    }

    /// <summary>
    /// Gives it its place among the steps of a spin. All wins of a window are shown at once, and what brought free
    /// games has gone when they begin.
    /// </summary>
    public void Join(SlotParts parts)
    {
        parts.Chain.Before<WindowChangePlayer>(this);
        parts.Scene.Find<RandEngineProxy>(hiddenToo: true)!.OnJackpotPos.To(this, static (c, told) => c.OnJackpotPos = told);
        _show = parts.Window.Show;
        var lines = parts.Chain.Get<LinePayResultsPlayer>();
        (lines.AllLinePlayAtSameTime, lines.ShowTime, parts.Features._playTimes) = (true, 0.9f, 0);
    }

    /// <summary>The cells whose symbols the last window has paid, reel by reel.</summary>
    public HashSet<int> GoneBefore(SlotModule_SlotsResponse response)
    {
        var prize = response.SCRIPT_DATA_ST[response.DllIndex - 1].prize;
        return
        [
            .. prize.linePrize.SelectMany(PaidBy).Select(ReelTool.Transportation),
            .. prize.featureGame.SelectMany(static feature => ReelTool.Transportation(feature.pos)),
        ];
    }

    /// <summary>The cells of a line that go, as the server counts them.</summary>
    protected virtual IEnumerable<int> PaidBy(LINE_PRIZE_DATA_ST line) => line.pos;

    /// <summary>How many cells each symbol of the new window has fallen. Those that are new have fallen in from above.</summary>
    public static int[] Falls(IReadOnlySet<int> gone, int reels, int rows)
    {
        var falls = new int[reels * rows];
        for (var reel = 0; reel < reels; reel++)
        {
            var (top, to) = (reel * rows, reel * rows + rows - 1);
            for (var cell = to; cell >= top; cell--)
                if (!gone.Contains(cell))
                    falls[to] = to-- - cell;
            for (var added = to - top + 1; to >= top; to--)
                falls[to] = added;
        }

        return falls;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 0 || response.Has(Scheme.StartRoll) || GoneBefore(response) is not { Count: > 0 } gone)
            return null;
        Clear();
        return Fall(response, gone);
    }

    /// <summary>Takes away what has won.</summary>
    protected virtual IEnumerator<Wait> Eliminate(SlotModule_SlotsResponse response, HashSet<int> gone)
    {
        foreach (var cell in gone)
        {
            var symbol = Machine.SymbolAt(cell);
            if (SpownEffect(EffectName, symbol.Owner) is { } effect)
                _effects.Play(effect, cell);
            Machine.SlotModule_SymbolTransparent(cell, true);
            symbol.Attachement?.Rank = SlotModule_SymbolRank.None;
        }

        _show?.KeepPrizesInFront();
        // Whoever hurries has many of them to see.
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip && _effects.PassBy(CellEffects.Glance / 2));
        _effects.EndAll();
    }

    IEnumerator<Wait> Fall(SlotModule_SlotsResponse response, HashSet<int> gone)
    {
        yield return Wait.For(Eliminate(response, gone));
        // What is written there was paid by the symbols that have gone, not by those that fall in.
        _show?.ClearPrizes();
        Machine.SlotModule_AllSymbolTransparent(false);
        var (rows, reels) = (Machine.SlotModule_WindowRowCount, Machine.SlotModule_WindowColumnCount);
        var (falls, begun, end) = (Falls(gone, reels, rows), Clock.Now, 0.0);
        WindowSymbolResult.ChangeWindowsSymbol(response);
        CarryAttachments(response, falls);
        Prepare(response, falls);
        if (gone.Any(cell => Enumerable.Range(cell / rows * rows, cell % rows).Any(above => !gone.Contains(above))))
            _OnFalling.Raise();
        for (var cell = 0; cell < falls.Length; cell++)
            if (falls[cell] > 0 && Machine.SymbolAt(cell).Rank != SlotModule_SymbolRank.None) // what is not shown has no way, either
                FallingEffects.Add(new(cell / rows, cell - falls[cell], falls[cell], Accompany(cell)));
        foreach (var falling in FallingEffects)
        {
            var (reel, from, distance, _) = falling;
            falling.animator?.Set("FallingDistance", distance);
            falling.animator?.Set("FallingSpeed", _FallingSpeed);
            var cell = from + distance;
            var (symbol, wait) = (Machine.SymbolAt(cell), reel * colFallingDuration / _FallingSpeed);
            var time = SymbolFallingDuration * Math.Sqrt(distance) / _FallingSpeed;
            end = Math.Max(end, wait + time);
            Begin(symbol);
            Run(Drop(cell, symbol.Image.Owner, WayOf(symbol, distance), wait, time, isNew: from < reel * rows));
        }

        for (var reel = 0; reel < reels; reel++)
        {
            if (falls[reel * rows] > 0 && !_IsAllFallingEffectPlayAudio)
                _OnFallDown.Raise(reel);
            yield return Wait.Seconds(colFallingDuration / _FallingSpeed);
        }

        yield return Wait.Until(() => Clock.Now >= begun + end + RestTime && IsQuiet && (_falling.AreOver || Machine.Skip));
    }

    /// <summary>Takes an effect out for a place in the window; of a symbol, it shows the picture. Without a name or a place there is none.</summary>
    public Effect? SpownEffect(string name, SceneObject? root) =>
        name.Length > 0 && root is not null ? _effects.Take(name, root, root.Get<SlotModule_Symbol>()?.Identity?.Sprite) : null;

    /// <summary>Hangs on the symbol's picture what falls with it.</summary>
    Effect? Accompany(int cell)
    {
        var symbol = Machine.SymbolAt(cell);
        if (
            FallingEffectName.Length == 0
            || _falling.Take(FallingEffectName, symbol.Image.Owner, symbol.Identity?.Sprite) is not { } effect
        )
            return null;
        _falling.Play(effect, cell);
        return effect;
    }

    /// <summary>What the symbols set off when they have landed is over.</summary>
    protected virtual bool IsQuiet => true;

    /// <summary>The new window's symbols are there, and about to fall: each by so many cells.</summary>
    protected virtual void Prepare(SlotModule_SlotsResponse response, int[] falls) { }

    /// <summary>A symbol is about to fall.</summary>
    protected virtual void Begin(SlotModule_Symbol symbol) { }

    /// <summary>How a symbol falls by so many cells.</summary>
    protected virtual Motion WayOf(SlotModule_Symbol symbol, int cells) => Motions.Bounce(cells * symbol.Owner.Size.Y);

    /// <summary>A symbol lies on its cell.</summary>
    /// <param name="isNew">It has come from above the window.</param>
    protected virtual void Land(int cell, bool isNew)
    {
        if (_IsAllFallingEffectPlayAudio)
            _OnFallDown.Raise(cell / Machine.SlotModule_WindowRowCount);
    }

    /// <summary>What lies on a symbol falls with it. A jackpot is paid by then, but its coins are still seen.</summary>
    void CarryAttachments(SlotModule_SlotsResponse response, int[] falls)
    {
        var symbols = Machine.SlotModule_GetWindowSymbols();
        SlotModule_SymbolRank[] seen = [.. symbols.Select(static symbol => symbol.Attachement?.Rank ?? SlotModule_SymbolRank.None)];
        int[] from = [.. falls.Select(static (fall, cell) => cell - fall)];
        for (var cell = 0; cell < falls.Length; cell++)
            symbols[cell].Attachement?.Rank = IsNew(cell) ? SlotModule_SymbolRank.None : seen[from[cell]];
        if (_attachments.Length != falls.Length)
            return;
        _attachments = [.. from.Select((place, cell) => IsNew(cell) ? 0 : _attachments[place])];
        if (response.JackpotPos.Length == 0)
            return;
        response.JackpotPos = _attachments;
        WindowSymbolResult.SetJackpotReelInformation(response);

        bool IsNew(int cell) => from[cell] < cell / Machine.SlotModule_WindowRowCount * Machine.SlotModule_WindowRowCount;
    }

    /// <summary>Hangs above until its turn comes.</summary>
    IEnumerator<Wait> Drop(int cell, SceneObject symbol, Motion fall, float wait, double time, bool isNew)
    {
        var all = wait + time;
        Motion motion = (pose, share) => fall(pose, time > 0 ? (float)Math.Clamp((share * all - wait) / time, 0, 1) : 1);
        yield return Wait.For(motion.Over(symbol, all));
        Land(cell, isNew);
    }
}
