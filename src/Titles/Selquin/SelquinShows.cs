/*
 * Builds the scene objects for the burning frame, the carp that leaps and becomes a dragon, the
 * swarm that crosses the window and the light that breathes on a symbol. Pictures are painted in
 * code and fetched by key, while clips move child objects that they find by name, so a child and
 * its moves must be renamed together. BuildFire returns the frame that the spark and ember steps
 * work with; the other builders fill an item that they are given.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What burns, leaps and swims around the window.</summary>
static class SelquinShows
{
    /// <summary>
    /// The layers fade against each other: Near sinks to 0.55 while Far climbs from 0.5 to 1, so
    /// the fire flickers and never goes out. Both are back at their first value at 1.1 seconds, so
    /// the loop has no jump.
    /// </summary>
    static readonly Controller Burning = new Controller().State(
        "Burn",
        new Clip(1.1f, loops: true)
            .Move("Near", Motions.Fade(1, 0.55f), length: 0.5f)
            .Move("Near", Motions.Fade(1, 1 / 0.55f), 0.5f, 0.6f) // back to 1
            .Move("Far", Motions.Fade(0.5f, 1), length: 0.6f)
            .Move("Far", Motions.Fade(1, 0.5f), 0.6f, 0.5f)
    );

    /// <summary>Where each carp of the swarm swims, and its size.</summary>
    static readonly (float X, float Y, float Size)[] SwarmPlaces =
    [
        (0, 130, 190),
        (60, -130, 210),
        (-40, 20, 170),
        (20, 170, 150),
        (90, -60, 220),
        (0, -160, 160),
        (40, 90, 200),
        (0, 10, 520),
    ];

    /// <summary>
    /// Two halves of 0.9 seconds fill the 1.8 of the loop, which ends at 0.25 where it began.
    /// </summary>
    static readonly Controller Breathing = new Controller().State(
        "Breathe",
        new Clip(1.8f, loops: true)
            .Move("Light", Motions.Pulse(0.35f))
            .Move("Light", Motions.Fade(0.25f, 1), length: 0.9f)
            .Move("Light", Motions.Fade(1, 0.25f), 0.9f, 0.9f)
    );

    /// <summary>
    /// The window's size is read once, here, and the flames are laid out from it, so the window
    /// must have its final size by now.
    /// </summary>
    public static FireFrame BuildFire(SlotParts parts)
    {
        var (frame, size) = (parts.Window.Owner, parts.Window.Owner.Size);
        // Before the reels and behind the bamboo, which hides where the flames begin.
        var fire = frame.Child("Fire").Fill();
        // The window must already have its child named Frame; the fire takes that place in the
        // order.
        fire.SiblingIndex = frame.FindObject("Frame")!.SiblingIndex;
        return fire.Add(
            new FireFrame
            {
                FrameA = Level("Foot", (canvas, seed) =>
                    canvas.Flames(new(0, size.Y - 12), new(size.X, size.Y - 12), new(0, -34), 30, seed)
                ),
                FrameB = Level("Sides", (canvas, seed) => Sides(canvas, size.Y - 12, size.Y * 0.3f, 9, seed + 2)),
                FrameC = Level("Top", (canvas, seed) =>
                {
                    // Starts 30 below the point where the Sides level ends, so that the two
                    // overlap and show no seam.
                    Sides(canvas, size.Y * 0.3f + 30, 12, 5, seed + 4);
                    canvas.Flames(new(0, 12), new(size.X, 12), new(0, -42), 26, seed + 6);
                }),
                Coals =
                [
                    .. Enumerable
                        .Range(0, SelquinSheet.TorchesPerLevel * SelquinSheet.Levels)
                        .Select(place => frame.Child("Coal").At((place - 4) * 84, 11 - size.Y / 2, 36, 36).Draw(Ember(36))),
                ],
            }
        );

        // Paints a level twice, with seeds 1 and 2, for the two layers that Burning fades. The
        // callers add 2, 4 or 6 to the seed, so no two rows of flames get the same one. The margin
        // leaves room for tongues that lean out over the edge.
        SceneObject Level(string name, Action<SKCanvas, int> paint)
        {
            var level = fire.Child(name).Fill();
            foreach (var (place, seed) in ((string, int)[])[("Far", 1), ("Near", 2)])
                level
                    .Child(place)
                    .Fill()
                    .Draw(
                        Look.Get($"Selquin fire {name} {seed}", () =>
                            new Sprite(size.X, size.Y, canvas => paint(canvas, seed)) { Margin = 70 }
                        )
                    );
            level.Add(new StateMachine { Controller = Burning });
            return level;
        }

        // They lick up along both canes, into the window and out of it.
        void Sides(SKCanvas canvas, float from, float to, int tongues, int seed)
        {
            foreach (var (x, inwards) in (ReadOnlySpan<(float, int)>)[(12, 1), (size.X - 12, -1)])
            {
                // The sign mirrors the lean: at the left cane this row goes 44 outwards and the
                // next 54 inwards, at the right cane the other way round.
                canvas.Flames(new(x, from), new(x, to), new(-44 * inwards, -70), tongues, seed);
                canvas.Flames(new(x, from), new(x, to), new(54 * inwards, -80), tongues, seed * 7);
            }
        }
    }

    /// <summary>
    /// The size is part of the key, so coals of 36 share one picture. The drawing itself keeps to
    /// units of 64 on either side of the middle.
    /// </summary>
    public static Sprite Ember(float size) => Look.Get($"Selquin ember {size}", () => Painting.Small(size, static canvas =>
            {
                canvas.Glow(SKRect.Create(-64, -64, 128, 128), 64, SelquinSymbols.Fire, 12);
                canvas.Ball(0, 0, 40, Palette.Of(0xFF6A1E));
                canvas.Glow(SKRect.Create(-20, -22, 40, 40), 20, Palette.Of(0xFFF4B0), 8);
            }));

    /// <summary>
    /// The carp has shrunk away at 0.6 seconds, while the dragon pops up from 0.55 along with the
    /// sparks, so the place is never empty between them. Neither image gets its picture here: they
    /// are handed to SymbolPicture and SQNAnimationEffect.
    /// </summary>
    public static void Leap(SceneObject item)
    {
        item.Glow("Light", 300, 300, Palette.Of(0xFFB04A));
        var carp = item.Child("Carp").Fill();
        item.Add(new SymbolPicture { Image = carp.Add(new Image()) });
        var dragon = item.Child("Dragon").Fill();
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
        item.PlayOnce(
            new SQNAnimationEffect { Dragon = dragon.Add(new Image()) },
            Effects.Once(
                new Clip(1.9f)
                    .Move("Carp", Motions.Slide(0, 0, 0, 46, Eases.Out), length: 0.35f)
                    .Move("Carp", Motions.Spin(360), 0.1f, 0.5f)
                    .Move("Carp", Motions.Scale(1, 0), 0.4f, 0.2f)
                    .Move("Dragon", Motions.Pop(), 0.55f, 0.4f)
                    .Move("Dragon", Motions.Swing(9), 0.95f, 0.7f)
                    .Move("Light", Motions.Fade(0, 1), 0.2f, 0.35f)
                    .Move("Light", Motions.Fade(1, 0), 0.7f, 0.6f)
                    .At(0.55f, ReelEffect.Burst)
            )
        );
    }

    /// <summary>Carps from the right, each a little behind the other; the last one has a dragon's head.</summary>
    public static void Swarm(SceneObject item)
    {
        item.Size = new Vector2(860, 460);
        // Must outlast the last carp, which starts at 7 * 0.13 = 0.91 and swims for 1.7, until
        // 2.61. A ninth place would end at 2.74 and need a longer clip.
        var clip = new Clip(2.7f);
        foreach (var (place, (x, y, size)) in SwarmPlaces.Index())
        {
            var (name, isLast) = ($"Carp {place}", place == SwarmPlaces.Length - 1);
            item.Child(name).At(x, y, size, size * 0.7f).Draw(Swimmer(size, isLast));
            // Starting 1110 from the middle of an item 860 wide, even the carp of 520 begins and
            // ends outside it.
            clip.Move(name, Motions.Cross(1110, 0, -1110, 0, Eases.Linear), place * 0.13f, isLast ? 1.7f : 1.3f)
                .Move(name, Motions.Slide(0, -26, 0, 26, Eases.Hump), place * 0.13f, 1.2f);
        }

        item.PlayOnce(new AnimationEffect(), Effects.Once(clip));
    }

    /// <summary>
    /// The key holds the size alone, so the one with the dragon's head needs a size that no other
    /// carp has, as 520 is now.
    /// </summary>
    static Sprite Swimmer(float size, bool isDragon) => Look.Get($"Selquin swimmer {size}", () => new Sprite(size, size * 0.7f, canvas =>
            {
                Action<SKCanvas> paint = isDragon ? SelquinSymbols.CarpWithDragonHead : SelquinSymbols.RedCarp;
                canvas.Translate(size / 2, size * 0.35f);
                // The two paintings differ in their units: 520 / 200 gives 2.6 and 160 / 160 gives
                // 1. The dragon's thinner rim of 1.5 thus comes out at 3.9, beside 3 for such a
                // carp.
                canvas.Scale(size / (isDragon ? 200 : 160));
                canvas.Rim(SelquinSymbols.Ink, paint, isDragon ? 1.5f : 3);
                paint(canvas);
            }));

    public static void Breathe(SceneObject item, SKColor color)
    {
        // Replaces whatever alpha the caller sent, so the glow and SQN_Symbols get the same
        // half-clear colour.
        color = color.WithAlpha(120);
        var light = item.Glow("Light", 190, 180, color).Get<Image>()!;
        item.Add(new StateMachine { Controller = Breathing });
        item.Add(new SQN_Symbols { Light = light, Color = color });
        item.Add(new AnimationEffect());
    }
}
