using SlotModule;

/// <summary>
/// He is larger than any board. Where one has turned into him, a gate of red lacquer opens around its cell, and he grows out of it. The gates
/// make room for the light around a win, and close when the boards turn again.
/// </summary>
public sealed class BexoltOutFramPlayer : SlotsMachineOutFrame
{
    /// <summary>How long he grows, for whoever watches and for whoever hurries.</summary>
    const double GrowTime = 0.35,
        ShortGrowTime = 0.15;

    /// <summary>How long the gates make room for a win, for one of the whole window, and for his breath.</summary>
    const double HitTime = 1.4,
        WholeTime = 3.8,
        BreathTime = 0.25;

    BexoltGate[] _gates = [];

    static SlotsMachine Machine => SlotsMachine.Instance;

    protected override void Created()
    {
        base.Created();
        // Above the boards, and below him.
        var (parent, above) = (Machine.SlotModule_Reels[0].Owner.Parent!, Machine.SlotModule_Reels.Length);
        _gates =
        [
            .. Machine.SlotModule_Reels.Select(reel =>
            {
                var (item, place) = (parent.Child("Gate"), reel.Owner.AnchoredPosition);
                (item.SiblingIndex, item.Size, item.AnchoredPosition) = (above, SlotTheme.Cell, place);
                return item.Add(new BexoltGate { Symbol = reel.GetWindowSymbols()[0], Picture = item.Draw(BexoltYard.Gate) });
            }),
        ];
    }

    public void PlayInEffect(int cell) => Grow(cell, GrowTime);

    public void PlaySkipInEffect(int cell) => Grow(cell, ShortGrowTime);

    /// <summary>All that lie in the window.</summary>
    public void PlayInEffect()
    {
        for (var cell = 0; cell < _gates.Length; cell++)
            PlayInEffect(cell);
    }

    /// <summary>Whoever comes back finds the gates open.</summary>
    public void OdleEffect(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        foreach (var (cell, symbol) in windowSymbolRanks.Take(_gates.Length).Index())
        {
            if (symbol.Rank != SlotModule_SymbolRank.WildAll)
                continue;
            _gates[cell].Open(0);
            // Where the last spin comes once more, the boards turn at once.
            if (!ReconnectProxy.Instance.PlaysAgain)
                CloseRectMask(cell);
        }
    }

    public void OdleEffect(SlotModule_SlotsResponse response) => OdleEffect(response.WindowSymbolAndAttachementRanks);

    public void PlayOutEffect()
    {
        foreach (var gate in _gates)
            gate.Close();
    }

    /// <summary>The master stays within his boards, or may leave them again.</summary>
    public void OpenMask()
    {
        for (var cell = 0; cell < _gates.Length; cell++)
            OpenRectMask(cell);
    }

    public void HideMask()
    {
        for (var cell = 0; cell < _gates.Length; cell++)
            CloseRectMask(cell);
    }

    /// <summary>The master may leave a board that stops on nobody else.</summary>
    public void CheckHideMask(int orderIndex)
    {
        if (Array.TrueForAll(Machine.ReelsInOrder[orderIndex].FinalSymbols, static symbol => symbol.Rank == SlotModule_SymbolRank.WildAll))
            CloseRectMask(orderIndex);
    }

    public void ShowOutFrame() => Show(true);

    /// <summary>Not where one symbol covers the whole window.</summary>
    public void ShowOutFrame(int cell)
    {
        if (GameProxy.Instance.ShownResponse?.Cells(Scheme.All_Same).Contains(cell) is not true)
            _gates[cell].Show(true);
    }

    public void HideOutFrame() => Show(false);

    /// <summary>The gates step back behind what the master does.</summary>
    public void BlackOutFrame() => Darken(true);

    public void NormalOutFrame() => Darken(false);

    /// <summary>The master's breath takes this gate with it.</summary>
    public void HideFrame(int cell) => Run(Wait.Seconds(BreathTime).Then(_gates[cell].Close));

    /// <summary>No gate is left around a gong.</summary>
    public void HideFrame(SlotModule_SlotsResponse response)
    {
        foreach (var (cell, symbol) in response.WindowSymbolAndAttachementRanks.Index())
            if (symbol.Rank == SlotModule_SymbolRank.ScatterA)
                _gates[cell].Close();
    }

    public void HideHitOutFrame(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.LinePayResults.SelectMany(static line => line.Position).Distinct())
            _gates[cell].MakeRoom(HitTime);
    }

    /// <summary>The whole window moves.</summary>
    public void HideHitOutFrameOnKindOfKind()
    {
        foreach (var gate in _gates)
            gate.MakeRoom(WholeTime);
    }

    static bool IsWild(int cell) => Machine.SymbolAt(cell).Rank == SlotModule_SymbolRank.WildAll;

    void Grow(int cell, double seconds)
    {
        if (!IsWild(cell))
            return;
        _gates[cell].Open(seconds);
        Run(Motions.Scale(0.55f, 1, Eases.Back).Over(Machine.SymbolAt(cell).Owner, seconds));
    }

    void Darken(bool isDark)
    {
        foreach (var gate in _gates)
            gate.IsDark = isDark;
    }

    void Show(bool isShown)
    {
        foreach (var gate in _gates)
            gate.Show(isShown);
    }
}
