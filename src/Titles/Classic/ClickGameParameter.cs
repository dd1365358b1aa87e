using SlotModule;

/// <summary>A thing that may be found, by the number that results give it.</summary>
/// <param name="Reflection">What it does, and what it stands for.</param>
public sealed record ItemIdentity(int Index, SlotModule_SymbolRank Rank, Reflection Reflection, Sprite Sprite);

/// <summary>What can be found in a title's bonus game.</summary>
public sealed record ClickGameParameter(params ItemIdentity[] ItemIdentity)
{
    public ItemIdentity? GetItemIdentity(int index) => Array.Find(ItemIdentity, item => item.Index == index);

    /// <summary>The thing that stands for so much; the first one where none does.</summary>
    public ItemIdentity Worth(int times) => Array.Find(ItemIdentity, item => item.Reflection.Value == times) ?? ItemIdentity[0];

    public ItemIdentity Exit => Array.Find(ItemIdentity,
        static item => item.Rank == SlotModule_SymbolRank.Exit) ?? ItemIdentity[^1];
}
