/// <summary>
/// Finds a prize's effect or pictures by the entry's Id and not by its place: with the Ids 5 and 7,
/// asking for 7 gives the second entry. Callers must allow for null, and both tables are empty
/// unless set at creation.
/// </summary>
public sealed class EffectItemObject
{
    public int Id;
    public string ItemName = "";
    public string EffectName = "";
}

public sealed class AdditionItemObject
{
    public int Id;
    public Sprite? AdditionSprite;
    public Sprite? AdditionSpriteHighlight;
}

/// <summary>The effects and pictures of a title's prizes by their number.</summary>
public sealed class PerformanceGameParameter
{
    public EffectItemObject[] EffectItemObject { get; init; } = [];

    public AdditionItemObject[] AdditionItemObject { get; init; } = [];

    public EffectItemObject? GetEffectItemObject(int index) => EffectItemObject.First(index, static e => e.Id);

    public AdditionItemObject? GetAdditionItemObject(int index) => AdditionItemObject.First(index, static e => e.Id);
}
