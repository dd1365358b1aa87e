/// <summary>
/// What packages can describe beside pictures and texts: objects, movements, and lists of pictures. Each is a JSON map; an object's
/// members are its parts, and features add parts of their own.
/// </summary>
public sealed class PackageKinds
{
    /// <summary>Adds to an object what its template says of this part.</summary>
    public delegate void Part(SceneObject item, Dictionary<string, object?> says);

    readonly Dictionary<string, Part> _parts = new()
    {
        ["place"] = static (item, place) =>
        {
            item.Pivot = new((float)place.Number("pivotX", 0.5), (float)place.Number("pivotY", 0.5));
            item.Size = new((float)place.Number("width", 0), (float)place.Number("height", 0));
        },
        ["picture"] = static (item, picture) =>
        {
            var image = item.Add(new Image());
            item.Add(new AddressableTextureView { _textureName = picture.Text("address") })
                ._OnSpEvent.To(image, static (i, s) => i.Sprite = s);
        },
        ["movement"] = static (item, movement) =>
            item.Add(new StateMachine { Controller = new Controller().State("Moving", ClipOf(movement)) }),
    };

    public static void AddTo(World world)
    {
        var kinds = world.Of<PackageKinds>();
        world.Assets.Kinds.Add((bytes, _) => Map(bytes) is { } template ? kinds.Template(template) : null);
        world.Assets.Kinds.Add(static (bytes, _) => Map(bytes) is { } clip ? ClipOf(clip) : null);
        world.Assets.Kinds.Add(static (bytes, bundle) => Map(bytes) is { } lists ? PicturesOf(lists, bundle) : null);
    }

    public void Add(string name, Part part) => _parts[name] = part;

    /// <summary>What this version does not know is left out.</summary>
    public Recipe Template(Dictionary<string, object?> template) =>
        item =>
        {
            foreach (var (name, part) in _parts)
                if (template.Map(name) is { } says)
                    part(item, says);
        };

    /// <summary>Such as <c>{ "length": 4, "loops": true, "swing": 3 }</c>.</summary>
    static Clip ClipOf(Dictionary<string, object?> says)
    {
        var clip = new Clip((float)says.Number("length", 1), says.Flag("loops"));
        foreach (
            var (name, motion) in (ReadOnlySpan<(string, Func<float, Motion>)>)
                [
                    ("swing", Motions.Swing),
                    ("spin", static degrees => Motions.Spin(degrees)),
                    ("pulse", Motions.Pulse),
                    ("pop", Motions.Pop),
                    ("bounce", Motions.Bounce),
                    ("fade", static from => Motions.Fade(from, 1)),
                ]
        )
            if (says.Has(name))
                clip.Move(motion((float)says.Number(name, 0)));
        return clip;
    }

    /// <summary>Pictures of the same package by kind and key.</summary>
    static SpriteParameter PicturesOf(Dictionary<string, object?> lists, AssetBundle bundle)
    {
        var pictures = new SpriteParameter();
        foreach (var (kind, list) in lists)
        foreach (var (key, asset) in list as Dictionary<string, object?> ?? [])
            if (bundle.Load<Sprite>($"{asset}") is { } picture)
            {
                pictures.Table.Add(kind, key, picture);
                pictures.SpriteList[key] = picture;
            }

        return pictures;
    }

    static Dictionary<string, object?>? Map(byte[] bytes) =>
        JsonText.TryRead(bytes, out var value) ? value as Dictionary<string, object?> : null;
}
