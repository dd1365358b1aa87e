/// <summary>Puts the kit's pictures and texts on objects, each in a word.</summary>
public static partial class Kit
{
    /// <summary>What has no size of its own yet takes that of the picture, unless it is to fill whatever it lies on.</summary>
    public static Image Draw(this SceneObject item, Sprite sprite)
    {
        if (item.Size == Vector2.Zero && item.AnchorMin == item.AnchorMax)
            item.Size = sprite.Size;
        return item.Add(new Image { Sprite = sprite });
    }

    public static Label Write(this SceneObject item, string text, TextStyle? style = null) =>
        item.Add(new Label { Text = text, Style = style ?? Styles.Text });

    /// <summary>Writes the text of a key, in the player's language.</summary>
    public static Label Speak(this Label label, string key)
    {
        // Another text takes the last one's place.
        label.Owner.Get<MultiLanguageFetcher>()?.Remove();
        label.Owner.Add(new MultiLanguageFetcher { _Key = key });
        return label;
    }

    /// <summary>Shows whatever is told from now on.</summary>
    public static void Follow(this Label label, SceneEvent<string> told) => told.To(label, static (l, text) => l.Text = text);

    public static void Follow<T>(this Label label, SceneEvent<T> told, Func<T, string> words) =>
        told.To(label, (l, value) => l.Text = words(value));

    public static void Follow(this Image image, SceneEvent<Sprite?> told) => told.To(image, static (i, sprite) => i.Sprite = sprite);

    /// <summary>The whole screen behind a scene.</summary>
    public static SceneObject Backdrop(this SceneObject scene, Palette palette)
    {
        var back = scene.Child("Backdrop").Fill();
        back.Draw(Look.Backdrop(palette));
        return back;
    }

    /// <summary>
    /// Hangs what has its place in the middle's plan on an edge of the screen: a longer or higher one takes it along. The plan is that
    /// of a lying screen, also where the one before the scene still stands upright.
    /// </summary>
    /// <param name="across">0 for the left edge, 1 for the right one.</param>
    /// <param name="up">0 for the foot, 1 for the top.</param>
    public static SceneObject AtEdge(this SceneObject item, float across, float up = 0.5f)
    {
        var (edge, plan) = (new Vector2(across, up), World.Current.Plan);
        item.AnchoredPosition += (item.AnchorMin - edge) * new Vector2(Math.Max(plan.X, plan.Y), Math.Min(plan.X, plan.Y));
        (item.AnchorMin, item.AnchorMax) = (edge, edge);
        return item;
    }

    public static SceneObject Emoji(this SceneObject parent, string character, float x, float y, float size, bool shadow = false)
    {
        var item = parent.Child(character).At(x, y);
        item.Draw(Look.Emoji(character, size, shadow));
        return item;
    }
}
