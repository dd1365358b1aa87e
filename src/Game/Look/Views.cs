/// <summary>As many views as there are records. New ones are built only when more are needed than ever before.</summary>
public sealed class Views<T> : Component
    where T : Component
{
    readonly List<T> _all = [];

    public required SceneObject Content { get; init; }

    /// <summary>Builds an empty one at its place in the row.</summary>
    public required Func<SceneObject, int, T> Build { get; init; }

    /// <summary>Those that are seen.</summary>
    public IEnumerable<T> InSight => _all.Where(static view => view.Owner.Active);

    public void Show<TRecord>(IReadOnlyList<TRecord> records, Action<T, TRecord> fill)
    {
        while (_all.Count < records.Count)
            _all.Add(Build(Content.Child(typeof(T).Name), _all.Count));
        foreach (var (place, view) in _all.Index())
        {
            view.Owner.Active = place < records.Count;
            if (view.Owner.Active)
                fill(view, records[place]);
        }
    }

    public void Clear() => Show<int>([], static (_, _) => { });
}

/// <summary>One of them, which can be sent away by itself. It comes back with the next records.</summary>
public abstract class ListView : Component
{
    public void Despawn() => Owner.Active = false;
}

public static partial class Kit
{
    /// <summary>Views side by side, in the middle. What there is no room for can be scrolled to.</summary>
    /// <param name="build">Builds an empty one at its place in the row, with its size.</param>
    public static Views<T> Across<T>(
        this SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        float gap,
        Func<SceneObject, int, T> build
    )
        where T : Component => parent.Views(x, y, width, height, gap, isUpright: false, build);

    /// <summary>Views one below the other.</summary>
    public static Views<T> Down<T>(
        this SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        float gap,
        Func<SceneObject, int, T> build
    )
        where T : Component => parent.Views(x, y, width, height, gap, isUpright: true, build);

    static Views<T> Views<T>(
        this SceneObject parent,
        float x,
        float y,
        float width,
        float height,
        float gap,
        bool isUpright,
        Func<SceneObject, int, T> build
    )
        where T : Component
    {
        var window = parent.Child("Row").At(x, y, width, height);
        var content = window.Child("Content").At(0, 0, width, height);
        content.Add(
            new RowLayout
            {
                Upright = isUpright,
                FitsWidth = !isUpright,
                FitsHeight = isUpright,
                LeastWidth = isUpright ? 0 : width,
                Spacing = new(gap),
            }
        );
        window.Add(
            new ScrollView
            {
                Content = content,
                Across = !isUpright,
                Down = isUpright,
            }
        );
        return window.Add(new Views<T> { Content = content, Build = build });
    }
}
