/*
 * Turns the ids of pets, eggs, nests, chests, finds and currencies into sprites. Of tries the
 * kinds of id in a fixed order, and Find puts a check for the empty id before it, which the tiles
 * of the bag rely on. Thing builds an image together with the PetSystemSpriteCtrl that fills it,
 * and that component joins two keys into one id and asks Of.
 */
using Zelk.Sheets;

/// <summary>The picture of everything that is found, held and hatched in the pets' house, by its id.</summary>
static class PetThing
{
    static readonly Dictionary<string, string> Marks = new()
    {
        ["chip"] = "🪙",
        ["gold"] = "🥇",
        ["diamond"] = "💎",
        ["manaStone"] = "🔮",
        ["freeSpin"] = "🎫",
        ["ticket"] = "🎟️",
        ["themePoint"] = "🌟",
        ["wheel"] = "🎡",
        ["letter"] = "📨",
        ["cardPack"] = "🃏",
        ["cardScrap"] = "🧩",
        ["prize"] = "🎁",
    };

    /// <summary>
    /// The first match wins, so the order matters: "manaStone" must be met in Marks before the last
    /// branch, which would cut it to "mana" and ask for a stone of that name. A chest's level is
    /// read from what follows the Treasure prefix and counted from zero for the picture, so a
    /// suffix of "3" gives 2, and one that is no number gives 0.
    /// </summary>
    public static Sprite Of(string id) =>
        Pets.Find(id) is { } pet ? PetLook.Portrait(pet)
        : id.StartsWith("egg-", StringComparison.Ordinal) ? NestLook.Egg(id)
        : id.StartsWith("nest-", StringComparison.Ordinal) ? NestLook.Nest(Pets.Read(id).Element, isFront: true)
        : id.StartsWith(ChestRewardData.Treasure, StringComparison.Ordinal)
            ? Look.Chest(
                int.TryParse(id[ChestRewardData.Treasure.Length..], System.Globalization.CultureInfo.InvariantCulture, out var level)
                    ? level - 1
                    : 0,
                isOpen: false
            )
        : PetSystemElementParameter.Find(id) is { } find ? find.ElmentImage
        : Marks.TryGetValue(id, out var mark) ? Look.Emoji(mark, 60)
        : id == "petCollectionKey" ? Look.KeyOfChest
        : Look.Stone(id.Replace("Stone", "", StringComparison.Ordinal));

    /// <summary>None where nothing is named.</summary>
    public static Sprite? Find(string id) => id.Length > 0 ? Of(id) : null;

    /// <summary>What one colour is called, or "all" of them.</summary>
    public static string NameOf(string color) =>
        color switch
        {
            Pets.Blue => Wording.Of("b260"),
            Pets.Red => Wording.Of("b261"),
            Pets.Green => Wording.Of("b262"),
            "all" => Wording.Of("b263"),
            _ => "",
        };

    /// <summary>A place for such a picture, in which it keeps its shape.</summary>
    public static PetSystemSpriteCtrl Thing(this SceneObject parent, float x, float y, float size)
    {
        var item = parent.Child("Picture").At(x, y, size, size);
        return item.Add(new PetSystemSpriteCtrl { UIImage = item.Add(new Image { KeepsShape = true }) });
    }

    public static void Stars(this SceneObject parent, int level, float x, float y, float size)
    {
        // Centres the row on x: three stars of size 10 stand at x - 11.2, x and x + 11.2. A level
        // of 0 draws none.
        for (var star = 0; star < level; star++)
            parent.Emoji("⭐", x + (star - (level - 1) / 2f) * size * 1.12f, y, size);
    }
}

/// <summary>Shows one of them.</summary>
public sealed class PetSystemSpriteCtrl : Component
{
    /// <summary>Follows every key.</summary>
    public string _secKey = "";

    public readonly SpriteEvent _OnIconEvent = new();

    public required Image UIImage { get; init; }

    /// <summary>
    /// The suffix is read at each call, so a changed _secKey shows only after the next SetSprite.
    /// The image is set before the event, and listeners get the same sprite.
    /// </summary>
    public void SetSprite(string firstKey)
    {
        UIImage.Sprite = PetThing.Of($"{firstKey}{_secKey}");
        _OnIconEvent.Raise(UIImage.Sprite);
    }
}
