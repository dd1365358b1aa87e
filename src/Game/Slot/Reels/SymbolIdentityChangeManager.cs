namespace SlotModule;

/// <summary>Gives symbols a special look for a while, and their own back.</summary>
public sealed class SymbolIdentityChangeManager : Component
{
    public required SlotModule_SlotsMachineParameter _normalParameter { get; init; }

    /// <summary>By which the machine shows its symbols.</summary>
    public required SlotModule_SlotsMachineParameter _customizedParameter { get; init; }

    public required SlotModule_SlotsMachineParameter _specialParameter { get; init; }

    public void Initialize()
    {
        foreach (var (rank, identity) in _normalParameter.SymbolIdentities)
            _customizedParameter.SymbolIdentities[rank] = identity;
    }

    /// <summary>Gives the symbol its special look, which is seen from its next change on.</summary>
    public void ChangeSymbolIdentity(SlotModule_SymbolRank symbolRank)
    {
        if (_specialParameter.SymbolIdentities.TryGetValue(symbolRank, out var identity))
            _customizedParameter.SymbolIdentities[symbolRank] = identity;
    }
}
