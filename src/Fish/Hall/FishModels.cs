/// <summary>Fish that swim on the spot, wherever a catch is told of.</summary>
static class FishModels
{
    /// <summary>
    /// Names and Build both put this before a kind's type, so the prefab name in a data row matches
    /// a pool's Template only while both use it.
    /// </summary>
    const string Model = "Model_";

    public static readonly BasicPrefabParameter Names = new()
    {
        _BasicPrefabDataList = [.. FishKinds.All.Select(static (kind, place) => new BasicPrefabData(place, kind.Type, Model + kind.Type))],
    };

    /// <param name="size">What each of them has to fit into.</param>
    public static PrefabObjectPool Build(SceneObject parent, Vector2 size)
    {
        var root = parent.Child("Models");
        foreach (var kind in FishKinds.All)
            root.Child(kind.Type).Add(new Pool { Template = Model + kind.Type, Build = item => Swim(item, kind, size) });
        return root.Add(new PrefabObjectPool());
    }

    /// <summary>
    /// Frame 0 is the first picture shown, so a kind needs at least one frame. SwimFrames is handed
    /// the same array and that very Image. A boss gets a Pace of 0.6, the others 1.
    /// </summary>
    static void Swim(SceneObject item, FishKind kind, Vector2 size)
    {
        var frames = FishLook.Swim(kind);
        var picture = item.At(0, 0, size.X, size.Y).Add(new Image { KeepsShape = true, Sprite = frames[0] });
        item.Add(
            new SwimFrames
            {
                Frames = frames,
                Picture = picture,
                Pace = kind.IsBoss ? 0.6f : 1,
            }
        );
    }
}
