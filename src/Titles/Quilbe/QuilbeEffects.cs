/*
 * Registers the four effects that Quilbe_FlowerManager knows by name: a large blossom over the
 * reels, a pink symbol turning to gold, and two entrances for a wild symbol. AddTo is the way in;
 * it fills the pool and starts preparing the large pictures in the background. The builders follow
 * one pattern: they hang children under an item and then play one clip whose motions name those
 * children, so a child's name and its uses in the clip must match.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What pollen does to the window.</summary>
static class QuilbeEffects
{
    public static readonly BurstStyle FallingStars = BurstStyles.Sparks with
    {
        Life = 2.6f,
        Speed = 260,
        Angle = -100,
        Spread = 16,
        Area = new Vector2(1300, 20),
    };

    public static void AddTo(SceneObject pool)
    {
        // The two large flowers are prepared away from the calling thread, and nothing waits for
        // the result. Large and Heart are read inside the lambda, so even the lookup happens
        // there; Dream later asks for them under the same keys.
        Task.Run(static () => Sprite.Prepare([Large, Heart]));
        Effects.Add(pool, Quilbe_FlowerManager.BigGoldFlowerEffectName, Dream);
        Effects.Add(pool, Quilbe_FlowerManager.PinkTransToGold, Gild);
        // Both wilds share Turn and differ in light and entrance: the one without a hit pops up in
        // gold, the one with a hit flips in pink.
        Effects.Add(pool, Quilbe_FlowerManager.WildNoHit, static item => Turn(item, Palette.Of(0xFFC85A), Motions.Pop(0.2f)));
        Effects.Add(pool, Quilbe_FlowerManager.WildHit, static item => Turn(item, Palette.Of(0xFF8ACB), Motions.Flip(0.5f)));
    }

    static readonly SKColor[] Amber = [Palette.Of(0xFFE08A), Palette.Of(0xFFAE3A), Palette.Of(0xD8701A)];

    static Sprite Large => Flower(480, 16, Amber);

    static Sprite Heart => Flower(300, 13, QuilbeSymbols.Gold);

    /// <summary>
    /// Place and scale follow the size, so flowers of different sizes keep their proportions: 480
    /// gives centre (240, 261.6) and scale 3.552, 150 gives (75, 81.75) and 1.11. The key holds
    /// size and petals but not the colours, so a new colouring needs another size or petal count.
    /// </summary>
    static Sprite Flower(float size, int petals, SKColor[] colors) =>
        Look.Get($"Quilbe flower {size} {petals}", () =>
            new Sprite(size, size, canvas =>
                canvas.Thing(size / 2, size * 0.545f, size * 0.0074f, 0, QuilbeSymbols.Ink, c =>
                    QuilbeSymbols.Blossom(c, colors, petals, 62, 12)
                )
            )
        );

    /// <summary>Over all reels, which are seen turning between its petals.</summary>
    static void Dream(SceneObject item)
    {
        item.Glow("Light", 1100, 800, Palette.Of(0xFFB84A));
        item.Child("Back").At(0, 0, 480, 480).Draw(Large);
        item.Child("Front").At(0, 0, 300, 300).Draw(Heart);
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Speed = 700 }));
        // The light's first motion ends at 0.9 and the second starts there, which avoids a jump.
        // The blossoms spin against each other, the front one joining at 0.25, and both are gone
        // by 1.85, just before the clip ends at 1.9.
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(1.9f)
                    .Move("Light", Motions.Fade(0, 0.9f), length: 0.5f)
                    .Move("Light", Motions.Fade(0.9f, 0), 1.3f, 0.6f)
                    .Move("Back", Motions.Pop(0.1f), length: 0.7f)
                    .Move("Back", Motions.Spin(70))
                    .Move("Back", Motions.Fade(0.75f, 0), 1.3f, 0.5f)
                    .Move("Front", Motions.Fade(0, 1), 0.25f, 0.1f)
                    .Move("Front", Motions.Pop(0.1f), 0.25f, 0.7f)
                    .Move("Front", Motions.Spin(-90))
                    .Move("Front", Motions.Fade(1, 0), 1.4f, 0.45f)
                    .At(0.5f, ReelEffect.Burst)
                    .At(1.3f, ReelEffect.Burst)
            )
        );
    }

    /// <summary>The pink blossom turns and closes; the golden one opens in it.</summary>
    static void Gild(SceneObject item)
    {
        // The size is set first because the pink picture fills it. That image gets no sprite here;
        // SymbolPicture holds it, so the effect isn't bound to one symbol.
        item.Size = SlotTheme.Cell;
        item.Glow("Light", 300, 280, Palette.Of(0xFFC85A));
        item.Add(new SymbolPicture { Image = item.Child("Pink").Fill().Add(new Image { KeepsShape = true }) });
        item.Child("Gold").At(0, 4, 150, 150).Draw(Flower(150, 12, QuilbeSymbols.Gold));
        item.Child("Petals")
            .At(0, 0)
            .Add(new Burst(BurstStyles.Confetti with { Life = 1, Speed = 300, Spread = 180, Size = 16, Colors = QuilbeSymbols.Pink }));
        // The change of flowers is hidden in an overlap: gold fades in from 0.38 to 0.46 while
        // pink fades out from 0.4 to 0.5, and the burst at 0.42 falls in between. Move these times
        // together.
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(1.1f)
                    .Move("Light", Motions.Fade(0, 0.6f), length: 0.5f)
                    .Move("Light", Motions.Fade(1, 0), 0.6f, 0.5f)
                    .Move("Pink", Motions.Spin(220, Eases.In), length: 0.5f)
                    .Move("Pink", Motions.Scale(1, 0.2f, Eases.In), length: 0.5f)
                    .Move("Pink", Motions.Fade(1, 0), 0.4f, 0.1f)
                    .Move("Gold", Motions.Fade(0, 1), 0.38f, 0.08f)
                    .Move("Gold", Motions.Pop(0.1f), 0.42f, 0.45f)
                    .Move("Gold", Motions.Spin(60, Eases.Out), 0.42f, 0.6f)
                    .At(0.42f, ReelEffect.Burst)
            )
        );
    }

    /// <summary>A wild symbol comes in its own way.</summary>
    static void Turn(SceneObject item, SKColor light, Motion entrance)
    {
        item.Size = SlotTheme.Cell;
        item.Glow("Light", 260, 240, light);
        item.Add(new SymbolPicture { Image = item.Child("Symbol").Fill().Add(new Image { KeepsShape = true }) });
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
        // The entrance takes 0.45 of the 0.6 seconds, so the symbol stands still for a moment
        // before the effect ends. The sparks come at 0.1; if no Burst is found, the ?. skips them.
        item.PlayOnce(
            new AnimationEffect(),
            Effects.Once(
                new Clip(0.6f)
                    .Move("Symbol", entrance, length: 0.45f)
                    .Move("Light", Motions.Fade(1, 0))
                    .At(0.1f, static sparks => sparks.Find<Burst>()?.Emit(18))
            )
        );
    }
}
