/*
 * Turns a table of blows into pooled effects, one for each name. AddTo pairs names with blows by
 * their place, and Build makes the clip from one blow: the limb flies in, may strike again, then
 * draws back and fades. All times after the first strike are counted from the end of the last one.
 */
namespace SlotModule;

/// <summary>The ten ways in which he strikes a board.</summary>
static class BexoltBlows
{
    /// <param name="FromX">Where he strikes from.</param>
    /// <param name="Angle">How the limb is held.</param>
    /// <param name="Times">How often he strikes.</param>
    /// <param name="Turns">How often it turns on its way.</param>
    readonly record struct Blow(Sprite Limb, float FromX, float FromY, float Angle = 0, int Times = 1, float Turns = 0);

    /// <summary>
    /// Names has ten entries, and Zip stops at the shorter list without an error, so an eleventh
    /// blow here needs an eleventh name.
    /// </summary>
    static Blow[] All =>
        [
            new(BexoltYard.Fist, -420, -60),
            new(BexoltYard.Fist, 420, -60, 180),
            new(BexoltYard.Fist, -30, 380, -90),
            new(BexoltYard.Fist, 30, -380, 90),
            new(BexoltYard.Fist, -260, 0, Times: 3),
            new(BexoltYard.Hoof, -420, 60),
            new(BexoltYard.Hoof, 420, 60, 180),
            new(BexoltYard.Hoof, 0, 400, -90),
            new(BexoltYard.Master, 0, -340, Times: 2),
            new(BexoltYard.Master, -380, 240, Turns: 2),
        ];

    public static string[] Names { get; } = [.. Enumerable.Range(0, 10).Select(static number => $"BexoltBlow {number}")];

    public static void AddTo(SceneObject pool)
    {
        foreach (var (name, blow) in Names.Zip(All))
            Effects.Add(pool, name, item => Build(item, blow));
    }

    static void Build(SceneObject item, Blow blow)
    {
        const float Way = 0.25f,
            Jab = 0.13f;
        item.Size = SlotTheme.Cell;
        item.Glow("Light", 250, 240, Palette.Of(0xFFD08A));
        // The limb is 120 high and keeps its shape: a sprite of 200 by 100 becomes 240 by 120.
        var limb = item.Child("Limb").At(0, 0, blow.Limb.Size.X * 120 / blow.Limb.Size.Y, 120);
        limb.Angle = blow.Angle;
        limb.Draw(blow.Limb);
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
        // Three strikes give 0.8 + 2 * 0.13 = 1.06 seconds. The last fade ends at 0.51 + 0.5 =
        // 1.01, just within it.
        var clip = new Clip(0.8f + (blow.Times - 1) * Jab)
            .Move("Limb", Motions.Slide(blow.FromX, blow.FromY, ease: Eases.In), length: Way)
            .Move("Light", Motions.Fade(0, 1), 0.15f, 0.1f)
            .At(Way, ReelEffect.Burst);
        if (blow.Turns > 0)
            clip.Move("Limb", Motions.Spin(360 * blow.Turns), length: Way);
        var end = Way;
        // Starts at 1 because the flight in is the first strike. With three strikes the sparks
        // burst at 0.25, 0.38 and 0.51.
        for (var time = 1; time < blow.Times; time++, end += Jab)
            clip.Move("Limb", Motions.Slide(0, 0, blow.FromX * 0.22f, blow.FromY * 0.22f, Eases.Hump), end, Jab)
                .At(end + Jab, ReelEffect.Burst);
        clip.Move("Limb", Motions.Pulse(0.3f), end, 0.2f)
            .Move("Limb", Motions.Slide(0, 0, blow.FromX * 0.7f, blow.FromY * 0.7f, Eases.In), end + 0.2f, 0.3f)
            .Move("Limb", Motions.Fade(1, 0), end + 0.3f, 0.2f)
            .Move("Light", Motions.Fade(1, 0), end + 0.05f, 0.4f);
        item.PlayOnce(new AnimationEffect(), Effects.Once(clip));
    }
}
