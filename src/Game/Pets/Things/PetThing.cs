using Zelk.Sheets;

/// <summary>The picture of everything that is found, held and hatched in the pets' house, by its id.</summary>
static class PetThing
{
    static readonly Dictionary<string, string> Marks = new()
    {
        ["shell"] = "🐚", ["drop"] = "💧", ["pearl"] = "🦪", ["ember"] = "🔥", ["chili"] = "🌶️", ["feather"] = "🪶", ["leaf"] = "🍃", ["acorn"] = "🌰", ["clover"] = "🍀",
        ["chip"] = "🪙", ["gold"] = "🥇", ["diamond"] = "💎", ["manaStone"] = "🔮",
    };

    public static Sprite Of(string id) =>
        Pets.Find(id) is { } pet ? PetLook.Portrait(pet)
        : id.StartsWith("egg-", StringComparison.Ordinal) ? NestLook.Egg(id)
        : id.StartsWith("nest-", StringComparison.Ordinal) ? NestLook.Nest(Pets.Read(id).Element, isFront: true)
        : Marks.TryGetValue(id, out var mark) ? Look.Emoji(mark, 60)
        : id == "petCollectionKey" ? Look.KeyOfChest(true)
        : Look.Stone(id.Replace("Stone", "", StringComparison.Ordinal));

    /// <summary>Shows it as large as it fits into a square of that size.</summary>
    public static void Show(this Image image, string id, float size)
    {
        var sprite = Of(id);
        image.Sprite = sprite;
        image.Owner.Size = sprite.Size * (size / Math.Max(sprite.Size.X, sprite.Size.Y));
    }

    public static void Stars(this SceneObject parent, int level, float x, float y, float size)
    {
        for (var star = 0; star < level; star++) parent.Emoji("⭐", x + (star - (level - 1) / 2f) * size * 1.12f, y, size);
    }
}
