namespace SlotModule;

/// <summary>
/// Large symbols reach over their cells while the reels lie still. A layer above the reels lets them step back when these start, and come
/// forward as each of them stops.
/// </summary>
public sealed partial class Aravost_OutFrame : SlotsMachineOutFrame
{
    /// <summary>How fast the layer above the reels turns.</summary>
    public float _ReelSpeed = 4;

    /// <summary>What marks a cell that a feature has changed.</summary>
    public required Scheme _Scheme { get; init; }

    /// <summary>What the layer shows.</summary>
    public required SlotModule_SymbolRank[] _SymbolRank { get; init; }

    /// <summary>One for each reel.</summary>
    public Aravost_OutFrame_Reel[] _OutFrameReel { get; private set; } = [];

    static SlotsMachine Machine => SlotsMachine.Instance;

    static SlotModule_SlotsResponse Response => GameProxy.Instance.ShownResponse ?? new();

    public static Aravost_OutFrame Build(SlotParts parts, SlotsMachineOutFrameInformation information)
    {
        var layer = parts.Window.Show.EffectRoot.Child("Out frame").Fill();
        layer.SiblingIndex = 0;
        foreach (var reel in parts.Machine.SlotModule_Reels)
            Aravost_OutFrame_Reel.Build(layer, reel, parts.Machine.SlotModule_SymbolIdentities);
        var frame = layer.Add(
            new Aravost_OutFrame
            {
                _SymbolRank = [information.gameOutFrameRank],
                _Scheme = Scheme.Symbol_Change | Scheme.Wild_Expand | Scheme.Wild_Rand,
                _SlotsMachineOutFrameInformation = [information],
            }
        );
        foreach (var reel in parts.Machine.SlotModule_Reels)
        {
            var end = Aravost_OutFrameReel.Build(reel, frame);
            end.OnStopSpin.To(frame, static (f, place) => f.SlotModule_GetWindowOutSymbols(place));
        }

        return frame;
    }

    protected override void Created()
    {
        base.Created();
        _OutFrameReel = [.. Owner.FindAll<Aravost_OutFrame_Reel>(hiddenToo: true)];
    }

    /// <summary>What stood out of this reel steps back.</summary>
    public override void StartSpin(int OrderIndex)
    {
        base.StartSpin(OrderIndex);
        var holder = _OutFrameReel[OrderIndex];
        holder.Show(
            Large([.. Machine.ReelsInOrder[OrderIndex].GetWindowSymbols().Select(static symbol => symbol.SymbolAndAttachementRank)])
        );
        holder.Animator.Set("Boost", _ReelSpeed / 4);
        holder.Animator.Play(Aravost_OutFrame_Reel.Out);
    }

    /// <summary>The layer shows them over the reel, with what lies on them.</summary>
    public void SlotModule_GetWindowOutSymbols(int OrderIndex)
    {
        var (column, window) = (LargeOf(OrderIndex), Response.WindowSymbolAndAttachementRanks);
        for (var row = 0; row < column.Length; row++)
            if (column[row].Rank != SlotModule_SymbolRank.None)
                column[row].AttachementRank = window[OrderIndex * column.Length + row].AttachementRank;
        _OutFrameReel[OrderIndex].Show(column);
    }

    /// <summary>A plain result: all is as the window has it, and nothing is dark.</summary>
    public void ResetRank(SlotModule_SlotsResponse response)
    {
        SlotModule_InitializeOutFrameFromSymbol(Machine.SlotModule_GetWindowSymbols());
        BlackWindowOutSymbols(false);
    }

    /// <summary>A feature has changed the window: what it has brought is bright, all other large symbols are done with.</summary>
    /// <param name="ranks">The server's numbers, reel by reel.</param>
    public void ChangeRank(int[] ranks)
    {
        var response = Response;
        ChangeSymbolRank(ranks, response);
        BlackWindowOutSymbols(true);
        for (var cell = 0; cell < ranks.Length; cell++)
            if (response.Has(_Scheme, cell) && Machine.SymbolAt(cell).IsLarge)
                BlackRankOutFrame(cell / Machine.SlotModule_ReelSymbolCount, cell % Machine.SlotModule_ReelSymbolCount, false);
    }

    public void ChangeSymbolRank(int[] ranks, SlotModule_SlotsResponse response)
    {
        for (var cell = 0; cell < ranks.Length; cell++)
            if (response.Has(_Scheme, cell))
                response.WindowSymbolAndAttachementRanks[cell].Rank = Machine.SymbolAt(cell).Rank = ReelTool.TransFormToSymbolRank(
                    ranks[cell]
                );
    }

    public void BlackRankOutFrame(int ReelIndex, int SymbolIndex, bool black) =>
        Machine.SlotModule_Reels[ReelIndex].GetWindowSymbols()[SymbolIndex].Black = black;

    /// <summary>As the script has them; no rank for all others.</summary>
    SlotModule_SymbolAndAttachementRank[] LargeOf(int OrderIndex)
    {
        var rows = Machine.SlotModule_ReelSymbolCount;
        return Large(
            ReelTool.TransFormToSymbolRankAttachmentRank([.. Response.GetCurSCRIPT_DATA_ST().symbol.Skip(OrderIndex * rows).Take(rows)])
        );
    }

    SlotModule_SymbolAndAttachementRank[] Large(SlotModule_SymbolAndAttachementRank[] column) =>
        [.. column.Select(cell => _SymbolRank.Contains(cell.Rank) ? cell : default)];
}

/// <summary>The large symbols of one reel, above it. They go along with it while it settles.</summary>
public sealed class Aravost_OutFrame_Reel : Component, IFrame
{
    public const string Out = "BigReelOutAnimation",
        Keep = "ReelKeepSpin",
        In = "BigReelInAnimation";

    static readonly Controller Stepping = new Controller()
        .State("Away", new Clip(0).Move(Motions.Fade(0, 0)))
        .State(Keep, new Clip(0).Move(Motions.Fade(0, 0)), static () => new Aravost_OutReelState())
        .State(Out, new Clip(0.2f).Move(Motions.Scale(1, 0.9f)).Move(Motions.Fade(1, 0)), "Boost", static () => new Aravost_OutReelState())
        .State(In, new Clip(0.34f).Move(Motions.Scale(0.9f, 1.06f), 0, 0.2f).Move(Motions.Scale(1, 0.945f), 0.2f), "Boost", static () =>
            new Aravost_OutReelState()
        )
        .AtEnd(Out, Keep)
        .AtEnd(In, "Away");

    public required SlotModule_Reel Reel { get; init; }

    public required SlotModule_Symbol[] _Symbols { get; init; }

    public int _OrderIndex => Reel.OrderIndex;

    /// <summary>The symbols step back, are away, are about to come, and have come forward.</summary>
    public readonly IntEvent _OnSpinStart = new(),
        _OnLoopStart = new(),
        _OnLoopStop = new(),
        _OnSpinStop = new();

    public StateMachine Animator => field ??= Get<StateMachine>()!;

    public static void Build(
        SceneObject layer,
        SlotModule_Reel reel,
        Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> identities
    )
    {
        var (place, size) = (reel.Owner.AnchoredPosition, reel.Owner.Size);
        var item = layer.Child($"Reel {reel.Place}").At(place.X, place.Y, size.X, size.Y);
        item.Add(
            new Aravost_OutFrame_Reel
            {
                Reel = reel,
                _Symbols =
                [
                    .. Enumerable
                        .Range(0, reel.ReelSymbolCount)
                        .Select(row =>
                        {
                            var cell = item.Child("Symbol")
                                .At(0, ((reel.ReelSymbolCount - 1) / 2f - row) * reel.CellHeight, size.X, reel.CellHeight);
                            var picture = cell.Child("Picture").Fill();
                            return cell.Add(
                                new SlotModule_Symbol
                                {
                                    Identities = identities,
                                    Image = picture.Add(new Image { KeepsShape = true }),
                                    Attachement = SlotWindow.Attachment(picture, reel.Symbols[row].Attachement!.Identities),
                                }
                            );
                        }),
                ],
            }
        );
        item.Add(new StateMachine { Controller = Stepping });
    }

    public void Show(SlotModule_SymbolAndAttachementRank[] column)
    {
        foreach (var (symbol, cell) in _Symbols.Zip(column))
            symbol.SymbolAndAttachementRank = cell;
    }

    public void EachFrame() => Owner.Position = Reel.Owner.Position + (Reel.IsSpin ? Vector3.Zero : Reel.Slide);
}

/// <summary>Tells a reel of the layer where its symbols are.</summary>
public sealed class Aravost_OutReelState : StateBehaviour
{
    public override void Enter(StateMachine machine, StateInfo state)
    {
        var reel = machine.Get<Aravost_OutFrame_Reel>()!;
        if (state.Is(Aravost_OutFrame_Reel.Out))
            reel._OnSpinStart.Raise(reel._OrderIndex);
        else if (state.Is(Aravost_OutFrame_Reel.Keep))
            reel._OnLoopStart.Raise(reel._OrderIndex);
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        var reel = machine.Get<Aravost_OutFrame_Reel>()!;
        if (state.Is(Aravost_OutFrame_Reel.Keep))
            reel._OnLoopStop.Raise(reel._OrderIndex);
        else if (state.Is(Aravost_OutFrame_Reel.In))
            reel._OnSpinStop.Raise(reel._OrderIndex);
    }
}

/// <summary>Belongs to a reel of the machine: lets its large symbols come forward as far as it has already settled.</summary>
public sealed class Aravost_OutFrameReel : Component
{
    const string Stop = "ReelStopSpin";

    static readonly Controller Settling = new Controller()
        .State("ReelStay")
        .State(Stop, new Clip(0.26f), static () => new Aravost_ReelState())
        .On(Stop, to: Stop)
        .AtEnd(Stop, "ReelStay");

    public required Aravost_OutFrame OutFrame { get; init; }

    public required int _OrderIndex { get; init; }

    /// <summary>With the reel's place in the order of the stops.</summary>
    public readonly IntEvent OnStopSpin = new();

    public float StopAnimationNormalizedTime { get; set; }

    public static Aravost_OutFrameReel Build(SlotModule_Reel reel, Aravost_OutFrame frame)
    {
        var item = reel.Owner.Child("Out frame").At(0, 0, 0, 0);
        var end = item.Add(new Aravost_OutFrameReel { OutFrame = frame, _OrderIndex = reel.OrderIndex });
        var machine = item.Add(new StateMachine { Controller = Settling });
        reel.OnSpinStop.To(machine, static m => m.Trigger(Stop));
        reel.OnSpinStop.To(end, static e => e.PlayOutFrameAnimation());
        return end;
    }

    public void PlayOutFrameAnimation() => Run(ComeForward());

    IEnumerator<Wait> ComeForward()
    {
        yield return Wait.Seconds(0.016);
        OnStopSpin.Raise(_OrderIndex);
        var animator = OutFrame._OutFrameReel[_OrderIndex].Animator;
        animator.Set("Boost", OutFrame._ReelSpeed / 4);
        animator.Play(Aravost_OutFrame_Reel.In, StopAnimationNormalizedTime);
    }
}

/// <summary>Notes how far a reel has settled when that is first seen.</summary>
public sealed class Aravost_ReelState : StateBehaviour
{
    int times;
    Aravost_OutFrameReel? _Aravost_OutFrameReel;

    public override void Enter(StateMachine machine, StateInfo state) => _Aravost_OutFrameReel ??= machine.Get<Aravost_OutFrameReel>();

    public override void Update(StateMachine machine, StateInfo state)
    {
        if (times++ == 0)
            _Aravost_OutFrameReel!.StopAnimationNormalizedTime = state.NormalizedTime;
    }

    public override void Exit(StateMachine machine, StateInfo state) => times = 0;
}

/// <summary>Shows the window that the arrows have left. What a feature is still to change stays as it is.</summary>
public sealed class Aravost_ResetRank : WindowChangePlayer
{
    public readonly SlotModule_SlotsResponseEvent OnStart = new(),
        OnOutFrameReset = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        OnStart.Raise(response);
        if (!Aravost_ResultPlayer.IsPlain(response))
            return null;
        OnOutFrameReset.Raise(response);
        return base.Steps(response);
    }
}

/// <summary>Says whether a feature is going to change the window.</summary>
public sealed class Aravost_ResultPlayer : Component
{
    /// <summary>The window stays, or something comes.</summary>
    public readonly SlotModule_SlotsResponseEvent OnPlay = new(),
        OnPass = new();

    /// <summary>No cell is marked by a feature, or all of them pay already.</summary>
    public static bool IsPlain(SlotModule_SlotsResponse response) =>
        !response.Has(Scheme.Symbol_Change | Scheme.Wild_Expand | Scheme.Wild_Rand)
        || Array.TrueForAll(response.GetCurScheme(), static word => (word & Scheme.Score) != 0);

    public void Play(SlotModule_SlotsResponse response) => (IsPlain(response) ? OnPlay : OnPass).Raise(response);
}
