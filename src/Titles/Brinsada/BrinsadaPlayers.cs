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

    /// <summary>Something was dyed in this spin.</summary>
    public bool SpProcess { get; set; }

    public BrinsadaSpecialPlayer() => (SchemeType, delayTime, ReelPause) = (Scheme.Symbol_Change, 0.12f, 0);

    protected override int[] CellsOf(SlotModule_SlotsResponse response) => [.. base.CellsOf(response).Where(cell => !IsDyer(cell))];

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Cells(SchemeType).Any(IsDyer) && base.Steps(response) is { } change ? Dye(response, change) : null;

    IEnumerator<Wait> Dye(SlotModule_SlotsResponse response, IEnumerator<Wait> change)
    {
        SpProcess = true;
        int[] dyers = [.. response.Cells(SchemeType).Where(IsDyer)];
        var isQuick = !dyers.Any(HasBothSides);
        foreach (var cell in dyers)
        {
            if (Effects.Take(HasBothSides(cell) ? Both : Once, Machine.SymbolAt(cell).Owner, null) is not AnimationEffect effect)
                continue;
            effect.Boost = isQuick ? 1.5f : 1;
            Effects.Play(effect, cell);
            // Who sits on the first reel turns to the others.
            if (cell < Machine.SlotModule_WindowRowCount)
                effect.Owner.LocalScale *= new Vector3(-1, 1, 1);
        }

        (isQuick ? _OnOnceAudio : _OnSpAudio).Raise();
        if (!Machine.Skip)
            yield return Wait.Seconds(isQuick ? 0.4f : 0.7f);
        while (change.MoveNext())
            yield return change.Current;
    }

    bool IsDyer(int cell) => Machine.SymbolAt(cell).Rank == _TargetRank;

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

    bool _isListen;

    public required BrinsadaSpecialPlayer Dyer { get; init; }

    public required StateMachine[] _FireAnimator { get; init; }

    public bool IsFeatureGame { get; set; }

    public void HasFeatureGame(SlotModule_SlotsResponse response) =>
        IsFeatureGame = Array.Exists(response.SCRIPT_DATA_ST, static script =>
            Array.Exists(script.prize.featureGame, static feature => feature.times > 0)
        );

    /// <summary>The window lies there as its script has it.</summary>
    public void Reset(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 0)
            return;
        var window = response.WindowSymbolAndAttachementRanks;
        foreach (var (cell, rank) in ReelTool.TransFormToSymbolRank(response.GetCurSCRIPT_DATA_ST().symbol).Index())
            window[cell].Rank = rank;
        _OnChange.Raise(response);
    }

    public void Listen()
    {
        Dispose();
        Tell("Play");
        _isListen = true;
    }

    public void Change()
    {
        if (_isListen)
            return;
        Dispose();
        Tell("Play");
    }

    /// <summary>What the fires were told last counts no more.</summary>
    public void Dispose()
    {
        _isListen = false;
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
        Tell("End");
        _isListen = false;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        Reset(response);
        if (!Dyer.SpProcess)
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
