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
    public virtual void Despawn() => Owner.Active = false;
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
        where T : Component =>
        parent.Shelf("Row", x, y, width, height, new RowLayout { Spacing = new(gap) }, isUpright: false).Views(build);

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
        where T : Component => parent.Shelf("Row", x, y, width, height, new RowLayout { Upright = true, Spacing = new(gap) }).Views(build);

    /// <summary>A window on what pools bring into it, in the order that the layout gives. What there is no room for can be scrolled to.</summary>
    /// <returns>The place for it.</returns>
    public static SceneObject Shelf(
        this SceneObject parent,
        string name,
        float x,
        float y,
        float width,
        float height,
        Layout layout,
        bool isUpright = true
    )
    {
        // A button grows under the hand.
        const float Edge = 6;
        var shelf = parent.Child(name).At(x, y, width, height);
        var (wide, high) = (width + 2 * Edge, height + 2 * Edge);
        var window = shelf.Child("Window").At(0, 0, wide, high);
        var content = window.Child("Content").At(0, 0, wide, high);
        (layout.FitsWidth, layout.FitsHeight, layout.LeastWidth, layout.Padding) = (!isUpright, isUpright, isUpright ? 0 : wide, Edge);
        content.Add(layout);
        // Beside the window, and there only while some are out of sight.
        var groove = isUpright
            ? shelf.Child("Bar").At(width / 2 + 6, 0, 8, height - 8)
            : shelf.Child("Bar").At(0, -height / 2 - 6, width - 8, 8);
        var knob = groove.Child("Knob");
        knob.Draw(isUpright ? Look.ScrollKnob : Look.FlatScrollKnob);
        var bar = groove.Add(new Scrollbar { Knob = knob, Upright = isUpright });
        window.Add(
            new ScrollView
            {
                Content = content,
                Across = !isUpright,
                Down = isUpright,
                DownBar = isUpright ? bar : null,
                AcrossBar = isUpright ? null : bar,
            }
        );
        return content;
    }

    /// <summary>Views on a shelf.</summary>
    public static Views<T> Views<T>(this SceneObject shelf, Func<SceneObject, int, T> build)
        where T : Component => shelf.Parent!.Parent!.Add(new Views<T> { Content = shelf, Build = build });
}
