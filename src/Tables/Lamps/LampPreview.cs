namespace BetGameModule;

/// <summary>The lamp under the light, large, with what it pays: the slower the light, the clearer.</summary>
public sealed class LampPreview : Component
{
    public required Image Sign { get; init; }

    public required Label Pays { get; init; }

    public bool IsClear => Sign.Sprite is null;

    public static LampPreview Build(SceneObject parent, float x, float y, float size)
    {
        var item = parent.Child("Preview").At(x, y);
        return item.Add(
            new LampPreview
            {
                Sign = item.Child("Sign").At(-size * 0.6f, 0, size, size).Add(new Image { KeepsShape = true }),
                Pays = item.Child("Pays").At(size * 0.62f, 0, size * 1.2f, size * 0.75f).Write("", Styles.Title.Sized(size / 2)),
            }
        );
    }

    /// <param name="nearness">How near the light is to its stop, from 0 to 1.</param>
    public void Show(Sprite sprite, int pays, float nearness)
    {
        (Sign.Sprite, Sign.Alpha) = (sprite, 0.3f + 0.7f * nearness);
        Pays.Text = nearness > 0.2f && pays > 0 ? $"×{pays}" : "";
        if (nearness > 0.35f)
            Run(Motions.Pulse(0.1f + 0.14f * nearness).Over(Sign.Owner, 0.16));
    }

    public void Clear() => (Sign.Sprite, Pays.Text) = (null, "");
}
