using SlotModule;

/// <summary>A thing that may be found, by the number that results give it.</summary>
/// <param name="Reflection">What it does, and what it stands for.</param>
public sealed record ItemIdentity(int Index, SlotModule_SymbolRank Rank, Reflection Reflection, Sprite Sprite)
{
    /// <summary>What greets it when it was found; empty, chance chooses.</summary>
    public string ItemEffectName { get; init; } = "";
}

/// <summary>A thing on a board, before it is picked.</summary>
/// <param name="Name">The scene that it leads to, if it does.</param>
public sealed record ItemObject(Vector2 Position, Sprite Sprite, string Name = "")
{
    public int Id { get; init; }

    /// <summary>What is played there moves with the thing; otherwise it stays on the board.</summary>
    public bool UseContainer { get; init; }
}

/// <summary>How often an effect is seen, in percent.</summary>
public readonly record struct EffectKindObject(string EffectName, int Rate);

/// <summary>How long a game of picks goes on; -1 sets no limit.</summary>
/// <param name="PerRoundTimes">So many picks make a round, for which all things lie covered again.</param>
/// <param name="FinishCollectCount">So many equal finds end the game.</param>
public sealed record BonusRules(
    int PerRoundTimes = -1,
    int PerGameMaxTimes = -1,
    int FinishCollectCount = -1,
    bool ForceOpenOtherChoice = true
);

/// <summary>What can be found in a title's bonus game, and how it is played.</summary>
public sealed record ClickGameParameter(params ItemIdentity[] ItemIdentity)
{
    public string GameId { get; init; } = "";

    public ItemObject[] ItemObject { get; init; } = [];

    /// <summary>What is played on the things when they may be picked; an empty name is nothing.</summary>
    public string EffectName { get; init; } = "";

    public BonusRules Rule { get; init; } = new();

    /// <summary>What lies under all things of a round.</summary>
    public int[] ItemResultCount { get; init; } = [];

    public EffectKindObject[] EffectKindObj { get; init; } = [];

    public ItemIdentity? GetItemIdentity(int index) => Array.Find(ItemIdentity, item => item.Index == index);

    /// <summary>The thing that stands for so much; the first one where none does.</summary>
    public ItemIdentity Worth(int times) =>
        Array.Find(ItemIdentity, item => item.Reflection is { Type: not ReflectionType.Exit } worth && worth.Value == times)
        ?? ItemIdentity[0];

    public ItemIdentity Exit => Array.Find(ItemIdentity, static item => item.Rank == SlotModule_SymbolRank.Exit) ?? ItemIdentity[^1];
}
