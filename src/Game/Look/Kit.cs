using SkiaSharp;

/// <summary>Puts the kit's pictures and texts on objects, each in a word.</summary>
public static partial class Kit
{
    public static Image Draw(this SceneObject item, Sprite sprite)
    {
        if (item.Size == Vector2.Zero)
            item.Size = sprite.Size;
        return item.Add(new Image { Sprite = sprite });
    }

    public static Label Write(this SceneObject item, string text, TextStyle? style = null) =>
        item.Add(new Label { Text = text, Style = style ?? Styles.Text });

    /// <summary>Writes the text of a key, in the player's language.</summary>
    public static Label Speak(this Label label, string key)
    {
        label.Owner.Add(new MultiLanguageFetcher { _Key = key });
        return label;
    }

    /// <summary>The whole screen behind a scene.</summary>
    public static SceneObject Backdrop(this SceneObject scene, Palette palette)
    {
        var back = scene.Child("Backdrop").Fill();
        back.Draw(Look.Backdrop(palette));
        return back;
    }

    public static SceneObject Emoji(this SceneObject parent, string character, float x, float y, float size, bool shadow = false)
    {
        var item = parent.Child(character).At(x, y);
        item.Draw(Look.Emoji(character, size, shadow));
        return item;
    }
}
