/*
 * Puts the glasshouse's own pieces into the common slot machine. Build fills the effect pool,
 * makes the two flowers and their manager, sets the manager into the chain of steps, and ties
 * events of the spin, the reels and the manager to methods and sounds. The other methods build
 * scene objects for it. Clips find their targets by child name, and the manager finds clips and
 * effects by its own constants, so such names have to change on both sides together.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the glasshouse has: two great flowers that are fed by blossoms, and pollen that changes what it falls on.
/// </summary>
sealed class QuilbeTitle : SlotTitle
{
    public override SlotSheet Sheet => QuilbeSheet.Sheet;

    public override float Crown => 92;

    protected override SlotTheme MakeTheme() => new QuilbeTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height) => QuilbeHouse.PaintPicture(canvas, width, height);

    public override void Build(SlotParts parts)
    {
        TestPanel.Build<Quilbe_TestBtn>(parts.Scene);
        var (item, sounds, above, crown) = (
            parts.Scene.Child("Garden"),
            parts.Theme.Sounds,
            parts.Window.Show.EffectRoot,
            parts.Window.Crown
        );
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup, Leads = true });
        Flight.Add(parts.EffectPool, Quilbe_FlowerManager.Spark, Pollen, BurstStyles.Trail with { Size = 34, Life = 0.7f });
        // GiveWild takes this effect by name and goes on only if it finds a Quilbe_WildAnimation,
        // which Appear adds; otherwise no reel turns wild.
        Effects.Add(parts.EffectPool, Quilbe_FlowerManager.QuilbeGiveWildEffect, Appear);
        QuilbeEffects.AddTo(parts.EffectPool);
        // The tips must be in the order of the reels, since the manager picks them by reel number.
        var flowers = item.Add(
            new Quilbe_FlowerManager
            {
                PinkFlower = Flower(crown, -150, QuilbeSymbols.Pink, 9, 20),
                GoldFlower = Flower(crown, 150, QuilbeSymbols.Gold, 13, 12),
                BigEffectRoot = above,
                WildSymbolRoot = above,
                SkyChangeEffect = Sky(parts),
                FlowerTips = [.. parts.Machine.SlotModule_Reels.Select(reel => Tip(above, reel.Owner))],
            }
        );
        parts.Chain.Before<WindowChangePlayer>(flowers);
        // The stop event also comes for responses that promise nothing, hence the test:
        // SkyChangeEnd overwrites the script's marks on all reels but the first and last. With 15
        // cells and 3 rows, those are cells 3 to 11.
        flowers._Stop.To(flowers, static (f, response) =>
        {
            if (Quilbe_FlowerManager.PromisesReels(response))
                f.SkyChangeEnd(response);
        });
        var blossoms = item.Add(new Quilbe_FeatureGamePlayer());
        parts.Features._OnStartResponse.To(blossoms.ChangeWindowSymbol);
        blossoms.ChangeSymbolEffect.To(WindowSymbolResult.ChangeWindowsSymbol);
        // A tip normally closes when its spark lands; this closes whatever is still open when the
        // next spin starts.
        parts.Spin._OnStart.To(flowers, static (f, _) => f.CloseAllFlowerTip());
        parts.WhileTurning(item.Add(new Quilbe_SpinningPlayer { Flowers = flowers }));
        // The reel's number comes with the event. PlayFireBallUp looks for a blossom on that reel,
        // and without one nothing flies.
        foreach (var reel in parts.Machine.SlotModule_Reels)
            reel._OnFeatureEvent.To(flowers, static (f, place) => f.PlayFireBallUp(place));
        // The sound is looked up when the event comes, not here, so a wrong name shows only during
        // play.
        foreach (
            var (told, name) in (ReadOnlySpan<(SceneEvent, string)>)
                [
                    (flowers._PlayFireBallUpEvent, "up"),
                    (flowers._PlayFireBallDownEvent, "down"),
                    (flowers._PlayPinkToGoldEvent, "wake"),
                    (flowers._PlaySkyChangeAudio, "sky"),
                ]
        )
            told.To(source, s => s.PlayOnce(sounds.Own[name]));
        BuildBloom(parts, item);
    }

    /// <summary>One kind fills the window.</summary>
    static void BuildBloom(SlotParts parts, SceneObject item)
    {
        var (own, kinds) = (parts.Theme.Sounds.Own, parts.Sheet.OneSymbolKinds);
        // Every kind shows the same effect but has its own sound, found by its letter while
        // building. ToDictionary throws if two entries share a Kind.
        var bloom = item.Add(
            new Quilbe_KindOfKindPayResultPlayer
            {
                Show = parts.Window.Show,
                WaitWinEffect = true,
                BaseEffectAudio = own["bloom"],
                _CardAudios = own["garden"],
                _SymbolAudios = [.. kinds.Select(kind => new IntAudioClipPair(kind.Kind, own[$"kind {kind.Symbol.Letter}"]))],
                KindOfKindTable = kinds.ToDictionary(static kind => kind.Kind, static _ => "quilbe.bloom"),
            }
        );
        parts.Chain.Replace<KindOfKindPayResultPlayer>(bloom);
    }

    /// <summary>Behind the machine: what is seen in the free games, and in them what is seen before.</summary>
    static Quilbe_SkyChange Sky(SlotParts parts)
    {
        var item = parts.Scene.Child("Sky").Fill();
        // Right after the backdrop, so that the sky covers it and stays behind the rest. The
        // backdrop has to exist by now.
        item.SiblingIndex = parts.Scene.FindObject("Backdrop")!.SiblingIndex + 1;
        // The negation picks the other picture: the free games' sky in the base game, and the
        // reverse.
        var sky = item.Draw(parts.Theme.Backdrop(!parts.IsFreeGame));
        sky.GoesOn = true;
        return item.Add(
            new Quilbe_SkyChange { Sky = sky, Stars = item.Child("Stars").At(0, 380).Add(new Burst(QuilbeEffects.FallingStars)) }
        );
    }

    static Character Flower(SceneObject crown, float x, SKColor[] colors, int petals, float width)
    {
        var item = crown.Child("Flower").At(x, -2, 104, 104);
        item.Glow("Light", 230, 190, colors[1]);
        // The key holds only the petal count, 9 for pink and 13 for gold, so flowers of different
        // colours need different counts. The picture's middle is set at 65 because Blossom lies 6
        // higher: 65 - 6 * 0.9 = 59.6, about half of 120.
        item.Child("Bloom")
            .Fill()
            .Draw(
                Look.Get($"Quilbe great {petals}", () =>
                    new Sprite(120, 120, canvas =>
                        canvas.Thing(60, 65, 0.9f, 0, QuilbeSymbols.Ink, c => QuilbeSymbols.Blossom(c, colors, petals, 62, width))
                    )
                )
            );
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
        // The looping clip is the resting state; Hit and Shoot are what the manager calls for when
        // sparks land or leave.
        var flower = Character.Build(
            item,
            new Clip(5, loops: true).Move("Bloom", Motions.Swing(6)).Move("Light", Motions.Pulse(0.12f)),
            (
                Quilbe_FlowerManager.Hit,
                new Clip(0.6f).Move("Bloom", Motions.Pulse(0.25f)).Move("Light", Motions.Pulse(0.7f)).At(0.05f, Sparkle)
            ),
            (
                Quilbe_FlowerManager.Shoot,
                new Clip(0.8f)
                    .Move("Bloom", Motions.Spin(120))
                    .Move("Bloom", Motions.Pulse(0.3f))
                    .Move("Light", Motions.Pulse(1))
                    .At(0.05f, Sparkle)
            ),
            ("Nod", new Clip(1.2f).Move("Bloom", Motions.Swing(16)))
        );
        // Has to name one of the clips above.
        flower.Idles = ["Nod"];
        return flower;
    }

    /// <summary>
    /// Does nothing on an item without a Burst.
    /// </summary>
    static void Sparkle(SceneObject item) => item.Find<Burst>()?.Emit(24);

    static SceneObject Tip(SceneObject above, SceneObject reel)
    {
        // Centred over its reel, 14 beyond the upper edge; here y grows upward, unlike on the
        // canvas.
        var tip = above.Child("Tip").At(reel.AnchoredPosition.X, reel.Size.Y / 2 + 14, 46, 46);
        tip.Draw(Pollen);
        // Hidden until Feed opens it for a flying spark.
        tip.Active = false;
        return tip;
    }

    static Sprite Pollen => Look.Get("Quilbe pollen", static () => new Sprite(64, 64, static canvas =>
            {
                canvas.Glow(SKRect.Create(8, 8, 48, 48), 24, Palette.Of(0xFFB84A), 7);
                for (var i = 0; i < 10; i++)
                {
                    // Ten grains on a circle of 16, the radius of the ball drawn last, so only
                    // their outer parts show.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                    canvas.Ball(32 + cos * 16, 32 + sin * 16, 5, Palette.Of(0xFFE89A));
                }

                canvas.Ball(32, 32, 16, Palette.Of(0xFFD24A));
            }));

    /// <summary>Over the middle cell of a reel.</summary>
    static void Appear(SceneObject item)
    {
        item.Glow("Light", 420, 560, Palette.Of(0xFFC85A));
        item.Child("Sprite")
            .At(0, 0, 240, 240)
            .Draw(
                Look.Get("Quilbe sprite", static () =>
                    new Sprite(240, 240, static canvas => canvas.Thing(120, 126, 1.55f, 0, QuilbeSymbols.Ink, QuilbeSymbols.Sprite))
                )
            );
        item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Speed = 520 }));
        // The sprite pops up until 0.4, swings until 1.3 and shrinks from 1.8 to the end at 2.1.
        // Its own reel turns at 0.55, the left one at 1 and the right one at 1.3. Left and right
        // are raised each time, but GiveWild listens only where a neighbour is due. All three must
        // come before the effect is despawned, which removes the listeners.
        item.PlayOnce(
            new Quilbe_WildAnimation(),
            Effects.Once(
                new Clip(2.1f)
                    .Move("Sprite", Motions.Pop(), length: 0.4f)
                    .Move("Sprite", Motions.Swing(14), 0.4f, 0.9f)
                    .Move("Sprite", Motions.Scale(1, 0), 1.8f, 0.3f)
                    .Move("Light", Motions.Fade(0, 1), length: 0.3f)
                    .Move("Light", Motions.Fade(1, 0), 1.6f, 0.5f)
                    .At(0.5f, Sparkle)
                    .At<Quilbe_WildAnimation>(0.55f, static s => s.NoHitWild())
                    .At<Quilbe_WildAnimation>(1, static s => s.GiveLeftWild())
                    .At<Quilbe_WildAnimation>(1.3f, static s => s.GiveRightWild())
            )
        );
    }
}
