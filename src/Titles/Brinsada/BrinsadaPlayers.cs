namespace SlotModule;

/// <summary>Lets the dyers splash first, and then dyes what lies beside them.</summary>
public sealed class BrinsadaSpecialPlayer : SymbolModifier
{
    public const string Both = "Brinsada_WildChange_Both_Effect",
        Once = "Brinsada_WildChange_Once_Effect";

    /// <summary>All of them dye one side only, and quickly; or one has more to do.</summary>
    public readonly SceneEvent _OnOnceAudio = new(),
        _OnSpAudio = new();

    public SlotModule_SymbolRank _TargetRank = SlotModule_SymbolRank.WildAll2;

    public static BrinsadaSpecialPlayer Instance => Single<BrinsadaSpecialPlayer>.Holder!;

    /// <summary>None of those that dye now has two sides to see to.</summary>
    public bool canSkip { get; private set; } = true;

    /// <summary>Something was dyed in this spin.</summary>
    public bool SpProcess { get; set; }

    public BrinsadaSpecialPlayer() => (SchemeType, ReelPause) = (Scheme.Symbol_Change, 0);

    /// <summary>The window lies in the response as a script has it.</summary>
    internal static void Lay(SlotModule_SlotsResponse response, SCRIPT_DATA_ST script)
    {
        foreach (var (cell, rank) in ReelTool.TransFormToSymbolRank(script.symbol).Index())
            response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
    }

    protected override void Created()
    {
        base.Created();
        Single<BrinsadaSpecialPlayer>.TakeOrSay(this);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Single<BrinsadaSpecialPlayer>.Free();
    }

    protected override int[] CellsOf(SlotModule_SlotsResponse response) => [.. base.CellsOf(response).Where(cell => !IsDyer(cell))];

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!Array.Exists(Machine.SlotModule_GetWindowSymbols(), IsDyer) || base.Steps(response) is not { } change)
            return null;
        SpProcess = true;
        return Dye(response, change);
    }

    IEnumerator<Wait> Dye(SlotModule_SlotsResponse response, IEnumerator<Wait> change)
    {
        int[] dyers = [.. response.Cells(SchemeType).Where(IsDyer)];
        canSkip = !dyers.Any(HasBothSides);
        var isQuick = canSkip && dyers.Length > 0;
        foreach (var cell in dyers)
        {
            var dyer = Machine.SymbolAt(cell);
            if (Effects.Take(HasBothSides(cell) ? Both : Once, dyer.Owner, dyer.Identity?.Sprite) is not AnimationEffect effect)
                continue;
            effect.Boost = isQuick ? 1.5f : 1;
            effect.OnStopEffect.Add(_ => Machine.SlotModule_SymbolTransparent(cell, false));
            Effects.Play(effect, cell);
            Machine.SlotModule_SymbolTransparent(cell, true);
            // Who sits on the first reel splashes to the others, and is seen as he sits.
            var side = new Vector3(cell < Machine.SlotModule_WindowRowCount ? -1 : 1, 1, 1);
            effect.Owner.LocalScale *= side;
            effect.Get<SymbolPicture>()!.Image.Owner.LocalScale = side;
        }

        (isQuick ? _OnOnceAudio : _OnSpAudio).Raise();
        if (!Machine.Skip)
            yield return Wait.Seconds(isQuick ? 0.4f : 0.7f);
        while (change.MoveNext())
            yield return change.Current;
        // Also for whoever was too quick to see the splash begin.
        foreach (var cell in dyers)
            Machine.SlotModule_SymbolTransparent(cell, false);
        if (response.HasMoreScripts)
            Lay(response, response.SCRIPT_DATA_ST[response.DllIndex + 1]);
    }

    bool IsDyer(int cell) => IsDyer(Machine.SymbolAt(cell));

    bool IsDyer(SlotModule_Symbol symbol) => symbol.Rank == _TargetRank;

    static bool HasBothSides(int cell) => cell / Machine.SlotModule_WindowRowCount is 1 or 3;
}

/// <summary>
/// Lays out the window that was dyed, with the symbols that have brought games where they lie. Keeps the fires under the vats: they burn
/// while a reel is awaited or something is dyed, and on when games have been won.
/// </summary>
public sealed class BrinsadaFeaturePlayer : SpinStep
{
    /// <summary>The window is another one.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnChange = new();

    public required StateMachine[] _FireAnimator { get; init; }

    public bool IsFeatureGame { get; set; }

    /// <summary>The fires burn for a reel that is awaited.</summary>
    public bool isListen { get; private set; }

    public void HasFeatureGame(SlotModule_SlotsResponse response) =>
        IsFeatureGame = Array.Exists(response.SCRIPT_DATA_ST, static script =>
            Array.Exists(script.prize.featureGame, static feature => feature.times > 0)
        );

    /// <summary>The window lies there as its script has it.</summary>
    public void Reset(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 0)
            return;
        BrinsadaSpecialPlayer.Lay(response, response.GetCurSCRIPT_DATA_ST());
        _OnChange.Raise(response);
    }

    public void Listen()
    {
        Dispose();
        Tell("Play");
        isListen = true;
    }

    public void Change()
    {
        if (isListen)
            return;
        Dispose();
        Tell("Play");
    }

    /// <summary>What the fires were told last counts no more.</summary>
    public void Dispose()
    {
        isListen = false;
        foreach (var fire in _FireAnimator)
        {
            fire.ResetTrigger("End");
            fire.ResetTrigger("Play");
        }
    }

    public void Stop()
    {
        if (IsFeatureGame)
            return;
        Dispose();
        Tell("End");
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        Reset(response);
        if (!BrinsadaSpecialPlayer.Instance.SpProcess)
            return null;
        foreach (var feature in response.FeatureGameResult)
        foreach (var (cell, rank) in feature.Position.Zip(feature.LineSymbolRanks))
            response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
        if (response.FeatureGameResult.Length > 0)
            Machine.AllSymbolAttachReelStop();
        _OnChange.Raise(response);
        return null;
    }

    void Tell(string trigger) => _FireAnimator.TriggerAll(trigger);
}
