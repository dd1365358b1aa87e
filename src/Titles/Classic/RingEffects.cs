/*
 * Builds the two effects that a ring game plays over its lamps, for a paying lamp and for the way
 * out. Add registers both with the pool under the names by which players fetch them. Each clip
 * moves children by name, so a child renamed in its builder must be renamed in the clip, too.
 */
namespace SlotModule;

/// <summary>What is played around a ring of lamps.</summary>
static class RingEffects
{
    /// <summary>The lamp that pays steps forward.</summary>
    public const string Prize = "Ring prize";

    /// <summary>The small machine has shown the way out.</summary>
    public const string Exit = "Ring exit";

    /// <summary>
    /// The pulse starts at 0.25 and lasts 0.4, so it ends at 0.65, just where the whole item begins
    /// to fade.
    /// </summary>
    static readonly Controller Stepping = Effects.Once(
        new Clip(0.9f)
            .Move("Rays", Motions.Spin(60))
            .Move("Rays", Motions.Scale(0.3f, 1), length: 0.25f)
            .Move("Picture", Motions.Scale(1, 1.7f), length: 0.2f)
            .Move("Picture", Motions.Pulse(0.1f), 0.25f, 0.4f)
            .Move(Motions.Fade(1, 0), 0.65f)
    );

    /// <summary>The light is drawn in, and goes out.</summary>
    static readonly Controller Leaving = Effects.Once(
        new Clip(0.8f).Move("Light", Motions.Scale(1.6f, 0.1f)).Move("Light", Motions.Fade(1, 0), 0.4f).Move("Ring", Motions.Scale(1.5f, 0))
    );

    public static void Add(SceneObject pool)
    {
        Effects.Add(pool, Prize, static item =>
        {
            item.Size = new(92, 92);
            item.Child("Rays").At(0, 0, 230, 230).Draw(Look.Sunburst).IsLight = true;
            // The image starts without a picture; RingTitle gives it the lit lamp's through
            // SymbolPicture.
            item.Add(new SymbolPicture { Image = item.Child("Picture").Fill().Add(new Image { KeepsShape = true }) });
            item.PlayOnce(new AnimationEffect { IsOrnament = true }, Stepping);
        });
        Effects.Add(pool, Exit, static item =>
        {
            item.Glow("Light", 420, 420, Palette.Of(0xFFD98A));
            item.Child("Ring").At(0, 0, 260, 260).Draw(Look.WinFrame);
            item.PlayOnce(new AnimationEffect(), Leaving);
        });
    }
}
