/// <summary>A thing that may be found, by its number.</summary>
public readonly record struct ChooseId(int Id, Sprite sprite);

/// <summary>How a bonus game's finds look and sound.</summary>
public sealed record BonusGameDataParameter(params ChooseId[] _ChooseObjectId)
{
    /// <summary>By the finds' numbers.</summary>
    public AudioClip[] _Audio { get; init; } = [];

    /// <summary>What a find sets in motion; an empty name is nothing.</summary>
    public string[] _AnimatorTrigger { get; init; } = [];

    public Sprite PictureOf(int id) => Array.Find(_ChooseObjectId, choose => choose.Id == id).sprite;
}
