namespace BetGameModule;

/// <summary>Lamps that show the same thing.</summary>
public abstract class LampGroup
{
    /// <summary>Their numbers on the ring.</summary>
    public int[] _GridIndex { get; init; } = [];

    public Sprite? _NormalSprite { get; init; }

    /// <summary>The light that runs over them.</summary>
    public string _SymbolEffectName { get; init; } = "";
}

public abstract class LampPlace
{
    public SceneObject? _position;
    public Vector2 _Pos;
    public int _GridIndex;
}

/// <summary>What is known of a ring: its lamps in their order, and what they show.</summary>
/// <param name="first">The number of the first lamp.</param>
public abstract class LampParameter<TGroup, TPlace>(int first)
    where TGroup : LampGroup
    where TPlace : LampPlace, new()
{
    public TGroup[] SymbolIdentities { get; init; } = [];

    public TPlace[] IndexAndPosition { get; private set; } = [];

    public TGroup? GroupOf(int lamp) => Array.Find(SymbolIdentities, group => group._GridIndex.Contains(lamp));

    /// <summary>Makes the lamps, each as its group has it.</summary>
    public void SetRank()
    {
        if (SymbolIdentities.Length == 0)
            return;
        IndexAndPosition =
        [
            .. Enumerable
                .Range(first, SymbolIdentities.Sum(static group => group._GridIndex.Length))
                .Select(lamp => PlaceOf(lamp, GroupOf(lamp)!)),
        ];
    }

    /// <summary>Remembers where the lamps stand.</summary>
    public void SetPos()
    {
        foreach (var lamp in IndexAndPosition)
            if (lamp._position is { } item)
                lamp._Pos = new Vector2(item.LocalPosition.X, item.LocalPosition.Y);
    }

    protected abstract TPlace PlaceOf(int lamp, TGroup group);
}
