using System.Collections.ObjectModel;

namespace SlotModule;

/// <summary>A symbol, and its number as the server writes it.</summary>
public readonly record struct ServerSymbolRank(string KeyString, SlotModule_SymbolRank Rank);

/// <summary>Symbols by the server's numbers: those of a machine, or those that lie on them.</summary>
public sealed class SlotModule_SymbolRankParameter(params ServerSymbolRank[] symbols)
    : ReadOnlyDictionary<int, SlotModule_SymbolRank>(
        symbols.ToDictionary(static symbol => int.Parse(symbol.KeyString), static symbol => symbol.Rank)
    )
{
    public ServerSymbolRank[] ServerSymbolRank { get; } = symbols;
}
